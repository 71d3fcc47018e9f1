/*
 * Puts spoken answers before the evaluator with canned services in place of the real ones, so that
 * the rules and the lexicon decide the outcome. One helper turns an attempt into a pending
 * evaluation plus the mocks behind it, and the tables then check either the result or which
 * services were asked. The last two tests build evaluators of their own with judges that hang, and
 * move a fake clock past the deadlines. The evaluator module remembers a slow AI service from one
 * answer to the next, so the two halves of the last test depend on their order.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { TrainingLanguage } from "@/core";
import { getLexicon } from "@/language";
import type { PronunciationScore, SpeechRecognitionResult } from "@/speech";
import { createSpeechEvaluator } from "./speechEvaluator";

// The evaluator logs the branch it took through console.info, which would otherwise fill the test
// output.
beforeEach(() => {
  vi.spyOn(console, "info").mockImplementation(() => {});
});

/**
 * Full recognition confidence contributes its whole 0.3 to the overall confidence of the
 * evaluation.
 */
const heard = (text: string): SpeechRecognitionResult => ({
  text,
  tier: "iflytek",
  latencyMs: 900,
  success: true,
  confidence: 1,
  tierErrors: {},
});
/**
 * The reason goes under `iflytek`, where the evaluator looks for it: "empty transcription result"
 * has to come out as silence, "Failed to fetch" as a service out of reach. Without a reason
 * `tierErrors` stays empty, as while recognition rests.
 */
const notHeard = (why?: string): SpeechRecognitionResult => ({
  text: "",
  tier: "local",
  latencyMs: 20000,
  success: false,
  confidence: 0,
  tierErrors: why === undefined ? {} : { iflytek: why },
});
/**
 * The total decides most: from 75 a score can confirm the word, below 40 it fails it, and in
 * between it settles nothing. The default completeness of 95 clears the 70 that a confirmation
 * also needs, and so does the 72 used in some rows.
 */
const pronounced = (totalScore: number, completenessScore = 95, fluencyScore = 80): PronunciationScore => ({
  totalScore,
  completenessScore,
  fluencyScore,
  toneScore: 90,
  initialScore: 90,
  finalScore: 90,
  perCharScores: [],
});

/**
 * One learner's answer and what each judge would say of it. A judge left out has no opinion, apart
 * from the meaning check, which then gives a verdict other than "CORRECT".
 */
interface Attempt {
  target: string;
  recognition: SpeechRecognitionResult;
  score?: PronunciationScore;
  /**
   * Similarity to the reference voice from 0 to 1; from 0.6 it can back a good pronunciation
   * score.
   */
  voice?: number;
  /**
   * Only the exact word "CORRECT" turns a wrong answer into a right one.
   */
  verdict?: string;
  /** Whether the AI service takes the word that was said for the answer; an error while it is away. */
  stands?: boolean | Error;
  lang?: TrainingLanguage;
  strict?: boolean;
  standalone?: boolean;
}

/**
 * Returns the evaluation without awaiting it, so that a test can expect a rejection as well as a
 * result. The two mocks come along because some tables count calls instead of looking at the
 * outcome.
 */
function judge(attempt: Attempt) {
  const { target, recognition, score, voice, verdict = "再试试", lang = "mandarin" } = attempt;
  // The fallback must not be empty: without a concept the evaluator skips the voice comparison,
  // and `voice` would have no effect for words that the lexicon lacks.
  const concept = getLexicon(lang).find(({ word }) => word === target)?.conceptId ?? "concept";
  const checkNamingAnswer = vi.fn(async () => verdict);
  const isStandingAnswer = vi.fn(async () => {
    // Thrown inside an async function, the error reaches the evaluator as a rejected promise, just
    // as a failed request would.
    if (attempt.stands instanceof Error) throw attempt.stands;
    return attempt.stands;
  });
  const evaluate = createSpeechEvaluator({
    getActiveDialect: () => undefined,
    recognizeSpeech: async () => recognition,
    scoreRecording: async () => score,
    checkNamingAnswer,
    isStandingAnswer,
    // A rejection here leaves the classification made by the rules as it is, so the expected error
    // types below are theirs alone.
    analyzeErrorWithAI: () => Promise.reject(new Error("unused")),
    compareVoice: async () => voice,
  });
  const { strict, standalone } = attempt;
  // The arguments go by position. The evaluator ignores "phonemic" and 0, and the empty
  // romanization makes it look one up by the concept.
  const evaluation = evaluate(
    target,
    "AUDIO",
    "audio/webm",
    lang,
    "phonemic",
    [],
    concept,
    strict,
    "",
    0,
    standalone,
  );
  return { evaluation, checkNamingAnswer, isStandingAnswer };
}

