/*
 * Checks that a missing part reloads the page at once if the user has begun nothing, and otherwise
 * after they go on to another view. Fetch, the script list of the document and the reload are
 * replaced; the watch gets its state through a small listener list.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createListeners, createPageHold, type ViewState } from "@/core";
import { watchMissingParts } from "./missingParts";

const reload = vi.fn();
const hold = createPageHold();
const { subscribe, tellListeners } = createListeners();
let view: ViewState;
let stop: () => void;
/**
 * Raised before each test, so the fetched page names index-2 or higher while the document reports
 * index-1.
 */
let version = 1;

function goTo(next: ViewState): void {
  view = next;
  tellListeners();
}

/**
 * Real time, for the promises of a look to finish.
 */
const settle = () => new Promise((done) => setTimeout(done, 20));

beforeEach(() => {
  reload.mockClear();
  version += 1;
  const page = `<script type="module" src="/assets/index-${version}.js"></script><div id="root"></div>`;
  vi.stubGlobal("fetch", async () => new Response(page));
  vi.spyOn(window.location, "reload").mockImplementation(reload);
  vi.spyOn(document, "querySelectorAll").mockReturnValue([
    { getAttribute: () => "/assets/index-1.js" },
  ] as never);
  view = "DASHBOARD";
  stop = watchMissingParts({ getState: () => ({ view }) as never, subscribe });
});
afterEach(() => {
  stop();
  hold(false);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test.each([
  { name: "nothing", begin: () => {}, isAtOnce: true },
  { name: "a training", begin: () => goTo("LISTENING_WORD"), isAtOnce: false },
  { name: "an assessment", begin: () => goTo("ASSESSMENT"), isAtOnce: false },
  { name: "something unsaved", begin: () => hold(true), isAtOnce: false },
  { name: "a word in a field", begin: () => window.dispatchEvent(new Event("input")), isAtOnce: false },
])("a part is missing after an update, and the user has begun $name", async ({ begin, isAtOnce }) => {
  begin();
  // Several parts can fail together; while one look runs, further events start no other.
  for (let parts = 0; parts < 3; parts++) window.dispatchEvent(new Event("vite:preloadError"));
  await settle();
  expect(reload).toHaveBeenCalledTimes(Number(isAtOnce));
  hold(false);
  // The change of view forgets typed input and looks again if a version waits. The total is one in
  // each row: no second reload follows an immediate one.
  goTo("PERSONAL_INFO");
  await settle();
  expect(reload).toHaveBeenCalledTimes(1);
});
