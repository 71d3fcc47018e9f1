import { inOneScript } from "@/language";
import { inEitherScript } from "../eitherScript";
import { speaksOfMatter, speaksOfService } from "./answerText";

/** Notes about a learner speak to nobody. Apologies, questions and remarks do. */
const speaksToReader = inEitherScript("[我您你]|抱歉|对[不唔]起|不好意思|唔该|[？！?!…]|：$");

const isNotThere = inEitherScript(
  "^(?:|暂无|不详|未知|不明|不适用|n/?a|null|none|undefined|unknown)$",
  "(?:未|没有?|无|冇|缺).{0,6}(?:提及|提到|提供|说明|注明|找到|识别|检测|包含|涉及|描述|记载|内容|信息|资料|数据|记录)",
);

const isInEnglish = (text: string): boolean =>
  !/\p{Script=Han}/u.test(text) && /[a-z]{2}\W+[a-z]{2}/i.test(text);

const withoutAsides = (text: string): string => text.replace(/[（(“「][^）)”」]*[）)”」]/g, "").trim();

const isRemark = (plain: string): boolean =>
  speaksToReader(plain) || speaksOfService(plain) || isInEnglish(plain);

/** Words that stand in for a fact. "高血压（用药情况未提供）" is one: what is in brackets only adds to it. */
export function isNoFact(text: string): boolean {
  const plain = withoutAsides(text);
  return isRemark(plain) || isNotThere(plain);
}

/** A score, or anything that people do with words. */
const tellsOfAbilities = inEitherScript(
  "[说讲读写答词语句音字口舌算听唱]|[只仅][会能]|执行|回应|[轻中重]度|对话|数[到数]|记[住得忆不]|命名|复述|理解|认[知出]|指令|沟通|交流|发[出音声]",
  "\\d\\s*(?:分|%|级|/)|分\\s*\\d|[a-z]{2,}\\W*\\d",
);
const speaksOfTask = inEitherScript("书写$|答案|请|意义");
const tellsOfSomebody = inEitherScript(
  "^\\d+$|\\d[年月岁期-]|学|[初高]中|[本专]科|专$|[话语]$|文盲|退休|居|轮椅|[年天]|病|症|梗|血|伤|术|炎|瘤|瘫|肢|[左右双]|麻|痛|呛|障碍|困难|药|自己|家[人里中住属]|女|儿|喜欢|爱",
);

/** Whether a text tells how somebody did: a score, or what they can do. */
export function isFinding(text: string): boolean {
  const plain = withoutAsides(text);
  const sentences = plain.split(/[。；\n]/).filter((one) => !speaksOfMatter(one) && !speaksOfTask(one));
  return !isRemark(plain) && sentences.some(tellsOfAbilities);
}

/**
 * Whether any of the facts stands in the material, or is one of somebody where that is a picture: without one, nobody has
 * read it.
 */
export function showsReading(facts: readonly string[], material = ""): boolean {
  const source = inOneScript(material);
  return facts.some((fact) => {
    const plain = withoutAsides(fact);
    const isCopied = plain.length > 1 && source.includes(inOneScript(plain));
    return isCopied || isFinding(fact) || (!speaksOfMatter(plain) && tellsOfSomebody(plain));
  });
}
