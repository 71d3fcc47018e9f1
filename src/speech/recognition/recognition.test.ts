/*
 * Runs the cloud recognizer and the speech recognition built on it against a scripted service and
 * a fake clock. Each test lists the answers the service gives, lets the time pass, then looks at
 * the result, at when requests were sent and at whether the recognizer is available. The first
 * group covers recordings that become text, the second covers failures, the cooldown that follows
 * them, and the cases that must not cause one. The last cases read text straight out of replies of
 * different shapes.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { extractAsrText } from "./asrReply";
import { createCloudAsr } from "./cloudAsr";
import { createHandIn } from "./handIn";
import { createSpeechRecognition } from "./recognizeSpeech";

beforeEach(() => {
  // Polling, retries and cooldowns take seconds. With a fake clock they take no real time and can
  // be checked to the millisecond.
  vi.useFakeTimers();
  for (const method of ["log", "warn"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * "no network" rejects at once, while "never" leaves the request open for good.
 */
type Answer = { status?: number; body?: unknown } | "never" | "no network";

/** A recognizer that gives these answers in turn; the last one stays. */
function setUp(...answers: Answer[]) {
  // `at` counts milliseconds from the set-up, so the list shows the rhythm of the requests as well
  // as their content.
  const sent: { at: number; body: Record<string, unknown> }[] = [];
  const startedAt = Date.now();
  const cloud = createCloudAsr({
    async fetch(_url, init) {
      sent.push({ at: Date.now() - startedAt, body: JSON.parse(String(init?.body)) });
      // An answer is taken off only while another follows it, so a single answer serves every
      // request.
      const answer = answers.length > 1 ? answers.shift()! : answers[0]!;
      // The wording matters: the recognizer decides by it that a second try is worthwhile.
      if (answer === "no network") throw new TypeError("Failed to fetch");
      // This promise ignores the abort signal, so the call can end only if the deadline itself
      // gives up waiting.
      if (answer === "never") return new Promise(() => {});
      const { status = 200, body = {} } = answer;
      // A string is sent as it is, which lets a test answer with a page that is no JSON.
      return new Response(typeof body === "string" ? body : JSON.stringify(body), { status });
    },
    getHeaders: async (headers) => headers,
  });
  const recognizeSpeech = createSpeechRecognition(cloud);
  const recognize = async (options?: Parameters<typeof recognizeSpeech>[2]) => {
    const result = recognizeSpeech("AAAA", "audio/webm", options);
    // The call must come first, as it sets the timers that this then runs. 20 s is also the time
    // after which an unanswered request is given up.
    await vi.advanceTimersByTimeAsync(20_000);
    return result;
  };
  // The functions of the same recognizer are handed out too, so a test can see the cooldown that
  // its own recognition caused.
  return { sent, recognize, recognizeSpeech, ...cloud };
}

