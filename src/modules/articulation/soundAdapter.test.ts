import { expect, test, vi } from "vitest";
import type { GEFItem } from "@/engine";
import { recognizeSpeech } from "@/speech";
import { createSoundJudge } from "./soundAdapter";

vi.mock("@/speech", async (original) => ({
  ...(await original<object>()),
  recognizeSpeech: vi.fn(),
  checkNamingAnswer: vi.fn(async () => "WRONG"),
  analyzeErrorWithAI: vi.fn(async () => Promise.reject(new Error("no service"))),
}));

const TWISTER = "出东门，过大桥，桥下打枣。";

test.each([
  { name: "without commas", lang: "mandarin", target: TWISTER, heard: "出东门过大桥桥下打枣", right: true },
  {
    name: "with other commas",
    lang: "mandarin",
    target: TWISTER,
    heard: "出东门过大桥桥，下打枣！",
    right: true,
  },
  {
    name: "in the other script",
    lang: "cantonese",
    target: TWISTER,
    heard: "出東門過大橋橋下打棗",
    right: true,
  },
  { name: "by half", lang: "mandarin", target: TWISTER, heard: "出东门过大桥", right: false },
  { name: "in the other script", lang: "cantonese", target: "媽媽", heard: "妈妈", right: true },
  { name: "as a word of the same sounds", lang: "mandarin", target: "看书", heard: "看输", right: true },
  { name: "as a word with other sounds", lang: "mandarin", target: "晚安", heard: "早安", right: false },
] as const)("$target, heard $name: $heard", async ({ lang, target, heard, right }) => {
  vi.mocked(recognizeSpeech).mockResolvedValue({
    ...{ text: heard, tier: "iflytek", latencyMs: 200, success: true, confidence: 0.9, tierErrors: {} },
  });
  const item = { id: "sound_1", target: { text: target } } as GEFItem;
  const result = await createSoundJudge(lang)(
    item,
    { type: "speech", value: "UklGRg==", timestamp: 0 },
    { previousOutputs: [] },
  );
  expect(result).toMatchObject({ target, isCorrect: right, ...(right && { errorType: "correct" }) });
});
