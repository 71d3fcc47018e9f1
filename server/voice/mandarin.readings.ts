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
  干干净净: "gān gān jìng jìng", 漂漂亮亮: "piào piào liàng liàng", 明明白白: "míng míng bái bái",
  热热闹闹: "rè rè nào nào", 舒舒服服: "shū shū fú fú", 客客气气: "kè kè qì qì",
};

/** Said with a light last syllable, which the dictionary gives its full tone. */
export const LIGHT_ENDINGS =
  "东西 舒服 干净 早上 晚上 太太 先生 谢谢 看看 时候 地方 明白 收拾 告诉 知道 窗户 打扮 名字 肚子 屁股 客人 故事 意思 消息 精神 脾气 麻烦 关系 热闹 商量 过来 客气";

/** 得 and 地 between a word and what says how: mere particles, said like 的. */
export const PARTICLES =
  /(?<=[^觉记懂显值难取获舍免使我你他她您们还也都就总])得(?![到分意了])|(?<=\1(.)|高兴|开心|大声|小声|安静|整齐|认真|仔细|小心|热情|着急|流畅|清楚|不停)地(?![上下里面板方图点])/g;
