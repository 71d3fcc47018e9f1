import { inEitherScript } from "../eitherScript";

/** What a model shall answer when it has nothing to say. Asked for an empty text, it writes sentences about empty texts. */
export const NO_TEXT = "NO_TEXT";

/** For answers that are read, spoken or stored as they stand: whatever is said around them stays outside. */
export const IN_TAGS = `把内容放在 <answer> 和 </answer> 之间；没有内容可写时，只回复 ${NO_TEXT}。`;

const TAGGED = /<answer>([\s\S]*?)(?:<\/answer>|$)/i;
const FENCES = /^\s*```\w*\s*|\s*```\s*$/g;

const JSON_LIKE = /^\s*(?:\{|\[\s*[{"])/;
const JSON_TEXT = /:\s*"((?:\\.|[^"\\])*)/g;

/** Some models put a text into JSON, asked or not, and don't always finish it. Several texts are something else. */
function takeOutOfJson(reply: string): string {
  if (!JSON_LIKE.test(reply)) return reply;
  const [text, ...others] = [...reply.matchAll(JSON_TEXT)].map(([, text = ""]) => text);
  if (text === undefined || others.length > 0 || /"error"/i.test(reply)) return "";
  return text.replace(/\\n/g, "\n").replace(/\\(.)/g, "$1");
}

/** The text itself, without what models wrap it in. */
const unwrap = (reply: string): string =>
  takeOutOfJson((TAGGED.exec(reply)?.[1] ?? reply).replace(FENCES, "")).trim();

const KANA = /[\u3040-\u30ff]/;

/** Nobody here practises in another language. */
export const isChinese = (text: string): boolean => /\p{Script=Han}/u.test(text) && !KANA.test(text);

/** "Of course!", "Here is your story:" */
const LEAD_IN =
  /^(?:(?:当然|當然)(?:可以)?|好的|好啊|好呀|没问题|沒問題|冇問題|可以|sure|of course)[。！!，,]\s*|^(?:以下|下面|這裡|这里|呢度)[^。！？\n]{0,24}[：:]\s*/i;

const any = (words: string): string => `(?:${words.replace(/ /g, "|")})`;
const NOT = any("未 没 没有 无 并无 暂无 冇 缺乏 缺少 不含 不足");
const TASKS = any(
  "识别 提取 读取 辨认 看清 看到 查看 打开 访问 分析 评估 评价 判断 提供 给出 生成 创作 撰写 写出 处理 满足 协助 帮助 回答 回应 继续 概括 总结 得出 完成(?:报告|评估|分析|请求|您|你|该|这|此)",
);
const MATERIAL = any("数据 资料 材料 记录 信息 内容 文字 文本 字迹 手写 图片 图像 分数 评分 成绩 练习表现");

/** Of a document that doesn't tell what was looked for. */
const NOT_THERE = [
  "^no[_ ]?text$|^(?:暂无|不详|未知|不明|不适用|不清楚|无法确定|[-—–/]+)$",
  `${any("未 没 没有 无 并未 尚未 暂未")}${any("明确 具体 直接 在文中 有 被")}*${any("提及 提到 提供 说明 注明 写明 标明 指明 包含 包括 涉及 描述 记录$ 记载 体现")}`,
  `${NOT}${any("任何 相关 具体 明确 更多 足够 的")}*${any("信息 资料 内容 数据 记录 说明")}$`,
  "^n/?a$|^(?:none|null|nil|unknown|undefined|blank|empty)$|insufficient",
  "not? (?:be |\\w+ )?(?:mentioned|provided|specified|available|applicable|stated|found|included|contain|have|data|text|information|content|handwriting|records?|scores?)",
];
const isNotThere = inEitherScript(...NOT_THERE);
/** And what a model writes of itself, or of its material, where it was asked for something else. */
const isAboutNothing = inEitherScript(
  ...NOT_THERE,
  `(?:作为|身为|我是)(?:一个|一名|一款)?.{0,6}${any("ai 人工智能 语言模型 大模型")}|as an ai|language model`,
  `${any("无法 不能 未能 没法 没有办法 冇办法 难以 不便")}.{0,8}${TASKS}(?=$|.{0,8}${any("报告 结果 结论 评价 评估 故事 歌词 帮助 请求 要求 其中 您 你")}|.{0,8}${MATERIAL})|帮不[了上]|做不到|写不了|换个话题`,
  `${NOT}[^写说讲]{0,12}${MATERIAL}|${any("数据 资料 材料 信息 记录 图片 图像 照片 字迹")}.{0,6}${any("不足 不够 不清 模糊 为空 空白 太少")}|看不[到清见].{0,4}${MATERIAL}|${any("图片 照片 页面")}是?空白|[没冇]有?能力${TASKS}`,
  "(?:(?:un|not )able to|can(?:no|['’]?)t|could(?: no|n['’]?)t) (?:\\w+ )?(?:help|assist|provide|generate|recogni|read|see|extract|identify|fulfil|comply|do|create|write|access)",
  "(?:image|page) is (?:blank|empty)|^[没无]有?$",
);
/** What stands beside it. By itself it may be an answer. */
const isCourtesy = inEitherScript(
  `^(?:您好|你好|${any("很 非常 十分 真的 实在")}?${any("抱歉 对不起 不好意思 遗憾")}|请|如果?|若|建议|希望|谢谢|感谢|让我们|您?可以|以便|因此|所以|由于|因为|(?:但是?|不过)?我(?:会|将|可以|能|很?乐意|才能))`,
  "^(?:(?:i['’]?m )?(?:very )?sorry|i apologi[sz]e|unfortunately|but|please|if|i['’]?d be|let me)",
);
const ABILITIES = any("命名 复述 理解 表达 朗读 阅读 书写 发音 对话 流利");
/** Of a learner, "can't" and "no" are findings; of the material they are none. */
const isAboutLearner = inEitherScript(
  `\\d\\s*(?:[/%分次题级个秒]|$)|${any("患者 病人 练习者 学习者 老人 家属")}|[他她]|${ABILITIES}`,
);
const isAboutMaterial = inEitherScript(
  `^(?:[^，]{0,8}${any("文本 文中 材料 图片 图中 资料 报告")})?.{0,4}(?:未|没有?|无).{0,4}${any("提及 提到 包含 包括 说明 注明 记载")}`,
);

const isNothing = (clause: string): boolean =>
  isAboutNothing(clause) && (!isAboutLearner(clause) || isAboutMaterial(clause));

const toClauses = (text: string): string[] =>
  text
    .split(/[，,；;。！!？?：:\n]|\.(?=\s|$)/)
    .map((clause) => clause.replace(/^[\s"'“”「」（()）【】[\]*#]+|[\s"'“”「」（()）【】[\]*]+$/g, ""))
    .filter(Boolean);

/**
 * The one look at whether a reply is what was asked: true for refusals, apologies, and words about having no data or text.
 * One clause that says something makes it an answer.
 */
export function saysNothing(reply: string): boolean {
  const clauses = toClauses(reply);
  return (
    clauses.length === 0 ||
    (clauses.some(isNothing) && clauses.every((clause) => isNothing(clause) || isCourtesy(clause)))
  );
}

/** What a model says where words were asked for; empty when it only speaks of itself, or in another language. */
export const readWords = (words: unknown): string =>
  typeof words === "string" && isChinese(words) && !saysNothing(words) ? words.trim() : "";

/** For single facts out of a document, in which "can't read" is one of the learner's. */
export const isNotMentioned = (fact: string): boolean => toClauses(fact).every(isNotThere);

const tellsHowItWent = inEitherScript(
  `\\d\\s*(?:[/%分级]|$)|${ABILITIES}|${any("[能会].{0,2}[说讲听读写念跟] 正常 障碍 困难 受损 较好 较差 进步 准确")}`,
);

/** Whether a text tells how somebody did: a score, or what they can do. */
export const holdsFinding = (text: string): boolean => tellsHowItWent(text) && !saysNothing(text);

/** The text that a model was asked for; empty when it gave none, refused, or wrote in another language. */
export function readAnswer(reply: string): string {
  const text = unwrap(reply);
  return readWords(TAGGED.test(reply) ? text : text.replace(LEAD_IN, "").replace(LEAD_IN, ""));
}

/** "图片中的文字是：" */
const LABEL =
  /^(?:(?:图片|圖片|图中|圖中|手写|手寫|识别|識別|辨认|辨認|以下|the (?:handwritten )?text)[^：:“「"。，\n]{0,16}(?:[：:]\s*|(?=[“「"])))+/i;
const isAboutReading = inEitherScript(
  "图片|图像|图中|照片|手写|识别|辨认|画面|抱歉|image|picture|handwrit|text|sorry|apologi|^(?:null|none|n/a)$",
);

/** Handwriting: a few words, of which any may stand on paper, so that only words about reading it say nothing. */
export function readPlainAnswer(reply: string): string {
  const text = unwrap(reply).replace(LABEL, "");
  const written = /^[“「"]([^“”「」"]*)[”」"][。.]?$/.exec(text)?.[1] ?? text;
  const isNone = saysNothing(written) && isAboutReading(written);
  return isNone || KANA.test(written) || !/[\p{L}\p{N}]/u.test(written) ? "" : written.trim();
}
