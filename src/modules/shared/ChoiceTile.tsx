import { Check, X } from "lucide-react";
import type { ComponentProps } from "react";
import { classes, Phrases } from "@/core/ui";

/**
 * What became of an option: chosen but not judged yet, chosen and right, chosen and wrong, the right one that was missed,
 * or none of these.
 */
export type ChoiceMark = "open" | "chosen" | "right" | "wrong" | "missed" | "other" | "used";

export function markChoice(option: { id: string; isCorrect: boolean }, chosenId: string | null): ChoiceMark {
  if (chosenId === null) return "open";
  if (option.id === chosenId) return option.isCorrect ? "right" : "wrong";
  return option.isCorrect ? "missed" : "other";
}

const LOOKS: Readonly<Record<ChoiceMark, string>> = {
  open: "bg-white ring-2 ring-edge active:bg-brand-soft",
  chosen: "bg-white text-brand ring-4 ring-brand",
  right: "bg-correct-soft text-correct ring-4 ring-correct-mark",
  wrong: "bg-wrong-soft text-wrong ring-4 ring-wrong-mark",
  missed: "bg-white text-correct ring-2 ring-correct-mark",
  other: "bg-white opacity-40 ring-2 ring-line",
  /** One part of an answer that takes several taps. */
  used: "bg-sunk text-muted",
};

type ChoiceTileProps = Omit<ComponentProps<"button">, "type"> & {
  mark?: ChoiceMark;
  /** By the engine, as a help. The learner may still choose it. */
  ruledOut?: boolean;
};

/** An answer in words, or with a picture. Once one of them is chosen, all show what they were. */
export function ChoiceTile({
  mark = "open",
  ruledOut = false,
  className,
  children,
  ...rest
}: ChoiceTileProps) {
  const text = typeof children === "string" ? children : undefined;
  return (
    <button
      disabled={mark !== "open"}
      aria-label={text}
      {...rest}
      type="button"
      className={classes(
        "inline-flex min-h-20 min-w-0 items-center justify-center gap-1.5 rounded-control px-2 py-3 text-center text-prompt leading-tight font-bold text-balance ring-inset transition-[opacity,scale,background-color] duration-200 ease-calm",
        LOOKS[mark],
        ruledOut && mark === "open" && "scale-95 opacity-40 grayscale",
        className,
      )}
    >
      {["chosen", "right", "missed"].includes(mark) && (
        <Check aria-hidden className="size-6 shrink-0 stroke-3" />
      )}
      {mark === "wrong" && <X aria-hidden className="size-6 shrink-0 stroke-3" />}
      {text ? (
        <span className="phrases">
          <Phrases text={text} />
        </span>
      ) : (
        children
      )}
    </button>
  );
}
