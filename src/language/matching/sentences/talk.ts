import { computeTextSimilarity, withoutRestarts } from "../../text";
import { inSameWords } from "./words";

const PAUSES = /[\s\p{P}]+/u;
/** Shorter ones may be a word of another sentence: 我，不，想去. */
const SHORTEST_TALK = 3;

/** What is left of 错了 */
const WRONG_ENDING = /^[了咗](?=[\s\p{P}])/u;
/** "It's tea", "it should be tea" */
const SAYING = /^(?:应该)?[是系]/;
/** Coughing and laughing are no words either: 咳咳 */
const NOISE = /^(.)\1+$/u;

/**
 * What was said of a sentence up to each pause, without the talk beside it: "I'd like, don't tell me, some tea. Was that right?"
 * A piece that is much like the sentence is another try at it, and counts. `takenBack`: what was said before the last "no", which
 * the rest may go on from: "I'd like some milk, no, tea". `isThing`: whether a piece only names a thing, which is another answer.
 */
export function listWithoutTalk(
  said: string,
  target: string,
  takenBack = "",
  isThing: (piece: string) => boolean = () => false,
): string[] {
  const whole = inSameWords(target);
  const isOwn = (piece: string) => whole.includes(withoutRestarts(piece, whole));
  const pieces = said
    .replace(WRONG_ENDING, "")
    .split(PAUSES)
    .map(inSameWords)
    .map((piece) => (isOwn(piece) ? piece : piece.replace(SAYING, "")))
    .filter(Boolean);
  const isTalk = (piece: string) =>
    NOISE.test(piece) ||
    (!isThing(piece) && piece.length >= SHORTEST_TALK && computeTextSimilarity(piece, whole) < 0.5);
  if (!pieces.every((piece) => isOwn(piece) || isTalk(piece))) return [];
  const own = pieces.filter(isOwn);
  const begun = inSameWords(takenBack);
  const goesOn = (text: string) =>
    isOwn(pieces[0]!) && whole.endsWith(text) && begun.includes(whole.slice(0, -text.length));
  return own
    .map((_, place) => own.slice(0, place + 1).join(""))
    .map((text) => (begun && goesOn(text) ? whole : text));
}
