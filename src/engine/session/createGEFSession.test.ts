/*
 * Drives a whole practice session from outside: answers go in through the session's methods, fake
 * time moves on, and state, events, sounds, speech and records are compared with what a learner
 * and the page should get. The usual path is submitInput, then a feedback phase, then
 * onFeedbackDone, which opens a retry or leads through a short transition to the next item or the
 * end. Tests swap in their own judge to force a verdict, a delay or a failure. Times are exact,
 * because the item timer ticks every 200 ms on the faked clock, so each wait adds to those before
 * it in the same session. Fake timers and an emptied localStorage before each test keep sessions
 * from seeing one another.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { COMPANION_PHRASES, TASK_COMPANION_PHRASES } from "../rules/companion.phrases";
import { FEEDBACK_PHRASES } from "../rules/feedback.phrases";
import { gefSessionToTrainingResult } from "../rules/trainingResult";
import type { GEFEvaluationResult, GEFInput, GEFItem, GEFTaskType } from "../types";
import { GEF_SESSIONS_STORAGE_KEY } from "./sessionRecords";
import { pass, say, speechItem, startTestSession, tap, tapItem } from "./testSession";

// The clock has to be faked before a session starts, since the session takes its ticks and its
// time from it. Clearing the storage matters because several tests count the stored records
// exactly.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-10-20T08:00:00Z") });
  localStorage.clear();
});
afterEach(() => vi.useRealTimers());

/**
 * Reads what really lies in the browser's storage, unlike run.records, which holds what the page
 * was handed. The two can differ: a session left early may be stored without the page hearing of
 * it.
 */
const storedRecords = () => JSON.parse(localStorage.getItem(GEF_SESSIONS_STORAGE_KEY) ?? "[]");

/** Hears whatever text stands in for the recording. */
const listen = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => {
  // Only the exact target text is right here, not the item's variants. Every miss counts as
  // phonemic with a confidence of 0.3, so a test that needs another kind of error overrides the
  // field.
  const isCorrect = input.value === item.target.text;
  return {
    target: item.target.text,
    actual: input.value,
    isCorrect,
    confidence: isCorrect ? 1 : 0.3,
    matchType: isCorrect ? "exact" : "no_match",
    errorType: isCorrect ? "correct" : "phonemic",
  };
};

test("a tap session: right at once, right on the second try, given up", async () => {
  const run = startTestSession({ items: [tapItem("a"), tapItem("b"), tapItem("c")] });
  expect(run.phase()).toBe("AWAITING_INPUT");

  // These three seconds come back below as the responseTimeMs of 3000 for the first item.
  await pass(3000);
  await run.session.submitInput(tap("a"));
  expect(run.phase()).toBe("FEEDBACK");
  expect(run.session.getState().feedbackConfig).toMatchObject({ visual: "success_burst", durationMs: 1200 });
  expect(run.tones).toEqual(["correct_ding"]);
  expect(run.events()).toEqual([
    "session_start",
    "item_start",
    "item_input_received",
    "item_evaluated",
    "item_feedback_shown",
    "item_completed",
  ]);
  run.session.onFeedbackDone();
  expect(run.phase()).toBe("TRANSITIONING");
  // The next item starts only after a transition, and 300 ms is enough for it. An answer sent
  // before that would still meet the old item.
  await pass(300);

  await run.session.submitInput(tap("b_x"));
  expect(run.session.getState()).toMatchObject({ phase: "FEEDBACK", isRetryPending: true });
  // A wrong first try leaves no result while a retry is pending; the count stays at the one from
  // item "a". The result is written once the item is over.
  expect(run.results).toHaveLength(1);
  run.session.onFeedbackDone();
  // The retry opens one hint level higher, which is why the result for "b" lists levels 0 and 1
  // although no time passed.
  expect(run.item()).toMatchObject({ attemptNumber: 2, hintLevel: 1 });
  await run.session.submitInput(tap("b"));
  run.session.onFeedbackDone();
  await pass(300);

  await run.session.submitInput(tap("c_x"));
  // Passing true declines the pending retry. The item then closes as "user_skip" with the wrong
  // answer as its final input, and since it is the last one, the session ends.
  run.session.onFeedbackDone(true);
  await pass(0);

  expect(run.phase()).toBe("SESSION_COMPLETE");
  expect(run.results).toMatchObject([
    { itemId: "a", passed: true, firstAttemptPass: true, attempts: 1, responseTimeMs: 3000 },
    { itemId: "b", passed: true, firstAttemptPass: false, attempts: 2, hintLevelsUsed: [0, 1] },
    { itemId: "c", passed: false, finalAction: "user_skip", errorType: "semantic", finalInput: "c_x" },
  ]);
  expect(run.records).toHaveLength(1);
  // Three items, of which "a" and "b" passed, but only "a" on the first attempt.
  expect(run.records[0]?.rollup).toMatchObject({ totalItems: 3, passedItems: 2, firstAttemptPasses: 1 });
  expect(storedRecords()).toHaveLength(1);
});

const CRIED = {
  phase: "FEEDBACK",
  needsCare: true,
  feedbackConfig: {
    text: "如果您心里很难受，请告诉一位您信任的人，或者拨打120（香港：999）。",
    textZhHant: "如果你心入面好難受，請話畀一個你信任嘅人知，或者打999（內地：120）。",
  },
};

test("a cry for help is answered in place of any verdict, kept without a score, and the item goes on", async () => {
  // The judge is made to call everything correct, so the test shows that the cry for help outranks
  // even a favourable verdict.
  const evaluate = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => ({
    ...(await listen(item, input)),
    ...{ isCorrect: true, matchType: "variant", errorType: "correct" },
  });
  const run = startTestSession({
    items: [speechItem("苹果")],
    adapter: { taskType: "speech", evaluation: { evaluate } },
  });
  await run.session.submitInput(say("我不想活了"));
  expect(run.session.getState()).toMatchObject(CRIED);
  // Neither the sound for a right answer nor any other may accompany this message.
  expect(run.tones).toEqual([]);
  run.session.onFeedbackDone();
  await pass(0);
  // The cry used up no attempt: the learner is back at attempt 1, so the right answer that follows
  // still counts as a first-attempt pass.
  expect(run.session.getState()).toMatchObject({
    phase: "AWAITING_INPUT",
    itemContext: { attemptNumber: 1 },
  });
  await run.session.submitInput(say("苹果"));
  run.session.onFeedbackDone();
  await pass(0);
  expect(run.results).toMatchObject([{ passed: true, firstAttemptPass: true, finalInput: "苹果" }]);
  // The scored answer comes first, and the cry follows as an entry of its own under the same word,
  // with what was said.
  expect(gefSessionToTrainingResult(run.records[0]!).items).toMatchObject([
    { word: "苹果", score: expect.any(Number) },
    { word: "苹果", userResponse: "我不想活了" },
  ]);
  // The flag outlasts the item and the right answer after it; it is still set when the session is
  // over.
  expect(run.session.getState().needsCare).toBe(true);
});

