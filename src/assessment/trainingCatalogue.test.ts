/*
 * Checks that findGameId leads from a training's name or label back to its id.
 */
import { expect, test } from "vitest";
import { getTrainingLabel, getTrainingName, isTrainingId, TRAININGS } from "@/core";
import { findGameId } from "./trainingCatalogue";

test("a record ticks off its training, whether it bears the name or a cloud room's label", () => {
  // A name shared by two trainings fails here, since the later map entry replaces the earlier.
  for (const id of Object.keys(TRAININGS).filter(isTrainingId)) {
    for (const language of ["mandarin", "cantonese"] as const) {
      expect(findGameId(getTrainingName(id, language))).toBe(id);
      expect(findGameId(getTrainingLabel(id, language))).toBe(id);
    }
  }
});
