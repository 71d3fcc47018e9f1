import { saveRecord, type TrainingLanguage, type TrainingOwner } from "@/core";
import { evaluateConversation } from "@/speech";
import type { DialogueMessage } from "./messages";
import { buildReport, buildScenarioRecord, getTranscript, type ScenarioReport } from "./report";

/** What came of a dialogue. */
export type DialogueOutcome =
  /** "tooShort": there was too little to judge. "unjudged": no service could tell how it went. */
  { step: "none" | "judging" | "tooShort" | "unjudged" } | { step: "judged"; report: ScenarioReport };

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
      const messages = getTranscript(held.messages);
      last = messages ? { ...held, messages } : undefined;
      if (last) void judge(last);
      else showOutcome({ step: "tooShort" });
    },

    judgeAgain: () => last && void judge(last),
  };
}
