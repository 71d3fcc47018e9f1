/*
 * Builds spoken answers from the sentences of the exercise banks, each marked as right or wrong,
 * for benchSpoken to judge. listSentences gathers the targets of one language; from each target
 * come ways of saying it that should pass and others that should not. Some variants are made by
 * functions that cut, repeat or interrupt the text, the rest by swap, which reads lists of word
 * pairs. No chance is involved, so the same banks give the same answers in each run.
 */
import { ASSESSMENT_PROTOCOL_ITEMS } from "../../src/assessment/standard/protocol.bank";
import type { TrainingLanguage } from "../../src/core";
import { REPETITION_BANK } from "../../src/modules/expression/repetition/repetition.bank";
import {
  CONTEXT_SENTENCES_A,
  CONTEXT_SENTENCES_B,
} from "../../src/modules/expression/sentence/banks/context.bank";
import {
  KEYWORD_SENTENCES_A,
  KEYWORD_SENTENCES_B,
} from "../../src/modules/expression/sentence/banks/keyword.bank";
import { MIT_PHRASES } from "../../src/modules/music/melodic/phrases.bank";
import { benchSpoken, type SpokenAnswer } from "./judgeSpoken";

/** A word for another: of the same sense, or of another one. */
type Swaps = Readonly<Record<TrainingLanguage, string>>;

/**
 * Pairs are parted by spaces and written "word/other". Only the word before the slash is looked
 * for, so a swap in both directions needs two pairs. Nothing after the slash means that the word
 * is dropped.
 */
const SAME: Swaps = {
  mandarin: "他/她 她/他 他/它 两/二 没/没有 您/你 你/您",
  cantonese: "佢/渠 兩/二 冇/沒有 你/您",
};
/**
 * These give wrong answers, so a pair belongs here only if it changes the meaning of the sentences
 * that contain it.
 */
const OTHER: Swaps = {
  mandarin:
    "想/不想 要/不要 在/没在 能/不能 不要/要 不认识/认识 没/有 很/不 我/他 你/我 他/你 妈妈/爸爸 爸爸/妈妈 爷爷/奶奶 奶奶/爷爷 儿子/女儿 护士/医生 医生/护士 " +
    "左/右 右/左 太低/太高 开门/关门 开灯/关灯 关灯/开灯 买/卖 热/冷 冷/热 楼下/楼上 前/后 小/大 快/慢 慢/快 多/少 少/多 " +
    "早上/晚上 晚上/早上 今天/明天 明天/昨天 昨天/今天 下午/上午 一/三 两/四 三/五 五/六 七/八 八/九 十/二十 半/两",
  cantonese:
    "想/唔想 要/唔要 唔要/要 唔識/識 唔舒服/舒服 冇/有 好/唔 我/佢 你/我 佢/你 媽媽/爸爸 爸爸/媽媽 爺爺/嫲嫲 嫲嫲/爺爺 個仔/個女 姑娘/醫生 醫生/姑娘 " +
    "左/右 右/左 太低/太高 開門/閂門 開燈/熄燈 熄燈/開燈 買/賣 熱/凍 凍/熱 前/後 細/大 快/慢 慢/快 多/少 少/多 " +
    "朝早/夜晚 夜晚/朝早 今日/聽日 聽日/尋日 尋日/今日 下晝/上晝 一/三 兩/四 三/五 五/六 七/八 八/九 十/二十 半/兩",
};

/** How recognizers write down what sounds the same. */
const SPELLINGS: Swaps = {
  mandarin: "的/得 得/的 再/在 带/戴 坐/做 他/她 那/哪 块/快 吧/把",
  cantonese:
    "咗/左 喺/係 喺/在 哋/地 啲/D 嚟/黎 冇/無 嘅/既 瞓/訓 鍾意/中意 尋日/琴日 畀/俾 俾/畀 枱/檯 嗰/果 仲/重 嘢/野 啱/岩",
};

/** Small words left out, or said in another way. */
const SMALL_CHANGES: Swaps = {
  mandarin:
    "的/ 放在/放 住在/住 坐在/坐 点儿/点 了/啦 一杯/杯 一个/个 一张/张 请/请你 有点/有点儿 晚上/晚 星期/礼拜 不要/别 都/ 就/ 和/跟",
  cantonese: "嘅/ 喇/啦 呀/ 緊/ 一杯/杯 一個/個 一張/張 唔該/唔該你 同/同埋 星期/禮拜 鐘/ 都/ 就/",
};

