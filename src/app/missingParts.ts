import { isPageHeld, isPractisingIn } from "@/core";
import { fetchNewVersion } from "./newVersion";
import type { Shell } from "./shell";
import { listen } from "./shellEvents";

let answer: ReturnType<typeof fetchNewVersion> = Promise.resolve("none");

/** For whoever has just missed a part: answers only when the page stays as it is. */
export const askForNewVersion = () => answer;

/**
 * One rule for every part of the application that can't be loaded when it is needed: after an update the page is loaded
 * anew. What somebody has begun comes first: then it waits until they go on to another view.
 */
export function watchMissingParts({
  getState,
  subscribe,
}: Pick<Shell, "getState" | "subscribe">): () => void {
  let { view } = getState();
  let hasTyped = false;
  let isLooking = false;

  function look(): void {
    if (isLooking) return;
    isLooking = true;
    answer = fetchNewVersion(() => !hasTyped && !isPageHeld() && !isPractisingIn(getState().view));
    void answer.then(() => {
      isLooking = false;
    });
  }

  const unsubscribe = subscribe(async () => {
    if (getState().view === view) return;
    ({ view } = getState());
    hasTyped = false;
    if ((await answer) === "waits") look();
  });
  const unlisten = listen([
    [window, "vite:preloadError", look],
    [window, "input", () => (hasTyped = true)],
  ]);
  return () => {
    unsubscribe();
    unlisten();
  };
}