// Each row holds a name, the attempt and the fields that matter. The accuracy figures follow from
// the weights in the scores: the very word with a score of 90 gives 0.4 × 100 + 0.6 × 90 = 94, and
// a voice similarity of 1 with no textual likeness gives 0.5 × 0 + 0.5 × 100 = 50. Cantonese
// answers are not scored for pronunciation, so a `score` in such a row is ignored and fluency is
// 0. The strict row for the other script gets 98 instead of 100 because strict judging skips the
// shortcut for equal words.
test.each<[string, Attempt, object]>([
  [
    "the very word",
    { target: "苹果", recognition: heard("苹果"), score: pronounced(90) },
    {
      isCorrect: true,
      matchType: "exact",
      errorType: "correct",
      aiScores: { accuracy: 94, fluency: 80, completeness: 95 },
      pronunciationDetail: { toneScore: 90 },
    },
  ],
  [
    "half recognised, well pronounced",
    { target: "公园散步", recognition: heard("公园跑步机"), score: pronounced(78, 72) },
    { isCorrect: true, matchType: "ise_confirmed", errorType: "dialect_accent" },
  ],
  [
    "hardly recognised, well pronounced, like the reference voice",
    { target: "洗衣机", recognition: heard("洗碗"), score: pronounced(78, 72), voice: 0.62 },
    { isCorrect: true, matchType: "ise_confirmed" },
  ],
  [
    "other words, however well pronounced",
    { target: "洗衣机", recognition: heard("洗碗"), score: pronounced(95), standalone: true },
    { isCorrect: false, errorType: "phonemic" },
  ],
  [
    "badly pronounced",
    { target: "苹果", recognition: heard("平方"), score: pronounced(35) },
    {
      isCorrect: false,
      errorType: "phonemic",
      errorAnalysis: { feedback: "发音需要再练习，听听正确的发音", similarity: 0.35 },
      errorDimensions: { pronunciationErrors: 1, lexicalErrors: 0 },
    },
  ],
  ...[pronounced(35), pronounced(95), undefined].map((score): [string, Attempt, object] => [
    `another thing, scored ${score?.totalScore}`,
    { target: "葡萄", recognition: heard("嗯，风扇。"), score },
    {
      isCorrect: false,
      actual: "嗯，风扇。",
      meant: "风扇",
      errorType: "semantic",
      errorDimensions: { pronunciationErrors: 0, lexicalErrors: 1 },
    },
  ]),
  [
    "only like the reference voice",
    { target: "苹果", recognition: heard("汽车"), voice: 1 },
    { isCorrect: false, errorType: "semantic", embeddingScore: 1, aiScores: { accuracy: 50 } },
  ],
  [
    "the right meaning",
    { target: "洗衣机", recognition: heard("洗碗"), verdict: "CORRECT" },
    { isCorrect: true, matchType: "ai_semantic", errorType: "dialect_accent" },
  ],
  [
    "what it is for, in other words, however badly pronounced",
    { target: "狗", recognition: heard("会汪汪叫的"), score: pronounced(35), strict: true },
    { isCorrect: false, errorType: "circumlocution", meant: "会汪汪叫的" },
  ],
  [
    "the word in English",
    { target: "香蕉", recognition: heard("Banana."), verdict: "CORRECT" },
    { isCorrect: true, matchType: "ai_semantic" },
  ],
  [
    "the same with the marks of Chinese",
    { target: "披萨", recognition: heard("嗯，pizza。"), verdict: "CORRECT" },
    { isCorrect: true, matchType: "ai_semantic" },
  ],
  [
    "another thing, whatever the other judges say",
    {
      target: "电视机",
      recognition: heard("电视柜"),
      score: pronounced(95),
      voice: 1,
      verdict: "CORRECT",
      standalone: true,
    },
    { isCorrect: false, matchType: "no_match" },
  ],
  [
    "the word in another character of its sound",
    { target: "粥", recognition: heard("足"), lang: "cantonese" },
    {
      isCorrect: true,
      errorType: "correct",
      errorAnalysis: { primaryType: "correct", actualOutput: "足" },
      errorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
    },
  ],
  [
    "no word, but for what it means",
    { target: "水", recognition: heard("我食咗飯喇"), lang: "cantonese" },
    { errorType: "semantic", errorAnalysis: { feedback: "目標係「水」，再試一次" } },
  ],
  [
    "all of a sentence's words among too many others",
    { target: "左腳有力", recognition: heard("左腳同右腳今日都好有力呀"), lang: "cantonese" },
    { isCorrect: false, errorAnalysis: { feedback: "目標係「左腳有力」，再試一次" } },
  ],
  [
    "Cantonese in the other script",
    { target: "蘋果", recognition: heard("苹果"), lang: "cantonese" },
    { matchType: "exact", errorType: "correct", aiScores: { accuracy: 100, fluency: 0, completeness: 100 } },
  ],
  [
    "the same, judged strictly",
    { target: "蘋果", recognition: heard("苹果"), lang: "cantonese", strict: true },
    { isCorrect: true, aiScores: { accuracy: 98, fluency: 0, completeness: 98 } },
  ],
  [
    "nothing said",
    { target: "苹果", recognition: notHeard("empty transcription result"), score: pronounced(20) },
    { isCorrect: false, errorType: "no_response", actual: "", aiScores: { accuracy: 0 } },
  ],
  ...[
    ["我唔知", "cantonese"],
    ["唔知道。", "cantonese"],
    ["我唔識講", "cantonese"],
    ["我不知道", "mandarin"],
    ["想不起来了", "mandarin"],
    ["这个我不认识", "mandarin"],
    ["嗯。", "mandarin"],
    ["哎呀", "mandarin"],
  ].map(([said, lang]): [string, Attempt, object] => [
    `"${said}"`,
    {
      target: "苹果",
      recognition: heard(said!),
      score: pronounced(95),
      lang: lang as TrainingLanguage,
      strict: true,
      standalone: true,
    },
    { isCorrect: false, errorType: "no_response", actual: said, aiScores: { accuracy: 0 } },
  ]),
  [
    "recognition out of reach, a page that trusts the pronunciation score",
    { target: "苹果", recognition: notHeard("Failed to fetch"), score: pronounced(90), standalone: true },
    { isCorrect: true, matchType: "ise_confirmed" },
  ],
  [
    "recognition out of reach, badly pronounced",
    { target: "苹果", recognition: notHeard("Failed to fetch"), score: pronounced(30) },
    { isCorrect: false, errorType: "phonemic" },
  ],
])("%s", async (_, attempt, expected) => {
  // A partial comparison: fields that a row leaves out may have any value.
  expect(await judge(attempt).evaluation).toMatchObject(expected);
});

