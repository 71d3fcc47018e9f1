import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RunningTraining, TrainingRecordInput } from "@/core";
import type { ProsodyEvaluation, RecorderCallbacks } from "@/speech";
import { createMusicSound } from "../sound/musicSound";
import { MIT_PHRASES } from "./phrases.bank";
import { adviseLevel, type MITAttempt, type MITLine, rateSinging } from "./scores";
import { createMITSession } from "./session";

beforeEach(() => void vi.spyOn(console, "error").mockReturnValue());
afterEach(() => void vi.restoreAllMocks());

const NO_ERRORS = { pronunciationErrors: 0, lexicalErrors: 0, attentionErrors: 0 };

// The weighted score is rounded, raised by a twentieth and rounded again: 10 becomes 10.5 and then
// 11, 95 becomes 99.75 and then 100, and 96 would give 101 but is capped at 100.
test.each([
  { heard: [80, 70, 85], score: 82 },
  { heard: [95, 95, 95], score: 100 },
  { heard: [96, 96, 96], score: 100 },
  { heard: [10, 10, 10], score: 11 },
  { heard: [75, 70, 85], score: 80 },
])("singing of $heard scores $score", ({ heard: [accuracy, fluency, completeness], score }) => {
  // All three measures are above 0, so the fallbacks to rhythm and intonation aren't reached and
  // can be absent here. The empty feedback calls up the default sentence.
  const judged = { accuracy, fluency, completeness, feedback: "", ...NO_ERRORS } as ProsodyEvaluation;
  expect(rateSinging(judged)).toMatchObject({ score, feedback: "节奏感不错，继续加油！" });
});

// The cases stand on the limits: 90 with one error is enough to go up, two errors are too many,
// and 60 isn't yet low enough to go down. Where no level is given it is 3, which has room both
// ways.
test.each([
  { score: 90, errors: 1, advice: "up" },
  { score: 90, errors: 1, level: 5, advice: null },
  { score: 59, errors: 0, level: 1, advice: null },
  { score: 90, errors: 2, advice: null },
  { score: 60, errors: 9, advice: null },
  { score: 59, errors: 0, advice: "down" },
])("after $score with $errors errors the advice is $advice", ({ score, errors, advice, level = 3 }) => {
  const line = { score, ...NO_ERRORS, lexicalErrors: errors } as MITLine;
  expect(adviseLevel(line, level)).toBe(advice);
});

/**
 * All measures equal the score, so the averages expected below can be worked out from the scores
 * alone.
 */
const attempt = (score: number, errors = 0): MITAttempt => ({
  score,
  feedback: "很好",
  dimensions: { accuracy: score, fluency: score, completeness: score, ...NO_ERRORS, lexicalErrors: errors },
});

/** Somebody on the page who has chosen the first phrase. `judge` answers when the test says so. */
function openPhrase({ isHeard = true } = {}) {
  const saved: TrainingRecordInput[] = [];
  /** What the device would still have if the page were killed; null once that was given up. */
  const kept: (Parameters<RunningTraining["keep"]>[0] | null)[] = [];
  // One entry for each time a recorder was asked for. Its callbacks carry the signal by which the
  // session gives a recording up.
  const microphones: RecorderCallbacks[] = [];
  // Holds the resolve function of each judgement, so a test can answer late, or after the learner
  // has left.
  const judgements: ((attempt: MITAttempt | string | null) => void)[] = [];
  const demos: string[] = [];
  // In milliseconds; it moves only when a test calls pass.
  let time = 0;
  const sound = createMusicSound();
  sound.getMusicAudioContext = () => ({}) as AudioContext;
  // Notes what would be played and with which kind of sound, and reports success at once.
  sound.playMITDemo = async (text, _language, _bpm, kind) => {
    demos.push(`${text} ${kind}`);
    return true;
  };
  const session = createMITSession(
    { language: "cantonese", sessionId: "gef_1", bpm: 60, sound },
    {
      now: () => time,
      openRecorder: async (callbacks) => {
        microphones.push(callbacks);
        const clip = new Blob(["sung"]);
        const stop = async () => {
          callbacks.onStop(clip);
          return clip;
        };
        return { state: "recording", mimeType: "audio/webm", start() {}, stop };
      },
      judge: () => new Promise((resolve) => judgements.push(resolve)),
      isHeard: () => isHeard,
      begin: () => ({
        keep: (work) => void kept.push(work),
        save: (record) => void saved.push(record),
        drop: () => void kept.push(null),
      }),
    },
  );
  // A timer fires after the promise callbacks that are already waiting, so the session has dealt
  // with them by then.
  const settle = () => new Promise((done) => setTimeout(done));
  // The first toggle opens the recorder, which takes a promise to arrive; without settling in
  // between, the second would come before there was anything to stop.
  const sing = async () => {
    session.toggleMITRecording();
    await settle();
    session.toggleMITRecording();
    await settle();
  };
  // The judge must be asked before scoreMITStep first waits. Otherwise the last entry would be
  // missing, or belong to an earlier attempt.
  const score = async (result: MITAttempt | string | null) => {
    void session.scoreMITStep();
    judgements.at(-1)!(result);
    await settle();
  };
  session.choosePhrase(MIT_PHRASES[0]!);
  const pass = (seconds: number) => {
    time += seconds * 1000;
  };
  return { session, saved, kept, microphones, judgements, demos, settle, sing, score, pass };
}

