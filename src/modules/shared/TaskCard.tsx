import type { ReactNode } from "react";
import { Card, classes, Phrases } from "@/core/ui";

/** More than this is a sentence, which has to fit on the screen together with its answers. */
const SHORT = 16;

const SIZES = {
  short: "text-word low:text-prompt enlarged:text-lead",
  long: "text-prompt low:text-lead",
  alone: "text-word enlarged:text-prompt",
};

type TaskCardProps = {
  /** The listening button, at the top left. */
  speaker?: ReactNode;
  /** At the top right. */
  badge?: ReactNode;
  picture?: ReactNode;
  /** Says in a few words what to do. */
  instruction?: string;
  /** What is asked, unless it is more than words. */
  task?: string;
  /** There is little else on the screen. */
  hasRoom?: boolean;
  /** However short its words are, it may scroll, so that the place to write in is seen with it. */
  givesWay?: boolean;
  children?: ReactNode;
};

/** The white card on which stands what is asked. Where there is little height, its words stand beside the speaker. */
export function TaskCard(props: TaskCardProps) {
  const {
    speaker,
    badge,
    picture,
    instruction,
    task = "",
    hasRoom = false,
    givesWay = false,
    children,
  } = props;
  return (
    <Card
      data-asked={givesWay || task.length > SHORT ? "text" : ""}
      className={classes(
        "answer-glow grid w-full grid-cols-[auto_minmax(0,1fr)_auto] items-center gap-x-3 gap-y-2 text-center low:p-3 enlarged:flow-root",
        hasRoom && "min-h-64 grid-rows-[auto_1fr] md:min-h-80 low:min-h-0",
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
          <Phrases text={instruction} />
        </p>
      )}
      {badge && <div className="col-start-3">{badge}</div>}
      {picture && (
        <div
          className={classes(
            "col-span-full justify-self-center",
            !!speaker && "low:col-span-1 low:col-start-2 low:row-start-1",
          )}
        >
          {picture}
        </div>
      )}
      {task && (
        <h2
          className={classes(
            "phrases col-span-full font-bold",
            !!speaker && !picture && "low:col-span-1 low:text-left",
            SIZES[task.length > SHORT ? "long" : hasRoom ? "alone" : "short"],
          )}
        >
          <Phrases text={task} />
        </h2>
      )}
      {children}
    </Card>
  );
}
