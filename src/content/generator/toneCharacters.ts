import { getLexicon } from "@/language";
import { CONCEPT_BANK, EXCLUDED_CONCEPT_IDS } from "../concepts";
import { once } from "./once";
import type { ToneItem } from "./types";

const TONE_MARKS = ["āēīōūǖ", "áéíóúǘ", "ǎěǐǒǔǚ", "àèìòùǜ"];
/** Above the ids of the hand-written characters. */
const FIRST_ID = 1000;

/** 1 to 4, or 0 for a syllable without a tone mark. */
export const toneOfPinyinSyllable = (syllable: string): number =>
  TONE_MARKS.findIndex((vowels) => [...vowels].some((vowel) => syllable.includes(vowel))) + 1;

/** The first character of every Mandarin word, with its tone. */
export const generateToneCharacterItems = once((): readonly ToneItem[] => {
  const levels = new Map(CONCEPT_BANK.map((concept) => [concept.id, concept.difficulty]));
  const items: (ToneItem & { conceptId: string })[] = [];
  for (const { conceptId, word, romanization } of getLexicon("mandarin")) {
    const [char] = word;
    const [pinyin] = romanization.trim().split(/\s+/);
    const level = levels.get(conceptId);
    // "VR glasses" and "X-ray" begin with a letter, which has no tone to practise.
    if (!char || !/\p{Script=Han}/u.test(char) || !pinyin || !level) continue;
    const id = FIRST_ID + items.length;
    items.push({ id, conceptId, char, pinyin, tone: toneOfPinyinSyllable(pinyin), level });
  }
  // Left out last: the others keep their ids.
  return items.flatMap(({ conceptId, ...item }) => (EXCLUDED_CONCEPT_IDS.has(conceptId) ? [] : item));
});
