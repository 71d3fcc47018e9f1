/** Words on their way into a sentence. */
export interface Arrangement {
  /**
   * In the order of the sentence.
   */
  chosen: readonly string[];
  remaining: readonly string[];
}

/**
 * Goes by place and not by word, so that of two equal words only the pressed one leaves.
 */
const without = (words: readonly string[], place: number) => words.filter((_, index) => index !== place);

export const chooseWord = ({ chosen, remaining }: Arrangement, place: number): Arrangement => ({
  chosen: [...chosen, remaining[place]!],
  remaining: without(remaining, place),
});

/**
 * The word joins the end of the remaining ones and does not return to its old place.
 */
export const putBackWord = ({ chosen, remaining }: Arrangement, place: number): Arrangement => ({
  chosen: without(chosen, place),
  remaining: [...remaining, chosen[place]!],
});
