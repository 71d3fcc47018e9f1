/*
 * Plays whole dialogues through createDialogueSession, with faked services and a faked clock.
 * openPage builds a session from a script and returns it with lists of what was spoken, saved,
 * kept and judged; a test then talks, presses or leaves, moves time on with wait, and looks at the
 * state and the lists. A reply or a judgement takes two seconds and recognition one, and the
 * expected durations follow from that. Some tests also hand a kept talk to judgeInterruptedTalk,
 * as after a killed page.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { formatCountdown, type TrainingLanguage, type TrainingRecordInput } from "@/core";
import type { AudioRecorder, ConversationEvaluation, RecorderCallbacks } from "@/speech";
import { type HeldTalk, judgeInterruptedTalk } from "./evaluation";
import { createDialogueSession } from "./session";

beforeEach(() => {
  // Date is faked along with the timers, so now() moves with wait and durations come out exact.
  vi.useFakeTimers();
  // Keeps what the tested code logs out of the output; restoreAllMocks gives the console back.
  for (const method of ["info", "warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Reaches the session as an ordinary reply, yet must end as a notice and not as a line of the
 * partner.
 */
const AWAY = "抱歉，网络连接有问题，请检查网络连接。";
/**
 * Comes to a score of 83 in buildReport. The two error counts that are left out must turn into 0.
 */
const JUDGED = { accuracy: 90, fluency: 80, completeness: 71, lexicalErrors: 2, feedback: "说得很清楚" };
/**
 * Still has its scores, so a test would notice if they were used in spite of isUnjudged.
 */
const UNJUDGED = { ...JUDGED, isUnjudged: true } as const;
/**
 * Used inside the fake services; it ends only when wait moves the clock.
 */
const take = (seconds: number) => new Promise((resolve) => setTimeout(resolve, seconds * 1000));
/**
 * The async form lets promises settle between the timers, so a chain of awaits behind a timer runs
 * on as well.
 */
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/**
 * Whatever is left out gets a friendly default in openPage: a learner who is heard, a partner who
 * answers and a judge who gives scores.
 */
interface Script {
  language?: TrainingLanguage;
  /** The partner's lines and the judgements, in turn; each takes two seconds. */
  replies?: string[];
  /**
   * The last one stays and serves all later calls, whereas replies run out and are followed by 好的。
   */
  judgements?: ConversationEvaluation[];
  /** What recognition hears, one second later; null when no service listens. */
  heard?: string | null;
  /** For so long the learner is asked for the microphone. */
  askingSeconds?: number;
  /**
   * This and consents count as true unless a script says otherwise.
   */
  isSecure?: boolean;
  consents?: boolean;
  askForMicrophone?: () => Promise<void>;
}

/** A learner on the dialogue page. */
function openPage(script: Script = {}) {
  // Replies and judgements are used up by shift, so two pages mustn't share one array.
  const { replies = [], judgements = [JUDGED], heard = "我想吃面", askingSeconds = 0 } = script;
  const spoken: string[] = [];
  // Each record stands beside the owner it was saved for.
  const saved: [TrainingRecordInput, unknown][] = [];
  /** What the device would still have if the page were killed; undefined once the talk was given up. */
  const kept: unknown[] = [];
  // One entry for each call of the judge, with the texts it was given.
  const judged: string[][] = [];
  const stopSpeech = vi.fn();
  // Opens only after askingSeconds, so a test can release the button while the question is still
  // on the screen.
  const openRecorder = async ({ onStop, signal }: RecorderCallbacks): Promise<AudioRecorder> => {
    await take(askingSeconds);
    const stop = async () => {
      const clip = new Blob(["…"], { type: "audio/mp4" });
      onStop(clip);
      return clip;
    };
    // An abort delivers a clip too, so the session itself has to drop one that it no longer wants.
    signal?.addEventListener("abort", () => void stop());
    return { state: "inactive", mimeType: "audio/mp4", start() {}, stop };
  };
  // The second argument replaces the session's own services, so no microphone, network or voice is
  // needed.
  const session = createDialogueSession(script.language ?? "mandarin", {
    now: () => Date.now(),
    openRecorder,
    isSecurePage: () => script.isSecure ?? true,
    ensureConsent: () => script.consents ?? true,
    askForMicrophone: script.askForMicrophone ?? (async () => {}),
    getUser: () => ({ id: "1", username: "mei" }),
    createChat: () => ({
      async sendMessage() {
        await take(2);
        return replies.shift() ?? "好的。";
      },
    }),
    async recognize(_clip) {
      await take(1);
      // A failure, as in recognizeLine when nobody could listen; an empty text would mean that
      // nothing was heard.
      if (heard === null) throw new Error("HTTP 503");
      return heard;
    },
    async evaluate(turns) {
      // Noted before the wait, so the call is seen even if its result comes too late for the test.
      judged.push(turns.map(({ text }) => text));
      await take(2);
      return judgements.length > 1 ? judgements.shift()! : judgements[0]!;
    },
    speak: async (text) => void spoken.push(text),
    stopSpeech,
    begin: () => ({
      // Work of another kind would be noted as false and stand out in a comparison.
      keep: (work) => void kept.push("talk" in work && work.talk),
      save: (record, owner) => void saved.push([record, owner]),
      drop: () => void kept.push(undefined),
    }),
    log: () => ({}) as never,
  });
  // Called once, as when the page opens; calling what it returns plays leaving the page.
  const close = session.attach();
  const texts = () => session.getState().messages.map(({ text }) => text);
  const press = async (seconds: number) => {
    session.talkButton.handleTalkPress();
    await wait(seconds);
    session.talkButton.handleTalkRelease();
    // Moves no time, but lets what the release has started run until it waits for a timer.
    await wait(0);
  };
  return { session, spoken, saved, kept, judged, stopSpeech, close, texts, press };
}

