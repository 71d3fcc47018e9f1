/*
 * Draws chips, message boxes and level marks from fixed sets of class names, without any state.
 * Badge and Notice both look a meaning up in MEANINGS for its sign and soft colours, and an icon
 * from the caller takes the sign's place. Levels have their own table, which colours LevelBadge
 * and is handed out as plain class names for other elements.
 */
import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { classes } from "./classes";
import { MEANINGS, type Meaning } from "./meanings";
import { PAPERS, type Paper } from "./papers";

/**
 * One of meaning, paper or plain has to be given, so a badge can't lose its colours by oversight.
 */
type BadgeProps = {
  children: ReactNode;
  className?: string;
  /** Replaces the meaning's own sign, such as a clock for what still waits. */
  icon?: LucideIcon;
} & ({ meaning: Meaning } | { paper: Paper } | { plain: true });

export function Badge(props: BadgeProps) {
  const { children, className } = props;
  // Stays undefined for paper and plain badges, which therefore show a sign only when the caller
  // passes an icon.
  const meaning = "meaning" in props ? MEANINGS[props.meaning] : undefined;
  const Sign = props.icon ?? meaning?.sign;
  // A meaning comes first, then a paper; plain ends at the muted grey.
  const look = meaning?.soft ?? ("paper" in props ? PAPERS[props.paper] : "bg-sunk text-muted");
  return (
    <span
      className={classes(
        "inline-flex items-center gap-1.5 whitespace-nowrap rounded-chip px-2.5 py-0.5 text-note font-bold",
        look,
        className,
      )}
    >
      {Sign && <Sign aria-hidden className="size-4 stroke-3" />}
      {children}
    </span>
  );
}

type NoticeProps = {
  meaning: Meaning;
  /** The point in a few bold words; the rest, if any, follows as children. */
  title?: ReactNode;
  children?: ReactNode;
  icon?: LucideIcon;
  className?: string;
};

export function Notice({ meaning, title, children, icon, className }: NoticeProps) {
  const { sign, soft } = MEANINGS[meaning];
  const Sign = icon ?? sign;
  // A fault is an "alert", which screen readers announce at once; as a "status", other meanings
  // wait for a pause.
  return (
    <div
      role={meaning === "wrong" ? "alert" : "status"}
      className={classes(
        "flex items-start gap-3 rounded-control px-4 py-3.5",
        // With the way on below it, it leaves room for what it is about.
        "in-data-dock:enlarged:px-3 in-data-dock:enlarged:py-1.5 in-data-dock:enlarged:text-note in-data-dock:enlarged:leading-tight",
        "in-data-dock:sideways:px-3 in-data-dock:sideways:py-1.5 in-data-dock:sideways:text-note in-data-dock:sideways:leading-tight",
        soft,
        className,
      )}
    >
      <Sign aria-hidden className="mt-0.5 size-6.5 shrink-0" />
      <div className="min-w-0 flex-1">
        {title && <p className="font-bold">{title}</p>}
        {children && <div className="text-ink whitespace-pre-line">{children}</div>}
      </div>
    </div>
  );
}

const LEVELS = {
  1: "bg-level-1 text-white",
  2: "bg-level-2 text-white",
  3: "bg-level-3 text-ink",
  4: "bg-level-4 text-ink",
  5: "bg-level-5 text-white",
} as const;

/**
 * Follows the keys of LEVELS, so it is 1 | 2 | 3 | 4 | 5, and a new entry there widens it.
 */
export type Level = keyof typeof LEVELS;

/** The ground and text colour that mark a level wherever it shows. */
export const levelColours = (level: Level): string => LEVELS[level];

export function LevelBadge({ level, className }: { level: Level; className?: string }) {
  return (
    <span
      className={classes(
        "inline-grid min-h-8 min-w-11 place-items-center rounded-chip px-2.5 font-bold leading-none",
        LEVELS[level],
        className,
      )}
    >
      L{level}
    </span>
  );
}
