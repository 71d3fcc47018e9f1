import { useSyncExternalStore } from "react";
import { getNativePlatform } from "@/core/native";
import { countSteps, leaveStep, subscribeToSteps } from "@/core/views";
import { useBrowserBack } from "./useBrowserBack";
import { usePhoneBack } from "./usePhoneBack";

/**
 * What the browser's and the phone's back button do: they close what is open, and then leave `page`. At home, and where
 * the address itself names the page, there is none to leave.
 */
export function useWayBack(page: string | null = null, goHome: () => boolean = leaveStep): void {
  const steps = useSyncExternalStore(subscribeToSteps, countSteps);
  const isNative = getNativePlatform() !== undefined;
  const isAway = page !== null || steps > 0;
  const goBack = steps > 0 ? leaveStep : goHome;
  useBrowserBack(isAway && !isNative ? `${page} ${steps}` : null, goBack);
  usePhoneBack(isAway && isNative, goBack);
}
