/*
 * Tells whether a word is a grammatical one, such as a particle, preposition, measure word or
 * conjunction, by looking it up in fixed lists.
 */
import type { TrainingLanguage } from "@/core";
import { toSimplifiedChinese } from "../../text";

export const MANDARIN_FUNCTION_WORDS: ReadonlySet<string> = new Set(
  (
    "在 从 到 向 往 对 把 被 给 用 跟 和 与 的 地 得 了 着 过 吗 呢 吧 啊 呀 " +
    "个 只 条 张 块 件 双 些 这 那 这个 那个 很 非常 都 也 还 又 再 不 没 正在 因为 所以 " +
    "但是 而且 如果 里 上 下 前 后 中 内 外 旁"
  ).split(" "),
);

export const CANTONESE_FUNCTION_WORDS: ReadonlySet<string> = new Set(
  (
    "喺 從 到 向 往 對 將 被 畀 用 同 同埋 與 嘅 噉 得 咗 緊 過 嘛 呢 啦 喎 囉 " +
    "嘞 㗎 嘎 嗱 啫 咩 吖 嚟 喇 噃 嘥 個 隻 條 張 把 嚿 件 啲 嗰 呢個 嗰個 好 非常 " +
    "都 亦 仲 又 再 唔 冇 正在 因為 所以 但係 而且 如果 入面 上面 下面 前面 後面 中間 裏面 外面 隔離"
  ).split(" "),
);

export const ALL_FUNCTION_WORDS: ReadonlySet<string> = new Set([
  ...MANDARIN_FUNCTION_WORDS,
  ...CANTONESE_FUNCTION_WORDS,
]);

const FUNCTION_WORDS: Readonly<Record<string, ReadonlySet<string>>> = {
  mandarin: MANDARIN_FUNCTION_WORDS,
  cantonese: CANTONESE_FUNCTION_WORDS,
};

export function isFunctionWord(word: string, lang: TrainingLanguage): boolean {
  // A language without a list of its own is checked against both lists together.
  const words = FUNCTION_WORDS[lang] ?? ALL_FUNCTION_WORDS;
  const trimmed = word.trim();
  // 這個 is in the Mandarin list only as 这个, while 個 is in the Cantonese one only as written, so
  // both spellings are tried.
  return words.has(trimmed) || words.has(toSimplifiedChinese(trimmed));
}
