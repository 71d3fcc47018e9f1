// @vitest-environment node
import { expect, test } from "vitest";
import { selectCueImage } from ".";

// The first two rows share cue, answer and level and differ in index alone, 1 against 2, yet
// expect different pictures: the index has a say in the choice.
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
  // `choice` is what remains of the row, `url` and `quality`.
  expect(selectCueImage(answer, cue, level, index)).toEqual(choice);
});
