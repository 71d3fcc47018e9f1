import { ChevronRight } from "lucide-react";
import type { ReactNode } from "react";
import { Avatar } from "./Avatar";
import { Card } from "./Card";
import { classes } from "./classes";

type PersonRowProps = {
  name: string;
  /** A picture address; without one the name's first character stands in. */
  picture?: string;
  /** For a picture that can't be loaded. */
  sparePicture?: string;
  badges?: ReactNode;
  /** Short facts, each in a column of its own when the screen is wide. */
  facts?: readonly ReactNode[];
  /** Widths of the columns, name first, where equal ones don't fit: a class such as "xl:grid-cols-[3fr_1fr_2fr]". */
  columns?: string;
  /** Something waits for the guide here. */
  waiting?: boolean;
  onClick: () => void;
};

/** One person in a guide's list; stands in a `PersonList`. */
export function PersonRow(props: PersonRowProps) {
  const { name, picture, sparePicture, badges, facts = [], columns, waiting = false, onClick } = props;
  return (
    <li className="max-md:rounded-card max-md:bg-white max-md:shadow-card md:border-t md:border-line md:first:border-t-0">
      <button
        type="button"
        onClick={onClick}
        className={classes(
          "flex w-full items-center gap-4.5 rounded-tile px-4 py-3.5 text-left text-guide leading-snug hover:bg-paper",
          waiting && "md:bg-paper",
        )}
      >
        {picture ? (
          <Avatar src={picture} spare={sparePicture} className="size-14" />
        ) : (
          <span
            aria-hidden
            className="grid size-14 shrink-0 place-items-center rounded-full bg-brand-soft text-lead font-bold text-brand"
          >
            {[...name][0]}
          </span>
        )}
        <span
          className={classes(
            "grid min-w-0 flex-1 gap-x-4 gap-y-0.5 xl:auto-cols-fr xl:grid-flow-col xl:items-center",
            columns ?? "xl:grid-cols-[2fr]",
          )}
        >
          <span className="flex flex-wrap items-center gap-x-2.5 gap-y-1 text-base font-bold">
            {name}
            {badges}
          </span>
          <span className="flex flex-wrap gap-x-4 xl:contents">
            {facts.map((fact, column) => (
              <span key={column} className="tabular-nums text-muted max-xl:empty:hidden">
                {fact}
              </span>
            ))}
          </span>
        </span>
        <ChevronRight aria-hidden className="size-6 shrink-0 text-muted" />
      </button>
    </li>
  );
}

export function PersonList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <ul aria-label={label} className="grid gap-3 md:gap-0 md:rounded-card md:bg-white md:p-2 md:shadow-card">
      {children}
    </ul>
  );
}

export type Column<Row> = { title: string; cell: (row: Row) => ReactNode; figure?: boolean };

type DataTableProps<Row> = {
  /** Says what the table holds, for screen readers. */
  label: string;
  columns: readonly Column<Row>[];
  rows: readonly Row[];
  rowKey: (row: Row) => string | number;
  /** Opens a row; its first cell becomes the button, its whole width the target. */
  onOpen?: (row: Row) => void;
  /** The table stands in a card already: on a phone lines part its rows. */
  inCard?: boolean;
};

/**
 * A guide's table. Where it is too narrow for columns, each row becomes a card with the column's title beside each
 * value, or above one that needs the whole width.
 */
export function DataTable<Row>({
  label,
  columns,
  rows,
  rowKey,
  onOpen,
  inCard = false,
}: DataTableProps<Row>) {
  const Frame = inCard ? "div" : Card;
  return (
    <div className="@container/table">
      <Frame
        className={classes(
          "overflow-x-auto",
          !inCard && "md:px-2 md:py-1.5 stacked:bg-transparent stacked:p-0 stacked:shadow-none",
        )}
      >
        <table aria-label={label} className="w-full border-collapse text-guide stacked:block">
          <thead className="stacked:sr-only">
            <tr className="border-b-2 border-line text-note text-muted">
              {columns.map((column, index) => (
                <th
                  key={index}
                  scope="col"
                  className={classes("px-3 py-2 font-bold", column.figure ? "text-right" : "text-left")}
                >
                  {column.title}
                </th>
              ))}
            </tr>
          </thead>
          <tbody className="stacked:grid stacked:gap-3">
            {rows.map((row) => (
              <tr
                key={rowKey(row)}
                className={classes(
                  "relative border-t border-line stacked:block",
                  inCard
                    ? "stacked:pt-3"
                    : "stacked:rounded-card stacked:border-t-0 stacked:bg-white stacked:p-4 stacked:shadow-card",
                  onOpen && "hover:bg-paper",
                )}
              >
                {columns.map((column, index) => (
                  <td
                    key={index}
                    data-title={column.title}
                    className={classes(
                      "h-14 px-3 py-3 stacked:flex stacked:h-auto stacked:flex-wrap stacked:justify-between stacked:gap-x-4 stacked:px-0 stacked:py-1 stacked:wrap-anywhere",
                      "stacked:not-first:before:text-note stacked:not-first:before:text-muted stacked:not-first:before:content-[attr(data-title)]",
                      column.figure && "text-right tabular-nums",
                    )}
                  >
                    {index === 0 && onOpen ? (
                      <button
                        type="button"
                        onClick={() => onOpen(row)}
                        className="text-left font-bold after:absolute after:inset-0 after:rounded-tile"
                      >
                        {column.cell(row)}
                      </button>
                    ) : (
                      column.cell(row)
                    )}
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </Frame>
    </div>
  );
}
