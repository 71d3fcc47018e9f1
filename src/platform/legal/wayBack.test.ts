/*
 * Checks both halves of the way back: which returnTo paths are accepted, and which step goBack
 * takes. The second half runs goBack on a made-up window whose functions write down their names,
 * so order counts too.
 */
import { expect, test, vi } from "vitest";
import { goBack, readReturnPath } from "./wayBack";

const ORIGIN = "https://practice.example";

// Several of these look like local paths until resolved: the parser drops the tab, which leaves
// "//elsewhere.example", and "/register/../legal/privacy" becomes a legal page. "//[" can't be
// parsed at all.
test.each([
  { given: "/register?step=2#age", leads: "/register?step=2#age" },
  { given: "", leads: "/" },
  { given: "//elsewhere.example", leads: "/" },
  { given: "/\\elsewhere.example", leads: "/" },
  { given: "/\t/elsewhere.example", leads: "/" },
  { given: "/.//elsewhere.example", leads: "/" },
  { given: "//[", leads: "/" },
  { given: "https://elsewhere.example/register", leads: "/" },
  { given: "javascript:alert(1)", leads: "/" },
  { given: "/legal/privacy", leads: "/" },
  { given: "/register/../legal/privacy", leads: "/" },
])("returnTo=$given leads to $leads", ({ given, leads }) => {
  const search = `?${new URLSearchParams({ returnTo: given })}`;
  expect(readReturnPath({ pathname: "/legal/terms", search, origin: ORIGIN })).toBe(leads);
});

function openPage({ search = "", opener = null as { closed: boolean } | null, pages = 1 }) {
  const steps: string[] = [];
  // The path is empty by default, so back, focus and close record their bare names, while assign
  // gives "open /register".
  const step = (name: string) => vi.fn((path = "") => void steps.push(name + path));
  const location = { pathname: "/legal/terms", search, origin: ORIGIN, assign: step("open ") };
  goBack({
    location,
    history: { length: pages, back: step("back") },
    opener: opener && { ...opener, focus: step("focus the opener") },
    close: step("close"),
  });
  return steps;
}

const FROM_FORM = "?from=registration&returnTo=/register";

// Three pages of history in the first two cases show that neither an ordinary reader nor a living
// opener leads to history.back.
test.each([
  { name: "an ordinary reader", page: { search: "?returnTo=/register", pages: 3 }, does: ["open /register"] },
  {
    name: "a form in another window",
    page: { search: FROM_FORM, opener: { closed: false }, pages: 3 },
    does: ["focus the opener", "close"],
  },
  {
    name: "a form whose window is gone",
    page: { search: FROM_FORM, opener: { closed: true } },
    does: ["open /register"],
  },
  { name: "a form in this window", page: { search: FROM_FORM, pages: 2 }, does: ["back"] },
])("$name gets back", ({ page, does }) => {
  expect(openPage(page)).toEqual(does);
});
