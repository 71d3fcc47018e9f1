// @vitest-environment node
import { expect, test, vi } from "vitest";
import type { SpeechEvaluation } from "@/speech";
import { splitFable } from "./sentences";
import { createStorySession } from "./session";

// Each row runs through all of splitFable: markup off, quotation marks curled, then cut at the
// marks. The dot in "ok." is none of 。！？, so nothing matches and the whole text becomes one
// sentence. The heading row has a question mark of its own and would yield a sentence if it
// weren't removed first.
test.each([
  {
    name: "each mark ends a sentence",
    fable: " 乌鸦渴了。\n瓶口太小！怎么办？",
    texts: ["乌鸦渴了。", "瓶口太小！", "怎么办？"],
  },
  { name: "a text without a mark is one sentence", fable: " 乌鸦喝水, ok. ", texts: ["乌鸦喝水, ok."] },
  { name: "what follows the last mark is left out", fable: "乌鸦渴了。它看", texts: ["乌鸦渴了。"] },
  { name: "white space is no story", fable: " \n ", texts: [] },
  {
    name: "closing quotation marks stay with their sentence",
    fable: "乌鸦说：“我渴了！”它飞走了。「點解呀？」佢問：『邊個講「唔得」？』",
    texts: ["乌鸦说：“我渴了！”", "它飞走了。", "「點解呀？」", "佢問：『邊個講「唔得」？』"],
  },
  {
    name: "straight quotation marks, too",
    fable: '他说："我渴了。"他走了。',
    texts: ["他说：“我渴了。”", "他走了。"],
  },
  { name: "several marks end one sentence", fable: "水呢？！没有了。", texts: ["水呢？！", "没有了。"] },
  { name: "a heading is no sentence", fable: "# 谁最聪明？\n\n乌鸦渴了。", texts: ["乌鸦渴了。"] },
  { name: "nor is a title in bold", fable: "**乌鸦喝水**\n乌鸦渴了。", texts: ["乌鸦渴了。"] },
  { name: "nor one above an empty line", fable: "乌鸦喝水\n\n乌鸦渴了。", texts: ["乌鸦渴了。"] },
  { name: "nor one in title marks", fable: "《乌鸦喝水》\n\n乌鸦渴了。", texts: ["乌鸦渴了。"] },
  {
    name: "bold words are only words",
    fable: "乌鸦渴了。\n\n**办法总比困难多。**",
    texts: ["乌鸦渴了。", "办法总比困难多。"],
  },
])("$name", ({ fable, texts }) => {
  // Numbering comes after the empty runs are dropped, so the ids have no gaps and equal the index.
  expect(splitFable(fable)).toEqual(texts.map((text, id) => ({ id, text })));
});

const clip = new Blob(["sound"]);
/**
 * Returns a function, to be called when the judgement is due. Only the accuracy varies: 80
 * together with 70 and 90 is weighed to the 79 that the tests below expect.
 */
const scored = (accuracy: number, isUnjudged?: true) => () =>
  ({ accuracy, fluency: 70, completeness: 90, feedback: "说得清楚", isUnjudged }) as SpeechEvaluation;

/** A judgement that arrives when the test says so. */
function lateScore(accuracy: number) {
  let arrive = () => {};
  // A promise runs its executor at once, so arrive already is the real resolve when it is returned
  // below.
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  return { answer: () => arrived.then(scored(accuracy)), arrive };
}

/**
 * Opens a session with its services replaced and waits for the first story. Answers are dealt in
 * the order in which evaluate is called, whatever the sentence.
 */
async function openStory(answers: (() => SpeechEvaluation | Promise<SpeechEvaluation>)[]) {
  // The clock stands still until waitSeconds moves it, which makes the durations exact.
  let now = 0;
  const keep = vi.fn();
  const save = vi.fn();
  const owner = { id: "1", username: "mei" };
  // Two sentences, with ids 0 and 1, then a story of one. The third load finds the list empty and
  // gets the failure message.
  const fables = ["乌鸦渴了。瓶口太小！", "龟兔赛跑。"];
  const session = createStorySession("cantonese", {
    now: () => now,
    getUser: () => owner,
    write: async () => fables.shift() ?? "網絡連接錯誤，請檢查您的設定。",
    evaluate: async () => answers.shift()!(),
    begin: () => ({ keep, save, drop() {} }),
  });
  const close = session.attach();
  // attach doesn't return the promise of its load, so the step is the only sign that the story is
  // there.
  await vi.waitFor(() => expect(session.getState().step).toBe("reading"));
  const waitSeconds = (seconds: number) => {
    now += seconds * 1000;
  };
  return { session, close, keep, save, owner, waitSeconds };
}

