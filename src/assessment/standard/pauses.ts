import { inOneScript, inOneSpelling } from "@/language";

const HUMS = /[嗯呃额恩啊呀哦噢喔唉哎诶欸吖嘛呢吧㗎]|[什乜咩啥][么幺]?(来着|话)/g;

/** What was said without marks and hums, which recognizers write down for a pause; in one script. Only for comparing. */
export const withoutPauses = (heard: string): string => inOneSpelling(heard).replace(HUMS, "");

/** What may stand between two syllables of one word or phrase, for a pattern. */
export const PAUSE = "[\\s\\p{P}嗯呃]*";

/** "No", "that's wrong", "just kidding" */
export const IS_TAKEN_BACK = /[不唔](是|系|对|啱)|错|玩笑|讲笑/;

/** "What is it called?" */
const QUESTION =
  /([这那呢嗰][个啲些]|叫|是|系|的|嘅)*([什甚][么幺]|啥|[乜咩]嘢?|(怎[么幺]|点样?)[说讲叫])(来着|[嚟来]?㗎|话|名|东西)?/g;

/** What was said but for the question after it, in one script. */
export const withoutQuestion = (heard: string): string => inOneScript(heard).replace(QUESTION, "");

/** "Isn't it?", which takes nothing back; "it isn't, it isn't" does. */
const IS_IT_NOT = /(^|[^不唔])([对啱是系])[不唔]\2/g;
/** "Wrong", or "it isn't": with "it is" behind it, or twice, or by itself between two pauses. */
const CORRECTION =
  /^.*(?:[不唔][对啱]|错[了咗]?|[不唔][是系](?:(?:.*[^不唔])?[是系]|[不唔][是系]|[\s\p{P}]+))[\s\p{P}是系]*(.+)$/u;

/** What stands of an answer that takes something back, in one script: "a panda, no, no, a bear". */
export const findLastTry = (heard: string): string =>
  withoutPauses(CORRECTION.exec(inOneScript(heard).replace(IS_IT_NOT, "$1，"))?.[1] ?? "");
