import { type TrainingLanguage, withDeadline } from "@/core";
import type { evaluateSpeechResponse, GEFAdapter, GEFEvaluationResult, GEFItem } from "@/engine";
import {
  asWordError,
  computeScriptNeutralSimilarity,
  hasOtherMeaning,
  inOneSpelling,
  isMisread,
  saysNotKnown,
} from "@/language";
import { followVerdict, judgeSpokenItem } from "@/modules/shared";
import { checkNamingAnswer } from "@/speech";
import { withoutSpaces } from "./banks/rows";
import { inLanguage } from "./levels";
import { getSentenceConfidence, isSentenceBuilt, scoreWordBankSentence } from "./scoring";
import type { StructureItemMeta } from "./sessionItems";
import type { StructureItem } from "./structureItems";

type Evaluate = NonNullable<GEFAdapter["evaluation"]>["evaluate"];

/** As Base64. A shorter one holds no sound. */
const MIN_RECORDING_LENGTH = 50;

/** The judge of sounds has been waited for already. */
const PATIENCE_MS = 6000;

/** "I didn't see you" excuses a knock, and "I didn't hear" asks to hear it again. */
const SENSES = /[听聽看睇]/;

const PRAISE = {
  situation: { mandarin: "表达得不错！关键词说得很好！", cantonese: "表達得唔錯！關鍵詞講得好好！" },
  reading: { mandarin: "读得很好！", cantonese: "讀得好好！" },
  otherWords: { mandarin: "说得不错！", cantonese: "講得唔錯！" },
  sound: { mandarin: "说得很好！", cantonese: "講得好好！" },
};

/** Judges arranged words by rule, and a spoken sentence already by one of its keywords. */
export function createSentenceEvaluation(
  level: number,
  lang: TrainingLanguage,
  metas: ReadonlyMap<string, StructureItemMeta>,
  judge?: typeof evaluateSpeechResponse,
  understand = checkNamingAnswer,
): Evaluate {
  return async (item, input, context) => {
    const meta = metas.get(item.id);
    if (input.type !== "speech" || input.value.length <= MIN_RECORDING_LENGTH) {
      return judgeArrangement(item, input.value, meta?.structureItem, lang);
    }
    const { targetSentence, targetSentenceHant } = meta?.structureItem ?? {};
    const target = withoutSpaces(inLanguage(lang, targetSentence, targetSentenceHant) ?? item.target.text);
    const keywords = meta ? getSpokenKeywords(meta.structureItem, lang) : [];
    // A calibration item has one right answer at every level.
    const isFree = level === 5 && meta !== undefined;
    // In one's own words there are too many right answers for rules: whoever understands them is asked once, below.
    const heard = await judgeSpokenItem(item, input, context, {
      lang,
      target,
      judge,
      strict: isFree,
      words: isFree ? "own" : "given",
    });
    const said = isFree ? heard.actual : heard.meant || heard.actual;
    const hits = countKeywords(said, keywords);
    const isOther = isFree ? saysOtherwise(heard, target, lang) : isMisread(target, said, lang);
    const saysKeywords = hits > 0 && !isOther;
    if (saysKeywords) return praiseKeywords(heard, target, hits / keywords.length, isFree, lang);
    if (!isFree) return praiseOtherWords(heard, keywords, lang);
    const judged = await askWhetherRight(heard, hits > 0, lang, understand);
    // The model is one of many right answers.
    return judged.isCorrect ? praiseOtherWords(judged, keywords, lang) : { ...judged, modelSentence: target };
  };
}

function countKeywords(text: string, keywords: readonly string[]): number {
  const said = inOneSpelling(text);
  return keywords.filter((keyword) => said.includes(inOneSpelling(keyword))).length;
}

/** Whether somebody's own sentence is much like the model and says something else: its keywords then count for nothing. */
function saysOtherwise(
  { actual, meant }: GEFEvaluationResult,
  target: string,
  lang: TrainingLanguage,
): boolean {
  const sentence = meant || actual;
  const isAlike = computeScriptNeutralSimilarity(inOneSpelling(target), inOneSpelling(sentence)) >= 0.5;
  return isAlike && hasOtherMeaning(target, sentence, lang);
}

/**
 * What fits a situation is right in any words, also in some that name nothing: "thank you", "are you all right?" So rules
 * alone refuse only what turns the model's own keywords round; the rest is left to whoever understands it, if anybody does.
 */
