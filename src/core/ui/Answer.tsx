/*
 * Draws the controls with which a learner answers: the dock, the record button, hints, word tiles
 * and gaps. They keep no state of their own; props such as `recording`, `open` and `used` choose
 * the classes, signs and aria attributes. Other props are spread onto the button, so an attribute
 * written before the spread is a default that the caller can replace, and one written after it is
 * fixed.
 */
import { Check, LoaderCircle, Mic, Square, Volume2 } from "lucide-react";
import type { ComponentProps, ReactNode } from "react";
import { classes } from "./classes";
import { Phrases } from "./Phrases";

/** Holds the answer control at the foot of the screen, so that it never scrolls away. */
export function AnswerDock({ children, className }: { children: ReactNode; className?: string }) {
  // The page can move the dock through two CSS variables. Without `--dock-foot` it sticks to the
  // very bottom; without `--dock-end` its lower padding is 0.875rem or the safe area of the
  // screen, whichever is larger.
  return (
    <div
      data-dock
      className={classes(
        "sticky bottom-[var(--dock-foot,0px)] z-10 mt-auto grid grid-cols-1 justify-items-center gap-2 bg-linear-to-b from-paper/0 to-paper to-[8px] px-4 pt-3 enlarged:pt-1 pb-[var(--dock-end,max(0.875rem,env(safe-area-inset-bottom)))]",
        className,
      )}
    >
      {children}
    </div>
  );
}

/**
 * `children` is left out because the button draws its content from `label` and its state.
 */
type RecordButtonProps = Omit<ComponentProps<"button">, "children"> & {
  recording: boolean;
  /** The recording is being prepared; the button takes no presses meanwhile. */
  busy?: boolean;
  /** The words under the circle, which also name the button: what a press does now. */
  label: string;
};

/**
 * While busy, the button is marked `aria-disabled` and loses its handler instead of being
 * `disabled`, which would take the keyboard focus away from it. A `disabled` from the caller still
 * works and turns the circle grey.
 */
export function RecordButton({
  recording,
  busy = false,
  label,
  className,
  onClick,
  ...rest
}: RecordButtonProps) {
  // Busy goes before recording: with both set, the turning sign shows in the colour of a
  // recording.
  const Sign = busy ? LoaderCircle : recording ? Square : Mic;
  return (
    <button
      type="button"
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
      aria-label={label}
      {...rest}
      onClick={busy ? undefined : onClick}
      className={classes(
        "group inline-grid justify-items-center gap-3.5 rounded-card px-4 pt-2.5 font-bold leading-snug enlarged:grid-cols-[auto_auto] enlarged:items-center enlarged:gap-5",
        className,
      )}
    >
      <span
        className={classes(
          "grid size-record enlarged:size-action place-items-center rounded-full text-white transition-[translate] duration-150 ease-calm group-active:translate-y-[3px] group-disabled:bg-edge",
          recording ? "halo-recording bg-wrong-mark" : "halo-ready bg-brand",
        )}
      >
        <Sign
          aria-hidden
          className={classes(
            recording ? "size-9 enlarged:size-7" : "size-11.5 enlarged:size-8",
            busy && "animate-spin",
          )}
        />
      </span>
      <span className="phrases">
        <Phrases text={label} />
      </span>
    </button>
  );
}

/** Two columns of hints; an odd last one takes the whole row. */
export function HintGrid({ children, className }: { children: ReactNode; className?: string }) {
  return <div className={classes("paired grid gap-2", className)}>{children}</div>;
}

/**
 * `children` is left out because `label` and `hint` make up the content.
 */
type HintButtonProps = Omit<ComponentProps<"button">, "children"> & {
  label: string;
  /** The hint itself, shown in bold once `open`. */
  hint?: string;
  /**
   * Decided by the caller; a press alone doesn't open the hint.
   */
  open?: boolean;
};

/**
 * `aria-expanded` stands after the spread, so it can't differ from what is shown. As the third of
 * three hints in a two-column grid the button spans the row; as the fourth of four it doesn't.
 */
export function HintButton({ label, hint, open = false, className, ...rest }: HintButtonProps) {
  return (
    <button
      type="button"
      {...rest}
      aria-expanded={open}
      className={classes(
        "flex min-h-17 w-full items-center gap-2 rounded-control border-2 px-2.5 py-2 text-left leading-tight transition-colors duration-150 last:odd:col-span-full",
        open ? "border-help-mark bg-help-soft" : "border-line bg-white font-bold",
        className,
      )}
    >
      <span
        className={classes(
          "grid size-8 shrink-0 place-items-center rounded-full",
          open ? "bg-help text-white" : "bg-help-soft text-help",
        )}
      >
        <Volume2 aria-hidden className="size-5" />
      </span>
      <span className="min-w-0">
        {label}
        {open && hint && <strong className="block text-help">{hint}</strong>}
      </span>
    </button>
  );
}

type WordTileProps = ComponentProps<"button"> & { used?: boolean };

/**
 * A used tile stays in its place, greyed and disabled, so the others don't move. A `disabled` from
 * the caller replaces the one that follows from `used`, which then sets only the look.
 */
export function WordTile({ used = false, className, ...rest }: WordTileProps) {
  return (
    <button
      type="button"
      disabled={used}
      {...rest}
      className={classes(
        "min-h-action rounded-control px-5.5 py-2.5 text-prompt font-bold leading-tight transition-colors duration-150",
        used ? "bg-sunk text-muted" : "bg-white ring-2 ring-inset ring-edge active:bg-brand-soft",
        className,
      )}
    />
  );
}

/**
 * The keys are also the states that `Blank` accepts. The shake belongs to the class, so it runs
 * when a gap turns wrong and not again while it stays so.
 */
const BLANKS = {
  open: "border-dashed border-teal bg-brand-soft text-brand",
  right: "border-solid border-correct-mark bg-correct-soft text-correct",
  wrong: "animate-[shake_300ms_var(--ease-calm)] border-solid border-wrong-mark bg-wrong-soft text-wrong",
};

/**
 * `type` is left out because a gap must stay a plain button, which doesn't submit a form around
 * it.
 */
type BlankProps = Omit<ComponentProps<"button">, "type"> & {
  state?: keyof typeof BLANKS;
  /** Names the place while it is empty. */
  label: string;
};

/** A gap in a sentence. A press takes its word out again; without `onClick` it only shows. */
export function Blank({ state = "open", label, className, children, onClick, ...rest }: BlankProps) {
  const look = classes(
    "inline-flex min-h-action min-w-24 items-center justify-center gap-1.5 rounded-control border-3 px-4 text-prompt font-bold",
    BLANKS[state],
    className,
  );
  // The label is there for screen readers only, and only while the gap has no word; an empty
  // string counts as no word. The tick marks a right answer by more than its colour.
  const content = (
    <>
      {state === "right" && <Check aria-hidden className="size-6 stroke-3" />}
      {children || <span className="sr-only">{label}</span>}
    </>
  );
  // The span takes over only look and content; the remaining props have an effect on the button
  // alone.
  if (!onClick) return <span className={look}>{content}</span>;
  return (
    <button type="button" {...rest} onClick={onClick} className={look}>
      {content}
    </button>
  );
}
