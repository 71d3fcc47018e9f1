import type { TrainingLanguage } from "@/core";
import type { GEFErrorType, GEFEvaluationResult } from "@/engine";
import {
  findMeant,
  getLexicon,
  inOneScript,
  saysNotKnown,
  soundAlikeButForTone,
  soundNearlyAlike,
} from "@/language";
import { NEAR_THINGS, type NearThings, OTHER_TRAITS } from "./nearThings.table";
import { IS_TAKEN_BACK, PAUSE, withoutPauses } from "./pauses";

const MARKS = /[\s\p{P}]+/u;
const list = (words: string): string[] => words.split(" ").filter(Boolean).map(inOneScript);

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
    .split(MARKS)
    .map(withoutPauses)
    .filter(
      (clause) =>
        clause !== "" &&
        (IS_DESCRIBING.test(clause) || !IS_TALK.test(clause)) &&
        !IS_DENIAL.test(clause) &&
        !saysNotKnown(clause, lang),
    );

/** What may stand beside a name: 大, 小, 红色的. */
const QUALITIES = /[大小细红黄绿黑白花老野]|颜?色|[的嘅仔子儿]$/g;

/** Whether a clause is this name, and nothing but small words around it. */
function isName(clause: string, name: string, lang: TrainingLanguage): boolean {
  if (clause === name) return true;
  // "With teeth in it" names no teeth.
  if (!clause.includes(name) || /面有/.test(clause)) return false;
  if (findMeant(clause, name, lang).kind !== "target") return false;
  const rest = clause.replaceAll(name, "").replace(QUALITIES, "");
  return rest === "" || findMeant(rest, name, lang).kind === "nothing";
}

/** What a thing is like, how somebody is and what they do: neither is a thing. */
const NO_THING = /^(adj|color|emotion|weather|number|action|sport)_/;

const listWords = (lang: TrainingLanguage, isMeant: (conceptId: string) => boolean): string[] =>
  getLexicon(lang).flatMap(({ conceptId, word }) => (isMeant(conceptId) ? inOneScript(word) : []));

const isOtherPicture = (name: string, lang: TrainingLanguage) => listWords(lang, () => true).includes(name);

const TRAITS_OF_OTHERS = new Set(list(OTHER_TRAITS));
const LONGEST_KIND = 4;

/** Whether more of what was said is true of the thing than isn't. A longer word tells more. */
function describes(said: string, { isTrue, names }: NearThings): boolean {
  const own = new Set(list(isTrue));
  // "An animal that …" tells nothing by itself.
  const neutral = new Set(list(names));
  const weigh = (word: string) => {
    if (own.has(word)) return word.length;
    return neutral.has(word) ? 0 : TRAITS_OF_OTHERS.has(word) ? -word.length : undefined;
  };
  const longest = Math.max(...[...own, ...neutral, ...TRAITS_OF_OTHERS].map((word) => word.length));
  const weights = new Map<string, number>();
  for (let at = 0; at < said.length; ) {
    let length = longest;
    while (length > 1 && weigh(said.slice(at, at + length)) === undefined) length--;
    const word = said.slice(at, at + length);
    weights.set(word, weigh(word) ?? 0);
    at += length;
  }
  return [...weights.values()].reduce((sum, weight) => sum + weight, 0) > 0;
}

/** Whether one text sounds like the other, or nearly so. */
function soundsLike(said: string, name: string, lang: TrainingLanguage): boolean {
  const [these, those] = [[...said], [...name]];
  return (
    these.length === those.length &&
    these.every((one, at) => soundNearlyAlike(one, those[at]!, lang)) &&
    (those.length === 1 || these.some((one, at) => soundAlikeButForTone(one, those[at]!, lang)))
  );
}

const isPiece = (said: string, name: string): boolean =>
  said !== "" && [...said].every((character) => name.includes(character));

type Answer = Pick<GEFEvaluationResult, "isCorrect" | "matchType" | "meant" | "errorType"> & {
  heard: string;
};

