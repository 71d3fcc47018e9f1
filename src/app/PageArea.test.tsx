/*
 * Checks what PageBoundary does when a page's file can't be fetched: it loads the window anew if
 * the server's page names another entry script, and otherwise shows the failure. The fetch answer
 * and the running page's script are faked, and reload is only counted. The last test changes the
 * page while the answer is still awaited.
 */
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PageBoundary } from "./PageArea";

const reload = vi.fn();
const pageWith = (entry: string) => `<script type="module" src="${entry}"></script><div id="root"></div>`;
const OWN = "/assets/index-a1.js";

beforeEach(() => {
  reload.mockClear();
  vi.spyOn(window.location, "reload").mockImplementation(reload);
  vi.spyOn(console, "error").mockReturnValue();
  // The script that the running page is taken to have: an answer naming index-a1.js is no update,
  // one naming index-b2.js is.
  vi.spyOn(document, "querySelectorAll").mockReturnValue([{ getAttribute: () => OWN }] as never);
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function Missing(): never {
  throw new TypeError("Failed to fetch dynamically imported module");
}

test.each([
  {
    name: "after an update it is loaded anew",
    answer: async () => pageWith("/assets/index-b2.js"),
    anew: true,
  },
  { name: "without one it says so", answer: async () => pageWith(OWN), anew: false },
  { name: "so it does offline", answer: () => Promise.reject(new TypeError("Failed to fetch")), anew: false },
  { name: "and behind a network's own sign-in page", answer: async () => "<h1>Wi-Fi</h1>", anew: false },
])("a page whose file is missing: $name", async ({ answer, anew }) => {
  // A rejected answer makes fetch itself reject, as it does offline.
  vi.stubGlobal("fetch", async () => new Response(await answer()));
  render(
    <PageBoundary page="STORY">
      <Missing />
    </PageBoundary>,
  );
  // Both values are compared together. Before the answer they are [0, false], which fits neither
  // outcome, so the wait can't end too early.
  await vi.waitFor(() =>
    expect([reload.mock.calls.length, !!screen.queryByText("这一页打不开")]).toEqual(
      anew ? [1, false] : [0, true],
    ),
  );
});

test("who has gone on to a practice before the new version is found stays there", async () => {
  let answer = (_: Response) => {};
  vi.stubGlobal("fetch", () => new Promise((resolve) => (answer = resolve)));
  const { rerender } = render(
    <PageBoundary page="STORY">
      <Missing />
    </PageBoundary>,
  );
  // The new page name clears the failure and unmounts the search, whose answer comes only
  // afterwards.
  rerender(<PageBoundary page="LISTENING_WORD">practice</PageBoundary>);
  await act(async () => answer(new Response(pageWith("/assets/index-b2.js"))));
  // Leaves time for a late reload, which would otherwise come after the check.
  await new Promise((done) => setTimeout(done, 20));
  expect(reload).not.toHaveBeenCalled();
  expect(screen.getByText("practice")).toBeTruthy();
});
