import { getNativePlugin, subscribeToPhone } from "@/core/native";
import { describeChrome, getAppBar, getMenuButton } from "./chrome";
import { DRAWER_OPEN_CLASS, SIDEBAR_REQUEST_EVENT } from "./names";

/** Frames that the sidebar gets to follow the request, before its own toggle is pressed. */
const FALLBACK_ATTEMPT = 8;
const ATTEMPT_LIMIT = 90;
const REQUEST_ATTRIBUTE = "data-aphasia-native-expand-request";

const findPanel = () =>
  document.querySelector(".aphasia-native-sidebar-host")?.firstElementChild ?? undefined;

const isSidebarExpanded = () =>
  findPanel()?.parentElement?.getAttribute("data-aphasia-sidebar-expanded") === "true";

const isOpen = () => document.documentElement.classList.contains(DRAWER_OPEN_CLASS);

/** Asks the application; it reports the state in the attribute of the sidebar's host. */
function requestWebSidebarState(expanded: boolean): void {
  window.dispatchEvent(new CustomEvent(SIDEBAR_REQUEST_EVENT, { detail: { expanded } }));
}

/**
 * The application's sidebar as a drawer. It comes into sight only once it shows its words and not just its icons.
 * `syncShell`: marks the sidebar anew, which the application may just have redrawn.
 */
export function createDrawer(syncShell: () => void) {
  /** Of two requests only the later one counts. */
  let drawerRequestId = 0;
  let stopListening = () => {};

  function setDrawerState(open: boolean): void {
    const hasChanged = open !== isOpen();
    document.documentElement.classList.toggle(DRAWER_OPEN_CLASS, open);
    describeChrome(open);
    if (hasChanged) moveFocus(open);
  }

  /** What the drawer covers is out of reach for keyboards and screen readers, too. */
  function moveFocus(open: boolean): void {
    const page = document.querySelector<HTMLElement>(".aphasia-native-main");
    for (const covered of [page, getAppBar()]) if (covered) covered.inert = open;
    stopListening();
    if (open) {
      findPanel()?.querySelector<HTMLElement>('[data-testid^="nav-"]')?.focus({ preventScroll: true });
      stopListening = subscribeToPhone(() => getNativePlugin("App").addListener("backButton", goBack));
      return;
    }
    stopListening = () => {};
    // A page that is just being opened has taken the focus already, or will.
    if (!page?.contains(document.activeElement)) getMenuButton()?.focus({ preventScroll: true });
  }

  /** A dialog that was opened from the drawer has the back button for itself. */
  function goBack(): void {
    if (!document.querySelector('[aria-modal="true"], dialog[open]')) closeDrawer();
  }

  /** Whatever is still on its way to open the drawer no longer does. */
  function dismiss(): void {
    drawerRequestId += 1;
    setDrawerState(false);
  }

  /** Whatever in the sidebar leads to another page makes the application fold it. */
  function followSidebar(): void {
    if (isOpen() && !isSidebarExpanded()) dismiss();
  }

  function openDrawer(): void {
    dismiss();
    requestWebSidebarState(true);
    revealExpandedDrawer(0, drawerRequestId);
  }

  function closeDrawer(): void {
    dismiss();
    requestWebSidebarState(false);
  }

  function revealExpandedDrawer(attempt: number, id: number): void {
    if (id !== drawerRequestId) return;
    if (!findPanel()) {
      syncShell();
      if (id !== drawerRequestId) return;
    }
    if (isSidebarExpanded()) {
      syncShell();
      if (id === drawerRequestId) setDrawerState(true);
      return;
    }
    const panel = findPanel();
    if (panel && attempt >= FALLBACK_ATTEMPT) pressToggle(panel, String(id));
    queueDrawerReveal(attempt, id);
  }

  function queueDrawerReveal(attempt: number, id: number): void {
    if (attempt >= ATTEMPT_LIMIT) {
      console.error("[AphasiaNativeMobileUi] Sidebar could not enter expanded mode.");
      return;
    }
    requestAnimationFrame(() => revealExpandedDrawer(attempt + 1, id));
  }

  return { isOpen, openDrawer, closeDrawer, dismiss, followSidebar };
}

/** For an application that doesn't know the request; once for each, or the sidebar would fold again. */
function pressToggle(panel: Element, request: string): void {
  if (panel.getAttribute(REQUEST_ATTRIBUTE) === request) return;
  const toggle = panel.querySelector<HTMLElement>(".aphasia-native-sidebar-toggle, button.-right-3");
  if (!toggle) return;
  panel.setAttribute(REQUEST_ATTRIBUTE, request);
  toggle.click();
}
