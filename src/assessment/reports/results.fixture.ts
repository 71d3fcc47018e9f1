/*
 * Builds finished assessment results for four cases: all correct, many kinds of errors, naming
 * broken off early, and speech that went unscored. Each case lists short answers per subtest;
 * toResult turns them into items through toItem and adds them up with sum, so the totals follow
 * from the answers. Error patterns, error dimensions and averaged speech scores are passed in by
 * hand and have to be changed along with the answers. The results are made once, on loading, and
 * share nested objects, so readers must not alter them.
 */
import type { GEFErrorType } from "@/engine";
import {
  ASSESSMENT_SUBTEST_ORDER,
  type AssessmentItemResult,
  type AssessmentResult,
  type AssessmentSubtest,
} from "../standard/types";

/**
 * Read by position: the naming answer at index 5 gets level 3. A subtest may not have more answers
 * than it has levels here.
 */
const LEVELS = {
  naming: [1, 1, 1, 2, 2, 3, 3, 4, 4, 5],
  repetition: [1, 2, 3, 4, 5],
  comprehension: [1, 1, 1, 1, 3, 3, 3, 5, 5, 5],
  description: [3],
};
/**
 * Per item. With 10, 5, 10 and 1 items the subtests reach 30 + 50 + 10 + 10 = 100 points.
 */
const MOST = { naming: 3, repetition: 10, comprehension: 1, description: 10 };

/**
 * Together with UNTOLD and HIDDEN these are 3 + 4 + 3 = 10 entries, the maxScore of
 * descriptionKIU. Its score is the number of entries matched, so these alone give 3.
 */
const TOLD = [
  "母亲/女人/妈妈/阿姨/女士/大人",
  "孩子/小朋友/女儿/女孩/小女孩/儿童",
  "做饭/炒菜/煮东西/煮饭/做菜/烹饪",
];
const UNTOLD = [
  "吃东西/拿食物/吃/拿吃的/要吃",
  "锅/炒锅/平底锅/煮锅",
  "碗/盘子/碟子/餐具",
  "桌子/餐桌/台子/饭桌",
];
const HIDDEN = ["厨房/灶台/灶头", "水龙头/水/自来水", "炉灶/炉子/燃气灶/火"];

/**
 * The Partial lets an answer set a field of the item directly; it then wins over what toItem works
 * out.
 */
type Answer = {
  heard: string;
  score: number;
  errorType?: GEFErrorType;
  /**
   * The tone score, from which the other two lie 3 points up and down. Without it the item gets no
   * pronunciationDetail, and wrongChars is dropped.
   */
  sounds?: number;
  /** Said wrongly, with their scores. */
  wrongChars?: Record<string, number>;
} & Partial<AssessmentItemResult>;

/** Nobody could tell what was said. */
const UNJUDGED: Answer = { heard: "", score: 0, maxScore: 0, responseStatus: "no_response" };
const SILENT: Answer = { heard: "", score: 0, errorType: "no_response" };
/**
 * Keeps the subtest's maxScore, so a skipped item still lowers the percentage. UNJUDGED sets it to
 * 0 and thereby drops out of the sum.
 */
const SKIPPED: Answer = { ...SILENT, skippedByRule: true };
/**
 * Marks the answer correct whatever its score: the description in FULL_OF_ERRORS has 3 of 10 and
 * is "correct" all the same.
 */
const right = (heard: string, score: number, sounds?: number): Answer => ({
  heard,
  score,
  sounds,
  errorType: "correct",
});

function toItem(subtest: AssessmentSubtest, answer: Answer, index: number): AssessmentItemResult {
  const { heard, score, sounds, wrongChars = {}, ...rest } = answer;
  const perCharScores = Object.entries(wrongChars).map(([char, low]) => ({
    char,
    score: low,
    isCorrect: false,
  }));
  // rest has to come last, so that the maxScore and skippedByRule of UNJUDGED and SKIPPED replace
  // the defaults. The response time grows with the position: at index 2 it is 2800 + 1400 = 4200
  // ms.
  return {
    protocolItemId: `protocol_${subtest}_${String(index + 1).padStart(2, "0")}_v1`,
    subtest,
    level: LEVELS[subtest][index]!,
    responseStatus: answer.errorType === "correct" ? "correct" : heard ? "incorrect" : "no_response",
    asrTranscript: heard,
    responseTimeMs: heard ? 2800 + 700 * index : 0,
    score,
    maxScore: MOST[subtest],
    skippedByRule: false,
    ...(sounds !== undefined && {
      pronunciationDetail: {
        toneScore: sounds,
        initialScore: sounds + 3,
        finalScore: sounds - 3,
        perCharScores,
      },
    }),
    ...rest,
  };
}

type Answers = Record<AssessmentSubtest, Answer[]>;

function sum(items: readonly AssessmentItemResult[]) {
  const totalScore = items.reduce((total, { score }) => total + score, 0);
  const maxScore = items.reduce((total, item) => total + item.maxScore, 0);
  // Where nothing was judged, maxScore is 0 and so is the percentage; dividing would give NaN.
  return { totalScore, maxScore, percentage: maxScore && Math.round((totalScore / maxScore) * 100) };
}

