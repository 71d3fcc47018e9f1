import { type GEFErrorType, getErrorLabel } from "@/engine";
import { NO_FIGURE } from "./wording";

const FIGURES = ["score", "totalScore", "maxScore", "percentage", "responseStatus"];

/** Summaries that were stored earlier say "0/0 (0%)" of what nobody could judge, and "semantic" for a kind of error. */
export function renewSummary(summary: string): string {
  const language = summary.includes("錯誤模式") ? "zhHant" : "zh";
  return summary
    .replaceAll("0/0 (0%)", NO_FIGURE)
    .replace(/[a-z_]+(?=: \d+次)/g, (type) => getErrorLabel(type as GEFErrorType)[language]);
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
