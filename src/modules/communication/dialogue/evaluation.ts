import {
  type JudgeTalk,
  type RunningTraining,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
} from "@/core";
import { findDespair, findWorst } from "@/language";
import { evaluateConversation, getCareNotice } from "@/speech";
import type { DialogueMessage } from "./messages";
import { buildReport, buildScenarioRecord, getTranscript, type ScenarioReport } from "./report";

/** What came of a dialogue. */
export type DialogueOutcome =
  /** "tooShort": there was too little to judge. "unjudged": no service could tell how it went. */
  | { step: "none" | "judging" | "tooShort" | "unjudged" }
  /** The learner has cried for help: these words answer that, and nothing is scored. */
  | { step: "cared"; words: string }
  /** "isQuiet": the learner may be in despair, and nobody cheers. */
  | { step: "judged"; report: ScenarioReport; isQuiet: boolean };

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

const findDespairIn = (messages: readonly DialogueMessage[]) =>
  findWorst(messages.map(({ role, text }) => (role === "user" ? findDespair(text) : undefined)));

/** In case the page is killed: only what would be judged at its end. */
export function keepTalk({ language, messages, sceneName, seconds, owner, running }: HeldDialogue): void {
  const transcript = getTranscript(messages);
  if (findDespairIn(messages) === "care") running.drop();
  else if (transcript) running.keep({ talk: { language, messages: transcript, sceneName, seconds } }, owner);
}

export async function judgeInterruptedTalk(
  { language, messages, sceneName, seconds }: HeldTalk,
  { evaluate }: Pick<EvaluationServices, "evaluate"> = SERVICES,
): ReturnType<JudgeTalk> {
  const evaluation = await evaluate(messages, sceneName);
  if (evaluation.isCare) return null;
  if (evaluation.isUnjudged) return "later";
  return buildScenarioRecord(buildReport(evaluation, Math.round(seconds)), language);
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
    show({ step: "judging" });
    const askedAt = now();
    const evaluation = await evaluate(messages, sceneName);
    if (evaluation.isCare) {
      running.drop();
      show({ step: "cared", words: evaluation.feedback });
      return;
    }
    if (evaluation.isUnjudged) {
      show({ step: "unjudged" });
      return;
    }
    const report = buildReport(evaluation, Math.round(seconds + (now() - askedAt) / 1000));
    running.save(buildScenarioRecord(report, language), owner);
    show({ step: "judged", report, isQuiet: findDespairIn(messages) !== undefined });
  }

  return {
    evaluateScenarioSession(held: HeldDialogue): void {
      last = undefined;
      if (findDespairIn(held.messages) === "care") {
        showOutcome({ step: "cared", words: getCareNotice(held.language === "cantonese") });
        return;
      }
      const messages = getTranscript(held.messages);
      if (!messages) {
        showOutcome({ step: "tooShort" });
        return;
      }
      last = { ...held, messages };
      void judge(last);
    },

    judgeAgain: () => last && void judge(last),
  };
}
