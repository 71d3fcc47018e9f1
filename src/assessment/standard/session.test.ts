/*
 * Plays whole assessments against the real session and the real protocol items, with voice,
 * microphone, judge and clock replaced. begin starts a session and returns helpers that act as the
 * learner: record speaks an answer, goTo works through items up to a given one, and finish goes on
 * to the end. Time passes only when a test lets it, so the waits are exact: 15 seconds for a first
 * item, 2 for a spoken text, 1.2 between an answer and the next item. The order of acts and waits
 * is therefore part of what is tested.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createRecording } from "@/modules/shared";
import type { RecorderCallbacks } from "@/speech";
import type { FinishedAssessment } from "./finishAssessment";
import type { AssessmentAnswer, RecordedAnswer } from "./judging";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import { createAssessmentSession, isAtStake } from "./session";

// The fake clock must be in place before begin, because the session reads the time as soon as it
// starts. The console is muted since failed judging and a missing microphone are logged.
beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ["warn", "error"] as const) vi.spyOn(console, level).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const SECOND = 1000;
const right: AssessmentAnswer = { responseStatus: "correct", errorType: "correct", transcript: "好" };
const silent: AssessmentAnswer = { responseStatus: "no_response", errorType: "no_response", transcript: "" };

interface Device {
  judge?: (answer: RecordedAnswer) => Promise<AssessmentAnswer>;
  /** False: no voice works. */
  isHeard?: boolean;
  /**
   * A rejection is a refused microphone; a promise left pending is a browser that still waits for
   * permission.
   */
  openMicrophone?: () => Promise<void>;
  /** False: the server understands no speech. */
  isUnderstood?: boolean;
}

/** An assessment that has just begun. A text takes two seconds to say. */
function begin(device: Device = {}) {
  const { judge = async () => right, isHeard = true, isUnderstood = true } = device;
  const { openMicrophone = async () => {} } = device;
  const said: string[] = [];
  const finished: FinishedAssessment[] = [];
  const ensureConsent = vi.fn(() => true);
  let hush = () => {};
  let recorders = 0;
  const openRecorder = async ({ onStop }: RecorderCallbacks) => {
    await openMicrophone();
    const clip = new Blob(["sound"]);
    // Hands over the clip before it resolves, which is how the recording learns that there is
    // something to judge.
    const stop = async () => {
      onStop(clip);
      return clip;
    };
    // Counts recorders that were started, not those that were merely opened, so a late microphone
    // can be told from a running one.
    return { state: "inactive", mimeType: "audio/webm", start: () => void recorders++, stop };
  };
  const session = createAssessmentSession("mandarin", {
    clock: () => Date.now(),
    // A real dialog blocks the page: the clock moves on a minute, but no timer fires. Setting the
    // system time does just that, where advancing the timers would run the countdown.
    confirm: () => {
      vi.setSystemTime(Date.now() + 60 * SECOND);
      return false;
    },
    createVoice: () => ({
      say: (text) => {
        // A new text cuts off the one before it. If that one has already ended, its promise is
        // settled and this changes nothing.
        hush();
        said.push(text);
        return new Promise((resolve) => {
          hush = () => resolve("cut off");
          setTimeout(resolve, 2 * SECOND, isHeard ? "heard" : "mute");
        });
      },
      // Looks up hush at the time of the call, since each text puts a new function in its place.
      hush: () => hush(),
    }),
    ensureConsent,
    // The real recording logic runs here; only the device beneath it is replaced.
    createRecording: (getEvents) => createRecording(getEvents, openRecorder),
    judge,
    getSpeech: () => (isUnderstood ? "ready" : "none"),
    // Doesn't call show, so the phase stays "testing" after the last item. The tests tell the end
    // by this list instead.
    finish: (assessment) => void finished.push(assessment),
  });
  session.start();

  // The async variant also lets promises settle between timers. Even wait(0) is of use: it brings
  // an answer from the judge into the state.
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  const record = async () => {
    // Not awaited: the promise resolves after fake time has passed, and waiting for it here would
    // block the test for good.
    void session.startRecording();
    await wait(9 * SECOND);
    session.stopRecording();
    await wait(0);
  };
  /** Answers items until the given one is on screen, or the assessment is over. */
  const goTo = async (id: string) => {
    // An id that isn't in the list gives -1, which no index equals, so the loop runs until the
    // assessment is over. That is how finish uses it.
    const target = ASSESSMENT_PROTOCOL_ITEMS.findIndex((item) => item.id.includes(id));
    while (finished.length === 0 && session.getState().index !== target) {
      if (ASSESSMENT_PROTOCOL_ITEMS[session.getState().index]!.options) {
        // Behind that message nobody could choose, and before the question there is nothing to answer.
        session.closeMicrophoneError();
        await wait(5 * SECOND);
        session.choose(session.getOptions().find(({ isCorrect }) => isCorrect)!.id);
      } else await record();
      // Exactly the pause after an answer, so the next item has just begun when goTo returns and
      // none of its time is spent.
      await wait(1200);
    }
  };
  const finish = async () => {
    await goTo("nothing");
    return finished[0]!.itemResults;
  };
  return { session, said, finished, wait, record, goTo, finish, countRecorders: () => recorders };
}

