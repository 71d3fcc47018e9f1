export { AACCardEditor } from "./AACCardEditor";
export { BoardCard } from "./BoardCard";
export {
  type AACCard,
  loadCustomAACCards,
  putCard,
  saveCustomAACCards,
  watchCustomAACCards,
} from "./customCards";
export { ALL_CARDS, offerCards } from "./offer";
export { BOARD_TEXTS } from "./texts";
export { useCardVoice } from "./useCardVoice";
