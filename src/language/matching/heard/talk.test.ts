import { expect, test } from "vitest";
import type { TrainingLanguage } from "@/core";
import { isTalk } from "./talk";

test.each<[said: string, isTalk: boolean, lang?: TrainingLanguage]>([
  // What somebody does while the others wait, or can't see without, is no answer.
  ["我眼镜没戴你等会儿", true],
  ["护士你先等等我喝口水", true],
  ["我杯子呢，看不清", true],
  ["我搵返副老花鏡先", true, "cantonese"],
  ["等我去個廁所先", true, "cantonese"],
  // Nor is a question about the task.
  ["是说圈起来的那个吗", true],
  ["係咪講個圈入面嗰個", true, "cantonese"],
  // But whoever says what they think it is, or have at home, has answered.
  ["等等我想想黄瓜", false],
  ["我看不清，是黄瓜吧", false],
  ["我家有黄瓜", false],
  ["你说的是黄瓜吗", false],
  ["长长的绿的那个", false],
  ["等我諗下青瓜", false, "cantonese"],
])("%s, where asparagus is asked for: %s", (said, expected, lang = "mandarin") => {
  const target = lang === "cantonese" ? "蘆筍" : "芦笋";
  expect(isTalk(said, target, lang, { conceptId: "vegetable_asparagus" })).toBe(expected);
});
