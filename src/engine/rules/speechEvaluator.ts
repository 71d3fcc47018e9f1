/*
 * Turns one recording into an evaluation by weighing recognition, pronunciation score, AI opinions
 * and voice likeness against each other. Recognition and scoring start together; then the meaning
 * of the words is settled and compared with the target, and only where that leaves doubt are
 * further judges asked. Their findings gather in one evidence object, which later steps update in
 * place, so the order of the steps matters. All opinions on an answer draw on one time budget, and
 * a module-wide timestamp shortens that budget for a while after a timeout. Silence gives a "no
 * response" result, whereas the lack of any usable judge rejects.
 */
import { type DialectId, type TrainingLanguage, withDeadline } from "@/core";
import {
  asWordError,
  classifyAnswerError,
  type ErrorClassification,
  getErrorDimensions,
  getLexiconEntry,
  inOneSpelling,
  isSameTextIgnoringScript,
  mergeErrorClassifications,
} from "@/language";
import { type PronunciationScore, type SpeechRecognitionResult, wasAnswered } from "@/speech";
import type { GEFEvaluationResult } from "../types";
import { compareWithTarget, settleMeant } from "./speechComparison";
import { REAL_JUDGES, type SpeechJudges } from "./speechJudges";
import { computeSpeechScores, decideSpeechErrorType, type SpeechEvidence } from "./speechScores";

/** Wrong answers whose kind is plain: asking whether they mean the target would change nothing. */
const PLAIN_ERRORS: Readonly<Record<TrainingLanguage, readonly string[]>> = {
  mandarin: ["semantic", "partial_response", "perseveration", "neologism", "circumlocution"],
  cantonese: ["partial_response", "perseveration", "circumlocution"],
};

/** Rules judge without the AI service, too. So all its opinions on one answer together keep the learner no longer. */
const OPINIONS_MS = 12_000;
/** Once that time has passed in vain, the next answers aren't held up as long, for a while. */
const SHORT_OPINIONS_MS = 3000;
/**
 * Counted from the timeout itself. Once it is over, the next answer gets the full 12 seconds
 * again.
 */
const CAUTION_MS = 120_000;

/** Once the words are known, their score is waited for no longer. */
const SCORE_WAIT_MS = 6000;

/**
 * Takes a function instead of a promise, so that a service isn't even called when no time is left.
 * It can reject, and callers need to have something to fall back on.
 */
type AskInTime = <T>(ask: () => Promise<T>) => Promise<T>;

/** All evaluators ask the same service. */
let cautiousUntil = 0;

/**
 * Opens the time budget for one answer. The end is a fixed moment, so whatever happens in between
 * counts too: if the first opinion took 5 of the 12 seconds, the next has 7 at most.
 */
function limitOpinions(): AskInTime {
  const startedAt = performance.now();
  // Settled once per answer, so a timeout elsewhere doesn't shorten a budget that is already
  // running.
  const isCautious = startedAt < cautiousUntil;
  const endsAt = startedAt + (isCautious ? SHORT_OPINIONS_MS : OPINIONS_MS);
  return async (ask) => {
    const left = endsAt - performance.now();
    if (left <= 0) throw new Error("No time is left for another opinion");
    return withDeadline(left, ask, () => {
      // Only a timeout of the full budget starts the caution. If short ones renewed it, steady use
      // during an outage could keep the service from ever getting its full time again.
      if (!isCautious) cautiousUntil = performance.now() + CAUTION_MS;
      return new Error("No opinion came in time");
    });
  };
}

/**
 * Leave a judge out to keep the real one; those given replace it. The evaluators hold no state of
 * their own between answers.
 */
