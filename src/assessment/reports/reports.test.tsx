/*
 * Checks the rules behind both reports and what they put on the screen and on paper. The rules are
 * called directly with made-up percentages; the rest is rendered and read as a user would find it,
 * by role and text. Most cases start from the PERFECT result and change just the field in
 * question, so that a differing line can be traced to that change. The page's title and the
 * current user are shared by all tests, so whoever changes them puts them back.
 */
import { cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { afterEach, expect, it, test } from "vitest";
import { setCurrentUser, type UserProfile } from "@/core";
import type { AssessmentItemResult, AssessmentResult, SubtestScore } from "../standard/types";
import { buildAssessmentRecommendations } from "./guideAdvice";
import { LearnerAssessmentReport, TherapistAssessmentReport } from "./index";
import { encouragementForPercentage, getLearnerAdvice, starCountForPercentage } from "./learnerAdvice";
import { buildReportPrintTitle } from "./printTitle";
import { FULL_OF_ERRORS, PERFECT, SPEECH_UNJUDGED, STOPPED_EARLY } from "./results.fixture";

// The queries search the whole document, so a report left over from one test would be found by the
// next.
afterEach(cleanup);

/**
 * Both reports take the same props here, so one helper renders either of them.
 */
const show = (Report: typeof TherapistAssessmentReport, result: AssessmentResult, isCantonese = false) =>
  render(<Report result={result} isCantonese={isCantonese} onBack={() => {}} />);

// The values lie on both sides of the steps. At 40 and 80 the words change but the stars don't; at
// 21 and 81 it is the other way round.
test.each([
  [0, 1, "加油！一步一步来"],
  [20, 1, "加油！一步一步来"],
  [21, 2, "加油！一步一步来"],
  [40, 2, "不错！多练习就好"],
  [60, 3, "做得好！还有进步空间"],
  [80, 4, "非常好！继续保持！"],
  [81, 5, "非常好！继续保持！"],
])("%i%% has %i stars and kind words of its own", (percentage, stars, words) => {
  expect(starCountForPercentage(percentage)).toBe(stars);
  expect(encouragementForPercentage(percentage, false)).toBe(words);
});

/** Percentages in the order of the assessment; null: nobody could judge. */
function scoresOf(...percentages: (number | null)[]): SubtestScore[] {
  // Each part is a copy of the perfect one with only its percentage and maximum replaced; the
  // points stay as they were and don't fit the percentage. That is enough for the advice, which
  // reads only these two. An unjudged part gets 0 for both, so a rule that forgot to look at the
  // maximum would take it for a weak one.
  return percentages.map((percentage, index) => ({
    ...PERFECT.subtestScores[index]!,
    percentage: percentage ?? 0,
    maxScore: percentage === null ? 0 : 100,
  }));
}

// 49 is just weak, while 50 and 69 are the two ends of the silent middle.
test.each([
  {
    name: "the best part comes first, and equal ones keep their order",
    scores: scoresOf(90, 75, 90, 49),
    strengths: ["命名能力表现出色", "听觉理解能力很好", "复述能力保持良好"],
    suggestions: ["描述图片时尝试说出更多细节"],
  },
  {
    name: "the middle brings neither praise nor advice, and a part that nobody judged doesn't either",
    scores: scoresOf(69, 50, 60, null),
    strengths: ["认真做完了命名、复述、听觉理解部分，值得表扬！"],
    suggestions: ["继续坚持每日练习"],
  },
])("learner's advice: $name", ({ scores, strengths, suggestions }) => {
  expect(getLearnerAdvice(scores, false)).toEqual({ strengths, suggestions });
});

test.each([
  { role: "patient", title: "你的优势" },
  { role: "family", title: "练习者的优势" },
] as const)("whose strengths they are: $title", ({ role, title }) => {
  setCurrentUser({ id: "local-1", username: "ming", role } as UserProfile);
  show(LearnerAssessmentReport, PERFECT);
  // Done before the check, so that a failing one can't leave this user behind. Later tests expect
  // a title without a name, and the report would take it from the user.
  setCurrentUser(null);
  screen.getByRole("heading", { name: title });
});

// 60 earns no praise of its own, so the general sentence appears; 90 replaces it even when it is
// the only part judged. With nothing judged there is no praise at all.
test.each([
  { scores: [60, 60, 60, 60], strengths: ["已完成完整评估，值得表扬！"] },
  { scores: [null, null, 60, null], strengths: ["认真做完了听觉理解部分，值得表扬！"] },
  { scores: [null, null, 90, null], strengths: ["听觉理解能力很好"] },
  { scores: [null, null, null, null], strengths: [] },
])("parts with $scores % are praised for $strengths", ({ scores, strengths }) => {
  expect(getLearnerAdvice(scoresOf(...scores), false).strengths).toEqual(strengths);
});

it("answers a cry for help in place of all praise", () => {
  // Only the first answer gets a cry; all scores stay perfect, so without it the report would be
  // full of praise.
  const [first, ...others] = PERFECT.itemResults;
  const result = { ...PERFECT, itemResults: [{ ...first!, cries: ["我唔想活喇"] }, ...others] };
  show(LearnerAssessmentReport, result, true);
  screen.getByRole("heading", { name: /999/ });
  screen.getByText("100%");
  // The figure of 100% may stay, but no word of praise may, not even the heading over the
  // strengths.
  expect(document.body.textContent).not.toMatch(/非常好|出色|良好|好！|優勢/);
});

/**
 * The arguments stand in the order in which the advice settles equal counts.
 */
const errors = (pronunciationErrors: number, lexicalErrors: number, attentionErrors: number) => ({
  totalErrorDimensions: { pronunciationErrors, lexicalErrors, attentionErrors },
});

// Each change replaces whole fields of the perfect result. The averages with a fluency of 31 come
// with no answers behind them, and so bring no advice on fluency.
test.each<{ name: string; change: Partial<AssessmentResult>; lines: RegExp[] }>([
  { name: "all is well", change: {}, lines: [/^各项表现均在可接受范围内/] },
  { name: "equal counts: sounds come before words", change: errors(3, 3, 1), lines: [/发音准确度不足/] },
  { name: "equal counts: words come before attention", change: errors(0, 2, 2), lines: [/词汇提取困难/] },
  {
    name: "weak parts in their own order, with their figure",
    change: { subtestScores: scoresOf(49, 50, 30, 100) },
    lines: [/^命名得分偏低（49%）/, /^听觉理解得分偏低（30%）/],
  },
  {
    name: "one perseveration is chance, and fluency counts below 50",
    change: {
      errorPatterns: [{ type: "perseveration", count: 1 }],
      avgAiScores: { accuracy: 90, fluency: 49, completeness: 90 },
    },
    lines: [/^语音流畅度较低（49\/100）/],
  },
  {
    name: "no fluency that an earlier version made up",
    change: { avgAiScores: { accuracy: 90, fluency: 31, completeness: 90 }, itemResults: [] },
    lines: [/^各项表现均在可接受范围内/],
  },
  {
    name: "where a part couldn't be judged, nobody says that all is well",
    change: { subtestScores: scoresOf(null, 80, 80, 80) },
    lines: [/^部分作答未能评分/],
  },
])("guide's advice: $name", ({ change, lines }) => {
  const advice = buildAssessmentRecommendations({ ...PERFECT, ...change }, false);
  // Comparing the whole arrays also checks the number and the order of the lines, so an unexpected
  // extra line fails too.
  expect(advice).toEqual(lines.map((line) => expect.stringMatching(line)));
});

it("shows no figure, star or advice for what nobody could judge", () => {
  show(LearnerAssessmentReport, SPEECH_UNJUDGED);
  // The cards of the four parts come first among the list items; the advice has list items of its
  // own further down.
  const cards = screen.getAllByRole("listitem").slice(0, 4);
  expect(cards.map((card) => card.textContent)).toEqual([
    "命名—这部分大多没能评分，所以没有结果。",
    "复述—这部分大多没能评分，所以没有结果。",
    expect.stringContaining("10/10"),
    "图片描述—这部分大多没能评分，所以没有结果。",
  ]);
  // The first report has to go before the second comes, or the queries below would search both.
  cleanup();

  show(TherapistAssessmentReport, SPEECH_UNJUDGED);
  // The text of the row runs together: the name with its note, three placeholders for points,
  // maximum and share, then the count of items, which stays.
  expect(screen.getByRole("rowheader", { name: /^命名/ }).closest("tr")?.textContent).toBe(
    "命名（大多没能评分）———0/10",
  );
  expect(screen.queryByText("0/0")).toBeNull();
});

it("names the learner on the guide's paper and in the file's name", () => {
  render(
    <TherapistAssessmentReport result={PERFECT} isCantonese={false} onBack={() => {}} learnerName="林美华" />,
  );
  screen.getByText(/^林美华 · /);
  // Printing is announced by hand, as the title changes with this event and not with the click.
  fireEvent(window, new Event("beforeprint"));
  expect(document.title).toBe("林美华_20260302");
  // Gives the page its own title back for the tests that follow.
  fireEvent(window, new Event("afterprint"));
});

it("gives the guide the lowest characters, the skipped items and every table on demand", () => {
  show(TherapistAssessmentReport, FULL_OF_ERRORS);
  // Lowest first and no more than five. The same character stands there three times, once for each
  // answer, and isn't merged.
  expect(screen.getAllByText(/^".+" \d+$/).map(({ textContent }) => textContent)).toEqual([
    '"肚" 28',
    '"肚" 30',
    '"肚" 31',
    '"许" 40',
    '"子" 52',
  ]);
  // A function, because the open tables have to be read afresh after the click.
  const isOpen = () =>
    screen.getAllByRole("button", { expanded: true }).map(({ textContent }) => textContent);
  expect(isOpen()).toEqual(["命名"]);
  fireEvent.click(screen.getByRole("button", { name: "全部展开" }));
  expect(isOpen()).toEqual(["命名", "复述", "听觉理解", "图片描述"]);
  cleanup();

  show(TherapistAssessmentReport, STOPPED_EARLY, true);
  // Looks inside one table only, so that skipped items of other parts can't add to the seven.
  const naming = screen.getByRole("button", { name: "命名" }).closest("table")!;
  expect(within(naming).getAllByText("跳過")).toHaveLength(7);
  expect(screen.getByText("（提前終止）")).toBeTruthy();
});

// The word asked for has three characters. 洞穴 has two, so the places can't be compared and any
// character that sounds alike counts: 洞 stands for 动. In the longer answer none does, so it is
// left out altogether. 动物 keeps the two characters that were said, and 园 isn't held against the
// learner.
test.each([
  { name: "another name of it", said: "洞穴", lowest: ['"动" 20'] },
  { name: "what it is like", said: "看老虎的地方", lowest: [] },
  { name: "a part of it", said: "动物", lowest: ['"动" 20', '"物" 30'] },
])("only what was said counts as mispronounced: $name", ({ said, lowest }) => {
  // The scores are 20, 30 and 40, all marked wrong, so any character missing from the list was
  // left out for not having been said.
  const perCharScores = ["动", "物", "园"].map((char, place) => ({
    char,
    score: 20 + 10 * place,
    isCorrect: false,
  }));
  const [first, ...others] = PERFECT.itemResults;
  const pronunciationDetail = { toneScore: 9, initialScore: 9, finalScore: 9, perCharScores };
  const answer = { ...first!, asrTranscript: said, pronunciationDetail };
  show(TherapistAssessmentReport, { ...PERFECT, itemResults: [answer, ...others] });
  // queryAllByText, since finding nothing is the right outcome in one of the cases.
  expect(screen.queryAllByText(/^".+" \d+$/).map(({ textContent }) => textContent)).toEqual(lowest);
});

test.each([
  { language: "mandarin", told: /普通话$/, heard: "帽子" },
  { language: "cantonese", told: /粤语$/, heard: "帽" },
] as const)("puts a choice into the words of an assessment in $language", ({ language, told, heard }) => {
  // The transcript of a choice holds an id and not a word. The report itself stays in the Mandarin
  // wording in both cases, so the two names for the hat show that the answer follows the language
  // of the assessment.
  const chooseHat = (item: AssessmentItemResult) =>
    item.protocolItemId === "protocol_comprehension_04_v1"
      ? { ...item, asrTranscript: "clothing_hat" }
      : item;
  show(TherapistAssessmentReport, {
    ...PERFECT,
    language,
    itemResults: PERFECT.itemResults.map(chooseHat),
  });
  screen.getByText(told);
  screen.getByText(heard);
});

// Spaces and signs that file names can't hold are dropped. If nothing is left, or no name was
// given, 用户 takes its place.
test.each([
  ["林 美/华", "林美华_20260105"],
  [" : ", "用户_20260105"],
  [undefined, "用户_20260105"],
])("a report printed by %j is called %s", (name, title) => {
  // Months count from 0, so this is January, padded to 01. The date is made in local time, just as
  // the title reads it.
  expect(buildReportPrintTitle(name, new Date(2026, 0, 5))).toBe(title);
});

it("lends the page its title while it prints, and gives the old one back", () => {
  document.title = "语言练习";
  const { unmount } = show(TherapistAssessmentReport, PERFECT);
  // Stands in for the browser: both events come while print is running, so the borrowed title can
  // be checked between them.
  window.print = () => {
    window.dispatchEvent(new Event("beforeprint"));
    expect(document.title).toMatch(/^用户_202603/);
    window.dispatchEvent(new Event("afterprint"));
  };
  fireEvent.click(screen.getByRole("button", { name: "打印" }));
  expect(document.title).toBe("语言练习");
  // A web view that never says when it has printed.
  window.print = () => {};
  fireEvent.click(screen.getByRole("button", { name: "打印报告" }));
  // With no event to end the printing, leaving the report has to clear up: the old title returns
  // and the body keeps no class.
  unmount();
  expect([document.title, document.body.className]).toEqual(["语言练习", ""]);
});
