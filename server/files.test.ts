/*
 * Starts a server on a small built application in a temporary folder and asks it over HTTP. The
 * cases check which addresses lead to a file, to the one page or to an error, how long a browser
 * may keep each answer, and when an answer travels compressed. All tests share the one server and
 * folder, and only read the files.
 */
import { once } from "node:events";
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { get, type IncomingMessage } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import { afterAll, beforeAll, expect, test } from "vitest";
import { startTestServer, type TestServer } from "./testing";

let server: TestServer;
let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "speech-practice-files-"));
  await mkdir(join(folder, "dist/assets"), { recursive: true });
  // Lies beside dist, not in it, so it shows up in an answer only if a path climbs out of the
  // served folder.
  await writeFile(join(folder, "secret.txt"), "secret");
  await writeFile(join(folder, "dist/index.html"), "the page");
  await writeFile(join(folder, "dist/assets/app-1a2b.js"), "a();".repeat(1000));
  server = await startTestServer({ serveDist: join(folder, "dist") });
});
afterAll(async () => {
  await server?.stop();
  await rm(folder, { recursive: true, force: true });
});

// An address without an extension gets the page, and one like /picture.png a plain 404. In the
// third case the ".js" belongs to the query, so it doesn't count as an extension. The missing
// script has no cache header, although it lies below /assets/.
test.each([
  { path: "/", status: 200, body: "the page", cache: "no-cache" },
  { path: "/register", status: 200, body: "the page", cache: "no-cache" },
  { path: "/a/view?x=1.js", status: 200, body: "the page", cache: "no-cache" },
  { path: "/assets/app-1a2b.js", status: 200, body: "a();", cache: "public, max-age=31536000, immutable" },
  { path: "/assets/gone.js", status: 404, body: "Not found", cache: null },
  { path: "/picture.png", status: 404, body: "Not found", cache: null },
  { path: "/%ZZ", status: 400, body: "Bad address", cache: "no-store" },
])("$path", async ({ path, status, body, cache }) => {
  const response = await fetch(server.origin + path);
  expect([response.status, response.headers.get("cache-control")]).toEqual([status, cache]);
  expect(await response.text()).toContain(body);
});

test.each(["br", "gzip"])("scripts travel compressed as %s, and only once", async (encoding) => {
  const url = `${server.origin}/assets/app-1a2b.js`;
  const first = await fetch(url, { headers: { "Accept-Encoding": encoding } });
  expect(first.headers.get("content-encoding")).toBe(encoding);
  expect(Number(first.headers.get("content-length"))).toBeLessThan(200);
  expect(await first.text()).toBe("a();".repeat(1000));
  // The ETag of the first answer comes back, so the server need not send the 4000 bytes again.
  const again = await fetch(url, { headers: { "If-None-Match": first.headers.get("etag")! } });
  expect(again.status).toBe(304);
});

// Answers from the database travel as gzip or plain, even where br is accepted, and "q=0" refuses
// gzip outright. A hundred names make some 1200 bytes of JSON, one name about 13, which stays
// plain although gzip is accepted.
test.each([
  { accepted: "br, gzip;q=0.5", rows: 100, encoding: "gzip" },
  { accepted: "gzip", rows: 1, encoding: null },
  { accepted: "identity", rows: 100, encoding: null },
  { accepted: "br, gzip;q=0", rows: 100, encoding: null },
])("$rows rows for a browser that accepts $accepted", async ({ accepted, rows, encoding }) => {
  const names = Array.from({ length: rows }, () => "'练习者'").join(",");
  await server.sql(`create or replace function names() returns setof text language sql as
    $$ select unnest(array[${names}]) $$`);
  const response = await fetch(`${server.origin}/rest/v1/rpc/names`, {
    headers: { apikey: server.serviceKey, "Accept-Encoding": accepted },
  });
  expect([response.headers.get("content-encoding"), response.headers.get("cache-control")]).toEqual([
    encoding,
    "no-store",
  ]);
  expect(await response.json()).toEqual(Array(rows).fill("练习者"));
});

test.each(["/../secret.txt", "/..%2fsecret.txt", "//secret.txt", "/assets/%2e%2e/%2e%2e/secret.txt"])(
  "%s leads nowhere",
  async (path) => {
    // fetch would tidy the path up before sending it.
    const { hostname, port } = new URL(server.origin);
    // Sends the path letter by letter as given. Only the text is checked, so it doesn't matter
    // with which status the server turns it down.
    const [response] = (await once(get({ hostname, port, path }), "response")) as [IncomingMessage];
    expect(await text(response)).not.toContain("secret");
  },
);