type Assessment = ReturnType<typeof begin>;

const ids = ASSESSMENT_PROTOCOL_ITEMS.map(({ id }) => id);

test("a learner who knows everything has one right answer for each item, in order", async () => {
  const { finish, finished } = begin();
  const results = await finish();
  expect(results.map(({ protocolItemId }) => protocolItemId)).toEqual(ids);
  // The points of a description are counted from the transcript, not from the status, so a right
  // answer doesn't have to earn them all.
  expect(
    results.every(
      ({ responseStatus, score, maxScore, subtest }) =>
        responseStatus === "correct" && (subtest === "description" || score === maxScore),
    ),
  ).toBe(true);
  expect(finished).toHaveLength(1);
});

test("whoever can't name the first things is asked for no more of them", async () => {
  const judge = async ({ item }: RecordedAnswer) => (item.subtest === "naming" ? silent : right);
  const { finish, finished } = begin({ judge });
  const results = await finish();
  expect(results.map(({ protocolItemId }) => protocolItemId)).toEqual(ids);
  // Three silences, at places 0 to 2, end the naming. The other seven items still get a result,
  // marked as skipped, which keeps the list complete and in order.
  expect(results.flatMap(({ skippedByRule }, place) => (skippedByRule ? [place] : []))).toEqual([
    3, 4, 5, 6, 7, 8, 9,
  ]);
  expect([...finished[0]!.stoppedSubtests]).toEqual(["naming"]);
});

test("whoever is asked about leaving, and stays, has the item's time left", async () => {
  const { session, wait } = begin();
  await wait(5 * SECOND);
  expect(session.confirmLeaving()).toBe(false);
  await wait(SECOND);
  // The clock has moved 66 seconds, but the 60 in the dialog are taken off again: 15 - 5 - 1
  // leaves 9.
  expect(session.getState()).toMatchObject({ index: 0, step: "open", secondsLeft: 9 });
});

test("a cry for help is answered, then the item can be answered anew", async () => {
  const cry: AssessmentAnswer = { ...right, transcript: "我不想活了", isCare: true };
  const answers = [cry, right];
  const { session, record, wait, finish } = begin({
    judge: async () => answers.shift() ?? right,
  });
  await wait(5 * SECOND);
  await record();
  // No timer takes the message away: after a minute the same item is still on screen.
  await wait(60 * SECOND);
  expect(session.getState()).toMatchObject({ index: 0, isCare: true });
  session.closeCare();
  expect(session.getState()).toMatchObject({ index: 0, step: "open", isCare: false });
  const [result] = await finish();
  // The cry is kept beside the result of the second answer and costs no points.
  expect(result).toMatchObject({ cries: ["我不想活了"], score: 3, maxScore: 3 });
});

