import type { AiContentModuleId } from "@/content";
import { createPageStore, followServer, getCurrentUser, NO_MESSAGES } from "@/core";
import { downloadBlob } from "@/speech";
import {
  type ContentFilters,
  type ContentGenerationService,
  createContentGenerationService,
} from "./contentGenerationService";
import type { AiGeneratedContentRow, ContentItem, ContentStats, ContentStatus } from "./types";

interface PanelServices extends ContentGenerationService {
  /** Who reviews; the empty text when nobody is signed in. */
  getReviewerId(): string;
  downloadBlob: typeof downloadBlob;
}

const COUNT_LIMITS = { least: 1, most: 20 };

const EMPTY_PANEL = {
  /** Those of the generator; the list has a fault of its own. */
  ...NO_MESSAGES,
  wishes: { module: "fillblank" as AiContentModuleId, level: 1, count: 5 },
  filters: { module: "", status: "pending" } as {
    module: AiContentModuleId | "";
    status: ContentStatus | "";
  },
  /** null until the first answer. */
  rows: null as readonly AiGeneratedContentRow[] | null,
  stats: null as ContentStats | null,
  isListLoading: false,
  listFault: "",
  isExporting: false,
  /** Why a review, an edit, a deletion or an export didn't happen. */
  changeFault: "",
  /** The rows whose review, edit or deletion is under way: a slow answer keeps nobody from the next row. */
  busyIds: [] as readonly string[],
  /** Counts the reviews and deletions: each takes a row off the screen. */
  settledCount: 0,
  editedId: "",
  editText: "",
  editFault: "",
};

const toText = (content: ContentItem) => JSON.stringify(content, null, 2);

function parseItem(text: string): ContentItem | null {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === "object" && !Array.isArray(value) ? (value as ContentItem | null) : null;
  } catch {
    return null;
  }
}

