/*
 * Tests what is read aloud, and when, by the speak button, the welcome, the training header and
 * the hint chips. The speech module is mocked and makes no sound: the tests take the options
 * passed to speakText and call onStart and onEnd themselves, which lets them report late or out of
 * order. Fake timers drive the delay of the welcome and the closing of the header.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { getCurrentUser, type TrainingLanguage } from "@/core";
import { getNativePlatform, type SpeakOptions, speakText, stopSpeech } from "@/speech";
import type { GEFHintLevel, GEFItem } from "../types";
import { GEFHintChips } from "./GEFHintChips";
import { buildArcPath, SpeakButton } from "./SpeakButton";
import { TrainingHeader } from "./TrainingHeader";
import { TrainingWelcomeModal } from "./TrainingWelcomeModal";
import { isListening } from "./useOwnSpeech";

// Vitest hoists this above the imports, so the components get the mocks too. getNativePlatform
// returns undefined by default, which the header takes for a browser.
vi.mock("@/speech", () => ({
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
  getNativePlatform: vi.fn(),
}));
// Keeps the rest of the module real. Without a return value set, getCurrentUser gives undefined
// and the header sees a guest.
vi.mock("@/core", async (original) => ({ ...(await original<object>()), getCurrentUser: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
  // Forgets the calls but keeps return values set with mockReturnValue: a user set in one test is
  // still there in the next, so a test that needs a guest has to say so.
  vi.clearAllMocks();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const spoken = () =>
  vi.mocked(speakText).mock.calls.map(([text, options]) => [text, options?.lang, options?.rate]);
/**
 * The options of one speakText call, counted from 0, through which a test plays the speech engine.
 */
const speech = (index: number): SpeakOptions => vi.mocked(speakText).mock.calls[index]![1]!;

it("SpeakButton speaks, stops at the second press and ignores what a stopped speech reports late", () => {
  render(<SpeakButton text="苹果" />);
  const button = screen.getByRole("button", { name: "播放语音" });
  const isShownSpeaking = () => button.getAttribute("aria-pressed") === "true";
  fireEvent.click(button);
  act(() => speech(0).onStart?.());
  expect(isShownSpeaking()).toBe(true);
  fireEvent.click(button);
  expect(isShownSpeaking()).toBe(false);
  fireEvent.click(button);
  act(() => speech(1).onStart?.());
  // The first speech reports its end while the second is running; neither the button nor
  // isListening may take that for the end of the second.
  act(() => speech(0).onEnd?.());
  expect([isShownSpeaking(), isListening()]).toEqual([true, true]);
  act(() => speech(1).onEnd?.());
  expect([isShownSpeaking(), isListening()]).toEqual([false, false]);
  // Three presses but two speeches, since the second press only stopped the first.
  expect(speakText).toHaveBeenCalledTimes(2);
});

it("SpeakButton stops its own speech when it goes away, and nobody else's", () => {
  const idle = render(<SpeakButton text="" />);
  fireEvent.click(screen.getByRole("button"));
  idle.unmount();
  expect(stopSpeech).not.toHaveBeenCalled();
  const speaking = render(<SpeakButton text="苹果" />);
  fireEvent.click(screen.getByRole("button"));
  // Drops any stop that the press itself caused, so that the count below belongs to the unmount.
  vi.mocked(stopSpeech).mockClear();
  speaking.unmount();
  expect(stopSpeech).toHaveBeenCalledTimes(1);
});

it("buildArcPath draws clockwise from the start angle to the end angle", () => {
  // With centre 50 and radius 10, angle 0 lies at x = 60 and angle 180 at x = 40. The pattern
  // allows a tiny fraction after the last 50, as the sine of 180 degrees isn't exactly 0 in
  // floating point.
  expect(buildArcPath(50, 50, 10, 0, 180)).toMatch(/^M 60 50 A 10 10 0 0 1 40 50(\.0+\d+)?$/);
});

/**
 * Cantonese is set beside the language "mandarin", so the expected "zh-HK" shows that the flag
 * alone is enough. An undefined autoSpeak falls back to true.
 */
function showWelcome(changes: { instruction?: string; autoSpeak?: boolean } = {}) {
  const onStart = vi.fn();
  const welcome = (instruction: string) => (
    <TrainingWelcomeModal
      title="图片命名"
      instruction={instruction}
      isCantonese
      language="mandarin"
      autoSpeak={changes.autoSpeak}
      onStart={onStart}
    />
  );
  const view = render(welcome(changes.instruction ?? "看图片"));
  return { onStart, say: (instruction: string) => view.rerender(welcome(instruction)), ...view };
}

