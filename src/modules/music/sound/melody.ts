import { type Beats, getBeatTime } from "./beats";

/** The only two pitches, in Hz. */
export const NOTE_FREQUENCIES = { C4: 261.6, E4: 329.6 } as const;

/** Of its beat. */
const NOTE_SHARE = 0.4;
const VOICE_DELAY_SECONDS = 0.1;

/** The notes alone, with the voice over them, or with a voice that leaves the second half to the learner. */
export type DemoKind = "tones" | "full" | "fading";

export function playMelodyNote(
  context: BaseAudioContext,
  frequency: number,
  start: number,
  seconds: number,
  out: AudioNode = context.destination,
): void {
  const envelope = context.createGain();
  const { gain } = envelope;
  gain.setValueAtTime(0, start);
  gain.linearRampToValueAtTime(0.3, start + 0.02);
  gain.exponentialRampToValueAtTime(0.1, start + 0.8 * seconds);
  gain.linearRampToValueAtTime(0, start + seconds + 0.1);
  envelope.connect(out);
  for (const [type, detune] of [
    ["sine", 0],
    ["triangle", 0],
    ["triangle", 10],
  ] as const) {
    const oscillator = context.createOscillator();
    oscillator.type = type;
    oscillator.frequency.value = frequency;
    oscillator.detune.value = detune;
    oscillator.connect(envelope);
    oscillator.start(start);
    oscillator.stop(start + seconds + 0.2);
  }
}

function createVolume(context: BaseAudioContext, level: number, out: AudioNode): GainNode {
  const volume = context.createGain();
  volume.gain.value = level;
  volume.connect(out);
  return volume;
}

/** Schedules a phrase as a whole: a low and a high note in turn, one for each clip, and its clip soon after it. */
export function scheduleMelody(
  context: BaseAudioContext,
  clips: readonly (AudioBuffer | null)[],
  beats: Beats,
  kind: DemoKind,
  out: AudioNode,
): void {
  for (const [place, clip] of clips.entries()) {
    const at = getBeatTime(beats, place);
    const isFaded = kind === "fading" && place >= clips.length / 2;
    const frequency = place % 2 === 0 ? NOTE_FREQUENCIES.C4 : NOTE_FREQUENCIES.E4;
    const note = createVolume(context, isFaded ? 0.2 : 0.6, out);
    playMelodyNote(context, frequency, at, (NOTE_SHARE * 60) / beats.bpm, note);
    if (!clip || kind === "tones" || isFaded) continue;
    const voice = context.createBufferSource();
    voice.buffer = clip;
    voice.connect(out);
    voice.start(at + VOICE_DELAY_SECONDS);
  }
}