// Accepted are 100, 82, 63 and 90, on average 83.75, so 84. The withdrawn 20 counts in the
// measures: 355 / 5 = 71. Five steps of 20 seconds make 100.
test("five steps end in one record of the accepted scores, in which every attempt has its part", async () => {
  const { session, saved, demos, sing, score, pass } = openPhrase();
  for (const accepted of [100, 82, null, 63, 90]) {
    pass(20);
    if (accepted !== null) {
      await sing();
      if (accepted === 63) {
        await score(attempt(20, 1));
        session.withdrawScore();
      }
      await score(attempt(accepted));
    }
    session.advanceMITStep();
  }
  // The sound that accompanies each recording. The third step was skipped and the fifth is
  // recorded in silence, so three remain; singing the fourth step twice would need a new
  // recording, which withdrawing a score doesn't.
  expect(demos).toEqual(["飲水 tones", "飲水 full", "飲水 tones"]);
  expect(session.getState()).toMatchObject({ view: "closed", line: { score: 84, accuracy: 71 } });
  session.saveMITSession();
  expect(saved).toEqual([
    {
      module: "旋律語調",
      ...{ totalScore: 84, accuracy: 71, fluency: 71, completeness: 71, durationSeconds: 100 },
      items: [{ word: "第1句", pinyin: "", score: 84, fluency: 71 }],
      errorDimensions: { ...NO_ERRORS, lexicalErrors: 1 },
      sessionId: "gef_1",
    },
  ]);
  session.resetMITSession();
  expect(session.getState()).toMatchObject({ phrase: null, level: 1, line: null });
});

test("a phrase that was sung to its end counts once, also when the page closes before it is saved", async () => {
  const { session, saved, kept, sing, score } = openPhrase();
  for (let step = 1; step <= 5; step++) {
    await sing();
    await score(attempt(80));
    session.advanceMITStep();
  }
  expect(kept.at(-1)).toMatchObject({ record: { totalScore: 80 } });
  // Closing twice must still leave one record.
  session.close();
  session.close();
  expect(saved).toMatchObject([{ totalScore: 80 }]);
});

test.each(["close", "leavePhrase"] as const)(
  "who leaves in the middle of a phrase (%s) keeps what was scored until then, once",
  async (leave) => {
    const { session, saved, kept, sing, score } = openPhrase();
    await sing();
    await score(attempt(60));
    session.withdrawScore();
    // The only score was withdrawn, so there is nothing left worth keeping.
    expect(kept.at(-1)).toBeNull();
    await score(attempt(80));
    session.advanceMITStep();
    await sing();
    await score(attempt(90));
    // The 90 was offered but not yet accepted by going on, and still counts: (80 + 90) / 2 = 85.
    // The measures include the withdrawn 60 as well: 230 / 3 gives 77.
    const record = { totalScore: 85, accuracy: 77 };
    expect(kept.at(-1)).toMatchObject({ record });
    session[leave]();
    session.close();
    expect(saved).toMatchObject([record]);
  },
);

