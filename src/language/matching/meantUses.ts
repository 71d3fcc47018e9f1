import { isName } from "./meantClauses";
import { isDenied, isTakenBack, spellDenials } from "./meantDenial";
import { findMention } from "./meantMentions";
import { findRestart } from "./meantSurroundings";
import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";
import { isOneOf, pattern } from "./speechPattern";

/** "Bigger than a …", "if it were a …", "the last one was a …" */
const MENTIONED = pattern(
  "({than}{scant}* | {if}{!denying wrong}* | {elsewhere}({!denying wrong assuring}*{being}{light}*)?)$",
);
const PROVIDED = pattern("^{provided}");
/** "What one puts … in" says what a thing is for. */
const USED = pattern("{unknown relating}{scant}*$");
const DESCRIBING = pattern("^{place}*{of}");

const isOnlyMentioned = (before: string, after: string, kind: string): boolean =>
  MENTIONED.test(before) ||
  PROVIDED.test(after) ||
  (isNoun(kind) && USED.test(before) && DESCRIBING.test(after));

const ELSEWHERE = /^(那个|那张|嗰個|嗰張|另)/;
const isElsewhere = ({ text }: Token) => ELSEWHERE.test(text);
const isSelf = ({ role }: Token) => role === "self";

/** "That other one is the …." */
const isOfAnother = (lead: readonly Token[]): boolean =>
  lead.some(isElsewhere) && lead.some(({ text }) => /^(才|先至?)$/.test(text));

const SOMEBODY_SAYS = pattern(
  "{unknown rival others}{hesitation manners fillers closing}*{saying}{hesitation manners fillers closing}*{being}?{hesitation manners fillers closing}*$",
);
const SAYS_WHAT = pattern("{being no saying}");
const I_AM = pattern("{self}{being}$");

/** "My wife says it's a …", "the one beside it is a …", "I'm tired": not the learner's word for the picture. */
const isAside = (lead: readonly Token[], before: string): boolean =>
  SOMEBODY_SAYS.test(before) ||
  lead.some((token) => token.role === "place" || isElsewhere(token)) ||
  (lead.some(isSelf) && (!SAYS_WHAT.test(before) || I_AM.test(before)));

/** "I haven't got a … at home" denies nothing of the picture. */
const isOwned = (lead: readonly Token[]): boolean =>
  /^(没有?|冇)$/.test(lead.at(-1)?.text ?? "") && lead.some(isSelf);

const STATED = pattern("{being wrong no saying}{small}*$");
const LED = pattern("(^|{of}){small}*$");
const ENDS = pattern("^{closers}*({end wrong no}|$)");
const ENDS_STATEMENT = pattern("^{closers of}*({end wrong no}|$)");
const ASSURED = pattern("{assuring}");
const DISTANT = pattern("{relating like}{scant}*$");
/** "It would be odd if it weren't a …", "one can't do without a …" */
const DENIED_TWICE = pattern("^{hesitation manners fillers closing}*({wrong}|{no}{fillers})");
const isEnd = isOneOf("end");

/** How a name is used in an answer. */
export interface NameUse {
  token: Token;
  at: number;
  kind: string;
  /** Neither denied nor taken back. */
  stands: boolean;
  /** An answer of its own, not a word within a description. */
  isAnswer: boolean;
  /** Said to be something, or to be so instead: "it's a …", "no, a …". */
  isStated: boolean;
  /** Only likened to what is meant, or somebody else's answer. */
  isDistant: boolean;
}

/** `targetKind`: the kind of thing that is asked for. */
export function readUses(tokens: readonly Token[], targetKind: string): NameUse[] {
  const spelled = spellDenials(tokens);
  const kindOf = ({ name, role }: Token) => (role === "rival" ? name!.kind : targetKind);
  let sentence = 0;
  return tokens.flatMap((token, at) => {
    if (isEnd(token.role)) sentence = at + 1;
    if (!isName(token)) return [];
    const kind = kindOf(token);
    const isLookalike = token.role === "lookalike";
    const clause = findRestart(tokens, sentence, at);
    const lead = tokens.slice(clause, at);
    const before = spelled.slice(clause, at);
    const after = spelled.slice(at + 1);
    const isAssured = ASSURED.test(before);

    const next = tokens.slice(at + 1).find(isName);
    const isRefused = !isAssured && isTakenBack(after, next && kindOf(next));
    // Straight after 不 stands the rest of another word, not what only looks like the target.
    const isRejected = isDenied(before, after, isLookalike ? "" : kind) && !(isNoun(kind) && isOwned(lead));
    const mention = token.role === "target" ? findMention(tokens, clause, at) : undefined;
    const isKept =
      mention === "denied twice" ||
      !(isRejected || mention || isOnlyMentioned(before, after, kind) || isOfAnother(lead));

    const isBeside = isAside(lead, before);
    const isStated = STATED.test(before) && !isBeside;
    const previous = lead.at(-1);
    const isListed = previous !== undefined && isName(previous) && kindOf(previous) === kind;
    const isLed = isStated || isListed || (LED.test(before) && !isBeside);
    // "Or is it a …?" asks for no answer where one was given before.
    const isDoubtful = token.role === "rival" && isAssured;
    const isAnswer = isLed && !isDoubtful && (isStated ? ENDS_STATEMENT : ENDS).test(after);
    // What merely looks like the word counts only where an answer is expected.
    if (isLookalike && !isAnswer) return [];
    return {
      token,
      at,
      kind,
      stands: (isRejected && DENIED_TWICE.test(after)) || (isKept && !isRefused),
      isAnswer,
      isStated,
      isDistant: isBeside || DISTANT.test(before),
    };
  });
}
