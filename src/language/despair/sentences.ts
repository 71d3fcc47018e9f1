import { inCommonSpelling } from "../text";
import { compile } from "./patterns";

/** Sounds of somebody who searches for words. */
const HESITATION = /[嗯呃额哎唉诶啊呀]/g;

/** Where 死 only means "very", words that hold it, things that break, and a farewell until tomorrow. */
const IDIOMS = compile([
  "[累热笑饿忙困烦气急吓渴闷臭难丑冷冻疼痛吵美爱恨打踩拍杀攰嘈心吃兴甜咸]死(?![咗了]?算)[了我人喇]*|等死[我人]",
  "得.{0,3}[要快]死|[食吃忙学做热冻辣]到死|想死[你我妈爸]|死[机心记板海结角锁火蠢定梗活胡鱼马]|抵死|死党|[梗坏猝]死|昏迷不醒",
  "(?:^|[我佢])死[也都][不唔]|^死[喇啦]|^死了?$|[门锁花草树苗鱼虫蚁机池掌甴]死[了咗]|死[了咗].?盆|生死有命",
  "我先?走[了喇先]+(?:再见|拜|明天见|听日见|先|你慢)",
]);

export const spellPlainly = (text: string): string => inCommonSpelling(text).replace(HESITATION, "");

export const withoutIdioms = (said: string): string => said.replace(IDIOMS, "");

/** As they are compared. A comma ends none: many people write nothing else. */
export const toSentences = (text: string): string[] =>
  text
    .split(/[。！？!?；\n]/)
    .map((sentence) => withoutIdioms(spellPlainly(sentence)))
    .filter(Boolean);
