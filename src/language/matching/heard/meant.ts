import type { TrainingLanguage } from "@/core";
import { computeTextSimilarity, withoutPunctuation } from "../../text";
import { soundAlikeButForTone, soundNearlyAlike } from "../characterSounds";
import { getNameIndex, getTargetForms, type TargetForms, toComparable } from "../nameForms";
import { compareSentences, compareSounds, findLine, type Likeness } from "../sentences";
import { isOneWord } from "../wholeWords";
import { type AnswerWord, cutAnswer } from "./answerWords";
import { breaksOff, isBeginning } from "./beginnings";
import { isName, listClauses, saysNothing } from "./clauses";
import { isOfSameHead, isWithinWord } from "./compounds";
import { withCorrections } from "./corrections";
import { partTakenBack } from "./lastAnswer";
import { findMentions, type Mention } from "./mentions";
import { joinNotKnown } from "./notKnown";
import { findSentence } from "./repeatedSentence";
import { isOneOf, pattern, spell } from "./roles";
import type { Asked, Meant } from "./types";
import { makeWhole } from "./wholeName";

/**
 * Whether the name of another thing takes the place of the target, as the last answer does. What is said in more words only goes with
 * it, as in "a dog, watching television", and so does what is called after it: "a hand, fingers".
 */
const replaces = (rival: Mention, target: Mention, lang: TrainingLanguage): boolean => {
  const [other, own] = [rival, target].map(({ word }) => toComparable(word.text)) as [string, string];
  const isName = getNameIndex(lang).has(other) || isOfSameHead(other, own);
  return rival.isClaimed || (rival.isNamed && isName && !other.startsWith(own));
};

/** The last name that stands. */
function chooseName(
  heard: string,
  words: readonly AnswerWord[],
  forms: TargetForms,
  lang: TrainingLanguage,
): Meant | undefined {
  const mentions = findMentions(words);
  const rivals = mentions.filter(({ word, isAnswer }) => word.role === "rival" && isAnswer);
  const own = mentions.filter(({ word }) => word.role !== "rival");
  const standing = own.filter(({ at }) => !isBeginning(heard, words, at, forms, lang));
  const target = standing.at(-1);
  // "It looks like a …, but it isn't a …."
  const isDeniedLater = words.findLast(({ role }) => role === "target") !== own.at(-1)?.word;
  if (target && !(target.word.role === "target" && isDeniedLater)) {
    const later = rivals.filter(
      ({ at, isClaimed, word }) => at > target.at && (isClaimed || word.kind === forms.kind),
    );
    const isUnsure =
      later.length > 0 || standing.length < own.length || (rivals.length > 0 && !target.isAnswer);
    if (!later.some((rival) => replaces(rival, target, lang))) {
      return { text: target.word.text, kind: "target", ...(isUnsure && { isDoubtful: true }) };
    }
  }
  const other = rivals.at(-1);
  // 不高兴 is another word than 高兴, whatever either stands for.
  const isLonger = other && toComparable(other.word.text).includes(forms.comparable);
  if (other && (forms.thing !== undefined || isLonger)) return { text: other.word.text, kind: "other" };
  return words.some(({ role }) => role === "target") ? { text: "", kind: "other" } : undefined;
}

const TURNING = "denying doubt wrong apart forgot";
/** A name that ends its clause, with nothing beside or after it that could turn it round. */
const SURELY_SAID = pattern(
  `^(.*{end})?{!end ${TURNING}}*{target}{closers fillers of}*({end}{!question ${TURNING}}*)*$`,
);
/** "It isn't a …", or another name that was said to be the answer. One that only follows may go with it: "water, a cup". */
const SURELY_NOT = pattern(
  `^({hesitation fillers}*{no}{fillers}*{is}{hesitation fillers}*{target}{hesitation closing}*{pause}* |
    .*{denying wrong is or}{end hesitation fillers}*{rival}{closers}*{pause}*)$`,
);

/** Whether the target was said in a way that rules can be wrong about. */
const isDoubtful = (words: readonly AnswerWord[], kind: Meant["kind"]): boolean =>
  words.some(({ role }) => role === "target") &&
  !(kind === "target" ? SURELY_SAID : SURELY_NOT).test(spell(words));

