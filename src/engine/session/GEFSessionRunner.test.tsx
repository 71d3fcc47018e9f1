/*
 * Runs whole sessions through the rendered runner, as a learner or guide would: by pressing
 * buttons and reading what is on the screen. Time is faked, so waits for transitions and
 * judgements are stepped through by hand. The later tests put the runner into a room, where events
 * arrive as a changed `latestRemoteEvent` prop and leave through a mocked `emitCloudEvent`.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { StrictMode, useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GEFAwaitingInputProps, GEFCallbacks, GEFEvaluationResult, GEFSessionConfig } from "../types";
import type { CloudRoomContext, CloudRoomEvent } from "./cloudTypes";
import { GEFSessionRunner } from "./GEFSessionRunner";
import { pass, say, speechItem, tapItem } from "./testSession";

// The clock is faked before anything renders, so that timers set while mounting are fake too.
// Storage is emptied so that no test meets what another has left there.
beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});
// Unmounting comes first, while the fake clock still runs, so that effects clear their timers on
// the clock that made them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const silent = { speak: () => {}, stopSpeech: () => {}, playTone: () => {} };
/**
 * Each call makes a new session id. A test that renders again must therefore create its config
 * once and reuse it, or the runner would be handed another session.
 */
const config = (given: Partial<GEFSessionConfig> = {}): GEFSessionConfig => ({
  sessionId: `runner_${Math.random()}`,
  module: "listening_word",
  lang: "cantonese",
  initialLevel: 3,
  items: [tapItem("a"), tapItem("b")],
  itemTimeoutMs: 20000,
  soundEnabled: false,
  animationEnabled: false,
  ...given,
});
/**
 * The async `act` also lets promises settle that the click has set off, so the next line sees the
 * updated screen.
 */
const click = (name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getByRole("button", { name })));
const wait = (ms: number) => act(async () => void (await pass(ms)));

// Strict mode runs effects twice on mounting in development. That `onSessionStart` is still called
// once shows that the start isn't tied to a mount.
test("from the welcome to the summary by taps, as strict mode mounts it", async () => {
  const onBack = vi.fn();
  const onSessionStart = vi.fn();
  render(
    <StrictMode>
      <GEFSessionRunner
        config={config({ welcomeConfig: { title: "聽力", instruction: "揀圖", autoSpeak: false } })}
        callbacks={{ onBack, onSessionStart }}
        services={silent}
      />
    </StrictMode>,
  );
  expect(screen.queryByText("1/2")).toBeNull();
  await click(/开始训练|開始訓練/);
  expect(screen.getByText("1/2")).toBeTruthy();
  expect(onSessionStart).toHaveBeenCalledTimes(1);

  await click("暫停");
  // During a pause the options must be out of reach, or the learner could go on answering.
  expect(screen.queryByRole("button", { name: /图a/ })).toBeNull();
  await click("繼續訓練");
  await click(/图a/);
  await click("下一題 →");
  await wait(300);
  expect(screen.getByText("2/2")).toBeTruthy();
  await click(/^x$/);
  await click("下一題 →");
  await click("完成");
  expect(onBack).toHaveBeenCalledTimes(1);
});

/** A page's own view: it holds a recording until it was judged. */
function Recorder({ submitInput, attemptNumber }: GEFAwaitingInputProps) {
  // The recording lives in this component's state alone, so it survives just as long as the runner
  // keeps the view mounted. The next-but-one test uses that to tell a kept view from a new one.
  const [recording, setRecording] = useState("");
  const [failed, setFailed] = useState(false);
  return (
    <>
      <p>{`${attemptNumber}:${recording}`}</p>
      {failed && <p>提交失败，请重试</p>}
      <button type="button" onClick={() => setRecording("AUDIO")}>
        录音
      </button>
      <button type="button" onClick={() => submitInput(say(recording)).catch(() => setFailed(true))}>
        提交
      </button>
    </>
  );
}

