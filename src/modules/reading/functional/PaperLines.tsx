/*
 * Lays out the parsed lines of an everyday text in a grid, one below the other, each shaped by its
 * kind. The menu flag is handed down to each line, but only a charge looks at it.
 */
import { classes } from "@/core/ui";
import type { PaperLine } from "./readPaper";

type PaperLinesProps = {
  lines: readonly PaperLine[];
  /** Dots lead from a name to its price, as on a menu. */
  isMenu?: boolean;
  className?: string;
};

/** Prices stand in a column at the right, points hang beside their numbers. */
export function PaperLines({ lines, isMenu, className }: PaperLinesProps) {
  return (
    <div className={classes("grid gap-1.5", className)}>
      {lines.map((line, place) => (
        <Line key={place} line={line} isMenu={isMenu} />
      ))}
    </div>
  );
}

function Line({ line, isMenu }: { line: PaperLine; isMenu?: boolean }) {
  // There is no default, so a new kind without a case here would return undefined and its line
  // would be missing.
  switch (line.kind) {
    case "gap":
      // The grid around it makes this span a block; an inline span would ignore the height.
      return <span className="h-2" />;
    case "charge":
      // The middle span stays even without dots, since its growth is what pushes the amount to the
      // right edge.
      return (
        <p
          className={classes("flex items-end gap-3 enlarged:flex-wrap", line.isIndented && "pl-6 text-base")}
        >
          <span className="min-w-0">{line.name}</span>
          <span className="@container mb-2 flex-1">
            {/* Two or three dots alone would be taken for a minus. */}
            {isMenu && <span className="hidden border-b-3 border-dotted border-edge @min-[2.5rem]:block" />}
          </span>
          <span className="shrink-0 tabular-nums">{line.amount}</span>
        </p>
      );
    case "total":
      return (
        <p className="flex items-end justify-between gap-3 border-y-2 enlarged:flex-wrap border-dashed border-edge py-1 text-prompt font-bold">
          <span className="min-w-0">{line.name}</span>
          <span className="shrink-0 tabular-nums">{line.amount}</span>
        </p>
      );
    case "point":
      return (
        <p className={classes("flex gap-2", line.isIndented && "pl-6")}>
          <span className="shrink-0 font-bold">{line.mark}</span>
          <span className="min-w-0">{line.text}</span>
        </p>
      );
    case "field":
      // Nothing is put between name and text, so a colon or space has to come with one of them.
      return (
        <p>
          <span className="font-bold">{line.name}</span>
          {line.text}
        </p>
      );
    case "text":
      return <p className={classes(line.isIndented && "pl-6")}>{line.text}</p>;
  }
}
