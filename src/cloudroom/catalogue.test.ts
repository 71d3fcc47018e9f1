/*
 * Checks the list of room trainings against the pages, pickers and labels, and then what a
 * received payload turns into. The first test runs the real pickers at each level in both
 * languages, so a group that changes its size in the content must change in GROUP_SIZES too.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { setTrainingLanguage } from "@/core";
import { TRAINING_PAGES } from "@/modules/trainingPages";
import { findCloudModule, getCloudModuleCatalogue, listCloudModules, parseCloudSelection } from "./catalogue";
import { CLOUD_MODULE_IDS } from "./types";

// The language is state that outlives a test: the label test leaves it on Cantonese, and the
// default names expected further down are Mandarin.
beforeEach(() => setTrainingLanguage("mandarin"));

// How many items one group has, at the levels 1 to 5 where they differ.
const GROUP_SIZES: Record<string, number[]> = {
  FunctionalListeningComprehension: [4],
  RepetitionTraining: [5, 5, 5, 5, 4],
  NamingTraining: [5, 5, 6, 8, 8],
  VisualWordForm: [6],
};

test("every training opens a page and picks a whole group for every level and language", async () => {
  expect(listCloudModules().map(({ id }) => id)).toEqual(CLOUD_MODULE_IDS);
  for (const { id, viewState, pickItemIds } of listCloudModules()) {
    expect(TRAINING_PAGES, id).toHaveProperty(viewState);
    // A training without an entry has 5 items at each level. A single number holds for all levels:
    // with [4], level 3 finds nothing at index 2 and falls back to the first size.
    const sizes = GROUP_SIZES[id] ?? [5];
    for (const level of [1, 2, 3, 4, 5] as const) {
      for (const language of ["mandarin", "cantonese"] as const) {
        const ids = await pickItemIds(level, language);
        const where = `${id}, level ${level}, ${language}`;
        // A Set drops repeats, so equal sizes mean that no item comes twice in a group.
        expect(new Set(ids).size, where).toBe(ids.length);
        if (id === "AncientPoemReading") expect(ids.length, where).toBeGreaterThan(1);
        else expect(ids, where).toHaveLength(sizes[level - 1] ?? sizes[0]!);
      }
    }
  }
});

test("the labels follow the language of this device", () => {
  // Reads each group's label with that of its last training. It is called again after the language
  // changes, which shows that labels aren't kept from the first call.
  const read = () => getCloudModuleCatalogue().map(({ label, items }) => [label, items.at(-1)!.label]);
  expect(read()).toEqual([
    ["听理解训练", "功能性听理解"],
    ["表达训练", "功能性叙述"],
    ["阅读理解训练", "功能性阅读"],
    ["书写表达训练", "句子仿写"],
    ["构音与语音训练", "绕口令"],
    ["特色疗法", "古诗阅读"],
  ]);
  setTrainingLanguage("cantonese");
  expect(read()[5]).toEqual(["特色療法", "古詩閱讀"]);
  expect(findCloudModule("WritingCloze").label).toBe("完形填空");
  expect(findCloudModule("RepetitionTraining").label).toBe("詞語複述");
});

describe("what a received opening opens", () => {
  const nothing = {
    moduleId: "SoundDiscrimination",
    moduleName: "声音辨析",
    level: 1,
    lang: "mandarin",
    itemIds: [],
  };
  // An object whose toString is no function makes String() throw, so the row with several kinds of
  // items fails if objects aren't filtered out first.
  test.each([
    ["nothing at all", {}, nothing],
    ["a level as text, an unknown language", { level: "3", lang: "zh-HK" }, nothing],
    ["a level between two", { level: 2.5, moduleId: "Chess" }, nothing],
    [
      "items of several kinds",
      { itemIds: [12, "", "x", null, { toString: "y" }] },
      { ...nothing, itemIds: ["12", "x"] },
    ],
    ["items that are no list", { itemIds: "x" }, nothing],
    ["an empty name", { moduleName: "" }, { ...nothing, moduleName: "" }],
    [
      "a whole training",
      {
        ...{ moduleId: "NamingTraining", level: 4, lang: "cantonese", itemIds: ["a"] },
        ...{ randomSeed: "cloud-seed-1", source: "cloud-shell" },
      },
      {
        ...{ moduleId: "NamingTraining", level: 4, lang: "cantonese", itemIds: ["a"] },
        ...{ randomSeed: "cloud-seed-1", moduleName: "图片命名" },
      },
    ],
  ])("%s", (_, payload, selection) => {
    // Strict equality also fails on a key that is there but undefined: a missing randomSeed has to
    // be left out, and an extra key such as source must not come through.
    expect(parseCloudSelection(payload)).toStrictEqual(selection);
  });
});
