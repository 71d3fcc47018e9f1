/*
 * Checks which texts of a saved background the list shows, by rendering the tab with one record in
 * the center.
 */
import { render, within } from "@testing-library/react";
import { expect, test } from "vitest";
import { BackgroundTab } from "./BackgroundTab";
import { EMPTY_BACKGROUND } from "./backgroundFields";
import { MEI, openCenter } from "./center.fixture";

// Education is one of the short texts, so the dialect beside it is left out. Without any short
// text, every filled field appears.
test.each([
  { name: "its short texts", saved: { education: "初中", dialect: "四川话" }, told: ["文化程度：初中"] },
  {
    name: "whatever there is",
    saved: { dialect: "四川话", pastHistory: "去年练过命名" },
    told: ["母语方言：四川话", "既往练习背景：去年练过命名"],
  },
])("a kept background shows $name", ({ saved, told }) => {
  const { center } = openCenter({}, MEI);
  center.set({ medicalRecords: [{ ...EMPTY_BACKGROUND, ...saved, id: "row-1" }] });
  const { container } = render(<BackgroundTab center={center} />);
  // Labels end in a full-width colon; the parent's text joins each label with its value.
  expect(
    within(container)
      .getAllByText(/：$/)
      .map((label) => label.parentElement?.textContent),
  ).toEqual(told);
});
