/*
 * Holds the list of things without a picture against the words of both languages, so that an entry
 * that serves no purpose fails the test.
 */
import { expect, test } from "vitest";
import { getLexicon } from "../lexicon";
import { getTargetForms, THINGS_WITHOUT_PICTURE, toComparable } from "./nameForms";

test("only words that end in a name, and are no word of a picture, need to be told from its kinds", () => {
  const languages = ["mandarin", "cantonese"] as const;
  const words = languages.flatMap((lang) => getLexicon(lang).map(({ word }) => ({ word, lang })));
  const own = new Set(words.map(({ word }) => toComparable(word)));
  const names = new Set(words.flatMap(({ word, lang }) => [...getTargetForms(word, lang).names.keys()]));
  // 洗发水 stays only while 发水 or 水 is a name, and 洗发水 itself is no lexicon word.
  const needless = THINGS_WITHOUT_PICTURE.filter(
    (thing) => own.has(thing) || ![1, 2].some((length) => names.has(thing.slice(length))),
  );
  expect(needless).toEqual([]);
});
