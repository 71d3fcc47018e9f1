import { customPinyin, pinyin } from "pinyin-pro";
import { customize } from "to-jyutping";
import { CANTONESE_LEXICON, type LexiconEntry, MANDARIN_LEXICON } from "../../src/language/lexicon";
import { OWN_JYUTPING } from "./cantonese.readings";
import { LIGHT_ENDINGS, OWN_READINGS, PARTICLES } from "./mandarin.readings";

/** Characters that stand together; what is between them, the synthesizer reads by itself. */
const CHINESE = /\p{Script=Han}+/gu;
const isChinese = ({ word }: LexiconEntry) => /^\p{Script=Han}+$/u.test(word);
const toTable = (entries: readonly LexiconEntry[]) =>
  Object.fromEntries(entries.map(({ word, romanization }) => [word, romanization]));

const readPinyin = (words: string) => pinyin(words, { type: "array", toneType: "num" });

/** Learners see these readings beside the word, so they hear the same. */
const mandarinWords = MANDARIN_LEXICON.filter(isChinese).filter(
  ({ word, romanization }) => pinyin(word) !== romanization,
);
const lightEndings = LIGHT_ENDINGS.split(" ").map((word) => {
  const syllables = pinyin(word, { type: "array" });
  const last = pinyin(word, { type: "array", toneType: "none" }).at(-1)!;
  return [word, [...syllables.slice(0, -1), last].join(" ")];
});
customPinyin({ ...toTable(mandarinWords), ...Object.fromEntries(lightEndings), ...OWN_READINGS });

/** A single character may be read otherwise alone than in a word: 糖 and 砂糖. */
const cantoneseWords = toTable(CANTONESE_LEXICON.filter(isChinese));
const cantonese = customize({
  ...Object.fromEntries(Object.entries(cantoneseWords).filter(([word]) => [...word].length > 1)),
  ...OWN_JYUTPING,
});

/** The synthesizer takes xiong, qiong and jiong for English, so it is given their sounds. */
const IONG_INITIALS: Readonly<Record<string, string>> = { x: "S;", q: "tS;h", j: "tS;" };
const IONG_TONES = ["", "55", "35", "214", "51"];

function spellPinyin(syllable: string): string {
  const iong = /^([xqj])iong([1-4])$/.exec(syllable);
  if (iong) return `[[${IONG_INITIALS[iong[1]!]}j'ong${IONG_TONES[Number(iong[2])]}]]`;
  return syllable.replace("ü", "v").replace("0", "5");
}

/** Syllables without a vowel, 唔 and 五, would lose their tone. */
const spellJyutping = (syllable: string): string =>
  syllable.replace(
    /^(h?)(m|ng)([1-6])$/,
    (_, h, sound, tone) => `[[${h}'${sound === "m" ? "m-" : sound}${tone}]]`,
  );

/** As Hong Kong says them: the synthesizer would take them for Jyutping. */
// biome-ignore format: a table reads better in rows
const LATIN: Readonly<Record<string, string>> = {
  BB: "bi4 bi1", Sir: "soe4",
  A: "ei1", B: "bi1", C: "si1", D: "di1", E: "ji1", F: "e1 fu4", G: "zi1", H: "ik1 cyu4", I: "aai1", J: "zei1",
  K: "kei1", L: "e1 lou4", M: "em1", N: "en1", O: "ou1", P: "pi1", Q: "kiu1", R: "aa1 lou4", S: "e1 si4",
  T: "ti1", U: "ju1", V: "wi1", W: "dat1 biu1", X: "ik1 si4", Y: "waai1", Z: "ji1 set6",
};

const readJyutping = (words: string) =>
  cantonese.getJyutpingList(words).flatMap(([character, jyutping]) => (jyutping ?? character).split(" "));

const READERS = {
  zh: (text: string) =>
    text
      .replace(PARTICLES, "的")
      .replace(CHINESE, (words) => ` ${readPinyin(words).map(spellPinyin).join(" ")} `),
  yue: (text: string) =>
    text
      .replace(/BB|Sir|[A-Z]/g, (letters) => ` ${LATIN[letters]} `)
      .replace(CHINESE, (words) => {
        const syllables = cantoneseWords[words]?.split(" ") ?? readJyutping(words);
        return ` ${syllables.map(spellJyutping).join(" ")} `;
      }),
};

/** The text in syllables with their tones. Of characters the synthesizer knows too few, and it mistakes many tones. */
export function toReadings(text: string, language: keyof typeof READERS): string {
  // Double brackets would be taken for sounds.
  return READERS[language](text.replace(/[[\]]/g, " ")).replace(/ +/g, " ").trim();
}
