/*
 * Turns two tables of short rows into lists of sentences to build around keywords, in Mandarin and
 * Cantonese. Rows of the first table take their Mandarin sentence and picture from
 * `SPACED_SENTENCES` by id, while rows of the second bring everything themselves. Both go through
 * the same conversion, which splits the space-separated texts and joins sentence and distractors
 * into one word bank. This runs once, when the module loads.
 */
import { toImagePath, toWords } from "./rows";
import { SPACED_SENTENCES } from "./spaced.bank";
import type { KeywordSentence } from "./types";

/**
 * All three are strings, so the compiler does not notice two in the wrong place.
 * `scoreWordBankSentence` compares the places of the keywords in the order they are listed here:
 * listed as the sentence has them, they earn 100 for order, otherwise 40.
 */
type KeywordTexts = readonly [target: string, keywords: string, distractors: string];

/**
 * Mandarin comes first and Cantonese second; both have the same type, so a swap would compile.
 * Each is split on its own, so their numbers of words may differ.
 */
function toKeywordSentence(
  sentenceId: number,
  image: string,
  [targetSentence, keywords, distractors]: KeywordTexts,
  [targetSentenceHant, keywordsHant, distractorsHant]: KeywordTexts,
): KeywordSentence {
  // Row 5036 gets a bank of eight: the five words of 爸爸 在 厨房 里 洗碗, then 公园, 唱歌 and 云. Nothing is
  // shuffled here. Empty distractors would leave a space at the end, and `toWords` would make an
  // empty word of it.
  return {
    sentenceId,
    keywords: toWords(keywords),
    keywordsHant: toWords(keywordsHant),
    wordBank: toWords(`${targetSentence} ${distractors}`),
    wordBankHant: toWords(`${targetSentenceHant} ${distractorsHant}`),
    targetSentence,
    targetSentenceHant,
    image,
  };
}

/**
 * The id leads to the Mandarin sentence, so only the Cantonese one is written out. A keyword may
 * be part of a longer word: in row 106, 餓 is found inside 肚餓, because scoring searches the joined
 * sentence.
 */
type SpacedRow = readonly [id: number, keywords: string, distractors: string, cantonese: KeywordTexts];

