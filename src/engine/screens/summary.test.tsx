/*
 * Checks how a finished session is summed up, first through the plain functions that count errors
 * and choose verdict and advice, then through the rendered summary that shows their outcome. The
 * segment states of the progress bar and the tone player are tested here too, the latter with a
 * fake audio context. Most cases start from `result`, a passed item, and name just the fields that
 * matter to them.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import type { GEFItemResult, GEFSessionConfig, GEFSessionRollup } from "../types";
import { getSegmentState } from "./GEFProgressSegments";
import { GEFSessionSummary } from "./GEFSessionSummary";
import { countErrors, getGuidanceKey, getVerdict } from "./summaryTexts";
import { createTonePlayer } from "./toneSounds";

// Vitest hoists this call above the imports, so the modules imported above already get the two
// stubs. `getCareNotice` is not among them: a `getVerdict` call with `needsCare` set would throw
// here.
vi.mock("@/speech", () => ({ speakText: vi.fn(), stopSpeech: vi.fn() }));
// Several tests read the text of the whole body, so a tree left over from the case before would
// falsify them.
afterEach(cleanup);

/**
 * The changes are spread last and win over the defaults. The cast allows a partial item, so a
 * field that a test doesn't name may be missing altogether.
 */
const result = (changes: Partial<GEFItemResult>) =>
  ({ target: "苹果", passed: true, attempts: 1, errorType: "correct", ...changes }) as GEFItemResult;

it("segments follow the order of the results, not the items' places", () => {
  const results = [
    result({ firstAttemptPass: true }),
    result({ firstAttemptPass: false }),
    result({ passed: false }),
  ];
  // Places 0 to 2 have a result and take their state from it. Place 3 equals the second argument
  // and is the current one, and place 4 lies beyond it.
  const states = [0, 1, 2, 3, 4].map((index) => getSegmentState(index, 3, results));
  expect(states).toEqual(["first_pass", "retry_pass", "failed", "current", "pending"]);
});

it("counts each item's first error; ties keep the order in which they came up", () => {
  const results = [
    result({ errorType: "semantic" }),
    result({ firstErrorType: "phonemic" }),
    result({ errorType: "dialect_accent" }),
    result({ errorType: "no_response" }),
    result({ errorType: "no_response" }),
  ];
  // `no_response` leads with two. The second item ended "correct" but first met `phonemic`, and
  // that is what counts. `semantic` and `phonemic` tie at one and stay in order, while
  // `dialect_accent` isn't counted as an error at all.
  expect(countErrors(results).map(({ type }) => type)).toEqual(["no_response", "semantic", "phonemic"]);
});

// The rows sit at the borders: 80 is praised whatever the error, 79 names a focus area if the
// error has one, `unclassified` has none and gets the general sentence, and 49 falls under the
// limit of 50.
it.each([
  [80, "semantic", "今天表现很棒！继续保持！"],
  [79, "semantic", "练习得不错，词语选择方面可以多练习"],
  [79, "unclassified", "练习得不错，继续加油！"],
  [49, undefined, "辛苦了！多练习几次会越来越好"],
])("a score of %i with top error %s", (score, topError, verdict) => {
  expect(getVerdict(score, topError, false)).toBe(verdict);
});

// At 40 each, pronunciation wins the tie, and 40 is just enough to count. At 42 each, lexical
// slips go before attention. A highest figure of 39 gives no advice.
it.each([
  [{ pronunciationErrors: 40, lexicalErrors: 40, attentionErrors: 0 }, "phonemic"],
  [{ pronunciationErrors: 41, lexicalErrors: 42, attentionErrors: 42 }, "semantic"],
  [{ pronunciationErrors: 0, lexicalErrors: 39, attentionErrors: 50 }, "no_response"],
  [{ pronunciationErrors: 39, lexicalErrors: 0, attentionErrors: 0 }, undefined],
])("without a counted error, %j leads to the advice for %s", (slips, key) => {
  expect(getGuidanceKey(undefined, slips)).toBe(key);
});

it("the summary tells how many items were passed and keeps the guide's figures folded away", () => {
  const rollup = { adaptiveScore: 86, aiScores: { accuracy: 84, fluency: 78, completeness: 90 } };
  render(
    <GEFSessionSummary
      config={{ lang: "mandarin", module: "expression_naming" } as GEFSessionConfig}
      completedItems={[
        result({ firstAttemptPass: true }),
        result({ target: "钥匙", passed: false, errorType: "phonemic", embeddingScore: 0.5 }),
      ]}
      rollup={rollup as GEFSessionRollup}
      onBack={() => {}}
    />,
  );
  // One of the two items passed, hence 1/2. No handler for another round was given, so its button
  // must be absent, and the guide's figures appear after the click.
  expect(document.body.textContent).toContain("完成 1/2");
  expect(screen.queryByRole("button", { name: "再练一组" })).toBeNull();
  expect(screen.queryByText("emb:0.50")).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "详细评估数据（指导者参考）" }));
  expect(screen.getByText("emb:0.50")).toBeTruthy();
  expect(screen.getByText("发音偏差×1")).toBeTruthy();
});

it("advice follows what stayed open, not what went well in the end", () => {
  // Called several times within one test, so it clears the previous render itself; `afterEach`
  // would come too late.
  const show = (...completedItems: GEFItemResult[]) => {
    cleanup();
    render(
      <GEFSessionSummary
        config={{ lang: "mandarin", module: "expression_repetition" } as GEFSessionConfig}
        completedItems={completedItems}
        rollup={{ adaptiveScore: 100 } as GEFSessionRollup}
      />,
    );
    return document.body.textContent;
  };
  // Passed after a first error: `findOpenError` skips such items, so two of them leave no advice
  // and the praise stays.
  const late = result({ firstErrorType: "no_response" });
  expect(show(late, late)).not.toContain("没关系");
  expect(show(late, late)).toContain("表现出色，请继续保持！");
  // Here the last error differs from the first. Advice goes by the last one, `semantic`, and the
  // two late passes don't outvote it.
  const wrong = result({ passed: false, firstErrorType: "no_response", errorType: "semantic" });
  expect(show(late, late, wrong)).toContain("先把示范从头听到尾");
});

