/*
 * Runs a real backend client against canned answers, to see which reason a page gives for a failed
 * request. A full server must replace the page's own guess, and any other fault must leave it
 * alone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createBackendClient, createMemoryStore } from "./config";
import { setTrainingLanguage } from "./locale";
import { createPageStore, NO_MESSAGES } from "./pageStore";

beforeEach(() => {
  for (const level of ["warn", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  // The language lives in the device's store, so the Cantonese row would otherwise leak into later
  // tests.
  setTrainingLanguage("mandarin");
  vi.restoreAllMocks();
});

const GUESS = "请检查网络后再试。";
/**
 * Both answers have status 503; only the code and message tell them apart.
 */
const full = { status: 503, body: { code: "53100", message: "服务器的存储空间已满" } };
const busy = { status: 503, body: { code: "57P03", message: "服务器暂时无法保存" } };

let answer = full;
/**
 * The last argument stands in for fetch and reads `answer` at each request, so assigning to it
 * changes the next reply.
 */
const client = createBackendClient("http://localhost:1", "key", createMemoryStore(), async () =>
  Response.json(answer.body, { status: answer.status }),
);
const insert = () => client.from("trainings").insert({ id: 1 });
const signUp = () => client.auth.signUp({ email: "mei@accounts.example", password: "mei-secret" });

test.each([
  { name: "a full server that stores no row", by: full, ask: insert, told: /^服务器的存储空间已满.*管理员$/ },
  { name: "one that makes no account", by: full, ask: signUp, told: /^服务器的存储空间已满.*管理员$/ },
  { name: "the same in Cantonese", by: full, ask: insert, lang: "cantonese", told: /儲存空間.*管理員$/ },
  { name: "any other fault", by: busy, ask: insert, told: /^请检查网络后再试。$/ },
] as const)("$name: the page says $told", async ({ by, ask, told, ...given }) => {
  setTrainingLanguage("lang" in given ? given.lang! : "mandarin");
  const page = createPageStore(NO_MESSAGES, "[test]");
  // The client returns its error instead of throwing, so the task itself refuses, and the empty
  // text given to `work` isn't used.
  const save = async () => {
    const { error } = await ask();
    if (error) page.refuse(GUESS);
  };
  answer = by;
  await page.work(save, () => "");
  expect(page.getState().error).toMatch(told);
  // What was wrong then isn't what is wrong now.
  answer = busy;
  // `work` starts following the server afresh; without that, the full server of the first run
  // would still be blamed.
  await page.work(save, () => "");
  expect(page.getState().error).toBe(GUESS);
});