test("a finished story is saved once, with the sentences that were scored", async () => {
  const { session, close, keep, save, owner, waitSeconds } = await openStory([scored(20), scored(80)]);
  // Without a score finishing does nothing, and the step stays "reading".
  session.finishStory();
  expect(session.getState().step).toBe("reading");
  await session.scoreStorySentence(1, clip);
  await session.scoreStorySentence(1, clip);
  // 42.4 seconds are rounded to 42 in the state and in the record.
  waitSeconds(42.4);
  session.finishStory();
  // Closing tries to save again, but sentence 1 is already among the saved ids.
  close();
  expect(session.getState()).toMatchObject({ step: "finished", seconds: 42 });
  const means = { totalScore: 79, accuracy: 80, fluency: 70, completeness: 90 };
  const items = [{ word: "瓶口太小！", pinyin: "", score: 79, fluency: 70 }];
  // keep has run after each judgement. Only its last call carries the second reading, which
  // replaced the one with accuracy 20.
  expect(keep).toHaveBeenLastCalledWith({ record: expect.objectContaining({ ...means, items }) }, owner);
  expect(save.mock.calls).toEqual([[{ module: "寓言故事", ...means, durationSeconds: 42, items }, owner]]);
});

// Sentence 0 is still being judged when the story changes. Its answer then finds another story in
// place and is dropped, although the new story also has a sentence with id 0.
test("whoever changes the story keeps what was scored, and a late score reaches neither story", async () => {
  const late = lateScore(100);
  const { session, close, save } = await openStory([late.answer, scored(80)]);
  const judging = session.scoreStorySentence(0, clip);
  await session.scoreStorySentence(1, clip);
  await session.loadStoryFable();
  late.arrive();
  await judging;
  expect(session.getState().sentences).toEqual([{ id: 0, text: "龟兔赛跑。" }]);
  // Nothing was read in the second story, so neither this load nor the closing adds a record to
  // the one saved before.
  await session.loadStoryFable();
  expect(session.getState()).toMatchObject({ sentences: [], failure: "網絡連接錯誤，請檢查您的設定。" });
  close();
  expect(save).toHaveBeenCalledOnce();
  expect(save).toHaveBeenCalledWith(
    expect.objectContaining({ items: [expect.objectContaining({ word: "瓶口太小！" })] }),
    expect.anything(),
  );
});

// Both readings are of one sentence, and each judging leaves its own symbol there. The second
// symbol replaces the first, so the late accuracy of 0 can't overwrite the 80.
test("of two readings the later one counts, whichever judgement comes first", async () => {
  const first = lateScore(0);
  const { session } = await openStory([first.answer, scored(80)]);
  const judging = session.scoreStorySentence(0, clip);
  await session.scoreStorySentence(0, clip);
  first.arrive();
  await judging;
  expect(session.getState().sentences[0]).toMatchObject({ accuracy: 80, judging: undefined });
});

// There are two ways to go unjudged: an answer marked isUnjudged, whose accuracy of 5 must not
// count, and a rejected call.
test("what nobody could judge is kept once, without a score", async () => {
  const { session, close, save } = await openStory([
    scored(5, true),
    () => Promise.reject(new Error("no connection")),
  ]);
  for (const id of [0, 1]) await session.scoreStorySentence(id, clip);
  expect(session.getState().sentences).toMatchObject([{ judging: "failed" }, { judging: "failed" }]);
  expect(session.getState().sentences.some(({ score }) => score !== undefined)).toBe(false);
  session.saveScores();
  close();
  // Closing starts a new story record but leaves the state alone, so the sentences can still be
  // read here.
  const items = session
    .getState()
    .sentences.slice(0, 2)
    .map(({ text }) => ({ word: text, pinyin: "" }));
  expect(save).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ totalScore: 0, items }),
    expect.anything(),
  );
});

// The first answer is both unjudged and a cry. The cry is looked at first, hence "care" and not
// "failed".
test("a cry for help in place of a sentence is kept without a score, and may be followed by the sentence", async () => {
  const { session, close, save } = await openStory([
    () => ({ ...scored(5, true)(), cry: "我唔想活喇" }),
    scored(80),
  ]);
  await session.scoreStorySentence(0, clip);
  expect(session.getState().sentences[0]).toMatchObject({ judging: "care", needsCare: true });
  await session.scoreStorySentence(0, clip);
  close();
  // Scored items come before the cries, whatever the order in which they were spoken, and one
  // record holds both.
  const items = [
    { word: "乌鸦渴了。", pinyin: "", score: 79, fluency: 70 },
    { word: "乌鸦渴了。", pinyin: "", userResponse: "我唔想活喇" },
  ];
  expect(save).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ items }), expect.anything());
});
