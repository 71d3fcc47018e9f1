/**
 * Kinds of things that fit into many gaps. Cantonese rows also take what people write in Mandarin, so that their kinds
 * name only what is called otherwise.
 */
export const DRINKS =
  "水 茶 汤 奶 饮料 饮品 果汁 橙汁 豆浆 可乐 雪碧 咖啡 柠檬汁 椰汁 椰子汁 啤酒 酒 米汤 冷饮 喝的 王老吉 粥 豆奶";
export const DRINKS_HANT =
  "湯 奶 飲料 飲品 飲嘢 果汁 可樂 豆漿 凍飲 熱飲 朱古力 阿華田 好立克 益力多 檸樂 橙汁 咖啡";

export const MEALS =
  "饭 粥 汤 面 面条 饺子 包子 馒头 面包 米粉 米线 馄饨 汤圆 水饺 饼 饼干 蛋糕 点心 菜 鸡蛋 红薯 花卷 粉 粉条 吃的 食物 东西吃 饭菜 炒饭 盒饭";
export const MEALS_HANT =
  "飯 粥 麵 湯 雲吞 河粉 米粉 意粉 腸粉 通粉 包 麵包 多士 餸 點心 糖水 嘢食 飯盒 三文治 蛋糕 餃子 雞蛋 麥皮";

const buy = (verb: string, things: string): string =>
  things
    .split(" ")
    .map((thing) => verb + thing)
    .join(" ");
/** What one does at the market: the food alone would be no answer. */
export const SHOPPING = buy(
  "买",
  "菜 肉 鱼 虾 蛋 鸡 鸭 鹅 水果 蔬菜 鸡蛋 米 面粉 油 盐 豆腐 面条 面包 牛奶 奶 饺子 海鲜 食物 食品 吃的 吃的东西 苹果 香蕉 西红柿 番茄 土豆 萝卜 白菜 黄瓜 蘑菇 玉米 饮料 粮食 熟食 零食",
);
export const SHOPPING_HANT = buy(
  "買",
  "餸 菜 肉 魚 蝦 蛋 雞 鴨 鵝 生果 蔬菜 雞蛋 米 油 鹽 豆腐 麵 麵包 奶 海鮮 食物 嘢食 蘋果 橙 番茄 薯仔 蘿蔔 白菜 青瓜 粟米 飲品 燒味 排骨 零食",
);

export const FRUIT =
  "瓜 苹果 梨 梨子 橙子 橙 橘子 菠萝 凤梨 芒果 柚子 桃子 桃 柠檬 火龙果 猕猴桃 香瓜 椰子 榴莲 石榴 水果 西红柿 番茄 甘蔗 柿子";
export const FRUIT_HANT =
  "瓜 蘋果 橙 菠蘿 鳳梨 芒果 生果 蜜瓜 椰青 椰子 火龍果 柚子 西柚 檸檬 榴槤 石榴 番茄";

export const WARM_CLOTHES =
  "衣服 衣 衣裳 衣裤 外套 棉袄 羽绒服 羽绒 夹克 背心 马甲 披风 披肩 棉服 皮袄 坎肩 斗篷 厚的";
export const WARM_CLOTHES_HANT = "衫 褸 外套 羽絨 冷衫 毛衣 大衣 背心 衫褲 外衣 絨褸 夾克 披肩 厚嘅";

export const CLOTHES = `${WARM_CLOTHES} 衬衫 裤子 长裤 裙子 T恤 开衫 运动服`;
export const CLOTHES_HANT = `${WARM_CLOTHES_HANT} 褲 裙 T恤`;

export const SHOES = "鞋 鞋子 靴 靴子 凉拖 棉拖 高跟 袜子 拖鞋";
export const SHOES_HANT = "鞋 靴 屐 人字拖 拖 襪 波boot";

export const FAMILY =
  "妈妈 妈 爷爷 奶奶 外公 外婆 姥姥 姥爷 哥哥 姐姐 弟弟 妹妹 叔叔 阿姨 姑姑 舅舅 姨妈 伯伯 婶婶 老伴 老婆 老公 妻子 丈夫 太太 " +
  "先生 儿子 女儿 孙子 孙女 孩子 母亲 我";
export const FAMILY_HANT =
  "阿媽 媽媽 媽咪 媽 爺爺 阿爺 嫲嫲 阿嫲 公公 婆婆 外公 外婆 哥哥 阿哥 大佬 家姐 姐姐 細佬 細妹 弟弟 妹妹 叔叔 姑姐 舅父 阿姨 " +
  "老婆 老公 太太 先生 仔 女 個仔 個女 孫 孫女 孫仔 細路";

export const FAREWELL =
  "再见 拜拜 再会 慢走 走好 保重 常来 一路平安 一路顺风 一路走好 下次见 下次再来 回头见 明天见 慢慢走 有空再来 有空常来 欢迎再来 " +
  "路上小心 路上慢点 下次再聚 多保重 改天见 一路小心 88 注意安全 常联系 慢点走";
export const FAREWELL_HANT =
  "拜拜 再見 再會 慢走 慢行 慢慢行 保重 得閒再嚟 得閒嚟坐 下次見 下次再嚟 一路平安 一路順風 小心啲 路上小心 聽日見 遲啲見 " +
  "行好 得閒傾 bye byebye 有空再嚟 得閒再嚟坐 第日見";
