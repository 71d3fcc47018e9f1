import { computeTextSimilarity, withoutRestarts } from "../../text";
import { inSameWords } from "./words";

const PAUSES = /[\s\p{P}]+/u;
/** Shorter ones may be a word of another sentence: 我，不，想去. */
const SHORTEST_TALK = 3;

/**
 * What was said of a sentence without the talk beside it: "I'd like, don't tell me, some tea. Was that right?" A piece that is much
 * like the sentence is another try at it, and counts; then nothing can be left out. `isThing`: whether a piece only names a thing,
 * which is another answer.
 */
export function withoutTalk(said: string, target: string, isThing: (piece: string) => boolean): string {
  const whole = inSameWords(target);
  const isOwn = (piece: string) => whole.includes(withoutRestarts(piece, whole));
  const pieces = said.split(PAUSES).map(inSameWords);
  const isTalk = (piece: string) =>
    !isThing(piece) && piece.length >= SHORTEST_TALK && computeTextSimilarity(piece, whole) < 0.5;
  return pieces.every((piece) => isOwn(piece) || isTalk(piece)) ? pieces.filter(isOwn).join("") : said;
}
