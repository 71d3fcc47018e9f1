/*
 * Draws the stored items with filters for module and status, a reload and an export of the
 * approved ones. Everything shown is in the panel store, and each filter is handed to it through
 * setFilters; the rows aren't filtered here. ContentGenerationPanel subscribes for this component.
 * Each item is drawn by ReviewRow, which gets the panel as well and starts its changes there.
 */
import { Download, RefreshCw } from "lucide-react";
import type { AiContentModuleId } from "@/content";
import { Button, Card, classes, FilterBox, IconButton, Notice, StateCard, useFocusOnward } from "@/core/ui";
import type { ContentPanel } from "./contentPanel";
import { ModuleOptions } from "./ModuleOptions";
import { ReviewRow } from "./ReviewRow";
import { CONTENT_STATUS_LABELS, CONTENT_STATUSES, type ContentStatus } from "./types";

/** The stored items, and what an administrator does with them. */
export function ReviewList({ panel }: { panel: ContentPanel }) {
  // Missing rows and an empty list differ: without rows the loading card stands while a load runs,
  // and only a list of length 0 says that there is no content. During a reload the old rows stay
  // and just the icon turns. A fault is shown beside whatever rows there are.
  const { rows, filters, isListLoading, isExporting, listFault, settledCount } = panel.getState();
  // The pressed button is gone with its row.
  const list = useFocusOnward(settledCount, "top");
  // An empty value in either filter box means no restriction, which is why both casts allow "".
  // Reload and export are passed as bare functions, so the panel's methods must work without
  // "this". The scrolling box can take focus by script but not by Tab, because the hook above
  // needs a target that remains when a row goes.
  return (
    <Card aria-labelledby="review" className="grid gap-4">
      <div className="flex flex-wrap items-center gap-3">
        <h2 id="review" className="mr-auto text-lead">
          审核列表
        </h2>
        <FilterBox
          label="模块"
          value={filters.module}
          onChange={({ target }) => void panel.setFilters({ module: target.value as AiContentModuleId | "" })}
        >
          <option value="">全部模块</option>
          <ModuleOptions />
        </FilterBox>
        <FilterBox
          label="状态"
          value={filters.status}
          onChange={({ target }) => void panel.setFilters({ status: target.value as ContentStatus | "" })}
        >
          <option value="">全部状态</option>
          {CONTENT_STATUSES.map((status) => (
            <option key={status} value={status}>
              {CONTENT_STATUS_LABELS[status]}
            </option>
          ))}
        </FilterBox>
        <IconButton
          icon={RefreshCw}
          label="刷新列表"
          title="刷新列表"
          onClick={panel.loadList}
          className={classes(
            "size-12! rounded-[0.875rem] bg-white ring-2 ring-edge ring-inset",
            isListLoading && "*:animate-spin",
          )}
        />
        <Button look="quiet" size="guide" icon={Download} busy={isExporting} onClick={panel.exportApproved}>
          导出已批准
        </Button>
      </div>
      {listFault && <Notice meaning="wrong" title={listFault} />}
      {!rows && isListLoading && (
        <StateCard state="loading" title="加载中..." className="bg-paper shadow-none" />
      )}
      {rows?.length === 0 && <StateCard state="empty" title="暂无内容" className="bg-paper shadow-none" />}
      <div
        ref={list}
        tabIndex={-1}
        className="outline-none md:max-h-[52rem] md:overflow-y-auto sideways:max-h-none"
      >
        <ul aria-label="审核列表" className="grid gap-4">
          {rows?.map((row) => (
            <ReviewRow key={row.id} row={row} panel={panel} />
          ))}
        </ul>
      </div>
    </Card>
  );
}
