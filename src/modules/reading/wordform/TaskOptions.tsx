import { Check, X } from "lucide-react";
import { classes, Phrases } from "@/core/ui";
import { getOptionText, isRightOption } from "./items";
import { getVisualWordFormOptionStyle } from "./optionStyle";
import type { VisualWordFormTask, VisualWordFormTaskType } from "./types";

/** What the view of every kind of task receives. Places count in the task's own list of options. */
export interface VisualWordFormTypeViewProps<Type extends VisualWordFormTaskType = VisualWordFormTaskType> {
  task: Extract<VisualWordFormTask, { type: Type }>;
  selectedIdx: number | null;
  /** Of the option tapped; null until then. */
  isCorrect: boolean | null;
  /** Places of the options that the engine has ruled out. They may still be tapped. */
  ruledOut: readonly number[];
  isCantonese: boolean;
  onSelect: (place: number, isCorrect: boolean) => void;
}

/** Some fonts for writing have small black drawings in place of a few of the pictures. */
const IN_COLOUR = "font-[Apple_Color_Emoji,Segoe_UI_Emoji,Noto_Color_Emoji]";

type TaskOptionsProps = VisualWordFormTypeViewProps & {
  /** Stand above the options' texts. */
  pictures?: readonly string[];
  /** Size of the grid and of the writing. */
  className: string;
};

/** The options of a task, in its own order. Once one of them is tapped, all show what they were. */
export function TaskOptions(props: TaskOptionsProps) {
  const { task, selectedIdx, isCorrect, ruledOut, isCantonese, onSelect, pictures, className } = props;
  const isAnswered = isCorrect !== null;
  return (
    <div
      className={classes(
        "grid w-full justify-center gap-3 sideways:gap-1.5 leading-tight font-bold",
        className,
      )}
    >
      {task.options.map((option, place) => {
        const isSelected = place === selectedIdx;
        const isRight = isRightOption(option);
        return (
          <button
            key={place}
            type="button"
            disabled={isAnswered}
            onClick={() => onSelect(place, isRight)}
            className={classes(
              "relative grid min-h-28 min-w-0 place-content-center justify-items-center rounded-tile px-1 py-5 sideways:px-0",
              getVisualWordFormOptionStyle(isSelected, isRight, isAnswered),
              !isAnswered && ruledOut.includes(place) && "scale-95 opacity-40 grayscale",
            )}
          >
            {pictures && (
              <span aria-hidden className={classes("text-[3.5rem]", IN_COLOUR)}>
                {pictures[place]}
              </span>
            )}
            <span className="phrases">
              <Phrases text={getOptionText(option, isCantonese)} />
            </span>
            {isSelected && isAnswered && <Mark isRight={isCorrect} />}
          </button>
        );
      })}
    </div>
  );
}

function Mark({ isRight }: { isRight: boolean }) {
  const Sign = isRight ? Check : X;
  return (
    <Sign
      aria-hidden
      className={classes(
        "absolute bottom-0.5 size-7 stroke-4",
        isRight ? "text-correct-mark" : "text-wrong-mark",
      )}
      style={{ animation: "pop-in 0.5s" }}
    />
  );
}
