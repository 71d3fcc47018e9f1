/*
 * Pins what is left of a model's reply once it is to be spoken as the partner's turn: role names,
 * stage directions, Markdown and the learner's lines go, while prices, times and addresses with
 * colons stay. Each row is cleaned against the same prompt.
 */
import { expect, test } from "vitest";
import { toSpokenReply } from "./spokenReply";

/**
 * Names two roles after “你是”, so both “店员” and “司机” are recognized as the partner by the end of a
 * role. Its quoted example must remain sayable, unlike its instructions.
 */
const PROMPT =
  "你是奶茶店店员，正在帮助练习者点饮料。你是出租车司机，正在送练习者回家。例如“要米饭还是要面条？”。";

// The lecture shows the limit of 120 characters: its sentence has 10, so twelve fit exactly and
// the thirteenth would make 130.
test.each([
  { name: "plain", reply: "您好！想买点什么？", said: "您好！想买点什么？" },
  {
    name: "with a role and directions",
    reply: "店员：（笑着点头）好的，三块五。*递过苹果*",
    said: "好的，三块五。",
  },
  { name: "in Markdown", reply: "## 店员\n- **您好**，请坐。", said: "店员 您好，请坐。" },
  { name: "with a time", reply: "现在10:30，还有座位。", said: "现在10:30，还有座位。" },
  { name: "with an apology that is part of the scene", reply: "抱歉，卖完了。", said: "抱歉，卖完了。" },
  { name: "as a lecture", reply: "这种奶茶用的是红茶。".repeat(20), said: "这种奶茶用的是红茶。".repeat(12) },
  {
    name: "in four sentences",
    reply: "好的！一杯。十二元。要袋子吗？",
    said: "好的！一杯。十二元。要袋子吗？",
  },
  { name: "with a price", reply: "小碗（二两）15元，一共：30元。", said: "小碗（二两）15元，一共：30元。" },
  { name: "with an address", reply: "地址：中山路。电话：8001234。", said: "地址：中山路。电话：8001234。" },
  {
    name: "with its name, and prices",
    reply: "店员：好的！小杯：十元。要吗？",
    said: "好的！小杯：十元。要吗？",
  },
  { name: "with its whole role", reply: "奶茶店店员（微笑）：您好！（挥手）", said: "您好！" },
  {
    name: "without its name, and the learner's",
    reply: "您要什么？\n练习者：奶茶。\n店员：好的。",
    said: "您要什么？",
  },
  { name: "with a role in brackets", reply: "【店员】：您好，要几个？", said: "您好，要几个？" },
  {
    name: "and the learner's, too",
    reply: "店员：您要什么？\n顾客：我要苹果。\n店员：好的，三块。",
    said: "您要什么？",
  },
  {
    name: "and the learner's in one line",
    reply: "司机：您去哪儿？乘客：去医院。司机：好的。",
    said: "您去哪儿？",
  },
  { name: "behind the learner's", reply: "练习者：我要苹果。\n店员：好的，要几个？", said: "好的，要几个？" },
  { name: "in another language", reply: "I'm sorry, but I can't help with that.", said: "" },
  { name: "in quotation marks", reply: "“想看《西游记》吗？”", said: "想看《西游记》吗？" },
  { name: "behind a line of its prompt", reply: "正在帮助练习者点饮料。\n您好！", said: "您好！" },
  { name: "as its prompt quotes it", reply: "要米饭还是要面条？", said: "要米饭还是要面条？" },
  { name: "without words", reply: "（沉默）", said: "" },
])("a partner's reply $name", ({ reply, said }) => expect(toSpokenReply(reply, PROMPT)).toBe(said));
