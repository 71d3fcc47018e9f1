import {
  beginTraining,
  createListeners,
  getCurrentUser,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingOwner,
} from "@/core";
import type { Level } from "@/core/ui";
import { createRecording, type RecordingState } from "@/modules/shared";
import { createAudioRecorder, getServices, playBlobAudio, stopBlobAudio, stopSpeech } from "@/speech";
import { buildMusicRecord, type MusicScores } from "../record";
import { setAudioSession } from "../sound/audioSession";
import type { DemoKind } from "../sound/melody";
import type { MusicSound } from "../sound/musicSound";
import { judgeMITStep } from "./judging";
import type { MITPhrase } from "./phrases.bank";
import { MIT_PROTOCOLS } from "./protocol";
import { closeLine, type MITAttempt, type MITAttemptDimensions, type MITLine } from "./scores";

export interface MITState {
  level: Level;
  /** Null while the learner chooses one. */
  phrase: MITPhrase | null;
  /** "closed": all steps are done, and the result isn't saved yet. */
  view: "step" | "closed" | "summary";
  stepIndex: number;
  recording: RecordingState;
  isScoring: boolean;
  /** The latest attempt, until the learner accepts its score or goes back to it. */
  offered: MITAttempt | null;
  /** No service could judge this recording; it waits for another try. */
  isUnjudged: boolean;
  /** Nor is a cry for help judged: it is answered. */
  isCare: boolean;
  /** Those of this phrase, as they were said: then its summary doesn't cheer. */
  cries: readonly string[];
  /** So it was with a recording of this phrase, and none has been judged since. */
  wasUnjudged: boolean;
  /** Then there was one, and the phrase is kept without a score. */
  wasSung: boolean;
  stepScores: readonly number[];
  /** Every scored attempt, accepted or not. */
  attempts: readonly MITAttemptDimensions[];
  /** Null when no step has a score. */
  line: MITLine | null;
  /** Why nothing is being recorded. */
  microphoneFailure: unknown;
  /** Somebody ended a phrase without a single score. */
  lacksScore: boolean;
}

const NEW_STEP = {
  offered: null,
  isUnjudged: false,
  isCare: false,
  isScoring: false,
  microphoneFailure: null,
};
const NEW_PHRASE: Omit<MITState, "level" | "phrase" | "recording"> = {
  ...NEW_STEP,
  view: "step",
  stepIndex: 0,
  wasUnjudged: false,
  wasSung: false,
  cries: [],
  stepScores: [],
  attempts: [],
  line: null,
  lacksScore: false,
};

const toMusicScores = ({
  score,
  pronunciationErrors,
  lexicalErrors,
  attentionErrors,
  ...dimensions
}: MITLine): MusicScores => ({
  totalScore: score,
  ...dimensions,
  errorDimensions: { pronunciationErrors, lexicalErrors, attentionErrors },
});

export const getMITText = ({ text, textHK }: MITPhrase, language: TrainingLanguage): string =>
  language === "cantonese" ? textHK : text;

const SERVICES = {
  now: readPracticeClock,
  getUser: (): TrainingOwner | null => getCurrentUser(),
  openRecorder: createAudioRecorder,
  judge: judgeMITStep,
  isHeard: () => getServices().speech === "ready",
  begin: beginTraining,
};

interface MITOptions {
  language: TrainingLanguage;
  sessionId: string;
  bpm: number;
  sound: MusicSound;
}

