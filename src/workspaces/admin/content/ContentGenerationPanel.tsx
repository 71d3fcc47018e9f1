/*
 * Lets an administrator order practice items from a model and review what is stored.
 * ContentGenerationPanel subscribes to the panel store and draws the counts by status, the
 * generator form and the review list; the latter two read the same store at render. The store is
 * created by the dashboard, so wishes and a begun edit are still there when the tab is opened
 * again. The form writes each wish to the store at once, and submitting passes no values, as
 * generate works from the store.
 */
import { Sparkles } from "lucide-react";
import { useEffect, useSyncExternalStore } from "react";
import type { AiContentModuleId } from "@/content";
import { Banner, Button, Card, Field, Notice, SelectField } from "@/core/ui";
import { useServices, WithoutTextsNotice } from "@/engine";
import { FigureTile } from "../FigureTile";
import type { ContentPanel } from "./contentPanel";
import { ModuleOptions } from "./ModuleOptions";
import { ReviewList } from "./ReviewList";
import { CONTENT_STATUS_LABELS, CONTENT_STATUSES } from "./types";

/**
 * The keys are the statuses that CONTENT_STATUSES goes through, and "as const" keeps the values
 * narrow enough for the tile's paper.
 */
const STATUS_PAPERS = { pending: "waiting", approved: "green", rejected: "red" } as const;

/** Practice items that a model writes, and their review. */
export function ContentGenerationPanel({ panel }: { panel: ContentPanel }) {
  // Generator and ReviewList call getState without subscribing, so their updates depend on this
  // line. Until the counts are known, stats?.[status] is undefined and the tiles show a dash.
  const { stats, changeFault } = useSyncExternalStore(panel.subscribe, panel.getState);
  // Runs each time the tab is mounted, with a panel that may have been opened before; open
  // therefore has to cope with repeated calls.
  useEffect(() => void panel.open(), [panel]);
  return (
    <div className="space-y-6">
      {changeFault && (
        // The list is long, and its head may be out of sight.
        <Banner meaning="wrong" onClose={panel.closeFault}>
          {changeFault}
        </Banner>
      )}
      <div className="grid grid-cols-3 gap-2 md:gap-4">
        {CONTENT_STATUSES.map((status) => (
          <FigureTile
            key={status}
            paper={STATUS_PAPERS[status]}
            figure={stats?.[status]}
            label={CONTENT_STATUS_LABELS[status]}
          />
        ))}
      </div>
      <Generator panel={panel} />
      <ReviewList panel={panel} />
    </div>
  );
}

function Generator({ panel }: { panel: ContentPanel }) {
  const { wishes, isBusy, error, success } = panel.getState();
  // Without a service for texts the notice replaces the whole form, while the counts and the
  // review list around it remain usable.
  if (!useServices().texts) return <WithoutTextsNotice what="content" isCantonese={false} />;
  return (
    <Card aria-labelledby="generator" className="grid gap-4">
      <h2 id="generator" className="flex items-center gap-2.5 text-lead">
        <Sparkles aria-hidden className="size-7 text-brand" />
        AI 内容生成
      </h2>
      <form
        className="grid grid-cols-2 items-end gap-4 lg:grid-cols-[1fr_6rem_6.5rem_auto]"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew, and the
          // panel's state would be lost.
          event.preventDefault();
          // The promise is dropped on purpose: progress and outcome reach the form through isBusy,
          // error and success in the store.
          void panel.generate();
        }}
      >
        <SelectField
          compact
          label="模块"
          value={wishes.module}
          onChange={({ target }) => panel.setWishes({ module: target.value as AiContentModuleId })}
          className="max-lg:col-span-2"
        >
          <ModuleOptions />
        </SelectField>
        <SelectField
          compact
          label="难度"
          value={wishes.level}
          onChange={({ target }) => panel.setWishes({ level: Number(target.value) })}
        >
          {[1, 2, 3, 4, 5].map((level) => (
            <option key={level} value={level}>
              L{level}
            </option>
          ))}
        </SelectField>
        <Field
          compact
          label="数量"
          type="number"
          min={1}
          max={20}
          value={wishes.count}
          onChange={({ target }) => {
            // Noted before the store is told, since an emptied field is sent on as Number(""),
            // which is 0, and the field then shows the store's count instead. The selection waits
            // for a microtask, so it comes after this handler and not before the new value.
            const isEmptied = target.value === "";
            panel.setWishes({ count: Number(target.value) });
            // The least count stands in; the next digit replaces it.
            if (isEmptied) queueMicrotask(() => target.select());
          }}
          onFocus={({ target }) => target.select()}
        />
        <Button type="submit" size="guide" icon={Sparkles} busy={isBusy} className="max-lg:col-span-2">
          {isBusy ? "生成中..." : "AI 生成"}
        </Button>
      </form>
      {error && <Notice meaning="wrong" title={error} />}
      {success && <Notice meaning="correct" title={success} />}
    </Card>
  );
}
