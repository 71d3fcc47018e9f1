import { act, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import HomePage from "../HomePage";

vi.mock("@/speech/services", () => {
  const nothing = { speech: "none", scores: false, texts: false };
  return { getServices: () => nothing, watchServices: () => () => {} };
});

test("no guest signs up for what isn't there", () => {
  render(<HomePage onNavigate={() => {}} />);
  const open = (name: RegExp) => screen.getByRole("button", { name }).click();
  act(() => open(/情景对话/));
  screen.getByRole("heading", { name: "这里暂时没有对话伙伴。" });
  expect(screen.queryByRole("button", { name: "去登录" })).toBeNull();
  act(() => screen.getByRole("button", { name: "继续体验" }).click());
  act(() => open(/音乐/));
  screen.getByRole("button", { name: "去登录" });
});
