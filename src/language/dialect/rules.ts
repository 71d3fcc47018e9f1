/*
 * Tables of sound rules that make text and pinyin comparable where a dialect runs sounds together.
 * getDialectRules in normalize.ts gives a Wu dialect the whole Shanghai table, and another dialect
 * those southwest rows that name it. normalizePinyinForDialect then runs the rows that aren't tone
 * rules over each syllable in table order, each on the result of the one before, so moving a row
 * can change the outcome. The Cantonese table isn't chosen by dialect: its charPairs feed
 * normalizeCantoneseLazySounds.
 */
import type { DialectId } from "@/core";

/**
 * The order counts: toCharMap in normalize.ts takes the first character as the key and the second
 * as its replacement.
 */
export type CharPair = readonly [from: string, to: string];

/**
 * Both sides of a comparison go through the same rows, so a result needn't be real pinyin, only
 * equal for sounds that are mixed up. Under sichuan, rang loses its r and becomes ang, which a
 * later row shortens to an.
 */
export interface DialectRule {
  /**
   * normalize.ts only tells tone from the rest: it drops tone rows before replacing pinyin and
   * when collecting lazy-sound pairs. Initial and final are treated alike there; ^ or $ in the
   * pattern decides which end of the syllable is touched.
   */
  type: "initial" | "final" | "tone";
  /** Applied to one toneless, lower-case syllable. Tone rules are never applied. */
  pattern: RegExp;
  /**
   * The replacement text for String.replace. $1 is the captured consonant, so zi becomes zhi,
   * while (?!h) in the pattern keeps zhi from gaining a second h. Brackets and bars are literal:
   * under sichuan fei and hei both become [f|h]ei and so compare as equal.
   */
  standardEquivalent: string;
  /** None: the rule holds for every dialect of its table. */
  dialects?: readonly DialectId[];
  /** `getDialectCharPairs` chooses characters by this text, so its wording is part of the rule. */
  description: string;
  descriptionZhHant: string;
  /** Characters that the mix-up makes sound alike: the first is heard, the second was meant. */
  charPairs?: readonly CharPair[];
}

/** "资知 自至" stands for 资→知 and 自→至. */
export function pairs(text: string): readonly CharPair[] {
  // Reads the first two UTF-16 units of each part, so both characters must be single units. Parts
  // are separated by exactly one space: a double space would give a pair of two undefined values,
  // which the ! hides from the type checker.
  return text.split(" ").map((pair): CharPair => [pair[0]!, pair[1]!]);
}

/**
 * Decides in getDialectRules and getDialectConceptEntries whether a dialect takes the Shanghai
 * side. An id listed here gets no southwest rules, even if a row there names it. The element type
 * is string so that includes accepts whatever dialect text a caller passes.
 */
export const WU_DIALECTS: readonly string[] = ["shanghai", "jiangsu", "zhejiang"];

/** Sichuan, Chongqing, Guizhou, Yunnan and Hubei. */
export const SOUTHWEST_MANDARIN_RULES: readonly DialectRule[] = [
  {
    type: "initial",
    pattern: /^(z|c|s)(?!h)/,
    standardEquivalent: "$1h",
    dialects: ["sichuan", "chongqing", "guizhou", "yunnan", "hubei"],
    description: "平翘舌不分：zh→z, ch→c, sh→s",
    descriptionZhHant: "平翹舌不分：zh→z, ch→c, sh→s",
  },
  {
    type: "initial",
    pattern: /^n(?=[aeiouü])/,
    standardEquivalent: "l",
    dialects: ["sichuan", "chongqing", "hubei", "guizhou"],
    description: "n/l不分：n→l",
    descriptionZhHant: "n/l不分：n→l",
  },
  {
    type: "initial",
    pattern: /^[fh]/,
    standardEquivalent: "[f|h]",
    dialects: ["sichuan", "chongqing"],
    description: "f/h混淆：f→h 或 h→f",
    descriptionZhHant: "f/h混淆：f→h 或 h→f",
  },
  {
    type: "initial",
    pattern: /^r/,
    standardEquivalent: "",
    dialects: ["sichuan", "chongqing", "guizhou", "yunnan", "hubei"],
    description: "r→声母脱落或变为零声母",
    descriptionZhHant: "r→聲母脫落或變為零聲母",
  },
  {
    type: "final",
    pattern: /in$|en$/,
    standardEquivalent: "ing|eng",
    dialects: ["sichuan", "chongqing", "guizhou", "yunnan", "hubei"],
    description: "前后鼻音不分：-in→-ing, -en→-eng",
    descriptionZhHant: "前後鼻音不分：-in→-ing, -en→-eng",
  },
  {
    type: "final",
    pattern: /ang$/,
    standardEquivalent: "an",
    dialects: ["sichuan", "chongqing", "guizhou", "yunnan", "hubei"],
    description: "鼻韵母简化：-ang→-an",
    descriptionZhHant: "鼻韻母簡化：-ang→-an",
  },
  {
    type: "tone",
    pattern: /tone/,
    standardEquivalent: "all_tones_tolerated",
    dialects: ["sichuan", "chongqing", "guizhou", "yunnan"],
    description: "四川话四声调系统（阴平=高平55，阳平=低降21，上声=高降53，去声=中升13）",
    descriptionZhHant: "四川話四聲調系統",
  },
  {
    type: "tone",
    pattern: /tone/,
    standardEquivalent: "hubei_tones_tolerated",
    dialects: ["hubei"],
    description: "湖北话声调系统（部分地区阴平调值不同，如武汉话阴平=55或213）",
    descriptionZhHant: "湖北話聲調系統",
  },
  {
    type: "initial",
    pattern: /^[fh]/,
    standardEquivalent: "[f|h]",
    dialects: ["yunnan"],
    description: '云南话f/h混淆（如"飞"→"灰"、"花"→"发"）',
    descriptionZhHant: "雲南話f/h混淆",
  },
  {
    type: "initial",
    pattern: /^n(?=[aeiouü])/,
    standardEquivalent: "l",
    dialects: ["guizhou"],
    description: "贵州话n/l混淆（与四川话类似）",
    descriptionZhHant: "貴州話n/l混淆",
  },
];

