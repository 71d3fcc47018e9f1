import { ChevronDown, Search } from "lucide-react";
import { type ComponentProps, useState } from "react";
import { Button } from "./Button";
import { classes } from "./classes";
import { DataTable } from "./Lists";

const TOOL_BOX =
  "min-h-12 w-full rounded-[0.875rem] border-2 border-edge bg-white py-2 text-guide placeholder:text-muted";

/** Looks through a guide's list; its own text says what for. */
export function SearchBox({ label, ...input }: ComponentProps<"input"> & { label: string }) {
  return (
    // The box grows with what stands beside it.
    <span className="relative grid min-w-0 flex-auto">
      <Search aria-hidden className="pointer-events-none absolute inset-y-0 left-4 my-auto size-5.5" />
      <input
        type="search"
        aria-label={label}
        placeholder={label}
        autoComplete="off"
        {...input}
        className={classes(TOOL_BOX, "pr-3 pl-12")}
      />
    </span>
  );
}

/** Chooses which part of a list is shown. */
export function FilterBox({ label, ...select }: ComponentProps<"select"> & { label: string }) {
  return (
    <span className="relative">
      <select aria-label={label} {...select} className={classes(TOOL_BOX, "appearance-none pr-11 pl-4")} />
      <ChevronDown
        aria-hidden
        className="pointer-events-none absolute inset-y-0 right-3.5 my-auto size-5.5"
      />
    </span>
  );
}

/** Thousands of rows at once would keep the browser busy for seconds. */
const ROWS_AT_ONCE = 100;

/** A table of any length inside a card: it begins with its first rows, and more follow on demand. */
export function LongTable<Row>({ rows, ...table }: Omit<ComponentProps<typeof DataTable<Row>>, "inCard">) {
  const [shown, setShown] = useState(ROWS_AT_ONCE);
  return (
    <>
      <DataTable {...table} inCard rows={rows.slice(0, shown)} />
      {rows.length > shown && (
        <Button look="quiet" size="guide" onClick={() => setShown(shown + ROWS_AT_ONCE)}>
          显示更多（已显示 {shown} / {rows.length}）
        </Button>
      )}
    </>
  );
}
