import { expect, test } from "vitest";
import { readAnswer, readPlainAnswer } from "./answerText";

const STORY = "从前有一只小兔子。它对小鸟说：“对不起，我不能飞。”";

test.each([
  { name: "in its tags", reply: `当然可以！\n<answer>\n${STORY}\n</answer>\n希望你喜欢。`, text: STORY },
  { name: "whose end was cut off", reply: `<answer>${STORY}`, text: STORY },
  { name: "without tags", reply: STORY, text: STORY },
  { name: "after a few words", reply: `当然可以！以下是一则寓言故事：\n${STORY}`, text: STORY },
  { name: "after a word of agreement", reply: `好的，${STORY}`, text: STORY },
  {
    name: "an apology inside the tags is part of it",
    reply: "<answer>抱歉，我来晚了。</answer>",
    text: "抱歉，我来晚了。",
  },
  {
    name: "a finding about the learner inside the tags",
    reply: "<answer>患者不能完成复述，可以命名。</answer>",
    text: "患者不能完成复述，可以命名。",
  },
  { name: "a refusal inside the tags", reply: "<answer>抱歉，我无法生成这段内容。</answer>", text: "" },
  { name: "nothing legible, in tags", reply: "<answer>图片中的文字无法识别。</answer>", text: "" },
  { name: "the marker", reply: "NO_TEXT", text: "" },
  { name: "the marker in its tags", reply: "<answer>NO_TEXT。</answer>", text: "" },
  { name: "an apology", reply: "抱歉，您提供的图片不够清晰，我无法提取其中的内容。", text: "" },
  { name: "a finding about nothing", reply: "图片中的文字无法识别。", text: "" },
  { name: "a refusal in English", reply: "I'm sorry, but I can't help with that.", text: "" },
  { name: "nothing", reply: "", text: "" },
])("a text $name: $reply", ({ reply, text }) => expect(readAnswer(reply)).toBe(text));

test.each([
  ["对不起", "对不起"],
  [" 苹果\n", "苹果"],
  ["NO_TEXT", ""],
  ["“no text”", ""],
])("handwriting %j is %j", (reply, text) => expect(readPlainAnswer(reply)).toBe(text));
