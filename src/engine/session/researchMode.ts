/*
 * Keeps flags in the device's store as the text "true": one for research mode, and one for each
 * module and day on which the anchors were done. A flag that can't be read counts as off, and a
 * failed write isn't passed on to the caller. The next day asks for another key, so yesterday's
 * flag stops counting without being removed.
 */
import { getDeviceStore } from "@/core";
import type { GEFModuleId } from "../types";

const RESEARCH_MODE_KEY = "research_mode";
const ANCHOR_FLAG_PREFIX = "anchor_done_";
const FLAG_LIFETIME_DAYS = 7;

export function isResearchMode(): boolean {
  return readFlag(RESEARCH_MODE_KEY);
}

export function setResearchMode(on: boolean): void {
  try {
    getDeviceStore().setItem(RESEARCH_MODE_KEY, String(on));
  } catch (error) {
    console.warn("[ResearchMode] saving to the local key-value store failed:", error);
  }
}

export function hasAnchorDoneToday(module: GEFModuleId): boolean {
  return readFlag(anchorFlagKey(module));
}

export function markAnchorDoneToday(module: GEFModuleId): void {
  try {
    getDeviceStore().setItem(anchorFlagKey(module), "true");
  } catch {
    // The anchors then come once more today.
  }
}

export function cleanupAnchorFlags(): void {
  const cutoff = new Date();
  cutoff.setDate(cutoff.getDate() - FLAG_LIFETIME_DAYS);
  const oldestKept = isoDate(cutoff);
  try {
    const store = getDeviceStore();
    // All keys are read before the first removal, which could shift the positions of those still
    // to come.
    const keys = Array.from({ length: store.length }, (_, i) => store.key(i) ?? "");
    for (const key of keys) {
      // The key's last ten characters are year, month and day, so comparing text compares days. On
      // the 10th the flag of the 3rd stays and that of the 2nd goes.
      if (key.startsWith(ANCHOR_FLAG_PREFIX) && key.slice(-10) < oldestKept) store.removeItem(key);
    }
  } catch {
    // Old flags do no harm.
  }
}

function anchorFlagKey(module: GEFModuleId): string {
  return `${ANCHOR_FLAG_PREFIX}${module}_${isoDate(new Date())}`;
}

/**
 * The day in UTC, the same for writing, reading and clearing flags.
 */
function isoDate(date: Date): string {
  return date.toISOString().slice(0, 10);
}

function readFlag(key: string): boolean {
  try {
    return getDeviceStore().getItem(key) === "true";
  } catch {
    return false;
  }
}
