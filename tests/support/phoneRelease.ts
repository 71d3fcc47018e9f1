/*
 * Builds the phone release into a temporary folder and opens it in Chromium inside a pretended
 * phone. startPhoneRelease starts its servers first, because their origins go into the environment
 * that is set before the build, and hands back an object whose open makes a new browser context
 * for each call. Browser, servers, folder and the list of uploads are shared by those pages until
 * stop takes them down.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { createServer, type RequestListener, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import type { Browser, Page } from "playwright-core";
import { buildPhoneRelease } from "../../scripts/phoneRelease";
import { sendApplication } from "../../server/files";
import { startTestServer, type TestServer } from "../../server/testing";
import { CONFIG, MANIFEST } from "../../src/platform/updates/manifest.fixture";
import { launchChromium, PHONE } from "./browser";
import { type PhoneShell, putIntoPhone } from "./phoneShell";

const UP_TO_DATE = {
  platform: "android",
  app: { id: CONFIG.appId, build: "12", version: "1.0.12" },
  manifest: { status: 200, data: MANIFEST },
  install: { phase: "idle", progress: 0 },
  refusals: {},
} as const;

async function listen(answer: RequestListener): Promise<{ origin: string; server: Server }> {
  const server = createServer(answer);
  // Port 0 lets the system pick a free port, so the origin can be read only once the server
  // listens.
  await new Promise<void>((ready) => server.listen(0, "127.0.0.1", ready));
  return { origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, server };
}

export interface PhoneRelease {
  production: TestServer;
  localOrigin: string;
  uploadOrigin: string;
  /** What reached the private store. */
  uploads: { method: string; url: string; body: string }[];
  /** Opens the application on a phone that has never seen it, unless something is stored. */
  open(
    shell?: Partial<PhoneShell>,
    storage?: Record<string, string>,
  ): Promise<{ page: Page; shell: PhoneShell; requests: string[] }>;
  stop(): Promise<void>;
}

/** A release for three origins: the phone's own, the production server's and the private store's. */
export async function startPhoneRelease(): Promise<PhoneRelease> {
  const folder = await mkdtemp(join(tmpdir(), "phone-"));
  const local = await listen((request, response) => {
    const { pathname } = new URL(request.url!, "http://phone");
    void sendApplication(request, response, join(folder, "web"), pathname);
  });
  const uploads: PhoneRelease["uploads"] = [];
  const store = await listen(async (request, response) => {
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.setHeader("Access-Control-Allow-Methods", "PUT");
    response.setHeader("Access-Control-Allow-Headers", "Content-Type");
    const { method = "", url = "" } = request;
    // For a PUT from the phone's origin the browser asks with OPTIONS first. That question is
    // answered but not kept, so one upload leaves one entry, made before the answer is sent.
    if (method !== "OPTIONS") uploads.push({ method, url, body: await text(request) });
    response.end();
  });
  const [production, browser] = await Promise.all([startTestServer(), launchChromium()]);
  Object.assign(process.env, {
    VITE_LOCAL_ORIGIN: local.origin,
    VITE_PRODUCTION_ORIGIN: production.origin,
    VITE_PRIVATE_UPLOAD_ORIGIN: store.origin,
    VITE_APP_PACKAGE_NAME: CONFIG.appId,
    VITE_UPDATE_ORIGIN: new URL(CONFIG.baseUrl).origin,
  });
  await buildPhoneRelease(folder);

  return {
    production,
    localOrigin: local.origin,
    uploadOrigin: store.origin,
    uploads,
    // Merges one level deep: a test that passes install replaces the whole of it, while app and
    // manifest stay those of UP_TO_DATE.
    open: (shell = {}, storage = {}) =>
      openPhone(browser, local.origin, folder, { ...UP_TO_DATE, ...shell }, storage),
    async stop() {
      await browser.close();
      for (const { server } of [local, store]) {
        // Connections still open would hold back the closing of the server, so they are cut first.
        server.closeAllConnections();
        server.close();
      }
      await production.stop();
      await rm(folder, { recursive: true });
    },
  };
}

async function openPhone(
  browser: Browser,
  origin: string,
  release: string,
  state: Parameters<typeof putIntoPhone>[1],
  storage: Record<string, string>,
) {
  const context = await browser.newContext({ viewport: PHONE, reducedMotion: "reduce" });
  await context.addInitScript((entries) => {
    // Runs at each load in the tab. The mark in sessionStorage outlives a reload, so the entries
    // are stored once and don't overwrite what the application has changed since.
    if (sessionStorage.getItem("opened")) return;
    sessionStorage.setItem("opened", "yes");
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
  }, storage);
  const page = await context.newPage();
  page.setDefaultTimeout(60_000);
  const shell = await putIntoPhone(page, state);
  await page.addInitScript({ path: join(release, "native-mobile-ui.js") });
  const requests: string[] = [];
  // Listens before goto, so that the request for the page itself is in the list too.
  page.on("request", (request) => requests.push(request.url()));
  await page.goto(origin);
  return { page, shell, requests };
}
