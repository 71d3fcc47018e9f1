import type { TrainingLanguage } from "@/core";
import { getNameIndex } from "./nameForms";
import { inSameWords } from "./sentenceWords";

/** A character by itself has too many senses. */
const SHORTEST_NAME = 2;
const LONGEST_NAME = 6;

const namesOfThings = new Map<TrainingLanguage, ReadonlyMap<string, readonly string[]>>();

function getNamesOfThings(lang: TrainingLanguage): ReadonlyMap<string, readonly string[]> {
  const known = namesOfThings.get(lang);
  if (known) return known;
  const table = new Map<string, string[]>();
  for (const [name, { things }] of getNameIndex(lang)) {
    if (name.length < SHORTEST_NAME) continue;
    for (const thing of things) table.set(thing, [...(table.get(thing) ?? []), inSameWords(name)]);
  }
  namesOfThings.set(lang, table);
  return table;
}

/** The names that a sentence gives to things, each with the other names of that thing. */
function listNames(sentence: string, lang: TrainingLanguage): [name: string, others: readonly string[]][] {
  const index = getNameIndex(lang);
  const things = getNamesOfThings(lang);
  const names: [string, string[]][] = [];
  for (let at = 0; at < sentence.length; at++) {
    for (let length = LONGEST_NAME; length >= SHORTEST_NAME; length--) {
      const name = sentence.slice(at, at + length);
      const found = name.length === length ? index.get(name) : undefined;
      if (!found) continue;
      const others = [...found.things].flatMap((thing) => things.get(thing) ?? []);
      names.push([name, others.filter((other) => !sentence.includes(other))]);
      at += length - 1;
      break;
    }
  }
  return names;
}

let latest: { key: string; names: ReturnType<typeof listNames> } | undefined;

/** What was said, with the target's own names for its things: 巴士 for "bus". Nothing where they are the same. */
export function sayNamesAlike(target: string, said: string, lang: TrainingLanguage): string | undefined {
  const key = `${lang} ${target}`;
  if (latest?.key !== key) latest = { key, names: listNames(inSameWords(target), lang) };
  const spoken = inSameWords(said);
  const alike = latest.names.reduce((text, [name, others]) => {
    const other = text.includes(name) ? undefined : others.find((one) => text.includes(one));
    return other ? text.replace(other, name) : text;
  }, spoken);
  return alike === spoken ? undefined : alike;
}

/** Whether a thing of the target has become another one by what follows its name: 面包 for 面, but not 雨伞 for 伞. */
export function hasLongerName(target: string, said: string, lang: TrainingLanguage): boolean {
  const index = getNameIndex(lang);
  const [whole, spoken] = [target, said].map(inSameWords) as [string, string];
  return [...spoken].some((_, end) => {
    const name = spoken.slice(end - 1, end + 1);
    const things = index.get(name)?.things;
    const isKnown =
      things === undefined || [...things].some((thing) => index.get(name[0]!)?.things.has(thing));
    return !isKnown && whole.includes(name[0]!) && !whole.includes(name[1]!);
  });
}
