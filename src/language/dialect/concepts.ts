/*
 * Finds how a concept's word is said in the dialects. Each source table is grouped by concept id
 * on its first lookup, and the grouped maps stay in module variables for later calls.
 * getDialectConceptEntries picks the table: the Shanghai one for Wu dialects, the southwest one
 * for others, both in a row without a dialect.
 */
import { SHANGHAI_DIALECT_CONCEPTS } from "./concepts.shanghai";
import { SOUTHWEST_DIALECT_CONCEPTS } from "./concepts.southwest";
import type { DialectConceptEntry } from "./conceptTable";
import { WU_DIALECTS } from "./rules";

type Entries = readonly DialectConceptEntry[];

function indexByConcept(entries: Entries): ReadonlyMap<string, Entries> {
  const index = new Map<string, DialectConceptEntry[]>();
  for (const entry of entries) {
    const known = index.get(entry.conceptId);
    if (known) known.push(entry);
    else index.set(entry.conceptId, [entry]);
  }
  return index;
}

let southwest: ReadonlyMap<string, Entries> | undefined;
let shanghai: ReadonlyMap<string, Entries> | undefined;

export function getSouthwestDialectConcepts(
  conceptId: string,
  dialect?: string | null,
): DialectConceptEntry[] {
  southwest ??= indexByConcept(SOUTHWEST_DIALECT_CONCEPTS);
  return (southwest.get(conceptId) ?? []).filter((entry) => !dialect || entry.dialect === dialect);
}

export function getShanghaiDialectConcepts(conceptId: string): DialectConceptEntry[] {
  shanghai ??= indexByConcept(SHANGHAI_DIALECT_CONCEPTS);
  // Copied so that a caller who sorts or extends the result leaves the cached group alone; filter
  // does the same for the southwest getter.
  return [...(shanghai.get(conceptId) ?? [])];
}

/** How speakers of the dialect say the concept's word; without a dialect, how all of them do. */
export function getDialectConceptEntries(conceptId: string, dialect?: string | null): DialectConceptEntry[] {
  if (!dialect) return [...getSouthwestDialectConcepts(conceptId), ...getShanghaiDialectConcepts(conceptId)];
  // The dialect isn't passed on: jiangsu and zhejiang get the same entries as shanghai.
  if (WU_DIALECTS.includes(dialect)) return getShanghaiDialectConcepts(conceptId);
  return getSouthwestDialectConcepts(conceptId, dialect);
}