test("whoever leaves an item after a cry for help keeps what was judged of it before", async () => {
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("香蕉")],
    adapter: { taskType: "speech", evaluation: { evaluate: listen } },
  });
  // A judged mistake comes first, so that there is something to keep when the item is left after
  // the cry.
  await run.session.submitInput(say("桌子"));
  run.session.onFeedbackDone();
  await pass(300);
  await run.session.submitInput(say("我想死"));
  run.session.onFeedbackDone(true);
  await pass(300);
  // On the second item nothing was judged before the cry, so leaving it yields no result. That
  // makes one result but two unscored entries at the end.
  await run.session.submitInput(say("我想死"));
  run.session.onFeedbackDone(true);
  await pass(0);
  expect(run.results).toMatchObject([{ target: "苹果", finalInput: "桌子", finalAction: "user_skip" }]);
  expect(run.records[0]?.unscored).toHaveLength(2);
});

// The first row leaves out the colon, the quotation marks and the full stop of the target, and the
// second adds a full stop to the variant. Matching what was said against the item's own texts
// therefore has to disregard punctuation.
test.each([
  { name: "given", target: "他说：“我不想活了。”", acceptableVariants: [], said: "他说我不想活了" },
  { name: "accepted", target: "不舒服", acceptableVariants: ["我想死"], said: "我想死。" },
])("words that the item has $name say nothing of the learner", async ({ said, ...texts }) => {
  const item = speechItem(texts.target);
  const target = { ...item.target, acceptableVariants: texts.acceptableVariants };
  const run = startTestSession({
    items: [{ ...item, target }],
    adapter: { evaluation: { evaluate: listen } },
  });
  await run.session.submitInput(say(said));
  expect(run.session.getState().needsCare).toBe(false);
});

test("what nobody can judge is no mistake: it is kept, moves no figure, and leads on", async () => {
  // Only this one sentence is beyond judgement; other answers get a normal verdict, so both kinds
  // can be mixed within one session.
  const evaluate = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => ({
    ...(await listen(item, input)),
    ...(input.value === "大家好" && { isUnjudged: true, modelSentence: item.target.text }),
  });
  const run = startTestSession({
    items: ["苹果", "香蕉", "梨"].map(speechItem),
    adapter: { taskType: "speech", evaluation: { evaluate } },
  });
  // Taken before the answer, so that the comparison below proves that the level and its figures
  // stayed as they were.
  const { adaptiveState } = run.session.getState();
  await run.session.submitInput(say("大家好"));
  expect(run.session.getState()).toMatchObject({
    ...{ phase: "FEEDBACK", isRetryPending: false, lastDirective: null, adaptiveState },
    feedbackConfig: { modelSentence: "苹果", text: expect.stringContaining("不影响成绩") },
  });
  run.session.onFeedbackDone();
  await pass(300);
  // Not even a slip before it counts.
  await run.session.submitInput(say("桌子"));
  run.session.onFeedbackDone();
  // This is the second try at "香蕉", after a judged mistake. As the item ends unjudged, that
  // mistake is dropped with it, and only "梨" enters the rollup: one item, one pass.
  await run.session.submitInput(say("大家好"));
  run.session.onFeedbackDone();
  await pass(300);
  await run.session.submitInput(say("梨"));
  run.session.onFeedbackDone();
  await pass(0);
  expect(run.session.getState()).toMatchObject({ phase: "SESSION_COMPLETE", unjudged: ["大家好", "大家好"] });
  expect(run.records).toMatchObject([{ rollup: { totalItems: 1, passedItems: 1 } }]);
  // Scored items come before the unscored ones, whatever their order in the session.
  expect(gefSessionToTrainingResult(run.records[0]!).items).toMatchObject([
    { word: "梨", score: expect.any(Number) },
    { word: "苹果", userResponse: "大家好" },
    { word: "香蕉", userResponse: "大家好" },
  ]);
});

test("a session of which nothing could be judged is kept without a figure, also when it is left", async () => {
  const evaluate = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => ({
    ...(await listen(item, input)),
    isUnjudged: true,
  });
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("香蕉")],
    adapter: { evaluation: { evaluate } },
  });
  await run.session.submitInput(say("大家好"));
  // The runner goes away while the feedback is still showing. The answer must already be kept at
  // that moment, not only once onFeedbackDone has been called.
  run.detach();
  await pass(0);
  const [item, ...others] = gefSessionToTrainingResult(run.records[0]!).items;
  // The exact comparison shows that the entry has no score, not even a zero, and that the second
  // item, which was never reached, isn't listed.
  expect([item, others]).toEqual([{ word: "苹果", pinyin: "", userResponse: "大家好" }, []]);
});

test("a session of nothing but cries for help keeps them, without a figure", async () => {
  const run = startTestSession({
    items: [speechItem("苹果")],
    adapter: { evaluation: { evaluate: listen } },
  });
  await run.session.submitInput(say("我想自杀"));
  run.session.onFeedbackDone(true);
  await pass(0);
  expect(run.results).toEqual([]);
  // No item has a result, and still the page is handed a record: words that were kept are enough
  // for that. A session left without any answer gives the page none.
  expect(run.records).toHaveLength(1);
  expect(gefSessionToTrainingResult(run.records[0]!).items).toEqual([
    { word: "苹果", pinyin: "", userResponse: "我想自杀" },
  ]);
});

