/*
 * Hides and shows the page around a rendered runner, and checks that the item waits meanwhile and
 * runs on afterwards without a click.
 */
import { act, cleanup, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { GEFSessionRunner } from "./GEFSessionRunner";
import { pass, tapItem } from "./testSession";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  // Gives document.hidden its real getter back, or later tests would still see the mocked value.
  vi.restoreAllMocks();
});

const wait = (seconds: number) => act(async () => void (await pass(seconds * 1000)));

test("behind a call no item's time runs out, and afterwards the practice goes on by itself", async () => {
  const hidden = vi.spyOn(document, "hidden", "get");
  const show = (isShown: boolean) =>
    act(async () => {
      // Set before the event, because the listener reads document.hidden when it is called.
      hidden.mockReturnValue(!isShown);
      document.dispatchEvent(new Event("visibilitychange"));
    });
  const onItemComplete = vi.fn();
  const speak = vi.fn();
  render(
    <GEFSessionRunner
      config={{
        ...{ sessionId: "hidden", module: "listening_word", lang: "mandarin", items: [tapItem("梨")] },
        ...{ initialLevel: 3, itemTimeoutMs: 20_000, soundEnabled: false, animationEnabled: false },
      }}
      callbacks={{ onItemComplete }}
      services={{ speak, stopSpeech: () => {}, playTone: () => {}, insertAnchors: (given) => given }}
    />,
  );
  await wait(2);
  await show(false);
  // 600 s is thirty times the 20 s limit, so a clock left running would have ended the item.
  await wait(600);
  expect([speak.mock.calls, onItemComplete.mock.calls]).toEqual([[], []]);
  await show(true);
  expect(screen.getByRole("button", { name: "图梨" })).toBeTruthy();
  // More than a whole 20 s limit, so the unanswered item now times out, which shows that its clock
  // runs again.
  await wait(60);
  expect(onItemComplete).toHaveBeenCalledOnce();
});
