// @vitest-environment node
import { expect, test } from "vitest";
import { SOUND_NAMES } from "../../../../sounds";
import { buildSoundDiscriminationItem } from "./items";
import { ENVIRONMENT_SOUNDS, SOUND_IMAGE_MAP } from "./sounds.bank";

const build = (level: number, index: number) =>
  buildSoundDiscriminationItem("listening_sound_discrimination", level, index);
/**
 * One item for each sound, with indexes from 1, as the builder counts them.
 */
const itemsOf = (level: number) => ENVIRONMENT_SOUNDS.map((_, i) => build(level, i + 1));

test("36 sounds, each with words, a picture and recordings of its own", () => {
  const columns = [
    ENVIRONMENT_SOUNDS.map(({ label }) => label),
    ENVIRONMENT_SOUNDS.map(({ labelHant }) => labelHant),
    ENVIRONMENT_SOUNDS.map(({ key }) => SOUND_IMAGE_MAP[key]),
  ];
  // A set drops repeats, so a label or picture used twice would bring its column below 36.
  expect(columns.map((column) => new Set(column).size)).toEqual([36, 36, 36]);
  // A key is a group and a name with a slash between them; the name is compared. Only the keys are
  // sorted here, so SOUND_NAMES has to be in sorted order already.
  expect(ENVIRONMENT_SOUNDS.map(({ key }) => key.split("/")[1]).sort()).toEqual(SOUND_NAMES);
});

test.each([
  { level: 1, options: 2 },
  { level: 2, options: 4 },
  { level: 3, options: 4 },
  { level: 4, options: 6 },
  { level: 5, options: 6 },
])(
  "level $level plays every sound once, with $options options and one right answer",
  ({ level, options }) => {
    const items = itemsOf(level);
    // As many different recordings as sounds means that none comes twice within the level.
    expect(new Set(items.map((item) => item.stimulusAudio)).size).toBe(36);
    for (const item of items) {
      // The number in the file name is the level, such as frying03.mp3 at level 3.
      expect(item.stimulusAudio).toMatch(new RegExp(`/[a-z_]+0${level}\\.mp3$`));
      expect(item.options).toHaveLength(options);
      expect(new Set(item.options.map(({ imageUrl }) => imageUrl)).size).toBe(options);
      // Checked in each script by itself, since two labels could differ in one and be the same in
      // the other.
      expect(item.options.filter(({ text }) => text === item.answer)).toHaveLength(1);
      expect(item.options.filter(({ textHant }) => textHant === item.answerHant)).toHaveLength(1);
    }
  },
);

test("two pictures at level 1 are of sounds that can be told apart", () => {
  const offered = itemsOf(1).map(({ options }) => options.map(({ text }) => text));
  const water = ["水龙头流水", "马桶冲水", "流水", "下雨"];
  const beeps = ["微波炉提示音", "电饭锅提示音", "设备提示音", "人行横道提示音"];
  for (const alike of [water, beeps]) {
    // A pair is at fault when both of its labels stand in the same list; one label from it is
    // fine.
    expect(offered.filter((texts) => texts.every((text) => alike.includes(text)))).toEqual([]);
  }
});

// Guide and learner build the items on two devices: these must never change.
test.each([
  { level: 1, index: 1, audio: "washing_machine01", options: ["洗衣机", "汽车鸣笛"] },
  { level: 3, index: 7, audio: "frying03", options: ["设备提示音", "救护车警笛", "炒菜", "血压设备充气"] },
])("item $index of level $level", ({ level, index, audio, options }) => {
  // The sound's place is index plus level: 1 + 1 = 2 is the washing machine, 7 + 3 = 10 is frying.
  // Reordering the sounds or changing the shuffle's seed breaks these cases.
  const item = build(level, index);
  expect(item.stimulusAudio).toBe(`/sounds/environment/${audio}.mp3`);
  expect(item.options.map(({ text }) => text)).toEqual(options);
  expect(item.resources).toMatchObject([
    { id: `listening_sound_discrimination_${level}_${index}_sound`, filePath: item.stimulusAudio },
  ]);
});