describe("a recording becomes text", () => {
  test("at once, and is matched with its target", async () => {
    const { recognize, sent } = setUp({ body: { text: "苹果。" } });
    expect(await recognize({ targetWord: "苹果" })).toMatchObject({
      ...{ text: "苹果。", tier: "iflytek", success: true },
      ...{ matchesTarget: true, confidence: 1, tierErrors: {} },
    });
    expect(sent.map(({ body }) => body)).toEqual([
      { audioBase64: "AAAA", mimeType: "audio/webm", lang: "mandarin" },
    ]);
    // A different word is still a successful recognition; the match is judged separately.
    expect(await recognize({ targetWord: "汽车" })).toMatchObject({ success: true, matchesTarget: false });
    // Without a target the property is absent, not false.
    expect(await recognize()).not.toHaveProperty("matchesTarget");
  });

  // Quotation marks, punctuation, a leading "嗯" and a repeated beginning do not spoil a match, and
  // "話" equals "话". A missing half or an added "没" does.
  test.each([
    { lang: "mandarin", sentence: "小兔子说：“你好！”", heard: "小兔子说你好。", matchesTarget: true },
    { lang: "cantonese", sentence: "兔仔話：「你好呀！」", heard: "嗯，兔仔话你好呀", matchesTarget: true },
    { lang: "mandarin", sentence: "小兔子说：“你好！”", heard: "小兔子。", matchesTarget: false },
    { lang: "mandarin", sentence: "乌鸦飞了很久。", heard: "乌鸦……乌鸦飞了很久", matchesTarget: true },
    { lang: "mandarin", sentence: "乌鸦飞了很久。", heard: "乌鸦没飞很久", matchesTarget: false },
  ] as const)(
    "of '$sentence' only the words count: '$heard'",
    async ({ lang, sentence, heard, matchesTarget }) => {
      const { recognize } = setUp({ body: { text: heard } });
      // The confidence is checked only for a match; the other rows leave its value open.
      expect(await recognize({ lang, targetWord: sentence })).toMatchObject({
        matchesTarget,
        ...(matchesTarget && { confidence: 1 }),
      });
    },
  );

  // These contain apologies and "cannot", but no phrase by which a language model speaks of
  // itself, so they must pass as the learner's words.
  test.each(["对不起，我不能说话", "我無法講出嚟", "抱歉，你发语音给我吧"])(
    "whoever apologizes is heard: %s",
    async (text) => {
      expect(await setUp({ body: { text } }).recognize()).toMatchObject({ text, success: true });
    },
  );

  test("after the task has been asked for until it has its result", async () => {
    // The third answer reports success together with a fetch error. It must not end the polling,
    // or the text in the fourth would be missed.
    const { recognize, sent } = setUp(
      { body: { taskId: "t1" } },
      { body: { taskStatus: "running" } },
      { body: { taskStatus: "SUCCEEDED", transcriptionFetchErrors: [{ status: 404 }] } },
      { body: { taskStatus: "SUCCEEDED", output: { sentences: [{ text: "我要" }, { text: "喝水" }] } } },
    );
    // Three polls, each after a wait of 1500 ms, make 4500. The two sentences are joined without a
    // space.
    expect(await recognize()).toMatchObject({ text: "我要喝水", latencyMs: 4500 });
    expect(sent.map(({ at }) => at)).toEqual([0, 1500, 3000, 4500]);
    expect(sent[1]!.body).toEqual({ taskId: "t1", fetchResult: true });
  });

  test("on the second try", async () => {
    const { recognize, sent } = setUp("no network", { body: { text: "好" } });
    expect(await recognize()).toMatchObject({ text: "好" });
    // The second request follows after the retry delay of 700 ms, and the first failure leaves no
    // trace in the result.
    expect(sent.map(({ at }) => at)).toEqual([0, 700]);
  });
});

