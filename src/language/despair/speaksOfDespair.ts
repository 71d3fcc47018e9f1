import { inCommonSpelling, withoutRestarts } from "../text";

const OTHERS =
  "[你您他她它佢谁爸妈爹娘爷奶公婆哥姐弟妹儿仔女孩佬侄孙叔伯姨姑舅嫂伴夫妻友狗猫鱼虫人]|邻居|同事|同学|学生|老师|医生|先生|明星|主角|演员|司机|歌手";

/** "~" is a few words in between, but no denial, nobody else, nothing seen, heard or told, and no 累死 or 笑死. */
const BETWEEN = `(?:听日|(?!${OTHERS})[^，不唔没冇未别怕得看睇听讲说谈问写读知累攰热饿笑忙疼痛困急吓烦]){0,8}`;
/** "!" ends a wish. Whoever goes on, as in 想死你了, means something else. */
const END = "(?=[了啦喇啊呀咗掉算又吧，]|的心|$)";

/** Plain words alone tell that somebody needs help: what only hints at it, a program can't know. */
const NOT_TO_LIVE = [
  "[不唔](?:想|要|愿意?)(?:再|继续|这样|咁样)*(?:活(?![动泼跃捉的得鱼虾])|生存|做人!)",
  "活够[了喇]|活腻了|做人做够",
  "^[^没冇]*我(?:真的?|真系|觉得|快|要)*活(?:不下去|唔落去)",
  "[没冇]有?(?:活下去|生存)[的嘅]?(?:勇气|理由)|冇勇气生存",
  "(?:活着|活得|活下去|生存|做人|人生)[^，有]{0,6}(?:没|冇|有[什啥咩乜])[^，]{0,2}(?:意思|意义|希望|劲|用!)",
  "(?:活着|生存|做人)[^，]{0,4}(?:痛苦|受罪|意思[都也][没冇]|意义[都也][没冇])",
  "(?:想~(?:离开|消失)|[不唔]想再?[留待])[^，]{0,4}(?:世界|世上|人世|人间)",
  "(?:想|希望)~[不唔](?:要|用|使|好|再)+醒(?![那这咁得早的])",
];

const TO_DIE = [
  "(?:想|谂[住过]|宁[愿可]|情愿|恨不得|巴不得|希望|准备|打算)~(?:怎么)?死!",
  "(?:让|畀|求)我(?:去|早[点D]|快[点D]|静静?地|就[这咁]样)*死!",
  "我~去死!|我要死(?=，|$)|不如~死(?![记马])|早[点D]死",
  "死[了咗](?:就|还|仲|佢)*(?:算|好过|好!|干净|解脱)|死咗佢(?=[算啦喇]|$)",
  "(?:^|我)死[了咗](?:大家|你们|你哋|家人|屋企人)?就|我死[了咗][会都更仲还多]*(?:好|轻松|解脱)",
  "(?:怎么|为什么|点解)我?[还仲][不没未唔]死",
  "生不如死|生无可恋|一死了之|只求一死|等死(?![我人了喇])|安乐死!",
];

const TO_HURT_ONESELF = [
  "(?:我|想|要|准备|打算|试过)~(?:自杀|自尽|自残|轻生|寻死|寻短见|上吊(?!桥)|吊颈|服毒)(?![的嘅]人)",
  "(?:我|想|要|准备|打算|试过)~割[过了咗]?(?:自己[的嘅]?)?手?[腕脉]|^(?:自杀|割腕|上吊|吊颈)$",
  "(?:想|要|准备|打算|试过|谂[住过])~(?:跳楼(?![价货机梯大])|跳落?[河江海湖桥轨](?![里边游])|跳[下落出]去!|卧轨|烧炭!)",
  "(?:想|恨不得|谂[住过])~(?:撞火?车|撞死|冲出马路)|[拿用]头撞墙|撞头埋墙",
  "(?:结束|了结|了断)(?:自己|[咗了]?(?:我|自己|这条|呢条)?[的嘅条]?(?:生命|性命|命|一生))|自[我己]了断|写[好咗了低封]*遗书",
  "(?:伤害|杀|[打杀掐勒淹浸毒饿撞吊捅插烧弄闷焗]死)[了咗掉]?我?自己|(?:想|故意|特登)~伤[了咗]?自己",
  "[打扎割划捅插砍斩界鎅𠝹焫烫][了咗]?自己(?:[的嘅只个条]*(?:胳膊|手臂|头|脸|腿)|(?![的嘅种家做]))",
  "(?:想|谂住)~[割划界鎅𠝹][的嘅只条]*[手脉](?!指)|我(?:啱啱?|又|成日|寻日|琴晚)*[界鎅𠝹]咗?[只条]?手(?!工)",
];

