/*
 * Checks the written content of a level's gap items and returns its faults as readable lines, an
 * empty list if there are none. Each item is judged twice, as a Mandarin and as a Cantonese
 * question, by the judge that the caller passes in. Then its wording, lengths, script and form are
 * compared with the level's shape, and last the number of prompts.
 */
import type { GEFEvaluationResult, GEFItem } from "@/engine";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { findWordingFaults, listBroken } from "./questionFaults";
import type { NewAphasiaContentItem } from "./types";

/** What all items of a level keep to. Lengths are those of the Mandarin texts, gap and marks included. */
export interface GapShape {
  /** How many different prompts the level has. */
  rows: number;
  prompt: readonly [shortest: number, longest: number];
  answer: readonly [shortest: number, longest: number];
  form: RegExp;
}

type Judge = (item: GEFItem, text: string) => GEFEvaluationResult;

/** They fit nowhere, alone or in the whole sentence; neither does nothing. */
const UNRELATED = ["石头", "石頭", "月亮", "大象"];
/** Verses keep their old words. */
const VERSES = /疑是|在於|獨在|不覺|誰知/g;

/**
 * Both bounds are allowed; length counts UTF-16 units, so a rare character outside the basic plane
 * counts as two.
 */
const isWithin = ({ length }: string, [shortest, longest]: readonly [number, number]) =>
  length >= shortest && length <= longest;

function findAnswerFaults(judge: Judge, item: GEFItem): string[] {
  const { text, acceptableVariants } = item.target;
  const { content } = item.stimulus;
  // Ten answers that must fail: the prompt with its gap left open, the prompt with the gap emptied
  // or filled by each of the four words, and those four alone.
  const wrong = [content, ...["", ...UNRELATED].map((word) => content.replace(/_+/, word)), ...UNRELATED];
  return [
    ...wrong.filter((word) => judge(item, word).isCorrect).map((word) => `${word} is right`),
    ...[text, ...acceptableVariants]
      .filter((word) => !judge(item, word).isCorrect || word.includes("_"))
      .map((word) => `${word} is wrong`),
  ];
}

/** For tests of content: what an author got wrong in a level's sentences with a gap, in either language. */
export function findGapFaults(
  items: readonly NewAphasiaContentItem[],
  { rows, prompt, answer, form }: GapShape,
  judge: Judge,
): string[] {
  const asItem = (
    { id, module, level, hints }: NewAphasiaContentItem,
    content: string,
    text: string,
    acceptableVariants: readonly string[],
  ): GEFItem => ({
    id,
    module,
    stimulus: { type: "text", content },
    target: { text, acceptableVariants: [...acceptableVariants] },
    responseType: "speech",
    hints,
    difficulty: level,
    instruction: "",
  });
  const faults = items.flatMap((item) => {
    const { promptHant, answerHant, acceptableAnswers } = item;
    // The Cantonese list may repeat Mandarin answers. Those are left out here, or their simplified
    // characters would be reported as faults.
    const ownAnswersHant = item.acceptableAnswersHant.filter((text) => !acceptableAnswers.includes(text));
    return [
      ...findAnswerFaults(judge, asItem(item, item.prompt, item.answer, acceptableAnswers)),
      ...findAnswerFaults(judge, asItem(item, promptHant, answerHant, item.acceptableAnswersHant)),
      ...findWordingFaults(item.prompt + item.answer, (promptHant + answerHant).replace(VERSES, "")),
      ...listBroken({
        "the prompt is too short or too long": !isWithin(item.prompt, prompt),
        "the Cantonese prompt is too long for a phone": promptHant.length > prompt[1] + 3,
        "the answer is too short or too long": !isWithin(item.answer, answer),
        "another answer in the other script":
          findTraditional(acceptableAnswers.join("")) + findSimplified(ownAnswersHant.join("")) !== "",
        "not of its level's form": !form.test(item.prompt) || !form.test(promptHant),
      }),
    ].map((fault) => `${item.id} ${item.prompt} / ${promptHant}: ${fault}`);
  });
  // A repeated prompt counts once, so copies in a level show up as too few prompts.
  const found = new Set(items.map((item) => item.prompt)).size;
  return found === rows ? faults : [...faults, `level ${items[0]?.level}: ${found} prompts, not ${rows}`];
}
