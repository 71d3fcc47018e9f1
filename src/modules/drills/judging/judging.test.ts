/*
 * Checks the verdicts on written and spoken answers with tables of examples, each row giving an
 * answer and what must come out. Written answers go through one function that picks its way by the
 * module of the item: copied words, a gap in a sentence, or a sentence on a given pattern. Spoken
 * answers start from a verdict that is already there, which the functions for speech then raise,
 * lower or leave alone. The rows often stand in pairs that differ by little, so loosening a rule
 * for one of them tends to break its neighbour.
 */
import { describe, expect, test } from "vitest";
import type { GEFEvaluationResult, GEFItem } from "@/engine";
import {
  applyAcceptableSpeechVariant,
  applyPhrasePracticeSemanticTolerance,
  judgeSpokenNumbers,
  refuseOtherLine,
} from "./speech";
import { evaluateWritingResponse } from "./writing";

/**
 * Builds the least item a judge needs. A row that leaves out its variants passes undefined, which
 * the default turns into an empty list, so tables can hand the field on unchecked. The spoken
 * tests use these items too, although the response type says writing.
 */
const itemOf = (
  module: GEFItem["module"],
  prompt: string,
  target: string,
  { variants = [] as string[], sentenceFrame = "" } = {},
): GEFItem => ({
  id: "item",
  module,
  stimulus: { type: "text", content: prompt },
  target: { text: target, acceptableVariants: variants },
  responseType: "writing",
  hints: { sentenceFrame },
  difficulty: 1,
  instruction: "",
});

// Separators, list numbers and the script make no difference, but a word cut short or replaced
// does. What is left of a row after the written text is the verdict, and toMatchObject compares
// just those fields.
test.each([
  { written: "苹果香蕉橙子", isCorrect: true, confidence: 1 },
  { written: "1. 蘋果 2. 香蕉 3. 橙子", isCorrect: true, confidence: 1 },
  { written: "苹果香", isCorrect: false, confidence: 0.5 },
  { written: "苹果、香蕉、橘子、梨", isCorrect: false, confidence: 0.7 },
])("copying a group of words: $written", ({ written, ...verdict }) => {
  const item = itemOf("writing_category_copy", "苹果、香蕉、橙子", "苹果、香蕉、橙子");
  expect(evaluateWritingResponse(item, written)).toMatchObject(verdict);
});

// The answer may come alone, described, or with some or all of the sentence around it. A wrong but
// real word gets 0.55 in either form, while mere laughter gets 0.3. Ending in the variant 伞 is not
// enough: 降落伞 is another thing, and 不是雨伞 leaves the lead 不是, which counts as a denial.
test.each([
  { written: "雨伞", isCorrect: true, matchType: "exact", errorType: "correct" },
  { written: "雨傘", isCorrect: true, matchType: "exact", errorType: "correct" },
  { written: "一把大伞吧", isCorrect: true, matchType: "variant", errorType: "correct" },
  { written: "下雨了，我出门带雨伞", isCorrect: true, matchType: "variant", errorType: "correct" },
  { written: "我出门带雨伞", isCorrect: true, matchType: "variant", errorType: "correct" },
  { written: "西瓜", isCorrect: false, confidence: 0.55, errorType: "semantic" },
  { written: "下雨了，我出门带西瓜。", isCorrect: false, confidence: 0.55, errorType: "semantic" },
  { written: "下雨了，我出门带。", isCorrect: false },
  { written: "不是雨伞", isCorrect: false },
  { written: "下雨了，我出门不带伞。", isCorrect: false },
  { written: "降落伞", isCorrect: false },
  { written: "哈哈哈哈", isCorrect: false, confidence: 0.3, errorType: "unclassified" },
])("a gap in a sentence filled with $written", ({ written, ...verdict }) => {
  const item = itemOf("writing_cloze", "下雨了，我出门带___。", "雨伞", { variants: ["伞"] });
  expect(evaluateWritingResponse(item, written)).toMatchObject(verdict);
});

