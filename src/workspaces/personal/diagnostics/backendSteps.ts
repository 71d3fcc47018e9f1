/*
 * Checks the backend from this device and turns every finding into report lines plus a pass flag.
 * Inside `checkBackend` a check is a closure that returns an `Outcome`; `run` awaits them one at a
 * time, appends their lines to a shared array and clears a shared flag on failure. Session and
 * network are checked for everybody, the tables only with an account, and the plan is uploaded
 * only if there is one. A check that throws becomes a failed line, so the ones after it still run.
 */
import { toPlanRow, type WeeklyPlan } from "@/assessment";
import { type BackendClient, type DeviceStore, errorMessage } from "@/core";
import type { AskApi } from "./serviceSteps";

export type CheckDeps = {
  client: Pick<BackendClient, "auth" | "from">;
  backendUrl: string;
  store: DeviceStore;
  fetch: typeof fetch;
  now: () => number;
  createId: () => string;
  askApi: AskApi;
};

export const DIVIDER = "---";

export const formatTime = (time: number): string => new Date(time).toLocaleString("zh-CN");

const PLANS = "aphasia_training_plans";

/**
 * An outcome without `hasFailed` counts as passed.
 */
type Outcome = { lines: string[]; hasFailed?: boolean };
type Refusal = { message: string; code?: string; details?: string | null; hint?: string | null };

const failed = (...lines: string[]): Outcome => ({ lines, hasFailed: true });
const reasonOf = (error: unknown): string => errorMessage(error, String(error));

type CloudAccount = { userId: string; plan: WeeklyPlan | undefined };

