/*
 * A fake picture loader stands in for the browser and records each address it is asked for.
 * Preloading returns nothing to wait on, so the test watches for the warning before it starts the
 * second round.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createPreloadService } from "./preloadService";

afterEach(() => {
  vi.restoreAllMocks();
});

test("loads each picture once, and again only when it failed", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // Asynchronous, so the error becomes a rejected promise as with a real picture.
  const image = vi.fn(async (address: string) => {
    if (address.endsWith("gone.jpg")) throw new Error("404");
  });
  const service = createPreloadService({ image, audio: vi.fn() });
  // The empty name falls through to the next field; the number and the empty item give no path and
  // are skipped.
  const items = [{ img: "/images/cup.jpg" }, { image: "", imageUrl: "/images/gone.jpg" }, { image: 5 }, {}];

  service.preloadTrainingAssets(items);
  // By then the cup's success has been noted too, as it settled first.
  await vi.waitFor(() => expect(warn).toHaveBeenCalledOnce());
  expect(warn).toHaveBeenCalledWith("[PreloadService] Failed to preload image: /images/gone.jpg");
  service.preloadTrainingAssets(items);
  // Only the file name is compared, because the path is resolved to an address first.
  expect(image.mock.calls.map(([address]) => address.split("/").at(-1))).toEqual([
    "cup.jpg",
    "gone.jpg",
    "gone.jpg",
  ]);
});
