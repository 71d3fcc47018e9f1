import { getCurrentUser, type TrainingLanguage } from "@/core";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { createRecording } from "@/modules/shared";
import { createCountdown } from "./countdown";
import { createEarlyStop } from "./earlyStop";
import { finishAssessment } from "./finishAssessment";
import { type AssessmentAnswer, judgeSpokenAnswer } from "./judging";
import { ASSESSMENT_PROTOCOL_VERSION, type AssessmentProtocolItem, getItemTexts } from "./protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import { scoreAnswer } from "./scoreAnswer";
import { ASSESSMENT_TEXTS } from "./texts";
import type { AssessmentItemResult, AssessmentResult } from "./types";
import { createAssessmentVoice } from "./voice";

const RATES = { slow: 0.8, item: 0.85 };
const CUE_DELAY_MS = 500;
const PAUSE_AFTER_INTRO_MS = 1000;
const ANSWERED_MS = 1200;

export interface AssessmentState {
  phase: "intro" | "testing" | "completed";
  /** Among the protocol's items. */
  index: number;
  /** 2 when the item has started again. */
  attempt: 1 | 2;
  /** "waiting": the learner wants to record, but still has something to hear; "opening": the microphone isn't there yet. */
  step: "open" | "waiting" | "opening" | "recording" | "judging" | "answered";
  chosenId: string | null;
  secondsLeft: number;
  /** Why the microphone didn't open. It stays until the learner has read it. */
  microphoneError: unknown;
  result: AssessmentResult | null;
}

const SERVICES = {
  now: Date.now,
  getUser: getCurrentUser,
  createVoice: createAssessmentVoice,
  createRecording,
  judge: judgeSpokenAnswer,
  finish: finishAssessment,
};

export type AssessmentServices = typeof SERVICES;

