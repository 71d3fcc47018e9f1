import type { MaterialRow } from "./rows";

/** Half a page of everyday paper; the question asks for a detail. */
export const LEVEL_3_MATERIALS: readonly MaterialRow[] = [
  {
    scenario: "menu",
    answer: 1,
    mandarin: {
      label: "餐厅菜单",
      material: `商务午餐
A餐：红烧鱼、米饭 ¥48
B餐：牛肉面、凉菜 ¥45
C餐：宫保鸡丁、米饭 ¥42
供应到下午2点半`,
      question: "吃牛肉面的套餐多少钱？",
      options: ["¥48", "¥45", "¥42"],
    },
    cantonese: {
      label: "餐廳餐牌",
      material: `午市套餐
A餐：叉燒飯、例湯 $48
B餐：牛肉麵、奶茶 $45
C餐：魚片粥、油菜 $42
供應至下午2時半`,
      question: "有牛肉麵嗰個餐幾多錢？",
      options: ["$48", "$45", "$42"],
    },
  },
  {
    scenario: "sms",
    answer: 1,
    mandarin: {
      label: "短信",
      material: "小美：妈，我买了明天上午10点的火车票，下午2点到站。不用来接，我自己打车回家。",
      question: "小美到站后怎么回家？",
      options: ["坐公交车", "打车", "妈妈去接"],
    },
    cantonese: {
      label: "短訊",
      material: "阿美：阿媽，我買咗聽朝10點嘅火車飛，下晝2點到站。唔使嚟接，我自己搭的士返屋企。",
      question: "阿美到站之後點返屋企？",
      options: ["搭巴士", "搭的士", "阿媽去接"],
    },
  },
  {
    scenario: "label",
    answer: 0,
    mandarin: {
      label: "工具说明",
      material: `手电筒使用方法
1. 拧开后盖，装入2节电池
2. 按住开关3秒，灯就亮
3. 长期不用，请取出电池`,
      question: "开关要按住多久？",
      options: ["3秒", "2秒", "10秒"],
    },
    cantonese: {
      label: "工具說明",
      material: `電筒使用方法
1. 扭開尾蓋，放入2粒電芯
2. 按住開關掣3秒，燈就會着
3. 長期不用，請取出電芯`,
      question: "個開關掣要撳住幾耐？",
      options: ["3秒", "2秒", "10秒"],
    },
  },
  {
    scenario: "email",
    answer: 1,
    mandarin: {
      label: "邮件",
      material: `主题：周六爬山
大家好！
周六早上8点在公园东门集合，请带水和帽子。
如果下雨，改到周日。
老李`,
      question: "周六下雨的话，哪天去？",
      options: ["周五", "周日", "不去了"],
    },
    cantonese: {
      label: "電郵",
      material: `主旨：星期六行山
大家好！
星期六朝早8點喺公園東門集合，記得帶水同帽。
如果落雨，就改做星期日。
阿李`,
      question: "星期六落雨嘅話，邊日去？",
      options: ["星期五", "星期日", "唔去喇"],
    },
  },
  {
    scenario: "notice",
    answer: 0,
    mandarin: {
      label: "小区通知",
      material: `小区通知

周三上午9点到11点，花园灭蚊。
请关好窗户，不要到花园散步。
物业服务中心`,
      question: "灭蚊时不要去哪里？",
      options: ["花园", "停车场", "服务中心"],
    },
    cantonese: {
      label: "屋苑通知",
      material: `屋苑通告

星期三上午9時至11時，花園進行滅蚊。
請關好窗戶，切勿到花園散步。
管理處`,
      question: "滅蚊嗰陣唔好去邊？",
      options: ["花園", "停車場", "管理處"],
    },
  },
  {
    scenario: "bill",
    answer: 1,
    mandarin: {
      label: "网购订单",
      material: `网购订单
保温杯 1个 ¥68
毛巾 2条 ¥30
运费 ¥8
优惠 -¥6
实付：¥100`,
      question: "最后付了多少钱？",
      options: ["¥68", "¥100", "¥106"],
    },
    cantonese: {
      label: "網購訂單",
      material: `網購訂單
保溫杯 1個 $68
毛巾 2條 $30
運費 $8
優惠 -$6
實付：$100`,
      question: "最後畀咗幾多錢？",
      options: ["$68", "$100", "$106"],
    },
  },
  {
    scenario: "notice",
    answer: 0,
    mandarin: {
      label: "公交通知",
      material: `26路公交车
首班车：6:00
末班车：22:30
每10分钟一班
周日末班车提前到21:30`,
      question: "周日最后一班车几点开？",
      options: ["21:30", "22:30", "6:00"],
    },
    cantonese: {
      label: "巴士通知",
      material: `26號巴士
頭班車：6:00
尾班車：22:30
每10分鐘一班
星期日尾班車提早至21:30`,
      question: "星期日尾班車幾點開？",
      options: ["21:30", "22:30", "6:00"],
    },
  },
  {
    scenario: "email",
    answer: 1,
    mandarin: {
      label: "正式邮件",
      material: `发件人：市图书馆
主题：读书会改期

李先生：
您好！周五的读书会改到下周一下午3点，地点不变。`,
      question: "读书会改到什么时候？",
      options: ["周五下午", "下周一下午", "下周一上午"],
    },
    cantonese: {
      label: "正式電郵",
      material: `寄件人：公共圖書館
主旨：讀書會改期

李先生：
你好！星期五的讀書會改於下星期一下午3時舉行，地點不變。`,
      question: "讀書會改咗去幾時？",
      options: ["星期五下晝", "下星期一下晝", "下星期一朝早"],
    },
  },
  {
    scenario: "menu",
    answer: 0,
    mandarin: {
      label: "水果价目表",
      material: `水果价目表（每斤）
香蕉 ¥5
葡萄 ¥15
西瓜 ¥3
苹果 ¥8
满¥50，减¥5`,
      question: "每斤最便宜的是什么？",
      options: ["西瓜", "葡萄", "香蕉"],
    },
    cantonese: {
      label: "水果價目表",
      material: `水果價目表（每斤）
香蕉 $5
提子 $15
西瓜 $3
蘋果 $8
買滿$50，減$5`,
      question: "邊種生果每斤最平？",
      options: ["西瓜", "提子", "香蕉"],
    },
  },
  {
    scenario: "sms",
    answer: 1,
    mandarin: {
      label: "短信",
      material: "气象台：明天下午有大雨，气温降到18度。出门请带伞，不要在大树下躲雨。",
      question: "大雨什么时候来？",
      options: ["今天晚上", "明天下午", "明天上午"],
    },
    cantonese: {
      label: "短訊",
      material: "天文台：明日下午有大雨，氣溫降至18度。外出請帶傘，切勿在大樹下避雨。",
      question: "幾時會落大雨？",
      options: ["今晚", "聽日下晝", "聽日朝早"],
    },
  },
  {
    scenario: "label",
    answer: 1,
    mandarin: {
      label: "课程卡",
      material: `太极班
时间：每周二、周四上午9点
地点：社区中心2楼
老师：王老师
请穿运动鞋`,
      question: "一个星期上几次课？",
      options: ["1次", "2次", "4次"],
    },
    cantonese: {
      label: "課程卡",
      material: `太極班
時間：逢星期二、四上午9時
地點：社區中心2樓
導師：王老師
請穿運動鞋`,
      question: "一個星期上幾多堂？",
      options: ["1堂", "2堂", "4堂"],
    },
  },
];
