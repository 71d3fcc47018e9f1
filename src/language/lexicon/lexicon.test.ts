/*
 * Checks the word banks of both languages against dictionary libraries, character sets and each
 * other. Both languages go through the same tests, with LANGUAGES supplying the script check, the
 * dictionary reading and the list of allowed deviations. PICTURES_BY_NAME is filled from both
 * lexicons while the module loads, so that the slip test can look across languages. Faults are
 * collected as text and compared with an empty list, or with SHARED_NAMES for accepted overlaps,
 * so one run shows every word that fails a test.
 */
import { pinyin } from "pinyin-pro";
import { getJyutpingList } from "to-jyutping";
import { describe, expect, test } from "vitest";
import { inOneScript } from "../text";
import {
  getAsrMappingEntry,
  getLexicon,
  getLexiconByCategory,
  getLexiconEntry,
  getOtherNames,
  type LexiconEntry,
} from ".";
import { CANTONESE_OWN_READINGS } from "./cantonese.readings";
import { charactersOf } from "./characterSets";
import { MANDARIN_OWN_READINGS } from "./mandarin.readings";
import { OTHER_NAMES } from "./otherNames.bank";

const SIMPLIFIED = charactersOf("gbk", 0xb0, 0xf7);
const TRADITIONAL = charactersOf("big5", 0x87, 0xfe);

/**
 * belongs tells whether a character may stand in the language's words; read gives the library's
 * reading in the form of the table's romanization, with single spaces between syllables.
 */
const LANGUAGES = {
  mandarin: {
    // 馃子 is what Tianjin calls 油条; the set holds only common characters.
    belongs: (character: string) => SIMPLIFIED.has(character) || character === "馃",
    ownReadings: MANDARIN_OWN_READINGS,
    // With "consecutive", a run of non-Chinese characters stays together as one item.
    read: (word: string) => pinyin(word, { nonZh: "consecutive" }),
  },
  cantonese: {
    // Cantonese has characters of its own, such as 瞓, that neither set holds, and a few that the other one holds, too.
    belongs: (character: string) =>
      TRADITIONAL.has(character) || !SIMPLIFIED.has(character) || "着揸吓".includes(character),
    ownReadings: CANTONESE_OWN_READINGS,
    // A character with a reading gets spaces around it and one without is added bare, so Latin
    // letters in a row stay one item. The doubled spaces between syllables are then closed up.
    read: (word: string) =>
      getJyutpingList(word)
        .map(([character, jyutping]) => (jyutping ? ` ${jyutping} ` : character))
        .join("")
        .trim()
        .replace(/ +/g, " "),
  },
} as const;

/** Names that are as true of a second thing: "desk" and "table". */
const SHARED_NAMES = {
  mandarin: [
    "书桌 桌子",
    "手机 电话",
    "计算器 计算机",
    "脊椎 脊梁",
    "寺庙 寺",
    "茶 茶壶",
    "太极拳 打拳",
    "尴尬 不好意思",
    "奶奶 奶",
    "奶奶 老人",
    "奶奶 老人家",
    "婴儿 小孩",
    "小孩 娃娃",
    "小孩 娃",
    "晴天 太阳",
    "热 热水",
  ],
  cantonese: [
    "凳 凳仔",
    "凳仔 凳",
    "書枱 枱",
    "手機 電話",
    "茶 茶壺",
    "驚 嚇親",
    "嚇一跳 嚇到",
    "失望 唔開心",
    "嫲嫲 老人家",
    "好天 太陽",
    "風 好大風",
  ],
};

/** A word in the form a hint could give it away: 椅 does so for 椅子. */
const stem = (word: string) => (word.length === 2 ? word.replace(/子$/, "") : word);

