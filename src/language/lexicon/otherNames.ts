import type { TrainingLanguage } from "@/core";
import { getLexicon, getLexiconEntry } from "./lookup";
import { OTHER_NAMES } from "./otherNames.bank";

const standardWords = new Map<string, string>();

/** The recogniser often writes the standard word for a Cantonese one: 吃饭 for 食飯. */
function getStandardWord(word: string): readonly string[] {
  if (standardWords.size === 0) {
    const own = new Set(getLexicon("cantonese").map((entry) => entry.word));
    for (const { conceptId, word: cantonese } of getLexicon("cantonese")) {
      const standard = getLexiconEntry(conceptId, "mandarin")?.word;
      // What is another thing in Cantonese stays that.
      if (standard && !own.has(standard)) standardWords.set(cantonese, standard);
    }
  }
  const standard = standardWords.get(word);
  return standard ? [standard] : [];
}

/** The other names of a word's thing. */
export function getOtherNames(word: string, lang: TrainingLanguage): readonly string[] {
  const names = OTHER_NAMES[lang];
  const listed = Object.hasOwn(names, word) ? names[word]!.split(" ") : [];
  return lang === "cantonese" ? [...listed, ...getStandardWord(word)] : listed;
}
