/*
 * Tests how calibration anchors are chosen, built, placed among the items and held to once a
 * module and day. The tests share a fixed clock and a localStorage that is emptied before each
 * one, since both the research mode and the day's flags are kept there. Most go through a helper
 * that reduces the resulting list to its anchors.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getConceptById } from "@/content";
import type { GEFModuleId } from "../types";
import { insertCalibrationAnchors } from "./anchors";
import { setResearchMode } from "./researchMode";
import { speechItem, startTestSession } from "./testSession";

beforeEach(() => {
  // Eight in the morning UTC is the same calendar day from UTC-8 to UTC+14, so the dates in the
  // flags hold on machines in those zones.
  vi.useFakeTimers({ now: new Date("2026-10-20T08:00:00Z") });
  // Has to come before the mode is set, since clearing would remove the mode as well.
  localStorage.clear();
  setResearchMode(true);
});
afterEach(() => vi.useRealTimers());

const items = Array.from({ length: 10 }, (_, i) => speechItem(String(i)));
/**
 * Gives each anchor's place counted from 1, its concept and its content; ordinary items drop out.
 */
const places = (module: GEFModuleId, level: number, lang: "mandarin" | "cantonese" = "mandarin") =>
  insertCalibrationAnchors(items, module, level, lang).flatMap((item, i) =>
    item.isAnchor ? [[i + 1, item.conceptId, item.stimulus.content]] : [],
  );

test("once a module and day, two anchors at known levels join the items", () => {
  const [watch, dog] = places("expression_naming", 3);
  // Ten items and two anchors make a gap of 3. The dog goes in at index 6, then the watch at index
  // 3, which pushes the dog to index 7: places 4 and 8.
  expect([watch?.slice(0, 2), dog?.slice(0, 2)]).toEqual([
    [4, "object_watch"],
    [8, "animal_dog"],
  ]);
  // The first call has set the day's flag, so the same module gets nothing until the date changes.
  expect(places("expression_naming", 3)).toEqual([]);
  vi.setSystemTime(new Date("2026-10-21T08:00:00Z"));
  expect(places("expression_naming", 3)).toHaveLength(2);
});

test.each([
  ["listening_word", 2, "mandarin", ["请指出小鸟", "请指出桌子"]],
  ["listening_word", 5, "mandarin", ["哪里可以看病？", "哪个在飞？"]],
  ["expression_repetition", 2, "cantonese", ["士多啤梨", "香蕉"]],
  ["writing_copy", 5, "mandarin", []],
] as const)("%s at level %i in %s", (module, level, lang, contents) => {
  expect(places(module, level, lang).map(([, , content]) => content)).toEqual(contents);
});

test("off unless switched on, and never in a room, where both sides need the same items", () => {
  const inRoom = startTestSession({ module: "expression_naming", items }, { cloudRole: "patient" });
  expect(inRoom.session.getState().items).toHaveLength(10);
  const alone = startTestSession({ module: "expression_naming", items });
  // Ten items and two anchors: the room session before it has not used up the day's flag.
  expect(alone.session.getState().items).toHaveLength(12);
  // Removes the flag and the mode together, so the empty result comes from the mode being off.
  localStorage.clear();
  expect(places("expression_naming", 3)).toEqual([]);
});

test("an anchor is built like any item of its kind", () => {
  const anchor = insertCalibrationAnchors([], "expression_naming", 1, "mandarin")[0];
  expect(anchor).toMatchObject({
    id: "anchor_fruit_banana",
    target: { text: "香蕉" },
    stimulus: { imageUrl: getConceptById("fruit_banana")?.imageUrl },
    stimulusId: "anchor_fruit_banana_naming_L1_v1",
  });
});

test("a comprehension anchor is named by its word, as the summary shows it", () => {
  const anchor = insertCalibrationAnchors([], "listening_word", 1, "cantonese")[0];
  expect(anchor).toMatchObject({ id: "anchor_animal_bird", target: { text: "雀仔" } });
});

test("flags older than a week go when new ones come", () => {
  // Eight days before the fixed date, so it goes; the flag of the 14th is six days old and stays.
  localStorage.setItem("anchor_done_listening_word_2026-10-12", "true");
  localStorage.setItem("anchor_done_listening_word_2026-10-14", "true");
  places("expression_naming", 1);
  expect(Object.keys({ ...localStorage }).sort()).toEqual([
    "anchor_done_expression_naming_2026-10-20",
    "anchor_done_listening_word_2026-10-14",
    "research_mode",
  ]);
});
