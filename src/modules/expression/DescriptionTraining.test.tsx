/*
 * Drives the picture description page through its buttons and visible texts, first for a learner
 * alone, then for both sides of a cloud room. The training record, speech output, recorder,
 * scoring and service state are replaced by mocks, while the scenes come from the actual bank.
 * Time is faked, so a step that waits for a promise needs settle after it before the screen can be
 * checked. By default the recorder hands over a clip when stopped and scoring gives 90; a test
 * that needs something else overrides that after the shared setup.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { RunningTraining } from "@/core";
import type { CloudRole, CloudRoomEvent, CloudRoomEventType } from "@/engine";
import { createAudioRecorder, evaluateSpeechDetailed, speakText } from "@/speech";
import { getServices } from "@/speech/services";
import PictureDescription from "./DescriptionTraining";
import { PICTURE_SCENE_BANK } from "./description";

/**
 * The mock factories below are lifted above the imports, so the object they share has to be
 * created through hoisting too.
 */
const running = vi.hoisted(() => ({ keep: vi.fn(), save: vi.fn<RunningTraining["save"]>(), drop: vi.fn() }));
vi.mock("@/core", async (original) => ({
  ...(await original<object>()),
  // Each training begun gets this same object, so its calls add up over a whole test, even across
  // a change of level.
  beginTraining: () => running,
  getCurrentUser: () => ({ id: "learner" }),
}));
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
  createAudioRecorder: vi.fn(),
  evaluateSpeechDetailed: vi.fn(),
}));
vi.mock("@/speech/services", async (original) => ({
  ...(await original<object>()),
  getServices: vi.fn(),
  watchServices: () => () => {},
}));

/**
 * The bank's ids are compared as strings because cloud sessions name their items that way. An
 * unknown id throws.
 */
const titleOf = (id: string) => PICTURE_SCENE_BANK.find((scene) => String(scene.id) === id)!.title;
/**
 * Also finds buttons outside the accessibility tree, so a test can work the page without closing
 * the welcome dialog first. It throws when no button or more than one matches, which makes a press
 * a check as well.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name, hidden: true }));
const sees = (text: string | RegExp) => screen.queryByText(text) !== null;
/** Lets everything happen that waits for nothing but its turn. */
const settle = () => act(() => vi.advanceTimersByTimeAsync(0));

const READY = { speech: "ready", scores: true, texts: true } as const;
const recorder = { stop: vi.fn(), closed: false };

beforeEach(() => {
  vi.useFakeTimers();
  // This wipes the recorded calls only. Implementations set by an earlier test would live on, so
  // the defaults are set again below.
  vi.clearAllMocks();
  recorder.closed = false;
  vi.mocked(createAudioRecorder).mockImplementation(async ({ onStop, signal }) => {
    // Aborting the signal is the one thing that marks the recorder as closed, so a test can tell
    // whether the page let go of it.
    signal?.addEventListener("abort", () => {
      recorder.closed = true;
    });
    // Stopping delivers the clip through onStop without delay, so one settle after the press is
    // enough to see the buttons for a finished recording.
    recorder.stop.mockImplementation(async () => onStop(new Blob(["voice"])));
    return { state: "recording", start: async () => {}, stop: recorder.stop } as unknown as Awaited<
      ReturnType<typeof createAudioRecorder>
    >;
  });
  vi.mocked(getServices).mockReturnValue(READY);
  vi.mocked(evaluateSpeechDetailed).mockResolvedValue({
    ...{ accuracy: 90, fluency: 90, completeness: 90 },
    feedback: "说得清楚",
  } as Awaited<ReturnType<typeof evaluateSpeechDetailed>>);
});
afterEach(() => {
  // Unmounts while time is still faked, so that timers the page started are cleared by the same
  // clock.
  cleanup();
  vi.useRealTimers();
});

/**
 * The recorder is created asynchronously; without the settle the button would not yet offer to
 * stop.
 */
async function record() {
  press("点击麦克风描述图片");
  await settle();
}
/**
 * Ends with whatever the scoring mock gives, a score or a failure, and stays on the same scene.
 */
async function describeScene() {
  await record();
  press("点击停止");
  await settle();
  press("提交评分");
  await settle();
}

