import type { TrainingHistoryRecord, TrainingRecordItem } from "@/core";
import type { Paper } from "@/core/ui";
import { isPerfect, isScoredByGuide } from "../records";

const SOUND_SCORES = [
  { label: "声调", score: "toneScore" },
  { label: "声母", score: "initialScore" },
  { label: "韵母", score: "finalScore" },
] as const satisfies readonly {
  label: string;
  score: keyof NonNullable<TrainingRecordItem["pronunciationDetail"]>;
}[];

/** How the parts of the syllables came out, over the answers whose sounds were measured. */
export function summarizeSounds(items: readonly TrainingRecordItem[]): { label: string; mean: number }[] {
  const details = items.flatMap(({ pronunciationDetail }) => pronunciationDetail ?? []);
  if (details.length === 0) return [];
  return SOUND_SCORES.map(({ label, score }) => {
    const sum = details.reduce((total, detail) => total + (detail[score] ?? 0), 0);
    return { label, mean: Math.round(sum / details.length) };
  });
}

/** The guide's own grouping; learners and families see others. */
const ERROR_GROUPS: readonly {
  label: readonly [simplified: string, traditional: string];
  paper?: Paper;
  types: readonly string[];
}[] = [
  {
    label: ["发音", "發音"],
    paper: "orange",
    types: ["phonemic", "neologism", "articulation_unclear"],
  },
  {
    label: ["用词", "用詞"],
    paper: "purple",
    types: ["semantic", "paraphasia", "word_finding_difficulty"],
  },
  { label: ["注意力", "注意力"], types: ["no_response", "perseveration", "executive_failure"] },
];

/** What went wrong, by kind; "perfect" when the answers were looked at and nothing did, null when nobody can say. */
export function summarizeErrors(record: TrainingHistoryRecord) {
  if (isScoredByGuide(record)) return null;
  const groups = ERROR_GROUPS.map(({ label, paper, types }) => ({
    label,
    paper,
    count: record.items.filter(({ errorType }) => errorType && types.includes(errorType)).length,
  })).filter(({ count }) => count > 0);
  if (groups.length > 0) return groups;
  return isPerfect(record) ? "perfect" : null;
}
