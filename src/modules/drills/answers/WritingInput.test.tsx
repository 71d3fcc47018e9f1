/*
 * Renders real writing items through NewAphasiaInputArea and checks how much of the answer the
 * screen gives away. The cloze cases vary the hint level and the attempt and look for the first
 * character or the whole solution in the page's text. The last cases press the speaker button and
 * compare what speakText got with the instruction.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import type { GEFHintLevel } from "@/engine";
import { speakText } from "@/speech";
import { findNewAphasiaItem } from "../items";
import { buildGEFItems } from "../session";
import { NewAphasiaInputArea } from ".";
import type { NewAphasiaInputProps } from "./types";

vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  speakText: vi.fn(async () => {}),
}));

// The tests read the text of the whole body, so what one of them rendered must be gone before the
// next looks.
afterEach(cleanup);

/**
 * Returns the built item, so that a test compares the screen with the item's own target and hints
 * instead of repeating them.
 */
function show(id: string, hintLevel: GEFHintLevel, attemptNumber = 1) {
  const sourceItem = findNewAphasiaItem(id)!;
  const [item] = buildGEFItems([sourceItem], "mandarin");
  const answer = { sourceItem, item, hintLevel, attemptNumber, isCantonese: false, registerInteraction() {} };
  render(<NewAphasiaInputArea {...(answer as unknown as NewAphasiaInputProps)} />);
  return item!;
}

// The last two rows differ only in the attempt: at hint level 3 the first attempt still shows just
// the beginning, and the second replaces it with the solution.
test.each([
  { hintLevel: 0, attempt: 1, beginning: false, solution: false },
  { hintLevel: 2, attempt: 1, beginning: true, solution: false },
  { hintLevel: 3, attempt: 1, beginning: true, solution: false },
  { hintLevel: 3, attempt: 2, beginning: false, solution: true },
] as const)(
  "a gap at attempt $attempt, hint level $hintLevel: beginning $beginning, solution $solution",
  ({ hintLevel, attempt, beginning, solution }) => {
    const { target, hints } = show("writing_cloze_L2_001", hintLevel, attempt);
    const shown = document.body.textContent!;
    expect(shown.includes(`第一个字：${target.text[0]}`)).toBe(beginning);
    expect(shown.includes(hints.sentenceFrame!)).toBe(solution);
  },
);

test("a word of one character isn't given away by its beginning", () => {
  const { target } = show("writing_cloze_L1_001", 2);
  expect(target.text).toHaveLength(1);
  expect(document.body.textContent).not.toContain(target.text);
});

test.each(["writing_cloze_L1_001", "writing_category_copy_L1_001", "writing_sentence_imitation_L1_001"])(
  "%s: the instruction is read aloud, and nothing of the answer",
  (id) => {
    const { instruction } = show(id, 0);
    fireEvent.click(screen.getByRole("button", { name: "播放语音" }));
    expect(vi.mocked(speakText).mock.lastCall?.[0]).toBe(instruction);
  },
);
