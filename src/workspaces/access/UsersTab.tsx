/*
 * Draws the table of accounts with a search and a filter by role. UsersTab keeps no state and
 * filters nothing itself: it hands each change up through onFilter and shows the rows it is given.
 * Each row already carries the account, its role label and its lists of links, which the three
 * cell functions turn into columns.
 */
import { UsersRound } from "lucide-react";
import type { UserRole } from "@/core";
import { type Column, classes, FilterBox, LongTable, SearchBox } from "@/core/ui";
import { AccessStatusBadge, formatAccessDateTime, Nothing, Panel } from "./parts";
import { ROLE_LABELS } from "./roles";
import type { AccessCenterUserRow } from "./userRows";

/**
 * Without a name or username the title is the first 8 characters of the id; the full id stands in
 * the line below.
 */
function Account({ user }: AccessCenterUserRow) {
  return (
    <div className="grid min-w-0 gap-x-6">
      <p className="wrap-anywhere">
        <b className="text-base">{user.name || user.username || user.id.slice(0, 8)}</b>{" "}
        <span className="text-muted">@{user.username || "未记录用户名"}</span>
      </p>
      <p className="flex flex-wrap gap-x-6 text-note text-muted">
        <span className="wrap-anywhere">ID {user.id}</span>
        <span className="whitespace-nowrap stacked:whitespace-normal">
          创建 {formatAccessDateTime(user.createdAt)}
        </span>
      </p>
    </div>
  );
}

function Role({ user, roleLabel }: AccessCenterUserRow) {
  return (
    <div className="grid justify-items-start gap-1">
      <AccessStatusBadge>{roleLabel}</AccessStatusBadge>
      <p className="whitespace-nowrap text-note text-muted stacked:whitespace-normal">
        全局状态 <AccessStatusBadge>{user.globalStatus}</AccessStatusBadge>
      </p>
    </div>
  );
}

/**
 * The "as const" keeps each "of" as a literal type, so row[of] is checked by the compiler and a
 * misspelt key does not build.
 */
const LINKS = [
  { label: "全局指导关系", of: "globalRelations", unit: "条" },
  { label: "应用指导练习者", of: "guidedPatients", unit: "条" },
  { label: "关联家属", of: "familyMembers", unit: "名" },
  { label: "作为家属关联练习者", of: "familyForPatients", unit: "名" },
] as const;

/**
 * A count of 0 is muted but still listed, so the four lines stand in the same places in each row.
 */
function Links(row: AccessCenterUserRow) {
  return (
    <ul className="grid gap-x-6 text-note xl:grid-cols-[auto_auto]">
      {LINKS.map(({ label, of, unit }) => {
        const count = row[of].length;
        return (
          <li
            key={of}
            className={classes(
              "flex justify-between gap-3 whitespace-nowrap stacked:whitespace-normal",
              count === 0 && "text-muted",
            )}
          >
            {label}{" "}
            <span className={classes("whitespace-nowrap tabular-nums", count > 0 && "font-bold")}>
              {count} {unit}
            </span>
          </li>
        );
      })}
    </ul>
  );
}

/**
 * Kept outside the component so that the table gets the same array at each render. The cell
 * functions take a whole row as their only argument and can therefore stand here directly.
 */
const COLUMNS: readonly Column<AccessCenterUserRow>[] = [
  { title: "基本信息", cell: Account },
  { title: "身份", cell: Role },
  { title: "关系摘要", cell: Links },
];

/**
 * The search is kept just as it was typed, and "all" stands for no limit by role.
 */
export type UserFilter = { search: string; role: UserRole | "all" };

type UsersTabProps = {
  rows: readonly AccessCenterUserRow[];
  /** Said in place of rows. */
  empty: string;
  filter: UserFilter;
  /**
   * Gets the complete filter, not only what changed. The caller has to store it and pass it back,
   * or the boxes stay at their old values.
   */
  onFilter: (filter: UserFilter) => void;
};

export function UsersTab({ rows, empty, filter, onFilter }: UsersTabProps) {
  // Each box spreads the old filter first, so the other half survives: typing "lin" while the role
  // is "patient" gives { search: "lin", role: "patient" }. The cast holds because the options are
  // "all" and the keys of ROLE_LABELS.
  const tools = (
    <div className="flex gap-3 max-md:w-full max-md:flex-wrap md:w-116">
      <SearchBox
        label="搜索姓名、用户名或 ID"
        value={filter.search}
        onChange={(event) => onFilter({ ...filter, search: event.target.value })}
      />
      <FilterBox
        label="身份"
        value={filter.role}
        onChange={(event) => onFilter({ ...filter, role: event.target.value as UserFilter["role"] })}
      >
        <option value="all">全部身份</option>
        {Object.entries(ROLE_LABELS).map(([role, label]) => (
          <option key={role} value={role}>
            {label}
          </option>
        ))}
      </FilterBox>
    </div>
  );
  // The tools belong to the panel and not to the table, so a search that finds nobody can still be
  // changed.
  return (
    <Panel icon={UsersRound} title="用户总览" note="所有账户的身份、状态和关系" tools={tools}>
      {rows.length === 0 ? (
        <Nothing>{empty}</Nothing>
      ) : (
        <LongTable
          // Another search begins at the top again.
          key={`${filter.role} ${filter.search}`}
          label="用户总览"
          columns={COLUMNS}
          rows={rows}
          rowKey={({ user }) => user.id}
        />
      )}
    </Panel>
  );
}
