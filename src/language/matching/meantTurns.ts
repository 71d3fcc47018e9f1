import type { Surroundings } from "./meantSurroundings";
import { pattern } from "./speechPattern";

/** Words in a lead that turn nothing round, each with what stays of them. */
const IDLE: readonly (readonly [words: RegExp, rest: string])[] = [
  // Said before, without a pause: "I know this is a …"
  [pattern("^.*{unknown closing forgot mind rival}(?={this}{manner}*{is})"), ""],
  // "Whatever it is"
  [pattern("{what doubt whoSays}{!denying}*{also alsoIs}", "g"), ""],
  // "I don't know whether", "who doesn't know that", "not wrong"
  [pattern("(?:{what doubt none}{manner filler unknown}*)?{denying}{manner filler}*{knows wrong}", "g"), ""],
  [pattern("{you}{manner filler}*{denying}{manner filler}*{mind}", "g"), ""],
  // "Whoever", "none that"
  [pattern("{what doubt}(?={manner filler}*{if})", "g"), ""],
  [pattern("({denying}{manner filler}*){what doubt}+", "g"), "$1"],
  // "I wouldn't say it as"
  [pattern("({no none}.*){mistaken}"), "$1"],
];
const TURNED = pattern(
  "{denying what doubt}.*{being saying bets unknown minding with compared wants} | {refuses whoSays}",
);
const ASKING = pattern("{what doubt whoSays}+", "g");
const DENYING = pattern("{denying refuses}+", "g");
const SUPPOSING = pattern("{if} | ^{manner filler}*({wants}{says}|{self}{wants}{says}{no})");

/**
 * "Nobody would call this a …", "who calls this a …?", but "who doesn't know that it's a …?": each such word turns the
 * sentence round, whatever else stands in it.
 */
function countTurns(lead: string, isAsked: boolean): number {
  const spoken = IDLE.reduce((text, [words, rest]) => text.replace(words, rest), lead);
  if (!TURNED.test(spoken)) return 0;
  const asking = spoken.match(ASKING)?.length ?? 0;
  const denying = spoken.match(DENYING)?.length ?? 0;
  return asking + denying + Number(SUPPOSING.test(spoken)) + Number(isAsked && asking === 0);
}

const KNOWN = pattern("{known}");
const SAID_NOT = pattern("^{manner filler}*{thinks says}{!self}*{denying}");
const THOSE_WHO = pattern("^{hesitation closing}*{of}");
const WHO_BELIEVES = pattern("^{what}{manner}*{mind}");
const REFUTED = pattern("{denying forgot wrong}");
const SURELY = pattern("{surely}");
const IS_NOT = pattern("{denying}{manner}*{is}$");
const OATH = pattern("^{self}{!says is knows}(?!{denying forgot})");
const NOTHING_MORE_LIKE = pattern("{none}.*{than}.*{like}$");
const EVEN = pattern("{even}$ | ^$");
const FORGOTTEN_TOO = pattern("^{also}.*{forgot knows}");

/** "Don't tell me it isn't a …", "if this isn't a …, I'm a fool", "not even to know a …!": as good as "it's a …". */
export function isDeniedTwice({ lead, rest, later: [next = ""] }: Surroundings): boolean {
  const turns = countTurns(lead, KNOWN.test(rest));
  return (
    (turns > 1 && turns % 2 === 0) ||
    (turns === 1 &&
      SAID_NOT.test(lead) &&
      (WHO_BELIEVES.test(next) || (THOSE_WHO.test(rest) && REFUTED.test(next)))) ||
    (IS_NOT.test(lead) && OATH.test(rest)) ||
    (EVEN.test(lead) && FORGOTTEN_TOO.test(rest)) ||
    SURELY.test(rest) ||
    NOTHING_MORE_LIKE.test(lead)
  );
}

/** "Nobody would call this a …" */
export const isTurnedRound = ({ lead, isAsked }: Surroundings): boolean =>
  countTurns(lead, isAsked) % 2 === 1;
