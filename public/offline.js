// Opens the application where its server can't be reached, with what src/app/offline.ts has kept. Wherever the server
// answers in time its page comes first, so nobody is left with an old version.
const PATIENCE_MS = 4000;

const findKept = (pathname) => caches.match(pathname, { ignoreVary: true });

/** The name of such a file changes with its content. */
async function openAsset(request, pathname) {
  return (await findKept(pathname)) || fetch(request);
}

async function openNewest(request, pathname) {
  const answer = fetch(request);
  const late = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
  const inTime = await Promise.race([answer, late]).catch(() => {});
  if (inTime && inTime.status < 500) return inTime;
  return (await findKept(pathname)) || answer;
}

// Without this an older one stays for as long as a tab is open, which on phones may be for good.
self.addEventListener("install", () => self.skipWaiting());

self.addEventListener("fetch", (event) => {
  const { method, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== "GET" || origin !== self.location.origin) return;
  if (!/^\/(assets\/.+|aphasia-logo\.jpg)?$/.test(pathname)) return;
  const open = pathname.startsWith("/assets/") ? openAsset : openNewest;
  event.respondWith(open(event.request, pathname));
});
