import { expect, test } from "vitest";
import { toSpokenReply } from "./spokenReply";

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
  {
    name: "as a lecture",
    reply: "好的。苹果三块。梨四块。另外我们还有香蕉、葡萄和西瓜。您可以慢慢看。",
    said: "好的。苹果三块。梨四块。",
  },
  { name: "without words", reply: "（沉默）", said: "" },
])("a partner's reply $name", ({ reply, said }) => expect(toSpokenReply(reply)).toBe(said));
