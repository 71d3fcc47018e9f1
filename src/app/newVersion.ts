import { withDeadline } from "@/core";

const ANSWER_MS = 5_000;
const TRIED_KEY = "aphasia_version_tried";

/** Names the version that the server has, if it is another than the one that this tab has opened. */
async function findNewVersion(): Promise<string | null> {
  const scripts = [...document.querySelectorAll('script[type="module"][src]')];
  // The phone application has plain ones, and all its files with it.
  if (scripts.length === 0) return null;
  const page = await withDeadline(ANSWER_MS, async (signal) => {
    const answer = await fetch("/", { cache: "no-cache", signal });
    return answer.ok ? answer.text() : "";
  }).catch(() => "");
  // Another page than the application's own comes from somebody on the way.
  if (!page.includes('id="root"')) return null;
  const isOwn = scripts.every((script) => page.includes(script.getAttribute("src")!));
  return isOwn ? null : (page.match(/src="[^"]+"/g) ?? []).join(" ");
}

/** Whatever stands on the way may go on giving this tab the old page, so it asks for each version once. */
function mayTry(version: string): boolean {
  try {
    const [triedBy, tried] = JSON.parse(sessionStorage.getItem(TRIED_KEY) ?? "[]");
    if (tried === version && triedBy !== performance.timeOrigin) return false;
    sessionStorage.setItem(TRIED_KEY, JSON.stringify([performance.timeOrigin, version]));
    return true;
  } catch {
    return false;
  }
}

/**
 * Loads the application anew if the server has another version: then it no longer has the files that this tab would load
 * next. Answers only when the page stays, and "waits" when a new version is there, but the page isn't free to go.
 */
export async function fetchNewVersion(isFree = () => true): Promise<"none" | "waits"> {
  const version = await findNewVersion();
  if (version && !isFree()) return "waits";
  if (!version || !mayTry(version)) return "none";
  window.location.reload();
  return new Promise(() => {});
}
