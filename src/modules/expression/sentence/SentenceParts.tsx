import { RotateCcw } from "lucide-react";
import type { ReactNode } from "react";
import { AnswerDock, Button, classes, Notice, Phrases, WordTile } from "@/core/ui";
import { SpeakButton } from "@/engine";

export type Verdict = "right" | "wrong";

/** What stands between the session's bar and the answer controls. */
export const SentencePanel = ({ children }: { children: ReactNode }) => (
  <div className="beside-dock mx-auto flex w-full max-w-3xl flex-1 flex-col items-center justify-center-safe gap-3 px-4 py-1 md:gap-5">
    {children}
  </div>
);

type SteadyProps = { className: string; full: ReactNode; children: ReactNode };

/**
 * Has from the start the room that it needs when full: nothing below moves away under a finger. A low screen has none
 * to spare.
 */
const Steady = ({ className, full, children }: SteadyProps) => (
  <div className="col-span-full grid w-full *:col-start-1 *:row-start-1">
    <div aria-hidden className={classes("invisible low:hidden", className)}>
      {full}
    </div>
    <div className={className}>{children}</div>
  </div>
);

type WordTilesProps = {
  words: readonly string[];
  /** Of which some are in the sentence already. */
  allWords: readonly string[];
  onChoose: (place: number) => void;
};

export const WordTiles = ({ words, allWords, onChoose }: WordTilesProps) => {
  const show = (list: readonly string[]) =>
    list.map((word, place) => (
      <WordTile
        key={word + place}
        className="px-4.5 low:min-h-touch low:py-1 sideways:px-3.5"
        onClick={() => onChoose(place)}
      >
        {word}
      </WordTile>
    ));
  return (
    <Steady
      className="flex flex-wrap content-start justify-center gap-2.5 sideways:gap-1.5"
      full={show(allWords)}
    >
      {show(words)}
    </Steady>
  );
};

const STRIPS = {
  open: "border-dashed border-teal bg-brand-soft",
  right: "border-correct-mark bg-correct-soft",
  wrong: "animate-[shake_300ms_var(--ease-calm)] border-wrong-mark bg-wrong-soft",
};

type SentenceStripProps = {
  words: readonly string[];
  /** A sentence of the usual length. */
  fullSentence: readonly string[];
  /** Stands there until a word is chosen. */
  invitation: string;
  verdict?: Verdict;
  onTakeOut: (place: number) => void;
};

/** The sentence as it grows. A press takes its word out again. */
export function SentenceStrip(props: SentenceStripProps) {
  const { words, fullSentence, invitation, verdict, onTakeOut } = props;
  const show = (list: readonly string[]) =>
    list.map((word, place) => (
      <button
        key={word + place}
        type="button"
        disabled={!!verdict}
        onClick={() => onTakeOut(place)}
        className="min-h-touch rounded-control bg-white px-3.5 text-prompt font-bold leading-tight shadow-card"
      >
        {word}
      </button>
    ));
  return (
    <Steady
      className={classes(
        "flex min-h-20 low:min-h-17 flex-wrap place-content-center items-center gap-1.5 rounded-card border-3 p-2",
        STRIPS[verdict ?? "open"],
      )}
      full={show(fullSentence)}
    >
      {words.length === 0 && (
        <p className="phrases px-2 text-center text-muted">
          <Phrases text={invitation} />
        </p>
      )}
      {show(words)}
    </Steady>
  );
}

type LabelledBoxProps = { label: string; children: ReactNode; speech?: { text: string; lang: string } };

/** A few words under a small heading, with a speaker for those who would rather hear them. */
export function LabelledBox({ label, children, speech }: LabelledBoxProps) {
  return (
    <section className="col-span-full flex w-full items-center gap-2 rounded-control bg-help-soft py-2.5 pr-2 pl-4 text-left low:py-1">
      <div className="min-w-0 flex-1">
        <h2 className="text-note text-help">{label}</h2>
        {children}
      </div>
      {speech && <SpeakButton {...speech} rate={0.8} label={label} className="bg-white" />}
    </section>
  );
}

type ArrangementDockProps = {
  verdict?: Verdict;
  /** Says that the arrangement is wrong, and then what to do. */
  wrong: string;
  inCloudRoom: boolean;
  reset: string;
  onReset: () => void;
  children?: ReactNode;
};

/** After a verdict there is nothing left to change: the session moves on, in a cloud room when its guide does. */
export function ArrangementDock(props: ArrangementDockProps) {
  const { verdict, wrong, inCloudRoom, reset, onReset, children } = props;
  return (
    <AnswerDock className="low:pt-1 sideways:px-0">
      {verdict === "wrong" && <Notice meaning="wrong" title={inCloudRoom ? wrong.split("，")[0] : wrong} />}
      {!verdict && (
        <div className="flex w-full max-w-md flex-wrap justify-center gap-3 *:whitespace-nowrap enlarged:*:grow sideways:*:grow low:*:min-h-touch low:*:py-1">
          <Button look="quiet" icon={RotateCcw} onClick={onReset}>
            {reset}
          </Button>
          {children}
        </div>
      )}
    </AnswerDock>
  );
}