/** They hold for every Wu dialect. */
export const SHANGHAI_RULES: readonly DialectRule[] = [
  {
    type: "initial",
    pattern: /^[bdg](?=[aeiouü])/,
    standardEquivalent: "[p|t|k]",
    description: "浊音声母保留：普通话送气p/t/k→上海话不送气b/d/g",
    descriptionZhHant: "濁音聲母保留：普通話送氣p/t/k→上海話不送氣b/d/g",
  },
  {
    type: "initial",
    pattern: /^(z|c|s)(?!h)/,
    standardEquivalent: "$1h",
    description: "翘舌音消失：zh→z, ch→c, sh→s",
    descriptionZhHant: "翹舌音消失：zh→z, ch→c, sh→s",
  },
  {
    type: "initial",
    pattern: /^f/,
    standardEquivalent: "h",
    description: "f→h：唇齿擦音变喉擦音",
    descriptionZhHant: "f→h：脣齒擦音變喉擦音",
  },
  {
    type: "initial",
    pattern: /^l(?=[aeiouü])/,
    standardEquivalent: "n",
    description: "n/l合并为n（与四川话相反）",
    descriptionZhHant: "n/l合併為n",
  },
  {
    type: "initial",
    pattern: /^r/,
    standardEquivalent: "",
    description: "r→声母消失或变为零声母/z",
    descriptionZhHant: "r→聲母消失或變為零聲母/z",
  },
  {
    type: "initial",
    pattern: /^[jqx]/,
    standardEquivalent: "[z|c|s]",
    description: "尖团合流：部分j/q/x可能与z/c/s互换",
    descriptionZhHant: "尖團合流：部分j/q/x可能與z/c/s互換",
  },
  {
    type: "final",
    pattern: /ng$/,
    standardEquivalent: "n",
    description: "后鼻音韵尾简化：-ng→-n或脱落",
    descriptionZhHant: "後鼻音韻尾簡化：-ng→-n或脫落",
  },
  {
    type: "final",
    pattern: /[ptk]$/,
    standardEquivalent: "glottal_stop",
    description: "入声保留：短促音节带喉塞",
    descriptionZhHant: "入聲保留：短促音節帶喉塞",
  },
  {
    type: "tone",
    pattern: /tone/,
    standardEquivalent: "all_tones_tolerated",
    description: "上海话声调系统（5个声调，含入声，与普通话完全不同）",
    descriptionZhHant: "上海話聲調系統（5個聲調，含入聲）",
  },
];

/** 懶音: sounds that everyday Cantonese speech runs together. */
export const CANTONESE_LAZY_SOUND_RULES: readonly DialectRule[] = [
  {
    type: "initial",
    pattern: /^n(?=[aeiou])/,
    standardEquivalent: "l",
    description: "n/l不分：n→l（最常見的粵語懶音）",
    descriptionZhHant: "n/l不分：n→l（最常見嘅粵語懶音）",
    charPairs: pairs(
      "李你 哩呢 蓝南 連年 來奶 呂女 了鳥 流牛 藍男 老腦 亂暖 龍農 梨尼 冷能 雷內 良娘 靈擰 籠濃 柳扭 路怒 檸寧",
    ),
  },
  {
    type: "initial",
    pattern: /^ng/,
    standardEquivalent: "",
    description: 'ng-聲母脫落：ng→零聲母（如"我"ngo→o）',
    descriptionZhHant: 'ng-聲母脫落：ng→零聲母（如"我"ngo→o）',
    charPairs: pairs("哦我 鵝餓 為危 會外 呀牙 言顏 人銀 演眼 按岸 影硬 傲咬 愛礙"),
  },
  {
    type: "initial",
    pattern: /^(g|k)w/,
    standardEquivalent: "$1",
    description: "gw-/kw-圓脣聲母簡化：gw→g, kw→k",
    descriptionZhHant: "gw-/kw-圓脣聲母簡化：gw→g, kw→k",
    charPairs: pairs("港廣 各國 個過 哥果 記貴 基歸 己鬼 剛光 根昆 奇葵 簡款 更礦"),
  },
  {
    type: "final",
    pattern: /ng$/,
    standardEquivalent: "n",
    description: "韻尾-ng/-n合流：-ng→-n（後鼻音→前鼻音）",
    descriptionZhHant: "韻尾-ng/-n合流：-ng→-n（後鼻音→前鼻音）",
    charPairs: pairs("恒痕 生身 冰賓 星新 青親 名民 聽天 燈登"),
  },
  {
    type: "final",
    pattern: /[ktp]$/,
    standardEquivalent: "[k|t|p]",
    description: "入聲韻尾混淆：-k/-t/-p 混淆（語音練習中需要容錯）",
    descriptionZhHant: "入聲韻尾混淆：-k/-t/-p 混淆（語音練習中需要容錯）",
    charPairs: pairs("百八 北不 黑核"),
  },
  {
    type: "tone",
    pattern: /tone/,
    standardEquivalent: "all_tones_tolerated",
    description: "粵語六聲調全容忍（語音練習中先保持寬鬆容錯）",
    descriptionZhHant: "粵語六聲調全容忍（語音練習中先保持寬鬆容錯）",
  },
];