describe("alone", () => {
  test("a failed scoring keeps the recording, and the next try counts", async () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    // Only the first attempt fails; the second submission meets the default result of 90.
    vi.mocked(evaluateSpeechDetailed).mockRejectedValueOnce(new Error("offline"));
    render(<PictureDescription onBack={() => {}} />);
    await describeScene();
    expect(sees("这次没能评分。录音还在，请再提交一次。")).toBe(true);
    press("提交评分");
    await settle();
    expect(sees("90")).toBe(true);
    press("下一题");
    expect(sees(/\(2\/5\)/)).toBe(true);
    // Feedback belongs to one scene and must not be carried over to the next.
    expect(sees("说得清楚")).toBe(false);
  });

  test("pictures that no service can score hold nobody up, and leave no score", async () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    vi.mocked(evaluateSpeechDetailed).mockRejectedValue(new Error("offline"));
    const { unmount } = render(<PictureDescription onBack={() => {}} />);
    press("开始训练");
    for (let place = 1; place <= 5; place++) {
      expect(sees(new RegExp(`\\(${place}/5\\)`))).toBe(true);
      await describeScene();
      expect(sees(/录音还在/)).toBe(true);
      // Discarding the clip takes away the failure notice, which is shown only with a clip. The
      // button onward stays, because the failure itself is still remembered until a new recording
      // starts.
      press("重录");
      expect(sees(/录音还在/)).toBe(false);
      press(place < 5 ? "下一题" : "查看成绩");
    }
    expect(sees("这次的回答暂时没法判断，不影响你的成绩。")).toBe(true);
    unmount();
    expect(running.save).not.toHaveBeenCalled();
  });

  test("where nothing understands speech, one describes, compares and goes on", async () => {
    const nothing = { speech: "none", scores: false, texts: false } as const;
    vi.mocked(getServices).mockReturnValue(nothing);
    render(<PictureDescription onBack={() => {}} />);
    press("开始训练");
    // The way on is open without any recording, since waiting for a score would be pointless here.
    press("下一题");
    await record();
    press("点击停止");
    await settle();
    expect(screen.queryByRole("button", { name: "提交评分" })).toBeNull();
    press("听示范");
    expect(vi.mocked(speakText)).toHaveBeenCalled();
    // The set stands at scene 2 by now: three presses lead to scenes 3, 4 and 5, and the fourth to
    // the results.
    for (const name of ["下一题", "下一题", "下一题", "查看成绩"]) press(name);
    expect(sees("这次的回答暂时没法判断，不影响你的成绩。")).toBe(true);
    expect(running.save).not.toHaveBeenCalled();
  });

  test.each([
    { name: "before anything is scored", scored: 0, titles: [] },
    { name: "with a score on the screen", scored: 1, titles: ["61"] },
    { name: "after the next scene was scored too", scored: 2, titles: ["61", "62"] },
    { name: "while a scored scene is told anew", scored: 1, again: true, titles: ["61"] },
  ])("leaving $name saves each scored scene, once", async ({ scored, again, titles }) => {
    // Fixed item ids make the order of scenes known, so the saved titles can be compared exactly.
    const cloudSession = { level: 4, lang: "mandarin" as const, itemIds: ["61", "62", "63"] };
    const { unmount } = render(<PictureDescription onBack={() => {}} cloudSession={cloudSession} />);
    for (let place = 1; place <= scored; place++) {
      await describeScene();
      if (place < scored) press("下一题");
    }
    if (again) {
      // Telling a scene anew must not remove the score it already has from the record.
      press("重录");
      await record();
    }
    const kept = running.keep.mock.lastCall?.[0].record;
    // Leaving can bring both a pagehide event and an unmount. Together they may save only once,
    // and not at all when nothing was scored.
    window.dispatchEvent(new Event("pagehide"));
    unmount();
    const saved = running.save.mock.calls.map(([record]) => record.items?.map(({ word }) => word));
    expect(saved).toEqual(titles.length > 0 ? [titles.map(titleOf)] : []);
    // If the page is killed, nothing runs.
    expect(kept?.items).toEqual(running.save.mock.lastCall?.[0].items);
  });

  test("changing the level saves what was scored before it, once", async () => {
    const { unmount } = render(<PictureDescription onBack={() => {}} />);
    await describeScene();
    press("L2");
    expect(sees("点击提示获取引导")).toBe(true);
    // Unmounting before the check matters: a second save on leaving would raise the count to two.
    unmount();
    expect(running.save).toHaveBeenCalledOnce();
    expect(running.save.mock.calls[0]![0]).toMatchObject({ module: "功能性叙述", items: [{ score: 90 }] });
  });

  test("leaving in the middle of a recording lets the microphone go", async () => {
    const { unmount } = render(<PictureDescription onBack={() => {}} />);
    await record();
    expect(recorder.closed).toBe(false);
    unmount();
    expect(recorder.closed).toBe(true);
  });

  test("a score that arrives after the learner has left is silent", async () => {
    // Fetches the default result from the mock before the next statement replaces it with one that
    // takes five seconds.
    const evaluation = await evaluateSpeechDetailed("", "", "");
    vi.mocked(evaluateSpeechDetailed).mockImplementation(
      () => new Promise((resolve) => setTimeout(() => resolve(evaluation), 5000)),
    );
    const { unmount } = render(<PictureDescription onBack={() => {}} />);
    await describeScene();
    unmount();
    // Lets the evaluation resolve after the page is gone; the dock must then drop it instead of
    // speaking an encouragement.
    await vi.advanceTimersByTimeAsync(5000);
    expect(speakText).not.toHaveBeenCalled();
  });

  test("at level 5 the time runs out after a minute, and what was said is kept", async () => {
    const cloudSession = { level: 5, lang: "mandarin" as const, itemIds: ["61"] };
    render(<PictureDescription onBack={() => {}} cloudSession={cloudSession} />);
    await record();
    await act(() => vi.advanceTimersByTimeAsync(50_000));
    // The limit is 60 seconds and the clock counts down, so after 50 seconds 10 are left.
    expect(sees("00:10")).toBe(true);
    expect(recorder.stop).not.toHaveBeenCalled();
    await act(() => vi.advanceTimersByTimeAsync(10_000));
    expect(recorder.stop).toHaveBeenCalledTimes(1);
    // The submit button exists only with a clip, so this press fails if the timed stop lost the
    // recording.
    press("提交评分");
  });

  test("a question asked while recording isn't read into the answer", async () => {
    render(<PictureDescription onBack={() => {}} />);
    press(/^问人物/);
    await record();
    press(/^问地点/);
    // The first question is spoken, the second is not because the microphone is open, so the count
    // stays at one.
    expect(vi.mocked(speakText)).toHaveBeenCalledTimes(1);
  });
});