// biome-ignore format: a sentence a line can be proofread
const SPACED_ROWS: readonly SpacedRow[] = [
  [16, "公园 散步", "医院 睡觉 蓝", ["爺爺 喺 公園 入面 散步", "公園 散步", "醫院 瞓覺 藍"]],
  [17, "妈妈 做饭", "电梯 洗澡 圆", ["媽媽 今晚 煮飯 畀 大家食", "媽媽 煮飯", "升降機 沖涼 圓"]],
  [18, "自行车 上班", "西瓜 睡觉 甜", ["佢 日日 踩 單車 返工", "單車 返工", "西瓜 瞓覺 甜"]],
  [19, "花 浇水", "电视 唱歌 喝", ["嫲嫲 日日 幫 啲花 淋水", "花 淋水", "電視 唱歌 飲"]],
  [20, "下雨 带伞", "晴天 游泳 吃", ["落雨 喇 要 記得 帶遮", "落雨 帶遮", "好天 游水 食"]],
  [50, "牙疼 医生", "买菜 高兴 花", ["我 牙痛 想 去 睇醫生", "牙痛 醫生", "買餸 開心 花"]],
  [51, "快递员 包裹", "护士 吃 天空", ["速遞員 送 咗 個包裹 嚟", "速遞員 包裹", "護士 食 天空"]],
  [52, "理发师 头发", "司机 喝 衣服", ["理髮師 幫 客人 剪 頭髮", "理髮師 頭髮", "司機 飲 衫"]],
  [53, "耳机 音乐", "手套 吃 报纸", ["佢 戴住 耳筒 聽 音樂", "耳筒 音樂", "手套 食 報紙"]],
  [54, "扶着 奶奶", "飞 钢琴 煮", ["佢 扶住 嫲嫲 慢慢 行", "扶住 嫲嫲", "飛 鋼琴 煮"]],
  [55, "天冷 帽子", "天热 扇子 喝", ["天凍 喇 要 戴 帽", "天凍 帽", "天熱 扇 飲"]],
  [56, "手 干净", "脚 黑 煮", ["唔該 你 洗 乾淨 手", "手 乾淨", "腳 黑 煮"]],
  [57, "车站 公交车", "厨房 飞机 喝", ["我哋 喺 車站 等 巴士", "車站 巴士", "廚房 飛機 飲"]],
  [102, "餐厅 好吃", "学校 太阳 写", ["餐廳 啲 餸 真係 好食", "餐廳 好食", "學校 太陽 寫"]],
  [103, "晚上 睡觉", "中午 跳舞 汤", ["爺爺 夜晚 九點 上床 瞓覺", "夜晚 瞓覺", "晏晝 跳舞 湯"]],
  [104, "相机 花", "剪刀 洗 鱼", ["佢 用 相機 影 啲花", "相機 花", "鉸剪 洗 魚"]],
  [105, "学校 篮球", "银行 喝 星星", ["學生 喺 學校 打 籃球", "學校 籃球", "銀行 飲 星星"]],
  [106, "饿 吃面", "冷 睡觉 书", ["我 肚餓 好 想 食麵", "餓 食麵", "凍 瞓覺 書"]],
  [107, "桌子 写字", "床 游泳 树", ["佢 坐喺 張枱 前面 寫字", "枱 寫字", "床 游水 樹"]],
  [108, "超市 水果", "机场 大象 没", ["超市 入面 有 好多 生果", "超市 生果", "機場 大笨象 冇"]],
  [109, "排队 付钱", "跳舞 飞 月亮", ["大家 排隊 等 住 畀錢", "排隊 畀錢", "跳舞 飛 月光"]],
  [110, "开车 加油站", "骑马 图书馆 甜", ["爸爸 揸車 去 油站 入油", "揸車 油站", "騎馬 圖書館 甜"]],
  [111, "睡觉 刷牙", "上班 唱歌 西瓜", ["瞓覺 之前 記得 要 刷牙", "瞓覺 刷牙", "返工 唱歌 西瓜"]],
  [112, "今晚 月亮", "中午 苹果 酸", ["今晚 個 月光 又彎 又光", "今晚 月光", "晏晝 蘋果 酸"]],
  [113, "黑板 讲课", "冰箱 睡觉 饿", ["老師 喺 黑板 前面 講書", "黑板 講書", "雪櫃 瞓覺 餓"]],
];

/**
 * If an id occurred twice, the later sentence would win.
 */
const SPACED_BY_ID = new Map(SPACED_SENTENCES.map((sentence) => [sentence.id, sentence]));

/** The sentences of `SPACED_SENTENCES`' fourth level, under the same ids. */
export const KEYWORD_SENTENCES_A: readonly KeywordSentence[] = SPACED_ROWS.map(
  ([id, keywords, distractors, cantonese]) => {
    // An id that `SPACED_SENTENCES` lacks throws here while the module loads, so a mistyped row
    // stops the import, not a session. The picture is passed on as it stands, without
    // `toImagePath`.
    const { text, image } = SPACED_BY_ID.get(id)!;
    return toKeywordSentence(id, image, [text, keywords, distractors], cantonese);
  },
);

/**
 * Here the picture is a bare name, and both languages bring all three texts.
 */
type KeywordRow = readonly [id: number, picture: string, mandarin: KeywordTexts, cantonese: KeywordTexts];

