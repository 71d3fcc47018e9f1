import { randomShuffle } from "@/content";
import {
  createListeners,
  ensureVoiceRecordingConsent,
  getCurrentUser,
  readPracticeClock,
  type TrainingLanguage,
} from "@/core";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { createRecording } from "@/modules/shared";
import { getServices } from "@/speech";
import { createCountdown } from "./countdown";
import { createEarlyStop } from "./earlyStop";
import { finishAssessment } from "./finishAssessment";
import { createItemSpeech, type ItemSpeech, pause } from "./itemSpeech";
import { type AssessmentAnswer, judgeSpokenAnswer } from "./judging";
import {
  ASSESSMENT_PROTOCOL_VERSION,
  type AssessmentOption,
  type AssessmentProtocolItem,
  getItemTexts,
} from "./protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import { scoreAnswer } from "./scoreAnswer";
import { ASSESSMENT_TEXTS } from "./texts";
import type { AssessmentItemResult, AssessmentResult } from "./types";
import { type AssessmentVoice, createAssessmentVoice, type Said } from "./voice";

const ANSWERED_MS = 1200;
const SILENCE = { responseStatus: "no_response", errorType: "no_response", transcript: "" } as const;

export interface AssessmentState {
  phase: "intro" | "testing" | "completed";
  /** Among the protocol's items. */
  index: number;
  /** 2 when the item has started again. */
  attempt: 1 | 2;
  /**
   * "waiting": the learner wants to record, but first hears the text out; "opening": the microphone isn't there yet;
   * "answered": the item has its result.
   */
  step: "open" | "waiting" | "opening" | "recording" | "judging" | "answered";
  chosenId: string | null;
  /** An item has been answered, or given up. */
  hasResults: boolean;
  secondsLeft: number;
  /** The answer was a cry for help. What answers it stays until the learner has read it. */
  isCare: boolean;
  /** Why the microphone didn't open. It stays until the learner has read it. */
  microphoneError: unknown;
  result: AssessmentResult | null;
}

/** Whether leaving now would lose what the learner has done. */
export const isAtStake = ({ phase, hasResults }: AssessmentState): boolean =>
  phase === "testing" && hasResults;

const SERVICES = {
  clock: readPracticeClock,
  confirm: (text: string) => window.confirm(text),
  ensureConsent: ensureVoiceRecordingConsent,
  getUser: getCurrentUser,
  createVoice: createAssessmentVoice,
  createRecording,
  judge: judgeSpokenAnswer,
  getSpeech: () => getServices().speech,
  finish: finishAssessment,
};

