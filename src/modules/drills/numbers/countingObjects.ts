/*
 * Holds the things that can be counted, with their words and classifiers in both scripts, and
 * turns an item's index into one of them, a count and a picture path. The result depends on the
 * index alone, so separate callers get the same picture and number for the same item.
 */
import type { CountingStimulus } from "../items/types";

type CountingObject = Omit<CountingStimulus, "count" | "objectImageUrl">;

type Row = readonly [
  key: string,
  label: string,
  labelHant: string,
  classifier: string,
  classifierHant: string,
];

/** The items choose by position: new objects go to the end. */
const ROWS: readonly Row[] = [
  ["cup", "杯子", "杯", "个", "隻"],
  ["apple", "苹果", "蘋果", "个", "個"],
  ["card", "卡片", "卡", "张", "張"],
  ["chair", "椅子", "凳", "把", "張"],
  ["towel", "毛巾", "毛巾", "条", "條"],
  ["spoon", "勺子", "匙羹", "把", "隻"],
  ["mask", "口罩", "口罩", "只", "個"],
  ["key", "钥匙", "鎖匙", "把", "條"],
  ["toothbrush", "牙刷", "牙刷", "把", "枝"],
  ["pencil", "铅笔", "鉛筆", "支", "枝"],
  ["book", "书", "書", "本", "本"],
  ["sock", "袜子", "襪", "双", "對"],
  ["cat", "小猫", "貓仔", "只", "隻"],
  ["dog", "小狗", "狗仔", "只", "隻"],
  ["bird", "小鸟", "雀仔", "只", "隻"],
  ["fish", "小鱼", "魚仔", "条", "條"],
];

export const COUNTING_OBJECTS: readonly CountingObject[] = ROWS.map(
  ([objectKey, objectLabel, objectLabelHant, classifier, classifierHant]) => ({
    objectKey,
    objectLabel,
    objectLabelHant,
    classifier,
    classifierHant,
  }),
);

/**
 * The index starts at 1; 0 would find no object. Counts run from 1 to 9: index 7 gives the mask
 * and (9 % 9) + 1 = 1, index 17 is back at the cup but with 2 instead of 4.
 */
export function buildCountingStimulus(index: number): CountingStimulus {
  const object = COUNTING_OBJECTS[(index - 1) % COUNTING_OBJECTS.length]!;
  return {
    ...object,
    count: ((index + 2) % 9) + 1,
    objectImageUrl: `/images/count_object_${object.objectKey}.png`,
  };
}
