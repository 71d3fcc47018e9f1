import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import type { WritingTrainingType } from "./banks";
import { judgeWriting } from "./judging";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const services = {
  dead: () => Promise.reject(new Error("Failed to fetch")),
  silent: () => new Promise<never>(() => {}),
  kind: async () => ({ score: 90, hint: "很好" }),
  strict: async () => ({ score: 20 }),
};

interface Case {
  name: string;
  type: WritingTrainingType;
  target: string;
  answer: string;
  language?: TrainingLanguage;
  service: keyof typeof services;
  /** null: nobody can tell. */
  score: number | null;
}

test.each<Case>([
  { name: "the service's score", type: "COPY", target: "水果", answer: "水果", service: "kind", score: 90 },
  {
    name: "a right copy without a service",
    type: "COPY",
    target: "水果",
    answer: "水果",
    service: "dead",
    score: 100,
  },
  {
    name: "a right copy that waits in vain",
    type: "COPY",
    target: "水果",
    answer: "水果",
    service: "silent",
    score: 100,
  },
  {
    name: "a full stop too many",
    type: "DICTATION",
    target: "等一下",
    answer: "等一下。",
    service: "dead",
    score: 100,
  },
  {
    name: "a slip without a service",
    type: "COPY",
    target: "水果",
    answer: "木果",
    service: "dead",
    score: null,
  },
  {
    name: "a question copied as its answer",
    type: "FREE",
    target: "今天星期几？",
    answer: "今天星期几？",
    service: "dead",
    score: null,
  },
  {
    name: "a character that sounds alike",
    type: "DICTATION",
    target: "右",
    answer: "又",
    service: "strict",
    score: 100,
  },
  { name: "its tone matters", type: "DICTATION", target: "右", answer: "友", service: "strict", score: 20 },
  {
    name: "alike in Cantonese",
    type: "DICTATION",
    target: "早",
    answer: "蚤",
    language: "cantonese",
    service: "strict",
    score: 100,
  },
  {
    name: "a word has one spelling",
    type: "DICTATION",
    target: "再见",
    answer: "在见",
    service: "strict",
    score: 20,
  },
  { name: "a copy is seen", type: "COPY", target: "右", answer: "又", service: "strict", score: 20 },
])("$name: $score", async ({ type, target, answer, language = "mandarin", service, score }) => {
  const item = { id: "copy_1_0", type, stimulus: target, hint: "" };
  const judged = judgeWriting(item, answer, language, services[service]).then(
    (evaluation) => evaluation.score,
    () => null,
  );
  await vi.advanceTimersByTimeAsync(5_000);
  expect(await judged).toBe(score);
});
