/*
 * Checks that toAssessmentRecord prefers a readable completedAt to the row's own date.
 */
import { expect, test } from "vitest";
import { toAssessmentRecord } from "./profileRows";

const COMPLETED_AT = "2027-01-05T15:30:00.000Z";

test.each([
  {
    name: "a standard assessment stored under its day alone shows when it ended",
    row: { date: "2027-01-05T00:00:00+00:00", assessment_data: { completedAt: COMPLETED_AT } },
    date: COMPLETED_AT,
  },
  {
    name: "an uploaded one when it was handed in",
    row: { date: "2027-01-05T08:00:00+00:00", assessment_data: null },
    date: "2027-01-05T08:00:00.000Z",
  },
])("$name", ({ row, date }) => {
  // Both dates come out in the toISOString form, so "+00:00" turns into ".000Z".
  expect(toAssessmentRecord({ id: "a", ...row }).date).toBe(date);
});
