/*
 * Tests the phone layout from outside: where it installs itself, how the drawer opens and closes,
 * and where the registration page leads back to. `open` sets address and platform and then
 * installs the layout on a small copy of the application's page. Frames run only when a test calls
 * `draw`, so the drawer's attempts can be counted exactly.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { installAphasiaNativeMobileUi } from "./install";
import { getTrustedAppReturnUrl } from "./returnUrl";

const ORIGINS = {
  localOrigin: "https://localhost",
  productionOrigin: "https://practice.example.org",
  privateUploadOrigin: "https://store.example.org",
};
/**
 * The sidebar starts folded. The drawer's code finds its toggle by the class `-right-3` and the
 * entry to focus by the prefix `nav-`.
 */
const PAGE = `
  <div id="root">
    <div class="flex h-screen">
      <div data-aphasia-sidebar-expanded="false"><aside>
        <button class="-right-3"></button><button data-testid="nav-DASHBOARD"></button>
      </aside></div>
      <main></main>
    </div>
  </div>`;

const html = document.documentElement;
const page = window as Window & {
  __APHASIA_NATIVE_SHELL__?: object;
  happyDOM?: { setURL(url: string): void };
};

/**
 * Address and shell must be in place before the installation, whose outcome depends on both.
 * Without a platform there is no shell object at all, as in an ordinary browser.
 */
function open(address: string, platform?: string) {
  page.happyDOM!.setURL(address);
  page.__APHASIA_NATIVE_SHELL__ = platform
    ? { getPlatform: () => platform, isNativePlatform: () => platform !== "web" }
    : undefined;
  installAphasiaNativeMobileUi(ORIGINS);
}

let frames: FrameRequestCallback[];
/** Draws the next frames, and says how many were wanted. */
function draw(limit: number): number {
  let drawn = 0;
  // `splice(0)` takes the whole batch out first, so a frame requested while one runs waits for the
  // next round. The count falls short of `limit` when nothing more is wanted.
  for (; drawn < limit && frames.length > 0; drawn++) for (const frame of frames.splice(0)) frame(0);
  return drawn;
}

beforeEach(() => {
  frames = [];
  vi.stubGlobal("requestAnimationFrame", (frame: FrameRequestCallback) => frames.push(frame));
  document.body.innerHTML = PAGE;
});

// The layout also marks the root element, the head and the window, which a new body doesn't undo.
// Left there, the marks would reach the next test.
afterEach(() => {
  vi.unstubAllGlobals();
  document.getElementById("aphasia-native-mobile-ui-style")?.remove();
  html.removeAttribute("data-aphasia-native-mobile-ui");
  html.className = "";
  delete window.__APHASIA_NATIVE_MOBILE_UI__;
});

test.each([
  { address: "https://localhost/", platform: "android", installs: true },
  { address: "https://practice.example.org/", platform: "ios", installs: true },
  { address: "https://practice.example.org/", platform: "web", installs: false },
  { address: "https://practice.example.org/", platform: undefined, installs: false },
  { address: "http://practice.example.org/", platform: "android", installs: false },
  { address: "https://store.example.org/", platform: "android", installs: false },
])("$platform on $address: $installs", ({ address, platform, installs }) => {
  // Where the layout doesn't belong, it must leave no trace, not even an attribute.
  const untouched = html.outerHTML;
  open(address, platform);
  expect(window.__APHASIA_NATIVE_MOBILE_UI__?.installed ?? false).toBe(installs);
  if (!installs) expect(html.outerHTML).toBe(untouched);
});

describe("the drawer", () => {
  const host = () => document.querySelector("[data-aphasia-sidebar-expanded]")!;
  const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();
  const isOpen = () => html.classList.contains("aphasia-native-drawer-open");
  const expand = () => host().setAttribute("data-aphasia-sidebar-expanded", "true");

  test("comes into sight only with the whole sidebar", () => {
    open("https://localhost/", "android");
    const requests: unknown[] = [];
    const listen = (event: Event) => requests.push((event as CustomEvent).detail);
    window.addEventListener("aphasia-native-sidebar-request", listen);
    press(".aphasia-native-menu-button");
    // The press itself makes attempt 0, and these frames make 1 to 3. That is below the eighth, at
    // which the toggle would be pressed.
    draw(3);
    expect(isOpen()).toBe(false);
    expand();
    draw(1);
    expect(isOpen()).toBe(true);
    press('[data-testid="nav-DASHBOARD"]');
    expect(isOpen()).toBe(false);
    // A single request shows that the drawer was dismissed: `closeDrawer` would have added `{
    // expanded: false }`.
    expect(requests).toEqual([{ expanded: true }]);
    window.removeEventListener("aphasia-native-sidebar-request", listen);
  });

  test("presses the sidebar's own button when the request goes unheard", () => {
    open("https://localhost/", "android");
    const toggle = vi.fn(expand);
    host().querySelector("button")!.addEventListener("click", toggle);
    press(".aphasia-native-menu-button");
    // Attempts 1 to 7 only look. Of the next two, attempt 8 presses the toggle, which unfolds the
    // sidebar, and attempt 9 finds it unfolded and shows the drawer.
    draw(7);
    expect(toggle).not.toHaveBeenCalled();
    draw(2);
    expect(toggle).toHaveBeenCalledOnce();
    expect(isOpen()).toBe(true);
  });

  test("gives up on a sidebar that stays folded, and a newer request replaces an older one", () => {
    const error = vi.spyOn(console, "error").mockImplementation(() => {});
    open("https://localhost/", "android");
    press(".aphasia-native-menu-button");
    draw(50);
    press(".aphasia-native-menu-button");
    // The older request still has a frame waiting, which runs in the first round and stops because
    // its number is outdated. The newer one goes through attempts 1 to 90 and asks for no frame
    // after the last, hence 90 rounds and one error rather than two.
    expect(draw(200)).toBe(90);
    expect(error.mock.calls).toEqual([["[AphasiaNativeMobileUi] Sidebar could not enter expanded mode."]]);
    expand();
    draw(1);
    // No attempt is left waiting, so a sidebar that unfolds this late doesn't bring up the drawer.
    expect(isOpen()).toBe(false);
    error.mockRestore();
  });
});

// A path is resolved against the page's own origin. An address that is refused leads to the start
// page, and so does the registration page itself, which would otherwise return to itself.
test.each([
  {
    returnUrl: "https://practice.example.org/plan?day=2",
    leadsTo: "https://practice.example.org/plan?day=2",
  },
  { returnUrl: "/plan", leadsTo: "https://localhost/plan" },
  { returnUrl: "/register?again", leadsTo: "https://localhost/" },
  { returnUrl: "https://evil.example.org/", leadsTo: "https://localhost/" },
  { returnUrl: "javascript:alert(1)", leadsTo: "https://localhost/" },
  { returnUrl: "https://[", leadsTo: "https://localhost/" },
  { returnUrl: "", leadsTo: "https://localhost/" },
])("the registration page returns from $returnUrl to $leadsTo", ({ returnUrl, leadsTo }) => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const search = `?returnUrl=${encodeURIComponent(returnUrl)}`;
  const trusted = [ORIGINS.localOrigin, ORIGINS.productionOrigin];
  expect(getTrustedAppReturnUrl({ origin: "https://localhost", search }, trusted)).toBe(leadsTo);
  expect(warn).toHaveBeenCalledTimes(returnUrl === "https://[" ? 1 : 0);
  warn.mockRestore();
});
