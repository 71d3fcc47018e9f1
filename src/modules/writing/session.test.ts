/*
 * Drives a writing session through its public methods, with judge, clock, storage and log replaced
 * by local functions. An answer goes through write, then submit, then goOn, and the tests look at
 * the state in between and at the records handed to save. They cover what is saved and when, whom
 * it belongs to, and what becomes of answers that come late, get no score or cry for help.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RunningTraining, TrainingRecordInput } from "@/core";
import type { WritingEvaluation } from "@/speech";
import { judgeWriting } from "./judging";
import { createWritingSession, type WritingSession } from "./session";

// A mock is itself a function, and Vitest calls a function returned from beforeEach as clean-up;
// void keeps it from being returned.
beforeEach(() => void vi.spyOn(console, "error").mockReturnValue());
afterEach(() => void vi.restoreAllMocks());

/** A learner on the writing page; each answer takes ten seconds. */
function openPage(scores: readonly (number | "unjudged")[] = []) {
  const queue = [...scores];
  const saved: TrainingRecordInput[] = [];
  const kept: Parameters<RunningTraining["keep"]>[0][] = [];
  const logged: string[] = [];
  let time = 0;
  const session = createWritingSession("COPY", "mandarin", {
    now: () => time,
    // The clock moves before the judge may throw, so an unjudged attempt takes its ten seconds
    // too. An empty queue also throws, which makes every answer of a page opened without scores
    // unjudged.
    judge: async () => {
      time += 10_000;
      const score = queue.shift();
      if (typeof score !== "number") throw new Error("503");
      return { score, hint: "很好" };
    },
    begin: () => ({
      keep: (work) => void kept.push(work),
      save: (record) => void saved.push(record),
      drop() {},
    }),
    log: (_id, type) => void logged.push(type) as never,
  });
  const close = session.attach();
  // Writes the stimulus itself, but the score comes from the queue whatever the text is.
  const answer = async () => {
    session.write(session.getState().items[session.getState().index]!.stimulus);
    await session.submit();
  };
  return { session, saved, kept, logged, answer, close };
}

async function finish({ session, answer }: ReturnType<typeof openPage>) {
  // Ends even when nothing can be judged, since goOn leaves an unjudged item behind.
  while (session.getState().step !== "finished") {
    await answer();
    session.goOn();
  }
}

test("a session that went well stands in the history and leads to the next level", async () => {
  // 79.6 is stored as 80 and so passes. The total is 450 / 5 = 90, and five answers of ten seconds
  // make the 50 seconds expected below.
  const page = openPage([90, 90, 90.4, 79.6, 100]);
  const texts = page.session.getState().items.map(({ stimulus }) => stimulus);
  await finish(page);
  const passed = { attempts: 1, passed: true, firstAttemptPass: true };
  expect(page.saved).toMatchObject([
    {
      module: "抄写训练",
      totalScore: 90,
      difficultyLevel: 1,
      durationSeconds: 50,
      items: [90, 90, 90, 80, 100].map((score, place) => ({ target: texts[place], score, ...passed })),
    },
  ]);
  // The device has it after each answer, in case the page is killed.
  expect(page.kept.at(-1)).toEqual({ record: page.saved[0] });
  // One for each judged answer, the last one equal to the record that is saved in the end.
  expect(page.kept).toHaveLength(5);
  expect(page.session.getState()).toMatchObject({ level: 1, suggestedLevel: 2 });

  page.session.practiseAgain();
  expect(page.session.getState()).toMatchObject({ level: 2, index: 0, results: [], step: "writing" });
  page.close();
  // The second session was closed without an answer, so it adds a start and an end to the log but
  // no record.
  expect(page.saved).toHaveLength(1);
  expect(page.logged).toEqual(["session_start", "session_end", "session_start", "session_end"]);
});

test("what nobody could judge counts for nothing, and may be tried again or left", async () => {
  // The first item fails once and gets 60 at the second try; the second item fails and is left.
  // That makes four results, 330 / 4 = 82.5, saved as 83.
  const page = openPage(["unjudged", 60, "unjudged", 90, 90, 90]);
  await page.answer();
  expect(page.session.getState()).toMatchObject({ step: "writing", isUnjudged: true, results: [] });
  expect(page.session.getState().answer).not.toBe("");
  await finish(page);
  expect(page.saved).toMatchObject([{ totalScore: 83, items: [{ score: 60 }, {}, {}, {}] }]);
});

test("a session without any score saves nothing", async () => {
  const page = openPage();
  await finish(page);
  page.close();
  expect(page.saved).toEqual([]);
});

test.each([
  {
    name: "another kind of writing",
    leave: ({ session }: ReturnType<typeof openPage>) => session.changeType("FREE"),
  },
  { name: "another level", leave: ({ session }: ReturnType<typeof openPage>) => session.chooseLevel(3) },
  { name: "a closed page", leave: ({ close }: ReturnType<typeof openPage>) => close() },
])("$name keeps what was judged so far, once", async ({ leave }) => {
  const page = openPage([90, 70]);
  await page.answer();
  page.session.goOn();
  await page.answer();
  leave(page);
  // Saving again and closing after the leave must add no second record.
  page.session.saveResults();
  page.close();
  expect(page.saved).toMatchObject([
    { module: "抄写训练", totalScore: 80, difficultyLevel: 1, durationSeconds: 20 },
  ]);
});

