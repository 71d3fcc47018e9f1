// @vitest-environment node
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { buildScriptTable, scriptTablePath } from "./oneScript";

test("the table of scripts is what the script writes", () => {
  // Compared beforehand, so that a failure shows the command to run and not two whole tables.
  const isCurrent = readFileSync(scriptTablePath, "utf8") === buildScriptTable();
  expect(isCurrent, "the library or a spelling has changed: run tsx scripts/oneScript.ts").toBe(true);
});
