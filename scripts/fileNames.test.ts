import { execFileSync } from "node:child_process";
import { expect, test } from "vitest";

test("no two files have one name where capitals don't count, as on Mac and Windows", () => {
  const files = execFileSync("git", ["ls-files", "--cached", "--others", "--exclude-standard"], {
    encoding: "utf8",
  });
  // An import leaves the ending of a script out: PaperLines.tsx and paperLines.ts are one to it.
  const names = files
    .trim()
    .split("\n")
    .map((file) => file.replace(/\.tsx?$/, ""));
  const seen = new Map(names.map((name) => [name.toLowerCase(), name]));
  expect(names.length).toBeGreaterThan(1000);
  expect(names.filter((name) => seen.get(name.toLowerCase()) !== name)).toEqual([]);
});
