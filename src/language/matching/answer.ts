/*
 * Decides whether an answer counts as the target word and how sure that is. matchAnswer cleans
 * both texts, gathers everything the tests need in one Answer and runs the tests in order until
 * one returns a result. The order matters: strict tests with fixed confidences come before the
 * ones that measure similarity, so an answer that several would accept gets the type of the
 * earliest. The character similarity is worked out at most once for an answer and kept on it,
 * since a rejection reports it too.
 */
import type { TrainingLanguage } from "@/core";
import { normalizeCantoneseLazySounds, normalizeDialectText } from "../dialect";
import {
  computePinyinSimilarity,
  computeTextSimilarity,
  digitsToChineseNumerals,
  inOneScript,
  isSameRomanization,
  withoutFinalPunctuation,
} from "../text";
import { isHomophoneChar } from "./homophones";
import { computeRomanizationSimilarity } from "./romanization";

/**
 * MatchType is derived from this list, so a kind added here is part of the type at once.
 */
export const MATCH_TYPES = ["exact", "variant", "dialect", "aphasia_tolerance", "fuzzy", "no_match"] as const;
export type MatchType = (typeof MATCH_TYPES)[number];

export interface AnswerMatchResult {
  isMatch: boolean;
  matchType: MatchType;
  /** 0 to 1 */
  confidence: number;
}

/** English words that a recognizer returns for spoken Chinese, with the sound that was meant. */
const ENGLISH_MISHEARINGS: ReadonlyMap<string, Partial<Record<TrainingLanguage, string>>> = new Map<
  string,
  Partial<Record<TrainingLanguage, string>>
>([
  ["five", { cantonese: "ng5", mandarin: "wu3" }],
  ["woo", { cantonese: "ng5" }],
  ["fish", { cantonese: "jyu4" }],
  ["apple", { cantonese: "ping4 gwo2" }],
  ["water", { cantonese: "seoi2" }],
  ["eight", { cantonese: "baat3" }],
  ["nine", { cantonese: "gau2" }],
  ["ten", { cantonese: "sap6" }],
  ["we all", { cantonese: "m4 jiu3", mandarin: "bú yào" }],
  ["weal", { mandarin: "bú yào" }],
  ["will", { mandarin: "yào" }],
  ["well", { mandarin: "yào" }],
]);

interface Answer {
  target: string;
  actual: string;
  /** Both with digits written as numerals. */
  spelledTarget: string;
  spelledActual: string;
  asrVariants: readonly string[];
  commonErrors: readonly string[];
  threshold: number;
  dialect: string | null | undefined;
  isCantonese: boolean;
  targetRomanization: string | null | undefined;
  /** Latin letters typed for a Chinese word: they can only be compared by sound. */
  isTypedRomanization: boolean;
  /** Kept by `similarityOf` once it is known. */
  similarity?: number;
}

/**
 * A test returns false to pass the answer on to the next one; it can't reject an answer for good.
 */
type Test = (answer: Answer) => AnswerMatchResult | false;

const accept = (matchType: MatchType, confidence: number): AnswerMatchResult => ({
  isMatch: true,
  matchType,
  confidence,
});

/** Cantonese targets are traditional, but recognizers often answer in simplified characters. */
function isListed(text: string, forms: readonly string[], isCantonese: boolean): boolean {
  if (forms.includes(text)) return true;
  if (!isCantonese || forms.length === 0) return false;
  // Both sides are folded into one script, so it doesn't matter which of them is simplified, nor
  // whether a form mixes the two.
  const folded = inOneScript(text);
  return forms.some((form) => inOneScript(form) === folded);
}

/**
 * Works in both directions, but just for a single character: 妈妈 matches 妈, while a longer word
 * said twice isn't accepted here.
 */
const isDoubled = (a: string, b: string) =>
  (a.length === 1 && b === a + a) || (b.length === 1 && a === b + b);

