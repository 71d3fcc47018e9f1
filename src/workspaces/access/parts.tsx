/*
 * Small display pieces for the access center: a date text, a status badge, a card with one number,
 * a titled panel and the line for an empty list. They hold no state and show what they are given;
 * the badge takes its colours from roles.ts.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { Card, classes, PaperCard } from "@/core/ui";
import { accessStatusBadgeClass } from "./roles";

/**
 * Made once, as building a formatter costs far more than using it. No time zone is given, so times
 * appear in that of the device.
 */
const DATE_TIME = new Intl.DateTimeFormat("zh-CN", {
  year: "numeric",
  month: "2-digit",
  day: "2-digit",
  hour: "2-digit",
  minute: "2-digit",
});

/**
 * Null and the empty text both give "-".
 */
export function formatAccessDateTime(time: string | null): string {
  if (!time) return "-";
  // For a text that is no date, new Date gives an invalid date without throwing; format is what
  // throws then, and the text is shown as it came.
  try {
    return DATE_TIME.format(new Date(time));
  } catch {
    return time;
  }
}

/**
 * The text is both what is shown and the key to the colours, so it must be the stored status, such
 * as "active". A translated word would get the neutral colours.
 */
export function AccessStatusBadge({ children }: { children: string }) {
  return (
    <span
      className={classes(
        "inline-block whitespace-nowrap rounded-chip px-2 text-note font-bold",
        accessStatusBadgeClass(children),
      )}
    >
      {children || "-"}
    </span>
  );
}

type AccessStatCardProps = { icon: LucideIcon; label: string; value: number; hint: string };

/**
 * The icon is renamed to a capital letter because JSX takes a lower-case tag for an HTML element.
 */
export function AccessStatCard({ icon: Icon, label, value, hint }: AccessStatCardProps) {
  return (
    <PaperCard paper="teal" className="grid max-w-sm gap-1 p-6">
      <p className="flex items-center gap-2.5 font-bold">
        <Icon aria-hidden className="size-7" />
        {label}
      </p>
      <p className="text-[3rem] font-bold leading-tight tabular-nums">{value}</p>
      <p className="text-note">{hint}</p>
    </PaperCard>
  );
}

type PanelProps = {
  icon: LucideIcon;
  title: string;
  /**
   * Without a note the paragraph is left out altogether, so no gap remains under the heading.
   */
  note?: string;
  /** Beside the heading. */
  tools?: ReactNode;
  children: ReactNode;
  /**
   * Added to the panel's own classes, for its place in the surrounding layout.
   */
  className?: string;
};

/** A card with a heading and one line on what it is for. */
export function Panel({ icon: Icon, title, note, tools, children, className }: PanelProps) {
  // min-w-0 lets the panel become narrower than its content inside a grid; without it, a wide
  // child would push the layout apart.
  return (
    <Card className={classes("grid min-w-0 content-start gap-4", className)}>
      <header className="flex flex-wrap items-center justify-between gap-4">
        <div className="min-w-0">
          <h2 className="flex items-center gap-2.5 text-lead">
            <Icon aria-hidden className="size-7 shrink-0 text-brand" />
            {title}
          </h2>
          {note && <p className="text-muted">{note}</p>}
        </div>
        {tools}
      </header>
      {children}
    </Card>
  );
}

/** What an empty list says. */
export const Nothing = ({ children }: { children: string }) => (
  <p className="py-6 text-center text-muted">{children}</p>
);
