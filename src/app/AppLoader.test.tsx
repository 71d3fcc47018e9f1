/*
 * Checks that AppLoader first shows its loading text and then a button, whether the import of the
 * application fails or only its home page can't be preloaded.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";

const home = { preload: () => Promise.reject(new Error("offline")) };

afterEach(() => {
  cleanup();
  vi.doUnmock("./App");
  // AppLoader keeps the loaded application in its module: without a fresh one the second case
  // would skip the loading text.
  vi.resetModules();
  vi.restoreAllMocks();
});

test.each([
  {
    name: "a lost connection shows the way on",
    load: () => Promise.reject(new Error("offline")),
    shown: "重新加载",
  },
  {
    name: "a home page that can't be loaded leaves the rest of the application",
    load: () => ({ default: () => <button type="button">菜单</button>, home }),
    shown: "菜单",
  },
])("$name", async ({ load, shown }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  vi.doMock("./App", load);
  const { AppLoader } = await import("./AppLoader");
  render(<AppLoader />);
  expect(screen.getByText("正在加载应用…")).toBeTruthy();
  expect(await screen.findByRole("button", { name: shown })).toBeTruthy();
});
