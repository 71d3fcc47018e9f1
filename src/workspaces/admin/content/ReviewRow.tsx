/*
 * Draws one stored item with its status, module, level, date and actions, and below them either
 * its content as JSON or an editor. The panel store decides which: the row whose id is editedId
 * shows the editor, so one row at most is open. RowActions and Editor read the store too and mark
 * themselves busy by the ids in busyIds. None of them holds state, so a draft isn't lost when a
 * row is drawn anew.
 */
import { Check, Clock, LoaderCircle, type LucideIcon, Pencil, Trash2, X } from "lucide-react";
import {
  Badge,
  Button,
  IconButton,
  type Level,
  LevelBadge,
  type Meaning,
  TextField,
  useFocusOnward,
} from "@/core/ui";
import type { ContentPanel } from "./contentPanel";
import {
  type AiGeneratedContentRow,
  CONTENT_MODULE_LABELS,
  CONTENT_STATUS_LABELS,
  type ContentStatus,
} from "./types";

/**
 * Spread into the badge as props, so the keys must be named as Badge names them. A new status
 * doesn't compile without an entry.
 */
const STATUS_LOOKS: Record<ContentStatus, { meaning: Meaning; icon: LucideIcon }> = {
  pending: { meaning: "almost", icon: Clock },
  approved: { meaning: "correct", icon: Check },
  rejected: { meaning: "wrong", icon: X },
};

/**
 * Shared by the row and its parts; Editor takes the panel alone, since the store knows which row
 * is edited.
 */
type RowProps = { row: AiGeneratedContentRow; panel: ContentPanel };

/** One stored item: what it says, and its review. */
export function ReviewRow({ row, panel }: RowProps) {
  // A module without a label is shown by its id. The date follows the browser's language and time
  // zone, so two administrators may see different days for one item.
  const { module, level, status, created_at, reviewer_note } = row;
  const isEdited = panel.getState().editedId === row.id;
  // Opening or closing the editor replaces the part that was in use, and the hook is told of that
  // change through isEdited. The list item is its target and stays in both cases; data-next marks
  // the edit button below.
  const item = useFocusOnward<HTMLLIElement>(isEdited);
  return (
    <li ref={item} tabIndex={-1} className="grid gap-3 rounded-control bg-paper p-3 md:p-4">
      <div className="flex flex-wrap items-center gap-x-3 gap-y-2 text-guide">
        <Badge {...STATUS_LOOKS[status]}>{CONTENT_STATUS_LABELS[status]}</Badge>
        <h3>{CONTENT_MODULE_LABELS[module] ?? module}</h3>
        <LevelBadge level={level as Level} />
        <span className="text-note text-muted">{new Date(created_at).toLocaleDateString()}</span>
        <RowActions row={row} panel={panel} />
      </div>
      {isEdited ? (
        <Editor panel={panel} />
      ) : (
        <pre
          // biome-ignore lint/a11y/noNoninteractiveTabindex: a long text scrolls, and keys must reach it
          tabIndex={0}
          className="max-h-64 overflow-y-auto rounded-chip bg-white px-4 py-3 font-mono text-note wrap-anywhere whitespace-pre-wrap"
        >
          {JSON.stringify(row.content, null, 2)}
        </pre>
      )}
      {reviewer_note && <p className="text-guide text-muted">审核备注: {reviewer_note}</p>}
    </li>
  );
}

function RowActions({ row, panel }: RowProps) {
  // Busy goes by row: while one item is being changed, the buttons of the others keep working.
  const isBusy = panel.getState().busyIds.includes(row.id);
  // Gives an icon button its name, tooltip and action. It uses aria-disabled and not disabled,
  // because a disabled button can't keep the focus; undefined leaves the attribute out altogether.
  const act = (label: string, run: (row: AiGeneratedContentRow) => unknown) => ({
    label,
    title: label,
    "aria-disabled": isBusy || undefined,
    // The action is called with the row alone, detached from the panel, so it can't rely on
    // "this". Its result is dropped; what came of it shows in the store.
    onClick: () => void run(row),
  });
  // Approving and refusing are offered only while an item is pending. Editing and deleting remain
  // for each status.
  return (
    <div className="ml-auto flex gap-2 *:size-11 *:rounded-chip">
      {isBusy && <LoaderCircle role="img" aria-label="处理中" className="animate-spin p-2.5 text-brand" />}
      {row.status === "pending" && (
        <>
          <IconButton {...act("批准", panel.approve)} icon={Check} className="bg-correct-soft text-correct" />
          <IconButton {...act("拒绝", panel.reject)} icon={X} className="bg-wrong-soft text-wrong" />
        </>
      )}
      <IconButton data-next {...act("编辑", panel.edit)} icon={Pencil} className="text-muted" />
      <IconButton {...act("删除", panel.remove)} icon={Trash2} className="text-muted" />
    </div>
  );
}

/**
 * Edits the text kept in the store, not the row's content, so a text that isn't valid JSON yet can
 * stand there while it is typed. The fault appears at the field, and the text goes on being
 * editable after it.
 */
function Editor({ panel }: Pick<RowProps, "panel">) {
  const { editText, editFault, editedId, busyIds } = panel.getState();
  // While the edited item is busy, the text is locked and the save button shows it; the cancel
  // button isn't tied to this.
  const isBusy = busyIds.includes(editedId);
  return (
    <div className="grid gap-3">
      <TextField
        compact
        label={<span className="sr-only">内容（JSON）</span>}
        rows={10}
        spellCheck={false}
        autoFocus
        // What is typed now wouldn't be in what is being stored.
        readOnly={isBusy}
        value={editText}
        error={editFault}
        onChange={({ target }) => panel.setEditText(target.value)}
        className="*:font-mono"
      />
      <div className="flex gap-3">
        <Button look="quiet" size="guide" icon={Check} busy={isBusy} onClick={panel.save}>
          保存
        </Button>
        <Button look="quiet" size="guide" onClick={panel.closeEditor}>
          取消
        </Button>
      </div>
    </div>
  );
}
