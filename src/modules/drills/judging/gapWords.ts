import { inCommonSpelling } from "@/language";
import { ENDINGS } from "./endings.table";

/** A set of characters for a pattern. */
const anyOf = (characters: string): string => `[${inCommonSpelling(characters)}]`;

/** What one does with things. */
const USES =
  "吃食喝饮用穿戴看睇坐企站写擦抹睡瞓听拿攞洗开关装盛舀倒斟放插切剪扫梳照盖遮挡付夹走行滑跌买卖打接说讲读玩过出回返找问吹解保休漱";

/** Measures, and how far an action has come: 一双鞋, 洗干净手, 洗咗手. */
const SMALL =
  "一两几了着好完干净下个把张条双碗杯壶件点些只对支枝盏粒颗顶副本顿餐份盘块片根瓶包盒袋串口首部间层套身朵棚啖樽抽嚿架度封幅场紧咗住返埋啲吓";

/** What else may stand before a word: "I think it's a …", "a very …", "slowly …". */
const PLAIN = `${SMALL}我你他她佢觉得可能大概答案就要想用拿很好真太更大小新热的是係应该填写慢轻快有马上立刻赶先再都还也会地早即细`;

/** What else may stand within an action: 换清水, 敲三下门. */
const WITHIN = `${SMALL}三四五六七八九十上掉清楚新热温大小声句`;

const PLAIN_WORDS = new RegExp(anyOf(PLAIN), "g");

/** How much of a quality there is: 非常好. */
export const DEGREE = "(?:非常|特别|十分|有点|有啲|[最很好太真更几够还也都仲亦])+";
const GRADED = new RegExp(`^${DEGREE}`);
/** A quality, however much there is of it. */
export const withoutDegree = (text: string): string => text.replace(GRADED, "");

const MEASURE = new RegExp(`^${anyOf(SMALL)}+`);
/** The name of a thing without what counts or measures it. */
export const withoutMeasure = (text: string): string => text.replace(MEASURE, "");

const CONNECTING = new RegExp(`比较|${anyOf(`${SMALL}先再后然之才至就要会去子的地很真太更最`)}`, "g");
const getMainWords = (text: string): string => text.replace(CONNECTING, "");
/** A longer answer is told by its main words: 先洗手后吃饭 is also 洗完手再吃饭. */
export const hasSameMainWords = (answer: string, text: string): boolean =>
  getMainWords(answer).length > 2 && getMainWords(answer) === getMainWords(text);

/** What may follow an answer without changing it: a particle, a place, for whom, what for, or a slip of the keyboard. */
const TAIL = new RegExp(
  `^(?:${anyOf("吧呢啊呀啦喽嘛儿了哦喔的吗哈咯喇囉㗎嘅啩咩先去来嚟里上中度仔我你他她佢您走晒返咗添死")}|里面|入面|` +
    `一下|一点|一些|一声|.啲|[给俾].{1,3}|大家|唔该|谢谢|[和同跟].{1,3}|[a-z\\d]|上车|[再才]?${anyOf(`${USES}等借跑着`)}.{0,3})$`,
);

/** The text without each of the things that may stand at its end. */
export const listWithoutTail = (text: string): string[] =>
  [1, 2, 3, 4]
    .filter((length) => length < text.length && TAIL.test(text.slice(-length)))
    .map((length) => text.slice(0, -length));

const patterns = new Map<string, RegExp>();

/** An answer at the end of a text: 洗手 is also 洗洗手, 洗一下手 and 把手洗干净, and 洗 is 洗一洗. */
function toPattern(answer: string): RegExp {
  const [first = "", ...others] = answer;
  const other = others.join("");
  if (!other)
    return new RegExp(answer in ENDINGS ? `${answer}$` : `^${anyOf(PLAIN)}*${answer}(?:一?${answer})?$`);
  // 子 only makes a word of 被, and nothing stands between them: 被杯子 is no 被子.
  const isPhrase = others.length < 3 && !/^[子仔儿]$/.test(other);
  const start = isPhrase ? `${first}(?:一?${first}|${anyOf(WITHIN)}{0,3}|.{1,4}的)` : first;
  return new RegExp(`${start}${other}$|[把将]${anyOf(SMALL)}*${other}.?${first}.{0,2}$`);
}

const isOtherWord = (text: string, name: string): boolean =>
  (ENDINGS[name] ?? "").split(" ").some((word) => word !== "" && text.endsWith(word));

/** Whether a longer name of a thing ends in the short one: 雨伞 in 伞. */
export const endsInName = (text: string, name: string): boolean =>
  name in ENDINGS && text.endsWith(name) && !isOtherWord(text, name);

/** What stands before an answer at the end of a text; nothing if the text ends in no such word. */
export function findLead(text: string, answer: string): string | undefined {
  if (isOtherWord(text, answer)) return undefined;
  const pattern = patterns.get(answer) ?? toPattern(answer);
  patterns.set(answer, pattern);
  const found = pattern.exec(text);
  return found ? text.slice(0, found.index) : undefined;
}

/** "Not a …", "don't …". */
const DENIAL = new RegExp(
  `[不没别唔冇无勿未非](?:是|系|要|想|用|有|能|会|可以|使|好|应该)*${anyOf(SMALL)}*$`,
);
export const isDenied = (lead: string): boolean => DENIAL.test(lead);

const OPPOSITES = "买卖 开关 开闩 开熄 穿脱 着除 打挂 后前".split(" ");
/** Whether the text does the opposite of what the answer tells: 卖菜 for 买菜. */
export const isOpposite = (text: string, answer: string): boolean =>
  OPPOSITES.some(
    ([one = "", other = ""]) => answer.includes(one) && !answer.includes(other) && text.includes(other),
  );

const ACTION = new RegExp(anyOf(`${USES}泡沏冲煮烧`));
/** Whether an answer tells what one does, not only with what. */
export const isAction = (answer: string): boolean => ACTION.test(answer);

/** They make something else of a thing: who turns on a lamp doesn't turn it off. */
const OTHER_ACTION = new RegExp(
  `${anyOf("关熄闩闭换浇淋洒倒斟洗打配绑买卖剪切扔丢修拆像似")}${anyOf(SMALL)}*$`,
);
/** More than this is a sentence of its own, which only ends in the word. */
const LONGEST_DESCRIPTION = 4;

/** Whether words before the name of a thing only describe it. */
export function describes(lead: string): boolean {
  return !OTHER_ACTION.test(lead) && lead.replace(PLAIN_WORDS, "").length <= LONGEST_DESCRIPTION;
}
