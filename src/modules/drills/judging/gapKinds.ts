import type { GapKind } from "../imitation/kinds.table";
import { SENTENCE_IMITATION_BANK } from "../imitation/sentences.bank";
import { findDeed } from "./clauses";
import { fits, getNamed, getThing, LEAD } from "./things";

const kindsByFrame: ReadonlyMap<string, readonly (GapKind | undefined)[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

/** What makes sense in a gap of a frame, where that is known. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Where somebody does something there is more than a name: 摸我的头 is no head. */
export const CLAUSES: ReadonlySet<GapKind> = new Set(["done", "doing", "told"]);
const DEED = ["action_other", "action_sweep"];
/** Dishes have names like deeds: 炒饭, 切糕. */
const DISHES: ReadonlySet<GapKind> = new Set(["cooked", "eaten"]);

/** Whether words are the name of something that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind): boolean {
  const deed = findDeed(words);
  if (deed && fits(DEED, kind)) return false;
  const concepts =
    getNamed(words) ?? (CLAUSES.has(kind) ? getThing(words) : getNamed(words.replace(LEAD, "")));
  return concepts ? !fits(concepts, kind) : !!deed && !DISHES.has(deed);
}
