/** The model was made for sentences: with more at once it gets worse, and takes much more memory. */
const MOST_SECONDS = 30;
const FRAME_SECONDS = 0.1;

const loudnessOf = (frame) => frame.reduce((sum, sample) => sum + sample * sample, 0);

/** A long story in parts, each cut where the speaker was quietest. */
export function cutAtPauses(samples, sampleRate) {
  const frame = Math.round(FRAME_SECONDS * sampleRate);
  const most = MOST_SECONDS * sampleRate;
  const parts = [];
  let rest = samples;
  while (rest.length > most) {
    let [cut, quietest] = [most, Infinity];
    for (let at = most / 2; at + frame <= most; at += frame) {
      const loudness = loudnessOf(rest.subarray(at, at + frame));
      if (loudness < quietest) [cut, quietest] = [at + frame / 2, loudness];
    }
    parts.push(rest.subarray(0, cut));
    rest = rest.subarray(cut);
  }
  return [...parts, rest];
}
