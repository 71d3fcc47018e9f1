/*
 * Runs the cloud voice's request function against a scripted `fetch`, so that a test decides what
 * the service answers. `setUp` builds a fresh requester with its own cache and collects the JSON
 * bodies sent; `ask` turns a clip into its text and a failure into its message, so either can be
 * compared as a string. The number of bodies then shows which clips came from the cache. Time is
 * faked, which lets the deadline pass without waiting.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { type CloudTtsOptions, createCloudTts } from "./cloudTts";

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "log").mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function setUp(
  answer: (url: string) => Response | Promise<Response> = () =>
    Response.json({ audioBase64: btoa("ID3 clip") }),
) {
  const bodies: Record<string, unknown>[] = [];
  const request = createCloudTts({
    fetch: async (url, init) => {
      // Only the POST has a body. A download passes just its signal, so `bodies` counts requests
      // to the service and not clips fetched by address.
      if (init?.body) bodies.push(JSON.parse(String(init.body)));
      return answer(String(url));
    },
    getHeaders: async (headers) => headers,
    report: () => {},
    keepsClips: () => true,
  });
  const ask = async (text: string, options?: CloudTtsOptions) =>
    request(text, options).then(
      (clip) => new TextDecoder().decode(clip),
      (error) => error.message,
    );
  return { ask, bodies };
}

// Speed 150 gives 150 / 50 = 3, cut to 2; speed 10 gives 0.2, raised to 0.5. `xiaoyan` lacks the
// prefix `long`, so dashscope is sent no voice.
test.each([
  { options: {}, sent: { provider: "dashscope", rate: 1, languageHint: "zh", volume: 80 } },
  { options: { voice: "xiaoyan", speed: 150 }, sent: { rate: 2, voice: null } },
  { options: { voice: "longxiaochun", speed: 10 }, sent: { rate: 0.5, voice: "longxiaochun" } },
  {
    options: { provider: "iflytek" as const, lang: "zh-HK" },
    sent: { provider: "iflytek", languageHint: "yue", voice: "xiaoyan" },
  },
])("$options asks for $sent", async ({ options, sent }) => {
  const { ask, bodies } = setUp();
  expect(await ask("你好", options)).toBe("ID3 clip");
  // `JSON.stringify` drops an undefined voice; the null underneath makes its absence comparable.
  expect({ voice: null, ...bodies[0] }).toMatchObject({
    text: "你好",
    format: "mp3",
    sample_rate: 24000,
    ...sent,
  });
});

test("a clip is asked for once, a clip in the other language is another one", async () => {
  const { ask, bodies } = setUp();
  for (const lang of ["zh-CN", "zh-CN", "zh-HK"]) await ask("你好", { lang });
  expect(bodies.map((body) => body.languageHint)).toEqual(["zh", "yue"]);
});

test("a damaged clip is asked for again", async () => {
  const { ask, bodies } = setUp(() => Response.json({ audioBase64: btoa("<html>") }));
  for (let i = 0; i < 2; i++) await ask("你好");
  expect(bodies).toHaveLength(2);
});

test("a clip that only stands in for the operator's voice is asked for again", async () => {
  const { ask, bodies } = setUp(() => Response.json({ audioBase64: btoa("ID3 clip"), isStandIn: true }));
  for (let i = 0; i < 2; i++) expect(await ask("你好")).toBe("ID3 clip");
  expect(bodies).toHaveLength(2);
});

test("of 51 clips the one not used for longest is forgotten", async () => {
  const { ask, bodies } = setUp();
  for (let i = 0; i < 50; i++) await ask(`${i}`);
  // This hit leaves "1" as the oldest, so "50" pushes out "1" and not "0". Hence the counts: 50 +
  // 1 = 51, still 51 after "0", then 52 after "1".
  await ask("0");
  await ask("50");
  expect(bodies).toHaveLength(51);
  await ask("0");
  expect(bodies).toHaveLength(51);
  await ask("1");
  expect(bodies).toHaveLength(52);
});

describe("the service answers", () => {
  test.each([
    {
      name: "an address",
      // The blank `audioBase64` counts as missing, so the address is used.
      answer: (url: string) =>
        url.startsWith("/api")
          ? Response.json({ audioBase64: " ", audioUrl: "http://a/b.mp3" })
          : new Response("far"),
      result: "far",
    },
    {
      name: "an address that is gone",
      answer: (url: string) =>
        url.startsWith("/api")
          ? Response.json({ audioUrl: "http://a/b.mp3" })
          : new Response("", { status: 404 }),
      result: "Aliyun TTS audio download returned 404",
    },
    { name: "nothing", answer: () => Response.json({}), result: "Aliyun TTS BFF did not return audioUrl" },
    { name: "503", answer: () => new Response("", { status: 503 }), result: "Aliyun TTS BFF returned 503" },
    {
      name: "never",
      // This answer ignores the signal, so the deadline has to reject by itself.
      answer: () => new Promise<Response>(() => {}),
      result: "The request was aborted after 15000 ms",
    },
  ])("$name → $result", async ({ answer, result }) => {
    const asked = setUp(answer).ask("你好");
    await vi.advanceTimersByTimeAsync(15_000);
    expect(await asked).toBe(result);
  });
});
