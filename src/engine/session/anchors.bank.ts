/*
 * Holds the calibration items as plain data: a list of entries for each task, and a table that
 * leads from a module to its task. Entries carry ids, levels and, where the task needs them,
 * sentences and options; pictures and naming words are looked up by concept id when an item is
 * built.
 */
import type { GEFModuleId } from "../types";

/**
 * Ends the stimulusId of repetition and comprehension anchors, as in
 * "anchor_rep_anchor_L1_repetition_L1_v1". Changing a stimulus without changing this would give
 * different stimuli the same id.
 */
export const ANCHOR_SET_VERSION = "v1";

/** Fixed stimuli, the same for every learner and day, so that recordings can be compared over time. */
export interface AnchorEntry {
  /**
   * Also makes the item's id, so entries that share a concept must not be picked together.
   * animal_bird stands at levels 1 and 3, yet two picks at level 3 give the bird and the bus, both
   * of level 3.
   */
  conceptId: string;
  level: number;
  /** Repetition: the sentence. Comprehension: the instruction. */
  mandarin?: string;
  cantonese?: string;
  /** Comprehension: concept ids, the right one first. */
  options?: readonly string[];
}

export type AnchorTask = "naming" | "repetition" | "comprehension";

/**
 * Order counts among entries of one level, because the earlier one is picked first: comprehension
 * at level 5 takes the hospital, then the level 3 bird and not the bus.
 */
export const ANCHOR_SETS: Readonly<Record<AnchorTask, readonly AnchorEntry[]>> = {
  naming: [
    { conceptId: "fruit_banana", level: 1 },
    { conceptId: "animal_dog", level: 2 },
    { conceptId: "object_watch", level: 3 },
    { conceptId: "electronics_computer", level: 4 },
    { conceptId: "social_teacher", level: 5 },
  ],
  repetition: [
    { conceptId: "rep_anchor_L1", level: 1, mandarin: "香蕉", cantonese: "香蕉" },
    { conceptId: "rep_anchor_L2", level: 2, mandarin: "草莓", cantonese: "士多啤梨" },
    { conceptId: "rep_anchor_L3", level: 3, mandarin: "他在看电视", cantonese: "佢喺度睇電視" },
    {
      conceptId: "rep_anchor_L4",
      level: 4,
      mandarin: "爸爸每天早上都去公园锻炼身体",
      cantonese: "爸爸每日朝早都去公園做運動",
    },
    {
      conceptId: "rep_anchor_L5",
      level: 5,
      mandarin: "因为天气太热所以我们决定待在家里",
      cantonese: "因為天氣太熱所以我哋決定留喺屋企",
    },
  ],
  comprehension: [
    {
      conceptId: "animal_bird",
      level: 1,
      mandarin: "请指出小鸟",
      cantonese: "請指出雀仔",
      options: ["animal_bird", "fruit_banana", "furniture_table", "vehicle_bus"],
    },
    {
      conceptId: "furniture_table",
      level: 1,
      mandarin: "请指出桌子",
      cantonese: "請指出枱",
      options: ["furniture_table", "animal_dog", "food_bread", "fruit_banana"],
    },
    {
      conceptId: "animal_bird",
      level: 3,
      mandarin: "哪个在飞？",
      cantonese: "邊個喺度飛？",
      options: ["animal_bird", "animal_dog", "furniture_table", "fruit_banana"],
    },
    {
      conceptId: "vehicle_bus",
      level: 3,
      mandarin: "哪个可以坐人？",
      cantonese: "邊個可以坐人？",
      options: ["vehicle_bus", "food_bread", "object_watch", "animal_bird"],
    },
    {
      conceptId: "place_hospital",
      level: 5,
      mandarin: "哪里可以看病？",
      cantonese: "邊度可以睇醫生？",
      options: ["place_hospital", "vehicle_bus", "electronics_computer", "fruit_banana"],
    },
  ],
};

/** Every other module gets no anchors. */
export const ANCHOR_TASK_BY_MODULE: Readonly<Partial<Record<GEFModuleId, AnchorTask>>> = {
  expression_naming: "naming",
  expression_repetition: "repetition",
  listening_word: "comprehension",
  listening_semantic: "comprehension",
  listening_sentence: "comprehension",
  listening_functional: "comprehension",
};
