import { type PracticeReport, saysNothing } from "@/speech";

/** A report as the service wrote it: any field may be missing, or hold something else than it should. */
export type RawReport = Partial<PracticeReport>;

function toText(value: unknown): string {
  const text = typeof value === "string" || typeof value === "number" ? String(value).trim() : "";
  return saysNothing(text) ? "" : text;
}
const toTexts = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(toText).filter(Boolean);

/** The report with every field there, and nothing in it but texts that say something. */
export function readReport({ goals, plan, ...report }: RawReport): PracticeReport {
  return {
    evaluation: toText(report.evaluation),
    strengths: toTexts(report.strengths),
    weaknesses: toTexts(report.weaknesses),
    goals: { shortTerm: toTexts(goals?.shortTerm), longTerm: toText(goals?.longTerm) },
    plan: {
      focus: toText(plan?.focus),
      modules: toTexts(plan?.modules),
      frequency: toText(plan?.frequency),
    },
    suggestion: toText(report.suggestion),
  };
}
