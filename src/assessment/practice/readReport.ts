import { type PracticeReport, readWords } from "@/speech";

/** A report as the service wrote it: any field may be missing, or hold something else than it should. */
export type RawReport = Partial<PracticeReport>;

const toTexts = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(readWords).filter(Boolean);

/** The report with every field there, and nothing in it but texts that say something. */
export function readReport({ goals, plan, ...report }: RawReport): PracticeReport {
  return {
    evaluation: readWords(report.evaluation),
    strengths: toTexts(report.strengths),
    weaknesses: toTexts(report.weaknesses),
    goals: { shortTerm: toTexts(goals?.shortTerm), longTerm: readWords(goals?.longTerm) },
    plan: {
      focus: readWords(plan?.focus),
      modules: toTexts(plan?.modules),
      frequency: readWords(plan?.frequency),
    },
    suggestion: readWords(report.suggestion),
  };
}
