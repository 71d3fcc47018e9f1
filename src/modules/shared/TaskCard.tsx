import type { ReactNode } from "react";
import { Card, classes, Phrases } from "@/core/ui";

/** More than this is a sentence, which has to fit on the screen together with its answers. */
const SHORT = 10;

type TaskCardProps = {
  /** The listening button, at the top left. */
  speaker?: ReactNode;
  /** At the top right. */
  badge?: ReactNode;
  /** Says in a few words what to do. */
  instruction?: string;
  /** What is asked. */
  task: string;
  children?: ReactNode;
  className?: string;
};

/** The white card on which stands what is asked. Where there is little height, its words stand beside the speaker. */
export function TaskCard({ speaker, badge, instruction, task, children, className }: TaskCardProps) {
  return (
    <Card
      data-asked
      className={classes(
        "answer-glow grid w-full grid-cols-[auto_minmax(0,1fr)_auto] items-center gap-x-3 gap-y-2 text-center low:p-3 enlarged:flow-root",
        className,
      )}
    >
      {speaker && <div className="enlarged:float-left enlarged:mr-2">{speaker}</div>}
      {instruction && (
        <p
          className={classes(
            "phrases leading-snug text-muted",
            speaker ? "text-left low:hidden" : "col-span-full",
          )}
        >
          {instruction}
        </p>
      )}
      {badge && <div className="col-start-3">{badge}</div>}
      <h2
        className={classes(
          "phrases col-span-full font-bold",
          !!speaker && "low:col-span-1 low:text-left",
          task.length > SHORT ? "text-prompt low:text-lead" : "text-word low:text-prompt",
        )}
      >
        <Phrases text={task} />
      </h2>
      {children}
    </Card>
  );
}
