/*
 * Sorts an answer into a kind of error by comparing it with the target. `classifyAnswerError`
 * strips the final punctuation and runs through early returns: silence, repetition, an exact match
 * and accent come first, then long targets go to the sentence matcher, while short ones are scored
 * by spelling and romanization and held against thresholds. The order of the rules matters, since
 * later ones rely on what earlier ones have ruled out. `asWordError` works on a finished
 * classification and turns it into a word error.
 */
import type { TrainingLanguage } from "@/core";
import {
  computeDialectPinyinSimilarity,
  normalizeCantoneseLazySounds,
  normalizeDialectText,
} from "../dialect";
import { getLexiconByCategory, getLexiconEntry } from "../lexicon";
import { type ErrorDimensions, getErrorDimensions } from "../taxonomy";
import {
  computeScriptNeutralSimilarity,
  computeTextSimilarity,
  inOneSpelling,
  isSameAnswer,
  isSameTextIgnoringScript,
  withoutFinalPunctuation,
  withoutPunctuation,
} from "../text";
import { CLASSIFICATION_TEXTS as TEXTS } from "./classificationTexts";
import { both, type FeedbackText, inLanguage, NO_RESPONSE } from "./feedback";
import { describesThing, findMeant } from "./heard";
import { getWordConceptIndex } from "./mappingData";
import { computeRomanizationSimilarity } from "./romanization";
import { matchSentence } from "./sentences";

export interface ErrorClassification {
  /** An `ERROR_TYPES` id or "near_correct"; an AI classification may carry another text. */
  primaryType: string;
  confidence: number;
  secondaryTags?: string[];
  targetWord: string;
  /**
   * As it was received, final punctuation included; a missing answer becomes an empty text.
   */
  actualOutput: string;
  /**
   * 1 is a full match. A sentence score of 85 is stored as 0.85.
   */
  similarity: number;
  feedback: string;
  /**
   * Follows from `primaryType`, so whoever changes one must change the other.
   */
  errorDimensions: ErrorDimensions;
  suggestedModule?: string;
}

/** How the answer was given: spoken, chosen among options, or written. */
export type ClassificationMode = "speech" | "selection" | "writing";

/** Whether the answer is the name's beginning and no more. */
function isBeginning(answer: string, target: string): boolean {
  const [said, whole] = [inOneSpelling(answer), inOneSpelling(target)];
  return said !== whole && whole.startsWith(said);
}

/** Whether the answer repeats an earlier one in place of the target; `repeatedFrom` is that answer's index. */
export function detectPerseveration(
  answer: string,
  previousAnswers: readonly string[],
  target: string,
): { isPerseveration: boolean; repeatedFrom: number } {
  // Coming close to the target twice is no repetition: 牛 said again for 牛奶 is still its beginning.
  // This also lets a right answer given before pass on to the "correct" rule.
  const isNearTarget =
    isSameAnswer(answer, target) ||
    isBeginning(answer, target) ||
    computeTextSimilarity(answer, target) >= 0.8;
  // Takes the latest match: 狗 after 狗, 猫, 狗 gives 2. An empty answer, one near the target or one
  // not said before gives -1.
  const repeatedFrom =
    !answer || isNearTarget
      ? -1
      : previousAnswers.findLastIndex(
          (previous) => isSameAnswer(previous, answer) || computeTextSimilarity(previous, answer) >= 0.9,
        );
  return { isPerseveration: repeatedFrom >= 0, repeatedFrom };
}

export function isLexiconWord(text: string, lang: TrainingLanguage): boolean {
  return getWordConceptIndex(lang).has(text);
}

/** Whether the answer is the word of another concept of the same category. */
export function isSameCategorySubstitution(
  conceptId: string,
  answer: string,
  lang: TrainingLanguage,
): boolean {
  // An unknown concept gives false. The concept's own entry is left out, or the target's word
  // would count as its own substitute.
  const entry = getLexiconEntry(conceptId, lang);
  return (
    entry !== undefined &&
    getLexiconByCategory(lang, entry.categoryName).some(
      (other) => other.word === answer && other.conceptId !== conceptId,
    )
  );
}

/**
 * Only a word of the lexicon has a romanization here; for anything else the caller has to go by
 * the spelling.
 */
function getAnswerRomanization(answer: string, lang: TrainingLanguage): string | undefined {
  const conceptId = getWordConceptIndex(lang).get(answer);
  return conceptId === undefined ? undefined : getLexiconEntry(conceptId, lang)?.romanization;
}

/**
 * The name of another thing is a word error, however much it sounds like the target; said before, it stays repeated, and who
 * begins with 牛 may be on the way to 牛奶.
 */
export function asWordError(
  classification: ErrorClassification,
  lang: TrainingLanguage,
): ErrorClassification {
  // Doesn't check that the answer names another thing: the caller must know that already, as even
  // "correct" would be overwritten.
  const { primaryType, targetWord, actualOutput } = classification;
  if (primaryType === "semantic" || primaryType === "perseveration") return classification;
  // A partial response can also be a shorter answer that merely sounds alike, such as 果 for 苹果.
  // That one isn't kept.
  if (primaryType === "partial_response" && isBeginning(actualOutput, targetWord)) return classification;
  // The similarity stays as measured, so a word error may carry a high one.
  return {
    ...classification,
    primaryType: "semantic",
    confidence: 0.7,
    feedback: inLanguage(TEXTS.otherWord(targetWord), lang),
    errorDimensions: getErrorDimensions("semantic"),
  };
}

