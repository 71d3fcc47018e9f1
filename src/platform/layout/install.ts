import { getNativePlatform, type PhoneOrigins } from "@/core/native";
import { createChrome, describeChrome, getAppBar, setAppBarMode } from "./chrome";
import { createStyle } from "./createStyle";
import { createDrawer } from "./drawer";
import { findLandmarks, markAppShell, markRegistration } from "./markers";
import { MAX_PHONE_WIDTH, PHONE_MEDIA, VERSION } from "./names";
import { getTrustedAppReturnUrl } from "./returnUrl";

const INSTALLED_ATTRIBUTE = "data-aphasia-native-mobile-ui";
const NAV_ITEM = '.aphasia-native-sidebar-host [data-testid^="nav-"]';

declare global {
  interface Window {
    /** What the phone shell finds of the layer. */
    __APHASIA_NATIVE_MOBILE_UI__?: {
      installed: true;
      version: string;
      mode: "android-webview-css";
      maxPhoneWidth: number;
      /** Applies the layout at once. */
      sync(): void;
      sidebarBridge: "custom-event-with-legacy-fallback";
      returnToApp(): void;
    };
  }
}

function isSupportedNativeShell(): boolean {
  try {
    return getNativePlatform() !== undefined;
  } catch {
    // A bridge that can't answer isn't a phone's.
    return false;
  }
}

/**
 * Gives the application the layout of a phone: a bar at the top, the sidebar as a drawer. The phone shell puts this
 * script into every page; on any other page than the application's own it leaves no trace.
 */
export function installAphasiaNativeMobileUi({ productionOrigin, localOrigin }: PhoneOrigins): void {
  const trustedOrigins = [productionOrigin, localOrigin];
  if (!trustedOrigins.includes(window.location.origin) || !isSupportedNativeShell()) return;
  if (document.readyState !== "loading") install(trustedOrigins);
  else document.addEventListener("DOMContentLoaded", () => install(trustedOrigins), { once: true });
}

function install(trustedOrigins: string[]): void {
  const page = document.documentElement;
  if (page.getAttribute(INSTALLED_ATTRIBUTE) === VERSION) return;
  page.setAttribute(INSTALLED_ATTRIBUTE, VERSION);
  page.classList.add("aphasia-native-app");

  const drawer = createDrawer(syncShell);
  const returnToApp = () => window.location.assign(getTrustedAppReturnUrl(window.location, trustedOrigins));

  function syncShell(): void {
    const root = document.getElementById("root");
    if (!root || !getAppBar()) return;
    const { main, registrationMain, appShell } = findLandmarks(root);
    const isRegistration = !!registrationMain && window.location.pathname.startsWith("/register");
    page.classList.toggle("aphasia-native-registration-route", isRegistration);
    describeChrome(drawer.isOpen());
    setAppBarMode(isRegistration ? "registration" : appShell ? "app" : "hidden");
    if (isRegistration) markRegistration(registrationMain);
    if (isRegistration || !appShell || !main) {
      drawer.dismiss();
      return;
    }
    markAppShell(appShell, main);
    drawer.followSidebar();
  }

  let isSyncQueued = false;
  function queueShellSync(): void {
    if (isSyncQueued) return;
    isSyncQueued = true;
    requestAnimationFrame(() => {
      isSyncQueued = false;
      syncShell();
    });
  }

  function closeOnNavigation(target: EventTarget | null): void {
    if (!drawer.isOpen() || !(target instanceof Element) || !target.closest(NAV_ITEM)) return;
    if (!target.closest(".aphasia-native-sidebar-toggle")) drawer.dismiss();
  }

  createStyle();
  createChrome({ ...drawer, returnToApp });
  syncShell();

  // Before the application opens the new page, which then can take the focus; but after the document, where the
  // application drops the second of two quick presses.
  document.body.addEventListener("click", ({ target }) => closeOnNavigation(target), { capture: true });
  document.addEventListener("keydown", ({ key, defaultPrevented, isComposing }) => {
    // A dialog or the input method may have used it for itself.
    if (key === "Escape" && !defaultPrevented && !isComposing) drawer.closeDrawer();
  });
  // Held sideways, many phones are wide enough for the sidebar to stand beside the page.
  window.matchMedia(PHONE_MEDIA).addEventListener("change", () => {
    drawer.dismiss();
    // The application draws its sidebar in another way then, without this layer's marks.
    queueShellSync();
  });
  const changes = new MutationObserver(queueShellSync);
  changes.observe(document.getElementById("root") ?? document.body, { childList: true, subtree: true });
  // The application's name follows the language.
  changes.observe(document.head, { childList: true, subtree: true });

  window.__APHASIA_NATIVE_MOBILE_UI__ = {
    installed: true,
    version: VERSION,
    mode: "android-webview-css",
    maxPhoneWidth: MAX_PHONE_WIDTH,
    sync: syncShell,
    sidebarBridge: "custom-event-with-legacy-fallback",
    returnToApp,
  };
  window.dispatchEvent(
    new CustomEvent("aphasia-native-mobile-ui-ready", {
      detail: { version: VERSION, maxPhoneWidth: MAX_PHONE_WIDTH },
    }),
  );
}
