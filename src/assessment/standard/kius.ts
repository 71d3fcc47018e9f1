interface KeyIdea {
  id: string;
  category: "person" | "action" | "object" | "location";
  description: string;
  descriptionHant: string;
  /** Words for the same in Mandarin and in Cantonese, which don't belong to its name. */
  alsoSaid?: readonly [mandarin: string, cantonese: string];
}

/**
 * The ideas that the kitchen scene shows, with the words that tell each. The simplified wording is also the idea's name
 * in every stored result.
 */
export const DESCRIPTION_KIUS: readonly KeyIdea[] = [
  {
    id: "kiu_01",
    category: "person",
    description: "母亲/女人/妈妈/阿姨/女士/大人",
    descriptionHant: "阿媽/女人/媽媽/阿姨/女士/大人",
    alsoSaid: ["女的/妈/太太", "媽/女嘅/太太/師奶"],
  },
  {
    id: "kiu_02",
    category: "person",
    description: "孩子/小朋友/女儿/女孩/小女孩/儿童",
    descriptionHant: "細路/小朋友/BB/女兒/女仔/細女",
    alsoSaid: ["小孩/女娃/宝宝/小妹妹/小姑娘/闺女", "細蚊仔/妹妹/細妹/小孩/個女/囡囡"],
  },
  {
    id: "kiu_03",
    category: "action",
    description: "做饭/炒菜/煮东西/煮饭/做菜/烹饪",
    descriptionHant: "煮飯/炒餸/煮嘢/煮食/整嘢食",
    alsoSaid: [
      "烧菜/烧饭/下厨/煮菜/煮面/煮汤/煮粥/炒蛋/炒鸡蛋/炒饭/煎蛋/做早饭/做午饭/做晚饭",
      "煮餸/煮麵/煲湯/炒菜/炒蛋/炒飯/煎蛋/整飯",
    ],
  },
  {
    id: "kiu_04",
    category: "action",
    description: "吃东西/拿食物/吃/拿吃的/要吃",
    descriptionHant: "食嘢/攞嘢食/食/攞食物",
    alsoSaid: ["", "攞嘢"],
  },
  {
    id: "kiu_05",
    category: "object",
    description: "锅/炒锅/平底锅/煮锅",
    descriptionHant: "鑊/炒鑊/煲/平底鑊",
  },
  {
    id: "kiu_06",
    category: "object",
    description: "碗/盘子/碟子/餐具",
    descriptionHant: "碗/碟/餐具",
    alsoSaid: ["盘/碟", "盤"],
  },
  {
    id: "kiu_07",
    category: "object",
    description: "桌子/餐桌/台子/饭桌",
    descriptionHant: "枱/飯枱/檯",
    alsoSaid: ["桌", "餐桌"],
  },
  {
    id: "kiu_08",
    category: "location",
    description: "厨房/灶台/灶头",
    descriptionHant: "廚房/灶頭",
    alsoSaid: ["", "廚"],
  },
  {
    id: "kiu_09",
    category: "object",
    description: "水龙头/水/自来水",
    descriptionHant: "水喉/水/自來水",
  },
  {
    id: "kiu_10",
    category: "object",
    description: "炉灶/炉子/燃气灶/火",
    descriptionHant: "爐/煮食爐/火",
    alsoSaid: ["炉/煤气灶", "煤氣"],
  },
];
