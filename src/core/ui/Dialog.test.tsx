/*
 * Opens a Dialog from a small page and checks where the focus goes and what closes it. The tests
 * send DOM events by hand and then look at the focused element, the calls to onClose or the
 * dialog's open state.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { afterEach, expect, it, vi } from "vitest";
import { Dialog } from "./Dialog";

// Without this, pages of earlier tests would stay in the document and getByText("open") would find
// several buttons.
afterEach(cleanup);

/**
 * Only "stay" takes the dialog away. The onClose passed in leaves it open, so one test can count
 * several attempts to close.
 */
function Page({ onClose }: { onClose?: () => void }) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        open
      </button>
      {open && (
        <Dialog
          title="Question"
          onClose={onClose}
          closeButton={false}
          footer={
            <>
              <button type="button" onClick={() => setOpen(false)}>
                stay
              </button>
              <button type="button">delete</button>
            </>
          }
        />
      )}
    </>
  );
}

/**
 * fireEvent.click doesn't move the focus, so the opener is focused first; Dialog remembers the
 * focused element when it mounts.
 */
function openDialog(onClose?: () => void) {
  render(<Page onClose={onClose} />);
  const opener = screen.getByText("open");
  opener.focus();
  fireEvent.click(opener);
  return { opener, dialog: screen.getByRole("dialog", { name: "Question" }) };
}

it("starts on the safe answer and gives the focus back when it closes", () => {
  const { opener } = openDialog();
  expect(document.activeElement).toBe(screen.getByText("stay"));
  fireEvent.click(screen.getByText("stay"));
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(document.activeElement).toBe(opener);
});

// The first press starts on the title, so the click on the dialog doesn't count. The second starts
// on the dialog element itself and makes one call; Escape makes the second.
it("closes on Escape and on a press that starts outside, not on one that slips out", () => {
  const onClose = vi.fn();
  const { dialog } = openDialog(onClose);
  fireEvent.pointerDown(screen.getByText("Question"));
  fireEvent.click(dialog);
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.pointerDown(dialog);
  fireEvent.click(dialog);
  expect(onClose).toHaveBeenCalledTimes(1);
  fireEvent.keyDown(dialog, { key: "Escape" });
  expect(onClose).toHaveBeenCalledTimes(2);
});

it("stays when it must be answered, even if the browser closes it", () => {
  const { dialog } = openDialog();
  fireEvent.keyDown(dialog, { key: "Escape" });
  (dialog as HTMLDialogElement).close();
  expect((dialog as HTMLDialogElement).open).toBe(true);
});