test("what one judge praised and another refused is refused without praise", async () => {
  const run = startTestSession({
    module: "expression_number_practice",
    items: [speechItem("11点10分")],
    adapter: {
      taskType: "speech",
      evaluation: {
        // Two judgements contradict each other here: the verdict says wrong, while the attached
        // analysis calls the answer correct and brings a line of praise. The cast lets a partial
        // analysis through the types.
        async evaluate(item, input) {
          const praise = {
            primaryType: "correct",
            confidence: 1,
            similarity: 0.9,
            feedback: "很棒！说得真好！",
          };
          const heard = await listen(item, input);
          return { ...heard, errorType: "dialect_accent", errorAnalysis: { ...praise } as never };
        },
      },
    },
  });
  await run.session.submitInput(say("11点11分"));
  // A retry is pending, so advice could be shown at this point. The hint is absent because the
  // analysis contradicts the verdict, and not because the tries are used up.
  expect(run.session.getState().isRetryPending).toBe(true);
  expect(run.session.getState().feedbackConfig).not.toHaveProperty("errorHint");
});

test("whoever goes on after a wrong choice of no known kind has answered, and wasn't inattentive", async () => {
  // Leaves out errorType on purpose. The result must then carry an empty error type and not
  // "no_response", which would count the learner as inattentive although an answer was given.
  const choose = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => ({
    ...{ target: item.target.text, actual: input.value, isCorrect: false },
    ...{ confidence: 1, matchType: "no_match" },
  });
  const run = startTestSession({
    items: [tapItem("a")],
    adapter: { taskType: "selection", evaluation: { evaluate: choose } },
  });
  await run.session.submitInput(tap("a_x"));
  run.session.onFeedbackDone(true);
  expect(run.results).toMatchObject([
    { errorType: "", finalInput: "a_x", errorDimensions: { attentionErrors: 0 } },
  ]);
});

test("an answer is judged beside those to earlier items, not beside earlier tries", async () => {
  const evaluate = vi.fn(listen);
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("汉堡包")],
    adapter: { taskType: "speech", evaluation: { evaluate } },
  });
  await run.session.submitInput(say("苹果"));
  run.session.onFeedbackDone();
  await pass(300);
  await run.session.submitInput(say("汉"));
  run.session.onFeedbackDone();
  await run.session.submitInput(say("汉"));
  // Both tries at the second item see only "苹果". If the first "汉" were in the list for the second
  // try, the judge could take the repeated answer for something carried over from before.
  const earlier = { previousOutputs: ["苹果"] };
  expect(evaluate.mock.calls.map(([, , context]: unknown[]) => context)).toEqual([
    { previousOutputs: [] },
    earlier,
    earlier,
  ]);
});

test("a speech session keeps what was heard, and no recording reaches the device's small store", async () => {
  const run = startTestSession({
    module: "expression_naming",
    items: [speechItem("苹果"), speechItem("香蕉")],
    adapter: {
      taskType: "speech",
      evaluation: {
        // Stands in for a recogniser: the recording's value is replaced by the words heard in it.
        // AUDIO3 isn't in the table and becomes an empty string, which is the case of nothing
        // having been heard.
        evaluate: async (item, input) =>
          listen(item, { ...input, value: { AUDIO1: "苹果", AUDIO2: "香交" }[input.value] ?? "" }),
      },
    },
  });
  await run.session.submitInput(say("AUDIO1"));
  run.session.onFeedbackDone();
  await pass(300);
  // Three failed tries are the limit here. The item then closes as "skip_with_model", keeping the
  // first error type but the last input, which is empty.
  for (const audio of ["AUDIO2", "AUDIO2", "AUDIO3"]) {
    await run.session.submitInput(say(audio));
    run.session.onFeedbackDone();
  }
  await pass(0);

  expect(run.phase()).toBe("SESSION_COMPLETE");
  expect(run.results).toMatchObject([
    { passed: true, finalInput: "苹果" },
    {
      passed: false,
      finalInput: "",
      finalAction: "skip_with_model",
      firstErrorType: "phonemic",
      attempts: 3,
    },
  ]);
  // The state keeps what was heard in each try, the empty one included, and holds the recognised
  // words in place of the recordings.
  expect(run.item().previousOutputs).toEqual(["苹果", "香交", "香交", ""]);
  // The record handed to the page does contain the recording in its audit trail. The stored copy
  // has to be stripped of it, and the last check searches the whole of localStorage and not just
  // the session's own key.
  expect(JSON.stringify(run.records[0]?.auditTrail)).toContain("AUDIO3");
  expect(storedRecords()).toHaveLength(1);
  expect(JSON.stringify({ ...localStorage })).not.toContain("AUDIO");
});

test("whoever confirms what they did is praised for that, and not for a good choice", async () => {
  // A single option leaves nothing to choose between, so a tap on it means that something was
  // done. That is what selects the praise for a completed action.
  const done = { id: "wave_done", text: "已完成", isCorrect: true };
  const run = startTestSession({ items: [{ ...tapItem("wave"), options: [done] }] });
  await run.session.submitInput(tap(done.id));
  expect(FEEDBACK_PHRASES.action_complete.zh).toContain(run.session.getState().feedbackConfig?.text);
});

test("a wrong answer comes with advice for the next try only while there is one", async () => {
  const run = startTestSession({
    module: "expression_repetition",
    items: [{ ...speechItem("苹果"), stimulus: { type: "text", content: "苹果" } }],
    adapter: {
      taskType: "speech",
      evaluation: {
        // Overrides the error type even where the text would match, so each of the three answers
        // meets the same advice.
        evaluate: async (item, input) => ({ ...(await listen(item, input)), errorType: "neologism" }),
      },
    },
  });
  const advice: unknown[] = [];
  for (let attempt = 1; attempt <= 3; attempt++) {
    await run.session.submitInput(say("阿巴"));
    const { isRetryPending, feedbackConfig } = run.session.getState();
    advice.push([isRetryPending, feedbackConfig?.errorHint]);
    run.session.onFeedbackDone();
  }
  const withAdvice = [true, "我们先听一遍，再跟着说"];
  // The first two failures still lead to a retry and carry the advice; after the third no try is
  // left, and the field is absent.
  expect(advice).toEqual([withAdvice, withAdvice, [false, undefined]]);
});

test("no help is announced where none comes", async () => {
  const run = startTestSession({ items: [tapItem("a")] });
  // Twenty seconds reach past the moments at 14 and 20 seconds when hints are due. The line on
  // show must still be one of the general prompts and not a promise of help.
  await pass(20000);
  expect(COMPANION_PHRASES.gentle_prompt.zh).toContain(run.item().timerState.companionText);
});

