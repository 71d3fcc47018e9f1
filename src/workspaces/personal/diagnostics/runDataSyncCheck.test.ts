/*
 * Runs the whole sync check against a fake backend and compares the report it publishes, instead
 * of testing the steps singly. `check` fills a memory store, builds a query object that answers by
 * action and table, and returns the last published text, the conclusion line and a log of the
 * table requests. A test passes in only what differs from an account in good order. The tables
 * then go from success to refusals, plan uploads and the AI services.
 */
import { expect, test } from "vitest";
import { createMemoryStore } from "@/core";
import type { CheckDeps } from "./backendSteps";
import { runDataSyncCheck } from "./runDataSyncCheck";

/**
 * A UUID, so the account counts as a cloud one; "local-1" further down doesn't.
 */
const ADMIN = "0f8fad5b-d9cb-469f-a165-70867728950e";
/**
 * `updatedAt` is midnight, which the upload tests compare with a stored 10:00 of the same day.
 */
const PLAN = {
  id: "plan",
  userId: ADMIN,
  weekStart: "2027-03-01",
  dailyTasks: {},
  therapistId: "gone",
  updatedAt: "2027-03-02T00:00:00Z",
};
const HISTORY = [{ module: "图片命名", date: "2027-03-02T08:00:00.000Z" }];

type Answer = { data?: unknown; count?: number | null; error?: { message: string; code?: string } | null };
/** Answers by table and what is done there; anything else goes well. */
type Answers = Partial<Record<string, Answer | Answer[]>>;

/**
 * By default the account is a cloud one with one training, a connection, a session that ends long
 * after the fixed clock, and no plan. Without a plan the upload step is skipped, so tests of it
 * must put one on the device.
 */
function check({
  userId = ADMIN,
  answers = {},
  device = {},
  isOnline = true,
  api = {} as Record<string, () => Response>,
  expiresAt = 4_000_000_000 as number | undefined,
}: {
  userId?: string;
  answers?: Answers;
  device?: Record<string, unknown>;
  isOnline?: boolean;
  /** What the operator's endpoints answer; any other one doesn't exist. */
  api?: Record<string, () => Response>;
  expiresAt?: number;
}) {
  const store = createMemoryStore();
  const stored = {
    aphasia_current_user_cache: { id: userId, username: "admin01", role: "admin" },
    aphasia_local_history: HISTORY,
    ...device,
  };
  // Values are stored as JSON text because the check parses what it reads.
  for (const [key, value] of Object.entries(stored)) store.setItem(key, JSON.stringify(value));

  const done: string[] = [];
  // Imitates the chained query builder: any method returns the same query, and awaiting it gives
  // the answer.
  const from = (table: string) => {
    let action = "";
    const answer = () => {
      const key = `${action} ${table}`;
      done.push(key);
      // A list is used up one answer per request, so that a retry can end differently from the
      // first try. Once it is empty, the default success applies.
      const told = answers[key];
      const next = Array.isArray(told) ? told.shift() : told;
      // `data: null` makes the plan lookup find nothing, so a plan on the device is uploaded
      // unless a test says otherwise.
      return { data: null, count: 3, error: null, ...next };
    };
    const query: object = new Proxy(
      {},
      {
        get: (_, method: string) => {
          // `await` looks for `then`, so a request is logged and answered only when somebody waits
          // for it.
          if (method === "then") return (settle: (value: unknown) => void) => settle(answer());
          return () => {
            // Only the first method names the action: `select(...).eq(...)` stays "select" and
            // `delete().eq(...)` stays "delete".
            action ||= method;
            return query;
          };
        },
      },
    );
    return query;
  };
  const session = { access_token: "token", expires_at: expiresAt, user: { id: userId } };
  const deps = {
    client: { from, auth: { getSession: async () => ({ data: { session }, error: null }) } },
    backendUrl: "https://backend.example/",
    store,
    fetch: async () => {
      if (!isOnline) throw new TypeError("Failed to fetch");
      return new Response();
    },
    // The clock stands still, which is why all durations in the expected lines are 0ms.
    now: () => Date.parse("2027-03-03T00:00:00Z"),
    createId: () => "test-row",
    // Endpoints that a test doesn't name answer 404. The services then show as failed, which
    // leaves the conclusion as it is.
    askApi: async (path: string) => api[path]?.() ?? new Response("", { status: 404 }),
  } as unknown as CheckDeps;
  // The check publishes more than once; each call replaces the one before, so the last report is
  // what the tests see.
  let shown: readonly string[] = [];
  const finished = runDataSyncCheck((lines) => {
    shown = lines;
  }, deps);
  return finished.then(() => ({
    text: shown.join("\n"),
    conclusion: shown.find((line) => /结论/.test(line)),
    done,
  }));
}

test("an account whose data arrive is told so", async () => {
  const { text, conclusion, done } = await check({});
  expect(text).toContain("[本地训练记录] 1 条\n  最新: 图片命名 2027-03-02");
  expect(text).toContain(
    "[云端训练记录] 3 条 (0ms)\n[云端训练计划] 3 条\n---\n[网络连通] Supabase可达 (0ms)",
  );
  expect(text).toContain("[写入测试] 成功");
  // The progress line belongs to the interim report alone and must be gone from the last one.
  expect(text).not.toContain("[测试中]");
  expect(done).toContain("delete aphasia_training_plans");
  expect(conclusion).toBe("[结论] 配置正常，数据应能同步。");
});