it("the welcome reads each instruction once, after 400 ms", () => {
  const { say } = showWelcome();
  // The welcome looks at the clock once per animation frame, so it reads on the first frame at or
  // after 400 ms. Checking at 390 and 440 leaves room for that.
  act(() => vi.advanceTimersByTime(390));
  expect(speakText).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(50));
  say("看图片");
  act(() => vi.advanceTimersByTime(1000));
  expect(spoken()).toEqual([["看图片", "zh-HK", 0.85]]);
  say("听声音");
  act(() => vi.advanceTimersByTime(1000));
  expect(spoken()).toHaveLength(2);
});

it("starting at once cancels the reading", () => {
  const { onStart, unmount } = showWelcome();
  fireEvent.click(screen.getByRole("button", { name: "开始训练" }));
  // The spy doesn't take the welcome away as a real caller might, so the test does; unmounting
  // cancels the waiting frame.
  unmount();
  vi.advanceTimersByTime(1000);
  expect(onStart).toHaveBeenCalledTimes(1);
  expect(speakText).not.toHaveBeenCalled();
});

function showHeader(difficulty = 1) {
  const actions = { onBack: vi.fn(), onDifficultyChange: vi.fn() };
  render(<TrainingHeader title="图片命名" instruction="看图片" difficulty={difficulty} {...actions} />);
  return actions;
}
/**
 * The button that closes the panel is rendered only while it is open. The panel itself stays in
 * the document and would prove nothing.
 */
const isExpanded = () => screen.queryByRole("button", { name: "收起" }) !== null;

it("the header closes three seconds after the last choice, without cutting off what it reads aloud", () => {
  vi.mocked(getCurrentUser).mockReturnValue({ id: "u" } as never);
  const { onDifficultyChange } = showHeader();
  act(() => vi.advanceTimersByTime(2900));
  // Choosing at 2900 ms starts the three seconds anew: the panel is still open 2900 ms later and
  // closes after another 100.
  fireEvent.click(screen.getByRole("button", { name: "L3" }));
  expect(onDifficultyChange).toHaveBeenCalledWith(3);
  fireEvent.click(screen.getByRole("button", { name: "播放语音" }));
  vi.mocked(stopSpeech).mockClear();
  act(() => vi.advanceTimersByTime(2900));
  expect(isExpanded()).toBe(true);
  act(() => vi.advanceTimersByTime(100));
  expect(isExpanded()).toBe(false);
  // The closed panel is hidden, not unmounted, so the speak button in it doesn't stop its speech.
  expect(stopSpeech).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole("button", { name: /图片命名/ }));
  expect(isExpanded()).toBe(true);
  // A press on the page behind it.
  fireEvent.click(document.body);
  expect(isExpanded()).toBe(false);
});

it("the header starts closed inside the phone application", () => {
  // One return value is enough: the first render passes it to useState as the starting state, and
  // later renders don't read it again.
  vi.mocked(getNativePlatform).mockReturnValueOnce("ios");
  showHeader();
  expect(isExpanded()).toBe(false);
});

it("a guest who wants a higher level is asked to sign in", () => {
  vi.mocked(getCurrentUser).mockReturnValue(null as never);
  const { onBack, onDifficultyChange } = showHeader();
  fireEvent.click(screen.getByRole("button", { name: "L3" }));
  expect(onDifficultyChange).not.toHaveBeenCalled();
  // The panel closes by now, but the prompt has its own state outside it and stays.
  act(() => vi.advanceTimersByTime(3000));
  fireEvent.click(screen.getByRole("button", { name: "去登录" }));
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(onBack).toHaveBeenCalledTimes(1);
});

// Higher levels add chips to those of the lower ones, read from top to bottom. A category of two
// parts becomes one sentence, and an unknown one gives no chip while the other hints remain.
it.each<[GEFHintLevel, TrainingLanguage, string, string[]]>([
  [0, "mandarin", "水果", []],
  [1, "mandarin", "水果|蔬菜", ["这些是一种水果和一种蔬菜"]],
  [1, "mandarin", "没有的词", []],
  [2, "cantonese", "没有的词", ["红红的", "我吃___"]],
  [3, "cantonese", "生果", ["呢個係一種生果", "红红的", "我吃___", "苹"]],
])("hint level %i in %s, category %s, reads %j", (hintLevel, lang, category, texts) => {
  const hints = { category, feature: "红红的", sentenceFrame: "我吃___", firstSound: "苹" };
  render(<GEFHintChips item={{ hints } as GEFItem} hintLevel={hintLevel} lang={lang} />);
  for (const button of screen.queryAllByRole("button")) {
    fireEvent.click(button);
    // Ends each speech before the next chip is pressed.
    act(() => vi.mocked(speakText).mock.lastCall?.[1]?.onEnd?.());
  }
  const locale = lang === "cantonese" ? "zh-HK" : "zh-CN";
  expect(spoken()).toEqual(texts.map((text) => [text, locale, 0.8]));
});