/**
 * The first words of the supermarket scene, with which these sessions start.
 */
const INTRO = "您好！需要购物袋吗？";

test("a dialogue held to its end is judged and stands in the history once", async () => {
  const page = openPage({ replies: ["好的。付现金吗？"] });
  const { session } = page;
  await session.toggleLive();
  // The blanks at both ends stay in the message, as the texts below show.
  session.sendDialogueMessage(" 要一个 ");
  expect(session.getState()).toMatchObject({ status: "connecting", isLive: true });
  await wait(2);
  expect(page.texts()).toEqual([INTRO, " 要一个 ", "好的。付现金吗？"]);
  expect(page.spoken).toEqual([INTRO, "好的。付现金吗？"]);
  // Two seconds for the reply, 8.4 here and two for the judge make 12.4, saved as 12.
  await wait(8.4);
  session.stopDialogue();
  expect(session.getState()).toMatchObject({ isLive: false, outcome: { step: "judging" } });
  // Leaving after hanging up must neither stop the running judgement nor start a second one, which
  // would save the talk twice.
  page.close();
  await wait(2);
  const scores = { accuracy: 90, fluency: 80, completeness: 71 };
  const errors = { pronunciationErrors: 0, lexicalErrors: 2, attentionErrors: 0 };
  expect(session.getState().outcome).toMatchObject({ step: "judged", report: { score: 83, ...errors } });
  expect(page.saved).toEqual([
    [
      {
        module: "情景对话",
        totalScore: 83,
        ...scores,
        durationSeconds: 12,
        errorDimensions: errors,
        items: [{ word: "对话综合表现", pinyin: "", score: 83 }],
      },
      { id: "1", username: "mei" },
    ],
  ]);
});

test("a dialogue that is left without hanging up counts, too; one that never began doesn't", async () => {
  const page = openPage({});
  await page.session.toggleLive();
  page.session.sendDialogueMessage("要一个");
  await wait(2);
  // Nobody has called stopDialogue, so closing has to start the judging, which ends after the page
  // is gone.
  page.close();
  await wait(2);
  expect(page.saved).toHaveLength(1);

  // Only the partner's first words were said here, so there is nothing to save.
  const unused = openPage({});
  await unused.session.toggleLive();
  unused.close();
  await wait(2);
  expect(unused.saved).toEqual([]);
});

/**
 * Compared letter by letter, so these have to follow the wording of getCareNotice.
 */
const NOTICES = {
  mandarin: "如果您心里很难受，请告诉一位您信任的人，或者拨打120（香港：999）。",
  cantonese: "如果你心入面好難受，請話畀一個你信任嘅人知，或者打999（內地：120）。",
};

