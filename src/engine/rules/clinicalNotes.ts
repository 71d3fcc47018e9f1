/** Notes for the guide. */
export const CLINICAL_NOTES = {
  perseveration_detected: "检测到持续重复：练习者重复了前一轮的输出",
  neologism_detected: "检测到新词错误：练习者产生了目标语言中不存在的词",
} as const;

export type GEFClinicalNoteKey = keyof typeof CLINICAL_NOTES;

/**
 * Gives the key itself back when it has no note, so the caller gets a string either way.
 */
export function resolveClinicalNote(key: string): string {
  return (CLINICAL_NOTES as Record<string, string>)[key] ?? key;
}