export function createSpeechEvaluator(given: Partial<SpeechJudges> = {}) {
  const judges = { ...REAL_JUDGES, ...given };

  /**
   * The one judge of spoken answers. Rejects when no service could judge: a service that doesn't answer is not a
   * silent learner.
   */
  return async function evaluateSpeechResponse(
    targetText: string,
    audioBase64: string,
    mimeType: string,
    lang: TrainingLanguage,
    _errorFocus?: string,
    previousOutputs?: readonly string[],
    conceptId?: string,
    strict = false,
    romanization = "",
    _responseTimeMs?: number,
    iseStandalone = false,
  ): Promise<GEFEvaluationResult> {
    const dialect = judges.getActiveDialect(lang) as DialectId | undefined;
    // Started but not awaited, so that scoring runs while recognition does. Nobody may ever await
    // this promise, as after silence, so a judge put in here should resolve to undefined on
    // failure, as the real one does.
    const scoring =
      lang === "cantonese" ? undefined : judges.scoreRecording(targetText, audioBase64, mimeType, lang);
    const recognition = await judges.recognizeSpeech(audioBase64, mimeType, {
      ...{ lang, dialect },
      targetWord: targetText,
      hasModel: judges.hasModel,
    });
    // Text that comes with a failed recognition is not used.
    const heard = recognition.success ? recognition.text : "";
    if (!heard && wasAnswered(recognition)) return noAnswer(targetText, "", lang);
    // With words in hand the score is a bonus: it gets 6 more seconds from here, and a failure is
    // ignored. Without words it is the only judge left and is awaited to its end.
    const pronunciation =
      heard && scoring
        ? await withDeadline(SCORE_WAIT_MS, () => scoring).catch(() => undefined)
        : await scoring;
    if (!heard && !pronunciation) throw nobodyCouldJudge(recognition);

    // An empty romanization, the default, also leads to the lookup, which `??` would not do.
    const spelling = romanization || findRomanization(conceptId, lang);
    const spoken = { target: targetText, heard, lang, dialect, asked: judges };
    // The clock starts only now, so slow recognition or scoring takes nothing from the time for
    // opinions.
    const askInTime = limitOpinions();
    const found = await settleMeant(spoken, (...answer) =>
      askInTime(() => judges.isStandingAnswer(...answer)),
    );
    // Handing over `found` keeps the comparison from working out the meaning afresh and losing
    // what the AI service has just settled.
    const evidence: SpeechEvidence = {
      ...spoken,
      recognition,
      pronunciation,
      ...compareWithTarget(spoken, spelling, previousOutputs, conceptId, found),
    };

    // "I don't know" is no word mistaken for another, however clearly it was said.
    if (heard && !evidence.match.isMatch && evidence.classification.primaryType === "no_response") {
      return noAnswer(targetText, heard, lang);
    }

    // The two questions don't depend on each other and run side by side. A failed meaning check
    // counts as no verdict, but `compareVoice` has to deal with its own errors, because a
    // rejection would end the whole evaluation.
    const [verdict, embedding] = await Promise.all([
      !strict && needsMeaningCheck(evidence)
        ? askInTime(() => judges.checkNamingAnswer(targetText, heard, lang, dialect)).catch(() => undefined)
        : undefined,
      conceptId && needsVoiceComparison(evidence)
        ? judges.compareVoice(conceptId, lang, audioBase64, mimeType)
        : undefined,
    ]);
    evidence.embedding = embedding;
    if (verdict === "CORRECT") {
      // Lifts a weak textual match, say 0.3, to 0.8 and leaves a stronger one alone.
      const confidence = Math.max(evidence.match.confidence, 0.8);
      evidence.match = { isMatch: true, matchType: "ai_semantic", confidence };
    } else if (heard) {
      // Comes after the meaning check and so has only the time that is left of the same budget.
      evidence.classification = await refineClassification(evidence, askInTime);
    }
    // Only the fields that change come back. This has to follow the verdict, because an answer
    // already matched is left as it is.
    Object.assign(evidence, weighJudges(evidence, iseStandalone));

    // Compares what was meant, not all that was heard, so small talk around the word does no harm.
    if (lang === "cantonese" && !strict && isSameTextIgnoringScript(evidence.meant, targetText)) {
      return sameWordsInEitherScript(evidence);
    }
    return toEvaluation(evidence, strict);
  };

  // Asks the AI service for a second opinion when the rules are less than half sure, and on a
  // neologism however sure they are. If it fails or time runs out, the classification of the rules
  // stands.
  async function refineClassification(
    evidence: SpeechEvidence,
    askInTime: AskInTime,
  ): Promise<ErrorClassification> {
    const { target, heard, lang, dialect, classification } = evidence;
    if (classification.confidence >= 0.5 && classification.primaryType !== "neologism") return classification;
    try {
      const opinion = await askInTime(() => judges.analyzeErrorWithAI(target, heard, heard, lang, dialect));
      return mergeErrorClassifications(classification, opinion);
    } catch {
      return classification;
    }
  }
}

