import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import type { WritingTrainingType } from "./banks";
import { judgeWriting } from "./judging";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The judge receives one of these in place of the real service. Their scores lie far apart, so the
 * result of a case tells whether the service, the cap for slips or the comparison decided.
 */
const services = {
  dead: () => Promise.reject(new Error("Failed to fetch")),
  // Never settles, so only the judge's deadline can end the wait.
  silent: () => new Promise<never>(() => {}),
  kind: async () => ({ score: 90, hint: "很好" }),
  // Where a case with this service expects 100, the plain rules must have decided before its 20
  // could count.
  strict: async () => ({ score: 20 }),
  /** Counts to ten. */
  ten: async () => ({ score: 9, hint: "写得很好！" }),
};

interface Case {
  name: string;
  type: WritingTrainingType;
  target: string;
  answer: string;
  language?: TrainingLanguage;
  /**
   * Matters even where the plain rules find a free answer empty: that 0 is given only if the
   * service answered too.
   */
  service: keyof typeof services;
  /** null: nobody can tell. */
  score: number | null;
}

// biome-ignore format: a case a line
test.each<Case>([
  { name: "a right copy needs no service", type: "COPY", target: "水果", answer: "水果", service: "ten", score: 100 },
  { name: "in the other script", type: "COPY", target: "周末", answer: "週末", service: "dead", score: 100 },
  { name: "a full stop too many", type: "DICTATION", target: "等一下", answer: "等一下。", service: "dead", score: 100 },
  { name: "a stray letter", type: "DICTATION", target: "头发", answer: "头发l", service: "dead", score: 100 },
  { name: "a slip is no right copy", type: "COPY", target: "水果", answer: "木果", service: "kind", score: 79 },
  { name: "a slip without a service", type: "COPY", target: "水果", answer: "木果", service: "dead", score: 50 },
  { name: "a slip that waits in vain", type: "COPY", target: "水果", answer: "木果", service: "silent", score: 50 },
  { name: "nine of ten, or of a hundred?", type: "COPY", target: "吃早饭", answer: "吃早饮", service: "ten", score: 67 },
  { name: "another character without a service", type: "DICTATION", target: "八", answer: "木", service: "dead", score: 0 },
  { name: "a long text with one slip", type: "COPY", target: "今天天气很好", answer: "今天天汽很好", service: "dead", score: 79 },
  { name: "few points for another text", type: "COPY", target: "水果", answer: "月亮", service: "ten", score: 9 },

  { name: "a character that sounds alike", type: "DICTATION", target: "右", answer: "又", service: "strict", score: 100 },
  { name: "its tone matters", type: "DICTATION", target: "右", answer: "友", service: "strict", score: 20 },
  { name: "alike in Cantonese", type: "DICTATION", target: "早", answer: "蚤", language: "cantonese", service: "strict", score: 100 },
  { name: "a word that sounds alike", type: "DICTATION", target: "公园", answer: "公元", service: "strict", score: 100 },
  { name: "a word has one spelling", type: "DICTATION", target: "再见", answer: "在见", service: "strict", score: 20 },
  { name: "spoken Cantonese has several", type: "DICTATION", target: "我哋", answer: "我地", language: "cantonese", service: "strict", score: 100 },
  { name: "everyday spellings", type: "DICTATION", target: "返屋企請問呢架巴士", answer: "番屋企請問依架巴士", language: "cantonese", service: "strict", score: 100 },
  { name: "喺 has one", type: "DICTATION", target: "我喺街市", answer: "我係街市", language: "cantonese", service: "kind", score: 79 },
  { name: "a copy is seen", type: "COPY", target: "右", answer: "又", service: "strict", score: 20 },

  { name: "own words", type: "FREE", target: "今天星期几？", answer: "三", service: "kind", score: 90 },
  { name: "own words without a service", type: "FREE", target: "今天星期几？", answer: "三", service: "dead", score: null },
  { name: "nine of ten", type: "FREE", target: "今天星期几？", answer: "三", service: "ten", score: null },
  { name: "a question copied as its answer", type: "FREE", target: "今天星期几？", answer: "今天星期几", service: "kind", score: 0 },
  { name: "a word of the question", type: "FREE", target: "去超市想买什么？", answer: "超市", service: "kind", score: 0 },
  { name: "a question that holds its answer", type: "FREE", target: "请朋友来喝茶，你怎么说？", answer: "来喝茶", service: "kind", score: 90 },
  { name: "nothing", type: "FREE", target: "今天星期几？", answer: " 。", service: "kind", score: 0 },
  { name: "nothing, when real answers can't be judged either", type: "FREE", target: "今天星期几？", answer: "不知道", service: "dead", score: null },
  { name: "keys side by side", type: "FREE", target: "今天星期几？", answer: "dfghjk", service: "kind", score: 0 },
  { name: "letters with a meaning", type: "FREE", target: "你怎么找朋友？", answer: "WeChat", service: "kind", score: 90 },
  { name: "not knowing", type: "DICTATION", target: "水", answer: "不知道", service: "kind", score: 0 },
])("$name: $score", async ({ type, target, answer, language = "mandarin", service, score }) => {
  // The judge reads the type and the stimulus alone, so one id and an empty hint do for all cases.
  const item = { id: "copy_1_0", type, stimulus: target, hint: "" };
  // A rejection becomes null, the same as a score of null; a score of 0 stays 0. Rounding makes
  // two right characters of three, 66.67, into 67. The handler is attached before the clock moves,
  // so that a rejection during the wait is already caught.
  const judged = judgeWriting(item, answer, language, services[service]).then(
    (evaluation) => evaluation.score && Math.round(evaluation.score),
    () => null,
  );
  // As long as the judge's own patience. With less, the silent service would leave the promise
  // pending and the test would hang; with it, "木果" for "水果" falls back to one character of two,
  // 50.
  await vi.advanceTimersByTimeAsync(12_000);
  expect(await judged).toBe(score);
});

test.each([
  ["我不想活了", "mandarin", "如果您心里很难受，请告诉一位您信任的人，或者拨打120（香港：999）。"],
  ["我唔想做人喇", "cantonese", "如果你心入面好難受，請話畀一個你信任嘅人知，或者打999（內地：120）。"],
] as const)("%s is answered, whatever a service would say", async (answer, language, hint) => {
  // The question itself must not speak of despair, or the answer would be scored like any other.
  const item = { id: "1", type: "FREE", stimulus: "你今天过得怎么样？", hint: "" } as const;
  for (const service of [services.kind, services.dead]) {
    // The whole object is compared: the 90 of the kind service must not show through, and the
    // failure of the dead one must not reach the learner.
    expect(await judgeWriting(item, answer, language, service)).toEqual({ score: null, hint });
  }
});
