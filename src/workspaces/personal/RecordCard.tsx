/*
 * Gives the tabs with records a common look: a titled list with its loading, offline and empty
 * states, and a card with date, content and a delete button. The caller supplies the records and a
 * function that draws each one, so the list knows nothing about their kind. Deleting goes through
 * a dialog before the caller's onDelete runs.
 */
import { FileText, RotateCw, Trash2 } from "lucide-react";
import { type ReactNode, useState } from "react";
import { useLanguage } from "@/core";
import { Badge, Button, IconButton, StateCard } from "@/core/ui";
import { ConfirmDialog } from "./ConfirmDialog";
import { centerText } from "./centerTexts";
import type { PersonalCenter } from "./personalCenter";

type RecordListProps<Kept> = {
  center: PersonalCenter;
  title: string;
  /**
   * Null stands for "not loaded yet", [] for "loaded, nothing there". The list is drawn in the
   * order given; nothing is sorted here.
   */
  records: readonly Kept[] | null;
  emptyText: string;
  /**
   * Handed straight to map, so what it returns must carry its own React key.
   */
  children: (record: Kept) => ReactNode;
};

/** What has been handed in so far, newest first. */
export function RecordList<Kept>({ center, title, records, emptyText, children }: RecordListProps<Kept>) {
  const { strings } = useLanguage();
  // The offline card may stand above records that are already there, which stay readable. With an
  // empty list it replaces the empty text, because a failed reading doesn't prove that nothing was
  // handed in.
  const { areRecordsUnread } = center.getState();
  return (
    <section className="grid gap-3">
      <h2 className="text-lead">{title}</h2>
      {!records && <StateCard state="loading" title={strings.loading} />}
      {areRecordsUnread && <UnreadRecords onRetry={center.loadPersonalRecords} />}
      {records?.length === 0 && !areRecordsUnread && (
        <StateCard state="empty" icon={FileText} title={emptyText} />
      )}
      <ul className="grid gap-3 empty:hidden">{records?.map(children)}</ul>
    </section>
  );
}

/**
 * The caller decides what is read again: RecordList passes loadPersonalRecords, while
 * RecentRecords passes center.open.
 */
export function UnreadRecords({ onRetry }: { onRetry: () => void }) {
  const { strings } = useLanguage();
  return (
    <StateCard
      state="offline"
      title={centerText("recordsUnread")}
      action={
        <Button look="quiet" size="compact" icon={RotateCw} onClick={onRetry}>
          {strings.retry}
        </Button>
      }
    />
  );
}

type RecordCardProps = {
  /** Today's when nobody knows it yet. */
  date: string | undefined;
  badge?: ReactNode;
  /**
   * Asked in the dialog before deleting; the caller words it, since the card doesn't know what
   * kind of record it holds.
   */
  question: string;
  onDelete: () => void;
  children: ReactNode;
};

export function RecordCard({ date, badge, question, onDelete, children }: RecordCardProps) {
  const { uiLanguage } = useLanguage();
  const [isAsking, setAsking] = useState(false);
  // Null when there is no date: the badge then shows the current day, and the time of day is left
  // out rather than invented. With a date, both parts follow the interface language and the
  // device's time zone.
  const time = date ? new Date(date) : null;
  return (
    <li className="relative grid gap-2 rounded-card bg-white p-4 shadow-card md:px-6 md:py-5">
      <div className="flex items-center gap-3">
        <p className="flex flex-1 flex-wrap items-center gap-x-3 gap-y-1">
          <Badge plain>{(time ?? new Date()).toLocaleDateString(uiLanguage)}</Badge>
          {time && (
            <span className="text-note text-muted tabular-nums">
              {time.toLocaleTimeString(uiLanguage, { hour: "2-digit", minute: "2-digit" })}
            </span>
          )}
          {badge}
        </p>
        <IconButton
          icon={Trash2}
          label={centerText("deleteRecord")}
          onClick={() => setAsking(true)}
          // Above the button that a whole card may be.
          className="relative z-1 -my-2 -mr-2 text-muted"
        />
      </div>
      {children}
      {isAsking && (
        <ConfirmDialog
          question={question}
          answer={centerText("deleteRecord")}
          onConfirm={onDelete}
          onClose={() => setAsking(false)}
        />
      )}
    </li>
  );
}
