import type { LucideIcon } from "lucide-react";
import type { ComponentProps, ReactNode } from "react";
import { classes } from "./classes";
import { PAPERS, type Paper } from "./papers";

/** White card. Never put one inside another: use `bg-paper rounded-control` there. */
export function Card({ className, ...rest }: ComponentProps<"section">) {
  return <section {...rest} className={classes("rounded-card bg-white p-4 shadow-card md:p-7", className)} />;
}

type PaperCardProps = { paper: Paper; className?: string; children: ReactNode; onClick?: () => void };

/** Coloured paper with the two pale discs of the mark; with `onClick` the whole card is a button. */
export function PaperCard({ paper, className, children, onClick }: PaperCardProps) {
  const look = classes("lens rounded-card", PAPERS[paper], className);
  if (!onClick) return <div className={look}>{children}</div>;
  return (
    <button
      type="button"
      onClick={onClick}
      className={classes(look, "text-left transition-transform duration-150 ease-calm active:scale-[0.98]")}
    >
      {children}
    </button>
  );
}

type ModuleCardProps = {
  paper: Paper;
  icon: LucideIcon;
  title: string;
  note?: string;
  badge?: ReactNode;
  onClick: () => void;
};

/** The way into an area or a training: two columns of them on phones, four when wide. */
export function ModuleCard({ paper, icon: Icon, title, note, badge, onClick }: ModuleCardProps) {
  return (
    <PaperCard
      paper={paper}
      onClick={onClick}
      className="flex min-h-33 w-full flex-col items-start gap-0.5 rounded-tile bg-gradient-to-br p-4 md:min-h-38 md:p-5"
    >
      <span className="mb-auto flex w-full flex-wrap items-start justify-between gap-y-1 pb-3">
        <Icon aria-hidden className="size-9" />
        {badge}
      </span>
      <span className="text-[1.375rem] font-bold leading-tight md:text-lead">{title}</span>
      {note && <span className="leading-snug">{note}</span>}
    </PaperCard>
  );
}

type FigureCardProps = {
  paper: Paper;
  icon?: LucideIcon;
  figure: ReactNode;
  label: string;
  className?: string;
};

/** One large figure with its name beside it, at the head of a guide's page. */
export function FigureCard({ paper, icon: Icon, figure, label, className }: FigureCardProps) {
  return (
    <PaperCard
      paper={paper}
      className={classes("flex items-center gap-3.5 p-5 md:px-6 md:py-6.5", className)}
    >
      {Icon && <Icon aria-hidden className="size-7.5 shrink-0" />}
      <span className="text-[2.5rem] font-bold leading-none tabular-nums md:text-[3rem]">{figure}</span>
      <span className="font-bold leading-snug">{label}</span>
    </PaperCard>
  );
}
