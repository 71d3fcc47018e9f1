import { getLexicon, getOtherNames, inOneSpelling } from "@/language";
import { GAP_KINDS, type GapKind } from "./kinds.table";
import { SENTENCE_IMITATION_BANK } from "./sentences.bank";

const kindsByFrame: ReadonlyMap<string, readonly GapKind[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

let thingsByName: ReadonlyMap<string, readonly string[]> | undefined;

/** The concepts of each name, in both languages: names only, not what a recognizer may take for them. */
function getThings(name: string): readonly string[] | undefined {
  if (thingsByName) return thingsByName.get(name);
  const things = new Map<string, string[]>();
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const { conceptId, word } of getLexicon(lang)) {
      // A quality may also be called by the thing in its picture.
      if (conceptId.startsWith("adj_")) continue;
      for (const one of [word, ...getOtherNames(word, lang)].map(inOneSpelling)) {
        things.set(one, [...(things.get(one) ?? []), conceptId]);
      }
    }
  }
  thingsByName = things;
  return things.get(name);
}

/** What measures or describes a thing before its name: 三碗, 红色的. */
const LEAD = /^(?:[一二两三四五六七八九十几半这那][个只条张把件部架辆本支双粒颗碗杯盒包瓶对枝啲]|.+[的嘅])/;

/** The concepts that the words are called, or end in; a name of one character may be part of any other word. */
function findThings(words: string, kind: GapKind): readonly string[] {
  const core = words.replace(LEAD, "");
  const last = kind === "done" ? 0 : Math.max(0, core.length - 2);
  for (let start = 0; start <= last; start++) {
    const things = getThings(core.slice(start));
    if (things) return things;
  }
  return [];
}

/** What makes sense in a gap of a frame; nothing is known of gaps that take whole clauses. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Whether words name a thing that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind): boolean {
  const fitting = GAP_KINDS[kind].split(" ");
  const things = findThings(words, kind);
  return things.length > 0 && !things.some((thing) => fitting.some((one) => thing.startsWith(one)));
}