/** One assessment, from the opening of its page to its result. Each item has one result, whatever arrives when. */
export function createAssessmentSession(language: TrainingLanguage, given: Partial<AssessmentServices> = {}) {
  const { now, getUser, createVoice, judge, finish, ...services } = { ...SERVICES, ...given };
  const isCantonese = language === "cantonese";
  const texts = ASSESSMENT_TEXTS[language];
  const sessionId = createGEFSessionId();
  const voice = createVoice(language);
  const countdown = createCountdown(now, (secondsLeft) => update({ secondsLeft }));
  const earlyStop = createEarlyStop();
  const itemResults: AssessmentItemResult[] = [];
  const transcripts: string[] = [];
  const listeners = new Set<() => void>();
  let owner = getUser();
  /** What an item has begun and not finished ends with it. */
  let visit = new AbortController();
  /** The spoken beginning of an item; it gives way to recording and to the learner's own wish to listen. */
  let cue = new AbortController();
  let startedAt = 0;
  /** Settles when all of a repetition's text has been said. */
  let stimulusSaid: Promise<unknown> = Promise.resolve();
  /** Nobody can answer what never came. */
  let hasReachedLearner = false;
  let hasMicrophoneFailed = false;
  let state: AssessmentState = {
    phase: "intro",
    index: 0,
    attempt: 1,
    step: "open",
    chosenId: null,
    secondsLeft: 0,
    microphoneError: null,
    result: null,
  };

  const recording = services.createRecording(() => ({
    onStart: () => update({ step: "recording" }),
    onEnd: () => {
      const { clip } = recording.getState();
      if (clip) void judgeClip(clip);
    },
    onFailure: (error) => {
      console.error("[Assessment] Failed to start recording", error);
      // The recording was lost on its way to the judge.
      if (state.step === "judging") return nobodyCouldJudge(now() - startedAt);
      hasMicrophoneFailed = true;
      update({ step: "open", microphoneError: error });
    },
  }));

  function update(change: Partial<AssessmentState>): void {
    state = { ...state, ...change };
    for (const listener of listeners) listener();
  }

  const getItem = () => ASSESSMENT_PROTOCOL_ITEMS[state.index]!;
  const isMicrophoneInUse = () => state.step === "opening" || state.step === "recording";

  function pause(ms: number, signal: AbortSignal): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, ms);
      signal.addEventListener("abort", () => clearTimeout(timer), { once: true });
    });
  }

  function endItem(): void {
    visit.abort();
    cue.abort();
    countdown.stop();
    recording.close();
  }

  function startItem(index: number, attempt: AssessmentState["attempt"] = 1): void {
    endItem();
    visit = new AbortController();
    cue = new AbortController();
    const item = ASSESSMENT_PROTOCOL_ITEMS[index]!;
    earlyStop.startItem(item);
    startedAt = now();
    hasReachedLearner = item.stimulusType === "image";
    hasMicrophoneFailed = false;
    update({ index, attempt, step: "open", chosenId: null });
    countdown.start(item.timeoutMs, runOutOfTime);
    const said = speakCue(item, attempt === 1 && item.order === 1, cue.signal);
    stimulusSaid = item.subtest === "repetition" ? said : Promise.resolve();
  }

  async function speakCue(
    item: AssessmentProtocolItem,
    isFirst: boolean,
    signal: AbortSignal,
  ): Promise<void> {
    const intro = isFirst && texts.partIntros[item.subtest];
    if (intro) await voice.say(intro, RATES.slow);
    await pause(intro ? PAUSE_AFTER_INTRO_MS : CUE_DELAY_MS, signal);
    if (signal.aborted) return;
    if (item.stimulusType === "audio") await sayStimulus();
    else
      await voice.say(
        getItemTexts(item, isCantonese).instruction,
        RATES[item.subtest === "naming" ? "item" : "slow"],
      );
  }

  async function sayStimulus(): Promise<void> {
    const { signal } = visit;
    const isHeard = await voice.say(getItemTexts(getItem(), isCantonese).stimulus, RATES.item);
    if (isHeard && !signal.aborted) hasReachedLearner = true;
  }

  function openMicrophone(): void {
    cue.abort();
    voice.hush();
    update({ step: "opening", microphoneError: null });
    void recording.start();
  }

  async function judgeClip(clip: Blob): Promise<void> {
    const { signal } = visit;
    const responseTimeMs = now() - startedAt;
    countdown.stop();
    update({ step: "judging" });
    if (!hasReachedLearner) return nobodyCouldJudge(responseTimeMs);
    const answer = await judge({
      item: getItem(),
      clip,
      language,
      previousTranscripts: [...transcripts],
      responseTimeMs,
      sessionId,
      patientId: owner?.id ?? "anonymous",
      attempt: state.attempt,
    }).catch((error) => console.warn("[Assessment] Evaluation failed, falling back:", error));
    if (signal.aborted) return;
    if (!answer) return nobodyCouldJudge(responseTimeMs);
    transcripts.push(answer.transcript);
    recordAnswer(answer, responseTimeMs);
  }

  /** The learner gets a second chance; after that the item counts for nothing. */
  function nobodyCouldJudge(responseTimeMs: number): void {
    if (state.attempt === 1) startItem(state.index, 2);
    else leaveUnjudged(responseTimeMs);
  }

  function leaveUnjudged(responseTimeMs: number): void {
    const { id, subtest, level } = getItem();
    addResult({
      ...{ protocolItemId: id, subtest, level, responseStatus: "no_response", asrTranscript: "" },
      ...{ responseTimeMs, score: 0, maxScore: 0, skippedByRule: false },
    });
  }

  function runOutOfTime(): void {
    const wasOpening = state.step === "opening";
    recording.close();
    if (hasMicrophoneFailed) leaveUnjudged(0);
    else if (wasOpening || !hasReachedLearner) nobodyCouldJudge(0);
    else recordAnswer({ responseStatus: "no_response", errorType: "no_response", transcript: "" }, 0);
  }

  function recordAnswer(answer: AssessmentAnswer, responseTimeMs: number): void {
    earlyStop.addAnswer(getItem(), answer.responseStatus);
    addResult(scoreAnswer(getItem(), answer, responseTimeMs, isCantonese));
  }

  function addResult(result: AssessmentItemResult): void {
    countdown.stop();
    itemResults.push(result);
    update({ step: "answered" });
    const { signal } = visit;
    void pause(ANSWERED_MS, signal).then(() => !signal.aborted && advance());
  }

  function advance(): void {
    const { subtest } = getItem();
    let index = state.index + 1;
    let next = ASSESSMENT_PROTOCOL_ITEMS[index];
    while (next?.subtest === subtest && earlyStop.stopped.has(subtest)) {
      const skipped = { responseStatus: "no_response", errorType: "no_response", transcript: "" } as const;
      itemResults.push({ ...scoreAnswer(next, skipped, 0, isCantonese), skippedByRule: true });
      next = ASSESSMENT_PROTOCOL_ITEMS[++index];
    }
    if (!next) {
      endItem();
      const show = (result: AssessmentResult) => update({ phase: "completed", result });
      finish({ sessionId, itemResults, stoppedSubtests: earlyStop.stopped, language, owner, show });
      return;
    }
    if (next.subtest !== subtest) earlyStop.startSubtest(next.subtest);
    startItem(index);
  }

  return {
    getState: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },

    /** Ends the assessment on the spot: without its end there is no result. */
    close(): void {
      endItem();
      voice.hush();
    },

    speakIntroduction: () => void voice.say(texts.spokenIntro, RATES.slow),

    start(): void {
      if (state.phase !== "intro") return;
      owner = getUser();
      logGEFEvent(sessionId, "session_start", {
        module: "assessment",
        protocolVersion: ASSESSMENT_PROTOCOL_VERSION,
      });
      update({ phase: "testing" });
      startItem(0);
    },

    /** Our own voice in a recording would earn the points: while the microphone is open, nothing is said. */
    speakInstruction(): void {
      if (!isMicrophoneInUse()) void voice.say(getItemTexts(getItem(), isCantonese).instruction, RATES.slow);
    },

    speakStimulus(): void {
      if (isMicrophoneInUse()) return;
      cue.abort();
      stimulusSaid = sayStimulus();
    },

    /** The item's picture can't be shown. */
    losePicture(): void {
      hasReachedLearner = false;
    },

    startRecording(): void {
      if (state.step !== "open") return;
      const { signal } = visit;
      update({ step: "waiting" });
      void stimulusSaid.then(() => !signal.aborted && state.step === "waiting" && openMicrophone());
    },

    stopRecording(): void {
      if (state.step !== "recording") return;
      countdown.stop();
      update({ step: "judging" });
      recording.stop();
    },

    closeMicrophoneError: () => update({ microphoneError: null }),

    choose(optionId: string): void {
      if (state.step !== "open") return;
      const option = getItemTexts(getItem(), isCantonese).options.find(({ id }) => id === optionId);
      update({ chosenId: optionId });
      recordAnswer(
        option?.isCorrect
          ? { responseStatus: "correct", errorType: "correct", transcript: optionId }
          : { responseStatus: "incorrect", errorType: "semantic", transcript: optionId },
        now() - startedAt,
      );
    },
  };
}

export type AssessmentSession = ReturnType<typeof createAssessmentSession>;
