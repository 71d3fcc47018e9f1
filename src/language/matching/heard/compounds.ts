/** What another thing is called that begins with a name: 书包, 手机壳, 火车站. */
const HEADS =
  "管缸包壳套站店树汁皮核派酱汤肉馆厂场票卡机器盖底垫布纸盘油粉饼糖酒房室柜架盒箱瓶罐袋炒线炉灯椅桌笔刀鞋衣裤帽员师院区路具品业费币";

/** 杯子 is a cup as 杯 is. */
const ENDINGS = "子仔儿";
const NUMBER = /^[一二三四五六七八九十百千万两]+/;

let segmenter: Intl.Segmenter | undefined;

/** A name is a word of its own. Finds the other word that begins with it. */
export function createCompoundFinder(heard: string, text: string, isSmall: (at: number) => boolean) {
  let words: Intl.SegmentData[] | undefined;
  /** Firefox before 125 and Safari before 14.1 can't tell words apart. */
  const isJoined = (at: number, end: number) => {
    if (!Intl.Segmenter) return false;
    segmenter ??= new Intl.Segmenter("zh", { granularity: "word" });
    words ??= [...segmenter.segment(heard)];
    const word = words.findLast(({ index }) => index <= at)!;
    return word.index + word.segment.length > end;
  };

  /** `kind` is what the name stands for. Gives the end of the other word. */
  return (at: number, end: number, kind: string): number | undefined => {
    if (kind === "number") {
      const [number = ""] = NUMBER.exec(text.slice(at)) ?? [];
      return number.length > end - at && new Set(number).size > 1 ? at + number.length : undefined;
    }
    if (["action", "state", "quality"].includes(kind)) return undefined;
    const next = text[end] ?? "";
    if (next === "" || next === text[at] || ENDINGS.includes(next)) return undefined;
    const goesOn = HEADS.includes(next) || (end - at === 1 && !isSmall(end) && isJoined(at, end));
    return goesOn ? end + 1 : undefined;
  };
}
