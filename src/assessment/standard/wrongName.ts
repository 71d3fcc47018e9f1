import type { TrainingLanguage } from "@/core";
import type { GEFErrorType, GEFEvaluationResult } from "@/engine";
import {
  inOneScript,
  saysNotKnown,
  soundAlikeButForTone,
  soundNearlyAlike,
  soundPartlyAlike,
} from "@/language";
import { isBegun, isMisread, soundsSame, withoutMeasure } from "./nameSounds";
import { getNearness, isOfAnyPicture } from "./nearName";
import { findLastTry, IS_TAKEN_BACK, PAUSE, withoutPauses } from "./pauses";

/** Whoever speaks of themselves, the day or the ward: "I want to go home", "it rained yesterday". */
const IS_TALK =
  /我(?!觉得|想是|想系|谂|认为|看是|睇系|估|猜|说是|话系)|咱|(今|昨|明|听|寻|琴)[天日晚晨]|医生|大夫|护士|姑娘|老师|谢谢|多谢|唔该/;
const IS_DENIAL = /^(这|呢|那|嗰)?个?[不唔](是|系|像|似)/;
/** "The one that …", "it's for …" */
const IS_DESCRIBING = /[的嘅]|用|把|将|可以|能|会|识|那个$|嗰个$/;
/** Something that has happened, or is so now; not "turn it, and the door opens". */
const IS_EVENT = /^[^就会]*[了喇啦]$/;

/** The clauses that may answer what is to be seen. */
const listAnswers = (heard: string, lang: TrainingLanguage): string[] =>
  heard
    .split(/[\s\p{P}]+/u)
    .map(withoutPauses)
    .filter(
      (clause) =>
        clause !== "" &&
        (IS_DESCRIBING.test(clause) || !IS_TALK.test(clause)) &&
        !IS_DENIAL.test(clause) &&
        !saysNotKnown(clause, lang),
    );

type Answer = Pick<GEFEvaluationResult, "isCorrect" | "matchType" | "meant" | "errorType"> & {
  heard: string;
};

/** All that the tests below ask about an answer. */
function readAnswer(
  conceptId: string,
  name: string,
  { heard, meant = heard, errorType }: Answer,
  lang: TrainingLanguage,
) {
  const near = getNearness(conceptId, lang);
  const target = withoutPauses(name);
  const text = inOneScript(heard);
  // What is left of an answer that denies the name: 火 in "no 灭火器" describes nothing.
  const rest = text.replace(new RegExp([...target].join(PAUSE), "gu"), "，");
  const isSaid = rest !== text;
  const clauses = listAnswers(rest, lang);
  const isPlain = clauses.length > 0 && !clauses.some((clause) => IS_DESCRIBING.test(clause));
  const describesSomething = (clause: string) =>
    IS_DESCRIBING.test(clause) ||
    !(
      IS_EVENT.test(clause) ||
      (clauses.length === 1 && (near.namesOther(clause) || near.isBareName(clause)))
    );
  return {
    ...{ near, target, lang, isSaid, clauses, isPlain },
    all: withoutPauses(heard),
    whole: withoutPauses(rest),
    /** What the evaluator took for the answer in it. */
    core: withoutPauses(isSaid ? rest : meant),
    isAlone: isSaid && listAnswers(heard, lang).includes(target),
    isUnknown: errorType === "no_response" || saysNotKnown(heard, lang),
    isFitting: near.describes(clauses.filter(describesSomething).join("")),
  };
}

type ReadAnswer = ReturnType<typeof readAnswer>;

/** Whether one text sounds like the other, or nearly so. */
function soundsLike(said: string, { target, lang }: ReadAnswer): boolean {
  const [these, those] = [[...said], [...target]];
  return (
    these.length === those.length &&
    these.every((one, at) => soundNearlyAlike(one, those[at]!, lang)) &&
    (those.length === 1 || these.some((one, at) => soundAlikeButForTone(one, those[at]!, lang)))
  );
}

/** 花孙 for 花生; but 老鼠, which is a word itself, is no slip for 老虎. */
const isSlip = (said: string, target: string, lang: TrainingLanguage): boolean =>
  target.length === 2 &&
  said.length === 2 &&
  [0, 1].some(
    (whole) =>
      soundAlikeButForTone(said[whole]!, target[whole]!, lang) &&
      soundPartlyAlike(said[1 - whole]!, target[1 - whole]!, lang),
  ) &&
  !isOfAnyPicture(said, lang);

/** A longer name with one syllable that is quite another. */
const isAllButOne = (said: string, target: string): boolean =>
  target.length > 2 &&
  said.length === target.length &&
  [...said].filter((one, at) => one !== target[at]).length === 1;

const isPiece = (said: string, target: string): boolean =>
  said !== "" && [...said].every((character) => target.includes(character));

