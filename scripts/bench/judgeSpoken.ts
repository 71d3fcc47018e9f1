/*
 * Measures how often spoken answers get the wrong verdict, without a real recognizer or AI. The
 * real evaluator is built around fake services that look up the answer now being judged, and its
 * verdict is compared with the one the answer carries. Mismatches become two shares, right answers
 * refused and wrong ones accepted. The fakes and the loop share one variable, so the answers of a
 * run have to be judged one after another.
 */
import type { TrainingLanguage } from "../../src/core";
import { createSpeechEvaluator } from "../../src/engine/rules/speechEvaluator";
import { createSpeechRecognition } from "../../src/speech/recognition/recognizeSpeech";
import { writeAsHeard } from "./asHeard";
import { type BenchLine, percent } from "./line";

export interface SpokenAnswer {
  target: string;
  said: string;
  /**
   * The verdict the evaluator should reach. The fake services also answer from it while they are
   * up.
   */
  right: boolean;
  /** Judged as in the assessment. */
  strict: boolean;
  conceptId?: string;
  romanization?: string;
}

/** The evaluator with a recognizer that writes down what was said, and other services that know the truth or are down. */
function createJudge(answer: () => SpokenAnswer, lang: TrainingLanguage, isUp: boolean) {
  const down = () => Promise.reject(new Error("down"));
  return createSpeechEvaluator({
    getActiveDialect: () => undefined,
    recognizeSpeech: createSpeechRecognition({
      isAsrAvailable: () => true,
      recognizeWithCloudAsr: async () => {
        const text = writeAsHeard(answer().said, lang);
        return { success: true, text, latencyMs: 900 };
      },
    }),
    scoreRecording: async () => {
      if (!isUp) return undefined;
      // Scoring goes by containment and not by `right`: a longer sentence that has the target in
      // it gets 88 even where the answer counts as wrong, so the evaluator has to tell the two
      // apart by other means.
      const isHeard = answer().said.includes(answer().target);
      const [totalScore, part] = isHeard ? [88, 90] : [35, 40];
      return {
        ...{ totalScore, completenessScore: part, fluencyScore: part, toneScore: part },
        ...{ initialScore: part, finalScore: part, perCharScores: [] },
      };
    },
    // When down, this service answers with an error text instead of rejecting, unlike the error
    // analysis below, so the evaluator has to recognize that text as no verdict.
    checkNamingAnswer: async () =>
      isUp && answer().right ? "CORRECT" : isUp ? "再想想" : "Error checking answer.",
    isStandingAnswer: async () => (isUp ? answer().right : undefined),
    analyzeErrorWithAI: down,
    compareVoice: async () => undefined,
  });
}

/** Which answers are judged wrongly, and the shares of right ones refused and of wrong ones accepted. */
export async function judgeAll<Answer extends SpokenAnswer>(
  answers: readonly Answer[],
  lang: TrainingLanguage,
  isUp: boolean,
) {
  // The fakes read this through a closure at the moment they are called. Judging two answers at
  // once would let one be scored with the other's words.
  let current!: Answer;
  const judge = createJudge(() => current, lang, isUp);
  const misjudged: Answer[] = [];
  const { log, info } = console;
  Object.assign(console, { log: () => {}, info: () => {} });
  // The loop assigns the outer variable on purpose: a variable declared here would hide it and
  // leave the fakes with undefined.
  for (current of answers) {
    const { target, conceptId, romanization, strict, right } = current;
    // Strict answers are judged without their romanization, even when the answer has one.
    const spelling = strict ? undefined : romanization;
    const result = await judge(target, "", "", lang, "", [], conceptId, strict, spelling, 0, strict);
    if (result.isCorrect !== right) misjudged.push(current);
  }
  Object.assign(console, { log, info });
  const count = (list: readonly Answer[], isRight: boolean) =>
    list.filter(({ right }) => right === isRight).length;
  // With 3 of 60 right answers refused the share is 0.05. The lower bound of 1 turns 0 / 0 into 0
  // when a list has no answers of that kind.
  const share = (isRight: boolean) => count(misjudged, isRight) / Math.max(1, count(answers, isRight));
  return { misjudged, refused: share(true), accepted: share(false) };
}

/** Both languages, with the AI and scoring services up and down. */
export async function benchSpoken(
  what: string,
  listAnswers: (lang: TrainingLanguage) => readonly SpokenAnswer[],
): Promise<BenchLine[]> {
  const lines: BenchLine[] = [];
  for (const lang of ["mandarin", "cantonese"] as const) {
    // Listed once per language, so that the up and down figures rest on the same answers.
    const answers = listAnswers(lang);
    for (const isUp of [true, false]) {
      const { refused, accepted } = await judgeAll(answers, lang, isUp);
      const state = `${lang}, ${isUp ? "up" : "down"}`;
      lines.push(
        { name: `right ${what} refused, ${state}`, value: percent(refused), goal: "2 %" },
        { name: `wrong ${what} accepted, ${state}`, value: percent(accepted), goal: "1 %" },
      );
    }
  }
  return lines;
}
