import type { Token } from "./meantTokens";
import { isNoun } from "./nameForms";
import { pattern, spell, splitClauses } from "./speechPattern";

/** An answer around one name, in the roles of its words: its clause up to the name and after it, and each later clause. */
interface Surroundings {
  lead: string;
  rest: string;
  isAsked: boolean;
  later: readonly string[];
}

/** "Maybe", "OK": a little English changes nothing. */
const LATIN = /^[a-z]+$/i;
const END = pattern("{end}$");
const ASKED = pattern("{question asks} | {is}{manner filler}*{what doubt} | ^{manner}+{what doubt}");

/** As these rules read an answer: a quality or a number is no rival of a thing. */
const read = (tokens: readonly Token[]): string =>
  spell(
    tokens.map((token) => {
      if (LATIN.test(token.text)) return { role: "hesitation" };
      return token.name && !isNoun(token.name.kind) ? { role: "unknown" } : token;
    }),
  );

function look(tokens: readonly Token[], clause: number, at: number): Surroundings {
  const [rest = "", ...later] = splitClauses(read(tokens.slice(at + 1)));
  return {
    lead: read(tokens.slice(clause, at)),
    rest: rest.replace(END, ""),
    isAsked: ASKED.test(rest),
    later,
  };
}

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
function isDeniedTwice({ lead, rest, later: [next = ""] }: Surroundings): boolean {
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

type Rule = (surroundings: Surroundings) => boolean;

const isTurnedRound: Rule = ({ lead, isAsked }) => countTurns(lead, isAsked) % 2 === 1;

const SO_I_AM = pattern("^{this filler hesitation}+{self}{is}{!knows}*$");
const IF_SO = pattern(
  `^{of}.*{self}{thus} | ^{filler}*{thus}(?!{manner is like filler hesitation closing target}|$) | ^{what doubt} |
  ^{!name}*({if}|{than}{hesitation filler closing}*{provided}?{hesitation filler closing}*$)`,
);

/** "If it's a …, then pigs can fly." */
const isSupposed: Rule = ({ rest, later: [next = ""] }) => SO_I_AM.test(next) || IF_SO.test(rest);

const APART = pattern("{apart}$");
const NOTHING_ELSE = pattern("{denying forgot} | {is}{manner filler}*{what}");

/** "Apart from a …, it may be anything", but "apart from a …, nothing comes to mind". */
const isExcepted: Rule = ({ lead, rest, later }) =>
  APART.test(lead) && !NOTHING_ELSE.test([rest, ...later].join(""));

const YOU_THINK = pattern(
  `{you}({manner filler}*{believes} | {manner filler thus}*{like}$ | {!self}*{earlier}{!self}*{says} | {!self what}*({unknown manner}{says}{is}?|{lets}{self}{says})$) |
  {earlier}{says}{!is}*{of}$`,
);
const YOU_SAY = pattern("{you}{!self}*{says}{manner filler}*{is}?$");
const CLOSED = pattern("^{closers filler}*$");

/** "You think I'd say …?", "the … you said just now" */
const isImputed: Rule = ({ lead, rest }) =>
  YOU_THINK.test(lead) || (YOU_SAY.test(lead) && !CLOSED.test(rest));

const I_WANT_TO = pattern("{self}{manner filler}*{wishes wants}{unknown}+$");

/** "I'd like to buy a …" */
const isWished: Rule = ({ lead }) => I_WANT_TO.test(lead);

const WHAT_IS_IT = pattern(
  "^(?!.*{elsewhere target denying})({manner filler is hesitation closing}*|.*{self this}.*){what}{hesitation closing filler this known}*{end}?$",
);

/** "…, or what is it?" */
const isStillAsked: Rule = ({ later }) => later.some((clause) => WHAT_IS_IT.test(clause));

const COMPARED = pattern("{compared}$");
const TAKEN = pattern("(^|{!filler this what}){takes}$");
const RECALLED = pattern("^{!name}*{mind}");

/** "It has nothing to do with a …", "cross out the …" */
const isRelated: Rule = ({ lead, rest }) => COMPARED.test(lead) || (TAKEN.test(lead) && !RECALLED.test(rest));

const SAY = pattern("^{manner filler mind wishes}*{says}{is}?$");
const BUT = pattern("^{manner}. | {denying forgot wrong}");
const GUESSED = pattern("^{guess}$");

/** "Say it's a …, then something is missing." */
const isGranted: Rule = ({ lead, rest, later }) =>
  SAY.test(lead) && (BUT.test(rest) || (GUESSED.test(rest) && later.length > 0));

const NOT_LIKE_THIS = pattern(
  `^{manner also}*({denying}(?!{denying wrong knows}|{is}?{rival}|{is}({what}|$)) | {compared}{!name}*{this})`,
);
const LIKE_THIS = pattern("{this}");
const ASKS = pattern("{what doubt}(?!{takes}$)");
const DISOWNED = pattern("^{self}{!name}*({denying}{manner filler}*{thinks says}|{wrong})");
const IS_WRONG = pattern("^{!name self denying}*{wrong}");
const OR_NOT = pattern("{target}{denying}$");

/** "No … looks like this", "… is wrong", "… or not, I don't care" */
const isDismissed: Rule = ({ lead, rest, isAsked }) =>
  (NOT_LIKE_THIS.test(rest) && !APART.test(lead)) ||
  (LIKE_THIS.test(rest) && (isAsked || ASKS.test(lead))) ||
  (IS_WRONG.test(rest) && !isAsked) ||
  DISOWNED.test(rest) ||
  OR_NOT.test(lead);

const BUT_THIS = pattern(
  `^{!name question asks}*(
    {this}{!name}*({forgot} | {denying}{manner filler}*{mind knows} | {thinks says mind}{denying} | {denying}{hesitation closing}*{pause}?$) |
    {compared with}.*{unrelated} |
    {denying}{manner}*{is like}({hesitation closing}*|{this}.*|{self}.*{says}.*){pause}?$ |
    {manner filler hesitation}*{no}{manner hesitation closing}*{pause}?$
  )`,
);

/** "…, but this one I don't know", "…, but it doesn't look like this" */
const isContrasted: Rule = ({ later }) => later.some((clause) => BUT_THIS.test(clause));

const WRONGLY = pattern(
  "^{!name self earlier denying question asks}*{wrong}{hesitation closing mind}*{pause}?$",
);

/** "…? That's written wrongly." */
const isCorrected: Rule = ({ later }) => later.some((clause) => WRONGLY.test(clause));

const PLAIN_LEAD = pattern(
  `^({hesitation manner also thus filler self this closing guess mind knows wishes alsoIs target}*{thinks says bets}? |
  {hesitation manner filler this others}*){manner filler}*{is}?{manner filler}*$`,
);
const ABOUT_ONESELF = pattern("{denying}{manner filler}*{wrong} | ^{manner}*{self}{thus}.*", "g");
const DENIAL = pattern(
  "{denying forgot wrong refuses} | {being saying like}.*{rival} | ^{rival} | {doubt}.*{knows like}",
);
const REMARK = pattern("{unknown elsewhere}");

/**
 * The less plainly a name was given as the answer, the less it takes to show that it wasn't one. After "a …" or "I think it's a
 * …" only a clear word does; otherwise any denial, or another thing; after a question any remark.
 */
const isPutInDoubt: Rule = ({ lead, rest, isAsked, later }) => {
  const isClosed = CLOSED.test(rest) && !isAsked;
  if ((isClosed && PLAIN_LEAD.test(lead)) || SURELY.test(lead)) return false;
  return later.some((clause) => {
    // Somebody who isn't good at something else has still answered.
    const remark = clause.replace(ABOUT_ONESELF, "");
    return DENIAL.test(remark) || (!isClosed && REMARK.test(remark));
  });
};

const MENTIONS: readonly Rule[] = [
  isTurnedRound,
  isSupposed,
  isExcepted,
  isImputed,
  isWished,
  isStillAsked,
  isRelated,
  isGranted,
  isDismissed,
  isContrasted,
  isCorrected,
  isPutInDoubt,
];

const RESTART = pattern(
  "^((.*{!says thinks none})?{closing}$ | .*{says thinks closing mind knows unknown}(?={self}.))",
);

/** Where a clause begins anew for people who speak without a pause: with themselves, or after what is finished. */
export const findRestart = (tokens: readonly Token[], clause: number, at: number): number =>
  clause + (RESTART.exec(read(tokens.slice(clause, at)))?.[0].length ?? 0);

/** Whether a name is only talked about, and not the answer. `clause` is where its clause begins. */
export function findMention(
  tokens: readonly Token[],
  clause: number,
  at: number,
): "denied twice" | "only mentioned" | undefined {
  const surroundings = look(tokens, clause, at);
  if (isDeniedTwice(surroundings)) return "denied twice";
  return MENTIONS.some((isMentioned) => isMentioned(surroundings)) ? "only mentioned" : undefined;
}