/** The pictures that a name stands for in either language, by the name in one script. */
const PICTURES_BY_NAME = new Map<string, Set<string>>();
for (const lang of ["mandarin", "cantonese"] as const) {
  for (const { conceptId, word } of getLexicon(lang)) {
    // The ! holds because a language's lexicon and ASR map are built from the same rows.
    // asrVariants starts with the word itself, so the word needs no adding.
    for (const name of [...getAsrMappingEntry(conceptId, lang)!.asrVariants, ...getOtherNames(word, lang)]) {
      // Keyed in one script, so that the Mandarin and the Cantonese spelling of a name land in the
      // same set.
      const key = inOneScript(name);
      PICTURES_BY_NAME.set(key, (PICTURES_BY_NAME.get(key) ?? new Set()).add(conceptId));
    }
  }
}

describe.each(["mandarin", "cantonese"] as const)("%s words", (lang) => {
  const { belongs, ownReadings, read } = LANGUAGES[lang];
  const lexicon = getLexicon(lang);
  // A check returns a message for a faulty entry; false or undefined means that it passed.
  const faults = (check: (entry: LexiconEntry) => string | false | undefined) =>
    lexicon.flatMap((entry) => {
      const fault = check(entry);
      return fault ? `${entry.conceptId} ${entry.word}: ${fault}` : [];
    });

  test("a word has one to five characters of the language's script", () => {
    expect(
      faults(({ word }) => {
        // Spreading goes by code point, so a rare character of two UTF-16 units is looked up
        // whole. Capitals and digits are accepted in both scripts.
        const foreign = [...word].filter((character) => !/[A-Z0-9]/.test(character) && !belongs(character));
        if (foreign.length > 0) return `"${foreign.join("")}" belongs to the other script`;
        return (word.length < 1 || word.length > 5) && "is longer than five characters";
      }),
    ).toEqual([]);
  });

  test("the reading has a syllable for each character and is the dictionary's, or listed with a reason", () => {
    const listed = new Set(ownReadings.flatMap(({ words }) => words.split(" ")));
    expect(
      faults(({ word, romanization }) => {
        // A run of capitals counts as one syllable, everything else one by one: 3D打印机 gives 3, D,
        // 打, 印 and 机, so it needs five.
        const characters = word.match(/[A-Z]+|./gu) ?? [];
        if (romanization.split(" ").length !== characters.length)
          return `"${romanization}" has a syllable too many or few`;
        // Works both ways: a deviation must be listed, and a listed word that agrees with the
        // library must leave the list.
        const differs = read(word) !== romanization;
        if (differs && !listed.has(word)) return `is read "${read(word)}", not "${romanization}"`;
        return !differs && listed.has(word) && "needs no place in the list of own readings";
      }),
    ).toEqual([]);
  });

  test("hints describe the thing without saying its name", () => {
    expect(
      faults(({ conceptId, word, hints: { feature, color = "", shape = "" } }) => {
        if (feature.length < 2 || feature.length > 10)
          return `the feature has ${feature.length} characters, not 2 to 10`;
        // For 椅子 the names include 椅, so a hint with that character alone fails, too. Words of
        // other lengths are searched for whole.
        const names = [stem(word), ...getAsrMappingEntry(conceptId, lang)!.asrVariants];
        const said = names.find((name) => [feature, color, shape].some((hint) => hint.includes(name)));
        return said && `a hint says "${said}"`;
      }),
    ).toEqual([]);
  });

  test("what counts as the word is never the name of another thing", () => {
    // Where two concepts share a name, the later one is kept as its owner.
    const names = new Map<string, string>();
    for (const { conceptId } of lexicon) {
      for (const name of getAsrMappingEntry(conceptId, lang)!.asrVariants) names.set(name, conceptId);
    }
    expect(
      faults(({ conceptId, word }) => {
        const { asrVariants, aphasiaTolerance } = getAsrMappingEntry(conceptId, lang)!;
        const { commonErrors } = aphasiaTolerance;
        // The word itself is the first entry, so two or three entries mean one or two variants.
        if (asrVariants.length < 2 || asrVariants.length > 3) return "needs one or two variants";
        if (commonErrors.length < 3 || commonErrors.length > 4) return "needs three or four slips";
        const forms = [...asrVariants, ...commonErrors];
        if (forms.includes("")) return "has an empty form: two spaces in a row";
        const taken = forms.find((form) => {
          // Another concept may own the form if its word is the same as this one's.
          const owner = names.get(form);
          return owner !== undefined && owner !== conceptId && getLexiconEntry(owner, lang)?.word !== word;
        });
        return taken && `"${taken}" is what ${names.get(taken)} is called`;
      }),
    ).toEqual([]);
  });

  test("a slip is never what another picture is called, in either language", () => {
    expect(
      faults(({ conceptId }) => {
        const { commonErrors } = getAsrMappingEntry(conceptId, lang)!.aphasiaTolerance;
        // A slip can name several pictures; all but the entry's own are reported.
        const taken = commonErrors.flatMap((slip) =>
          [...(PICTURES_BY_NAME.get(inOneScript(slip)) ?? [])]
            .filter((picture) => picture !== conceptId)
            .map((picture) => `"${slip}" is ${picture}`),
        );
        return taken.length > 0 && taken.join(", ");
      }),
    ).toEqual([]);
  });

  test("other names belong to a word, in its script, and say nothing twice", () => {
    const owners = new Map<string, string>();
    for (const { conceptId, word } of lexicon) {
      // Words and their variants go in first, so that another name can clash with these as well.
      for (const name of getAsrMappingEntry(conceptId, lang)!.asrVariants) owners.set(name, word);
    }
    const faulty = Object.entries(OTHER_NAMES[lang]).flatMap(([word, names]) => {
      if (!lexicon.some((entry) => entry.word === word)) return `${word} is no word`;
      return names.split(" ").flatMap((name) => {
        const owner = owners.get(name);
        // Set after the former owner is read, so a name that comes up again, even in its own row,
        // is reported.
        owners.set(name, word);
        if ([...name].some((character) => !/[a-zA-Z0-9]/.test(character) && !belongs(character)))
          return `${word}: "${name}" is in the other script`;
        if (name === "") return `${word}: two spaces in a row`;
        return owner ? `${word} ${name}` : [];
      });
    });
    // Order matters: an accepted overlap stands in SHARED_NAMES where its row comes in
    // OTHER_NAMES, and one that no longer occurs must be removed there.
    expect(faulty).toEqual(SHARED_NAMES[lang]);
  });
});

