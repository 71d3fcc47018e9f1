/*
 * Checks points from end to end: the real evaluator, judge and scorer run together, and only the
 * outside services are faked. listAnswers reads the tables above it into single answers, and
 * `score` sends each through the whole chain. The last test leaves out the words and gives only
 * pronunciation scores.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import { createSpeechEvaluator } from "@/engine";
import type { PronunciationScore } from "@/speech";
import { createAssessmentJudge } from "./judging";
import { getItemTexts } from "./protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import { scoreAnswer } from "./scoreAnswer";

// The chain reports through the console, which would bury the list of wrong points under its
// messages.
beforeEach(() => {
  for (const level of ["info", "log", "warn"] as const) vi.spyOn(console, level).mockReturnValue();
});

/** What is to be said, then a line for each number of points, with answers that earn them. */
const ANSWERS: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: `
西瓜
3 西……西……瓜 / 西瓜，对不对，医生 / 是西瓜，是不是，医生 / 冬瓜，哦不，西瓜 / 西瓜，甜的
2 苹果 / 是一种水果 / 香瓜 / 苹……嗯……果 / 夏天……嗯……吃的……那个 / 很大的，绿皮的，里面红红的
1 西……嗯……西…… / 西花 / 西西什么来着
0 皮球 / 西瓜不对是皮球 / 桌子 / 昨天下大雨了 / 咕噜咕噜 / 冬天穿的 / 开门用的 / 我想吃药 / 长长的，黄色的 / 不知道 / 不是西瓜
狗
3 一条大黄狗 / 狗……狗
2 小猫 / 动物 / 会看家的 / 汪，汪 / 摇尾巴的那个
0 椅子 / 会下蛋的 / 今天天气真好 / 在水里游的
钥匙
2 锁头 / 钥匙扣 / 开……嗯……门……的 / 工具
1 钥……钥…… / 药池
0 苹果 / 洗脸用的 / 我头疼
熊猫
3 熊，嗯，猫 / 熊猫，吃竹子 / 狗熊不对是熊猫
2 熊猫不是不是是狗熊 / 吃竹叶 / 熊 / 黑白的，胖胖的 / 有两个黑眼圈的动物 / 老虎
1 熊熊叫什么
0 黑板 / 会飞的 / 米饭 / 圆圆的，能吃
动物园
3 动……物……园 / 动物园，有老虎
2 植物园 / 关着很多动物的地方 / 里面有狮子、老虎、猴子
1 动物 / 动物……动物…… / 动物动物什么来着 / 动物那个怎么说
0 看病的地方 / 借书的地方 / 裤子
花生
3 花生米
1 花孙 / 瓜生
0 花瓶
2 瓜子 / 剥壳吃的 / 喝酒的时候吃两颗
1 花……花……
0 戴在头上的 / 汽车
膝盖
3 膝盖，疼
2 大腿 / 腿上能弯的地方
0 我头疼 / 听声音的 / 医生来了吗
行李箱
3 拉杆箱 / 行李……嗯……箱
2 箱子 / 书包 / 出门装衣服的
1 行李
0 喝水的 / 猴子
放大镜
3 眼镜不是放大镜
2 望远镜 / 看报纸看不清的时候用的 / 可以把东西放大
1 放大 / 放大什么呀
0 报纸 / 切菜用的 / 小狗
灭火器
2 消防器材 / 灭火的东西 / 失火了拿来喷的
1 灭火……嗯……灭火 / 面火器
0 打火机 / 点火用的 / 明天出太阳 / 灭火器？不是 / 不是灭火器吧
牛奶
10 牛，嗯，奶 / 牛奶牛奶 / 流奶 / 牛海
5 牛…… / 牛肉 / 牛排
0 昨天下大雨了 / 苹果 / 咕咚
热牛奶
10 我说热牛奶 / 热水，不对，热牛奶 / 乐牛奶
7 牛奶 / 冰牛奶 / 喝牛奶
3 热咖啡 / 热……嗯……
爷爷在看报
10 爷爷，嗯，嗯，在看，报
7 爷爷在看书
6 奶奶在看报
5 看报爷爷在
4 爷爷，嗯，爷爷 / 爷爷睡觉
0 外面有人 / 巴拉巴拉
我每天早上去公园散步
10 我每天……嗯……早上……去公园……散步
10 我每天晚上，不对，早上去公园散步
8 我每天去公园散步
7 我每天早上去公园唱歌
5 我，每，天，早，上 / 嗯，我，嗯，每天，嗯，早上 / 我每天早上
0 我想回家 / 太长了，记不住 / 桌子椅子
虽然外面下着大雨，他还是准时来看我
7 虽然外面下着大雨，他还是准时来看他`,
  cantonese: `
西瓜
3 西，瓜 / 蘋果，唔係，西瓜
2 生果 / 蜜瓜 / 夏天食嘅，好解渴 / 出面綠，入面紅
0 波鞋 / 籃球 / 枱 / 尋日落大雨 / 咕嚕咕嚕 / 冬天着嘅 / 唔知
狗
2 貓 / 隻貓 / 狗唔係係狼 / 识看门口的 / 識擺尾嗰隻
0 雪櫃 / 識生蛋嘅
鎖匙
3 門匙
2 鎖頭 / 返屋企要用佢開門 / 鎖匙扣
0 食嘅 / 我頭痛
熊貓
2 熊貓唔係係馬騮 / 熊仔 / 鍾意食竹，黑白兩色
0 白飯 / 長鼻嘅
動物園
2 海洋公園 / 買飛入去睇動物嘅
1 動物 / 動物動物乜嘢呢
0 睇醫生嘅地方
花生
1 花孫 / 瓜生
3 地豆 / 花生米
2 合桃 / 送酒食嘅
0 打電話用嘅
膝頭
3 膝頭哥
2 手踭 / 隻腳屈得嘅地方
0 腳痛呀我
行李喼
3 喼 / 拖喼 / 大喼
2 背囊 / 有轆嘅，可以拖
1 行李 / 行李行李咩呀
0 飲水嘅
放大鏡
2 眼鏡 / 睇細字用嘅
1 放大
0 着嘅
滅火筒
3 滅火器
2 消防喉 / 火燭嗰陣用嘅
0 飲嘅
牛奶
10 流奶
5 豆奶
熱牛奶
10 熱，牛，奶。 / 列牛奶
7 凍牛奶 / 熱豆奶
0 尋日落大雨
我每日朝早去公園散步
10 我每日……嗯……朝早……去公園……散步
8 我每日去公園散步
7 我每日夜晚去公園散步
5 我，每，日，朝，早
0 姑娘嚟咗 / 記唔住`,
};

