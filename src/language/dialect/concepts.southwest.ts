/*
 * Spreads the rows tagged "sichuan" into one exported list of entries.
 */
import { defineDialectConcepts } from "./conceptTable";

export const SOUTHWEST_DIALECT_CONCEPTS = [...defineDialectConcepts("sichuan", [])];