test("lookups", () => {
  expect(getLexiconEntry("fruit_apple", "mandarin")).toMatchObject({
    word: "苹果",
    romanization: "píng guǒ",
    categoryName: "水果",
    hints: { category: "水果", firstSound: "苹" },
  });
  expect(getLexiconEntry("fruit_unknown", "mandarin")).toBeUndefined();
  // toBe compares identity: each call hands out the same array.
  expect(getLexicon("mandarin")).toBe(getLexicon("mandarin"));
  expect(getLexicon("sichuan")).toBe(getLexicon("cantonese"));
  expect(getLexicon(undefined)).toBe(getLexicon("cantonese"));
  // This count changes with every fruit added to or removed from the Mandarin bank.
  expect(getLexiconByCategory("mandarin", "水果")).toHaveLength(23);
  expect(getLexiconByCategory("cantonese", "水果")).toEqual([]);
});

test.each([
  ["animal_dog", 0.7],
  ["fruit_apple", 0.6],
  ["fruit_kiwi", 0.5],
])("the longer the word, the further off an answer may be: %s", (conceptId, acceptThreshold) => {
  // Thresholds go by word length: one character gives 0.7, two give 0.6, more give 0.5.
  expect(getAsrMappingEntry(conceptId, "mandarin")).toMatchObject({ aphasiaTolerance: { acceptThreshold } });
});