test("whoever goes back to the phrases begins the next one afresh, and nothing of the last one follows", async () => {
  const { session, microphones, judgements, settle, sing, score } = openPhrase();
  await sing();
  await score(attempt(100));
  session.advanceMITStep();
  await sing();
  void session.scoreMITStep();
  session.leavePhrase();
  session.choosePhrase(MIT_PHRASES[1]!);
  // This answers the judgement asked for in the phrase before; the new phrase must stay untouched
  // by it.
  judgements.at(-1)!(attempt(95));
  await settle();
  const fresh = { stepIndex: 0, stepScores: [], attempts: [], offered: null, isScoring: false };
  expect(session.getState()).toMatchObject({ ...fresh, recording: { phase: "idle", clip: null } });

  // Left without settling, so the recorder is still opening; its signal has to be aborted and the
  // phase has to return to idle.
  session.toggleMITRecording();
  session.leavePhrase();
  await settle();
  expect(microphones.at(-1)!.signal!.aborted).toBe(true);
  expect(session.getState().recording.phase).toBe("idle");
});

const UNSCORED = { totalScore: 0, items: [{ word: "第1句", pinyin: "" }] };

test("where nothing understands speech, nobody is blamed for a phrase without a score", async () => {
  const { session, saved, sing } = openPhrase({ isHeard: false });
  for (let step = 1; step <= 5; step++) {
    await sing();
    session.advanceMITStep();
  }
  // A null line means there is no summary: saving leads straight back to the phrases, without the
  // notice that a score is lacking.
  expect(session.getState()).toMatchObject({ view: "closed", line: null, wasUnjudged: true });
  session.saveMITSession();
  expect(session.getState()).toMatchObject({ phrase: null, lacksScore: false });
  expect(saved).toMatchObject([UNSCORED]);
});

test("what no service could judge is kept without a score, and may be judged again", async () => {
  const { session, saved, sing, score } = openPhrase();
  const endPhrase = () => {
    // Going on is possible without singing, so five calls reach the end from the first step.
    for (let step = 1; step <= 5; step++) session.advanceMITStep();
    session.saveMITSession();
    return session.getState();
  };
  await sing();
  await score(null);
  expect(session.getState()).toMatchObject({ isUnjudged: true, offered: null, attempts: [] });
  expect(endPhrase()).toMatchObject({ phrase: null, lacksScore: false });
  // splice empties the list, so the last expectation sees only what the second round saved.
  expect(saved.splice(0)).toMatchObject([UNSCORED]);

  session.choosePhrase(MIT_PHRASES[0]!);
  await sing();
  await score(null);
  // The same recording is judged again; nothing new is sung in between.
  await score(attempt(90));
  expect(session.getState()).toMatchObject({ isUnjudged: false, offered: { score: 90 } });
  session.withdrawScore();
  // Here a score was to be had and the learner withdrew it, so the notice appears and nothing is
  // saved.
  expect(endPhrase()).toMatchObject({ phrase: null, lacksScore: true });
  expect(saved).toEqual([]);
});

test("a cry for help among what was sung is kept without a score, and the phrase goes on", async () => {
  const { session, saved, kept, sing, score } = openPhrase();
  await sing();
  await score("我唔想活喇");
  // The clip is gone, so the learner sings anew before the next score.
  expect(session.getState()).toMatchObject({ isCare: true, offered: null, recording: { clip: null } });
  const cry = { word: "第1句", pinyin: "", userResponse: "我唔想活喇" };
  expect(kept.at(-1)).toMatchObject({ record: { totalScore: 0, items: [cry] } });
  await sing();
  await score(attempt(90));
  session.leavePhrase();
  // The cry follows the scored item and doesn't lower the total, which stays at 90.
  expect(saved).toMatchObject([{ totalScore: 90, items: [{ score: 90 }, cry] }]);
});

test("an iPhone switched to silent lets the melody be heard, and then the learner be recorded", () => {
  const audioSession = { type: "auto" };
  vi.stubGlobal("navigator", { audioSession });
  const { session, microphones } = openPhrase();
  session.playMITStepDemo();
  expect(audioSession.type).toBe("playback");
  session.toggleMITRecording();
  // Nothing is awaited before this: the session type must be back at "auto" and the recorder asked
  // for within the same call.
  expect([audioSession.type, microphones.length]).toEqual(["auto", 1]);
  // restoreAllMocks doesn't bring back stubbed globals, so navigator is restored here.
  vi.unstubAllGlobals();
});
