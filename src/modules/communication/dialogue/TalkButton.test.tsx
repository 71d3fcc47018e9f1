/*
 * Checks that the words on the talk button depend, during a recording, on whether a pointer is
 * holding it down.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { TalkButton } from "./TalkButton";
import { DIALOGUE_TEXTS } from "./texts";

test("while it records, it says how to end: by letting go, or by another tap where nobody holds it", () => {
  const handlers = { handleTalkPress() {}, handleTalkRelease() {}, handleTalkKey() {} };
  render(<TalkButton button={handlers} isRecording disabled={false} texts={DIALOGUE_TEXTS.cantonese} />);
  const button = screen.getByRole("button");
  // A test DOM may lack pointer capture; the empty method lets a press that asks for it go
  // through.
  button.setPointerCapture = () => {};
  fireEvent.pointerDown(button, { button: 0 });
  expect(button.textContent).toContain("結束請放手");
  // isRecording stays true here, so the release alone has to change the words.
  fireEvent.pointerUp(button);
  expect(button.textContent).toContain("再撳一下發送");
});
