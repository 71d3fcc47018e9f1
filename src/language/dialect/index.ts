export * from "./charPairs";
export * from "./concepts";
export { SHANGHAI_DIALECT_CONCEPTS } from "./concepts.shanghai";
export { SOUTHWEST_DIALECT_CONCEPTS } from "./concepts.southwest";
export type { DialectConceptEntry } from "./conceptTable";
export * from "./normalize";
export {
  CANTONESE_LAZY_SOUND_RULES,
  type CharPair,
  type DialectRule,
  SHANGHAI_RULES,
  SOUTHWEST_MANDARIN_RULES,
  WU_DIALECTS,
} from "./rules";
