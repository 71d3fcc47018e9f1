import { inEitherScript } from "../eitherScript";

/** Notes about a learner speak to nobody. Apologies, questions and remarks do. */
const speaksToReader = inEitherScript("[我您你]|抱歉|对[不唔]起|不好意思|唔该|[？！?!…]|：$");

const isNotThere = inEitherScript(
  "^(?:|暂无|不详|未知|不明|不适用|n/?a|null|none|undefined|unknown)$",
  "(?:未|没有?|无|冇|缺).{0,6}(?:提及|提到|提供|说明|注明|找到|识别|检测|包含|涉及|描述|记载|内容|信息|资料|数据|记录)",
);

const isInEnglish = (text: string): boolean =>
  !/\p{Script=Han}/u.test(text) && /[a-z]{2}\W+[a-z]{2}/i.test(text);

const withoutAsides = (text: string): string => text.replace(/[（(“「][^）)”」]*[）)”」]/g, "").trim();

/** Words that stand in for a fact. "高血压（用药情况未提供）" is one: what is in brackets only adds to it. */
export const isNoFact = (text: string): boolean => {
  const plain = withoutAsides(text);
  return speaksToReader(plain) || isNotThere(plain) || isInEnglish(plain);
};

const tellsOfAbilities = inEitherScript(
  "\\d\\s*(?:分|%|级|/\\s*\\d|\\.\\d)",
  "语言|言语|命名|复述|理解|表达|阅读|朗读|书写|抄写|发音|单音|构音|吞咽|流利|失语|单词|词语|字母|说话|认知|记忆|测验|量表",
  "(?:^|[^未])[能会].{0,2}[说讲叫听读写]",
);
const tellsOfSomebody = inEitherScript(
  "^\\d+$|\\d[年月岁期-]|学|[初高]中|[本专]科|大专|话$|[^英]语$",
  "病|症|梗|血|伤|手术|炎|瘤|瘫|肢|[左右双]侧|麻木|痛|呛|舌|障碍|困难|药|自己|家[人里住]|喜欢",
);

/** Whether a text tells how somebody did: a score, or what they can do. */
export const isFinding = (text: string): boolean =>
  tellsOfAbilities(text) && !speaksToReader(withoutAsides(text)) && !isInEnglish(text);

/** Whether any of the facts is one of somebody: without one, nobody has read the document. */
export const showsReading = (facts: readonly string[]): boolean =>
  facts.some((fact) => tellsOfAbilities(fact) || tellsOfSomebody(fact));
