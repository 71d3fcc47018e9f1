export { getDialectCharPairs } from "./charPairs";
export { getDialectConceptEntries } from "./concepts";
export { SHANGHAI_DIALECT_CONCEPTS } from "./concepts.shanghai";
export { SOUTHWEST_DIALECT_CONCEPTS } from "./concepts.southwest";
export type { DialectConceptEntry } from "./conceptTable";
export { getLocalNames } from "./localNames.bank";
export {
  collectLazySoundCharPairs,
  computeDialectPinyinSimilarity,
  getDialectRules,
  normalizeCantoneseLazySounds,
  normalizeDialectText,
  normalizePinyinForDialect,
} from "./normalize";