test("the keyboard goes on with each step: from the feedback's next step, from the top of the next item", async () => {
  render(<GEFSessionRunner config={config()} callbacks={{}} services={silent} />);
  await click(/图a/);
  // The pattern matches a button with any description at all, which singles out the next step in
  // the feedback.
  expect(document.activeElement).toBe(screen.getByRole("button", { description: /./ }));
  await click("下一題 →");
  await wait(300);
  // Focus must rest on something that holds the item's options but not the progress counter, so
  // the keyboard starts at the item and not at the page's header.
  expect(document.activeElement?.contains(screen.getByRole("button", { name: "x" }))).toBe(true);
  expect(document.activeElement?.contains(screen.getByText("2/2"))).toBe(false);

  // `fireEvent.click` doesn't move the focus as a real click would, so it is set by hand.
  screen.getByRole("button", { name: "暫停" }).focus();
  await click("暫停");
  // A string name has to match in full, so this is not the button "繼續訓練" that the first test
  // presses.
  expect(document.activeElement).toBe(screen.getByRole("button", { name: "繼續" }));
});

test("a recording that could not be judged is still there; each attempt begins with an empty view", async () => {
  // Functions, not promises: a rejected promise made this early would be reported as unhandled
  // before anybody awaits it.
  const judgements: (() => Promise<GEFEvaluationResult>)[] = [
    () => Promise.reject(new Error("offline")),
    async () => ({
      target: "苹果",
      actual: "香蕉",
      isCorrect: false,
      matchType: "no_match",
      errorType: "semantic",
    }),
  ];
  const callbacks: GEFCallbacks = {
    renderAwaitingInput: (props) => <Recorder {...props} />,
    renderEvaluating: ({ target }) => <p>参考：{target.text}</p>,
  };
  // Each call takes the next judgement from the list at once but settles after half a second,
  // which leaves time to look at the waiting screen.
  const evaluate = () => new Promise((resolve) => setTimeout(resolve, 500)).then(judgements.shift()!);
  render(
    <GEFSessionRunner
      config={config({
        lang: "mandarin",
        module: "expression_naming",
        items: [speechItem("苹果")],
        adapter: { evaluation: { evaluate } },
      })}
      callbacks={callbacks}
      services={silent}
    />,
  );
  await click("录音");
  await click("提交");
  expect(screen.getByText("正在分析你的回答...")).toBeTruthy();
  // Queries by role skip hidden elements, so the button may be gone from sight while its view
  // stays mounted.
  expect(screen.queryByRole("button", { name: "提交" })).toBeNull();
  expect(screen.getByText("参考：苹果")).toBeTruthy();
  await wait(500);
  expect(screen.queryByText("参考：苹果")).toBeNull();
  // Still attempt 1 with its recording: a judgement that failed to arrive uses up no attempt and
  // doesn't remount the view.
  expect(screen.getByText("1:AUDIO")).toBeTruthy();
  expect(screen.getByText("提交失败，请重试")).toBeTruthy();

  await click("提交");
  await wait(500);
  await click("再试一次");
  // After a real wrong answer the number rises to 2 and the recording is empty, which takes a new
  // view.
  expect(screen.getByText("2:")).toBeTruthy();
});

test("a session in which nothing could be judged ends without a score", async () => {
  const onSessionEnd = vi.fn();
  const evaluate = () => Promise.reject(new Error("offline"));
  render(
    <GEFSessionRunner
      config={config({ items: [tapItem("a")], adapter: { evaluation: { evaluate } } })}
      callbacks={{ onSessionEnd }}
      services={silent}
    />,
  );
  await click(/图a/);
  // After the first failure the learner can't move on yet; the same option has to be pressed again
  // before the next step is offered.
  expect(screen.queryByRole("button", { name: "下一題 →" })).toBeNull();
  await click(/图a/);
  await click("下一題 →");
  expect(screen.getByText(/唔影響你嘅成績/)).toBeTruthy();
  // No zero anywhere on the page, so that an unjudged session can't look like a score of nothing.
  expect(document.body.textContent).not.toContain("0");
  // The record is closed in its own time.
  await vi.waitFor(() =>
    expect(onSessionEnd.mock.calls).toMatchObject([[{ itemResults: [], unscored: [{ target: "a" }] }]]),
  );
});

/**
 * `latest` is spread last, so an event can replace the default sender and payload. Without one the
 * room has `null` as its latest event.
 */
const room = (role: CloudRoomContext["role"], latest: Partial<CloudRoomEvent> | null = null) => ({
  roomId: "r",
  role,
  emitCloudEvent: vi.fn(async (_type: string, _payload?: object) => {}),
  latestRemoteEvent: latest && ({ senderRole: "therapist", payload: {}, ...latest } as CloudRoomEvent),
});

