import { isNativeShell } from "./nativeShell";
import { APP_LOGO_URL } from "./Sidebar";

const CACHE = "application";

/** Files of the build, whose names change with their content. */
const findAssets = (text: string): string[] => text.match(/\/assets\/[\w.-]+/g) ?? [];

/**
 * Keeps the application's page with every file that this visit has loaded so far. `public/offline.js` answers with them
 * when the server can't be reached. The phone app has them anyway, and over plain http browsers keep nothing.
 */
export async function keepForOffline(): Promise<void> {
  if (import.meta.env.DEV || isNativeShell() || !navigator.serviceWorker || !globalThis.caches) return;
  const page = await fetch("/", { cache: "no-cache" });
  if (!page.ok) return;
  const loaded = performance.getEntriesByType("resource").map(({ name }) => new URL(name).pathname);
  const own = findAssets(await page.clone().text());
  // After an update the page needs other files than this visit has loaded. The next one keeps them.
  if (own.some((file) => !loaded.includes(file))) return;
  const files = new Set([APP_LOGO_URL, ...own, ...findAssets(loaded.join(" "))]);
  const cache = await caches.open(CACHE);
  // First the files, all or none: a page must never stand there without them.
  await cache.addAll(files);
  await cache.put("/", page);
  for (const kept of await cache.keys()) {
    const { pathname } = new URL(kept.url);
    if (pathname !== "/" && !files.has(pathname)) await cache.delete(kept);
  }
  await navigator.serviceWorker.register("/offline.js");
}