/**
 * A line that starts with a number belongs to the last target above it; any other line sets a new
 * target. Under 西瓜, a line "2 苹果 / 是一种水果" becomes two answers worth 2 points each. The same number
 * may come twice under one target.
 */
function listAnswers(lang: TrainingLanguage) {
  let target = "";
  return ANSWERS[lang]
    .trim()
    .split("\n")
    .flatMap((line) => {
      const [, points, said = ""] = /^(\d+) (.*)$/.exec(line) ?? [];
      // `points` is still text here, and "0" is truthy, so a line for 0 points isn't mistaken for
      // a target.
      if (!points) target = line;
      return points ? said.split(" / ").map((heard) => ({ target, heard, points: Number(points) })) : [];
    });
}

/**
 * Each part may be missing: without `heard` recognition fails, and without `pronunciation` no
 * sound score is returned.
 */
interface Services {
  heard?: string;
  /** Of the recording's sounds, without the words. */
  pronunciation?: Pick<PronunciationScore, "totalScore" | "completenessScore">;
}

async function score(target: string, lang: TrainingLanguage, { heard, pronunciation }: Services) {
  const isCantonese = lang === "cantonese";
  // The table names items by their target text in the language under test, so a changed target in
  // the bank has to be changed in the table too. Items that aren't answered by speech are passed
  // over.
  const item = ASSESSMENT_PROTOCOL_ITEMS.find(
    (one) => one.responseType === "speech" && getItemTexts(one, isCantonese).target === target,
  )!;
  // The second opinion is out of reach, so no answer may depend on it for its points.
  const away = () => Promise.reject(new Error("503"));
  const judge = createAssessmentJudge({
    saveSpeechRecording: async () => {},
    completeSpeechRecording: async () => {},
    evaluateSpeechResponse: createSpeechEvaluator({
      // Compared with undefined and not by truthiness: an empty text would still be a recognition
      // that succeeded.
      recognizeSpeech: async () =>
        heard === undefined
          ? { text: "", tier: "failed", latencyMs: 1, success: false, tierErrors: { iflytek: "503" } }
          : { text: heard, tier: "iflytek", latencyMs: 1, success: true, tierErrors: {} },
      // Fluency is fixed at 80 and there are no scores by character, so a case varies only in its
      // total and completeness.
      scoreRecording: async () =>
        pronunciation &&
        ({ fluencyScore: 80, perCharScores: [], ...pronunciation } as unknown as PronunciationScore),
      // Returns no opinion, as compareVoice does below, which leaves the verdict to the words and
      // the pronunciation score.
      isStandingAnswer: async () => undefined,
      analyzeErrorWithAI: away,
      compareVoice: async () => undefined,
    }),
  });
  const answer = await judge({
    ...{ item, language: lang, clip: new Blob(["sound"]), previousTranscripts: [], responseTimeMs: 3000 },
    ...{ sessionId: "gef_1", patientId: "anonymous", attempt: 1 },
  });
  // Each answer takes the same 3000 ms, so that differences in points come from what was said.
  return scoreAnswer(item, answer, 3000, isCantonese);
}

test.each(["mandarin", "cantonese"] as const)("each answer in %s earns what it deserves", async (lang) => {
  const answers = listAnswers(lang);
  // Mismatches are collected rather than thrown one by one, so a single run shows each answer that
  // a change has moved.
  const wrong: string[] = [];
  for (const { target, heard, points } of answers) {
    const result = await score(target, lang, { heard });
    if (result.score !== points) wrong.push(`${target}: ${heard} earned ${result.score}, not ${points}`);
  }
  expect(wrong).toEqual([]);
  // With an empty list the check above would pass without having judged anything; this catches a
  // table that is no longer read properly.
  expect(answers.length).toBeGreaterThan(50);
});

// For a phrase, completeness decides: 100 earns all 10 points, while 70 gives a share of 0.7,
// hence 7 points and the status "incorrect". A name pronounced well earns its 3 points without any
// words, and one at 20 with completeness 10 earns none.
test.each([
  { said: "西瓜", total: 90, complete: 95, points: 3, status: "correct" },
  { said: "我每天早上去公园散步", total: 90, complete: 100, points: 10, status: "correct" },
  { said: "我每天早上去公园散步", total: 80, complete: 70, points: 7, status: "incorrect" },
  { said: "西瓜", total: 20, complete: 10, points: 0, status: "incorrect" },
])(
  "with recognition away, $said pronounced at $total earns $points",
  async ({ said, total, complete, ...result }) => {
    const pronunciation = { totalScore: total, completenessScore: complete };
    const { score: points, responseStatus: status } = await score(said, "mandarin", { pronunciation });
    // `result` is what remains of the row, its points and status, so a further column would have
    // to be taken out in the parameters or it would be compared here.
    expect({ points, status }).toEqual(result);
  },
);
