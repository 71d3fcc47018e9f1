/** One text to repeat. Both scripts hold Chinese characters only, each with one syllable of the romanization. */
export interface RepetitionEntry {
  /** 1 to 125; items approved later count from 10000 or have a text. */
  id: number | string;
  /**
   * In Mandarin practice this one string is both the text shown and the target that speech is
   * compared with, and its first character serves as a hint. In the bank it is never empty and
   * never the same as another entry's. An approved item without a usable text has an empty string
   * here; `buildRepetitionItems` then leaves it out of Mandarin practice, though it can still be
   * used in Cantonese if `zhHant` is filled.
   */
  zh: string;
  /** What a Cantonese speaker says, which need not be `zh` word for word. */
  zhHant: string;
  /**
   * Lower-case syllables with tone marks, separated by single spaces, so that splitting at the
   * spaces gives as many parts as `zh` has characters: 不要 goes with "bú yào". A syllable in the
   * neutral tone has no mark, as the second one in "xiè xie". Syllables of one word are therefore
   * not joined, since that would break the match with the characters. For an approved item it may
   * be empty.
   */
  pinyin: string;
  /** Jyutping of `zhHant`. */
  pinyinHant: string;
  /** A topic word, in simplified script for both languages. */
  category: string;
  /**
   * Compared with `===` when texts are chosen, so it has to be a number and not a numeric string.
   * In the bank it comes from the key of the block in which the row stands. `readApprovedEntries`
   * converts what it is given: "1" becomes 1, while a missing level becomes NaN, which equals no
   * level, so such an entry is never practised.
   */
  level: number;
  /**
   * Handed on unchanged to the practice item. In the bank only entries 5 and 6 have one,
   * "intent_yes" and "intent_no"; `readApprovedEntries` sets none.
   */
  conceptId?: string;
}

/**
 * The order of the columns is a rule that the compiler can't enforce: after the id they are all
 * strings, and the labels are only names, so two swapped columns would still compile. Each script
 * is followed by its own romanization, which differs from the field order of `RepetitionEntry`.
 * The level isn't a column, because the block around the row gives it; moving a row to another
 * block changes its level but keeps its id. The last column may be left out.
 */
type Row = readonly [
  id: number,
  category: string,
  zh: string,
  pinyin: string,
  zhHant: string,
  pinyinHant: string,
  conceptId?: string,
];