test("in a room the learner's tap goes to the guide, who moves and ends the session", async () => {
  const cloudRoom = room("patient");
  const settings = config({ welcomeConfig: { title: "", instruction: "" } });
  // Each draw puts a new event into the same room, with the same mock and settings, so calls add
  // up over all renders.
  const draw = (event: Partial<CloudRoomEvent>) => {
    const latestRemoteEvent = room("patient", event).latestRemoteEvent;
    return (
      <GEFSessionRunner
        config={settings}
        callbacks={{}}
        services={silent}
        cloudRoom={{ ...cloudRoom, latestRemoteEvent }}
      />
    );
  };
  // The config has a welcome, yet the guide's start leads straight to the first item. The learner
  // gets no pause button.
  const { rerender } = render(draw({ type: "training.start", clientEventId: "1" }));
  expect(screen.getByText("1/2")).toBeTruthy();
  expect(screen.queryByRole("button", { name: "暫停" })).toBeNull();
  await click(/图a/);
  expect(cloudRoom.emitCloudEvent).toHaveBeenCalledWith(
    "patient.input_submitted",
    expect.objectContaining({ itemId: "a", choiceLabels: ["图a"] }),
  );
  // The answer was sent but the item stays: moving on is up to the guide.
  expect(screen.getByText("1/2")).toBeTruthy();
  expect(screen.getByText("已作答，等待指導者確認。")).toBeTruthy();
  const answers = () => cloudRoom.emitCloudEvent.mock.calls.length;
  // What was chosen stays as it was sent, until the guide goes on.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  // A minute later a second choice is still ignored, so the count of sent answers remains 1.
  await click(/x/);
  expect(answers()).toBe(1);
  // On the first item this leads to the same one.
  const again = {
    type: "training.previous_item",
    clientEventId: "again",
    payload: { itemIndex: 0 },
  } as const;
  // The event leads to the item already shown, and must still reopen it for a new answer.
  rerender(draw(again));
  expect(screen.queryByText("已作答，等待指導者確認。")).toBeNull();
  await click(/x/);
  expect(cloudRoom.emitCloudEvent).toHaveBeenLastCalledWith(
    "patient.input_submitted",
    expect.objectContaining({ itemId: "a", choiceLabels: ["x"] }),
  );
  // The same `clientEventId` in a new object is not a new event: the item isn't reopened, the
  // press sends nothing and the count stays at 2.
  rerender(draw(again));
  await click(/图a/);
  expect(answers()).toBe(2);

  const next = { type: "training.next_item", clientEventId: "2", payload: { itemIndex: 1 } } as const;
  rerender(draw(next));
  expect(screen.getByText("2/2")).toBeTruthy();
  rerender(draw({ type: "training.end", clientEventId: "3" }));
  expect(screen.getByText(/請等待指導者下一步操作/)).toBeTruthy();
});

test("a guide's device tells the room only of items that it reached by itself", async () => {
  // The mock is taken out so that `steps` can read the calls of all renders from it.
  const { emitCloudEvent, ...cloudRoom } = room("therapist");
  const settings = config();
  const draw = (type: CloudRoomEvent["type"], itemIndex: number) => {
    const payload = { source: "cloud-shell", itemIndex };
    // The id is made of type and index, so each of the two draws counts as an event of its own.
    const { latestRemoteEvent } = room("therapist", { type, clientEventId: `${type}:${itemIndex}`, payload });
    const inRoom = { ...cloudRoom, emitCloudEvent, latestRemoteEvent };
    return <GEFSessionRunner config={settings} callbacks={{}} services={silent} cloudRoom={inRoom} />;
  };
  // Counts just the steps forward that this device has announced.
  const steps = () => emitCloudEvent.mock.calls.filter(([type]) => type === "training.next_item");
  // Who joins late goes to the room's item and doesn't call the learner back.
  const { rerender } = render(draw("training.next_item", 1));
  expect(screen.getByText("2/2")).toBeTruthy();
  rerender(draw("training.previous_item", 0));
  expect(screen.getByText("1/2")).toBeTruthy();
  // Both moves came from the room. Announcing them again would send the others an echo of their
  // own step.
  expect(steps()).toEqual([]);
  await click(/图a/);
  await click("下一題 →");
  await wait(300);
  expect(screen.getByText("2/2")).toBeTruthy();
  // The one announcement belongs to the move made here, by answering and pressing on.
  expect(steps()).toEqual([["training.next_item", { itemId: "b", itemIndex: 1 }]]);
});
