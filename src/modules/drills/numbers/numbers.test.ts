// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../../../../pictures/index";
import { saysNumbers } from "../judging/numbers";
import { buildNumberPracticeItem } from ".";

const itemAt = (level: number, index: number) =>
  buildNumberPracticeItem("expression_number_practice", level, index);

// Early and late indexes show where the cycles lead. Item 29 of level 5 checks the cut of a long
// product: 29 × 37 = 1073 keeps only 107, and 29 × 91 = 2639 fits whole.
test.each([
  [1, 1, "从1数到2", "1、2"],
  [1, 40, "从7数到8", "7、8"],
  [2, 1, "从20倒数6个数", "20、19、18、17、16、15"],
  [2, 30, "从15顺数6个数", "15、16、17、18、19、20"],
  [3, 40, "数五个数，从8开始，每次加6", "8、14、20、26、32"],
  [4, 7, "看图计数：1只口罩", "1只口罩"],
  [4, 40, "看图计数：7把钥匙", "7把钥匙"],
  [5, 2, "读出电话片段：130740182", "1、3、0、7、4、0、1、8、2"],
  [5, 29, "读出电话片段：131072639", "1、3、1、0、7、2、6、3、9"],
  [5, 3, "读出日期：4月4日", "4月4日"],
  [5, 16, "读出时间：5点0分", "5点0分"],
])("level %i, item %i: %s", (level, index, prompt, answer) => {
  expect(itemAt(level, index)).toMatchObject({ prompt, answer });
});

// A first sound of one digit would give 1 for 19 and for 10. The telephone number begins with 1
// because its digits are separate in the answer.
test.each([
  { level: 1, index: 1, begins: "1" },
  { level: 2, index: 3, begins: "19" },
  { level: 5, index: 2, begins: "1" },
  { level: 5, index: 9, begins: "10" },
])("the hint for item $index of level $level begins as one speaks: $begins", ({ level, index, begins }) => {
  expect(itemAt(level, index).hints.firstSound).toBe(begins);
});

test("every answer is right when it is said, and no other of its level is", () => {
  for (const level of [1, 2, 3, 4, 5]) {
    const items = Array.from({ length: 40 }, (_, place) => itemAt(level, place + 1));
    for (const { answer, answerHant } of items) {
      // Only the answer in the first script is said, but it is judged against both.
      const accepted = items.filter((other) => saysNumbers([answer, answerHant], other.answer));
      // Items may repeat within forty, as level 2 does from item 31 on, so equal answers are
      // merged before comparing.
      expect([...new Set(accepted.map((other) => other.answer))]).toEqual([answer]);
    }
  }
});

test("everything that is counted is drawn", async () => {
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  // Sixteen indexes in a row meet each object once. The number has to grow with the object table,
  // or later objects go unchecked.
  const pictures = Array.from({ length: 16 }, (_, place) => itemAt(4, place + 1).stimulusImageUrl);
  expect(new Set(pictures).size).toBe(16);
  // A missing path becomes an empty name, and the comparison with an empty list shows which
  // pictures lack a drawing.
  expect(pictures.filter((path) => !drawn.has(path?.slice("/images/".length) ?? ""))).toEqual([]);
});
