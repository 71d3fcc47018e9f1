import type { GEFItem } from "@/engine";
import { inCommonSpelling, isSameAnswer } from "@/language";
import { ENDINGS } from "./endings.table";

const BLANK = /_{2,}/;

const listTargets = ({ target }: Pick<GEFItem, "target">): string[] => [
  ...new Set([target.text, ...target.acceptableVariants]),
];

/** Keyboards, and whoever reads handwriting or hears speech, may write the other script. */
export const isExactAnswer = (item: Pick<GEFItem, "target">, text: string): boolean =>
  listTargets(item).some((target) => isSameAnswer(target, text));

/**
 * What the learner put into the gap. Many write the whole sentence, or begin somewhere within it: the prompt's own
 * words earn nothing.
 */
function findFilling(text: string, before: string, after: string): string {
  let filling = inCommonSpelling(text);
  if (after && filling.endsWith(after)) filling = filling.slice(0, -after.length);
  for (let start = 0; start < before.length; start++) {
    if (filling.startsWith(before.slice(start))) return filling.slice(before.length - start);
  }
  return filling;
}

/** A set of characters for a pattern. */
const anyOf = (characters: string): string => `[${inCommonSpelling(characters)}]`;

/** What one does with things. */
const USES = anyOf(
  "吃食喝饮用穿戴看睇坐企站写擦抹睡瞓听拿攞洗开关装盛舀倒斟放插切剪扫梳照盖遮挡付夹走行滑跌买卖打接说讲读玩过出回返找问吹解保休漱",
);

/** What may follow an answer without changing it: a particle, a place, for whom, or what for, as in 切个西瓜吃. */
const TAIL = new RegExp(
  `^(?:${anyOf("吧呢啊呀啦嘛了哦喔的吗哈咯喇囉㗎嘅啩咩先去来嚟里上中度仔佢走晒返咗")}|里面|入面|一下|一点|[给俾][我你他她佢][们地]?|${USES}.{0,3})$`,
);

/** Small words that measure a thing, or tell how far an action has come: 一双鞋, 洗干净手, 洗咗手. */
const SMALL =
  "一两几了着好完干净下个把张条双碗杯壶件点些只对支枝盏粒颗顶副本顿餐份盘块片根瓶包盒袋串口首部间层套身朵棚啖樽抽嚿架度封幅场紧咗住返埋啲吓";
const WITHIN = `${anyOf(SMALL)}{0,3}`;
/** What stands before a name of one character: "it's a …", "very …". */
const LEAD = `${anyOf(`${SMALL}很好真太更大小新热的是係应该填写`)}*`;

/** An accepted answer at the end of what was written: 洗手 is also 洗洗手 and 洗一下手. */
function toPattern(target: string): RegExp {
  const [first = "", ...others] = target;
  if (others.length === 0) return new RegExp(target in ENDINGS ? `${target}$` : `^${LEAD}${target}$`);
  const isAction = others.length < 3;
  return new RegExp(`${isAction ? `${first}(?:一?${first}|${WITHIN})` : first}${others.join("")}$`);
}

const isOtherWord = (text: string, target: string) =>
  (ENDINGS[target] ?? "").split(" ").some((word) => word !== "" && text.endsWith(word));

/** "Not a …", "don't …". */
const DENIAL = new RegExp(
  `[不没别唔冇无勿未非](?:是|系|要|想|用|有|能|会|可以|使|好|应该)*${anyOf(SMALL)}*$`,
);

/** `misplaced`: an accepted answer is there, but denied or within another word; `empty`: only the prompt's own words. */
export type GapResult = "right" | "missing" | "misplaced" | "empty";

export interface Completion {
  result: GapResult;
  /** What stands in the gap, and the whole sentence with it, as compared. */
  filling: string;
  completed: string;
}

/** The last word in the gap has to be an accepted answer, or to end in one: 雨伞 for 伞, 一碗米饭 for 饭. */
export function judgeCompletion(item: GEFItem, text: string): Completion {
  const [before = "", after = ""] = item.stimulus.content.split(BLANK).map(inCommonSpelling);
  const filling = findFilling(text, before, after);
  const targets = listTargets(item).map(inCommonSpelling).filter(Boolean);

  // "Don't drink …" denies as much as "not …": the prompt's own words may stand between.
  const isDenied = (lead: string) => {
    let end = lead.length;
    for (let own = before.length; end > 0 && lead[end - 1] === before[own - 1]; own--) end--;
    return DENIAL.test(lead.slice(0, end));
  };
  const isAccepted = (written: string): boolean => {
    const leads = targets.flatMap((target) => {
      const found = toPattern(target).exec(written);
      return found && !isOtherWord(written, target) ? written.slice(0, found.index) : [];
    });
    if (leads.length > 0) return !leads.some(isDenied);
    return [1, 2, 3, 4].some(
      (length) => TAIL.test(written.slice(-length)) && isAccepted(written.slice(0, -length)),
    );
  };

  const findResult = (): GapResult => {
    if (targets.includes(inCommonSpelling(text)) || targets.includes(filling)) return "right";
    if (filling === "") return "empty";
    if (isAccepted(filling)) return "right";
    return targets.some((target) => filling.includes(target)) ? "misplaced" : "missing";
  };
  return { result: findResult(), filling, completed: before + filling + after };
}
