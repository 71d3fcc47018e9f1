// @vitest-environment node
import { expect, test } from "vitest";
import { drawingGroups } from "../../../../pictures/index";
import { selectCueImage } from ".";
import { CUE_IMAGE_FALLBACKS, CUE_IMAGE_RULES } from "./rules.table";

// The first two rows differ only in the index, which is enough to change the picture from the cup
// to the tea.
test.each([
  { cue: "要喝__。", answer: "茶", level: 1, index: 1, url: "/images/cup.jpg", quality: "exact_object" },
  { cue: "要喝__。", answer: "茶", level: 1, index: 2, url: "/images/tea.jpg", quality: "exact_object" },
  {
    cue: "我想__。",
    answer: "唱歌",
    level: 2,
    index: 3,
    url: "/images/action_read.jpg",
    quality: "exact_action",
  },
  {
    cue: "出门前，穿__。",
    answer: "鞋",
    level: 4,
    index: 9,
    url: "/images/scene_putshoes.jpg",
    quality: "exact_action",
  },
])("$cue $answer, item $index: $url", ({ cue, answer, level, index, ...choice }) => {
  // `choice` is what remains of the row, url and quality, and the result may hold nothing else.
  expect(selectCueImage(answer, cue, level, index)).toEqual(choice);
});

// A rule's picture names begin at its third entry. Comparing the undrawn ones with an empty list
// makes a failure name them.
test("every picture that may stand beside a sentence is drawn", async () => {
  const drawn = new Set(Object.values(await drawingGroups()).flatMap(Object.keys));
  const pictures = [...CUE_IMAGE_RULES.flatMap(([, , ...named]) => named), ...CUE_IMAGE_FALLBACKS.flat()];
  expect(pictures.filter((picture) => !drawn.has(picture.replace(".jpg", "")))).toEqual([]);
});
