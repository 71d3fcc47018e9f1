/*
 * Renders the summary of a story with a single scored sentence, whose score is thus the average,
 * and checks that the note praises 88 but not 5.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { StorySummary } from "./StorySummary";

afterEach(cleanup);

test.each([
  { score: 88, isPraised: true },
  { score: 5, isPraised: false },
])("an average of $score is praised: $isPraised", ({ score, isPraised }) => {
  const sentences = [{ id: 0, text: "水滴石穿。", score, feedback: "" }];
  const state = { step: "finished", sentences, failure: "", openId: null, seconds: 9 } as const;
  render(<StorySummary state={state} language="mandarin" onBack={() => {}} onAnother={() => {}} />);
  // queryByText gives null for a missing text where getByText would throw, so absence can be
  // checked, too.
  expect(screen.queryByText(/非常好/) !== null).toBe(isPraised);
});
