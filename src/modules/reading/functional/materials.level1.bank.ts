import type { MaterialRow } from "./rows";

/** A sign or one line of a list, also read aloud; the right answer stands first. */
export const LEVEL_1_MATERIALS: readonly MaterialRow[] = [
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "安全出口 →",
      question: "跟着箭头走会到哪里？",
      options: ["外面", "厨房"],
    },
    cantonese: {
      label: "標識牌",
      material: "出口 →",
      question: "跟住箭嘴行會去到邊？",
      options: ["出面", "廚房"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "入口",
      question: "从这个门进去，还是出来？",
      options: ["进去", "出来"],
    },
    cantonese: {
      label: "標識牌",
      material: "入口",
      question: "呢道門係入去定出嚟？",
      options: ["入去", "出嚟"],
    },
  },
  {
    scenario: "menu",
    answer: 0,
    mandarin: {
      label: "菜单",
      material: "糖醋鱼 ¥38",
      question: "一份糖醋鱼多少钱？",
      options: ["¥38", "¥28"],
    },
    cantonese: {
      label: "餐牌",
      material: "牛肉麵 $38",
      question: "牛肉麵幾多錢一碗？",
      options: ["$38", "$28"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "楼层牌",
      material: "3楼 男装",
      question: "3楼卖什么？",
      options: ["衣服", "水果"],
    },
    cantonese: {
      label: "樓層牌",
      material: "3樓 男裝",
      question: "3樓賣乜嘢？",
      options: ["衫褲", "生果"],
    },
  },
  {
    scenario: "sms",
    answer: 0,
    mandarin: {
      label: "短信",
      material: "女儿：到家了",
      question: "女儿现在在哪里？",
      options: ["家里", "车上"],
    },
    cantonese: {
      label: "短訊",
      material: "阿女：返到屋企喇",
      question: "阿女而家喺邊？",
      options: ["屋企", "車上面"],
    },
  },
  {
    scenario: "notice",
    answer: 0,
    mandarin: {
      label: "告示",
      material: "今日休息",
      question: "这家店今天开门吗？",
      options: ["不开门", "开门"],
    },
    cantonese: {
      label: "告示",
      material: "今日休息",
      question: "呢間舖今日開唔開？",
      options: ["唔開", "開"],
    },
  },
  {
    scenario: "menu",
    answer: 0,
    mandarin: {
      label: "菜单",
      material: "奶茶 ¥18",
      question: "这是喝的还是吃的？",
      options: ["喝的", "吃的"],
    },
    cantonese: {
      label: "餐牌",
      material: "奶茶 $18",
      question: "呢樣係飲嘅定食嘅？",
      options: ["飲嘅", "食嘅"],
    },
  },
  {
    scenario: "bill",
    answer: 0,
    mandarin: {
      label: "账单",
      material: "水费：¥56",
      question: "水费是多少钱？",
      options: ["¥56", "¥65"],
    },
    cantonese: {
      label: "賬單",
      material: "水費：$56",
      question: "水費係幾多錢？",
      options: ["$56", "$65"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "禁止吸烟",
      question: "在这里不能做什么？",
      options: ["抽烟", "拍照"],
    },
    cantonese: {
      label: "標識牌",
      material: "不准吸煙",
      question: "喺呢度唔可以做乜？",
      options: ["食煙", "影相"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "← 洗手间",
      question: "想上厕所往哪边走？",
      options: ["左边", "右边"],
    },
    cantonese: {
      label: "標識牌",
      material: "← 洗手間",
      question: "想去廁所要向邊度行？",
      options: ["左邊", "右邊"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "物品标签",
      material: "白糖",
      question: "这东西是什么味道？",
      options: ["甜的", "咸的"],
    },
    cantonese: {
      label: "物品標籤",
      material: "砂糖",
      question: "呢樣嘢係乜嘢味？",
      options: ["甜嘅", "鹹嘅"],
    },
  },
  {
    scenario: "sms",
    answer: 0,
    mandarin: {
      label: "短信",
      material: "儿子：6点到",
      question: "儿子几点到？",
      options: ["6点", "9点"],
    },
    cantonese: {
      label: "短訊",
      material: "阿仔：6點到",
      question: "阿仔幾點到？",
      options: ["6點", "9點"],
    },
  },
  {
    scenario: "menu",
    answer: 0,
    mandarin: {
      label: "菜单",
      material: "红烧排骨 ¥42",
      question: "这道菜是肉还是鱼？",
      options: ["肉", "鱼"],
    },
    cantonese: {
      label: "餐牌",
      material: "叉燒飯 $42",
      question: "呢碟飯有肉定有魚？",
      options: ["肉", "魚"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "小心地滑",
      question: "在这里要当心什么？",
      options: ["滑倒", "碰头"],
    },
    cantonese: {
      label: "標識牌",
      material: "小心地滑",
      question: "喺呢度要小心乜嘢？",
      options: ["跣親", "撞親頭"],
    },
  },
  {
    scenario: "bill",
    answer: 0,
    mandarin: {
      label: "收据",
      material: "合计：¥45",
      question: "一共付了多少钱？",
      options: ["¥45", "¥54"],
    },
    cantonese: {
      label: "收據",
      material: "合計：$45",
      question: "總共畀咗幾多錢？",
      options: ["$45", "$54"],
    },
  },
  {
    scenario: "notice",
    answer: 0,
    mandarin: {
      label: "告示",
      material: "请排队",
      question: "大家要怎么等？",
      options: ["站成一队", "坐着等"],
    },
    cantonese: {
      label: "告示",
      material: "請排隊",
      question: "大家要點樣等？",
      options: ["一個跟一個企", "坐喺度等"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "房间牌",
      material: "更衣室",
      question: "在这个房间里做什么？",
      options: ["换衣服", "开会"],
    },
    cantonese: {
      label: "房間牌",
      material: "更衣室",
      question: "喺呢間房入面做乜？",
      options: ["換衫", "開會"],
    },
  },
  {
    scenario: "menu",
    answer: 0,
    mandarin: {
      label: "菜单",
      material: "蛋糕 ¥25",
      question: "一块蛋糕多少钱？",
      options: ["¥25", "¥52"],
    },
    cantonese: {
      label: "餐牌",
      material: "蛋糕 $25",
      question: "一件蛋糕幾多錢？",
      options: ["$25", "$52"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "物品标签",
      material: "易碎品",
      question: "箱子里的东西怕什么？",
      options: ["怕摔", "怕晒"],
    },
    cantonese: {
      label: "物品標籤",
      material: "易碎物品",
      question: "箱入面啲嘢怕乜？",
      options: ["怕跌", "怕曬"],
    },
  },
  {
    scenario: "sms",
    answer: 0,
    mandarin: {
      label: "短信",
      material: "老张：明天见",
      question: "老张说哪天见面？",
      options: ["明天", "今天"],
    },
    cantonese: {
      label: "短訊",
      material: "阿張：聽日見",
      question: "阿張話邊日見面？",
      options: ["聽日", "今日"],
    },
  },
  {
    scenario: "notice",
    answer: 0,
    mandarin: {
      label: "通知",
      material: "周六停水",
      question: "周六家里会没有什么？",
      options: ["水", "电"],
    },
    cantonese: {
      label: "通知",
      material: "星期六暫停供水",
      question: "星期六屋企會冇乜嘢？",
      options: ["水", "電"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "标识牌",
      material: "收银台",
      question: "人们到这里做什么？",
      options: ["付钱", "试衣服"],
    },
    cantonese: {
      label: "標識牌",
      material: "收銀處",
      question: "啲人嚟呢度做乜？",
      options: ["畀錢", "試衫"],
    },
  },
];
