/*
 * Renders the session runner and checks what the learner meets when the device makes no sound. The
 * speech watcher is replaced by a set of listeners, through which a test reports a text as heard
 * or not. Clicks, reports and waits run inside act, so that React has rendered their effects
 * before the next check.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { SpeechListener } from "@/speech";
import type { GEFItem, GEFSessionRecord } from "../types";
import { GEFSessionRunner } from "./GEFSessionRunner";
import { pass, speechItem, tapItem } from "./testSession";

/**
 * Vitest moves vi.mock above the imports, so the set has to be hoisted too, or the factory
 * couldn't count on it.
 */
const listeners = vi.hoisted(() => new Set<SpeechListener>());
vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  watchSpeech: (listener: SpeechListener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});
afterEach(() => {
  // Unmounted while the fake timers still stand, so that the runner clears its timers on the clock
  // that made them.
  cleanup();
  vi.useRealTimers();
});

const say = (text: string, isHeard: boolean) =>
  act(async () => {
    for (const tell of listeners) tell({ text, isHeard });
  });
const click = (name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getByRole("button", { name })));
const wait = (ms: number) => act(async () => void (await pass(ms)));

function practise(items: GEFItem[]) {
  // Filled by the callback after practise has returned, so look into it only once the session has
  // ended.
  const records: GEFSessionRecord[] = [];
  render(
    <GEFSessionRunner
      config={{
        ...{ sessionId: `silence_${Math.random()}`, module: items[0]!.module, lang: "mandarin", items },
        ...{ initialLevel: 3, itemTimeoutMs: 20_000, soundEnabled: false, animationEnabled: false },
      }}
      callbacks={{ onSessionEnd: (record) => records.push(record) }}
      services={{
        speak: () => {},
        stopSpeech: () => {},
        playTone: () => {},
        insertAnchors: (given) => given,
      }}
    />,
  );
  return records;
}

test("an item that nobody could hear takes no answer and no time, and is left without a result", async () => {
  const records = practise([tapItem("梨"), tapItem("桃")]);
  await say("梨", false);
  expect(screen.getByText("现在放不出声音，听不到这一题。")).toBeTruthy();
  expect(screen.queryByRole("button", { name: "图梨" })).toBeNull();
  // Three times the item's 20 s: had its time gone on running, it would have ended before the
  // prompt was heard.
  await wait(60_000);
  await click("再听一次");
  await say("梨", true);
  await click("图梨");
  await click("下一题 →");
  await wait(300);

  await say("桃", false);
  await click("下一题 →");
  // The record arrives asynchronously. It holds the first item alone, with one attempt, so neither
  // the silence nor the unheard second item has counted.
  await vi.waitFor(() =>
    expect(records[0]?.itemResults).toMatchObject([{ target: "梨", passed: true, attempts: 1 }]),
  );
});

test("a session of which nothing was heard leaves no record", async () => {
  const records = practise([tapItem("梨")]);
  await say("梨", false);
  await click("下一题 →");
  await wait(0);
  expect(screen.getByText("过一会儿再试就好。")).toBeTruthy();
  expect(records).toEqual([]);
});

// Neither silent text is an unheard prompt: the first is a hint, and the second belongs to an item
// whose stimulus is an image. So the item isn't held.
test.each([
  { name: "a hint is silent after the prompt was heard", item: tapItem("梨"), speech: ["梨", "水果"] },
  { name: "the item can be seen", item: speechItem("梨"), speech: ["", "梨"] },
])("where $name, the screen says so once and the practice goes on", async ({ item, speech }) => {
  practise([item]);
  if (speech[0]) await say(speech[0], true);
  await say(speech[1]!, false);
  expect(screen.getByText("现在放不出声音，可以看着屏幕接着练。")).toBeTruthy();
  expect(screen.getByRole("button", { name: "暂停" })).toBeTruthy();
  await click("关闭");
  // A closed notice stays closed through further silent texts; the hook resets it only when
  // something is heard.
  await say(speech[1]!, false);
  expect(screen.queryByText("现在放不出声音，可以看着屏幕接着练。")).toBeNull();
});
