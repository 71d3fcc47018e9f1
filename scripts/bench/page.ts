/*
 * Measures in a real browser how fast the application feels on a slow phone. One part loads the
 * first screen and counts the JavaScript it needed, next to a minimal page built and served for
 * comparison; the other times the way from a tap to the feedback card. In both, code inside the
 * page watches for the element and reads the clock after the frame is painted. Measurements follow
 * one another, since runs side by side would slow each other, and the quickest of several counts.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser, CDPSession, Page } from "playwright-core";
import { buildForUsers, chooseLocalBackend } from "../../server/build";
import { PROJECT_ROOT } from "../../server/settings";
import { startTestServer } from "../../server/testing";
import { PHONE } from "../../tests/support/browser";
import { type Application, openTraining, startApplication, visit } from "../../tests/support/journey";
import type { BenchLine } from "./line";

/** A cheap phone on a poor connection. */
const CPU_SLOWDOWN = 4;
/**
 * 1.6 Mbit/s come to 209,715 bytes a second, the unit the browser's protocol expects.
 */
const BYTES_PER_SECOND = (1.6 * 1024 * 1024) / 8;
/** Other programs can only slow a run down, so the quickest one tells most. */
const RUNS = 5;

/**
 * Slows the processor and returns the session, on which loadPage then sets the line speed and
 * listens for requests. The network events arrive after Network.enable.
 */
async function slowPhone(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send("Network.enable");
  await session.send("Emulation.setCPUThrottlingRate", { rate: CPU_SLOWDOWN });
  return session;
}

/**
 * exposeFunction adds this function to the page's window at run time, so the compiler has to be
 * told of it.
 */
declare global {
  interface Window {
    reportPaint(ms: number): void;
  }
}

interface PageLoad {
  kilobytes: number;
  seconds: number;
}

/** Compressed JavaScript that arrives before the button with this text is painted, and how long that takes. */
async function loadPage(browser: Browser, origin: string, buttonText: string): Promise<PageLoad> {
  // A new context starts with an empty cache, so each run downloads everything again.
  const context = await browser.newContext({ viewport: PHONE });
  const page = await context.newPage();
  const session = await slowPhone(page);
  await session.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 150,
    downloadThroughput: BYTES_PER_SECOND,
    uploadThroughput: BYTES_PER_SECOND,
  });
  // The type of a response and its final size come in two separate events, and the request id
  // links them. A script still on its way when the button is painted isn't counted.
  const scripts = new Set<string>();
  let bytes = 0;
  session.on(
    "Network.responseReceived",
    ({ requestId, response }) => response.mimeType.endsWith("javascript") && scripts.add(requestId),
  );
  session.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  // Prepared before the page is opened, because the page calls it while loading. The byte count is
  // read at the moment of the report, so scripts that finish later stay out.
  const painted = new Promise<PageLoad>((resolve) =>
    page.exposeFunction("reportPaint", (ms: number) =>
      resolve({ kilobytes: bytes / 1024, seconds: ms / 1000 }),
    ),
  );
  // The page itself looks for the button: asked from outside, the answer comes up to half a second late.
  await page.addInitScript((text) => {
    const watcher = new MutationObserver(() => {
      if (![...document.querySelectorAll("button")].some((button) => button.textContent.includes(text)))
        return;
      watcher.disconnect();
      // A frame callback runs before the painting, and the timeout set within it runs after. The
      // clock counts from the start of the navigation, so no start time has to be taken.
      requestAnimationFrame(() => setTimeout(() => window.reportPaint(performance.now())));
    });
    watcher.observe(document, { childList: true, subtree: true });
  }, buttonText);
  // Returns as soon as the navigation is under way; the page's own report tells when to go on.
  await page.goto(origin, { waitUntil: "commit" });
  const load = await painted;
  await context.close();
  return load;
}

/**
 * The best run is chosen by its seconds, and its kilobytes come along, so both figures belong to
 * the same load.
 */
async function quickestLoad(...args: Parameters<typeof loadPage>): Promise<PageLoad> {
  const loads: PageLoad[] = [];
  while (loads.length < RUNS) loads.push(await loadPage(...args));
  return loads.reduce((best, load) => (load.seconds < best.seconds ? load : best));
}

