/*
 * Builds items, answers and whole sessions for tests that run on vitest's fake timers. A session
 * gets its own recorder, while speech and tones only write into arrays that are returned beside
 * it. Events go through the real log under the session's id, from which they are read and cleared
 * again.
 */
import { vi } from "vitest";
import type {
  GEFCallbacks,
  GEFInput,
  GEFItem,
  GEFItemResult,
  GEFSessionConfig,
  GEFSessionRecord,
} from "../types";
import { createGEFSession, type GEFSessionOptions } from "./createGEFSession";
import { clearGEFEvents, getGEFEvents, logGEFEvent } from "./eventLog";
import { createSessionRecorder } from "./sessionRecords";

/**
 * The id serves as prompt, target and right option, so tapItem("a") offers "a" as right and "a_x",
 * "a_y" and "a_z" as wrong.
 */
export const tapItem = (id: string): GEFItem => ({
  id,
  module: "listening_word",
  stimulus: { type: "audio", content: id },
  target: { text: id, acceptableVariants: [] },
  responseType: "selection",
  options: [
    { id, text: `图${id}`, isCorrect: true },
    ...["x", "y", "z"].map((wrong) => ({ id: `${id}_${wrong}`, text: wrong, isCorrect: false })),
  ],
  hints: { category: "水果", feature: "红色的", firstSound: "苹" },
  difficulty: 1,
  instruction: "",
});

export const speechItem = (word: string): GEFItem => ({
  id: word,
  module: "expression_naming",
  stimulus: { type: "image", content: word },
  target: { text: word, acceptableVariants: [] },
  responseType: "speech",
  hints: { category: "水果", feature: "红色的", firstSound: word.charAt(0) },
  difficulty: 1,
  instruction: "",
});

/**
 * The value is an option's id: for a tapItem, its own id is the right answer.
 */
export const tap = (value: string): GEFInput => ({ type: "selection", value, confidence: 1, timestamp: 0 });
export const say = (audio: string): GEFInput => ({
  type: "speech",
  value: audio,
  confidence: 1,
  timestamp: 0,
});

/**
 * Counts up for each session, so that default ids differ and one test's events don't turn up in
 * another's.
 */
let sessionCount = 0;

/** A whole session on vitest's fake clock, with everything that it tells the page and says aloud. */
export function startTestSession(
  given: Partial<GEFSessionConfig> & Pick<GEFSessionConfig, "items">,
  options: GEFSessionOptions = {},
) {
  // What the test gives comes last and overrides the defaults, the session id included.
  const config: GEFSessionConfig = {
    sessionId: `test_${++sessionCount}`,
    module: "listening_word",
    lang: "mandarin",
    initialLevel: 3,
    itemTimeoutMs: 20000,
    soundEnabled: true,
    animationEnabled: true,
    ...given,
  };
  const recorder = createSessionRecorder({ digest: async () => "digest" });
  const results: GEFItemResult[] = [];
  const records: GEFSessionRecord[] = [];
  const spoken: { text: string; rate: number }[] = [];
  const tones: string[] = [];
  const callbacks: GEFCallbacks = {
    onItemComplete: (result) => results.push(result),
    onSessionEnd: (record) => records.push(record),
  };
  // A test may replace single services and keep the others; one that replaces speak or playTone
  // leaves the matching array empty.
  const session = createGEFSession(config, () => callbacks, {
    ...options,
    services: {
      speak: (text, _lang, rate) => void spoken.push({ text, rate }),
      stopSpeech: vi.fn(),
      playTone: (sound) => void tones.push(sound),
      log: logGEFEvent,
      open: recorder.openGEFSession,
      recordResult: recorder.recordGEFItemResult,
      recordUnscored: recorder.recordGEFUnscoredAnswer,
      recordAdaptiveDecision: recorder.recordGEFAdaptiveDecision,
      finalize: recorder.finalizeGEFSession,
      ...options.services,
    },
  });
  // Attached at once, as if a runner were on the screen; calling detach plays its removal.
  const detach = session.attach();
  return {
    session,
    callbacks,
    detach,
    results,
    records,
    spoken,
    tones,
    phase: () => session.getState().phase,
    // Use it only while there is a current item: before the start the context is null, which the
    // assertion hides.
    item: () => session.getState().itemContext!,
    events: () => getGEFEvents(config.sessionId).map(({ type }) => type),
    forget: () => clearGEFEvents(config.sessionId),
  };
}

/**
 * The async form lets promises settle between timers, which the session's asynchronous steps need.
 */
export const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
