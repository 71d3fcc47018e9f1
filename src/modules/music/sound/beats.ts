/** Equally spaced points on the audio clock. */
export interface Beats {
  /** When the first one is due, in seconds. */
  first: number;
  bpm: number;
  /** Without it they go on until they are stopped. */
  count?: number;
}

type AudioClock = Pick<BaseAudioContext, "currentTime">;

/** Counted from the first beat, not from the one before: small errors never add up. */
export const getBeatTime = ({ first, bpm }: Beats, beat: number): number => first + (beat * 60) / bpm;

/**
 * Calls back as each beat sounds. The page's timers may fire late, and the audio clock may stand still for a while; the
 * next call finds its time again. Returns what ends it.
 */
export function followBeats(clock: AudioClock, beats: Beats, onBeat: (beat: number) => void): () => void {
  const { count = Number.POSITIVE_INFINITY } = beats;
  let next = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const check = () => {
    while (next < count && getBeatTime(beats, next) <= clock.currentTime) onBeat(next++);
    if (next < count) timer = setTimeout(check, (getBeatTime(beats, next) - clock.currentTime) * 1000);
  };
  check();
  return () => clearTimeout(timer);
}
