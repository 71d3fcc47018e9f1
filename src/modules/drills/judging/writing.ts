/*
 * Judges a written answer by rule and lays the finding out as an evaluation result. The item's
 * module selects a judge, which forms a provisional verdict; evaluateWritingResponse then settles
 * confidence and error type, and describeVerdict builds the result. The judges rely on the shared
 * completion, imitation and plausibility checks, and the feedback texts come from FEEDBACK in the
 * learner's language. Spoken phrases pass through describeVerdict as well, so a change to its
 * shape reaches them too.
 */
import type { TrainingLanguage } from "@/core";
import type { GEFErrorType, GEFEvaluationResult, GEFItem } from "@/engine";
import { inOneSpelling } from "@/language";
import { isExactAnswer, judgeCompletion } from "./completion";
import { FEEDBACK } from "./feedback";
import { joinsHalves } from "./frames";
import { judgeSentenceImitation } from "./imitation";
import { type Fault, findFault, findOddCollocation } from "./plausibility";

interface Verdict {
  isCorrect: boolean;
  isExact: boolean;
  confidence: number;
  /** Of a wrong answer. */
  errorType: GEFErrorType;
  feedback?: string;
  praise?: string;
}

type Judge = (item: GEFItem, text: string, lang: TrainingLanguage) => Verdict;

const judgeCloze: Judge = (item, text, lang) => {
  const { result, completed } = judgeCompletion(item, text);
  const isCorrect = result === "right";
  // Looks at the completed sentence, not at the typed words alone: a wrong word that still leaves
  // a sayable sentence gets 0.55 and counts as semantic, any other 0.3 and unclassified.
  const isPlausible = !findFault(completed);
  return {
    isExact: isExactAnswer(item, text),
    isCorrect,
    confidence: isCorrect ? 0.9 : isPlausible ? 0.55 : 0.3,
    errorType: isPlausible ? "semantic" : "unclassified",
    feedback: FEEDBACK[lang].written[result],
  };
};

function describeFault(fault: Fault, text: string, lang: TrainingLanguage): string {
  const { faults, odd } = FEEDBACK[lang];
  // The message for an odd pairing quotes the pairing itself, so it is built from the text; the
  // other faults have fixed messages.
  return fault === "odd" ? odd(findOddCollocation(text)!) : faults[fault];
}

const judgeImitation: Judge = (item, text, lang) => {
  const { keepsFrame, fault } = judgeSentenceImitation(item.hints.sentenceFrame, text, lang);
  const isExact = isExactAnswer(item, text);
  // An exact answer passes even if the frame or plausibility check objects; any other has to keep
  // the frame and show no fault.
  const isCorrect = isExact || (keepsFrame && !fault);
  const { imitated, joined, otherFrame, senseless, written } = FEEDBACK[lang];
  const isFrameAlone = inOneSpelling(text) === inOneSpelling(item.hints.sentenceFrame ?? "");
  const praise = !isExact && joinsHalves(item.hints.sentenceFrame ?? "") ? joined : undefined;
  let feedback = isCorrect ? (praise ?? imitated) : isFrameAlone ? written.empty : otherFrame;
  // With the frame kept, advice about the frame would mislead, so the fault itself is named
  // instead.
  if (!isCorrect && keepsFrame && fault) feedback = senseless(describeFault(fault, text, lang));
  return {
    isExact,
    isCorrect,
    confidence: isCorrect ? 0.9 : keepsFrame || !fault ? 0.55 : 0.3,
    errorType: keepsFrame ? "semantic" : "agrammatism",
    feedback,
    praise,
  };
};

const judgeCopy: Judge = (item, text) => {
  // Some number the words.
  const isExact = isExactAnswer(item, text) || isExactAnswer(item, text.replace(/\d/g, " "));
  // Only length counts here, not which characters match: three characters for a target of six give
  // 0.5, and 0.7 is the ceiling. The lower bound of 1 keeps an empty target from dividing by zero.
  return {
    isExact,
    isCorrect: isExact,
    confidence: Math.min(
      0.7,
      inOneSpelling(text).length / Math.max(1, inOneSpelling(item.target.text).length),
    ),
    errorType: "unclassified",
  };
};

const JUDGES: Partial<Record<GEFItem["module"], Judge>> = {
  writing_sentence_imitation: judgeImitation,
  writing_cloze: judgeCloze,
};

/** Judges a written answer by rule: no service has to be there. */
export function evaluateWritingResponse(
  item: GEFItem,
  text: string,
  lang: TrainingLanguage = "mandarin",
): GEFEvaluationResult {
  const { isExact, isCorrect, feedback, praise, ...judged } = (JUDGES[item.module] ?? judgeCopy)(
    item,
    text,
    lang,
  );
  // An exact answer overrides the judge's confidence with 1, and a right one overrides its error
  // type.
  return describeVerdict(item, text, {
    isExact,
    isCorrect,
    confidence: isExact ? 1 : judged.confidence,
    errorType: isCorrect ? "correct" : judged.errorType,
    feedback,
    praise,
  });
}

/**
 * Without feedback, as from judgeCopy, the result carries no errorAnalysis at all. Where there is
 * one, the confidence also serves as its similarity.
 */
export function describeVerdict(item: GEFItem, answer: string, verdict: Verdict): GEFEvaluationResult {
  const { isExact, isCorrect, confidence, errorType, feedback, praise } = verdict;
  const { text: target } = item.target;
  return {
    target,
    actual: answer,
    isCorrect,
    matchType: isExact ? "exact" : isCorrect ? "variant" : "no_match",
    confidence,
    errorType,
    ...(praise && { praise }),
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
