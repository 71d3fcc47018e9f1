import type { PassageRow } from "./rows";

/** Two or three sentences; the wrong options are mostly named in them as well. */
export const LEVEL_2_PASSAGES: readonly PassageRow[] = [
  {
    id: 11,
    category: "购物",
    answer: 0,
    mandarin: {
      paragraph: "方姐买了牛奶和面包，结账时才发现忘了带购物袋。她用围巾把东西包好，提回了家。",
      question: "方姐用什么包东西？",
      options: ["围巾", "购物袋", "报纸"],
      hint: "看看第二句里“用”后面的字。",
    },
    cantonese: {
      paragraph: "方姐買咗牛奶同麵包，畀錢嗰陣先發覺唔記得帶環保袋。佢用條頸巾包好啲嘢，拎返屋企。",
      question: "方姐用咩包住啲嘢？",
      options: ["頸巾", "環保袋", "報紙"],
      hint: "睇下第二句「用」後面嗰幾隻字。",
    },
  },
  {
    id: 12,
    category: "购物",
    answer: 0,
    mandarin: {
      paragraph: "今天的西瓜买一个送一个。老赵一个人吃不完，把送的那个给了楼上的邻居。",
      question: "送的西瓜给了谁？",
      options: ["楼上的邻居", "卖瓜的老板"],
      hint: "看看最后半句“给了”后面的字。",
    },
    cantonese: {
      paragraph: "今日西瓜買一送一。趙伯一個人食唔晒，將送嗰個畀咗樓上嘅街坊。",
      question: "送嗰個西瓜畀咗邊個？",
      options: ["樓上嘅街坊", "賣瓜嘅老闆"],
      hint: "睇下最尾嗰句「畀咗」後面講咗咩。",
    },
  },
  {
    id: 13,
    category: "购物",
    answer: 0,
    mandarin: {
      paragraph: "阿珍想买一双红布鞋，店里只剩大号。店员说星期五到货，请她留下电话，到时候通知她。",
      question: "新的布鞋哪天到货？",
      options: ["星期五", "星期日", "星期一"],
      hint: "看看店员说了什么。",
    },
    cantonese: {
      paragraph: "阿珍想買對紅布鞋，舖頭得返大碼。店員話星期五返貨，叫佢留低電話，到時通知佢。",
      question: "新嘅布鞋邊日返貨？",
      options: ["星期五", "星期日", "星期一"],
      hint: "睇下店員講咗咩。",
    },
  },
  {
    id: 14,
    category: "公园",
    answer: 0,
    mandarin: {
      paragraph: "清晨的公园里，有人打拳，有人唱歌。刘老师坐在荷花池边画画，一只白鹭站着陪他。",
      question: "刘老师在公园里做什么？",
      options: ["画画", "唱歌", "打拳"],
      hint: "看看“荷花池边”后面的字。",
    },
    cantonese: {
      paragraph: "朝早嘅公園，有人耍太極，有人唱歌。劉老師坐喺荷花池邊畫畫，有隻白鷺企喺隔籬陪佢。",
      question: "劉老師喺公園做咩？",
      options: ["畫畫", "唱歌", "耍太極"],
      hint: "睇下「荷花池邊」後面嗰兩隻字。",
    },
  },
  {
    id: 15,
    category: "公园",
    answer: 0,
    mandarin: {
      paragraph: "长椅上贴着字条：油漆没干。老马没看见，坐了下去，起来时裤子上多了三条绿印。",
      question: "老马的裤子怎么了？",
      options: ["沾上了油漆", "破了一个洞"],
      hint: "先看看字条上写着什么。",
    },
    cantonese: {
      paragraph: "公園張長凳貼住張紙：油漆未乾。馬叔睇唔到，坐咗落去，起身嗰陣條褲多咗三條綠印。",
      question: "馬叔條褲點呀？",
      options: ["黐咗油漆", "穿咗個窿"],
      hint: "睇下張紙寫咗咩先。",
    },
  },
  {
    id: 16,
    category: "公园",
    answer: 0,
    mandarin: {
      paragraph: "公园新开了一条小路，两边种着桂花。路口的牌子写着：小路只能步行，自行车请停在门口。",
      question: "自行车应该停在哪里？",
      options: ["门口", "湖边", "停车场"],
      hint: "看看牌子上的最后几个字。",
    },
    cantonese: {
      paragraph: "公園新開咗條小路，兩邊種晒桂花。路口塊牌寫住：小路只限行人，單車請泊喺門口。",
      question: "單車應該泊喺邊？",
      options: ["門口", "湖邊", "停車場"],
      hint: "睇下塊牌最尾嗰幾隻字。",
    },
  },
  {
    id: 17,
    category: "日常出行",
    answer: 0,
    mandarin: {
      paragraph: "小徐坐地铁去看姑妈。他只顾着看书，坐过了两站，只好再坐回来，晚到了二十分钟。",
      question: "小徐为什么晚到了？",
      options: ["坐过了站", "地铁坏了", "起床晚了"],
      hint: "看看“看书”后面发生了什么。",
    },
    cantonese: {
      paragraph: "阿徐搭港鐵去探姑媽。佢掛住睇書，搭過咗兩個站，唯有搭返轉頭，遲咗二十分鐘到。",
      question: "阿徐點解遲到？",
      options: ["搭過咗站", "港鐵壞咗", "起身遲咗"],
      hint: "睇下「睇書」之後發生咗咩事。",
    },
  },
  {
    id: 18,
    category: "日常出行",
    answer: 0,
    mandarin: {
      paragraph: "十二路车今天改道，不经过菜市场。去买菜的人请在学校站下车，往回走五分钟。",
      question: "去买菜要在哪一站下车？",
      options: ["学校站", "菜市场站"],
      hint: "看看“下车”前面的字。",
    },
    cantonese: {
      paragraph: "十二號巴士今日改道，唔經街市。去買餸嘅乘客請喺學校站落車，行返轉頭五分鐘。",
      question: "去買餸要喺邊個站落車？",
      options: ["學校站", "街市站"],
      hint: "睇下「落車」前面嗰幾隻字。",
    },
  },
  {
    id: 20,
    category: "日常出行",
    answer: 0,
    mandarin: {
      paragraph: "老郑把雨伞、水壶和帽子放在门边。到了车站一看，伞和水壶都在手里，帽子却没带。",
      question: "老郑忘了带什么？",
      options: ["帽子", "雨伞", "水壶"],
      hint: "看看最后半句是从什么说起的。",
    },
    cantonese: {
      paragraph: "鄭伯將遮、水樽同頂帽放喺門邊。去到車站一睇，遮同水樽都喺手，頂帽就冇帶到。",
      question: "鄭伯唔記得帶咩？",
      options: ["頂帽", "把遮", "水樽"],
      hint: "睇下最尾嗰句由咩講起。",
    },
  },
  {
    id: 1021,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "何姐上车刷卡，机器说余额不够。后面的小伙子替她付了车钱，她翻出几枚硬币还给他。",
      question: "谁替何姐付了车钱？",
      options: ["小伙子", "司机", "她的女儿"],
    },
    cantonese: {
      paragraph: "何姐上巴士嘟八達通，部機話唔夠錢。後面個後生仔幫佢畀咗車費，佢搵返散紙還畀佢。",
      question: "邊個幫何姐畀車費？",
      options: ["後生仔", "司機", "佢個女"],
    },
  },
  {
    id: 1022,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "通知：明天上午九点到十一点，本楼停水，请大家今晚先存好水。下午照常供水。",
      question: "什么时候没有水？",
      options: ["明天上午", "明天下午", "今天晚上"],
    },
    cantonese: {
      paragraph: "通告：聽日朝早九點到十一點，本大廈停水，請各位街坊今晚儲定水。下晝照常供水。",
      question: "幾時冇水？",
      options: ["聽日朝早", "聽日下晝", "今晚"],
    },
  },
  {
    id: 1023,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "楼上新搬来的夫妻送来一盘饺子。妈妈洗干净盘子，装满枣子，又还了回去。",
      question: "还回去的盘子里装着什么？",
      options: ["枣子", "饺子", "糖果"],
    },
    cantonese: {
      paragraph: "樓上新搬嚟嘅兩公婆送咗碟蘿蔔糕嚟。媽媽洗乾淨隻碟，裝滿橙，再還返畀佢哋。",
      question: "還返去嗰隻碟裝住咩？",
      options: ["橙", "蘿蔔糕", "糖"],
    },
  },
  {
    id: 1024,
    category: "综合阅读",
    answer: 1,
    mandarin: {
      paragraph: "小店门口写着：老板去接孙子，三点开门。等着用盐的，盐在窗台上，钱放碗里。",
      question: "买盐的钱放在哪里？",
      options: ["窗台上", "碗里", "抽屉里"],
    },
    cantonese: {
      paragraph: "士多門口寫住：老闆去接孫，三點開門。等鹽用嘅街坊，鹽喺窗台，錢放碗入面。",
      question: "買鹽啲錢放喺邊？",
      options: ["窗台", "碗入面", "櫃桶入面"],
    },
  },
  {
    id: 1025,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "老周的闹钟不走了，他拿去修。师傅打开一看，笑着说：“没坏，里面卡了一粒芝麻。”",
      question: "闹钟为什么不走了？",
      options: ["卡了芝麻", "没电了", "摔坏了"],
    },
    cantonese: {
      paragraph: "周伯個鬧鐘停咗，攞去整。師傅打開一睇，笑住話：「冇壞到，入面卡住咗粒芝麻咋。」",
      question: "個鬧鐘點解停咗？",
      options: ["卡住咗芝麻", "冇晒電", "跌壞咗"],
    },
  },
  {
    id: 1026,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "女儿从海边寄来明信片，说那里天天吃鱼，她现在最想吃的，是家里的酸菜面。",
      question: "女儿最想吃什么？",
      options: ["酸菜面", "海边的鱼", "家里的饺子"],
    },
    cantonese: {
      paragraph: "個女喺海邊寄咗張明信片返嚟，話嗰度日日食魚，佢而家最想食屋企碗雪菜麵。",
      question: "個女最想食咩？",
      options: ["雪菜麵", "海邊啲魚", "屋企嘅餃子"],
    },
  },
  {
    id: 1027,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "老孙下棋输了三盘，不肯回家。老伴打电话说饺子下锅了，他马上站起来就走。",
      question: "老孙为什么走了？",
      options: ["要回家吃饺子", "终于赢了一盘", "天快要下雨了"],
    },
    cantonese: {
      paragraph: "孫伯捉棋輸咗三盤，唔肯返屋企。老婆打電話嚟話蒸魚上枱喇，佢即刻起身走。",
      question: "孫伯點解走咗？",
      options: ["要返屋企食魚", "終於贏咗一盤", "就快要落雨"],
    },
  },
  {
    id: 1028,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "裁缝把小唐的裤腿改短了，还送她一颗扣子。外套的袖子太长，说好下个月再改。",
      question: "这次改好了哪里？",
      options: ["裤腿", "外套的袖子", "外套的领子"],
    },
    cantonese: {
      paragraph: "裁縫幫阿唐改短咗條褲，仲送咗粒鈕畀佢。件外套啲衫袖太長，講好下個月先改。",
      question: "今次改好咗咩？",
      options: ["條褲", "外套嘅衫袖", "外套嘅衫領"],
    },
  },
  {
    id: 1029,
    category: "综合阅读",
    answer: 1,
    mandarin: {
      paragraph: "早市上，茄子一斤两元，黄瓜三元，番茄四元。爷爷口袋里只有三元，买了一斤，正好花完。",
      question: "爷爷买了什么？",
      options: ["茄子", "黄瓜", "番茄"],
    },
    cantonese: {
      paragraph: "街市度，茄子八蚊斤，青瓜十蚊，番茄十二蚊。爺爺袋度得十蚊，買咗一斤，啱啱好使晒。",
      question: "爺爺買咗咩？",
      options: ["茄子", "青瓜", "番茄"],
    },
  },
  {
    id: 1030,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "来跳舞的人越来越多，舞蹈班从二楼搬到了一楼大厅。时间没有变，还是七点半。",
      question: "舞蹈班改了什么？",
      options: ["上课的地方", "上课的时间", "教课的老师"],
    },
    cantonese: {
      paragraph: "嚟跳舞嘅人越嚟越多，跳舞班由二樓搬咗去地下大堂。時間冇變，照舊七點半。",
      question: "跳舞班改咗咩？",
      options: ["上堂嘅地方", "上堂嘅時間", "教跳舞嘅老師"],
    },
  },
  {
    id: 1031,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "阿林在旧书店翻到一本诗集，里面夹着一片枫叶，叶子上写着外公的名字。她买下了书。",
      question: "枫叶上写着什么？",
      options: ["外公的名字", "书的价钱", "一首短诗"],
    },
    cantonese: {
      paragraph: "阿林喺舊書店揭到本詩集，入面夾住塊楓葉，塊葉寫住佢公公個名。佢買咗本書。",
      question: "塊楓葉寫住咩？",
      options: ["公公個名", "本書嘅價錢", "一首短詩"],
    },
  },
  {
    id: 1032,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "晚饭后停电了，爸爸点起蜡烛，吹起了口琴。十点来电，大家都说：“再吹一首吧。”",
      question: "停电时爸爸做了什么？",
      options: ["吹口琴", "讲故事", "修电灯"],
    },
    cantonese: {
      paragraph: "食完晚飯停咗電，爸爸點起蠟燭，吹起口琴嚟。十點有返電，大家都話：「吹多首啦。」",
      question: "停電嗰陣爸爸做咗咩？",
      options: ["吹口琴", "講故事", "整電燈"],
    },
  },
  {
    id: 1033,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "鱼摊老板说，鲈鱼是今早到的，带鱼是昨天的，便宜一半。刘婶要清蒸，买了今早到的。",
      question: "刘婶买了什么鱼？",
      options: ["鲈鱼", "带鱼", "鲤鱼"],
    },
    cantonese: {
      paragraph: "魚檔老闆話，鱸魚今朝先到，紅衫魚係尋日嘅，平一半。劉嬸要清蒸，買咗今朝到嗰條。",
      question: "劉嬸買咗咩魚？",
      options: ["鱸魚", "紅衫魚", "鯇魚"],
    },
  },
  {
    id: 1034,
    category: "综合阅读",
    answer: 1,
    mandarin: {
      paragraph: "信箱里有三封信：水费单是爸爸的，请帖是妈妈的，最小的一封是给全家的贺卡。",
      question: "请帖是给谁的？",
      options: ["爸爸", "妈妈", "全家"],
    },
    cantonese: {
      paragraph: "信箱有三封信：水費單係爸爸嘅，請帖係媽媽嘅，最細嗰封係畀全家嘅賀卡。",
      question: "請帖係畀邊個㗎？",
      options: ["爸爸", "媽媽", "全家"],
    },
  },
  {
    id: 1035,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "小高去买玫瑰，玫瑰卖完了。店员介绍百合，他想起妻子喜欢茉莉，就抱了一盆茉莉回家。",
      question: "小高买了什么花？",
      options: ["茉莉", "百合", "玫瑰"],
    },
    cantonese: {
      paragraph: "阿高去買玫瑰，點知賣晒。店員介紹百合，佢記得老婆鍾意茉莉，就捧咗盆茉莉返屋企。",
      question: "阿高買咗咩花？",
      options: ["茉莉", "百合", "玫瑰"],
    },
  },
  {
    id: 1036,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "工人给老槐树修枝，在树下拉了一条绳子。孩子们把绳子当成起点线，比赛跑步。",
      question: "孩子们在做什么？",
      options: ["比赛跑步", "跳绳", "爬树"],
    },
    cantonese: {
      paragraph: "工人幫棵老榕樹修枝，喺樹下拉咗條繩。啲小朋友當條繩係起步線，鬥快跑步。",
      question: "啲小朋友做緊咩？",
      options: ["鬥快跑步", "跳繩", "爬樹"],
    },
  },
  {
    id: 1037,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "今晚的老戏，票早卖完了。门口有位大爷让出一张，说老伴要陪孙子，来不了。",
      question: "大爷为什么多一张票？",
      options: ["老伴来不了", "买错了日期", "他不爱看戏"],
    },
    cantonese: {
      paragraph: "今晚場粵劇，啲飛一早賣晒。門口有個伯伯讓咗張出嚟，話老婆要湊孫，嚟唔到。",
      question: "伯伯點解多咗張飛？",
      options: ["老婆嚟唔到", "買錯咗日子", "佢唔鍾意睇戲"],
    },
  },
  {
    id: 1038,
    category: "综合阅读",
    answer: 0,
    mandarin: {
      paragraph: "小黄第一次烤饼干，把盐当成了糖。同事们尝了都笑，还是就着茶吃光了。",
      question: "小黄的饼干怎么样？",
      options: ["太咸", "太甜", "太硬"],
    },
    cantonese: {
      paragraph: "阿黃第一次焗曲奇，將鹽當咗係糖。同事試完都笑，不過都送住奶茶食晒。",
      question: "阿黃焗嘅曲奇點呀？",
      options: ["太鹹", "太甜", "太硬"],
    },
  },
];