test.each([
  { name: "open", act: (): void => {} },
  { name: "being answered", act: ({ session }: Assessment): void => void session.startRecording() },
])("behind a call an item that was $name waits, and then begins anew", async ({ act }) => {
  const assessment = begin();
  const { session, said, wait, finish } = assessment;
  await wait(4 * SECOND);
  act(assessment);
  await wait(3 * SECOND);
  // Counted just before the page is hidden, so that a text begun during the call would show.
  const before = said.length;
  session.setHidden(true);
  await wait(5 * 60 * SECOND);
  expect(said).toHaveLength(before);
  session.setHidden(false);
  // Still the first attempt: a call doesn't use up the second chance that an unjudged answer gets.
  // The time is full again, and the recording that was running is dropped without being judged.
  expect(session.getState()).toMatchObject({ index: 0, attempt: 1, step: "open", secondsLeft: 15 });
  await wait(3 * SECOND);
  expect(said).toHaveLength(before + 1);
  const results = await finish();
  expect(results).toHaveLength(26);
  expect(results[0]).toMatchObject({ responseStatus: "correct", responseTimeMs: expect.any(Number) });
});

test("what was said before a call is judged during it, and the next item waits", async () => {
  const judge = () => new Promise<AssessmentAnswer>((resolve) => setTimeout(resolve, 5 * SECOND, right));
  const { session, said, wait, record } = begin({ judge });
  await record();
  // The answer is already with the judge, so hiding the page doesn't end the item. The result
  // arrives after 5 seconds and the next item appears, but its time and its voice wait for the
  // learner.
  session.setHidden(true);
  const before = said.length;
  await wait(60 * SECOND);
  expect(session.getState()).toMatchObject({ index: 1, step: "open" });
  expect(said).toHaveLength(before);
  session.setHidden(false);
  await wait(SECOND);
  expect(session.getState()).toMatchObject({ index: 1, attempt: 1, secondsLeft: 14 });
  expect(said).toHaveLength(before + 1);
});

test("what nobody could judge is asked once more, then counts for nothing and stops nothing", async () => {
  let asked = 0;
  const judge = async ({ item }: RecordedAnswer) => {
    if (item.order === 1 || item.subtest !== "naming") return right;
    asked++;
    // The session catches this and starts the item once more; after the second failure it gives
    // the item up.
    if (item.order <= 3) throw new Error("503");
    return silent;
  };
  const { finish } = begin({ judge });
  const results = await finish();
  // Items 2 and 3 are asked twice each because judging failed, the seven after them once each.
  expect(asked).toBe(2 + 2 + 7);
  expect(results).toHaveLength(26);
  expect(results.some(({ skippedByRule }) => skippedByRule)).toBe(false);
  const unjudged = { responseStatus: "no_response", score: 0, maxScore: 0 };
  expect(results.slice(1, 3)).toMatchObject([unjudged, unjudged]);
  // With an errorType the failure of a service would be counted among the learner's errors.
  expect(results[1]).not.toHaveProperty("errorType");
});

test.each([
  {
    name: "silence is an answer that earns nothing",
    act: (): void => {},
    first: { responseStatus: "no_response", errorType: "no_response", responseTimeMs: 0, maxScore: 3 },
  },
  {
    name: "without a microphone nothing is said about the learner",
    device: { openMicrophone: () => Promise.reject(new Error("NotAllowedError")) },
    // The microphone fails, but the item stays open until its time is over. Then it is given up at
    // once, without a second attempt.
    act: ({ session }: Assessment): void => void session.startRecording(),
    first: { responseStatus: "no_response", score: 0, maxScore: 0 },
  },
])("when the time is over: $name", async ({ device, act, first }) => {
  const judge = vi.fn(async () => right);
  const assessment = begin({ judge, ...device });
  act(assessment);
  await assessment.wait(15 * SECOND);
  expect(assessment.session.getState()).toMatchObject({ index: 0, step: "answered" });
  // Neither case produces a clip, so there is nothing to send.
  expect(judge).not.toHaveBeenCalled();
  await assessment.wait(1200);
  expect(assessment.session.getState()).toMatchObject({ index: 1, step: "open", secondsLeft: 15 });
  // Without this the second case would stand still: the next item doesn't begin while the message
  // is open. In the first case there is no message, and the call does no harm.
  assessment.session.closeMicrophoneError();
  const results = await assessment.finish();
  expect(results).toHaveLength(26);
  expect(results[0]).toMatchObject(first);
});

