import type { ContextRow } from "./contexts";

/**
 * Words that everyday speech reads otherwise than the dictionary, and neighbours that it takes for one word: 信封度 holds
 * no 封度.
 */
// biome-ignore format: a table reads better in rows
export const OWN_JYUTPING: Readonly<Record<string, string>> = {
  加油: "gaa1 jau4", 嘻嘻哈哈: "hei1 hei1 haa1 haa1", 嘩啦嘩啦: "waa1 laa1 waa1 laa1",
  高高興興: "gou1 gou1 hing3 hing3", 乾乾淨淨: "gon1 gon1 zeng6 zeng6", 漂漂亮亮: "piu3 piu3 loeng6 loeng6",
  諗下: "nam2 haa5", 左右: "zo2 jau6", 判斷: "pun3 dyun3", 知識: "zi1 sik1",
  草帽: "cou2 mou2", 老花鏡: "lou5 faa1 geng2", 近視鏡: "gan6 si6 geng2", 年卅晚: "nin4 saa1 maan5",
  行山杖: "haang4 saan1 zoeng2", 一對鉗: "jat1 deoi3 kim2", 大對鉗: "daai6 deoi3 kim2", 揸住咪: "zaa1 zyu6 mai1",
  合口: "hap6 hau2", 脹卜卜: "zoeng3 buk1 buk1", 撥涼: "put3 loeng4", 起泡: "hei2 pou5", 水泡: "seoi2 pou5",
  信封度: "seon3 fung1 dou6", 小心地滑: "siu2 sam1 dei6 waat6", 新地址: "san1 dei6 zi2", 落山難: "lok6 saan1 naan4",
  上排牙: "soeng6 paai4 ngaa4", 日更換: "jat6 gang1 wun6", 紙上畫: "zi2 soeng6 waak6", 講故事: "gong2 gu3 si6",
  有長毛: "jau5 coeng4 mou4", 入去定: "jap6 heoi3 ding6", 有人話: "jau5 jan4 waa6", 間房: "gaan1 fong2", 出面: "ceot1 min6",
  打倒行: "daa2 dou3 haang4", 牙肉彈: "ngaa4 juk6 daan6", 掃牙: "sou3 ngaa4", 兩份: "loeng5 fan6",
};

/** What comes before 下 where it means "a bit", and what after it where it means "next" or "below" all the same. */
const TRIED = "拍踏試唞指擰抹揀搵摸幫撥掂踩磅掃揮聽攪捽敲望照揸用皺問點郁睇諗講傾行笑比轉眨聞量嗌抖意息鬆展";
const BELOW = "一個|個月|個站|個筆|一[題頁幅位句張]|巴|唇|面|方|牙|晝|午|次|去|星期";

/** Sounds that have a name of their own, in which 聲 keeps its literary reading. */
const NAMED_SOUNDS = "入四平鈴雷歌掌風鼓名";

