/*
 * Checks the expanded sidebar: which views each user finds, when a guest is asked for an account,
 * how groups open, and when the full-screen row is there. Navigation is a spy, so the view itself
 * stays DASHBOARD throughout.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setTrainingLanguage, type UserRole } from "@/core";
import { Sidebar } from "./Sidebar";

const onNavigate = vi.fn();

/**
 * Without a role the sidebar falls back to "patient". The guest status passed here doesn't lock
 * anything: that depends on the stored user.
 */
function show(userRole?: UserRole) {
  render(
    <Sidebar
      currentView="DASHBOARD"
      onNavigate={onNavigate}
      isExpanded
      toggleSidebar={() => {}}
      userRole={userRole}
      authRuntimeStatus="guest"
    />,
  );
}
/**
 * Reads the views from the test ids in the order shown, "nav-LISTENING_WORD" giving
 * "LISTENING_WORD". Group headings have no such id, and links of closed groups aren't rendered.
 */
const shownViews = () =>
  screen.getAllByTestId(/^nav-/).map((item) => item.dataset.testid!.replace("nav-", ""));

beforeEach(() => {
  // Removes the account that a test has stored, so that the next one begins as a guest.
  localStorage.clear();
  onNavigate.mockClear();
});
afterEach(cleanup);

test("a guest opens the free trainings and is asked for an account for the others", () => {
  show();
  fireEvent.click(screen.getByText("听理解训练"));
  fireEvent.click(screen.getByText("语义辨析"));
  expect(onNavigate).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText("继续体验"));
  fireEvent.click(screen.getByText("词汇理解"));
  // The single call also shows that staying a guest navigates nowhere.
  expect(onNavigate.mock.calls).toEqual([["LISTENING_WORD"]]);
});

test("whoever has an account by now is no longer asked for one", () => {
  show();
  fireEvent.click(screen.getByText("听理解训练"));
  fireEvent.click(screen.getByText("语义辨析"));
  localStorage.setItem("aphasia_current_user_cache", JSON.stringify({ id: "local-1", username: "mei" }));
  // Storing the user renders nothing; the change of language does, and the sidebar then reads the
  // user again.
  act(() => setTrainingLanguage("cantonese"));
  // "hidden" includes dialogs out of reach of screen readers, so the prompt must be gone, not just
  // covered.
  expect(screen.queryByRole("dialog", { hidden: true })).toBeNull();
});

test("several groups stay open at once, and the words follow the language", () => {
  show();
  fireEvent.click(screen.getByText("听理解训练"));
  fireEvent.click(screen.getByText("阅读理解训练"));
  // The second press closes this group and must leave the other open.
  fireEvent.click(screen.getByText("听理解训练"));
  expect(shownViews()).toContain("READING_SEMANTIC_PRACTICE");
  expect(shownViews()).not.toContain("LISTENING_WORD");
  act(() => setTrainingLanguage("cantonese"));
  expect(screen.getByText("語義練習")).toBeTruthy();
});

test("a family member finds only what is open to the family", () => {
  show("family");
  expect(shownViews()).toEqual(["FAMILY_DASHBOARD", "AI_THERAPIST", "PERSONAL_INFO"]);
  expect(screen.getByText("资料管理")).toBeTruthy();
});

test("the menu fills the screen where the browser can, and says nothing of it elsewhere", () => {
  const requestFullscreen = vi.fn(async () => {});
  Object.assign(document.documentElement, { requestFullscreen });
  show();
  // Being able to request full screen isn't enough: the row depends on fullscreenEnabled.
  expect(screen.queryByText("全屏显示")).toBeNull();
  // The row reads that property only when it renders, and two sidebars at once would make the text
  // ambiguous.
  cleanup();
  Object.assign(document, { fullscreenEnabled: true });
  show();
  fireEvent.click(screen.getByText("全屏显示"));
  expect(requestFullscreen).toHaveBeenCalledTimes(1);
});