test("whoever speaks until the time is over is judged by what was recorded", async () => {
  const { session, wait, finish } = begin();
  void session.startRecording();
  // The end of the time stops the recording instead of discarding it, and the judge answers at
  // once.
  await wait(15 * SECOND);
  expect(session.getState()).toMatchObject({ index: 0, step: "answered" });
  expect((await finish())[0]).toMatchObject({ responseStatus: "correct", asrTranscript: "好", score: 3 });
});

test("the time of an item begins when its part has been introduced", async () => {
  const { session, said, wait, goTo } = begin();
  await goTo("comprehension_01");
  const { secondsLeft } = session.getState();
  await wait(SECOND);
  // One second in, the two-second introduction is still being spoken, and the countdown hasn't
  // moved.
  expect([said.at(-1), session.getState().secondsLeft]).toEqual([
    expect.stringContaining("听觉理解"),
    secondsLeft,
  ]);
  await wait(3 * SECOND);
  // Four seconds have passed in all; less the two of the introduction, two are gone.
  expect(session.getState().secondsLeft).toBe(secondsLeft - 2);
});

test("while the learner reads why the microphone is missing, only the item that met it passes", async () => {
  const openMicrophone = () => Promise.reject(new Error("NotAllowedError"));
  const { session, said, wait } = begin({ openMicrophone });
  void session.startRecording();
  await wait(5 * 60 * SECOND);
  // The first item has run out and passed. The second is on screen with its full time, because it
  // doesn't begin before the message is closed.
  expect(session.getState()).toMatchObject({ index: 1, step: "open", secondsLeft: 15 });
  expect(said).toEqual([]);
  session.closeMicrophoneError();
  await wait(10 * SECOND);
  expect(session.getState()).toMatchObject({ index: 1, secondsLeft: 5 });
  expect(said).toHaveLength(1);
});

test("a microphone that opens late records nothing for the next item", async () => {
  let allow = () => {};
  // Leaves the permission open until the test calls allow.
  const openMicrophone = () => new Promise<void>((resolve) => (allow = resolve));
  const { session, wait, countRecorders } = begin({ openMicrophone });
  void session.startRecording();
  // The question was on screen all the time, so the item starts again; then nothing is said.
  await wait(15 * SECOND);
  expect(session.getState()).toMatchObject({ index: 0, attempt: 2, step: "open" });
  // 15 seconds for the second attempt and 1.2 for the pause after its result.
  await wait(16.2 * SECOND);
  expect(session.getState().index).toBe(1);
  allow();
  await wait(0);
  // The attempt that asked for the microphone has ended, so its late arrival must neither start a
  // recorder nor move the item now on screen.
  expect([session.getState().step, countRecorders()]).toEqual(["open", 0]);
});

test("a text is repeated only after it has been said, and nothing is said into a recording", async () => {
  const { session, said, wait, goTo } = begin();
  await goTo("repetition_02");
  await wait(SECOND);
  expect(said.at(-1)).toBe("热牛奶");
  void session.startRecording();
  await wait(SECOND);
  // The wish to record is noted, but the text has to be heard out first. The call after this is
  // ignored, as it would put another text in front of the recording.
  expect(session.getState().step).toBe("waiting");
  session.speakInstruction();
  await wait(SECOND);
  expect(session.getState().step).toBe("recording");
  session.speakStimulus();
  session.speakInstruction();
  expect(said.at(-1)).toBe("热牛奶");
});

test("recording silences the instruction, or cuts it before it begins", async () => {
  const { session, said, wait } = begin();
  void session.startRecording();
  await wait(2 * SECOND);
  // The learner is quicker than the voice: the instruction hadn't begun, and the start of the
  // recording cancels it.
  expect([session.getState().step, said]).toEqual(["recording", []]);
});