function findError(conceptId: string, name: string, answer: Answer, lang: TrainingLanguage): GEFErrorType {
  const { heard, meant = heard } = answer;
  const near = NEAR_THINGS[conceptId]!;
  const target = withoutPauses(name);
  const things = listWords(lang, (id) => id !== conceptId && !NO_THING.test(id));
  const kinds = list(near.concepts);
  const isNear = (id: string) => id !== conceptId && kinds.some((kind) => id.startsWith(kind));
  // Many people use words of both languages.
  const names = [...list(near.names), ...listWords("mandarin", isNear), ...listWords("cantonese", isNear)];
  const isListed = (text: string) => names.includes(text);
  if (isListed(withoutPauses(heard))) return "semantic";

  // What is left of an answer that denies the name: 火 in "no 灭火器" describes nothing.
  const rest = inOneScript(heard).replace(new RegExp([...target].join(PAUSE), "gu"), "，");
  const isSaid = rest !== inOneScript(heard);
  const clauses = listAnswers(rest, lang);
  const [core, whole] = (isSaid ? [rest, rest] : [meant, heard]).map(withoutPauses) as [string, string];

  // "The knee, it hurts": what is true of a thing is no other answer.
  const isNamed = isSaid && listAnswers(heard, lang).includes(target) && !IS_TAKEN_BACK.test(whole);
  if (isNamed && describes(clauses.join(""), near)) return "correct";

  // 苹……苹……果 is 苹果.
  if ([...clauses, whole, whole.replace(/(.)\1+/g, "$1")].some(isListed)) return "semantic";
  const isUnknown = saysNotKnown(heard, lang);
  if (!isUnknown && [core, whole].some((text) => soundsLike(text, target, lang))) return "phonemic";
  if (clauses.some((clause) => names.some((one) => isName(clause, one, lang)))) return "semantic";

  const isPlain = clauses.length > 0 && !clauses.some((clause) => IS_DESCRIBING.test(clause));
  const isOfKind =
    core.length <= LONGEST_KIND &&
    names.some((one) => one[0] === "-" && core.endsWith(one.slice(1))) &&
    !/[了咗吃食]/.test(core) &&
    !things.includes(core);
  if (isPlain && core !== target && (isListed(core) || isOfKind)) return "semantic";

  const namesThing = (clause: string) => things.some((one) => isName(clause, one, lang));
  const descriptions = clauses.filter(
    (clause) =>
      IS_DESCRIBING.test(clause) || !(IS_EVENT.test(clause) || (clauses.length === 1 && namesThing(clause))),
  );
  const isFitting = describes(descriptions.join(""), near);
  if (isFitting && !isPlain) return "circumlocution";
  if ([core, whole].some((text) => isPiece(text, target))) return "partial_response";
  if (isFitting && !isSaid) return "circumlocution";
  return isUnknown ? "no_response" : "unclassified";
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
  const { isCorrect, matchType, heard, meant = heard } = answer;
  const target = withoutPauses(name);
  const said = [meant, heard].map(withoutPauses);
  const kinds = list(NEAR_THINGS[conceptId]!.names);
  const isKind = said.some((text) => kinds.includes(text));
  const isBeginning = said.some((text) => text !== target && target.startsWith(text));
  const isPronounced = matchType === "ise_confirmed";
  const isNearly = isPronounced || matchType === "fuzzy" || matchType === "aphasia_tolerance";
  if (isCorrect && !isKind && !isBeginning && !(isNearly && !said[1]!.includes(target))) return "correct";
  const error = findError(conceptId, name, answer, lang);
  const isRight =
    error === "unclassified" ||
    error === "no_response" ||
    // A word that was pronounced well was only misheard, as one is whose tones alone are others.
    (isPronounced && error === "phonemic") ||
    (isNearly && soundAlikeButForTone(meant, name, lang));
  if (isCorrect && isRight) return "correct";
  // Whoever says the name of another picture again is stuck at it; "an animal" may fit them both.
  const isStuck = error === "unclassified" || (error === "semantic" && isOtherPicture(said[0]!, lang));
  return answer.errorType === "perseveration" && isStuck ? "perseveration" : error;
}