/**
 * Digits are compared as numerals in either language, so 3 is 三. The script is ignored for
 * Cantonese alone: in Mandarin 蘋果 isn't an exact match for 苹果.
 */
const exact: Test = ({ target, actual, spelledTarget, spelledActual, isCantonese }) =>
  (actual === target ||
    spelledActual === spelledTarget ||
    (isCantonese && inOneScript(actual) === inOneScript(target))) &&
  accept("exact", 1);

const doubled: Test = ({ target, actual, isCantonese }) =>
  (isDoubled(target, actual) || (isCantonese && isDoubled(inOneScript(target), inOneScript(actual)))) &&
  accept("variant", 0.95);

const homophone: Test = ({ target, actual, targetRomanization }) =>
  isHomophoneChar(target, actual, targetRomanization) && accept("variant", 0.95);

const typedRomanization: Test = ({ actual, isTypedRomanization, targetRomanization }) => {
  if (!isTypedRomanization || !targetRomanization) return false;
  if (isSameRomanization(targetRomanization, actual)) return accept("variant", 0.95);
  const similarity = computePinyinSimilarity(targetRomanization, actual);
  // A typed answer below 0.75 isn't lost: typedSyllables compares it again, syllable by syllable,
  // at the end of the list.
  return similarity >= 0.75 && accept("fuzzy", similarity);
};

const recognizerVariant: Test = ({ actual, asrVariants, isCantonese }) =>
  isListed(actual, asrVariants, isCantonese) && accept("variant", 0.95);

const dialectAccent: Test = ({ target, actual, asrVariants, dialect }) => {
  if (!dialect) return false;
  // Only the answer is normalized. The target and the variants are compared as they stand.
  const meant = normalizeDialectText(actual, dialect);
  return (meant === target || asrVariants.includes(meant)) && accept("dialect", 0.9);
};

const lazySounds: Test = ({ target, actual, asrVariants, isCantonese }) => {
  if (!isCantonese) return false;
  const meant = normalizeCantoneseLazySounds(actual);
  return isListed(meant, [target, ...asrVariants], isCantonese) && accept("dialect", 0.9);
};

const toleratedError: Test = ({ actual, commonErrors, isCantonese }) => {
  if (commonErrors.length === 0) return false;
  if (isListed(actual, commonErrors, isCantonese)) return accept("aphasia_tolerance", 0.85);
  const best = Math.max(...commonErrors.map((form) => compareCharacters(form, actual, isCantonese)));
  // The form must be at least 0.7 like a tolerated error, so the confidence runs from 0.775 to
  // 0.85 and never exceeds that of a listed error. A likeness of 0.75 gives 0.7875.
  return best >= 0.7 && accept("aphasia_tolerance", 0.6 + 0.25 * best);
};

/** One wrong character in a short word is easily forgiven; in a long one, little else may differ. */
function thresholdInForce({ target, threshold, isCantonese }: Answer): number {
  // This replaces the caller's threshold, whether higher or lower. 水杯 for 水 is half alike, 0.5,
  // and passes.
  if (isCantonese && target.length === 1) return 0.4;
  // Three characters of four make 0.75 and fail, four of five make 0.8 and pass. A caller may ask
  // for more than 0.8 but not for less.
  return target.length >= 4 ? Math.max(threshold, 0.8) : threshold;
}

const similar: Test = (answer) =>
  similarityOf(answer) >= thresholdInForce(answer) && accept("fuzzy", similarityOf(answer));

const misheardAsEnglish: Test = ({ actual, isCantonese, targetRomanization }) => {
  // The whole answer has to be the key, in any case of letters. Being a Map, the table finds
  // nothing for names such as "constructor", which a plain object would inherit.
  const meant = ENGLISH_MISHEARINGS.get(actual.toLowerCase())?.[isCantonese ? "cantonese" : "mandarin"];
  if (!meant || !targetRomanization) return false;
  const similarity = computeRomanizationSimilarity(targetRomanization, meant, isCantonese);
  return similarity >= 0.7 && accept("fuzzy", similarity);
};

