import { isNoun } from "../nameForms";
import type { AnswerWord } from "./answerWords";
import { isName } from "./clauses";
import { isDescribedBy } from "./compounds";
import { pattern, spell } from "./roles";

/** What leads to a name: all since a pause, another name, or what was taken back. */
const LEAD = pattern("{!end name wrong}*$");

const CLAUSES = pattern("{!end}*{end}?", "g");
const END = pattern("{end}$");
const NAMED = pattern("{rival unknown}");
/** "Isn't it?", "got it or not?" */
const ASKS = pattern("{question asks} | {mind}{none}{closers}*$");
const TAKES_BACK = [
  // "That's wrong", but not "if that's wrong, tell me"
  "{!name unknown}*{wrong}({!name unknown self mind}* | {of}{mind}{closers}*)",
  // "No", "it doesn't look like it", "not what I wanted to say", but not "it wasn't hard to say"
  "{!name unknown denying}*{no none}+({closers}*|{fillers closers}*{is beside}(?!{self}{of})({!name unknown mind}* | {self}{!name unknown}*))",
  // "Or a …", which is no name that is known
  "{or}{fillers}*{unknown}.*",
  // "I forgot", "I don't know"
  "({!name unknown denying}*{forgot}|{!name unknown}*{denying}{fillers}*{mind}){!name unknown}*",
  // "What is it?"
  "{!name unknown beside}*{is}{fillers}*{doubt}{closers}*",
].map((clause) => pattern(`^${clause}$`));

/** "I misread it", "I was wrong just now": said of the name before, where there is one. */
const OF_EARLIER = pattern("^{fillers}*{self beside}{fillers}*{wrong}");

/** Whether a clause that follows a name takes it back. */
const isTakenBack = (before: string, rest: string): boolean =>
  rest
    .match(CLAUSES)!
    .filter((clause) => !ASKS.test(clause) && !(NAMED.test(before) && OF_EARLIER.test(clause)))
    .some((clause) => TAKES_BACK.some((words) => words.test(clause.replace(END, ""))));

/** "This isn't a …", "how could it be a …?" */
const TURN = pattern("{denying doubt}", "g");
/** "It isn't a …, it's": what was denied is no name that is known. */
const OTHER_DENIED = pattern("^.*{no}{is}{unknown}+(?={is})");
/** "I didn't bring my …", "a … without seeds", "the … I never find": only what is done with it is denied, or how it is. */
const DOING_DENIED = pattern("{denying}{fillers}*({unknown}+{of}? | {mind beside}+{of}){fillers}*$");
/** "No, a …". A quality is denied so, unless the learner hesitated: "big, er, no, small". */
const THING_CORRECTED = pattern("{no}+{hesitation}*$");
const CORRECTED = pattern("^{hesitation}+{no}+$");
/** "Isn't it a …?", "it would be odd if it weren't a …", "what is it if not a …?" */
const TURNED_BACK = pattern(
  "^({!end name}*{asks question} | {closers fillers}*{wrong} | {!end name}*{is}{doubt})",
);
/** "It couldn't be a …, could it?" */
const GUESSING = pattern("{hardly}");
const GUESSED = pattern("^{!end name}*{guess}");

/** Denied twice is said. */
function isDenied(before: string, rest: string, kind: string): boolean {
  const lead = LEAD.exec(before)![0].replace(OTHER_DENIED, "").replace(DOING_DENIED, "");
  const turns = lead.replace(isNoun(kind) ? THING_CORRECTED : CORRECTED, "").match(TURN) ?? [];
  if (turns.length % 2 === 0) return isTakenBack(before, rest);
  return !TURNED_BACK.test(rest) && !(GUESSING.test(lead) && GUESSED.test(rest));
}

/** "Bigger than a …", "if it were a …" */
const APART = pattern("{apart}");
/** "The same as mine, a …" names what both are. */
const SAME = /^一[样樣]$/;
/** "The one on the …", "something like a …", "what is beside the …" */
const BESIDE = pattern("{beside}");
const DESCRIBING = pattern("^{closers fillers beside}*{of}");
const OF_WHAT_IS_BESIDE = pattern("^({beside}+{of} | {of}{beside})");

/** "A … or a …" */
const OR = pattern("^{hesitation}*{or}");
/** "This one is a …" */
const ANEW = pattern("^{filler}+{is}");
const CLAIMED = pattern("{is or}");
const QUALITY_CLAIMED = pattern("{or}");
const PLAIN = pattern("^{!unknown beside}*$");
/** "Looking closely, it's a …" */
const LOOKED = pattern("^{!self beside denying of}*{mind}{closers fillers}*{is}{fillers}*$");
const BARE = pattern("(^|{end wrong}){hesitation}*$");
const ENDS = pattern("^{closers}*({end wrong denying}|$)");
/** "Thank you, doctor" */
const TO_SOMEBODY = pattern("{greets asks}");
/** "I'm tired" */
const ABOUT_ONESELF = pattern("{self}{!is}*$");

const DESCRIBES = pattern("{rival unknown of}");

/** A name that stands: neither denied nor taken back, nor only compared with the answer. */
export interface Mention {
  word: AnswerWord;
  at: number;
  /** An answer of its own, not a word within a description. */
  isAnswer: boolean;
  /** Said to be the answer: "now it's a …", "or a …". But "it's red" only tells what the thing is like. */
  isClaimed: boolean;
  /** Said by itself, or to be the answer. */
  isNamed: boolean;
}

function readMention(words: readonly AnswerWord[], spelled: string, at: number): Mention | undefined {
  const word = words[at]!;
  const kind = word.kind!;
  const before = spelled.slice(0, at);
  const lead = LEAD.exec(before)![0];
  const rest = spelled.slice(at + 1);
  const isSame = words.slice(at - lead.length, at).some(({ text }) => SAME.test(text));
  if (isDenied(before, rest, kind) || (APART.test(lead) && !isSame)) return undefined;
  if ((BESIDE.test(lead) && DESCRIBING.test(rest)) || OF_WHAT_IS_BESIDE.test(rest)) return undefined;

  const previous = words[at - lead.length - 1];
  const previousWord = words[at - 1];
  const isNew =
    !previous ||
    !isName(previous) ||
    OR.test(lead) ||
    ANEW.test(lead) ||
    previous.text === word.text ||
    (lead === "" && previous.kind === kind);
  const isAside =
    (kind === "person" && TO_SOMEBODY.test(lead)) || (word.role === "rival" && ABOUT_ONESELF.test(lead));
  const isPlain = PLAIN.test(lead) || LOOKED.test(lead);
  const isAnswer = isNew && !isAside && isPlain && ENDS.test(rest);
  // What merely looks like the word counts only where an answer is expected, or a description leads to it.
  const isDescribed = previousWord && DESCRIBES.test(spelled[at - 1]!) && isDescribedBy(previousWord);
  const isMeant = word.role !== "lookalike" || isAnswer || (isDescribed && ENDS.test(rest));
  const isClaimed = (kind === "quality" ? QUALITY_CLAIMED : CLAIMED).test(lead);
  return isMeant
    ? { word, at, isAnswer, isClaimed, isNamed: BARE.test(before) || CLAIMED.test(lead) }
    : undefined;
}

export function findMentions(words: readonly AnswerWord[]): Mention[] {
  const spelled = spell(words);
  return words.flatMap((word, at) => (isName(word) ? (readMention(words, spelled, at) ?? []) : []));
}
