import type { ContextRow } from "./contexts";

/** What everyday speech reads otherwise than the dictionary does, which takes each of these for the commoner word. */
// biome-ignore format: a table reads better in rows
export const OWN_READINGS: Readonly<Record<string, string>> = {
  心脏: "xīn zàng", 内脏: "nèi zàng", 肝脏: "gān zàng",
  种花: "zhòng huā", 种田: "zhòng tián", 种在: "zhòng zài",
  还书: "huán shū", 还给: "huán gěi", 还钱: "huán qián",
  长高: "zhǎng gāo", 长出: "zhǎng chū", 长胖: "zhǎng pàng", 长满: "zhǎng mǎn",
  盛饭: "chéng fàn", 盛汤: "chéng tāng", 盛一碗: "chéng yì wǎn",
  缝衣服: "féng yī fu", 缝扣子: "féng kòu zi", 缝好: "féng hǎo",
  倒水: "dào shuǐ", 倒茶: "dào chá", 倒酒: "dào jiǔ", 倒牛奶: "dào niú nǎi", 倒垃圾: "dào lā jī",
  倒一杯: "dào yì bēi", 倒杯: "dào bēi", 倒进: "dào jìn", 倒出: "dào chū", 倒掉: "dào diào",
  铺在: "pū zài", 铺上: "pū shang", 铺满: "pū mǎn", 铺好: "pū hǎo",
  卷袖子: "juǎn xiù zi", 卷好: "juǎn hǎo", 背着: "bēi zhe", 背书包: "bēi shū bāo",
  教我: "jiāo wǒ", 教你: "jiāo nǐ", 教他: "jiāo tā", 教她: "jiāo tā", 教孩子: "jiāo hái zi",
  撒盐: "sǎ yán", 撒糖: "sǎ táng", 数钱: "shǔ qián", 数一数: "shǔ yi shǔ", 数数: "shǔ shù", 得去: "děi qù",
  对不起: "duì bu qǐ", 知道了: "zhī dào le", 帮帮我: "bāng bang wǒ", 等等: "děng deng",
  干干净净: "gān gān jìng jìng", 漂漂亮亮: "piào piào liàng liàng",
  回答: "huí dá", 理解: "lǐ jiě", 什么: "shén me", 还是: "hái shì", 相反: "xiāng fǎn", 学校: "xué xiào",
  声音: "shēng yīn", 题目: "tí mù", 曲子: "qǔ zi", 曲奇: "qū qí", 睡大觉: "shuì dà jiào", 从和面: "cóng huó miàn",
  刷得到: "shuā de dào", 上学背的: "shàng xué bēi de", 凉一凉: "liàng yi liàng", 等一等: "děng yi děng",
  咳一声: "ké yì shēng", 请给: "qǐng gěi", 同行时: "tóng xíng shí", 一后: "yí hòu",
  踏实: "tā shi", 老婆婆: "lǎo pó po",
};

/** Said with a light last syllable, which the dictionary gives its full tone. */
export const LIGHT_ENDINGS =
  "东西 舒服 早上 晚上 姑娘 大爷 本事 生意 主意 大意 街坊 厉害 招呼 下巴 太太 先生 谢谢 看看 时候 地方 明白 收拾 告诉 知道 窗户 打扮 名字 肚子 屁股 客人 故事 意思 消息 精神 脾气 麻烦 关系 热闹 商量 过来 客气 " +
  "事情 清楚 抽屉 玻璃 点心 帐篷 芝麻 指甲 眉毛 棉花 扁担 老实 打听 打算 笑话 口袋 粮食 老婆 罐头 核桃 码头 木匠 " +
  "甘蔗 稳当 铺盖 规矩 功夫 媳妇 官司 爱人 戒指 帮手 招牌 爽快 位置 窟窿 娘家 亮堂 摆设";

const VERBS =
  "看听说想问走坐试等停用找拍摸捏揉搓敲指挥擦洗刷扫拉推踢踏踩转晃摇动弹吹闻尝读写念聊谈讲算查翻挑选逛歇笑帮陪管理收" +
  "补熨烫晒煮炖皱眨抿耸瞧认记背跳蹦跑玩抱扇点照拧比猜碰按";

/** What one does a little: 看看. The end of 牙刷 belongs to no verb, and 说说笑笑 keeps all its tones. */
export const DOUBLED_VERB = new RegExp(
  `(?<!一|牙(?=刷)|手(?=指)|[电风](?=扇)|小(?=说)|球(?=拍)|[活运](?=动)|\\1([${VERBS}]))([${VERBS}])\\2(?![子链]|([${VERBS}])\\3)`,
  "gu",
);

