let segmenter: Intl.Segmenter | undefined;

/**
 * For each place in a text the word that it belongs to, as the browser tells words apart. Nothing in Firefox before 125
 * and Safari before 14.1, which can't.
 */
export function findWords(text: string): ((place: number) => [first: number, end: number]) | undefined {
  if (!Intl.Segmenter) return undefined;
  segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
  const words = [...segmenter.segment(text)];
  return (place) => {
    const { index, segment } = words.findLast(({ index }) => index <= place)!;
    return [index, index + segment.length];
  };
}