describe("in a cloud room", () => {
  const emitCloudEvent = vi.fn(async () => {});
  let count = 0;
  // Each event gets a fresh id unless one is passed in; passing the same id twice plays a command
  // that is delivered again.
  const event = (type: CloudRoomEventType, payload = {}, clientEventId = `event ${++count}`) =>
    ({ type, payload, clientEventId }) as CloudRoomEvent;
  // Rendering the page again with another event stands for a message arriving from the room.
  const page = (role: CloudRole, latestRemoteEvent: CloudRoomEvent | null = null) => (
    <PictureDescription
      onBack={() => {}}
      cloudRoom={{ roomId: "room", role, emitCloudEvent, latestRemoteEvent }}
      cloudSession={{ level: 5, lang: "mandarin", itemIds: ["61", "62", "63"] }}
    />
  );
  const shows = (id: string) => sees(new RegExp(`：${titleOf(id)} `));

  test("the guide's last judgement counts, and the set ends for all", () => {
    render(page("therapist"));
    expect(screen.queryByRole("button", { name: "点击麦克风描述图片", hidden: true })).toBeNull();
    for (const place of [1, 2, 3]) {
      press("80");
      // Overrides the 80 before it is confirmed, so the results must show 60 for each of the three
      // scenes.
      press("60");
      press(place < 3 ? "确认并进入下一题" : "确认并结束训练");
    }
    expect(emitCloudEvent.mock.calls).toEqual([
      ["training.next_item", { itemIndex: 1, itemId: "62", source: "picture-description-cloud" }],
      ["training.next_item", { itemIndex: 2, itemId: "63", source: "picture-description-cloud" }],
      ["training.end", { source: "picture-description-cloud" }],
    ]);
    // The room's record is the learner's, from what the guide scores at its end.
    expect(running.save).not.toHaveBeenCalled();
    expect(screen.getAllByText(/\/ 60分/)).toHaveLength(3);
    expect(sees("请由指导者使用云练习室悬浮控制栏继续操作")).toBe(true);
  });

  test("the guide's own step, coming back from the room, leaves the next judgement alone", () => {
    const { rerender } = render(page("therapist"));
    press("80");
    press("确认并进入下一题");
    press("60");
    // Takes the payload the guide's page has just sent and plays it back under a new id, so the
    // page can't recognise it by id alone.
    const [, payload] = emitCloudEvent.mock.calls.at(-1) as unknown as [string, object];
    rerender(page("therapist", event("training.next_item", payload)));
    expect(screen.getByRole("button", { name: "60", pressed: true, hidden: true })).toBeTruthy();
  });

  test("the learner's screen follows the room, each command once", () => {
    const { rerender } = render(page("patient"));
    expect(screen.queryByRole("dialog", { hidden: true })).not.toBeNull();
    rerender(page("patient", event("training.start")));
    expect(screen.queryByRole("dialog", { hidden: true })).toBeNull();
    rerender(page("patient", event("training.next_item", {}, "once")));
    // Same id as before: had it counted, the screen would already show the third scene instead of
    // the second.
    rerender(page("patient", event("training.next_item", {}, "once")));
    expect(shows("62")).toBe(true);
    // An index beyond the set of three must still end up on a scene that exists, here the last.
    rerender(page("patient", event("training.next_item", { itemIndex: 7 })));
    expect(shows("63")).toBe(true);
    rerender(page("patient", event("training.end")));
    expect(sees("请由指导者使用云练习室悬浮控制栏继续操作")).toBe(true);
    expect(sees("综分")).toBe(false);
    expect(running.save).not.toHaveBeenCalled();
  });
});