/** A page with nothing but React and the backend client: what no change of ours can beat. */
async function loadBaseline(browser: Browser): Promise<PageLoad> {
  const outDir = await mkdtemp(join(tmpdir(), "bench-baseline-"));
  chooseLocalBackend();
  // The root is the baseline's folder while the configuration is the project's, so both pages are
  // built by the same settings. The output lies outside that root, where Vite empties a folder
  // only when told to.
  await buildForUsers({
    root: join(PROJECT_ROOT, "scripts/bench/baseline"),
    configFile: join(PROJECT_ROOT, "vite.config.ts"),
    build: { outDir, emptyOutDir: true },
  });
  const server = await startTestServer({ serveDist: outDir });
  // The text has to match the button in the baseline page, otherwise the paint is never reported
  // and the run waits for it.
  const load = await quickestLoad(browser, server.origin, "开始");
  await server.stop();
  await rm(outDir, { recursive: true });
  return load;
}

/**
 * The goal for the time isn't fixed but 1.3 times the baseline of the same machine: 2.00 s there
 * allow 2.60 s here. That's why the baseline has to be measured first.
 */
async function firstScreen(browser: Browser, origin: string): Promise<BenchLine[]> {
  const baseline = await loadBaseline(browser);
  const first = await quickestLoad(browser, origin, "听理解");
  return [
    {
      name: "JavaScript before the first screen",
      value: `${first.kilobytes.toFixed(0)} KB (React and client alone: ${baseline.kilobytes.toFixed(0)} KB)`,
      goal: "150 KB",
    },
    {
      name: "first screen, slowed CPU and line",
      value: `${first.seconds.toFixed(2)} s (React and client alone: ${baseline.seconds.toFixed(2)} s)`,
      goal: `${(1.3 * baseline.seconds).toFixed(2)} s`,
    },
  ];
}

/** From the tap on an answer to the frame in which the feedback card is painted. */
async function tapToFeedback(application: Application): Promise<number> {
  const page = await visit(application);
  await openTraining(page, "LISTENING_WORD");
  const tile = page.getByRole("main").getByRole("button", { name: /图/ }).first();
  await tile.waitFor();
  // Nobody answers before hearing the question.
  await page.waitForTimeout(1000);
  // Slowed just before the tap, so that opening the training doesn't take four times as long too.
  await slowPhone(page);
  // Tap and clock both run inside the page, so the messages between the test and the browser
  // aren't measured.
  const ms = await tile.evaluate(
    (element) =>
      new Promise<number>((done, fail) => {
        // Ends the wait if no card comes. After a success it still fires, but the promise is
        // settled by then and ignores it.
        setTimeout(() => fail(new Error("no feedback card appeared")), 10_000);
        const started = performance.now();
        const watcher = new MutationObserver(() => {
          if (!document.querySelector("[role=status] h2")) return;
          watcher.disconnect();
          requestAnimationFrame(() => setTimeout(() => done(performance.now() - started)));
        });
        watcher.observe(document.body, { childList: true, subtree: true });
        // The click comes last: its handlers run at once, and the observer has to be watching by
        // then.
        (element as HTMLElement).click();
      }),
  );
  await page.context().close();
  return ms;
}

async function feedback(application: Application): Promise<BenchLine> {
  // Each tap gets a page of its own, so an earlier answer can't leave a card behind that would end
  // the next wait.
  const taps: number[] = [];
  while (taps.length < RUNS) taps.push(await tapToFeedback(application));
  return {
    name: "tap to painted feedback, slowed CPU",
    value: `${Math.min(...taps).toFixed(0)} ms`,
    goal: "80 ms",
  };
}

export async function benchPage(): Promise<BenchLine[]> {
  const application = await startApplication();
  try {
    // The page loads are finished before the taps begin, as the awaits inside the list run in
    // order.
    return [
      ...(await firstScreen(application.browser, application.server.origin)),
      await feedback(application),
    ];
  } finally {
    // Runs after a failed measurement too, so that the browser and server don't stay behind.
    await application.stop();
  }
}
