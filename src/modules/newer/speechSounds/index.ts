export { buildSpeechDiscriminationItem } from "./items";