// Near misses for the patterns of an answer. 洗干净手 passes because up to three characters such as 干净
// may stand within 洗手, but 被子 allows nothing before its 子, or the measure 杯 would let 被杯子 through.
// 把门关上 matches the turned order with 把. Without their connecting words 先洗手后吃饭 and 洗完手再吃饭 both
// leave 洗手吃饭, while the reversed order leaves 吃饭洗手. 卖菜 ends in the variant 菜, and its opposite
// sense shows only against 买菜. An answer ending in … stands for whatever suits the verb.
test.each([
  { prompt: "口渴了，喝___。", answer: "水", written: "喝口胶水", isCorrect: false },
  { prompt: "天气冷，加___。", answer: "被子", written: "被杯子", isCorrect: false },
  { prompt: "头发雪___。", answer: "白", written: "头发雪白菜", isCorrect: false },
  { prompt: "饭前一定要___", answer: "洗手", written: "洗干净手", isCorrect: true },
  { prompt: "天热口渴，切个___。", answer: "西瓜", written: "大西瓜吃", isCorrect: true },
  { prompt: "看书太暗，开盏___。", answer: "灯", written: "小台灯", isCorrect: true },
  { prompt: "看书太暗，开盏___。", answer: "灯", written: "关灯", isCorrect: false },
  { prompt: "電話響喇，聽___。", answer: "電話", written: "聽電話啦", isCorrect: true },
  { prompt: "收工之後___", answer: "食咗飯", written: "食左飯", isCorrect: true },
  { prompt: "灯不亮，换上___。", answer: "灯泡", written: "电灯不亮换上灯泡", isCorrect: true },
  { prompt: "口渴了，喝___。", answer: "水", written: "水l", isCorrect: true },
  { prompt: "出门时风大，随手___。", answer: "关门", written: "把门关上", isCorrect: true },
  { prompt: "我教弟弟___。", answer: "先洗手后吃饭", written: "洗完手再吃饭", isCorrect: true },
  { prompt: "我教弟弟___。", answer: "先洗手后吃饭", written: "先吃饭后洗手", isCorrect: false },
  { prompt: "冰箱空了，去市场___。", answer: "买菜", variants: ["菜"], written: "卖菜", isCorrect: false },
  { prompt: "他先进屋再敲门，我让他___。", answer: "敲门", written: "先进屋再敲门", isCorrect: false },
  { prompt: "他先进屋再敲门，我让他___。", answer: "敲门", written: "先敲门", isCorrect: true },
  { prompt: "大家一起___。", answer: "吃…", written: "吃一顿火锅", isCorrect: true },
  { prompt: "大家一起___。", answer: "吃…", written: "吃椅子", isCorrect: false },
  { prompt: "大家一起___。", answer: "吃…", written: "不吃火锅", isCorrect: false },
])("$prompt $written: $isCorrect", ({ prompt, answer, variants, written, isCorrect }) => {
  const item = itemOf("writing_cloze", prompt, answer, { variants });
  // Only right or wrong is compared, so a row may be accepted by another rule than before without
  // failing here.
  expect(evaluateWritingResponse(item, written).isCorrect).toBe(isCorrect);
});

// Three ways to be wrong need three messages: the word is there but denied, the gap is empty, or
// another thing is named. The texts are compared whole, so rewording a message means changing it
// here too.
test.each([
  { written: "不是水", says: "这样写，句子的意思不通。" },
  { written: "口渴了，喝", says: "空格里的词还没有写出来。" },
  { written: "石头", says: "没有写出图片和句子所指向的目标内容。" },
])("$written is told what is true of it", ({ written, says }) => {
  const item = itemOf("writing_cloze", "口渴了，喝___。", "水");
  expect(evaluateWritingResponse(item, written).errorAnalysis?.feedback).toBe(says);
});

