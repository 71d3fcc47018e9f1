/*
 * Pins down the scoring rules with tables of cases: points for naming and repetition, the ideas
 * found in a picture description, and the rule that ends a subtest early. The functions are pure,
 * so the cases share nothing and may stand in any order. Descriptions are checked against the real
 * list of ideas, so a change to that list can break them.
 */
import { expect, test } from "vitest";
import { DESCRIPTION_KIUS } from "./kius";
import {
  scoreDescriptionKius,
  scoreNamingResponse,
  scoreRepetitionResponse,
  shouldStopSubtestEarly,
} from "./scoring";

// The status goes before the kind of error: silence earns 0 and a right answer 3, whatever
// errorType says. Kinds without points of their own, such as neologism, fall to 0.
test.each([
  ["no_response", "semantic", 0],
  ["correct", "phonemic", 3],
  ["incorrect", "semantic", 2],
  ["incorrect", "circumlocution", 2],
  ["incorrect", "near_correct", 1],
  ["incorrect", "dialect_accent", 1],
  ["incorrect", "neologism", 0],
  ["incorrect", "ordering", 0],
] as const)("naming: %s with %s earns %i", (status, errorType, score) => {
  expect(scoreNamingResponse(status, errorType)).toBe(score);
});

// The score is the lower of two numbers, the points for the error and the share said out of 10.
// With 2 of 5 syllables the share is 4, which beats the 7 of an unclassified error; 30 of 18 would
// give 17, but the points stop it at 10. A target without syllables has a fixed share of 2.
test.each([
  { status: "no_response", errorType: "phonemic", target: 5, said: 0, score: 0 },
  { status: "correct", errorType: "perseveration", target: 5, said: 5, score: 10 },
  { status: "correct", errorType: "correct", target: 10, said: 9, score: 9 },
  { status: "incorrect", errorType: "phonemic", target: 5, said: 5, score: 8 },
  { status: "incorrect", errorType: "agrammatism", target: 5, said: 5, score: 5 },
  { status: "incorrect", errorType: "perseveration", target: 5, said: 5, score: 1 },
  { status: "incorrect", errorType: "unclassified", target: 5, said: 5, score: 7 },
  { status: "incorrect", errorType: "unclassified", target: 5, said: 2, score: 4 },
  { status: "incorrect", errorType: "unclassified", target: 5, said: 0, score: 0 },
  { status: "incorrect", errorType: "partial_response", target: 18, said: 9, score: 5 },
  { status: "incorrect", errorType: "partial_response", target: 18, said: 30, score: 10 },
  { status: "incorrect", errorType: "partial_response", target: 0, said: 3, score: 2 },
] as const)("repetition: $status, $errorType, $said of $target syllables earns $score", (answer) => {
  const { status, errorType, target, said, score } = answer;
  expect(scoreRepetitionResponse(status, errorType, target, said)).toBe(score);
});

/**
 * Gives ids in the order of the list, not in the order told, so the expected ids below must follow
 * the list too. A case that leaves out isCantonese passes undefined, which becomes false.
 */
const told = (transcript: string, isCantonese = false) => {
  const { matchedKIUs } = scoreDescriptionKius(transcript, isCantonese);
  return DESCRIPTION_KIUS.filter(({ description }) => matchedKIUs.includes(description)).map(({ id }) => id);
};

// Between the characters of an action up to three filler characters may stand, so 炒了个菜 still
// matches 炒菜. A 女 at the end of a synonym must not be followed by 人, which keeps the woman apart
// from the daughter.
test.each([
  { name: "an idea told twice counts once", transcript: "妈妈，就是那个女人", ids: ["kiu_01"] },
  {
    name: "recognition may write Cantonese in the other script",
    transcript: "妈妈喺厨房用镬煮饭",
    isCantonese: true,
    ids: ["kiu_01", "kiu_03", "kiu_05", "kiu_08"],
  },
  { name: "a daughter", transcript: "佢個女食嘢", isCantonese: true, ids: ["kiu_02", "kiu_04"] },
  { name: "a woman is no daughter", transcript: "個女人食嘢", isCantonese: true, ids: ["kiu_01", "kiu_04"] },
  { name: "Latin letters in either case", transcript: "個bb喺度", isCantonese: true, ids: ["kiu_02"] },
  { name: "Cantonese words say nothing in Mandarin", transcript: "細路", ids: [] },
  { name: "Mandarin words say nothing in Cantonese", transcript: "孩子", isCantonese: true, ids: [] },
  { name: "a verb with its object further on", transcript: "有人炒了个菜", ids: ["kiu_03"] },
  { name: "what is being done", transcript: "煮緊飯，炒緊餸", isCantonese: true, ids: ["kiu_03"] },
  { name: "nothing but spaces", transcript: "  ", ids: [] },
  { name: "with pauses and hums", transcript: "厨……嗯……房，炒，呃，菜", ids: ["kiu_03", "kiu_08"] },
  {
    name: "other words for the same",
    transcript: "一个女的和小孩，桌上有盘子",
    ids: ["kiu_01", "kiu_02", "kiu_06", "kiu_07"],
  },
])("description: $name", ({ transcript, isCantonese, ids }) => {
  expect(told(transcript, isCantonese)).toEqual(ids);
});

test("a whole description finds all ten ideas, under their simplified names", () => {
  // The matches are named by description even for Cantonese, and comparing with the whole list
  // fixes their order as well.
  const all = DESCRIPTION_KIUS.map(({ description }) => description);
  const cantonese = "阿媽喺廚房用鑊炒餸，爐頭開住火，水喉開咗，個細路喺枱邊食嘢，枱面有碗";
  expect(scoreDescriptionKius(cantonese, true)).toEqual({
    score: 10,
    maxScore: 10,
    matchedKIUs: all,
    missedKIUs: [],
  });
  expect(scoreDescriptionKius("", true)).toMatchObject({ score: 0, missedKIUs: all });
});

// Comprehension stops on wrong answers, not on silence, and a count past the limit still stops.
// Description has withinSameLevel false, so even 999 silences don't end it.
test.each([
  ["naming", 3, "no_response", true],
  ["naming", 2, "no_response", false],
  ["naming", 3, "incorrect", false],
  ["comprehension", 4, "incorrect", true],
  ["comprehension", 3, "no_response", false],
  ["description", 999, "no_response", false],
] as const)("%s after %i failures in a row, the last of them %s: stops %s", (subtest, count, last, stops) => {
  expect(shouldStopSubtestEarly(subtest, 1, count, last)).toBe(stops);
});
