import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { InlineConfig } from "vite";
import { afterAll, afterEach, beforeAll, expect, test, vi } from "vitest";
import { buildWhenNeeded } from "./build";

/**
 * Hoisted because vi.mock is moved above the imports and its factory needs this function.
 */
const build = vi.hoisted(() => vi.fn<(options: InlineConfig) => Promise<void>>());
vi.mock("vite", () => ({ build }));
vi.mock("../pictures/index", () => ({ allDrawings: async () => ({}) }));
vi.mock("../pictures/write", () => ({ writePictures: async () => 0 }));

let dist: string;
beforeAll(async () => {
  dist = await mkdtemp(join(tmpdir(), "speech-practice-dist-"));
  vi.spyOn(console, "log").mockReturnValue();
});
afterEach(() => vi.unstubAllEnvs());
afterAll(() => rm(dist, { recursive: true, force: true }));

test("a start builds only what has changed, the operator's name included", async () => {
  build.mockImplementation(async () => {
    // Emptying the folder also removes the mark of the settings, as a real build does.
    await rm(dist, { recursive: true });
    await mkdir(dist);
    await writeFile(join(dist, "index.html"), "the page");
  });
  const startAs = async (name: string | undefined) => {
    vi.stubEnv("VITE_OPERATOR_COMPANY_NAME", name);
    build.mockClear();
    await buildWhenNeeded(dist);
    return build.mock.calls.length;
  };
  expect(await startAs(undefined)).toBe(1);
  expect(await startAs(undefined)).toBe(0);
  expect(await startAs("李医生诊所")).toBe(1);
  expect(await startAs("李医生诊所")).toBe(0);
  expect(await startAs(undefined)).toBe(1);
  // Somebody built it for a backend of their own.
  await build({});
  // The direct build left a page without a mark. startAs clears the count first, so the 1 is a new
  // build.
  expect(await startAs(undefined)).toBe(1);
});
