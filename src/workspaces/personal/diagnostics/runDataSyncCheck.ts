/*
 * Writes a text report on whether this device's data can reach the backend. `runDataSyncCheck`
 * gathers all lines in one array: first the device's contents, then the session, the backend
 * checks, the services and a conclusion. The order matters, because the stored user id decides
 * whether the tables are asked at all, and the earlier findings pick the conclusion. An interim
 * report goes out before the slow network part and a final one at the end, also after an error.
 */
import type { WeeklyPlan } from "@/assessment";
import {
  BACKEND_URL,
  backendClient,
  createId,
  type DeviceStore,
  errorMessage,
  getDeviceStore,
  isUuid,
  type TrainingHistoryRecord,
  type UserProfile,
} from "@/core";
import { type CheckDeps, checkBackend, DIVIDER, formatTime } from "./backendSteps";
import { askApi, checkServices } from "./serviceSteps";

const yesNo = (is: boolean, yes: string, no: string) => (is ? yes : no);

/**
 * A missing key and a stored null both give the fallback. Damaged JSON throws, which ends the
 * check with an error line; the shape of the value isn't looked at.
 */
function readStored<Value>(store: DeviceStore, key: string, fallback: Value): Value {
  return (JSON.parse(store.getItem(key) ?? "null") as Value | null) ?? fallback;
}

type DeviceContents = {
  user: Partial<UserProfile> | null;
  history: TrainingHistoryRecord[];
  plans: WeeklyPlan[];
};

/** Says what it finds as it goes: a damaged entry then shows by the line that is missing. */
function readDevice(store: DeviceStore, say: (...lines: string[]) => void): DeviceContents {
  const user = readStored<Partial<UserProfile> | null>(store, "aphasia_current_user_cache", null);
  say(
    `[用户ID] ${user?.id || "无"}`,
    `[UUID格式] ${yesNo(isUuid(user?.id ?? ""), "是", "否 (仅本地!)")}`,
    `[用户名] ${user?.username || "无"}`,
    `[角色] ${user?.role || "无"}`,
    DIVIDER,
  );
  const history = readStored<TrainingHistoryRecord[]>(store, "aphasia_local_history", []);
  say(`[本地训练记录] ${history.length} 条`);
  // Relies on the stored order with the newest first; nothing is sorted here.
  const [newest] = history;
  if (newest) say(`  最新: ${newest.module || "?"} ${newest.date?.slice(0, 10) || "?"}`);
  say(`[本地GEF会话] ${readStored<unknown[]>(store, "aphasia_gef_sessions", []).length} 条`);
  const plans = readStored<WeeklyPlan[]>(store, "aphasia_weekly_plans", []);
  // Each level has a key of its own under a shared prefix, so they are counted by going through
  // all key names.
  const keys = Array.from({ length: store.length }, (_, index) => store.key(index) ?? "");
  const levels = keys.filter((key) => key.startsWith("aphasia_adaptive_level_"));
  say(`[本地训练计划] ${plans.length} 条`, `[自适应难度记录] ${levels.length} 条`, DIVIDER);
  return { user, history, plans };
}

async function readSession({ client, now }: CheckDeps) {
  const { data, error } = await client.auth.getSession();
  const hasToken = Boolean(data.session?.access_token);
  // A session without an end gives 0, which lies before now: it counts as expired, and the two
  // lines about expiry are left out.
  const expiry = (data.session?.expires_at ?? 0) * 1000;
  const isExpired = expiry < now();
  const lines = [
    `[Auth Token] ${yesNo(hasToken, "存在", "不存在!")}`,
    ...(expiry
      ? [`[Token过期时间] ${formatTime(expiry)}`, `[Token状态] ${yesNo(isExpired, "已过期!", "有效")}`]
      : []),
    ...(error ? [`[Auth诊断] ${error.message}`] : []),
    DIVIDER,
  ];
  return { isValid: hasToken && !isExpired, lines };
}

type Findings = { isCloudAccount: boolean; hasSession: boolean; hasHistory: boolean; allPassed: boolean };

/**
 * The first match wins, so the order goes from cause to effect: without a valid session other
 * checks may fail too, and signing in again is then the better advice.
 */
function conclude({ isCloudAccount, hasSession, hasHistory, allPassed }: Findings): string[] {
  if (!isCloudAccount) return ["[结论] 用户ID非UUID，数据仅存本地。"];
  if (!hasSession) {
    return ["[结论] Auth Token无效或已过期，云端同步不工作。", "[建议] 退出重新登录以刷新Token。"];
  }
  if (!allPassed) return ["[结论] 有检查未通过，数据可能没有同步。", "[建议] 请查看上面的错误信息。"];
  if (!hasHistory) {
    return [
      "[结论] 本地无训练记录。可能原因：",
      "  1. 还没有做过任何训练",
      "  2. 训练数据保存失败",
      "[建议] 做一次训练后再次检查。",
    ];
  }
  return ["[结论] 配置正常，数据应能同步。"];
}

/**
 * A function, so that the device store is fetched when a check starts and not on import.
 */
const defaultDeps = (): CheckDeps => ({
  client: backendClient,
  backendUrl: BACKEND_URL,
  store: getDeviceStore(),
  // Wrapped, because browsers refuse a `fetch` that is called as a method of another object, as in
  // `deps.fetch(...)`.
  fetch: (...request) => fetch(...request),
  now: Date.now,
  createId,
  askApi,
});

/**
 * Finds out whether what is done on this device reaches the backend, with the signed-in account's own rights.
 * `publish` gets all lines so far, more than once.
 */
export async function runDataSyncCheck(
  publish: (lines: readonly string[]) => void,
  deps: CheckDeps = defaultDeps(),
): Promise<void> {
  const lines: string[] = [];
  try {
    // Lines are pushed as they are found, so those before a damaged entry survive the throw.
    const device = readDevice(deps.store, (...found) => lines.push(...found));
    const session = await readSession(deps);
    lines.push(...session.lines);
    // A copy with the progress line added; `lines` itself never holds it.
    publish([...lines, "[测试中] 正在连接Supabase..."]);

    const userId = device.user?.id ?? "";
    const isCloudAccount = isUuid(userId);
    const backend = await checkBackend(deps, isCloudAccount ? { userId, plan: device.plans[0] } : null);
    lines.push(...backend.lines, DIVIDER);
    lines.push(...(await checkServices(deps.askApi, deps.now)), DIVIDER);
    lines.push(
      ...conclude({
        isCloudAccount,
        hasSession: session.isValid,
        hasHistory: device.history.length > 0,
        allPassed: backend.allPassed,
      }),
    );
  } catch (error) {
    // No conclusion follows here, since the findings are incomplete.
    lines.push(`[错误] ${errorMessage(error, String(error))}`);
  }
  publish(lines);
}
