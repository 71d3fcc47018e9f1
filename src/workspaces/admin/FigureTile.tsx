import type { ReactNode } from "react";
import { classes, PAPERS, type Paper } from "@/core/ui";

type FigureTileProps = {
  /** "waiting": the yellow of whatever waits for somebody. */
  paper: Paper | "waiting";
  /** A dash stands in while nobody knows it. */
  figure?: number;
  label: ReactNode;
};

/** A figure with its name below. */
export function FigureTile({ paper, figure, label }: FigureTileProps) {
  const colours = paper === "waiting" ? "bg-almost-soft text-almost" : PAPERS[paper];
  return (
    <div className={classes("lens rounded-card px-4 py-3 md:px-6 md:py-4", colours)}>
      <p className="text-title leading-tight font-bold tabular-nums md:text-[2.75rem]">{figure ?? "–"}</p>
      <p className="text-guide font-bold">{label}</p>
    </div>
  );
}
