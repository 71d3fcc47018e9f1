import { expect, test } from "vitest";
import { isNotMentioned, readAnswer, readPlainAnswer, saysNothing } from "./answerText";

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
  { name: "in JSON", reply: `{"story": "${STORY}"}`, text: STORY },
  { name: "in JSON that was cut off", reply: '{"story": "从前有一只小兔子。', text: "从前有一只小兔子。" },
  { name: "with scores in its place", reply: '{"score": 85, "hint": "很好", "feedback": "很好"}', text: "" },
  { name: "an error", reply: '{"error": "服务繁忙"}', text: "" },
  { name: "in another language", reply: "Once upon a time there was a rabbit.", text: "" },
  { name: "nothing", reply: "", text: "" },
])("a text $name: $reply", ({ reply, text }) => expect(readAnswer(reply)).toBe(text));

test.each([
  ["对不起", "对不起"],
  [" 苹果\n", "苹果"],
  ["没有", "没有"],
  ["我不能说话", "我不能说话"],
  ["识别结果：苹果", "苹果"],
  ["图片中手写的文字是“苹果”。", "苹果"],
  ["```\n苹果\n```", "苹果"],
  ["识别结果：", ""],
  ["图片中没有可识别的手写文字。", ""],
  ["圖片係空白，無法識別。", ""],
  ["作为AI，我看不到图片。", ""],
  ["The image is blank.", ""],
  ["很抱歉，我无法完成这个请求。", ""],
  ["I apologize, but I cannot fulfill this request.", ""],
  ['{"text": "苹果"}', "苹果"],
  ["……", ""],
  ["NO_TEXT", ""],
  ["“no text”", ""],
])("handwriting %j is %j", (reply, text) => expect(readPlainAnswer(reply)).toBe(text));

test.each(
  `抱歉，目前没有足够的数据，无法生成报告。
由于缺乏足够的练习数据，暂时无法进行全面评估。
文本中未包含任何练习表现或分数。
作为AI语言模型，我无法查看图片。
作为一个人工智能语言模型，我没有能力查看图片，但我可以帮您分析文字。
很抱歉，我无法完成这个请求。
很遗憾，您提供的资料中没有练习记录，因此无法给出评价。请先完成一些练习。
抱歉，該圖片無法識別，請重新上傳。
您好，这个问题我暂时无法回答，让我们换个话题再聊聊吧。
I’m sorry, but I can’t assist with that request.
As an AI language model, I do not have access to personal data.
No data available.
暂无
N/A`.split("\n"),
)("%s: says nothing", (reply) => expect(saysNothing(reply)).toBe(true));

test.each(
  `患者无法完成复述任务，命名 3/20。
练习者无法完成复述。
目前没有足够的数据判断长期趋势，但最近的练习完成得不错。
没有发现明显错误
不能回答问题
不能识别物品
没有能力自己吃饭
没有提供帮助也能完成命名
内容不够完整，可以多写一点。
无法说完整的句子
您不能着急，慢慢来。
请继续保持每日练习。
对不起，我来晚了。`.split("\n"),
)("%s: says something", (reply) => expect(saysNothing(reply)).toBe(false));

test.each([
  ["文中未提及", true],
  ["文中未提及该患者的教育程度。", true],
  ["暂无", true],
  ["not mentioned", true],
  ["資料中沒有提到", true],
  ["无", false],
  ["无手术史", false],
  ["看不清文字", false],
  ["不能识别家人", false],
  ["85", false],
])("%s in a document's place: not mentioned %s", (fact, isMissing) =>
  expect(isNotMentioned(fact)).toBe(isMissing),
);
