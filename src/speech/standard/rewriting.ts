/**
 * Medical words and the practice words that replace them, applied in this order: whole phrases come before
 * their parts, or 治疗师 would become 练习师.
 */
const MEDICAL_TERM_REWRITES: readonly (readonly [pattern: RegExp, replacement: string])[] = [
  [/康复治疗处方/g, "练习计划建议"],
  [/康復治療處方/g, "練習計劃建議"],
  [/康复治疗方案/g, "练习计划"],
  [/康復治療方案/g, "練習計劃"],
  [/康复方案/g, "练习计划"],
  [/康復方案/g, "練習計劃"],
  [/临床诊断/g, "练习情况说明"],
  [/臨床診斷/g, "練習情況說明"],
  [/语言诊断/g, "语言情况说明"],
  [/語言診斷/g, "語言情況說明"],
  [/治疗师/g, "指导者"],
  [/治療師/g, "指導者"],
  [/康复师/g, "指导者"],
  [/康復師/g, "指導者"],
  [/患者/g, "练习者"],
  [/病人/g, "练习者"],
  [/病患/g, "练习者"],
  [/治療/g, "練習"],
  [/治疗/g, "练习"],
  [/康復/g, "練習"],
  [/康复/g, "练习"],
  [/病历/g, "练习背景"],
  [/病歷/g, "練習背景"],
  [/临床/g, "练习"],
  [/臨床/g, "練習"],
  [/诊断/g, "练习情况说明"],
  [/診斷/g, "練習情況說明"],
  [/处方/g, "练习建议"],
  [/處方/g, "練習建議"],
  [/医嘱/g, "练习提示"],
  [/醫囑/g, "練習提示"],
  [/疗效/g, "练习表现"],
  [/療效/g, "練習表現"],
  [/\bpatients?\b/gi, "learners"],
  [/\btherapists?\b/gi, "guides"],
  [/\brehabilitation\b/gi, "practice"],
  [/\brehab\b/gi, "practice"],
  [/\bmedical\b/gi, "practice"],
  [/\bclinical\b/gi, "practice"],
  [/\bdiagnosis\b/gi, "language situation note"],
  [/\bprescriptions?\b/gi, "practice suggestions"],
];

export function rewriteMedicalTerms(text: string): string {
  return MEDICAL_TERM_REWRITES.reduce(
    (rewritten, [pattern, replacement]) => rewritten.replace(pattern, replacement),
    text,
  );
}

/** A copy of the value with every text in it rewritten; keys stay as they are. */
export const rewriteMedicalTermsDeep = <T>(value: T): T => rewriteValue(value) as T;

function rewriteValue(value: unknown): unknown {
  if (typeof value === "string") return rewriteMedicalTerms(value);
  if (Array.isArray(value)) return value.map(rewriteValue);
  if (typeof value !== "object" || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, rewriteValue(part)]));
}
