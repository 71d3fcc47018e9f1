/*
 * Wraps an application so that each context opened through it has touch, the bridge, a stored
 * consent and the bundled layer before the page's own scripts run. The layer is bundled once and
 * shared by all contexts.
 */
import type { Browser, BrowserContextOptions } from "playwright-core";
import { bundlePlainScript, NATIVE_SCRIPTS } from "../../scripts/plainScript";
import { APP_LEGAL_VERSION, PUBLIC_LEGAL_VERSION } from "../../src/core/consent/legalVersions";
import type { Application } from "./journey";
import { installBridge } from "./phoneShell";

/**
 * Taking the versions from the application's own constants keeps this consent current when they
 * change.
 */
const CONSENT = {
  ...{ accepted: true, product: "aphasia", platform: "ios", acceptedAt: "2026-10-21T08:00:00.000Z" },
  ...{ publicLegalVersion: PUBLIC_LEGAL_VERSION, appLegalVersion: APP_LEGAL_VERSION },
};

/** The same application for visitors who open it in its phone shell, and agreed to everything before. */
export async function putIntoPhones(application: Application): Promise<Application> {
  const { browser, server } = application;
  process.env.VITE_LOCAL_ORIGIN = server.origin;
  const layer = await bundlePlainScript(NATIVE_SCRIPTS["native-mobile-ui.js"]);
  const newContext = async (options: BrowserContextOptions) => {
    const context = await browser.newContext({ ...options, hasTouch: true });
    await context.addInitScript(installBridge, "ios");
    await context.addInitScript(
      (consent) => localStorage.setItem("aphasia_ios_privacy_consent", consent),
      JSON.stringify(CONSENT),
    );
    await context.addInitScript(layer);
    return context;
  };
  // The cast hides that this browser can do nothing but open contexts; calling another of its
  // methods would fail at run time.
  return { ...application, browser: { newContext } as Browser };
}