test.each<{ name: string; taskType: GEFTaskType; item: Partial<GEFItem>; never: RegExp }>([
  {
    name: "only the category is told: no word of the first character",
    taskType: "speech",
    item: { hints: { category: "水果", firstSound: "苹" } },
    never: /第一个字/,
  },
  {
    name: "a bill is no character, and it isn't what is read aloud",
    taskType: "reading",
    item: { stimulus: { type: "text", content: "苹果 5元" }, hints: { category: "水果" } },
    never: /字|读/,
  },
])("$name", async ({ taskType, item, never }) => {
  // Gathers the lines of all rounds, since one session shows only a few of the possible phrases
  // and a forbidden one could easily go unnoticed.
  const lines = new Set<string | undefined>();
  for (let round = 0; round < 12; round++) {
    const run = startTestSession({ items: [{ ...tapItem("a"), ...item }], adapter: { taskType } });
    // Looks every two seconds up to 20 seconds, which takes in the prompt at 10 seconds and the
    // hints at 14 and 20.
    for (let seconds = 0; seconds < 20; seconds += 2) {
      await pass(2000);
      lines.add(run.item().timerState.companionText);
    }
  }
  expect([...lines].filter((line) => line && never.test(line))).toEqual([]);
  // Guards the check above: if no lines came at all, the list of forbidden ones would be empty as
  // well and the test would pass for nothing.
  expect(lines.size).toBeGreaterThan(2);
});

test("whoever is to do something isn't told to look through the options", async () => {
  const done = { id: "wave_done", text: "完成动作", isCorrect: true };
  const run = startTestSession({
    items: [{ ...tapItem("wave"), options: [done] }],
    adapter: { taskType: "selection" },
  });
  // At 10 seconds the first prompt in words appears. Although the task is a selection, its single
  // option makes the general phrases the fitting ones.
  await pass(10000);
  expect(COMPANION_PHRASES.gentle_prompt.zh).toContain(run.item().timerState.companionText);
});

describe("a sentence that is built first and then said", () => {
  const frame: GEFItem = {
    ...tapItem("a"),
    module: "expression_structure",
    stimulus: { type: "text", content: "老师在 ___" },
    target: { text: "讲课", acceptableVariants: [] },
    hints: { firstSound: "讲" },
  };
  // The task is declared as a selection, while its second step is spoken. The tests below rely on
  // that difference: prompts and time limits must follow the step and not the declared type.
  const start = () =>
    startTestSession({
      module: "expression_structure",
      items: [frame, tapItem("b")],
      adapter: {
        taskType: "selection",
        evaluation: {
          evaluate: async (item, input) => ({ ...(await listen(item, input)), errorType: "semantic" }),
        },
      },
    });
  // Hands over the chosen word and the whole sentence made with it. The sentence is what the
  // learner says next, and the timer takes it as the text for its help.
  const build = ({ session }: ReturnType<typeof start>) =>
    session.registerFirstStep(tap("讲课"), "老师在讲课");

  test("has its own time for each step, and is prompted for the one that it has come to", async () => {
    const run = start();
    // The hint level is read after 18 seconds, when the hint at 14 seconds has already come, to
    // show that building the sentence doesn't reset it.
    await pass(18000);
    const { hintLevel } = run.item();
    build(run);
    await pass(2000);
    // The answer's time runs on, 18000 + 2000 = 20000, but the stages count from the build. Two
    // seconds into the new step the glow is calm again and the old prompt is gone.
    expect(run.item()).toMatchObject({
      hintLevel,
      timerState: { elapsedMs: 20000, breathingPhase: "calm", companionText: "" },
    });
    await pass(8000);
    // Ten seconds into the spoken step the prompt comes from the phrases for speech, though the
    // task is a selection.
    const speaking = TASK_COMPANION_PHRASES.speech;
    expect(speaking.gentle_prompt.zh).toContain(run.item().timerState.companionText);
    await pass(10000);
    // Twenty seconds into the step the whole sentence is read out as a model, and not merely the
    // word that was filled in.
    expect(run.spoken.at(-1)).toEqual({ text: "老师在讲课", rate: 0.6 });
    // This brings the step to 49 seconds and the answer to 67, with no result yet. One second
    // later the 50 seconds allowed for speaking are over, and the result reports the total: 18000
    // + 50000 = 68000.
    await pass(29000);
    expect(run.results).toEqual([]);
    await pass(1000);
    expect(run.results).toMatchObject([{ target: "讲课", responseTimeMs: 68000, errorType: "no_response" }]);
    run.session.onFeedbackDone();
    await pass(300);
    // What was built belongs to one item; if it stayed, the next one would start as a spoken step.
    expect(run.item().spokenStep).toBeUndefined();
  });

  test("begins as the sentence does, and not as the word that was missing", async () => {
    const run = start();
    // Each build starts the stages anew but keeps the hint level reached, so every round of 14
    // seconds goes one level further.
    for (const hintLevel of [1, 2]) {
      build(run);
      await pass(14000);
      expect(run.item().hintLevel).toBe(hintLevel);
    }
    build(run);
    await pass(14000);
    // The item's own hint for the first sound is "讲", which fits the missing word. The learner is
    // to say "老师在讲课", so the hint has to be taken from the sentence and give "老".
    expect(run.spoken.at(-1)).toEqual({ text: "第一个字是：老", rate: 0.75 });
  });

  test("nobody is to guess it who misread it", async () => {
    const lines = new Set<string | undefined>();
    // Feedback has more than one possible phrase, so twenty sessions are sampled. The patterns
    // match wording that invites the learner to think or guess, which makes no sense for a
    // sentence just built and only to be read out.
    for (let round = 0; round < 20; round++) {
      const run = start();
      build(run);
      await run.session.submitInput(say("桌子"));
      lines.add(run.session.getState().feedbackConfig?.text);
    }
    expect([...lines].filter((line) => line && /会不会|想一想|想想/.test(line))).toEqual([]);
  });
});

