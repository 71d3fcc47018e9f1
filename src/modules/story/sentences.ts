export interface StorySentence {
  /** Its place in the story, from 0. */
  id: number;
  text: string;
  /** This and what follows from 0 to 100, and missing until a service has judged a reading. */
  score?: number;
  accuracy?: number;
  fluency?: number;
  completeness?: number;
  feedback?: string;
  /** How the judging of the latest recording goes; missing when it went well. */
  judging?: "running" | "failed";
}

export type ScoredSentence = StorySentence & { score: number };

export const isScored = (sentence: StorySentence): sentence is ScoredSentence => sentence.score !== undefined;

/** Each sentence with its closing mark. A text without any mark is one sentence; what follows the last mark is none. */
export function splitFable(fable: string): StorySentence[] {
  const runs = fable.match(/[^。！？]*[。！？]/g) ?? [fable];
  return runs
    .map((run) => run.trim())
    .filter(Boolean)
    .map((text, id) => ({ id, text }));
}

export const getMean = (values: readonly number[]): number =>
  values.length === 0 ? 0 : Math.round(values.reduce((sum, value) => sum + value, 0) / values.length);
