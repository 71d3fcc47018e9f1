import { seededShuffle } from "@/content";
import type { NewAphasiaModuleId } from "../catalogue";
import type { NewAphasiaContentItem, NewAphasiaOption } from "./types";

type OptionalField = "acceptableAnswers" | "acceptableAnswersHant" | "resourceStatus" | "resources";

export type NewAphasiaItemFields = Omit<NewAphasiaContentItem, "id" | OptionalField> &
  Partial<Pick<NewAphasiaContentItem, OptionalField>> & { index: number };

/** Builds the item at a place of its level, counted from 1. */
export type NewAphasiaItemBuilder = (
  module: NewAphasiaModuleId,
  level: number,
  index: number,
) => NewAphasiaContentItem;

/** The last step of every builder. */
export function makeNewAphasiaItem({ index, ...fields }: NewAphasiaItemFields): NewAphasiaContentItem {
  const { module, level, answer, answerHant, options } = fields;
  const id = `${module}_L${level}_${String(index).padStart(3, "0")}`;
  return {
    acceptableAnswers: [answer],
    acceptableAnswersHant: [answerHant],
    resourceStatus: "ready",
    resources: [],
    ...fields,
    id,
    options: options.length > 0 ? orderNewAphasiaOptions(options, answer, answerHant, id) : [],
  };
}

/** An order that depends on the item alone: every device shows it, in every session and both languages. */
export function orderNewAphasiaOptions(
  options: readonly NewAphasiaOption[],
  answer: string,
  answerHant: string,
  itemId: string,
): NewAphasiaOption[] {
  const hasAnswer = options.some(({ text }) => text === answer);
  return seededShuffle(hasAnswer ? options : [{ text: answer, textHant: answerHant }, ...options], itemId);
}

/** The bank's row for the item at a place; a short bank begins again. */
export function pickFromNewAphasiaPool<Row>(rows: readonly Row[], index: number): Row {
  const row = rows[(index - 1) % rows.length];
  if (row === undefined) throw new Error("Cannot pick from an empty new aphasia content pool");
  return row;
}
