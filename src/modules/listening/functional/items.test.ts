/*
 * Checks how instructions, from the bank or from approved content, become the items of a session,
 * and what time limit they get. The cases pass a list through the same builder and look at the
 * items it returns; its source map leads from an item back to the instruction. The session cases
 * assert rules that hold whichever wrong options are drawn, while the cloud room cases fix the ids
 * and the seed and can compare whole results.
 */
import { describe, expect, test } from "vitest";
import type { ApprovedContentItem } from "@/content";
import { readApprovedInstructions } from "./approvedInstructions";
import { FUNCTIONAL_LISTENING_BANK } from "./bank";
import { attachFunctionalOptionIcons } from "./displayOptions";
import {
  buildFunctionalListeningItems,
  createFunctionalAdapter,
  pickFunctionalListeningItemIds,
} from "./items";

const bank = attachFunctionalOptionIcons(FUNCTIONAL_LISTENING_BANK);

describe("a session from the bank", () => {
  // Levels 2 and 5 have no picture items, so this check would pass there without looking at an
  // option.
  test.each([
    { level: 1, lang: "mandarin" as const },
    { level: 3, lang: "cantonese" as const },
    { level: 4, lang: "mandarin" as const },
  ])(
    "level $level in $lang: every picture item has one right option and strangers from its level",
    (session) => {
      const { level, lang } = session;
      // 50 is the size of a level, so every instruction is built and none is missed by the luck of
      // the draw.
      const { gefItems, sourceMap } = buildFunctionalListeningItems(bank, lang, level, 50);
      expect(gefItems).toHaveLength(50);
      for (const item of gefItems) {
        const source = sourceMap.get(item.id)!;
        // The mapped source already holds the drawn options, so the authored ones are fetched from
        // the bank.
        const authored = FUNCTIONAL_LISTENING_BANK.find(({ id }) => id === source.id)!;
        if (authored.type !== "point") continue;
        const [right] = authored.options!;
        const rightName = lang === "cantonese" ? right!.textHant : right!.text;
        const options = item.options!;
        expect(options).toHaveLength(authored.options!.length);
        expect(new Set(options.map(({ text }) => text)).size).toBe(options.length);
        // Comparing the filtered list as a whole also proves that there is just one right option.
        // Its id ends in _opt_0 wherever it is shown, because ids are given before the shuffle.
        expect(options.filter(({ isCorrect }) => isCorrect)).toEqual([
          { id: `${source.id}_opt_0`, text: rightName, imageUrl: right!.image, isCorrect: true },
        ]);
        expect(item).toMatchObject({ target: { text: rightName }, hints: { firstSound: rightName[0] } });
      }
    },
  );

  test("what is carried out has one answer, the same in both languages", () => {
    // The list names one id, so one item comes back although the count is 4.
    const { gefItems } = buildFunctionalListeningItems(bank, "cantonese", 5, 4, ["l5-1"], "");
    const { instructionHant, descriptionHant } = FUNCTIONAL_LISTENING_BANK.find(({ id }) => id === "l5-1")!;
    expect(gefItems).toMatchObject([
      {
        id: "functional_l5-1",
        stimulus: { type: "audio", content: instructionHant },
        target: { text: descriptionHant },
        responseType: "selection",
        options: [{ id: "l5-1_action_done", text: "已完成", isCorrect: true }],
        hints: {},
      },
    ]);
  });
});

test.each([
  { name: "a picture to tap has the session's time", type: "point", limit: undefined },
  { name: "what is carried out in the room takes as long as it takes", type: "action", limit: 0 },
])("$name", ({ type, limit }) => {
  // Comparing two truth values lets one search serve both rows: for "action" it finds the first
  // item that isn't a point item, which could also be a confirm item.
  const source = bank.find((item) => item.level >= 3 && (item.type === "point") === (type === "point"))!;
  const { level } = source;
  const { gefItems, sourceMap } = buildFunctionalListeningItems([source], "mandarin", level, 1);
  // The map must come from the same build: an id that it doesn't know gives undefined, just like a
  // point item.
  const { timing } = createFunctionalAdapter(sourceMap);
  expect(timing!.getTimeoutMs!(gefItems[0]!, level)).toBe(limit);
});

