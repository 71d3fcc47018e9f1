import type { TrainingLanguage } from "@/core";
import { saysNotKnown } from "@/language";
import { findGapKind, letsThingAct, namesOtherKind } from "../imitation/gapKinds";
import { deriveSentenceFrame, findFillings } from "./frames";
import { type Fault, findFault } from "./plausibility";

/** Sounds, or words that only join others. */
const NO_CONTENT =
  /^(?:[哈呵嘻嘿嘎呃嗯啊哦喔唉哎哼咦嗨]+|[的了着过就先再也都又很或吗呢吧呀这那个一下嘅咗]+|因为|所以|如果|虽然|但是|不但|而且)$/;

export interface Imitation {
  keepsFrame: boolean;
  /** Only what is known to make no sense: a dictionary would refuse 宫保鸡丁. */
  fault: Fault | undefined;
}

export function judgeSentenceImitation(
  frameHint: string | undefined,
  text: string,
  lang: TrainingLanguage,
): Imitation {
  const frame = deriveSentenceFrame(frameHint ?? "");
  const fillings = frame ? findFillings(frame, text) : undefined;
  // Not knowing may well be the reason in a longer sentence, but not all that it says.
  const saysNothing = !!fillings?.every((filling) => saysNotKnown(filling, lang));
  const findFillingFault = (filling: string, gap: number): Fault | undefined => {
    const kind = findGapKind(frame, gap);
    if (!/\p{Script=Han}/u.test(filling)) return "foreign";
    const isClause = !kind || kind === "told";
    if (saysNothing || NO_CONTENT.test(filling) || (!isClause && saysNotKnown(filling, lang)))
      return "noContent";
    return (kind && namesOtherKind(filling, kind)) || letsThingAct(filling) ? "unfitting" : undefined;
  };
  return {
    keepsFrame: fillings !== undefined,
    fault: findFault(text) ?? fillings?.map(findFillingFault).find(Boolean),
  };
}
