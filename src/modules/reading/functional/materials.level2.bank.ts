import type { MaterialRow } from "./rows";

/** A few short lines; the question asks for one thing that stands there. */
export const LEVEL_2_MATERIALS: readonly MaterialRow[] = [
  {
    scenario: "menu",
    answer: 1,
    mandarin: {
      label: "早餐菜单",
      material: `早餐
皮蛋粥 ¥8
肠粉 ¥12
豆浆 ¥6`,
      question: "哪一样卖¥12？",
      options: ["皮蛋粥", "肠粉", "豆浆"],
    },
    cantonese: {
      label: "早餐餐牌",
      material: `早餐
白粥 $8
腸粉 $12
豆漿 $6`,
      question: "邊樣嘢賣$12？",
      options: ["白粥", "腸粉", "豆漿"],
    },
  },
  {
    scenario: "sms",
    answer: 1,
    mandarin: {
      label: "短信",
      material: "女儿：我晚上7点到家，你们先吃饭，不用等我。",
      question: "女儿让家里人做什么？",
      options: ["等她回来", "先吃饭", "去接她"],
    },
    cantonese: {
      label: "短訊",
      material: "阿女：我夜晚7點返到屋企，你哋食飯先，唔使等我。",
      question: "阿女叫屋企人做乜？",
      options: ["等佢返嚟", "食飯先", "去接佢"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "食品标签",
      material: `鲜牛奶
净含量：950毫升
保存方法：放冰箱冷藏
保质期：7天`,
      question: "没打开的牛奶能放几天？",
      options: ["7天", "9天", "15天"],
    },
    cantonese: {
      label: "食品標籤",
      material: `鮮牛奶
淨含量：950毫升
貯存方法：放雪櫃冷藏
保質期：7日`,
      question: "未開嘅牛奶擺得幾多日？",
      options: ["7日", "9日", "15日"],
    },
  },
  {
    scenario: "notice",
    answer: 1,
    mandarin: {
      label: "告示",
      material: `电梯维修
今天下午2点到5点停用
请走楼梯`,
      question: "电梯几点可以再用？",
      options: ["下午2点", "下午5点", "下午3点"],
    },
    cantonese: {
      label: "告示",
      material: `升降機維修
今日下午2時至5時暫停使用
請使用樓梯`,
      question: "升降機幾點用得返？",
      options: ["下晝2點", "下晝5點", "下晝3點"],
    },
  },
  {
    scenario: "menu",
    answer: 1,
    mandarin: {
      label: "饮品单",
      material: `饮品单
咖啡 ¥22
奶茶 ¥20
柠檬茶 ¥18`,
      question: "一杯奶茶多少钱？",
      options: ["¥22", "¥20", "¥18"],
    },
    cantonese: {
      label: "飲品單",
      material: `飲品單
咖啡 $22
奶茶 $20
檸檬茶 $18`,
      question: "一杯奶茶幾多錢？",
      options: ["$22", "$20", "$18"],
    },
  },
  {
    scenario: "sms",
    answer: 1,
    mandarin: {
      label: "短信",
      material: "快递：您的包裹在3号柜，取件码5082。",
      question: "取包裹要输入哪个号码？",
      options: ["5028", "5082", "5820"],
    },
    cantonese: {
      label: "短訊",
      material: "速遞：你的包裹已放入3號櫃，提取碼5082。",
      question: "攞包裹要撳邊個號碼？",
      options: ["5028", "5082", "5820"],
    },
  },
  {
    scenario: "bill",
    answer: 1,
    mandarin: {
      label: "购物小票",
      material: `祥记面包店
菠萝包 ¥7
蛋挞 ¥9
牛奶 ¥12
合计：¥28`,
      question: "总共要付多少钱？",
      options: ["¥16", "¥28", "¥12"],
    },
    cantonese: {
      label: "購物收據",
      material: `祥記餅店
菠蘿包 $7
蛋撻 $9
牛奶 $12
合計：$28`,
      question: "總共要畀幾多錢？",
      options: ["$16", "$28", "$12"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "使用说明",
      material: `电饭锅使用说明
1. 放米，加水
2. 盖好盖子
3. 按“快煮”键`,
      question: "最后要按哪个键？",
      options: ["快煮", "保温", "煮粥"],
    },
    cantonese: {
      label: "使用說明",
      material: `電飯煲使用說明
1. 放米，加水
2. 蓋好煲蓋
3. 按「快煮」掣`,
      question: "最後要撳邊個掣？",
      options: ["快煮", "保溫", "煲粥"],
    },
  },
  {
    scenario: "notice",
    answer: 1,
    mandarin: {
      label: "营业时间",
      material: `营业时间
周一至周六 9:00-18:00
周日休息`,
      question: "哪天去，店不开门？",
      options: ["周六", "周日", "周一"],
    },
    cantonese: {
      label: "營業時間",
      material: `營業時間
星期一至六 9:00-18:00
星期日休息`,
      question: "邊日去，間舖唔開？",
      options: ["星期六", "星期日", "星期一"],
    },
  },
  {
    scenario: "email",
    answer: 0,
    mandarin: {
      label: "邮件",
      material: `主题：周五聚餐
大家好！周五晚上6点在幸福楼吃饭，请准时到。
小陈`,
      question: "周五大家一起做什么？",
      options: ["吃饭", "唱歌", "爬山"],
    },
    cantonese: {
      label: "電郵",
      material: `主旨：星期五聚餐
大家好！星期五晚6點喺幸福樓食飯，記得準時到。
阿陳`,
      question: "星期五大家一齊做乜？",
      options: ["食飯", "唱歌", "行山"],
    },
  },
];
