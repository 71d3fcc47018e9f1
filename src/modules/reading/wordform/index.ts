export { getVisualWordFormOptionStyle } from "./optionStyle";
export {
  pickVisualWordFormItemIds,
  speakVisualWordFormText,
  VISUAL_WORD_FORM_LEVEL_INSTRUCTIONS,
  VISUAL_WORD_FORM_SESSION_SIZE,
} from "./session";
export { getVisualWordFormTasksOfLevel } from "./tasks";
export type { VisualWordFormTask, VisualWordFormTaskType } from "./types";
