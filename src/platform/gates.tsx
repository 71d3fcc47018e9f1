import type { ReactNode } from "react";

/** Holds the application back until the user has agreed to the current legal documents. */
export function PrivacyGate({ children }: { children: ReactNode }) {
  return children;
}

/** Holds the application back while a required update waits. */
export function UpdateGate({ children }: { children: ReactNode }) {
  return children;
}

/** Tells the update gate that the home page is on screen, where a required update may interrupt. */
export function useUpdateGateDashboardSignal(_isDashboardShown: boolean): void {}

/** Shows the installed version; only the phone app has one. */
export function AppUpdateEntry(_props: { compact?: boolean; traditional?: boolean }): ReactNode {
  return null;
}
