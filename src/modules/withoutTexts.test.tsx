/*
 * Opens five training pages while the speech and text services offer nothing, and checks in both
 * languages that each page names what is missing and still has its expected button. A row's id
 * leads through TRAINING_PAGES to a page and its properties; the page is preloaded once, then
 * rendered and removed once per language.
 */
import { act, cleanup, render } from "@testing-library/react";
import { createElement } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { setTrainingLanguage, type TrainingId } from "@/core";
import { TRAINING_PAGES } from "./trainingPages";

vi.mock("@/speech/services", async (load) => {
  const nothing = { speech: "none", scores: false, texts: false };
  return {
    ...(await load<object>()),
    getServices: () => nothing,
    knowServices: async () => nothing,
    watchServices: () => () => {},
  };
});

afterEach(cleanup);

test.each<{ id: TrainingId; told: readonly [mandarin: RegExp, cantonese: RegExp]; left: RegExp }>([
  { id: "AAC_SCENARIO", told: [/没有对话伙伴/, /冇對話夥伴/], left: /^去做/ },
  { id: "STORY", told: [/没有故事/, /冇故事/], left: /^去做/ },
  { id: "MUSIC_CREATION", told: [/没有 AI 提供灵感和反馈/, /冇 AI 畀靈感同反饋/], left: /完成创作/ },
  { id: "WRITING_FREE", told: [/没法评分/, /評唔到分/], left: /^下一[题題]$/ },
  { id: "WRITING_COPY", told: [/认不了手写字/, /認唔到手寫字/], left: /^提交/ },
])("where nobody writes or judges texts, $id says so first, and offers only what works", async (row) => {
  const { page, props } = TRAINING_PAGES[row.id]!;
  await page.preload();
  for (const [index, lang] of (["mandarin", "cantonese"] as const).entries()) {
    // Set before rendering, because a page may read the language just once, as WritingTraining
    // does when it mounts.
    setTrainingLanguage(lang);
    const screen = render(createElement(page.getComponent(), { ...props, onBack() {} }));
    await act(async () => {});
    screen.getByText(row.told[index]!);
    screen.getByRole("button", { name: row.left, hidden: true });
    expect(
      screen.queryByText(/^(手[写寫][输輸]入|[获獲]取[灵靈]感.*|情[绪緒]表[达達]分析|.*AI [评評][价價])$/),
    ).toBeNull();
    if (row.id === "WRITING_FREE") expect(screen.queryByText(/^提交/)).toBeNull();
    // The queries search the whole document body, so the Mandarin page must be gone before the
    // Cantonese one is looked at.
    cleanup();
  }
});
