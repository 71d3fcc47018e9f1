/*
 * Picks the one sentence of feedback that a scored answer gets, in Cantonese or Mandarin. The
 * figures are gathered into an outcome, and an ordered table of rules is searched from the top; if
 * no rule fits, the learner is told to go slowly. Since the first fitting rule wins, moving a rule
 * changes which text is given.
 */
import type { TrainingLanguage } from "@/core";
import type { ErrorType } from "../../taxonomy";
import { type FeedbackText, inLanguage } from "../feedback";

interface Outcome {
  score: number;
  wordOrderScore: number;
  missingWords: readonly string[];
  errors: readonly ErrorType[];
}

interface FeedbackRule {
  /**
   * The lowest score for the rule, itself included; higher scores reach it only if no earlier rule
   * fits.
   */
  from: number;
  when?: (outcome: Outcome) => boolean;
  text: (outcome: Outcome) => FeedbackText;
}

/** The first rule whose score is reached and whose condition holds speaks. */
const FEEDBACK_RULES: readonly FeedbackRule[] = [
  { from: 90, text: () => ({ cantonese: "好叻！講得好好！", mandarin: "很棒！说得很好！" }) },
  {
    from: 70,
    // Small words left out make no other order.
    when: ({ errors, wordOrderScore }) => errors.includes("agrammatism") && wordOrderScore < 1,
    text: () => ({ cantonese: "內容好好！注意下語序", mandarin: "内容很好！注意一下语序" }),
  },
  { from: 70, text: () => ({ cantonese: "好接近！再試下", mandarin: "很接近！再试一次" }) },
  {
    from: 50,
    // One or two words are few enough to name. With none or more than two, the later rules for 50
    // decide.
    when: ({ missingWords }) => missingWords.length === 1 || missingWords.length === 2,
    text: ({ missingWords }) => ({
      cantonese: `試下加上「${missingWords.join("、")}」`,
      mandarin: `试着加上"${missingWords.join("、")}"`,
    }),
  },
  {
    from: 50,
    when: ({ errors }) => errors.includes("phonemic"),
    text: () => ({ cantonese: "意思啱嘅！發音再清楚啲", mandarin: "意思对了！发音再清楚些" }),
  },
  { from: 50, text: () => ({ cantonese: "加油！講咗一半啦", mandarin: "加油！说对一半了" }) },
];

/**
 * Reached only below 50, because the last rule has no condition.
 */
const SLOWLY: FeedbackText = {
  cantonese: "慢慢嚟，一個詞一個詞咁講",
  mandarin: "慢慢来，一个词一个词地说",
};

/**
 * Stands outside the rules: the matcher gives it directly when the meaning differs, whatever the
 * score.
 */
export const OTHER_MEANING: FeedbackText = {
  cantonese: "好似樣，不過意思唔同咗，再試下",
  mandarin: "很像了，不过意思不一样，再试一次",
};

export function buildSentenceFeedback(
  score: number,
  _contentWordAccuracy: number,
  _functionWordAccuracy: number,
  wordOrderScore: number,
  missingWords: readonly string[],
  detectedErrors: readonly ErrorType[],
  lang: TrainingLanguage,
): string {
  const outcome: Outcome = { score, wordOrderScore, missingWords, errors: detectedErrors };
  // A score of 83 with words out of order and "agrammatism" gets the hint about order; 85 with the
  // order intact falls through to "很接近".
  const rule = FEEDBACK_RULES.find(({ from, when }) => score >= from && (!when || when(outcome)));
  return inLanguage(rule ? rule.text(outcome) : SLOWLY, lang);
}