/** Melodic intonation, from the choice of a phrase to its result, and again. */
export function createMITSession(
  { language, sessionId, bpm, sound }: MITOptions,
  given: Partial<typeof SERVICES> = {},
) {
  const { now, getUser, openRecorder, judge, isHeard, begin } = { ...SERVICES, ...given };
  const running = begin();
  const { subscribe, tellListeners } = createListeners();
  let startedAt = now();
  /** Whoever chose the phrase; who was signed out in another tab goes on practising under the own name. */
  let owner: TrainingOwner | null = null;
  /** A score counts only while this is still the number that its judgement began with. */
  let latestJudgement = 0;

  const recording = createRecording(
    () => ({
      onEnd: sound.stopAllMusicSound,
      onFailure: (microphoneFailure) => {
        console.error("[MusicTherapy] Recording failed:", microphoneFailure);
        sound.stopAllMusicSound();
        update({ microphoneFailure });
      },
    }),
    async (callbacks) => {
      const recorder = await openRecorder(callbacks);
      const { demo, isRecordedInSilence } = getStep();
      // The learner sings along, so the recording waits until the melody is about to begin.
      if (!isRecordedInSilence && !callbacks.signal?.aborted) await playDemo(demo);
      return recorder;
    },
  );

  let state: MITState = { level: 1, phrase: null, recording: recording.getState(), ...NEW_PHRASE };
  recording.subscribe(() => update({ recording: recording.getState() }));

  function update(change: Partial<MITState>): void {
    state = { ...state, ...change };
    tellListeners();
  }

  const getStep = () => MIT_PROTOCOLS[state.stepIndex]!;
  const getText = () => (state.phrase ? getMITText(state.phrase, language) : "");
  const playDemo = (kind: DemoKind) => sound.playMITDemo(getText(), language, bpm, kind);

  /** Nothing of a step may reach into the next one: no sound, no open microphone, no late score. */
  function dropAttempt(): void {
    latestJudgement++;
    recording.close();
    recording.discard();
    stopBlobAudio();
    sound.stopAllMusicSound();
  }

  function goTo(change: Partial<MITState>): void {
    dropAttempt();
    update({ ...NEW_STEP, ...change });
  }

  /** Back to the choice of a phrase, at the lowest level. */
  function resetMITSession(change: Partial<MITState> = {}): void {
    goTo({ ...NEW_PHRASE, phrase: null, level: 1, ...change });
    startedAt = now();
  }

  /** Nothing when nothing was sung, or what was sung still has to be judged. */
  function buildRecord(line: MITLine | null) {
    const { cries, wasSung } = state;
    if (!line && cries.length === 0 && !wasSung) return undefined;
    const run = { language, sessionId, seconds: Math.round((now() - startedAt) / 1000) };
    return buildMusicRecord("MIT", "第1句", run, line && toMusicScores(line), cries);
  }

  function saveMITSession(): void {
    const { line } = state;
    const record = buildRecord(line);
    if (record) running.save(record, owner);
    if (line) update({ view: "summary" });
    else resetMITSession({ lacksScore: !state.wasUnjudged });
  }

  const getScores = () => (state.offered ? [...state.stepScores, state.offered.score] : state.stepScores);

  /** Steps that are missing count like skipped ones. */
  const closeSoFar = () => closeLine(getScores(), state.attempts);

  function keepSoFar(): void {
    const record = buildRecord(closeSoFar());
    if (record) running.keep({ record }, owner);
    else running.drop();
  }

  /** Whoever leaves a phrase before its end has sung what was scored until then. Should they go on, that is a new record. */
  function saveSoFar(): void {
    const record = state.view === "step" && buildRecord(closeSoFar());
    if (!record) return;
    running.save(record, owner);
    startedAt = now();
    update({ offered: null, stepScores: [], attempts: [], cries: [], wasSung: false });
  }

  return {
    getState: () => state,
    subscribe,

    chooseLevel: (level: Level) => update({ level }),

    choosePhrase(phrase: MITPhrase): void {
      owner = getUser() ?? owner;
      goTo({ ...NEW_PHRASE, phrase });
    },

    leavePhrase(): void {
      saveSoFar();
      goTo({ ...NEW_PHRASE, phrase: null });
    },

    playMITStepDemo(): void {
      setAudioSession("playback");
      void playDemo(getStep().demo);
    },

    toggleMITRecording(): void {
      if (state.recording.phase === "recording") {
        recording.stop();
        return;
      }
      // Phones let a page sound only if it asks at the press itself, and the microphone's question takes longer.
      sound.getMusicAudioContext();
      stopSpeech();
      update(NEW_STEP);
      setAudioSession("auto");
      void recording.start();
    },

    playRecording(): void {
      sound.stopAllMusicSound();
      if (state.recording.clip) playBlobAudio(state.recording.clip);
    },

    retryRecording: () => goTo({}),

    async scoreMITStep(): Promise<void> {
      const { clip } = state.recording;
      if (!clip || state.isScoring) return;
      const mine = ++latestJudgement;
      update({ isScoring: true, isUnjudged: false, isCare: false });
      let attempt: MITAttempt | string | null = null;
      try {
        attempt = await judge({
          recording: clip,
          text: getText(),
          action: getStep().action,
          language,
          sessionId,
        });
      } catch (error) {
        console.error("[MusicTherapy] Scoring failed:", error);
      }
      if (mine !== latestJudgement) return;
      if (typeof attempt === "string") {
        // Handed in again, it could only be answered again.
        recording.discard();
        update({ isScoring: false, isCare: true, wasUnjudged: true, cries: [...state.cries, attempt] });
        keepSoFar();
      } else if (attempt) {
        const attempts = [...state.attempts, attempt.dimensions];
        update({ isScoring: false, wasUnjudged: false, wasSung: false, offered: attempt, attempts });
        keepSoFar();
      } else {
        update({ isScoring: false, isUnjudged: true, wasUnjudged: true, wasSung: true });
        keepSoFar();
      }
    },

    /** Back to the recording: it may be scored again, made anew or left without a score. */
    withdrawScore(): void {
      update({ offered: null });
      keepSoFar();
    },

    /** On to the next step, with the offered score if there is one; after the last step the phrase is done. */
    advanceMITStep(): void {
      const stepScores = getScores();
      if (!isHeard()) update({ wasUnjudged: true, wasSung: state.wasSung || state.recording.clip !== null });
      if (state.stepIndex < MIT_PROTOCOLS.length - 1) {
        goTo({ stepScores, stepIndex: state.stepIndex + 1 });
      } else {
        goTo({ stepScores, view: "closed", line: closeSoFar() });
      }
    },

    saveMITSession,
    resetMITSession: () => resetMITSession(),
    closeNotice: () => update({ microphoneFailure: null, lacksScore: false }),

    /** The page closes, in whatever way. */
    close(): void {
      dropAttempt();
      if (state.view === "closed" && buildRecord(state.line)) saveMITSession();
      else saveSoFar();
    },
  };
}

export type MITSession = ReturnType<typeof createMITSession>;