describe("a failure is named, and the service then left alone", () => {
  const task = { body: { taskId: "t" } };
  // `tries` counts requests of either kind and `cooldown` is in seconds. A 503 is sent twice
  // because it is retried, a 401 or 422 once; the failed task needs two because the submission is
  // followed by one poll.
  test.each([
    {
      name: "not let in",
      answers: [{ status: 401, body: { error: "Unauthorized", details: { code: "E1" } } }],
      error: "ASR submit: Unauthorized (E1)",
      tries: 1,
      cooldown: 30,
    },
    {
      name: "overloaded",
      answers: [{ status: 503 }],
      error: "ASR submit: ASR BFF returned 503",
      tries: 2,
      cooldown: 5,
    },
    {
      name: "a page in place of a reply",
      answers: [{ status: 400, body: "<html>" }],
      error: "ASR submit: ASR BFF returned 400 (<html>)",
      tries: 1,
      cooldown: 5,
    },
    {
      name: "too late",
      answers: [{ status: 422, body: { error: "没能及时听完" } }],
      error: "ASR submit: 没能及时听完",
      tries: 1,
      cooldown: 5,
    },
    { name: "no task", answers: [{}], error: "ASR BFF did not return a taskId", tries: 1, cooldown: 5 },
    {
      name: "a failed task",
      answers: [task, { body: { taskStatus: "failed" } }],
      error: "ASR task FAILED",
      tries: 2,
      cooldown: 5,
    },
    {
      name: "silence",
      answers: ["never" as const],
      error: "The request was aborted after 20000 ms",
      tries: 1,
      cooldown: 5,
    },
    { name: "no network", answers: ["no network" as const], error: "Failed to fetch", tries: 2, cooldown: 5 },
    ...["抱歉，我无法完成这个请求。", "音頻中沒有可識別嘅內容。", "Sorry, I can't process audio."].map(
      (text) => ({
        name: "a language model's own words",
        answers: [{ body: { text } }],
        error: `ASR wrote no transcript: ${text}`,
        tries: 1,
        cooldown: 5,
      }),
    ),
  ])("$name: $error", async ({ answers, error, tries, cooldown }) => {
    const { recognizeSpeech, recognizeWithCloudAsr, isAsrAvailable, sent } = setUp(...answers);
    const pending = recognizeSpeech("AAAA", "audio/webm", { targetWord: "水" });
    let failedAt = 0;
    // Notes the fake time at which the call settled, since the cooldown is measured from there.
    void pending.then(() => {
      failedAt = Date.now();
    });
    // The cases fail at different times, from at once to after 20 s, so the clock moves in small
    // steps until the result is there. The noted time can therefore lag behind the real failure by
    // up to 100 ms.
    while (!failedAt) await vi.advanceTimersByTimeAsync(100);
    // With a target word the result falls back to the "local" tier, which here claims no match.
    expect(await pending).toMatchObject({
      ...{ text: "", tier: "local", success: false },
      ...{ matchesTarget: false, confidence: 0, tierErrors: { iflytek: error } },
    });
    expect(sent).toHaveLength(tries);

    // With 800 ms to go, less the possible lag, the rest rounds up to the 1s expected below.
    vi.setSystemTime(failedAt + cooldown * 1000 - 800);
    expect(isAsrAvailable()).toBe(false);
    expect((await recognizeWithCloudAsr("AAAA", "audio/webm")).error).toBe(
      "Aliyun ASR cooling down (1s remaining)",
    );
    // With no target word and the recognizer at rest, the tier is "failed" instead of "local".
    expect(await recognizeSpeech("AAAA", "audio/webm")).toMatchObject({ tier: "failed", tierErrors: {} });
    // The count has not moved, so neither call during the cooldown reached the service.
    expect(sent).toHaveLength(tries);
    vi.setSystemTime(failedAt + cooldown * 1000);
    expect(isAsrAvailable()).toBe(true);
  });

  // Three ways to hear nothing: an empty text, one that is empty once trimmed, and a finished task
  // with neither text nor fetch error.
  test.each([
    { name: "at once", replies: [{ body: { text: "" } }] },
    { name: "in blanks", replies: [{ body: { text: "  " } }] },
    { name: "after a while", replies: [{ body: { taskId: "t" } }, { body: { taskStatus: "SUCCEEDED" } }] },
  ])("but hearing nothing is no failure of the service, $name", async ({ replies }) => {
    const { recognize, isAsrAvailable } = setUp(...replies);
    // The tier still names a reason, yet the recognizer stays available for the next recording.
    expect((await recognize()).tierErrors.iflytek).toBe("empty transcription result");
    expect(isAsrAvailable()).toBe(true);
  });

  test("nor is a recording that nobody can play", async () => {
    // A 400 to the submission that carries a message blames the recording. The bare 400 in the
    // next test has none and counts as a failure of the service.
    const { recognize, isAsrAvailable, sent } = setUp({ status: 400, body: { error: "录音无法播放" } });
    expect((await recognize()).tierErrors.iflytek).toBe("unplayable recording");
    expect(isAsrAvailable()).toBe(true);
    // A 400 is not retried.
    expect(sent).toHaveLength(1);
  });

  test("unless another recording is handed in", async () => {
    const { recognizeSpeech, recognize, sent, endCooldown, isAsrAvailable } = setUp(
      { status: 400 },
      { body: { text: "水" } },
    );
    const handIn = createHandIn({ endCooldown });
    void recognizeSpeech("AAAA", "audio/webm");
    // One second is enough for the refusal to arrive, and well within the 5 s of cooldown that it
    // starts.
    await vi.advanceTimersByTimeAsync(1000);
    expect(isAsrAvailable()).toBe(false);
    // Handing in does two things: it encodes the bytes and ends the cooldown, as the next line
    // shows.
    expect(await handIn(new Blob(["1"]))).toBe(btoa("1"));
    expect(isAsrAvailable()).toBe(true);
    expect(await recognize()).toMatchObject({ text: "水" });
    // One request for the refused recording and one for the new one; without the hand-in the
    // second would not have been sent.
    expect(sent).toHaveLength(2);
  });

  test("nor is leaving it out", async () => {
    const { recognize, sent } = setUp({});
    // Skipping the service gives the same "local" tier as a failure, but records no error and
    // sends nothing.
    const result = await recognize({ skipIflytek: true, targetWord: "水" });
    expect(result).toMatchObject({ tier: "local", matchesTarget: false, tierErrors: {} });
    expect(sent).toEqual([]);
  });
});

// " 你好 " is trimmed, so its twin further down is dropped as a repeat. A number is no text, and a
// field with an unlisted name such as `other` is not searched.
test.each([
  { reply: { text: " 你好 ", data: { transcripts: [{ text: "你好" }, { text: "吗" }] } }, text: "你好吗" },
  { reply: [{ sentence: "一" }, { results: { raw_text: "二" } }], text: "一二" },
  { reply: { text: 5, other: { text: "不读" } }, text: "" },
])("the text of $reply is $text", ({ reply, text }) => expect(extractAsrText(reply)).toBe(text));