test("a page that the browser put away and brought back saves only what is new", async () => {
  const page = openPage([90, 90, 50, 50, 50]);
  await page.answer();
  page.session.goOn();
  await page.answer();
  page.session.saveResults();
  page.session.goOn();
  await finish(page);
  // The second record holds the three new answers alone, with their own mean of 50, while the
  // state still shows all five.
  expect(page.saved.map(({ items, totalScore }) => [items.length, totalScore])).toEqual([
    [2, 90],
    [3, 50],
  ]);
  expect(page.session.getState().results).toHaveLength(5);
});

test("a session belongs to whoever began it, though somebody else is signed in by its end", async () => {
  const [mei, lan] = [
    { id: "1", username: "mei" },
    { id: "2", username: "lan" },
  ];
  let user = mei;
  const save = vi.fn();
  const judge = async () => ({ score: 90 });
  const session = createWritingSession("FREE", "mandarin", {
    judge,
    begin: () => ({ keep() {}, save, drop() {} }),
    getUser: () => user,
  });
  session.write("苹果");
  await session.submit();
  // The account changes between the judgement and the saving; the record must still go to the
  // first user.
  user = lan!;
  session.saveResults();
  expect(save).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ module: "书写表达" }), mei);
});

test.each([
  { name: "the next item", move: (session: WritingSession) => session.goOn() },
  {
    name: "another kind of writing",
    move: (session: WritingSession) => session.changeType("DICTATION"),
  },
])("a judgement that comes after $name is dropped", async ({ move }) => {
  // The promise runs its executor at once, so this placeholder is replaced before anybody calls
  // it, and the test decides when the judgement arrives.
  let answer = (_: WritingEvaluation) => {};
  const late = new Promise<WritingEvaluation>((resolve) => {
    answer = resolve;
  });
  const session = createWritingSession("COPY", "cantonese", { judge: () => late });
  session.write("水");
  // Not awaited here: the judgement is still pending, and waiting for it would block the test.
  const submitted = session.submit();
  expect(session.getState().step).toBe("judging");
  move(session);
  const moved = session.getState();
  answer({ score: 100 });
  await submitted;
  // Compares identity, not content: a late judgement must not even produce a new state object.
  expect(session.getState()).toBe(moved);
  expect(moved).toMatchObject({ step: "writing", answer: "", results: [] });
});

test("dictated texts are spoken by themselves once the learner has gone on from the first", async () => {
  const { session, answer } = openPage([90]);
  session.changeType("DICTATION");
  // Still the first item of the new session, so nothing may be spoken unasked.
  expect(session.getState().speaksAtOnce).toBe(false);
  await answer();
  session.goOn();
  expect(session.getState().speaksAtOnce).toBe(true);
});

test("a cry for help is kept as it was written, and counts in no figure", async () => {
  const saved: TrainingRecordInput[] = [];
  const scores = [null, 90];
  const session = createWritingSession("FREE", "mandarin", {
    judge: async () => ({ score: scores.shift() ?? null, hint: "" }),
    begin: () => ({ keep() {}, save: (record) => void saved.push(record), drop() {} }),
    log: () => undefined as never,
  });
  for (const answer of ["我想自杀", "晴天"]) {
    session.write(answer);
    await session.submit();
    session.goOn();
  }
  session.saveResults();
  // The total is 90 and not 45: a null score is left out, not counted as zero.
  expect(saved).toMatchObject([{ totalScore: 90, items: [{ userResponse: "我想自杀" }, { score: 90 }] }]);
  // Needs its own check, because toMatchObject ignores keys that it wasn't told about.
  expect(saved[0]!.items[0]).not.toHaveProperty("score");
});

test("own words that nobody can judge lead on and are kept without a score; a cry for help is answered first", async () => {
  const saved: TrainingRecordInput[] = [];
  const session = createWritingSession("FREE", "mandarin", {
    // The real judge with a service that always fails: ordinary free answers reject, while a cry
    // for help returns its notice before the service is called.
    judge: (item, answer, language) =>
      judgeWriting(item, answer, language, () => Promise.reject(new Error("no such service"))),
    begin: () => ({ keep() {}, save: (record) => void saved.push(record), drop() {} }),
  });
  const handIn = async (answer: string) => {
    session.write(answer);
    await session.handInUnjudged();
    return session.getState();
  };
  expect(await handIn("今天晴天")).toMatchObject({ index: 1, answer: "" });
  // The index stays at 1, so that the notice can be read. Handing in the same words once more then
  // leads on to 2.
  expect(await handIn("我想自杀")).toMatchObject({ index: 1, evaluation: { score: null } });
  expect(await handIn("我想自杀")).toMatchObject({ index: 2 });
  // The same words may answer two questions.
  await handIn("春天");
  await handIn("春天");
  session.saveResults();
  expect(saved[0]!.items.map(({ userResponse, score }) => [userResponse, score])).toEqual([
    ["今天晴天", undefined],
    ["我想自杀", undefined],
    ["春天", undefined],
    ["春天", undefined],
  ]);
});
