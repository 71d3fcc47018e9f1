import { getAnswerMappingData, getLexicon, inOneScript } from "@/language";
import { COUNTING_OBJECTS } from "../numbers/countingObjects";
import { PAUSE } from "./numerals";
import { getThing } from "./things";

const LONGEST_NAME = 5;
/** 个, 条, 支 */
const MEASURE_LENGTH = 1;
/** Kinds of concepts that are no things. */
const NO_THING = /^(action|sport|emotion|adj|color|number|weather|social)_/;

let index: ReadonlyMap<string, ReadonlySet<string>> | undefined;

/** The things that each name stands for, in either language: a chair is 椅子 or 凳. */
function buildIndex(): ReadonlyMap<string, ReadonlySet<string>> {
  const things = new Map<string, Set<string>>();
  const add = (thing: string, names: readonly string[]) => {
    for (const name of names.map(inOneScript)) things.set(name, (things.get(name) ?? new Set()).add(thing));
  };
  for (const { objectKey, objectLabel, objectLabelHant } of COUNTING_OBJECTS) {
    add(objectKey, [objectLabel, objectLabelHant]);
  }
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const { conceptId, word } of getLexicon(lang)) {
      if (!NO_THING.test(conceptId)) add(conceptId, [word, ...getAnswerMappingData(word, lang).asrVariants]);
    }
  }
  return things;
}

function findThings(word: string): string[] {
  index ??= buildIndex();
  return [...(index.get(word) ?? [])];
}

/**
 * Whether a text names another thing, and this one nowhere. What isn't known may well be a name of it, and so may what shares a
 * character with it: 支笔 for pencils, but not 个人.
 */
export function namesOtherThing(text: string, thing: string): boolean {
  const word = inOneScript(thing);
  const wanted = new Set([word, word.replace(/^小/, "")].flatMap(findThings));
  for (let length = LONGEST_NAME; length > 0; length--) {
    for (let at = 0; at + length <= text.length; at++) {
      const named = findThings(text.slice(at, at + length));
      if (named.length > 0) return !named.some((one) => wanted.has(one));
    }
  }
  const [counted = ""] = text.split(PAUSE);
  const isKnown = getThing(counted.slice(MEASURE_LENGTH)) !== undefined;
  return isKnown && ![...word].some((one) => counted.includes(one));
}
