/*
 * Looks at the application as phones show it. The first test tours the screens at two widths and
 * gathers every fault of the layout before it compares. The others work the drawer and the phone's
 * back button by touch, by key and after turning the screen. The back button is pressed by calling
 * what the application has put into `window.phoneListeners`; an empty set there means that the
 * next press would leave the application.
 */
import type { Page } from "playwright-core";
import { beforeAll, expect, test } from "vitest";
import {
  type Application,
  button,
  chooseTraining,
  openFromMenu,
  openMenu,
  openTraining,
  press,
  stringsOf,
  visit,
} from "./support/journey";
import { findLayoutFaults } from "./support/layoutFaults";
import { putIntoPhones } from "./support/phoneLayout";
import { provideApplication } from "./support/provideApplication";
import { ALL_TOURS, tourScreens } from "./support/screens";
import { resize } from "./support/sizes";

const application = provideApplication();
/**
 * Has its value only once `beforeAll` is through, so it can be used inside tests but not while the
 * file loads.
 */
let phones: Application;

beforeAll(async () => {
  phones = await putIntoPhones(application);
});

/** What the layout must find on a screen, by the screen's name. Every other has at least the bar and the drawer. */
const HOOKS: readonly (readonly [screen: RegExp, marks: readonly string[]])[] = [
  [/^(access center|new password|legal page)/, []],
  [/^registration/, ["registration-main"]],
  [/^(guest home|home with)/, ["dashboard", "sidebar-toggle"]],
  [
    /^EXPRESSION_NAMING asking$/,
    ["naming-hint-button", "naming-hint-group", "naming-center", "training-header"],
  ],
  [
    /^[A-Z_]+ |^(assessment( asking)?$|tone|dialogue|mouth|description|handwriting|writing|phrases|melody( being|$)|board|story|levels|question that|notice that|answer to)/,
    ["training-header"],
  ],
  [/./, ["app-shell", "main", "sidebar-host", "sidebar-panel"]],
];

/**
 * Each screen is measured at both widths without being opened again.
 */
const WIDTHS = [360, 390];

/** How high things are at least, so that a thumb finds them. */
const LEAST_HEIGHTS = {
  '.aphasia-native-dashboard [class*="bg-gradient-to-br"]': 110,
  ".aphasia-native-dashboard button:not([aria-label])": 44,
  ".aphasia-native-training-header button": 44,
  ".aphasia-native-naming-hint-button": 68,
};

/** What is wrong with the screen as it stands. */
async function findFaults(page: Page, marks: readonly string[]): Promise<string[]> {
  // The function is sent to the page as text and sees nothing of this module. Whatever it needs,
  // the heights included, must come in as an argument that can be serialized.
  return page.evaluate(
    ([names, leastHeights]) => {
      const faults = names
        .filter((name) => !document.querySelector(`.aphasia-native-${name}`))
        .map((name) => `no ${name}`);
      const bar = document.getElementById("aphasia-native-app-bar")!;
      const barEnd = bar.getBoundingClientRect().bottom;
      // Compares two yes-or-no answers: is the bar visible, and does the screen expect any marks?
      // A hidden bar has a bottom edge of 0. So a bar on a legal page is a fault, and so is a
      // missing one on a page with `main`.
      if (barEnd > 0 !== names.length > 0) faults.push("the bar is there at the wrong time");
      const scroller = document.querySelector(".aphasia-native-main > [tabindex]");
      for (const area of [scroller, document.documentElement]) {
        if (area && area.scrollWidth > area.clientWidth) faults.push(`${area.tagName} scrolls sideways`);
      }
      // The scroller may be null; the filter drops it along with hidden parts, which is what makes
      // `part!` below hold. Anything that starts above the lower edge of the bar is partly hidden
      // by it.
      const covered = [scroller, ...document.querySelectorAll("main .fixed")].filter(
        (part) => part?.checkVisibility() && part.getBoundingClientRect().top < barEnd,
      );
      // What sticks out to the left can't be scrolled to and doesn't add to `scrollWidth`, so the
      // check for sideways scrolling above would miss it.
      for (const header of document.querySelectorAll(".aphasia-native-training-header")) {
        const frame = header.closest(".overflow-y-auto")!;
        const isCut = header.getBoundingClientRect().left < frame.getBoundingClientRect().left;
        if (isCut) faults.push("the header is cut off");
      }
      for (const [selector, least] of Object.entries(leastHeights)) {
        for (const control of document.querySelectorAll<HTMLElement>(selector)) {
          const height = control.offsetHeight;
          // A height of 0 belongs to a control that isn't displayed. At a least height of 44, a
          // button of 43 px is a fault and one of 44 is not.
          if (height > 0 && height < least) faults.push(`${selector} is ${height} px high`);
        }
      }
      return faults.concat(covered.map((part) => `under the bar: ${part!.outerHTML.slice(0, 200)}`));
    },
    [marks, LEAST_HEIGHTS] as const,
  );
}

