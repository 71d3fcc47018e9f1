import type { WritingText } from "./types";

/** Without punctuation: nobody hears it. Cantonese words here are those that most people write alike. */
// biome-ignore format: a text a line
export const WRITING_DICTATION_BANK: Readonly<Record<number, readonly WritingText[]>> = {
  1: [
    { zh: "你", zhHant: "你" },
    { zh: "我", zhHant: "我" },
    { zh: "好", zhHant: "好" },
    { zh: "早", zhHant: "早" },
    { zh: "心", zhHant: "心" },
    { zh: "牛", zhHant: "牛" },
    { zh: "米", zhHant: "米" },
    { zh: "左", zhHant: "左" },
    { zh: "右", zhHant: "右" },
  ],
  2: [
    { zh: "明天", zhHant: "聽日" },
    { zh: "晚上", zhHant: "夜晚" },
    { zh: "再见", zhHant: "再見" },
    { zh: "早饭", zhHant: "早餐" },
    { zh: "地址", zhHant: "地址" },
    { zh: "时间", zhHant: "時間" },
    { zh: "左边", zhHant: "左邊" },
    { zh: "开灯", zhHant: "開燈" },
    { zh: "买菜", zhHant: "買餸" },
  ],
  3: [
    { zh: "晒太阳", zhHant: "曬太陽" },
    { zh: "等一下", zhHant: "等一陣" },
    { zh: "喝杯茶", zhHant: "飲杯茶" },
    { zh: "麻烦你", zhHant: "麻煩你" },
    { zh: "去散步", zhHant: "去散步" },
    { zh: "倒垃圾", zhHant: "倒垃圾" },
    { zh: "看电视", zhHant: "睇電視" },
    { zh: "慢慢走", zhHant: "慢慢行" },
  ],
  4: [
    { zh: "我们一起去公园", zhHant: "我哋一齊去公園" },
    { zh: "出门记得带雨伞", zhHant: "出門口記得帶遮" },
    { zh: "我想要一杯温水", zhHant: "我想要一杯暖水" },
    { zh: "朋友明天来看我", zhHant: "朋友聽日嚟探我" },
    { zh: "钥匙放在抽屉里", zhHant: "鎖匙放喺櫃桶度" },
  ],
  5: [
    { zh: "早上我在菜市场买了一条新鲜的鱼", zhHant: "今朝我喺街市買咗條好新鮮嘅魚" },
    { zh: "下个星期三我要去银行取一张新卡", zhHant: "下個禮拜三我要去銀行攞張新卡" },
    { zh: "妹妹从上海寄了两盒月饼回家", zhHant: "細妹由上海寄咗兩盒月餅返屋企" },
    { zh: "吃完晚饭我们常常去河边散步", zhHant: "食完晚飯我哋成日去河邊散步" },
    { zh: "请问这辆公交车到不到火车站", zhHant: "唔該請問呢架巴士去唔去火車站" },
  ],
};
