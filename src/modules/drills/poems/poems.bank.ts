/**
 * Holds the verses that the reading exercises are made from, as plain data without logic. A level
 * number leads to a tier, the tier to its poems and a poem to its lines; the exercises number
 * their items in the order written here. A line gives its text in two scripts, then a Mandarin and
 * a Cantonese reading. All four are plain strings, so the compiler can't notice two that were
 * swapped. Characters and syllables match by place, with one space between syllables: in 曲项向天歌 the
 * first character goes with qū and with kuk1.
 */
type PoemLine = readonly [text: string, textHant: string, pinyin: string, jyutping: string];

/**
 * A poem is shared by the items of all its lines, so a change to its title, author or text shows
 * in each of them. Its place decides which lengths are allowed: at levels 1 to 4 a poem has four
 * lines, at level 5 eight or ten. Lines have five characters at level 3 and seven at levels 2 and
 * 4; level 1 also has one of three, 鹅鹅鹅, and level 5 mixes five, seven and ten. The test beside
 * this bank spells out these counts, so a poem of another size must be entered there too.
 */
interface Poem {
  /**
   * Must differ from the title of every other poem, at other levels as well, because a session
   * gathers its lines by title: a second poem called 绝句 would be mixed with the first. The test
   * counts 25 different titles, a number that grows with each poem added. The title is written in
   * simplified characters without punctuation, since the test lets only Han characters pass. It
   * also serves as a hint, on its own and together with the author.
   */
  title: string;
  /**
   * Has as many characters as the simplified title, as 登鸛雀樓 has for 登鹳雀楼, and none that exist only
   * in simplified script. It is written out even where both scripts agree, as in 梅花, since nothing
   * falls back on the other title. It becomes the item's poemTitleHant, while the hints with the
   * title are built from the simplified one.
   */
  titleHant: string;
  /** One text for both languages: among equals, a poet whose name both scripts write alike. */
  author: string;
  /**
   * In reading order, because a line's place becomes activeSegmentIndex and helps to number the
   * items. A fifth line in 咏鹅 would move the first line of 静夜思 from item 5 to item 6, and
   * everything after it in that level. Punctuation stays out, or characters and syllables would no
   * longer pair up. Pinyin shows the tone as spoken: 一 is yí before a fourth tone, as in 一道 yí
   * dào, and otherwise yì, as in 一层 yì céng; 不 is bú in 不是 but bù in 不觉. Jyutping keeps jat1 and
   * bat1 throughout.
   */
  lines: readonly PoemLine[];
}

/**
 * For each level, poems of one form; of long ones the beginning. The texts are those of school books. The readings
 * are those of somebody who reads aloud: 一 and 不 change their tone.
 */
