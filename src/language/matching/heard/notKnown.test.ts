/*
 * Pins down `saysNotKnown` from both sides: texts that only admit not knowing, and similar ones
 * that still say something. A text with 唔, or 冇 among the answers, runs as Cantonese.
 */
import { expect, test } from "vitest";
import { saysNotKnown } from "./notKnown";

test.each([
  "不知道",
  "我不知道。",
  "我也不知道",
  "不会写",
  "不知道怎么写",
  "写不出来",
  "想不起来了",
  "这个字我不会念",
  "忘了",
  "不想说",
  "嗯……",
  "哈哈哈",
  "唔知呀",
  "我唔識寫",
  "唔記得咗",
])("%s: not known", (text) => {
  expect(saysNotKnown(text, /[唔]/.test(text) ? "cantonese" : "mandarin")).toBe(true);
});

test.each([
  "",
  "我",
  "没有",
  "不错",
  "都不会",
  "我忘了带伞",
  "我不想活了",
  "我不想了",
  "不知道的事很多",
  "水",
  "喂",
  "唔錯",
  "冇",
  "我唔想再見到聽日",
])("%s: an answer", (text) => {
  expect(saysNotKnown(text, /[唔冇]/.test(text) ? "cantonese" : "mandarin")).toBe(false);
});