function toResult(answers: Answers, rest: Partial<AssessmentResult>): AssessmentResult {
  const itemResults = ASSESSMENT_SUBTEST_ORDER.flatMap((subtest) =>
    answers[subtest].map((answer, index) => toItem(subtest, answer, index)),
  );
  const subtestScores = ASSESSMENT_SUBTEST_ORDER.map((subtest) => {
    const items = itemResults.filter((item) => item.subtest === subtest);
    const isStopped = items.some(({ skippedByRule }) => skippedByRule);
    // Silence counts as completed, skipped and unjudged items don't: naming has 3 of 10 in
    // STOPPED_EARLY and 0 of 10 in SPEECH_UNJUDGED.
    const completed = items.filter(({ skippedByRule, maxScore }) => !skippedByRule && maxScore > 0);
    return {
      subtest,
      ...sum(items),
      itemCount: items.length,
      completedCount: completed.length,
      stoppedByRule: isStopped,
    };
  });
  return {
    assessmentId: "gef_1772434800000_k3x9qa",
    subtestScores,
    ...sum(itemResults),
    completedAt: "2026-03-02T04:20:00.000Z",
    protocolVersion: "v1.1",
    itemResults,
    errorPatterns: [],
    totalErrorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
    language: "mandarin",
    ...rest,
  };
}

const WELL_SPOKEN: Answers = {
  naming: ["苹果", "狗", "剪刀", "兔子", "图书馆", "饺子", "膝盖", "听诊器", "计算器", "显微镜"].map((word) =>
    right(word, 3, 93),
  ),
  repetition: ["苹果", "红苹果", "妈妈在洗碗", "他每天早上去公园散步", "虽然下雨，他还是按时去上班了"].map(
    (text) => right(text, 10, 91),
  ),
  comprehension: Array.from({ length: 10 }, (_, index) => right(`picture_${index + 1}`, 1)),
  description: [
    {
      ...right("妈妈在厨房里炒菜，锅在火上。小朋友坐在桌子旁边拿碗吃东西，水龙头开着。", 10, 90),
      descriptionKIU: {
        score: 10,
        maxScore: 10,
        matchedKIUs: [...TOLD, ...UNTOLD, ...HIDDEN],
        missedKIUs: [],
      },
    },
  ],
};

export const PERFECT = toResult(WELL_SPOKEN, {
  avgAiScores: { accuracy: 94, fluency: 90, completeness: 98 },
});

/**
 * Scores 13 of 30, 35 of 50, 4 of 10 and 3 of 10, so 55 in all. The counts in errorPatterns match
 * the answers: "semantic" is 5, from two in naming and three in comprehension.
 */
export const FULL_OF_ERRORS = toResult(
  {
    naming: [
      right("苹果", 3, 92),
      right("狗", 3, 95),
      { heard: "刀子", score: 2, errorType: "semantic", sounds: 83 },
      { heard: "肚子", score: 1, errorType: "phonemic", sounds: 64, wrongChars: { 肚: 31 } },
      { heard: "看书的地方", score: 2, errorType: "circumlocution", sounds: 81 },
      { heard: "包子", score: 2, errorType: "semantic", sounds: 86 },
      { heard: "肚子", score: 0, errorType: "perseveration", sounds: 60, wrongChars: { 肚: 28, 子: 52 } },
      SILENT,
      { heard: "肚子", score: 0, errorType: "perseveration", sounds: 58, wrongChars: { 肚: 30 } },
      SILENT,
    ],
    repetition: [
      right("苹果", 10, 93),
      right("红苹果", 10, 90),
      { heard: "妈妈在许碗", score: 8, errorType: "phonemic", sounds: 72, wrongChars: { 许: 40 } },
      { heard: "他早上去花园", score: 6, errorType: "partial_response", sounds: 77 },
      { heard: "下雨", score: 1, errorType: "partial_response", sounds: 74 },
    ],
    comprehension: [
      ...["apple", "cat", "bed"].map((id) => right(id, 1)),
      ...["cup", "boy_pushes_girl", "dog_chases_cat"].map(
        (heard): Answer => ({ heard, score: 0, errorType: "semantic" }),
      ),
      SILENT,
      right("sunday", 1),
      SILENT,
      SILENT,
    ],
    description: [
      {
        ...right("妈妈在……那个……做饭，嗯，孩子，孩子……", 3, 66),
        descriptionKIU: { score: 3, maxScore: 10, matchedKIUs: TOLD, missedKIUs: [...UNTOLD, ...HIDDEN] },
      },
    ],
  },
  {
    errorPatterns: [
      { type: "semantic", count: 5 },
      { type: "no_response", count: 5 },
      { type: "phonemic", count: 2 },
      { type: "perseveration", count: 2 },
      { type: "partial_response", count: 2 },
      { type: "circumlocution", count: 1 },
    ],
    avgAiScores: { accuracy: 71, fluency: 44, completeness: 38 },
    totalErrorDimensions: { pronunciationErrors: 3, lexicalErrors: 6, attentionErrors: 2 },
  },
);

/** Naming ended after three unanswered pictures. */
export const STOPPED_EARLY = toResult(
  { ...WELL_SPOKEN, naming: [SILENT, SILENT, SILENT, ...Array.from({ length: 7 }, () => SKIPPED)] },
  {
    errorPatterns: [{ type: "no_response", count: 3 }],
    avgAiScores: { accuracy: 93, fluency: 90, completeness: 97 },
    totalErrorDimensions: { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 },
    language: "cantonese",
  },
);

/** No service was there for whatever was spoken. */
export const SPEECH_UNJUDGED = toResult(
  {
    naming: WELL_SPOKEN.naming.map(() => UNJUDGED),
    repetition: WELL_SPOKEN.repetition.map(() => UNJUDGED),
    comprehension: WELL_SPOKEN.comprehension,
    description: [UNJUDGED],
  },
  {},
);
