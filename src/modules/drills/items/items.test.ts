// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../../../../pictures/index";
import { NEW_APHASIA_MODULES } from "../catalogue";
import { buildGEFItems } from "../session";
import { findNewAphasiaItem, getNewAphasiaSessionItems, pickNewAphasiaItemIds } from ".";
import { listNewAphasiaItems } from "./table";

const LEVELS = [1, 2, 3, 4, 5];
const all = NEW_APHASIA_MODULES.flatMap(({ module }) =>
  LEVELS.flatMap((level) => listNewAphasiaItems(module, level)),
);

test("every item has an id of its own, one right answer in both languages, and its pictures", async () => {
  // The exact total makes a lost or added item fail here, so it has to change along with the
  // banks.
  expect(all).toHaveLength(2052);
  expect(new Set(all.map(({ id }) => id)).size).toBe(2052);
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  const faults = (["mandarin", "cantonese"] as const).flatMap((lang) =>
    buildGEFItems(all, lang).flatMap(({ id, options, stimulus }) => {
      // An item without options has nothing to choose and counts as having one right answer.
      const right = options?.filter(({ isCorrect }) => isCorrect).length ?? 1;
      const pictures = [stimulus, ...(options ?? [])].flatMap(({ imageUrl }) => imageUrl ?? []);
      // Drawings are known by bare name: /images/scene_putshoes.jpg is looked up as
      // scene_putshoes.
      const missing = pictures.filter((url) => !drawn.has(url.replace(/^.*\/|\.jpg$/g, "")));
      return [
        ...(right === 1 ? [] : [`${id}: ${right} right answers`]),
        ...missing.map((url) => `${id}: ${url}`),
      ];
    }),
  );
  // Both languages can report the same missing picture; the set names it once.
  expect([...new Set(faults)]).toEqual([]);
});

test("a session has five items of its level; a poem is read as a whole, in its order", () => {
  for (const { module } of NEW_APHASIA_MODULES) {
    for (const level of LEVELS) {
      const items = getNewAphasiaSessionItems(module, level);
      expect(items.every((item) => item.module === module && item.level === level)).toBe(true);
      // The lines of a poem are checked by title and order instead, so the test for five different
      // items is skipped.
      if (module !== "special_poem_reading") {
        expect(new Set(items).size).toBe(5);
        continue;
      }
      expect(new Set(items.map(({ poemTitle }) => poemTitle)).size).toBe(1);
      expect(items.map(({ answer }) => answer)).toEqual(items[0]!.poemSegments);
    }
  }
});

test("no set asks the same thing twice", () => {
  const asked = NEW_APHASIA_MODULES.flatMap(({ module }) =>
    LEVELS.flatMap((level) =>
      Array.from({ length: 200 }, (_, set) => {
        // The seeds are fixed texts, so the same 200 sets are drawn on every run and a failure can
        // be repeated.
        const ids = pickNewAphasiaItemIds(module, level, "mandarin", { randomSeed: `${module}${set}` });
        return ids.map((id) => {
          const { prompt, answer, options } = findNewAphasiaItem(id)!;
          const offered = options.map(({ text }) => text).sort();
          // With options, the question is the answer among its choices, sorted so that another
          // order doesn't hide a repeat. Without them, the prompt is the question.
          return options.length > 0 ? `${answer} of ${offered}` : prompt;
        });
      }),
    ),
  );
  // A set of questions smaller than its list means that one was asked twice; only such lists
  // remain.
  expect(asked.filter((questions) => new Set(questions).size < questions.length)).toEqual([]);
});

test("the same seed gives every device the same items, and a room's unknown ones are left out", () => {
  const pick = () => pickNewAphasiaItemIds("writing_cloze", 2, "mandarin", { randomSeed: "room" });
  const ids = pick();
  expect(pick()).toEqual(ids);
  // The ids are from level 2 and in reverse, with an unknown one between them, while the call asks
  // for level 5: given ids decide both the items and their order.
  const itemIds = [ids[1]!, "writing_cloze_L9_001", ids[0]!];
  expect(getNewAphasiaSessionItems("writing_cloze", 5, { itemIds })).toEqual([
    findNewAphasiaItem(ids[1]!),
    findNewAphasiaItem(ids[0]!),
  ]);
});
