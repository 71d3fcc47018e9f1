import type { TrainingLanguage } from "@/core";
import type { evaluateSpeechResponse, GEFAdapter, GEFEvaluationResult, GEFItem, GEFScores } from "@/engine";
import { asWordError, saysNotKnown, toSimplifiedChinese } from "@/language";
import { judgeSpokenItem } from "@/modules/shared";
import { checkNamingAnswer } from "@/speech";
import { withoutSpaces } from "./banks/rows";
import { inLanguage } from "./levels";
import { getSentenceConfidence, passesSentenceScores, scoreWordBankSentence } from "./scoring";
import type { StructureItemMeta } from "./sessionItems";
import type { StructureItem } from "./structureItems";

type Evaluate = NonNullable<GEFAdapter["evaluation"]>["evaluate"];

/** As Base64. A shorter one holds no sound. */
const MIN_RECORDING_LENGTH = 50;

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
    const heard = await judgeSpokenItem(item, input, context, { lang, target, judge });
    const judged = level === 5 ? await judgeSmallWords(heard, lang, understand) : heard;
    const keywords = meta ? getSpokenKeywords(meta.structureItem, lang) : [];
    return applyKeywords(judged, target, keywords, level, lang);
  };
}

/**
 * "Thank you" or "are you all right?" names nothing, so that whoever looks for a name hears no answer. In a situation it is
 * one, right or wrong.
 */
async function judgeSmallWords(
  judged: GEFEvaluationResult,
  lang: TrainingLanguage,
  understand: typeof checkNamingAnswer,
): Promise<GEFEvaluationResult> {
  const { target, actual, errorType, errorAnalysis } = judged;
  if (errorType !== "no_response" || !actual || saysNotKnown(actual, lang)) return judged;
  if ((await understand(target, actual, lang)) === "CORRECT") {
    return {
      ...judged,
      ...{ meant: actual, isCorrect: true, matchType: "ai_semantic", confidence: 0.8 },
      aiScores: { accuracy: 80, fluency: 80, completeness: 80 },
    };
  }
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
    const scores = scoreWordBankSentence(actual.split(" "), target, keywords);
    const isCorrect = passesSentenceScores(scores);
    return {
      target,
      actual,
      isCorrect,
      matchType: isCorrect ? "exact" : "no_match",
      confidence: getSentenceConfidence(scores),
      errorType: isCorrect ? "" : "agrammatism",
      modelSentence: withoutSpaces(target),
      aiScores: {
        accuracy: scores.semantic_score,
        fluency: scores.fluency_score,
        completeness: scores.lexical_score,
      },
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

/** The scores compare with the model sentence; who said it rightly in other words isn't marked down for that. */
function followVerdict({ accuracy, fluency, completeness }: GEFScores, confidence: number): GEFScores {
  const verdict = Math.round(100 * confidence);
  return { accuracy: Math.max(accuracy, verdict), fluency, completeness: Math.max(completeness, verdict) };
}

function applyKeywords(
  judged: GEFEvaluationResult,
  target: string,
  keywords: readonly string[],
  level: number,
  lang: TrainingLanguage,
): GEFEvaluationResult {
  const heard = judged.actual;
  const canCompare = keywords.length > 0 && heard !== "";
  // Recognition writes Cantonese in either script.
  const hits = canCompare
    ? keywords.filter((keyword) => toSimplifiedChinese(heard).includes(toSimplifiedChinese(keyword))).length
    : 0;
  if (hits > 0) {
    const similarity = hits / keywords.length;
    const confidence = 0.5 + 0.5 * similarity;
    const { errorAnalysis, aiScores } = judged;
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
        actualOutput: heard,
        similarity,
        errorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
        ...errorAnalysis,
        primaryType: "correct",
        feedback: PRAISE[level === 5 ? "situation" : "reading"][lang],
      },
    };
  }
  if (!judged.isCorrect) return judged;
  const feedback = PRAISE[canCompare ? "otherWords" : "sound"][lang];
  return {
    ...judged,
    errorType: "correct",
    ...(judged.errorAnalysis && {
      errorAnalysis: { ...judged.errorAnalysis, primaryType: "correct", feedback },
    }),
  };
}
