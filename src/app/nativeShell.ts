/** What the phone app puts on the pages that it shows. */
interface NativeBridge {
  getPlatform(): string;
  isNativePlatform(): boolean;
}

/** The phone app serves the pages to itself from this address. */
const LOCAL_ORIGIN = "https://localhost";

function nativePlatform(): string | null {
  const bridge = (window as { AphasiaNativeBridge?: NativeBridge }).AphasiaNativeBridge;
  return bridge?.isNativePlatform() ? bridge.getPlatform() : null;
}

/** Inside the phone app, whose own layer draws the top bar. */
export const isNativeShell = (): boolean => nativePlatform() !== null;

export const isNativeAndroidShell = (): boolean =>
  window.location.origin === LOCAL_ORIGIN && nativePlatform() === "android";
