export { buildVisualWordFormItems } from "./items";
export {
  pickVisualWordFormItemIds,
  VISUAL_WORD_FORM_LEVEL_INSTRUCTIONS,
  VISUAL_WORD_FORM_SESSION_SIZE,
} from "./session";
export { VISUAL_WORD_FORM_TEXTS } from "./texts";
export { VisualWordFormTaskView } from "./VisualWordFormTaskView";
