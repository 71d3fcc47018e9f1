import type { TrainingLanguage } from "@/core";
import { mayBeMixedUp, soundAlikeButForTone } from "../characterSounds";
import { getNameIndex, HEADS } from "../nameForms";
import { isOneWord } from "../wholeWords";

const LONGEST_NAME = 5;
const LATIN = /^[a-z]+/;

interface NamedThing {
  name: string;
  things: ReadonlySet<string>;
}

/** The things that a text names, the longest name first at each place. */
function listThings(text: string, lang: TrainingLanguage): NamedThing[] {
  const names = getNameIndex(lang);
  const thingsAt = (at: number, length: number) => {
    const name = names.get(text.slice(at, at + length));
    return name?.kind === "thing" ? name.things : undefined;
  };
  const found = [];
  for (let at = 0; at < text.length; ) {
    const latin = LATIN.exec(text.slice(at))?.[0].length;
    let length = latin ?? Math.min(LONGEST_NAME, text.length - at);
    while (!latin && length > 1 && !thingsAt(at, length)) length--;
    const things = length > 1 ? thingsAt(at, length) : undefined;
    if (things) found.push({ name: text.slice(at, at + length), things });
    at += length;
  }
  return found;
}

let latest: { key: string; things: NamedThing[] } | undefined;

/** Kept for the last target, which is compared with several readings of one answer. */
function listOwnThings(target: string, lang: TrainingLanguage): NamedThing[] {
  const key = `${lang} ${target}`;
  if (latest?.key !== key) latest = { key, things: listThings(target, lang) };
  return latest.things;
}

/** 左手 and 右手 are both a hand, and 牛奶 is less than 热牛奶. */
const isSameName = (own: string, name: string) =>
  own.startsWith(name) || name.startsWith(own) || LATIN.test(name);

/**
 * What was said, with the target's own name where a thing has several: 公交车 for 公交, 巴士 for "bus". Both in the same words.
 * `isSame`: whether one name may stand for the other.
 */
export function sayAsTarget(
  target: string,
  said: string,
  lang: TrainingLanguage,
  isSame = isSameName,
): string {
  const wanted = listOwnThings(target, lang);
  return listThings(said, lang).reduce((text, { name, things }) => {
    const own = wanted.find((one) => [...one.things].some((thing) => things.has(thing)));
    return own && isSame(own.name, name) && !text.includes(own.name) ? text.replace(name, own.name) : text;
  }, said);
}

/** Other things that a text calls after the target's: 苹果派 for 苹果. */
const listNamedAfter = (target: string, said: string, lang: TrainingLanguage): string[] =>
  listOwnThings(target, lang).flatMap(({ name, things }) => {
    const [longer] = new RegExp(`${name}[${HEADS}]`).exec(said) ?? [];
    const isSame = [...(getNameIndex(lang).get(longer ?? "")?.things ?? [])].some((one) => things.has(one));
    return longer && !isSame && !target.includes(longer) ? longer : [];
  });

/** The things that a text names and the target doesn't: 面包 isn't 面, but 雨伞 is 伞. Both in the same words. */
function listOtherThings(target: string, said: string, lang: TrainingLanguage): string[] {
  const names = getNameIndex(lang);
  // The 椅 of 轮椅 is no chair.
  const rest = listOwnThings(target, lang).reduce((text, { name }) => text.replace(name, ""), target);
  const others = listThings(said, lang).flatMap(({ name, things }) => {
    const isOwn = (one: string) =>
      rest.includes(one) && [...(names.get(one)?.things ?? [])].some((thing) => things.has(thing));
    return target.includes(name) || [...name].some(isOwn) ? [] : name;
  });
  return [...listNamedAfter(target, said, lang), ...others];
}

/** Whether a thing is named that the target doesn't name. */
export const namesOtherThing = (target: string, said: string, lang: TrainingLanguage): boolean =>
  listOtherThings(target, said, lang).length > 0;

/**
 * Whether another word stands for a thing of the target that only sounds nearly like it: 脚趾 for 饺子. What sounds the same may be
 * the recognizer's choice, as 眼睛 for 眼镜. Both in the same words.
 */
export const soundsLikeOtherWord = (target: string, said: string, lang: TrainingLanguage): boolean =>
  target.length === said.length &&
  listOwnThings(target, lang).some(({ name }) => {
    const at = target.indexOf(name);
    const word = said.slice(at, at + name.length);
    const isAlike = [...word].every((one, place) => mayBeMixedUp(one, name[place]!, lang));
    return word !== name && isAlike && !soundAlikeButForTone(word, name, lang) && isOneWord(word);
  });

/** What was said with a mark for each such thing: the 牛 of 牛奶 is no cow. */
export const hideOtherThings = (target: string, said: string, lang: TrainingLanguage): string =>
  listOtherThings(target, said, lang).reduce((text, name) => text.replace(name, "物"), said);
