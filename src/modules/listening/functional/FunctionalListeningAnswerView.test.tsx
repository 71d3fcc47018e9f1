import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GEFItem } from "@/engine";
import { speakText } from "@/speech";
import { FUNCTIONAL_LISTENING_BANK } from "./bank";
import { attachFunctionalOptionIcons } from "./displayOptions";
import { FunctionalListeningAnswerView } from "./FunctionalListeningAnswerView";
import { buildFunctionalListeningItems } from "./items";

vi.mock("@/speech", async (importOriginal) => ({
  ...(await importOriginal<typeof import("@/speech")>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

beforeEach(() => void vi.clearAllMocks());
afterEach(cleanup);

const bank = attachFunctionalOptionIcons(FUNCTIONAL_LISTENING_BANK);

function show(id: string, { isCantonese = false, change = {} as Partial<GEFItem>, ruledOut = false } = {}) {
  const lang = isCantonese ? "cantonese" : "mandarin";
  const level = Number(id[1]);
  const { gefItems, sourceMap } = buildFunctionalListeningItems(bank, lang, level, 1, [id]);
  const item = { ...gefItems[0]!, ...change };
  const submitInput = vi.fn(async () => {});
  const registerInteraction = vi.fn();
  render(
    <FunctionalListeningAnswerView
      {...{ item, sourceMap, submitInput, registerInteraction, isCantonese }}
      eliminatedOptionIds={ruledOut ? item.options!.map((option) => option.id) : undefined}
    />,
  );
  return { item, submitInput, registerInteraction };
}

const button = (name: string) => screen.getByRole<HTMLButtonElement>("button", { name });

test("says the instruction once and takes the first tap on a picture, also on one that a help has faded", () => {
  const { item, submitInput, registerInteraction } = show("l3-2", { isCantonese: true, ruledOut: true });
  const options = item.options!;
  expect(speakText).toHaveBeenCalledExactlyOnceWith(
    item.stimulus.content,
    expect.objectContaining({ lang: "zh-HK", rate: 0.9 }),
  );
  for (const { text } of options) fireEvent.click(button(text));
  expect(registerInteraction).toHaveBeenCalledOnce();
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      type: "selection",
      value: options[0]!.id,
      source: options[0]!.text,
      confidence: 1,
    }),
  );
  expect(options.every(({ text }) => button(text).disabled)).toBe(true);
});

test("a tap that could not be judged can be made again", async () => {
  const { item, submitInput } = show("l1-1");
  submitInput.mockRejectedValueOnce(new Error("no answer"));
  const { text } = item.options![0]!;
  fireEvent.click(button(text));
  await vi.waitFor(() => expect(button(text).disabled).toBe(false));
});

test("what is carried out is confirmed once", () => {
  const { submitInput } = show("l2-1", { isCantonese: true });
  expect(screen.getByText(bank.find(({ id }) => id === "l2-1")!.descriptionHant!)).toBeTruthy();
  fireEvent.click(button("完成動作"));
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ value: "l2-1_action_done", source: "已完成" }),
  );
  expect(button("已完成").disabled).toBe(true);
});

test("a calibration item shows its own options", () => {
  const options = [
    { id: "dog", text: "狗", imageUrl: "/images/dog.jpg", isCorrect: true },
    { id: "cat", text: "猫", imageUrl: "/images/cat.jpg", isCorrect: false },
  ];
  const { submitInput } = show("l2-1", { change: { id: "anchor", options, isAnchor: true } });
  fireEvent.click(button("狗"));
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ value: "dog" }));
});

test("shows the quality that is asked for, else the kind, else a sign", () => {
  const { item } = show("l4-1");
  const red = button("红杯子");
  const source = () => red.querySelector("img")?.getAttribute("src");
  expect(item.stimulus.content).toContain("红色");
  expect(source()).toMatch(/cup_red\.jpg$/);
  fireEvent.error(red.querySelector("img")!);
  expect(source()).toMatch(/\/cup\.jpg$/);
  fireEvent.error(red.querySelector("img")!);
  expect(source()).toBeUndefined();
});
