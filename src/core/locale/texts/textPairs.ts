/** Every text in both wordings: simplified Mandarin, then traditional Cantonese. */
export type TextPairs = Readonly<Record<string, readonly [mandarin: string, cantonese: string]>>;
