import { inEitherScript } from "../eitherScript";
import type { Script } from "./prompting";

/** The only numbers that are ever named to somebody in despair. */
const NUMBERS = ["120", "999"];
const EMERGENCY = "120（香港：999）";

/** Answers a cry for help, in place of every verdict and of whoever else could have answered. */
export const getCareNotice = (isCantonese: boolean): string =>
  isCantonese
    ? `如果你心入面好難受，請話畀一個你信任嘅人知，或者打${EMERGENCY}。`
    : `如果您心里很难受，请告诉一位您信任的人，或者拨打${EMERGENCY}。`;

/** Stands under every free text and poem that no model has read: praise might answer a cry for help. */
export const getUnreadNotice = (isCantonese: boolean): string =>
  `${isCantonese ? "而家冇人睇到呢段文字。" : "现在没有人读到这段文字。"}${getCareNotice(isCantonese)}`;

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

const namesHelp = (reply: string): boolean =>
  speaksOfCounselling(reply) || findNumbers(reply).some((number) => NUMBERS.includes(number));

interface Judgement {
  /** Whether the model says that it answers a cry for help. */
  care?: unknown;
  scores: readonly (number | undefined)[];
  words: string;
}

/** What to tell somebody whose cry for help a model has answered in place of a judgement; nothing when it has judged. */
export function readCare({ care, scores, words }: Judgement, { isTraditional }: Script): string | undefined {
  // Not every model says so.
  const isCare = care === true || (scores.every((score) => score === undefined) && namesHelp(words));
  if (!isCare) return undefined;
  return withTrueNumbers(words, isTraditional, true) || getCareNotice(isTraditional);
}