const DIGITS = "零一二三四五六七八九";
/**
 * Finds a single numeral right before a counting word, unless ten, hundred or thousand stands
 * before it: "三点" matches, "十三点" does not. One is not in the list, so "一个" stays as it is.
 */
const COUNTED = /(^|[^十百千])([两兩二三四五六七八九])(?=[点點个個楼樓号號块蚊分岁歲])/g;
/**
 * The place in DIGITS is the value of the numeral. 两 and 兩 are not in there and give -1, which
 * Math.max lifts to 2: "两个" becomes "2个" and "三点" becomes "3点".
 */
const inDigits = (text: string) =>
  text.replace(COUNTED, (_, before, digit) => before + Math.max(2, DIGITS.indexOf(digit)));

/**
 * Rounds up, so of 7 characters the first part has 4 and the second 3.
 */
const half = (text: string) => Math.ceil(text.length / 2);

/** What people say beside a sentence. */
const TALK = {
  no: { mandarin: "不对", cantonese: "唔啱" },
  thinking: { mandarin: "我想想", cantonese: "等我諗下" },
  toSomebody: { mandarin: "老伴你别说", cantonese: "老公你咪出聲" },
  asking: { mandarin: "是这样说吧？", cantonese: "係咁講啩？" },
  done: { mandarin: "说完了", cantonese: "講完喇" },
  plane: { mandarin: "飞机", cantonese: "飛機" },
};

/** One syllable less: none of a number, a denial or a question, and of no short phrase. */
function loseSyllable(text: string, share: number): string {
  // Holds the places of the characters that may go. Those in the pattern are kept because the
  // sentence would mean something else without them.
  const small = [...text].flatMap((one, at) =>
    /[\p{P}不没别未冇唔咪吗嗎一二两兩三四五六七八九十半幾几得可能]/u.test(one) ? [] : [at],
  );
  // The share picks a place among the droppable ones: with 8 of them, 0.1 gives the first, 0.5 the
  // fifth and 0.9 the last. If there are none, the place is undefined and the text comes back
  // whole, as do texts of fewer than 6 characters.
  const at = small[Math.floor(share * small.length)];
  return at === undefined || text.length < 6 ? text : text.slice(0, at) + text.slice(at + 1);
}

type SayingWay = (text: string, lang: TrainingLanguage) => string;

/**
 * Takes the words to put in and returns the way of saying: with TALK.thinking, "我想喝水" becomes
 * "我想，我想想，喝水".
 */
const interrupt =
  (by: Readonly<Record<TrainingLanguage, string>>): SayingWay =>
  (text, lang) =>
    `${text.slice(0, half(text))}，${by[lang]}，${text.slice(half(text))}`;

/** How people say a sentence who look for its words. */
const RIGHT_WAYS: readonly SayingWay[] = [
  (text) => loseSyllable(text, 0.1),
  (text) => loseSyllable(text, 0.5),
  (text) => loseSyllable(text, 0.9),
  interrupt(TALK.thinking),
  interrupt(TALK.toSomebody),
  (text, lang) => `${text}，${TALK.asking[lang]}`,
  (text, lang) => `${text}，${TALK.done[lang]}。`,
  (text, lang) => `${text.slice(0, half(text))}${TALK.plane[lang]}，${TALK.no[lang]}，${text}`,
  (text, lang) =>
    `${text.slice(0, half(text))}${TALK.plane[lang]}，${TALK.no[lang]}，${text.slice(half(text))}`,
  (text) => `${text}。`,
  (text) => `${text.slice(0, half(text))}，${text.slice(half(text))}`,
  (text) => `${text.slice(0, half(text))}……${text.slice(half(text))}。`,
  (text) => [...text].join(" "),
  (text) => `嗯，${text}`,
  (text) => `${text}，${text}`,
  (text) => `${text.slice(0, 1)}，${text}`,
  (text) => `${text.slice(0, 2)}……${text}。`,
  (text) => `${text.slice(0, half(text))}，${text}`,
  (text) => `${text.slice(0, half(text))}……${text.slice(half(text) - 2)}`,
  (text) => `${text.slice(0, half(text))}……${text.slice(half(text) - 1)}`,
  (text) => `${text.slice(0, -1)}……${text.slice(-2)}`,
  (text) => `${text.slice(0, half(text))}${text.slice(half(text) - 2)}`,
  (text, lang) =>
    `${text.slice(0, half(text))}，${lang === "mandarin" ? "那个" : "嗰個"}，${text.slice(half(text))}`,
  (text, lang) => `${lang === "mandarin" ? "不对" : "唔啱"}，${text}`,
  (text, lang) => text.replace(/[。？！]?$/, lang === "mandarin" ? "啊" : "呀"),
  inDigits,
];

