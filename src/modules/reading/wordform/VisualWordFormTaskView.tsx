/*
 * Joins the engine's current item to the task it was built from and shows that task with the view
 * for its type. The item's id finds the task; option ids, made of the task's id and the option's
 * place, then translate both ways between the engine's options and the places that the views work
 * with. Text that is only to be heard goes to the automatic speech, with the delay and rate below.
 */
import type { ComponentType } from "react";
import type { GEFAwaitingInputProps } from "@/engine";
import { useAutoSpeech, useChoice, usePromptVoice } from "@/modules/shared";
import { getHeardText, getItemId, getOptionId } from "./items";
import type { VisualWordFormTypeViewProps } from "./TaskOptions";
import type { VisualWordFormTask } from "./types";
import { TYPE_VIEWS } from "./typeViews";

type VisualWordFormTaskViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
> & { rawTasks: readonly VisualWordFormTask[] };

const SPEECH_DELAY_MS = 400;
const SPEECH_RATE = 1;

/** One task, by the view of its kind. Shown anew for every attempt. */
export function VisualWordFormTaskView({ rawTasks, ...answer }: VisualWordFormTaskViewProps) {
  const task = rawTasks.find((one) => getItemId(one) === answer.item.id);
  return task ? <TaskView task={task} answer={answer} /> : null;
}

type TaskViewProps = { task: VisualWordFormTask; answer: Omit<VisualWordFormTaskViewProps, "rawTasks"> };

function TaskView({ task, answer }: TaskViewProps) {
  const { item, isCantonese, eliminatedOptionIds } = answer;
  const { chosenId, choose } = useChoice(answer);
  const { say } = usePromptVoice(isCantonese);
  useAutoSpeech(say, getHeardText(task, isCantonese), SPEECH_RATE, SPEECH_DELAY_MS);

  const places = task.options.map((_, place) => place);
  // With ?? and not ||, since place 0 is a choice too and must not turn into null.
  const selectedIdx = places.find((place) => getOptionId(task, place) === chosenId) ?? null;
  const select = (place: number) => {
    // A room mixes the item's options, but never those shown here.
    const option = item.options?.find(({ id }) => id === getOptionId(task, place));
    if (option) choose(option);
  };

  // TypeScript can't follow that the view looked up by task.type takes this very task, hence the
  // cast.
  const TypeView = TYPE_VIEWS[task.type] as ComponentType<VisualWordFormTypeViewProps>;
  return (
    <TypeView
      task={task}
      selectedIdx={selectedIdx}
      ruledOut={places.filter((place) => eliminatedOptionIds.includes(getOptionId(task, place)))}
      isCantonese={isCantonese}
      onSelect={select}
    />
  );
}
