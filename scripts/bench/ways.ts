/*
 * Lists patterns of right and wrong answers to a picture for each language, and flattens them into
 * WAYS, one entry per line of text. The placeholders stay in the patterns, so one pattern can
 * serve many words once their names are filled in.
 */
import type { TrainingLanguage } from "../../src/core";

/** A way to answer a picture. {名} stands for its word, {别} for the name of another thing. */
export interface Way {
  lang: TrainingLanguage;
  say: string;
  right: boolean;
}

const RIGHT: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: `
{名}
{名}。
嗯，{名}
呃，这个，{名}。
嗯……{名}吧
这是{名}
这个是{名}。
那是一个{名}嘛
{名}，{名}
{名}{名}
{名}，对吗？
{名}，对不对？
是不是{名}？
这不是{名}吗？
这不就是{名}嘛
我觉得是{名}
我想想啊，应该是{名}吧。
哎呀，就是那个，{名}！
{别}，不对，是{名}
{别}……哦不，{名}
不是{别}，是{名}
是{名}，不是{别}
啊，想起来了，是{名}
我家也有，叫{名}
这个嘛，{名}啊
{名}，没错
{名}，红色的
不用说，{名}
好像是{名}，我也不太确定
那个那个，{名}`,
  cantonese: `
{名}
{名}。
嗯，{名}
呃，呢個，{名}。
{名}啩
呢個係{名}
呢個係{名}嚟㗎
係{名}囉
{名}，{名}
{名}{名}
{名}，啱唔啱？
係咪{名}？
係唔係{名}呀？
呢個唔係{名}咩？
我諗係{名}
等我諗下，應該係{名}啩。
哎呀，即係嗰個，{名}！
{别}，唔係，係{名}
{别}……唔啱，{名}
唔係{别}，係{名}
係{名}，唔係{别}
我記得喇，係{名}
我屋企都有，叫做{名}
梗係{名}啦
{名}，冇錯
{名}，紅色嘅
唔使講，{名}
好似係{名}，我都唔太肯定
嗰個嗰個，{名}
这个是{名}`,
};

const WRONG: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: `
{别}
嗯，{别}
这是{别}吧。
不是{名}
这个不是{名}。
{名}，不对，是{别}
不是{名}，是{别}
{名}……哦不，{别}
{名}？不是。
{名}，不对不对，我忘了
嗯
哎呀
我不知道
这个我不认识
想不起来叫什么了
叫什么来着
让我想想
嗯……那个……`,
  cantonese: `
{别}
嗯，{别}
呢個係{别}啩。
唔係{名}
呢個唔係{名}。
{名}，唔啱，係{别}
唔係{名}，係{别}
{名}……唔係，{别}
{名}？唔係。
{名}，唔啱唔啱，我唔記得咗
嗯
哎呀
唔知喎
唔記得咗
呢個我唔識
叫咩話
等我諗下
呃……嗰個……`,
};

/**
 * Only the ends of the whole text are trimmed. An indented line would keep its spaces, and a blank
 * line in between would become a way of its own.
 */
const listWays = (texts: typeof RIGHT, right: boolean): Way[] =>
  (Object.keys(texts) as TrainingLanguage[]).flatMap((lang) =>
    texts[lang]
      .trim()
      .split("\n")
      .map((say) => ({ lang, say, right })),
  );

/** How people with aphasia answer: seldom with the bare word. */
export const WAYS: readonly Way[] = [...listWays(RIGHT, true), ...listWays(WRONG, false)];
