import { type Despair, findDespair, findWorst } from "@/language";
import type { Script } from "./prompting";

/** The only numbers that are ever named to somebody in despair. */
export const EMERGENCY_NUMBERS = ["120", "999"];
const EMERGENCY = "120（香港：999）";

/** Answers a cry for help, in place of every verdict and of whoever else could have answered. */
export const getCareNotice = (isCantonese: boolean): string =>
  isCantonese
    ? `如果你心入面好難受，請話畀一個你信任嘅人知，或者打${EMERGENCY}。`
    : `如果您心里很难受，请告诉一位您信任的人，或者拨打${EMERGENCY}。`;

/** Under every free text and poem that no model has read. Only a theme of despair may need more than that. */
export const getUnreadNotice = (isCantonese: boolean, text: string): string =>
  (isCantonese ? "而家冇人睇到呢段文字。" : "现在没有人读到这段文字。") +
  (findDespair(text) ? getCareNotice(isCantonese) : "");

const getQuietLine = (isCantonese: boolean): string =>
  isCantonese
    ? "如果呢個都係你嘅心情，可以同屋企人或者醫生講吓。"
    : "如果这也是您的心情，可以跟家人或医生说一说。";

/** Below or in place of every verdict on somebody's own words, where they may be in despair. */
export const getKindWords = (despair: Despair, isCantonese: boolean): string =>
  despair === "care" ? getCareNotice(isCantonese) : getQuietLine(isCantonese);

/** For texts that nobody judges, one by one; empty where none needs them. */
export function findKindWords(texts: readonly string[], isCantonese: boolean): string {
  const despair = findWorst(texts.map((text) => findDespair(text)));
  return despair ? getKindWords(despair, isCantonese) : "";
}

const QUIET_VERDICTS = {
  written: ["写对了。", "寫啱咗。"],
  spoken: ["说对了。", "講啱咗。"],
  wrong: ["还不对，可以再试一次。", "仲未啱，可以再試一次。"],
  /** And there is no other try. */
  closed: ["还不对。", "仲未啱。"],
  /** A free text, which is neither right nor wrong. */
  free: ["写好了。", "寫好喇。"],
} as const;

export type QuietVerdict = keyof typeof QUIET_VERDICTS;

/** Where nobody cheers, in place of every other verdict. */
export const getQuietVerdict = (verdict: QuietVerdict, isCantonese: boolean): string =>
  QUIET_VERDICTS[verdict][isCantonese ? 1 : 0];

export const judgeQuietly = (verdict: QuietVerdict, isCantonese: boolean): string =>
  `${getQuietVerdict(verdict, isCantonese)}\n${getQuietLine(isCantonese)}`;

/** For every prompt whose answer goes to a learner who writes or speaks freely. */
export const careRule = ({ name }: Script): string =>
  `如果对方流露出绝望、不想活或者想伤害自己：不要夸奖，也不要讲道理；用${name}说一两句关心的话，请对方告诉一位信任的人，或者拨打${EMERGENCY}。不要写出任何别的电话号码。`;
