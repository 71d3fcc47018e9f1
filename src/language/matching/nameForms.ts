import type { TrainingLanguage } from "@/core";
import { normalizeCantoneseLazySounds, normalizeDialectText } from "../dialect";
import { getAsrMappingEntry, getLexicon, getLexiconEntry, getOtherNames } from "../lexicon";
import { digitsToChineseNumerals, inOneScript } from "../text";
import { getHomophones } from "./characterSounds";
import { getAnswerMappingData, getWordConceptIndex } from "./mappingData";

/** Texts are compared in one script, with capitals and digits written alike. */
export const toComparable = (text: string): string =>
  inOneScript(text.normalize("NFC").toLowerCase()).replace(/[0-9]/g, digitsToChineseNumerals);

/**
 * Kinds that are said of a thing, not in its place: what somebody does with it, what it is like, who is spoken to.
 * Everything else is a thing.
 */
const KINDS: Readonly<Record<string, string>> = {
  action: "action",
  sport: "action",
  emotion: "state",
  adj: "quality",
  color: "quality",
  number: "number",
  weather: "weather",
  social: "person",
};
const kindOf = (conceptId: string) => KINDS[conceptId.slice(0, conceptId.indexOf("_"))] ?? "thing";

/** Whether the kind is named by a noun: "not a bowl", but "not big". */
export const isNoun = (kind: string): boolean => kind === "thing" || kind === "person";

/** Words that end in the name of a thing, and are no kind of it. All others are: 茶杯, 小狗, 红苹果. */
export const THINGS_WITHOUT_PICTURE: readonly string[] = (
  "奖杯 世界杯 热狗 海马 木马 蜗牛 秘书 证书 光碟 飞碟 影碟 电梯 门口 出口 入口 路口 伤口 胃口 香水 墨水 薪水 口水 泪水 电影 棉花 烟花 雪花 豆花 浪花 歌手 选手 扶手 水手 " +
  "作家 国家 专家 馒头 骨头 木头 砖头 码头 车头 镜头 火花 车站 背包 书包"
).split(" ");

export interface Name {
  kind: string;
  /** The concepts that it names. */
  things: ReadonlySet<string>;
}

const indexes = new Map<TrainingLanguage, ReadonlyMap<string, Name>>();

/** Every name that is known, as compared. */
export function getNameIndex(lang: TrainingLanguage): ReadonlyMap<string, Name> {
  const known = indexes.get(lang);
  if (known) return known;
  const index = new Map<string, { kind: string; things: Set<string> }>();
  for (const name of THINGS_WITHOUT_PICTURE) index.set(name, { kind: "thing", things: new Set() });
  for (const { conceptId, word } of getLexicon(lang)) {
    const variants = getAsrMappingEntry(conceptId, lang)?.asrVariants ?? [];
    for (const name of [word, ...variants, ...getOtherNames(word, lang)].map(toComparable)) {
      const entry = index.get(name) ?? { kind: kindOf(conceptId), things: new Set<string>() };
      entry.things.add(conceptId);
      index.set(name, entry);
    }
  }
  indexes.set(lang, index);
  return index;
}

/** What counts as one word, in how it is compared. */
export interface TargetForms {
  word: string;
  /** The word as compared. */
  comparable: string;
  kind: string;
  /** The word's concept, where it has a picture. */
  thing: string | undefined;
  /** What it looks like and is for, in a few words. */
  description: string;
  /** Its names, each as the matcher knows it. */
  names: ReadonlyMap<string, string>;
  /** What a recognizer writes for it, and slips that are let pass: only an answer by itself, not within a sentence. */
  lookalikes: ReadonlyMap<string, string>;
  /** For each character of the word, all that sound the same. */
  sounds: readonly ReadonlySet<string>[];
  /** The text as it would be meant by somebody with the learner's accent. */
  withoutAccent: (text: string) => string;
  longest: number;
}

function buildForms(target: string, lang: TrainingLanguage, dialect: string | null | undefined): TargetForms {
  const { asrVariants, commonErrors } = getAnswerMappingData(target, lang, dialect);
  const homophones = new Set(getHomophones(target, lang));
  const names = new Map<string, string>();
  const lookalikes = new Map<string, string>();
  for (const form of [...commonErrors, ...homophones]) lookalikes.set(toComparable(form), form);
  for (const form of asrVariants) {
    if (!homophones.has(form)) names.set(toComparable(form), form);
  }
  names.set(toComparable(target), target);
  const thing = getWordConceptIndex(lang).get(target);
  const { feature = "", color = "", shape = "" } = (thing && getLexiconEntry(thing, lang)?.hints) || {};
  const word = [...target];
  return {
    word: target,
    comparable: toComparable(target),
    kind: thing === undefined ? "thing" : kindOf(thing),
    thing,
    description: toComparable(feature + color + shape),
    names,
    lookalikes,
    sounds:
      word.length < 2 ? [] : word.map((one) => new Set([one, ...getHomophones(one, lang)].map(toComparable))),
    withoutAccent: (text) =>
      toComparable(
        lang === "cantonese" ? normalizeCantoneseLazySounds(text) : normalizeDialectText(text, dialect),
      ),
    longest: Math.max(...[...names.keys(), ...lookalikes.keys()].map((form) => form.length)),
  };
}

let latest: { key: string; forms: TargetForms } | undefined;

/** Kept for the last word: one answer asks several times. */
export function getTargetForms(target: string, lang: TrainingLanguage, dialect?: string | null): TargetForms {
  const key = `${lang} ${dialect} ${target}`;
  if (latest?.key !== key) latest = { key, forms: buildForms(target, lang, dialect) };
  return latest.forms;
}
