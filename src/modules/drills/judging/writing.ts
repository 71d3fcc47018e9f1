import type { GEFErrorType, GEFEvaluationResult, GEFItem } from "@/engine";
import { getTargets, isExactAnswer, judgeCompletion } from "./completion";
import { judgeSentenceImitation } from "./imitation";
import { normalizeAnswerText } from "./plausibility";

interface Verdict {
  isCorrect: boolean;
  isExact: boolean;
  confidence: number;
  /** Of a wrong answer. */
  errorType: GEFErrorType;
  feedback?: string;
}

const judgeCloze = (item: GEFItem, text: string): Verdict => {
  const { containsTargetMeaning, contextualAlternative, ...filled } = judgeCompletion(item, text);
  const isMeant = containsTargetMeaning || contextualAlternative;
  const isExact = isExactAnswer(item, text);
  const isAccepted = isMeant && filled.semanticPlausible;
  let feedback = "没有写出图片和句子所指向的目标内容。";
  if (isMeant) {
    feedback = filled.semanticPlausible
      ? "填空内容可以理解，符合句子意思。"
      : `填空内容不合逻辑：${filled.semanticReason}`;
  }
  return {
    isExact,
    isCorrect: isExact || isAccepted,
    confidence: isAccepted ? 0.9 : filled.semanticPlausible ? 0.55 : 0.3,
    errorType: filled.semanticPlausible ? "semantic" : "unclassified",
    feedback,
  };
};

const judgeImitation = (item: GEFItem, text: string): Verdict => {
  const { structureMatch, semanticPlausible, semanticReason } = judgeSentenceImitation(
    item.hints.sentenceFrame,
    text,
  );
  const isExact = isExactAnswer(item, text);
  const isFullMatch = structureMatch && semanticPlausible;
  let feedback = "没有使用提示中的主要句式结构。";
  if (structureMatch) {
    feedback = semanticPlausible
      ? "句式正确，句子可以理解。"
      : `句式基本符合，但表达不合逻辑：${semanticReason}`;
  }
  return {
    isExact,
    isCorrect: isExact || isFullMatch,
    confidence: isFullMatch ? 0.9 : structureMatch || semanticPlausible ? 0.55 : 0.3,
    errorType: structureMatch ? "semantic" : "agrammatism",
    feedback,
  };
};

const judgeCopy = (item: GEFItem, text: string): Verdict => {
  const isExact = isExactAnswer(item, text);
  const [target = ""] = getTargets(item);
  return {
    isExact,
    isCorrect: isExact,
    confidence: Math.min(0.7, normalizeAnswerText(text).length / Math.max(1, target.length)),
    errorType: "unclassified",
  };
};

const JUDGES: Partial<Record<GEFItem["module"], typeof judgeCopy>> = {
  writing_sentence_imitation: judgeImitation,
  writing_cloze: judgeCloze,
};

/** Judges a written answer by rule: no service has to be there. */
export function evaluateWritingResponse(item: GEFItem, text: string): GEFEvaluationResult {
  const { isExact, isCorrect, feedback, ...judged } = (JUDGES[item.module] ?? judgeCopy)(item, text);
  return describeVerdict(item, text, {
    isExact,
    isCorrect,
    confidence: isExact ? 1 : judged.confidence,
    errorType: isCorrect ? "correct" : judged.errorType,
    feedback,
  });
}

export function describeVerdict(item: GEFItem, answer: string, verdict: Verdict): GEFEvaluationResult {
  const { isExact, isCorrect, confidence, errorType, feedback } = verdict;
  const { text: target } = item.target;
  return {
    target,
    actual: answer,
    isCorrect,
    matchType: isExact ? "exact" : isCorrect ? "variant" : "no_match",
    confidence,
    errorType,
    ...(feedback && {
      errorAnalysis: {
        primaryType: errorType,
        confidence,
        secondaryTags: isCorrect ? [] : [errorType],
        targetWord: target,
        actualOutput: answer,
        similarity: confidence,
        feedback,
        errorDimensions: {
          pronunciationErrors: 0,
          lexicalErrors: errorType === "semantic" ? 1 : 0,
          attentionErrors: 0,
        },
      },
    }),
  };
}