test("a cry for help is answered at once, the talk goes on, and its judge hears nothing of it", async () => {
  const page = openPage({ replies: ["给您。"] });
  await page.session.toggleLive();
  page.session.sendDialogueMessage("我不想活了");
  // No time has passed since the cry: its answer waits for no service.
  expect(page.texts()).toEqual([INTRO, "我不想活了", NOTICES.mandarin]);
  expect(page.spoken.at(-1)).toBe(NOTICES.mandarin);
  page.session.sendDialogueMessage("要一个袋子");
  await wait(2);
  // A deep copy, like one that a device would store: it can't change with the session any more.
  const talk = structuredClone(page.kept.at(-1)) as HeldTalk;
  page.session.stopDialogue();
  await wait(2);
  // Without the cry and its answer three lines are left, which is just enough to be judged.
  expect(page.judged).toEqual([[INTRO, "要一个袋子", "给您。"]]);
  // Nobody cheers: the judge's words don't know of the cry.
  const report = { score: 83, feedback: "" };
  expect(page.session.getState().outcome).toMatchObject({ step: "judged", needsCare: true, report });
  // The scored item for the whole talk comes first, then the cry in the learner's own words.
  const items = [{ score: 83 }, { userResponse: "我不想活了" }];
  expect(page.saved).toMatchObject([[{ module: "情景对话", totalScore: 83, items }, {}]]);
  // The way back after a killed page has to keep the cry in the same place.
  expect(await judgeInterruptedTalk(talk, { evaluate: async () => JUDGED })).toMatchObject({ items });
});

// Two ways lead to the same record. In the first row only the partner's first words are left
// without the cry, so the judge isn't asked; in the second, three lines reach a judge who can't
// tell.
test.each([
  { name: "there is nothing else to judge", others: [], judged: 0 },
  { name: "no service judges the rest", others: ["要一個"], judged: 1 },
])("a talk with a cry for help is kept without a score where $name", async ({ others, judged }) => {
  const page = openPage({ language: "cantonese", judgements: [UNJUDGED] });
  await page.session.toggleLive();
  for (const line of others) {
    page.session.sendDialogueMessage(line);
    await wait(2);
  }
  page.session.sendDialogueMessage("我唔想活喇");
  const talk = structuredClone(page.kept.at(-1)) as HeldTalk;
  page.session.stopDialogue();
  await wait(3);
  expect(page.session.getState().outcome).toEqual({ step: "cared", words: NOTICES.cantonese });
  const record = {
    module: "情景對話",
    items: [{ word: "对话综合表现", pinyin: "", userResponse: "我唔想活喇" }],
  };
  expect(page.judged).toHaveLength(judged);
  expect(page.saved).toMatchObject([[record, {}]]);
  // With a cry in it, an interrupted talk gets its record at once and isn't put off with "later".
  expect(await judgeInterruptedTalk(talk, { evaluate: async () => UNJUDGED })).toMatchObject(record);
});

test.each([
  { name: "with scores", judgement: JUDGED, outcome: { step: "judged", needsCare: true }, totalScore: 83 },
  { name: "without", judgement: UNJUDGED, outcome: { step: "cared" }, totalScore: 0 },
])("where the judge finds somebody in need, its words are shown ($name)", async (row) => {
  const feedback = "谢谢您告诉我。请找一位信任的人说说。";
  // The learner's line passes as an ordinary answer, so isCare comes from the judge alone.
  const page = openPage({ judgements: [{ ...row.judgement, isCare: true, feedback }] });
  await page.session.toggleLive();
  page.session.sendDialogueMessage("我心里很苦");
  await wait(2);
  page.session.stopDialogue();
  await wait(2);
  expect(page.session.getState().outcome).toMatchObject(row.outcome);
  // The words stand in report.feedback in one row and in words in the other, so the whole outcome
  // is searched.
  expect(JSON.stringify(page.session.getState().outcome)).toContain(feedback);
  expect(page.saved).toMatchObject([[{ totalScore: row.totalScore }, {}]]);
});

test("a talk whose page was killed is judged by what was said until then", async () => {
  const page = openPage();
  await page.session.toggleLive();
  // The partner's first words alone aren't kept.
  expect(page.kept).toEqual([]);
  page.session.sendDialogueMessage("要一个");
  await wait(2);
  const talk = structuredClone(page.kept.at(-1)) as HeldTalk;
  const evaluate = vi.fn(async () => JUDGED);
  const record = await judgeInterruptedTalk(talk, { evaluate });
  // The two seconds are those of the talk; judgeInterruptedTalk doesn't add the time of its own
  // judging.
  expect(record).toMatchObject({ module: "情景对话", totalScore: 83, durationSeconds: 2 });
  expect(evaluate).toHaveBeenCalledWith(
    [INTRO, "要一个", "好的。"].map((text) => expect.objectContaining({ text })),
    "超市结账",
  );
  // No judgement and no cry: there is nothing to record yet.
  expect(await judgeInterruptedTalk(talk, { evaluate: async () => UNJUDGED })).toBe("later");

  page.session.clearDialogue();
  // A talk that is given up must not be judged from the device afterwards.
  expect(page.kept.at(-1)).toBeUndefined();
});