// The first answer has the words of the pattern with nothing between them, the second lacks the
// pattern itself. The message must tell these apart.
test.each([
  { written: "因为，所以", says: "空格里的词还没有写出来。" },
  { written: "我要带伞", says: "没有使用提示中的主要句式结构。" },
])("of a pattern, $written is told what is true of it", ({ written, says }) => {
  const sentenceFrame = "因为___，所以___。";
  const item = itemOf("writing_sentence_imitation", "", "因为下雨，所以带伞。", { sentenceFrame });
  expect(evaluateWritingResponse(item, written).errorAnalysis?.feedback).toBe(says);
});

// Here agrammatism means that the pattern is not kept, and semantic that it is kept but filled
// with something senseless, repeated or empty. 哥哥吃不知道 says nothing, since its only filling is
// unknown; with 所以我没去 after it, not knowing is a fair reason. In 椅子不但轻，而且会唱歌 the subject 椅子 is put
// before the second filling, which makes a chair sing. With two sentences the first beginning that
// keeps the pattern is judged, so 我很开心 cannot rescue 哥哥吃椅子.
test.each([
  { frame: "因为___，所以___。", written: "因为下雨，所以我不出门。", errorType: "correct" },
  { frame: "因为___，所以___。", written: "因为，所以", errorType: "agrammatism" },
  { frame: "因为___，所以___。", written: "下雨了，所以我不出门。", errorType: "agrammatism" },
  { frame: "因为___，所以___。", written: "因为哈哈，所以我不出门。", errorType: "semantic" },
  { frame: "因为___，所以___。", written: "因为不知道，所以我没去。", errorType: "correct" },
  { frame: "___在___里。", written: "在厨房里。", errorType: "agrammatism" },
  { frame: "___在___里。", written: "妈妈在厨房里。", errorType: "correct" },
  { frame: "我想吃___。", written: "我想吃护士。", errorType: "semantic" },
  { frame: "哥哥吃___。", written: "哥哥在吃面条", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃宫保鸡丁。", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃三把椅子。", errorType: "semantic" },
  { frame: "哥哥吃___。", written: "哥哥吃asdf。", errorType: "semantic" },
  { frame: "哥哥吃___。", written: "哥哥吃不知道。", errorType: "semantic" },
  { frame: "一边___，一边___。", written: "一边喝椅子，一边吃电灯。", errorType: "semantic" },
  { frame: "一边___，一边___。", written: "姥姥一边包饺子，一边看电视。", errorType: "correct" },
  { frame: "媽媽喺___買餸。", written: "媽媽係超級市場買餸", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃非常。", errorType: "semantic" },
  { frame: "哥哥吃___。", written: "哥哥吃苹。", errorType: "semantic" },
  { frame: "哥哥买___。", written: "哥哥买iPad。", errorType: "correct" },
  { frame: "虽然___，但是___。", written: "虽然他八十岁了，但是", errorType: "semantic" },
  { frame: "不但___，而且___。", written: "他不仅会唱歌，而且会跳舞。", errorType: "correct" },
  { frame: "不但___，而且___。", written: "不但牙膏，而且勺子。", errorType: "semantic" },
  { frame: "因为___，所以___。", written: "因为桌子吃饭，所以我走了。", errorType: "semantic" },
  { frame: "虽然___，但是___。", written: "虽然不知道，但是我去了。", errorType: "correct" },
  { frame: "我们学___。", written: "我们学织毛衣。", errorType: "correct" },
  { frame: "我们学___。", written: "我们学毛衣。", errorType: "semantic" },
  { frame: "弟弟喝___。", written: "弟弟喝热水。", errorType: "correct" },
  { frame: "妈妈穿___。", written: "妈妈穿热水。", errorType: "semantic" },
  { frame: "我哋等___。", written: "我地等朋友", errorType: "correct" },
  { frame: "媽媽喺___買餸。", written: "媽媽喺超市買𠩌", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃椅子。我很开心。", errorType: "semantic" },
  { frame: "因为___，所以___。", written: "因为下雨。所以我带伞。", errorType: "correct" },
  { frame: "爸爸拿___。", written: "爸爸拿钥匙开门。", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃得很快。", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃碗面。", errorType: "correct" },
  { frame: "媽媽斟___。", written: "媽媽斟對襪。", errorType: "semantic" },
  { frame: "___幫我開門。", written: "張枱幫我開門。", errorType: "semantic" },
  { frame: "___扶我上车。", written: "张雪扶我上车。", errorType: "correct" },
  { frame: "妹妹买___。", written: "妹妹买叠好衣服。", errorType: "semantic" },
  { frame: "爷爷看完一本___。", written: "爷爷看完一本《雷雨》。", errorType: "correct" },
  { frame: "妈妈小心___。", written: "妈妈小心炒饭。", errorType: "correct" },
  { frame: "他们静静___。", written: "他们静静大喊大叫。", errorType: "semantic" },
  { frame: "叔叔大声___。", written: "叔叔大声叫我们安静。", errorType: "correct" },
  { frame: "先___，再___。", written: "先洗手，再叠米饭。", errorType: "semantic" },
  { frame: "先___，再___。", written: "先切菜，再包饺子。", errorType: "correct" },
  { frame: "一邊___，一邊___。", written: "一邊塊鏡，一邊把梳。", errorType: "semantic" },
  { frame: "一边___，一边___。", written: "一边睡觉，一边叠衣服。", errorType: "semantic" },
  { frame: "既___，又___。", written: "这把椅子既大，又很小。", errorType: "semantic" },
  { frame: "既___，又___。", written: "这把椅子既不大，又不小。", errorType: "correct" },
  { frame: "既___，又___。", written: "佢既識寫字，又唔識寫字。", errorType: "semantic" },
  { frame: "又___，又___。", written: "我又想去，又不想去。", errorType: "correct" },
  { frame: "既___，又___。", written: "奶奶既听不见，又看不清。", errorType: "correct" },
  { frame: "不但___，而且___。", written: "不但开门，而且开门开门。", errorType: "semantic" },
  { frame: "不但___，而且___。", written: "椅子不但轻，而且会唱歌。", errorType: "semantic" },
  { frame: "既___，又___。", written: "这个锅既能炒菜，又能煮饭。", errorType: "correct" },
  { frame: "虽然___，但是___。", written: "虽然他不去，但是我去。", errorType: "correct" },
  { frame: "雖然___，但是___。", written: "雖然攰，但是杯茶着波鞋。", errorType: "semantic" },
  { frame: "因为___，所以___。", written: "因为洗衣机洗衣服，所以很快。", errorType: "correct" },
  { frame: "如果___，就___。", written: "如果有剩餸，就食咗佢。", errorType: "correct" },
  { frame: "如果___，就___。", written: "如果着火，就打电话。", errorType: "correct" },
  { frame: "先___，再___。", written: "先吃饭，再过去。", errorType: "correct" },
  { frame: "先___，再___。", written: "我先食飯，再過去。", errorType: "correct" },
  { frame: "我喜欢喝___。", written: "我喜欢喝早茶。", errorType: "correct" },
  { frame: "我喝___。", written: "我喜欢喝早茶。", errorType: "correct" },
  { frame: "我喜欢___。", written: "我喜欢喝早茶。", errorType: "correct" },
  { frame: "我鍾意___。", written: "我鍾意飲下午茶。", errorType: "correct" },
  { frame: "哥哥吃___。", written: "哥哥吃早茶。", errorType: "correct" },
  { frame: "弟弟喝___。", written: "弟弟喝早茶。", errorType: "correct" },
])("on the pattern $frame: $written", ({ frame, written, errorType }) => {
  // The target stays the same for all these patterns and no row writes it, so the verdict has to
  // come from the frame in the hints.
  const item = itemOf("writing_sentence_imitation", "", "因为天冷，所以我穿外套。", { sentenceFrame: frame });
  expect(evaluateWritingResponse(item, written).errorType).toBe(errorType);
});

// Hunger is no reason for a haircut, yet the sentence passes, because the link between its halves
// is not judged. The praise therefore speaks only of completeness, and a plain 哥哥吃面 gets none.
test.each([
  { frame: "因为___，所以___。", written: "因为肚子饿，所以他去理发。", praise: "句子写完整了！" },
  { frame: "哥哥吃___。", written: "哥哥吃面。", praise: undefined },
])("$written is praised for what was looked at: $praise", ({ frame, written, praise }) => {
  const item = itemOf("writing_sentence_imitation", "", "因为天冷，所以我穿外套。", { sentenceFrame: frame });
  expect(evaluateWritingResponse(item, written)).toMatchObject({ isCorrect: true });
  expect(evaluateWritingResponse(item, written).praise).toBe(praise);
});

describe("spoken answers", () => {
  // A refusal by the judge of sounds, with low confidence, so that a test shows what the function
  // under test changes.
  const heard = (actual: string): GEFEvaluationResult => ({
    target: "",
    actual,
    isCorrect: false,
    matchType: "no_match",
    confidence: 0.2,
    errorType: "phonemic",
  });

  test("words recognised as they are written count, also against the judge of sounds", () => {
    const item = itemOf("special_poem_reading", "", "床前明月光");
    expect(applyAcceptableSpeechVariant(item, heard("床前明月光。"))).toMatchObject({
      isCorrect: true,
      confidence: 0.95,
      errorType: "correct",
    });
    // Part of a line is no match, and the earlier verdict must come back with the same values.
    expect(applyAcceptableSpeechVariant(item, heard("床前"))).toEqual(heard("床前"));
  });

  // A false start is forgiven once the whole phrase follows: 喝……喝水 counts, 喝……喝 never gets to what
  // is drunk. In 喝，不喝水 the answer is heard but denied.
  test.each([
    { said: "茶", isCorrect: true },
    { said: "喝茶", isCorrect: true },
    { said: "口渴了，喝茶", isCorrect: true },
    { said: "喝……喝水", isCorrect: true },
    { said: "喝……喝", isCorrect: false },
    { said: "喝，不喝水", isCorrect: false },
    { said: "汽车", isCorrect: false },
    { said: "口渴了，喝石头", isCorrect: false },
    { said: "", isCorrect: false },
  ])("a phrase completed with '$said'", ({ said, isCorrect }) => {
    const item = itemOf("expression_phrase_practice", "口渴了，喝___", "水", { variants: ["茶"] });
    expect(applyPhrasePracticeSemanticTolerance(item, heard(said)).isCorrect).toBe(isCorrect);
  });

  // The lines differ only in their last character. 诗 sounds close to 思 and far from 忆, so it still
  // counts as the first line. Without a last character the words fit both lines equally, and a
  // fuzzy match is then refused.
  test.each([
    { said: "问女何所思", isCorrect: true },
    { said: "问女何所诗", isCorrect: true },
    { said: "问女何所忆", isCorrect: false },
    { said: "问女何所", matchType: "fuzzy", isCorrect: false },
  ])("of two lines that are much alike, $said is the first: $isCorrect", ({ said, matchType, isCorrect }) => {
    // The verdict starts out as correct, since the function is there to take it back. The
    // overrides must follow the spread, or the refusal from heard would win.
    const judged = {
      ...heard(said),
      target: "问女何所思",
      isCorrect: true,
      matchType: matchType ?? "exact",
    };
    expect(refuseOtherLine(["问女何所思", "问女何所忆"], judged).isCorrect).toBe(isCorrect);
  });

  // 11月12日 and 11月11日 differ in one number, little enough for a judge of sounds to let pass. The
  // error type must change along with the verdict.
  test("a number that the judge of sounds lets pass is wrong when its words are", () => {
    const lenient = { ...heard("11月12日"), isCorrect: true, errorType: "correct" };
    expect(judgeSpokenNumbers(["11月11日"], lenient)).toMatchObject({
      isCorrect: false,
      errorType: "unclassified",
    });
  });
});
