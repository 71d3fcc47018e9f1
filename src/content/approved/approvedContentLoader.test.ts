/*
 * These tests run the loader against a real backend client whose network call is replaced, so they
 * see both the query that goes out and the list that comes back. A shared clock object and a
 * shared store stand outside the loader. Each test changes the answer, the status or the time,
 * loads, and then counts requests or compares items. Calling start again gives a loader with empty
 * memory over the same store, which is how a restart is played.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "@/core";
import { createApprovedContentLoader } from "./approvedContentLoader";

const MINUTE = 60_000;
/**
 * It spells out the loader's storage prefix plus the training's key, so a changed prefix has to be
 * changed here too.
 */
const KEY = "aphasia_approved_content_repetition";

/** A backend that answers with whatever `answer` holds at the time. */
function setUp({ isBackendConfigured = true, store = createMemoryStore() } = {}) {
  const backend = { answer: [] as unknown, status: 200, requests: [] as URL[] };
  // An object rather than a bare number, so that a test can move the time for loaders that are
  // already running.
  const clock = { time: 1_800_000_000_000 };
  // Memory belongs to one loader, while the store is shared by every loader of the same setup.
  const start = () =>
    createApprovedContentLoader({
      client: createBackendClient(
        "https://backend.example",
        "public-key",
        createMemoryStore(),
        async (url) => {
          // Recorded before the answer is built, so refused requests count as well.
          backend.requests.push(new URL(String(url)));
          return Response.json(backend.answer, { status: backend.status });
        },
      ),
      isBackendConfigured,
      store,
      now: () => clock.time,
    }).loadApprovedContent;
  return { backend, clock, store, start };
}

const row = (content: object, level = 2) => ({ content, level });

let warn: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  // Silenced, but still recorded for the test that counts warnings.
  warn = vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

test("asks for the newest approved items and gives them ids and levels of their own", async () => {
  const { backend, start } = setUp();
  // The four rows take the four ways through the id mapping: a number gains 10000, a bare string
  // gains "ai-", a string that has the prefix stays, and a missing id isn't invented. The second
  // row also shows that a level inside the content wins over the row's own.
  backend.answer = [row({ id: 3, text: "喝水" }), row({ id: "x7", level: 4 }), row({ id: "ai-x8" }), row({})];

  expect(await start()("repetition")).toEqual([
    { id: 10003, text: "喝水", level: 2, _source: "ai_approved" },
    { id: "ai-x7", level: 4, _source: "ai_approved" },
    { id: "ai-x8", level: 2, _source: "ai_approved" },
    { level: 2, _source: "ai_approved" },
  ]);
  // The client writes a filter as operator and value in one parameter. A partial match leaves room
  // for parameters such as the selected columns.
  expect(Object.fromEntries(backend.requests[0]!.searchParams)).toMatchObject({
    module: "eq.repetition",
    status: "eq.approved",
    order: "created_at.desc",
    limit: "500",
  });
});

test("items of several batches never share an id: the first keeps the stated one", async () => {
  const { backend, start } = setUp();
  // After the mapping the numbers are 10001, 10001, 20001, 10001. The second would move to 20001,
  // but a later item states that id itself, so it goes on to 30001; the fourth finds 20001 and
  // 30001 used and ends at 40001. The strings skip "-2" for the same reason.
  backend.answer = [1, 1, 10001, 1, "l1-1", "l1-1", "l1-1-2", "l1-1"].map((id) => row({ id }));

  const ids = (await start()("repetition")).map((item) => item.id);
  expect(ids).toEqual([10001, 30001, 20001, 40001, "ai-l1-1", "ai-l1-1-3", "ai-l1-1-2", "ai-l1-1-4"]);
});

test("asks again only after ten minutes, also after a restart", async () => {
  const { backend, clock, start } = setUp();
  backend.answer = [row({ id: 1 })];
  const load = start();
  await load("repetition");
  // One millisecond short of the limit the entry is still fresh, both in memory and, for the new
  // loader below, in the store.
  clock.time += 10 * MINUTE - 1;
  await load("repetition");
  await start()("repetition");
  expect(backend.requests).toHaveLength(1);

  // At exactly ten minutes the age is no longer below the limit, so the next load asks again.
  clock.time += 1;
  backend.answer = [row({ id: 2 })];
  expect(await load("repetition")).toMatchObject([{ id: 10002 }]);
});

test("an empty answer is trusted until the restart", async () => {
  const { backend, start } = setUp();
  const load = start();
  await load("repetition");
  // The empty list is held in memory with a timestamp like any other. A stored empty list is
  // ignored on reading, which is why the new loader below sends a second request.
  expect(await load("repetition")).toEqual([]);
  expect(backend.requests).toHaveLength(1);
  await start()("repetition");
  expect(backend.requests).toHaveLength(2);
});

test.each([
  { name: "no backend", isBackendConfigured: false, warnings: 0 },
  { name: "a refusing backend", isBackendConfigured: true, warnings: 1 },
])("$name leaves the last list known", async ({ isBackendConfigured, warnings }) => {
  const { backend, clock, store, start } = setUp({ isBackendConfigured });
  backend.status = 403;
  backend.answer = { message: "refused" };
  const old = [{ id: 10001, level: 1, _source: "ai_approved" }];
  // An hour old, so too stale to be returned without asking, but still good enough to fall back
  // on.
  store.setItem(KEY, JSON.stringify({ items: old, timestamp: clock.time - 60 * MINUTE }));
  expect(await start()("repetition")).toEqual(old);

  // Unreadable text counts as nothing stored, and a new loader has no memory either, so the result
  // is an empty list instead of an exception.
  store.setItem(KEY, "{broken");
  expect(await start()("repetition")).toEqual([]);
  // Only the loader's own notes count, as other code may also write to the console. Two loads ran,
  // hence twice the expected number.
  const noted = warn.mock.calls.filter(([note]: unknown[]) =>
    String(note).startsWith("[approvedContentLoader]"),
  );
  expect(noted).toHaveLength(2 * warnings);
});
