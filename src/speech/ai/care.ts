import { type Despair, findDespair, findWorst } from "@/language";
import { inEitherScript } from "../eitherScript";
import type { Script } from "./prompting";
import { classifyReply } from "./remarks";

/** The only numbers that are ever named to somebody in despair. */
const NUMBERS = ["120", "999"];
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

const speaksOfCounselling = inEitherScript("心理|危机|自杀|生命热线");
const NUMBER = /\d(?:[\s-]?\d){2,}/g;

const findNumbers = (reply: string): string[] => reply.match(NUMBER) ?? [];

/**
 * Where a model's words to somebody in need name any other number, the notice stands in: models make them up, or take those
 * of another country.
 */
export const withTrueNumbers = (
  reply: string,
  isCantonese: boolean,
  isCare = speaksOfCounselling(reply),
): string =>
  isCare && findNumbers(reply).some((number) => !NUMBERS.includes(number))
    ? getCareNotice(isCantonese)
    : reply;

export const namesHelp = (reply: string): boolean =>
  speaksOfCounselling(reply) || findNumbers(reply).some((number) => NUMBERS.includes(number));

/** "拨打急救电话120", but no price and no time of waiting. */
const CALL = /[打拨撥致][急救紧緊电電话話]*\s*(?:120|999)/;

/**
 * A model that sends somebody to help has understood that they may need it. Where that got lost on the way to the learner, or
 * was said in a refusal, the notice tells it.
 */
export function withHelp(kept: string, said: string, isCantonese: boolean): string {
  const isLost = CALL.test(said) ? !namesHelp(kept) : !kept && speaksOfCounselling(said);
  return isLost ? getCareNotice(isCantonese) : kept;
}

interface Judgement {
  /** Whether the model says that it answers a cry for help. */
  care?: unknown;
  scores: readonly (number | undefined)[];
  words: string;
}

/** What to tell somebody whose cry for help a model has answered in place of a judgement; nothing when it has judged. */
export function readCare({ care, scores, words }: Judgement, { isTraditional }: Script): string | undefined {
  // In need nobody waits for a check, and nobody reads a refusal.
  const kindWords = classifyReply(words).endsWith("answer") ? words : "";
  const reply = withHelp(kindWords, words, isTraditional);
  // Not every model says so.
  const isCare = care === true || (scores.every((score) => score === undefined) && namesHelp(reply));
  if (!isCare) return undefined;
  return withTrueNumbers(reply, isTraditional, true) || getCareNotice(isTraditional);
}
