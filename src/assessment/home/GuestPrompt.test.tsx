/*
 * Follows a guest through two locked cards: scenario chat has no partner without texts, so signing
 * in isn't offered, while music still offers it.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import HomePage from "../HomePage";

// No speech, scores or texts: this is what leaves the scenario chat empty.
vi.mock("@/speech/services", () => {
  const nothing = { speech: "none", scores: false, texts: false };
  return { getServices: () => nothing, watchServices: () => () => {} };
});

test("no guest signs up for what isn't there", () => {
  render(<HomePage onNavigate={() => {}} />);
  const find = (name: RegExp) => screen.queryByRole("button", { name, hidden: true });
  fireEvent.click(find(/情景对话/)!);
  screen.getByText("这里暂时没有对话伙伴。");
  expect(find(/去登录/)).toBeNull();
  fireEvent.click(find(/继续体验/)!);
  fireEvent.click(find(/音乐/)!);
  expect(find(/去登录/)).not.toBeNull();
});
