/*
 * Follows `SafeImage` through loading, failing, retrying and changing its source. The tests fire
 * the load and error events by hand and read the outcome from the picture's opacity class, its
 * address and the words that stand in for it.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, it, vi } from "vitest";
import { SafeImage } from "./SafeImage";

// Takes the rendered tree away and restores the spied `URL` methods, so that no test sees
// another's.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

it("shows the picture from the asset host once it has loaded", () => {
  render(<SafeImage src="/images/cup.jpg" alt="cup" />);
  const picture = screen.getByAltText("cup");
  expect(picture.getAttribute("src")).toMatch(/\/app-assets\/cup\.jpg$/);
  expect(picture.className).toContain("opacity-0");
  fireEvent.load(picture);
  expect(picture.className).toContain("opacity-100");
});

it.each([
  ["an asset path names the missing file", "/images/cup.jpg", "请检查: public/images/cup.jpg"],
  ["a full address shows the words alone", "https://example.org/cup.jpg", null],
])("a picture that fails: %s", (_, src, hint) => {
  render(<SafeImage src={src} alt="cup" fallbackText="a cup" />);
  fireEvent.error(screen.getByAltText("cup"));
  // After a first failure the picture is removed, not just made transparent, until a retry is due.
  expect(screen.queryByRole("img")).toBeNull();
  expect(screen.getByText("a cup")).toBeTruthy();
  if (hint) expect(document.body.textContent).toContain(hint);
  else expect(screen.queryByText("图片缺失")).toBeNull();
});

it("is fetched again when the line is back, and its words stay until it has come", () => {
  render(<SafeImage src="https://example.org/cup.jpg" alt="cup" fallbackText="a cup" />);
  fireEvent.error(screen.getByAltText("cup"));
  // The order matters: the first round fails again, which must leave the words in place and allow
  // another retry; the second one loads.
  for (const event of [fireEvent.error, fireEvent.load]) {
    fireEvent(window, new Event("online"));
    // The new picture is already in the tree here, but transparent and hidden from screen readers,
    // so the words still have to be found.
    expect(screen.getByText("a cup")).toBeTruthy();
    event(screen.getByAltText("cup"));
  }
  expect(screen.queryByText("a cup")).toBeNull();
  expect(screen.getByRole("img", { name: "cup" }).className).toContain("opacity-100");
});

it("tries again with the next picture and lets go of one held in memory", () => {
  vi.spyOn(URL, "createObjectURL").mockReturnValue("blob:drawing");
  const revoke = vi.spyOn(URL, "revokeObjectURL").mockImplementation(() => {});
  const { rerender } = render(<SafeImage src={new Blob(["x"])} alt="drawing" />);
  fireEvent.error(screen.getByAltText("drawing"));
  // A failure alone must not release the object address, since a retry would need it; only the
  // change of source below does.
  expect(revoke).not.toHaveBeenCalled();
  rerender(<SafeImage src="https://example.org/cup.jpg" alt="cup" />);
  expect(revoke).toHaveBeenCalledWith("blob:drawing");
  expect(screen.getByAltText("cup").getAttribute("src")).toBe("https://example.org/cup.jpg");
  // An empty source leaves the last address standing, so the picture does not vanish.
  rerender(<SafeImage src="" alt="cup" />);
  expect(screen.getByAltText("cup").getAttribute("src")).toBe("https://example.org/cup.jpg");
});
