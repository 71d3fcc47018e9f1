import type { DialectId } from "@/core";

/**
 * What people of a region call the pictured thing, by its Mandarin word. Elsewhere some of these are other things: 拖板 is a
 * slipper in Shanghai, and 楼梯 a ladder in Chengdu.
 */
// biome-ignore format: a table reads better in rows
const LOCAL_NAMES: Partial<Readonly<Record<DialectId, Readonly<Record<string, string>>>>> = {
  shanghai: {
    妈妈: "姆妈", 奶奶: "阿娘 好婆 亲妈", 爷爷: "阿爷 老爹", 爸爸: "爹爹", 婴儿: "小囡", 小孩: "小囡 小鬼头",
    厨师: "烧菜师傅", 农民: "乡下人 种田人", 家: "屋里厢 屋里向 一家门", 厨房: "灶披间 灶头间", 墓地: "坟山", 河: "河浜",
    生气: "光火 动气", 失望: "勿开心", 困惑: "想勿通 弄勿懂 搞勿清爽", 累: "衰瘏 吃力煞了", 担心: "发急", 尴尬: "坍台", 害怕: "吓 吓煞了",
    害羞: "怕难为情 难为情", 口渴: "嘴巴干", 喜欢: "欢喜", 无聊: "厌气", 放松: "适意", 嫉妒: "眼热", 困: "想困觉 要困觉",
    生病: "发寒热 生毛病", 冷: "瀴", 胖: "壮", 瘦: "瘦刮刮", 高: "长", 窄: "狭", 宽: "阔", 脏: "龌龊 邋遢", 干净: "清爽",
    喝水: "吃开水 吃水 吃茶", 洗手: "汏手", 洗澡: "汏浴", 跑步: "奔", 思考: "想事体 想心思", 做饭: "烧小菜 烧饭", 骑车: "踏脚踏车",
    寻找: "寻物事 寻钥匙", 解释: "讲拨伊听", 吵架: "吵相骂 寻相骂 相骂", 选择: "拣水果 拣苹果",
    拖鞋: "拖板 鞋拖", 羽绒服: "滑雪衫", 体温计: "热度表", 梯子: "扶梯", 盘子: "盆子", 烤箱: "烘箱", 烤面包机: "吐司炉",
    油条: "油炸桧", 豌豆: "小寒豆", 竹子: "竹头", 眼睛: "眼乌珠", 手肘: "手臂撑", 救护车: "救命车",
    闪电: "霍险", 彩虹: "鲎", 棕色: "咖啡颜色", 橙色: "橘红颜色",
  },
  sichuan: {
    爸爸: "老汉儿 老汉", 奶奶: "太婆", 小孩: "小娃娃 娃儿", 学生: "学生娃儿", 厨房: "灶屋", 墓地: "坟山",
    生气: "冒火 毛了", 吃惊: "吓到了", 害怕: "吓惨了 吓到了", 困惑: "搞不醒豁", 担心: "焦人", 恶心: "发呕", 无聊: "没得意思 不好耍",
    放松: "安逸 巴适", 失望: "不安逸", 少: "点点儿", 吵架: "扯筋 角孽", 骑车: "骑洋马儿", 打喷嚏: "打喷秋",
    小鸟: "雀雀儿", 螃蟹: "爬海", 猫头鹰: "鬼冬哥", 青蛙: "克猫儿", 刺猬: "刺猪儿", 手: "手板儿", 手指: "指拇儿", 嘴巴: "嘴皮",
    自行车: "洋马儿", 凳子: "独凳儿", 床: "铺", 梯子: "楼梯", 豌豆: "豌豆角", 白菜: "黄秧白", 爆米花: "苞谷泡儿", 蜂蜜: "蜂糖",
    树叶: "叶叶", 星星: "星宿儿", 冰雹: "雪弹子", 闪电: "扯火闪", 台风: "吹大风", 雾: "下罩子 罩子",
  },
};

/** Jiangsu and Zhejiang speak much like Shanghai, and Chongqing like Sichuan. */
const NEIGHBOURS: Partial<Readonly<Record<DialectId, DialectId>>> = {
  jiangsu: "shanghai",
  zhejiang: "shanghai",
  chongqing: "sichuan",
};

export function getLocalNames(word: string, dialect?: string | null): readonly string[] {
  const id = dialect as DialectId;
  return LOCAL_NAMES[NEIGHBOURS[id] ?? id]?.[word]?.split(" ") ?? [];
}