/** Has practice items written, and puts them before an administrator; the screen only draws this. */
export function createContentPanel(given: Partial<PanelServices> = {}) {
  const services: PanelServices = {
    ...createContentGenerationService(),
    getReviewerId: () => getCurrentUser()?.id ?? "",
    downloadBlob,
    ...given,
  };
  const page = createPageStore(EMPTY_PANEL, "[contentGenerationService]");
  const { getState, set } = page;
  let lastListing = 0;

  async function loadList(): Promise<void> {
    const listing = ++lastListing;
    set({ isListLoading: true, listFault: "" });
    const rows = await services.loadGeneratedContent(getState().filters).catch(() => null);
    // An answer for filters that have changed since would stand under the wrong heading.
    if (listing !== lastListing) return;
    set({ isListLoading: false, ...(rows ? { rows } : { listFault: "列表加载失败，请检查网络后刷新。" }) });
  }

  async function loadStats(): Promise<void> {
    const stats = await services.getContentStats().catch(() => null);
    if (stats) set({ stats });
  }

  const reload = () => Promise.all([loadList(), loadStats()]);

  function setWishes(changes: Partial<typeof EMPTY_PANEL.wishes>): void {
    const wishes = { ...getState().wishes, ...changes };
    const count = Math.trunc(Number(wishes.count)) || 0;
    wishes.count = Math.min(COUNT_LIMITS.most, Math.max(COUNT_LIMITS.least, count));
    set({ wishes });
  }

  async function generate(): Promise<void> {
    if (getState().isBusy) return;
    const { module, level, count } = getState().wishes;
    await page.startOver();
    await page.work(
      async () => {
        const { items, savedCount, refusal } = await services.generateContent(module, level, count);
        if (refusal) return page.refuse(`已生成 ${items.length} 项，但没有存入数据库：${refusal}`);
        const where = savedCount > 0 ? "，已存入数据库" : "（数据库未配置，仅返回结果）";
        set({ success: `成功生成 ${items.length} 项${where}` });
        await reload();
      },
      (reason) => reason || "生成失败",
    );
  }

  /** Runs one change of a row; a refused one is said, and nothing on the screen changes. */
  async function change(id: string, run: () => Promise<boolean>, fault: string): Promise<boolean> {
    if (getState().busyIds.includes(id)) return false;
    set({ busyIds: [...getState().busyIds, id], changeFault: "" });
    const explain = followServer();
    const isDone = await run().catch(() => false);
    set({ busyIds: getState().busyIds.filter((busyId) => busyId !== id) });
    if (!isDone) set({ changeFault: explain(fault) });
    return isDone;
  }

  const hasUnsavedText = () => {
    const { rows, editedId, editText } = getState();
    const edited = rows?.find(({ id }) => id === editedId);
    return edited !== undefined && editText !== toText(edited.content);
  };

  const closeEditor = () => set({ editedId: "", editText: "", editFault: "" });

  /** False while the open editor holds something that would be lost. */
  function leaveEditor(): boolean {
    if (hasUnsavedText()) set({ editFault: "请先保存或取消这一项的修改" });
    else closeEditor();
    return !getState().editedId;
  }

  function edit({ id, content }: AiGeneratedContentRow): void {
    if (id !== getState().editedId && leaveEditor()) set({ editedId: id, editText: toText(content) });
  }

  async function setFilters(changes: Pick<ContentFilters, "module" | "status">): Promise<void> {
    if (!leaveEditor()) return;
    set({ filters: { ...getState().filters, ...changes }, rows: null });
    await loadList();
  }

  async function storeEdit(): Promise<boolean> {
    const { editedId, editText } = getState();
    const content = parseItem(editText);
    set({ editFault: content ? "" : "JSON 格式错误" });
    if (!content) return false;
    const update = () => services.updateContentItem(editedId, content);
    const isStored = await change(editedId, update, "修改没有保存。请检查网络或刷新列表后重试。");
    if (!isStored) return false;
    // The list may be long in coming, and must not show the old text meanwhile.
    set({ rows: getState().rows?.map((row) => (row.id === editedId ? { ...row, content } : row)) ?? null });
    return true;
  }

  async function save(): Promise<void> {
    if (!(await storeEdit())) return;
    closeEditor();
    await loadList();
  }

  async function settle(id: string, run: () => Promise<boolean>, fault: string): Promise<void> {
    if (!(await change(id, run, fault))) return;
    if (getState().editedId === id) closeEditor();
    await reload();
    set({ settledCount: getState().settledCount + 1 });
  }

  /** What is typed into the open editor is approved with the item. */
  async function approve({ id }: AiGeneratedContentRow): Promise<void> {
    if (getState().editedId === id && hasUnsavedText() && !(await storeEdit())) return;
    const run = () => services.approveContent(id, services.getReviewerId());
    await settle(id, run, "批准没有成功。请检查网络或刷新列表后重试。");
  }

  const reject = ({ id }: AiGeneratedContentRow) =>
    settle(
      id,
      () => services.rejectContent(id, services.getReviewerId()),
      "拒绝没有成功。请检查网络或刷新列表后重试。",
    );

  const remove = ({ id }: AiGeneratedContentRow) =>
    settle(id, () => services.deleteContentItem(id), "删除没有成功。请检查网络或刷新列表后重试。");

  async function exportApproved(): Promise<void> {
    if (getState().isExporting) return;
    set({ isExporting: true, changeFault: "" });
    const { module } = getState().filters;
    const text = await services.exportApprovedContent(module).catch(() => null);
    set({ isExporting: false });
    if (text === null) return set({ changeFault: "导出失败，请检查网络后重试。" });
    const file = new Blob([text], { type: "text/plain" });
    services.downloadBlob(file, `ai-content-${module || "all"}-approved.ts`);
  }

  return {
    getState,
    subscribe: page.subscribe,
    open: reload,
    loadList,
    setWishes,
    setFilters,
    generate,
    approve,
    reject,
    remove,
    edit,
    hasUnsavedText,
    setEditText: (editText: string) => set({ editText, editFault: "" }),
    save,
    closeEditor,
    closeFault: () => set({ changeFault: "" }),
    exportApproved,
  };
}

export type ContentPanel = ReturnType<typeof createContentPanel>;