// biome-ignore format: a line of a poem a row
export const CLASSICAL_POEMS: Readonly<Record<number, { tier: string; tierHant: string; poems: readonly Poem[] }>> = {
  1: {
    tier: "高频五言绝句",
    tierHant: "高頻五言絕句",
    poems: [
      {
        title: "咏鹅", titleHant: "詠鵝", author: "骆宾王",
        lines: [
          ["鹅鹅鹅", "鵝鵝鵝", "é é é", "ngo4 ngo4 ngo4"],
          ["曲项向天歌", "曲項向天歌", "qū xiàng xiàng tiān gē", "kuk1 hong6 hoeng3 tin1 go1"],
          ["白毛浮绿水", "白毛浮綠水", "bái máo fú lǜ shuǐ", "baak6 mou4 fau4 luk6 seoi2"],
          ["红掌拨清波", "紅掌撥清波", "hóng zhǎng bō qīng bō", "hung4 zoeng2 but6 cing1 bo1"],
        ],
      },
      {
        title: "静夜思", titleHant: "靜夜思", author: "李白",
        lines: [
          ["床前明月光", "床前明月光", "chuáng qián míng yuè guāng", "cong4 cin4 ming4 jyut6 gwong1"],
          ["疑是地上霜", "疑是地上霜", "yí shì dì shàng shuāng", "ji4 si6 dei6 soeng6 soeng1"],
          ["举头望明月", "舉頭望明月", "jǔ tóu wàng míng yuè", "geoi2 tau4 mong6 ming4 jyut6"],
          ["低头思故乡", "低頭思故鄉", "dī tóu sī gù xiāng", "dai1 tau4 si1 gu3 hoeng1"],
        ],
      },
      {
        title: "春晓", titleHant: "春曉", author: "孟浩然",
        lines: [
          ["春眠不觉晓", "春眠不覺曉", "chūn mián bù jué xiǎo", "ceon1 min4 bat1 gok3 hiu2"],
          ["处处闻啼鸟", "處處聞啼鳥", "chù chù wén tí niǎo", "cyu3 cyu3 man4 tai4 niu5"],
          ["夜来风雨声", "夜來風雨聲", "yè lái fēng yǔ shēng", "je6 loi4 fung1 jyu5 sing1"],
          ["花落知多少", "花落知多少", "huā luò zhī duō shǎo", "faa1 lok6 zi1 do1 siu2"],
        ],
      },
      {
        title: "登鹳雀楼", titleHant: "登鸛雀樓", author: "王之涣",
        lines: [
          ["白日依山尽", "白日依山盡", "bái rì yī shān jìn", "baak6 jat6 ji1 saan1 zeon6"],
          ["黄河入海流", "黃河入海流", "huáng hé rù hǎi liú", "wong4 ho4 jap6 hoi2 lau4"],
          ["欲穷千里目", "欲窮千里目", "yù qióng qiān lǐ mù", "juk6 kung4 cin1 lei5 muk6"],
          ["更上一层楼", "更上一層樓", "gèng shàng yì céng lóu", "gang3 soeng5 jat1 cang4 lau4"],
        ],
      },
      {
        title: "梅花", titleHant: "梅花", author: "王安石",
        lines: [
          ["墙角数枝梅", "牆角數枝梅", "qiáng jiǎo shù zhī méi", "coeng4 gok3 sou3 zi1 mui4"],
          ["凌寒独自开", "凌寒獨自開", "líng hán dú zì kāi", "ling4 hon4 duk6 zi6 hoi1"],
          ["遥知不是雪", "遙知不是雪", "yáo zhī bú shì xuě", "jiu4 zi1 bat1 si6 syut3"],
          ["为有暗香来", "為有暗香來", "wèi yǒu àn xiāng lái", "wai6 jau5 am3 hoeng1 loi4"],
        ],
      },
    ],
  },
  2: {
    tier: "高频七言绝句",
    tierHant: "高頻七言絕句",
    poems: [
      {
        title: "早发白帝城", titleHant: "早發白帝城", author: "李白",
        lines: [
          ["朝辞白帝彩云间", "朝辭白帝彩雲間", "zhāo cí bái dì cǎi yún jiān", "ziu1 ci4 baak6 dai3 coi2 wan4 gaan1"],
          ["千里江陵一日还", "千里江陵一日還", "qiān lǐ jiāng líng yí rì huán", "cin1 lei5 gong1 ling4 jat1 jat6 waan4"],
          ["两岸猿声啼不住", "兩岸猿聲啼不住", "liǎng àn yuán shēng tí bú zhù", "loeng5 ngon6 jyun4 sing1 tai4 bat1 zyu6"],
          ["轻舟已过万重山", "輕舟已過萬重山", "qīng zhōu yǐ guò wàn chóng shān", "hing1 zau1 ji5 gwo3 maan6 cung4 saan1"],
        ],
      },
      {
        title: "赠汪伦", titleHant: "贈汪倫", author: "李白",
        lines: [
          ["李白乘舟将欲行", "李白乘舟將欲行", "lǐ bái chéng zhōu jiāng yù xíng", "lei5 baak6 sing4 zau1 zoeng1 juk6 hang4"],
          ["忽闻岸上踏歌声", "忽聞岸上踏歌聲", "hū wén àn shàng tà gē shēng", "fat1 man4 ngon6 soeng6 daap6 go1 sing1"],
          ["桃花潭水深千尺", "桃花潭水深千尺", "táo huā tán shuǐ shēn qiān chǐ", "tou4 faa1 taam4 seoi2 sam1 cin1 cek3"],
          ["不及汪伦送我情", "不及汪倫送我情", "bù jí wāng lún sòng wǒ qíng", "bat1 kap6 wong1 leon4 sung3 ngo5 cing4"],
        ],
      },
      {
        title: "绝句", titleHant: "絕句", author: "杜甫",
        lines: [
          ["两个黄鹂鸣翠柳", "兩個黃鸝鳴翠柳", "liǎng gè huáng lí míng cuì liǔ", "loeng5 go3 wong4 lei4 ming4 ceoi3 lau5"],
          ["一行白鹭上青天", "一行白鷺上青天", "yì háng bái lù shàng qīng tiān", "jat1 hong4 baak6 lou6 soeng5 cing1 tin1"],
          ["窗含西岭千秋雪", "窗含西嶺千秋雪", "chuāng hán xī lǐng qiān qiū xuě", "coeng1 ham4 sai1 ling5 cin1 cau1 syut3"],
          ["门泊东吴万里船", "門泊東吳萬里船", "mén bó dōng wú wàn lǐ chuán", "mun4 bok6 dung1 ng4 maan6 lei5 syun4"],
        ],
      },
      {
        title: "春日", titleHant: "春日", author: "朱熹",
        lines: [
          ["胜日寻芳泗水滨", "勝日尋芳泗水濱", "shèng rì xún fāng sì shuǐ bīn", "sing3 jat6 cam4 fong1 si3 seoi2 ban1"],
          ["无边光景一时新", "無邊光景一時新", "wú biān guāng jǐng yì shí xīn", "mou4 bin1 gwong1 ging2 jat1 si4 san1"],
          ["等闲识得东风面", "等閒識得東風面", "děng xián shí dé dōng fēng miàn", "dang2 haan4 sik1 dak1 dung1 fung1 min6"],
          ["万紫千红总是春", "萬紫千紅總是春", "wàn zǐ qiān hóng zǒng shì chūn", "maan6 zi2 cin1 hung4 zung2 si6 ceon1"],
        ],
      },
      {
        title: "江南春", titleHant: "江南春", author: "杜牧",
        lines: [
          ["千里莺啼绿映红", "千里鶯啼綠映紅", "qiān lǐ yīng tí lǜ yìng hóng", "cin1 lei5 ang1 tai4 luk6 jing2 hung4"],
          ["水村山郭酒旗风", "水村山郭酒旗風", "shuǐ cūn shān guō jiǔ qí fēng", "seoi2 cyun1 saan1 gwok3 zau2 kei4 fung1"],
          ["南朝四百八十寺", "南朝四百八十寺", "nán cháo sì bǎi bā shí sì", "naam4 ciu4 sei3 baak3 baat3 sap6 zi6"],
          ["多少楼台烟雨中", "多少樓臺煙雨中", "duō shǎo lóu tái yān yǔ zhōng", "do1 siu2 lau4 toi4 jin1 jyu5 zung1"],
        ],
      },
    ],
  },
  3: {
    tier: "低频五言绝句",
    tierHant: "低頻五言絕句",
    poems: [
      {
        title: "宿建德江", titleHant: "宿建德江", author: "孟浩然",
        lines: [
          ["移舟泊烟渚", "移舟泊煙渚", "yí zhōu bó yān zhǔ", "ji4 zau1 bok6 jin1 zyu2"],
          ["日暮客愁新", "日暮客愁新", "rì mù kè chóu xīn", "jat6 mou6 haak3 sau4 san1"],
          ["野旷天低树", "野曠天低樹", "yě kuàng tiān dī shù", "je5 kwong3 tin1 dai1 syu6"],
          ["江清月近人", "江清月近人", "jiāng qīng yuè jìn rén", "gong1 cing1 jyut6 gan6 jan4"],
        ],
      },
      {
        title: "新嫁娘词", titleHant: "新嫁娘詞", author: "王建",
        lines: [
          ["三日入厨下", "三日入廚下", "sān rì rù chú xià", "saam1 jat6 jap6 cyu4 haa6"],
          ["洗手作羹汤", "洗手作羹湯", "xǐ shǒu zuò gēng tāng", "sai2 sau2 zok3 gang1 tong1"],
          ["未谙姑食性", "未諳姑食性", "wèi ān gū shí xìng", "mei6 am1 gu1 sik6 sing3"],
          ["先遣小姑尝", "先遣小姑嘗", "xiān qiǎn xiǎo gū cháng", "sin1 hin2 siu2 gu1 soeng4"],
        ],
      },
      {
        title: "池上", titleHant: "池上", author: "白居易",
        lines: [
          ["小娃撑小艇", "小娃撐小艇", "xiǎo wá chēng xiǎo tǐng", "siu2 waa1 caang1 siu2 teng5"],
          ["偷采白莲回", "偷採白蓮回", "tōu cǎi bái lián huí", "tau1 coi2 baak6 lin4 wui4"],
          ["不解藏踪迹", "不解藏蹤跡", "bù jiě cáng zōng jì", "bat1 gaai2 cong4 zung1 zik1"],
          ["浮萍一道开", "浮萍一道開", "fú píng yí dào kāi", "fau4 ping4 jat1 dou6 hoi1"],
        ],
      },
      {
        title: "夜宿山寺", titleHant: "夜宿山寺", author: "李白",
        lines: [
          ["危楼高百尺", "危樓高百尺", "wēi lóu gāo bǎi chǐ", "ngai4 lau4 gou1 baak3 cek3"],
          ["手可摘星辰", "手可摘星辰", "shǒu kě zhāi xīng chén", "sau2 ho2 zaak6 sing1 san4"],
          ["不敢高声语", "不敢高聲語", "bù gǎn gāo shēng yǔ", "bat1 gam2 gou1 sing1 jyu5"],
          ["恐惊天上人", "恐驚天上人", "kǒng jīng tiān shàng rén", "hung2 ging1 tin1 soeng6 jan4"],
        ],
      },
      {
        title: "所见", titleHant: "所見", author: "袁枚",
        lines: [
          ["牧童骑黄牛", "牧童騎黃牛", "mù tóng qí huáng niú", "muk6 tung4 ke4 wong4 ngau4"],
          ["歌声振林樾", "歌聲振林樾", "gē shēng zhèn lín yuè", "go1 sing1 zan3 lam4 jyut6"],
          ["意欲捕鸣蝉", "意欲捕鳴蟬", "yì yù bǔ míng chán", "ji3 juk6 bou6 ming4 sim4"],
          ["忽然闭口立", "忽然閉口立", "hū rán bì kǒu lì", "fat1 jin4 bai3 hau2 laap6"],
        ],
      },
    ],
  },
  4: {
    tier: "低频七言绝句",
    tierHant: "低頻七言絕句",
    poems: [
      {
        title: "大林寺桃花", titleHant: "大林寺桃花", author: "白居易",
        lines: [
          ["人间四月芳菲尽", "人間四月芳菲盡", "rén jiān sì yuè fāng fēi jìn", "jan4 gaan1 sei3 jyut6 fong1 fei1 zeon6"],
          ["山寺桃花始盛开", "山寺桃花始盛開", "shān sì táo huā shǐ shèng kāi", "saan1 zi6 tou4 faa1 ci2 sing6 hoi1"],
          ["长恨春归无觅处", "長恨春歸無覓處", "cháng hèn chūn guī wú mì chù", "coeng4 han6 ceon1 gwai1 mou4 mik6 cyu3"],
          ["不知转入此中来", "不知轉入此中來", "bù zhī zhuǎn rù cǐ zhōng lái", "bat1 zi1 zyun2 jap6 ci2 zung1 loi4"],
        ],
      },
      {
        title: "村居", titleHant: "村居", author: "高鼎",
        lines: [
          ["草长莺飞二月天", "草長鶯飛二月天", "cǎo zhǎng yīng fēi èr yuè tiān", "cou2 zoeng2 ang1 fei1 ji6 jyut6 tin1"],
          ["拂堤杨柳醉春烟", "拂堤楊柳醉春煙", "fú dī yáng liǔ zuì chūn yān", "fat1 tai4 joeng4 lau5 zeoi3 ceon1 jin1"],
          ["儿童散学归来早", "兒童散學歸來早", "ér tóng sàn xué guī lái zǎo", "ji4 tung4 saan3 hok6 gwai1 loi4 zou2"],
          ["忙趁东风放纸鸢", "忙趁東風放紙鳶", "máng chèn dōng fēng fàng zhǐ yuān", "mong4 can3 dung1 fung1 fong3 zi2 jyun1"],
        ],
      },
      {
        title: "乡村四月", titleHant: "鄉村四月", author: "翁卷",
        lines: [
          ["绿遍山原白满川", "綠遍山原白滿川", "lǜ biàn shān yuán bái mǎn chuān", "luk6 pin3 saan1 jyun4 baak6 mun5 cyun1"],
          ["子规声里雨如烟", "子規聲裏雨如煙", "zǐ guī shēng lǐ yǔ rú yān", "zi2 kwai1 sing1 leoi5 jyu5 jyu4 jin1"],
          ["乡村四月闲人少", "鄉村四月閒人少", "xiāng cūn sì yuè xián rén shǎo", "hoeng1 cyun1 sei3 jyut6 haan4 jan4 siu2"],
          ["才了蚕桑又插田", "才了蠶桑又插田", "cái liǎo cán sāng yòu chā tián", "coi4 liu5 caam4 song1 jau6 caap3 tin4"],
        ],
      },
      {
        title: "暮江吟", titleHant: "暮江吟", author: "白居易",
        lines: [
          ["一道残阳铺水中", "一道殘陽鋪水中", "yí dào cán yáng pū shuǐ zhōng", "jat1 dou6 caan4 joeng4 pou1 seoi2 zung1"],
          ["半江瑟瑟半江红", "半江瑟瑟半江紅", "bàn jiāng sè sè bàn jiāng hóng", "bun3 gong1 sat1 sat1 bun3 gong1 hung4"],
          ["可怜九月初三夜", "可憐九月初三夜", "kě lián jiǔ yuè chū sān yè", "ho2 lin4 gau2 jyut6 co1 saam1 je6"],
          ["露似真珠月似弓", "露似真珠月似弓", "lù sì zhēn zhū yuè sì gōng", "lou6 ci5 zan1 zyu1 jyut6 ci5 gung1"],
        ],
      },
      {
        title: "江畔独步寻花", titleHant: "江畔獨步尋花", author: "杜甫",
        lines: [
          ["黄四娘家花满蹊", "黃四娘家花滿蹊", "huáng sì niáng jiā huā mǎn xī", "wong4 sei3 noeng4 gaa1 faa1 mun5 hai4"],
          ["千朵万朵压枝低", "千朵萬朵壓枝低", "qiān duǒ wàn duǒ yā zhī dī", "cin1 do2 maan6 do2 aat3 zi1 dai1"],
          ["留连戏蝶时时舞", "留連戲蝶時時舞", "liú lián xì dié shí shí wǔ", "lau4 lin4 hei3 dip6 si4 si4 mou5"],
          ["自在娇莺恰恰啼", "自在嬌鶯恰恰啼", "zì zài jiāo yīng qià qià tí", "zi6 zoi6 giu1 ang1 hap1 hap1 tai4"],
        ],
      },
    ],
  },
  5: {
    tier: "长歌",
    tierHant: "長歌",
    poems: [
      {
        title: "将进酒", titleHant: "將進酒", author: "李白",
        lines: [
          ["君不见黄河之水天上来", "君不見黃河之水天上來", "jūn bú jiàn huáng hé zhī shuǐ tiān shàng lái", "gwan1 bat1 gin3 wong4 ho4 zi1 seoi2 tin1 soeng6 loi4"],
          ["奔流到海不复回", "奔流到海不復回", "bēn liú dào hǎi bú fù huí", "ban1 lau4 dou3 hoi2 bat1 fuk6 wui4"],
          ["君不见高堂明镜悲白发", "君不見高堂明鏡悲白髮", "jūn bú jiàn gāo táng míng jìng bēi bái fà", "gwan1 bat1 gin3 gou1 tong4 ming4 geng3 bei1 baak6 faat3"],
          ["朝如青丝暮成雪", "朝如青絲暮成雪", "zhāo rú qīng sī mù chéng xuě", "ziu1 jyu4 cing1 si1 mou6 sing4 syut3"],
          ["人生得意须尽欢", "人生得意須盡歡", "rén shēng dé yì xū jìn huān", "jan4 sang1 dak1 ji3 seoi1 zeon6 fun1"],
          ["莫使金樽空对月", "莫使金樽空對月", "mò shǐ jīn zūn kōng duì yuè", "mok6 si2 gam1 zeon1 hung1 deoi3 jyut6"],
          ["天生我材必有用", "天生我材必有用", "tiān shēng wǒ cái bì yǒu yòng", "tin1 sang1 ngo5 coi4 bit1 jau5 jung6"],
          ["千金散尽还复来", "千金散盡還復來", "qiān jīn sàn jìn huán fù lái", "cin1 gam1 saan3 zeon6 waan4 fuk6 loi4"],
        ],
      },
      {
        title: "琵琶行", titleHant: "琵琶行", author: "白居易",
        lines: [
          ["浔阳江头夜送客", "潯陽江頭夜送客", "xún yáng jiāng tóu yè sòng kè", "cam4 joeng4 gong1 tau4 je6 sung3 haak3"],
          ["枫叶荻花秋瑟瑟", "楓葉荻花秋瑟瑟", "fēng yè dí huā qiū sè sè", "fung1 jip6 dik6 faa1 cau1 sat1 sat1"],
          ["主人下马客在船", "主人下馬客在船", "zhǔ rén xià mǎ kè zài chuán", "zyu2 jan4 haa6 maa5 haak3 zoi6 syun4"],
          ["举酒欲饮无管弦", "舉酒欲飲無管弦", "jǔ jiǔ yù yǐn wú guǎn xián", "geoi2 zau2 juk6 jam2 mou4 gun2 jin4"],
          ["醉不成欢惨将别", "醉不成歡慘將別", "zuì bù chéng huān cǎn jiāng bié", "zeoi3 bat1 sing4 fun1 caam2 zoeng1 bit6"],
          ["别时茫茫江浸月", "別時茫茫江浸月", "bié shí máng máng jiāng jìn yuè", "bit6 si4 mong4 mong4 gong1 zam3 jyut6"],
          ["忽闻水上琵琶声", "忽聞水上琵琶聲", "hū wén shuǐ shàng pí pá shēng", "fat1 man4 seoi2 soeng6 pei4 paa4 sing1"],
          ["主人忘归客不发", "主人忘歸客不發", "zhǔ rén wàng guī kè bù fā", "zyu2 jan4 mong4 gwai1 haak3 bat1 faat3"],
        ],
      },
      {
        title: "木兰诗", titleHant: "木蘭詩", author: "佚名",
        lines: [
          ["唧唧复唧唧", "唧唧復唧唧", "jī jī fù jī jī", "zik1 zik1 fuk6 zik1 zik1"],
          ["木兰当户织", "木蘭當戶織", "mù lán dāng hù zhī", "muk6 laan4 dong1 wu6 zik1"],
          ["不闻机杼声", "不聞機杼聲", "bù wén jī zhù shēng", "bat1 man4 gei1 cyu5 sing1"],
          ["唯闻女叹息", "唯聞女歎息", "wéi wén nǚ tàn xī", "wai4 man4 neoi5 taan3 sik1"],
          ["问女何所思", "問女何所思", "wèn nǚ hé suǒ sī", "man6 neoi5 ho4 so2 si1"],
          ["问女何所忆", "問女何所憶", "wèn nǚ hé suǒ yì", "man6 neoi5 ho4 so2 jik1"],
          ["女亦无所思", "女亦無所思", "nǚ yì wú suǒ sī", "neoi5 jik6 mou4 so2 si1"],
          ["女亦无所忆", "女亦無所憶", "nǚ yì wú suǒ yì", "neoi5 jik6 mou4 so2 jik1"],
          ["昨夜见军帖", "昨夜見軍帖", "zuó yè jiàn jūn tiě", "zok6 je6 gin3 gwan1 tip3"],
          ["可汗大点兵", "可汗大點兵", "kè hán dà diǎn bīng", "hak1 hon4 daai6 dim2 bing1"],
        ],
      },
      {
        title: "长恨歌", titleHant: "長恨歌", author: "白居易",
        lines: [
          ["汉皇重色思倾国", "漢皇重色思傾國", "hàn huáng zhòng sè sī qīng guó", "hon3 wong4 zung6 sik1 si1 king1 gwok3"],
          ["御宇多年求不得", "御宇多年求不得", "yù yǔ duō nián qiú bù dé", "jyu6 jyu5 do1 nin4 kau4 bat1 dak1"],
          ["杨家有女初长成", "楊家有女初長成", "yáng jiā yǒu nǚ chū zhǎng chéng", "joeng4 gaa1 jau5 neoi5 co1 zoeng2 sing4"],
          ["养在深闺人未识", "養在深閨人未識", "yǎng zài shēn guī rén wèi shí", "joeng5 zoi6 sam1 gwai1 jan4 mei6 sik1"],
          ["天生丽质难自弃", "天生麗質難自棄", "tiān shēng lì zhì nán zì qì", "tin1 sang1 lai6 zat1 naan4 zi6 hei3"],
          ["一朝选在君王侧", "一朝選在君王側", "yì zhāo xuǎn zài jūn wáng cè", "jat1 ziu1 syun2 zoi6 gwan1 wong4 zak1"],
          ["回眸一笑百媚生", "回眸一笑百媚生", "huí móu yí xiào bǎi mèi shēng", "wui4 mau4 jat1 siu3 baak3 mei6 sang1"],
          ["六宫粉黛无颜色", "六宮粉黛無顏色", "liù gōng fěn dài wú yán sè", "luk6 gung1 fan2 doi6 mou4 ngaan4 sik1"],
        ],
      },
      {
        title: "月下独酌", titleHant: "月下獨酌", author: "李白",
        lines: [
          ["花间一壶酒", "花間一壺酒", "huā jiān yì hú jiǔ", "faa1 gaan1 jat1 wu4 zau2"],
          ["独酌无相亲", "獨酌無相親", "dú zhuó wú xiāng qīn", "duk6 zoek3 mou4 soeng1 can1"],
          ["举杯邀明月", "舉杯邀明月", "jǔ bēi yāo míng yuè", "geoi2 bui1 jiu1 ming4 jyut6"],
          ["对影成三人", "對影成三人", "duì yǐng chéng sān rén", "deoi3 jing2 sing4 saam1 jan4"],
          ["月既不解饮", "月既不解飲", "yuè jì bù jiě yǐn", "jyut6 gei3 bat1 gaai2 jam2"],
          ["影徒随我身", "影徒隨我身", "yǐng tú suí wǒ shēn", "jing2 tou4 ceoi4 ngo5 san1"],
          ["暂伴月将影", "暫伴月將影", "zàn bàn yuè jiāng yǐng", "zaam6 bun6 jyut6 zoeng1 jing2"],
          ["行乐须及春", "行樂須及春", "xíng lè xū jí chūn", "hang4 lok6 seoi1 kap6 ceon1"],
        ],
      },
    ],
  },
};
