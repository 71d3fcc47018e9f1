/*
 * Checks the menu through its rendered output: a view without a card shows the list, a press on a
 * card loads its training lazily, and the training's back button calls the callback given to the
 * menu. `show` renders once and hands back `open`, which rerenders the same menu, so the selection
 * made by the press is still there when a new view arrives.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { Ear } from "lucide-react";
import { afterEach, expect, test, vi } from "vitest";
import type { PlannedTrainingId, ViewState } from "@/core";
import { LazyPage } from "@/core/ui";
import { TrainingMenu, type TrainingMenuCard } from "./TrainingMenu";
import type { TrainingPage, TrainingPageProps } from "./trainingPage";

type TrainingPages = Record<PlannedTrainingId, TrainingPage>;

afterEach(cleanup);

const card = (view: PlannedTrainingId, description: string): TrainingMenuCard => ({
  view,
  description,
  icon: Ear,
  paper: "sky",
});

function Training({ onBack, module }: { onBack: () => void; module: string }) {
  return (
    <button type="button" onClick={onBack}>
      {module}
    </button>
  );
}

function show(initialView?: ViewState) {
  const onBack = vi.fn();
  const cards = [card("LISTENING_WORD", "听词选图"), card("LISTENING_SENTENCE", "听句判断")];
  const page = new LazyPage(async () => ({ default: Training })) as unknown as LazyPage<TrainingPageProps>;
  // Only this one training has a page, and the cast hides the gap, so a test that opens the other
  // card has to add an entry here.
  const pages = { LISTENING_WORD: { page, props: { module: "numbers" } } } as unknown as TrainingPages;
  const menu = (view?: ViewState) => (
    <TrainingMenu
      {...{ title: "听", icon: Ear, startLabel: "开始", cards, pages, onBack }}
      initialView={view}
    />
  );
  const { rerender } = render(menu(initialView));
  return { onBack, open: (view: ViewState) => rerender(menu(view)) };
}

test("a card opens its training, whose way back is the menu's own", async () => {
  const { onBack, open } = show("READING_WORD");
  expect(screen.getAllByRole("listitem").map((entry) => entry.textContent)).toEqual([
    "词汇理解01听词选图开始",
    "句子理解02听句判断开始",
  ]);
  fireEvent.click(screen.getByRole("button", { name: /词汇理解/ }));
  fireEvent.click(await screen.findByRole("button", { name: "numbers" }));
  expect(onBack).toHaveBeenCalledTimes(1);
  // The selection is still LISTENING_WORD here; the new view replaces it, and as no card has that
  // view, both list items come back.
  open("READING_WORD_FORM");
  expect(screen.getAllByRole("listitem")).toHaveLength(2);
});
