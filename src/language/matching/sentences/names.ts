import type { TrainingLanguage } from "@/core";
import { getNameIndex } from "../nameForms";
import { inSameWords } from "./words";

const LONGEST_NAME = 5;

/** The things that a text names, the longest name first at each place. */
function listThings(text: string, lang: TrainingLanguage): { name: string; things: ReadonlySet<string> }[] {
  const names = getNameIndex(lang);
  const found = [];
  for (let at = 0; at < text.length; ) {
    const [latin] = /^[a-z]+/.exec(text.slice(at)) ?? [];
    let length = latin?.length ?? Math.min(LONGEST_NAME, text.length - at);
    while (!latin && length > 1 && !names.has(text.slice(at, at + length))) length--;
    const name = text.slice(at, at + length);
    const known = names.get(name);
    if (length > 1 && known?.kind === "thing") found.push({ name, things: known.things });
    at += length;
  }
  return found;
}

/** What was said, with the target's own name where a thing has several: 公交车 for 公交, 巴士 for "bus". Both in the same words. */
export function sayAsTarget(target: string, said: string, lang: TrainingLanguage): string {
  const wanted = listThings(target, lang);
  // But 左手 and 右手 are both a hand, and 牛奶 is less than 热牛奶.
  const isSame = (own: string, name: string) =>
    own.startsWith(name) || name.startsWith(own) || /^[a-z]/.test(name);
  return listThings(said, lang).reduce((text, { name, things }) => {
    const own = wanted.find((one) => [...one.things].some((thing) => things.has(thing)));
    return own && isSame(own.name, name) && !text.includes(own.name) ? text.replace(name, own.name) : text;
  }, said);
}

/** Whether a thing is named that the target doesn't name. Both in the same words. */
export const namesOtherThing = (target: string, said: string, lang: TrainingLanguage): boolean =>
  listThings(said, lang).some(({ name }) => !target.includes(name));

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
