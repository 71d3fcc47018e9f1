/*
 * Tests the gate with a fake world that holds the installed build, the check's answer, the clock
 * and a mocked updater. Tests change the world between calls and read the outcome from
 * `getView()`. Two clocks are at work: `world.now` decides whether a check is due, while Vitest's
 * fake timers drive fading feedback and status polling. Moving one leaves the other where it is.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { UpdateManifest } from "./manifest";
import { MANIFEST } from "./manifest.fixture";
import type { ManifestAnswer } from "./updateCheck";
import { createUpdateGate } from "./updateGate";

const HALF_HOUR = 30 * 60_000;

/**
 * Overrides are spread last, so an explicit `undefined` takes a field such as `apkUrl` out of the
 * manifest.
 */
const found = (manifest: Partial<UpdateManifest> = {}): ManifestAnswer => ({
  checkState: "verified",
  manifest: { ...MANIFEST, ...manifest },
});
const NOTHING_FOUND: ManifestAnswer = { checkState: "offline", manifest: null };

/**
 * The default build 12 is the manifest's latest, so no update is found. Below it, the cases treat
 * 4 as requiring the update and 5 as free to put it off.
 */
function setUp({ build = 12, answer = found(), now = 1_800_000_000_000 } = {}) {
  const world = {
    ...{ build, answer, now, checks: 0, exits: 0 },
    status: { phase: "idle", progress: 0 } as unknown,
    updater: {
      download: vi.fn(async (_request: object): Promise<void> => {}),
      install: vi.fn(async () => {}),
      status: vi.fn(async () => world.status),
      cancel: vi.fn(async () => {}),
    },
  };
  const gate = createUpdateGate({
    readInstalledVersion: async () => {
      // Counted before the version can fail, so checks that end in an error count too. Build 0
      // stands for a version that can't be read.
      world.checks++;
      if (world.build === 0) throw new Error("版本读取失败");
      return { code: world.build, name: `1.0.${world.build}` };
    },
    fetchManifest: async () => world.answer,
    updater: () => world.updater,
    exitApp: async () => void world.exits++,
    now: () => world.now,
  });
  return { world, gate };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

describe("at the start", () => {
  // The level comes from the manifest and the build, not from `checkState`, which is why an
  // offline answer with a manifest blocks like a verified one. When the version can't be read, the
  // manifest isn't even fetched.
  test.each([
    { name: "a required update blocks", build: 4, answer: found(), blocks: true },
    {
      name: "so does one known from the last days",
      build: 4,
      answer: { ...found(), checkState: "offline" as const },
      blocks: true,
    },
    { name: "an optional one doesn't", build: 5, answer: found(), blocks: false },
    { name: "nor does a failed check", build: 4, answer: NOTHING_FOUND, blocks: false },
    { name: "nor an unknown version", build: 0, answer: found(), blocks: false },
    {
      name: "nor an update that nobody could install",
      build: 4,
      answer: found({ apkUrl: undefined, apkSize: undefined }),
      blocks: false,
    },
  ])("$name", async ({ build, answer, blocks }) => {
    const { gate } = setUp({ build, answer });
    expect(gate.getView().isFirstCheckPending).toBe(true);
    await gate.runUpdateCheck();
    const { isFirstCheckPending, isBlocking, isOverlayShown } = gate.getView();
    expect({ isFirstCheckPending, isBlocking, isOverlayShown }).toEqual({
      ...{ isFirstCheckPending: false, isBlocking: blocks, isOverlayShown: blocks },
    });
  });

  // The last start begins at negative infinity. Had it begun at 0, a clock at 0 would make the
  // first check look too soon, and the start would stay pending.
  test("a phone whose clock stands at its beginning starts, too", async () => {
    const { gate } = setUp({ now: 0 });
    await gate.runUpdateCheck();
    expect(gate.getView().isFirstCheckPending).toBe(false);
  });
});

test("a required update found later waits for the home page, and then stays until it is withdrawn", async () => {
  const { world, gate } = setUp({ build: 4, answer: NOTHING_FOUND });
  await gate.runUpdateCheck();
  world.answer = found();
  // Forced because `world.now` hasn't moved: an unasked check would be skipped. The first check is
  // over by now, so the required update doesn't block at once.
  await gate.runUpdateCheck(true);
  expect(gate.getView()).toMatchObject({ isAvailable: true, isBlocking: false });
  gate.setDashboardShown(true);
  expect(gate.getView().isBlocking).toBe(true);
  // Leaving the home page doesn't lift the block once it has begun.
  gate.setDashboardShown(false);
  expect(gate.getView().isBlocking).toBe(true);
  gate.goBack();
  expect(world.exits).toBe(1);
  // Lowering the minimum to 4 makes build 4 supported again, so the update stays on offer without
  // blocking.
  world.answer = found({ minSupportedVersionCode: 4 });
  await gate.runUpdateCheck(true);
  expect(gate.getView()).toMatchObject({ isAvailable: true, isBlocking: false });
});

test("checks that nobody asked for keep half an hour apart, whatever the clock does", async () => {
  const { world, gate } = setUp();
  const checkAfter = async (pause: number, isForced = false) => {
    world.now += pause;
    await gate.runUpdateCheck(isForced);
    return world.checks;
  };
  expect(await checkAfter(0)).toBe(1);
  expect(await checkAfter(HALF_HOUR - 1)).toBe(1);
  // A forced check ignores the interval but also restarts it, so the next pause is counted from
  // here.
  expect(await checkAfter(0, true)).toBe(2);
  expect(await checkAfter(HALF_HOUR - 1)).toBe(2);
  // Together with the pause before, exactly 1,800,000 ms have passed, which is enough; one less
  // was not.
  expect(await checkAfter(1)).toBe(3);
  // A clock set back gives a negative elapsed time, which counts as due rather than too soon.
  expect(await checkAfter(-1_000_000_000)).toBe(4);
  // The first call marks itself as running before it waits for anything, so the second returns at
  // once and adds no check.
  await Promise.all([gate.runUpdateCheck(true), gate.runUpdateCheck(true)]);
  expect(world.checks).toBe(5);
});

test("each result that was asked for is shown for three seconds", async () => {
  const { world, gate } = setUp();
  await gate.runUpdateCheck();
  expect(gate.getView().feedback).toBe("");
  await gate.runUpdateCheck(true);
  expect(gate.getView().feedback).toBe("已是最新版本。");
  await vi.advanceTimersByTimeAsync(2000);
  world.build = 0;
  await gate.runUpdateCheck(true);
  // The first message's timer had 1000 ms left. If the second message hadn't cancelled it, this
  // one would vanish far too early.
  await vi.advanceTimersByTimeAsync(2999);
  expect(gate.getView().feedback).toBe("暂时无法读取应用版本，请稍后重试。");
  await vi.advanceTimersByTimeAsync(1);
  expect(gate.getView().feedback).toBe("");
});

describe("installing", () => {
  async function openDialog(answer = found()) {
    const { world, gate } = setUp({ build: 8, answer });
    await gate.runUpdateCheck();
    gate.open();
    return { world, gate };
  }

  test("the package is downloaded, followed and handed to the phone", async () => {
    const { world, gate } = await openDialog();
    // Following asks the updater at once and again 500 ms after each answer, hence the steps of
    // 500 below.
    const stopFollowing = gate.followInstallation();
    await gate.startOrContinueUpdate();
    expect(world.updater.download).toHaveBeenCalledExactlyOnceWith({
      ...{ url: MANIFEST.apkUrl, size: MANIFEST.apkSize, sha256: MANIFEST.apkSha256, versionCode: 12 },
    });
    world.status = { phase: "downloading", progress: 45.4 };
    await vi.advanceTimersByTimeAsync(500);
    expect(gate.getView().install).toEqual({ phase: "downloading", progress: 45, error: "" });
    // While the download is running, another press starts nothing.
    await gate.startOrContinueUpdate();
    expect(world.updater.download).toHaveBeenCalledOnce();
    world.status = { phase: "ready", progress: 100 };
    await vi.advanceTimersByTimeAsync(500);
    await gate.startOrContinueUpdate();
    expect(world.updater.install).toHaveBeenCalledOnce();
    stopFollowing();
    // An undefined report would be read as "idle", so a phase still at "ready" shows that polling
    // has ended.
    world.status = undefined;
    await vi.advanceTimersByTimeAsync(5000);
    expect(gate.getView().install.phase).toBe("ready");
  });

  test.each([
    ["UPDATE_INVALID_REQUEST", "更新清单无效，请重新检查更新。"],
    ["UPDATE_BUSY", "正在下载更新，请稍候。"],
    ["UPDATE_NOT_READY", "安装包尚未就绪，请重新下载。"],
    ["UNIMPLEMENTED", "当前版本不支持应用内下载，请使用官方安装包覆盖更新。"],
    [undefined, "未能开始更新，请重试。"],
  ])("the failure %s reads: %s", async (code, text) => {
    const { world, gate } = await openDialog();
    world.updater.download.mockRejectedValue(Object.assign(new Error("refused"), { code }));
    await gate.startOrContinueUpdate();
    // Failures of an installation don't fade, unlike the results of a check, so the text outlasts
    // ten seconds.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(gate.getView().feedback).toBe(text);
  });

  test("a second press doesn't hide how the first one ended", async () => {
    const { world, gate } = await openDialog();
    let fail = (_error: Error) => {};
    // The first download stays open until `fail` is called, so the second press meets an updater
    // that is busy. The first failure comes later and replaces the busy message.
    world.updater.download.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
    world.updater.download.mockRejectedValueOnce(Object.assign(new Error("busy"), { code: "UPDATE_BUSY" }));
    const update = gate.startOrContinueUpdate();
    await gate.startOrContinueUpdate();
    expect(gate.getView().feedback).toBe("正在下载更新，请稍候。");
    fail(new Error("no space"));
    await update;
    expect(gate.getView().feedback).toBe("未能开始更新，请重试。");
  });

  test("without a package the dialog says so", async () => {
    const { world, gate } = await openDialog(found({ apkUrl: undefined, apkSize: undefined }));
    await gate.startOrContinueUpdate();
    expect(gate.getView().feedback).toBe("更新文件尚未就绪，请稍后重新检查。");
    expect(world.updater.download).not.toHaveBeenCalled();
  });

  test("closing the dialog ends the download, which then is no failure", async () => {
    const { world, gate } = await openDialog();
    let fail = (_error: Error) => {};
    world.updater.download.mockReturnValue(new Promise((_, reject) => (fail = reject)));
    const update = gate.startOrContinueUpdate();
    gate.goBack();
    expect(world.updater.cancel).toHaveBeenCalledOnce();
    // Reopening doesn't revive the old attempt: closing raised the cancellation count, and the
    // attempt compares it with the count from its start before it reports anything.
    gate.open();
    fail(new Error("cancelled"));
    await update;
    expect(gate.getView()).toMatchObject({ isDialogOpen: true, feedback: "" });
  });
});
