import { type PracticeReport, readChinese } from "@/speech";

/** A report as the service wrote it: any field may be missing, or hold something else than it should. */
export type RawReport = Partial<PracticeReport>;

const toTexts = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(readChinese).filter(Boolean);

/** The report with every field there, and nothing in it but texts that say something. */
export function readReport({ goals, plan, ...report }: RawReport): PracticeReport {
  return {
    evaluation: readChinese(report.evaluation),
    strengths: toTexts(report.strengths),
    weaknesses: toTexts(report.weaknesses),
    goals: { shortTerm: toTexts(goals?.shortTerm), longTerm: readChinese(goals?.longTerm) },
    plan: {
      focus: readChinese(plan?.focus),
      modules: toTexts(plan?.modules),
      frequency: readChinese(plan?.frequency),
    },
    suggestion: readChinese(report.suggestion),
  };
}