it("no kind of error is shown by its id", () => {
  render(
    <GEFSessionSummary
      config={{ lang: "mandarin", module: "listening_speech_discrimination" } as GEFSessionConfig}
      completedItems={[
        result({ errorType: "dialect_accent" }),
        result({ passed: false, errorType: "unclassified" }),
        result({ passed: false, errorType: "phonemic" }),
      ]}
      onBack={() => {}}
    />,
  );
  fireEvent.click(screen.getByRole("button", { name: "详细评估数据（指导者参考）" }));
  // In a listening module a `phonemic` error must not be called a fault of pronunciation, so its
  // usual label is excluded along with the ids.
  expect(document.body.textContent).not.toMatch(/dialect_accent|unclassified|phonemic|发音偏差/);
  expect(screen.getByText("听音混淆×1")).toBeTruthy();
});

// The same error needs other advice in another kind of exercise: `semantic` speaks of fruit and
// vegetables when naming, of lips for vowels and of strokes for word forms. Each row pins one such
// pairing by a piece of its sentence.
it.each([
  ["reading_paragraph", "no_response", "没来得及作答也没关系。"],
  ["expression_naming", "no_response", "一时说不出来没关系。"],
  ["expression_naming", "semantic", "比如水果和蔬菜"],
  ["listening_sound_discrimination", "semantic", "想想平时在哪里听到过这个声音"],
  ["reading_functional", "semantic", "用手指着上面的字和图"],
  ["reading_functional", "unclassified", "用手指着数字"],
  ["expression_number_practice", "unclassified", "用手指着数字"],
  ["articulation_tone", "phonemic", "用手跟着比划音的高低"],
  ["articulation_vowel", "semantic", "嘴唇圆不圆"],
  ["articulation", "semantic", "先听一遍标准发音"],
  ["reading_word_form", "semantic", "看看偏旁和笔画哪里不同"],
  ["writing_category_copy", "unclassified", "写完一个词就和上面的对一对"],
  ["writing_cloze", "semantic", "把想好的词放进句子里"],
  ["special_poem_reading", "unclassified", "先把示范从头听到尾"],
])("in %s the advice for %s says: %s", (module, errorType, advice) => {
  render(
    <GEFSessionSummary
      config={{ lang: "mandarin", module } as unknown as GEFSessionConfig}
      completedItems={[result({ passed: false, errorType })]}
    />,
  );
  expect(document.body.textContent).toContain(advice);
});

// 80 and 79 lie on either side of the border that `getVerdict` uses for its own praise.
it.each([
  [80, true],
  [79, false],
])("without advice, a score of %i is praised: %s", (adaptiveScore, isPraised) => {
  const rollup = { adaptiveScore } as GEFSessionRollup;
  render(
    <GEFSessionSummary
      config={{ lang: "mandarin", module: "expression_naming" } as GEFSessionConfig}
      completedItems={[result({ passed: false, errorType: "" })]}
      rollup={rollup}
    />,
  );
  expect(screen.queryByText("表现出色，请继续保持！") !== null).toBe(isPraised);
});

it("a device that refuses sound is asked once and stays silent", () => {
  const createContext = vi.fn(() => {
    throw new Error("no audio");
  });
  const { getToneAudioContext, playToneSound } = createTonePlayer(createContext);
  playToneSound("correct_ding");
  // The cast lets an unknown id past the types. It must find no notes instead of throwing.
  playToneSound("no such sound" as never);
  expect(getToneAudioContext()).toBeNull();
  expect(createContext).toHaveBeenCalledTimes(1);
});

it("each note swells at once, holds and dies away before its oscillator stops", () => {
  const events: unknown[][] = [];
  // Times are rounded to milliseconds because sums such as 10 + 0.15 * 0.6 needn't be exact in
  // floating point.
  const log = (name: string) => (value: number, at: number) =>
    events.push([name, value, Number(at.toFixed(3))]);
  const gain = {
    setValueAtTime: log("set"),
    linearRampToValueAtTime: log("rise"),
    exponentialRampToValueAtTime: log("fall"),
  };
  const oscillator = {
    frequency: { setValueAtTime: log("pitch") },
    // `scheduleNote` chains two `connect` calls, so the first has to return something that can be
    // connected in turn.
    connect: () => ({ connect: () => {} }),
    start: (at: number) => events.push(["start", at]),
    stop: (at: number) => events.push(["stop", Number(at.toFixed(3))]),
  };
  // A running context is never asked to resume, so the fake needs no `resume`. The clock stands at
  // 10 to show that notes are placed relative to it and not at zero.
  const context = {
    state: "running",
    currentTime: 10,
    createOscillator: () => oscillator,
    createGain: () => ({ gain }),
  };
  createTonePlayer(() => context as unknown as AudioContext).playToneSound("encourage_soft");
  // For a note of 0.15 s with gain 0.15: full after 0.01 s, held until 60% of its length (10.09),
  // faded at 10.15 and stopped 0.05 s later.
  expect(events).toEqual([
    ["pitch", 440, 10],
    ["set", 0, 10],
    ["rise", 0.15, 10.01],
    ["set", 0.15, 10.09],
    ["fall", 0.001, 10.15],
    ["start", 10],
    ["stop", 10.2],
  ]);
});
