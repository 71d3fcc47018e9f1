import type { WritingPrompt } from "./types";

/** Questions that everybody can answer, living alone or not, working or not. The hint tells how much to write. */
// biome-ignore format: a text a line
export const WRITING_FREE_PROMPTS: Readonly<Record<number, readonly WritingPrompt[]>> = {
  1: [
    { zh: "请问你姓什么？", zhHant: "請問你貴姓？", hint: "写一两个字", hintHant: "寫一兩個字" },
    { zh: "今天星期几？", zhHant: "今日星期幾？", hint: "写一个字", hintHant: "寫一個字" },
    { zh: "早饭吃了什么？", zhHant: "早餐食咗咩？", hint: "写一个词", hintHant: "寫一個詞" },
    { zh: "家里谁会做饭？", zhHant: "屋企邊個識煮飯？", hint: "写一个词", hintHant: "寫一個詞" },
    { zh: "你家在几楼？", zhHant: "你屋企喺幾樓？", hint: "写一两个字", hintHant: "寫一兩個字" },
    { zh: "今天天气怎么样？", zhHant: "今日天氣點樣呀？", hint: "写一两个字", hintHant: "寫一兩個字" },
    { zh: "现在是什么季节？", zhHant: "而家係咩季節？", hint: "写一两个字", hintHant: "寫一兩個字" },
    { zh: "你喜欢什么颜色？", zhHant: "你鍾意咩顏色？", hint: "写一个词", hintHant: "寫一個詞" },
  ],
  2: [
    { zh: "你喜欢吃什么水果？", zhHant: "你鍾意食咩生果？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "你今天穿了什么？", zhHant: "你今日着咗咩衫？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "你家里有哪些家具？", zhHant: "你屋企有啲咩傢俬？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "起床以后先做什么？", zhHant: "起身之後先做咩？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "你喜欢看什么节目？", zhHant: "你鍾意睇咩節目？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "去超市想买什么？", zhHant: "去超市想買啲咩？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "你想给谁打电话？", zhHant: "你想打電話畀邊個？", hint: "写一两个词", hintHant: "寫一兩個詞" },
    { zh: "见到邻居怎么打招呼？", zhHant: "見到鄰居點打招呼？", hint: "写一句话", hintHant: "寫一句說話" },
  ],
  3: [
    { zh: "今天你做了哪些事？", zhHant: "今日你做咗啲咩？", hint: "写一两句话", hintHant: "寫一兩句說話" },
    { zh: "介绍你的一位亲人或朋友", zhHant: "介紹你一位親人或者朋友", hint: "写一两句话", hintHant: "寫一兩句說話" },
    { zh: "你周末喜欢做什么？", zhHant: "你週末鍾意做啲咩？", hint: "写一两句话", hintHant: "寫一兩句說話" },
    { zh: "你最喜欢哪个季节？为什么？", zhHant: "你最鍾意邊個季節？點解？", hint: "写一两句话", hintHant: "寫一兩句說話" },
    { zh: "你家附近有什么商店？", zhHant: "你屋企附近有啲咩舖頭？", hint: "写一个完整的句子", hintHant: "寫一句完整嘅句子" },
    { zh: "最近有什么开心的事？", zhHant: "最近有咩開心事？", hint: "写一两句话", hintHant: "寫一兩句說話" },
    { zh: "请朋友来喝茶，你怎么说？", zhHant: "約朋友飲茶，你會點講？", hint: "写一个完整的句子", hintHant: "寫一句完整嘅句子" },
    { zh: "朋友过生日，你对他说什么？", zhHant: "朋友生日，你會同佢講咩？", hint: "写一个完整的句子", hintHant: "寫一句完整嘅句子" },
  ],
  4: [
    { zh: "你的一天是怎么过的？", zhHant: "你一日係點樣過㗎？", hint: "写三到五句话", hintHant: "寫三至五句說話" },
    { zh: "你的房间是什么样子的？", zhHant: "你間房係點樣㗎？", hint: "写三到五句话", hintHant: "寫三至五句說話" },
    { zh: "介绍你最喜欢的一个地方", zhHant: "介紹一個你最鍾意嘅地方", hint: "写三到五句话", hintHant: "寫三至五句說話" },
    { zh: "你家附近的公园是什么样的？", zhHant: "你屋企附近嘅公園係點樣㗎？", hint: "写几句话", hintHant: "寫幾句說話" },
    { zh: "过年的时候家里做些什么？", zhHant: "過年嗰陣屋企會做啲咩？", hint: "写几句话", hintHant: "寫幾句說話" },
    { zh: "怎么泡一杯茶？", zhHant: "點樣沖一杯茶？", hint: "把每一步写出来", hintHant: "將每一步寫出嚟" },
    { zh: "你最拿手的菜怎么做？", zhHant: "你最拿手嗰味餸點整？", hint: "把每一步写出来", hintHant: "將每一步寫出嚟" },
    { zh: "从你家怎么去超市？", zhHant: "由你屋企點去超市？", hint: "把要走的路写出来", hintHant: "將要行嘅路寫出嚟" },
  ],
  5: [
    { zh: "写一件让你难忘的开心事", zhHant: "寫一件令你難忘嘅開心事", hint: "尽量多写一些", hintHant: "盡量寫多啲" },
    { zh: "给老朋友写一封信", zhHant: "寫一封信畀老朋友", hint: "至少写五句话", hintHant: "最少寫五句說話" },
    { zh: "写你小时候住的地方", zhHant: "寫你細個嗰陣住嘅地方", hint: "写得越详细越好", hintHant: "寫得越詳細越好" },
    { zh: "写一次难忘的旅行", zhHant: "寫一次難忘嘅旅行", hint: "尽量多写一些", hintHant: "盡量寫多啲" },
    { zh: "写一次热闹的家庭聚会", zhHant: "寫一次熱鬧嘅家庭聚會", hint: "写得越详细越好", hintHant: "寫得越詳細越好" },
    { zh: "介绍你最喜欢的一部电影", zhHant: "介紹你最鍾意嘅一套戲", hint: "至少写五句话", hintHant: "最少寫五句說話" },
    { zh: "你理想的一天是什么样的？", zhHant: "你理想嘅一日係點樣㗎？", hint: "尽量多写一些", hintHant: "盡量寫多啲" },
    { zh: "写一位帮助过你的人", zhHant: "寫一位幫過你嘅人", hint: "至少写五句话", hintHant: "最少寫五句說話" },
  ],
};
