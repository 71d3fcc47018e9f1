/*
 * Opens the training pages that hand over to GuidedTraining, at five levels in both languages, and
 * checks the items they would present. GuidedTraining is replaced by a mock that draws nothing, so
 * the page's own code still builds the session, and open reads it from the mock's props.
 * findFaults turns bad items into short phrases, so an empty list means a pass.
 */
import { act, cleanup, render } from "@testing-library/react";
import { type ComponentProps, createElement } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { isTrainingId, type TrainingId, type TrainingLanguage } from "@/core";
import type { GEFItem } from "@/engine";
import type { GuidedTraining } from "./shared";
import { TRAINING_PAGES } from "./trainingPages";

type Opened = ComponentProps<typeof GuidedTraining>;
/**
 * vi.mock is moved above the imports, so its factory can use this mock only because vi.hoisted
 * moves it up as well.
 */
const onOpen = vi.hoisted(() => vi.fn((_page: Opened) => null));
vi.mock("@/modules/shared", async (original) => ({
  ...(await original<object>()),
  GuidedTraining: onOpen,
}));

beforeEach(() => {
  // The same exercises every time: what is right today is right tomorrow.
  let state = 1;
  vi.spyOn(Math, "random").mockImplementation(() => {
    // Starting from 1 with a prime modulus, the state never becomes 0, and the quotient stays
    // strictly between 0 and 1, as callers of Math.random expect.
    state = (state * 16_807) % 2_147_483_647;
    return state / 2_147_483_647;
  });
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

/**
 * satisfies checks each id, while the wider type lets includes take any training id, listed or
 * not.
 */
const WITH_OWN_SCREENS: readonly string[] = [
  "EXPRESSION_FUNCTIONAL",
  "WRITING_COPY",
  "WRITING_DICTATION",
  "WRITING_FREE",
  "SPEECH_ORAL_MOTOR",
  "AAC_BOARD",
  "AAC_SCENARIO",
  "MUSIC_RAS",
  "MUSIC_MIT",
  "MUSIC_CREATION",
  "STORY",
] satisfies TrainingId[];

async function open(id: TrainingId, level: number, lang: TrainingLanguage): Promise<Opened> {
  const { page, props } = TRAINING_PAGES[id]!;
  const cloudSession = { level, lang, itemIds: [] };
  await act(async () => {
    render(createElement(page.getComponent(), { ...props, onBack() {}, cloudSession }));
  });
  // A page may render more than once, and the last call has the props it settled on.
  return onOpen.mock.lastCall![0];
}

function findFaults({ id, target, stimulus, responseType, options = [] }: GEFItem): string[] {
  const right = options.filter(({ isCorrect }) => isCorrect);
  // Of a sentence that is to be built, the options are words, or the whole of it.
  const isBuilt = options.length === 1 || options.filter(({ text }) => target.text.includes(text)).length > 1;
  const faults = {
    "asks nothing": !stimulus.content && !stimulus.imageUrl,
    "has no answer": !target.text,
    "has an option without a text": options.some(({ text }) => !text),
    "has no right option": responseType === "selection" && right.length === 0 && !isBuilt,
    "has no wrong option": options.length > 1 && right.length === options.length,
  };
  // The keys above are the messages: an item without a target text yields its id followed by "has
  // no answer".
  return Object.entries(faults).flatMap(([fault, isFound]) => (isFound ? `${id} ${fault}` : []));
}

test.each(
  Object.keys(TRAINING_PAGES)
    .filter(isTrainingId)
    .filter((id) => !WITH_OWN_SCREENS.includes(id)),
)("%s opens as itself, with items that can be answered at every level in both languages", async (id) => {
  await TRAINING_PAGES[id]!.page.preload();
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const level of [1, 2, 3, 4, 5]) {
      const { run, session } = await open(id, level, lang);
      expect(run.training, "whose level and records it keeps").toBe(id);
      // Must be checked on its own, since no items would also mean no faults and pass the next
      // line.
      expect(session.items, `level ${level}, ${lang}`).not.toEqual([]);
      expect(session.items.flatMap(findFaults), `level ${level}, ${lang}`).toEqual([]);
    }
  }
});
