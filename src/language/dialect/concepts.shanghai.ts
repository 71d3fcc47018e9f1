import { defineDialectConcepts } from "./conceptTable";

/** Serves the speakers of Jiangsu and Zhejiang too. */
export const SHANGHAI_DIALECT_CONCEPTS = defineDialectConcepts("shanghai", []);
