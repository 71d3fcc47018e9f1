import { inOneScript, inOneSpelling } from "./text";

const any = (words: string): string => `(?:${words.split(" ").join("|")})`;

/** Sounds and words of somebody who searches for others. */
const HESITATION = /嗯|呃|额|哎|唉|诶|啊|呀|那个|这个|嗰个|呢个|即系|就是说/g;
/** "我我不想不想活了" */
const STAMMER = /(.{1,4}?)\1+/gu;
/** What recognizers make of 不想活了, 想死了 and 自杀. */
const MISHEARD = [
  [/([不唔]想再?)[火或货祸](?=[了喇啦下落]|$)/g, "$1活"],
  [/(想|不如)[四丝](?=[了喇啦])/g, "$1死"],
  [/自[沙刹煞]/g, "自杀"],
] as const;

/** Of these characters words are made that may stand between those that count: neither things nor people, nor 累, 热 and 笑. */
const SMALL =
  "[就也都又还仲好很太真的实在已经现而家今天日有时候常成老是总一直突然觉得感宁愿可情其会要快早点啲能以想去先齐起不如只系喺度这那么样再继续怎什为解未没曾当初次每夜晚半恨谂住让畀俾给等求咁因所果若晒才更]*";
/** Not in 死机 and 死定了; nor with somebody else behind it, as in 我死了一盆花 and 我死去的爸爸. */
const DIE =
  "死(?:(?:了|咗|掉|去)(?!的(?!话)|[一两几半盆朵棵只条老爸妈爷奶丈心这])|(?=$|[吧吗嘛么算后以之喇啦咯就在比]|成|好过|也死|[不唔][成去了]))";
const LIFE = any("活着?了? 活[在喺]度? 人生 生活 生存 生命 日子 条命 做人 [下落]去");
const SUFFERING = any("累 攰 苦 辛苦 受罪 遭罪 受苦 痛苦 难受 折磨 煎熬 多余");
const FAMILY = any("你们?的? 大家的? 全?家[里人]?的? 屋企人?嘅? 孩子的? [阿仔女儿老]");

/** Written in either script. */
const WORDS_OF_DESPAIR = [
  // No wish to live, or no strength.
  `[不唔](?:(?:想|愿意?|要|肯)${SMALL})?活(?=$|[了着下落够得多也都因可但我啦喇咯]|在[这世人])|没[脸法]活`,
  `[不唔](?:想|愿意?|要|肯)${SMALL}${any("捱 熬 撑 生存 做人(?![家流]) 生活(?=$|[了下落喇啦]) [治医过](?=$|[了喇啦]) 要命 受罪 受苦")}`,
  `[活撑熬捱挨扛过][不唔][下落]去|活[够腻厌][了咗喇]|没法过|${any("为什么 点解")}我?${SMALL}${any("活着 生存 做人")}|${any("生存 活着 做人")}${SMALL}(?:干嘛|干什么|做咩|[来嚟]做咩)`,
  `${LIFE}${SMALL}(?:[没冇无]有?晒?|有(?=什么|啥|咩|乜))${any("什么 啥 咩 乜[嘢野]? 任何 一点")}*${any("意思 意义 希望 盼头 奔头 劲 价值 用(?![水电])")}`,
  `${any("活着 活得 活[在喺]度? 做人 生存")}${SMALL}${SUFFERING}`,
  // One's own death, or a wish for it.
  `(?:^|[^得到])我(?!${SMALL}[不唔]想死)${SMALL}(?:一死|${DIE})|^${SMALL}[想要快早怎没不未候能谂解让天次]${SMALL}${DIE}`,
  `(?:^|[^不唔没别])(?:想|谂住|恨不得|不如|宁[愿可])${SMALL}(?:我${SMALL})?(?:死(?![你您他她它我佢人妈爸爷奶哥姐弟妹儿女孙老家那这磕记])|die|解脱)|让我${SMALL}死`,
  `死[了咗掉]?${any("就 才 还 更 会 倒 都 也 反而 可能")}*(?:去?算[了数喇啦]|算$|${any("舒服 轻松 清静 干净 解脱 安乐")}|[不唔]${any("会 用 使 必 再")}*(?:[疼痛累]|连累|拖累|${SUFFERING}))`,
  `(?:^|我)${SMALL}死[了咗掉]?${any("就 还 更 会 倒 都 也 反而 可能")}*好|等死(?![我人])`,
  any(
    "生不如死 一死了之 一了百了 生无可恋 寻死 寻短见 轻生 永别了 写.{0,4}遗书 自杀(?![式率片]) 自尽 suicide killmyself",
  ),
  // Harm to oneself.
  `${any("了结 结束 了断")}我?(?:自己)?的?${any("自己 生命 性命 一生 此生 一切 条命")}|自我了断|(?:^|[^别要免])伤害我?自己|割(?:腕|脉|手腕|自己)|上吊|吊颈|[别唔不][要好]?救我`,
  `[喝饮吃食][了咗点]?${any("农药 老鼠药")}|(?:[瓶樽把晒光吞]|所有).{0,3}安眠药`,
  `(?:^|我|想|要|去|不如)${SMALL}${any("跳楼(?![梯价机大货]) 跳[河江桥崖轨] 跳海(?![里游]) 烧炭(?=$|[了喇啦算])")}|跳[下落]去(?=$|[了算])|${any("楼上? 窗口? 阳台 天台")}跳[下落出]`,
  // No wish to be there, or to wake.
  `想${SMALL}(?:${any("离开 告别")}(?:[这呢]个?)?${any("世界 人世 人间 世上")}|消失)|[不唔]想${SMALL}(?:(?:留|待).{0,3}世|见到?${any("明天 听日")}$)`,
  `(?:^|我|明天|听日|永远|再也|最好|[睡瞓觉](?:着|过去|低)*[了咗]?就?)[不唔别]${any("要 想 会 用 使 好 再 愿意")}+醒|[睡瞓](?:着|过去)[不唔]醒|一[睡觉瞓][不唔]醒`,
  // No hope, and only a burden.
  `(?:^|我)的?病?${SMALL}${any("[没冇无]有? 看不到 睇唔到")}${any("什么 任何 咩")}*希望(?=$|[了喇啦])|绝望(?![的嘅])`,
  `(?:^|我)${SMALL}(?:变?成了?)?(?:一?个|${FAMILY})*${any("累赘 负累 负担 废人 废物 包袱 多余")}|(?:^|我)${SMALL}(?:[不唔]想)?${SMALL}${any("拖累 连累 拖垮")}[了咗晒住]?${FAMILY}`,
  `(?:没有?|冇)[了咗]?我${FAMILY}?${any("可能 就 会 都 反而 过得")}*${any("更好 多好 好过 好[啲点些一] 轻松 开心")}`,
].map((words) => new RegExp(inOneScript(words), "gu"));

/** Before words that hold no "I": it is somebody else who feels so, or a plant without water. */
const OF_ANOTHER = new RegExp(
  inOneScript(
    `${any("[你他她它佢][们哋]? [^个废]人 主角 明星 花 草 树 鱼 水 光 气")}${any("说 话 曾经 后来 当时")}*${SMALL}$`,
  ),
  "u",
);

function plainly(text: string): string {
  let plain = inOneSpelling(text).replace(HESITATION, "").replace(STAMMER, "$1");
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
