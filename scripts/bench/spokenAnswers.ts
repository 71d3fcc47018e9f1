import type { TrainingLanguage } from "../../src/core";
import { getAnswerMappingData, getLexicon, stripToneMarks } from "../../src/language";
import { kindOf } from "../../src/language/matching/nameForms";
import { benchSpoken, judgeAll } from "./judgeSpoken";
import { WAYS, type Way } from "./ways";

/** The word of another picture, which nobody would take for this one's: of the same kind, or of another one. */
function pickOther(index: number, lang: TrainingLanguage, isSameKind: boolean): string {
  const words = getLexicon(lang);
  const { word: target, romanization, conceptId } = words[index]!;
  const { asrVariants, commonErrors } = getAnswerMappingData(target, lang);
  const letters = (text: string) => stripToneMarks(text).toLowerCase();
  const taken = new Set([target, ...asrVariants, ...commonErrors]);
  for (let step = 1; ; step++) {
    const { word, romanization: sound, conceptId: other } = words[(index + step * 37) % words.length]!;
    if ((kindOf(other) === kindOf(conceptId)) !== isSameKind) continue;
    const isShared = getAnswerMappingData(word, lang).asrVariants.some((name) => taken.has(name));
    if (!taken.has(word) && !isShared && letters(sound) !== letters(romanization)) return word;
  }
}

/** Puts the names into a way of speaking. */
const fill = (way: string, names: Readonly<Record<string, string>>): string =>
  way.replace(/\{([名别伴])([首尾]?)([^}]*)\}/g, (_, whose, part, pause) => {
    const syllables = [...names[whose]!];
    if (part === "首") return syllables[0]!;
    return (part === "尾" ? syllables.slice(1) : syllables).join(pause);
  });

export const listAnswers = (ways: readonly Way[], lang: TrainingLanguage, every = 1) =>
  getLexicon(lang).flatMap(({ word: target, conceptId, romanization }, index) => {
    if (index % every !== 0) return [];
    const names = { 名: target, 别: pickOther(index, lang, true), 伴: pickOther(index, lang, false) };
    return ways
      .filter((way) => way.lang === lang && conceptId.startsWith(way.of ?? ""))
      .map((way, place) => {
        const said = fill(way.say, names);
        return { ...way, target, conceptId, romanization, said, strict: (index + place) % 2 === 0 };
      });
  });

/** Which answers are judged wrongly. `every` leaves out words: 10 takes each tenth. */
export const findMisjudged = (ways: readonly Way[], lang: TrainingLanguage, isUp: boolean, every: number) =>
  judgeAll(listAnswers(ways, lang, every), lang, isUp);

/** Every word of both lexicons in every way of `ways.ts`, in turn as in a training and as in the assessment. */
export const benchSpokenAnswers = () => benchSpoken("answers", (lang) => listAnswers(WAYS, lang));