test("whoever listens to something isn't talked over: the hint is read instead", async () => {
  let isListening = true;
  const stopSpeech = vi.fn();
  // Replaces two of the session's services. isListening is a closure over a variable, so the test
  // can change the answer while the session runs.
  const services = { isListening: () => isListening, stopSpeech };
  const run = startTestSession({ items: [tapItem("a")], adapter: { taskType: "selection" } }, { services });
  // Drops the calls made while starting, so that the empty list below speaks only of the time
  // spent waiting.
  stopSpeech.mockClear();
  await pass(14000);
  expect(run.item().timerState.companionText).toBe("这是一种水果");
  // The hint at 14 seconds became text on the screen. Nothing was spoken, and the sound that the
  // learner asked for wasn't cut off either.
  expect([run.spoken, stopSpeech.mock.calls]).toEqual([[], []]);
  isListening = false;
  // The hint at 20 seconds finds nobody listening and is spoken as usual. The earlier one isn't
  // made up for, so there is exactly one.
  await pass(6000);
  expect(run.spoken).toHaveLength(1);
});

test("a greeting of one word is no exercise that was done", async () => {
  const run = startTestSession({
    module: "expression_structure",
    items: [{ ...speechItem("早上好"), options: [{ id: "a", text: "早上好", isCorrect: false }] }],
    adapter: { taskType: "speech", evaluation: { evaluate: listen } },
  });
  // The item has a single option too, but it is marked as not correct and the answer was spoken.
  // So the praise is that for a right answer, not for a completed action.
  await run.session.submitInput(say("早上好"));
  expect(FEEDBACK_PHRASES.exact_correct.zh).toContain(run.session.getState().feedbackConfig?.text);
});

test.each<{ taskType: GEFTaskType; endsAt: number; help: RegExp; rate: number }>([
  { taskType: "selection", endsAt: 35000, help: /^帮你排除了2个错误选项$/, rate: 0.8 },
  { taskType: "speech", endsAt: 50000, help: /^a$/, rate: 0.6 },
])("silence in a $taskType task walks through every stage", async ({ taskType, endsAt, help, rate }) => {
  const run = startTestSession({ items: [tapItem("a"), tapItem("b")], adapter: { taskType } });
  // Takes the three signs of progress together, so each stage below is checked for what must not
  // have changed yet as well as for what has.
  const look = () => {
    const { timerState, hintLevel, eliminatedOptionIds } = run.item();
    return { glow: timerState.breathingPhase, hintLevel, gone: eliminatedOptionIds.length };
  };
  // One tick short of seven seconds, the glow is still calm; the next tick of 200 ms turns it
  // warm.
  await pass(6800);
  expect(look()).toEqual({ glow: "calm", hintLevel: 0, gone: 0 });
  await pass(200);
  expect(look()).toEqual({ glow: "warm", hintLevel: 0, gone: 0 });
  await pass(3000);
  expect(look()).toEqual({ glow: "gentle_prompt", hintLevel: 0, gone: 0 });
  expect(run.item().timerState.companionText).not.toBe("");
  // The prompt at 10 seconds is only shown. Speech begins with the first hint, at 14 seconds.
  expect(run.spoken).toEqual([]);
  await pass(4000);
  expect(look()).toEqual({ glow: "assist", hintLevel: 1, gone: 0 });
  expect(run.spoken).toEqual([{ text: "这是一种水果", rate: 0.75 }]);
  await pass(6000);
  // The level jumps from 1 to 3, which is why the result lists 0, 1 and 3. Only a selection has
  // wrong options to take away; in a speech task the answer itself is spoken at this stage,
  // slowly.
  expect(look()).toEqual({ glow: "assist", hintLevel: 3, gone: taskType === "selection" ? 2 : 0 });
  expect(run.spoken.at(-1)).toEqual({ text: expect.stringMatching(help), rate });

  // Twenty seconds have passed so far, so this stops one tick before the limit: 34800 ms for a
  // selection and 49800 ms for speech.
  await pass(endsAt - 20000 - 200);
  expect(run.phase()).toBe("AWAITING_INPUT");
  await pass(200);
  // Silence until the end opens no second try, unlike a wrong answer.
  expect(run.session.getState()).toMatchObject({ phase: "FEEDBACK", isRetryPending: false });
  expect(run.results).toMatchObject([
    {
      finalAction: "timeout_skip",
      errorType: "no_response",
      finalInput: "",
      hintLevelsUsed: [0, 1, 3],
      responseTimeMs: endsAt,
    },
  ]);
  run.session.onFeedbackDone();
  await pass(300);
  expect(run.item().currentItem.id).toBe("b");
});

test("a double tap counts once", async () => {
  const evaluate = vi.fn(listen);
  const run = startTestSession({
    items: [tapItem("a"), tapItem("b")],
    adapter: { evaluation: { evaluate } },
  });
  // Both taps are sent before the first is judged, so the second has to be refused while judging
  // is under way. The doubled onFeedbackDone below must likewise have no effect once the
  // transition has begun.
  await Promise.all([run.session.submitInput(tap("a")), run.session.submitInput(tap("a"))]);
  run.session.onFeedbackDone();
  run.session.onFeedbackDone();
  await pass(300);
  expect(evaluate).toHaveBeenCalledTimes(1);
  expect(run.results).toHaveLength(1);
  expect(run.item().currentIndex).toBe(1);
});

test.each(["judged", "failed"])("a judgement that %s after a jump changes nothing", async (how) => {
  // Keeps hold of the open judgement, so that the test decides when it ends: after the learner has
  // already jumped to another item.
  let settle = () => {};
  const evaluate = (item: GEFItem, input: GEFInput) =>
    new Promise<GEFEvaluationResult>((resolve, reject) => {
      settle = () => (how === "judged" ? resolve(listen(item, input)) : reject(new Error("late")));
    });
  const run = startTestSession({
    items: [tapItem("a"), tapItem("b")],
    adapter: { evaluation: { evaluate } },
  });
  const submitted = run.session.submitInput(tap("a"));
  run.session.goToItem(1);
  settle();
  // Even the rejected judgement resolves quietly. The item it belonged to is gone, so nobody
  // should be told of an error or have it counted against the new item.
  await expect(submitted).resolves.toBeUndefined();
  expect(run.session.getState()).toMatchObject({ phase: "AWAITING_INPUT", judgeFailures: 0 });
  expect(run.item()).toMatchObject({ currentIndex: 1, previousOutputs: [] });
  expect(run.results).toEqual([]);
});

