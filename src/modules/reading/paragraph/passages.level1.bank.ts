import type { PassageRow } from "./rows";

/** One or two short sentences, also read aloud; the question asks for a thing that is named. */
export const LEVEL_1_PASSAGES: readonly PassageRow[] = [
  {
    id: 1,
    category: "天气",
    answer: 0,
    mandarin: {
      paragraph: "外面下雨了，爷爷带着灰伞去下棋。",
      question: "爷爷的伞是什么颜色？",
      options: ["灰色", "黑色"],
      hint: "看看“伞”前面的字。",
    },
    cantonese: {
      paragraph: "出面落雨，爺爺帶住把灰色遮去捉棋。",
      question: "爺爺把遮係咩色？",
      options: ["灰色", "黑色"],
      hint: "睇下「遮」前面嗰兩隻字。",
    },
  },
  {
    id: 3,
    category: "天气",
    answer: 0,
    mandarin: {
      paragraph: "早上有雾，渡船九点才开。",
      question: "渡船几点开？",
      options: ["九点", "七点"],
      hint: "看看“渡船”后面的字。",
    },
    cantonese: {
      paragraph: "朝早有霧，渡輪九點先開。",
      question: "渡輪幾點開？",
      options: ["九點", "七點"],
      hint: "睇下「渡輪」後面嗰兩隻字。",
    },
  },
  {
    id: 4,
    category: "天气",
    answer: 0,
    mandarin: {
      paragraph: "今天风大，小梅把花盆搬进了厨房。",
      question: "小梅把花盆搬到了哪里？",
      options: ["厨房", "客厅"],
      hint: "看看最后两个字。",
    },
    cantonese: {
      paragraph: "今日好大風，阿梅搬咗啲花盆入廚房。",
      question: "阿梅搬咗啲花盆去邊？",
      options: ["廚房", "客廳"],
      hint: "睇下最尾嗰兩隻字。",
    },
  },
  {
    id: 5,
    category: "食物",
    answer: 0,
    mandarin: {
      paragraph: "妹妹做了鱼汤，里面放了豆腐。",
      question: "鱼汤里放了什么？",
      options: ["豆腐", "萝卜"],
      hint: "看看“里面”后面说了什么。",
    },
    cantonese: {
      paragraph: "細妹煲魚湯，入面落咗豆腐。",
      question: "魚湯入面落咗咩？",
      options: ["豆腐", "蘿蔔"],
      hint: "睇下「入面」後面講咗咩。",
    },
  },
  {
    id: 6,
    category: "食物",
    answer: 0,
    mandarin: {
      paragraph: "老王平时喝茶，今天他要了豆浆。",
      question: "老王今天喝什么？",
      options: ["豆浆", "茶"],
      hint: "看看“今天”后面说了什么。",
    },
    cantonese: {
      paragraph: "王伯平時叫奶茶，今日叫咗檸水。",
      question: "王伯今日飲咩？",
      options: ["檸水", "奶茶"],
      hint: "睇下「今日」後面講咗咩。",
    },
  },
  {
    id: 7,
    category: "食物",
    answer: 0,
    mandarin: {
      paragraph: "面馆今天卖完了牛肉面，只剩鸡蛋面。",
      question: "现在还能买到什么面？",
      options: ["鸡蛋面", "牛肉面"],
      hint: "看看“只剩”后面的字。",
    },
    cantonese: {
      paragraph: "麵檔賣晒牛腩麵，淨返雲吞麵。",
      question: "而家仲叫到咩麵？",
      options: ["雲吞麵", "牛腩麵"],
      hint: "睇下「淨返」後面嗰三隻字。",
    },
  },
  {
    id: 8,
    category: "家庭",
    answer: 0,
    mandarin: {
      paragraph: "大儿子在家做饭，小女儿去接外婆。",
      question: "谁去接外婆？",
      options: ["小女儿", "大儿子"],
      hint: "看看后半句是从谁说起的。",
    },
    cantonese: {
      paragraph: "大仔喺屋企煮飯，細女去接婆婆。",
      question: "邊個去接婆婆？",
      options: ["細女", "大仔"],
      hint: "睇下後半句由邊個講起。",
    },
  },
  {
    id: 9,
    category: "家庭",
    answer: 0,
    mandarin: {
      paragraph: "奶奶拆了旧毛衣，给孙女织围巾。",
      question: "奶奶给孙女织什么？",
      options: ["围巾", "手套"],
      hint: "看看“织”后面的字。",
    },
    cantonese: {
      paragraph: "嫲嫲拆咗件舊冷衫，織頸巾畀孫女。",
      question: "嫲嫲織咩畀孫女？",
      options: ["頸巾", "手套"],
      hint: "睇下「織」後面嗰兩隻字。",
    },
  },
  {
    id: 10,
    category: "家庭",
    answer: 0,
    mandarin: {
      paragraph: "表哥寄来一张照片，背面写着电话。",
      question: "照片背面写着什么？",
      options: ["电话", "地址"],
      hint: "看看“写着”后面的字。",
    },
    cantonese: {
      paragraph: "表哥寄咗張相嚟，相背面寫住電話。",
      question: "張相背面寫住咩？",
      options: ["電話", "地址"],
      hint: "睇下「寫住」後面嗰兩隻字。",
    },
  },
  {
    id: 1001,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "楼下的修鞋铺搬到了邮局旁边。",
      question: "修鞋铺现在在哪里？",
      options: ["邮局旁边", "我们楼下"],
    },
    cantonese: {
      paragraph: "樓下嗰檔補鞋，搬咗去郵局隔籬。",
      question: "補鞋檔而家喺邊？",
      options: ["郵局隔籬", "我哋樓下"],
    },
  },
  {
    id: 1002,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "找了半天，原来小猫睡在洗衣篮里。",
      question: "小猫在哪里？",
      options: ["洗衣篮里", "沙发下面"],
    },
    cantonese: {
      paragraph: "搵咗成日，原來隻貓瞓喺洗衫籃度。",
      question: "隻貓喺邊度？",
      options: ["洗衫籃度", "梳化下面"],
    },
  },
  {
    id: 1003,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "星期三图书馆休息，我们星期四去。",
      question: "我们哪天去图书馆？",
      options: ["星期四", "星期三"],
    },
    cantonese: {
      paragraph: "圖書館星期三休館，我哋星期四去。",
      question: "我哋邊日去圖書館？",
      options: ["星期四", "星期三"],
    },
  },
  {
    id: 1004,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "李阿姨送来一袋橘子，是她自己种的。",
      question: "橘子是怎么来的？",
      options: ["自己种的", "市场买的"],
    },
    cantonese: {
      paragraph: "李太送咗袋柑嚟，係佢自己種嘅。",
      question: "啲柑點嚟㗎？",
      options: ["自己種嘅", "街市買嘅"],
    },
  },
  {
    id: 1005,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "桌上有张纸条：我去买菜，十点回来。",
      question: "写纸条的人几点回来？",
      options: ["十点", "八点"],
    },
    cantonese: {
      paragraph: "枱面有張字條：我去買餸，十點返。",
      question: "寫字條嗰個人幾點返？",
      options: ["十點", "八點"],
    },
  },
  {
    id: 1006,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "出租车在路口等，司机穿蓝衬衫。",
      question: "司机的衬衫是什么颜色？",
      options: ["蓝色", "红色"],
    },
    cantonese: {
      paragraph: "架的士喺街口等，司機着藍色恤衫。",
      question: "司機件恤衫係咩色？",
      options: ["藍色", "紅色"],
    },
  },
  {
    id: 1007,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "弟弟的自行车坏了，他骑哥哥的去买菜。",
      question: "弟弟骑谁的自行车？",
      options: ["哥哥的", "自己的"],
    },
    cantonese: {
      paragraph: "細佬架單車壞咗，踩大佬嗰架去買餸。",
      question: "細佬踩邊個架單車？",
      options: ["大佬嘅", "自己嘅"],
    },
  },
  {
    id: 1008,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "信封里没有信，只有两张电影票。",
      question: "信封里有什么？",
      options: ["电影票", "一封信"],
    },
    cantonese: {
      paragraph: "信封入面冇信，得兩張戲飛。",
      question: "信封入面有咩？",
      options: ["戲飛", "一封信"],
    },
  },
  {
    id: 1009,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "理发店人很多，爸爸决定明天再来。",
      question: "爸爸什么时候理发？",
      options: ["明天", "今天"],
    },
    cantonese: {
      paragraph: "飛髮舖好多人，爸爸話聽日先嚟飛。",
      question: "爸爸幾時飛髮？",
      options: ["聽日", "今日"],
    },
  },
  {
    id: 1010,
    category: "综合阅读",
    answer: 1,
    mandarin: {
      paragraph: "陈叔修好了旧收音机，送给了邻居。",
      question: "收音机送给了谁？",
      options: ["女儿", "邻居"],
    },
    cantonese: {
      paragraph: "陳叔整好咗部舊收音機，送咗畀街坊。",
      question: "收音機送咗畀邊個？",
      options: ["個女", "街坊"],
    },
  },
  {
    id: 1011,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "公园的小船在刷漆，今天不能划船。",
      question: "今天在公园不能做什么？",
      options: ["划船", "钓鱼"],
    },
    cantonese: {
      paragraph: "公園啲艇油緊漆，今日冇得扒艇。",
      question: "今日喺公園冇得做咩？",
      options: ["扒艇", "釣魚"],
    },
  },
  {
    id: 1012,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "外公学会了发短信，第一条发给外婆。",
      question: "第一条短信发给谁？",
      options: ["外婆", "孙子"],
    },
    cantonese: {
      paragraph: "公公學識咗發短訊，第一個發畀婆婆。",
      question: "第一個短訊發畀邊個？",
      options: ["婆婆", "孫仔"],
    },
  },
  {
    id: 1013,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "合唱团今晚唱三首歌，小林弹钢琴。",
      question: "合唱团今晚唱几首歌？",
      options: ["三首", "五首"],
    },
    cantonese: {
      paragraph: "合唱團今晚唱三首歌，阿林彈琴。",
      question: "合唱團今晚唱幾多首歌？",
      options: ["三首", "五首"],
    },
  },
  {
    id: 1014,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "剪刀还锋利，菜刀钝了，明天拿去磨。",
      question: "明天拿什么去磨？",
      options: ["菜刀", "剪刀"],
    },
    cantonese: {
      paragraph: "鉸剪仲好利，菜刀鈍咗，聽日攞去磨。",
      question: "聽日攞咩去磨？",
      options: ["菜刀", "鉸剪"],
    },
  },
  {
    id: 1015,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "张姐的狗叫豆豆，猫叫米米。",
      question: "张姐的狗叫什么名字？",
      options: ["豆豆", "米米"],
    },
    cantonese: {
      paragraph: "張姐隻狗叫豆豆，隻貓叫米米。",
      question: "張姐隻狗叫咩名？",
      options: ["豆豆", "米米"],
    },
  },
  {
    id: 1016,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "电梯在检修，请大家走左边的楼梯。",
      question: "大家要走哪边的楼梯？",
      options: ["左边", "右边"],
    },
    cantonese: {
      paragraph: "升降機維修緊，請行左邊樓梯。",
      question: "大家要行邊一邊樓梯？",
      options: ["左邊", "右邊"],
    },
  },
  {
    id: 1017,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "小店早上卖包子，晚上卖馄饨。",
      question: "小店晚上卖什么？",
      options: ["馄饨", "包子"],
    },
    cantonese: {
      paragraph: "間舖朝早賣腸粉，夜晚賣糖水。",
      question: "間舖夜晚賣咩？",
      options: ["糖水", "腸粉"],
    },
  },
  {
    id: 1018,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "奶奶出门买电池，却只买回一盆花。",
      question: "奶奶买回了什么？",
      options: ["一盆花", "电池"],
    },
    cantonese: {
      paragraph: "嫲嫲落街買電池，結果淨係買咗盆花。",
      question: "嫲嫲買咗咩返嚟？",
      options: ["一盆花", "電池"],
    },
  },
  {
    id: 1019,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "山上的亭子很凉快，我们在那里喝茶。",
      question: "我们在哪里喝茶？",
      options: ["亭子里", "茶馆里"],
    },
    cantonese: {
      paragraph: "山上個涼亭好涼，我哋喺嗰度飲茶。",
      question: "我哋喺邊度飲茶？",
      options: ["涼亭", "茶樓"],
    },
  },
  {
    id: 1020,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "老同学明天聚会，每人带一张旧照片。",
      question: "每个人要带什么？",
      options: ["旧照片", "水果"],
    },
    cantonese: {
      paragraph: "舊同學聽日聚會，每人帶一張舊相。",
      question: "每個人要帶咩？",
      options: ["舊相", "生果"],
    },
  },
];
