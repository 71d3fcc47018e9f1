const BANDS = [
  { from: 80, text: "text-deep-teal", bar: "w-full bg-teal" },
  { from: 60, text: "text-almost", bar: "w-3/5 bg-almost-mark" },
  { from: Number.NEGATIVE_INFINITY, text: "text-wrong", bar: "w-1/3 bg-wrong-mark" },
] as const;

/** The colours of one character's pronunciation score, 0 to 100. */
export function scoreBand(score: number): (typeof BANDS)[number] {
  return BANDS.find(({ from }) => score >= from) ?? BANDS[2];
}
