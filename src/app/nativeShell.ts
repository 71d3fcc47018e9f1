/** What the phone app puts on the pages that it shows. */
interface NativeBridge {
  getPlatform?(): string;
  isNativePlatform?(): boolean;
}

function nativePlatform(): string | undefined {
  const bridge = (window as { Capacitor?: NativeBridge }).Capacitor;
  const platform = bridge?.getPlatform?.();
  return bridge?.isNativePlatform?.() === true ? platform : undefined;
}

/** Inside the phone app, whose own layer draws the top bar. */
export const isNativeShell = (): boolean => ["android", "ios"].includes(nativePlatform() ?? "");

/** The Android app serving the pages to itself, so that loading them costs nothing. */
export const isNativeAndroidShell = (): boolean =>
  nativePlatform() === "android" &&
  window.location.origin === (import.meta.env.VITE_LOCAL_ORIGIN || "https://localhost");
