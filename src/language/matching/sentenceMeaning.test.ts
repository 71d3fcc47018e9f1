/*
 * Pins down how a spoken sentence is judged against its target: whether a difference changes the
 * meaning, which kind of answer it is, and what text is kept. Cantonese sentences are passed as
 * Mandarin here, too.
 */
import { expect, test } from "vitest";
import { findMeant } from "./meant";
import { hasOtherMeaning } from "./sentenceMeaning";

test.each([
  ["我想吃面条", "我不想吃面条", true],
  ["请把声音开小一点", "请把声音开大一点", true],
  ["右手抬高的时候肩膀会疼", "左手抬高的时候肩膀会疼", true],
  ["每天练习十分钟发音", "每天练习二十分钟发音", true],
  ["儿子出差了晚上会打电话来", "女儿出差了晚上会打电话来", true],
  ["爸爸给妈妈做饭", "妈妈给爸爸做饭", true],
  ["朝早太陽喺東邊出嚟", "夜晚太陽喺東邊出嚟", true],
  ["佢去咗買餸", "佢去咗賣餸", true],
  ["他去买菜了", "她去买菜了", false],
  ["两个老人坐着聊天", "2个老人坐着聊天", false],
  ["手機冇電要叉電", "手机没有电要叉电", false],
  ["能不能帮我倒一杯热水", "能帮我倒杯热水", false],
  ["早上我喝牛奶", "我早上喝牛奶", false],
  ["别难过，我陪你", "我陪你", false],
])("%s, said as %s, has another meaning: %s", (target, said, isOther) => {
  expect(hasOtherMeaning(target, said, "mandarin")).toBe(isOther);
});

// A restart that ends in the whole sentence is the target, but a denial after it makes it another.
// Dropping 我 is only unclear, while 你 in its place is other.
test.each([
  { said: "我想吃……想吃面条", kind: "target" },
  { said: "我，我想，嗯，我想吃面条", kind: "target" },
  { said: "我想喝……我想吃面条", kind: "target" },
  { said: "我想吃，那个，面条", kind: "target" },
  { said: "不对，我想吃面条", kind: "target" },
  { said: "我想吃面条，不，我不想吃面条", kind: "other" },
  { said: "你想吃面条", kind: "other" },
  { said: "想吃面条", kind: "unclear" },
  { said: "我不知道", kind: "nothing" },
])("$said is $kind for 我想吃面条", ({ said, kind }) => {
  expect(findMeant(said, "我想吃面条", "mandarin").kind).toBe(kind);
});

// Repeats and fillers drop out, but what is missing isn't filled in: 想你 stays 想你. Saying 不知道
// leaves an empty text.
test.each([
  { target: "他扶着奶奶慢慢走", said: "他扶着奶……奶奶慢慢……慢走", text: "他扶着奶奶慢慢走" },
  { target: "好想你", said: "想你", text: "想你" },
  { target: "外套", said: "会套", text: "会套" },
  { target: "对不起", said: "对", text: "对" },
  { target: "对不起", said: "不知道", text: "" },
  { target: "4个杯子", said: "四个", text: "四个" },
  { target: "我想吃面条", said: "我想吃，怎么说来着，面条", text: "我想吃面条" },
])("$said is heard as $text", ({ target, said, text }) => {
  expect(findMeant(said, target, "mandarin").text).toBe(text);
});
