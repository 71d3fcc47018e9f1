import type { TrainingLanguage } from "@/core";
import { soundAlikeButForTone } from "@/language";
import { withoutPauses, withoutQuestion } from "./pauses";

/** "A cat": what counts a thing isn't part of its name. */
const MEASURE = /^[一呢这那嗰]?[个只条把粒颗头张架件部副块嚿支枝间座](?=.)/;
export const withoutMeasure = (name: string): string => name.replace(MEASURE, "");

/** Names with a character that is read otherwise elsewhere (汤匙), in others that aren't. */
const SOUNDS: Readonly<Record<string, string>> = { 钥匙: "要是", 行李箱: "形李箱" };

/** Whether it only looks like a name that sounds the same: 池 is a homophone of 匙, but not in 钥匙. */
export const isMisread = (said: string, target: string, lang: TrainingLanguage): boolean =>
  SOUNDS[target] !== undefined && said.length === target.length && !soundsSame(said, target, lang);

/** A recognizer can't tell the two apart for sure. */
export const soundsSame = (said: string, target: string, lang: TrainingLanguage): boolean =>
  soundAlikeButForTone(said, (lang === "mandarin" && SOUNDS[target]) || target, lang);

/** Whoever asks for the rest of the name, or says its beginning again, has only begun it: "fire, fire … what is it?" */
export function isBegun(said: string, target: string, lang: TrainingLanguage): boolean {
  const asked = withoutQuestion(said);
  const begun = withoutPauses(asked);
  const syllables = [...begun].map(
    (one) => [...target].find((other) => one === other || soundsSame(one, other, lang)) ?? "",
  );
  const isRepeated = new Set(syllables).size < syllables.length;
  return (
    (isRepeated || asked !== said) &&
    syllables[0] === target[0] &&
    !syllables.includes("") &&
    new Set(syllables).size < new Set(target).size
  );
}
