import { getNativePlugin, isAndroidApp } from "@/core/native";

/** Only Android lets an application end itself; elsewhere, leaving the page is as far as it goes. */
export async function leaveApplication(): Promise<void> {
  if (isAndroidApp()) {
    try {
      await getNativePlugin("App").exitApp();
      return;
    } catch (error) {
      console.warn("[PrivacyGate] The application could not be ended:", error);
    }
  }
  if (window.history.length > 1) window.history.back();
  else window.close();
}
