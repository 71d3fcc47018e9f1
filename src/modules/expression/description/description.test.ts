import { describe, expect, test, vi } from "vitest";
import {
  type DescriptionSet,
  finishScene,
  goToScene,
  keepUnscored,
  leaveScene,
  openSet,
} from "./descriptionSet";
import { pickEncouragement } from "./encouragements";
import { type DescriptionEvaluation, evaluateDescription, judgeByGuide, weighScores } from "./evaluation";
import { pickSceneItemIds, resolveScenes } from "./picker";
import { buildRecord, countUnjudged, tallyErrors } from "./results";

/**
 * Starts from a guide's judgement to get a complete evaluation, then lays the given fields over
 * it. Without a score it is judged as 0.
 */
const scored = (evaluation: Partial<DescriptionEvaluation>): DescriptionEvaluation => ({
  ...judgeByGuide(evaluation.score ?? 0),
  ...evaluation,
});

/** A set of scenes 1 to 5, done with these scores. */
function finishSet(evaluations: readonly DescriptionEvaluation[], attempts = 1): DescriptionSet {
  // Five scenes are opened whatever the number of evaluations, so a shorter list leaves the set
  // unfinished and an empty one leaves it at index 0. The attempts hold for each scene alike.
  const opened = openSet("set", 1, ["1", "2", "3", "4", "5"]);
  return evaluations.reduce((set, evaluation) => finishScene(set, evaluation, attempts, "cantonese"), opened);
}

describe("the scenes of a set", () => {
  test.each([
    { level: 1, count: undefined, picked: 5 },
    { level: 3, count: 40, picked: 28 },
    { level: 3, count: 0, picked: 0 },
    { level: 6, count: undefined, picked: 0 },
  ])("level $level gives $picked different ones when asked for $count", ({ level, count, picked }) => {
    // Counting a Set of the ids makes a repeated scene show up as too small a number. A request
    // for 40 on level 3 ends at 28, and level 6 yields nothing.
    const ids = pickSceneItemIds(level, count);
    expect(new Set(ids).size).toBe(picked);
    // This holds for an empty list as well, so the two rows that pick 0 rest on the count above.
    expect(resolveScenes(level, ids).every((scene) => scene.level === level)).toBe(true);
  });

  test.each([
    { name: "as the guide ordered them, from any level", ids: ["45", "999", "7"], found: [45, 7] },
    { name: "twice when named twice", ids: ["5", "5"], found: [5, 5] },
    { name: "none when the room names only unknown ones", ids: ["101"], found: [] },
  ])("$name", ({ ids, found }) => {
    // Level 2 is passed in each row, yet scenes 45 and 7 come back in the order named. An unknown
    // id drops out without leaving a gap.
    expect(resolveScenes(2, ids).map(({ id }) => id)).toEqual(found);
  });

  test.each([
    { asked: undefined, index: 1 },
    { asked: 7, index: 4 },
    { asked: -2, index: 0 },
  ])("going to $asked leads to place $index", ({ asked, index }) => {
    // The set stands at index 0 of 5 scenes. No index means 0 + 1, 7 is cut to the last index 4,
    // and -2 is raised to 0.
    expect(goToScene(finishSet([]), asked).index).toBe(index);
  });
});

