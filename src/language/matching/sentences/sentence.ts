/*
 * Scores a spoken phrase or sentence against its target and says what went wrong. Both texts are
 * cut into words, the answer by the target's words, and each target word is paired with an answer
 * word. From the pairs come three shares between 0 and 1: accepted content words, accepted
 * function words and word order. Their weighted sum is the score, which a check of the meaning can
 * still overrule. The error types and the feedback are then derived from the same figures, so a
 * changed threshold or weight shows in several results at once.
 */
import type { TrainingLanguage } from "@/core";
import { mean } from "@/core/mean";
import type { ErrorType } from "../../taxonomy";
import { isSameAnswer, withoutPunctuation } from "../../text";
import { type AnswerMatchResult, type MatchType, matchAnswer } from "../answer";
import { inLanguage, NO_RESPONSE } from "../feedback";
import { getAnswerMappingData } from "../mappingData";
import { ALL_FUNCTION_WORDS, isFunctionWord } from "./functionWords";
import { hasOtherMeaning } from "./meaning";
import { buildSentenceFeedback, OTHER_MEANING } from "./sentenceFeedback";

export interface WordMatchResult {
  targetWord: string;
  /** The answer word that came closest, accepted or not. */
  matchedWord: string | null;
  /**
   * When false, matchedWord and positionInActual may still point at the closest word that was
   * refused.
   */
  isMatch: boolean;
  matchType: MatchType;
  confidence: number;
  /**
   * Index into the cut answer, not into its characters; -1 if no word got a confidence above 0.
   */
  positionInActual: number;
}

export interface SentenceMatchResult {
  isMatch: boolean;
  /** 0 to 100 */
  score: number;
  wordResults: WordMatchResult[];
  /**
   * A share from 0 to 1, as are the next two. A kind of word that the target lacks counts as 1.
   */
  contentWordAccuracy: number;
  functionWordAccuracy: number;
  wordOrderScore: number;
  detectedErrors: ErrorType[];
  /**
   * Answer words that were closest to no target word. A refused near miss is therefore not listed
   * here.
   */
  extraWords: string[];
  missingWords: string[];
  /**
   * The mean over the target words, but 1 for silence, where the verdict itself is certain.
   */
  confidence: number;
  feedback: string;
}

/** However alike it sounds, a sentence that says something else is half right at most. */
const OTHER_MEANING_SCORE = 50;
/**
 * These add up to 100, so shares from 0 to 1 give a score from 0 to 100.
 */
const SCORE_WEIGHTS = { contentWords: 60, functionWords: 15, wordOrder: 25 };

/**
 * Cuts a text into words: at its spaces; else into the target's words where it repeats them; else into single
 * characters, keeping function words of two characters whole.
 */
export function segmentWords(
  text: string | null | undefined,
  targetWords: readonly string[] | null = null,
): string[] {
  const rest = (text ?? "").trim();
  if (!rest) return [];
  // With a space anywhere, the spaces alone decide and the known words are ignored.
  if (rest.includes(" ")) return rest.split(/\s+/);
  const known: ReadonlySet<string> = targetWords?.length ? new Set(targetWords) : ALL_FUNCTION_WORDS;
  const longest = targetWords?.length ? Math.max(1, ...targetWords.map((word) => word.length)) : 2;
  const words: string[] = [];
  for (let at = 0; at < rest.length; ) {
    let length = Math.min(longest, rest.length - at);
    // Tries the longest piece first and ends at one character, so the loop moves on even where
    // nothing is known. With the targets 我 and 喝水, 我想喝水 becomes 我, 想, 喝水.
    while (length > 1 && !known.has(rest.slice(at, at + length))) length--;
    words.push(rest.slice(at, at + length));
    at += length;
  }
  return words;
}

/** Nobody says a mark: it is neither missing nor a word too many. */
const listSaidWords = (...text: Parameters<typeof segmentWords>): string[] =>
  segmentWords(...text)
    .map(withoutPunctuation)
    .filter(Boolean);

