import type { ChildProcess } from "node:child_process";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { createRecogniser, type Recogniser } from ".";
import { createEngine } from "./engine";
import { sayInTones, TOY_WORDS, writeToyModel } from "./toyModel";

const opened: ChildProcess[] = [];
vi.mock("node:child_process", async (load) => {
  const original = await load<typeof import("node:child_process")>();
  const fork = (...order: Parameters<typeof original.fork>) => {
    opened.push(original.fork(...order));
    return opened.at(-1);
  };
  return { ...original, fork };
});

let folder: string;
let recogniser: Recogniser;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "recogniser-"));
  await writeToyModel(folder);
  recogniser = createRecogniser(folder);
});
afterAll(async () => {
  recogniser.stop();
  await rm(folder, { recursive: true, force: true });
});

const ask = (
  recording: Buffer | string,
  lang = "mandarin",
  signal = new AbortController().signal,
  caller = "learner",
) =>
  recogniser.hear(
    Buffer.from(
      JSON.stringify({ audioBase64: Buffer.from(recording).toString("base64"), mimeType: "audio/wav", lang }),
    ),
    caller,
    signal,
  );

test.each([
  { name: "Mandarin", lang: "mandarin", said: ["他", "们", "的", "苹果"], text: "他们的苹果" },
  { name: "Cantonese", lang: "cantonese", said: ["佢", "哋", "系", "苹果"], text: "佢哋係蘋果" },
  { name: "a pause", lang: "mandarin", said: ["狗", "不", "是", "", "", "猫"], text: "狗不是，猫" },
  { name: "who pauses everywhere", lang: "mandarin", said: ["他", "", "不", "", "是"], text: "他不是" },
  { name: "nothing said", lang: "mandarin", said: [], text: "" },
])("$name is heard", async ({ lang, said, text }) => {
  const words = lang === "mandarin" ? TOY_WORDS.zh : TOY_WORDS.yue;
  expect(await ask(await sayInTones(said, words), lang)).toEqual({ text });
});

test("a story of a minute is heard to its end", async () => {
  const story = Array.from({ length: 150 }, (_, place) => TOY_WORDS.zh[place % 16]!);
  expect(await ask(await sayInTones(story, TOY_WORDS.zh, 16_000))).toEqual({ text: story.join("") });
});

test.each([
  { name: "a text", sent: "hello" },
  { name: "a broken clip", sent: "\x1a\x45\xdf\xa3 and then nothing" },
])("$name is no recording, and the next one is heard", async ({ sent }) => {
  expect(await ask(sent)).toEqual({});
  expect(await ask(await sayInTones(["茶"]))).toEqual({ text: "茶" });
});

test("a process that is killed takes nobody's answer with it", async () => {
  const words = TOY_WORDS.zh;
  const all = words.map(async (word) => ask(await sayInTones([word])));
  await Promise.race(all);
  opened.at(-1)!.kill("SIGKILL");
  expect(await Promise.all(all)).toEqual(words.map((text) => ({ text })));
});

test("what takes too long is called that, and no broken clip", async () => {
  const engine = createEngine([], 1);
  expect(await engine.hear(await sayInTones(["茶"]), "learner")).toEqual({ isTooLate: true });
  engine.stop();
});

test("whoever leaves before it is their turn isn't recognised", async () => {
  const left = new AbortController();
  const story = await sayInTones(Array(40).fill("茶"));
  const [first, second] = [ask(story), ask(story, "mandarin", left.signal)];
  left.abort();
  expect(await second).toBeNull();
  expect(await first).toEqual({ text: "茶".repeat(40) });
});

test("whoever sends many waits for themselves", async () => {
  const order: string[] = [];
  const say = async (word: string, caller: string) => {
    await ask(await sayInTones([word]), "mandarin", undefined, caller);
    order.push(caller);
  };
  const flood = Array.from({ length: 20 }, () => say("茶", "flood"));
  await flood[0];
  await Promise.all([say("水", "learner"), ...flood]);
  expect(order.indexOf("learner")).toBeLessThan(5);
});