// There is a plan on the device, so an upload would be possible; the empty log shows that neither
// counting, test writing nor uploading was tried.
test("an account of this device alone is asked for nothing in the backend", async () => {
  const { conclusion, done } = await check({ userId: "local-1", device: { aphasia_weekly_plans: [PLAN] } });
  expect(done).toEqual([]);
  expect(conclusion).toBe("[结论] 用户ID非UUID，数据仅存本地。");
});

/**
 * `count: null` is needed, or the default count of 3 would show beside the error.
 */
const REFUSED = { error: { message: "permission denied", code: "42501" }, count: null };
const NOT_PASSED = "[结论] 有检查未通过，数据可能没有同步。";

test.each([
  {
    name: "a refused count",
    answers: { "select aphasia_training_history": REFUSED },
    line: "[云端训练记录] 查询失败 条 (0ms)\n  错误: permission denied",
  },
  {
    name: "a missing table",
    answers: { "select aphasia_training_plans": { error: { message: "relation x", code: "42P01" } } },
    line: "  ⚠ aphasia_training_plans 表不存在!",
  },
  {
    name: "a refused write",
    answers: { "insert aphasia_training_plans": REFUSED },
    line: "[写入测试] 失败!\n  code: 42501\n  msg: permission denied",
  },
  {
    name: "a test row that stays",
    answers: { "delete aphasia_training_plans": REFUSED },
    line: "  测试数据未能删除 (test-row): permission denied",
  },
  { name: "no network", isOnline: false, line: "[网络连通] Supabase不可达! Failed to fetch" },
  {
    name: "a session without an end",
    expiresAt: 0,
    line: "[Auth Token] 存在",
    conclusion: "[结论] Auth Token无效或已过期，云端同步不工作。",
  },
])("$name never ends in good news", async ({ line, conclusion = NOT_PASSED, ...setting }) => {
  // Cases without a conclusion of their own expect the one for failed checks. With `expiresAt: 0`
  // the token exists but counts as expired, and that conclusion comes first.
  const result = await check(setting as Parameters<typeof check>[0]);
  expect(result.text).toContain(line);
  expect(result.conclusion).toBe(conclusion);
});

test.each([
  {
    name: "a plan that the backend lacks is sent, if need be without its guide",
    answers: {
      "upsert aphasia_training_plans": [
        { error: { code: "23503", message: 'violates "plans_therapist_id_fkey"' } },
        { error: null },
      ],
    },
    line: "[计划同步] 成功! (已去掉therapist_id)",
    sent: 2,
  },
  {
    name: "a newer plan in the backend stays",
    answers: {
      "select aphasia_training_plans": { data: { updated_at: "2027-03-02T10:00:00Z" } },
    },
    line: "[计划同步] 云端计划与本地相同或更新，无需上传",
    sent: 0,
  },
])("$name", async ({ answers, line, sent }) => {
  const { text, done } = await check({
    answers,
    device: { aphasia_weekly_plans: [PLAN] },
  });
  expect(text).toContain(line);
  // Log entries read "upsert aphasia_training_plans", so the prefix counts the tries: two when the
  // guide is refused first, none when the stored plan is newer.
  expect(done.filter((step) => step.startsWith("upsert"))).toHaveLength(sent);
});

test.each([
  {
    name: "a new server",
    state: { speech: "coming", percent: 40, scores: false, texts: false },
    lines: "[语音识别] 正在下载语音模型 (40%)\n[发音评分] 没有，只按说出的字词判断\n[AI文本] 没有",
  },
  {
    name: "a model that doesn't exist",
    state: { speech: "ready", scores: false, texts: true },
    refusal: { at: Date.parse("2027-03-02T08:30:00Z"), words: "400 bad: Model Not Exist" },
    lines:
      "[语音识别] 可用 (0ms)\n[发音评分] 没有，只按说出的字词判断\n[AI文本] 失败! 502 CHAT_KEY\n" +
      "  最近一次拒绝: 400 bad: Model Not Exist (2027/3/2 08:30:00)",
  },
  {
    name: "a wrong key",
    state: { speech: "ready", scores: false, texts: true },
    lines: "[语音识别] 可用 (0ms)\n[发音评分] 没有，只按说出的字词判断\n[AI文本] 失败! 502 CHAT_KEY",
  },
  { name: "a backend that doesn't tell", lines: "[语音识别] 可用 (0ms)\n[AI文本] 失败! 502 CHAT_KEY" },
])("the services of $name", async ({ state, refusal, lines }) => {
  // Without `state` the endpoint answers 404. Both services are then simply tried, and the line
  // about scoring is missing.
  const api = {
    ...(state && { "/api/ai/state": () => Response.json(state) }),
    "/api/ai/asr": () => Response.json({ text: "" }),
    "/api/ai/text": () => Response.json({ error: "CHAT_KEY" }, { status: 502 }),
    "/api/ai/text-refusal": () => (refusal ? Response.json(refusal) : new Response("<html>")),
  };
  // The dividers on both sides make sure that no further line stands among those of the services.
  expect((await check({ api })).text).toContain(`---\n${lines}\n---`);
});
