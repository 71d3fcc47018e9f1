/** A text in both wordings: simplified Mandarin, then traditional Cantonese. */
export type Wording = readonly [mandarin: string, cantonese: string];

export const chooseWording = (wording: Wording, isCantonese: boolean): string => wording[isCantonese ? 1 : 0];

/** Stands where there is no figure, so that nobody takes a missing one for a zero. */
export const NO_FIGURE = "—";