/**
 * The message names the recognition error if there is one. Without one, recognition wasn't tried
 * because it is resting after a failure.
 */
function nobodyCouldJudge({ tierErrors }: SpeechRecognitionResult): Error {
  return new Error(
    `No service could judge the spoken answer: ${tierErrors?.iflytek ?? "recognition is resting"}`,
    { cause: tierErrors?.iflytek },
  );
}

function findRomanization(conceptId: string | undefined, lang: TrainingLanguage): string {
  if (!conceptId) return "";
  return getLexiconEntry(conceptId, lang)?.romanization ?? "";
}

/**
 * Decides whether the AI service is asked if the answer means the target. The early returns go
 * from certain to uncertain, and the kind of error is looked at last.
 */
function needsMeaningCheck(evidence: SpeechEvidence): boolean {
  const { target, heard, meant, lang, match, classification, namesAnother, mayMeanSame } = evidence;
  if (!heard || match.isMatch) return false;
  // For other words, this flag alone decides; the limits on length and likeness below don't apply
  // to them.
  if (namesAnother || mayMeanSame) return mayMeanSame;
  // Recognition sometimes writes Chinese words down as English ones, and some say them in English.
  if (/^[a-z]+$/.test(inOneSpelling(meant)) && /[\u4e00-\u9fff]/.test(target)) return true;
  // One character of three is 0.33 and too short, two of three are 0.67 and pass.
  const muchTooShort = target.length > 2 && meant.length / target.length < 0.4;
  // Both measures must be low. A word that either of them finds somewhat alike may still be asked
  // about.
  const clearlyUnrelated = match.confidence < 0.2 && classification.similarity < 0.3;
  if (muchTooShort || clearlyUnrelated) return false;
  // The lists differ: a "semantic" error is plain in Mandarin, but in Cantonese it is still asked
  // about.
  return !PLAIN_ERRORS[lang].includes(classification.primaryType);
}

/**
 * Voice likeness is fetched only where it may tip the scales. Below 40 the score fails a word by
 * itself; at 78 a likeness of 0.62 can supply the support that a weak textual match lacks.
 */
function needsVoiceComparison({ heard, match, pronunciation }: SpeechEvidence): boolean {
  if (match.isMatch) return false;
  if (!pronunciation || !heard) return true;
  return pronunciation.totalScore >= 40 && pronunciation.totalScore <= 80;
}

/** The first rule that applies decides. */
function weighJudges(
  evidence: SpeechEvidence,
  iseStandalone: boolean,
): Partial<Pick<SpeechEvidence, "match" | "classification">> {
  // A comparison that wasn't made counts as 0 and so gives no support.
  const {
    heard,
    lang,
    match,
    classification,
    pronunciation,
    embedding = 0,
    recognition,
    namesAnother,
  } = evidence;
  // This includes a match that the meaning check has just granted, so a bad pronunciation score
  // can't take it back.
  if (match.isMatch) {
    console.info("[gefAdapters] 判定分支 2: ASR 匹配");
    return {};
  }
  const wellPronounced =
    !!pronunciation && pronunciation.totalScore >= 75 && pronunciation.completenessScore >= 70;
  const supported = match.confidence >= 0.4 || embedding >= 0.6;
  // However well pronounced, the name of another thing is not the target.
  if (wellPronounced && !namesAnother && (iseStandalone || supported)) {
    // On its own the score confirms only when recognition had no say; it never overrules other words.
    if (!supported && heard) {
      console.info("[gefAdapters] 判定分支 4 被阻断: ISE高分但ASR明确不匹配");
      return {};
    }
    console.info(`[gefAdapters] 判定分支 4: ISE${iseStandalone ? "独立" : "交叉验证"} → correct`);
    const confidence = Math.max(match.confidence, 0.75);
    return { match: { isMatch: true, matchType: "ise_confirmed", confidence } };
  }
  // Nor is a description a word said badly.
  if (namesAnother || classification.primaryType === "circumlocution") return {};
  // The similarity now reflects the pronunciation instead of the text: a score of 35 becomes 0.35.
  if (pronunciation && pronunciation.totalScore < 40) {
    const { totalScore } = pronunciation;
    console.info(`[gefAdapters] 判定分支 8: ISE=${totalScore.toFixed(1)} < 40 → 发音失败`);
    const feedback = "发音需要再练习，听听正确的发音";
    return {
      classification: retype({ ...classification, similarity: totalScore / 100, feedback }, "phonemic"),
    };
  }
  // Reached without words when the score doesn't decide, for example at 60.
  if (!heard) throw nobodyCouldJudge(recognition);
  const { primaryType, confidence } = classification;
  // A sound error counts only from a confidence of 0.3. Anything less sure becomes a word error
  // below, except an incomplete or repeated answer, which keeps its own type.
  const unsureOfSound = primaryType !== "phonemic" || confidence < 0.3;
  if (unsureOfSound && primaryType !== "partial_response" && primaryType !== "perseveration") {
    console.info("[gefAdapters] 判定分支 7: ASR≠target → semantic");
    return { classification: asWordError(classification, lang) };
  }
  console.info(`[gefAdapters] 判定分支 9: 保持原判定 (${primaryType})`);
  return {};
}

