/** What was asked for. */
export interface Asked {
  /** Every syllable of a sentence counts. */
  isExact?: boolean;
  /** The learner was given the words to say: another name for the same thing is another word. */
  hasModel?: boolean;
}

export interface Meant {
  /** What is to be judged. The word in the target's own spelling and script, where it was said. */
  text: string;
  /**
   * - `target`: the word itself, or a form of it that the matcher knows
   * - `other`: another thing was named, or the word was denied or taken back
   * - `nothing`: hesitations, or that the learner doesn't know
   * - `unclear`: no name that is known; the matcher and the other judges decide
   */
  kind: "target" | "other" | "nothing" | "unclear";
  /** The target was said, but whether as the answer takes more than rules: ask somebody who understands, if there is one. */
  isDoubtful?: true;
  /** A sentence with another word than the target's, which rules can't tell from one of the same sense. */
  mayMeanSame?: true;
}
