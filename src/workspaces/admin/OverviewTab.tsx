/*
 * Draws the overview tab: four figures, the research switch, three shortcuts and a notice about
 * learners without a guide. All figures come from the accounts in the page store, and the tab
 * changes nothing there but the chosen tab. Most links leave for the access center through
 * openAccessCenter, which loads another page; only the password card stays and switches tabs.
 * LoadNotice and WaitingCount are exported because the dashboard around the tabs uses them too.
 */
import { ChevronRight, KeyRound, Link2, type LucideIcon, RefreshCw, ShieldCheck, Users } from "lucide-react";
import type { UserSummary } from "@/core";
import { Button, Notice, PaperCard } from "@/core/ui";
import { openAccessCenter } from "./accessCenter";
import { type AdminDashboardPage, countRole, findUnassigned, nameSome } from "./dashboardPage";
import { FigureTile } from "./FigureTile";
import { ResearchModeToggle } from "./ResearchModeToggle";

export function OverviewTab({ page }: { page: AdminDashboardPage }) {
  // Accounts may be absent, before or after a failed load. The figures are then undefined and not
  // 0, so that each tile shows its dash.
  const { accounts, notice } = page.getState();
  // An empty list while accounts are unknown keeps the notice below away: it may only speak of
  // learners who were really looked up.
  const unassigned = accounts ? findUnassigned(accounts) : [];
  return (
    <div className="grid gap-6">
      {notice && <LoadNotice page={page} />}
      <div className="grid grid-cols-2 gap-3 md:gap-4 lg:grid-cols-4">
        <FigureTile paper="teal" figure={accounts?.users.length} label="总用户数" />
        <FigureTile
          paper="blue"
          figure={accounts ? countRole(accounts, "therapist") : undefined}
          label="指导者"
        />
        <FigureTile
          paper="green"
          figure={accounts ? countRole(accounts, "patient") : undefined}
          label="练习者"
        />
        <FigureTile paper="amber" figure={accounts?.pendingResets} label="待处理重置" />
      </div>
      <ResearchModeToggle />
      <div className="grid gap-4 lg:grid-cols-3">
        <ActionCard icon={ShieldCheck} title="权限中心" onClick={() => openAccessCenter()} />
        <ActionCard
          icon={Link2}
          title="练习协作"
          note="为练习者分配指导者"
          onClick={() => openAccessCenter({ tab: "guides" })}
        />
        <ActionCard
          icon={KeyRound}
          title="密码重置"
          note="审批用户密码重置请求"
          waiting={accounts?.pendingResets}
          onClick={() => page.set({ tab: "resetRequests" })}
        />
      </div>
      {unassigned.length > 0 && <Unassigned learners={unassigned} />}
    </div>
  );
}

/** Each name leads to that learner's pairing, the button to the list of them all. */
function Unassigned({ learners }: { learners: readonly UserSummary[] }) {
  // The title counts all learners, while nameSome picks those who get a button; what it returns as
  // more is printed after the last name. The sign between names is left out after the last one, so
  // three names get two of them.
  const { named, more } = nameSome(learners);
  return (
    <Notice meaning="almost" icon={Users} title={`${learners.length} 位练习者尚未分配指导者`}>
      <p>
        {named.map(({ id, name }, place) => (
          // The sign stays with the name before it: no line may begin with one.
          <span key={id} className="whitespace-nowrap">
            <button
              type="button"
              onClick={() => openAccessCenter({ tab: "guides", learner: id })}
              className="min-h-11 whitespace-normal font-bold underline"
            >
              {name}
            </button>
            {place < named.length - 1 && "、"}
          </span>
        ))}
        {more}
      </p>
      <Button
        look="quiet"
        size="guide"
        onClick={() => openAccessCenter({ tab: "guides", guide: "none" })}
        className="mt-2"
      >
        前往配对 →
      </Button>
    </Notice>
  );
}

/** Why there is nothing to see, with another try. */
export function LoadNotice({ page }: { page: AdminDashboardPage }) {
  // Reads the text from the store at render, and pre-line keeps its line breaks. The callers draw
  // this only when there is a notice. The button runs the same load as the one in the page's head.
  return (
    <Notice meaning="almost" title="数据加载异常">
      <p className="whitespace-pre-line">{page.getState().notice}</p>
      <Button look="quiet" size="guide" icon={RefreshCw} onClick={page.load} className="mt-2">
        重新加载
      </Button>
    </Notice>
  );
}

/**
 * Props of one shortcut.
 */
type ActionCardProps = {
  icon: LucideIcon;
  title: string;
  note?: string;
  /**
   * Left out or undefined while accounts are unknown; both become 0 below, and 0 draws no badge.
   */
  waiting?: number;
  onClick: () => void;
};

/**
 * The icon is renamed to Icon because JSX takes a lower-case tag for an HTML element. The inner
 * parts are spans shown as blocks, since the whole card is one thing to press and its content
 * should stay phrasing content.
 */
function ActionCard({ icon: Icon, title, note, waiting = 0, onClick }: ActionCardProps) {
  return (
    <PaperCard paper="cyan" onClick={onClick} className="flex items-center gap-4 p-4 md:p-5">
      <Icon aria-hidden className="size-8 shrink-0" />
      <span className="min-w-0 flex-1">
        <span className="block font-bold">{title}</span>
        {note && <span className="block text-guide">{note}</span>}
      </span>
      {waiting > 0 && <WaitingCount count={waiting} />}
      <ChevronRight aria-hidden className="size-6 shrink-0" />
    </PaperCard>
  );
}

/** How many requests wait for an administrator. */
export const WaitingCount = ({ count }: { count: number }) => (
  <span className="grid h-7 min-w-7 place-items-center rounded-full bg-wrong px-1.5 text-note leading-none font-bold text-white tabular-nums">
    {count}
  </span>
);