describe("scores", () => {
  test("accuracy, fluency and completeness weigh 5, 3 and 2", () => {
    // 90 × 0.5 + 70 × 0.3 + 55 × 0.2 = 45 + 21 + 11 = 77.
    expect(weighScores({ accuracy: 90, fluency: 70, completeness: 55 })).toBe(77);
  });

  test.each([
    { score: 80, attempts: 1, isFirstPass: true },
    { score: 79, attempts: 1, isFirstPass: false },
    { score: 85, attempts: 2, isFirstPass: false },
  ])(
    "$score after $attempts recordings: passed at once is $isFirstPass",
    ({ score, attempts, isFirstPass }) => {
      // A first pass needs both a score of at least 80 and a single recording, so 85 on the second
      // recording is none.
      expect(finishSet([scored({ score })], attempts).results).toMatchObject([{ score, isFirstPass }]);
    },
  );

  test("errors are told by their number, equal ones in the order of their appearance", () => {
    // Attention comes first with 3. Lexical and phonemic tie at 2, and lexical leads because it
    // turned up in the earlier result. The third evaluation adds nothing.
    const { results } = finishSet([
      scored({ lexicalErrors: 2 }),
      scored({ pronunciationErrors: 2, attentionErrors: 3 }),
      scored({ lexicalErrors: 0 }),
    ]);
    expect(tallyErrors(results)).toEqual([
      { kind: "attention", total: 3 },
      { kind: "lexical", total: 2 },
      { kind: "phonemic", total: 2 },
    ]);
  });

  test.each([
    { scores: [100, 100, 100, 100, 100], stored: 98 },
    { scores: [0, 0, 0, 0, 0], stored: 5 },
  ])("a set of $scores.0 is stored as $stored", ({ scores, stored }) => {
    // The times are overwritten to make the duration predictable: 75,400 milliseconds are stored
    // as 75 seconds. Means of 100 and 0 are stored as 98 and 5.
    const set = { ...finishSet(scores.map(judgeByGuide)), startedAt: 1_000, finishedAt: 76_400 };
    expect(buildRecord(set, "cantonese")).toMatchObject({
      module: "功能性敘述",
      ...{ totalScore: stored, accuracy: stored, fluency: stored, completeness: stored },
      durationSeconds: 75,
      errorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
      items: set.results,
    });
  });
});

test("in research mode the recording is kept, and a full store doesn't cost the learner the score", async () => {
  // Keeps the expected warning out of the test output and lets it be checked below. It is restored
  // at the end so that later tests get the real console.
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // The store refuses the recording, and the evaluation must resolve all the same.
  const saveStandaloneRecording = vi.fn().mockRejectedValue(new Error("full"));
  const evaluateSpeechDetailed = vi.fn().mockResolvedValue({ accuracy: 82, fluency: 70, completeness: 85 });
  const description = {
    sceneId: 106,
    target: "爷爷在看书",
    language: "mandarin",
    level: 2,
    sessionId: "s",
  } as const;
  const recording = new Blob(["voice"], { type: "audio/mp4" });
  const services = {
    evaluateSpeechDetailed,
    saveStandaloneRecording,
    isResearchMode: () => true,
    getCurrentUser: () => null,
  };
  // Both calls hand in the same Blob. The store is asked once for the two, even though that one
  // attempt failed.
  const evaluation = await evaluateDescription({ ...description, recording }, services);
  // Handed in again it is the same sample.
  await evaluateDescription({ ...description, recording }, services);
  expect(saveStandaloneRecording).toHaveBeenCalledOnce();
  // 82 × 0.5 + 70 × 0.3 + 85 × 0.2 = 41 + 21 + 17 = 79. The service named no errors, and the
  // evaluation reports 0 lexical ones.
  expect(evaluation).toMatchObject({ score: 79, lexicalErrors: 0 });
  // The service gets the recording as base64 and its type from the Blob, beside the target
  // sentence.
  expect(evaluateSpeechDetailed).toHaveBeenCalledWith("爷爷在看书", btoa("voice"), "audio/mp4", {
    lang: "mandarin",
  });
  // The third argument describes the sample. With no user signed in, the patient is named
  // anonymous.
  expect(saveStandaloneRecording.mock.calls[0]?.[2]).toMatchObject({ patientId: "anonymous", difficulty: 2 });
  expect(warn).toHaveBeenCalledWith("[PictureDescription] Audio save failed:", expect.any(Error));
  warn.mockRestore();
});

