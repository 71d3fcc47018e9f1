export { generateArticulationInitialItems, generateArticulationWordItems } from "./articulation";
export { generateCategoryChoiceItems } from "./categoryChoice";
export { generateCommandSentenceItems } from "./commandSentences";
export { generateFillBlankItems } from "./fillBlank";
export { generateToneCharacterItems } from "./toneCharacters";
export type * from "./types";
export { generateCopyWordLevels, generateDictationWordLevels } from "./wordLevels";
