import { useEffect, useRef } from "react";

const RETRY_MS = 30_000;

/**
 * While something couldn't be read, or others may change it, reads again by itself: every half minute, and as soon as the
 * device is online or the page is looked at again. `retry` must leave what is shown until it knows better.
 */
export function useRetries(isActive: boolean, retry: () => unknown): void {
  const latest = useRef(retry);
  latest.current = retry;
  useEffect(() => {
    if (!isActive) return;
    const tryAgain = () => void (document.hidden || latest.current());
    const interval = setInterval(tryAgain, RETRY_MS);
    window.addEventListener("online", tryAgain);
    document.addEventListener("visibilitychange", tryAgain);
    return () => {
      clearInterval(interval);
      window.removeEventListener("online", tryAgain);
      document.removeEventListener("visibilitychange", tryAgain);
    };
  }, [isActive]);
}