async function askWhetherRight(
  judged: GEFEvaluationResult,
  isKnownWrong: boolean,
  lang: TrainingLanguage,
  understand: typeof checkNamingAnswer,
): Promise<GEFEvaluationResult> {
  const { target, actual, isCorrect, errorType, errorAnalysis } = judged;
  if (isCorrect || !actual || (saysNotKnown(actual, lang) && !SENSES.test(actual))) return judged;
  const verdict = await withDeadline(PATIENCE_MS, () => understand(target, actual, lang)).catch(() => "");
  if (verdict === "CORRECT") {
    return {
      ...judged,
      ...{ meant: actual, isCorrect: true, matchType: "ai_semantic", confidence: 0.8 },
      aiScores: { accuracy: 80, fluency: judged.aiScores?.fluency ?? 0, completeness: 80 },
    };
  }
  if (verdict !== "WRONG" && !isKnownWrong) return { ...judged, isUnjudged: true };
  if (errorType !== "no_response") return judged;
  const analysis = errorAnalysis && asWordError(errorAnalysis, lang);
  return {
    ...judged,
    ...{ meant: actual, errorType: "semantic" },
    ...(analysis && { errorAnalysis: analysis, errorDimensions: analysis.errorDimensions }),
  };
}

function judgeArrangement(
  { target: { text: target } }: GEFItem,
  actual: string,
  item: StructureItem | undefined,
  lang: TrainingLanguage,
): GEFEvaluationResult {
  if (item?.form === "intent_realization") {
    const keywords = inLanguage(lang, item.keywords, item.keywordsHant);
    const words = actual.split(" ");
    const scores = scoreWordBankSentence(words, target, keywords);
    const isCorrect = isSentenceBuilt(words, target, scores);
    return {
      target,
      actual,
      isCorrect,
      matchType: isCorrect ? "exact" : "no_match",
      confidence: getSentenceConfidence(scores),
      errorType: isCorrect ? "" : "agrammatism",
      modelSentence: withoutSpaces(target),
      aiScores: { accuracy: scores.semantic_score, fluency: 0, completeness: scores.lexical_score },
    };
  }
  const isCorrect = actual === target;
  const errorType = item?.form === "element_organization" ? "ordering" : "semantic";
  return {
    target,
    actual,
    isCorrect,
    matchType: isCorrect ? "exact" : "no_match",
    confidence: isCorrect ? 1 : 0,
    errorType: isCorrect ? "" : errorType,
  };
}

function getSpokenKeywords(item: StructureItem, lang: TrainingLanguage): readonly string[] {
  switch (item.form) {
    case "frame_completion":
      return inLanguage(lang, item.answers, item.answersHant);
    case "element_organization":
      return [];
    case "intent_realization":
      return inLanguage(lang, item.keywords, item.keywordsHant);
  }
}

function praiseKeywords(
  judged: GEFEvaluationResult,
  target: string,
  similarity: number,
  isFree: boolean,
  lang: TrainingLanguage,
): GEFEvaluationResult {
  const confidence = 0.5 + 0.5 * similarity;
  const { actual, errorAnalysis, aiScores } = judged;
  return {
    ...judged,
    isCorrect: true,
    matchType: "fuzzy",
    confidence,
    ...(aiScores && { aiScores: followVerdict(aiScores, confidence) }),
    errorType: "correct",
    errorAnalysis: {
      confidence: 1,
      targetWord: target,
      actualOutput: actual,
      similarity,
      errorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
      ...errorAnalysis,
      primaryType: "correct",
      feedback: PRAISE[isFree ? "situation" : "reading"][lang],
    },
  };
}

/** A sentence that is right without any of the keywords. */
function praiseOtherWords(
  judged: GEFEvaluationResult,
  keywords: readonly string[],
  lang: TrainingLanguage,
): GEFEvaluationResult {
  if (!judged.isCorrect) return judged;
  const feedback = PRAISE[keywords.length > 0 && judged.actual ? "otherWords" : "sound"][lang];
  return {
    ...judged,
    errorType: "correct",
    ...(judged.errorAnalysis && {
      errorAnalysis: { ...judged.errorAnalysis, primaryType: "correct", feedback },
    }),
  };
}
