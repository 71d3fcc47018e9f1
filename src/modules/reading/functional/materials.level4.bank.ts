/*
 * Holds the eleven texts of level 4: letters, bills, notices and the like, where the answer takes
 * a condition, a sum or a choice between similar details. Unlike the rows of levels 1 to 3, which
 * give the place of the right answer, each entry spells out the answer itself in both languages.
 * The bank numbers level 4 from 67 by place in the list and starts over until 22 are filled, so
 * the first text is 67 and again 78. Moving or inserting an entry therefore shifts the ids after
 * it, and with them the pictures, which are tied to ids.
 */
import type { FunctionalReadingMaterial } from "./types";

/**
 * Each right answer must match one of its options character for character, in both languages. The
 * figures have to agree as well: 56 + 214 - 20 = 250 for the utility bill, with 270 as the
 * tempting total before the credit, and 180 + 90 + 50 = 320 for the cleaning bill before the
 * discount of 32. The fish at 78 stays under 100, so delivery costs 10. Line breaks inside the
 * backticks belong to the text, so indenting those lines would add spaces to it. The level is what
 * sets are filtered by, while the id comes from the place.
 */
export const LEVEL_4_MATERIALS: readonly FunctionalReadingMaterial[] = [
  {
    level: 4,
    scenario: "email",
    scenarioLabel: "正式邮件",
    scenarioLabelHant: "正式電郵",
    material: `发件人：信用卡中心
主题：6月信用卡账单

王女士：
您好！您的6月账单已出。
本期应还：¥1,260
最低还款：¥126
最后还款日：7月18日
晚还会产生利息，建议全部还清。`,
    materialHant: `寄件人：信用卡中心
主旨：6月信用卡月結單

王女士：
你好！你的6月份月結單已備妥。
本期結欠：$1,260
最低還款額：$126
到期還款日：7月18日
逾期還款須付利息，建議全數清還。`,
    question: "最晚哪天要还款？",
    questionHant: "最遲邊日要還款？",
    options: ["6月18日", "7月8日", "7月18日", "8月17日"],
    optionsHant: ["6月18日", "7月8日", "7月18日", "8月17日"],
    correctAnswer: "7月18日",
    correctAnswerHant: "7月18日",
  },
  {
    level: 4,
    scenario: "bill",
    scenarioLabel: "水电账单",
    scenarioLabelHant: "水電賬單",
    material: `水电账单（5月）
水费 ¥56
电费 ¥214
合计：¥270
上月多付 -¥20
本月应付：¥250
请在6月15日前付款，可以用手机付，也可以到便利店付。`,
    materialHant: `水電賬單（5月）
水費 $56
電費 $214
合計：$270
上月多付 -$20
本月應付：$250
請於6月15日前繳費，可用手機繳付，亦可到便利店繳付。`,
    question: "这个月实际要付多少钱？",
    questionHant: "呢個月實際要畀幾多錢？",
    options: ["¥214", "¥250", "¥270", "¥290"],
    optionsHant: ["$214", "$250", "$270", "$290"],
    correctAnswer: "¥250",
    correctAnswerHant: "$250",
  },
  {
    level: 4,
    scenario: "notice",
    scenarioLabel: "社区通知",
    scenarioLabelHant: "屋苑通知",
    material: `社区通知

本周六上午9点到12点，中心花园回收旧家电、旧家具。
1. 请把东西搬到花园门口。
2. 玻璃请用旧报纸包好。
3. 不收旧衣服和旧书。
搬不动的，请打电话给物业，我们上门来搬。`,
    materialHant: `屋苑通告

本星期六上午9時至12時，中央花園回收舊電器及舊傢俬。
1. 請將物品搬到花園門口。
2. 玻璃請用舊報紙包好。
3. 不收舊衣物及舊書。
如搬運有困難，請致電管理處，職員會上門協助。`,
    question: "哪样东西不回收？",
    questionHant: "邊樣嘢唔收？",
    options: ["旧电视", "旧桌子", "旧衣服", "旧冰箱"],
    optionsHant: ["舊電視", "舊枱", "舊衫", "舊雪櫃"],
    correctAnswer: "旧衣服",
    correctAnswerHant: "舊衫",
  },
  {
    level: 4,
    scenario: "notice",
    scenarioLabel: "公交调整通知",
    scenarioLabelHant: "巴士調整通知",
    material: `公交调整通知

因道路施工，18路公交车从5月8日起改线2周。
中山路站、菜市场站暂停使用。
请乘客到公园路站上车。
末班车提前到21:00。`,
    materialHant: `巴士調整通知

因道路工程，18號巴士由5月8日起改道2星期。
中山道站、街市站暫停使用。
請乘客到公園道站上車。
尾班車提早至21:00。`,
    question: "改线时应该在哪站上车？",
    questionHant: "改道嗰陣應該喺邊個站上車？",
    options: ["中山路站", "公园路站", "菜市场站", "火车站"],
    optionsHant: ["中山道站", "公園道站", "街市站", "火車站"],
    correctAnswer: "公园路站",
    correctAnswerHant: "公園道站",
  },
  {
    level: 4,
    scenario: "email",
    scenarioLabel: "课程邮件",
    scenarioLabelHant: "課程電郵",
    material: `发件人：社区学院
主题：书法班开课通知

陈女士：
您报名的书法班9月6日（周一）开课。
时间：每周一上午10点到11点半
地点：文化中心3楼
请自己带毛笔，墨和纸由我们准备。`,
    materialHant: `寄件人：社區學院
主旨：書法班開課通知

陳女士：
你報讀的書法班將於9月6日（星期一）開課。
時間：逢星期一上午10時至11時半
地點：文化中心3樓
請自備毛筆，墨和紙由我們準備。`,
    question: "陈女士要自己带什么？",
    questionHant: "陳女士要自己帶乜嘢？",
    options: ["墨", "毛笔", "纸", "书桌"],
    optionsHant: ["墨", "毛筆", "紙", "書枱"],
    correctAnswer: "毛笔",
    correctAnswerHant: "毛筆",
  },
  {
    level: 4,
    scenario: "bill",
    scenarioLabel: "服务费用清单",
    scenarioLabelHant: "服務費用清單",
    material: `家政服务费用清单
擦窗 2小时 ¥180
清洁厨房 1小时 ¥90
清洁用品 ¥50
小计：¥320
会员优惠 -¥32
应付：¥288
付款方式：做完后付款`,
    materialHant: `家居清潔費用清單
抹窗 2小時 $180
清潔廚房 1小時 $90
清潔用品 $50
小計：$320
會員折扣 -$32
應付：$288
付款方式：完工後付款`,
    question: "没有优惠的话要付多少？",
    questionHant: "如果冇折扣要畀幾多錢？",
    options: ["¥180", "¥288", "¥320", "¥352"],
    optionsHant: ["$180", "$288", "$320", "$352"],
    correctAnswer: "¥320",
    correctAnswerHant: "$320",
  },
  {
    level: 4,
    scenario: "label",
    scenarioLabel: "设备说明书",
    scenarioLabelHant: "設備說明書",
    material: `取暖器使用说明
1. 放在平地上，离墙1米以上。
2. 插上电源，按下开关。
3. 转动旋钮，调节温度。
注意：
不要在上面晾衣服。
取暖器倒下时，会自动断电。`,
    materialHant: `暖爐使用說明
1. 放在平地上，離牆1米以上。
2. 接上電源，按下開關。
3. 轉動旋鈕，調校溫度。
注意：
請勿在暖爐上晾衫。
暖爐翻倒時，會自動斷電。`,
    question: "取暖器倒下时会怎样？",
    questionHant: "部暖爐冧低會點？",
    options: ["温度升高", "自动断电", "响起音乐", "继续加热"],
    optionsHant: ["溫度升高", "自動斷電", "響起音樂", "繼續發熱"],
    correctAnswer: "自动断电",
    correctAnswerHant: "自動斷電",
  },
  {
    level: 4,
    scenario: "sms",
    scenarioLabel: "短信",
    scenarioLabelHant: "短訊",
    material:
      "维修部：王阿姨您好，师傅明天上午10点来修洗衣机，大约要1小时。请先拿出里面的衣服，再关上水龙头。想改时间，请在今晚8点前回复。",
    materialHant:
      "維修部：王太你好，師傅聽朝10點上嚟整洗衣機，大約要1個鐘。麻煩你攞晒入面啲衫出嚟先，再閂埋水喉。想改時間，請喺今晚8點前覆我哋。",
    question: "师傅来之前要做什么？",
    questionHant: "師傅嚟之前要做乜？",
    options: ["打开水龙头", "拿出衣服", "准备零件", "搬走洗衣机"],
    optionsHant: ["打開水喉", "攞啲衫出嚟", "準備零件", "搬走洗衣機"],
    correctAnswer: "拿出衣服",
    correctAnswerHant: "攞啲衫出嚟",
  },
  {
    level: 4,
    scenario: "notice",
    scenarioLabel: "预约规则",
    scenarioLabelHant: "預約規則",
    material: `活动室预约规则

1. 提前3天打电话预约。
2. 每次最多用2小时。
3. 迟到15分钟以上，预约取消。
4. 来不了，请提前1天告诉我们。
5. 用完请关灯、关空调。`,
    materialHant: `活動室預約規則

1. 請提早3日致電預約。
2. 每次最多使用2小時。
3. 遲到15分鐘以上，預約取消。
4. 如未能前來，請提早1日通知我們。
5. 用後請關燈、關冷氣。`,
    question: "迟到20分钟会怎样？",
    questionHant: "遲到20分鐘會點？",
    options: ["要多付钱", "预约取消", "时间延长", "换小房间"],
    optionsHant: ["要畀多啲錢", "預約取消", "時間延長", "換細房"],
    correctAnswer: "预约取消",
    correctAnswerHant: "預約取消",
  },
  {
    level: 4,
    scenario: "email",
    scenarioLabel: "报名邮件",
    scenarioLabelHant: "報名電郵",
    material: `张先生：
您已报名5月16日的海边一日游。
集合：早上7点半，社区中心门口
费用：¥120，包括车费和午餐
请带身份证和帽子。
5月10日前取消，全部退款；之后取消，不退款。
活动组 小林`,
    materialHant: `張先生：
你已報名參加5月16日的海邊一日遊。
集合：早上7時半，社區中心門口
費用：$120，包括車費和午餐
請帶身份證和帽。
5月10日前取消，全數退款；其後取消，恕不退款。
活動組 小林`,
    question: "哪天取消可以退款？",
    questionHant: "邊日取消可以攞返錢？",
    options: ["5月8日", "5月12日", "5月14日", "5月16日"],
    optionsHant: ["5月8日", "5月12日", "5月14日", "5月16日"],
    correctAnswer: "5月8日",
    correctAnswerHant: "5月8日",
  },
  {
    level: 4,
    scenario: "menu",
    scenarioLabel: "订餐菜单",
    scenarioLabelHant: "訂餐餐牌",
    material: `家常菜订餐单
番茄炒蛋 ¥42
清蒸鱼 ¥78
炒青菜 ¥36
白饭 ¥8
满¥100免送餐费，不满¥100收¥10。
午餐请在上午11点前订。`,
    materialHant: `住家菜訂餐單
番茄炒蛋 $42
清蒸魚 $78
炒菜心 $36
白飯 $8
滿$100免送餐費，未滿$100收$10。
午餐請於上午11時前落單。`,
    question: "只点清蒸鱼，送餐费多少？",
    questionHant: "淨係叫清蒸魚，送餐費幾多？",
    options: ["¥8", "¥10", "¥36", "¥100"],
    optionsHant: ["$8", "$10", "$36", "$100"],
    correctAnswer: "¥10",
    correctAnswerHant: "$10",
  },
];
