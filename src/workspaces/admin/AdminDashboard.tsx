/*
 * Draws the administrator's home page: a heading, a row of tabs and the body of the chosen tab.
 * One page store holds the tab, the accounts and the load notice; the outer component creates it,
 * starts the load and subscribes, while the components below read it with getState as they render.
 * The content and dataset panels have stores of their own, kept in Dashboard and not in their
 * tabs. Tabs that work on accounts go through withAccounts, so they are drawn only once accounts
 * exist.
 */
import { RefreshCw } from "lucide-react";
import { type ReactNode, useEffect, useState, useSyncExternalStore } from "react";
import { useLanguage } from "@/core";
import { Button, Choice, SiteFooter, StateCard, useFocusOnward, useRetries, useUnsaved } from "@/core/ui";
import { ContentGenerationPanel } from "./content/ContentGenerationPanel";
import { createContentPanel } from "./content/contentPanel";
import { type AdminDashboardPage, type AdminDashboardTab, createAdminDashboard } from "./dashboardPage";
import { createDatasetPanel } from "./dataset/datasetPanel";
import { SpeechDatasetPanel } from "./dataset/SpeechDatasetPanel";
import { LoadNotice, OverviewTab, WaitingCount } from "./OverviewTab";
import { PairingTab } from "./PairingTab";
import { PasswordResetRedirectPanel } from "./PasswordResetRedirectPanel";
import { UsersTab } from "./UsersTab";

/**
 * The order here is the order on screen. Each value is also a key of the tabs record in Dashboard,
 * which the shared type enforces.
 */
const TABS: readonly { value: AdminDashboardTab; label: string }[] = [
  { value: "overview", label: "概览" },
  { value: "users", label: "用户管理" },
  { value: "pairing", label: "练习协作" },
  { value: "resetRequests", label: "密码重置" },
  { value: "contentGen", label: "内容生成" },
  { value: "dataset", label: "数据导出" },
];

const UNSAVED_CONTENT = "有一项内容的修改还没有保存。\n现在离开，修改会丢失。确定要离开吗？";

/** The administrator's home page. Its own texts exist in simplified script only. */
export default function AdminDashboard() {
  // The function itself is passed, not its result, so React calls it for the first render only and
  // the store lasts as long as the page is mounted.
  const [page] = useState(createAdminDashboard);
  // The snapshot is the whole state, so a change of tab, role or search also renders from here
  // down. Dashboard and its tabs don't subscribe to the page store themselves and depend on this
  // line.
  const { isLoading } = useSyncExternalStore(page.subscribe, page.getState);
  const { uiLanguage } = useLanguage();
  useEffect(() => void page.load(), [page]);
  useRetries(page.isUnread(), page.refresh);
  const holder = useFocusOnward(isLoading, "top");
  return (
    <div
      ref={holder}
      tabIndex={-1}
      className="mx-auto grid max-w-6xl grid-cols-1 gap-6 px-4 py-6 outline-none md:px-10 md:py-9 lg:pt-15"
    >
      <div lang="zh-CN" className="grid grid-cols-1 gap-6">
        <Dashboard page={page} />
      </div>
      {!isLoading && <SiteFooter isCantonese={uiLanguage === "zh-HK"} />}
    </div>
  );
}

function Dashboard({ page }: { page: AdminDashboardPage }) {
  const { isLoading, tab, accounts, notice } = page.getState();
  // They outlive a change of tabs and a reload: nothing typed there is lost.
  const [content] = useState(createContentPanel);
  const [dataset] = useState(createDatasetPanel);
  // The snapshot is a boolean, so typing in the editor renders Dashboard through this line only
  // when the answer flips. The hooks must all stay above the early return below, because React
  // needs the same hooks in each render.
  useUnsaved(useSyncExternalStore(content.subscribe, content.hasUnsavedText), UNSAVED_CONTENT);
  if (isLoading) return <StateCard state="loading" title="加载中..." />;

  // Notice and accounts are independent: with both, the notice stands above the tab's body; with a
  // notice alone, only the notice is drawn.
  const withAccounts = (show: (known: NonNullable<typeof accounts>) => ReactNode) => (
    <>
      {notice && <LoadNotice page={page} />}
      {accounts && show(accounts)}
    </>
  );
  // Functions rather than elements, so that only the chosen tab's content is built.
  const tabs: Record<AdminDashboardTab, () => ReactNode> = {
    overview: () => <OverviewTab page={page} />,
    users: () => withAccounts((known) => <UsersTab page={page} accounts={known} />),
    pairing: () => withAccounts((known) => <PairingTab accounts={known} />),
    resetRequests: () =>
      withAccounts(({ pendingResets }) => <PasswordResetRedirectPanel pending={pendingResets} />),
    contentGen: () => <ContentGenerationPanel panel={content} />,
    dataset: () => <SpeechDatasetPanel panel={dataset} />,
  };

  // Accounts not yet read count as 0 here, which hides the badge instead of showing a figure
  // nobody knows.
  const waiting = accounts?.pendingResets ?? 0;
  const options = TABS.map(({ value, label }) => ({
    value,
    label: (
      <span className="inline-flex items-center gap-2">
        {label}
        {value === "resetRequests" && waiting > 0 && <WaitingCount count={waiting} />}
      </span>
    ),
  }));
  return (
    <>
      <header className="flex flex-wrap items-end justify-between gap-3">
        <div>
          <h1 className="text-prompt md:text-title">管理后台</h1>
          <p className="text-guide text-muted">用户管理 · 练习协作 · 密码重置 · 内容生成</p>
        </div>
        <Button look="quiet" size="guide" icon={RefreshCw} title="刷新" onClick={page.load}>
          刷新
        </Button>
      </header>
      <Choice
        label="管理后台的分页"
        size="guide"
        options={options}
        value={tab}
        onChange={(next) => page.set({ tab: next })}
      />
      {tabs[tab]()}
    </>
  );
}
