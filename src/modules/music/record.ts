import {
  type ErrorDimensions,
  getTrainingName,
  type TrainingId,
  type TrainingLanguage,
  type TrainingRecordInput,
} from "@/core";

export type MusicTherapyMode = "RAS" | "MIT" | "CREATION";

/** One practice, from its opening to its end. */
export interface MusicRun {
  language: TrainingLanguage;
  sessionId: string;
  seconds: number;
}

export type MusicScores = {
  totalScore: number;
  accuracy: number;
  fluency: number;
  completeness: number;
  errorDimensions?: ErrorDimensions;
};

/** Moving to a beat and writing a poem can't be right or wrong: whoever did it has done all of it. */
const DONE: MusicScores = { totalScore: 100, accuracy: 100, fluency: 0, completeness: 100 };

const NOTHING: MusicScores = { totalScore: 0, accuracy: 0, fluency: 0, completeness: 0 };

/**
 * `word`: what was practised, as the history shows it. `scores`: null where nothing has one, and it is kept without. So are
 * cries for help, as they were said or written.
 */
export function buildMusicRecord(
  mode: MusicTherapyMode,
  word: string,
  { language, sessionId, seconds }: MusicRun,
  scores: MusicScores | null = DONE,
  cries: readonly string[] = [],
): TrainingRecordInput {
  return {
    module: getTrainingName(`MUSIC_${mode}` satisfies TrainingId, language),
    ...(scores ?? NOTHING),
    durationSeconds: seconds,
    items: [
      ...(scores
        ? [
            {
              word,
              pinyin: "",
              score: scores.totalScore,
              ...(scores.fluency > 0 && { fluency: scores.fluency }),
            },
          ]
        : cries.length === 0
          ? [{ word, pinyin: "" }]
          : []),
      ...cries.map((userResponse) => ({ word, pinyin: "", userResponse })),
    ],
    sessionId,
  };
}