/** Everything that needs the backend. `account` is null for one that lives on this device alone. */
export async function checkBackend(deps: CheckDeps, account: CloudAccount | null) {
  const { client, now } = deps;

  // Takes a function instead of a promise, so that the clock is read before the request starts. A
  // rejection passes straight through to `run`, without a time.
  async function timed<Answer>(task: () => PromiseLike<Answer>): Promise<[Answer, ms: number]> {
    const start = now();
    const answer = await task();
    return [answer, Math.round(now() - start)];
  }

  async function readSession(): Promise<Outcome> {
    const [{ data, error }, ms] = await timed(() => client.auth.getSession());
    const { session } = data;
    const lines = [`[getSession] ${session ? "有效" : "无效"} (${ms}ms)`];
    if (error) lines.push(`  错误: ${error.message}`);
    if (session) lines.push(`  用户: ${session.user.id.slice(0, 8)}...`);
    // `expires_at` counts seconds and `Date` wants milliseconds: 4_000_000_000 becomes
    // 4_000_000_000_000.
    if (session?.expires_at) lines.push(`  过期: ${formatTime(session.expires_at * 1000)}`);
    // No session without an error still passes here; the line just says 无效. Whether the token is
    // usable is judged by the caller.
    return { lines, hasFailed: Boolean(error) };
  }

  const countRows = (table: string, userId: string) =>
    client.from(table).select("id", { count: "exact", head: true }).eq("user_id", userId);

  async function countTrainings(userId: string): Promise<Outcome> {
    const [{ count, error }, ms] = await timed(() => countRows("aphasia_training_history", userId));
    const line = `[云端训练记录] ${count ?? "查询失败"} 条 (${ms}ms)`;
    // A count of null fails even without an error, since the line then says 查询失败. A count of 0 is
    // a real answer and passes.
    return error ? failed(line, `  错误: ${error.message}`) : { lines: [line], hasFailed: count === null };
  }

  async function countPlans(userId: string): Promise<Outcome> {
    const { count, error } = await countRows(PLANS, userId);
    const line = `[云端训练计划] ${count ?? (error ? "查询失败" : 0)} 条`;
    if (!error) return { lines: [line] };
    // 42P01 is PostgreSQL's code for an undefined table. The message is searched too, for replies
    // that carry another code or none.
    const isMissing = error.code === "42P01" || /does not exist|relation/.test(error.message);
    if (!isMissing) return failed(line, `  错误: ${error.message}`);
    return failed(
      line,
      `  ⚠ ${PLANS} 表不存在!`,
      "  需在Supabase SQL编辑器执行:",
      "  sql/aphasia-schema-upgrade",
    );
  }

  async function reach(): Promise<Outcome> {
    const address = `${deps.backendUrl.replace(/\/+$/, "")}/rest/v1/`;
    // Whatever it answers, it is there.
    const [, ms] = await timed(() => deps.fetch(address, { method: "HEAD", mode: "no-cors" }));
    return { lines: [`[网络连通] Supabase可达 (${ms}ms)`] };
  }

  async function tryWriting(userId: string): Promise<Outcome> {
    // The id is made here and not by the table, so that the deletion below hits exactly this row.
    const id = deps.createId();
    const { error } = await client.from(PLANS).insert({
      id,
      user_id: userId,
      week_start: "1999-01-01",
      plan_data: { test: true },
      approval_status: "auto_approved",
    });
    if (error) {
      return failed(
        "[写入测试] 失败!",
        `  code: ${error.code || "?"}`,
        `  msg: ${error.message}`,
        ...(error.details ? [`  details: ${error.details}`] : []),
        ...(error.hint ? [`  hint: ${error.hint}`] : []),
      );
    }
    const removal = await client.from(PLANS).delete().eq("id", id);
    if (!removal.error) return { lines: ["[写入测试] 成功"] };
    // Writing worked, but the test row is still there. The step therefore fails and names the id,
    // by which the row can be found.
    return failed("[写入测试] 成功", `  测试数据未能删除 (${id}): ${removal.error.message}`);
  }

  async function pushPlan(plan: WeeklyPlan): Promise<Outcome> {
    const { data: stored, error: unread } = await client
      .from(PLANS)
      .select("updated_at")
      .eq("id", plan.id)
      .maybeSingle();
    if (unread) return describeRefusedPlan(unread);
    // Over a newer one, tasks ticked off elsewhere and a guide's changes would be lost.
    if (stored && !(Date.parse(stored.updated_at) < Date.parse(plan.updatedAt))) {
      return { lines: ["[计划同步] 云端计划与本地相同或更新，无需上传"] };
    }
    const time = new Date(now()).toISOString();
    const row = {
      ...toPlanRow(plan, time),
      id: plan.id,
      approval_status: plan.approvalStatus || "auto_approved",
      created_at: plan.createdAt || time,
    };
    const { error } = await client.from(PLANS).upsert(row, { onConflict: "id" });
    if (!error) return { lines: ["[计划同步] 成功! 本地计划已上传到云端"] };
    // 23503 is a foreign key violation. Leaving out the guide helps only if that very column is
    // named, so other refusals are reported at once.
    if (error.code !== "23503" || !error.message.includes("therapist_id")) return describeRefusedPlan(error);

    const { therapist_id, ...withoutGuide } = row;
    const retry = await client.from(PLANS).upsert(withoutGuide, { onConflict: "id" });
    const first = "[计划同步] therapist_id外键冲突，去掉后重试...";
    return retry.error
      ? failed(first, `[计划同步] 重试仍失败: ${retry.error.message}`)
      : { lines: [first, "[计划同步] 成功! (已去掉therapist_id)"] };
  }

  const lines: string[] = [];
  let allPassed = true;
  /** `failure` begins the line that a thrown error gets. */
  async function run(failure: string, step: () => Promise<Outcome>): Promise<void> {
    // The steps are async, so whatever they throw arrives here as a rejection and becomes a failed
    // outcome.
    const outcome = await step().catch((error) => failed(`${failure} ${reasonOf(error)}`));
    lines.push(...outcome.lines);
    if (outcome.hasFailed) allPassed = false;
  }

  await run("[getSession] 失败:", readSession);
  if (account) {
    await run("[云端训练记录] 查询失败:", () => countTrainings(account.userId));
    await run("[云端训练计划] 查询失败:", () => countPlans(account.userId));
  }
  lines.push(DIVIDER);
  await run("[网络连通] Supabase不可达!", reach);
  if (account) {
    const { userId, plan } = account;
    await run("[写入测试] 异常:", () => tryWriting(userId));
    if (plan) await run("[计划同步] 异常:", () => pushPlan(plan));
  }
  return { lines, allPassed };
}

/**
 * Declared after its user, which works because `checkBackend` runs only once the module has
 * loaded.
 */
const describeRefusedPlan = ({ message, code, details }: Refusal): Outcome =>
  failed(
    `[计划同步] 失败: ${message}`,
    ...(code ? [`  code: ${code}`] : []),
    ...(details ? [`  details: ${details}`] : []),
  );
