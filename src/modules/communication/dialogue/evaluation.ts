import {
  type JudgeTalk,
  type RunningTraining,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
} from "@/core";
import { evaluateConversation, getCareNotice } from "@/speech";
import type { DialogueMessage } from "./messages";
import {
  buildReport,
  buildScenarioRecord,
  buildUnscoredRecord,
  getTranscript,
  hasCry,
  type ScenarioReport,
} from "./report";

/** What came of a dialogue. */
export type DialogueOutcome =
  /** "tooShort": there was too little to judge. "unjudged": no service could tell how it went. */
  | { step: "none" | "judging" | "tooShort" | "unjudged" }
  /** The learner has cried for help, and there is nothing else to judge: these words answer that. */
  | { step: "cared"; words: string }
  /** "needsCare": the learner has cried for help, and nobody cheers. */
  | { step: "judged"; report: ScenarioReport; needsCare: boolean };

/** A form that the device can keep. */
export interface HeldTalk {
  language: TrainingLanguage;
  messages: readonly DialogueMessage[];
  sceneName: string;
  seconds: number;
}

interface HeldDialogue extends HeldTalk {
  /** Somebody else may be signed in by its end. */
  owner: TrainingOwner | null;
  running: RunningTraining;
}

const SERVICES = {
  now: readPracticeClock,
  evaluate: evaluateConversation,
};

export type EvaluationServices = typeof SERVICES;

/** In case the page is killed. */
export function keepTalk({ language, messages, sceneName, seconds, owner, running }: HeldDialogue): void {
  if (!getTranscript(messages) && !hasCry(messages)) return;
  running.keep({ talk: { language, messages, sceneName, seconds } }, owner);
}

export async function judgeInterruptedTalk(
  { language, messages, sceneName, seconds }: HeldTalk,
  { evaluate }: Pick<EvaluationServices, "evaluate"> = SERVICES,
): ReturnType<JudgeTalk> {
  const transcript = getTranscript(messages);
  const evaluation = transcript && (await evaluate(transcript, sceneName));
  const duration = Math.round(seconds);
  if (!evaluation || (evaluation.isUnjudged && (evaluation.isCare || hasCry(messages)))) {
    return buildUnscoredRecord(duration, language, messages);
  }
  if (evaluation.isUnjudged) return "later";
  return buildScenarioRecord(buildReport(evaluation, duration), language, messages);
}

/** Has the last dialogue judged and put into the history. */
export function createEvaluation(
  showOutcome: (outcome: DialogueOutcome) => void,
  given: Partial<EvaluationServices> = {},
) {
  const { now, evaluate } = { ...SERVICES, ...given };
  let last: HeldDialogue | undefined;

  /** Goes on when the page is left: a dialogue that was held belongs into the history. */
  async function judge(held: HeldDialogue): Promise<void> {
    const show = (outcome: DialogueOutcome) => held === last && showOutcome(outcome);
    const { language, messages, sceneName, seconds, owner, running } = held;
    const cried = hasCry(messages);
    const keepUnscored = (words = getCareNotice(language === "cantonese")) => {
      running.save(buildUnscoredRecord(Math.round(seconds), language, messages), owner);
      show({ step: "cared", words });
    };
    const transcript = getTranscript(messages);
    if (!transcript) {
      if (cried) keepUnscored();
      else show({ step: "tooShort" });
      return;
    }
    show({ step: "judging" });
    const askedAt = now();
    const evaluation = await evaluate(transcript, sceneName);
    const { isCare = false, isUnjudged, feedback } = evaluation;
    if (isUnjudged) {
      if (isCare) keepUnscored(feedback);
      // It doesn't wait for a judge, who may never come.
      else if (cried) keepUnscored();
      else show({ step: "unjudged" });
      return;
    }
    const report = buildReport(evaluation, Math.round(seconds + (now() - askedAt) / 1000));
    running.save(buildScenarioRecord(report, language, messages), owner);
    // The judge hasn't read the cry for help, and may cheer.
    if (cried && !isCare) report.feedback = "";
    show({ step: "judged", report, needsCare: cried || isCare });
  }

  return {
    evaluateScenarioSession(held: HeldDialogue): void {
      last = held;
      void judge(held);
    },

    judgeAgain: () => last && void judge(last),
  };
}
