/*
 * Checks the board of cards through its buttons and fields, as a learner or helper would use it.
 * The tests share one path: render the board, make a card in the editor, then look at what was
 * stored, shown or scrolled to. Stored cards are put in place before the render or announced with
 * a storage event, because the board holds its own list in state.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { setTrainingLanguage } from "@/core";
import { buildCustomCard, loadCustomAACCards, saveCustomAACCards } from "./board/customCards";
import AACBoard from "./CommunicationBoard";

// Cards live in `localStorage`, so without the clearing one test's cards would turn up in the
// next.
afterEach(() => {
  cleanup();
  localStorage.clear();
});

const STORE_KEY = "aphasia_aac_custom_cards";

function addCard(phrase: string) {
  // `hidden: true` also finds buttons outside the accessibility tree. The welcome modal is never
  // closed in these tests.
  fireEvent.click(screen.getByRole("button", { name: "添加新卡片", hidden: true }));
  fireEvent.change(screen.getByLabelText(/^卡片文字/), { target: { value: phrase } });
  fireEvent.click(screen.getByRole("button", { name: "添加卡片", hidden: true }));
}

test("a card made here leaves those alone that another tab has made meanwhile", () => {
  render(<AACBoard onBack={() => {}} />);
  const draft = { zh: "关电视", zhHant: "熄電視", category: "生活", iconName: "home", level: 1 };
  saveCustomAACCards([buildCustomCard(draft, "custom-1")]);
  // A browser sends this event only to other tabs, never to the one that wrote, so the test sends
  // it by hand. The board has to take the stored list over before the next card: it saves its
  // whole list, and an old one would overwrite 关电视.
  fireEvent(window, new StorageEvent("storage", { key: STORE_KEY }));

  addCard("开窗");
  expect(loadCustomAACCards().map(({ zh }) => zh)).toEqual(["关电视", "开窗"]);
});

test("with an own card the browser is asked to keep what is stored", () => {
  const persist = vi.fn(async () => true);
  vi.stubGlobal("navigator", { storage: { persist } });
  render(<AACBoard onBack={() => {}} />);
  // Opening the board alone must not ask.
  expect(persist).not.toHaveBeenCalled();
  addCard("开窗");
  expect(persist).toHaveBeenCalled();
  vi.unstubAllGlobals();
});

test.each([
  { script: "mandarin", tab: "医疗", category: "医疗" },
  { script: "cantonese", tab: "醫療", category: "医疗" },
  { script: "mandarin", tab: "全部", category: "需求" },
] as const)("a new card made under $tab is there, where it was made", ({ script, tab, category }) => {
  setTrainingLanguage(script);
  const medicine = { zh: "吃药", zhHant: "食藥", category: "医疗", iconName: "heart", level: 1 };
  // At level 1 there is no tab for 医疗 until an own card of that category brings it along.
  saveCustomAACCards([buildCustomCard(medicine, "custom-1")]);
  render(<AACBoard onBack={() => {}} />);
  fireEvent.click(screen.getByLabelText(tab));
  addCard("量血壓");
  // The category is stored in simplified characters even when the tab reads 醫療. Under the tab for
  // all cards, a new one falls back to 需求.
  expect(loadCustomAACCards().at(-1)).toMatchObject({ zh: "量血壓", category });
  screen.getByText("量血壓");
});

test("a new card comes into view, whichever tab was open", () => {
  const shown = vi.spyOn(Element.prototype, "scrollIntoView");
  render(<AACBoard onBack={() => {}} />);
  addCard("关灯");
  // `contexts` holds the `this` of each call, here the element that was scrolled to.
  expect(shown.mock.contexts.at(-1)).toHaveProperty("textContent", expect.stringContaining("关灯"));
  shown.mockRestore();
});
