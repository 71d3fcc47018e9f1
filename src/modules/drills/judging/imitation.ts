import type { TrainingLanguage } from "@/core";
import { inOneSpelling, saysNotKnown } from "@/language";
import { letsThingAct, misusesThing } from "./clauses";
import { contradictsItself } from "./contradictions";
import { deriveSentenceFrame, findFillings } from "./frames";
import { CLAUSES, findGapKind, namesOtherKind } from "./gapKinds";
import { type Fault, findFault } from "./plausibility";
import { repeatsItself } from "./repetition";

/** Sounds, or words that only join others, however many. */
const NO_CONTENT = new RegExp(
  `^(?:[哈呵嘻嘿嘎呃嗯啊哦喔唉哎哼咦嗨]|[的了着过就才先再也都又还很更最真挺在从向往把将和跟与同及或而是吗呢吧呀这那个一下嘅咗喺畀俾同埋]|${[
    ..."非常 十分 特别 比较 已经 正在 因为 所以 如果 虽然 但是 可是 不过 不但 而且 然后 于是 同埋 或者 以及".split(
      " ",
    ),
  ].join("|")})+$|^(.)\\1{2,}$`,
);
const PRONOUN = /^(?:我|你|您|他|她|它|佢)(?:们|哋)?$/;
/** The first character of words that need their second one. */
const HALF_A_WORD = /(?:苹|葡|蝴|玻|枇|蜘|蜻|蚂|蝙|鹦|琵|垃|咖|柠|菠|橄|骆|蘑|漂|巧克)$/;
/** Everyday words that people write in Latin letters. */
const LATIN_WORDS =
  /^(?:ipad|iphone|bb|wifi|ktv|[dv]?cd|dvd|tv|vr|pc|mp[34]|app|e?mail|pizza|usb|atm|ct|facebook|youtube|whatsapp)$/i;

export interface Imitation {
  keepsFrame: boolean;
  /** Only what is known to make no sense: a dictionary would refuse 宫保鸡丁. */
  fault: Fault | undefined;
}

/** A thing that is named twice: 米饭米饭. Actions may be, 休息休息. */
const NAMED_TWICE = /^(..+)\1+$/;

/** The text up to the end of each of its sentences. */
function listBeginnings(text: string): string[] {
  const sentences = text.match(/[^。！？!?\n]+[。！？!?\n]*/g) ?? [];
  return sentences.map((_, last) => sentences.slice(0, last + 1).join(""));
}

/** Whoever has written the sentence may go on to another one. */
export function judgeSentenceImitation(
  frameHint: string | undefined,
  text: string,
  lang: TrainingLanguage,
): Imitation {
  const frame = deriveSentenceFrame(frameHint ?? "");
  const judged = listBeginnings(text).map((beginning) => judgeSentence(frame, beginning, lang));
  return judged.find(({ keepsFrame }) => keepsFrame) ?? judgeSentence(frame, text, lang);
}

function judgeSentence(frame: string, text: string, lang: TrainingLanguage): Imitation {
  const fillings = frame ? findFillings(frame, text) : undefined;
  // Of whom or what both halves of a sentence tell: 椅子不但轻，而且舒服.
  const [before = ""] = frame.split("_");
  const subject = before && (inOneSpelling(text).split(inOneSpelling(before))[0] ?? "");
  // Not seeing or hearing well is something to tell.
  const isUnknown = (filling: string) => !/^[听看睇]/.test(filling) && saysNotKnown(filling, lang);
  // Not knowing may well be the reason in a longer sentence, but not all that it says.
  const saysNothing = !!fillings?.every(isUnknown);
  const findFillingFault = (filling: string, gap: number): Fault | undefined => {
    const kind = findGapKind(frame, gap);
    if (!/\p{Script=Han}/u.test(filling)) return LATIN_WORDS.test(filling) ? undefined : "foreign";
    const isHalf = kind === "told" || kind === "doing";
    const isName = kind !== undefined && !CLAUSES.has(kind);
    const isEmpty = NO_CONTENT.test(filling) || (isHalf && PRONOUN.test(filling));
    if (saysNothing || isEmpty || (kind && !isHalf && isUnknown(filling))) return "noContent";
    if (HALF_A_WORD.test(filling)) return "short";
    if (isName && NAMED_TWICE.test(filling)) return "repeated";
    const isSenseless = !isName && ([filling, subject + filling].some(letsThingAct) || misusesThing(filling));
    // A title may name anything: 看完一本《雷雨》.
    const isMisplaced = kind && !text.includes("《") && namesOtherKind(filling, kind);
    return isSenseless || isMisplaced ? "unfitting" : undefined;
  };
  const findFrameFault = (): Fault | undefined => {
    if (!fillings) return undefined;
    if (repeatsItself(frame, fillings)) return "repeated";
    return contradictsItself(frame, fillings) ? "unfitting" : fillings.map(findFillingFault).find(Boolean);
  };
  return { keepsFrame: fillings !== undefined, fault: findFault(text) ?? findFrameFault() };
}