const DESCRIBES = pattern("{of}{closers fillers}*$");

/**
 * What is left of a clause without the small words around it. A description needs them, and so does what only begins like the word:
 * 久等了 is no 九.
 */
function findCore(clause: readonly AnswerWord[], heard: string): string {
  const core = clause.filter((word) => word.role === "unknown" || isName(word));
  const [first, last] = [core[0], core.at(-1)];
  const isWhole =
    DESCRIBES.test(spell(clause)) ||
    core.every(({ role }) => role === "lookalike") ||
    // Nor is the 室 of 教室 十.
    (first && last && isWithinWord(heard, first.start, last.end));
  if (isWhole) return heard.slice(clause[0]!.start, clause.at(-1)!.end);
  return first && last ? heard.slice(first.start, last.end) : "";
}

const isNoWord = isOneOf("end hesitation");
const isThought = isOneOf("denying mind forgot");

/**
 * What was said with small words alone. Who says a part of the word hasn't kept silent, though it is a small word elsewhere: 话 for
 * 电话, 谢谢你 for 谢谢. Nor has who says the word of another picture: 看, 感谢.
 */
function findSmallWord(
  heard: string,
  words: readonly AnswerWord[],
  forms: TargetForms,
  lang: TrainingLanguage,
): Meant {
  const { comparable } = forms;
  const said = words.filter(({ role }) => !isNoWord(role));
  const isPart = (word: AnswerWord) => {
    const text = toComparable(word.text);
    return comparable.includes(text) || (comparable.length > 1 && text.includes(comparable));
  };
  const others = said.filter((word) => !isPart(word));
  if (others.length < said.length && !others.some(({ role }) => isThought(role)))
    return { text: heard, kind: "unclear" };
  // 谁 for 水. What breaks off, as in "是……", is only the beginning of another answer.
  const soundsAlike = (word: AnswerWord) => soundAlikeButForTone(toComparable(word.text), comparable, lang);
  if (said.length > 0 && said.every(soundsAlike) && !breaksOff(heard)) {
    return { text: said[0]!.text, kind: "unclear" };
  }
  const other = said.length === 1 && getNameIndex(lang).get(toComparable(said[0]!.text))?.word;
  return other ? { text: other, kind: "other" } : { text: "", kind: "nothing" };
}

/** What comes closest to the target where no name was found. */
function findUnnamed(
  heard: string,
  words: readonly AnswerWord[],
  forms: TargetForms,
  lang: TrainingLanguage,
): Meant {
  const spoken = listClauses(words).filter((clause) => !saysNothing(clause));
  if (spoken.length === 0) return findSmallWord(heard, words, forms, lang);
  const cores = spoken.map((clause) => {
    const text = findCore(clause, heard);
    const likeness = computeTextSimilarity(toComparable(text), forms.comparable);
    return { text, likeness, isDescription: DESCRIBES.test(spell(clause)) };
  });
  const { text, isDescription } = cores.reduce((best, core) => (core.likeness > best.likeness ? core : best));
  const isRival = words.some((word) => word.role === "rival" && word.text === text);
  if (isRival && forms.thing !== undefined) return { text, kind: "other" };
  // 洗衣服的 has much of 洗衣机, but doesn't name it. People are called so: 教书的.
  if (isDescription && forms.kind === "thing") return { text, kind: "unclear", mayMeanSame: true };
  const said = toComparable(text);
  return isPartOfName(said, forms) || isOtherCompound(said, forms, lang)
    ? { text, kind: "other", mayMeanSame: true }
    : { text, kind: "unclear" };
}

/** Whether it is another word, and the name has it for a part: 动物 for 动物园. Sports are often called so: 乒乓. */
const isPartOfName = (said: string, { comparable, kind }: TargetForms): boolean =>
  kind === "thing" &&
  said.length > 1 &&
  said.length < comparable.length &&
  comparable.includes(said) &&
  isOneWord(said);

