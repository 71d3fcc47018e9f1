/*
 * Puts guide and learner through a shuffled run of steps, scores, reloads and line troubles, then
 * mends the lines and checks that both rooms and the history agree. `practise` plays one run and
 * hands back both final states with the backend. Each seed fixes its own order of moves, so a
 * failing run can be repeated by its name. The fake clock moves on through `pass`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { seededShuffle } from "@/content";
import { createTestBackend, enter, findNewestScored, getScoringTime, type Line } from "./testRoom";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2027-03-01T09:00:00.000Z") });
  for (const method of ["warn", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

const GOOD: Line = { isCut: false, delayMs: 20, losesAnswers: false, feed: "live" };
/**
 * Each is laid over `GOOD` when it strikes, so troubles replace one another instead of adding up.
 */
const BAD: Partial<Line>[] = [
  { isCut: true },
  { isCut: true, feed: "wild" },
  { losesAnswers: true },
  { delayMs: 1200, feed: "wild" },
  { feed: "lost" },
];

/** Two people at work on bad lines, in an order that the seed decides. */
async function practise(seed: string) {
  const backend = createTestBackend();
  const guide = enter("therapist", backend);
  let learner = enter("patient", backend);
  const lines = [guide.line, learner.line];
  await pass(1);
  void guide.room.openCloudTraining();
  await pass(0.1);
  await vi.dynamicImportSettled();

  const score = (mode: "restart" | "complete") => () => {
    guide.room.openScoreDialog(mode);
    void guide.room.submitCloudGroupScore();
  };
  const next = () => void guide.room.stepCloudItem("training.next_item");
  const moves: (() => void)[] = [
    ...[next, next, next, next, score("restart"), score("restart"), score("complete")],
    () => void guide.room.stepCloudItem("training.previous_item"),
    () => void guide.room.requestRecording(),
    () => void guide.room.openCloudTraining(),
    () => void learner.room.emitCloudEvent("patient.input_submitted"),
    () => {
      learner.leave();
      learner = enter("patient", backend);
      // The new page takes over the state of the last learner's line, so a reload mends nothing.
      // The old line stays in the list, as it must be mended in the end, too.
      lines.push(Object.assign(learner.line, lines.at(-1)));
    },
    ...BAD.flatMap((trouble) => [
      () => void Object.assign(guide.line, GOOD, trouble),
      () => void Object.assign(learner.line, GOOD, trouble),
    ]),
    () => void Object.assign(guide.line, GOOD),
    () => void Object.assign(learner.line, GOOD),
  ];
  // Every move stands in twice, which gives two `complete` scores and hence the two ends expected
  // below.
  for (const [place, move] of seededShuffle([...moves, ...moves], seed).entries()) {
    move();
    await vi.dynamicImportSettled();
    // Waits 0.1, 0.7, 1.3 or 1.9 s in turn, so that some moves come while earlier events are still
    // on their way.
    await pass(0.1 + (place % 4) * 0.6);
  }
  for (const line of lines) Object.assign(line, GOOD);
  await pass(40);
  return { guide: guide.room.getState(), learner: learner.room.getState(), backend };
}

const SEEDS = Array.from({ length: 25 }, (_, place) => `lines-${place + 1}`);

test.each(SEEDS)(
  "whatever the lines do (%s), both devices end up with the same, and each scored training has its record",
  async (seed) => {
    const { guide, learner, backend } = await practise(seed);
    for (const key of [
      "selection",
      "itemIndex",
      "groupIndex",
      "latestRemoteEvent",
      "interactionEvents",
    ] as const) {
      expect(learner[key]).toEqual(guide[key]);
    }
    expect([guide.roomError, learner.roomError]).toEqual(["", ""]);
    expect(backend.events.filter(({ type }) => type === "training.end")).toHaveLength(2);
    const scored = [...findNewestScored(backend.events).values()];
    // Sorted, since records may be filed in another order than the scores were given.
    expect(backend.history.map(({ metadata }) => metadata?.endedAt).sort()).toEqual(
      scored.map(getScoringTime).sort(),
    );
  },
);
