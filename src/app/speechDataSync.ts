const SYNC_MINUTES = 5;

/** Names what it needs, so that the build loads no more of the speech services than that. */
const loadSync = async () => {
  const { startAutoSync, stopAutoSync, setupConnectivitySync } = await import("@/speech");
  return { startAutoSync, stopAutoSync, setupConnectivitySync };
};

/** Uploads speech samples in the background while a user is signed in. Returns the stop function. */
export function startSpeechDataSync(load = loadSync): () => void {
  let isStopped = false;
  let stopWatchingNetwork: (() => void) | undefined;

  load()
    .then((sync) => {
      if (isStopped) return sync.stopAutoSync();
      sync.startAutoSync(SYNC_MINUTES);
      stopWatchingNetwork = sync.setupConnectivitySync();
    })
    .catch(ignoreLoadFailure);

  return () => {
    isStopped = true;
    stopWatchingNetwork?.();
    load()
      .then((sync) => sync.stopAutoSync())
      .catch(ignoreLoadFailure);
  };
}

/** The samples stay on the device and go up at the next start. */
function ignoreLoadFailure() {}
