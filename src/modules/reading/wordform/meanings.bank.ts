type Text = readonly [mandarin: string, cantonese: string];

/**
 * A word and three pictures with their names, one of them the word. The names share characters where they can, so
 * that the whole word has to be read.
 */
export type PictureRow = readonly [
  id: number,
  word: string,
  ...pictures: (readonly [file: string, ...name: Text])[],
];

// biome-ignore format: a task a line
export const PICTURE_ROWS: readonly PictureRow[] = [
  [85, "手表", ["phone", "手机", "手機"], ["watch", "手表", "手錶"], ["gloves", "手套", "手襪"]],
  [86, "火车", ["train", "火车", "火車"], ["car", "汽车", "私家車"], ["bike", "自行车", "單車"]],
  [87, "香蕉", ["watermelon", "西瓜", "西瓜"], ["apple", "苹果", "蘋果"], ["banana", "香蕉", "香蕉"]],
  [88, "裤子", ["trousers", "裤子", "褲"], ["skirt", "裙子", "裙"], ["socks", "袜子", "襪"]],
  [89, "鸡蛋", ["chicken_leg", "鸡腿", "雞髀"], ["cake", "蛋糕", "蛋糕"], ["egg", "鸡蛋", "雞蛋"]],
  [90, "电视", ["telephone", "电话", "電話"], ["television", "电视", "電視"], ["computer", "电脑", "電腦"]],
  [91, "月亮", ["sun", "太阳", "太陽"], ["star", "星星", "星星"], ["moon", "月亮", "月光"]],
  [92, "牛奶", ["beef", "牛肉", "牛肉"], ["milk", "牛奶", "牛奶"], ["snail", "蜗牛", "蝸牛"]],
  [93, "眼镜", ["glasses", "眼镜", "眼鏡"], ["eye", "眼睛", "眼"], ["ear", "耳朵", "耳仔"]],
  [94, "小猫", ["dog", "小狗", "狗仔"], ["cat", "小猫", "貓仔"], ["chick", "小鸡", "雞仔"]],
  [95, "钥匙", ["key", "钥匙", "鎖匙"], ["lock", "锁", "鎖"], ["spoon", "汤匙", "匙羹"]],
  [96, "剪刀", ["kitchen_knife", "菜刀", "菜刀"], ["knife_and_fork", "刀叉", "刀叉"], ["scissors", "剪刀", "鉸剪"]],
  [97, "老虎", ["mouse", "老鼠", "老鼠"], ["tiger", "老虎", "老虎"], ["eagle", "老鹰", "老鷹"]],
];

/** A sign or a thing, a question about it, and two answers. Square brackets mark the one that makes sense. */
export type ActionRow = readonly [
  id: number,
  word: Text,
  question: Text,
  answers: string,
  answersHant: string,
];

// biome-ignore format: a task a paragraph
export const ACTION_ROWS: readonly ActionRow[] = [
  [98, ["出口", "出口"], ["看到这个牌子，可以：", "見到呢個牌，可以："],
    "[从这里出去] 坐下来等", "[由呢度出去] 坐低等"],
  [99, ["小心地滑", "小心地滑"], ["看到这个牌子，应该：", "見到呢個牌，應該："],
    "低下头走 [放慢脚步]", "彎低身行 [行慢啲]"],
  [100, ["洗手间", "洗手間"], ["什么时候找这个地方？", "幾時要搵呢個地方？"],
    "想买菜的时候 [想上厕所的时候]", "想買餸嗰陣 [想去廁所嗰陣]"],
  [101, ["禁止吸烟", "不准吸煙"], ["看到这个牌子，应该：", "見到呢個牌，應該："],
    "[把香烟收起来] 把雨伞收起来", "[收埋包煙] 收埋把遮"],
  [102, ["请勿触摸", "請勿觸摸"], ["看到这个牌子，应该：", "見到呢個牌，應該："],
    "小声说话 [只看不碰]", "細聲講嘢 [淨係睇，唔好掂]"],
  [103, ["收银台", "收銀處"], ["去这里做什么？", "去呢度做咩？"],
    "[付钱] 理发", "[畀錢] 剪髮"],
  [104, ["邮局", "郵局"], ["去这里做什么？", "去呢度做咩？"],
    "吃火锅 [寄包裹]", "打邊爐 [寄包裹]"],
  [105, ["手电筒", "電筒"], ["什么时候用？", "幾時用？"],
    "[走夜路的时候] 吃午饭的时候", "[行夜路嗰陣] 食晏晝嗰陣"],
  [106, ["闹钟", "鬧鐘"], ["这个东西用来：", "呢樣嘢用嚟："],
    "把菜炒熟 [叫人起床]", "炒熟啲餸 [叫人起身]"],
];
