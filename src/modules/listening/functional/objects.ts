/** What stands in the picture of an object that has no picture of its own, and under which sign it goes. */
const KINDS = {
  cup: "coffee",
  book: "book-open",
  pen: "book-open",
  spoon: "utensils",
  bowl: "utensils",
  plate: "utensils",
  bag: "shopping-bag",
  slippers: "shopping-bag",
  pillow: "shopping-bag",
  clothes: "shopping-bag",
  towel: "hand",
  key: "hand",
  phone: "hand",
  glasses: "hand",
  tissue: "hand",
  remote: "hand",
  medicine: "pill",
} as const;

type Kind = keyof typeof KINDS;

/** Cantonese name; the kind, whose picture every asset host has; a picture of exactly this thing, where there is one. */
type ObjectRow = readonly [textHant: string, kind: Kind, picture?: string];

const OBJECTS = {
  杯子: ["杯", "cup"],
  碗: ["碗", "bowl"],
  勺子: ["匙羹", "spoon"],
  盘子: ["碟", "plate"],
  书: ["書", "book"],
  笔: ["筆", "pen"],
  袋子: ["袋", "bag"],
  拖鞋: ["拖鞋", "slippers"],
  枕头: ["枕頭", "pillow"],
  衣服: ["衫", "clothes"],
  毛巾: ["毛巾", "towel"],
  钥匙: ["鎖匙", "key"],
  手机: ["手機", "phone"],
  眼镜: ["眼鏡", "glasses"],
  纸巾: ["紙巾", "tissue"],
  遥控器: ["遙控器", "remote"],
  药: ["藥", "medicine"],

  杯子和勺子: ["杯同匙羹", "cup", "cup_and_spoon"],
  杯子和盘子: ["杯同碟", "cup", "cup_and_plate"],
  杯子和碗: ["杯同碗", "cup", "cup_and_bowl"],
  碗和勺子: ["碗同匙羹", "bowl", "bowl_and_spoon"],
  碗和盘子: ["碗同碟", "bowl", "bowl_and_plate"],
  盘子和勺子: ["碟同匙羹", "plate", "plate_and_spoon"],
  书和笔: ["書同筆", "book", "book_and_pen"],
  书和眼镜: ["書同眼鏡", "book", "book_and_glasses"],
  笔和眼镜: ["筆同眼鏡", "pen", "pen_and_glasses"],
  手机和钥匙: ["手機同鎖匙", "phone", "phone_and_key"],
  手机和眼镜: ["手機同眼鏡", "phone", "phone_and_glasses"],
  钥匙和袋子: ["鎖匙同袋", "key", "key_and_bag"],
  袋子和书: ["袋同書", "bag", "bag_and_book"],

  红杯子: ["紅色杯", "cup", "cup_red"],
  蓝杯子: ["藍色杯", "cup", "cup_blue"],
  黄杯子: ["黃色杯", "cup", "cup_yellow"],
  绿杯子: ["綠色杯", "cup", "cup_green"],
  厚书: ["厚書", "book", "book_thick"],
  薄书: ["薄書", "book", "book_thin"],
  圆盘子: ["圓碟", "plate"],
  方盘子: ["四方碟", "plate", "plate_square"],
  干毛巾: ["乾毛巾", "towel"],
  湿毛巾: ["濕毛巾", "towel", "towel_wet"],
  长裤: ["長褲", "clothes", "trousers"],
  短裤: ["短褲", "clothes", "trousers_short"],
  大箱子: ["大喼", "bag", "suitcase_large"],
  小箱子: ["細喼", "bag", "suitcase_small"],
  新帽子: ["新帽", "clothes", "hat_new"],
  旧帽子: ["舊帽", "clothes", "hat_old"],
  雨伞: ["遮", "bag", "umbrella"],
  筷子: ["筷子", "spoon", "chopsticks"],
  牙刷: ["牙刷", "towel", "toothbrush"],
  梳子: ["梳", "towel", "comb"],
} as const satisfies Record<string, ObjectRow>;

export type ObjectName = keyof typeof OBJECTS;

export interface FunctionalListeningOption {
  /** Tells options apart. */
  text: string;
  textHant: string;
  iconName: string;
  iconColor: string;
  image: string;
}

export function toOption(text: ObjectName, isRight: boolean): FunctionalListeningOption {
  const [textHant, kind] = OBJECTS[text];
  return {
    text,
    textHant,
    iconName: KINDS[kind],
    iconColor: isRight ? "text-red-500" : "text-gray-500",
    image: `/images/${kind}.jpg`,
  };
}

/**
 * The pictures of an option, the best first: the one of its kind shows neither colour nor size nor a second thing, and
 * serves where the asset host has no better one.
 */
export function getPictures({ text, image }: { text: string; image?: string }): string[] {
  const row: ObjectRow | undefined = (OBJECTS as Readonly<Record<string, ObjectRow>>)[text];
  return [row?.[2] && `/images/${row[2]}.jpg`, image].filter((path) => !!path) as string[];
}