// biome-ignore format: a sentence a line, its Cantonese below it, can be proofread
const KEYWORD_ROWS: readonly KeywordRow[] = [
  [5031, "swimming", ["哥哥 每个 星期 都去 游泳", "星期 游泳", "桌子 写信 红"],
                     ["哥哥 每個 星期 都去 游水", "星期 游水", "枱 寫信 紅"]],
  [5032, "sick", ["她 发烧 了 要 休息", "发烧 休息", "毕业 上班 甜"],
                 ["佢 發燒 所以 要 休息", "發燒 休息", "畢業 返工 甜"]],
  [5033, "talking", ["两个 老人 坐着 聊天", "老人 聊天", "冰箱 跑步 喝"],
                    ["兩個 老人家 坐喺度 傾偈", "老人家 傾偈", "雪櫃 跑步 飲"]],
  [5034, "scene_playchess", ["爷爷 和 朋友 在 下棋", "朋友 下棋", "医院 做饭 雨"],
                            ["爺爺 同 朋友 喺度 捉棋", "朋友 捉棋", "醫院 煮飯 雨"]],
  [5035, "scene_fishing", ["他 在 河边 安静地 钓鱼", "河边 钓鱼", "银行 唱歌 车"],
                          ["佢 喺 河邊 靜靜哋 釣魚", "河邊 釣魚", "銀行 唱歌 車"]],
  [5036, "scene_washdishes", ["爸爸 在 厨房 里 洗碗", "厨房 洗碗", "公园 唱歌 云"],
                             ["爸爸 喺 廚房 入面 洗碗", "廚房 洗碗", "公園 唱歌 雲"]],
  [5037, "scene_walkdog", ["我 每天 牵着 狗 散步", "狗 散步", "鱼 睡觉 冰箱"],
                          ["我 日日 拖住 隻狗 散步", "狗 散步", "魚 瞓覺 雪櫃"]],
  [5038, "scene_buyvegetables", ["奶奶 去 菜市场 买 青菜", "菜市场 青菜", "学校 钢琴 飞"],
                                ["嫲嫲 去 街市 買 菜", "街市 菜", "學校 鋼琴 飛"]],
  [5039, "scene_foldclothes", ["她 把 衣服 叠 整齐", "衣服 整齐", "汤 喝 天空"],
                              ["佢 將 啲衫 摺 齊整", "衫 齊整", "湯 飲 天空"]],
  [5040, "scene_breakfast", ["我们 坐在 一起 吃 早饭", "一起 早饭", "分开 洗 帽子"],
                            ["我哋 坐埋 一齊 食 早餐", "一齊 早餐", "分開 洗 帽"]],
  [5081, "scene_maketea", ["外公 泡 了 一壶 热茶", "外公 热茶", "飞机 穿 冷饭"],
                          ["公公 沖 咗 一壺 熱茶", "公公 熱茶", "飛機 着 凍飯"]],
  [5082, "scene_cutfruit", ["她 把 苹果 切 成 小块", "苹果 小块", "衣服 唱 圆"],
                           ["佢 將 個蘋果 切 成 細粒", "蘋果 細粒", "衫 唱 圓"]],
  [5083, "action_dance", ["姐姐 跟着 音乐 跳舞", "音乐 跳舞", "湿 洗脸 钥匙"],
                         ["家姐 跟住 音樂 跳舞", "音樂 跳舞", "濕 洗面 鎖匙"]],
  [5084, "nurse", ["病人 感谢 护士 的 照顾", "感谢 护士", "石头 蛋糕 高"],
                  ["病人 多謝 護士 嘅 照顧", "多謝 護士", "石頭 蛋糕 高"]],
  [5085, "wind", ["风 很大 树叶 都 掉了", "风 树叶", "米饭 甜 睡觉"],
                 ["風 好大 樹葉 都 跌晒", "風 樹葉", "白飯 甜 瞓覺"]],
  [5086, "beach", ["我们 去 海边 晒 太阳", "海边 太阳", "厨房 被子 写"],
                  ["我哋 去 海邊 曬 太陽", "海邊 太陽", "廚房 被 寫"]],
  [5087, "driver", ["司机 开车 要 注意 安全", "开车 安全", "睡觉 西瓜 蓝"],
                   ["司機 揸車 要 注意 安全", "揸車 安全", "瞓覺 西瓜 藍"]],
  [5088, "library", ["他们 在 图书馆 安静地 看书", "图书馆 看书", "厨房 炒菜 吵"],
                    ["佢哋 喺 圖書館 靜靜哋 睇書", "圖書館 睇書", "廚房 炒餸 嘈"]],
  [5089, "cake", ["妈妈 生日 全家 一起 吃 蛋糕", "生日 蛋糕", "下雨 石头 冷"],
                 ["媽媽 生日 全家 一齊 食 蛋糕", "生日 蛋糕", "落雨 石頭 凍"]],
  [5090, "sleepy", ["他 困 得 一直 打哈欠", "困 打哈欠", "饿 跑步 亮"],
                   ["佢 眼瞓 到 係咁 打喊露", "眼瞓 打喊露", "餓 跑步 光"]],
];

/**
 * The picture `swimming` becomes `/images/swimming.jpg`, so a row must leave out folder and
 * ending.
 */
export const KEYWORD_SENTENCES_B: readonly KeywordSentence[] = KEYWORD_ROWS.map(
  ([id, picture, mandarin, cantonese]) => toKeywordSentence(id, toImagePath(picture), mandarin, cantonese),
);