/**
 * Whether one syllable of a long name is another one, and sounds like another: 洗碗机 is no slip for 洗衣机, nor 洗衣服 for 穿衣服.
 */
function isOtherCompound(said: string, { comparable, kind }: TargetForms, lang: TrainingLanguage): boolean {
  const others = [...said].flatMap((one, place) => (one === comparable[place] ? [] : [place]));
  return (
    ["thing", "action"].includes(kind) &&
    comparable.length > 2 &&
    said.length === comparable.length &&
    others.length === 1 &&
    !soundNearlyAlike(said[others[0]!]!, comparable[others[0]!]!, lang)
  );
}

/** Recognizers put a space before and after Latin letters, where nobody pauses: 不是 vr 眼镜. */
const LATIN_SPACE = /(\p{Script=Han})\s+(?=[a-z])|([a-z])\s+(?=\p{Script=Han})/giu;

/** Longer texts are repeated or read aloud. */
const LONGEST_WORD = 4;
const SHORTEST_PHRASE = 3;

/**
 * Finds what was meant in what was heard: people with aphasia seldom say the bare word. It reads in three steps.
 * 1. `makeWhole`: what was said in pieces is made whole.
 * 2. `cutAnswer`: names are found among small words.
 * 3. `chooseName`: of the names that stand the last one counts.
 * Phrases and sentences are first sought as a whole, by `findSentence`.
 *
 * A way of speaking that is misread belongs in the bench's `ways.ts`, and its words mostly in `smallWords.table.ts`. Give
 * `text` to whatever compares the answer with the target; what was heard stays what is stored and shown.
 */
export function findMeant(
  heardText: string,
  target: string,
  lang: TrainingLanguage,
  dialect?: string | null,
  { isExact = false, hasModel = false }: Asked = {},
): Meant {
  const joined = joinNotKnown(heardText.normalize("NFC").replace(LATIN_SPACE, "$1$2"), lang);
  const forms = getTargetForms(target, lang, dialect, hasModel);
  // Said in one breath, 不快乐 is another word than 快乐.
  const [, denied] = /^[不唔](\p{L}+)$/u.exec(joined) ?? [];
  if (denied && toComparable(denied) === forms.comparable) return { text: joined, kind: "other" };
  const compare = (said: string): Likeness => {
    const likeness = (isExact ? compareSounds : compareSentences)(target, said, lang);
    // In the learner's dialect other characters may be the very words.
    return dialect && likeness === "changed"
      ? compareSentences(forms.withoutAccent(target), forms.withoutAccent(said), lang)
      : likeness;
  };
  const { length } = withoutPunctuation(target);
  const isSentence = length > LONGEST_WORD || /\d/.test(target);
  const isPhrase = forms.thing === undefined && (isSentence || length >= SHORTEST_PHRASE);
  const spokenText = partTakenBack(joined, forms, lang, hasModel || isPhrase);
  const findText = (said: string) => (isExact ? findLine(said, target, lang) : said);
  const line = isPhrase
    ? findText(withCorrections(spokenText, target, (said) => compare(findText(said))))
    : spokenText;
  const repeated = isPhrase
    ? findSentence(cutAnswer(line, forms, lang), line, target, lang, compare)
    : undefined;
  // One other character in a short phrase may be a slip.
  const isUnsure = repeated?.kind === "unclear" || repeated?.mayMeanSame;
  if (repeated && (isSentence || !isUnsure)) return repeated;

  const spoken = cutAnswer(spokenText, forms, lang);
  const heard = makeWhole(spokenText, spoken, forms, lang);
  const words = heard === spokenText ? spoken : cutAnswer(heard, forms, lang);
  const named = chooseName(heard, words, forms, lang);
  // 买花 isn't said by 买花生.
  const isLonger = named?.kind === "target" && repeated?.mayMeanSame;
  if (named && !isLonger) {
    const text = named.text || repeated?.text || heard;
    return { ...named, text, ...(isDoubtful(words, named.kind) && { isDoubtful: true }) };
  }
  return repeated ? { ...repeated, kind: "unclear" } : findUnnamed(heard, words, forms, lang);
}
