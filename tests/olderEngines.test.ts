/*
 * Checks in two ways that engines of 2021 can cope with the build. The first test searches the
 * text of scripts and styles for newer syntax, functions and units, and wants an empty list. The
 * others run the application in a browser: `makeOlder` takes newer features from the page and
 * loads it again, and some tests replace a script with text that doesn't parse, to see what the
 * person is told.
 */
import { readdir, readFile, rm } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { inOldUnits } from "../scripts/olderEngines";
import { bundlePlainScript, NATIVE_SCRIPTS } from "../scripts/plainScript";
import { copyBuiltApplication } from "./support/builtApplication";
import { button, chooseTraining, findWord, openTraining, visit } from "./support/journey";
import { provideApplication } from "./support/provideApplication";

const application = provideApplication();

/** What Chromium 90 or Safari 15 can't read takes the whole file, rule or declaration with it. */
const TOO_NEW_SCRIPT: Readonly<Record<string, RegExp>> = {
  "an expression looks behind itself": /\(\?<[=!]/g,
  "an expression sets flags for a part of itself": /\(\?[ims]*-?[ims]+:/g,
  "an expression has the flag v": /RegExp\([^;]{1,200},[`"']\w*v\w*[`"']\)/g,
  "a class has a static block": /\bstatic\{/g,
  "a private field is looked for": /#[\w$]+ in /g,
  "a selector asks what an element holds, or how it is open": /:(has\(|modal\b|popover-open)/g,
  "a condition on the screen is a range": /[`"' ]\((width|height) ?[<>]/g,
};
/** What the reader of PDFs asks for, it brings itself, or does without. */
const BRINGS_ITS_OWN = /readPdf|worker|path2d/;
/**
 * New syntax stops a file from being parsed at all, but a missing function fails only when it is
 * called. That is why these are searched for apart, and some files are let off.
 */
const TOO_NEW_FUNCTION = {
  "the page's head has no such function":
    /\.(to(Sorted|Reversed|Spliced)|groupBy|withResolvers|fromAsync|canParse|throwIfAborted|randomUUID|roundRect)\b|\bstructuredClone\b|AbortSignal\.any\b/g,
};
const TOO_NEW_STYLE: Readonly<Record<string, RegExp>> = {
  "a layer": /@layer\b/g,
  "a condition is a range, or turned round behind another":
    /[^\\]@media[^{]*([<>]| and \(?not\b|\bnot \()[^{]*/g,
  "a rule stands in another": /[;{}]&[^;{}]*\{/g,
  "a colour is told by its looks": /[:\s]okl(ab|ch)\(/g,
  "a long phrase can't break anywhere":
    /(?<!@supports ?\(overflow-wrap: ?anywhere\) ?\{[^{}]*\{[^{}]*)word-break: ?keep-all/g,
};

/**
 * Each pattern needs the flag g, or `matchAll` throws. It works on a copy of the expression, so
 * the shared tables keep no position from one file to the next. A fault is told with text from
 * around it, because a line number says little in a bundle.
 */
const find = (faults: Readonly<Record<string, RegExp>>, text: string): string[] =>
  Object.entries(faults).flatMap(([fault, words]) =>
    [...text.matchAll(words)].map(({ index }) => `${fault}: ${text.slice(index - 40, index + 60)}`),
  );

/** What only engines that know such a unit look at. */
const ASKED_FOR = /@supports ?\([\w-]+: ?\d+(?:[dsl]v|cq)\w+\) ?\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}/g;

/**
 * A size in newer units needs the same in older ones beside it. In a variable, or calculated with one, that is no help:
 * engines only see that they can't read it when it is too late to take the other.
 */
const findLoneSizes = (styles: string): string[] =>
  [...styles.replace(ASKED_FOR, "").matchAll(/\{[^{}]*\}/g)].flatMap(([rule]) =>
    [...rule.matchAll(/[\w-]+:[^;{}]*\d(?:[dsl]v|cq)(?:[hwib]|min|max)\b[^;{}]*/g)]
      .map(([size]) => size)
      .filter((size) => /^--|var\(/.test(size) || !rule.includes(inOldUnits(size))),
  );

test("engines of 2021 can read what the build writes", async () => {
  const folder = await copyBuiltApplication();
  const assets = (await readdir(join(folder, "assets"))).filter((file) => /\.(js|css)$/.test(file));
  // Every text keeps its file name, as the name decides below which tables apply. The native
  // scripts are bundled here from their sources, not read from the copied folder.
  const files = await Promise.all([
    ...["index.html", "offline.js", ...assets.map((file) => join("assets", file))].map(
      async (file) => [file, await readFile(join(folder, file), "utf8")] as const,
    ),
    ...Object.entries(NATIVE_SCRIPTS).map(
      async ([file, source]) => [file, await bundlePlainScript(source)] as const,
    ),
  ]);
  // All texts are in memory by now. Removing the copy before the comparison keeps a found fault
  // from leaving it behind.
  await rm(folder, { recursive: true });
  // A style sheet is spared the script patterns, whereas a file with mobile-ui in its name goes
  // through scripts and styles alike. For lone sizes, a rule with `height:100dvh` must also
  // contain what `inOldUnits` makes of that declaration, unless the size sits in a variable or
  // uses one: that is reported in any case.
  const faults = files.flatMap(([file, text]) =>
    [
      ...(file.endsWith(".css") ? [] : find(TOO_NEW_SCRIPT, text)),
      ...(BRINGS_ITS_OWN.test(file) ? [] : find(TOO_NEW_FUNCTION, text)),
      // The phone's own layer brings its styles in a script.
      ...(/\.css$|mobile-ui/.test(file) ? [...find(TOO_NEW_STYLE, text), ...findLoneSizes(text)] : []),
    ].map((fault) => `${file}: ${fault}`),
  );
  expect(faults).toEqual([]);
});

/** What Chromium 90 or Safari 15 skips in a style sheet; a class may be called after it. */
const SKIPPED =
  /(?<=\d)(?:[dsl]v|cq)[hwib](?=[\s;,)}])|(?<=@)container\b|(?<=:)has(?=\()|(?<=overflow-wrap: ?)anywhere/g;

/** Takes from the page what engines of 2021 lack. Dialogs are unknown elements to them. */
async function makeOlder(page: Page): Promise<void> {
  await page.route("**/*.css", async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace(SKIPPED, "unknown") });
  });
  // Runs in each new document before the page's own scripts, so that they find the functions
  // already gone.
  await page.addInitScript(() => {
    const missing: [object, string[]][] = [
      [Object, ["hasOwn", "groupBy"]],
      [Array.prototype, ["at", "findLast", "findLastIndex"]],
      [AbortSignal, ["timeout"]],
      [window, ["HTMLDialogElement"]],
    ];
    for (const [owner, names] of missing) for (const name of names) Reflect.deleteProperty(owner, name);
    // Bound, because `createElement` refuses to work when called without its document. Holding the
    // original also keeps the replacement below from calling itself.
    const createElement = document.createElement.bind(document);
    document.createElement = (name: string) => createElement(name === "dialog" ? "unknown" : name);
  });
  // Neither the route nor the script touches a page that is already loaded; without this the page
  // would stay modern.
  await page.reload();
}

test("an engine of 2021 goes through a training", async () => {
  const page = await visit(application);
  const crashes: Error[] = [];
  // Listens before the page is made older, so a crash during the reload counts too. The list is
  // compared only at the very end, after the whole training.
  page.on("pageerror", (error) => crashes.push(error));
  await makeOlder(page);
  await openTraining(page, "LISTENING_WORD", async () => {
    // An unknown element gets none of the browser's placing of dialogs. A top edge more than 100
    // px down shows that the application's own styles place it.
    const welcome = await page.getByRole("dialog").boundingBox();
    expect(welcome!.y).toBeGreaterThan(100);
  });
  expect(await page.getByRole("dialog").count()).toBe(0);
  const picture = await button(page, "图片 1").boundingBox();
  // Guards against a picture that collapses when the newer units in its styles are dropped.
  expect(picture!.height).toBeGreaterThan(150);
  for (let place = 1; place <= 5; place++) await findWord(page, "mandarin", place);
  await page.getByText("完成 5/5").waitFor();
  expect(crashes).toEqual([]);
});

/**
 * Three bare words in a row are a syntax error, yet the response itself succeeds. So the page
 * meets a script it can't parse, not a failed request.
 */
const UNREADABLE = { contentType: "text/javascript", body: "words of tomorrow" };

test("a page that an older one can't read says so, and blames no network", async () => {
  const page = await visit(application);
  await makeOlder(page);
  // Set only after the reload and for one script, so the application itself starts and just this
  // training can't be read.
  await page.route("**/assets/WordComprehension-*", (route) => route.fulfill(UNREADABLE));
  await chooseTraining(page, "LISTENING_WORD");
  await page.getByText("这部设备的浏览器太旧").waitFor();
  expect(await page.getByText("请检查网络").count()).toBe(0);
});

test("whoever can't read the application at all isn't left waiting", async () => {
  const page = await application.browser.newPage();
  // Must stand before `goto`, because the script is asked for along with the first page. Nothing
  // of the application runs here, so the message can't depend on it.
  await page.route("**/assets/first-*.js", (route) => route.fulfill(UNREADABLE));
  await page.goto(application.server.origin);
  await page.getByText("呢部機嘅瀏覽器太舊").waitFor();
  expect(await page.getByText("正在加载应用…").isVisible()).toBe(false);
});