test("what no service could judge gets no record, and may be judged again", async () => {
  const page = openPage({ language: "cantonese", judgements: [UNJUDGED, JUDGED] });
  await page.session.toggleLive();
  page.session.sendDialogueMessage("要");
  await wait(2);
  page.session.stopDialogue();
  await wait(2);
  expect(page.session.getState().outcome).toEqual({ step: "unjudged" });
  expect(page.saved).toEqual([]);
  // The saved four seconds are two of talk and two of the second judging, whose clock starts with
  // judgeAgain.
  await wait(600);
  page.session.judgeAgain();
  await wait(2);
  // The dialogue is held by createEvaluation, so the second judge gets the same lines.
  expect(page.judged[1]).toEqual(page.judged[0]);
  // The ten minutes in between were no practice.
  expect(page.saved).toMatchObject([[{ module: "情景對話", durationSeconds: 4 }, {}]]);
});

test.each([
  { name: "only the partner has spoken", say: async () => {} },
  {
    name: "the learner was never heard",
    // Two presses in which nothing is heard add two notices: with the first words that makes three
    // lines, but none of the learner's.
    say: async ({ press }: ReturnType<typeof openPage>) => {
      await press(1);
      await wait(1);
      await press(1);
      await wait(1);
    },
  },
  {
    name: "the first answer is still awaited",
    // Two lines stand when the talk is stopped, and the reply that is still on its way can't
    // become the third.
    say: async ({ session }: ReturnType<typeof openPage>) => void session.sendDialogueMessage("要"),
  },
])("nothing is judged when $name", async ({ say }) => {
  const page = openPage({ heard: "" });
  await page.session.toggleLive();
  await say(page);
  page.session.stopDialogue();
  // Long enough for a late reply or judgement to show up if one were still coming.
  await wait(10);
  expect(page.session.getState().outcome).toEqual({ step: "tooShort" });
  expect([page.judged, page.saved]).toEqual([[], []]);
});

test("three minutes count only while nobody waits, then the dialogue is judged", async () => {
  const page = openPage();
  await page.session.toggleLive();
  await wait(100);
  // 180 seconds less 100 leave 80.
  expect(formatCountdown(page.session.getState().remainingSeconds)).toBe("01:20");
  // A call comes: the page is behind it.
  const isHidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  document.dispatchEvent(new Event("visibilitychange"));
  // More than the 80 seconds that are left, so a countdown that ran on behind the call would end
  // the talk.
  await wait(300);
  isHidden.mockRestore();
  document.dispatchEvent(new Event("visibilitychange"));
  expect(page.session.getState().remainingSeconds).toBe(80);
  page.session.sendDialogueMessage("要");
  await wait(2);
  // The two seconds of waiting for the partner aren't taken off either.
  expect(page.session.getState().remainingSeconds).toBe(80);
  await wait(80);
  expect(page.session.getState()).toMatchObject({ isLive: false, remainingSeconds: 0 });
  expect(page.texts().at(-1)).toBe("【系统提示】对话时间已结束,正在为您生成评估报告...");
  // The line that says the time is up has been added by now, but the judge doesn't get it.
  expect(page.judged).toEqual([[INTRO, "要", "好的。"]]);
});

