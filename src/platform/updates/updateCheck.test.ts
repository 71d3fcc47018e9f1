/*
 * Drives the update check against a fake phone: its reply, clock, app info and store sit in one
 * mutable object that the services read anew at each call. A test can therefore let one check
 * succeed, change the phone, and run the same check again. What the first run stored is what the
 * second falls back on.
 */
import { describe, expect, test, vi } from "vitest";
import { createMemoryStore } from "@/core";
import { CONFIG, MANIFEST } from "./manifest.fixture";
import { createUpdateCheck } from "./updateCheck";

const THREE_DAYS = 259_200_000;

type Reply = { status: number; data?: unknown };

function setUp(reply: Reply | Error) {
  const phone = {
    now: 1_800_000_000_000,
    reply,
    info: { id: CONFIG.appId, build: "12", version: "1.0.12" },
    store: createMemoryStore(),
  };
  const check = createUpdateCheck({
    config: CONFIG,
    app: () => ({ getInfo: async () => phone.info }),
    http: () => ({
      get: async () => {
        if (phone.reply instanceof Error) throw phone.reply;
        return phone.reply as { status: number; data: unknown };
      },
    }),
    store: () => phone.store,
    now: () => phone.now,
  });
  return { phone, check };
}

describe("without a sound manifest the last one stands in", () => {
  // The age of the stored manifest is `later`, one minute unless given. Exactly 259,200,000 ms
  // still counts as fresh, one more is too old, and -1 means it was stored after the present time,
  // so it is refused as well.
  test.each<{ name: string; reply: Reply | Error; later?: number; isKnown?: boolean }>([
    { name: "no network", reply: new Error("offline") },
    { name: "a server error", reply: { status: 503 } },
    { name: "half a file", reply: { status: 200, data: '{"schemaVersion": 1,' } },
    {
      name: "another application's manifest",
      reply: { status: 200, data: { ...MANIFEST, appId: "org.example.other" } },
    },
    { name: "after three days", reply: { status: 503 }, later: THREE_DAYS },
    { name: "after more than three days", reply: { status: 503 }, later: THREE_DAYS + 1, isKnown: false },
    { name: "from the future", reply: { status: 503 }, later: -1, isKnown: false },
  ])("$name: $isKnown", async ({ reply, later = 60_000, isKnown = true }) => {
    // The body comes as text here and as an object in the full-store test below, so both ways of
    // reading it are run.
    const { phone, check } = setUp({ status: 200, data: JSON.stringify(MANIFEST) });
    expect(await check.fetchManifest()).toEqual({ checkState: "verified", manifest: MANIFEST });
    phone.now += later;
    phone.reply = reply;
    const manifest = isKnown ? MANIFEST : null;
    expect(await check.fetchManifest()).toEqual({ checkState: "offline", manifest });
  });

  test("a full store loses the manifest, not the check", async () => {
    const { phone, check } = setUp({ status: 200, data: MANIFEST });
    phone.store.setItem = () => {
      throw new Error("QuotaExceededError");
    };
    expect(await check.fetchManifest()).toMatchObject({ checkState: "verified" });
  });
});

describe("the installed version", () => {
  // A foreign id is refused even with a usable build number, and both refusals end in the same
  // error.
  test.each([
    { info: { id: CONFIG.appId, build: "7", version: "1.0.7" }, version: { code: 7, name: "1.0.7" } },
    { info: { id: "org.example.practice.debug", build: "7", version: "1.0.7" }, version: null },
    { info: { id: CONFIG.appId, build: "", version: "1.0.7" }, version: null },
  ])("$info: $version", async ({ info, version }) => {
    const { phone, check } = setUp({ status: 503 });
    phone.info = info;
    if (version) expect(await check.readInstalledVersion()).toEqual(version);
    else await expect(check.readInstalledVersion()).rejects.toThrow("版本读取失败");
  });
});

test("a phone that never answers ends the check in time", async () => {
  vi.useFakeTimers();
  const never = () => new Promise<never>(() => {});
  const check = createUpdateCheck({
    config: CONFIG,
    app: () => ({ getInfo: never }),
    http: () => ({ get: never }),
    store: createMemoryStore,
    now: () => 0,
  });
  // The expectation is attached before the clock moves; otherwise the promise would reject with
  // nobody handling it.
  const version = expect(check.readInstalledVersion()).rejects.toThrow("检查超时");
  await vi.advanceTimersByTimeAsync(1000);
  await version;
  const manifest = check.fetchManifest();
  // The manifest has its own limit of 6000 ms. Running out of time is handled like any failed
  // fetch, and with nothing stored before, no manifest is left to give.
  await vi.advanceTimersByTimeAsync(6000);
  expect(await manifest).toEqual({ checkState: "offline", manifest: null });
  vi.useRealTimers();
});
