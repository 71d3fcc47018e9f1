/*
 * Checks the recorder from the microphone request to the finished Blob, with fakes in place of the
 * browser's microphone, MediaRecorder and AudioContext. setUp wires the fakes together and returns
 * a create function, the microphone and the list of recordings that onStop received; a test swaps
 * single parts of the platform to bring about a refusal or a failure. Two questions run through
 * the tests: how often a recording was handed over, and whether a track is still open afterwards.
 * The last ones call the error, MIME type and WAV helpers directly.
 */
import { describe, expect, test } from "vitest";
import { createAudioRecorder } from "./createAudioRecorder";
import { AudioRecorderCompatError, getRecorderErrorMessage, toRecorderError } from "./errors";
import type { RecorderPlatform } from "./microphone";
import { toBaseMimeType } from "./mimeType";
import { encodeWav } from "./wav";

/** A microphone that tells whether anybody still holds it. */
function createMicrophone() {
  // Tracks are added and not removed, so the list counts the requests and still shows a track that
  // an earlier request left open.
  const tracks: { isOpen: boolean; stop(): void }[] = [];
  return {
    open(): MediaStream {
      const track = {
        isOpen: true,
        stop() {
          this.isOpen = false;
        },
      };
      // The object kept here is the one handed out, so a stop() by the recorder shows in isOpen.
      tracks.push(track);
      return { getTracks: () => [track] } as unknown as MediaStream;
    },
    get isOpen() {
      return tracks.some((track) => track.isOpen);
    },
    get requests() {
      return tracks.length;
    },
  };
}

/**
 * The defaults make a browser that works: it accepts any options, starts, and names its own type
 * while its data carry none.
 */
function createRecorderClass({
  refuses = (_options?: MediaRecorderOptions) => false,
  failsToStart = false,
  ownType = "audio/webm;codecs=opus",
  dataType = "",
}) {
  return class FakeMediaRecorder extends EventTarget {
    static isTypeSupported = (type: string) => type.startsWith("audio/mp4");
    state = "inactive";
    mimeType: string;
    constructor(_stream: MediaStream, options?: MediaRecorderOptions) {
      super();
      if (refuses(options)) throw new Error("NotSupportedError");
      // Asked for a type, the fake reports an empty one, so a test that expects "audio/mp4" proves
      // that the recorder remembers what it asked for.
      this.mimeType = options ? "" : ownType;
    }
    start() {
      if (failsToStart) throw new DOMException("no", "NotSupportedError");
      this.state = "recording";
    }
    stop() {
      this.state = "inactive";
      // The parts, one of them empty, and then "stop" are all dispatched inside this call.
      // Dropping or reordering a part would spoil the "word" that a test reads back.
      for (const part of ["wo", "", "rd"]) {
        this.dispatchEvent(
          Object.assign(new Event("dataavailable"), { data: new Blob([part], { type: dataType }) }),
        );
      }
      this.dispatchEvent(new Event("stop"));
    }
  } as unknown as typeof MediaRecorder;
}

/**
 * The given parts are spread last, so even an explicit undefined replaces a default; that is how a
 * test takes MediaRecorder or requestMicrophone away.
 */
function setUp(platform: Partial<RecorderPlatform> = {}) {
  const microphone = createMicrophone();
  const recordings: Blob[] = [];
  const onStop = (recording: Blob) => void recordings.push(recording);
  const create = (signal?: AbortSignal) =>
    createAudioRecorder(
      { onStop, signal },
      {
        ensureConsent: () => true,
        requestMicrophone: async () => microphone.open(),
        isSecurePage: true,
        MediaRecorder: createRecorderClass({}),
        ...platform,
      },
    );
  return { create, microphone, recordings };
}

