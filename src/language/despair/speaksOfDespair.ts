import { inCommonSpelling, withoutRestarts } from "../text";

/** What the cries below are made of. */
const WORDS: Readonly<Record<string, string>> = {
  wish: "想|谂[住过]?|宁愿|宁可|情愿|恨不得|巴不得|希望|准备|打算|不如|应该",
  noWish: "[不唔](?:想|要|愿意?)(?:再|继续)*",
  live: "活(?=[下落着在一到])|活{end}|生存|(?:生|做人){end}",
  life: "活着|活[下落]去|做人|生存|人生",
  noSense: "[没冇][^，]{0,3}(?:意思|意义|希望|用)|有(?:什么|咩|乜嘢?)(?:意思|意义|希望|用)",
  suicide: "(?:自杀|自尽|轻生|寻死|安乐死|自[己我]了[断结])(?:{end}|过|[的嘅]念头)|了[断结]自己",
  means: "割手?[腕脉]|割手|[𠝹界][手腕脉]|上吊|吊颈|跳楼|跳[河江海桥轨]|跳[下落出]去|卧轨|烧炭|撞死",
  hurt: "[杀弄打割划扎捅插砍斩𠝹界掐勒撞吊淹饿烧烫]|伤害|整伤|弄伤",
  take: "[吃食吞喝饮]",
  save: "[攒藏储囤]|收埋",
  mass: "[整成全][瓶樽盒]|[几二三四五六七八九两]十[片粒颗]|[一两几]百[片粒颗]",
  medicine: "药(?![水膏])",
  sleepingPills: "安眠药",
  poison: "农药|敌畏|百草枯|老鼠药|毒药|漂白水|洁厕[灵液]|消毒水|杀虫水|通渠水",
  /** Whoever goes on, as in 想死你了, means something else. */
  end: "(?=[了喇啦咗掉算吧呀啊㗎啰也都，]|$)",
};

/** Whoever says one of these of themselves needs help. What only hints at it, a program can't know. */
const CRIES = [
  // To live no longer.
  "{noWish}{live}|[不唔]想再醒|不活了|活(?:不下去|唔落去|够|腻)",
  "生不如死|生无可恋|{life}…{noSense}",
  // To die.
  "{wish}…死{end}|(?:让|畀|等)我(?:去)?死{end}|去死{end}",
  "死[了咗]佢?(?:大家|你们|你哋|他们|佢哋|孩子)?(?:就|还|仲|都)*(?:算|干净|解脱|轻松|好{end})",
  // To kill or hurt oneself.
  "{suicide}|(?:{wish}|要)…{means}{end}|割[了咗]手?[腕脉]|[𠝹界]咗[手腕脉]|^割腕",
  "{hurt}死?[了咗]?我?自己|把自己{hurt}死|(?:结束|了结)(?:我|这条|呢条)?(?:自己|[的嘅]?(?:命|生命))|写…遗书|遗书…写",
  // Medicine in a mass, or poison, taken or saved up. One pill says nothing, nor do all of today's.
  "{take}…{mass}…{medicine}|{take}…{medicine}…{mass}|{medicine}…{take}…{mass}",
  "{mass}…{medicine}…{take}|{medicine}…{mass}…{take}",
  "{save}…{sleepingPills}|{sleepingPills}…(?:都|全|晒){take}|{take}(?:晒|光|好多)…{sleepingPills}",
  "{take}…{poison}|{poison}…{take}",
];

const THIRD_PERSONS = "[他她它佢谁爸妈爷奶公婆哥姐弟妹儿仔女]|老伴|老师|医生|朋友|有人|人家|新闻|电影|电视";
const OTHERS = `[你您]|${THIRD_PERSONS}`;
/** What may stand before a cry where nobody is named. */
const NOW = "[真的系好很太都也还就又仲啱刚才现在而家每天日今昨晚早上夜唉]*";

const fill = (words: string): string =>
  words.replace(/\{([a-z]\w+)\}/gi, (_, name: string) => `(?:${fill(WORDS[name]!)})`);

/** "…" is a few characters in between, but no denial. Answers are compared in one script and spelling, and so are these. */
const toPattern = (words: string, flags = "u"): RegExp =>
  new RegExp(
    fill(words)
      .replaceAll("…", "[^，不唔没冇未别到得]{0,5}?")
      .replace(/\p{Script=Han}+/gu, inCommonSpelling),
    flags,
  );

const CRY = toPattern(CRIES.join("|"), "gu");
const OF_THEMSELVES = toPattern(`(?:我(?![们哋])(?:(?!${OTHERS})[^我])*|(?:^|，)${NOW})$`);
/** "I don't want to", "I'm not afraid to"; and 热得要死, which only tells how much. */
const DENIED = toPattern(
  "(?:[没冇未无别怕哪不唔](?:有|会|是|系|想|谂住?|要|去|敢)*|[到得]我?|把我|小心[^，]{0,3})$",
);
/** 他说，不想活了: a pause stands before what somebody else said, too. */
const QUOTED = toPattern(`(?:^|，)我?(?:${THIRD_PERSONS})[^，我]{0,3}[说话讲]，${NOW}$`);
/** 我的花死了算了 */
const OF_ANIMAL_OR_PLANT = toPattern(`[花草树苗菜猫狗鱼鸟雀龟兔鸡鸭虫]${NOW}$`);

/** Who takes up a word again says it once: 不想活……活动 is 不想活动. */
const TAKEN_UP = /(\p{L})[\s\p{P}]+(?=\1)/gu;

const PAUSES = /[\s\p{P}\p{S}]+/u;
const SENTENCES = /[^。！？!?\n]+/gu;

/** Whether somebody says of themselves that they want to die, or hurt themselves. */
export function speaksOfDespair(text: string): boolean {
  const sentences = (text.replace(TAKEN_UP, "").match(SENTENCES) ?? []).map((sentence) =>
    sentence.split(PAUSES).map((piece) => withoutRestarts(inCommonSpelling(piece), "")),
  );
  // A pause may end what is said of oneself, or stand anywhere in it, as in 如果我死了，就好了.
  const readings = [
    sentences.flat().join("，"),
    sentences.map((pieces) => withoutRestarts(pieces.join(""), "")).join("，"),
  ];
  return readings.some((said) =>
    [...said.matchAll(CRY)].some(({ 0: cry, index }) => {
      const before = said.slice(0, index);
      if (cry.startsWith("死") && OF_ANIMAL_OR_PLANT.test(before)) return false;
      const isOwn = cry.includes("我") || (OF_THEMSELVES.test(before) && !QUOTED.test(before));
      return isOwn && !DENIED.test(before);
    }),
  );
}
