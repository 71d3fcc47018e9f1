/*
 * Follows a recording from the press to its clip with a fake microphone, whose permission, refusal
 * and late audio the test sets off by hand. Starting runs up to the request for the microphone at
 * once; what comes after permission needs a turn of the event loop before it can be checked.
 * Events are logged next to the state, so that a start without its end, or an end without a start,
 * shows up.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { RecorderCallbacks } from "@/speech";
import { createRecording } from "./recording";

const clip = new Blob(["word"], { type: "audio/webm" });

/** A microphone that opens when the test says so. */
function setUp(secondsSaid = 2) {
  // Moves on at each reading. The recording reads it once when it has started and once when audio
  // arrives, so the length is exactly the seconds given.
  let clock = 0;
  const log: string[] = [];
  const quiet: boolean[] = [];
  // Belongs to the newest attempt, like the two functions below: each opening replaces them, so
  // they can be used only after a start.
  let callbacks!: RecorderCallbacks;
  let permit!: () => void;
  let refuse!: (error: Error) => void;
  const recording = createRecording(
    () => ({
      onStart: () => log.push("start"),
      onEnd: () => log.push("end"),
      onQuietChange: (needsQuiet) => quiet.push(needsQuiet),
      onFailure: (error) => log.push(`failure: ${(error as Error).message}`),
    }),
    async (given) => {
      callbacks = given;
      await new Promise<void>((resolve, reject) => {
        permit = resolve;
        refuse = reject;
      });
      return {
        state: "recording",
        mimeType: "audio/webm",
        start() {},
        // Hands over the clip before it returns, so the state can be checked right after a stop,
        // without waiting.
        async stop() {
          given.onStop(clip);
          return clip;
        },
      };
    },
    () => (clock += secondsSaid * 1000),
  );
  return {
    recording,
    log,
    quiet,
    state: () => recording.getState(),
    isReleased: () => callbacks.signal!.aborted,
    deliver: () => callbacks.onStop(clip),
    permit: () => permit(),
    refuse: (error: Error) => refuse(error),
  };
}

/**
 * A timer runs after all promises that are ready, so one wait covers the whole chain from
 * permission to recording.
 */
const settle = () => new Promise((done) => setTimeout(done));
let setup: ReturnType<typeof setUp>;
beforeEach(() => {
  setup = setUp();
});

test("is made once, kept, and dropped when the learner speaks again", async () => {
  const { recording, log, state, permit, isReleased } = setup;
  const listener = vi.fn();
  recording.subscribe(listener);
  void recording.start();
  // Has no effect while the first attempt is open, or the log would hold more than one start.
  void recording.start();
  expect(state().phase).toBe("opening");
  permit();
  await settle();
  expect(state()).toEqual({ phase: "recording", clip: null });
  recording.stop();
  expect(state()).toEqual({ phase: "idle", clip });
  expect(isReleased()).toBe(true);
  expect(log).toEqual(["start", "end"]);
  recording.discard();
  expect(state().clip).toBeNull();
  // Once each for opening, recording, the finished clip and its removal.
  expect(listener).toHaveBeenCalledTimes(4);
});

test("a pause keeps what was said, and only that", async () => {
  const { recording, log, state, permit, isReleased } = setup;
  void recording.start();
  // The microphone is still being asked for, so the attempt is aborted; the permission that
  // follows finds its signal aborted and starts nothing.
  recording.pause();
  expect(isReleased()).toBe(true);
  permit();
  await settle();
  expect(state()).toEqual({ phase: "idle", clip: null });
  void recording.start();
  permit();
  await settle();
  recording.pause();
  expect(isReleased()).toBe(true);
  expect(state()).toEqual({ phase: "idle", clip });
  // Nothing is being recorded any more, so the clip must survive this pause.
  recording.pause();
  expect(state().clip).toBe(clip);
  // The first attempt left no trace here, because an end is told only after a recording had begun.
  expect(log).toEqual(["start", "end"]);
});

test("one that was stopped at once holds nothing", async () => {
  // 0.1 seconds are 100 ms, less than the 250 ms a clip needs, so an empty one of the same type
  // takes its place.
  const { recording, permit, state, deliver } = setUp(0.1);
  void recording.start();
  permit();
  await settle();
  deliver();
  expect(state().clip).toMatchObject({ size: 0, type: clip.type });
});

test("a second press before it has started changes nothing", async () => {
  const { recording, state, permit } = setup;
  void recording.start();
  // Ignored while the microphone is opening: the attempt goes on, and the next stop ends it.
  recording.stop();
  permit();
  await settle();
  recording.stop();
  expect(state()).toEqual({ phase: "idle", clip });
});

test("a refused microphone is told, and can be asked for again", async () => {
  const { recording, log, state, permit, refuse } = setup;
  void recording.start();
  refuse(new Error("no"));
  await settle();
  expect(state()).toEqual({ phase: "idle", clip: null });
  void recording.start();
  permit();
  await settle();
  expect(state().phase).toBe("recording");
  expect(log).toEqual(["failure: no", "start"]);
});

test.each([
  { name: "while the learner is asked for the microphone", permitted: false, told: [] },
  { name: "while recording", permitted: true, told: ["start", "end"] },
])("a view that closes $name lets the microphone go and takes no late audio", async ({ permitted, told }) => {
  const { recording, log, state, permit, isReleased, deliver } = setup;
  void recording.start();
  if (permitted) permit();
  await settle();
  recording.close();
  expect(isReleased()).toBe(true);
  // Without permission before, this opens the microphone for an attempt that is over; otherwise it
  // does nothing.
  permit();
  await settle();
  // The signal is aborted, so this clip must not get into the state.
  deliver();
  expect(state()).toEqual({ phase: "idle", clip: null });
  expect(log).toEqual(told);
});

test("needs quiet from the press on, before the microphone is open, until it is let go", async () => {
  const { recording, quiet, permit, refuse } = setup;
  void recording.start();
  expect(quiet).toEqual([true]);
  refuse(new Error("no"));
  await settle();
  expect(quiet).toEqual([true, false]);
  void recording.start();
  permit();
  await settle();
  recording.close();
  // Going from opening to recording adds no entry, since quiet was needed in both.
  expect(quiet).toEqual([true, false, true, false]);
});

test("another recording on the same device ends this one, which keeps what was said", async () => {
  void setup.recording.start();
  setup.permit();
  await settle();
  const forGuide = setUp();
  void forGuide.recording.start();
  // The other one was paused by the press itself, before the guide's microphone was permitted.
  expect(setup.isReleased()).toBe(true);
  expect(setup.state()).toEqual({ phase: "idle", clip });
  forGuide.permit();
  await settle();
  expect(forGuide.state().phase).toBe("recording");
});

test("behind a call nothing more is recorded, and what was said is kept", async () => {
  const { recording, state, permit, isReleased } = setup;
  const isHidden = vi.spyOn(document, "hidden", "get").mockReturnValue(false);
  const look = () => document.dispatchEvent(new Event("visibilitychange"));
  void recording.start();
  permit();
  await settle();
  // The page is still visible, so the event alone must not end the recording.
  look();
  expect(state().phase).toBe("recording");
  isHidden.mockReturnValue(true);
  look();
  // Put back before the checks, so that a failing one doesn't leave the document hidden for later
  // tests.
  isHidden.mockRestore();
  expect(state()).toEqual({ phase: "idle", clip });
  expect(isReleased()).toBe(true);
});
