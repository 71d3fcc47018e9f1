/*
 * Small styled parts for a one-line bar: a button with icon and label, a select with its own
 * arrow, and a dividing line. They hold no state and pass other props on to the native element.
 */
import { ChevronDown, type LucideIcon } from "lucide-react";
import type { ComponentProps } from "react";
import { classes } from "@/core/ui";

const LOOKS = { plain: "", next: "bg-brand text-white", again: "bg-brand-soft" };

type BarButtonProps = Omit<ComponentProps<"button">, "children"> & {
  icon: LucideIcon;
  label: string;
  /** "next": the one thing to do now; "again": what is done over and over. */
  look?: keyof typeof LOOKS;
};

/**
 * `type` stands before the spread, so a caller may replace it; `className` stands after it, so one
 * that is passed in has no effect.
 */
export function BarButton({ icon: Icon, label, look = "plain", ...rest }: BarButtonProps) {
  return (
    <button
      type="button"
      {...rest}
      className={classes(
        "flex min-h-11 shrink-0 items-center gap-1.5 rounded-chip px-2.5 font-bold whitespace-nowrap text-brand",
        LOOKS[look],
      )}
    >
      <Icon aria-hidden className="size-5 shrink-0" />
      {label}
    </button>
  );
}

/**
 * The native arrow is switched off and an icon drawn over the select. The icon ignores the
 * pointer, so a press on it still opens the list.
 */
export function BarPicker({ label, ...rest }: ComponentProps<"select"> & { label: string }) {
  return (
    <span className="relative shrink-0">
      <select
        aria-label={label}
        {...rest}
        className="min-h-11 field-sizing-content appearance-none rounded-chip border-2 border-edge bg-white pr-8 pl-2.5 font-bold"
      />
      <ChevronDown
        aria-hidden
        className="pointer-events-none absolute inset-y-0 right-2 my-auto size-4.5 text-muted"
      />
    </span>
  );
}

export const BarDivider = () => <span aria-hidden className="h-8 w-px shrink-0 bg-line" />;
