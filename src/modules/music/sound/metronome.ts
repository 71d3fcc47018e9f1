import { followBeats, getBeatTime } from "./beats";

/** A page in the background gets its timers only once a second. */
const AHEAD_SECONDS = 2;
/** A click that is later than this would be heard beside the beat. */
const TOLERANCE_SECONDS = 0.05;

export function playMetronomeClick(context: BaseAudioContext, at: number, out: AudioNode): void {
  const oscillator = context.createOscillator();
  const volume = context.createGain();
  oscillator.frequency.value = 1000;
  volume.gain.setValueAtTime(0.5, at);
  volume.gain.exponentialRampToValueAtTime(0.001, at + 0.1);
  oscillator.connect(volume).connect(out);
  oscillator.start(at);
  oscillator.stop(at + 0.1);
}

/** Clicks from now on, and tells of each click as it sounds. Returns what stops it. */
export function startMetronome(
  context: BaseAudioContext,
  bpm: number,
  onBeat: (beat: number) => void,
): () => void {
  const beats = { first: context.currentTime, bpm };
  // Taking it away silences the clicks that are scheduled already.
  const out = context.createGain();
  out.connect(context.destination);
  let next = 0;
  const stopFollowing = followBeats(context, beats, (beat) => {
    for (; getBeatTime(beats, next) < context.currentTime + AHEAD_SECONDS; next++) {
      const at = getBeatTime(beats, next);
      if (at > context.currentTime - TOLERANCE_SECONDS) playMetronomeClick(context, at, out);
    }
    onBeat(beat);
  });
  return () => {
    stopFollowing();
    out.disconnect();
  };
}
