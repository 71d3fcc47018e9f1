let segmenter: Intl.Segmenter | undefined;

const getSegmenter = (): Intl.Segmenter => {
  segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
  return segmenter;
};

export const cutWords = (text: string): Intl.SegmentData[] => [...getSegmenter().segment(text)];

const countWords = (text: string): number | undefined => Intl.Segmenter && cutWords(text).length;

/** Whether characters that stand together make no word. Firefox before 125 and Safari before 14.1 can't tell. */
export const isNoWord = (text: string): boolean => (countWords(text) ?? 1) > 1;
/** Whether they make one. The same browsers don't know any. */
export const isOneWord = (text: string): boolean => countWords(text) === 1;

/** Whether no word goes on at that place: in 喝水果 none begins with 果. */
export const startsWord = (text: string, at: number): boolean =>
  at >= text.length || !Intl.Segmenter || cutWords(text).some(({ index }) => index === at);
