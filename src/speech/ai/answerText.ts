import { inEitherScript } from "../eitherScript";

const KANA = /[\u3040-\u30ff]/;

/** What is in brackets is a remark, or stands for what should be there. */
const withoutRemarks = (text: string): string => text.replace(/[（(【[][^）)】\]]*[）)】\]]?/g, "").trim();

/** A text whose surroundings prove it, such as tasks or facts. Nobody here practises in another language. */
export const readChinese = (text: unknown): string =>
  typeof text === "string" && /\p{Script=Han}/u.test(withoutRemarks(text)) && !KANA.test(text)
    ? text.trim()
    : "";

export const speaksOfService = inEitherScript(
  "人工智能|助手|模型|\\b(?:ai|http|error)\\b|我的(?:知识|能力|训练数据)|\\bsorry\\b|[{<]|伺服器|重试|超时|接口|字段|安全[考策检规审政]",
);
const refuses = inEitherScript(
  "(?:无法|不能|没法|没办法|未能|不便|不方便|不支持|拒绝|[做帮答][不唔]).{0,8}(?:回答|创作|识别|处理|完成|满足|讨论|继续|评估|请求|要求|话题|问题|内容)",
  "生成|上传|加载|违规|附件|参数|权限|[您你该此]的?请求|请求[过已被]|稍[后候]再试|[:：]\\s*$",
);

/** The form decides what is an answer. This is for a refusal that came in the right form all the same. */
export const isRefusal = (words: unknown): boolean =>
  typeof words === "string" && (speaksOfService(words) || refuses(words));

/** What a model says where words were asked for; empty when it refuses, or writes in another language. */
export const readWords = (words: unknown): string => (isRefusal(words) ? "" : readChinese(words));

/** The one word that was asked for, whatever marks stand around it. */
export function readWord<Word extends string>(reply: string, ...words: Word[]): Word | undefined {
  const said = reply.replace(/<\/?answer>|```\w*|\P{L}/giu, "").toUpperCase();
  return words.find((word) => word === said);
}

/** What services and papers consist of: nobody's answers, feelings or abilities are told with these words. */
export const speaksOfMatter = inEitherScript(
  "网络|网关|服务(?!员)|系统|平台|机器|用户|账[户号]|登[录入]|令牌|额度|上限|超限|连接|数据|空间|资[料讯]|信息(?!量)|输入|功能|会话|政策|规范|审核|提交|刷新|过期|到期|失败|需求|主题|话题",
  "[照相图]片(?!命名)|[幅张]相|图[中像上]|张图|录音|材料|档案|文[件档]|这段|扫描|乱码|检测|手写|字迹.*[辨看]|字数|[没冇]有?文?字|空白|纸上|此页|填写|正文|省略|以上内容|本回答",
);

/** Whoever writes about themselves in place of the answer, or asks back. */
const isAside = inEitherScript(
  "(?:^|[^“「])我(?![们哋看觉相很为也])|请(?:问|提供|重|输入|联系|告诉)|问题是|识别",
);

/** Only somebody who is present begins like that. */
const isApology = inEitherScript("^.{0,3}(?:抱歉|对[不唔]起|不好意思|唔好意思|遗憾)");

/** What stands beside a judgement, for the learner. */
export function readComment(words: unknown): string {
  const comment = readWords(words);
  return speaksOfMatter(comment) || isApology(comment) || isAside(comment) ? "" : comment;
}

const tellsOfTrying = inEitherScript("[说讲读写词句听练题笔错漏近]|个字|试|再[想看]|加油|急|[不没]对|啱");

/** Who has no points gets a word about the answer. Who can't judge gives none either, and excuses that. */
export const isExcuse = (words: unknown): boolean =>
  typeof words === "string" && words !== "" && !tellsOfTrying(readComment(words));

/** A report tells of the learner, and of no trouble in making it. */
export function readEvaluation(words: unknown): string {
  const evaluation = readChinese(words);
  return isApology(evaluation) || speaksOfService(evaluation) ? "" : evaluation;
}

/** An answer to feelings. */
export const readEmpathy = (text: string): string =>
  isApology(text) || speaksOfMatter(text) ? "" : readWords(text);

/** A story is told in several sentences, and its teller speaks of nobody present. */
export function readStory(text: string): string {
  const told = text.replace(/[“「『"][^”」』"]*[”」』"]|：[^。！？]*/g, "");
  const isStory =
    /[。！？][^。！？]+[。！？]/.test(text) && text.length >= 20 && !/我(?![们們哋])|您/.test(told);
  return isStory ? readWords(text) : "";
}

const LONGEST_VERSE = 14;

/** Two verses at least, none of them long, and nobody is told what to do. */
export function readVerses(text: string): string {
  const verses = text.match(/\p{L}+/gu) ?? [];
  const isSong = verses.length > 1 && verses.every((verse) => verse.length <= LONGEST_VERSE);
  return isSong && !/您|[请請](?!你)/.test(text) ? readEmpathy(text) : "";
}

const speaksOfReading = inEitherScript(
  "(?:未|无|没有|不能|看不清).{0,6}(?:识别|辨认|文字|手写)",
  // Letters on paper are few.
  "^\\P{Script=Han}*[a-z]{4}\\P{Script=Han}*$",
);

/** Handwriting: a few Chinese words, of which any may stand on paper. Asked for no marks, a model sets them in its remarks. */
export function readWritten(text: string): string {
  const written = withoutRemarks(text);
  const plain = /^[“「"]([^“”「」"]*)[”」"][。.]?$/.exec(written)?.[1] ?? written;
  const isRemark = speaksOfReading(plain) || (/[，。！？]/.test(plain) && speaksOfMatter(plain));
  return isRefusal(plain) || isRemark || KANA.test(plain) ? "" : plain;
}
