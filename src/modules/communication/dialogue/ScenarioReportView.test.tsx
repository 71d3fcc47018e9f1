/*
 * Renders the report with the Cantonese texts and checks the duration, the badges for errors and
 * the tips.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { ScenarioReportView } from "./ScenarioReportView";
import { DIALOGUE_TEXTS } from "./texts";

// Takes each row's report out of the page, so that the next row's queries don't find its badges
// and tips.
afterEach(cleanup);

const CLEAR = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };

// The rows sit on both sides of the change of format: 59 gives "59s", 60 gives "1:00", and 125 is
// two minutes and five seconds. The last row has all three kinds of error but expects tips for the
// first two only.
test.each([
  { seconds: 125, errors: CLEAR, shown: "2:05", chips: [], tips: [] },
  {
    seconds: 59,
    errors: { ...CLEAR, attentionErrors: 2 },
    shown: "59s",
    chips: ["注意偏差 ×2"],
    tips: [/^一時諗唔起/],
  },
  {
    seconds: 60,
    errors: { pronunciationErrors: 1, lexicalErrors: 3, attentionErrors: 1 },
    shown: "1:00",
    chips: ["發音偏差 ×1", "用詞偏差 ×3", "注意偏差 ×1"],
    tips: [/^如果發現發音/, /^如果成日將物品名/],
  },
])("after $seconds seconds the report shows its errors and two tips at most", (row) => {
  const scores = { score: 50, accuracy: 44, fluency: 50, completeness: 66 };
  render(
    <ScenarioReportView
      report={{ ...scores, ...row.errors, feedback: "講得好清楚", durationSeconds: row.seconds }}
      language="cantonese"
      texts={DIALOGUE_TEXTS.cantonese}
      onClose={() => {}}
    />,
  );
  expect(screen.getByText(row.shown)).toBeDefined();
  expect(screen.queryAllByText(/偏差 ×/).map((chip) => chip.textContent)).toEqual(row.chips);
  // Tips are recognised by their opening words, so a tip that begins differently needs its opening
  // added to this pattern.
  const tips = screen.queryAllByText(/^如果|^一時/).map((tip) => tip.textContent);
  expect(tips).toEqual(row.tips.map((tip) => expect.stringMatching(tip)));
});
