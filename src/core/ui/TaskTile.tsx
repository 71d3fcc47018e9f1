/*
 * Draws a task as one large button whose look depends on its state. `STATES` holds the classes and
 * the sign for each state, and `TaskTile` puts them on a single markup. On phones the grid has
 * three columns: icon, text, mark. From `md` on, icon and mark share the first row and the text
 * takes the whole second one.
 */
import { Check, ChevronRight, type LucideIcon, Play } from "lucide-react";
import { classes } from "./classes";
import { PAPERS, type Paper } from "./papers";

/**
 * Only the sign of `done` has a label, so screen readers hear that state; the other two signs are
 * hidden from them. `next` is the one that stands out, with its ledge and greater height.
 */
const STATES = {
  done: {
    tile: "bg-correct-soft text-correct",
    disc: "bg-white/70 text-correct",
    note: "text-correct",
    mark: "size-10 bg-correct text-white",
    sign: <Check aria-label="完成" className="size-6" />,
  },
  next: {
    tile: "min-h-24 bg-brand text-white shadow-ledge active:translate-y-[3px] active:shadow-none md:-my-1.5 md:py-6",
    disc: "bg-white/16 text-white",
    note: "text-brand-soft",
    mark: "size-13 bg-white text-brand",
    sign: <Play aria-hidden className="ml-1 size-6" />,
  },
  later: {
    tile: "bg-white ring-2 ring-inset ring-line",
    disc: "",
    note: "text-muted",
    mark: "size-10 text-edge",
    sign: <ChevronRight aria-hidden className="size-6" />,
  },
} as const;

type TaskTileProps = {
  state: keyof typeof STATES;
  icon: LucideIcon;
  /**
   * Colours the icon's disc only in the state `later`, whose `disc` is empty; the other states
   * bring their own colours.
   */
  paper: Paper;
  title: string;
  note: string;
  onClick: () => void;
};

/** One task of today's plan: a row on phones, a column when several stand side by side. */
export function TaskTile({ state, icon: Icon, paper, title, note, onClick }: TaskTileProps) {
  // One lookup supplies every difference between states, so a new state needs just an entry with
  // all five fields.
  const look = STATES[state];
  return (
    <button
      type="button"
      onClick={onClick}
      className={classes(
        "grid min-h-20 w-full grid-cols-[3rem_1fr_auto] items-center gap-3.5 rounded-tile p-3 text-left transition-[translate,box-shadow] duration-150 ease-calm",
        "md:grid-cols-[1fr_auto] md:grid-rows-[auto_1fr] md:items-start md:gap-x-2 md:gap-y-4 md:p-4.5",
        look.tile,
      )}
    >
      <span
        className={classes("grid size-12 place-items-center rounded-control", look.disc || PAPERS[paper])}
      >
        <Icon aria-hidden className="size-7" />
      </span>
      <span className="min-w-0 md:col-span-full md:row-start-2 md:self-end">
        <span className="block text-[1.375rem] font-bold leading-tight text-balance wrap-anywhere">
          {title}
        </span>
        <span className={classes("phrases block leading-snug", look.note)}>{note}</span>
      </span>
      <span className={classes("grid place-items-center rounded-full", look.mark)}>{look.sign}</span>
    </button>
  );
}
