import type { ReactNode } from "react";
import { Card, classes, Phrases } from "@/core/ui";

/** More than this is a sentence, which has to fit on the screen together with its answers. */
const SHORT = 16;

const SIZES = {
  short: "text-word low:text-prompt enlarged:text-lead",
  long: "text-prompt low:text-lead",
  // On the smallest phones a telephone number still fits beside the speaker.
  alone: "text-[min(2.5rem,10.5vw)]/[1.25] enlarged:text-prompt",
};

type TaskCardProps = {
  /** The listening button, at the top left. */
  speaker?: ReactNode;
  /** At the top right. */
  badge?: ReactNode;
  picture?: ReactNode;
  /** Says in a few words what to do. */
  instruction?: string;
  /** What the task is about. Where it is long it scrolls, and the task stays whole below it. */
  passage?: string;
  /** What is asked, unless it is more than words. */
  task?: string;
  /** There is little else on the screen: a picture takes what is left of it. */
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
    passage,
    task = "",
    hasRoom = false,
    givesWay = false,
    children,
  } = props;
  const isLong = !!passage || task.length > SHORT;
  const growsPicture = hasRoom && !!picture;
  const words = classes(
    "phrases col-span-full font-bold",
    !!speaker && !picture && "low:col-span-1 low:col-start-2 low:text-left",
    SIZES[isLong ? "long" : hasRoom && !picture ? "alone" : "short"],
  );
  return (
    <Card
      data-asked={passage ? undefined : givesWay || isLong ? "text" : ""}
      className={classes(
        "answer-glow grid w-full grid-cols-[auto_minmax(0,1fr)_auto] items-center gap-x-3 gap-y-2 text-center low:p-3",
        !growsPicture && "enlarged:flow-root",
        hasRoom && !picture && "min-h-64 grid-rows-[auto_1fr] md:min-h-80 low:min-h-0",
        growsPicture && "max-h-140 flex-1 grid-rows-[auto_1fr] low:grid-rows-[1fr]",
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
            "col-span-full",
            growsPicture ? "relative min-h-28 self-stretch low:min-h-16" : "justify-self-center",
            !!speaker && "low:col-span-1 low:col-start-2 low:row-start-1",
          )}
        >
          {picture}
        </div>
      )}
      {passage && (
        <p data-asked="text" className={classes(words, "enlarged:flow-root")}>
          <Phrases text={passage} />
        </p>
      )}
      {task && (
        <h2 data-asked={passage && ""} className={words}>
          <Phrases text={task} />
        </h2>
      )}
      {children}
    </Card>
  );
}