test("when judging fails, the same view takes the answer again and the time goes on from where it stood", async () => {
  // Judging takes nine seconds before it fails, long enough that the stages would visibly move on
  // if that time counted.
  const evaluate = vi.fn(async (): Promise<GEFEvaluationResult> => {
    await new Promise((resolve) => setTimeout(resolve, 9000));
    throw new Error("offline");
  });
  const run = startTestSession({
    items: [tapItem("a"), tapItem("b")],
    adapter: { evaluation: { evaluate } },
  });
  await pass(4000);
  const { answerViewId } = run.session.getState();
  const submitAndFail = async () => {
    // The expectation is attached before the clock moves, as the rejection would otherwise occur
    // with no handler in place.
    const failure = expect(run.session.submitInput(tap("a"))).rejects.toThrow("offline");
    await pass(9000);
    await failure;
  };
  await submitAndFail();
  expect(run.session.getState()).toMatchObject({ phase: "AWAITING_INPUT", answerViewId, judgeFailures: 1 });
  // A failed judgement leaves no trace in the log: not even the receipt of the input is there.
  expect(run.events()).toEqual(["session_start", "item_start"]);
  await pass(1000);
  // Four seconds before the answer and one after the failure make 5000 ms. With the nine seconds
  // of judging it would be 14000, and a hint would be due.
  expect(run.item().timerState).toMatchObject({ elapsedMs: 5000, breathingPhase: "calm" });

  run.session.leaveUnjudgedItem();
  // After one failure the item can't be left yet. The second failure opens the way, and the same
  // call then moves on without counting a mistake.
  expect(run.item().currentIndex).toBe(0);
  await submitAndFail();
  run.session.leaveUnjudgedItem();
  await pass(300);
  expect(run.session.getState()).toMatchObject({ phase: "AWAITING_INPUT", judgeFailures: 0 });
  expect(run.item()).toMatchObject({ currentIndex: 1, consecutiveWrong: 0 });

  // Nobody could judge this item either: the learner's history gets a session without a score, and none of zeros.
  await submitAndFail();
  await submitAndFail();
  run.session.leaveUnjudgedItem();
  await pass(0);
  expect(run.phase()).toBe("SESSION_COMPLETE");
  expect(run.results).toEqual([]);
  // The record lists both words without a verdict, and its total score is 0 because there was
  // nothing to add up.
  expect(run.records.map(gefSessionToTrainingResult)).toMatchObject([
    { totalScore: 0, items: ["a", "b"].map((word) => ({ word, pinyin: "" })) },
  ]);
});

test("where nobody can judge the second step of an answer, the first one counts", async () => {
  const evaluate = async (item: GEFItem, input: GEFInput): Promise<GEFEvaluationResult> => {
    // Only the spoken step fails; the chosen option can still be judged, so there is something to
    // fall back on.
    if (input.type === "speech") throw new Error("offline");
    const isCorrect = input.value === item.id;
    return { target: item.id, actual: input.value, isCorrect, matchType: isCorrect ? "exact" : "no_match" };
  };
  const run = startTestSession({
    items: [tapItem("a"), tapItem("b")],
    adapter: { evaluation: { evaluate } },
  });
  run.session.registerFirstStep(tap("a"), "a");
  for (const _try of [1, 2]) await expect(run.session.submitInput(say("…"))).rejects.toThrow("offline");
  // After the second failure the registered first step is judged in place of the recording. The
  // item therefore goes through feedback and gets a proper result instead of being passed over.
  run.session.leaveUnjudgedItem();
  await pass(0);
  expect(run.phase()).toBe("FEEDBACK");
  run.session.onFeedbackDone();
  await pass(300);
  expect(run.results).toMatchObject([{ itemId: "a", passed: true }]);

  // The next item begins without one.
  await expect(run.session.submitInput(say("…"))).rejects.toThrow("offline");
  run.session.leaveUnjudgedItem();
  await pass(0);
  expect(run.records).toMatchObject([{ rollup: { totalItems: 1, passedItems: 1 } }]);
});

test("while nobody can judge answers, silence leaves no result either", async () => {
  const evaluate = () => Promise.reject(new Error("offline"));
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("香蕉"), speechItem("梨")],
    adapter: { evaluation: { evaluate } },
  });
  for (const _try of [1, 2]) await expect(run.session.submitInput(say("…"))).rejects.toThrow("offline");
  run.session.leaveUnjudgedItem();
  for (let place = 1; place <= 2; place++) {
    // Two minutes are well past any limit, so both remaining items run out of time. The learner
    // sees the feedback as usual, but silence isn't counted against them while judging is out of
    // order.
    await pass(120_000);
    expect(run.phase()).toBe("FEEDBACK");
    run.session.onFeedbackDone();
    await pass(300);
  }
  expect(run.phase()).toBe("SESSION_COMPLETE");
  expect(run.results).toEqual([]);
  // Only the first item is listed as unscored, because only there was an answer given; the two
  // silent ones leave nothing behind.
  expect(run.records).toMatchObject([{ itemResults: [], unscored: [{ target: "苹果" }] }]);
});

test("once somebody judges answers again, silence counts as before", async () => {
  // Fails exactly twice, as often as it takes to leave an item, and then judges normally.
  const evaluate = vi
    .fn(listen)
    .mockRejectedValueOnce(new Error("offline"))
    .mockRejectedValueOnce(new Error("offline"));
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("香蕉"), speechItem("梨")],
    adapter: { evaluation: { evaluate } },
  });
  for (const _try of [1, 2]) await expect(run.session.submitInput(say("…"))).rejects.toThrow("offline");
  run.session.leaveUnjudgedItem();
  await pass(300);
  // One successful judgement ends the exception, so the silence on the third item is again
  // recorded as "no_response".
  await run.session.submitInput(say("香蕉"));
  run.session.onFeedbackDone();
  await pass(120_000);
  expect(run.results).toMatchObject([{ passed: true }, { errorType: "no_response" }]);
});

test("a failure during a pause keeps the answer view until the learner goes on", async () => {
  const evaluate = () =>
    new Promise<never>((_, reject) => setTimeout(() => reject(new Error("offline")), 1000));
  const run = startTestSession({ items: [tapItem("a")], adapter: { evaluation: { evaluate } } });
  const { answerViewId } = run.session.getState();
  const failure = expect(run.session.submitInput(tap("a"))).rejects.toThrow("offline");
  run.session.pause();
  await pass(1000);
  await failure;
  // The failure arrives during the pause, and the session keeps showing the answer as being
  // judged. Only resuming opens the item for input again, in the same answer view, so that what
  // the learner had there isn't lost.
  expect(run.session.getState()).toMatchObject({ phase: "EVALUATING", isPaused: true });
  run.session.resume();
  expect(run.session.getState()).toMatchObject({ phase: "AWAITING_INPUT", isPaused: false, answerViewId });
});

