/*
 * Compares each menu with the registered training pages, so that a training added to
 * TRAINING_PAGES without a card in its menu makes a test fail.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { getTrainingLabel, isTrainingId } from "@/core";
import ExpressionMenu from "./expression/ExpressionMenu";
import ListeningMenu from "./listening/ListeningMenu";
import ReadingMenu from "./reading/ReadingMenu";
import { TRAINING_PAGES } from "./trainingPages";

beforeEach(() => localStorage.clear());
afterEach(cleanup);

test.each([
  { area: "LISTENING", Menu: ListeningMenu },
  { area: "EXPRESSION", Menu: ExpressionMenu },
  { area: "READING", Menu: ReadingMenu },
])("the menu of $area has a card for each training of its area", ({ area, Menu }) => {
  render(<Menu onBack={() => {}} />);
  const cards = screen.getAllByRole("listitem").map((card) => card.textContent);
  const trainings = Object.keys(TRAINING_PAGES).filter((id) => id.startsWith(`${area}_`));
  // Looks only at the start of a card's text, since more may follow the label. Ids that are no
  // training ids are passed over.
  const isMissing = (id: string) =>
    isTrainingId(id) && !cards.some((text) => text.startsWith(getTrainingLabel(id, "mandarin")));
  // Without this, a prefix that matches no id would let the next check pass on an empty list.
  expect(trainings).not.toEqual([]);
  expect(trainings.filter(isMissing)).toEqual([]);
});
