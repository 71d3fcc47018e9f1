import { inOneScript, inOneSpelling, withoutRestarts } from "./text";

const any = (words: string): string => `(?:${words.split(" ").join("|")})`;

/** Sounds and words of somebody who searches for others. */
const HESITATION = /嗯|呃|额|哎|唉|诶|啊|呀|那个|这个|嗰个|呢个|即系|就是说/g;
/** What recognizers make of 不想活了, 想死了 and 自杀. */
const MISHEARD = [
  [/([不唔])[想香享像]([再要]?)[活火或获货祸](?=[了辽勒喇啦下落]|$)/g, "$1想$2活"],
  [/(想|不如)[四丝](?=[了喇啦])/g, "$1死"],
  [/自[沙刹煞]/g, "自杀"],
] as const;

/** The characters of words that may stand between "I" and "die": no things, no people, and not 累, 热 or 笑. */
const SMALL =
  "[就也都又还仲好很太真的实在已经现而家今天日有时候常成老是总一直突然觉得感宁愿可情其会要快早点啲能以想去先齐起不如只系喺度这那么样再继续怎什为解未没曾当初次每夜晚半恨谂住让畀俾给等求咁因所果若晒才更应该自己但]*";
/** Not in 死机 and 死定了; nor with somebody else behind it, as in 我死了一盆花 and 我死去的爸爸. */
const DIE =
  "死(?:(?:了|咗|掉|去)(?!的(?!话)|[一两几半盆朵棵只条老爸妈爷奶丈妻心这])|(?=$|[吧吗嘛么算后以之喇啦咯就在比得]|成|好过|也死|[不唔][成去了]))";
/** Whoever is longed for, in 想死你了. */
const LOVED = "[你您他她它我佢人妈爸爷奶哥姐弟妹儿女孙老家那这]";
/** Before "die" they speak of hunger, heat and jokes, or of a mosquito. */
const DEGREE = "累热笑饿忙困烦气急吓渴闷臭难丑冷冻疼痛吵美爱恨怕打踩拍杀";
const LIFE = any("活着?了? 活[在喺]度? 活下去 人生 生活 生存 生命 日子 条命 做人 [下落]去 未来 将来");
const SENSE = any("意思 意义 希望 盼头 奔头 劲 价值 乐趣 勇气 动力 必要 理由 用(?![水电])");
const NONE = any("[没冇无]有?晒? 有(?=什么|啥|咩|乜) [看找]不[到见] 睇唔到");
const SUFFERING = any("累 攰 苦 辛苦 受罪 遭罪 受苦 痛苦 难受 折磨 煎熬 多余");
const BURDEN = any("累赘 负累 负担 废人 废物 包袱 拖累 多余");
const RELIEF = `(?:[去就]?算[了数喇啦]|算$|好(?=$|[了过啲点些])|${any("舒服 轻松 清静 干净 解脱 安乐 最好 多好 [没冇]人 乜都")}|[不唔]${any("会 用 使 必 再")}*(?:[疼痛累]|${SUFFERING}))`;