test("a description that no service could judge has no score", async () => {
  // The answer carries figures as well, which would weigh to 5. It must end in a rejection and not
  // in that score.
  const unjudged = { accuracy: 5, fluency: 5, completeness: 5, isUnjudged: true };
  const judging = evaluateDescription(
    {
      recording: new Blob(["voice"]),
      ...{
        sceneId: 106,
        target: "爷爷在看书",
        language: "mandarin",
        level: 1,
        sessionId: "s",
      },
    },
    {
      evaluateSpeechDetailed: vi.fn().mockResolvedValue(unjudged),
      saveStandaloneRecording: vi.fn(),
      isResearchMode: () => false,
      getCurrentUser: () => null,
    },
  );
  await expect(judging).rejects.toThrow("no service could judge");
});

test("a scene that brought a cry for help stands in the record, without a score", () => {
  const opened = openSet("set", 1, ["1", "2"]);
  // Order matters: keepUnscored names the scene the set stands on, so it has to run before
  // leaveScene moves to the next.
  const left = leaveScene(keepUnscored(opened, { said: "我不想活了", needsCare: true }, "mandarin"));
  const cry = { word: opened.scenes[0]!.title, pinyin: "", userResponse: "我不想活了" };
  // With nothing judged the total is 0, unlike a set judged 0 throughout, which is stored as 5.
  expect(buildRecord(left, "mandarin")).toMatchObject({ totalScore: 0, items: [cry] });
  const done = finishScene(left, scored({ score: 80 }), 1, "mandarin");
  // The second scene was scored later but stands first: the record lists scored scenes before
  // those kept without a score.
  expect(buildRecord(done, "mandarin").items).toMatchObject([{ score: 80 }, cry]);
  expect([left, done].map(countUnjudged)).toEqual([1, 1]);
  // Described anew, the scene has its score.
  const again = finishScene(
    keepUnscored(opened, { said: "晚上", needsCare: false }, "mandarin"),
    scored({}),
    2,
    "mandarin",
  );
  // The same scene was first kept without a score and then finished. It no longer counts as
  // unjudged, even though its score is 0.
  expect(countUnjudged(again)).toBe(0);
});

/**
 * Runs one evaluation in which only the heard words, the error type and the question vary.
 * ATTEMPTED is declared further down, which works because it is read when a test calls this, after
 * the whole module has run.
 */
const describeGrandmaOnThePhone = (said: string, primaryType: string, question?: "reason" | "action") =>
  evaluateDescription(
    {
      recording: new Blob(["voice"]),
      ...{ sceneId: 21, target: "奶奶坐在沙发上开心地打电话", question },
      ...{ language: "mandarin", level: 2, sessionId: "s" },
    },
    {
      evaluateSpeechDetailed: vi.fn().mockResolvedValue({
        ...ATTEMPTED,
        feedback: "heard",
        errorAnalysis: { primaryType, actualOutput: said },
      }),
      saveStandaloneRecording: vi.fn(),
      isResearchMode: () => false,
      getCurrentUser: () => null,
    },
  );

test("who is asked what she does, and names another action, is judged", async () => {
  // The question about the action makes a wrong action a lexical error with accuracy 0, although
  // the service had called it phonemic. The feedback asks about the action again.
  expect(await describeGrandmaOnThePhone("扫地", "phonemic", "action")).toMatchObject({
    ...{ accuracy: 0, completeness: 0, lexicalErrors: 1, feedback: "听到你说的了。再看看图，是在做什么呢？" },
  });
});

test.each([
  { said: "因为天气好", type: "phonemic", found: { said: "因为天气好", needsCare: false } },
  // A recogniser's small words may be an answer, too.
  { said: "好的", type: "no_response", found: { said: "好的", needsCare: false } },
  { said: "她跑步累了", type: "phonemic", found: { said: "她跑步累了", needsCare: false } },
  { said: "电话，手机", type: "phonemic", found: { score: 64 } },
  { said: "不知道", type: "no_response", found: { score: 52 } },
  { said: "", type: "no_response", found: { score: 52 } },
])("after a question '$said' is $found", async ({ said, type, found }) => {
  // A reason that the picture sentence can't confirm comes back as the words said, without a
  // score. Words that fit the picture are still scored, and silence or not knowing keeps the
  // service's 52. The reported type alone doesn't settle it: no_response stands with both
  // outcomes.
  expect(await describeGrandmaOnThePhone(said, type, "reason")).toMatchObject(found);
});

