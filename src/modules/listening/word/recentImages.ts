import { getDeviceStore } from "@/core";
import type { GEFItem } from "@/engine";

export const RECENT_IMAGES_KEY = "aphasia_word_comprehension_recent_images_v1";
export const RECENT_IMAGE_LIMIT = 160;

/** The pictures offered lately on this device, oldest first, as often as they were offered. */
export function readRecentImages(): string[] {
  try {
    const stored: unknown = JSON.parse(getDeviceStore().getItem(RECENT_IMAGES_KEY) || "[]");
    return Array.isArray(stored) ? stored.filter((image) => typeof image === "string") : [];
  } catch {
    return [];
  }
}

export function writeRecentImages(images: readonly string[]): void {
  try {
    getDeviceStore().setItem(RECENT_IMAGES_KEY, JSON.stringify(images.slice(-RECENT_IMAGE_LIMIT)));
  } catch {
    // Without the memory a picture comes back sooner, nothing more.
  }
}

export function collectOptionImages(items: readonly GEFItem[]): string[] {
  return items.flatMap(({ options = [] }) => options.flatMap(({ imageUrl }) => imageUrl || []));
}

export function recordShownImages(items: readonly GEFItem[]): void {
  const images = collectOptionImages(items);
  if (images.length) writeRecentImages([...readRecentImages(), ...images]);
}