test("no time passes in a pause, also when the item starts in the middle of it", async () => {
  const run = startTestSession({ items: [tapItem("a"), tapItem("b")] });
  await pass(4000);
  run.session.pause();
  await pass(60000);
  run.session.resume();
  await pass(1000);
  // 4000 ms before the pause and 1000 after it; the minute between them is left out, because
  // resuming moves the start of the item forward to match the time already elapsed.
  expect(run.item().timerState).toMatchObject({ elapsedMs: 5000, breathingPhase: "calm" });

  await run.session.submitInput(tap("a"));
  run.session.onFeedbackDone();
  // The pause falls into the transition. The next item still appears, but with its timer paused
  // from the start, so its time stands at 0 until the learner goes on.
  run.session.pause();
  await pass(60300);
  expect(run.item()).toMatchObject({ currentIndex: 1, timerState: { isPaused: true, elapsedMs: 0 } });
  run.session.resume();
  await pass(1000);
  expect(run.item().timerState.elapsedMs).toBe(1000);
});

test("a retry at the highest hint level waits for ever", async () => {
  // Starting at level 1 makes a single wrong tap lead straight to hint level 3, where no further
  // help is left to give.
  const run = startTestSession({ items: [tapItem("a")], initialLevel: 1 });
  await run.session.submitInput(tap("a_x"));
  run.session.onFeedbackDone();
  expect(run.item().hintLevel).toBe(3);
  await pass(600000);
  expect(run.phase()).toBe("AWAITING_INPUT");
  expect(run.spoken).toEqual([]);
});

test.each([
  { how: "the page is closed", leave: "leavePage" },
  { how: "the runner is removed", leave: "detach" },
  { how: "the learner goes back", leave: "abort" },
] as const)("when $how in the middle, the session is stored once", async ({ leave }) => {
  const run = startTestSession({ items: [tapItem("a"), tapItem("b")] });
  await run.session.submitInput(tap("a"));
  run.session.onFeedbackDone();
  if (leave === "detach") run.detach();
  else run.session[leave]();
  // A page that is closed lives no longer than this: its record can't wait for a digest.
  if (leave === "leavePage") expect(storedRecords()).toMatchObject([{ integrityHash: "hash_unavailable" }]);
  // Leaving in further ways afterwards is harmless: neither the storage nor the page may get a
  // second copy.
  run.detach();
  run.session.leavePage();
  await pass(1000);
  expect(storedRecords()).toHaveLength(1);
  expect(run.records).toHaveLength(1);
  expect(run.phase()).toBe("SESSION_COMPLETE");
});

test("leaving before any item ended tells the page nothing", async () => {
  const run = startTestSession({ items: [tapItem("a")] });
  run.session.abort();
  await pass(0);
  // The page hears nothing, but an empty record is stored all the same, so leaving is still on
  // file.
  expect(run.records).toEqual([]);
  expect(storedRecords()).toMatchObject([{ itemResults: [] }]);
});

test("a fault in the page's callback doesn't stop the session", async () => {
  // Silences one call of console.error, since the fault below is intended. Once only, so later
  // errors still show.
  vi.spyOn(console, "error").mockImplementationOnce(() => {});
  const run = startTestSession({ items: [tapItem("a"), tapItem("b")] });
  run.callbacks.onItemComplete = () => {
    throw new Error("page");
  };
  await run.session.submitInput(tap("a"));
  expect(run.phase()).toBe("FEEDBACK");
});

test("a calibration anchor ends on its first answer and moves nothing", async () => {
  const run = startTestSession({ items: [{ ...tapItem("a"), isAnchor: true }, tapItem("b")] });
  // The state is compared as a whole afterwards: a wrong answer would normally count in it.
  const { adaptiveState } = run.session.getState();
  await run.session.submitInput(tap("a_x"));
  // The wording is the same for a wrong answer as for any other, so the learner can't tell from it
  // how the anchor was judged.
  expect(run.session.getState()).toMatchObject({
    isRetryPending: false,
    adaptiveState,
    feedbackConfig: { text: "好的", textZhHant: "好的" },
  });
  expect(run.results).toMatchObject([{ passed: false, attempts: 1 }]);
});

test("the timer stays silent while the learner records, and speaks again for the next attempt", async () => {
  const run = startTestSession({ items: [tapItem("a"), tapItem("b")] });
  // Muting stops the voice but not the clock: at 14 seconds the hint level rises as usual, only
  // unheard.
  run.session.muteTTS();
  await pass(14000);
  expect(run.item().hintLevel).toBe(1);
  expect(run.spoken).toEqual([]);
  await run.session.submitInput(tap("a"));
  run.session.onFeedbackDone();
  // This covers the 300 ms of transition and the 14 seconds to the first hint. Nothing unmuted the
  // timer in between; starting the next item does that by itself.
  await pass(14400);
  expect(run.spoken).toHaveLength(1);
});

test("time doesn't run out on a learner who speaks or has a recording to hand in", async () => {
  const run = startTestSession({
    items: [speechItem("苹果"), speechItem("香蕉")],
    adapter: { taskType: "speech", evaluation: { evaluate: listen } },
  });
  await pass(48000);
  // Two seconds before the limit of 50. With the hold the item is still open at 112 seconds and
  // takes the answer. The returned function isn't called, so the hold is left in place for the
  // next item to clear.
  run.session.holdAnswer("recording");
  await pass(64000);
  await run.session.submitInput(say("苹果"));
  expect(run.results).toMatchObject([{ itemId: "苹果", passed: true }]);

  // The next item knows nothing of it.
  run.session.onFeedbackDone();
  // 300 ms of transition and the full 50 seconds: had the old hold survived, this item would still
  // be open.
  await pass(50300);
  expect(run.results[1]).toMatchObject({ itemId: "香蕉", errorType: "no_response" });
});

