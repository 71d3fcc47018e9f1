/*
 * Builds the bar and the drawer's backdrop, and later names, shows or hides their parts. No
 * element is kept in a variable: each function looks it up in the document again, and does nothing
 * for one that isn't there. The bar starts hidden and the buttons without spoken names, so
 * `setAppBarMode` and `describeChrome` have to follow `createChrome`.
 */
import { APP_BAR_ID, DRAWER_BACKDROP_ID } from "./names";

const LABELS = {
  "zh-CN": { bar: "应用导航", back: "返回应用", open: "打开导航菜单", close: "关闭导航菜单" },
  "zh-HK": { bar: "應用導覽", back: "返回應用", open: "打開導航選單", close: "關閉導航選單" },
};

/** In the script that the page is in. */
const getLabels = () => LABELS[document.documentElement.lang === "zh-HK" ? "zh-HK" : "zh-CN"];

interface ChromeActions {
  openDrawer(): void;
  closeDrawer(): void;
  returnToApp(): void;
}

function createButton(className: string, text: string, onClick: () => void): HTMLButtonElement {
  const button = document.createElement("button");
  // Without the type "button", a press inside a form would submit it.
  Object.assign(button, { type: "button", className, textContent: text });
  button.addEventListener("click", onClick);
  return button;
}

function createTitle(): HTMLElement {
  const title = document.createElement("div");
  title.className = "aphasia-native-app-title";
  const mark = document.createElement("img");
  Object.assign(mark, { className: "aphasia-native-app-mark", alt: "", decoding: "async", loading: "eager" });
  mark.setAttribute("aria-hidden", "true");
  // Set last, so that `decoding` and `loading` already hold when the browser starts to fetch the
  // picture.
  mark.src = "/aphasia-logo.jpg";
  const text = document.createElement("span");
  text.className = "aphasia-native-app-title-text";
  title.append(mark, text);
  return title;
}

/** The layer's own elements: a bar at the top and what lies behind the open drawer. Made once. */
export function createChrome({ openDrawer, closeDrawer, returnToApp }: ChromeActions): void {
  // Bar and backdrop are checked separately, so one that has vanished is made again alone. An
  // element that is still there keeps the actions it was first given.
  if (!document.getElementById(APP_BAR_ID)) {
    const bar = document.createElement("header");
    Object.assign(bar, { id: APP_BAR_ID, hidden: true });
    const back = createButton("aphasia-native-back-button", "←", returnToApp);
    back.hidden = true;
    bar.append(back, createButton("aphasia-native-menu-button", "☰", openDrawer), createTitle());
    document.body.append(bar);
  }
  if (!document.getElementById(DRAWER_BACKDROP_ID)) {
    const backdrop = createButton("", "", closeDrawer);
    backdrop.id = DRAWER_BACKDROP_ID;
    document.body.append(backdrop);
  }
}

export const getAppBar = () => document.getElementById(APP_BAR_ID);

/**
 * "menu-button" finds `.aphasia-native-menu-button` within the bar. The type parameter is the
 * caller's word and isn't checked.
 */
const getPart = <Part extends HTMLElement>(name: string) =>
  getAppBar()?.querySelector<Part>(`.aphasia-native-${name}`) ?? undefined;

export const getMenuButton = () => getPart<HTMLButtonElement>("menu-button");

/** Names everything anew: the user may have changed the language since, and with it the application's name. */
export function describeChrome(isDrawerOpen: boolean): void {
  const labels = getLabels();
  getAppBar()?.setAttribute("aria-label", labels.bar);
  getPart("back-button")?.setAttribute("aria-label", labels.back);
  getMenuButton()?.setAttribute("aria-label", isDrawerOpen ? labels.close : labels.open);
  getMenuButton()?.setAttribute("aria-expanded", String(isDrawerOpen));
  document.getElementById(DRAWER_BACKDROP_ID)?.setAttribute("aria-label", labels.close);
  const name = getPart("app-title-text");
  // Setting `textContent` replaces the text node even when the words are the same, which would
  // wake an observer of the page for nothing.
  if (name && name.textContent !== document.title) name.textContent = document.title;
}

/** "hidden": neither the application's shell nor the registration page is on screen. */
export type AppBarMode = "hidden" | "app" | "registration";

/**
 * Menu and back button take turns: "registration" shows the bar with the back button, "app" with
 * the menu button.
 */
export function setAppBarMode(mode: AppBarMode): void {
  const [bar, menu, back] = [getAppBar(), getMenuButton(), getPart("back-button")];
  if (bar) bar.hidden = mode === "hidden";
  if (menu) menu.hidden = mode === "registration";
  if (back) back.hidden = mode !== "registration";
}
