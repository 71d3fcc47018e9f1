// Opens the application without a network, with what src/app/offline.ts has kept. Wherever there is a network it comes
// first, so nobody is left with an old version.
self.addEventListener("fetch", (event) => {
  const { method, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== "GET" || origin !== self.location.origin) return;
  if (!/^\/(assets\/.+|aphasia-logo\.jpg)?$/.test(pathname)) return;
  const answer = fetch(event.request).catch(async (error) => {
    const kept = await caches.match(pathname, { ignoreVary: true });
    if (kept) return kept;
    throw error;
  });
  event.respondWith(answer);
});