// biome-ignore format: a table reads better in rows
export const CANTONESE_CONTEXTS: readonly ContextRow[] = [
  // Everyday readings of characters for which the dictionary has the literary one
  ["co5", /坐/gu],
  ["maat3", /抹(?!殺)/gu],
  ["faan1", /(?<!往)返(?!回)/gu],
  ["po1", /棵/gu],
  ["haa5", /吓/gu],
  ["maa3", /嗎/gu],
  ["daap6", /(?<!重)疊/gu],
  ["laam2", /攬/gu],
  ["gwaa1", /呱/gu],
  ["sin3", /跣/gu],
  ["gat1", /拮/gu],
  ["sit6", /(?<![日月侵腐])蝕/gu],
  ["dim3", /(?<!搞|搞唔)掂/gu],
  ["dim6", /(?<=[^掂]唔)掂(?!到)/gu],
  ["zaang1", /(?<![競戰鬥])爭(?![取議執論])/gu],
  ["heng1", /(?<!年)輕(?![鬆微視易便鐵])/gu],
  ["cyu3", /(?<!相)處(?![理置分方罰境於])/gu],

  // 呢 points, unless it ends the question
  ["ni1", /呢(?=[\p{Script=Han}\d])/gu],
  ["bin1", /邊(?=[個度位啲種間張日本樣])/gu],
  ["joeng2", /(?<=[個嘅咩咁噉點醜靚照])樣(?!嘢)/gu],
  ["seng4", /(?<![完組列變排砌做製造形達])成(?=[個日句條身頭晚屋組地塊幅座隻張間朝手]|家人)|(?<=滿)成(?=本)/gu],
  ["sing4", /(?<=[完組列變排砌])成/gu],

  ["haa5", new RegExp(`(?<=[${TRIED}])下(?!${BELOW})|下(?=[先啦])`, "gu")],
  ["haa6", new RegExp(`(?<=[聽睇轉問下])下(?=${BELOW})|下(?=[晝午])`, "gu")],

  // Going up, not above
  ["soeng5", /(?<![早馬路街枱檯樓桌手身床地山頭船車海水天面紙網墊島板牆草碟])上(?=[堂樓山床車船枱檯碟架釣油色香門班機菜])|上(?=巴士|火車|的士)/gu],
  ["soeng5", /(?<=[穿戴着著鋪掛放爬綁掟擺搭趕爭住冚蓋沾企]|[掟吹]咗|碼頭)上(?![面牙唇顎下排層格海])/gu],
  ["soeng6", /上(?=門牙)/gu],
  // Managing to, not until
  ["dou2", /(?<=[聽睇見搵找買借揀釣掂撞摸遇照諗叫測攞散嚇揭得])到(?!唔記|[老飽攰細尾最第]|天黑)/gu],
  ["dou2", /(?<=食)到(?=[樹高])|(?<=講)到(?=[出喇一])/gu],
  ["dou3", /(?<=收)到(?=[細最])/gu],

  ["zoek3", /著(?!名)|着/gu],
  ["zoek6", /着(?=[火急涼])|(?<=[燈幕瞓點開接]|[瞓開仲]唔|燒得|[燈仲]仲|燈就會|有冇|[扶靠陪拄指拿笑看跟聽])[着著]/gu],
  ["zoek6", /(?<=唔)着(?![鞋衫褸襪褲外裙])/gu],

  ["haang4", /行/gu],
  ["hang4", /行(?=[李程走禮為樂駛動政]|車線|人)|(?<=[旅舉進執實自流通飛平運暫]|琵琶|(?<![一步])步)行/gu],
  ["hong4", /(?<=[銀藥商]|分|成一|第.)行|行(?=[業情家列])/gu],

  ["wui5", /(?<![聚機誤議開委書運樂曲社大協換晚約宴工體領])會(?![議員堂考場所長計面合診])|(?<=身體|舒服)會|(?<=[夜今聽]晚|你|我|佢)會(?!議)/gu],
  ["wui2", /(?<=運動|交換|金曲)會/gu],

  ["sou2", /(?<![多全個碼計頁字總人次分])數(?=到|一數|數|下|嚟|去|[\d一二兩三四五六七八九十]+個)|(?<=[順倒跳]|數一)數/gu],
  ["zung3", /種(?![類子族種])/gu],
  ["zung2", /(?<=[一二兩三四五六七八九十幾多各每邊呢嗰某品物\d])種(?![咗晒緊喺])/gu],
  ["wai4", /(?<=[整費作認成視分稱變])為|為(?=期)/gu],
  ["dong3", /當(?=[咗成作條寶])/gu],
  ["sai2", /(?<=總共|唔|駛)使|使(?=幾|唔使|錢)/gu],
  ["taan4", /彈(?=[琴鋼奏]|住|緊|結他)/gu],
  ["cung4", /重(?=[試錄置新溫複])/gu],
  ["ping4", /平(?=[舌放])|(?<=[陰陽放壓間而]|[熨燙]到|面係)平(?!啲)/gu],
  ["kan5", /(?<=[好幾太咁唔然貼]|離[你我佢])近|(?<![附接靠最])近(?=[啲咗住唔你我窗門海])|(?<=最)近(?=嘅)/gu],
  ["taam5", /(?<=[太好幾咁])淡/gu],

  // Things that are counted rise in pitch; as a measure, or in front of another word, they don't
  ["wai2", /(?<![部地方崗])位(?![置於])/gu],
  ["soeng2", /(?<![互真首宰亮])相(?![反關近同似信互處當對識親比差隔應連繼逢愛思傳貌遇約距等通配助見聚依撞])|(?<=張)相(?!信)/gu],
  ["fong2", /(?<=[間入新細籬空具嗰訂])房(?![間子客租屋門卡東車])|房(?=入面)|(?<!\p{Script=Han})房(?!\p{Script=Han})/gu],
  ["jyu2", /(?<![鱷爪鯨鯊墨章鮑人])魚(?![塘檔湯片絲缸香蛋竿頭仔生類骨鱗肉油尾網翅柳])/gu],
  ["jyu4", /魚(?=仔)/gu],
  ["doi2", /(?<![一兩三幾\d咗呢])袋(?![鼠子仔嘢柑]|入(?!面))/gu],
  ["dip2", /(?<![一兩三幾\d咗呢])碟(?!仔)/gu],
  ["hap2", /(?<![一兩三幾\d咗呢])盒(?![子仔])/gu],
  ["pin2", /(?<=[白光胸相])片/gu],
  ["kei2", /棋(?![盤子局手])/gu],
  ["wat6", /(?<![審考])核(?![對心准算實桃能電])/gu],
  ["lau4", /樓(?=[梯下上層])/gu],
  ["lau2", /(?<=[\d座])樓(?![梯下上層])/gu],
  ["deoi2", /(?<=排[緊住好])隊/gu],
  ["luk2", /鹿/gu],
  ["luk6", /六/gu],
  ["seng1", new RegExp(`(?<!第.|[${NAMED_SOUNDS}])聲(?![音調母帶明])`, "gu")],
  ["gaau3", /(?<=瞓|瞓.|眼|晏)覺(?!得)/gu],
  ["seng2", /(?<=瞓)醒/gu],
  ["tau2", /抖(?=下|啖)/gu],
  ["pei5", /(?<=[張冚摺緊洗新色同曬床棉])被(?![拍人])|被(?=[竇子單袋鋪])|(?<!\p{Script=Han})被(?!\p{Script=Han})/gu],
  ["tong2", /(?<=[喜將食攞])糖(?![水果蔥])/gu],
  ["tou2", /(?<=[將食攞買啲])桃(?![花子])/gu],
  ["dap6", /揼(?=[地入])/gu],
  ["pou5", /(?<=[啲滿氣])泡/gu],
  ["zyun3", /轉(?=[左右圈\d繩巴車彎頭身]|下(?!一)|一[圈轉]|個圈)|(?<=扇唔|開始|去一|入去)轉/gu],

  // What a word in front of it, or behind, makes of a character with two readings
  ["gam2", /(?<=好似[^，。！？]{1,8}|(.)\1|一[頁個][^，。！？]{0,3}|詳細|飛快|急到猛|個海猛|寶貝)咁(?![多早遲耐久高大細靚好快開緊擔巧唔])/gu],
  ["neoi2", /(?<=個|細)女(?![仔人士孩性生檔主])/gu],
  ["taai2", /(?<=[王李陳張高黃何林周吳劉鄭梁胡許馮])太(?![多大小長短高低深淺遠近陽])/gu],
  ["kaat1", /(?<![拉一卡、])卡(?![車卡路住咗通拉啡])/gu],
  ["gaa2", /(?<=[鞋貨書衣帽相李]|藥房啲|掛返上)架(?![車巴飛火的貨])/gu],
  ["daai2", /(?<=條|綁|紅色嘅)帶(?![住返咗去埋])/gu],
  ["waa2", /(?<=幅|掛|掛啲咩|睇)畫(?![緊咗個張畫])/gu],
  ["dou2", /(?<=瞓|上|轉)到(?=[人網台])|(?<=寫)到(?=第一)/gu],
  ["dou3", /(?<=整)到(?=一撻)|(?<=執)到(?=張床)/gu],
  ["loeng5", /[兩两](?=粒)/gu],
  ["paa4", /扒(?=艇)/gu],
  ["zit1", /唧(?![唧復])/gu],
  ["dut1", /嘟(?=八達通|卡|部|女人部)/gu],
  ["laang1", /(?<=啲|織|針同)冷(?![氣凍水])/gu],
  ["wui2", /(?<=家長)會/gu],
  ["fan6", /(?<=緣)分/gu],
  ["mun4", /門(?=牙)/gu],
  ["pin3", /(?<=一大)片/gu],
  ["ngan6", /韌(?![帶性])/gu],
  ["lung4", /龍(?=門)/gu],
  ["daap3", /搭(?!撻)/gu],
  ["tong2", /(?<=粒)糖/gu],
  ["gaau3", /校(?=好|[鐘鬧較準])/gu],
  ["zi6", /寺/gu],
  ["dau3", /(?<=[雀仔狗蟻蜂])竇/gu],
  ["soeng6", /(?<=島)上/gu],
  ["zyun3", /轉(?=咗?[兩幾三]個圈)|(?<=唔好)轉(?!\p{Script=Han})/gu],
  ["tiu4", /調(?=[音味校較節整])/gu],
  ["ping4", /(?<=改得唔)平/gu],
  ["caat2", /(?<=[鞋牙])刷(?![牙鞋])/gu],
  ["gai2", /偈/gu],
  ["gaau3", /(?<=瞓[多晏咗緊][^，。！？]{0,2})覺(?!得)/gu],
  ["soeng1", /相(?=關)/gu],
  ["ding6", /(?<=圓)定/gu],
  ["long6", /晾/gu],
  ["ngaam1", /啱/gu],
  ["waa2", /畫(?=冊)/gu],
  ["leng5", /(?<=衫|有)領(?![取獎導])/gu],
  ["kaa1", /卡(?=[住咗])/gu],
  ["gun1", /(?<=新)冠/gu],
  ["nei1", /匿(?!名)/gu],
  ["ze1", /(?<=[王李陳張高黃何林周吳劉鄭梁胡許馮霞芳珍玲])姐/gu],
  ["kim2", /(?<=[大隻把支])鉗/gu],
  ["dou3", /妒/gu],
  ["lo2", /(?<=阿)羅/gu],
  ["laam2", /(?<=[個隻])籃(?![球子])/gu],
  ["dyut1", /嘟(?=嘴|起|圓|嘟)/gu],
  ["sing1", /(?<=揚)聲/gu],
  ["caat2", /(?<=用|[把支枝])刷(?=[洗擦]|(?!\p{Script=Han}))/gu],
  ["man4", /文(?=字)/gu],
  ["gam3", /咁(?=親切|和氣|隨和|隨便)/gu],
  ["dong3", /(?<=都)當/gu],
  ["paak2", /(?<=色|用|球|塊)拍(?![手門照])/gu],
  ["daap1", /嗒/gu],
];
