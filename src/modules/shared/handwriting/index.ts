export { CharacterGrid } from "./CharacterGrid";
export { type WritingMode, WrittenAnswer } from "./WrittenAnswer";
