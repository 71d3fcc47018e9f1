/*
 * Checks which sounds the metronome and the sung demo put on the audio clock, and when, with no
 * real audio involved. A made-up device logs each source as it is started and remembers how nodes
 * are connected, so a test can read the audible sounds at any moment, scheduled ones included. The
 * device's clock follows the faked system time, so advancing the fake timers moves timers and
 * audio together.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startMetronome } from "./metronome";
import { createMusicSound } from "./musicSound";

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

type FakeNode = { connect: object; next?: FakeNode; isCut?: boolean };

/** An audio device that writes down what it is asked to play. Its clock runs faster than the page's timers. */
function createDevice() {
  const sources: { node: FakeNode; what: string; at: number }[] = [];
  const createNode = <Extra extends object>(extra: Extra) => {
    const node = {
      ...extra,
      // Hands back the target, as the real method does: the metronome chains
      // `oscillator.connect(volume).connect(out)`.
      connect: (next: FakeNode) => Object.assign(node, { next }).next,
      disconnect: () => Object.assign(node, { isCut: true }),
    };
    return node;
  };
  const createParam = () => ({
    value: 1,
    setValueAtTime() {},
    linearRampToValueAtTime() {},
    exponentialRampToValueAtTime() {},
  });
  const createSource = (describe: (node: { frequency: { value: number } }) => string) => {
    const node = createNode({
      frequency: createParam(),
      detune: createParam(),
      // Described only now, because the frequency is set after the oscillator is created; until
      // then it reads 1.
      start: (at: number) => sources.push({ node, what: describe(node), at }),
      stop() {},
    });
    return node;
  };
  const context = {
    get currentTime() {
      // 180 s of timers make 181.8 s here. At 90 bpm that covers beats 0 to 272, and a timer set
      // for the next beat fires slightly after it is due.
      return (Date.now() / 1000) * 1.01;
    },
    state: "running",
    destination: {},
    createGain: () => createNode({ gain: createParam() }),
    createOscillator: () => createSource(({ frequency }) => `${frequency.value} Hz`),
    createBufferSource: () => createSource(() => "voice"),
    decodeAudioData: async () => ({}),
    close: async () => {},
  } as unknown as AudioContext;
  // One cut node on the way to the destination silences the source, so disconnecting the gain that
  // a whole demo shares empties the list at once.
  const isHeard = (node: FakeNode): boolean => !node.isCut && (!node.next || isHeard(node.next));
  /** What is or will be heard; the three voices of a note count as one. */
  const getSounds = () => [
    ...new Set(sources.filter(({ node }) => isHeard(node)).map(({ what, at }) => `${at.toFixed(3)} ${what}`)),
  ];
  return { context, getSounds };
}

const CLIPS: Record<string, string | null> = { 水: null, 坏: "?" };
/**
 * `in` rather than `??`, because null is itself an answer: no voice for this character.
 */
const speak = async (character: string) => (character in CLIPS ? CLIPS[character]! : "AAAA");

function setUp(generateSpeech: typeof speak = speak) {
  const device = createDevice();
  const sound = createMusicSound({
    createContext: () => device.context,
    generateSpeech,
    silenceOthers() {},
  });
  return { ...device, sound };
}

test("the metronome keeps its time for minutes, however late the page is, and is silent once stopped", async () => {
  const { context, getSounds } = createDevice();
  let beats = 0;
  const stop = startMetronome(context, 90, () => beats++);
  await vi.advanceTimersByTimeAsync(180_000);
  const due = Array.from({ length: beats }, (_, beat) => `${((beat * 60) / 90).toFixed(3)} 1000 Hz`);
  expect(beats).toBeGreaterThan(270);
  // Clicks are scheduled up to two seconds ahead, so the log runs past the beats told so far.
  expect(getSounds().slice(0, beats)).toEqual(due);
  stop();
  expect(getSounds()).toEqual([]);
  await vi.advanceTimersByTimeAsync(5_000);
  expect(getSounds()).toEqual([]);
});

// Half of three syllables is 1.5, so when fading, places 0 and 1 are spoken and only place 2 is
// left to the learner.
test.each([
  {
    name: "each syllable has its note and its voice",
    text: "帮我",
    bpm: 60,
    kind: "full",
    sounds: ["0.100 261.6 Hz", "0.200 voice", "1.100 329.6 Hz", "1.200 voice"],
  },
  {
    name: "the voice leaves the second half to the learner",
    text: "我想唱",
    bpm: 120,
    kind: "fading",
    sounds: ["0.100 261.6 Hz", "0.200 voice", "0.600 329.6 Hz", "0.700 voice", "1.100 261.6 Hz"],
  },
  {
    name: "to hum along there are only notes",
    text: "你好",
    bpm: 40,
    kind: "tones",
    sounds: ["0.100 261.6 Hz", "1.600 329.6 Hz"],
  },
  {
    name: "a syllable that can't be spoken keeps its beat",
    text: "水，坏好",
    bpm: 60,
    kind: "full",
    sounds: ["0.100 261.6 Hz", "1.100 329.6 Hz", "2.100 261.6 Hz", "3.100 329.6 Hz", "3.200 voice"],
  },
] as const)("$name", async ({ text, bpm, kind, sounds }) => {
  const { sound, getSounds } = setUp();
  const places: (number | null)[] = [];
  sound.subscribe(() => places.push(sound.getState().syllable));
  expect(await sound.playMITDemo(text, "mandarin", bpm, kind)).toBe(true);
  expect(getSounds()).toEqual(sounds);
  // One millisecond short of the end: two syllables at 60 bpm take 2000 ms, and the tail adds 500.
  await vi.advanceTimersByTimeAsync((text.length * 60_000) / bpm + 499);
  expect(sound.getState().isDemoPlaying).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(sound.getState().isDemoPlaying).toBe(false);
  // The first null comes from the start of the demo, before any beat. Punctuation has a place of
  // its own.
  expect(places).toEqual([null, ...[...text].keys(), null]);
});

test("a demo that is stopped while its voice is on the way is never heard", async () => {
  const { sound, getSounds } = setUp(async () => {
    await new Promise((done) => setTimeout(done, 1000));
    return "AAAA";
  });
  const demo = sound.playMITDemo("我要喝水", "mandarin", 60, "full");
  await vi.advanceTimersByTimeAsync(1500);
  sound.stopAllMusicSound();
  await vi.advanceTimersByTimeAsync(10_000);
  // The empty list alone would prove little, since stopping a demo that is already scheduled
  // empties it too; false shows that it never got that far.
  expect(await demo).toBe(false);
  expect([getSounds(), sound.getState().isDemoPlaying]).toEqual([[], false]);
});

test("nobody waits for a voice that never comes: the melody begins without it", async () => {
  const { sound, getSounds } = setUp(() => new Promise(() => {}));
  const demo = sound.playMITDemo("祝你生日快乐", "mandarin", 60, "full");
  await vi.advanceTimersByTimeAsync(8_000);
  expect(await demo).toBe(true);
  // One note for each of the six characters; a voice would add an entry.
  expect(getSounds()).toHaveLength(6);
});
