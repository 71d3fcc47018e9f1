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
  /** How the judging of the latest recording goes; missing when it went well. "care": it was a cry for help. */
  judging?: "running" | "failed" | "care";
  /** One of its readings was a cry for help: then the summary doesn't cheer. */
  needsCare?: true;
}

export type ScoredSentence = StorySentence & { score: number };

export const isScored = (sentence: StorySentence): sentence is ScoredSentence => sentence.score !== undefined;

/** A model is asked for the story alone, and may still set a title above it, or print words in bold. */
const withoutMarkup = (fable: string): string =>
  fable
    .trim()
    .replace(/^#.*$/gm, "")
    .replace(/^\s*(\*\*.+\*\*|《.+》|[^，。！？\n]+\n)\s*\n/, "")
    .replaceAll("**", "");

/** Straight marks open and close alike, so a closing one would begin the next sentence. */
const curlQuotes = (text: string): string => text.replace(/"([^"\n]*)"/g, "“$1”");

/**
 * Each sentence with its closing marks, quotation marks included. A text without any mark is one sentence; what
 * follows the last mark is none.
 */
export function splitFable(fable: string): StorySentence[] {
  const story = curlQuotes(withoutMarkup(fable));
  const runs = story.match(/[^。！？]*[。！？]+[”’」』]*/g) ?? [story];
  return runs
    .map((run) => run.trim())
    .filter(Boolean)
    .map((text, id) => ({ id, text }));
}
