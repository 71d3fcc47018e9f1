import { getCurrentUser, type UserProfile } from "../accounts";
import { getDeviceStore } from "../config";

/** Guests share one memory. */
const levelKey = (moduleName: string, owner: Pick<UserProfile, "username"> | null = getCurrentUser()) =>
  `aphasia_adaptive_level_${owner?.username || "anonymous"}_${moduleName}`;

export function setAdaptiveLevel(
  moduleName: string,
  level: number,
  owner?: Pick<UserProfile, "username"> | null,
): void {
  try {
    getDeviceStore().setItem(levelKey(moduleName, owner), JSON.stringify({ level, updatedAt: Date.now() }));
  } catch {
    // A forgotten level costs a few easy items.
  }
}

/** The level at which this training ended last time; null when it starts anew. */
export function getAdaptiveLevel(moduleName: string): number | null {
  try {
    const stored = JSON.parse(getDeviceStore().getItem(levelKey(moduleName)) ?? "null");
    return typeof stored?.level === "number" ? stored.level : null;
  } catch {
    return null;
  }
}
