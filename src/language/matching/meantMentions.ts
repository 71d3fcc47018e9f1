import { look, type Surroundings } from "./meantSurroundings";
import type { Token } from "./meantTokens";
import { isDeniedTwice, isTurnedRound } from "./meantTurns";
import { pattern } from "./speechPattern";

type Rule = (surroundings: Surroundings) => boolean;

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
  "^(?!.*{elsewhere place target denying})({manner filler is hesitation closing}*|.*{self this}.*){what}{hesitation closing filler this known}*{end}?$",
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
  `^{manner also filler}*({denying}(?!{denying wrong knows}|{is}?{rival}|{is}({what}|$)) | {compared}{!name}*{this})`,
);
const LIKE_THIS = pattern("{this}");
const ASKS = pattern("{what doubt}(?!{takes}$)");
const DISOWNED = pattern(
  "^{self}({!name}*{denying}{manner filler}*{thinks says mind} | {!name denying}*{wrong}) | {no}{manner}*{being}{hesitation closing}*$",
);
const IS_WRONG = pattern("^{!name self denying}*{wrong}");
const OR_NOT = pattern("{target}{denying}$");

/** "No … looks like this", "… is wrong", "… or not, I don't care" */
const isDismissed: Rule = ({ lead, rest, isAsked }) =>
  (NOT_LIKE_THIS.test(rest) && !APART.test(lead)) ||
  (LIKE_THIS.test(rest) && (isAsked || ASKS.test(lead))) ||
  (IS_WRONG.test(rest) && !isAsked) ||
  (DISOWNED.test(rest) && !isAsked) ||
  OR_NOT.test(lead);

const BUT_THIS = pattern(
  `^{!name question asks}*(
    {this}{this}(?!.*{being}) | {this}{!name}*({forgot} | {is}{elsewhere} | {denying}{manner filler}*{mind knows} | {thinks says mind}{denying} | {denying}{hesitation closing}*{pause}?$) |
    {compared with}.*{unrelated} |
    {denying}{manner}*{is like}({hesitation closing}*|{this}.*|{self}.*{says}.*){pause}?$ |
    {manner filler hesitation}*{no}{manner hesitation closing}*{pause}?$
  )`,
);

const FROM_THIS = pattern("{this}.*");

/** "…, but this one I don't know", "…, but it doesn't look like this" */
const isContrasted: Rule = ({ rest, later }) =>
  [FROM_THIS.exec(rest)?.[0] ?? "", ...later].some((clause) => BUT_THIS.test(clause));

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
const SURELY = pattern("{surely}");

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
