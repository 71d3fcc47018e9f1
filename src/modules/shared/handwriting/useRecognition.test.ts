/*
 * Runs the hook inside a small component state, so that recognized text flows back in as the
 * answer, as it would on a page. The service is mocked, and what is tested is where a reading
 * goes: after the text that stood there before this drawing, in place of the drawing's last
 * reading. Emptying the pad begins a new drawing.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { recognizeHandwriting } from "@/speech";
import { useRecognition } from "./useRecognition";

vi.mock("@/speech", () => ({ recognizeHandwriting: vi.fn() }));

afterEach(cleanup);

function openPad() {
  const { result } = renderHook(() => {
    const [text, setText] = useState("");
    return { text, setText, recognition: useRecognition(text, setText) };
  });
  return {
    getText: () => result.current.text,
    // The current result is looked up at each call, since clearing compares with the text of its
    // own render.
    type: (text: string) => act(() => result.current.setText(text)),
    clear: () => act(() => result.current.recognition.clear()),
    empty: () => act(() => result.current.recognition.changeInk(false)),
    read: (words: string) => {
      // Has to be queued before the request, which calls the service at once.
      vi.mocked(recognizeHandwriting).mockResolvedValueOnce(words);
      return act(async () => {
        result.current.recognition.changeInk(true);
        await result.current.recognition.request("data:image/png;base64,");
      });
    },
  };
}

test("a pad that is read again, with more on it, gives its text once; an emptied one writes on", async () => {
  const pad = openPad();
  await pad.read("你");
  await pad.read("你好");
  expect(pad.getText()).toBe("你好");

  pad.empty();
  // Emptying forgot the old start, so "你好" becomes the text before, and both readings give "你好" +
  // "吗".
  await pad.read("吗");
  await pad.read("吗");
  expect(pad.getText()).toBe("你好吗");
});

test("clearing the pad takes back what was read off this drawing, and no more", async () => {
  const pad = openPad();
  await pad.read("天");
  pad.empty();
  await pad.read("错");
  pad.clear();
  expect(pad.getText()).toBe("天");
  pad.empty();
  await pad.read("下");
  expect(pad.getText()).toBe("天下");

  pad.type("");
  // The text before is still "天", which the emptied answer doesn't begin with, so nothing is put
  // back.
  pad.clear();
  expect(pad.getText()).toBe("");
});

test("what was deleted meanwhile only comes back from the pad itself", async () => {
  const pad = openPad();
  await pad.read("早");
  pad.empty();
  await pad.read("土");
  pad.type("早");
  // The answer still begins with "早", the text before this drawing, so "上" takes the place of the
  // deleted "土".
  await pad.read("上");
  expect(pad.getText()).toBe("早上");

  pad.type("");
  await pad.read("上");
  expect(pad.getText()).toBe("上");
});
