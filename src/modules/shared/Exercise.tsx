import type { ReactNode } from "react";
import { classes } from "@/core/ui";
import { getPictureGrid } from "./pictureGrid";

type ExerciseProps = {
  /** What the answers are about: a card, or a sheet to read. */
  asked: ReactNode;
  /** The answers to choose from. */
  children: ReactNode;
  /** Where the answers are the tiles of pictures; `named`: with what they show. */
  pictures?: { count: number; named?: boolean };
  /** What is asked may be longer than the screen. */
  isLong?: boolean;
  /** An `AnswerDock`, where the answer is handed in by a button of its own. */
  dock?: ReactNode;
};

/** What is asked, and the answers to it: below each other, on a phone held sideways side by side. */
export function Exercise({ asked, children, pictures, isLong = false, dock }: ExerciseProps) {
  return (
    <div
      className={classes(
        "@container mx-auto flex w-full max-w-3xl flex-1 flex-col gap-3 low:gap-2 pt-1 pb-2 md:gap-5 sideways:grid sideways:max-w-none sideways:grid-rows-[1fr_auto] sideways:gap-0 sideways:pt-2",
        pictures ? "sideways:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]" : "sideways:grid-cols-2",
      )}
    >
      <div
        className={classes(
          "mt-auto shrink-0 px-4 sideways:pr-0",
          isLong ? "sideways:mt-0" : "sideways:my-auto",
        )}
      >
        {asked}
      </div>
      {/* Beside a long text the answers stay in view, however far it is scrolled. */}
      <div
        data-answers
        className={classes(
          "mx-4 mb-auto sideways:sticky sideways:top-2 sideways:col-start-2 sideways:row-span-2 sideways:row-start-1",
          pictures ? getPictureGrid(pictures) : "grid gap-3",
          !isLong && "sideways:my-auto",
        )}
      >
        {children}
      </div>
      {dock}
    </div>
  );
}
