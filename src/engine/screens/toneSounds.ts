/*
 * Plays short signals built from oscillators, without any sound files. `playToneSound` looks up
 * the notes of an id, fetches the one shared audio context and schedules all notes ahead on its
 * clock. The context is created at the first call, not at import; if that fails, the player stays
 * silent and callers notice nothing. Tests pass their own factory to `createTonePlayer`.
 */
import type { GEFToneSoundId } from "../types";

/**
 * `startTime` counts from the start of the sound, not on the context's clock.
 */
type Note = { frequency: number; startTime: number; duration: number; gain: number; type: OscillatorType };

/** Frequency in Hz, start and duration in seconds, peak gain. */
type NoteRow = readonly [frequency: number, startTime: number, duration: number, gain: number];

const notes = (type: OscillatorType, rows: readonly NoteRow[]): readonly Note[] =>
  rows.map(([frequency, startTime, duration, gain]) => ({ frequency, startTime, duration, gain, type }));

/**
 * Notes may overlap: in `correct_ding` the second starts at 0.06 s while the first lasts until
 * 0.12 s. `model_play` is silent on purpose of its empty list, yet the type demands an entry for
 * each id.
 */
export const TONE_SOUNDS: Readonly<Record<GEFToneSoundId, readonly Note[]>> = {
  correct_ding: notes("sine", [
    [523.25, 0, 0.12, 0.3],
    [659.25, 0.06, 0.15, 0.25],
  ]),
  correct_chime: notes("sine", [
    [523.25, 0, 0.1, 0.25],
    [659.25, 0.08, 0.1, 0.25],
    [783.99, 0.16, 0.15, 0.2],
  ]),
  encourage_soft: notes("sine", [[440, 0, 0.15, 0.15]]),
  hint_appear: notes("sine", [[349.23, 0, 0.1, 0.12]]),
  timeout_gentle: notes("sine", [[196, 0, 0.2, 0.1]]),
  model_play: [],
  session_complete: notes("sine", [
    [261.63, 0, 0.15, 0.2],
    [329.63, 0.12, 0.15, 0.2],
    [392, 0.24, 0.15, 0.2],
    [523.25, 0.36, 0.3, 0.25],
  ]),
  streak_3: notes("sine", [
    [523.25, 0, 0.08, 0.2],
    [587.33, 0.07, 0.08, 0.22],
    [659.25, 0.14, 0.12, 0.25],
  ]),
  streak_5: notes("sine", [
    [523.25, 0, 0.06, 0.2],
    [587.33, 0.05, 0.06, 0.2],
    [659.25, 0.1, 0.06, 0.22],
    [698.46, 0.15, 0.06, 0.22],
    [783.99, 0.2, 0.15, 0.28],
  ]),
  level_up: notes("triangle", [
    [261.63, 0, 0.2, 0.2],
    [329.63, 0.1, 0.2, 0.22],
    [392, 0.2, 0.2, 0.24],
    [523.25, 0.3, 0.25, 0.28],
  ]),
};

function createAudioContext(): AudioContext {
  // Older WebKit browsers know just the prefixed name. With neither, `new` throws, and
  // `getToneAudioContext` catches that.
  const Context =
    window.AudioContext ?? (window as { webkitAudioContext?: typeof AudioContext }).webkitAudioContext;
  return new Context();
}

function scheduleNote(context: AudioContext, note: Note) {
  const start = context.currentTime + note.startTime;
  const oscillator = context.createOscillator();
  const volume = context.createGain();
  oscillator.type = note.type;
  oscillator.frequency.setValueAtTime(note.frequency, start);
  // Starting from zero avoids the click of a sudden onset.
  volume.gain.setValueAtTime(0, start);
  volume.gain.linearRampToValueAtTime(note.gain, start + 0.01);
  // Holds the peak until 60% of the note; without this point the fade would begin right after the
  // rise. Notes shorter than about 0.017 s would place it before the rise has ended.
  volume.gain.setValueAtTime(note.gain, start + note.duration * 0.6);
  // An exponential ramp cannot reach zero, so it ends just above it.
  volume.gain.exponentialRampToValueAtTime(0.001, start + note.duration);
  oscillator.connect(volume).connect(context.destination);
  oscillator.start(start);
  oscillator.stop(start + note.duration + 0.05);
}

export function createTonePlayer(createContext: () => AudioContext = createAudioContext) {
  // Null once the device has refused: asking again would only fail again.
  let shared: AudioContext | null | undefined;

  function getToneAudioContext(): AudioContext | null {
    // `undefined` means not tried yet, `null` means refused; a plain falsy check would mix them
    // up.
    if (shared === undefined) {
      try {
        shared = createContext();
      } catch {
        shared = null;
      }
    }
    // Browsers keep sound suspended until the page has been touched.
    if (shared?.state === "suspended") shared.resume().catch(() => {});
    return shared;
  }

  function playToneSound(id: GEFToneSoundId) {
    // The own-property check keeps unknown ids, and inherited names such as "toString", from
    // yielding something that isn't a list of notes.
    const sound = Object.hasOwn(TONE_SOUNDS, id) ? TONE_SOUNDS[id] : [];
    const context = getToneAudioContext();
    if (context) for (const note of sound) scheduleNote(context, note);
  }

  return { getToneAudioContext, playToneSound };
}

/**
 * The mark lets a bundler drop the player where neither function is used.
 */
export const { getToneAudioContext, playToneSound } = /* @__PURE__ */ createTonePlayer();