/** After these 过 leads past something: 走过桥. */
const MOVEMENTS = "走跑跳蹦踏踩转翻擦坐";
/** What one passes or spends, and 过来. */
const PASSED = "[来去年节冬夜河江沟桥关头期敏程得]|生日|马路|日子";

// biome-ignore format: a table reads better in rows
export const MANDARIN_CONTEXTS: readonly ContextRow[] = [
  // Mere particles between a word and what says how
  ["de5", /(?<=[^觉记懂显值难取获舍免使我你他她您们还也都就总瓜豆时])得(?![到分意了出])/gu],
  ["de5", /(?<=\1(.)|高兴|开心|放心|热心|大声|小声|安静|整齐|认真|仔细|详细|小心|热情|着急|慌张|生气|用力|飞快|流畅|清楚|不停|一[段页口步遍]|一个字)地(?![上下里面板方图点滑])/gu],
  ["di4", /(?<=踩)地|(?<=详细)地(?=址)/gu],
  ["de5", /(?<=具体)地/gu],
  ["dei3", /(?<=[你我他她您们])得(?![到分意了过奖])|(?<![过回进出上下显])得(?=[去先])/gu],
  ["de5", /(?<=看)得(?=出)/gu],
  ["er5", /(?<=[点哪这那])儿/gu],
  ["guo5", new RegExp(`(?<=(?![${MOVEMENTS}])[${VERBS}去来见吃喝得做破练助打买卖住学养开骑戴病睡种借修治生拖])过(?!${PASSED})`, "gu")],
  ["guo5", /(?<=[走跑跳转翻绕擦递拿搬交开反望送传接打])过(?=[来去])/gu],
  // The suffix is light; what is a child, a seed or a son isn't
  ["zi5", /(?<=\p{Script=Han})(?<![瓜石电棋游莲松男女王原父母君才孔老太孢精卵分亲弟生])子(?![女孙弹规夜时宫午公弟])|(?<=曲)子/gu],
  ["qie1", /(?<![亲一密迫关急热恳真贴])切(?![勿记实忌身合])/gu],
  ["zha2", /炸(?![弹药毁])(?<!爆炸)/gu],
  ["ning2", /拧(?=[干掉])/gu],
  ["zhan1", /粘/gu],
  ["tie3", /(?<=[请喜])帖/gu],
  ["shan1", /扇(?=一扇|扇)|(?<=扇|扇一)扇(?=风|$)/gu],

  // Measured or counted: 一只; otherwise "only"
  ["zhi3", /(?<![一二两三四五六七八九十百\d几这那哪每半整另双有少只])只(?=\p{Script=Han})/gu],
  ["zhong4", /(?<![一二两三四五六七八九十几多各每这那哪某品物种\d])种(?![类子族种])/gu],
  ["shu3", /(?<![多全个次人码计页总分])数(?=[到数清来去]|一数|[\d一二两三四五六七八九十]+个)|(?<=[顺倒跳]|数一)数/gu],

  ["huan2", /还(?=[书钱款伞债了给]|清(?!楚)|回去的|[你我他她]钱)|(?<=[归退偿应迟])还(?![是有在没要会不])/gu],
  ["huan2", /(?<=[要不])还(?!\p{Script=Han})|(?<=晚)还(?=会产|\d)/gu],
  ["hai2", /还(?=给(?:我留|孩子发))/gu],
  ["zhang3", /(?<![很太最更多])长(?=[着在出满高胖大得])/gu],
  ["chang2", /长(?=[条跑队相]|相反)/gu],
  ["zhang3", /长(?=长了)/gu],
  ["jiao1", /(?<![请宗佛家早受主])教(?=\p{Script=Han})(?!学(?!生)|[堂室练育师授材会程导养训科])/gu],
  ["ji4", /(?<![关联体派])系(?=[上好紧着鞋安围袋领在])/gu],
  ["pu1", /(?<![床店药鞋])铺(?=[的到纸芝草垫满在上路开水成着了生])|铺(?=[得好平床])/gu],
  ["pu4", /(?<=床)铺(?![得好平])/gu],
  ["hua2", /划(?=[动破船桨艇龙得])/gu],
  ["juan3", /(?<![试考答问交第阅画])卷(?!子)/gu],
  ["feng2", /(?<![牙发门墙指裁裂])缝(?=[着了在吗好补衣扣])/gu],
  ["cheng2", /(?<![茂丰昌旺])盛(?![开大情行夏会名产宴典世])/gu],
  ["sa3", /撒(?![谎娇手腿])/gu],
  ["kong4", /(?<=[有没留])空(?![房调气瓶格杯间])/gu],
  ["chong2", /重(?=[录置写新复试做来])/gu],
  ["wei2", /(?<=[整变成分改设称视作认])为(?!什么|了|何)|(?<=换)为(?!什么)|(?<=异乡)为/gu],

  // Pouring, backwards; what falls over is another word
  ["dao4", /(?<![滑摔撞吹弄跌绊病推打翻晕昏累扶压])倒(?![下塌闭霉])/gu],
  ["dao3", /(?<=[器棚])倒|倒(?=在?地)|(?<=子)倒(?=了(?![一两杯点水]))/gu],
  // Turning round and round
  ["zhuan4", /转(?=\d|了?.圈|圈|转|一转)|(?<=[始去]|扇不|转一?)转(?![告账达交院])|(?<=[冰面][上面])转|转(?=起来)|(?<=电?风扇)转/gu],

  ["le5", /(?<!不|受得)了(?![解结却断]|不起)/gu],
  ["zhe5", /(?<=[戴闭睁眯拿打拉试看空])着(?=[眼手床想])/gu],
  ["zhao2", /(?<=睡|[睡够用]不|[睡够]得|燃)着|着(?=(?:什么|啥|了)?急|[迷凉]|火(?:[了时就]|$))/gu],
  ["zhe5", /(?<=指点)着|着(?=火[车锅炉堆])/gu],

  // The digits of a number stay as they are
  ["yi1", /(?<=[零一二三四五六七八九]{2})一|一(?=[零一二三四五六七八九]{2})/gu],
  ["yi2", /(?<=[大小]了)一(?=号)/gu],

  // To be paid, not to cope
  ["ying1", /应(?=付(?:款|金|[：:\s]*\d))/gu],
  // Stuck between two things; what hangs, and a card, is another word
  ["qia3", /(?<![用行机员贺通话片饭交会信磁门诊购保打刷张])卡(?=在[里中喉嗓牙缝]|了[^一几好半很]\p{Script=Han})/gu],
  // Weather, illness and dreams take their course; plays and matches are put on
  ["chang2", /(?<=[一两三几这那])场(?=[大小暴春秋冬]*[雨雪风病梦火])|(?<=[哭病闹]了?一)场/gu],

  // Characters that the dictionary reads wrongly, most of them in certain words only
  ["fa4", /(?<=(?<![整处办管])理)发|(?<=洗)发(?=水|膏|液)/gu],
  ["jia1", /夹(?![克袄被])/gu],
  ["dou3", /(?<=[漏黑])斗/gu],
  ["gan4", /干(?=了?(?:很多|什么|活|完活)|[了过]?[一二三四五六七八九十几]+[天年个])/gu],
  ["dang4", /当(?=宝贝|成|作|[天日月])/gu],
  ["nan4", /(?<=有)难(?=同当)/gu],
  ["xiang4", /相(?=片|框|册|机)/gu],
  ["she3", /舍(?=不?得)/gu],
  ["za1", /扎(?=辫|头发|马尾)/gu],
  ["chong4", /(?<=味道?[很太]?)冲(?![洗淡])/gu],
  ["shang4", /(?<=走路)上(?=[山楼坡])|(?<=每晚|夜晚|每早)上(?=[去床班学])/gu],
  ["kan4", /看(?=门(?![人狗的口]))/gu],
  ["kan1", /(?<=有人)看(?=着)/gu],
  ["zeng1", /(?<=[老小])曾|曾(?=[爷奶先])/gu],
  ["bai2", /拜(?=拜)|(?<=拜)拜(?!访)/gu],
  ["liu4", /遛/gu],
  ["a1", /啊(?=[衣乌鱼])|(?<=[说“])啊(?=”)/gu],
  ["jiang4", /(?<=麻)将/gu],
  ["qiang1", /将(?=进酒)/gu],
  ["la5", /啦/gu],
  ["o5", /(?<=对)哦/gu],
  ["lie3", /咧/gu],
  ["dai1", /待(?=在)/gu],
  ["mo4", /(?<=黄?豆)磨(?=的)/gu],
  ["bo1", /(?<=“)啵/gu],
];
