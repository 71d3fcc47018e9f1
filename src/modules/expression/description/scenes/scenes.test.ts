// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../../../../../pictures/index";
import { DESCRIPTION_PROMPT_KEYS, type DescriptionPrompts, PICTURE_SCENE_BANK, type PictureScene } from ".";

/**
 * Both ends count: from(102, 110) has 110 - 102 + 1 = 9 numbers.
 */
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
/**
 * Filtering keeps the order of the bank, so a comparison with a list of ids checks their order
 * too.
 */
const idsOf = (keep: (scene: PictureScene) => boolean) => PICTURE_SCENE_BANK.filter(keep).map((s) => s.id);

// A scene that is added, removed or moved to another level needs its id changed here. Level 4, for
// example, expects 20 + 2 + 5 + 1 = 28 ids, with gaps at 133 and 139.
test.each([
  { level: 1, ids: [...from(1, 20), ...from(102, 110)] },
  { level: 2, ids: [...from(21, 40), ...from(111, 120)] },
  { level: 3, ids: [...from(41, 60), ...from(122, 129)] },
  { level: 4, ids: [...from(61, 80), 131, 132, ...from(134, 138), 140] },
  { level: 5, ids: [...from(81, 100), 141, 142, ...from(144, 149)] },
])("level $level holds its scenes, each once and in order", ({ level, ids }) => {
  expect(idsOf((scene) => scene.level === level)).toEqual(ids);
});

/**
 * Both limits are still allowed: with 2 and 5, a text of 5 characters passes and one of 6 is
 * outside.
 */
const outside = (text: string, shortest: number, longest: number) =>
  text.length < shortest || text.length > longest;
/**
 * Exactly three parts, none with a space or a dash inside, so a fourth key word or a missing space
 * fails.
 */
const KEYWORDS = /^[^ —]+ — [^ —]+ — [^ —]+$/;
/**
 * A sample of characters, not the whole simplified script: a text can pass and still hold others.
 */
const SIMPLIFIED = /[们这么吗还关对时间谁买东车门边头里从说话饭钱电脸觉让]/;
// 的士, 結他 and 利是 are Cantonese words.
const MANDARIN = /的(?!士)|(?<!結)他|(?<!利)是|[不在她它们這哪誰嗎]|什麼|怎麼/;

/** What is wrong with a scene, in words for its author. */
function faults(scene: PictureScene): string[] {
  const { title, titleHant, description, descriptionHant, prompts, promptsHant } = scene;
  // Reads the questions by key, so their order in the object doesn't matter here; a check below
  // compares that order itself.
  const questions = (asked: DescriptionPrompts) => DESCRIPTION_PROMPT_KEYS.map((key) => asked[key]);
  // Missing key words become an empty text, which matches neither language pattern and so raises
  // no fault.
  const cantonese = [
    titleHant,
    descriptionHant,
    scene.referenceKeywordsHant ?? "",
    ...questions(promptsHant),
  ];
  // At level 1 a missing entry is tested as an empty text and fails the pattern. Above it, any
  // defined value is a fault, even an empty one.
  const keywords = [scene.referenceKeywords, scene.referenceKeywordsHant];
  // Each condition is true when the scene is wrong. The key lists are compared as comma-joined
  // strings, so a missing, extra or misplaced question shows up.
  const checks: [wrong: boolean, fault: string][] = [
    [[title, titleHant].some((text) => outside(text, 2, 5)), "a title has 2 to 5 characters"],
    [outside(description, 8, 22), "the description has 8 to 22 characters"],
    [outside(descriptionHant, 7, 22), "the Cantonese description has 7 to 22 characters"],
    [/[。！？.!?]$/.test(description + descriptionHant), "a description has no final punctuation"],
    [
      [prompts, promptsHant].some((asked) => `${Object.keys(asked)}` !== `${DESCRIPTION_PROMPT_KEYS}`),
      "the six questions stand in their order",
    ],
    [
      questions(prompts).some((text) => outside(text, 5, 20)) ||
        questions(promptsHant).some((text) => outside(text, 5, 21)),
      "a question has 5 to 20 characters, in Cantonese up to 21",
    ],
    [
      scene.level === 1
        ? keywords.some((words) => !KEYWORDS.test(words ?? ""))
        : keywords.some((words) => words !== undefined),
      'three key words joined by " — " at level 1, none above',
    ],
    [
      description === descriptionHant || DESCRIPTION_PROMPT_KEYS.some((k) => prompts[k] === promptsHant[k]),
      "the Cantonese text only repeats the Mandarin one",
    ],
    [
      cantonese.some((text) => SIMPLIFIED.test(text) || MANDARIN.test(text)),
      "the Cantonese text has Mandarin words or simplified characters",
    ],
  ];
  return checks.filter(([wrong]) => wrong).map(([, fault]) => `scene ${scene.id}: ${fault}`);
}

test("every scene has its texts in both languages", () => {
  // Comparing the collected faults with an empty list makes a failure print all of them at once,
  // each with its scene id.
  expect(PICTURE_SCENE_BANK.flatMap(faults)).toEqual([]);
});

test("every scene has its picture, five of them shared", async () => {
  // Collects the keys of every group into one set of picture names, without folder or extension.
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  const paths = PICTURE_SCENE_BANK.map((scene) => scene.img);
  // indexOf finds the first scene with a path, so just the later ones that use it again are kept.
  const repeated = PICTURE_SCENE_BANK.filter((scene, i) => paths.indexOf(scene.img) !== i);
  expect(paths.filter((path) => !/^\/images\/(scene_)?[a-z]+\.jpg$/.test(path))).toEqual([]);
  // Cuts "/images/scene_giveseat.jpg" down to "scene_giveseat" before looking it up.
  expect(paths.filter((path) => !drawn.has(path.slice("/images/".length, -".jpg".length)))).toEqual([]);
  expect(idsOf((scene) => !scene.img.includes("/scene_"))).toEqual([
    1, 2, 3, 4, 21, 22, 23, 41, 42, 43, 61, 62, 81, 83,
  ]);
  // Each pair is the first scene with the picture, then the later one. The lookup can't miss,
  // because every path comes from the bank itself.
  expect(repeated.map((scene) => [PICTURE_SCENE_BANK[paths.indexOf(scene.img)]!.id, scene.id])).toEqual([
    [69, 75],
    [70, 76],
    [63, 80],
    [78, 82],
    [88, 92],
  ]);
});