// A minute by itself; a busy machine takes many times as long.
test("every page has the layout of a phone, and nothing of it is out of reach", {
  timeout: 1_200_000,
}, async () => {
  // Gathered over the whole tour, so one run shows all faults and not just the first.
  const faults: string[] = [];
  const look = async (screen: string, page: Page) => {
    // The first match wins, so narrow names must stand before wide ones. "EXPRESSION_NAMING
    // asking" would also fit the pattern for capital letters, but its own entry comes first and
    // asks for more marks. The last pattern fits any name that isn't empty, so something is found.
    const [, marks] = HOOKS.find(([name]) => name.test(screen))!;
    for (const width of WIDTHS) {
      await resize(page, { width, height: 740 });
      const found = [...(await findFaults(page, marks)), ...(await page.evaluate(findLayoutFaults))];
      faults.push(...found.map((fault) => `${screen}, ${width} px: ${fault}`));
    }
  };
  // `entries` gives 0 for Mandarin and 1 for Cantonese: the tours at places 0, 2, 4 run in the
  // first, those at 1, 3, 5 in the second. Each tour is walked once. A tour inserted in the middle
  // changes the language of those after it.
  for (const [half, lang] of (["mandarin", "cantonese"] as const).entries()) {
    const everySecond = ALL_TOURS.filter((_, place) => place % 2 === half);
    await tourScreens(phones, lang, look, everySecond);
  }
  expect(faults).toEqual([]);
});

const focused = (page: Page) =>
  page.evaluate(() => {
    const { activeElement } = document;
    return activeElement?.getAttribute("data-testid") ?? activeElement?.getAttribute("aria-label");
  });
/**
 * This entry stands for the whole drawer: it is visible while the drawer is open and hidden when
 * it is closed.
 */
const menu = (page: Page) => page.getByTestId("nav-DASHBOARD");

/** Of two quick presses the application takes only the first. */
const PRESS_PAUSE_MS = 700;

test("the drawer by touch: it holds the focus and gives it back", async () => {
  const page = await visit(phones);
  await openMenu(page);
  await expect.poll(() => focused(page)).toBe("nav-DASHBOARD");
  // While the drawer is open the page behind it is inert, so neither touch nor focus can get
  // there.
  expect(await page.locator("main[inert]").count()).toBe(1);
  await page.evaluate(() => {
    for (const goBack of window.phoneListeners.get("backButton")!) goBack();
  });
  await menu(page).waitFor({ state: "hidden" });
  // The focus returns to the button that opened the drawer, not to the top of the page.
  expect(await focused(page)).toBe("打开导航菜单");
  // The next press of the phone's own button leaves the application, as ever.
  await expect.poll(() => page.evaluate(() => window.phoneListeners.get("backButton")!.size)).toBe(0);

  // Not one of the pages in the list, but it leads to one.
  await openMenu(page);
  await press(button(page, "登录 / 注册"));
  await page.getByLabel(/^用户名/).fill("learner01");

  await openMenu(page);
  // Without the pause, the tap would count as the second of two quick presses and be ignored.
  await page.waitForTimeout(PRESS_PAUSE_MS);
  // The point lies beside the drawer, where a touch closes it.
  await page.touchscreen.tap(380, 400);
  await menu(page).waitFor({ state: "hidden" });
});

test("within a cloud room the menu leads to other pages, and back leads to the lobby", async () => {
  const { accounts, sql } = phones.server;
  // Gives the learner a room to join, with the guide who belongs to it.
  await sql("insert into cloud_rooms (patient_id, therapist_id) values ($1, $2)", [
    accounts.learner.id,
    accounts.guide.id,
  ]);
  const page = await visit(phones, { as: accounts.learner });
  const enterRoom = async () => {
    await openFromMenu(page, "CLOUD_TRAINING_ROOM");
    await press(button(page, "加入云训练室"));
    await page.getByText("等待指导者打开训练").waitFor();
  };
  await enterRoom();
  await openFromMenu(page, "DASHBOARD");
  await page.getByText("等待指导者打开训练").waitFor({ state: "hidden" });
  // Going in a second time also shows that leaving by the menu didn't block the room. This time
  // the way out is the back button, which must stop at the lobby and not go on to the home page.
  await enterRoom();
  await page.evaluate(() => {
    for (const goBack of window.phoneListeners.get("backButton")!) goBack();
  });
  await page.getByRole("heading", { name: "云训练室" }).waitFor();
});

