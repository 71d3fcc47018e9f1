export {
  type AiContentModuleId,
  type ApprovedContentItem,
  preloadService,
  useApprovedContent,
} from "./approved";
export {
  CONCEPT_BANK,
  type Concept,
  type ContentEntry,
  canStandBeside,
  type DifficultyProfile,
  EXCLUDED_CONCEPT_IDS,
  getConceptById,
  getTrainingContent,
  mayAlsoFit,
} from "./concepts";
export {
  type ArticulationItem,
  type FillBlankItem,
  generateArticulationInitialItems,
  generateArticulationWordItems,
  generateCategoryChoiceItems,
  generateCommandSentenceItems,
  generateCopyWordLevels,
  generateDictationWordLevels,
  generateFillBlankItems,
  generateToneCharacterItems,
  type SemanticItem,
  type SentenceComprehensionItem,
  type ToneItem,
  type WordLevelGroup,
  type WordOption,
} from "./generator";
export { fnv1aHash, leaveOutCopies, type Question, randomShuffle, seededShuffle } from "./shuffle";
