import type { TrainingLanguage } from "@/core";
import { getHomophones, isSameAnswer, withoutPunctuation } from "@/language";
import { evaluateWriting, type WritingEvaluation } from "@/speech";
import type { WritingSessionItem } from "./banks";

/** Nobody waits longer than this to be told that a right answer is right. */
const PATIENCE_MS = 5_000;

const PRAISE = {
  mandarin: {
    exact: "完全正确，写得很好！",
    alike: (target: string) => `写对了！这个音也可以写成“${target}”。`,
  },
  cantonese: {
    exact: "完全正確，寫得好好！",
    alike: (target: string) => `寫啱咗！呢個音亦可以寫成「${target}」。`,
  },
};

/** Scores what was written, and fails when nobody can tell how good it is. */
export async function judgeWriting(
  { type, stimulus }: WritingSessionItem,
  answer: string,
  language: TrainingLanguage,
  evaluate = evaluateWriting,
): Promise<WritingEvaluation> {
  // Without a sentence around it, one character sounds like another; no service knows that it was only heard.
  if (type === "DICTATION" && getHomophones(stimulus, language).includes(withoutPunctuation(answer))) {
    return { score: 100, hint: PRAISE[language].alike(stimulus) };
  }
  const judgement = evaluate(answer, stimulus, type);
  if (type === "FREE" || !isSameAnswer(answer, stimulus)) return judgement;
  const known = { score: 100, hint: PRAISE[language].exact };
  return Promise.race([
    judgement.catch(() => known),
    new Promise<WritingEvaluation>((resolve) => setTimeout(resolve, PATIENCE_MS, known)),
  ]);
}
