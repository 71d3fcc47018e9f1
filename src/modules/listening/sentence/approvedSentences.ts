/*
 * Turns stored sentences into ones that have the parts their task needs. readApprovedSentences
 * checks the common fields, and readTask picks the reader for the type; where either finds
 * something missing, the item is dropped without an error. Missing textHant and sentenceHant are
 * filled from the plain text, whereas unusable correctSequenceHant is left out.
 */
import type { ApprovedContentItem, SentenceComprehensionItem, WordOption } from "@/content";

/** The approved sentences that can be answered: nobody has checked whether the parts their task needs are there. */
export function readApprovedSentences(items: readonly ApprovedContentItem[]): SentenceComprehensionItem[] {
  return items.flatMap((item) => {
    const { id, level, sentence, sentenceHant } = item;
    const task = readTask(item);
    if (!isText(id) || typeof level !== "number" || !isText(sentence) || !task) return [];
    return [{ id, level, sentence, sentenceHant: isText(sentenceHant) ? sentenceHant : sentence, ...task }];
  });
}

function readTask(
  item: ApprovedContentItem,
): Omit<SentenceComprehensionItem, "id" | "level" | "sentence" | "sentenceHant"> | undefined {
  // There is no default case: a type outside these three, such as "draw", gives undefined and so
  // drops the item.
  switch (item.type) {
    case "match": {
      const options = readOptions(item.options);
      return options && { type: "match", options };
    }
    case "sequence": {
      const correctSequence = readSteps(item.correctSequence);
      const correctSequenceHant = readSteps(item.correctSequenceHant);
      if (!correctSequence) return undefined;
      // Two steps against one, or against no list, are not equal in length. The item then keeps
      // correctSequence alone, which getSteps uses for both languages.
      const hasBoth = correctSequenceHant?.length === correctSequence.length;
      return { type: "sequence", correctSequence, ...(hasBoth && { correctSequenceHant }) };
    }
    case "judgment":
      return typeof item.isTrue === "boolean" ? { type: "judgment", isTrue: item.isTrue } : undefined;
  }
}

/** Nothing unless exactly one of several different options is right. */
function readOptions(stored: unknown): WordOption[] | undefined {
  if (!Array.isArray(stored)) return undefined;
  // Entries without text, null included, go before the counting, so [null, right] leaves one
  // option and is refused.
  const options = stored.flatMap((option: Partial<WordOption> | null): WordOption[] => {
    const { text, textHant, isCorrect } = option ?? {};
    return isText(text)
      ? [{ text, textHant: isText(textHant) ? textHant : text, isCorrect: isCorrect === true }]
      : [];
  });
  const isAnswerable =
    options.length > 1 &&
    options.filter(({ isCorrect }) => isCorrect).length === 1 &&
    areDistinct(options.map(({ text }) => text)) &&
    areDistinct(options.map(({ textHant }) => textHant));
  return isAnswerable ? options : undefined;
}

/**
 * One unusable step refuses the whole list, since an order with a gap would no longer fit the
 * sentence.
 */
function readSteps(stored: unknown): string[] | undefined {
  return Array.isArray(stored) && stored.length > 1 && stored.every(isText) && areDistinct(stored)
    ? stored
    : undefined;
}

const isText = (value: unknown): value is string => typeof value === "string" && value.trim() !== "";

const areDistinct = (texts: readonly string[]): boolean => new Set(texts).size === texts.length;
