import type { ReactNode, Ref } from "react";
import { classes } from "@/core/ui";
import { getPictureGrid } from "./pictureGrid";

/** Where things stand on a phone held sideways, and who takes the room that is left. */
const KINDS = {
  /** A tap on one of the answers, or a dock below what is asked, hands them in. */
  choice: {
    asked: "sideways:sticky sideways:bottom-(--dock-foot,0px) sideways:my-auto",
    answers: "grid gap-3 low:gap-2 sideways:row-span-2 sideways:my-auto",
  },
  /** The answers go to a place in what is asked; the dock stands below them. */
  building: {
    asked: "sideways:row-span-2 sideways:mt-0",
    answers: "grid gap-3 sideways:my-auto",
  },
  /** The field ends 12 px above the button. */
  writing: {
    frame: "*:data-dock:pt-0 low:*:data-dock:pt-1",
    asked: "sideways:mt-0",
    answers: "flex flex-1 flex-col sideways:row-span-2 sideways:mb-0",
  },
};

type ExerciseProps = {
  ref?: Ref<HTMLDivElement>;
  kind?: keyof typeof KINDS;
  /** What the answers are about. */
  asked: ReactNode;
  /** The answers to choose from, or the place to write one. */
  children: ReactNode;
  /** Where the answers are the tiles of pictures; `named`: with what they show. */
  pictures?: { count: number; named?: boolean };
  /** An `AnswerDock`, where the answer is handed in by a button of its own. */
  dock?: ReactNode;
};

const FRAME =
  "@container mx-auto flex w-full max-w-3xl flex-1 flex-col gap-3 pt-1 pb-2 md:gap-5 low:gap-2 sideways:grid sideways:max-w-none sideways:gap-x-4 sideways:px-4 sideways:pt-2";

/** What is asked, and the answers to it: below each other, on a phone held sideways side by side. */
export function Exercise({ ref, kind = "choice", asked, children, pictures, dock }: ExerciseProps) {
  const places: { frame?: string; asked: string; answers: string } = KINDS[kind];
  return (
    <div
      ref={ref}
      className={classes(
        FRAME,
        "sideways:grid-rows-[1fr_auto]",
        pictures
          ? "sideways:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]"
          : "sideways:grid-cols-[minmax(0,6fr)_minmax(0,7fr)]",
        places.frame,
      )}
    >
      <div className={classes("mx-4 mt-auto shrink-0 sideways:mx-0", places.asked)}>{asked}</div>
      <div
        data-answers
        className={classes(
          "mx-4 mb-auto sideways:col-start-2 sideways:row-start-1 sideways:mx-0",
          places.answers,
          pictures && getPictureGrid(pictures),
        )}
      >
        {children}
      </div>
      {dock}
    </div>
  );
}

type ReadingExerciseProps = {
  /** Perhaps longer than the screen: then it scrolls by itself. */
  text: ReactNode;
  question: ReactNode;
  /** The answers. */
  children: ReactNode;
};

/** A text, with the question about it and the answers in view below it. */
export function ReadingExercise({ text, question, children }: ReadingExerciseProps) {
  return (
    <div className={classes(FRAME, "low:gap-1! sideways:grid-cols-2 sideways:items-start")}>
      <div className="mx-4 mt-auto shrink-0 sideways:sticky sideways:top-2 sideways:mx-0 sideways:mt-0">
        {text}
      </div>
      <div className="mb-auto grid gap-3 px-4 low:gap-2 sideways:px-0">
        {question}
        <div data-answers>{children}</div>
      </div>
    </div>
  );
}
