/*
 * Feeds whole utterances to `findMeant` and checks the kind or the text it gives for a known
 * sentence. The tables go from restarts and corrections to what stands around a sentence, then to
 * the text handed back, dialect, verse and near sounds. No state is shared, so cases can be moved
 * or added freely.
 */
import { expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { findMeant } from "./meant";

// In 我想喝牛奶……想吃面条 the last piece is one character short of the target's five. `listTakenBack`
// therefore keeps only 我 from the first piece, and the two join to the whole sentence.
test.each([
  { said: "我想吃……想吃面条", kind: "target" },
  { said: "我，我想，嗯，我想吃面条", kind: "target" },
  { said: "我想喝……我想吃面条", kind: "target" },
  { said: "我想喝牛奶……想吃面条", kind: "target" },
  { said: "我想吃，那个，面条", kind: "target" },
  { said: "不对，我想吃面条", kind: "target" },
  { said: "我想吃面条，不，我不想吃面条", kind: "other" },
  { said: "你想吃面条", kind: "other" },
  { said: "想吃面条", kind: "target" },
  { said: "我吃", kind: "unclear" },
  { said: "我不知道", kind: "nothing" },
  // Talk beside it is no part of it, but another try is.
  { said: "我想吃，老伴你别说，面条", kind: "target" },
  { said: "我想吃面条，是这样说吧？", kind: "target" },
  { said: "我想吃面条，我想", kind: "target" },
  { said: "我想吃面条，他想吃面条", kind: "other" },
  { said: "我，不，想，吃，面，条", kind: "other" },
  // Who takes a word back goes on from there.
  { said: "我想吃米饭，不对，面条", kind: "target" },
  { said: "我想吃米饭，错了，应该是面条", kind: "target" },
  { said: "我想吃面条，不对，米饭", kind: "other" },
])("$said is $kind for 我想吃面条", ({ said, kind }) => {
  expect(findMeant(said, "我想吃面条", "mandarin").kind).toBe(kind);
});

// The order decides, not whether the right word occurs: 两遍 corrected to 三遍 passes, while 三遍
// corrected to 四遍 fails.
test.each<[target: string, said: string, isSaid: boolean, lang?: TrainingLanguage]>([
  // What stands after a correction replaces what was wrong, wherever it begins again.
  ["这句话我写了三遍", "这句话我写了两遍，啊不，三遍，我写了三遍", true],
  ["这句话我写了三遍", "这句话我读了，不是读，写了三遍", true],
  ["这句话我写了三遍", "这句话我写了三遍，不是三遍，四遍", false],
  ["我八点起床", "我七点起床，不是七点，八点", true],
  ["我八点起床", "我八点，不，九点，我九点起床", false],
  ["房间有点冷", "房间有点热，不是热，冷", true],
  ["房间有点冷", "房间有点冷，不对，不冷", false],
  ["孙子教我用手机付钱", "孙子教我用手机拍照，不是，付钱", true],
  ["爷爷在看报", "爷爷在看报，不对，奶奶在看报", false],
  ["药在桌子上", "药在桌子上，不对，床上", false],
  ["我想吃面条", "我想吃米饭，不对，面包，不对，面条", true],
  ["我想吃面条", "我想吃米饭，不对，面条，不对，米饭", false],
  ["我學緊寫字", "我學緊睇，唔係睇，寫字，學緊寫字", true, "cantonese"],
  ["我學緊寫字", "我學緊寫字，唔係寫字，畫畫", false, "cantonese"],
  ["佢去咗買餸", "我，唔係我，佢去咗買餸", true, "cantonese"],
  // Without a pause only the whole sentence does, or what is said to be right.
  ["我想喝水", "我想喝茶不是我想喝水", true],
  ["我想喝水", "这不是我想喝水", false],
  ["我想喝水", "我想喝水不是喝茶才对", false],
  ["兩個細路喺遊樂場玩", "三個唔係兩個細路喺遊樂場玩", true, "cantonese"],
])("%s, said as %s: %s", (target, said, isSaid, lang = "mandarin") => {
  // Only "target" or not is compared, so a case marked false passes with "other", "unclear" or
  // "nothing" alike.
  expect(findMeant(said, target, lang).kind === "target").toBe(isSaid);
});

// 桂花开得真香 has six of nine characters, so 窗外的 is kept and 菊花 dropped. 我不，想吃面条 would fit by length
// too, but the dropped part would be 不, and a denial is not dropped.
test.each<[target: string, said: string, isSaid: boolean, lang?: TrainingLanguage]>([
  // What stands right before a pause may be taken back.
  ["窗外的桂花开得真香", "窗外的菊花，桂花开得真香", true],
  ["房间有点冷", "房间有点热，冷", true],
  ["我想吃面条", "我不，想吃面条", false],
  ["我想吃面条", "我想吃面条，米饭", false],
  ["去公园", "去公园，去医院", false],
  ["爷爷在看书", "爷爷在看书，奶奶在看书", false],
  ["兩個細路喺遊樂場玩", "兩個細路喺公園，遊樂場玩", true, "cantonese"],
  ["我想着拖鞋", "我想着拖鞋，讀錯，我想着皮鞋", false, "cantonese"],
  // Whoever has said the whole sentence has said it, with whatever comment.
  ["房间有点冷", "房间有点冷是不是这样说", true],
  ["房间有点冷", "你听着啊房间有点冷", true],
  ["房间有点冷", "谁说房间有点冷", false],
  ["房间有点冷", "房间有点冷这句简单，热", false],
  ["明天见", "明天见面", false],
  ["早上好", "早上好冷", false],
  ["爷爷在看书", "奶奶和爷爷在看书", false],
  ["我想吃面条", "我想吃面条和米饭", false],
  ["粒粒皆辛苦", "粒粒皆辛苦細個讀過", true, "cantonese"],
  ["禮拜日一齊去飲茶啦", "禮拜日一齊去飲茶啦冇問題", true, "cantonese"],
  // A recognizer may choose among words of one sound, and not of nearly the same.
  ["我的眼镜呢", "我的眼睛呢", true],
  ["我想吃饺子", "我想吃脚趾", false],
])("with what stands around it, %s, said as %s: %s", (target, said, isSaid, lang = "mandarin") => {
  // The null stands in the dialect's place. Unlike the tables above, these cases set `hasModel`,
  // so moving a case between tables changes what it tests.
  expect(findMeant(said, target, lang, null, { hasModel: true }).kind === "target").toBe(isSaid);
});

// A recognized sentence comes back as the target is written, anything less in the speaker's own
// words. With a digit in the target the numbers are returned as spoken: 四个, not 4个.
test.each([
  { target: "他扶着奶奶慢慢走", said: "他扶着奶……奶奶慢慢……慢走", text: "他扶着奶奶慢慢走" },
  { target: "好想你", said: "想你", text: "好想你" },
  { target: "外套", said: "会套", text: "会套" },
  { target: "对不起", said: "对", text: "对" },
  { target: "对不起", said: "不知道", text: "" },
  { target: "4个杯子", said: "四个", text: "四个" },
  { target: "我想吃面条", said: "我想吃，怎么说来着，面条", text: "我想吃面条" },
])("$said is heard as $text", ({ target, said, text }) => {
  expect(findMeant(said, target, "mandarin").text).toBe(text);
});

test("a sentence in the learner's dialect is the sentence", () => {
  // Without an argument this is the control: the same words must fail when no dialect is given.
  const inDialect = (dialect?: string) => findMeant("黄间里红很大", "房间里风很大", "mandarin", dialect).kind;
  expect([inDialect("sichuan"), inDialect()]).toEqual(["target", "other"]);
});

// Exact still lets 名 pass for 明, which sounds the same, but a missing syllable makes the line
// "unclear". A title before it or the next line after it does no harm.
test.each([
  { said: "床前明月光，疑是地上霜", kind: "target" },
  { said: "床前明月光疑是地上霜", kind: "target" },
  { said: "静夜思，床前明月光", kind: "target" },
  { said: "床前，嗯，名月光，疑是地上霜", kind: "target" },
  { said: "床前明月，明月光", kind: "target" },
  { said: "床前，什么来着，明月光", kind: "target" },
  { said: "床前月光，不对，床前明月光", kind: "target" },
  { said: "床前明月光，不对，床前明月亮", kind: "unclear" },
  { said: "床前月光，疑是地上霜", kind: "unclear" },
  { said: "疑是地上霜，举头望明月", kind: "other" },
])("of a poem, $said is $kind for 床前明月光", ({ said, kind }) => {
  expect(findMeant(said, "床前明月光", "mandarin", null, { isExact: true }).kind).toBe(kind);
});

test("where sounds are practised one is not taken for another", () => {
  // 柳 and 刘 differ only in tone, and nothing but `isExact` changes between the two runs.
  const isSaid = (isExact: boolean) =>
    findMeant("牛郎恋柳娘", "牛郎恋刘娘", "mandarin", null, { isExact }).kind === "target";
  expect([isSaid(false), isSaid(true)]).toEqual([true, false]);
});
