import { useEffect, useLayoutEffect, useRef } from "react";
import { getNativePlugin, subscribeToPhone } from "@/core/native";
import { DRAWER_OPEN_CLASS } from "@/platform/layout/names";

/**
 * An Android phone's back button does what a browser's does: see `useBrowserBack`. At home nobody listens, so that the
 * shell gets it and ends the application.
 */
export function usePhoneBack(isAway: boolean, goBack: () => boolean): void {
  const latest = useRef(goBack);
  useLayoutEffect(() => {
    latest.current = goBack;
  });
  useEffect(() => {
    if (!isAway) return;
    const onPress = () => {
      // What has a listener of its own: the drawer, and the overlay for updates.
      if (document.documentElement.classList.contains(DRAWER_OPEN_CLASS)) return;
      if (document.querySelector('[aria-modal="true"]')) return;
      const dialog = [...document.querySelectorAll("dialog[open]")].at(-1);
      // As it comes from a browser. One that must be answered stays.
      if (dialog) dialog.dispatchEvent(new Event("cancel", { cancelable: true }));
      else latest.current();
    };
    return subscribeToPhone(() => getNativePlugin("App").addListener("backButton", onPress));
  }, [isAway]);
}
