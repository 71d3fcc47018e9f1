import { saveRecord, type TrainingLanguage, type TrainingOwner } from "@/core";
import { speaksOfDespair } from "@/language";
import { evaluateConversation, getCareNotice } from "@/speech";
import type { DialogueMessage } from "./messages";
import { buildReport, buildScenarioRecord, getTranscript, type ScenarioReport } from "./report";

/** What came of a dialogue. */
export type DialogueOutcome =
  /** "tooShort": there was too little to judge. "unjudged": no service could tell how it went. */
  | { step: "none" | "judging" | "tooShort" | "unjudged" }
  /** The learner has cried for help: these words answer that, and nothing is scored. */
  | { step: "cared"; words: string }
  | { step: "judged"; report: ScenarioReport };

interface HeldDialogue {
  messages: readonly DialogueMessage[];
  sceneName: string;
  seconds: number;
  /** Somebody else may be signed in by its end. */
  owner: TrainingOwner | null;
}

const SERVICES = {
  now: Date.now,
  evaluate: evaluateConversation,
  save: saveRecord,
};

export type EvaluationServices = typeof SERVICES;

/** Has the last dialogue judged and put into the history. */
export function createEvaluation(
  language: TrainingLanguage,
  showOutcome: (outcome: DialogueOutcome) => void,
  given: Partial<EvaluationServices> = {},
) {
  const { now, evaluate, save } = { ...SERVICES, ...given };
  let last: HeldDialogue | undefined;

  /** Goes on when the page is left: a dialogue that was held belongs into the history. */
  async function judge(held: HeldDialogue): Promise<void> {
    const show = (outcome: DialogueOutcome) => held === last && showOutcome(outcome);
    const { messages, sceneName, seconds, owner } = held;
    show({ step: "judging" });
    const askedAt = now();
    const evaluation = await evaluate(messages, sceneName);
    if (evaluation.isCare) {
      show({ step: "cared", words: evaluation.feedback });
      return;
    }
    if (evaluation.isUnjudged) {
      show({ step: "unjudged" });
      return;
    }
    const report = buildReport(evaluation, Math.round(seconds + (now() - askedAt) / 1000));
    save(buildScenarioRecord(report, language), owner).catch((error) =>
      console.error("[ScenarioDialogue] Saving a dialogue failed:", error),
    );
    show({ step: "judged", report });
  }

  return {
    evaluateScenarioSession(held: HeldDialogue): void {
      last = undefined;
      if (held.messages.some(({ role, text }) => role === "user" && speaksOfDespair(text))) {
        showOutcome({ step: "cared", words: getCareNotice(language === "cantonese") });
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
