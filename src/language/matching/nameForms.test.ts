import { expect, test } from "vitest";
import { getLexicon } from "../lexicon";
import { THINGS_WITHOUT_PICTURE, toComparable } from "./nameForms";

test("only words that end in a name, and are no word of a picture, need to be told from its kinds", () => {
  const names = ["mandarin", "cantonese"] as const;
  const words = new Set(names.flatMap((lang) => getLexicon(lang).map(({ word }) => toComparable(word))));
  const needless = THINGS_WITHOUT_PICTURE.filter(
    (thing) => words.has(thing) || ![1, 2].some((length) => words.has(thing.slice(length))),
  );
  expect(needless).toEqual([]);
});
