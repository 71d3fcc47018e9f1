/*
 * Renders the history tab from a hand-filled dashboard state and checks that a session comment
 * appears as the remark of its record.
 */
import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { TrainingHistoryRecord } from "@/core";
import { createTherapistDashboard } from "./dashboard";
import { HistoryTab } from "./HistoryTab";

test("what a guide wrote about a room stands beside its scores", () => {
  const dashboard = createTherapistDashboard();
  const record = {
    module: "图片命名",
    date: "",
    items: [],
    userId: "mei",
    totalScore: 80,
    accuracy: 80,
    fluency: 80,
    completeness: 80,
  };
  const metadata = { sessionComment: "今天很专心。" };
  const history = [
    { ...record, id: "1", metadata },
    { ...record, id: "2" },
  ] as TrainingHistoryRecord[];
  dashboard.set({ history });
  render(<HistoryTab dashboard={dashboard} />);
  // Comparing the whole array also shows that the second record, which has no metadata, gets no
  // label at all.
  expect(screen.getAllByText(/^本次评价/).map((label) => label.parentElement?.textContent)).toEqual([
    "本次评价：今天很专心。",
  ]);
});