// Here the evaluation must reject, because a result of "no response" would blame the learner for a
// failing service. In the last row a score exists, but 60 is neither high enough to confirm the
// word nor below 40, and no words were heard that could decide instead.
test.each<[string, Attempt]>([
  ["no service answers", { target: "苹果", recognition: notHeard("ASR submit: ASR BFF returned 503") }],
  ["recognition rests after a failure", { target: "蘋果", recognition: notHeard(), lang: "cantonese" }],
  [
    "the score alone decides nothing",
    { target: "苹果", recognition: notHeard("aborted"), score: pronounced(60) },
  ],
])("a learner is not taken for silent when %s", async (_, attempt) => {
  await expect(judge(attempt).evaluation).rejects.toThrow("No service could judge");
});

// Shows when the AI service is worth asking about meaning. 洗碗 has two of the three characters of
// 洗衣机, about 0.67, and is asked about; 洗 has one, about 0.33, which is under the limit of 0.4.
// That limit applies only to targets longer than two characters, so 苹 for 苹果 has to be held back
// by another check. Strict judging doesn't ask at all.
test.each<[string, boolean, Attempt]>([
  ["a near miss", true, { target: "洗衣机", recognition: heard("洗碗") }],
  ["a near miss judged strictly", false, { target: "洗衣机", recognition: heard("洗碗"), strict: true }],
  ["a right answer", false, { target: "苹果", recognition: heard("苹果") }],
  ["another thing", false, { target: "电视机", recognition: heard("电视柜") }],
  ["an unrelated answer", false, { target: "苹果", recognition: heard("汽车") }],
  ["a plain beginning", false, { target: "苹果", recognition: heard("苹") }],
  ["far too little", false, { target: "洗衣机", recognition: heard("洗") }],
])("is the meaning asked for %s? %s", async (_, asked, attempt) => {
  const { evaluation, checkNamingAnswer } = judge(attempt);
  // The question is put only after recognition and scoring, so counting calls before the
  // evaluation has ended would find none.
  await evaluation;
  expect(checkNamingAnswer).toHaveBeenCalledTimes(asked ? 1 : 0);
});

