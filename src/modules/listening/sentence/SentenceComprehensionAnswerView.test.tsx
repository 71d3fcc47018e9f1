import { cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { SentenceComprehensionItem } from "@/content";
import type { GEFItem } from "@/engine";
import { speakText } from "@/speech";
import { buildSentenceComprehensionItems } from "./items";
import { SentenceComprehensionAnswerView } from "./SentenceComprehensionAnswerView";

vi.mock("@/speech", async (importOriginal) => ({
  ...(await importOriginal<typeof import("@/speech")>()),
  speakText: vi.fn(async () => {}),
  stopSpeech: vi.fn(),
}));

beforeEach(() => void vi.clearAllMocks());
afterEach(cleanup);

const SOURCE = { id: "x", level: 5, sentence: "普通话", sentenceHant: "廣東話" };
const steps: SentenceComprehensionItem = {
  ...SOURCE,
  type: "sequence",
  correctSequence: ["洗菜", "切肉", "下锅"],
  correctSequenceHant: ["洗菜", "切肉", "落鑊"],
};

function show(source: SentenceComprehensionItem, randomSeed = "", change: Partial<GEFItem> = {}) {
  const { gefItems, sourceMap } = buildSentenceComprehensionItems({
    pool: [source],
    language: "cantonese",
    level: 5,
    cloudItemIds: ["x"],
    randomSeed,
  });
  const submitInput = vi.fn(async () => {});
  const registerInteraction = vi.fn();
  const item = { ...gefItems[0]!, ...change };
  render(
    <SentenceComprehensionAnswerView
      {...{ item, sourceMap, submitInput, registerInteraction }}
      holdAnswer={() => () => {}}
      isCantonese
      eliminatedOptionIds={[]}
    />,
  );
  return { item, submitInput, registerInteraction };
}

const tap = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

test("the sentence is heard once, and read only on request", () => {
  show(steps);
  expect(speakText).toHaveBeenCalledExactlyOnceWith(
    "廣東話",
    expect.objectContaining({ lang: "zh-HK", rate: 0.9 }),
  );
  expect(screen.queryByText("廣東話")).toBeNull();
  tap("點擊顯示文字");
  expect(document.activeElement).toBe(screen.getByRole("heading", { name: "廣東話" }));
});

test.each([
  { order: ["洗菜", "切肉", "落鑊"], value: "x_seq_correct" },
  { order: ["切肉", "洗菜", "落鑊"], value: "x_seq_wrong" },
])("$order is handed in with its last step", ({ order, value }) => {
  const { submitInput, registerInteraction } = show(steps);
  tap(order[0]!);
  tap(order[0]!);
  tap(order[1]!);
  expect(within(screen.getByRole("list")).getAllByRole("listitem")[0]!.textContent).toBe(`1${order[0]}`);
  expect(submitInput).not.toHaveBeenCalled();
  tap(order[2]!);
  expect(registerInteraction).toHaveBeenCalledOnce();
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ type: "selection", value, source: order.join(" -> "), confidence: 1 }),
  );
});

test("yes stands before no, whatever the room's order; the first tap counts", () => {
  const source = { ...SOURCE, type: "judgment", isTrue: true } as const;
  const seeds = ["a", "b", "c", "d", "e", "f"];
  const firstOptions = seeds.map((seed) => {
    const { item, submitInput } = show(source, seed);
    const [yes, no] = screen.getAllByRole("button", { name: /^(啱|唔啱)$/ });
    fireEvent.click(no!);
    fireEvent.click(yes!);
    expect(submitInput).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ value: "x_false", source: "唔啱" }),
    );
    cleanup();
    return item.options![0]!.text;
  });
  expect(new Set(firstOptions)).toEqual(new Set(["啱", "唔啱"]));
});

test("a calibration item is answered by its own options", () => {
  const options = ["苹果", "狗"].map((text, place) => ({ id: `c${place}`, text, isCorrect: place === 0 }));
  const { submitInput } = show(steps, "", { id: "anchor_c0", isAnchor: true, options });
  tap("狗");
  expect(submitInput).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ value: "c1", source: "狗" }));
});
