/*
 * Shows administrators the accounts, guide bindings, relations and password resets, and turns
 * everybody else away. The viewer is confirmed first; only the admin role mounts the page, which
 * creates one access center, loads it and passes its data on to the tabs. Data, error and busy
 * flag live in that center, outside React, and the page follows them by subscription. Only the
 * user filter is state of the components here.
 */
import { LogIn, RefreshCw, ShieldAlert, UserRoundCog, UsersRound } from "lucide-react";
import { useEffect, useMemo, useState, useSyncExternalStore } from "react";
import { getCurrentUser, type UserProfile, validateCurrentUser } from "@/core";
import { Badge, Button, Card, Notice, SiteFooter, StateCard, useRetries } from "@/core/ui";
import { AccessTabs } from "./AccessTabs";
import { type AccessCenter, createAccessCenter } from "./accessCenter";
import { GuidesTab } from "./GuidesTab";
import { AccessStatCard } from "./parts";
import { RelationsTab } from "./RelationsTab";
import { SecurityTab } from "./SecurityTab";
import type { AccessCenterData } from "./types";
import { type UserFilter, UsersTab } from "./UsersTab";
import { buildUserOverviewRows, filterUserRows } from "./userRows";

type AccessCenterDashboardProps = {
  /** Signs the current user out and opens the sign-in; without it the page offers none. */
  onOpenLogin?: () => void;
};

export default function AccessCenterDashboard({ onOpenLogin }: AccessCenterDashboardProps) {
  // Three answers to keep apart: undefined is still being confirmed, null is nobody signed in, and
  // a profile may have any role. The key on the viewer's id below gives another administrator a
  // fresh page with a center of its own, instead of the former one's data and choices.
  const viewer = useViewer();
  return (
    <div
      lang="zh-CN"
      className="mx-auto grid max-w-7xl content-start gap-6 px-4 py-6 text-guide md:px-10 md:py-8"
    >
      {viewer === undefined ? (
        <div role="status" aria-label="正在确认身份" className="grid place-items-center py-16">
          <span aria-hidden className="h-3 w-32 animate-pulse rounded-chip bg-line" />
        </div>
      ) : viewer?.role === "admin" ? (
        <AccessCenterPage key={viewer.id} />
      ) : (
        <Refusal isSignedIn={viewer !== null} onOpenLogin={onOpenLogin} />
      )}
      <SiteFooter />
    </div>
  );
}

/** Who is looking; undefined until that is certain. A sign-out in another tab closes the page here, too. */
function useViewer(): UserProfile | null | undefined {
  // Without an initial value the state starts as undefined, which shows the waiting bar rather
  // than a refusal that might be wrong.
  const [viewer, setViewer] = useState<UserProfile | null>();
  useEffect(() => {
    // Validation can't be called back, so an answer that comes after the cleanup is dropped by
    // this flag.
    let isOpen = true;
    const show = (user: UserProfile | null) => isOpen && setViewer(user);
    // Until validation has answered, events change nothing; otherwise a user who is merely
    // remembered could open the page unconfirmed. Afterwards each event takes over the current
    // user, be it null or someone else.
    const follow = () => setViewer((last) => (last === undefined ? last : getCurrentUser()));
    // A failed validation counts as nobody signed in, so the page ends in the refusal and doesn't
    // wait forever.
    validateCurrentUser().then(show, () => show(null));
    window.addEventListener("auth-state-changed", follow);
    // Browsers send "storage" only to the other tabs of a site, so changes made in this one need
    // the event above.
    window.addEventListener("storage", follow);
    return () => {
      isOpen = false;
      window.removeEventListener("auth-state-changed", follow);
      window.removeEventListener("storage", follow);
    };
  }, []);
  return viewer;
}

/**
 * Being signed in changes only the words on the button; both cases call the same onOpenLogin.
 */
function Refusal({ isSignedIn, onOpenLogin }: AccessCenterDashboardProps & { isSignedIn: boolean }) {
  return (
    <Card className="mx-auto my-8 grid max-w-lg justify-items-center gap-4 text-center">
      <ShieldAlert aria-hidden className="size-12 text-brand" />
      <h1 className="text-prompt">权限中心仅限管理员访问</h1>
      <p className="text-muted">请使用管理员账号登录后再进入 Access Center。</p>
      {onOpenLogin && (
        <Button icon={LogIn} onClick={onOpenLogin}>
          {isSignedIn ? "退出当前账号并登录管理员" : "管理员登录"}
        </Button>
      )}
    </Card>
  );
}

