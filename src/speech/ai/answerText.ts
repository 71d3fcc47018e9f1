import { inEitherScript } from "../eitherScript";

const KANA = /[\u3040-\u30ff]/;

/** What is in brackets is a remark, or stands for what should be there. */
export const withoutAsides = (text: string): string =>
  text.replace(/[（(【〔[{][^（()）】【〔〕[\]{}]*[）)】〕\]}]?/g, "").trim();

/** Signs of text processors, and little pictures, which a voice would read out. */
const DECORATION =
  /^[ \t]*(?:#{1,6}|[-*•])[ \t]+|\*\*|__|`+|\p{Emoji_Presentation}|\p{Extended_Pictographic}|\uFE0F|\u200D/gmu;
export const withoutDecoration = (text: string): string => text.replace(DECORATION, "").trim();

/** "作为人工智能语言模型": no partner, story or praise says that of itself. */
const isProgram = inEitherScript("(?:作为|身为|我是)[^，。]{0,8}(?:AI|人工智能|语言模型)");

/** Nobody here practises in another language. */
export const readChinese = (text: unknown): string =>
  typeof text === "string" &&
  /\p{Script=Han}/u.test(withoutAsides(text)) &&
  !KANA.test(text) &&
  !isProgram(text)
    ? withoutDecoration(text)
    : "";

const LINE_NUMBER = /^[ \t]*\d{1,2}[.、)][ \t]*(?=\p{L})/gmu;

/** Whoever was asked for several phrases, and writes one, has written something else: a title, a remark. */
export const readPhrases = (text: string): string =>
  (text.match(/\p{L}+/gu) ?? []).length > 1 ? readChinese(text.replace(LINE_NUMBER, "")) : "";

/** How models also write a verdict that was asked for. */
const SPELLINGS: Readonly<Record<string, readonly string[]>> = {
  CORRECT: ["正确", "正確"],
  WRONG: ["INCORRECT", "错误", "錯誤", "不正确", "不正確"],
  YES: ["TRUE", "是", "是的"],
  NO: ["FALSE", "否", "不是"],
};

/** "判断：", "**Answer:**" */
const LABEL = /^[^\p{L}]*[\p{L} ]{1,20}:/u;

/**
 * Which of these verdicts a reply gives, whatever reason comes with it: the one that stands alone at its beginning or its
 * end, or else the one that it names as it was asked for. Two different ones are none.
 */
export function readVerdict<Word extends string>(reply: string, ...words: Word[]): Word | undefined {
  const text = reply.normalize("NFKC").replace(/<[^<>]*>/g, "\n");
  const phrases = text.replace(LABEL, "").match(/[\p{L}\p{N}_][\p{L}\p{N}_ ]*/gu) ?? [];
  const ends = [phrases[0], phrases.at(-1)].map((phrase = "") => phrase.trim().toLowerCase());
  const alone = words.filter((word) =>
    [word, ...(SPELLINGS[word] ?? [])].some((spelling) => ends.includes(spelling.toLowerCase())),
  );
  const named = words.filter((word) => RegExp(`\\b${word}\\b`).test(text));
  const said = alone.length > 0 ? alone : named;
  return said.length === 1 ? said[0] : undefined;
}

/** The answer to a question; nothing when it is neither. */
export function readYesNo(answer: unknown): boolean | undefined {
  if (["0", "1"].includes(String(answer))) return String(answer) === "1";
  const word = readVerdict(String(answer), "YES", "NO");
  return word && word === "YES";
}

const isNothing = inEitherScript(
  "^(?:[文材资料中]*(?:未|没有?|无)(?:提及|提到|提供|说明|找到)?(?:相关)?(?:内容|信息|资料|说明)?)?$",
  "^(?:暂无|不详|不明|未知|不适用|na|null|none|undefined|unknown|not(?:mentioned|found|provided))$",
);

/** What models write where they have nothing to write. */
export const saysNothing = (text: string): boolean => isNothing(text.replace(/[^\p{L}\p{N}]/gu, ""));

const MATERIAL = "(?:图片|照片|图像|文件|文档|材料|PDF)";
const CANNOT = "(?:无法|不能|未能|没法|看不[到清])";
/** "无法读取文件", "图片中没有文字": whoever has read something tells what stands there, and nothing of the paper. */
const isAboutMaterial = inEitherScript(
  `${CANNOT}[^，。]{0,4}${MATERIAL}`,
  `${MATERIAL}[^，。]{0,4}(?:没有|为空|${CANNOT})`,
  `^${CANNOT}识别$`,
);
const isAboutModel = inEitherScript(`我${CANNOT}`);

/** Why there is no answer, where facts about the learner or praise were asked for. */
export const isExcuse = (text: string): boolean => isAboutModel(text) || isAboutMaterial(text);

/** Handwriting, of which any words may stand on paper. Asked for no marks, a model sets them in its remarks. */
export function readWritten(text: string): string {
  const written = withoutAsides(withoutDecoration(text));
  return KANA.test(written) || isAboutMaterial(written) ? "" : written;
}