const typedSyllables: Test = ({ actual, isTypedRomanization, isCantonese, targetRomanization }) => {
  if (!isTypedRomanization || !targetRomanization) return false;
  const similarity = computeRomanizationSimilarity(targetRomanization, actual, isCantonese);
  return similarity >= 0.7 && accept("fuzzy", similarity);
};

/** The first test that holds decides. */
const TESTS: readonly Test[] = [
  exact,
  doubled,
  homophone,
  typedRomanization,
  recognizerVariant,
  dialectAccent,
  lazySounds,
  toleratedError,
  similar,
  misheardAsEnglish,
  typedSyllables,
];

function compareCharacters(a: string, b: string, isCantonese: boolean): number {
  const similarity = computeTextSimilarity(a, b);
  // The better of the two comparisons counts, so folding the script can raise a score but never
  // lower it.
  return isCantonese
    ? Math.max(similarity, computeTextSimilarity(inOneScript(a), inOneScript(b)))
    : similarity;
}

/** How many characters agree: what the last tests and a rejection report. */
function similarityOf(answer: Answer): number {
  // Keeping the value is sound because nothing changes the texts of an Answer once matchAnswer has
  // built it. The check is against undefined, so a similarity of 0 is kept as well.
  if (answer.similarity !== undefined) return answer.similarity;
  const { target, actual, spelledTarget, spelledActual, isCantonese } = answer;
  answer.similarity = compareCharacters(target, actual, isCantonese);
  if (spelledTarget !== target || spelledActual !== actual) {
    // Writing digits as numerals can only help: the higher score stays.
    answer.similarity = Math.max(answer.similarity, computeTextSimilarity(spelledTarget, spelledActual));
  }
  return answer.similarity;
}

/**
 * Letters with tone marks are listed in their composed form, so the answer must be in NFC before
 * it is tested. Digits aren't included: "ng5" doesn't count as typed romanization, whereas an
 * English word such as "Five" does.
 */
const ROMANIZATION = /^[a-zA-Z\sāáǎàēéěèīíǐìōóǒòūúǔùǖǘǚǜ]+$/;
const CHINESE = /[\u4e00-\u9fff]/;

/** Whether an answer is the target word, and how sure that is. Never throws. */
export function matchAnswer(
  target: string | null | undefined,
  actual: string | null | undefined,
  asrVariants: readonly string[] = [],
  commonErrors: readonly string[] = [],
  threshold = 0.6,
  dialect?: string | null,
  lang?: TrainingLanguage | null,
  targetRomanization?: string | null,
): AnswerMatchResult {
  // The target keeps its final punctuation while the answer loses it. For a target of 苹果。 the
  // answer 苹果。 is therefore compared as 苹果 and reaches just 0.67.
  const cleanTarget = (target ?? "").trim().normalize("NFC");
  const cleanActual = withoutFinalPunctuation(actual ?? "").normalize("NFC");
  // An answer of punctuation alone is empty by now and ends here, before any test could compare an
  // empty text.
  if (!cleanTarget || !cleanActual) return { isMatch: false, matchType: "no_match", confidence: 0 };
  const isCantonese = lang === "cantonese";
  const answer: Answer = {
    target: cleanTarget,
    actual: cleanActual,
    spelledTarget: digitsToChineseNumerals(cleanTarget),
    spelledActual: digitsToChineseNumerals(cleanActual),
    asrVariants,
    commonErrors,
    threshold,
    dialect,
    isCantonese,
    targetRomanization,
    isTypedRomanization: ROMANIZATION.test(cleanActual) && CHINESE.test(cleanTarget),
  };
  for (const test of TESTS) {
    const result = test(answer);
    if (result) return result;
  }
  return { isMatch: false, matchType: "no_match", confidence: similarityOf(answer) };
}
