import type { TrainingLanguage } from "@/core";
import { createListeners } from "@/core";
import { generateSpeech, stopBlobAudio, stopSpeech } from "@/speech";
import { setAudioSession } from "./audioSession";
import { followBeats } from "./beats";
import { type DemoKind, scheduleMelody } from "./melody";
import { createVoiceClips } from "./voiceClips";

/** Between the scheduling of a phrase and its first note. */
const LEAD_SECONDS = 0.1;
/** Between the last beat of a phrase and the end of its demo. */
const TAIL_MS = 500;

export interface MusicSoundState {
  /** From the request for the voice to the last note. */
  isDemoPlaying: boolean;
  /** The place of the syllable that sounds; null before the first and after the last. */
  syllable: number | null;
}

const SILENCE: MusicSoundState = { isDemoPlaying: false, syllable: null };

const SERVICES = {
  createContext: () => new AudioContext(),
  generateSpeech,
  /** Two voices at once would be understood by nobody. */
  silenceOthers: () => {
    stopSpeech();
    stopBlobAudio();
  },
};

/** All that one opening of the music page lets be heard. */
export function createMusicSound(given: Partial<typeof SERVICES> = {}) {
  const { createContext, silenceOthers, ...services } = { ...SERVICES, ...given };
  const loadVoiceClips = createVoiceClips(services.generateSpeech);
  const { subscribe, tellListeners } = createListeners();
  let context: AudioContext | undefined;
  let state = SILENCE;
  /** Ends the latest demo, also one that still waits for its voice. */
  let demo = new AbortController();

  function update(next: MusicSoundState): void {
    state = next;
    tellListeners();
  }

  /** Browsers keep it suspended until a press, and phones suspend it again for a call: ask for it at each press. */
  function getMusicAudioContext(): AudioContext {
    context ??= createContext();
    if (context.state !== "running") context.resume().catch(() => {});
    return context;
  }

  function stopAllMusicSound(): void {
    demo.abort();
    if (state !== SILENCE) update(SILENCE);
  }

  return {
    getState: () => state,
    subscribe,
    getMusicAudioContext,
    stopAllMusicSound,

    /** Resolves once the whole phrase is scheduled: with false, if it was stopped before that. */
    async playMITDemo(
      text: string,
      language: TrainingLanguage,
      bpm: number,
      kind: DemoKind,
    ): Promise<boolean> {
      const audio = getMusicAudioContext();
      stopAllMusicSound();
      silenceOthers();
      demo = new AbortController();
      const { signal } = demo;
      update({ isDemoPlaying: true, syllable: null });
      const loading = loadVoiceClips(text, language, audio, () => !signal.aborted);
      // Notes need no voice. It is fetched all the same: the next step will want it at once.
      const clips = kind === "tones" ? [...text].map(() => null) : await loading;
      if (signal.aborted) return false;

      const out = audio.createGain();
      out.connect(audio.destination);
      const beats = { first: audio.currentTime + LEAD_SECONDS, bpm, count: clips.length };
      scheduleMelody(audio, clips, beats, kind, out);
      const stopFollowing = followBeats(audio, beats, (syllable) =>
        update({ isDemoPlaying: true, syllable }),
      );
      const end = () => {
        stopFollowing();
        update(SILENCE);
      };
      const timer = setTimeout(end, (clips.length * 60_000) / bpm + TAIL_MS);
      signal.addEventListener("abort", () => {
        clearTimeout(timer);
        stopFollowing();
        out.disconnect();
      });
      return true;
    },

    close(): void {
      stopAllMusicSound();
      setAudioSession("auto");
      void context?.close();
      context = undefined;
    },
  };
}

export type MusicSound = ReturnType<typeof createMusicSound>;