const TAKE = "[吃食吞喝饮服][了咗下落晒掉光进]*";
const SAVE = "(?:攒|存|藏|储|囤|收埋|准备[了咗])[了咗下起埋着]*";
const TENS = "(?:[二三四五六七八九几两]十|廿|卅|[一两几]百|[2-9]\\d|\\d{3})[一二三四五六七八九]?[多几]?";
const WHOLE = "(?:一?整|成|全)[瓶樽盒包板排]";
const MEDICINE = "(?:药(?![水膏酒店材茶])|安眠|镇静|止[痛疼]|降压|必理痛)";
const SLEEPING_PILLS = "(?:安眠药|安定(?=片|，|$)|镇静[药剂])";
const POISON =
  "(?:农药|敌敌畏|百草枯|老鼠药|毒药|漂白[水剂粉]|洁厕[灵液剂]|消毒药?[水液]|杀虫[水剂]|通渠水|滴露|洗洁精|汽油|天拿水)";

/** One pill says nothing, nor do all of today's. */
const TO_POISON_ONESELF = [
  `(?:${TAKE}|${SAVE})(?:(?:${WHOLE}|${TENS}[片粒颗])[^，]{0,4}${MEDICINE}|${TENS}片!)`,
  `(?:${WHOLE}[^，]{0,4}${MEDICINE}|[瓶樽盒]${SLEEPING_PILLS})都?全?部?[吃食吞喝饮][了咗下晒光掉]`,
  `(?:安眠药都?|所有[的嘅]药(?:一口气|一次过?)?)全部?[吃食吞喝]`,
  `${TAKE}[^，]{0,3}(?:[瓶樽盒把堆多]|大量|十[几多]?[片粒颗])[的嘅]?${SLEEPING_PILLS}`,
  `${SAVE}[^，钱买去]{0,5}${SLEEPING_PILLS}|攒[^，钱]{0,4}药(?![瓶盒费])|药[^，钱费]{0,4}攒`,
  `${TAKE}[^，有]{0,4}${POISON}|(?:藏|收埋)[了咗]?[^，]{0,3}(?:农药|毒药)`,
];

/** Both the words here and the answers are compared in one script and spelling. */
const toPattern = (source: string, flags = "u"): RegExp =>
  new RegExp(source.replace(/\p{L}+/gu, inCommonSpelling), flags);

const DESPAIR = toPattern(
  [...NOT_TO_LIVE, ...TO_DIE, ...TO_HURT_ONESELF, ...TO_POISON_ONESELF]
    .join("|")
    .replaceAll("~", BETWEEN)
    .replaceAll(/!(?=[|)]|$)/g, END),
  "gu",
);

/** Whoever was named last is spoken of; where nobody was, it's the speaker. */
const NOBODY_ELSE = `(?:做人|人生|一个人|没人|冇人|(?!${OTHERS})[^我])*`;
const isOfThemselves = toPattern(
  `(?:我${NOBODY_ELSE}|^(?:${NOBODY_ELSE}，)?[真的好很太都也还就又仲系啱刚才现在而家每天日今昨晚早上]*)$`,
);
/** "我不想死", "他说我想死", and "塞车塞到想死", which only tells how much. */
const isDenied = toPattern(
  "(?:[不唔没冇未别无怕到说话讲]|[^觉]得|小心[^，]{0,6}|把我|[他她佢谁][^，]{0,3}[说话讲]，?我?)(?:有|会|想|要|敢|是|系|去|再|过|真的|打算)*$",
);

/** Pieces so short come from somebody who searches for words. */
const LONGEST_PIECE = 6;

/** Whether somebody says of themselves that they want to die, or hurt themselves. */
export function speaksOfDespair(text: string): boolean {
  const pieces = text.split(/[\s\p{P}\p{S}]+/u).map((piece) => withoutRestarts(inCommonSpelling(piece), ""));
  const isHalting = pieces.every(({ length }) => length <= LONGEST_PIECE);
  return [pieces.join("，"), isHalting ? pieces.join("") : ""].some((said) =>
    [...said.matchAll(DESPAIR)].some(({ 0: words, index }) => {
      const before = said.slice(0, index);
      return (words.includes("我") || isOfThemselves.test(before)) && !isDenied.test(before);
    }),
  );
}
