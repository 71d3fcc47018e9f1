// @vitest-environment node
import { expect, test } from "vitest";
import { classifyReply } from "../src/speech/ai/remarks";
import { listAnswers, REMARKS, readExamples } from "./replies";

/**
 * Gives the part of the texts that fall under any of the kinds. An empty list gives NaN, which
 * fails every comparison below, so missing examples can't pass unnoticed.
 */
const findShare = (texts: readonly string[], ...kinds: string[]) =>
  texts.filter((text) => kinds.includes(classifyReply(text))).length / texts.length;

test("the table knows its examples", () => {
  const remarks = readExamples(REMARKS);
  const answers = listAnswers().flatMap(readExamples);
  // The limit itself fails: 1 remark in 100 taken for an answer is too many.
  expect(findShare(remarks, "answer"), "run tsx scripts/replies.ts").toBeLessThan(0.01);
  expect(findShare(answers, "remark")).toBeLessThan(0.002);
  // Those cost the learner a second of waiting.
  expect(findShare(answers, "rather answer", "rather remark")).toBeLessThan(0.1);
});
