import { expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { compareSentences, hasOtherMeaning, type Likeness } from "./meaning";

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
