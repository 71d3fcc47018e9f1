export type MITCategory = "needs" | "daily" | "social";

export interface MITPhrase {
  /** "l1-1" to "l5-10". */
  id: string;
  level: `L${1 | 2 | 3 | 4 | 5}`;
  text: string;
  /** As it is said in Cantonese. */
  textHK: string;
  category: MITCategory;
  /** 0 to 9: which figure moves with its beat. */
  animationId: number;
  syllables: number;
}

type Row = readonly [category: MITCategory, text: string, textHK: string];

/**
 * Every character is sung by itself, with a clip of its own. So it must be one that a voice reads alike alone and in the
 * phrase: 了, 觉, 空 or 长 would come out as other words. Both wordings are equally long.
 */
const ROWS: readonly (readonly Row[])[] = [
  [
    ["needs", "喝水", "飲水"],
    ["needs", "厕所", "廁所"],
    ["daily", "吃饭", "食飯"],
    ["social", "你好", "你好"],
    ["needs", "帮我", "幫我"],
    ["daily", "起床", "起身"],
    ["social", "谢谢", "多謝"],
    ["daily", "洗手", "洗手"],
    ["daily", "开灯", "開燈"],
    ["social", "再见", "再見"],
  ],
  [
    ["needs", "请等一下", "等我一陣"],
    ["daily", "我回来啦", "我返嚟喇"],
    ["needs", "我有点冷", "我有啲凍"],
    ["daily", "现在几点", "而家幾點"],
    ["social", "好久不见", "好耐冇見"],
    ["needs", "我想休息", "我想休息"],
    ["daily", "我吃饱啦", "我食飽喇"],
    ["daily", "今天很热", "今日好熱"],
    ["needs", "我要喝水", "我要飲水"],
    ["daily", "把门关上", "閂埋道門"],
  ],
  [
    ["needs", "我想去洗手间", "我想去洗手間"],
    ["daily", "今晚我想吃面条", "今晚我想食湯麵"],
    ["social", "谢谢你来看我", "多謝你嚟探我"],
    ["needs", "请你说慢一点", "唔該講慢少少"],
    ["daily", "我们出去晒太阳", "我哋出去曬太陽"],
    ["daily", "我喜欢听老歌", "我鍾意聽老歌"],
    ["needs", "我有点不舒服", "我有啲唔舒服"],
    ["daily", "我先去洗个澡", "我去沖個涼先"],
    ["social", "祝你生日快乐", "祝你生日快樂"],
    ["daily", "出门记得带雨伞", "出街記得帶把遮"],
  ],
  [
    ["needs", "我肚子饿想吃点东西", "我肚餓喇想食返啲嘢"],
    ["social", "下次我们再一起喝茶", "下次我哋再一齊飲茶"],
    ["needs", "请你帮我拿一下老花镜", "唔該幫我攞副老花眼鏡"],
    ["social", "今天大家都来我很开心", "今日大家都嚟我好開心"],
    ["daily", "吃完早饭我去买点菜", "食完早餐我去買啲餸"],
    ["needs", "请你写在纸上给我看看", "唔該你寫喺紙度畀我睇"],
    ["social", "你放心我会慢慢来的", "你放心啦我會慢慢嚟"],
    ["needs", "我的头有点疼想躺下", "我個頭有啲痛想瞓低"],
    ["social", "谢谢你一直陪在我身边", "多謝你一直陪喺我身邊"],
    ["social", "祝你身体健康天天开心", "祝你身體健康日日開心"],
  ],
  [
    ["needs", "我说话有点慢请你耐心听我说", "我講嘢有啲慢請你耐心聽我講"],
    ["daily", "今天阳光真好我们去公园走走", "今日天氣好好我哋去公園散步"],
    ["social", "好久不见啊你最近在忙什么", "好耐冇見喇你近排忙啲乜嘢"],
    ["daily", "晚饭以后我们一起看新闻吧", "食完晚飯我哋一齊睇新聞啦"],
    ["daily", "外面下雨快帮我把衣服收好", "出面落雨快啲幫我收返啲衫"],
    ["social", "谢谢大家今天过来陪我聊天", "多謝大家今日過嚟陪我傾計"],
    ["daily", "今天的菜有点咸下次少放点盐", "今日啲餸有啲鹹下次落少啲鹽"],
    ["social", "请问最近的公交车站在哪里", "請問最近嘅巴士站喺邊度呀"],
    ["daily", "星期天孩子们都回来吃晚饭", "星期日啲仔女都返嚟食晚飯"],
    ["social", "祝你们全家新年快乐万事如意", "祝你哋全家新年快樂萬事如意"],
  ],
];

export const MIT_PHRASES: readonly MITPhrase[] = ROWS.flatMap((rows, index) =>
  rows.map(([category, text, textHK], place) => ({
    id: `l${index + 1}-${place + 1}`,
    level: `L${index + 1}` as MITPhrase["level"],
    ...{ text, textHK, category },
    animationId: place,
    syllables: text.length,
  })),
);
