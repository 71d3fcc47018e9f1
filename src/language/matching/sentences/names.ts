import type { TrainingLanguage } from "@/core";
import { getNameIndex } from "../nameForms";
import { inSameWords } from "./words";

/** What was said, with the target's own name where a thing has an English one: 巴士 for "bus". */
export function sayInChinese(target: string, said: string, lang: TrainingLanguage): string {
  const names = getNameIndex(lang);
  return said.replace(/[a-z]{2,}/gi, (word) => {
    const things = names.get(word.toLowerCase())?.things ?? new Set();
    const isSame = ([name, other]: [string, { things: ReadonlySet<string> }]) =>
      target.includes(name) && [...other.things].some((thing) => things.has(thing));
    return things.size === 0 ? word : ([...names].find(isSame)?.[0] ?? word);
  });
}

/** Whether a thing of the target has become another one by what follows its name: 面包 for 面, but not 雨伞 for 伞. */
export function hasLongerName(target: string, said: string, lang: TrainingLanguage): boolean {
  const names = getNameIndex(lang);
  const whole = inSameWords(target);
  return [...inSameWords(said)].some((last, place, spoken): boolean => {
    const first = spoken[place - 1] ?? "";
    const name = names.get(first + last);
    const isAnother = name && ![...name.things].some((thing) => names.get(first)?.things.has(thing));
    return !!isAnother && whole.includes(first) && !whole.includes(last);
  });
}
