/*
 * Checks what the family page is given in each situation: the learner's data, or a gap with
 * fitting words. A fake client answers by table name, and createFamilyReader accepts it together
 * with a clock, a user and a history of the test's choosing. The helper read() starts the loader
 * with good answers, which a test can override, and hands back the pending result with the list of
 * tables asked.
 */
import { expect, test, vi } from "vitest";
import type { TrainingHistoryRecord } from "@/core";
import { createFamilyReader } from "./familyLearner";

/**
 * A row as the profiles table gives it; the nulls are there to be replaced by the reader's
 * defaults.
 */
const MEI = { name: "林美华", age: 68, stage: null, gender: "female", avatar_seed: null, avatar_url: null };

type Answer = { data?: unknown; count?: number; error?: { message: string } };

/** A backend that answers each table as told; the history answers a count and rows alike. */
function backend(answers: Partial<Record<string, Answer>>) {
  const asked: string[] = [];
  const from = (table: string) => {
    asked.push(table);
    // A test's answer is spread last and overrides the nulls, so a table that isn't named answers
    // with neither data nor an error.
    const answer = Promise.resolve({ data: null, count: null, error: null, ...answers[table] });
    // Every method returns the query itself, so a chain such as select().eq().maybeSingle() may
    // have any length and order. Only "then" reaches the promise, which lets await find the
    // answer; it is bound because a promise's then throws when it is called on the proxy.
    const query: object = new Proxy(answer, {
      get: (target, key) => (key === "then" ? target.then.bind(target) : () => query),
    });
    return query;
  };
  // The type never fits every parameter, so this one method can pass for the client.
  return { client: { from } as never, asked };
}

const training = (date: string): TrainingHistoryRecord => ({
  id: date,
  date,
  module: "图片命名",
  userId: "mei",
  totalScore: 80,
  accuracy: 80,
  fluency: 80,
  completeness: 80,
  items: [],
});

/**
 * A moment in the week of 2 to 8 March; the training in FINE, on 3 March, falls on its Tuesday,
 * index 1.
 */
const WEDNESDAY = new Date(2026, 2, 4, 15);

const FINE = {
  profiles: { data: MEI },
  aphasia_training_history: { count: 120, data: [{ date: new Date(2026, 2, 3, 9).toISOString() }] },
};

/**
 * Answers replace those of FINE by whole tables, not field by field. A user of null stays null and
 * means signed out; only undefined brings in the default.
 */
function read(
  answers: Partial<Record<string, Answer>>,
  user: object | null = { id: "daughter", relatedPatientId: "mei" },
) {
  const { client, asked } = backend({ ...FINE, ...answers });
  const load = createFamilyReader({
    client,
    isBackendConfigured: true,
    now: () => WEDNESDAY,
    getCurrentUser: () => user as never,
    getPatientHistory: async () => [training(WEDNESDAY.toISOString())],
  });
  return { loaded: load(), asked };
}

test("all trainings count, not only the newest that are shown", async () => {
  const { loaded, asked } = read({});
  // The total is the backend's count, although the history returns one record. The week comes from
  // the table's rows, so today stays 0 even though that record is dated today.
  expect(await loaded).toMatchObject({
    learner: { name: "林美华", stage: "中期", avatarSeed: "default" },
    total: 120,
    week: [{ count: 0 }, { count: 1 }, { count: 0, isToday: true }, {}, {}, {}, {}],
  });
  // The account already names its learner, so the link needs no look-up.
  expect(asked).not.toContain("family_members");
});

const OFFLINE = { error: { message: "Failed to fetch" } };

// The son has no relatedPatientId, which sends the loader to family_members; without an answer
// given for that table, no link is found.
test.each([
  { name: "nobody is signed in", user: null, gap: "未检测到登录用户，请重新登录。" },
  { name: "no learner is linked", user: { id: "son" }, gap: /^暂未关联练习者/ },
  {
    name: "the link can't be read",
    user: { id: "son" },
    answers: { family_members: OFFLINE },
    gap: /^加载数据时/,
  },
  { name: "the profile can't be read", answers: { profiles: OFFLINE }, gap: /^获取练习者信息失败/ },
  { name: "the learner is gone", answers: { profiles: { data: null } }, gap: "未找到关联练习者的信息。" },
  { name: "the history can't be read", answers: { aphasia_training_history: OFFLINE }, gap: /^加载数据时/ },
])("the page says why it is empty when $name", async ({ user, answers = {}, gap }) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  expect(await read(answers, user).loaded).toEqual({ gap: expect.stringMatching(gap) });
});

test("a history that comes back empty although there are trainings is a failure", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  // The count says 120 while the history below is empty. The loader throws on this contradiction
  // and ends in its general failure.
  const { client } = backend(FINE);
  const load = createFamilyReader({
    client,
    isBackendConfigured: true,
    getCurrentUser: () => ({ id: "daughter", relatedPatientId: "mei" }),
    getPatientHistory: async () => [],
  });
  expect(await load()).toEqual({ gap: "加载数据时发生错误，请稍后重试。" });
});

test("without a backend the page stands, empty", async () => {
  // No client is given because none is asked: any linked id is enough to get the local learner.
  const load = createFamilyReader({
    isBackendConfigured: false,
    getCurrentUser: () => ({ id: "local-1", relatedPatientId: "local-2" }),
  });
  expect(await load()).toMatchObject({ learner: { name: "本地练习者", age: 0 }, total: 0, records: [] });
});