/**
 * Weighs to 45 × 0.5 + 70 × 0.3 + 40 × 0.2 = 51.5, rounded to 52. A row that expects 52 therefore
 * expects the service's judgement to stand.
 */
const ATTEMPTED = {
  ...{ accuracy: 45, fluency: 70, completeness: 40 },
  ...{ pronunciationErrors: 1, lexicalErrors: 1, attentionErrors: 0 },
};
test.each([
  {
    name: "all in own words",
    said: "老太太跟人讲电话呢",
    score: 88,
    errors: [0, 0, 0],
    feedback: /主要的都说到了/,
  },
  { name: "a part", said: "电话，手机", score: 64, errors: [0, 0, 1], feedback: /多说一点/ },
  {
    name: "another action",
    said: "奶奶拿着手机在跑步",
    score: 33,
    errors: [0, 1, 0],
    feedback: /在做什么呢/,
  },
  { name: "the weather", said: "今天天气真不错", score: 21, errors: [0, 0, 1], feedback: /图里有谁/ },
  { name: "the stored sentence", primaryType: "correct", said: "奶奶打电话", score: 52 },
  { name: "nothing", primaryType: "no_response", said: "", score: 52 },
  { name: "no answer", primaryType: "no_response", said: "我不知道", score: 52 },
])("$name: $score", async (answer) => {
  // The defaults for errors and feedback are what the service itself reports, so a row that leaves
  // them out expects both unchanged.
  const { said, primaryType = "phonemic", score, errors = [1, 1, 0], feedback = /^heard$/ } = answer;
  // No question is passed, so even talk about the weather is scored here and not kept as an
  // unjudged answer.
  const evaluation = await describeGrandmaOnThePhone(said, primaryType);
  const [pronunciationErrors, lexicalErrors, attentionErrors] = errors;
  expect(evaluation).toMatchObject({ score, pronunciationErrors, lexicalErrors, attentionErrors });
  expect(evaluation).toHaveProperty("feedback", expect.stringMatching(feedback));
});

test.each<{ name: string; told: Partial<DescriptionEvaluation>; before?: number; said: RegExp; not: RegExp }>(
  [
    {
      name: "a good pronunciation",
      told: { isWellPronounced: true },
      said: /发音|標準/,
      not: /完整|进步|進步/,
    },
    { name: "a whole account", told: { isWhole: true }, said: /非常完整/, not: /发音|標準|进步|進步/ },
    { name: "a better try than before", told: {}, before: 60, said: /进步|進步/, not: /发音|標準|完整/ },
    {
      name: "one that is as good as before",
      told: {},
      before: 88,
      said: /出色/,
      not: /标准|標準|完整|进步|進步/,
    },
  ],
)("$name is praised for that alone", ({ told, before, said, not }) => {
  // Fixed places across the range replace chance, and both languages are tried, so an unfitting
  // praise has many openings to appear. A score of 90 after 60 is told as progress, while 90 after
  // 88 is not.
  const praises = (["mandarin", "cantonese"] as const).flatMap((lang) =>
    [0, 0.2, 0.4, 0.6, 0.8].map((place) =>
      pickEncouragement(scored({ score: 90, ...told }), lang, before, () => place),
    ),
  );
  // The joined text needs the fitting praise at least once, and the next check allows the
  // unfitting ones nowhere in it.
  expect(praises.join()).toMatch(said);
  expect(praises.join()).not.toMatch(not);
});
