import { HEADS, toComparable } from "../nameForms";
import { cutWords, isOneWord } from "../wholeWords";
import type { Role } from "./roles";

/** What may be big, new or hot: 长裤 is long, but 长城 is a wall. */
const HAVING_QUALITIES = `${HEADS}楼人山车船桥墙树水花云风雨天形色片点`;

/** 杯子 is a cup as 杯 is. */
export const isEnding = (character = ""): boolean => /^[子仔儿]/.test(character);
/** What is done with a thing, how it is or what it is made of ends in these: 煮蛋, 撑伞, 玻璃瓶. */
const DESCRIBING =
  "煮煎炒蒸烤炸炖卤煲焗烚剥切生熟吃喝饮食打撑拿攞揸带提拎背孭担开关闭熄点坐搭停修洗买卖借挂放收晒用画养抱爱要穿戴着骑推拉飞" +
  "鲜纯甜苦香温凉圆方尖粗细嫩厚薄硬软花素全整只亮脏破烂坏好大小老" +
  "木竹铁铜银金布皮纸瓷陶璃料胶叠动明杯碗盒瓶壶袋装";

/**
 * Whether a short name stays one after the word before it. A longer word is a kind of the thing if it ends in the whole name, as
 * 水蜜桃 does for 桃子. But 羊奶 and 鹅蛋 are another thing than 牛奶 and 鸡蛋, and only share the 奶 and 蛋 that are short for them.
 */
export const isDescribedBy = ({
  role,
  kind = role,
  text,
}: {
  role: Role;
  kind?: string;
  text: string;
}): boolean =>
  !["thing", "person", "number", "unknown"].includes(kind) ||
  DESCRIBING.includes(toComparable(text).slice(-1));

const TWO_CHARACTERS = /^\p{Script=Han}{2}$/u;
/** Whether a single character belongs to a word with the one before or after it. */
export const isWithinWord = (heard: string, at: number, end: number): boolean =>
  end - at === 1 &&
  [heard.slice(Math.max(0, at - 1), end), heard.slice(at, end + 1)].some(
    (word) => TWO_CHARACTERS.test(word) && word[0] !== word[1] && isOneWord(word),
  );

/**
 * Whether a word that no picture has names another thing of the target's kind: 冬瓜 beside 西瓜. But 切瓜 and 大瓜 tell of it.
 */
export const isOfSameHead = (word: string, target: string): boolean =>
  target.length > 1 &&
  word.length > 1 &&
  word.slice(-1) === target.slice(-1) &&
  !word.includes(target) &&
  !DESCRIBING.includes(word.charAt(0)) &&
  isOneWord(word);

/** 三四五 are three numbers. */
const COUNTING = /[一二三四五六七八九两]{2}/;
const NUMBER = /^[一二三四五六七八九十百千万两]+/;

/** A name is a word of its own. Finds the other word that begins with it. */
export function createCompoundFinder(heard: string, text: string, isSmall: (at: number) => boolean) {
  let words: Intl.SegmentData[] | undefined;
  const isJoined = (at: number, end: number) => {
    if (!Intl.Segmenter) return false;
    words ??= cutWords(heard);
    const word = words.findLast(({ index }) => index <= at)!;
    return word.index + word.segment.length > end;
  };

  /**
   * `kind` is what the name stands for. Gives the end of the other word. Where only the segmenter joins the target's own name to more,
   * as in 花开了, `isBeginning` looks closer.
   */
  return (at: number, end: number, kind: string, isTarget: boolean): number | undefined => {
    if (kind === "number") {
      const [number = ""] = NUMBER.exec(text.slice(at)) ?? [];
      const isOne = new Set(number).size > 1 && !COUNTING.test((text[at - 1] ?? "") + number);
      return isOne && number.length > end - at ? at + number.length : undefined;
    }
    const next = text[end] ?? "";
    if (kind === "quality") {
      // 热乎乎 is hot, and 重重的 heavy.
      const isOwn = next === text[at] || next === text[end + 1] || HAVING_QUALITIES.includes(next);
      return end - at === 1 && next && !isOwn && !isSmall(end) && isJoined(at, end) ? end + 1 : undefined;
    }
    if (["action", "state"].includes(kind)) return undefined;
    if (next === "" || next === text[at] || isEnding(next)) return undefined;
    const goesOn = HEADS.includes(next) || (!isTarget && !isSmall(end) && isJoined(at, end));
    return goesOn ? end + 1 : undefined;
  };
}
