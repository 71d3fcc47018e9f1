/** The texts of an AI practice report. */
type ReportTexts = {
  evaluation: string;
  strengths: string[];
  weaknesses: string[];
  goals: { shortTerm: string[]; longTerm: string };
  plan: { focus: string; modules: string[]; frequency: string };
  suggestion: string;
};

// The demonstratives go with the word, or "这位您" would remain.
const LEARNER = /[该該本]?(?:练习者|練習者)|[这這]位(?:练习者|練習者)/g;

/** Addresses the reader where a report speaks of the learner. Both scripts are rewritten in every text. */
export function humanizeText(text: string | undefined): string {
  return text?.replace(LEARNER, "您") ?? "";
}

/** A copy of the report, addressed to its reader; the language makes no difference, since the texts may mix scripts. */
export function humanizeAiReport<Report extends ReportTexts>(report: Report, _isCantonese = false): Report {
  const all = (texts: string[] | undefined) => (texts ?? []).map(humanizeText);
  const { goals, plan } = report as Partial<ReportTexts>;
  return {
    ...report,
    evaluation: humanizeText(report.evaluation),
    strengths: all(report.strengths),
    weaknesses: all(report.weaknesses),
    goals: { ...goals, shortTerm: all(goals?.shortTerm), longTerm: humanizeText(goals?.longTerm) },
    plan: {
      ...plan,
      focus: humanizeText(plan?.focus),
      modules: all(plan?.modules),
      frequency: humanizeText(plan?.frequency),
    },
    suggestion: humanizeText(report.suggestion),
  };
}

/** Heads a guide's advice, by name where there is one. */
export function getAdviceTitle(name: string | undefined, isCantonese = false): string {
  const who = name?.trim();
  if (who) return `${who}${isCantonese ? "嘅建議：" : "的建议："}`;
  return isCantonese ? "練習建議：" : "练习建议：";
}
