import type { FunctionalReadingMaterial } from "./types";

export const LEVEL_2_MATERIALS: readonly FunctionalReadingMaterial[] = [
  {
    level: 2,
    scenario: "menu",
    scenarioLabel: "早餐菜单",
    scenarioLabelHant: "早餐餐牌",
    material: `早餐
白粥 ¥12
肠粉 ¥16
豆浆 ¥10`,
    materialHant: `早餐
白粥 $12
腸粉 $16
豆漿 $10`,
    question: "¥16可以买到什么？",
    questionHant: "$16可以買到乜嘢？",
    options: ["白粥", "肠粉", "豆浆"],
    optionsHant: ["白粥", "腸粉", "豆漿"],
    correctAnswer: "肠粉",
    correctAnswerHant: "腸粉",
  },
  {
    level: 2,
    scenario: "sms",
    scenarioLabel: "短信",
    scenarioLabelHant: "短訊",
    material: "女儿：我晚上7点到家，你们先吃饭，不用等我。",
    materialHant: "阿女：我夜晚7點返到屋企，你哋食飯先，唔使等我。",
    question: "女儿让家里人做什么？",
    questionHant: "阿女叫屋企人做乜？",
    options: ["等她回来", "先吃饭", "去接她"],
    optionsHant: ["等佢返嚟", "食飯先", "去接佢"],
    correctAnswer: "先吃饭",
    correctAnswerHant: "食飯先",
  },
  {
    level: 2,
    scenario: "label",
    scenarioLabel: "食品标签",
    scenarioLabelHant: "食品標籤",
    material: `鲜牛奶
净含量：950毫升
保存方法：放冰箱冷藏
保质期：7天`,
    materialHant: `鮮牛奶
淨含量：950毫升
貯存方法：放雪櫃冷藏
保質期：7日`,
    question: "牛奶应该放在哪里？",
    questionHant: "盒牛奶應該放喺邊？",
    options: ["冰箱里", "窗台上", "床底下"],
    optionsHant: ["雪櫃入面", "窗台上面", "床下底"],
    correctAnswer: "冰箱里",
    correctAnswerHant: "雪櫃入面",
  },
  {
    level: 2,
    scenario: "notice",
    scenarioLabel: "告示",
    scenarioLabelHant: "告示",
    material: `电梯维修
今天下午2点到5点停用
请走楼梯`,
    materialHant: `升降機維修
今日下午2時至5時暫停使用
請使用樓梯`,
    question: "电梯几点可以再用？",
    questionHant: "升降機幾點用得返？",
    options: ["下午2点", "下午5点", "下午3点"],
    optionsHant: ["下晝2點", "下晝5點", "下晝3點"],
    correctAnswer: "下午5点",
    correctAnswerHant: "下晝5點",
  },
  {
    level: 2,
    scenario: "menu",
    scenarioLabel: "饮品单",
    scenarioLabelHant: "飲品單",
    material: `饮品单
咖啡 ¥22
奶茶 ¥20
柠檬茶 ¥18`,
    materialHant: `飲品單
咖啡 $22
奶茶 $20
檸檬茶 $18`,
    question: "一杯奶茶多少钱？",
    questionHant: "一杯奶茶幾多錢？",
    options: ["¥22", "¥20", "¥18"],
    optionsHant: ["$22", "$20", "$18"],
    correctAnswer: "¥20",
    correctAnswerHant: "$20",
  },
  {
    level: 2,
    scenario: "sms",
    scenarioLabel: "短信",
    scenarioLabelHant: "短訊",
    material: "快递：您的包裹在3号柜，取件码5082。",
    materialHant: "速遞：你的包裹已放入3號櫃，提取碼5082。",
    question: "取包裹要输入哪个号码？",
    questionHant: "攞包裹要撳邊個號碼？",
    options: ["5028", "5082", "5820"],
    optionsHant: ["5028", "5082", "5820"],
    correctAnswer: "5082",
    correctAnswerHant: "5082",
  },
  {
    level: 2,
    scenario: "bill",
    scenarioLabel: "购物小票",
    scenarioLabelHant: "購物收據",
    material: `祥记饼店
菠萝包 ¥7
蛋挞 ¥9
牛奶 ¥12
合计：¥28`,
    materialHant: `祥記餅店
菠蘿包 $7
蛋撻 $9
牛奶 $12
合計：$28`,
    question: "总共要付多少钱？",
    questionHant: "總共要畀幾多錢？",
    options: ["¥16", "¥28", "¥12"],
    optionsHant: ["$16", "$28", "$12"],
    correctAnswer: "¥28",
    correctAnswerHant: "$28",
  },
  {
    level: 2,
    scenario: "label",
    scenarioLabel: "使用说明",
    scenarioLabelHant: "使用說明",
    material: `电饭锅使用说明
1. 放米，加水
2. 盖好盖子
3. 按“煮饭”键`,
    materialHant: `電飯煲使用說明
1. 放米，加水
2. 蓋好煲蓋
3. 按「煮飯」掣`,
    question: "最后一步做什么？",
    questionHant: "最後一步做乜？",
    options: ["按“煮饭”键", "盖好盖子", "放米加水"],
    optionsHant: ["撳「煮飯」掣", "冚好煲蓋", "放米加水"],
    correctAnswer: "按“煮饭”键",
    correctAnswerHant: "撳「煮飯」掣",
  },
  {
    level: 2,
    scenario: "notice",
    scenarioLabel: "营业时间",
    scenarioLabelHant: "營業時間",
    material: `营业时间
周一至周六 9:00-18:00
周日休息`,
    materialHant: `營業時間
星期一至六 9:00-18:00
星期日休息`,
    question: "哪天去，店不开门？",
    questionHant: "邊日去，間舖唔開？",
    options: ["周六", "周日", "周一"],
    optionsHant: ["星期六", "星期日", "星期一"],
    correctAnswer: "周日",
    correctAnswerHant: "星期日",
  },
  {
    level: 2,
    scenario: "email",
    scenarioLabel: "邮件",
    scenarioLabelHant: "電郵",
    material: `主题：周五聚餐
大家好！周五晚上6点在幸福楼吃饭，请准时到。
小陈`,
    materialHant: `主旨：星期五聚餐
大家好！星期五晚6點喺幸福樓食飯，記得準時到。
阿陳`,
    question: "周五大家一起做什么？",
    questionHant: "星期五大家一齊做乜？",
    options: ["吃饭", "唱歌", "爬山"],
    optionsHant: ["食飯", "唱歌", "行山"],
    correctAnswer: "吃饭",
    correctAnswerHant: "食飯",
  },
];