/** One assessment, from the opening of its page to its result. Each item gets one result, whatever arrives when. */
export function createAssessmentSession(language: TrainingLanguage, given: Partial<typeof SERVICES> = {}) {
  const { clock, confirm, ensureConsent, getUser, createVoice, judge, getSpeech, finish, ...services } = {
    ...SERVICES,
    ...given,
  };
  const isCantonese = language === "cantonese";
  const sessionId = createGEFSessionId();
  let pausedMs = 0;
  const now = () => clock() - pausedMs;
  const speaker = createVoice(language);
  let lastSaid: Said = "heard";
  const voice: AssessmentVoice = {
    hush: speaker.hush,
    async say(text, rate) {
      const said = await speaker.say(text, rate);
      if (said !== "cut off") lastSaid = said;
      return said;
    },
  };
  const countdown = createCountdown(now, (secondsLeft) => update({ secondsLeft }));
  const earlyStop = createEarlyStop();
  const itemResults: AssessmentItemResult[] = [];
  const transcripts: string[] = [];
  /** To the item on screen. */
  let cries: string[] = [];
  const { subscribe, tellListeners } = createListeners();
  /** Drawn once: a card must not move under a finger. */
  const optionOrders = new Map<string, readonly AssessmentOption[]>();
  let owner = getUser();
  /** What belongs to an item ends with it. */
  let visit = new AbortController();
  let speech: ItemSpeech | undefined;
  let startedAt = 0;
  let hasBegun = false;
  let hasMicrophoneFailed = false;
  let isPictureMissing = false;
  /** The page is out of sight: behind a call, another tab, or in a pocket. */
  let isHidden = false;
  let state: AssessmentState = {
    phase: "intro",
    index: 0,
    attempt: 1,
    step: "open",
    chosenId: null,
    hasResults: false,
    secondsLeft: 0,
    isCare: false,
    microphoneError: null,
    result: null,
  };

  const recording = services.createRecording(() => ({
    onStart: () => {
      hasMicrophoneFailed = false;
      update({ step: "recording" });
    },
    onEnd: () => {
      const { clip } = recording.getState();
      if (clip) void judgeClip(clip);
    },
    onFailure: (error) => {
      console.error("[Assessment] Failed to start recording", error);
      // It was lost on its way to the judge.
      if (state.step === "judging") return nobodyCouldJudge(now() - startedAt);
      hasMicrophoneFailed = true;
      update({ step: "open", microphoneError: error });
    },
  }));

  function update(change: Partial<AssessmentState>): void {
    state = { ...state, ...change };
    tellListeners();
  }

  const getItem = () => ASSESSMENT_PROTOCOL_ITEMS[state.index]!;

  function endItem(): void {
    visit.abort();
    countdown.stop();
    recording.close();
    speech?.end();
  }

  function startItem(index: number, attempt: AssessmentState["attempt"] = 1): void {
    endItem();
    const item = ASSESSMENT_PROTOCOL_ITEMS[index]!;
    visit = new AbortController();
    speech = createItemSpeech(item, language, voice);
    hasBegun = false;
    hasMicrophoneFailed = false;
    isPictureMissing = false;
    earlyStop.startItem(item);
    update({ index, attempt, step: "open", chosenId: null, secondsLeft: item.timeoutMs / 1000 });
    // Behind that message nobody could see the item, and its time would pass unused.
    if (state.microphoneError === null && !isHidden) runItem();
  }

  function runItem(): void {
    const { timeoutMs, order } = getItem();
    const { signal } = visit;
    hasBegun = true;
    startedAt = now();
    speech?.begin(order === 1 && state.attempt === 1, () => {
      if (signal.aborted || state.step === "answered") return;
      startedAt = now();
      countdown.start(timeoutMs, runOutOfTime);
    });
  }

  function closeMicrophoneError(): void {
    update({ microphoneError: null });
    if (!hasBegun) runItem();
  }

  const hasReachedLearner = () => !isPictureMissing && !!speech?.isHeard();

  function stopRecording(): void {
    if (state.step !== "recording") return;
    countdown.stop();
    update({ step: "judging" });
    recording.stop();
  }

  function runOutOfTime(): void {
    // Who speaks until the end has answered.
    if (state.step === "recording") {
      stopRecording();
      return;
    }
    const isOpening = state.step === "waiting" || state.step === "opening";
    recording.close();
    if (hasMicrophoneFailed) leaveUnjudged(0);
    else if (isOpening || !hasReachedLearner()) nobodyCouldJudge(0);
    else recordAnswer(SILENCE, 0);
  }

  async function judgeClip(clip: Blob): Promise<void> {
    const { signal } = visit;
    const responseTimeMs = Math.round(now() - startedAt);
    countdown.stop();
    update({ step: "judging" });
    const answer =
      hasReachedLearner() &&
      (await judge({
        item: getItem(),
        clip,
        language,
        previousTranscripts: [...transcripts],
        responseTimeMs,
        sessionId,
        patientId: owner?.id ?? "anonymous",
        attempt: state.attempt,
      }).catch((error) => console.warn("[Assessment] Evaluation failed, falling back:", error)));
    if (signal.aborted) return;
    if (!answer) return nobodyCouldJudge(responseTimeMs);
    if (answer.isCare) {
      cries.push(answer.transcript);
      update({ step: "answered", isCare: true });
      return;
    }
    transcripts.push(answer.transcript);
    recordAnswer(answer, responseTimeMs);
  }

  /** That is no answer of the learner's: the item starts again, and counts for nothing if it happens twice. */
  function nobodyCouldJudge(responseTimeMs: number): void {
    if (state.attempt === 1) startItem(state.index, 2);
    else leaveUnjudged(responseTimeMs);
  }

  function toUnjudged(responseTimeMs: number, item = getItem()): AssessmentItemResult {
    const { errorType, ...result } = scoreAnswer(item, SILENCE, responseTimeMs, isCantonese);
    return { ...result, maxScore: 0 };
  }

  const leaveUnjudged = (responseTimeMs: number) => addResult(toUnjudged(responseTimeMs));

  function recordAnswer(answer: AssessmentAnswer, responseTimeMs: number): void {
    earlyStop.addAnswer(getItem(), answer.responseStatus);
    addResult(scoreAnswer(getItem(), answer, responseTimeMs, isCantonese));
  }

  function addResult(result: AssessmentItemResult): void {
    countdown.stop();
    itemResults.push(cries.length > 0 ? { ...result, cries } : result);
    cries = [];
    update({ step: "answered", hasResults: true });
    void pause(ANSWERED_MS, visit.signal).then(() => advance());
  }

  /** The result of an item that isn't worth showing any more. */
  function skip(item: AssessmentProtocolItem): AssessmentItemResult | undefined {
    if (item.subtest === getItem().subtest && earlyStop.stopped.has(item.subtest)) {
      return { ...scoreAnswer(item, SILENCE, 0, isCantonese), skippedByRule: true };
    }
    // Nobody should speak to a server that can't understand it.
    return item.options || getSpeech() === "ready" ? undefined : toUnjudged(0, item);
  }

  /** On to the next item, from this place on. */
  function advance(index = state.index + 1): void {
    const { subtest } = getItem();
    let next = ASSESSMENT_PROTOCOL_ITEMS[index];
    for (let skipped = next && skip(next); skipped; skipped = next && skip(next)) {
      itemResults.push(skipped);
      next = ASSESSMENT_PROTOCOL_ITEMS[++index];
    }
    if (next) {
      if (next.subtest !== subtest) earlyStop.startSubtest(next.subtest);
      startItem(index);
      return;
    }
    endItem();
    const show = (result: AssessmentResult) => update({ phase: "completed", result });
    finish({ sessionId, itemResults, stoppedSubtests: earlyStop.stopped, language, owner, show });
  }

  /** Our own voice in a recording would earn the points. */
  const mayListen = () => !["waiting", "opening", "recording"].includes(state.step);

  /** Whoever touches a picture before the question was asked has answered nothing. */
  const mayChoose = () => state.step === "open" && !!speech?.isAsked();

  return {
    getState: () => state,
    subscribe,

    /** The options of the item on screen, as they are shown. */
    getOptions(): readonly AssessmentOption[] {
      const item = getItem();
      const order = optionOrders.get(item.id) ?? randomShuffle(getItemTexts(item, isCantonese).options);
      optionOrders.set(item.id, order);
      return order;
    },

    speakIntroduction(): void {
      const { spokenIntro, listeningOnly } = ASSESSMENT_TEXTS[language];
      if (!isHidden) void voice.say(getSpeech() === "none" ? listeningOnly.spokenIntro : spokenIntro, 0.8);
    },

    start(): void {
      if (state.phase !== "intro") return;
      owner = getUser();
      // Asked later, it would take the time of the first thing to name.
      ensureConsent();
      const protocolVersion = ASSESSMENT_PROTOCOL_VERSION;
      logGEFEvent(sessionId, "session_start", { module: "assessment", protocolVersion });
      update({ phase: "testing" });
      advance(0);
    },

    /**
     * Nobody answers a page that they can't see: its item waits, and begins anew when they are back. What has been said is
     * judged meanwhile.
     */
    setHidden(hidden: boolean): void {
      if (hidden === isHidden) return;
      isHidden = hidden;
      if (hidden) voice.hush();
      if (state.phase !== "testing" || state.step === "judging" || state.step === "answered") return;
      if (hidden) endItem();
      else startItem(state.index, state.attempt);
    },

    /** Ends the assessment on the spot. Before its end it leaves no result. */
    close(): void {
      endItem();
      voice.hush();
    },

    /** While the browser asks, all stands still but the clock: that time isn't the item's. */
    confirmLeaving(): boolean {
      const askedAt = clock();
      const mayLeave = confirm(ASSESSMENT_TEXTS[language].leave);
      pausedMs += clock() - askedAt;
      return mayLeave;
    },

    speakInstruction: () => mayListen() && speech?.sayInstruction(),
    speakStimulus: () => mayListen() && speech?.sayAgain(),

    losePicture(): void {
      isPictureMissing = true;
    },

    async startRecording(): Promise<void> {
      if (state.step !== "open" || !speech) return;
      const { signal } = visit;
      closeMicrophoneError();
      update({ step: "waiting" });
      await speech.whenReadyToRecord();
      if (signal.aborted) return;
      speech.end();
      update({ step: "opening" });
      await recording.start();
    },

    stopRecording,

    closeMicrophoneError,

    /** The item can be answered anew. */
    closeCare(): void {
      if (!state.isCare) return;
      update({ isCare: false });
      startItem(state.index, state.attempt);
    },

    mayChoose,

    choose(optionId: string): void {
      if (!mayChoose()) return;
      // Without a voice there was no question, and the choice is a guess.
      if (lastSaid === "mute" && !hasReachedLearner()) {
        nobodyCouldJudge(now() - startedAt);
        return;
      }
      const options = getItemTexts(getItem(), isCantonese).options;
      const isRight = options.some(({ id, isCorrect }) => id === optionId && isCorrect);
      update({ chosenId: optionId });
      const judged = isRight
        ? ({ responseStatus: "correct", errorType: "correct" } as const)
        : ({ responseStatus: "incorrect", errorType: "semantic" } as const);
      recordAnswer({ ...judged, transcript: optionId }, now() - startedAt);
    },
  };
}

export type AssessmentSession = ReturnType<typeof createAssessmentSession>;