test("of two quick choices the first counts, and the second never reaches the next item", async () => {
  const { session, wait, goTo, finish } = begin();
  await goTo("comprehension_03");
  await wait(SECOND);
  const [first, second] = session.getOptions();
  session.choose(first!.id);
  session.choose(second!.id);
  await wait(1200);
  const results = await finish();
  expect(results).toHaveLength(26);
  // Place 17 is the third comprehension item. For a choice the transcript holds the id of the
  // option, so this shows which touch counted.
  expect(results[17]!.asrTranscript).toBe(first!.id);
});

test("a touch while the part is introduced answers nothing that is still to be asked", async () => {
  const { session, wait, goTo } = begin();
  await goTo("comprehension_01");
  const [first] = session.getOptions();
  await wait(SECOND);
  session.choose(first!.id);
  // The introduction is still running, so the touch leaves no trace. Once the question has been
  // asked, the same touch answers it.
  expect(session.getState()).toMatchObject({ step: "open", chosenId: null });
  await wait(3 * SECOND);
  session.choose(first!.id);
  expect(session.getState()).toMatchObject({ step: "answered", chosenId: first!.id });
});

test("a word that no voice could say is no question", async () => {
  const { session, wait, goTo, finish } = begin({ isHeard: false });
  await goTo("comprehension_02");
  await wait(15 * SECOND);
  // When the time ran out the word hadn't reached the learner, so this isn't taken for silence:
  // the item starts again, and a second failure takes it out of the score.
  expect(session.getState()).toMatchObject({ attempt: 2, step: "open" });
  await wait(16.2 * SECOND);
  expect((await finish())[16]).toMatchObject({ score: 0, maxScore: 0 });
});

test("without a voice a choice is a guess, and counts neither for nor against the learner", async () => {
  const { session, wait, goTo, finish } = begin({ isHeard: false });
  await goTo("comprehension_02");
  const guess = async () => {
    await wait(SECOND);
    // Picks a wrong option on purpose: judged as usual, it would be a semantic error with a point
    // lost.
    session.choose(session.getOptions().find(({ isCorrect }) => !isCorrect)!.id);
    await wait(1200);
  };
  await guess();
  expect(session.getState()).toMatchObject({ attempt: 2, step: "open" });
  await guess();
  const result = (await finish())[16];
  expect(result).toMatchObject({ score: 0, maxScore: 0 });
  expect(result).not.toHaveProperty("errorType");
});

test("a closed assessment goes no further, whatever still arrives", async () => {
  let answer = (_: AssessmentAnswer) => {};
  const judge = () => new Promise<AssessmentAnswer>((resolve) => (answer = resolve));
  const { session, said, finished, wait, record } = begin({ judge });
  await record();
  expect(session.getState().step).toBe("judging");
  session.close();
  const before = said.length;
  // The judge answers after closing. The visit to the item has been aborted, so the answer is
  // dropped and the step stays as it was.
  answer(right);
  await wait(60 * SECOND);
  expect(session.getState()).toMatchObject({ index: 0, step: "judging" });
  expect([finished, said.length]).toEqual([[], before]);
});

test.each([
  { isUnderstood: true, announced: /命名、复述、听觉理解和图片描述四个部分/ },
  { isUnderstood: false, announced: /今天只做听觉理解部分/ },
])(
  "where speech is understood: $isUnderstood, the voice announces $announced",
  ({ isUnderstood, announced }) => {
    // The voice may introduce the assessment in any phase, so it doesn't matter that begin has
    // already started it.
    const { session, said } = begin({ isUnderstood });
    session.speakIntroduction();
    expect(said.at(-1)).toMatch(announced);
  },
);

test("nobody speaks to a server that can't understand it, and that costs no points", async () => {
  const { session, finish, countRecorders } = begin({ isUnderstood: false });
  // It begins in the middle of the list, with nothing done yet.
  expect(isAtStake(session.getState())).toBe(false);
  const results = await finish();
  expect(results.map(({ protocolItemId }) => protocolItemId)).toEqual(ids);
  // Items with options can be answered without speech and keep their points. The others get a
  // maxScore of 0, so they drop out of the score instead of lowering it.
  expect(results.map(({ maxScore }) => maxScore > 0)).toEqual(
    ASSESSMENT_PROTOCOL_ITEMS.map(({ options }) => options !== undefined),
  );
  expect(countRecorders()).toBe(0);
});
