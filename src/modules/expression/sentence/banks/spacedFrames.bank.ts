/*
 * Holds short sentences with one or two blanks, in Mandarin and Cantonese, and turns them into
 * frames to fill in. Both tables have the same row type and go through the same conversion, which
 * splits answers and distractors at their spaces and leaves the templates whole. The result is
 * built once, when the module loads.
 */
import { toWords } from "./rows";
import type { SentenceFrame } from "./types";

/**
 * Each blank must be written exactly as `BLANK`, with one answer for each, in the order of the
 * blanks. `fillTemplate` puts every answer into the first blank still open: "___ 在 ___" with 妈妈
 * and 做饭 gives 妈妈在做饭.
 */
type FrameTexts = readonly [template: string, answers: string, distractors: string];
/**
 * The id is copied without a lookup, so nothing here notices one that belongs to no sentence.
 */
type FrameRow = readonly [sentenceId: number, mandarin: FrameTexts, cantonese: FrameTexts];

/**
 * A space always starts a new option, so a phrase must be written without one: in row 27, "开飞机
 * 喝牛奶" is two distractors.
 */
const toFrame = ([sentenceId, mandarin, cantonese]: FrameRow): SentenceFrame => ({
  sentenceId,
  template: mandarin[0],
  templateHant: cantonese[0],
  answers: toWords(mandarin[1]),
  answersHant: toWords(cantonese[1]),
  distractors: toWords(mandarin[2]),
  distractorsHant: toWords(cantonese[2]),
});

// biome-ignore format: a sentence a line can be proofread
const SUBJECT_ROWS: readonly FrameRow[] = [
  [1, ["爸爸 ___", "吃饭", "洗澡 跳舞"], ["爸爸 ___", "食飯", "沖涼 跳舞"]],
  [2, ["妈妈 ___", "喝水", "开车 爬山"], ["媽媽 ___", "飲水", "揸車 行山"]],
  [3, ["爷爷 ___", "睡觉", "唱歌 跑步"], ["爺爺 ___", "瞓覺", "唱歌 跑步"]],
  [4, ["奶奶 ___", "喝茶", "游泳 骑车"], ["嫲嫲 ___", "飲茶", "游水 踩單車"]],
  [5, ["小狗 ___", "玩球", "看书 做饭"], ["狗仔 ___", "玩波", "睇書 煮飯"]],
  [26, ["朋友 ___", "握手", "洗脸 睡觉"], ["朋友 ___", "握手", "洗面 瞓覺"]],
  [27, ["爷爷 ___", "扫地", "开飞机 喝牛奶"], ["爺爺 ___", "掃地", "揸飛機 飲牛奶"]],
  [28, ["妈妈 ___", "晾衣服", "吃西瓜 弹钢琴"], ["媽媽 ___", "晾衫", "食西瓜 彈鋼琴"]],
  [29, ["姐姐 ___", "唱歌", "理发 游泳"], ["家姐 ___", "唱歌", "剪髮 游水"]],
  [30, ["妹妹 ___", "跳舞", "刷牙 钓鱼"], ["細妹 ___", "跳舞", "刷牙 釣魚"]],
  [31, ["爸爸 ___", "洗澡", "种花 看报"], ["爸爸 ___", "沖涼", "種花 睇報紙"]],
  [32, ["哥哥 ___", "拍照", "睡觉 炒菜"], ["哥哥 ___", "影相", "瞓覺 炒餸"]],
  [33, ["爷爷 ___", "打太极", "打电话 打喷嚏"], ["爺爺 ___", "耍太極", "打電話 打乞嗤"]],
  [66, ["姐姐 ___", "打电话", "洗衣服 浇花"], ["家姐 ___", "打電話", "洗衫 淋花"]],
  [67, ["弟弟 ___", "跑步", "睡觉 写信"], ["細佬 ___", "跑步", "瞓覺 寫信"]],
  [68, ["妹妹 ___", "写字", "骑马 剪头发"], ["細妹 ___", "寫字", "騎馬 剪頭髮"]],
  [69, ["哥哥 ___", "游泳", "做饭 扫地"], ["哥哥 ___", "游水", "煮飯 掃地"]],
  [70, ["叔叔 ___", "爬山", "划船 洗碗"], ["叔叔 ___", "行山", "划艇 洗碗"]],
  [71, ["弟弟 ___", "划船", "喝汤 看电视"], ["細佬 ___", "划艇", "飲湯 睇電視"]],
  [72, ["司机 ___", "开车", "种菜 跳绳"], ["司機 ___", "揸車", "種菜 跳繩"]],
  [73, ["农民 ___", "种田", "滑雪 理发"], ["農夫 ___", "耕田", "滑雪 剪髮"]],
  [74, ["老师 ___", "讲课", "洗澡 买菜"], ["老師 ___", "講書", "沖涼 買餸"]],
  [75, ["消防员 ___", "救火", "唱歌 打球"], ["消防員 ___", "救火", "唱歌 打波"]],
  [76, ["外面 ___", "下雪", "天晴 打雷"], ["出面 ___", "落雪", "出太陽 行雷"]],
  [77, ["___ 出来了", "太阳", "月亮 星星"], ["___ 出咗嚟", "太陽", "月光 星星"]],
];

/** The two-word sentences, with a picture that shows the missing word. */
export const SUBJECT_FRAMES: readonly SentenceFrame[] = SUBJECT_ROWS.map(toFrame);

// Shown without a picture: only a person does something, so the other words fit neither blank.
// biome-ignore format: a sentence a line can be proofread
const TWO_BLANK_ROWS: readonly FrameRow[] = [
  [6, ["___ 在 ___", "妈妈 做饭", "筷子 很甜 袜子"], ["___ 喺度 ___", "媽媽 煮飯", "筷子 好甜 對襪"]],
  [7, ["___ 在 ___", "爷爷 看书", "香蕉 蓝色 枕头"], ["___ 喺度 ___", "爺爺 睇書", "香蕉 藍色 枕頭"]],
  [8, ["___ 在 ___", "奶奶 浇花", "牙膏 圆形 帽子"], ["___ 喺度 ___", "嫲嫲 淋花", "牙膏 圓形 頂帽"]],
  [34, ["___ 在 ___", "爸爸 洗手", "面包 很轻 钥匙"], ["___ 喺度 ___", "爸爸 洗手", "麵包 好輕 鎖匙"]],
  [35, ["___ 在 ___", "姐姐 梳头", "勺子 红色 米饭"], ["___ 喺度 ___", "家姐 梳頭", "匙羹 紅色 白飯"]],
];

/**
 * Two answers and three distractors make five words in each row, as many as `optionCount` offers
 * at level 2.
 */
export const TWO_BLANK_FRAMES: readonly SentenceFrame[] = TWO_BLANK_ROWS.map(toFrame);
