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

const SENTENCES = /[^。！？!?\n]+/g;
/** One person, and no greeting. */
const YOU = /[您你](?![们們]|好(?:[，,]|$))/g;

/** The other way round, for a relative: "you" is the learner there, unless a sentence speaks of both. */
export function speakOfLearner(text: string | undefined, isCantonese: boolean): string {
  const learner = isCantonese ? "練習者" : "练习者";
  const reword = (sentence: string) =>
    /[练練][习習]者/.test(sentence) ? sentence : sentence.replace(YOU, learner);
  return text?.replace(SENTENCES, reword) ?? "";
}

/** A copy of the report with each text reworded; parts that are missing are there, too. */
function rewordReport<Report extends ReportTexts>(
  report: Report,
  reword: (text: string | undefined) => string,
): Report {
  const all = (texts: string[] | undefined) => (texts ?? []).map(reword);
  const { goals, plan } = report as Partial<ReportTexts>;
  return {
    ...report,
    evaluation: reword(report.evaluation),
    strengths: all(report.strengths),
    weaknesses: all(report.weaknesses),
    goals: { ...goals, shortTerm: all(goals?.shortTerm), longTerm: reword(goals?.longTerm) },
    plan: {
      ...plan,
      focus: reword(plan?.focus),
      modules: all(plan?.modules),
      frequency: reword(plan?.frequency),
    },
    suggestion: reword(report.suggestion),
  };
}

/** Addressed to the learner; the language makes no difference, since the texts may mix scripts. */
export const humanizeAiReport = <Report extends ReportTexts>(report: Report, _isCantonese = false): Report =>
  rewordReport(report, humanizeText);

export const tellRelative = <Report extends ReportTexts>(report: Report, isCantonese: boolean): Report =>
  rewordReport(report, (text) => speakOfLearner(text, isCantonese));

/** Heads a guide's advice, by name where there is one. */
export function getAdviceTitle(name: string | undefined, isCantonese = false): string {
  const who = name?.trim();
  if (who) return `${who}${isCantonese ? "嘅建議：" : "的建议："}`;
  return isCantonese ? "練習建議：" : "练习建议：";
}
