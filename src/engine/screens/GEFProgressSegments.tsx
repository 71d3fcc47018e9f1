/*
 * Draws the progress of a session as a row of bars, one for each item. A pure function derives the
 * state of a bar from the results and the current position, and a table turns that state into a
 * colour. The component keeps no state, so the bars follow its props alone.
 */
import { classes } from "@/core/ui";
import type { GEFItemResult } from "../types";

export type GEFSegmentState = "first_pass" | "retry_pass" | "failed" | "current" | "pending";

const COLOURS: Record<GEFSegmentState, string> = {
  first_pass: "bg-correct-mark",
  retry_pass: "bg-teal/70",
  failed: "bg-grey/75",
  current: "bg-teal",
  pending: "bg-edge/25",
};

export function getSegmentState(
  index: number,
  currentIndex: number,
  completedItems: readonly (GEFItemResult | undefined)[],
): GEFSegmentState {
  // A result outranks the position, so the current item takes its final colour as soon as it is
  // judged. With currentIndex 2 and no results at 1 and 2, bar 2 is "current" and bar 1 "pending",
  // though the session has moved past it.
  const result = completedItems[index];
  if (!result) return index === currentIndex ? "current" : "pending";
  if (!result.passed) return "failed";
  return result.firstAttemptPass ? "first_pass" : "retry_pass";
}

type GEFProgressSegmentsProps = {
  totalItems: number;
  currentIndex: number;
  /** Each in its item's place. An item that nobody could judge has none. */
  completedItems: readonly (GEFItemResult | undefined)[];
  isActive: boolean;
};

/** One bar an item, coloured by how the item ended. The counter beside it says the same in figures. */
export function GEFProgressSegments(props: GEFProgressSegmentsProps) {
  const { totalItems, currentIndex, completedItems, isActive } = props;
  if (totalItems === 0) return null;
  return (
    <div aria-hidden className="flex min-w-0 flex-1 gap-[clamp(2px,1%,5px)]">
      {Array.from({ length: totalItems }, (_, index) => {
        const state = getSegmentState(index, currentIndex, completedItems);
        // The index is a sound key because bars are never reordered, and a kept element lets the
        // colour change run as a transition.
        return (
          <span
            key={index}
            data-state={state}
            className={classes(
              "h-3 min-w-0 flex-1 rounded-full transition-[background-color,box-shadow,opacity] duration-500",
              COLOURS[state],
              state === "current" && (isActive ? "ring-3 ring-teal/22" : "opacity-60"),
            )}
          />
        );
      })}
    </div>
  );
}
