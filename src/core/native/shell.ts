import type { NativePlugins } from "./plugins";

/** The phone shell is a web view; it puts this bridge on the page before the application's scripts run. */
export interface NativeShell {
  getPlatform?(): string;
  isNativePlatform?(): boolean;
  Plugins?: Record<string, unknown>;
}

type ShellPage = typeof globalThis & { __APHASIA_NATIVE_SHELL__?: NativeShell };

export function getNativeShell(): NativeShell | undefined {
  return (globalThis as ShellPage).__APHASIA_NATIVE_SHELL__;
}

/** "android" or "ios" inside the phone application, none in a browser. */
export function getNativePlatform(): "android" | "ios" | undefined {
  const shell = getNativeShell();
  const platform = shell?.getPlatform?.();
  const isPhone = platform === "android" || platform === "ios";
  return isPhone && shell?.isNativePlatform?.() === true ? platform : undefined;
}

export const isAndroidApp = (): boolean => getNativePlatform() === "android";

/** Shells of earlier releases stay installed for years, and may lack a plugin. */
export function getNativePlugin<Name extends keyof NativePlugins>(name: Name): NativePlugins[Name] {
  const plugin = getNativeShell()?.Plugins?.[name];
  if (plugin) return plugin as NativePlugins[Name];
  throw Object.assign(new Error(`The phone shell has no plugin "${name}".`), { code: "UNIMPLEMENTED" });
}
