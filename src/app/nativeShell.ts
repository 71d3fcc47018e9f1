import { getNativePlatform, isAndroidApp, readPhoneOrigins } from "@/core/native";

/** Inside the phone app, whose own layer draws the top bar. */
export const isNativeShell = (): boolean => getNativePlatform() !== undefined;

/** The Android app serving the pages to itself, so that loading them costs nothing. */
export const isNativeAndroidShell = (): boolean =>
  isAndroidApp() && window.location.origin === readPhoneOrigins().localOrigin;