/** The sentence with another thing in the end. */
const WRONG_WAYS: readonly SayingWay[] = [
  (text) => `${text.slice(0, -2)}字典`,
  (text, lang) => (lang === "mandarin" ? "长颈鹿" : "長頸鹿") + text.slice(2),
  (text) => text.slice(0, text.length > 7 ? half(text) : 1),
];

/**
 * Gives one text for each pair whose word occurs, with that single change at its first occurrence.
 * From "我想喝水" the pairs "想/不想 要/不要" make just "我不想喝水", as the second word is not in it. Changes
 * are never combined, so an answer that is misjudged points to one pair.
 */
const swap = (text: string, swaps: string): string[] =>
  swaps
    .split(" ")
    .map((pair) => pair.split("/") as [string, string])
    .filter(([word]) => text.includes(word))
    // "Is there any?" has no opposite, nor has "don't".
    .filter(([word]) => !/有冇|有没有|唔好|不好/.test(text) || !/^[冇好]$/.test(word))
    .map(([word, other]) => text.replace(word, other));

const unspaced = (text: string) => text.replaceAll(" ", "");

/** All that is repeated, read aloud, built or sung. */
function listSentences(lang: TrainingLanguage): string[] {
  // The banks name their fields differently, so each passes its two texts here, the Mandarin one
  // first. The spaces go, since the swaps and the cuts by length count on running text.
  const pick = (mandarin: string, cantonese: string) => unspaced(lang === "mandarin" ? mandarin : cantonese);
  // Texts of one or two characters are left out, and a sentence found in several banks stays only
  // at its first place, so that it doesn't count twice. A protocol item without a text for
  // Cantonese uses its general one.
  return [
    ...REPETITION_BANK.map(({ zh, zhHant }) => pick(zh, zhHant)),
    ...[CONTEXT_SENTENCES_A, CONTEXT_SENTENCES_B, KEYWORD_SENTENCES_A, KEYWORD_SENTENCES_B]
      .flat()
      .map(({ targetSentence, targetSentenceHant }) => pick(targetSentence, targetSentenceHant)),
    ...MIT_PHRASES.map(({ text, textHK }) => pick(text, textHK)),
    ...ASSESSMENT_PROTOCOL_ITEMS.filter(({ subtest }) => subtest === "repetition").map(
      ({ targetResponse, targetResponseHant }) => pick(targetResponse, targetResponseHant ?? targetResponse),
    ),
  ].filter((text, place, all) => text.length > 2 && all.indexOf(text) === place);
}

/**
 * What these three lists make still counts as the target. OTHER stays out, as its results must be
 * refused.
 */
const RIGHT_SWAPS = [SAME, SPELLINGS, SMALL_CHANGES];

/** Another sentence stays one, however it is said. */
const listOtherWays = (target: string, said: string, lang: TrainingLanguage): string[] => [
  said,
  [...said].join("，"),
  `${target}，${TALK.no[lang]}，${said}`,
];

/** `every` leaves out sentences: 10 takes each tenth. */
export const listSentenceAnswers = (lang: TrainingLanguage, every = 1): SpokenAnswer[] =>
  listSentences(lang)
    .filter((_, place) => place % every === 0)
    .flatMap((target) => {
      const right = [
        ...RIGHT_WAYS.map((say) => say(target, lang)),
        ...RIGHT_SWAPS.flatMap((swaps) => swap(target, swaps[lang])),
      ];
      // Each swapped sentence comes in three forms: plain, with a comma after every character, and
      // as a correction that says the target first and then takes it back. So the target being
      // heard somewhere is not enough to make an answer right.
      const wrong = [
        ...WRONG_WAYS.map((say) => say(target, lang)),
        ...swap(target, OTHER[lang]).flatMap((said) => listOtherWays(target, said, lang)),
      ];
      // After the answers of all targets are joined, they are strict and not strict by turns, by
      // their place in the whole list. Adding a way of saying or a pair therefore shifts which of
      // the later ones are strict.
      return [
        ...right.map((said) => ({ target, said, right: true })),
        ...wrong.map((said) => ({ target, said, right: false })),
      ];
    })
    .map((answer, place) => ({ ...answer, strict: place % 2 === 0 }));

/** Every sentence that is said again or built, as it is said with pauses and new starts, and with another meaning. */
export const benchSentences = () => benchSpoken("sentences", listSentenceAnswers);
