/** What the phone's updater is doing. From "ready" on, installing is the next step. */
const UPDATE_PHASES = ["idle", "downloading", "verifying", "ready", "permission", "installing"] as const;
export type UpdatePhase = (typeof UPDATE_PHASES)[number];

export interface UpdateInstallStatus {
  phase: UpdatePhase;
  /** 0 to 100. */
  progress: number;
  /** The updater's own words; empty for none. */
  error: string;
}

export const NOTHING_INSTALLED: UpdateInstallStatus = { phase: "idle", progress: 0, error: "" };

/** An updater that reports nonsense must not bring down the screen that keeps the user waiting. */
export function readInstallStatus(report: unknown): UpdateInstallStatus {
  const { phase, progress, error } = (report ?? {}) as Partial<Record<keyof UpdateInstallStatus, unknown>>;
  return {
    phase: UPDATE_PHASES.find((known) => known === phase) ?? "idle",
    progress: Math.min(100, Math.max(0, Math.round(Number(progress)) || 0)),
    error: typeof error === "string" ? error : "",
  };
}

const ERROR_TEXTS = new Map([
  ["UPDATE_INVALID_REQUEST", "更新清单无效，请重新检查更新。"],
  ["UPDATE_BUSY", "正在下载更新，请稍候。"],
  ["UPDATE_NOT_READY", "安装包尚未就绪，请重新下载。"],
  ["UNIMPLEMENTED", "当前版本不支持应用内下载，请使用官方安装包覆盖更新。"],
]);

export function describeUpdateError(error: unknown): string {
  const code = (error as { code?: string } | null | undefined)?.code;
  return ERROR_TEXTS.get(code ?? "") ?? "未能开始更新，请重试。";
}
