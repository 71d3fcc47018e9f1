import { createListeners } from "@/core";
import type { AppUpdaterPlugin } from "@/core/native";
import {
  changeGate,
  describeGate,
  INITIAL_GATE_STATE,
  type UpdateGateState,
  type UpdateGateView,
} from "./gateState";
import { getUpdateLevel, type UpdateLevel } from "./manifest";
import type { createUpdateCheck, ManifestAnswer } from "./updateCheck";
import { describeUpdateError, readInstallStatus } from "./updater";

const UPDATE_CHECK_MIN_INTERVAL_MS = 30 * 60_000;
const FEEDBACK_MS = 3000;
const STATUS_INTERVAL_MS = 500;

interface UpdateGateServices extends ReturnType<typeof createUpdateCheck> {
  updater: () => AppUpdaterPlugin;
  exitApp: () => Promise<void>;
  now: () => number;
}

export type UpdateGateControl = ReturnType<typeof createUpdateGate>;

function describeCheck({ checkState, manifest }: ManifestAnswer, level: UpdateLevel): string {
  if (checkState === "verified") return level === "none" ? "已是最新版本。" : "发现可用更新。";
  return manifest ? "联网检查失败，暂按最近有效清单处理，可重试。" : "暂时无法检查更新，请联网后重试。";
}

/** Looks for updates and leads through their installation. Whatever fails here, the application starts. */
export function createUpdateGate({
  readInstalledVersion,
  fetchManifest,
  updater,
  exitApp,
  now,
}: UpdateGateServices) {
  let state = INITIAL_GATE_STATE;
  let view = describeGate(state);
  const { subscribe, tellListeners } = createListeners();
  let isMounted = true;
  let isInFlight = false;
  let lastStartedAt = Number.NEGATIVE_INFINITY;
  let feedbackTimer: ReturnType<typeof setTimeout> | undefined;
  /** Closing the dialog ends an installation; what it answers later is no news any more. */
  let cancellations = 0;

  function set(changes: Partial<UpdateGateState>): void {
    if (!isMounted) return;
    state = changeGate(state, changes);
    view = describeGate(state);
    tellListeners();
  }

  function setFeedback(feedback: string, { fades = false } = {}): void {
    clearTimeout(feedbackTimer);
    set({ feedback });
    if (fades && isMounted) feedbackTimer = setTimeout(() => set({ feedback: "" }), FEEDBACK_MS);
  }

  async function check(): Promise<string> {
    try {
      set({ installed: await readInstalledVersion() });
    } catch {
      set({ checkState: "version-error" });
      return "暂时无法读取应用版本，请稍后重试。";
    }
    const answer = await fetchManifest();
    const level = getUpdateLevel(answer.manifest, state.installed.code);
    set({ ...answer, isHeld: state.isHeld || (state.isFirstCheckPending && level === "required") });
    return describeCheck(answer, level);
  }

  /** `isForced`: the user asked for it and reads how it went; others are made at most every half hour. */
  async function runUpdateCheck(isForced = false): Promise<void> {
    const elapsed = now() - lastStartedAt;
    // A clock that was set back counts as no time at all, so it must not put the next check off.
    const isTooSoon = elapsed >= 0 && elapsed < UPDATE_CHECK_MIN_INTERVAL_MS;
    if (isInFlight || (!isForced && isTooSoon)) return;
    isInFlight = true;
    lastStartedAt = now();
    set({ isChecking: true });
    if (isForced) setFeedback("");
    const result = await check();
    isInFlight = false;
    set({ isFirstCheckPending: false, isChecking: false });
    if (isForced) setFeedback(result, { fades: true });
  }

  /** The one button that leads on while there is an update. */
  async function startOrContinueUpdate(): Promise<void> {
    const { manifest, isInstalling, install } = view;
    if (!manifest || isInstalling) return;
    const before = cancellations;
    try {
      if (install.phase !== "idle") await updater().install();
      else if (!manifest.apkUrl || !manifest.apkSize) {
        setFeedback("更新文件尚未就绪，请稍后重新检查。");
        return;
      } else {
        await updater().download({
          url: manifest.apkUrl,
          size: manifest.apkSize,
          sha256: manifest.apkSha256,
          versionCode: manifest.latestVersionCode,
        });
      }
      const report = await updater().status();
      if (before !== cancellations) return;
      set({ install: readInstallStatus(report) });
      setFeedback("");
    } catch (error) {
      if (before === cancellations) setFeedback(describeUpdateError(error));
    }
  }

  function closeUpdateDialog(): void {
    cancellations++;
    void (async () => updater().cancel())().catch(() => {});
    set({ isDialogOpen: false });
    setFeedback("");
  }

  function exit(): void {
    void exitApp().catch((error) => console.warn("[UpdateGate] The application could not be ended:", error));
  }

  return {
    getView: (): UpdateGateView => view,
    subscribe,
    setDashboardShown: (isDashboardShown: boolean) => set({ isDashboardShown }),
    runUpdateCheck,
    startOrContinueUpdate,
    closeUpdateDialog,
    exit,
    open(isTraditional = false): void {
      set({ isTraditional, isDialogOpen: true });
      setFeedback("");
    },
    goBack: () => (view.isBlocking ? exit() : closeUpdateDialog()),

    /** Follows the phone's updater until the returned function is called. */
    followInstallation(): () => void {
      let isFollowing = true;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const ask = async () => {
        try {
          const report = await updater().status();
          if (isFollowing) set({ install: readInstallStatus(report) });
        } catch {
          // It answers next time, or there is no updater; then the button says so.
        }
        if (isFollowing) timer = setTimeout(ask, STATUS_INTERVAL_MS);
      };
      void ask();
      return () => {
        isFollowing = false;
        clearTimeout(timer);
      };
    },

    /** What still runs changes nothing any more. */
    stop(): void {
      isMounted = false;
      clearTimeout(feedbackTimer);
    },
  };
}