/** 一 and 不 carry the tone in which they are said here: the learner reads the line aloud. */
// biome-ignore format: a text a line reads like a word list
const LEVELS: Readonly<Record<number, readonly Row[]>> = {
  // Words
  1: [
    [1, "饮食", "喝水", "hē shuǐ", "飲水", "jam2 seoi2"],
    [2, "饮食", "吃饭", "chī fàn", "食飯", "sik6 faan6"],
    [3, "社交", "你好", "nǐ hǎo", "你好", "nei5 hou2"],
    [4, "社交", "谢谢", "xiè xie", "多謝", "do1 ze6"],
    [5, "意愿", "要", "yào", "要", "jiu3", "intent_yes"],
    [6, "意愿", "不要", "bú yào", "唔要", "m4 jiu3", "intent_no"],
    [31, "日常", "睡觉", "shuì jiào", "瞓覺", "fan3 gaau3"],
    [32, "日常", "洗手", "xǐ shǒu", "洗手", "sai2 sau2"],
    [33, "需求", "上厕所", "shàng cè suǒ", "去廁所", "heoi3 ci3 so2"],
    [34, "身体", "头疼", "tóu téng", "頭痛", "tau4 tung3"],
    [35, "情感", "高兴", "gāo xìng", "開心", "hoi1 sam1"],
    [36, "学习", "看书", "kàn shū", "睇書", "tai2 syu1"],
    [37, "社交", "再见", "zài jiàn", "拜拜", "baai1 baai3"],
    [66, "日常", "开门", "kāi mén", "開門", "hoi1 mun4"],
    [67, "日常", "打电话", "dǎ diàn huà", "打電話", "daa2 din6 waa2"],
    [68, "日常", "买菜", "mǎi cài", "買餸", "maai5 sung3"],
    [69, "日常", "洗澡", "xǐ zǎo", "沖涼", "cung1 loeng4"],
    [70, "需求", "眼镜", "yǎn jìng", "眼鏡", "ngaan5 geng2"],
    [71, "身体", "右手", "yòu shǒu", "右手", "jau6 sau2"],
    [72, "身体", "肩膀", "jiān bǎng", "膊頭", "bok3 tau4"],
    [73, "情感", "喜欢", "xǐ huan", "鍾意", "zung1 ji3"],
    [74, "情感", "放心", "fàng xīn", "放心", "fong3 sam1"],
    [75, "情感", "舒服", "shū fu", "舒服", "syu1 fuk6"],
    [76, "学习", "写字", "xiě zì", "寫字", "se2 zi6"],
    [77, "社交", "早上好", "zǎo shang hǎo", "早晨", "zou2 san4"],
  ],
  // Phrases
  2: [
    [7, "饮食", "喝碗汤", "hē wǎn tāng", "飲碗湯", "jam2 wun2 tong1"],
    [8, "社交", "没关系", "méi guān xi", "唔緊要", "m4 gan2 jiu3"],
    [9, "社交", "对不起", "duì bu qǐ", "對唔住", "deoi3 m4 zyu6"],
    [10, "求助", "帮我一下", "bāng wǒ yí xià", "幫幫手", "bong1 bong1 sau2"],
    [11, "需求", "加条被子", "jiā tiáo bèi zi", "加張被", "gaa1 zoeng1 pei5"],
    [12, "日常", "看新闻", "kàn xīn wén", "睇新聞", "tai2 san1 man2"],
    [38, "饮食", "一杯热茶", "yì bēi rè chá", "一杯熱茶", "jat1 bui1 jit6 caa4"],
    [39, "社交", "明天见", "míng tiān jiàn", "聽日見", "ting1 jat6 gin3"],
    [40, "社交", "不客气", "bú kè qi", "唔使客氣", "m4 sai2 haak3 hei3"],
    [41, "身体", "嗓子很干", "sǎng zi hěn gān", "喉嚨好乾", "hau4 lung4 hou2 gon1"],
    [42, "情感", "有点紧张", "yǒu diǎn jǐn zhāng", "有啲緊張", "jau5 di1 gan2 zoeng1"],
    [43, "环境", "关上窗户", "guān shàng chuāng hu", "閂埋窗", "saan1 maai4 coeng1"],
    [44, "日常", "去公园", "qù gōng yuán", "去公園", "heoi3 gung1 jyun2"],
    [78, "饮食", "白米粥", "bái mǐ zhōu", "白粥", "baak6 zuk1"],
    [79, "社交", "好久不见", "hǎo jiǔ bú jiàn", "好耐冇見", "hou2 noi6 mou5 gin3"],
    [80, "社交", "辛苦了", "xīn kǔ le", "辛苦晒", "san1 fu2 saai3"],
    [81, "社交", "生日快乐", "shēng rì kuài lè", "生日快樂", "saang1 jat6 faai3 lok6"],
    [82, "求助", "扶我起来", "fú wǒ qǐ lái", "扶我起身", "fu4 ngo5 hei2 san1"],
    [83, "需求", "拿条毛巾", "ná tiáo máo jīn", "攞條毛巾", "lo2 tiu4 mou4 gan1"],
    [84, "需求", "想躺一下", "xiǎng tǎng yí xià", "想瞓一陣", "soeng2 fan3 jat1 zan6"],
    [85, "身体", "腿没力气", "tuǐ méi lì qi", "對腳冇力", "deoi3 goek3 mou5 lik6"],
    [86, "情感", "好想你", "hǎo xiǎng nǐ", "好掛住你", "hou2 gwaa3 zyu6 nei5"],
    [87, "环境", "外面下雨", "wài miàn xià yǔ", "出面落雨", "ceot1 min6 lok6 jyu5"],
    [88, "日常", "晾衣服", "liàng yī fu", "晾衫", "long6 saam1"],
    [89, "日常", "坐公交车", "zuò gōng jiāo chē", "搭巴士", "daap3 baa1 si2"],
  ],
  // Short sentences
  3: [
    [13, "生理", "我口渴了", "wǒ kǒu kě le", "我好頸渴", "ngo5 hou2 geng2 hot3"],
    [14, "生理", "我肚子饿了", "wǒ dù zi è le", "我肚餓喇", "ngo5 tou5 ngo6 laa3"],
    [15, "需求", "厕所在哪里", "cè suǒ zài nǎ lǐ", "廁所喺邊度", "ci3 so2 hai2 bin1 dou6"],
    [16, "需求", "请开灯", "qǐng kāi dēng", "唔該開燈", "m4 goi1 hoi1 dang1"],
    [17, "日常", "我在看电视", "wǒ zài kàn diàn shì", "我睇緊電視", "ngo5 tai2 gan2 din6 si6"],
    [18, "环境", "花开了", "huā kāi le", "花開喇", "faa1 hoi1 laa3"],
    [45, "饮食", "我想吃面条", "wǒ xiǎng chī miàn tiáo", "我想食麵", "ngo5 soeng2 sik6 min6"],
    [46, "社交", "你最近好吗", "nǐ zuì jìn hǎo ma", "你最近點呀", "nei5 zeoi3 gan6 dim2 aa3"],
    [47, "需求", "我的眼镜呢", "wǒ de yǎn jìng ne", "我副眼鏡呢", "ngo5 fu3 ngaan5 geng2 ne1"],
    [48, "需求", "枕头太低了", "zhěn tou tài dī le", "個枕頭太低", "go3 zam2 tau4 taai3 dai1"],
    [49, "环境", "房间有点冷", "fáng jiān yǒu diǎn lěng", "間房有啲凍", "gaan1 fong2 jau5 di1 dung3"],
    [50, "日常", "电话响了", "diàn huà xiǎng le", "電話響喇", "din6 waa2 hoeng2 laa3"],
    [51, "学习", "我在学写字", "wǒ zài xué xiě zì", "我學緊寫字", "ngo5 hok6 gan2 se2 zi6"],
    [90, "饮食", "汤有点烫", "tāng yǒu diǎn tàng", "碗湯好熱", "wun2 tong1 hou2 jit6"],
    [91, "社交", "老朋友来了", "lǎo péng you lái le", "老友嚟喇", "lou5 jau5 lai4 laa3"],
    [92, "需求", "我想坐起来", "wǒ xiǎng zuò qǐ lái", "我想坐起身", "ngo5 soeng2 co5 hei2 san1"],
    [93, "需求", "药吃完了", "yào chī wán le", "啲藥食晒喇", "di1 joek6 sik6 saai3 laa3"],
    [94, "需求", "放点音乐吧", "fàng diǎn yīn yuè ba", "播首歌啦", "bo3 sau2 go1 laa1"],
    [95, "需求", "给我一支笔", "gěi wǒ yì zhī bǐ", "畀支筆我", "bei2 zi1 bat1 ngo5"],
    [96, "环境", "外面很吵", "wài miàn hěn chǎo", "出面好嘈", "ceot1 min6 hou2 cou4"],
    [97, "日常", "我刷过牙了", "wǒ shuā guo yá le", "我刷咗牙喇", "ngo5 caat3 zo2 ngaa4 laa3"],
    [98, "日常", "我八点起床", "wǒ bā diǎn qǐ chuáng", "我八點起身", "ngo5 baat3 dim2 hei2 san1"],
    [99, "日常", "他去买菜了", "tā qù mǎi cài le", "佢去咗買餸", "keoi5 heoi3 zo2 maai5 sung3"],
    [100, "学习", "我们看报纸吧", "wǒ men kàn bào zhǐ ba", "我哋睇報紙啦", "ngo5 dei6 tai2 bou3 zi2 laa1"],
    [101, "学习", "这个词我会读", "zhè ge cí wǒ huì dú", "呢個詞我識讀", "ni1 go3 ci4 ngo5 sik1 duk6"],
  ],
  // Longer sentences
  4: [
    [19, "饮食", "汤里少放点盐", "tāng li shǎo fàng diǎn yán", "煲湯落少啲鹽", "bou1 tong1 lok6 siu2 di1 jim4"],
    [20, "社交", "请你说慢一点好吗", "qǐng nǐ shuō màn yì diǎn hǎo ma", "唔該你講慢啲得唔得", "m4 goi1 nei5 gong2 maan6 di1 dak1 m4 dak1"],
    [21, "日常", "出门前记得带上钥匙", "chū mén qián jì de dài shàng yào shi", "出門口記得帶鎖匙", "ceot1 mun4 hau2 gei3 dak1 daai3 so2 si4"],
    [22, "需求", "手机没电了要充电", "shǒu jī méi diàn le yào chōng diàn", "手機冇電要叉電", "sau2 gei1 mou5 din6 jiu3 caa1 din6"],
    [23, "情感", "有你陪着我就不怕", "yǒu nǐ péi zhe wǒ jiù bú pà", "有你陪住我就唔驚", "jau5 nei5 pui4 zyu6 ngo5 zau6 m4 geng1"],
    [24, "学习", "请你再读一遍给我听", "qǐng nǐ zài dú yí biàn gěi wǒ tīng", "唔該再讀一次畀我聽", "m4 goi1 zoi3 duk6 jat1 ci3 bei2 ngo5 teng1"],
    [52, "求助", "能不能帮我倒一杯热水", "néng bu néng bāng wǒ dào yì bēi rè shuǐ", "可唔可以幫我斟杯熱水呀", "ho2 m4 ho2 ji5 bong1 ngo5 zam1 bui1 jit6 seoi2 aa3"],
    [53, "社交", "星期天一起去喝茶吧", "xīng qī tiān yì qǐ qù hē chá ba", "禮拜日一齊去飲茶啦", "lai5 baai3 jat6 jat1 cai4 heoi3 jam2 caa4 laa1"],
    [54, "身体", "左腿比昨天有力气", "zuǒ tuǐ bǐ zuó tiān yǒu lì qi", "左腳比尋日有力", "zo2 goek3 bei2 cam4 jat6 jau5 lik6"],
    [55, "环境", "窗外的桂花开得真香", "chuāng wài de guì huā kāi de zhēn xiāng", "窗口出面啲桂花好香", "coeng1 hau2 ceot1 min6 di1 gwai3 faa1 hou2 hoeng1"],
    [56, "需求", "请把空调关小一点", "qǐng bǎ kōng tiáo guān xiǎo yì diǎn", "唔該將冷氣較細啲", "m4 goi1 zoeng1 laang5 hei3 gaau3 sai3 di1"],
    [57, "练习", "深吸一口气再开口说", "shēn xī yì kǒu qì zài kāi kǒu shuō", "深呼吸一下先開口", "sam1 fu1 kap1 jat1 haa5 sin1 hoi1 hau2"],
    [58, "学习", "孙子教我用手机付钱", "sūn zi jiāo wǒ yòng shǒu jī fù qián", "個孫教我用手機畀錢", "go3 syun1 gaau3 ngo5 jung6 sau2 gei1 bei2 cin2"],
    [102, "社交", "邻居送来一盘饺子", "lín jū sòng lái yì pán jiǎo zi", "隔籬送咗碟餃子嚟", "gaak3 lei4 sung3 zo2 dip6 gaau2 zi2 lai4"],
    [103, "社交", "代我向你家人问好", "dài wǒ xiàng nǐ jiā rén wèn hǎo", "幫我同你屋企人問好", "bong1 ngo5 tung4 nei5 uk1 kei2 jan4 man6 hou2"],
    [104, "日常", "吃完晚饭去楼下散步", "chī wán wǎn fàn qù lóu xià sàn bù", "食完飯落樓下散步", "sik6 jyun4 faan6 lok6 lau4 haa6 saan3 bou6"],
    [105, "日常", "衣服干了快收进来", "yī fu gān le kuài shōu jìn lái", "啲衫乾咗收返入嚟", "di1 saam1 gon1 zo2 sau1 faan1 jap6 lai4"],
    [106, "需求", "洗澡水要再热一点", "xǐ zǎo shuǐ yào zài rè yì diǎn", "沖涼水要熱少少", "cung1 loeng4 seoi2 jiu3 jit6 siu2 siu2"],
    [107, "需求", "下午带我去剪头发", "xià wǔ dài wǒ qù jiǎn tóu fa", "晏晝帶我去剪頭髮", "aan3 zau3 daai3 ngo5 heoi3 zin2 tau4 faat3"],
    [108, "情感", "听到你的声音真高兴", "tīng dào nǐ de shēng yīn zhēn gāo xìng", "聽到你把聲好開心", "teng1 dou2 nei5 baa2 seng1 hou2 hoi1 sam1"],
    [109, "身体", "坐久了腰会有点酸", "zuò jiǔ le yāo huì yǒu diǎn suān", "坐得耐腰骨會痛", "co5 dak1 noi6 jiu1 gwat1 wui5 tung3"],
    [110, "环境", "走廊的灯晚上不亮", "zǒu láng de dēng wǎn shang bú liàng", "走廊盞燈夜晚唔着", "zau2 long2 zaan2 dang1 je6 maan5 m4 zoek6"],
    [111, "练习", "每天练习十分钟发音", "měi tiān liàn xí shí fēn zhōng fā yīn", "每日練十分鐘發音", "mui5 jat6 lin6 sap6 fan1 zung1 faat3 jam1"],
    [112, "学习", "我每天认五个新字", "wǒ měi tiān rèn wǔ ge xīn zì", "我每日認五個新字", "ngo5 mui5 jat6 jing6 ng5 go3 san1 zi6"],
    [113, "学习", "这句话我写了三遍", "zhè jù huà wǒ xiě le sān biàn", "呢句我寫咗三次", "ni1 geoi3 ngo5 se2 zo2 saam1 ci3"],
  ],
  // What is said on a ward, in therapy and at home
  5: [
    [25, "学习", "护士教我自己量血压", "hù shi jiāo wǒ zì jǐ liáng xuè yā", "姑娘教我自己量血壓", "gu1 noeng4 gaau3 ngo5 zi6 gei2 loeng4 hyut3 aat3"],
    [26, "情感", "谢谢你一直陪我做康复训练", "xiè xie nǐ yì zhí péi wǒ zuò kāng fù xùn liàn", "多謝你一直陪我做復康訓練", "do1 ze6 nei5 jat1 zik6 pui4 ngo5 zou6 fuk6 hong1 fan3 lin6"],
    [27, "社交", "我说话比较慢请你等我一下", "wǒ shuō huà bǐ jiào màn qǐng nǐ děng wǒ yí xià", "我講嘢比較慢請你等等我", "ngo5 gong2 je5 bei2 gaau3 maan6 ceng2 nei5 dang2 dang2 ngo5"],
    [28, "需求", "护士我的点滴快打完了", "hù shi wǒ de diǎn dī kuài dǎ wán le", "姑娘我包鹽水就快冇喇", "gu1 noeng4 ngo5 baau1 jim4 seoi2 zau6 faai3 mou5 laa3"],
    [29, "身体", "右手抬高的时候肩膀会疼", "yòu shǒu tái gāo de shí hou jiān bǎng huì téng", "右手舉高嗰陣膊頭會痛", "jau6 sau2 geoi2 gou1 go2 zan6 bok3 tau4 wui5 tung3"],
    [30, "日常", "每天午饭后我都睡半个小时", "měi tiān wǔ fàn hòu wǒ dōu shuì bàn ge xiǎo shí", "每日食完晏我都瞓半個鐘", "mui5 jat6 sik6 jyun4 aan3 ngo5 dou1 fan3 bun3 go3 zung1"],
    [59, "社交", "医生您好我想问问检查结果", "yī shēng nín hǎo wǒ xiǎng wèn wen jiǎn chá jié guǒ", "醫生你好我想問下檢查報告", "ji1 sang1 nei5 hou2 ngo5 soeng2 man6 haa5 gim2 caa4 bou3 gou3"],
    [60, "需求", "这种药要饭前吃还是饭后吃", "zhè zhǒng yào yào fàn qián chī hái shi fàn hòu chī", "呢隻藥飯前定係飯後食", "ni1 zek3 joek6 faan6 cin4 ding6 hai6 faan6 hau6 sik6"],
    [61, "需求", "吃完早饭推我去花园晒太阳", "chī wán zǎo fàn tuī wǒ qù huā yuán shài tài yáng", "食完早餐推我去花園曬太陽", "sik6 jyun4 zou2 caan1 teoi1 ngo5 heoi3 faa1 jyun2 saai3 taai3 joeng4"],
    [62, "练习", "看着镜子把嘴巴张大再合上", "kàn zhe jìng zi bǎ zuǐ ba zhāng dà zài hé shàng", "望住塊鏡擘大個口再合埋", "mong6 zyu6 faai3 geng3 maak3 daai6 go3 hau2 zoi3 hap6 maai4"],
    [63, "情感", "今天能自己走到门口我很高兴", "jīn tiān néng zì jǐ zǒu dào mén kǒu wǒ hěn gāo xìng", "今日自己行到門口我好開心", "gam1 jat6 zi6 gei2 haang4 dou3 mun4 hau2 ngo5 hou2 hoi1 sam1"],
    [64, "学习", "我把今天学的词记在本子上", "wǒ bǎ jīn tiān xué de cí jì zài běn zi shang", "我將今日學嘅詞寫低喺簿仔度", "ngo5 zoeng1 gam1 jat6 hok6 ge3 ci4 se2 dai1 hai2 bou2 zai2 dou6"],
    [65, "社交", "星期六下午孙女来医院看我", "xīng qī liù xià wǔ sūn nǚ lái yī yuàn kàn wǒ", "禮拜六下晝個孫女嚟醫院探我", "lai5 baai3 luk6 haa6 zau3 go3 syun1 neoi2 lai4 ji1 jyun2 taam3 ngo5"],
    [114, "社交", "我和邻床的大爷每天下棋", "wǒ hé lín chuáng de dà ye měi tiān xià qí", "我同隔籬床嘅伯伯日日捉棋", "ngo5 tung4 gaak3 lei4 cong4 ge3 baak3 baak3 jat6 jat6 zuk1 kei2"],
    [115, "社交", "儿子出差了晚上会打电话来", "ér zi chū chāi le wǎn shang huì dǎ diàn huà lái", "個仔去咗公幹夜晚會打電話返嚟", "go3 zai2 heoi3 zo2 gung1 gon3 je6 maan5 wui5 daa2 din6 waa2 faan1 lai4"],
    [116, "需求", "请把轮椅推近一点我要坐", "qǐng bǎ lún yǐ tuī jìn yì diǎn wǒ yào zuò", "唔該推架輪椅埋嚟畀我坐", "m4 goi1 teoi1 gaa3 leon4 ji2 maai4 lai4 bei2 ngo5 co5"],
    [117, "需求", "晚上起床时请帮我开盏小灯", "wǎn shang qǐ chuáng shí qǐng bāng wǒ kāi zhǎn xiǎo dēng", "夜晚起身嗰陣幫我開盞細燈", "je6 maan5 hei2 san1 go2 zan6 bong1 ngo5 hoi1 zaan2 sai3 dang1"],
    [118, "身体", "今天头不晕了可以下床走走", "jīn tiān tóu bù yūn le kě yǐ xià chuáng zǒu zou", "今日冇頭暈可以落床行下", "gam1 jat6 mou5 tau4 wan4 ho2 ji5 lok6 cong4 haang4 haa5"],
    [119, "日常", "睡觉前把明天的药分好放着", "shuì jiào qián bǎ míng tiān de yào fēn hǎo fàng zhe", "瞓覺之前執定聽日啲藥", "fan3 gaau3 zi1 cin4 zap1 ding6 ting1 jat6 di1 joek6"],
    [120, "练习", "治疗师让我一边敲桌子一边说", "zhì liáo shī ràng wǒ yì biān qiāo zhuō zi yì biān shuō", "治療師叫我一路拍枱一路講", "zi6 liu4 si1 giu3 ngo5 jat1 lou6 paak3 toi2 jat1 lou6 gong2"],
    [121, "练习", "练累了先休息五分钟再继续", "liàn lèi le xiān xiū xi wǔ fēn zhōng zài jì xù", "練到攰就唞五分鐘再繼續", "lin6 dou3 gui6 zau6 tau2 ng5 fan1 zung1 zoi3 gai3 zuk6"],
    [122, "情感", "一时说不出来的时候我会着急", "yì shí shuō bu chū lái de shí hou wǒ huì zháo jí", "一時講唔出嗰陣我會心急", "jat1 si4 gong2 m4 ceot1 go2 zan6 ngo5 wui5 sam1 gap1"],
    [123, "情感", "跟大家一起唱歌心情就好了", "gēn dà jiā yì qǐ chàng gē xīn qíng jiù hǎo le", "同大家一齊唱歌心情就好返", "tung4 daai6 gaa1 jat1 cai4 coeng3 go1 sam1 cing4 zau6 hou2 faan1"],
    [124, "学习", "康复课上我学会了用左手写名字", "kāng fù kè shang wǒ xué huì le yòng zuǒ shǒu xiě míng zi", "上堂嗰陣我學識用左手寫自己個名", "soeng5 tong4 go2 zan6 ngo5 hok6 sik1 jung6 zo2 sau2 se2 zi6 gei2 go3 meng2"],
    [125, "学习", "这段话我先听一遍再跟着读", "zhè duàn huà wǒ xiān tīng yí biàn zài gēn zhe dú", "呢段我先聽一次再跟住讀", "ni1 dyun6 ngo5 sin1 teng1 jat1 ci3 zoi3 gan1 zyu6 duk6"],
  ],
};

/**
 * Flattens the blocks into one list in the order of the ids. The object's keys arrive as strings,
 * hence `Number(level)`. The levels have interleaved id ranges, so without the sort 31 would
 * follow 6, where now 7 from level 2 does. Sorting in place is harmless to `LEVELS`, as `flatMap`
 * has made a new array. Row 5 becomes an entry with `zh` 要, `pinyin` "yào", `pinyinHant` "jiu3",
 * `level` 1 and `conceptId` "intent_yes". Where a row has no concept, spreading `undefined` adds
 * nothing, so the key is absent. Ids must stay unique, since `getBankEntry` returns the first
 * match.
 */
export const REPETITION_BANK: readonly RepetitionEntry[] = Object.entries(LEVELS)
  .flatMap(([level, rows]) => rows.map((row) => ({ row, level: Number(level) })))
  .sort((a, b) => a.row[0] - b.row[0])
  .map(({ row: [id, category, zh, pinyin, zhHant, pinyinHant, conceptId], level }) => ({
    id,
    zh,
    zhHant,
    pinyin,
    pinyinHant,
    category,
    level,
    ...(conceptId && { conceptId }),
  }));