describe("a recording", () => {
  test("arrives whole, once, and frees the microphone", async () => {
    const { create, microphone, recordings } = setUp();
    const recorder = await create();
    await recorder.start();
    expect(recorder.state).toBe("recording");
    // Both stops are called before either has resolved. They must give the very same Blob, and
    // onStop must have had it once.
    const [first, second] = await Promise.all([recorder.stop(), recorder.stop()]);
    expect(second).toBe(first);
    expect(recordings).toEqual([first]);
    expect(first.type).toBe("audio/webm");
    expect(await first.text()).toBe("word");
    expect(microphone.isOpen).toBe(false);
  });

  test("takes a type that the browser supports when it refuses its own choice", async () => {
    // Refuses to be built without options, so creation succeeds only with a type named, and
    // "audio/mp4" is the one isTypeSupported accepts.
    const { create } = setUp({ MediaRecorder: createRecorderClass({ refuses: (options) => !options }) });
    expect((await create()).mimeType).toBe("audio/mp4");
  });

  test("is called what its data are, whatever the recorder says", async () => {
    const { create } = setUp({
      MediaRecorder: createRecorderClass({ ownType: "", dataType: "audio/ogg; codecs=opus" }),
    });
    const recorder = await create();
    await recorder.start();
    expect((await recorder.stop()).type).toBe("audio/ogg");
    // The type is known from the data alone here, so it is read after the stop.
    expect(recorder.mimeType).toBe("audio/ogg");
  });

  test("without a browser recorder is a WAV file of the samples heard while recording", async () => {
    // Does nothing until createScriptProcessor replaces it, so create() has to come before the
    // first sound.
    let hear = (_samples: number[]) => {};
    class FakeAudioContext {
      state = "suspended";
      sampleRate = 8000;
      destination = {};
      async resume() {
        this.state = "running";
      }
      close = async () => {};
      createMediaStreamSource = () => ({ connect() {}, disconnect() {} });
      createScriptProcessor() {
        const node = { connect() {}, disconnect() {}, onaudioprocess: (_event: unknown) => {} };
        // The handler is looked up at each call, because the recorder assigns it after the node
        // was returned.
        hear = (samples) =>
          node.onaudioprocess({ inputBuffer: { getChannelData: () => Float32Array.from(samples) } });
        return node;
      }
    }
    const { create, microphone, recordings } = setUp({
      MediaRecorder: undefined,
      AudioContext: FakeAudioContext as unknown as typeof AudioContext,
    });
    const recorder = await create();
    // This sample comes before the start and must be missing from the file.
    hear([0.1]);
    await recorder.start();
    hear([1, -1]);
    hear([1.5, 0.5]);
    const recording = await recorder.stop();
    const view = new DataView(await recording.arrayBuffer());
    // Samples begin after the 44-byte header, two bytes each. 1.5 is clipped to 1 and gives 32767;
    // 0.5 * 32767 is 16383.5 and loses its fraction.
    expect([0, 1, 2, 3].map((i) => view.getInt16(44 + 2 * i, true))).toEqual([32767, -32768, 32767, 16383]);
    // Four samples make 44 + 8 = 52 bytes. The size field at byte 4 leaves out the first 8 bytes,
    // hence 44, and byte 24 holds the context's rate.
    expect([view.byteLength, view.getUint32(4, true), view.getUint32(24, true)]).toEqual([52, 44, 8000]);
    expect(recordings).toEqual([recording]);
    expect(microphone.isOpen).toBe(false);
    // The first stop emptied the blocks, so a second gives a bare header and does not call onStop
    // again.
    expect((await recorder.stop()).size).toBe(44);
    expect(recordings).toHaveLength(1);
  });
});

describe("the microphone is let go", () => {
  test("when a recorder is stopped before it started", async () => {
    const { create, microphone, recordings } = setUp();
    const recorder = await create();
    expect((await recorder.stop()).size).toBe(0);
    expect(microphone.isOpen).toBe(false);
    expect(recordings).toEqual([]);
  });

  test("when the recording cannot start", async () => {
    const { create, microphone } = setUp({ MediaRecorder: createRecorderClass({ failsToStart: true }) });
    const recorder = await create();
    // The error has to be thrown by the call itself; a rejected promise would not satisfy toThrow.
    expect(() => recorder.start()).toThrow();
    expect(microphone.isOpen).toBe(false);
  });

  test("when there is no way to record", async () => {
    const { create, microphone } = setUp({ MediaRecorder: createRecorderClass({ refuses: () => true }) });
    await expect(create()).rejects.toMatchObject({ code: "missing_recorder" });
    // The microphone was opened before the recorder class refused, so it has to be closed again on
    // the way out.
    expect(microphone.requests).toBe(1);
    expect(microphone.isOpen).toBe(false);
  });

  test("when the view closes while permission is pending", async () => {
    const { create, microphone } = setUp();
    const view = new AbortController();
    const pending = create(view.signal);
    // The abort comes before create() has resolved. The recorder still arrives, and starting and
    // stopping it must neither throw nor leave a track open.
    view.abort();
    const recorder = await pending;
    await recorder.start();
    await recorder.stop();
    expect(microphone.isOpen).toBe(false);
  });

  test("when the view closes during a recording, which is still handed over", async () => {
    const { create, microphone, recordings } = setUp();
    const view = new AbortController();
    const recorder = await create(view.signal);
    await recorder.start();
    // Nothing is awaited between the abort and the checks: the fake sends its data and "stop" at
    // once, so the recording must have arrived by the time abort() returns.
    view.abort();
    expect(microphone.isOpen).toBe(false);
    expect(recordings).toHaveLength(1);
  });

  test("after two quick presses, of which the screen keeps the second recorder", async () => {
    const { create, microphone, recordings } = setUp();
    // Both calls are under way before either is ready, and one microphone request has to serve
    // them. Starting the first must not keep the second from recording.
    const [first, second] = await Promise.all([create(), create()]);
    expect(microphone.requests).toBe(1);
    await first.start();
    await second.start();
    expect(second.state).toBe("recording");
    await second.stop();
    expect(microphone.isOpen).toBe(false);
    expect(recordings).toHaveLength(1);
  });
});

