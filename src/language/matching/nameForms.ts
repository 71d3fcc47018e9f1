import type { TrainingLanguage } from "@/core";
import { normalizeCantoneseLazySounds, normalizeDialectText } from "../dialect";
import { getAsrMappingEntry, getLexicon, getOtherNames } from "../lexicon";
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
export const kindOf = (conceptId: string): string =>
  KINDS[conceptId.slice(0, conceptId.indexOf("_"))] ?? "thing";

/** Whether the kind is named by a noun: "not a bowl", but "not big". */
export const isNoun = (kind: string): boolean => kind === "thing" || kind === "person";

/** Words that end in the name of a thing, and are no kind of it. All others are: 茶杯, 小狗, 红苹果. */
export const THINGS_WITHOUT_PICTURE: readonly string[] = (
  "芋头 木耳 龙眼 心口 洗发水 洗头水 豆腐花 炉头 铺头 番石榴 癞蛤蟆 菜花 椰菜花 鱿鱼 墨鱼 海狮 海象 壁虎 奖杯 世界杯 干杯 热狗 海狗 海马 木马 蜗牛 吹牛 木鱼 秘书 证书 遗书 教书 说明书 通知书 光碟 飞碟 影碟 光盘 硬盘 棋盘 算盘 地盘 方向盘 " +
  "电梯 楼梯 滑梯 扶梯 望远镜 显微镜 太阳镜 墨镜 轮椅 机床 牙床 核桃 合桃 降落伞 跳伞 围裙 背包 书包 红包 沙包 脑袋 笔帽 爆竹 " +
  "门口 出口 入口 路口 伤口 胃口 窗口 借口 香水 墨水 薪水 口水 泪水 汗水 药水 胶水 露水 见面 洪水 风水 奶茶 红糖 白糖 冰糖 " +
  "电影 阴影 合影 皮影 棉花 烟花 烟火 雪花 豆花 浪花 礼花 火花 烟草 假山 靠山 银河 飞船 红灯 绿灯 红绿灯 手推车 风车 明星 热水瓶 酒瓶 口香糖 时间表 课程表 " +
  "歌手 选手 扶手 水手 助手 凶手 杀手 高手 新手 把手 二手 作家 国家 专家 画家 科学家 艺术家 音乐家 管家 赢家 " +
  "馒头 骨头 木头 砖头 码头 车头 镜头 罐头 斧头 锄头 拳头 额头 念头 丫头 街头 钟头 龙头 水龙头 " +
  "车站 火车站 地铁站 高铁站 网站 阳台 舞台 电台 天台 平台 柜台"
).split(" ");

/** What another thing is called that begins with a name: 书包, 手机壳, 火车站. */
export const HEADS =
  "管缸包壳套站店树汁皮核派酱汤肉馆厂场票卡机器盖底垫布纸盘油粉饼糖酒房室柜架盒箱瓶罐袋壶炒线炉灯椅桌笔刀鞋衣裤帽员师院区路具品业费币批挞干";

export interface Name {
  kind: string;
  /** The concepts that it names. */
  things: Set<string>;
  /** The name as a word is written, unless it is only another name or spelling. */
  word?: string;
}

const indexes = new Map<TrainingLanguage, ReadonlyMap<string, Name>>();

/** Every name that is known, as compared. */
export function getNameIndex(lang: TrainingLanguage): ReadonlyMap<string, Name> {
  const known = indexes.get(lang);
  if (known) return known;
  const index = new Map<string, Name>();
  for (const word of THINGS_WITHOUT_PICTURE) index.set(word, { kind: "thing", things: new Set(), word });
  for (const { conceptId, word } of getLexicon(lang)) {
    const variants = getAsrMappingEntry(conceptId, lang)?.asrVariants ?? [];
    for (const name of [word, ...variants, ...getOtherNames(word, lang)].map(toComparable)) {
      const entry: Name = index.get(name) ?? { kind: kindOf(conceptId), things: new Set() };
      entry.things.add(conceptId);
      index.set(name, entry);
    }
    index.get(toComparable(word))!.word ??= word;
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
  /** Its names, each as the matcher knows it. */
  names: ReadonlyMap<string, string>;
  /** Those that other things' names may end in, too: 奶 for 牛奶, but not 杯 for 杯子. */
  shortNames: ReadonlySet<string>;
  /** What a recognizer writes for it, and slips that are let pass: only an answer by itself, not within a sentence. */
  lookalikes: ReadonlyMap<string, string>;
  /** For each character of the word, all that sound the same. */
  sounds: readonly ReadonlySet<string>[];
  /** The text as it would be meant by somebody with the learner's accent. */
  withoutAccent: (text: string) => string;
  longest: number;
}

/** A name without the syllable that only makes it a word: 杯 of 杯子. */
const stemOf = (name: string) => (name.length > 1 ? name.replace(/[子仔儿]$/, "") : name);

function buildForms(
  target: string,
  lang: TrainingLanguage,
  dialect: string | null | undefined,
  hasModel: boolean,
): TargetForms {
  const { asrVariants, commonErrors } = getAnswerMappingData(target, lang, dialect, hasModel);
  const homophones = new Set(getHomophones(target, lang));
  const names = new Map<string, string>();
  const lookalikes = new Map<string, string>();
  for (const form of [...commonErrors, ...homophones]) lookalikes.set(toComparable(form), form);
  for (const form of asrVariants) {
    if (!homophones.has(form)) names.set(toComparable(form), form);
  }
  names.set(toComparable(target), target);
  const thing = getWordConceptIndex(lang).get(target);
  const word = [...target];
  const comparable = toComparable(target);
  // Of what is repeated anything may be denied: 不高兴.
  const kind = thing === undefined ? (hasModel ? "state" : "thing") : kindOf(thing);
  const isShort = (name: string) =>
    isNoun(kind) && stemOf(name).length === 1 && stemOf(name) !== stemOf(comparable);
  return {
    word: target,
    comparable,
    kind,
    thing,
    names,
    shortNames: new Set([...names.keys()].filter(isShort)),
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
export function getTargetForms(
  target: string,
  lang: TrainingLanguage,
  dialect?: string | null,
  hasModel = false,
): TargetForms {
  const key = `${lang} ${dialect} ${hasModel} ${target}`;
  if (latest?.key !== key) latest = { key, forms: buildForms(target, lang, dialect, hasModel) };
  return latest.forms;
}
