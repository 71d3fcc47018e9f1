/** Between two characters that are said in one breath there is less. */
const LEAST_SECONDS = 0.6;
/** Who speaks slowly pauses after every word, and within words, too: only a clearly longer pause parts anything. */
const TIMES_THE_USUAL = 1.6;
/** Nobody speaks more slowly than that. Who only pauses longer, as in "a cat … no … a dog", searches for words. */
const SLOWEST_SECONDS = 0.95;

/** What was heard, with a comma for each pause. `tokens`: `{ text, at }` with the second in which each one began. */
export function writeDown(tokens) {
  const gaps = tokens.map(({ at }, place) => at - (tokens[place - 1]?.at ?? at));
  // In a short answer every second gap may be a pause.
  const usual = gaps.slice(1).sort((a, b) => a - b)[Math.floor((gaps.length - 2) / 3)] ?? 0;
  const pause = Math.max(LEAST_SECONDS, TIMES_THE_USUAL * Math.min(SLOWEST_SECONDS, usual));
  return tokens
    .map(({ text }, place) => (gaps[place] >= pause ? `，${text.trimStart()}` : text))
    .join("")
    .trim();
}