/** Names the kind of error in an answer. Never throws; the first rule that holds decides. */
export function classifyAnswerError(
  targetText: string | null | undefined,
  actual: string | null | undefined,
  lang: TrainingLanguage,
  dialect?: string | null,
  previousAnswers?: readonly string[] | null,
  conceptId?: string | null,
  targetRomanization?: string | null,
  mode: ClassificationMode = "speech",
): ErrorClassification {
  const isCantonese = lang === "cantonese";
  const target = targetText ?? "";
  const spoken = actual ?? "";
  // A full stop is the recognizer's: with it, no word would be found in the lexicon.
  const answer = withoutFinalPunctuation(spoken);
  const classify = (
    primaryType: string,
    confidence: number,
    similarity: number,
    feedback: FeedbackText,
  ): ErrorClassification => ({
    primaryType,
    confidence,
    targetWord: target,
    actualOutput: spoken,
    similarity,
    feedback: inLanguage(feedback, lang),
    errorDimensions: getErrorDimensions(primaryType),
  });

  // Punctuation alone, such as "……", counts as silence too.
  if (!withoutPunctuation(answer) || findMeant(answer, target, lang, dialect).kind === "nothing") {
    return classify("no_response", 1, 0, NO_RESPONSE);
  }
  if (previousAnswers && detectPerseveration(answer, previousAnswers, target).isPerseveration) {
    return classify(
      "perseveration",
      0.85,
      computeTextSimilarity(target, answer),
      TEXTS.perseveration(target),
    );
  }
  if (isSameAnswer(answer, target)) return classify("correct", 1, 1, TEXTS.correct);

  const dialectForm = normalizeDialectText(answer, dialect);
  // Runs after the exact match has failed, so only the accent can explain the difference;
  // similarity is therefore 1.
  const hasAccent =
    dialectForm === target ||
    (isCantonese && isSameTextIgnoringScript(normalizeCantoneseLazySounds(answer), target));
  if (hasAccent) return classify("dialect_accent", 0.9, 1, TEXTS.accent);

  // A target of four characters is a sentence in Cantonese but still a word in Mandarin. Nothing
  // below this branch sees a sentence.
  if (target.length > (isCantonese ? 3 : 4) || target.includes(" ")) {
    const sentence = matchSentence(target, answer, lang, dialect, 60);
    const errorType = sentence.detectedErrors[0] ?? "unclassified";
    return classify(errorType, sentence.confidence, sentence.score / 100, both(sentence.feedback));
  }

  const textSimilarity = isCantonese
    ? Math.max(computeTextSimilarity(target, dialectForm), computeScriptNeutralSimilarity(target, answer))
    : computeTextSimilarity(target, dialectForm);
  // Stands in for the sound when either romanization is missing, so the thresholds below then
  // judge spelling.
  let soundSimilarity = textSimilarity;
  const targetSound =
    targetRomanization || (conceptId ? getLexiconEntry(conceptId, lang)?.romanization : undefined);
  const answerSound = targetSound && getAnswerRomanization(answer, lang);
  // Replaces the spelling score instead of raising it: with spelling 0.5 and sound 0.2, the rules
  // on sound see 0.2, while the reported similarity is 0.5.
  if (targetSound && answerSound) {
    soundSimilarity = Math.max(
      computeRomanizationSimilarity(targetSound, answerSound, isCantonese, dialect),
      computeDialectPinyinSimilarity(targetSound, answerSound, dialect),
    );
  }
  const similarity = Math.max(soundSimilarity, textSimilarity);
  const isSpeech = mode === "speech";
  const isWord = isLexiconWord(answer, lang);

  if (isBeginning(answer, target)) {
    return classify("partial_response", 0.8, similarity, TEXTS.partial[mode]);
  }
  if (isSpeech && !isWord && conceptId && describesThing(answer, conceptId, lang)) {
    return classify("circumlocution", 0.8, similarity, TEXTS.described);
  }
  // Must come before the next rule, or a shortened answer with a sound of 0.7 would be called
  // phonemic.
  if (answer.length < target.length && soundSimilarity >= 0.4) {
    return classify("partial_response", 0.8, similarity, isSpeech ? TEXTS.part : TEXTS.partial[mode]);
  }
  if (soundSimilarity >= 0.6) {
    return isSpeech
      ? classify("phonemic", soundSimilarity, similarity, TEXTS.closeInSound)
      : classify("unclassified", soundSimilarity, similarity, TEXTS.closeInContent);
  }
  // Reached only when the sound is below 0.6, so a word of the same category that sounds closer
  // has already become phonemic.
  if (conceptId && isSameCategorySubstitution(conceptId, answer, lang)) {
    return classify("semantic", 0.7, similarity, TEXTS.sameCategory);
  }
  if (soundSimilarity < 0.3 && !isWord) {
    return isSpeech
      ? classify("neologism", 0.5, similarity, TEXTS.noWord)
      : classify("unclassified", 0.5, similarity, TEXTS.noMatch);
  }
  // Chosen and written answers end here; the word and sound errors below are for speech.
  if (!isSpeech) return classify("unclassified", 0.5, similarity, TEXTS.noOption);
  if (isWord && soundSimilarity < 0.3 && textSimilarity < 0.3) {
    return classify("semantic", 0.7, similarity, TEXTS.otherWord(target));
  }
  // Takes what lies between, such as a known word with sound 0.2 but spelling 0.5: too alike for
  // another word, and phonemic with confidence 0.5.
  return classify("phonemic", similarity, similarity, TEXTS.keepGoing(target));
}
