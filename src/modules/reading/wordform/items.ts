import { buildGEFSelectionItem, type GEFItem } from "@/engine";
import { createDraw } from "@/modules/shared";
import { getVisualWordFormTasksOfLevel } from "./tasks";
import type { VisualWordFormTask, VisualWordFormTaskType } from "./types";

/** What the engine's hints call each kind of task, in Mandarin and in Cantonese. */
const VISUAL_WORD_FORM_CATEGORY_LABELS: Readonly<
  Record<VisualWordFormTaskType, readonly [mandarin: string, cantonese: string]>
> = {
  char_existence: ["找出真实汉字", "搵出真正嘅漢字"],
  char_vs_image: ["区分字和图", "分辨字同圖"],
  char_discrimination: ["找出正确的字", "搵出正確嘅字"],
  correct_form: ["选择正确写法", "揀正確寫法"],
  lexical_form: ["找出正确的词", "搵出正確嘅詞"],
  word_to_image: ["看字选图", "睇字揀圖"],
  word_to_action: ["看字选义", "睇字揀意思"],
};

type TaskOption = VisualWordFormTask["options"][number];

/** Whichever kind of task it belongs to. */
export const isRightOption = (option: TaskOption): boolean =>
  "isChar" in option ? option.isChar : option.isCorrect;

/** What stands on an option, or the name of its picture. */
export function getOptionText(option: TaskOption, isCantonese: boolean): string {
  if ("isChar" in option) return option.display;
  if ("display" in option) return isCantonese ? option.displayHant : option.display;
  if ("char" in option) return isCantonese ? option.charHant : option.char;
  if ("word" in option) return isCantonese ? option.wordHant : option.word;
  if ("label" in option) return isCantonese ? option.labelHant : option.label;
  return isCantonese ? option.textHant : option.text;
}

/** The word or character that a task is about. */
export function getVisualWordFormStimulusText(task: VisualWordFormTask, isCantonese: boolean): string {
  if ("word" in task) return isCantonese ? task.wordHant : task.word;
  const options: readonly TaskOption[] = task.options;
  const right = options.find(isRightOption);
  return right ? getOptionText(right, isCantonese) : "";
}

/** What a task has the learner hear in place of reading it; empty for all others. */
export function getHeardText(task: VisualWordFormTask, isCantonese: boolean): string {
  if (!("listenMode" in task && task.listenMode)) return "";
  return (isCantonese && task.targetHant) || task.target || "";
}

/** By its place in the task, wherever a room has put it. */
export const getOptionId = (task: VisualWordFormTask, place: number): string => `vwf_${task.id}_opt_${place}`;

export const getItemId = (task: VisualWordFormTask): string => `vwf_${task.id}`;

export function buildVisualWordFormItems(
  level: number,
  isCantonese: boolean,
  count: number,
  cloudItemIds?: readonly string[],
  seed = "",
): { items: GEFItem[]; tasks: VisualWordFormTask[] } {
  const draw = createDraw(cloudItemIds, seed);
  const tasks = draw.pick(getVisualWordFormTasksOfLevel(level), count);
  const items = tasks.map((task) => {
    const text = getVisualWordFormStimulusText(task, isCantonese);
    const options = task.options.map((option, place) => ({
      id: getOptionId(task, place),
      text: getOptionText(option, isCantonese),
      isCorrect: isRightOption(option),
      ...("imageUrl" in option && { imageUrl: option.imageUrl }),
    }));
    return buildGEFSelectionItem({
      id: getItemId(task),
      module: "reading_word_form",
      difficulty: level,
      // What is only heard can't be answered where no voice speaks.
      stimulusType: getHeardText(task, isCantonese) ? "audio" : "text",
      stimulusContent: text,
      targetText: text,
      options: draw.inRoom ? draw.shuffle(options, `visual-word-form:${task.id}:options`) : options,
      hints: { category: VISUAL_WORD_FORM_CATEGORY_LABELS[task.type][isCantonese ? 1 : 0] },
    });
  });
  return { items, tasks };
}
