/*
 * Loads users, relations and reset requests into one page state and offers pure helpers that
 * count, filter and name those users. `load` wraps `refresh` with the loading flag, while
 * `refresh` alone renews the data quietly. Failures end in `notice` and are not thrown on to the
 * caller. The helpers take accounts or users as arguments and never touch the store.
 */
import {
  createPageStore,
  getAllPatientTherapistRelations,
  getAllUsers,
  getPasswordResetRequests,
  NO_MESSAGES,
  type PatientTherapistRelationSummary,
  type UserRole,
  type UserSummary,
} from "@/core";

export type AdminDashboardTab = "overview" | "users" | "pairing" | "resetRequests" | "contentGen" | "dataset";

/** Who is there and who guides whom, as the backend answered last. */
export interface Accounts {
  users: readonly UserSummary[];
  relations: readonly PatientTherapistRelationSummary[];
  pendingResets: number;
}

/**
 * The defaults of `createAdminDashboard`; their type is also the contract that a replacement has
 * to meet.
 */
const SERVICES = { getAllUsers, getAllPatientTherapistRelations, getPasswordResetRequests };

const EMPTY_DASHBOARD = {
  ...NO_MESSAGES,
  tab: "overview" as AdminDashboardTab,
  isLoading: true,
  notice: "",
  /** null until they could be read. */
  accounts: null as Accounts | null,
  search: "",
  role: "all" as UserRole | "all",
};

const NO_USERS = `管理后台数据为空。可能原因：
1. 管理员账号未同步到 admins 表（请重新登录触发同步）
2. 数据库缺少跨平台 RLS 策略（请在 Supabase 执行 sql/aphasia-admin-cross-platform）`;

const NOT_LOADED = "加载数据时出错，请检查网络连接和数据库配置。";

/** The administrator's home page without its screen. */
export function createAdminDashboard(services: typeof SERVICES = SERVICES) {
  const { getState, subscribe, set } = createPageStore(EMPTY_DASHBOARD, "[AdminDashboard]");

  /** What is shown stays until the answer is there. */
  async function refresh(): Promise<void> {
    try {
      // All three answers are needed: if one request fails, nothing is set from the others, so
      // `accounts` never mixes old and new data.
      const [users, relations, requests] = await Promise.all([
        services.getAllUsers(),
        services.getAllPatientTherapistRelations(),
        services.getPasswordResetRequests(),
      ]);
      const pendingResets = requests.filter(({ status }) => status === "pending").length;
      // An empty list of users is a successful answer, but it gets its own notice with likely
      // causes. Any other success clears the notice.
      set({ accounts: { users, relations, pendingResets }, notice: users.length === 0 ? NO_USERS : "" });
    } catch (error) {
      console.error("[AdminDashboard] loadData error:", error);
      // `accounts` is left out on purpose of this update, so the last known data stays visible
      // beside the notice.
      set({ notice: NOT_LOADED });
    }
  }

  async function load(): Promise<void> {
    set({ isLoading: true, notice: "" });
    await refresh();
    // Reached after a failure too, because `refresh` catches its own errors.
    set({ isLoading: false });
  }

  return {
    getState,
    subscribe,
    set,
    refresh,
    load,
    // Compares with the exact text, so the notice for an empty list doesn't count as unread.
    isUnread: () => getState().notice === NOT_LOADED,
  };
}

export type AdminDashboardPage = ReturnType<typeof createAdminDashboard>;

export const countRole = ({ users }: Accounts, role: UserRole): number =>
  users.filter((user) => user.role === role).length;

/** Learners whom nobody guides, or only somebody who is suspended. */
export function findUnassigned({ users, relations }: Accounts): UserSummary[] {
  // One active link is enough: a learner with a suspended and an active guide is in the set and
  // counts as guided.
  const guided = new Set(relations.flatMap((link) => (link.isTherapistActive ? link.patientId : [])));
  return users.filter(({ id, role }) => role === "patient" && !guided.has(id));
}

const NAMED = 5;

/** As many as are listed by name; `more` stands for the others. */
export const nameSome = (users: readonly UserSummary[]) => ({
  named: users.slice(0, NAMED).map(({ id, name, username }) => ({ id, name: name || username })),
  more: users.length > NAMED ? " 等" : "",
});

export function filterUsers(
  users: readonly UserSummary[],
  { role, search }: { role: UserRole | "all"; search: string },
): UserSummary[] {
  // Blanks alone become `""`, which every name includes, so that only the role still filters.
  const wanted = search.trim() ? search.toLowerCase() : "";
  return users.filter(
    (user) =>
      (role === "all" || user.role === role) &&
      [user.name, user.username].some((name) => name.toLowerCase().includes(wanted)),
  );
}
