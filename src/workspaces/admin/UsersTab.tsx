/*
 * Lists the accounts in a table that can be narrowed by role and by a search text. Both filters
 * live in the page store, so they outlast a change of tabs; each change there renders the
 * dashboard, and this tab filters the accounts anew. The table only shows: the key button in each
 * row leads to the security tab of the access center.
 */
import { KeyRound } from "lucide-react";
import type { UserRole, UserSummary } from "@/core";
import { Badge, Card, type Column, FilterBox, IconButton, LongTable, type Paper, SearchBox } from "@/core/ui";
import { openAccessCenter } from "./accessCenter";
import { type Accounts, type AdminDashboardPage, filterUsers } from "./dashboardPage";

/**
 * The Record type demands an entry for each role, so a new role fails to compile until it has a
 * label and a colour. The filter box takes its options from here as well, in this order.
 */
const ROLES: Record<UserRole, { label: string; paper: Paper }> = {
  patient: { label: "练习者", paper: "green" },
  therapist: { label: "指导者", paper: "blue" },
  family: { label: "协助者", paper: "purple" },
  admin: { label: "管理员", paper: "red" },
};

/**
 * A gender without an entry here, an empty one included, gives undefined and is shown as a dash.
 */
const GENDERS: Readonly<Record<string, string>> = { male: "男", female: "女" };

/**
 * Empty texts become a dash through ||. So does an age of 0, which isn't printed as a figure.
 */
const COLUMNS: readonly Column<UserSummary>[] = [
  {
    title: "姓名",
    cell: ({ name }) => (
      <strong className="whitespace-nowrap stacked:whitespace-normal">{name || "-"}</strong>
    ),
  },
  { title: "用户名", cell: ({ username }) => <span className="wrap-anywhere">{username || "-"}</span> },
  { title: "角色", cell: ({ role }) => <Badge paper={ROLES[role].paper}>{ROLES[role].label}</Badge> },
  { title: "性别", cell: ({ gender }) => GENDERS[gender] ?? "-" },
  { title: "年龄", cell: ({ age }) => age || "-", figure: true },
  { title: "阶段", cell: ({ stage }) => <span className="whitespace-nowrap">{stage || "-"}</span> },
  {
    title: "操作",
    // Takes nothing from its row: whichever row is pressed, the same tab opens and no account is
    // handed over.
    cell: () => (
      <IconButton
        icon={KeyRound}
        label="到权限中心处理密码"
        title="到权限中心处理密码"
        onClick={() => openAccessCenter({ tab: "security" })}
        className="size-11!"
      />
    ),
  },
];

export function UsersTab({ page, accounts }: { page: AdminDashboardPage; accounts: Accounts }) {
  // Read without a subscription; the one in AdminDashboard brings the new values down.
  const { role, search } = page.getState();
  // The count at the bottom and the empty text go by this filtered list. With a search text the
  // empty list says that nothing matched; with a role alone it says that there are no users. The
  // table's key holds both filters, so a change of either mounts it anew.
  const users = filterUsers(accounts.users, { role, search });
  return (
    <Card aria-labelledby="users" className="grid grid-cols-1 gap-4">
      <div className="flex flex-wrap items-center justify-between gap-x-6 gap-y-3">
        <h2 id="users" className="text-lead">
          用户列表
        </h2>
        <div className="flex gap-3 max-md:w-full max-md:flex-wrap md:w-116">
          <SearchBox
            label="搜索姓名或用户名..."
            value={search}
            onChange={({ target }) => page.set({ search: target.value })}
          />
          <FilterBox
            label="角色"
            value={role}
            onChange={({ target }) => page.set({ role: target.value as UserRole | "all" })}
          >
            <option value="all">全部角色</option>
            {Object.entries(ROLES).map(([value, { label }]) => (
              <option key={value} value={value}>
                {label}
              </option>
            ))}
          </FilterBox>
        </div>
      </div>
      {users.length === 0 ? (
        <p className="py-6 text-center text-muted">{search ? "无匹配结果" : "暂无用户"}</p>
      ) : (
        <LongTable
          // Another search begins at the top again.
          key={`${role} ${search}`}
          label="用户列表"
          columns={COLUMNS}
          rows={users}
          rowKey={({ id }) => id}
        />
      )}
      <p role="status" className="text-guide text-muted">
        共 {users.length} 条
      </p>
    </Card>
  );
}
