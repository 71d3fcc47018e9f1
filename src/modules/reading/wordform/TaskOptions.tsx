import { classes } from "@/core/ui";
import { ChoiceTile, markChoice, PictureTile } from "@/modules/shared";
import { getOptionText, isRightOption } from "./items";
import type { VisualWordFormTask, VisualWordFormTaskType } from "./types";

/** What the view of every kind of task receives. Places count in the task's own list of options. */
export interface VisualWordFormTypeViewProps<Type extends VisualWordFormTaskType = VisualWordFormTaskType> {
  task: Extract<VisualWordFormTask, { type: Type }>;
  /** Null until one is tapped. */
  selectedIdx: number | null;
  /** Places of the options that the engine has ruled out. They may still be tapped. */
  ruledOut: readonly number[];
  isCantonese: boolean;
  onSelect: (place: number) => void;
}

/** The options of a task, in its own order. Once one of them is tapped, all show what they were. */
export function TaskTiles(props: VisualWordFormTypeViewProps) {
  const { task, selectedIdx, ruledOut, isCantonese, onSelect } = props;
  const chosenId = selectedIdx === null ? null : `${selectedIdx}`;
  return task.options.map((option, place) => {
    const text = getOptionText(option, isCantonese);
    const tile = {
      mark: markChoice({ id: `${place}`, isCorrect: isRightOption(option) }, chosenId),
      ruledOut: ruledOut.includes(place),
      onClick: () => onSelect(place),
    };
    return "imageUrl" in option ? (
      <PictureTile key={place} {...tile} src={option.imageUrl} name={text} />
    ) : (
      <ChoiceTile key={place} {...tile} className="min-h-28 text-[length:inherit]!">
        {text}
      </ChoiceTile>
    );
  });
}

/** `className`: the columns, and the size of the writing. */
export const TaskOptions = ({ className, ...props }: VisualWordFormTypeViewProps & { className: string }) => (
  <div className={classes("grid w-full justify-center gap-3 sideways:gap-1.5", className)}>
    <TaskTiles {...props} />
  </div>
);
