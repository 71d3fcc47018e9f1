import { useSyncExternalStore } from "react";
import { toLocalDate } from "../plan/dates";

const DAY_CHECK_MS = 10_000;

function subscribe(onChange: () => void) {
  const timer = setInterval(onChange, DAY_CHECK_MS);
  // A sleeping device runs no timers.
  document.addEventListener("visibilitychange", onChange);
  return () => {
    clearInterval(timer);
    document.removeEventListener("visibilitychange", onChange);
  };
}

/** Today's date, YYYY-MM-DD. It changes at midnight, also on a page that was left open. */
export const useDay = (): string => useSyncExternalStore(subscribe, () => toLocalDate(new Date()));