/**
 * Both sentences contain the target, but the first says that the thing has nothing to do with it.
 * Finding the word in the text can't tell them apart.
 */
const RIDDLE = "跟苹果没关系，你别往那儿想";
const STORY = "我闺女昨天还削了一个苹果给我";
// Only a clear `false` overturns what the rules found. With no opinion or a failed request the
// story still counts as right.
test.each<[string, boolean | Error | undefined, boolean]>([
  [RIDDLE, false, false],
  [STORY, true, true],
  [STORY, false, false],
  [STORY, undefined, true],
  [STORY, new Error("Failed to fetch"), true],
])("what only somebody who understands can tell: %s, %s", async (said, stands, isCorrect) => {
  // Whether the word stands as the answer is asked before strictness plays any part, so both modes
  // must agree.
  for (const strict of [true, false]) {
    const { evaluation } = judge({ target: "苹果", recognition: heard(said), stands, strict });
    expect(await evaluation).toMatchObject({ isCorrect, actual: said });
  }
});

test.each(["苹果", "嗯，这是苹果吧", "汽车", "我不知道"])(
  "nobody waits for an opinion on %s",
  async (said) => {
    const { evaluation, isStandingAnswer } = judge({ target: "苹果", recognition: heard(said) });
    await evaluation;
    expect(isStandingAnswer).not.toHaveBeenCalled();
  },
);

/**
 * A promise that never settles stands for a service that hangs; only a deadline gets past it.
 */
const never = () => new Promise<never>(() => {});

// Recognition answers at once and the score is then waited for 6 seconds, so after 7 the result
// must be there, judged by the words alone.
test("a right word is told so without the score that doesn't come", async () => {
  vi.useFakeTimers();
  const evaluate = createSpeechEvaluator({
    getActiveDialect: () => undefined,
    recognizeSpeech: async () => heard("苹果"),
    scoreRecording: never,
  });
  const judged = vi.fn();
  // Not awaited, since the promise can settle only once the fake clock below has been moved.
  void evaluate("苹果", "AUDIO", "audio/webm", "mandarin").then(judged);
  // The async variant also lets pending promises run between timers, which the chain of awaits in
  // the evaluator needs.
  await vi.advanceTimersByTimeAsync(7000);
  expect(judged).toHaveBeenCalledWith(expect.objectContaining({ isCorrect: true }));
  vi.useRealTimers();
});

// The opinions on one answer share 12 seconds, however many are asked. Nothing may be decided
// after 11 seconds, and by 13 the rules must have judged alone.
test("an AI service that never answers keeps nobody waiting for long", async () => {
  vi.useFakeTimers();
  const evaluate = createSpeechEvaluator({
    getActiveDialect: () => undefined,
    recognizeSpeech: async () => heard("他们去买什么东西"),
    scoreRecording: async () => undefined,
    compareVoice: async () => undefined,
    ...{ isStandingAnswer: never, checkNamingAnswer: never, analyzeErrorWithAI: never },
  });
  const judged = vi.fn();
  void evaluate("他们要去买东西吗", "AUDIO", "audio/webm", "mandarin").then(judged);
  await vi.advanceTimersByTimeAsync(11_000);
  expect(judged).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  expect(judged).toHaveBeenCalledWith(expect.objectContaining({ isCorrect: false }));

  // Not every answer waits for it so long.
  void evaluate("他们要去买东西吗", "AUDIO", "audio/webm", "mandarin").then(judged);
  // The timeout above has made the module cautious, so this answer gets 3 seconds for opinions
  // instead of 12. Run on its own, this half would still be waiting after 4.
  await vi.advanceTimersByTimeAsync(4000);
  // The count includes the first evaluation, as both report to the same mock.
  expect(judged).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
