// @vitest-environment node
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { buildSoundTable, soundTablePath } from "./sounds";

test.each(["mandarin", "cantonese"] as const)("the %s table is what the script writes", (lang) => {
  // Compared as a yes or no, so that a failure shows the command to run and not the difference
  // between two long tables.
  const isCurrent = readFileSync(soundTablePath(lang), "utf8") === buildSoundTable(lang);
  expect(isCurrent, "words or readings have changed: run tsx scripts/sounds.ts").toBe(true);
});