describe("in a cloud room", () => {
  // Of these six, l1-1 is of another level, "gone" exists nowhere and l4-2 comes twice. That
  // leaves l4-2, l4-1 and l4-5, in the order of this list and not of the bank.
  const ids = ["l4-2", "l1-1", "l4-1", "gone", "l4-5", "l4-2"];

  test("two devices build the same items, whatever the order of their content", () => {
    const build = (items: typeof bank) => buildFunctionalListeningItems(items, "mandarin", 4, 4, ids, "seed");
    const { gefItems } = build(bank);
    expect(gefItems.map(({ id }) => id)).toEqual(["functional_l4-2", "functional_l4-1", "functional_l4-5"]);
    // Reversed content also reverses the pool of wrong options; they agree because the pool is
    // sorted before the seeded shuffle.
    expect(build(bank.toReversed()).gefItems).toEqual(gefItems);
    expect(buildFunctionalListeningItems(bank, "mandarin", 4, 4, ids, "other").gefItems).not.toEqual(
      gefItems,
    );
  });

  test("ids of another level give nothing to practise", () => {
    expect(buildFunctionalListeningItems(bank, "mandarin", 2, 4, ids).gefItems).toEqual([]);
  });

  test("the guide's device chooses four different instructions of the level", () => {
    const picked = pickFunctionalListeningItemIds(3);
    // A set of four rules out repeats, and building with the picked ids shows that they belong to
    // the level.
    expect(new Set(picked).size).toBe(4);
    expect(buildFunctionalListeningItems(bank, "mandarin", 3, 4, picked).gefItems).toHaveLength(4);
  });
});

describe("approved items", () => {
  // The fields come after the defaults, so a case can replace the id or even unset it.
  const approve = (fields: Record<string, unknown>): ApprovedContentItem => ({
    id: "ai-fl-3",
    level: 1,
    instruction: "请开窗",
    ...fields,
    _source: "ai_approved",
  });
  const build = (...items: ApprovedContentItem[]) =>
    buildFunctionalListeningItems(readApprovedInstructions(items), "mandarin", 1, 9).gefItems;

  test("a point item is answered by its first option", () => {
    // The flags contradict the order: the reader drops them, and the first place alone makes an
    // option right. The null entry must not make the reader throw.
    const options = [{ text: "窗", isCorrect: false }, { text: "门", isCorrect: true }, null];
    const [item] = build(approve({ type: "point", options }));
    expect(item!.options!.filter(({ isCorrect }) => isCorrect)).toMatchObject([{ text: "窗" }]);
  });

  test.each([
    {
      what: "options of an unknown form",
      fields: { options: [{ text: "窗", isCorrect: true }, { text: "门" }] },
    },
    { what: "no options", fields: { type: "point", options: [] } },
    { what: "fields of the wrong kind", fields: { id: 10007, type: 3, options: "窗", description: {} } },
  ])("with $what it is carried out", ({ fields }) => {
    const [item] = build(approve(fields));
    const id = "id" in fields ? fields.id : "ai-fl-3";
    // No case has a usable description, so the target falls back to the instruction. A numeric id
    // becomes text: 10007 gives functional_10007.
    expect(item).toMatchObject({
      id: `functional_${id}`,
      target: { text: "请开窗" },
      options: [{ id: `${id}_action_done` }],
    });
  });

  test("without words to hear, or without an id, it is left out", () => {
    // The two drop out at different steps: the reader skips the item without an id, and the
    // builder filters out the one whose instruction is blank once trimmed.
    expect(build(approve({ instruction: " " }), approve({ id: undefined }))).toEqual([]);
  });
});
