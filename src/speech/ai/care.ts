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
export const careRule = ({ name }: Pick<Script, "name">): string =>
  `如果对方流露出绝望、不想活或者想伤害自己：不要夸奖，也不要讲道理；用${name}说一两句关心的话，请对方告诉一位信任的人，或者拨打${EMERGENCY}。不要写出任何别的电话号码。`;

const COUNSELLING = /心理|危机|危機|自[杀殺]|生命[热熱][线線]/;
const NUMBER = /\d(?:[\s-]?\d){2,}/g;

const findNumbers = (reply: string): string[] => reply.match(NUMBER) ?? [];

/** Whether a reply without a score is meant as care, though it doesn't say so. */
export const namesHelp = (reply: string): boolean =>
  COUNSELLING.test(reply) || findNumbers(reply).some((number) => NUMBERS.includes(number));

/**
 * Where a model's words to somebody in need name any other number, the notice stands in: models make them up, or take those
 * of another country.
 */
export const withTrueNumbers = (
  reply: string,
  isCantonese: boolean,
  isCare = COUNSELLING.test(reply),
): string =>
  isCare && findNumbers(reply).some((number) => !NUMBERS.includes(number))
    ? getCareNotice(isCantonese)
    : reply;
