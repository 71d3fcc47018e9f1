/*
 * Holds the name, the hint and the drawn contour of each tone, by language and then by tone
 * number. The tables are partial, so a lookup may give undefined. Each contour repeats the first
 * height of its path as `startY`, where the dot is drawn; the two must change together.
 */
import type { TrainingLanguage } from "@/core/locale";

/** For each language, by tone. */
type ToneTable<T> = Readonly<Record<TrainingLanguage, Readonly<Partial<Record<number, T>>>>>;

/**
 * The Cantonese digits are pitches at start and end, from 1 for low to 5 for high: 35 rises.
 */
export const TONE_NAMES: ToneTable<string> = {
  mandarin: { 1: "第一声（阴平）", 2: "第二声（阳平）", 3: "第三声（上声）", 4: "第四声（去声）" },
  cantonese: {
    1: "第1聲 陰平 (55)",
    2: "第2聲 陰上 (35)",
    3: "第3聲 陰去 (33)",
    4: "第4聲 陽平 (21)",
    5: "第5聲 陽上 (23)",
    6: "第6聲 陽去 (22)",
  },
};

/**
 * Also the label of the drawing for screen readers and the advice after a wrong tone.
 */
export const TONE_HINTS: ToneTable<string> = {
  mandarin: {
    1: "声音保持高而平",
    2: "声音从中间往上升",
    3: "声音先降后升",
    4: "声音从高处往下降",
  },
  cantonese: {
    1: "聲音高而平",
    2: "聲音中間升上去",
    3: "聲音中間平",
    4: "聲音中低降下",
    5: "聲音低而升",
    6: "聲音低而平",
  },
};

/** The way of the voice through an area 100 wide and 90 high, higher notes above, and the height at which it starts. */
export const TONE_CONTOUR_PATHS: ToneTable<{ path: string; startY: number }> = {
  mandarin: {
    1: { path: "M 10 25 H 90", startY: 25 },
    2: { path: "M 10 60 Q 50 20, 90 20", startY: 60 },
    3: { path: "M 10 40 Q 45 105, 90 28", startY: 40 },
    4: { path: "M 10 20 L 90 70", startY: 20 },
  },
  cantonese: {
    1: { path: "M 10 15 H 90", startY: 15 },
    2: { path: "M 10 45 Q 50 20, 90 15", startY: 45 },
    3: { path: "M 10 40 H 90", startY: 40 },
    4: { path: "M 10 60 L 90 75", startY: 60 },
    5: { path: "M 10 70 Q 50 50, 90 45", startY: 70 },
    6: { path: "M 10 65 H 90", startY: 65 },
  },
};
