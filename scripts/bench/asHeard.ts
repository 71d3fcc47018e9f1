import { Converter } from "opencc-js";
import { asHongKongWrites } from "../../server/recogniser/hongKong.mjs";
import { writeDown } from "../../server/recogniser/writeDown.mjs";
import type { TrainingLanguage } from "../../src/core";

const SECONDS = { word: 0.25, longPause: 1.5, pause: 0.6 };
const PIECES = /(?<word>[a-z']+|[\p{L}\p{N}])|(?<longPause>…+|\.{3,}|—+)|(?<pause>[^\p{L}\p{N}…—]+)/giu;

const simplify = Converter({ from: "hk", to: "cn" });

/** The times at which the recogniser would hear each character. */
function timeTokens(said: string) {
  let at = 0;
  return [...said.matchAll(PIECES)].flatMap(({ 0: piece, groups = {} }) => {
    const token = { text: /[a-z]/i.test(piece) ? ` ${piece.toLowerCase()}` : piece, at };
    at += groups.word ? SECONDS.word : groups.longPause ? SECONDS.longPause : SECONDS.pause;
    return groups.word ? [token] : [];
  });
}

/**
 * What the server's own recogniser writes for a text that is said: no marks but commas, for pauses. "……" is a long one; "·", a
 * comma or any other mark is a short one, as slow speakers make everywhere.
 */
export function writeAsHeard(said: string, lang: TrainingLanguage): string {
  if (lang === "mandarin") return writeDown(timeTokens(said));
  return asHongKongWrites(writeDown(timeTokens(simplify(said))));
}