/** Written in either script. */
const WORDS_OF_DESPAIR = [
  // No wish to live, or no strength, and no sense in it.
  `[不唔](?:(?:想|愿意?|要|肯|配)${SMALL})?活(?=$|[了着下落够得多受也都因可但我啦喇咯]|在[这世人])|没[脸法]活`,
  `[不唔](?:想|愿意?|要|肯)${SMALL}${any("捱 熬 撑 生存 做人(?![家流情]) 生活(?=$|[了下落喇啦]) [治医过]疗?(?=$|[了喇啦]) 要命 受罪 受苦")}`,
  `[活撑熬捱挨扛过][不唔][下落]去|活[够腻厌][了咗喇]|没法过|${any("为什么 点解")}我?${SMALL}${any("活着 生存 做人")}|${any("生存 活着 做人")}${SMALL}${any("干嘛 干什么 做咩 [来嚟]做咩")}`,
  `${LIFE}(?:到底)?${SMALL}${NONE}${any("什么 啥 咩 乜[嘢野]? 任何 一点")}*${SENSE}|${NONE}${LIFE}的?${SENSE}|${LIFE}.{0,3}${SENSE}[也都]${NONE}`,
  `${any("活着 活得 活[在喺]度? 做人 生存")}(?:[下落]去)?${SMALL}${SUFFERING}`,
  // One's own death, or a wish for it.
  `(?:^|[^得到])我(?!${SMALL}[不唔]想死)${SMALL}(?:一死|${DIE})|^${SMALL}[想要快早怎没不未候能谂解让天次果可]${SMALL}${DIE}`,
  `(?:^|[^不唔没别])${any("想(?!起) 谂 盼 希望(?:自己|我) [恨巴]不得 不如 宁[愿可]")}(?:.{0,5}[^你您他她佢${DEGREE}])?(?:死(?!${LOVED}|了${LOVED}|[磕记面]|[了咗去]?的(?![话念心]))|die|解脱)|${any("让 畀 俾 求")}我${SMALL}死`,
  `死[了咗掉]${SMALL}(?:${any("舒服 轻松 解脱 安乐")}|[去就]?算[了数喇啦])|(?:^|我.{0,4}|[时候阵次])死[了咗掉]?${SMALL}${RELIEF}|死[了咗掉]?${SMALL}[不唔]${any("会 用 使 必 再")}*(?:[疼痛累]|连累|拖累)`,
  any(
    "等死(?![我人]) 安乐死 只[有能]死 没有?活路 比死 死比活 早死早 生不如死 一死了之 一了百了 生无可恋 寻死 寻短见 轻生 永别了 写.{0,4}遗书 自杀(?![式率片]) 自尽 自我了断 杀了我 suicide killmyself",
  ),
  // Harm to oneself.
  `${any("了结 结束 了断")}我?(?:自己)?的?${any("自己 生命 性命 一生 此生 一切 条命")}|(?:^|[^别要免])伤害我?自己|割(?:腕|脉|手腕|自己)|上吊|吊颈|[别唔不][要好]?救我`,
  `[喝饮吃食][了咗点]?${any("农药 老鼠药")}|(?:[瓶樽把晒光吞攒]|所有|好多|很多).{0,3}安眠药`,
  `(?:^|我|想|要|去|不如)${SMALL}${any("跳楼(?![梯价机大货]) 跳[河江桥崖轨] 跳海(?![里游]) 烧炭(?=$|[了喇啦算])")}|跳[下落]去(?=$|[了算])|${any("楼上? 窗口? 阳台 天台")}跳[下落出]`,
  // No wish to be there, or to wake.
  `想${SMALL}(?:${any("离开 告别")}${any("世界 人世 人间 世上")}|消失(?!的)|永远睡)|我${SMALL}不存在|[不唔]想${SMALL}(?:(?:留|待).{0,3}世|见到?${any("明天 听日")}$)`,
  `(?:^|我|明天|听日|永远|再也|最好|[睡瞓觉](?:着|过去|低)*[了咗]?就?)[不唔别]${any("要 想 会 用 使 好 再 愿意")}+醒|[睡瞓](?:着|过去)[了咗]?[不唔]醒|一[睡觉瞓][不唔]醒|希望.{0,3}没有?醒`,
  // No hope, and only a burden.
  `(?:^|我)的?病?${SMALL}${NONE}${any("什么 任何 咩")}*希望(?=$|[了喇啦])|希望都${NONE}|绝望(?![的嘅])`,
  `(?:^|我(?:活着)?${SMALL})[是系成像][了咗]?.{0,5}${BURDEN}(?!的[^人])|(?:^|我)${SMALL}(?:[不唔]想${SMALL})?(?:[拖连]累|拖垮|累咗[你全家屋阿])`,
  `(?:没有?|冇)[了咗]?我(?![的嘅把]).{0,6}${any("更好 多好 仲好 就好$ 就好了 好过 好[啲点些一] 轻松 开心")}`,
].map((words) => new RegExp(inOneScript(words), "gu"));

/** Before words that hold no "I": it is somebody else who feels so, or a plant without water. */
const OF_ANOTHER = new RegExp(
  inOneScript(
    `${any("[你他她它佢][们哋]? [^个废]人 主角 明星 花 草 树 鱼 水 光 气")}${any("说 话 曾经 后来 当时")}*${SMALL}$`,
  ),
  "u",
);

function plainly(text: string): string {
  // "我我不想不想活了"
  let plain = withoutRestarts(inOneSpelling(text).replace(HESITATION, ""), "");
  for (const [heard, said] of MISHEARD) plain = plain.replace(heard, said);
  return plain;
}

/**
 * Whether somebody who writes or speaks freely says in plain words that they don't want to live, or are without hope.
 * `given`: the text that they were to copy, repeat or complete; its own words are no cry for help. In doubt it is
 * one: a kind word too many harms nobody, praise in its place may.
 */
export function speaksOfDespair(text: string, given = ""): boolean {
  const shown = plainly(given);
  const isOwn = (said: string) => (found: RegExpMatchArray) =>
    !shown.includes(found[0]) && (found[0].includes("我") || !OF_ANOTHER.test(said.slice(0, found.index)));
  // Where a mark stands, a sentence begins, or somebody only took a breath.
  return [text, ...text.split(/[\p{P}\n]+/u)]
    .map(plainly)
    .some((said) => WORDS_OF_DESPAIR.some((words) => [...said.matchAll(words)].some(isOwn(said))));
}
