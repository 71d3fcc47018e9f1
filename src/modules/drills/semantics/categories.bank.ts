import type { TextPair } from "../items/question";

export interface SemanticCategory {
  name: TextPair;
  /** Six words, parted by spaces, in the same order in both languages. */
  words: TextPair;
}

/**
 * Wrong answers are words of other categories, counted out from the top. The order keeps apart what belongs together:
 * tableware, cleaning things and bedding are things for daily use too, so they stand last, where no question about
 * daily things reaches them. The sixth word is never asked with its category's name and may share a character with it.
 */
export const SEMANTIC_PRACTICE_CATEGORIES: readonly SemanticCategory[] = [
  {
    name: ["生活用品", "生活用品"],
    words: ["雨伞 剪刀 钥匙 蜡烛 钱包 手表", "雨遮 鉸剪 鎖匙 蠟燭 銀包 手錶"],
  },
  {
    name: ["生活用品", "生活用品"],
    words: ["电池 打火机 胶带 放大镜 充电器 针线", "電芯 打火機 膠紙 放大鏡 充電器 針線"],
  },
  {
    name: ["水果", "生果"],
    words: ["香蕉 西瓜 葡萄 橙子 梨 苹果", "香蕉 西瓜 提子 橙 啤梨 蘋果"],
  },
  {
    name: ["交通工具", "交通工具"],
    words: ["公共汽车 自行车 飞机 地铁 轮船 出租车", "巴士 單車 飛機 地鐵 輪船 的士"],
  },
  {
    name: ["身体部位", "身體部位"],
    words: ["鼻子 耳朵 膝盖 肩膀 手指 眼睛", "鼻哥 耳仔 膝頭 膊頭 手指 眼"],
  },
  {
    name: ["动物", "動物"],
    words: ["兔子 猴子 大象 熊猫 老虎 狗", "兔仔 馬騮 大笨象 熊貓 老虎 狗"],
  },
  {
    name: ["公共场所", "公共場所"],
    words: ["医院 超市 银行 图书馆 邮局 公园", "醫院 超市 銀行 圖書館 郵局 公園"],
  },
  {
    name: ["餐具", "餐具"],
    words: ["碗 筷子 盘子 勺子 叉子 杯子", "碗 筷子 碟 匙羹 叉 杯"],
  },
  {
    name: ["清洁用品", "清潔用品"],
    words: ["扫把 拖把 抹布 簸箕 刷子 洗洁精", "掃把 地拖 抹布 垃圾鏟 刷 洗潔精"],
  },
  {
    name: ["床上用品", "床上用品"],
    words: ["枕头 被子 毯子 凉席 蚊帐 床单", "枕頭 被 毛氈 涼蓆 蚊帳 床單"],
  },
];