/** Each target word takes the answer word that matches it best; an accepted one serves no other target word. */
export function matchSentenceWords(
  targetWords: readonly string[],
  actualWords: readonly string[],
  lang: TrainingLanguage,
  dialect?: string | null,
): WordMatchResult[] {
  // Positions rather than words are reserved, so a word said twice can serve two target words.
  // Target words choose from left to right, and an earlier choice isn't undone for a later word.
  const reserved = new Set<number>();
  return targetWords.map((targetWord) => {
    const { asrVariants, commonErrors, threshold } = getAnswerMappingData(targetWord, lang, dialect);
    // A long answer repeats its words, and each different one is judged once per target word. The
    // map can't be shared between target words, as the verdict depends on them.
    const judged = new Map<string, AnswerMatchResult>();
    const best: WordMatchResult = {
      targetWord,
      matchedWord: null,
      isMatch: false,
      matchType: "no_match",
      confidence: 0,
      positionInActual: -1,
    };
    for (const [position, word] of actualWords.entries()) {
      // Nothing later can beat certainty.
      if (best.confidence === 1) break;
      if (reserved.has(position)) continue;
      let result = judged.get(word);
      if (!result) {
        result = matchAnswer(targetWord, word, asrVariants, commonErrors, threshold, dialect, lang);
        judged.set(word, result);
      }
      // Strictly greater, so the earliest of equally good words wins, which favours the natural
      // order.
      if (result.confidence > best.confidence) {
        Object.assign(best, result, { matchedWord: word, positionInActual: position });
      }
    }
    // A refused word stays free, since a later target word may be the one it was meant for.
    if (best.isMatch) reserved.add(best.positionInActual);
    return best;
  });
}

/** The length of the longest strictly increasing subsequence. */
export function longestIncreasingSubsequenceLength(values: readonly number[]): number {
  // smallestLast[n] is the smallest value that ends an increasing run of n + 1 values.
  const smallestLast: number[] = [];
  // For 0, 3, 1, 2, 2, 5 the list grows to 0, 3, then becomes 0, 1, then 0, 1, 2, and ends as 0,
  // 1, 2, 5: length 4.
  for (const value of values) {
    let low = 0;
    let high = smallestLast.length;
    // Finds the first entry that isn't smaller than the value. An equal entry is overwritten by
    // itself, which keeps the run strict; past the end, the list grows by one.
    while (low < high) {
      const middle = (low + high) >> 1;
      if (smallestLast[middle]! < value) low = middle + 1;
      else high = middle;
    }
    smallestLast[low] = value;
  }
  return smallestLast.length;
}

/** The share of the accepted words that stand in the target's order. */
export function computeWordOrderScore(wordResults: readonly WordMatchResult[]): number {
  const positions = wordResults
    .filter((result) => result.isMatch && result.positionInActual >= 0)
    .map((result) => result.positionInActual);
  // One word or none can't be out of order. Positions 2, 1, 0 give 1/3.
  return positions.length <= 1 ? 1 : longestIncreasingSubsequenceLength(positions) / positions.length;
}

/**
 * The order of the checks matters: a partial response is reported only if no error came before it,
 * and "correct" only if the list is still empty at the end. The list may also stay empty, for
 * instance when no content word was accepted and nothing else was said.
 */
export function detectSentenceErrors(
  wordResults: readonly WordMatchResult[],
  contentWordAccuracy: number,
  functionWordAccuracy: number,
  wordOrderScore: number,
  extraWords: readonly string[],
  lang: TrainingLanguage,
): ErrorType[] {
  const errors: ErrorType[] = [];
  // Grammar is blamed only when most content words arrived; otherwise too little was said to judge
  // it.
  if ((functionWordAccuracy < 0.5 || wordOrderScore < 0.6) && contentWordAccuracy > 0.7) {
    errors.push("agrammatism");
  }
  // Refused, yet with a confidence of at least 0.3: close enough to count as a slip in sound.
  const isNearMiss = (result: WordMatchResult) =>
    !result.isMatch && result.confidence >= 0.3 && !isFunctionWord(result.targetWord, lang);
  if (wordResults.some(isNearMiss)) errors.push("phonemic");
  if (contentWordAccuracy < 0.8 && extraWords.some((word) => !isFunctionWord(word, lang))) {
    errors.push("semantic");
  }
  // Two of four content words with nothing wrong beside them, as 我喝 for 我喝牛奶, is a partial
  // response. None at all is not.
  if (contentWordAccuracy > 0 && contentWordAccuracy < 0.7 && errors.length === 0) {
    errors.push("partial_response");
  }
  if (wordResults.some((result) => result.matchType === "dialect")) errors.push("dialect_accent");
  if (contentWordAccuracy >= 0.8 && errors.length === 0) errors.push("correct");
  return errors;
}