test("the phone's back button leads home, after what is open in front of the page and its question", async () => {
  const page = await visit(phones, { as: application.server.accounts.learner });
  const questions: string[] = [];
  // A dialog can be answered only once. A listener set earlier would answer it as well, and the
  // two would collide.
  page.removeAllListeners("dialog");
  // `push` returns the new length, so the first question is declined and each later one accepted.
  page.on("dialog", (dialog) => {
    // The first time the learner would rather stay.
    if (questions.push(dialog.message()) === 1) return dialog.dismiss();
    return dialog.accept();
  });
  const countListeners = () => page.evaluate(() => window.phoneListeners.get("backButton")?.size ?? 0);
  const goBack = () =>
    page.evaluate(() => {
      // Walks over a copy: a listener may add or remove others, and one that joins during this
      // press must wait for the next.
      for (const listener of [...window.phoneListeners.get("backButton")!]) listener();
    });
  const home = page.locator(".aphasia-native-dashboard");
  await home.waitFor();
  expect(await countListeners()).toBe(0);

  await press(button(page, "用户协议"));
  // Opening something adds the listener; without it the press would leave the application instead
  // of closing the dialog.
  await expect.poll(countListeners).toBe(1);
  await goBack();
  await page.getByRole("dialog").waitFor({ state: "detached" });

  await openTraining(page, "AAC_BOARD");
  await press(button(page, "添加新卡片"));
  // From here each press undoes just one layer: first the dialog for a new card, then the drawer,
  // and only then the training itself.
  await goBack();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await openMenu(page);
  await goBack();
  await menu(page).waitFor({ state: "hidden" });
  await button(page, "添加新卡片").waitFor();
  await goBack();
  await home.waitFor();
  // The next press leaves the application.
  await expect.poll(countListeners).toBe(0);

  // Whoever opened the wrong training needn't begin it.
  await chooseTraining(page, "EXPRESSION_NAMING");
  await button(page, stringsOf("mandarin").startTraining).waitFor();
  // Nothing was begun, so nothing can be lost and no question may come. The count at the end
  // depends on that.
  await goBack();
  await home.waitFor();

  await chooseTraining(page, "MUSIC_CREATION");
  await page.getByRole("textbox").fill("春天来了");
  // The typed text makes the page ask before it goes. This first question is declined, so the text
  // must still be there; the second press is confirmed and leads home.
  await goBack();
  expect(await page.getByRole("textbox").inputValue()).toBe("春天来了");
  await goBack();
  await home.waitFor();
  // Both questions belong to the typed text, so none of the earlier presses asked anything.
  expect(questions).toHaveLength(2);
});

test("the drawer by keyboard: the next key reaches the chosen page", async () => {
  const page = await visit(phones, { as: application.server.accounts.learner, byKeyboard: true });
  await openMenu(page);
  await expect.poll(() => focused(page)).toBe("nav-DASHBOARD");
  await page.keyboard.press("Escape");
  await menu(page).waitFor({ state: "hidden" });
  expect(await focused(page)).toBe("打开导航菜单");
  await openMenu(page);
  await press(page.getByTestId("nav-PERSONAL_INFO"));
  await page.getByRole("heading", { name: stringsOf("mandarin").personalProfile }).waitFor();
  // Had the focus stayed in the closed drawer or gone back to the top, this key would land outside
  // `main`.
  await page.keyboard.press("Tab");
  expect(await page.locator("main :focus").count()).toBe(1);
});

test("a phone that is turned with the drawer open shows its sidebar beside the page", async () => {
  const page = await visit(phones);
  await openMenu(page);
  await page.setViewportSize({ width: 844, height: 390 });
  // Pressed without closing the drawer first: on the wide screen the sidebar's own button must be
  // within reach, not covered by what the drawer left behind.
  await press(button(page, "切換為繁體中文"));
  await page.getByRole("heading", { name: stringsOf("cantonese").welcomeGuest }).waitFor();
  await page.setViewportSize({ width: 390, height: 844 });
  expect(await page.getByRole("banner").innerText()).toContain("語言練習");

  // A small tablet has room for the sidebar's words when it lies on its side.
  await page.setViewportSize({ width: 1133, height: 744 });
  await page.getByRole("navigation").waitFor();
  await page.setViewportSize({ width: 744, height: 1133 });
  // Upright, the same tablet is 744 px wide and the sidebar has to give way again.
  await page.getByRole("navigation").waitFor({ state: "hidden", timeout: 10_000 });
});
