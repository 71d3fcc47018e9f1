type ShellPage = typeof globalThis & {
  Capacitor?: { getPlatform?(): string; isNativePlatform?(): boolean };
};

/** The phone application shows the pages in a web view and puts its bridge on them. */
export function isNativeShell(): boolean {
  const shell = (globalThis as ShellPage).Capacitor;
  const platform = shell?.getPlatform?.();
  return (platform === "android" || platform === "ios") && shell?.isNativePlatform?.() === true;
}
