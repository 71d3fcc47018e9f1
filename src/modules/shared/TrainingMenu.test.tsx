import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { Ear } from "lucide-react";
import { afterEach, expect, test, vi } from "vitest";
import type { ViewState } from "@/core";
import { TrainingMenu, type TrainingMenuCard } from "./TrainingMenu";

afterEach(cleanup);

const card = (view: ViewState, title: string, load?: TrainingMenuCard["load"]): TrainingMenuCard => ({
  view,
  title,
  description: `${title}的说明`,
  icon: Ear,
  paper: "sky",
  load,
  props: { module: "numbers" },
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
  const cards = [
    card("LISTENING_WORD", "听词", async () => ({ default: Training })),
    card("LISTENING_SENTENCE", "听句"),
  ];
  const menu = (view?: ViewState) => (
    <TrainingMenu {...{ title: "听", icon: Ear, startLabel: "开始", cards, onBack }} initialView={view} />
  );
  const { rerender } = render(menu(initialView));
  return { onBack, open: (view: ViewState) => rerender(menu(view)) };
}

test("a card opens its training, whose way back is the menu's own", async () => {
  const { onBack, open } = show("READING_WORD");
  expect(screen.getAllByRole("listitem").map((entry) => entry.textContent)).toEqual([
    "听词01听词的说明开始",
    "听句02听句的说明开始",
  ]);
  fireEvent.click(screen.getByRole("button", { name: /听词/ }));
  fireEvent.click(await screen.findByRole("button", { name: "numbers" }));
  expect(onBack).toHaveBeenCalledTimes(1);
  open("READING_WORD_FORM");
  expect(screen.getAllByRole("listitem")).toHaveLength(2);
});

test("a training that isn't there yet says so and leads back", () => {
  const { onBack } = show("LISTENING_SENTENCE");
  expect(screen.getByText("“听句”还在准备中")).toBeTruthy();
  fireEvent.click(screen.getByRole("button", { name: "返回" }));
  expect(onBack).toHaveBeenCalledTimes(1);
});
