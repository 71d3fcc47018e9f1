import { type GEFErrorType, getErrorLabel } from "@/engine";
import { NO_FIGURE } from "./wording";

const FIGURES = ["score", "totalScore", "maxScore", "percentage", "responseStatus"];

/** A kind of error as a learner's records tell it. */
export function getErrorWords(type: GEFErrorType, isCantonese: boolean): string {
  // A training tells what to do about it.
  if (type === "circumlocution") return "用描述代替";
  return getErrorLabel(type)[isCantonese ? "zhHant" : "zh"];
}

/** Summaries that were stored earlier say "0/0 (0%)" of what nobody could judge, and "semantic" for a kind of error. */
export function renewSummary(summary: string): string {
  const isCantonese = summary.includes("錯誤模式");
  return summary
    .replaceAll("0/0 (0%)", NO_FIGURE)
    .replace(/[a-z_]+(?=: \d+次)/g, (type) => getErrorWords(type, isCantonese));
}

/** A stored assessment as others should read it: what nobody could judge has no figures, neither zeros nor a silence. */
export function withoutUnjudged(record: unknown): unknown {
  if (typeof record === "string") return renewSummary(record);
  if (Array.isArray(record)) return record.map(withoutUnjudged);
  if (!record || typeof record !== "object") return record;
  const isUnjudged = "maxScore" in record && record.maxScore === 0;
  const fields = Object.entries(record).map(([name, value]) => [
    name,
    isUnjudged && FIGURES.includes(name) ? NO_FIGURE : withoutUnjudged(value),
  ]);
  return Object.fromEntries(fields);
}
