import { LoaderCircle, type LucideIcon } from "lucide-react";
import type { ComponentProps } from "react";
import { classes } from "./classes";

const LOOKS = {
  /** The one next step of a screen. */
  primary: "bg-brand text-white shadow-ledge active:translate-y-[3px] active:shadow-none",
  quiet: "bg-white text-brand ring-2 ring-inset ring-edge active:bg-brand-soft",
  /** A step that is done, and may be done again. */
  soft: "bg-brand-soft text-brand active:opacity-80",
  /** Deletes or rejects; always behind a question. */
  danger: "bg-wrong text-white active:opacity-90",
};

const SIZES = {
  learner:
    "min-h-action rounded-control px-7 py-3 text-lead enlarged:px-4 enlarged:text-base enlarged:leading-tight",
  /** For learners too, where several stand side by side or the step is a small one. */
  compact: "min-h-touch rounded-control px-4 py-2 text-base",
  guide: "min-h-12 rounded-[0.875rem] px-5 py-2 text-guide",
};

export type ButtonProps = ComponentProps<"button"> & {
  look?: keyof typeof LOOKS;
  size?: keyof typeof SIZES;
  icon?: LucideIcon;
  /** Shows a spinner and takes no presses, without changing the button's width. */
  busy?: boolean;
  wide?: boolean;
};

export function Button({
  look = "primary",
  size = "learner",
  icon: Icon,
  busy = false,
  wide = false,
  className,
  children,
  onClick,
  type = "button",
  ...rest
}: ButtonProps) {
  return (
    <button
      {...rest}
      type={type}
      aria-busy={busy || undefined}
      // Not "disabled": that would drop the keyboard focus in the middle of an action.
      aria-disabled={busy || undefined}
      onClick={busy ? (event) => event.preventDefault() : onClick}
      className={classes(
        "inline-flex items-center justify-center gap-2.5 text-center text-balance font-bold leading-tight transition-[translate,box-shadow,background-color] duration-150 ease-calm",
        "disabled:bg-sunk disabled:text-muted disabled:shadow-none disabled:ring-0 disabled:translate-y-0",
        LOOKS[look],
        SIZES[size],
        wide && "w-full",
        className,
      )}
    >
      {Icon && !busy && <Icon aria-hidden className="size-[1.25em] shrink-0" />}
      {Icon && busy && <LoaderCircle aria-hidden className="size-[1.25em] shrink-0 animate-spin" />}
      <span className="relative">
        {!Icon && busy && (
          <LoaderCircle
            aria-hidden
            className="absolute top-0 right-full bottom-0 my-auto mr-[0.1em] size-[0.85em] animate-spin"
          />
        )}
        {children}
      </span>
    </button>
  );
}

export type IconButtonProps = Omit<ComponentProps<"button">, "children" | "aria-label"> & {
  icon: LucideIcon;
  /** What the button does, for those who can't see the icon. */
  label: string;
  filled?: boolean;
};

export function IconButton({ icon: Icon, label, filled = false, className, ...rest }: IconButtonProps) {
  return (
    <button
      type="button"
      {...rest}
      aria-label={label}
      className={classes(
        "inline-grid size-touch shrink-0 place-items-center rounded-control text-brand transition-colors duration-150 hover:bg-brand-soft disabled:text-edge",
        filled && "bg-brand-soft",
        className,
      )}
    >
      <Icon aria-hidden className="size-7" />
    </button>
  );
}
