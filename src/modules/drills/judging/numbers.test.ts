/*
 * Checks which spoken numbers count as the answer, in digits or words and in either script. The
 * shape of the answer decides how it is compared: a series, a count with or without its thing, or
 * a time or date. The second table repeats times in Cantonese, where a bare number after the hour
 * means something else.
 */
import { expect, test } from "vitest";
import { saysNumbers } from "./numbers";

/**
 * The mark 、 makes this a series: the answer is split there, and a single part would be read as a
 * time.
 */
const TO_TEN = "1、2、3、4、5、6、7、8、9、10";

// For a count the last number decides, so 三个……四个 is four, unless counting aloud is heard, which
// must then run up to the answer. 12 contains 1 and 2 but is not counting to two. 兩隻 has the right
// number, but single things are no pairs. 1:15 becomes 1点15分, which is not 11点5分 although the
// digits agree.
test.each([
  { answer: TO_TEN, said: "一二三四五六七八九十", right: true },
  { answer: TO_TEN, said: "12345678910。", right: true },
  { answer: TO_TEN, said: "1, 2, 3, 4, 5, 6, 7, 8, 9, 10", right: true },
  { answer: TO_TEN, said: "一二三四五七八九十", right: false },
  { answer: "20、19、18、17、16、15", said: "二十十九十八十七十六十五", right: true },
  { answer: "20、19、18、17、16、15", said: "廿 十九 十八 十七 十六 十五", right: true },
  { answer: "11月11日", said: "11月12日", right: false },
  { answer: "11月11日", said: "十一月十一号", right: true },
  { answer: "11月11日", said: "十一月十一號", right: true },
  { answer: "2點30分", said: "兩點半", right: true },
  { answer: "2点5分", said: "两点零五分", right: true },
  { answer: "11点5分", said: "1:15", right: false },
  { answer: "5点0分", said: "五点整", right: true },
  { answer: "1、3、0、7、4、0、1、8、2", said: "幺三零七四零幺八二", right: true },
  { answer: "1、3、0、7、4、0、1、8、2", said: "130740182", right: true },
  { answer: "2双袜子", said: "两双袜子", right: true },
  { answer: "2雙襪子", said: "三雙襪子", right: false },
  { answer: "4支铅笔", said: "四支", right: true },
  { answer: "4支铅笔", said: "四", right: true },
  { answer: "4支铅笔", said: "四根笔", right: true },
  { answer: "4支铅笔", said: "一二三四，四支铅笔", right: true },
  { answer: "4支铅笔", said: "四本书", right: false },
  { answer: "4支铅笔", said: "44支", right: false },
  { answer: "2雙襪子", said: "兩隻", right: false },
  { answer: "1、2、3、4", said: "一，二……一，二，三，四", right: true },
  { answer: "1、2、3、4", said: "一二四，一二三四", right: true },
  { answer: "1、2、3、4", said: "一二三四，一二三五", right: false },
  { answer: "3、4、5、6", said: "一二三四五六", right: false },
  { answer: "1、3、0、7、4、0、1、8、2", said: "一三零，一三零七四零一八二", right: true },
  { answer: "8点15分", said: "八点一刻", right: true },
  { answer: "8点45分", said: "八点一刻", right: false },
  { answer: "1把牙刷", said: "一本书", right: false },
  { answer: "1把牙刷", said: "一", right: true },
  { answer: "4个杯子", said: "这里一共有四个杯子", right: true },
  { answer: "4个杯子", said: "三个……四个", right: true },
  { answer: "4个杯子", said: "四，四个", right: true },
  { answer: "4支铅笔", said: "一，二……一，二，三，四", right: true },
  { answer: "4支铅笔", said: "一，二，三，四，五", right: false },
  { answer: "2双袜子", said: "一，二", right: true },
  { answer: "2双袜子", said: "12", right: false },
  { answer: "7把椅子", said: "七張凳", right: true },
  { answer: "9把湯匙", said: "九隻匙羹", right: true },
  { answer: "3只小猫", said: "三隻貓仔", right: true },
  { answer: "3只小猫", said: "三只狗", right: false },
  { answer: "7、8", said: "七八，七八", right: true },
  { answer: "7、8", said: "七八七", right: false },
  { answer: "1", said: "11", right: false },
  { answer: "7、8", said: "", right: false },
])("$said for $answer: $right", ({ answer, said, right }) => {
  expect(saysNumbers([answer], said)).toBe(right);
});

// After the hour a bare number counts steps of five minutes: 四 is 4 × 5 = 20, and 十 is 50, not 10.
// With 分 it means minutes again, so 五點十分 is ten past. 三個骨 are three quarters, 45 minutes.
test.each([
  { answer: "5點20分", said: "五點四", right: true },
  { answer: "5點20分", said: "五點四個字", right: true },
  { answer: "5點10分", said: "五點兩個字", right: true },
  { answer: "5點10分", said: "五點十分", right: true },
  { answer: "5點10分", said: "五點十", right: false },
  { answer: "5點50分", said: "五點十", right: true },
  { answer: "5點5分", said: "五點零五分", right: true },
  { answer: "5點45分", said: "五點三個骨", right: true },
])("in Cantonese, $said for $answer: $right", ({ answer, said, right }) => {
  // The language must be passed, since it defaults to Mandarin.
  expect(saysNumbers([answer], said, "cantonese")).toBe(right);
});
