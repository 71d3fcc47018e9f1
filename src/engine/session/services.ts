import { readPracticeClock } from "@/core";
import { preparePhrases } from "@/core/ui";
import { speakText, stopSpeech } from "@/speech";
import { getToneAudioContext, isListening, playToneSound } from "../screens";
import type { GEFToneSoundId } from "../types";
import { insertCalibrationAnchors } from "./anchors";
import { logGEFEvent } from "./eventLog";
import {
  finalizeGEFSession,
  openGEFSession,
  recordGEFAdaptiveDecision,
  recordGEFItemResult,
  recordGEFUnscoredAnswer,
} from "./sessionRecords";

/** All that a session needs from outside, so that a test can drive a whole one with its own clock. */
export interface GEFSessionServices {
  monotonicNow: () => number;
  /** Both return their cancel function. */
  every: (ms: number, callback: () => void) => () => void;
  after: (ms: number, callback: () => void) => () => void;
  speak: (text: string, lang: "zh-CN" | "zh-HK", rate: number) => void;
  stopSpeech: () => void;
  /** Whether something sounds that the learner has asked for. */
  isListening: () => boolean;
  /** Does what takes a moment at its first use, so that the feedback on the first answer is on time. */
  prepareFeedback: (withSound: boolean) => void;
  playTone: (sound: GEFToneSoundId) => void;
  insertAnchors: typeof insertCalibrationAnchors;
  log: typeof logGEFEvent;
  open: typeof openGEFSession;
  recordResult: typeof recordGEFItemResult;
  recordUnscored: typeof recordGEFUnscoredAnswer;
  recordAdaptiveDecision: typeof recordGEFAdaptiveDecision;
  finalize: typeof finalizeGEFSession;
}

export const REAL_SESSION_SERVICES: GEFSessionServices = {
  monotonicNow: readPracticeClock,
  every: (ms, callback) => {
    const timer = setInterval(callback, ms);
    return () => clearInterval(timer);
  },
  after: (ms, callback) => {
    const timer = setTimeout(callback, ms);
    return () => clearTimeout(timer);
  },
  speak: (text, lang, rate) => void speakText(text, { lang, rate }),
  stopSpeech: () => stopSpeech(),
  isListening,
  prepareFeedback: (withSound) => {
    if (withSound) getToneAudioContext();
    // The first item is painted before.
    setTimeout(preparePhrases, 200);
  },
  playTone: (sound) => {
    // Browsers allow sound in answer to a touch. Making the tone takes a slow phone so long that what it goes with is
    // painted first.
    getToneAudioContext();
    requestAnimationFrame(() => setTimeout(() => playToneSound(sound)));
  },
  insertAnchors: insertCalibrationAnchors,
  log: logGEFEvent,
  open: openGEFSession,
  recordResult: recordGEFItemResult,
  recordUnscored: recordGEFUnscoredAnswer,
  recordAdaptiveDecision: recordGEFAdaptiveDecision,
  finalize: finalizeGEFSession,
};
