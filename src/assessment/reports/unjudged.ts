import { NO_FIGURE } from "./wording";

const FIGURES = ["score", "totalScore", "maxScore", "percentage", "responseStatus"];

/** Of what nobody could judge, summaries that were stored earlier say "0/0 (0%)". */
export const hideUnjudged = (summary: string): string => summary.replaceAll("0/0 (0%)", NO_FIGURE);

/** A stored assessment as others should read it: what nobody could judge has no figures, neither zeros nor a silence. */
export function withoutUnjudged(record: unknown): unknown {
  if (typeof record === "string") return hideUnjudged(record);
  if (Array.isArray(record)) return record.map(withoutUnjudged);
  if (!record || typeof record !== "object") return record;
  const isUnjudged = "maxScore" in record && record.maxScore === 0;
  const fields = Object.entries(record).map(([name, value]) => [
    name,
    isUnjudged && FIGURES.includes(name) ? NO_FIGURE : withoutUnjudged(value),
  ]);
  return Object.fromEntries(fields);
}