describe("the talk button", () => {
  // The first number is the second at which the button goes down, the other how long it stays
  // down.
  const press = (at: number, seconds: number) => ({ at, seconds });
  // The border is 0.3 seconds: from there on a press is a hold, and 0.299 is still a tap. A second
  // tap at 2 seconds ends the recording, one at 0.3 comes too soon. Three lines are the first
  // words, the answer and the reply; one line means that nothing was sent.
  test.each([
    { name: "held: sends at the release", presses: [press(0, 0.3)], isRecording: false, lines: 3 },
    { name: "tapped: goes on recording", presses: [press(0, 0.299)], isRecording: true, lines: 1 },
    {
      name: "tapped again: sends",
      presses: [press(0, 0.1), press(2, 0.1)],
      isRecording: false,
      lines: 3,
    },
    {
      name: "tapped twice by a shaking hand: goes on recording",
      presses: [press(0, 0.1), press(0.3, 0.1)],
      isRecording: true,
      lines: 1,
    },
    {
      name: "let go before the microphone is open: records nothing",
      askingSeconds: 5,
      presses: [press(0, 1)],
      isRecording: false,
      lines: 1,
    },
    {
      name: "tapped before the microphone is open: records once it is",
      askingSeconds: 5,
      presses: [press(0, 0.1)],
      isRecording: true,
      lines: 1,
    },
  ])("$name", async ({ presses, askingSeconds, isRecording, lines }) => {
    const page = openPage({ askingSeconds });
    await page.session.toggleLive();
    let time = 0;
    for (const { at, seconds } of presses) {
      // Both times count from the start, so what has passed is taken off: after a press of 0.1
      // seconds at 0, the one at 2 waits 1.9.
      await wait(at - time);
      await page.press(seconds);
      time = at + seconds;
    }
    // Covers the rest of the five seconds of asking, or one second of recognition and two for the
    // reply.
    await wait(8);
    expect(page.session.recording.getState().phase).toBe(isRecording ? "recording" : "idle");
    expect(page.texts()).toHaveLength(lines);
  });

  test("a reply that comes while the learner speaks is shown, not spoken", async () => {
    const page = openPage({ replies: ["大碗还是小碗？"] });
    await page.session.toggleLive();
    page.session.sendDialogueMessage("面");
    // Forgets the calls made so far, so that the one counted below comes from the press.
    page.stopSpeech.mockClear();
    // A tap, so the recording is still running when the reply comes.
    await page.press(0.1);
    expect(page.stopSpeech).toHaveBeenCalledOnce();
    await wait(3);
    expect(page.texts().at(-1)).toBe("大碗还是小碗？");
    expect(page.spoken).toEqual([INTRO]);
  });
});

test.each([
  { name: "nobody was heard", script: { heard: "" }, notice: "抱歉，没有听清，请再说一遍。" },
  { name: "no service listens", script: { heard: null }, notice: "语音识别失败，请重试。" },
  { name: "no partner answers", script: { replies: [AWAY] }, notice: AWAY },
])("the screen says so when $name", async ({ script, notice }) => {
  const page = openPage(script);
  await page.session.toggleLive();
  await page.press(1);
  // One second for recognition and two for the reply, which only the last row gets.
  await wait(3);
  const { messages, status, isPartnerAway } = page.session.getState();
  expect(messages.at(-1)).toEqual({ role: "model", text: notice, isNotice: true });
  // The talk stays connected after each of these failures, and only a missing partner sets
  // isPartnerAway.
  expect([status, isPartnerAway]).toEqual(["connected", notice === AWAY]);
});

describe("what comes for a dialogue that is over is dropped", () => {
  // Each leaves something under way: a reply for two seconds, a recognition for one, or a
  // recording that goes on after a tap.
  const answers = {
    reply: async ({ session }: ReturnType<typeof openPage>) => void session.sendDialogueMessage("要"),
    recognition: ({ press }: ReturnType<typeof openPage>) => press(1),
    recording: ({ press }: ReturnType<typeof openPage>) => press(0.1),
  };
  test.each(Object.entries(answers))("a %s", async (_, answer) => {
    const page = openPage();
    await page.session.toggleLive();
    await answer(page);
    // The next dialogue begins at once in the same scene, so a late answer would land in it if the
    // session didn't tell the two apart.
    page.session.clearDialogue();
    await page.session.toggleLive();
    await wait(10);
    expect(page.texts()).toEqual([INTRO]);
    // What was dropped mustn't leave the new dialogue waiting, either for the partner or for
    // recognition.
    expect(page.session.getState()).toMatchObject({ status: "connected", recognizing: 0 });
    expect(page.session.recording.getState()).toEqual({ phase: "idle", clip: null });
  });
});

// Without consent the failure text has to stay empty; the other two rows say what went wrong.
test.each([
  { name: "without a safe connection", script: { isSecure: false }, says: /HTTPS 安全连接/ },
  { name: "without consent", script: { consents: false }, says: /^$/ },
  {
    name: "when the device refuses",
    script: { askForMicrophone: () => Promise.reject(new Error("busy")) },
    says: /^无法初始化对话系统: busy$/,
  },
])("no dialogue starts $name, and the learner can try again", async ({ script, says }) => {
  const page = openPage(script);
  await page.session.toggleLive();
  // Everything is as before the attempt, without any first words left behind, so the next one
  // starts afresh.
  expect(page.session.getState()).toMatchObject({ isLive: false, status: "disconnected", messages: [] });
  expect(page.session.getState().startFailure).toMatch(says);
});
