import type { Script } from "./prompting";
import { CARE_SIGN } from "./taggedAnswer";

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

/** How a model tells that its text between tags answers a cry for help. */
export const CARE_IN_TAGS = "这时 <answer> 里先写 CARE，再写这几句话。";
const NUMBER = /\d(?:[\s-]?\d){2,}/g;

/**
 * A model's words to somebody in need. The notice stands in for none, and where they name any other number: models make them
 * up, or take those of another country.
 */
export const readCare = (words: string, isCantonese: boolean): string =>
  words && (words.match(NUMBER) ?? []).every((number) => EMERGENCY_NUMBERS.includes(number))
    ? words
    : getCareNotice(isCantonese);

/** A text between tags; only where the model has marked it so, it is one to somebody in need. */
export const readMarkedCare = (text: string, isCantonese: boolean): string =>
  CARE_SIGN.test(text) ? readCare(text.replace(CARE_SIGN, ""), isCantonese) : text;
