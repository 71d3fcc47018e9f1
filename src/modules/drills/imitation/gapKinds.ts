import type { TrainingLanguage } from "@/core";
import { getNameIndex } from "@/language";
import { GAP_KINDS, type GapKind } from "./kinds.table";
import { SENTENCE_IMITATION_BANK } from "./sentences.bank";

const kindsByFrame: ReadonlyMap<string, readonly GapKind[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

/** What measures or describes a thing before its name: 三碗, 红色的. */
const LEAD = /^(?:[一二两三四五六七八九十几半这那][个只条张把件部架辆本支双粒颗碗杯盒包瓶对枝啲]|.+[的嘅])/;

/** The concepts that the words are called, or end in; a name of one character may be part of any other word. */
function findThings(words: string, kind: GapKind, lang: TrainingLanguage): readonly string[] {
  const names = getNameIndex(lang);
  const core = words.replace(LEAD, "");
  const last = kind === "done" ? 0 : Math.max(0, core.length - 2);
  for (let start = 0; start <= last; start++) {
    const name = names.get(core.slice(start));
    if (name) return [...name.things];
  }
  return [];
}

/** What makes sense in a gap of a frame; nothing is known of gaps that take whole clauses. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Whether words name a thing that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind, lang: TrainingLanguage): boolean {
  const fitting = GAP_KINDS[kind].split(" ");
  const things = findThings(words, kind, lang);
  return things.length > 0 && !things.some((thing) => fitting.some((one) => thing.startsWith(one)));
}