/** An administrator who comes from a learner without a guide finds that learner chosen, or all of them listed. */
function openAccessCenter(): AccessCenter {
  // With "?learner=u1" the list gets an empty text and the choice gets "u1". Both calls are made
  // even when the address names neither.
  const center = createAccessCenter();
  const asked = new URLSearchParams(window.location.search);
  center.binding.listLearnersOf(asked.get("guide") ?? "");
  center.binding.chooseLearner(asked.get("learner") ?? "");
  return center;
}

function AccessCenterPage() {
  // Passed without calling it: React runs it for the first render only. Called here, it would
  // build a new center on each render and lose what was loaded and chosen.
  const [center] = useState(openAccessCenter);
  // getState has to return the same object until something changes, or React would render again
  // and again. Both functions are handed over detached, so they can't rely on "this".
  const { data, error, isBusy } = useSyncExternalStore(center.page.subscribe, center.page.getState);
  // An effect may return nothing but a cleanup function; void keeps the result of load from being
  // taken for one.
  useEffect(() => void center.load(), [center]);
  useRetries(error !== "", center.load);
  return (
    <>
      <header className="flex flex-wrap items-end justify-between gap-4">
        <div>
          <Badge paper="teal" icon={UserRoundCog}>
            Access Center
          </Badge>
          <h1 className="mt-2 text-prompt leading-tight md:text-title">统一权限管理中心</h1>
          <p className="text-muted">查看所有账户与关系，设置指导者，处理密码重置</p>
        </div>
        <Button look="quiet" size="guide" icon={RefreshCw} busy={isBusy} onClick={center.load}>
          刷新
        </Button>
      </header>
      {error && <Notice meaning="wrong">{error}</Notice>}
      {data && data.warnings.length > 0 && (
        <Notice meaning="almost" title="数据源警告">
          {data.warnings.map((warning) => (
            <p key={warning} className="wrap-anywhere">
              {warning}
            </p>
          ))}
        </Notice>
      )}
      {data ? (
        <Tabs center={center} data={data} />
      ) : (
        isBusy && <StateCard state="loading" title="正在读取账户…" />
      )}
    </>
  );
}

type TabsProps = { center: AccessCenter; data: AccessCenterData };

function Tabs({ center, data }: TabsProps) {
  // The filter is kept here and not in the users tab, because the number on that tab counts the
  // filtered rows.
  const [filter, setFilter] = useState<UserFilter>({ search: "", role: "all" });
  // Two steps, so that typing in the search only filters again; the rows are rebuilt when new data
  // arrives.
  const allRows = useMemo(() => buildUserOverviewRows(data), [data]);
  const rows = useMemo(() => filterUserRows(allRows, filter.search, filter.role), [allRows, filter]);
  // Requests already dealt with don't count. This number is shown on the security tab and also
  // decides whether it is marked as waiting.
  const waiting = data.passwordResetRequests.filter(({ status }) => status === "pending").length;
  // The administrator's own account is always there, so no account at all means that none could be read.
  const empty = data.users.length > 0 ? "没有匹配的用户" : "没有读到用户，请刷新再试";
  // With 40 accounts and a search that matches 3, the overview tab shows 40 and the users tab 3.
  // The relations tab adds up both kinds of relation.
  return (
    <AccessTabs
      overview={{
        count: data.users.length,
        body: (
          <AccessStatCard
            icon={UsersRound}
            label="用户总数"
            value={data.users.length}
            hint="profiles 只读聚合"
          />
        ),
      }}
      users={{
        count: rows.length,
        body: <UsersTab rows={rows} empty={empty} filter={filter} onFilter={setFilter} />,
      }}
      guides={{
        count: data.guideBindings.length,
        body: <GuidesTab binding={center.binding} data={data} />,
      }}
      relations={{
        count: data.relations.length + data.familyRelations.length,
        body: <RelationsTab data={data} />,
      }}
      security={{
        count: waiting,
        waiting: waiting > 0,
        body: <SecurityTab resets={center.resets} data={data} />,
      }}
    />
  );
}
