import { Converter } from "opencc-js";
import { asHongKongWrites } from "../../server/recogniser/hongKong.mjs";
import { writeDown } from "../../server/recogniser/writeDown.mjs";
import type { TrainingLanguage } from "../../src/core";

const SYLLABLE_SECONDS = 0.25;
/** How long somebody says nothing at these marks. Others can't be heard. */
const PAUSES: readonly (readonly [marks: RegExp, seconds: number])[] = [
  [/^(?:…+|\.{3,}|—+)/u, 1.5],
  [/^·/u, 0.6],
];
const WORD = /^(?:[a-z']+|[\p{L}\p{N}])/iu;

const simplify = Converter({ from: "hk", to: "cn" });

/** The times at which the recogniser would hear each character. */
function timeTokens(said: string) {
  const tokens: { text: string; at: number }[] = [];
  let at = 0;
  for (let rest = said; rest; ) {
    const [marks, seconds = 0] = PAUSES.find(([pause]) => pause.test(rest)) ?? [];
    const word = marks ? undefined : WORD.exec(rest)?.[0];
    if (word) tokens.push({ text: /[a-z]/i.test(word) ? ` ${word.toLowerCase()}` : word, at });
    at += word ? SYLLABLE_SECONDS : seconds;
    rest = rest.slice((marks?.exec(rest)?.[0] ?? word ?? rest[0]!).length);
  }
  return tokens;
}

/**
 * What the server's own recogniser writes for a text that is said: no marks but commas, for pauses. "……" is a long one, and "·" one
 * that slow speakers make everywhere.
 */
export function writeAsHeard(said: string, lang: TrainingLanguage): string {
  if (lang === "mandarin") return writeDown(timeTokens(said));
  return asHongKongWrites(writeDown(timeTokens(simplify(said))));
}
