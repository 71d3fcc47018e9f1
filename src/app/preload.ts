import { TRAINING_PAGES } from "@/modules/trainingPages";
import { knowServices } from "@/speech/services";
import { isNativeAndroidShell } from "./nativeShell";
import { keepForOffline } from "./offline";
import { PRELOAD_BATCHES } from "./pages";

const PRELOAD_IDLE_TIMEOUT_MS = 900;
const PRELOAD_FALLBACK_DELAY_MS = 250;

let hasPreloaded = false;

/** Loads the training pages ahead of use, once and only in the Android app, where they come from the device. */
export async function preloadTrainingPages(): Promise<void> {
  if (hasPreloaded || !isNativeAndroidShell()) return;
  hasPreloaded = true;
  for (const batch of PRELOAD_BATCHES) await Promise.allSettled(batch.map((page) => page.preload()));
}

/** The board is some people's only voice: it must open even if the network goes, or is missing at the next start. */
async function preloadBoard(): Promise<void> {
  try {
    await TRAINING_PAGES.AAC_BOARD?.page.preload();
    await keepForOffline();
  } catch (error) {
    console.warn("[App] The board could not be kept for later:", error);
  }
}

/** Preloads as soon as the page is idle. Returns the cancel function. */
export function schedulePreload(): () => void {
  const preload = () => {
    // Asked only when a page opens, it would first show what isn't there.
    void knowServices();
    void preloadBoard().then(preloadTrainingPages);
  };
  if (window.requestIdleCallback) {
    const request = window.requestIdleCallback(preload, { timeout: PRELOAD_IDLE_TIMEOUT_MS });
    return () => window.cancelIdleCallback(request);
  }
  const timer = setTimeout(preload, PRELOAD_FALLBACK_DELAY_MS);
  return () => clearTimeout(timer);
}
