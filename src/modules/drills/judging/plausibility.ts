import { FUNCTION_WORDS, ODD_COLLOCATIONS } from "./vocabulary";

/** What speaks against a text as something that somebody would say. */
export type Fault = "empty" | "short" | "foreign" | "gap" | "repeated" | "noContent" | "odd" | "unfitting";

/** Only common marks and spaces go; quotation marks and the like stay. */
export const normalizeAnswerText = (text: string): string => text.replace(/[，。！？、；：,.!?;:\s]/g, "");

const functionWords = new RegExp(FUNCTION_WORDS.join("|"), "g");

/** What nobody does with a thing, if the text says such a thing. */
export const findOddCollocation = (text: string): string | undefined =>
  ODD_COLLOCATIONS.find((collocation) => normalizeAnswerText(text).includes(collocation));

/** Why a text can't be a sentence that somebody would say. The first check that fails decides. */
export function findFault(text: string): Fault | undefined {
  const written = text.trim();
  const normalized = normalizeAnswerText(written);
  const checks: readonly (readonly [fails: boolean, fault: Fault])[] = [
    [!normalized, "empty"],
    [normalized.length < 3, "short"],
    [!/[\u4e00-\u9fff]/.test(normalized), "foreign"],
    [written.includes("__"), "gap"],
    [/([\u4e00-\u9fff])\1{3}/.test(normalized), "repeated"],
    [normalized.replace(functionWords, "").length < 2, "noContent"],
    [findOddCollocation(written) !== undefined, "odd"],
  ];
  return checks.find(([fails]) => fails)?.[1];
}
