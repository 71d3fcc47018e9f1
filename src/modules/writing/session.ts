import {
  beginTraining,
  createListeners,
  getCurrentUser,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
  type TrainingRecordInput,
} from "@/core";
import type { Level } from "@/core/ui";
import {
  type AdaptiveState,
  createAdaptiveState,
  createGEFSessionId,
  logGEFEvent,
  processAdaptiveResult,
} from "@/engine";
import type { WritingEvaluation } from "@/speech";
import { buildWritingSessionItems, type WritingSessionItem, type WritingTrainingType } from "./banks";
import { judgeWriting } from "./judging";
import { buildWritingRecord, type WritingResult } from "./record";

const LOGGED = { module: "writing_training", mode: "C" };

export interface WritingState {
  type: WritingTrainingType;
  level: Level;
  items: readonly WritingSessionItem[];
  index: number;
  /** Counts the items that have come up: whatever belongs to one of them starts afresh with the next. */
  visit: number;
  step: "writing" | "judging" | "judged" | "finished";
  answer: string;
  evaluation: WritingEvaluation | null;
  /** Nobody could tell how good the answer is. It counts for nothing; the learner may try again or go on. */
  isUnjudged: boolean;
  results: readonly WritingResult[];
  /** For the next session. */
  suggestedLevel: Level;
  /** A dictated text is spoken as soon as it comes up, once the learner has heard how it goes. */
  speaksAtOnce: boolean;
}

const SERVICES = {
  now: readPracticeClock,
  getUser: (): TrainingOwner | null => getCurrentUser(),
  buildItems: buildWritingSessionItems,
  judge: judgeWriting,
  begin: beginTraining,
  log: logGEFEvent,
};

/** What a learner does on the writing page, from its opening to its closing: one session after another. */
export function createWritingSession(
  firstType: WritingTrainingType,
  language: TrainingLanguage,
  given: Partial<typeof SERVICES> = {},
) {
  const { now, getUser, buildItems, judge, begin, log } = { ...SERVICES, ...given };
  const running = begin();
  const sessionId = createGEFSessionId();
  const { subscribe, tellListeners } = createListeners();
  let adaptive: AdaptiveState;
  /** Whoever began the session; who was signed out in another tab goes on practising under the own name. */
  let owner: TrainingOwner | null = null;
  let startedAt = now();
  let itemStartedAt = startedAt;
  let savedCount = 0;
  /** A judgement counts only while this is still the number it began with. */
  let latestJudgement = 0;
  let state = open(firstType, 1);

  function open(type: WritingTrainingType, level: Level, previous?: WritingState): WritingState {
    adaptive = createAdaptiveState(level);
    owner = getUser() ?? owner;
    savedCount = 0;
    return {
      type,
      level,
      items: buildItems(type, level, language),
      index: 0,
      results: [],
      suggestedLevel: level,
      speaksAtOnce: previous?.speaksAtOnce ?? false,
      ...startItem(previous?.visit),
    };
  }

  /** A judgement still under way belongs to the item before. */
  function startItem(previousVisit = 0) {
    latestJudgement++;
    itemStartedAt = now();
    return {
      visit: previousVisit + 1,
      step: "writing",
      answer: "",
      evaluation: null,
      isUnjudged: false,
    } as const;
  }

  function update(change: Partial<WritingState>): void {
    state = { ...state, ...change };
    tellListeners();
  }

  /** What was judged since the last record. */
  function buildRecord(): TrainingRecordInput {
    const { type, level, results } = state;
    const seconds = Math.round((now() - startedAt) / 1000);
    return buildWritingRecord(results.slice(savedCount), { type, level, language, sessionId, seconds });
  }

  /** Puts it into the history. */
  function saveResults(): void {
    if (state.results.length === savedCount) return;
    running.save(buildRecord(), owner);
    savedCount = state.results.length;
    startedAt = now();
  }

  function openNext(type: WritingTrainingType, level: Level): void {
    saveResults();
    update(open(type, level, state));
  }

  function addResult(result: Omit<WritingResult, "target">): void {
    const { stimulus: target } = state.items[state.index]!;
    update({ results: [...state.results, { target, ...result }] });
    running.keep({ record: buildRecord() }, owner);
  }

  function takeScore(evaluation: WritingEvaluation): void {
    if (evaluation.score === null) {
      // It may be written anew.
      update({ step: "writing", evaluation, isUnjudged: true });
      addResult({ userResponse: state.answer });
      return;
    }
    const score = Math.round(evaluation.score);
    const { decision, newState } = processAdaptiveResult(adaptive, score, now() - itemStartedAt);
    adaptive = newState;
    update({
      step: "judged",
      evaluation: { ...evaluation, score },
      suggestedLevel: (decision.newLevel as Level | undefined) ?? state.suggestedLevel,
    });
    addResult({ score });
  }

  const page = {
    getState: () => state,
    subscribe,

    /** The page is there; the returned function closes it. */
    attach(): () => void {
      log(sessionId, "session_start", LOGGED);
      return () => {
        latestJudgement++;
        saveResults();
        log(sessionId, "session_end", LOGGED);
      };
    },

    /** The browser may take the page away without closing it. */
    saveResults,

    changeType(type: WritingTrainingType): void {
      if (type !== state.type) openNext(type, state.level);
    },

    chooseLevel(level: Level): void {
      if (level !== state.level) openNext(state.type, level);
    },

    write: (answer: string) => update({ answer }),

    async submit(): Promise<void> {
      const { step, answer, index } = state;
      const item = state.items[index];
      if (step !== "writing" || !answer || !item) return;
      const mine = ++latestJudgement;
      update({ step: "judging", evaluation: null });
      try {
        const evaluation = await judge(item, answer, language);
        if (mine === latestJudgement) takeScore(evaluation);
      } catch (error) {
        console.error("Evaluation failed:", error);
        if (mine === latestJudgement) update({ step: "writing", isUnjudged: true });
      }
    },

    /** Where nobody judges it: on to the next item. Only a cry for help is answered first. */
    async handInUnjudged(): Promise<void> {
      const { visit, answer, evaluation, results } = state;
      const isAnswered = evaluation !== null && results.at(-1)?.userResponse === answer;
      if (!isAnswered) await page.submit();
      if (state.visit === visit && (isAnswered || !state.evaluation)) page.goOn();
    },

    /** To the next item, whether this one was judged or not; after the last the session is over. */
    goOn(): void {
      const { type, step, isUnjudged, evaluation, answer } = state;
      const isHandedIn = step === "judging" || (isUnjudged && !evaluation);
      // What somebody has thought up isn't lost for want of a judge.
      if (type === "FREE" && isHandedIn && answer) addResult({ userResponse: answer });
      const index = state.index + 1;
      const next = startItem(state.visit);
      if (index < state.items.length) {
        update({ ...next, index, speaksAtOnce: state.type === "DICTATION" });
      } else {
        saveResults();
        update({ ...next, step: "finished" });
      }
    },

    practiseAgain(): void {
      openNext(state.type, state.suggestedLevel);
      startedAt = now();
      log(sessionId, "session_end", LOGGED);
      log(sessionId, "session_start", LOGGED);
    },
  };
  return page;
}

export type WritingSession = ReturnType<typeof createWritingSession>;