/**
 * Changes type and dimensions together, since the dimensions are derived from the type. The
 * classification passed in stays untouched.
 */
function retype(classification: ErrorClassification, primaryType: string): ErrorClassification {
  return { ...classification, primaryType, errorDimensions: getErrorDimensions(primaryType) };
}

/**
 * Confidence is 70% match and 30% recognition: a word confirmed by its score alone, at 0.75 with
 * recognition at 0, ends at 0.525. Optional details are left out when missing, but an embedding
 * score of 0 is kept.
 */
function toEvaluation(evidence: SpeechEvidence, strict: boolean): GEFEvaluationResult {
  const { target, heard, meant, match, classification, recognition, pronunciation, embedding } = evidence;
  return {
    target,
    actual: heard,
    meant,
    isCorrect: match.isMatch,
    confidence: 0.7 * match.confidence + 0.3 * (recognition.confidence ?? 0),
    matchType: match.matchType,
    errorType: decideSpeechErrorType(evidence, strict),
    errorAnalysis: classification,
    aiScores: computeSpeechScores(evidence),
    errorDimensions: classification.errorDimensions,
    evaluationSource: "local",
    ...(pronunciation && { pronunciationDetail: pronunciationDetail(pronunciation) }),
    ...(embedding !== undefined && { embeddingScore: embedding }),
  };
}

function pronunciationDetail(score: PronunciationScore) {
  const { perCharScores, toneScore, initialScore, finalScore } = score;
  return { perCharScores, toneScore, initialScore, finalScore };
}

/** Recognition may write Cantonese down in the other script: the words are the same. */
function sameWordsInEitherScript(evidence: SpeechEvidence): GEFEvaluationResult {
  const { target, heard, meant, classification } = evidence;
  const errorDimensions = getErrorDimensions("correct");
  return {
    target,
    actual: heard,
    meant,
    isCorrect: true,
    confidence: 1,
    matchType: "exact",
    errorType: "correct",
    errorAnalysis: retype({ ...classification, confidence: 1 }, "correct"),
    aiScores: { accuracy: 100, fluency: 0, completeness: 100 },
    errorDimensions,
    evaluationSource: "local",
  };
}

/** `heard` is empty after silence; else it is a hesitation, "I don't know" or any talk beside the task. */
export function noAnswer(target: string, heard: string, lang: TrainingLanguage): GEFEvaluationResult {
  const errorAnalysis = { ...classifyAnswerError(target, "", lang), actualOutput: heard };
  return {
    target,
    actual: heard,
    meant: "",
    isCorrect: false,
    confidence: 0,
    matchType: "no_match",
    errorType: "no_response",
    errorAnalysis,
    aiScores: { accuracy: 0, fluency: 0, completeness: 0 },
    errorDimensions: errorAnalysis.errorDimensions,
    evaluationSource: "local",
  };
}

/**
 * Both evaluators share the caution after a timeout, so a slow AI service met by one shortens the
 * wait in the other.
 */
export const evaluateSpeechResponse = createSpeechEvaluator();
/** For words that are said after a model. */
export const evaluateRepeatedSpeech = createSpeechEvaluator({ hasModel: true });