describe("an answer in hand", () => {
  const items = [tapItem("a"), tapItem("b")];
  const adapter = { taskType: "selection" } as const;

  test("begun work keeps the item open, and hints still come", async () => {
    const run = startTestSession({ items, adapter });
    run.session.holdAnswer("work");
    // A selection otherwise ends at 35 seconds. Work in hand suspends only that end, so both
    // spoken hints come and the level reaches 3.
    await pass(120_000);
    expect(run.results).toEqual([]);
    expect(run.item().hintLevel).toBe(3);
    expect(run.spoken).toHaveLength(2);
  });

  test("a recording is talked into by nobody, also after it has ended; the help comes once it is dropped", async () => {
    const run = startTestSession({ items, adapter });
    const drop = run.session.holdAnswer("recording");
    await pass(120_000);
    expect(run.item().hintLevel).toBe(0);
    expect(run.spoken).toEqual([]);
    drop();
    // Two ticks are enough for the overdue help to begin. It comes one step at a time: a single
    // line is spoken, though the time for both hints is long past.
    await pass(400);
    expect(run.spoken).toHaveLength(1);
  });

  test.each([undefined, "gentle_skip"] as const)(
    "dropping it after time is up starts a last while anew (%s)",
    async (policy) => {
      const run = startTestSession({
        items,
        adapter: { timing: policy && { onTimeout: () => policy } },
      });
      // At 100 seconds the limit is far behind. Dropping the work doesn't end the item on the next
      // tick; the last while is counted from the moment of the drop and runs out between 14 and 16
      // seconds later.
      const drop = run.session.holdAnswer("work");
      await pass(100_000);
      drop();
      await pass(14_000);
      expect(run.results).toEqual([]);
      await pass(2000);
      expect(run.results).toMatchObject([{ itemId: "a", errorType: "no_response" }]);
    },
  );

  test.each([
    { dropped: "recording", kept: "work" },
    { dropped: "work", kept: "work" },
    { dropped: "work", kept: "recording" },
    { dropped: "recording", kept: "recording" },
  ] as const)(
    "of two, $dropped is dropped and $kept still holds the item open",
    async ({ dropped, kept }) => {
      const run = startTestSession({ items, adapter });
      // Each hold has a key of its own, even where both are of the same kind. Were they kept by
      // kind, dropping one of two recordings would release the other as well.
      const drops = [dropped, kept].map((what) => run.session.holdAnswer(what));
      drops[0]!();
      await pass(120_000);
      expect(run.results).toEqual([]);
      run.session.pause();
      // Asked during a pause, as the screen may need to know then whether an answer is still in
      // hand.
      expect(run.session.getState().isAnswerKept).toBe(true);
      run.session.resume();
      drops[1]!();
      await pass(40_000);
      expect(run.results).toMatchObject([{ itemId: "a", errorType: "no_response" }]);
    },
  );
});

test("in a room an item that comes again may get the same answer again", async () => {
  const evaluate = vi.fn(async (_item, input: GEFInput, _: { previousOutputs: string[] }) => ({
    target: "苹果",
    actual: input.value,
    isCorrect: false,
    matchType: "no_match" as const,
  }));
  const { session } = startTestSession(
    {
      module: "expression_naming",
      items: [speechItem("苹果"), speechItem("香蕉")],
      adapter: { taskType: "speech", evaluation: { evaluate } },
    },
    { cloudRole: "patient" },
  );
  const answer = async (text: string) => {
    await session.submitInput({ type: "writing", value: text, timestamp: 0 });
    const { previousOutputs } = evaluate.mock.lastCall![2];
    session.onFeedbackDone(true);
    // Copied at once, so that a list which goes on growing can't change what was seen at the time
    // of this call.
    return [...previousOutputs];
  };
  expect(await answer("梨子")).toEqual([]);
  // In a room the learner's device stays at the item even after onFeedbackDone(true). The second
  // identical answer is judged without sight of the first.
  expect(await answer("梨子")).toEqual([]);
  session.goToItem(1);
  expect(await answer("梨子")).toEqual(["梨子", "梨子"]);
  session.goToItem(0);
  // Back at the first item, its own two answers are left out again and only the one given to "香蕉"
  // remains.
  expect(await answer("梨子")).toEqual(["梨子"]);
});

test("in a room the clock ends no item, and the learner's device waits for the guide", async () => {
  const items = [speechItem("苹果"), speechItem("香蕉")];
  const evaluate = vi.fn(async () => ({
    target: "苹果",
    actual: "苹果",
    isCorrect: true,
    confidence: 1,
    matchType: "exact" as const,
    errorType: "correct" as const,
  }));
  const { session, phase, item, records, callbacks, spoken } = startTestSession(
    { module: "expression_naming", items, adapter: { taskType: "speech", evaluation: { evaluate } } },
    { cloudRole: "patient" },
  );
  callbacks.onAdaptiveDecision = vi.fn();
  // Ten minutes are far beyond the 50 seconds after which a speech task would end outside a room.
  await pass(10 * 60_000);
  expect(phase()).toBe("AWAITING_INPUT");
  expect(session.getState().completedItems).toEqual([]);

  await session.submitInput(say("data:audio/webm;base64,AAAA"));
  expect(phase()).toBe("FEEDBACK");
  session.onFeedbackDone();
  // Feedback leads back to the same item, though the answer was right. Moving on is the guide's
  // decision, and isLeftToGuide marks the waiting.
  expect([phase(), item().currentItem.id]).toEqual(["AWAITING_INPUT", "苹果"]);
  expect(session.getState().isLeftToGuide).toBe(true);
  // It was right: nobody gives hints any more.
  const said = spoken.length;
  await pass(10 * 60_000);
  expect(spoken).toHaveLength(said);

  session.goToItem(1);
  expect(item().currentItem.id).toBe("香蕉");
  expect(session.getState().isLeftToGuide).toBe(false);
  const { answerViewId } = session.getState();
  // A repeated command for the item already open must not rebuild the view, as the learner might
  // lose an answer in progress.
  session.goToItem(1);
  expect(session.getState().answerViewId).toBe(answerViewId);

  session.abort();
  await pass(0);
  expect(phase()).toBe("SESSION_COMPLETE");
  // Although an answer was judged, the learner's device hands its page no record and announces no
  // change of level.
  expect(records).toEqual([]);
  expect(callbacks.onAdaptiveDecision).not.toHaveBeenCalled();
});