describe("failures", () => {
  // Browser errors are told apart by their name, so a plain Error with another name is enough; the
  // message shows whether it is kept or replaced.
  const named = (name: string) => Object.assign(new Error("own words"), { name });

  test.each([
    { name: "consent refused", platform: { ensureConsent: () => false }, code: "consent_declined" },
    { name: "old browser", platform: { requestMicrophone: undefined }, code: "missing_get_user_media" },
    {
      name: "page without encryption",
      platform: { requestMicrophone: undefined, isSecurePage: false },
      code: "insecure_context",
    },
    {
      name: "permission refused",
      platform: { requestMicrophone: () => Promise.reject(named("NotAllowedError")) },
      code: "permission_denied",
    },
  ])("$name → $code", async ({ platform, code }) => {
    const { create, microphone } = setUp(platform);
    await expect(create()).rejects.toMatchObject({ name: "AudioRecorderCompatError", code });
    // In the consent row the fake microphone is still in place, so zero requests shows that
    // consent is settled before the microphone is touched.
    expect(microphone.requests).toBe(0);
    // The next press asks again instead of repeating the old refusal.
    await expect(setUp().create()).resolves.toBeDefined();
  });

  // A known name gets a fixed message, an unknown one keeps its own words, and a thrown value that
  // is no Error gets a general sentence. The cause keeps what was thrown.
  test.each([
    {
      error: named("SecurityError"),
      code: "permission_denied",
      message: "Microphone permission was denied.",
    },
    {
      error: named("DevicesNotFoundError"),
      code: "device_not_found",
      message: "No microphone device was found.",
    },
    { error: named("AbortError"), code: "unknown", message: "own words" },
    { error: "text", code: "unknown", message: "Unable to start recording." },
  ])("$code: $message", ({ error, code, message }) => {
    expect(toRecorderError(error)).toMatchObject({ code, message, cause: error });
  });

  // The technical message is not what the learner reads. The second argument switches from
  // simplified to traditional characters, and a browser error can be passed without being
  // converted first.
  test("are told to the learner in the language of the training", () => {
    const error = new AudioRecorderCompatError("device_busy", "technical");
    expect(getRecorderErrorMessage(error)).toContain("麦克风暂时不可用");
    expect(getRecorderErrorMessage(error, true)).toContain("麥克風暫時不可用");
    expect(getRecorderErrorMessage(named("NotFoundError"))).toContain("没有检测到可用麦克风");
  });
});

// Parameters, capitals and spaces go; a video type and a missing type both become "audio/webm".
test.each([
  ["audio/webm;codecs=opus", "audio/webm"],
  ["Audio/MP4 ; codecs=mp4a.40.2", "audio/mp4"],
  ["video/webm", "audio/webm"],
  [undefined, "audio/webm"],
])("base type of %s is %s", (type, base) => expect(toBaseMimeType(type)).toBe(base));

test("a WAV file of nothing is 44 bytes that say so", async () => {
  const view = new DataView(await encodeWav(new Float32Array(), 48000).arrayBuffer());
  expect([view.byteLength, view.getUint32(4, true), view.getUint32(40, true)]).toEqual([44, 36, 0]);
});
