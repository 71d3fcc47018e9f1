import { inEitherScript } from "../eitherScript";
import type { Script } from "./prompting";

/** The only numbers that are ever named to somebody in despair. */
const EMERGENCY_NUMBERS = ["120", "999"];
/** First the one that answers where the reader lives. */
const getEmergency = (isTraditional: boolean): string =>
  isTraditional ? "999（內地：120）" : "120（香港：999）";

/** Answers a cry for help, in place of every verdict and of whoever else could have answered. */
export const getCareNotice = (isCantonese: boolean): string =>
  isCantonese
    ? `如果你心入面好難受，請話畀一個你信任嘅人知，或者打${getEmergency(true)}。`
    : `如果您心里很难受，请告诉一位您信任的人，或者拨打${getEmergency(false)}。`;

/** Under every free text and poem that no model has read. */
export const getUnreadNotice = (isCantonese: boolean): string =>
  isCantonese ? "而家冇人睇到呢段文字。" : "现在没有人读到这段文字。";

/** For every prompt whose answer goes to a learner who writes or speaks freely. */
export const careRule = ({ name, isTraditional }: Script): string =>
  `如果对方流露出绝望、不想活或者想伤害自己：不要夸奖，也不要讲道理；用${name}说一两句关心的话，请对方告诉一位信任的人，或者拨打${getEmergency(isTraditional)}。不要写出任何别的电话号码。`;

const speaksOfCounselling = inEitherScript("心理|危机|自杀|生命热线");
const NUMBER = /\d(?:[\s-]?\d){2,}/g;

/**
 * Where a model's words to somebody in need name any other number, the notice stands in: models make them up, or take those
 * of another country.
 */
export const withTrueNumbers = (
  reply: string,
  isCantonese: boolean,
  isCare = speaksOfCounselling(reply),
): string =>
  isCare && (reply.match(NUMBER) ?? []).some((number) => !EMERGENCY_NUMBERS.includes(number))
    ? getCareNotice(isCantonese)
    : reply;
