import { withDeadline } from "@/core";

const ANSWER_MS = 5_000;

/**
 * Whether the server has another version of the application than the one that this tab has opened. Then it no longer has
 * the files that the tab would load next.
 */
export async function hasNewVersion(): Promise<boolean> {
  const scripts = [...document.querySelectorAll('script[type="module"][src]')];
  // The phone application has plain ones, and all its files with it.
  if (scripts.length === 0) return false;
  const page = await withDeadline(ANSWER_MS, async (signal) => {
    const answer = await fetch("/", { cache: "no-cache", signal });
    return answer.ok ? answer.text() : "";
  }).catch(() => "");
  // Another page than the application's own comes from somebody on the way.
  return page.includes('id="root"') && scripts.some((script) => !page.includes(script.getAttribute("src")!));
}
