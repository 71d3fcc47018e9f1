/*
 * Checks the order of events and plugin calls in the plugin-backed recorder, including early
 * stops, plugin failures and misuse. setUp writes both into one log, so a single comparison shows
 * how they interleave. The recorder works asynchronously, so tests that compare the log first wait
 * for its "stop" entry.
 */
import { describe, expect, test, vi } from "vitest";
import { createNativeMediaRecorder, type RecorderPlugin } from "./nativeMediaRecorder";

const stream = { getTracks: () => [] } as unknown as MediaStream;

/** A recorder over a plugin that writes down its calls among the recorder's events. */
function setUp(plugin: Partial<RecorderPlugin> = {}) {
  const log: string[] = [];
  const Recorder = createNativeMediaRecorder(
    {
      requestPermissions: async () => ({ microphone: "granted" }),
      async start() {
        log.push("plugin starts");
        await plugin.start?.();
      },
      async stop() {
        log.push("plugin stops");
        return plugin.stop?.() ?? { dataBase64: btoa("sound") };
      },
    },
    () => {},
  );
  const recorder = new Recorder(stream);
  for (const type of ["start", "dataavailable", "error", "stop"]) {
    recorder.addEventListener(type, () => void log.push(type));
  }
  const untilOver = () => vi.waitFor(() => expect(log).toContain("stop"));
  return { Recorder, recorder, log, untilOver };
}

/**
 * A function, so that the rejected promise arises only when the plugin is called; one made up
 * front could be reported as unhandled.
 */
const fail = () => Promise.reject(new Error("no"));

describe("the phone's recorder", () => {
  test("stops once, however early and often it is told to, and can record again", async () => {
    const { recorder, log, untilOver } = setUp();
    const recording = ["plugin starts", "start", "plugin stops", "dataavailable", "stop"];
    recorder.start();
    // Both stops come before the plugin has started, as start() only schedules that. The state is
    // already "recording", so neither throws, and the log shows a single plugin stop.
    recorder.stop();
    recorder.stop();
    await untilOver();
    expect(log).toEqual(recording);
    // With the old entries kept, the "stop" of the first run would end the next wait at once.
    log.length = 0;
    recorder.start();
    recorder.stop();
    await untilOver();
    expect(log).toEqual(recording);
  });

  test.each([
    { name: "a refused start", plugin: { start: fail }, log: ["plugin starts", "error", "stop"] },
    {
      name: "a lost recording",
      plugin: { stop: fail },
      log: ["plugin starts", "start", "plugin stops", "error", "stop"],
    },
  ])("tells of $name and is free again", async ({ plugin, log }) => {
    const world = setUp(plugin);
    world.recorder.start();
    world.recorder.stop();
    await world.untilOver();
    // After a refused start the plugin was not recording, so the pending stop() must not reach it:
    // that log has no "plugin stops".
    expect(world.log).toEqual(log);
    expect(world.recorder.state).toBe("inactive");
  });

  test("closes the microphone when the page fails at the start", async () => {
    const { recorder, log, untilOver } = setUp();
    recorder.onstart = () => {
      throw new Error("a screen's fault");
    };
    recorder.start();
    await untilOver();
    // The log has no "start" because the onstart handler runs before the listeners and its
    // exception ends the dispatch.
    expect(log).toEqual(["plugin starts", "plugin stops", "error", "stop"]);
  });

  test("refuses what makes no sense, by the browser's names", () => {
    const { Recorder, recorder } = setUp();
    expect(() => recorder.stop()).toThrow(expect.objectContaining({ name: "InvalidStateError" }));
    recorder.start();
    expect(() => recorder.start()).toThrow(expect.objectContaining({ name: "InvalidStateError" }));
    expect(() => recorder.pause()).toThrow(expect.objectContaining({ name: "NotSupportedError" }));
    expect(() => new Recorder(stream, { mimeType: "audio/webm" })).toThrow(
      expect.objectContaining({ name: "NotSupportedError" }),
    );
    // map calls isTypeSupported without its class, which works because the method doesn't use
    // this.
    expect(["", "audio/mp4;codecs=mp4a.40.2", "audio/webm"].map(Recorder.isTypeSupported)).toEqual([
      true,
      true,
      false,
    ]);
  });
});
