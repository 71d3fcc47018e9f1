import type { WritingCopyText } from "./types";

/** Without punctuation: every character has a square of its own, with its syllable above. */
// biome-ignore format: a text a line
export const WRITING_COPY_BANK: Readonly<Record<number, readonly WritingCopyText[]>> = {
  1: [
    { zh: "人", zhHant: "人", pinyin: "rén" },
    { zh: "口", zhHant: "口", pinyin: "kǒu" },
    { zh: "日", zhHant: "日", pinyin: "rì" },
    { zh: "月", zhHant: "月", pinyin: "yuè" },
    { zh: "上", zhHant: "上", pinyin: "shàng" },
    { zh: "下", zhHant: "下", pinyin: "xià" },
    { zh: "大", zhHant: "大", pinyin: "dà" },
    { zh: "小", zhHant: "小", pinyin: "xiǎo" },
    { zh: "中", zhHant: "中", pinyin: "zhōng" },
    { zh: "天", zhHant: "天", pinyin: "tiān" },
  ],
  2: [
    { zh: "你好", zhHant: "你好", pinyin: "nǐ hǎo" },
    { zh: "谢谢", zhHant: "多謝", pinyin: "xiè xie" },
    { zh: "今天", zhHant: "今日", pinyin: "jīn tiān" },
    { zh: "早上", zhHant: "朝早", pinyin: "zǎo shang" },
    { zh: "姓名", zhHant: "姓名", pinyin: "xìng míng" },
    { zh: "生日", zhHant: "生日", pinyin: "shēng rì" },
    { zh: "客厅", zhHant: "客廳", pinyin: "kè tīng" },
    { zh: "门口", zhHant: "門口", pinyin: "mén kǒu" },
    { zh: "电灯", zhHant: "電燈", pinyin: "diàn dēng" },
  ],
  3: [
    { zh: "对不起", zhHant: "對唔住", pinyin: "duì bu qǐ" },
    { zh: "没关系", zhHant: "唔緊要", pinyin: "méi guān xi" },
    { zh: "请坐下", zhHant: "請坐低", pinyin: "qǐng zuò xià" },
    { zh: "谢谢你", zhHant: "唔該你", pinyin: "xiè xie nǐ" },
    { zh: "慢慢来", zhHant: "慢慢嚟", pinyin: "màn màn lái" },
    { zh: "我饿了", zhHant: "我肚餓", pinyin: "wǒ è le" },
    { zh: "吃早饭", zhHant: "食早餐", pinyin: "chī zǎo fàn" },
    { zh: "星期天", zhHant: "星期日", pinyin: "xīng qī tiān" },
  ],
  4: [
    { zh: "今天天气很好", zhHant: "今日天氣好好", pinyin: "jīn tiān tiān qì hěn hǎo" },
    { zh: "我想喝杯热茶", zhHant: "我想飲杯熱茶", pinyin: "wǒ xiǎng hē bēi rè chá" },
    { zh: "请把窗户打开", zhHant: "唔該打開個窗", pinyin: "qǐng bǎ chuāng hu dǎ kāi" },
    { zh: "明天下午我在家", zhHant: "聽日下晝我喺屋企", pinyin: "míng tiān xià wǔ wǒ zài jiā" },
    { zh: "我的眼镜在桌上", zhHant: "我副眼鏡喺枱面", pinyin: "wǒ de yǎn jìng zài zhuō shang" },
  ],
  5: [
    { zh: "我每天早上都去公园散步", zhHant: "我每日朝早都會去公園散步", pinyin: "wǒ měi tiān zǎo shang dōu qù gōng yuán sàn bù" },
    { zh: "我喜欢坐在阳台上听老歌", zhHant: "我鍾意坐喺露台度聽舊歌", pinyin: "wǒ xǐ huan zuò zài yáng tái shang tīng lǎo gē" },
    { zh: "周末我和家人在饭店吃午饭", zhHant: "週末我同屋企人去酒樓飲茶", pinyin: "zhōu mò wǒ hé jiā rén zài fàn diàn chī wǔ fàn" },
    { zh: "请你帮我把这封信交给邻居", zhHant: "唔該幫我將呢封信交畀隔籬屋", pinyin: "qǐng nǐ bāng wǒ bǎ zhè fēng xìn jiāo gěi lín jū" },
    { zh: "我们今晚坐地铁去看电影", zhHant: "我哋今晚搭地鐵出去睇戲", pinyin: "wǒ men jīn wǎn zuò dì tiě qù kàn diàn yǐng" },
  ],
};
