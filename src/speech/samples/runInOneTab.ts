const LOCK = "aphasia-speech-data-sync";

/** Where the browser has no locks, as on pages served without encryption, it has no microphone either. */
export async function runInOneTab(work: () => Promise<void>): Promise<void> {
  if (!navigator.locks) return work();
  await navigator.locks.request(LOCK, { ifAvailable: true }, async (lock) => {
    if (lock) await work();
    else console.log("[Sync] Already syncing in another tab, skipping");
  });
}
