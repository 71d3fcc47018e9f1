export interface Question {
  prompt: string;
  answer: string;
  options: readonly string[];
}

const YES_AND_NO = ["对", "不对"];

/**
 * What somebody asked twice would notice: the same answers to choose from with the same right one, whatever words
 * lead up to them. Where nothing, or only yes and no, is to choose from, the prompt makes the question.
 */
function identify({ prompt, answer, options }: Question): string {
  const isAnswerKnown = options.every((option) => YES_AND_NO.includes(option));
  return JSON.stringify(isAnswerKnown ? prompt : [answer, [...options].sort()]);
}

/** The list without what asks the same as something before it: banks repeat their rows to fill a level. */
export function leaveOutCopies<Item>(items: readonly Item[], read: (item: Item) => Question): Item[] {
  const asked = new Set<string>();
  return items.filter((item) => {
    const question = identify(read(item));
    return !asked.has(question) && asked.add(question);
  });
}