/**
 * Gives a repeated target full marks without judging its words. Rising positions make the word
 * order 1 and leave no extra words.
 */
function matchEveryWord(targetWords: readonly string[]): WordMatchResult[] {
  return targetWords.map((word, position) => ({
    targetWord: word,
    matchedWord: word,
    isMatch: true,
    matchType: "exact",
    confidence: 1,
    positionInActual: position,
  }));
}

/**
 * An empty list counts as fully accepted, so a target without function words still gets their 15
 * points.
 */
function shareAccepted(results: readonly WordMatchResult[]): number {
  return results.length === 0 ? 1 : results.filter((result) => result.isMatch).length / results.length;
}

/** Judges a phrase or sentence word by word: content words weigh most, then word order, then function words. */
export function matchSentence(
  target: string | null | undefined,
  actual: string | null | undefined,
  lang: TrainingLanguage = "mandarin",
  dialect?: string | null,
  passScore = 60,
): SentenceMatchResult {
  const targetWords = listSaidWords(target);
  // An answer of nothing but marks counts as silence. All target words are then reported as
  // missing.
  if (!target || targetWords.length === 0 || !actual || !withoutPunctuation(actual)) {
    return {
      isMatch: false,
      score: 0,
      wordResults: [],
      contentWordAccuracy: 0,
      functionWordAccuracy: 0,
      wordOrderScore: 0,
      detectedErrors: ["no_response"],
      extraWords: [],
      missingWords: targetWords,
      confidence: 1,
      feedback: inLanguage(NO_RESPONSE, lang),
    };
  }

  const isRepeated = isSameAnswer(target, actual);
  // The answer is cut with the target's words, so 我要喝水 falls into 我要 and 喝水 when the target is
  // written 我要 喝水.
  const actualWords = isRepeated ? targetWords : listSaidWords(actual, targetWords);
  const wordResults = isRepeated
    ? matchEveryWord(targetWords)
    : matchSentenceWords(targetWords, actualWords, lang, dialect);

  const contentWordAccuracy = shareAccepted(wordResults.filter((r) => !isFunctionWord(r.targetWord, lang)));
  const functionWordAccuracy = shareAccepted(wordResults.filter((r) => isFunctionWord(r.targetWord, lang)));
  const wordOrderScore = computeWordOrderScore(wordResults);
  // Holds the closest words too, accepted or not. The -1 of an unpaired word matches no position.
  const taken = new Set(wordResults.map((result) => result.positionInActual));
  const extraWords = actualWords.filter((_, position) => !taken.has(position));
  const missingWords = wordResults.filter((result) => !result.isMatch).map((result) => result.targetWord);
  const likeness = Math.round(
    contentWordAccuracy * SCORE_WEIGHTS.contentWords +
      functionWordAccuracy * SCORE_WEIGHTS.functionWords +
      wordOrderScore * SCORE_WEIGHTS.wordOrder,
  );
  // Asked only when the answer would pass, as a failing one needs no veto. An exact repetition
  // can't mean something else.
  const saysOtherwise = likeness >= passScore && !isRepeated && hasOtherMeaning(target, actual, lang);
  const detectedErrors: ErrorType[] = saysOtherwise
    ? ["semantic"]
    : detectSentenceErrors(
        wordResults,
        contentWordAccuracy,
        functionWordAccuracy,
        wordOrderScore,
        extraWords,
        lang,
      );
  // The cap alone doesn't fail an answer if passScore is 50 or lower, so isMatch checks
  // saysOtherwise as well.
  const score = saysOtherwise ? Math.min(likeness, OTHER_MEANING_SCORE) : likeness;
  return {
    isMatch: score >= passScore && !saysOtherwise,
    score,
    wordResults,
    contentWordAccuracy,
    functionWordAccuracy,
    wordOrderScore,
    detectedErrors,
    extraWords,
    missingWords,
    confidence: mean(wordResults.map((result) => result.confidence)),
    feedback: saysOtherwise
      ? inLanguage(OTHER_MEANING, lang)
      : buildSentenceFeedback(
          score,
          contentWordAccuracy,
          functionWordAccuracy,
          wordOrderScore,
          missingWords,
          detectedErrors,
          lang,
        ),
  };
}