/** The first test that holds names the error. */
const TESTS: readonly (readonly [GEFErrorType, (answer: ReadAnswer) => boolean])[] = [
  ["correct", ({ near, all }) => near.isDescribedName(all)],
  ["semantic", ({ near, all }) => near.isNear(all)],
  // "The knee, it hurts": what is true of a thing is no other answer.
  [
    "correct",
    ({ near, clauses, isAlone, whole }) =>
      isAlone && !IS_TAKEN_BACK.test(whole) && near.describes(clauses.join("")),
  ],
  // 苹……苹……果 is 苹果.
  [
    "semantic",
    ({ near, clauses, whole }) =>
      [...clauses, whole, whole.replace(/(.)\1+/g, "$1")].some(
        (said) => near.isNear(said) || near.isNear(withoutMeasure(said)),
      ),
  ],
  [
    "phonemic",
    (answer) => !answer.isUnknown && [answer.core, answer.whole].some((one) => soundsLike(one, answer)),
  ],
  ["semantic", ({ near, clauses }) => clauses.some(near.namesNear)],
  [
    "semantic",
    ({ near, core, whole, isPlain }) =>
      isPlain && (near.isNear(core) || near.isOfKind(core) || near.isOfKind(whole)),
  ],
  ["phonemic", ({ whole, target, lang }) => isAllButOne(whole, target) || isSlip(whole, target, lang)],
  ["circumlocution", ({ isFitting, isPlain }) => isFitting && !isPlain],
  ["partial_response", ({ whole, target }) => isPiece(whole, target)],
  ["circumlocution", ({ isFitting, isSaid }) => isFitting && !isSaid],
  ["partial_response", ({ core, target }) => isPiece(core, target)],
  ["no_response", ({ isUnknown }) => isUnknown],
];

/**
 * The answer as it stands in the end. Who says "a panda, no, a bear" has named a bear, whatever the evaluator found; "correct"
 * where it is the name itself.
 */
function findStanding(
  conceptId: string,
  target: string,
  answer: Answer,
  lang: TrainingLanguage,
): Answer | "correct" {
  const near = getNearness(conceptId, lang);
  const namesOther = (said: string) =>
    !said.includes(target) && (near.namesNear(said) || near.namesOther(said) || near.isBareName(said));
  const lastTry = findLastTry(answer.heard);
  // "Glasses, no, magnifier" may be written without its pauses.
  const [, denied = ""] = new RegExp(`^(.+)[不唔][是系]${target}$`).exec(withoutPauses(answer.heard)) ?? [];
  if (withoutMeasure(lastTry) === target || namesOther(denied)) return "correct";
  const isReplaced = lastTry !== "" && (!answer.isCorrect || namesOther(lastTry));
  return isReplaced
    ? { isCorrect: false, matchType: "no_match", errorType: "unclassified", heard: lastTry }
    : answer;
}

/**
 * What was wrong about a name, for the points that it earns; "correct" if nothing was. A training takes more for right: 箱子, which
 * is the name of the kind, 行李, which is only a part, and what merely sounds like it. It takes less where a description follows.
 */
export function findNameError(
  conceptId: string,
  name: string,
  answer: Answer,
  lang: TrainingLanguage,
): GEFErrorType {
  const target = withoutPauses(name);
  const standing = findStanding(conceptId, target, answer, lang);
  if (standing === "correct") return standing;
  const { isCorrect, matchType, errorType, heard, meant = heard } = standing;
  if (isBegun(heard, target, lang)) return "partial_response";

  const read = readAnswer(conceptId, name, standing, lang);
  const { near, all } = read;
  const bare = withoutMeasure(all);
  const said = [withoutPauses(meant), all];
  const isPronounced = matchType === "ise_confirmed";
  const isNearly = isPronounced || matchType === "fuzzy" || matchType === "aphasia_tolerance";
  const isDoubtful =
    (soundsLike(bare, read) && isMisread(bare, target, lang)) ||
    said.some((text) => near.isListed(text) || (text !== target && target.startsWith(text))) ||
    (isNearly && !all.includes(target));
  if (isCorrect && !isDoubtful) return "correct";

  const error = TESTS.find(([, holds]) => holds(read))?.[0] ?? "unclassified";
  const isRight =
    error === "unclassified" ||
    error === "no_response" ||
    // A word that was pronounced well was only misheard.
    (isPronounced && error === "phonemic") ||
    (isNearly && soundsSame(meant, name, lang));
  // So was one whose tones alone are others.
  if ((isCorrect && isRight) || (error === "phonemic" && soundsSame(bare, target, lang))) return "correct";
  // Whoever says the name of another picture again is stuck at it; "an animal" may fit them both.
  const isStuck = error === "unclassified" || (error === "semantic" && isOfAnyPicture(said[0]!, lang));
  return errorType === "perseveration" && isStuck ? errorType : error;
}
