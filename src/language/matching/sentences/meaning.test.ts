import { expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { compareSentences, hasOtherMeaning, isMisread, type Likeness } from "./meaning";

test.each<[target: string, said: string, likeness: Likeness, lang?: TrainingLanguage]>([
  // A recognizer's spelling, digits and small words are none of the learner's.
  ["我先洗澡，再睡觉。", "我先洗澡在睡觉", "same"],
  ["爷爷种的花开了。", "爷爷种得花开啦", "same"],
  ["我想喝一杯热茶。", "我想喝杯热茶", "same"],
  ["星期六下午两点半复查", "周六下午14:30复查", "same"],
  ["房租三千五百块", "房租3,500块", "same"],
  ["昨天晚上我没睡好", "昨晚我没睡好", "same"],
  ["早上我喝牛奶", "我早上喝牛奶", "same"],
  ["外面下雨了，带把伞", "外面下雨了带把雨伞", "same"],
  ["阿媽喺廚房煲緊湯。", "阿媽係廚房煲湯", "same", "cantonese"],
  ["隻貓瞓咗喺梳化度。", "隻貓訓左係梳化", "same", "cantonese"],
  ["將啲報紙放喺枱面。", "將D報紙放係檯面", "same", "cantonese"],
  ["你食咗藥未呀？", "你食左藥未", "same", "cantonese"],
  ["我哋搭巴士去", "我哋搭bus去", "same", "cantonese"],
  ["你吃过药了吗？", "你吃过药了？", "same"],
  ["有没有热水", "有热水吗", "same"],
  ["请扶我一下", "请扶一扶我", "same"],
  ["我买了三本书", "我买了三支书", "same"],
  ["这条裤子一百二十块", "这条裤子一百二块", "same"],
  // How much so, how politely, and for oneself make no other sentence.
  ["嗓子很干", "嗓子好干", "same"],
  ["房间有点冷", "房间真冷", "same"],
  ["请把空调关小一点", "麻烦把空调关小点儿", "same"],
  ["放点音乐吧", "给我放点音乐吧", "same"],
  ["想躺一下", "我想躺一下", "same"],
  ["加条被子", "加床被子", "same"],
  ["吃完晚饭去楼下散步", "吃了晚饭，去楼下散散步", "same"],
  ["关上窗户", "把窗户关上", "same"],
  ["坐公交车", "坐公交", "same"],
  ["请你说慢一点好吗", "麻烦说慢点儿行吗", "same"],
  ["每日食完晏我都瞓半個鐘", "每日食完晏，我都會瞓半個鐘頭", "same", "cantonese"],
  ["我講嘢比較慢請你等等我", "我講嘢慢，你等等我呀", "same", "cantonese"],
  ["可唔可以幫我斟杯熱水呀", "唔該同我斟杯熱水", "same", "cantonese"],
  ["嗓子很干", "嗓子不干", "opposed"],
  // However small a word is, one is no sentence; nor is a long talk with all of them in it.
  ["他是我的", "他", "part"],
  ["我想睡觉", "我想睡觉，".repeat(7), "changed"],
  // The time may stand anywhere, a word begun twice is the same word, and one syllable more makes no other.
  ["下午带我去剪头发", "带我去剪头发，下午", "same"],
  ["我肚餓喇", "餓喇，我肚", "same", "cantonese"],
  ["我刷过牙了", "老，我刷过牙了", "same"],
  ["放点音乐吧", "给他放点音乐吧", "changed"],
  ["给我一支笔", "给我一张纸", "changed"],
  ["谢谢你帮我", "谢谢你", "part"],
  ["心情就好了", "心情就坏了", "opposed"],
  ["好想你", "好想他", "opposed"],
  ["请把轮椅推近一点我要坐", "请把椅子推近一点我要坐", "changed"],
  // Another word is another sentence, however many others agree.
  ["外面下雨了，记得带伞", "外面下雪了，记得带伞", "changed"],
  ["我把钥匙忘在家里了", "我把钥匙忘在车里了", "changed"],
  ["我想吃面", "我想吃面包", "changed"],
  ["等𨋢嗰陣食麵", "等𨋢嗰陣食麵包", "changed", "cantonese"],
  ["今日係我六十歲生日", "今日係我老公六十歲生日", "changed", "cantonese"],
  ["你吃过药了吗？", "你吃过药了", "changed"],
  ["我先洗澡，再睡觉", "我先睡觉，再洗澡", "changed"],
  ["我有两个女儿一个儿子", "我有一个女儿两个儿子", "opposed"],
  ["这条裤子一百零二块", "这条裤子一百二块", "opposed"],
  ["我住二十一楼", "我住二十楼", "opposed"],
  ["下午我喝牛奶", "早上我喝牛奶", "opposed"],
  ["我洗碗", "我洗", "part"],
  ["我想洗碗", "我想洗杯", "changed"],
  ["你食咗飯未", "你食咗飯", "changed", "cantonese"],
  ["银行下午五点半下班", "银行下午五点下班", "opposed"],
  ["呢度有冇位坐呀？", "呢度冇位坐喇", "opposed", "cantonese"],
  ["热牛奶", "牛奶", "part"],
  ["我每天早上去公园散步", "我每天去公园散步", "part"],
  ["唔緊要", "唔", "part", "cantonese"],
  ["唔緊要", "對唔住", "changed", "cantonese"],
  ["對唔住", "唔緊要", "changed", "cantonese"],
  // A syllable that got lost makes no other word, a lost number or denial does.
  ["左腿比昨天有力气", "左腿比天有力气", "part"],
  ["星期六下午孙女来医院看我", "星期六下午女来医院看我", "part"],
  ["星期六下午孙女来医院看我", "星期下午孙女来医院看我", "changed"],
  ["我每天认五个新字", "我每天认个新字", "opposed"],
  ["今天头不晕了", "今天头晕了", "opposed"],
  ["帮我一下", "帮他我一下", "changed"],
  // What is done with a thing stands before it or after it, a time anywhere; but a pie is no apple.
  ["先把米洗干净，再放进锅里煮", "先洗米再放进锅里煮", "part"],
  ["我把牛奶放进冰箱里", "我冰箱放进牛奶里", "changed"],
  ["妈妈今晚给大家做饭", "今晚妈妈给大家做饭", "same"],
  ["睡半个小时", "睡半个钟头", "same"],
  ["我想吃苹果", "我想吃苹果派", "changed"],
])("%s, said as %s, is %s", (target, said, likeness, lang = "mandarin") => {
  expect(compareSentences(target, said, lang)).toBe(likeness);
});

test.each([
  ["我想吃面条", "我不想吃面条", true],
  ["请把声音开小一点", "请把声音开大一点", true],
  ["右手抬高的时候肩膀会疼", "左手抬高的时候肩膀会疼", true],
  ["每天练习十分钟发音", "每天练习二十分钟发音", true],
  ["儿子出差了晚上会打电话来", "女儿出差了晚上会打电话来", true],
  ["爸爸给妈妈做饭", "妈妈给爸爸做饭", true],
  ["朝早太陽喺東邊出嚟", "夜晚太陽喺東邊出嚟", true],
  ["佢去咗買餸", "佢去咗賣餸", true],
  ["他去买菜了", "她去买菜了", false],
  ["两个老人坐着聊天", "2个老人坐着聊天", false],
  ["手機冇電要叉電", "手机没有电要叉电", false],
  ["能不能帮我倒一杯热水", "能帮我倒杯热水", false],
  ["早上我喝牛奶", "我早上喝牛奶", false],
  ["别难过，我陪你", "我陪你", false],
])("%s, said as %s, has another meaning: %s", (target, said, isOther) => {
  expect(hasOtherMeaning(target, said, "mandarin")).toBe(isOther);
});

test.each([
  ["我想吃苹果", "苹果", false],
  ["我想吃苹果", "我想吃苹果我天天都想吃", false],
  ["爷爷在公园里散步", "去公园玩", false],
  ["妈妈在做饭", "妈妈在厨房做饭", false],
  ["两个孩子在玩", "两个小孩在玩", false],
  ["洗右手", "洗左手", true],
  ["我想吃苹果", "我想买苹果", true],
  ["我想吃葡萄", "我想种葡萄", true],
  ["我喜欢牛", "我喜欢喝牛奶", true],
  ["早上太阳从东边升起", "早上太阳从西边升起", true],
  ["先把米放进锅里煮", "先把碗放进锅里煮", true],
  ["学生在学校打篮球", "老师在学校踢足球", true],
  ["穿上裤子", "脱了裤子", true],
])("%s, read as %s, is misread: %s", (target, said, isOther) => {
  expect(isMisread(target, said, "mandarin")).toBe(isOther);
});
