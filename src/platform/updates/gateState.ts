import { getUpdateLevel, type UpdateLevel, type UpdateManifest } from "./manifest";
import type { InstalledVersion } from "./updateCheck";
import { NOTHING_INSTALLED, type UpdateInstallStatus } from "./updater";

/** The outcome of the last check. */
type UpdateCheckState = "unknown" | "verified" | "offline" | "version-error";

export interface UpdateGateState {
  /** Until the first check has ended, nobody knows whether the application may start. */
  isFirstCheckPending: boolean;
  /** The home page is on screen, where a required update may interrupt. */
  isDashboardShown: boolean;
  installed: InstalledVersion;
  manifest: UpdateManifest | null;
  isChecking: boolean;
  /** The short line at the dialog's foot. */
  feedback: string;
  checkState: UpdateCheckState;
  isDialogOpen: boolean;
  install: UpdateInstallStatus;
  isTraditional: boolean;
  /** Keeps a required update blocking, wherever the user goes next. */
  isHeld: boolean;
}

export const INITIAL_GATE_STATE: UpdateGateState = {
  isFirstCheckPending: true,
  isDashboardShown: false,
  installed: { code: 0, name: "" },
  manifest: null,
  isChecking: false,
  feedback: "",
  checkState: "unknown",
  isDialogOpen: false,
  install: NOTHING_INSTALLED,
  isTraditional: false,
  isHeld: false,
};

/** What follows from the state, as the screens need it. */
export interface UpdateGateView extends UpdateGateState {
  level: UpdateLevel;
  isAvailable: boolean;
  isUnverified: boolean;
  isInstalling: boolean;
  isBlocking: boolean;
  isOverlayShown: boolean;
}

/** A required update that has no package yet keeps nobody out: there would be no way on. */
const isDue = ({ manifest, installed }: UpdateGateState): boolean =>
  manifest?.apkUrl !== undefined && getUpdateLevel(manifest, installed.code) === "required";

/** A practice is never interrupted: from the home page on, though, a required update blocks until it is done. */
export function changeGate(state: UpdateGateState, changes: Partial<UpdateGateState>): UpdateGateState {
  const next = { ...state, ...changes };
  return { ...next, isHeld: isDue(next) && (next.isHeld || next.isDashboardShown) };
}

export function describeGate(state: UpdateGateState): UpdateGateView {
  const level = getUpdateLevel(state.manifest, state.installed.code);
  const isBlocking = isDue(state) && (state.isHeld || state.isDialogOpen);
  return {
    ...state,
    level,
    isAvailable: level !== "none",
    isUnverified: state.checkState !== "verified",
    isInstalling: state.install.phase === "downloading" || state.install.phase === "verifying",
    isBlocking,
    isOverlayShown: !state.isFirstCheckPending && (isBlocking || state.isDialogOpen),
  };
}
