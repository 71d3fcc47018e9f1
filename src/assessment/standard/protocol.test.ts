// @vitest-environment node
import { expect, test } from "vitest";
import { canStandBeside, getConceptById } from "@/content";
import { getLexiconEntry, toSimplifiedChinese } from "@/language";
import { drawingGroups } from "../../../pictures/index";
import type { AssessmentProtocolItem } from "./protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";

/**
 * Filtering keeps the order of the bank, so the tests can compare by place.
 */
const itemsOf = (subtest: string) => ASSESSMENT_PROTOCOL_ITEMS.filter((item) => item.subtest === subtest);

// Adding, removing or regrading an item means changing its row here as well. The number of levels
// is also the number of items expected.
test.each([
  { subtest: "naming", levels: [1, 1, 1, 2, 2, 3, 3, 4, 4, 5], points: 3, seconds: 15 },
  { subtest: "repetition", levels: [1, 2, 3, 4, 5], points: 10, seconds: 20 },
  { subtest: "comprehension", levels: [1, 1, 1, 1, 3, 3, 3, 5, 5, 5], points: 1, seconds: 15 },
  { subtest: "description", levels: [3], points: 10, seconds: 60 },
])("$subtest has its items in their order", ({ subtest, levels, points, seconds }) => {
  const items = itemsOf(subtest);
  expect(items.map(({ level }) => level)).toEqual(levels);
  expect(items.map(({ id }) => id)).toEqual(
    levels.map((_, place) => `protocol_${subtest}_${String(place + 1).padStart(2, "0")}_v1`),
  );
  expect(items.every(({ maxScore, timeoutMs }) => maxScore === points && timeoutMs === seconds * 1000)).toBe(
    true,
  );
});

/**
 * A sample of characters that exist only in simplified script, not a full list; one hit is enough.
 */
const SIMPLIFIED = /[们这么吗还关对时间谁买东车门边头里从说话饭钱电脸觉让猫书树猪鱼鸡]/;
/**
 * Catches Mandarin wording that is written in traditional characters and so slips past the pattern
 * above. The lookarounds spare words that Cantonese does use: 的士, 結他 and 利是.
 */
const MANDARIN = /的(?!士)|(?<!結)他|(?<!利)是|[不在她它們這哪誰嗎]|什麼|怎麼/;

/**
 * Only Han characters count, so the comma in the longest phrase to repeat is left out and 8 + 8
 * makes 16.
 */
const syllables = (text: string) => text.match(/\p{Script=Han}/gu)?.length ?? 0;

/** A slow voice says four syllables a second and rests at each sign; the item's time runs meanwhile. */
const seconds = (text: string) => syllables(text) / 4 + (text.match(/[，。：]/g)?.length ?? 0) * 0.4;

/** What is wrong with an item, in words for its author. */
function faults(item: AssessmentProtocolItem, drawn: ReadonlySet<string>): string[] {
  const { id, subtest, conceptId, targetResponse, options = [], optionsHant = [] } = item;
  // Absent fields join as nothing. The space between texts keeps a pattern from matching across
  // the end of one and the start of the next.
  const cantonese = [
    item.stimulusContentHant,
    item.targetResponseHant,
    ...(item.acceptableVariantsHant ?? []),
    ...optionsHant.map(({ text }) => text),
  ].join(" ");
  const pictures = [item.stimulusImageUrl, ...options.map(({ imageUrl }) => imageUrl)].filter(
    (path) => !!path,
  );
  // Options that are no concepts drop out here, so only known ones are compared with each other.
  const concepts = options.flatMap((option) => getConceptById(option.id) ?? []);
  const names = (lang: "mandarin" | "cantonese") => getLexiconEntry(conceptId ?? "", lang)?.word;
  // Every check is worked out for every item, so each has to name the subtest or level it is meant
  // for, or hold for items without options. Arrays in template strings become comma-separated
  // text, which compares content and order at once. For the time limit, the question about the
  // haircut has 16 syllables and two signs that count: 16 / 4 + 2 * 0.4 = 4.8 s.
  const checks: [wrong: boolean, fault: string][] = [
    [
      SIMPLIFIED.test(cantonese) || MANDARIN.test(cantonese),
      "its Cantonese has Mandarin words or characters",
    ],
    [
      pictures.some((path) => !drawn.has(path!.slice("/images/".length, -".jpg".length))),
      "a picture isn't drawn",
    ],
    [
      subtest === "naming" &&
        (names("mandarin") !== targetResponse || names("cantonese") !== item.targetResponseHant),
      "it isn't named as its concept is in the lexicons",
    ],
    [
      (subtest === "naming" || subtest === "repetition") && syllables(targetResponse) !== item.syllableCount,
      "its syllables are miscounted",
    ],
    [
      subtest === "comprehension" &&
        (`${options.map((option) => option.isCorrect)}` !== "true,false,false,false" ||
          new Set(options.map((option) => option.id)).size !== 4 ||
          `${options.map((option) => option.id)}` !== `${optionsHant.map((option) => option.id)}`),
      "it needs four options, the first one right, the same in both languages",
    ],
    [
      // What rhymes is elsewhere kept apart; here it is the point.
      item.distractorPrinciple !== "phonetic_similar" &&
        concepts.some((one) => concepts.some((other) => one !== other && !canStandBeside(one, other))),
      "two of its pictures fit one word",
    ],
    [
      item.level === 5 &&
        subtest === "comprehension" &&
        [item.stimulusContent, item.stimulusContentHant!].some((text) => seconds(text) > 7),
      "it takes longer than 7 s to say",
    ],
  ];
  return checks.filter(([wrong]) => wrong).map(([, fault]) => `${id}: ${fault}`);
}

test("every item is sound in both languages", async () => {
  // The keys within each group are the names of the drawings, which is what remains of a picture's
  // path once folder and ending are cut off.
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  // Comparing with an empty list makes a failure print every fault of every item together.
  expect(ASSESSMENT_PROTOCOL_ITEMS.flatMap((item) => faults(item, drawn))).toEqual([]);
});

test("nothing asked before gives away what the kitchen scene shows", () => {
  const before = ASSESSMENT_PROTOCOL_ITEMS.filter(({ subtest }) => subtest !== "description");
  // Target words need no look of their own: they equal the stimulus in naming and repetition, and
  // in comprehension they are the id or text of an option.
  const said = before.flatMap(({ stimulusContent, options = [] }) => [
    stimulusContent,
    ...options.map(({ text }) => text),
  ]);
  expect(
    said.filter((text) => /妈妈|做饭|炒菜|锅|碗|盘子|桌子|厨房|水龙头|炉/.test(toSimplifiedChinese(text))),
  ).toEqual([]);
});
