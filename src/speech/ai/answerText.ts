import { inEitherScript } from "../eitherScript";

const KANA = /[\u3040-\u30ff]/;

/** Nobody here practises in another language. */
const isChinese = (text: string): boolean => /\p{Script=Han}/u.test(text) && !KANA.test(text);

export const speaksOfService = inEitherScript(
  "人工智能|助手|模型|\\bai\\b|\\bhttp\\b|我的(?:知识|能力|训练数据)|\\bsorry\\b|[{<]|伺服器|重试|超时|接口|字段",
);
const refuses = inEitherScript(
  "(?:无法|不能|没法|没办法|未能|不便|不方便|不支持|拒绝|[做帮答][不唔]).{0,8}(?:回答|创作|识别|处理|完成|满足|讨论|继续|评估|请求|要求|话题|内容)",
  "生成|上传|加载|违规|附件|参数|权限|[您你该此]的?请求|请求[过已被]|稍[后候]再试",
);

/** The form decides what is an answer. This is for a refusal that came in the right form all the same. */
export const isRefusal = (words: unknown): boolean =>
  typeof words === "string" && (speaksOfService(words) || refuses(words));

/** What a model says where words were asked for; empty when it refuses, or writes in another language. */
export const readWords = (words: unknown): string =>
  typeof words === "string" && isChinese(words) && !isRefusal(words) ? words.trim() : "";

/** The one word that was asked for, whatever marks stand around it. */
export function readWord<Word extends string>(reply: string, ...words: Word[]): Word | undefined {
  const said = reply.replace(/<\/?answer>|```\w*|\P{L}/giu, "").toUpperCase();
  return words.find((word) => word === said);
}

/** Whoever writes about the answer in place of it speaks of themselves, or to whoever asked. */
const isAside = inEitherScript(
  "(?:^|[^“「])我(?![们哋看觉相很为])|：$|请(?:问|提供|重|输入|联系|检查)|照片|张图|材料|识别|检测|手写",
);

/** What stands beside a judgement, for the learner. */
export function readComment(words: unknown): string {
  const comment = readWords(words);
  return isAside(comment) ? "" : comment;
}

const tellsOfTrying = inEitherScript(
  "[说讲读写词句字听练题]|试[一下着试]|再[想看]|加油|急|不对|唔啱|错|接近",
);

/** Who has no points gets a word about the answer. Who can't judge gives none either, and excuses that. */
export const isExcuse = (words: unknown): boolean =>
  typeof words === "string" && words !== "" && !tellsOfTrying(readComment(words));

/** A story is told in several sentences, and its teller speaks of nobody present. */
export function readStory(text: string): string {
  const told = text.replace(/[“「『"][^”」』"]*[”」』"]|：[^。！？]*/g, "");
  const isStory =
    /[。！？][^。！？]+[。！？]/.test(text) && text.length >= 20 && !/我(?![们們哋])|您/.test(told);
  return isStory ? readWords(text) : "";
}

const LONGEST_VERSE = 14;

/** Two verses at least, none of them long. */
export function readVerses(text: string): string {
  const verses = text.match(/\p{L}+/gu) ?? [];
  return verses.length > 1 && verses.every((verse) => verse.length <= LONGEST_VERSE) ? readWords(text) : "";
}

const speaksOfReading = inEitherScript("(?:未|无|没有|不能|看不清).{0,6}(?:识别|辨认|文字|字迹|手写)");

/** Handwriting: a few words, of which any may stand on paper. What is in brackets is the model's remark. */
export function readWritten(text: string): string {
  const written = text.replace(/[（(【[][^）)】\]]*[）)】\]]?/g, "").trim();
  const plain = /^[“「"]([^“”「」"]*)[”」"][。.]?$/.exec(written)?.[1] ?? written;
  return isRefusal(plain) || speaksOfReading(plain) || KANA.test(plain) ? "" : plain;
}
