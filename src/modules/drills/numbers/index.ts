/*
 * Builds a complete number practice item from a level and an index. The level's row generator
 * supplies prompt and answer, and the counting level adds a picture, computed from the same index
 * so that it agrees with the answer.
 */
import { makeNewAphasiaItem, type NewAphasiaItemBuilder } from "../items/makeItem";
import { buildCountingStimulus } from "./countingObjects";
import { NUMBER_PRACTICE_LEVELS } from "./rows";

const COUNTING_LEVEL = 4;

export const buildNumberPracticeItem: NewAphasiaItemBuilder = (module, level, index) => {
  // Levels start at 1, the table at 0.
  const { label, generate } = NUMBER_PRACTICE_LEVELS[level - 1]!;
  // Both answers lose their marks for the accepted form, so 1、2 is also taken as 12. An answer has
  // to begin with a digit, or the first sound below can't be read.
  const row = generate(index);
  const countingStimulus = level === COUNTING_LEVEL ? buildCountingStimulus(index) : undefined;
  return makeNewAphasiaItem({
    module,
    level,
    index,
    subtype: label,
    ...row,
    acceptableAnswers: [row.answer.replaceAll("、", "")],
    acceptableAnswersHant: [row.answerHant.replaceAll("、", "")],
    options: [],
    instruction: "按提示说出数字或数字序列。",
    instructionHant: "按提示講出數字或者數字序列。",
    // The whole number: nobody begins nineteen by saying one.
    hints: { category: label, sentenceFrame: row.prompt, firstSound: /^\d+/.exec(row.answer)![0] },
    ...(countingStimulus && {
      countingStimulus,
      stimulusImageUrl: countingStimulus.objectImageUrl,
      stimulusImageQuality: "exact_object",
    }),
    scoringTags: ["speech", "number_sequence"],
  });
};
