/*
 * Draws the first 100 rows of a table and adds up to 100 more with each press of the button;
 * without rows a card with the caller's text stands in. The total below is the caller's own text
 * and stays in both cases.
 */
import { UsersRound } from "lucide-react";
import { type ComponentProps, useState } from "react";
import { Button, DataTable, StateCard } from "@/core/ui";

const STEP = 100;

/** A table that a browser can draw at once, however many rows there are; the rest follows on demand. */
export function LongTable<Row>({
  rows,
  emptyText,
  total,
  ...table
}: ComponentProps<typeof DataTable<Row>> & { emptyText: string; total: string }) {
  // With 250 rows the button offers 100, then 50, and is gone at a limit of 300. The limit
  // outlives a change of rows; a caller who wants the top again must give another key.
  const [limit, setLimit] = useState(STEP);
  return (
    <div className="grid gap-3">
      {rows.length > 0 ? (
        <DataTable {...table} rows={rows.slice(0, limit)} />
      ) : (
        <StateCard state="empty" icon={UsersRound} title={emptyText} />
      )}
      <div className="flex flex-wrap items-center gap-4 px-2 text-guide">
        <p role="status" className="text-muted">
          {total}
        </p>
        {rows.length > limit && (
          <Button look="quiet" size="guide" onClick={() => setLimit(limit + STEP)}>
            再显示 {Math.min(STEP, rows.length - limit)} 条
          </Button>
        )}
      </div>
    </div>
  );
}
