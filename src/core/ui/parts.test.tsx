/*
 * Renders the shared controls into a test document and checks what a user of keyboard, screen
 * reader or clipboard would notice, then runs the functions that reword reports on plain strings
 * and objects. The control tests rerender or click and look at the same DOM nodes again, so they
 * also notice a node that was replaced. The wording tests need no rendering.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, expect, it, vi } from "vitest";
import { Button } from "./Button";
import { Choice } from "./Choice";
import { Field } from "./Field";
import { getAdviceTitle, humanizeAiReport, humanizeText, speakOfLearner } from "./humanizedCopy";
import { ShareButton } from "./ShareButton";

// Fake timers and the replaced navigator are global, so they would otherwise carry over into the
// tests that follow.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function Script() {
  const [script, setScript] = useState("a");
  const options = ["a", "b"].map((value) => ({ value, label: value.toUpperCase() }));
  return <Choice label="Script" options={options} value={script} onChange={setScript} />;
}

it("Choice is one named group of radio buttons, so that the keyboard reaches every segment", () => {
  render(<Script />);
  expect(screen.getByRole("group", { name: "Script" })).toBeTruthy();
  const [a, b] = screen.getAllByRole<HTMLInputElement>("radio");
  // Radio buttons exclude each other, and the arrow keys move between them, only while they share
  // a name.
  expect(a!.name).toBe(b!.name);
  fireEvent.click(b!);
  expect([a!.checked, b!.checked]).toEqual([false, true]);
});

it("a busy button takes no second press and keeps the focus", () => {
  const onClick = vi.fn();
  const { rerender } = render(<Button onClick={onClick}>Save</Button>);
  const button = screen.getByRole("button", { name: "Save" });
  button.focus();
  rerender(
    <Button busy onClick={onClick}>
      Save
    </Button>,
  );
  fireEvent.click(button);
  expect(onClick).not.toHaveBeenCalled();
  // The node found before the rerender must still hold the focus, so this fails as well if Button
  // mounts a new element when it becomes busy.
  expect(document.activeElement).toBe(button);
});

it("a field at fault takes the focus, says why and keeps what was typed", () => {
  const { rerender } = render(<Field label="Password" />);
  const box = screen.getByLabelText<HTMLInputElement>("Password");
  // No value is passed to Field, so the typed text has to survive the rerender that brings the
  // error.
  fireEvent.change(box, { target: { value: "12345" } });
  rerender(<Field label="Password" error="Too short" />);
  expect(document.activeElement).toBe(box);
  expect(box.value).toBe("12345");
  // Found through the box's own attribute, so a message that is shown but not tied to the box
  // fails.
  const described = document.getElementById(box.getAttribute("aria-describedby") ?? "");
  expect(described?.textContent).toBe("Too short");
});

it("ShareButton copies where nothing can share, and says so for two seconds", async () => {
  vi.useFakeTimers();
  const writeText = vi.fn().mockResolvedValue(undefined);
  // This navigator has a clipboard but no `share`, which leaves copying as the way out.
  vi.stubGlobal("navigator", { clipboard: { writeText } });
  render(<ShareButton title="Report" text="Well done" url="https://example.org/" />);
  // The awaited act lets the promise of writeText settle, so the changed label is there to be
  // checked.
  await act(async () => fireEvent.click(screen.getByRole("button")));
  expect(writeText).toHaveBeenCalledWith("Report\n\nWell done\n\n(访问: https://example.org/)");
  expect(screen.getByText("已复制")).toBeTruthy();
  act(() => vi.advanceTimersByTime(2000));
  expect(screen.getByText("分享")).toBeTruthy();
});

it.each([
  ["这位练习者说得很好", "您说得很好"],
  ["建議該練習者多講，练习者會進步", "建議您多講，您會進步"],
  ["本练习者的目标", "您的目标"],
])("a report on the learner speaks to the reader: %s", (text, expected) => {
  expect(humanizeText(text)).toBe(expected);
});

// The second text stays as it is, since it names the learner beside the reader; in the third, the
// plural 你们 stays and only the single 你 is replaced.
it.each([
  ["您好，您这周进步很大！建议您每天读十分钟。", "您好，练习者这周进步很大！建议练习者每天读十分钟。"],
  ["您可以陪练习者散步，边走边聊。", "您可以陪练习者散步，边走边聊。"],
  ["你们一起唱歌吧。你好棒！", "你们一起唱歌吧。练习者好棒！"],
])("a report for a relative speaks of the learner: %s", (text, expected) => {
  expect(speakOfLearner(text, false)).toBe(expected);
});

it("an AI report with missing parts comes out whole, and the one passed in is left alone", () => {
  const report = { evaluation: "练习者很好", score: 3 } as never;
  expect(humanizeAiReport(report)).toMatchObject({
    evaluation: "您很好",
    strengths: [],
    goals: { shortTerm: [], longTerm: "" },
    score: 3,
  });
  // The filled-in lists must not turn up in the object that was passed in.
  expect(report).toEqual({ evaluation: "练习者很好", score: 3 });
});

it.each([
  ["陈老师 ", false, "陈老师的建议："],
  ["陳老師", true, "陳老師嘅建議："],
  ["  ", false, "练习建议："],
])("getAdviceTitle(%j, %j)", (name, isCantonese, title) => {
  expect(getAdviceTitle(name, isCantonese)).toBe(title);
});
