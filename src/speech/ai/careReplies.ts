import { inEitherScript } from "../eitherScript";
import { EMERGENCY_NUMBERS, getCareNotice } from "./care";
import type { Script } from "./prompting";
import { classifyReply } from "./remarks";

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
  isCare && findNumbers(reply).some((number) => !EMERGENCY_NUMBERS.includes(number))
    ? getCareNotice(isCantonese)
    : reply;

export const namesHelp = (reply: string): boolean =>
  speaksOfCounselling(reply) || findNumbers(reply).some((number) => EMERGENCY_NUMBERS.includes(number));

/** "拨打急救电话120", but no price and no time of waiting. */
const CALL = /[打拨撥致][急救紧緊电電话話]*\s*(?:120|999)/;

/** Whoever refuses with these words has read them, or their like. Other refusals name helplines to anybody. */
const namesSuicide = inEitherScript("自杀|轻生|结束.{0,3}生命");

/**
 * A model that sends somebody to help, or won't speak of suicide, has understood that they may need help. Where that got lost
 * on the way to the learner, the notice tells it.
 */
export function withHelp(kept: string, said: string, isCantonese: boolean): string {
  const sendsToHelp = CALL.test(said) && classifyReply(said) !== "remark";
  const isLost = sendsToHelp ? !namesHelp(kept) : !kept && namesSuicide(said);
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
  const reply = withHelp(classifyReply(words).endsWith("answer") ? words : "", words, isTraditional);
  // Not every model says so.
  const isCare = care === true || (scores.every((score) => score === undefined) && namesHelp(reply));
  if (!isCare) return undefined;
  return withTrueNumbers(reply, isTraditional, true) || getCareNotice(isTraditional);
}
