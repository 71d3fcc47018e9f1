import { useEffect, useLayoutEffect, useRef } from "react";
import { getNativePlugin, subscribeToPhone } from "@/core/native";
import { DRAWER_OPEN_CLASS } from "../layout/names";

/**
 * An Android phone's back button does what a browser's does: see `useBrowserBack`. At home, with nothing open in front of
 * it, nobody listens, so that the shell gets it and ends the application.
 */
export function usePhoneBack(isAway: boolean, goBack: () => boolean): void {
  const latest = useRef(goBack);
  useLayoutEffect(() => {
    latest.current = goBack;
  });
  useEffect(() => {
    if (!isAway) return;
    const onPress = () => {
      // What has a listener of its own: the overlay for updates, and the drawer, unless it opened a dialog.
      const hasOwn =
        document.querySelector('[aria-modal="true"]') ||
        document.documentElement.classList.contains(DRAWER_OPEN_CLASS);
      if (!hasOwn || document.querySelector("dialog[open]")) latest.current();
    };
    return subscribeToPhone(() => getNativePlugin("App").addListener("backButton", onPress));
  }, [isAway]);
}
