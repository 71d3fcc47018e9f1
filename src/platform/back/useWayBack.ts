import { useSyncExternalStore } from "react";
import { getNativePlatform } from "@/core/native";
import { countSteps, leaveStep, subscribeToSteps } from "@/core/views";
import { useBrowserBack } from "./useBrowserBack";
import { usePhoneBack } from "./usePhoneBack";

/**
 * What the browser's and the phone's back button do: they close what is open, and then leave the page. `isAway`: there
 * is one to leave, which isn't so at home and where the address itself names the page.
 */
export function useWayBack(isAway = false, goHome: () => boolean = leaveStep): void {
  const steps = useSyncExternalStore(subscribeToSteps, countSteps);
  const isNative = getNativePlatform() !== undefined;
  const depth = steps + Number(isAway);
  const goBack = steps > 0 ? leaveStep : goHome;
  useBrowserBack(isNative ? 0 : depth, goBack);
  usePhoneBack(isNative && depth > 0, goBack);
}
