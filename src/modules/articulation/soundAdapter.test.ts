/*
 * Checks the judge for words and vowels by what a recognizer would have written, without any
 * audio. The helper `judge` sets the recognized text on the mocked `recognizeSpeech`, then asks a
 * new judge about it. The tables cover other spellings of the same sounds, wrong tones, drawn-out
 * vowels and answers that say the learner doesn't know.
 */
import { expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import type { GEFItem } from "@/engine";
import { recognizeSpeech } from "@/speech";
import { createSoundJudge } from "./soundAdapter";

// The rest of the speech module stays real. The naming check says WRONG and the AI analysis fails,
// so no case can come out right through either of them.
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  recognizeSpeech: vi.fn(),
  checkNamingAnswer: vi.fn(async () => "WRONG"),
  analyzeErrorWithAI: vi.fn(async () => Promise.reject(new Error("no service"))),
}));

const TWISTER = "出东门，过大桥，桥下打枣。";

// For 看书 heard as 看输, 看 is in the target and stays, while 输 is replaced by its homophone at the
// same place, 书. Punctuation doesn't move that place, as only letters and digits are counted.
test.each([
  { name: "without commas", lang: "mandarin", target: TWISTER, heard: "出东门过大桥桥下打枣", right: true },
  {
    name: "with other commas",
    lang: "mandarin",
    target: TWISTER,
    heard: "出东门过大桥桥，下打枣！",
    right: true,
  },
  {
    name: "in the other script",
    lang: "cantonese",
    target: TWISTER,
    heard: "出東門過大橋橋下打棗",
    right: true,
  },
  { name: "by half", lang: "mandarin", target: TWISTER, heard: "出东门过大桥", right: false },
  { name: "in the other script", lang: "cantonese", target: "媽媽", heard: "妈妈", right: true },
  { name: "as a word of the same sounds", lang: "mandarin", target: "看书", heard: "看输", right: true },
  { name: "as a word with other sounds", lang: "mandarin", target: "晚安", heard: "早安", right: false },
] as const)("$target, heard $name: $heard", async ({ lang, target, heard, right }) => {
  expect(await judge(lang, "word", target, heard)).toMatchObject({
    ...{ target, isCorrect: right },
    ...(right && { errorType: "correct" }),
  });
});

// These would pass as vowels, where tone doesn't count. As words they must fail with the feedback
// on tone, even if said twice, as 马马 for 妈.
test.each([
  ["mandarin", "八", "拔", "音说对了，再留意声调"],
  ["mandarin", "妈", "马马", "音说对了，再留意声调"],
  ["mandarin", "买菜", "卖菜", "音说对了，再留意声调"],
  ["cantonese", "茶", "叉", "個音啱咗，再留意聲調"],
] as const)(
  "in another tone no syllable is right (%s): for %s, %s",
  async (lang, target, heard, feedback) => {
    expect(await judge(lang, "word", target, heard)).toMatchObject({
      ...{ isCorrect: false, errorType: "phonemic", errorAnalysis: { feedback } },
    });
  },
);

// Each sound must match the vowel, by reading without tone or by the list of calls: 哦—— loses its
// dash, and 哦 is listed for 噢.
test.each([
  { name: "in another tone", lang: "mandarin", target: "爱", heard: "哎。", right: true },
  { name: "held", lang: "mandarin", target: "啊", heard: "啊啊啊", right: true },
  { name: "called out", lang: "mandarin", target: "噢", heard: "哦——", right: true },
  { name: "called out", lang: "cantonese", target: "夜", heard: "诶诶", right: true },
  { name: "as a number", lang: "mandarin", target: "衣", heard: "1", right: true },
  { name: "held, in other characters", lang: "cantonese", target: "鴉", heard: "呀，丫", right: true },
  { name: "called out", lang: "mandarin", target: "衣", heard: "咦", right: true },
  { name: "called out", lang: "cantonese", target: "衣", heard: "咦——", right: true },
  { name: "as another vowel", lang: "mandarin", target: "爱", heard: "啊", right: false },
  { name: "as another vowel", lang: "mandarin", target: "鱼", heard: "噢", right: false },
  { name: "as another vowel", lang: "cantonese", target: "衣", heard: "夜", right: false },
] as const)("the vowel of $target, heard $name: $heard", async ({ lang, target, heard, right }) => {
  const { isCorrect, errorType, errorAnalysis } = await judge(lang, "vowel", target, heard);
  // A wrong vowel must still count as something said: 噢 for 鱼 is one sound, so it may not end as
  // `no_response`.
  expect([isCorrect, errorType === "no_response"]).toEqual([right, false]);
  // "Take your time" is for who said nothing.
  expect(errorAnalysis?.feedback).not.toMatch(/慢慢/);
});

// These answers consist of several different characters, so they aren't taken for another vowel
// and stay `no_response`.
test.each([
  ["mandarin", "爱", "唔……我不知道"],
  ["cantonese", "衣", "唔知道呀"],
] as const)("who doesn't know how to say a vowel has said none (%s)", async (lang, target, heard) => {
  expect(await judge(lang, "vowel", target, heard)).toMatchObject({ errorType: "no_response" });
});

async function judge(lang: TrainingLanguage, sound: "word" | "vowel", target: string, heard: string) {
  vi.mocked(recognizeSpeech).mockResolvedValue({
    ...{ text: heard, tier: "iflytek", latencyMs: 200, success: true, confidence: 0.9, tierErrors: {} },
  });
  // Only the id and the target text are filled in; the cast keeps the compiler from asking for the
  // rest.
  const item = { id: "sound_1", target: { text: target } } as GEFItem;
  return createSoundJudge(lang, undefined, sound)(
    item,
    { type: "speech", value: "UklGRg==", timestamp: 0 },
    { previousOutputs: [] },
  );
}
