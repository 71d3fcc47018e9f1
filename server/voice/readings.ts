import { convert, customPinyin, pinyin } from "pinyin-pro";
import { customize } from "to-jyutping";
import { CANTONESE_CONTEXTS, OWN_JYUTPING } from "./cantonese.readings";
import { type ContextRow, countCharacters, readByContext } from "./contexts";
import { DOUBLED_VERB, LIGHT_ENDINGS, MANDARIN_CONTEXTS, OWN_READINGS } from "./mandarin.readings";
import { writeOutNumbers } from "./numbers";
import { SHOWN_JYUTPING, SHOWN_PINYIN } from "./shownReadings";

/** Characters that stand together; what is between them, the synthesizer reads by itself. */
const CHINESE = /\p{Script=Han}+/gu;

/** Doubled, as in 清清楚楚, they keep all their tones. */
const lightEndings = LIGHT_ENDINGS.split(" ").flatMap((word) => {
  const [first, last] = pinyin(word, { type: "array" });
  const light = pinyin(word, { type: "array", toneType: "none" })[1];
  return [
    [word, `${first} ${light}`],
    [word.replace(/./g, "$&$&"), `${first} ${first} ${last} ${last}`],
  ];
});
customPinyin({
  ...Object.fromEntries(SHOWN_PINYIN.filter(([text, reading]) => pinyin(text) !== reading)),
  ...Object.fromEntries(lightEndings),
  ...OWN_READINGS,
});

/** A single character may be read otherwise alone than in a word: 糖 and 砂糖. */
const cantonese = customize({
  ...Object.fromEntries(SHOWN_JYUTPING.filter(([text]) => [...text].length > 1)),
  ...OWN_JYUTPING,
});

/** The synthesizer takes xiong, qiong and jiong for English, so it is given their sounds. */
const IONG_INITIALS: Readonly<Record<string, string>> = { x: "S;", q: "tS;h", j: "tS;" };
const IONG_TONES = ["", "55", "35", "214", "51"];

function spellPinyin(syllable: string): string {
  const iong = /^([xqj])iong([1-4])$/.exec(syllable);
  if (iong) return `[[${IONG_INITIALS[iong[1]!]}j'ong${IONG_TONES[Number(iong[2])]}]]`;
  // The light tone is 0 in the dictionary, and nothing where a reading was written by hand.
  return syllable.replace("ü", "v").replace(/(?<!\d)$|0$/, "5");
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

type Bend = (word: readonly string[], at: number, readings: readonly string[]) => string | undefined;

/** 不 and 一 take their tone from the next syllable, which the context may have changed. Before a light one the dictionary knows. */
const beforeNext: Bend = (word, at, readings) => {
  const next = readings[at + 1]?.at(-1) ?? "";
  if (!"不一".includes(word[at]!) || !/^(bu|yi)[24]$/.test(readings[at]!) || !/[1-4]/.test(next)) return;
  return `${readings[at]!.slice(0, 2)}${next === "4" ? 2 : 4}`;
};

/** 圓圓哋 is only roundish: its end rises. */
const roundish: Bend = (word, at, readings) => {
  const isDoubled = (end: number) => word[end] === "哋" && end > 1 && word[end - 1] === word[end - 2];
  if (isDoubled(at)) return "dei2";
  return isDoubled(at + 1) ? readings[at]!.replace(/[2-6]$/, "2") : undefined;
};

/** 看看 ends lightly; what is low before it rises, as before the full tone. */
const doubledVerb: Bend = (word, at, readings) => {
  const starts = Array.from(word.join("").matchAll(DOUBLED_VERB), ({ index }) => index);
  if (starts.includes(at - 1)) return readings[at]!.replace(/\d$/, "5");
  return starts.includes(at) ? readings[at]!.replace("3", "2") : undefined;
};

type Reader = {
  /** Texts that bring their own reading. */
  shown: ReadonlyMap<string, string>;
  prepare?: (text: string) => string;
  /** One reading a character. */
  read: (words: string) => string[];
  contexts: readonly ContextRow[];
  /** The tones that syllables take among others. */
  bends: readonly Bend[];
  spell: (syllable: string) => string;
};

const READERS: Readonly<Record<"zh" | "yue", Reader>> = {
  zh: {
    shown: new Map(
      SHOWN_PINYIN.map(([text, reading]) => [text, convert(reading, { format: "symbolToNum" })]),
    ),
    // The dictionary gives 一步一步 only one of the tones that 一 takes before another syllable.
    read: (words) =>
      words.split(/(?<=一.{1,2})(?=一)/).flatMap((part) => pinyin(part, { type: "array", toneType: "num" })),
    contexts: MANDARIN_CONTEXTS,
    bends: [beforeNext, doubledVerb],
    spell: spellPinyin,
  },
  yue: {
    shown: new Map(SHOWN_JYUTPING),
    prepare: (text) => text.replace(/(?<![A-Z])BB(?![A-Z])|Sir|[A-Z]/g, (letters) => ` ${LATIN[letters]} `),
    read: (words) => cantonese.getJyutpingList(words).map(([character, jyutping]) => jyutping ?? character),
    contexts: CANTONESE_CONTEXTS,
    bends: [roundish],
    spell: spellJyutping,
  },
};

/** The text in syllables with their tones. Of characters the synthesizer knows too few, and it mistakes many tones. */
export function toReadings(text: string, language: keyof typeof READERS): string {
  const { shown, prepare, read, contexts, bends, spell } = READERS[language];
  // Double brackets would be taken for sounds.
  const written = writeOutNumbers(text.replace(/[[\]]/g, " "));
  const prepared = prepare?.(written) ?? written;
  const decided = readByContext(prepared, contexts);
  return prepared
    .replace(CHINESE, (words, start: number) => {
      const first = countCharacters(prepared, start);
      const plain = read(words).map((reading, index) => decided.get(first + index) ?? reading);
      const word = [...words];
      const readings = plain.map(
        (reading, at) => bends.map((bend) => bend(word, at, plain)).find(Boolean) ?? reading,
      );
      const syllables = (shown.get(words) ?? readings.join(" ")).split(" ");
      return ` ${syllables.map(spell).join(" ")} `;
    })
    .replace(/ +/g, " ")
    .trim();
}
