import type { ReactNode } from "react";
import { type Paper, PaperCard } from "@/core/ui";

/** A figure with its name below; a dash while nobody knows it. */
export function FigureTile({ paper, figure, label }: { paper: Paper; figure?: number; label: ReactNode }) {
  return (
    <PaperCard paper={paper} className="px-4 py-3 md:px-6 md:py-4">
      <p className="text-title leading-tight font-bold tabular-nums md:text-[2.75rem]">{figure ?? "–"}</p>
      <p className="text-guide font-bold">{label}</p>
    </PaperCard>
  );
}
