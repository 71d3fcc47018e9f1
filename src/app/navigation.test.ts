/*
 * Holds the navigation, the weekly plan and the training table against each other, so that a
 * training added to one can't be forgotten in another.
 */
import { expect, test } from "vitest";
import { AVAILABLE_TRAININGS } from "@/assessment/trainingCatalogue";
import { getLevelKey, isTrainingId, TRAININGS } from "@/core";
import { TRAINING_PAGES } from "@/modules/trainingPages";
import { getNavSections } from "./navigation";

test("the sidebar has every training with a page, the weekly plan every one with plan levels", () => {
  const entries = getNavSections("patient").flatMap((section) => section.entries);
  // Groups are told from single links by their `links`; both end in one flat list of views.
  const inSidebar: string[] = entries.flatMap((entry) => ("links" in entry ? entry.links : entry.view));
  const inPlan: string[] = AVAILABLE_TRAININGS.map(({ gameId }) => gameId);
  const planned = Object.entries(TRAININGS).flatMap(([id, row]) => ("planLevels" in row ? id : []));
  expect({
    missingInSidebar: Object.keys(TRAINING_PAGES).filter((id) => !inSidebar.includes(id)),
    missingInPlan: planned.filter((id) => !inPlan.includes(id)),
  }).toEqual({ missingInSidebar: [], missingInPlan: [] });
});

test("no two trainings remember their level under one key", () => {
  const keys = Object.keys(TRAININGS).filter(isTrainingId).map(getLevelKey);
  // indexOf finds the first place of a key, so a key at any later place is a repeat and is listed.
  expect(keys.filter((key, place) => keys.indexOf(key) !== place)).toEqual([]);
});
