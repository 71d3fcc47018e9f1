/** Taken out before a sentence is searched for something it says. */
export const FUNCTION_WORDS: readonly string[] = [
  "如果",
  "就",
  "先",
  "再",
  "然后",
  "虽然",
  "但是",
  "不但",
  "而且",
  "因为",
  "所以",
  "我",
  "请",
  "帮",
  "可以",
  "会",
  "要",
  "想",
  "的",
  "了",
  "一",
  "个",
  "下",
];

/** What nobody does with these things. */
export const ODD_COLLOCATIONS: readonly string[] = [
  "吃护士",
  "食護士",
  "戴米饭",
  "戴米飯",
  "洗米饭",
  "洗米飯",
  "喝杯子",
  "飲杯子",
  "吃杯子",
  "食杯子",
  "穿护士",
  "著護士",
  "洗护士",
  "洗護士",
  "戴护士",
  "戴護士",
  "喝护士",
  "飲護士",
  "吃房门",
  "食房門",
  "戴电灯",
  "戴電燈",
];

/** A situation, and what also makes sense in it: in the rain a raincoat is as good as an umbrella. */
export const CONTEXT_PAIRS: readonly (readonly [context: readonly string[], answers: readonly string[]])[] = [
  [
    ["下雨", "落雨"],
    ["伞", "傘", "雨伞", "雨傘", "雨衣", "雨披", "雨鞋"],
  ],
  [
    ["睡觉", "睡前", "瞓覺", "瞓前", "休息"],
    ["关灯", "關燈", "熄灯", "熄燈", "关门", "關門", "閂门", "閂門"],
  ],
  [
    ["口渴", "口干", "喝", "飲", "饮"],
    ["水", "温水", "暖水", "茶", "牛奶", "杯子", "杯"],
  ],
  [
    ["饿", "早餐", "吃饭", "食飯", "食饭", "吃软食", "食軟"],
    ["饭", "飯", "粥", "米饭", "米飯", "面", "麵", "水果"],
  ],
  [
    ["手湿", "手濕", "擦汗", "抹汗"],
    ["毛巾", "纸巾", "紙巾"],
  ],
  [
    ["天气冷", "天氣凍", "脚冷", "腳凍"],
    ["外套", "衣服", "衫", "袜", "襪", "袜子"],
  ],
];
