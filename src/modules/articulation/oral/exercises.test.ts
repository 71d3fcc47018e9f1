// @vitest-environment node
import { expect, test } from "vitest";
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import { drawingGroups } from "../../../../pictures/index";
import { ORAL_MOTOR_EXERCISES } from "./exercises.bank";

/** How many exercises of each category the levels 1 to 5 hold. */
const CATEGORIES = {
  "唇部运动/唇部運動": [6, 2, 1, 0, 0],
  "舌部运动/舌部運動": [0, 3, 4, 3, 0],
  "颌部运动/頜部運動": [2, 0, 2, 1, 0],
  "面部运动/面部運動": [0, 3, 1, 2, 0],
  "综合运动/綜合運動": [0, 0, 0, 2, 8],
};

test("every exercise says in both languages what its own picture shows", async () => {
  // The names of the drawings from all groups in one set. A picture's path without /images/ must
  // be among them.
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  const faults = ORAL_MOTOR_EXERCISES.flatMap((exercise) => {
    const { id, name, nameHant, description, descriptionHant, gifUrl } = exercise;
    const descriptions = [description, descriptionHant];
    // Two lists for each unit, Mandarin first. 保持5秒，重复10次 gives 5 for the seconds and 10 for the
    // times; 圈 counts as times too.
    const [seconds, times] = [/(\d+)秒/g, /(\d+)[次圈]/g].map((unit) =>
      descriptions.map((text) => [...text.matchAll(unit)].map(([, count]) => Number(count))),
    ) as [number[][], number[][]];
    // Both ends belong to the range.
    const isWithin = (from: number, to: number) => (n: number) => n >= from && n <= to;
    const simplified = name + description;
    const traditional = nameHant + descriptionHant;
    // One shared property is enough to make a twin. The exercise itself is left out by identity;
    // otherwise each would be its own twin.
    const isTwin = (other: typeof exercise) =>
      other !== exercise &&
      [name === other.name, nameHant === other.nameHant, gifUrl === other.gifUrl].some(Boolean);
    // Each row pairs a condition that must be false with the words for it. Numbers are compared as
    // text, so their order counts: 5 seconds and 10 times become "5/10" in both languages. An
    // exercise may do without seconds, since an empty list passes the range check, but not without
    // times.
    const checks: readonly (readonly [isWrong: boolean, fault: string])[] = [
      [![name, nameHant].every((text) => isWithin(2, 6)(text.length)), "a name isn't 2 to 6 characters long"],
      [
        !descriptions.every((text) => isWithin(31, 49)(text.length)),
        `${descriptions.map((text) => text.length)} characters long, not 31 to 49`,
      ],
      [`${seconds[0]}/${times[0]}` !== `${seconds[1]}/${times[1]}`, "other numbers in Cantonese"],
      [
        !seconds.flat().every(isWithin(2, 10)) || !times.flat().every(isWithin(5, 15)),
        "holds or repeats too little or too much",
      ],
      [times.some((list) => !list.length), "doesn't say how often"],
      [description === descriptionHant, "the Cantonese text only repeats the Mandarin one"],
      [ORAL_MOTOR_EXERCISES.some(isTwin), "shares its name or picture"],
      [
        !/^\/images\/oral_[a-z_]+\.png$/.test(gifUrl) || !drawn.has(gifUrl.slice("/images/".length)),
        `no drawing for ${gifUrl}`,
      ],
      [findTraditional(simplified) !== "", `not simplified: ${findTraditional(simplified)}`],
      [findSimplified(traditional) !== "", `not traditional: ${findSimplified(traditional)}`],
      [/[的他她這沒吧了]|不(?!過)/.test(traditional.replace("「趴、他", "")), "a Mandarin word in Cantonese"],
      [rewriteMedicalTerms(simplified) !== simplified, "a medical word"],
    ];
    return checks.filter(([isWrong]) => isWrong).map(([, fault]) => `${id} ${name}: ${fault}`);
  });
  // Both names of the category are compared as one key, so an exercise whose Mandarin and
  // Cantonese categories don't belong together is counted in no row.
  const count = (category: string, level: number) =>
    ORAL_MOTOR_EXERCISES.filter(
      (one) => one.level === level && `${one.category}/${one.categoryHant}` === category,
    ).length;
  // One row for each category, with the levels 1 to 5 as columns. Each column of the expected
  // table adds up to 8, and all of it to 40.
  const categories = Object.keys(CATEGORIES).map((one) => [
    one,
    [1, 2, 3, 4, 5].map((level) => count(one, level)),
  ]);
  // The ids must run from 1 to 40 in the order of the bank. The number of names written alike in
  // both languages is fixed, so a Mandarin name merely copied into the Cantonese field changes it.
  expect({
    faults,
    categories: Object.fromEntries(categories),
    ids: ORAL_MOTOR_EXERCISES.map(({ id }) => id),
    withSameNameInBoth: ORAL_MOTOR_EXERCISES.filter(({ name, nameHant }) => name === nameHant).length,
  }).toEqual({
    faults: [],
    categories: CATEGORIES,
    ids: Array.from({ length: 40 }, (_, i) => i + 1),
    withSameNameInBoth: 16,
  });
});
