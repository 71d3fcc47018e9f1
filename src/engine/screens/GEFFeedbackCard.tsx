/*
 * Shows the feedback after an answer: headline, details, a model sentence or the right answer, and
 * the buttons to go on. The last directive is reduced to an outcome, which together with the retry
 * state decides what appears and whether the item counts as closed. A timing hook fades the card
 * in and, after a pass, fades it out and calls onDone without a tap. The buttons call the same
 * onDone, with true when the learner gives up a retry that is still open.
 */
import { RotateCcw } from "lucide-react";
import { useEffect, useId, useRef, useState } from "react";
import { Button, classes, Phrases } from "@/core/ui";
import type { PerCharScore } from "@/speech";
import { isEndingAction, isPassAction } from "../rules/directive";
import type { GEFDirective, GEFFeedbackConfig, GEFFeedbackVisual, GEFItem } from "../types";
import { CELEBRATION_EMOJI, CELEBRATION_PALETTES, ENCOURAGEMENT_EMOJI, pick } from "./celebrations";
import { GEFSuccessBurst } from "./GEFSuccessBurst";
import { RightAnswer } from "./RightAnswer";
import { scoreBand } from "./scoreBands";
import "./effects.css";

/**
 * Matches the duration-300 class on the card, so that the fade has ended when the card moves on.
 */
const FADE_MS = 300;

type Outcome = "pass" | "ended" | "not_passed" | "none";

/**
 * Pass is tested before ending, so an action that both helpers accept reads as a pass. No
 * directive means that the card does not answer an attempt.
 */
function readOutcome(directive: GEFDirective | null): Outcome {
  if (!directive) return "none";
  if (isPassAction(directive.action)) return "pass";
  return isEndingAction(directive.action) ? "ended" : "not_passed";
}

const HEADLINES: Record<Outcome, string> = {
  pass: "text-title text-correct enlarged:text-lead",
  not_passed: "text-prompt text-muted enlarged:text-lead",
  ended: "text-prompt enlarged:text-lead",
  // The answer to a cry for help is long, and its number is to be seen at once.
  none: "text-lead enlarged:text-base",
};

type GEFFeedbackCardProps = {
  config: GEFFeedbackConfig;
  /**
   * Called without an argument for the main button and the timed exit, and with true for leaving
   * an item that could still be retried.
   */
  onDone: (skip?: boolean) => void;
  /** The card is about to leave by itself. */
  onLeave?: () => void;
  /**
   * When false, more than movement goes: the burst, the background layer and the whole Details
   * block are left out, and the headline falls back to plain text size.
   */
  animationEnabled: boolean;
  lastDirective: GEFDirective | null;
  isCantonese: boolean;
  /** The item is still open for another attempt. */
  retryPending: boolean;
  /** In a cloud room the guide leads on to the next item; the learner comes back to this one. */
  staysOnItem?: boolean;
  /** Its right answer is shown when it closes unpassed. */
  item?: GEFItem;
};

/** Says how the answer went and how to go on. Only a pass moves on by itself. */
export function GEFFeedbackCard(props: GEFFeedbackCardProps) {
  const { config, onDone, animationEnabled, lastDirective, isCantonese, retryPending, item } = props;
  const { staysOnItem = false } = props;
  // The outcome alone does not tell whether the item is closed. With not_passed, no retry pending
  // and staysOnItem false, the item is closed and Details is given ended; with a retry pending, it
  // stays not_passed and the model sentence may show.
  const outcome = readOutcome(lastDirective);
  const passed = outcome === "pass";
  // Its time may have run out, too.
  const isClosed = outcome === "ended" || (outcome === "not_passed" && !retryPending && !staysOnItem);
  // Only the timed exit runs onLeave, and it does so before onDone; the buttons call onDone
  // directly.
  const shown = useCardTiming(config, passed, () => {
    props.onLeave?.();
    onDone();
  });
  // Falls back to the standard text when no Traditional Chinese version is given.
  const headline = (isCantonese && config.textZhHant) || config.text;
  // Links the headline to the main button, which names it as its description.
  const headlineId = useId();
  return (
    <>
      {animationEnabled && <GEFSuccessBurst type={config.visual} />}
      <section
        data-asked
        className={classes(
          "relative isolate m-auto grid w-[calc(100%---spacing(8))] max-w-xl justify-items-center gap-5 rounded-card bg-white px-5 pt-8 pb-5 text-center shadow-card enlarged:px-3 enlarged:pt-3 md:px-9 md:pb-8",
          animationEnabled && "transition-[opacity,scale] duration-300 ease-calm",
          !shown && "scale-90 opacity-0",
        )}
      >
        {animationEnabled && <GEFFeedbackEffect type={config.visual} />}
        <div role="status">
          <h2
            id={headlineId}
            className={classes(
              "phrases enlarged:leading-tight",
              animationEnabled ? HEADLINES[outcome] : "text-base",
            )}
          >
            <Phrases text={headline} />
          </h2>
        </div>
        {animationEnabled && (
          <Details config={config} outcome={isClosed ? "ended" : outcome} isCantonese={isCantonese} />
        )}
        {config.modelSentence && !isClosed && (
          <div className="w-full rounded-control bg-help-soft px-4 py-3 text-left">
            <h3 className="text-note text-help">{isCantonese ? "參考句子" : "参考句子"}</h3>
            <p className="phrases text-lead font-bold">
              <Phrases text={config.modelSentence} />
            </p>
          </div>
        )}
        {item && isClosed && (
          <RightAnswer item={item} isNamed={lastDirective?.action === "skip_with_model"} />
        )}
        <GEFFeedbackActions
          needsRetry={retryPending}
          staysOnItem={staysOnItem}
          isCantonese={isCantonese}
          headlineId={headlineId}
          onDone={onDone}
        />
      </section>
    </>
  );
}

/** Fades the card in; after a pass, out again and on to the next item. */
function useCardTiming(config: GEFFeedbackConfig, passed: boolean, onDone: () => void) {
  // Starts hidden so that the first paint is small and transparent, which gives the transition a
  // state to begin from.
  const [shown, setShown] = useState(false);
  // Holds the newest callback for the timer. The caller passes a new function on each render, and
  // making it a dependency would restart the countdown every time.
  const latestOnDone = useRef(onDone);
  // Has no dependency list on purpose, since it must run after each render to keep the ref
  // current.
  useEffect(() => {
    latestOnDone.current = onDone;
  });
  useEffect(() => {
    // Waits for a frame before showing the card, so that the hidden state is in place first.
    const frame = requestAnimationFrame(() => setShown(true));
    const timers: ReturnType<typeof setTimeout>[] = [];
    // A duration of 0 turns the timed exit off even after a pass, leaving the button as the way
    // on.
    if (passed && config.durationMs > 0) {
      // With a duration of 2000 ms the card begins to fade at 2000 and onDone runs at 2300.
      timers.push(
        setTimeout(() => setShown(false), config.durationMs),
        setTimeout(() => latestOnDone.current(), config.durationMs + FADE_MS),
      );
    }
    // Runs on unmount and whenever config or passed changes, so a button pressed early cannot be
    // followed by a second onDone once the card is gone. A new config object restarts the
    // countdown even if its contents are equal.
    return () => {
      cancelAnimationFrame(frame);
      timers.forEach(clearTimeout);
    };
  }, [config, passed]);
  return shown;
}

type DetailsProps = { config: GEFFeedbackConfig; outcome: Outcome; isCantonese: boolean };

/**
 * Gets the adjusted outcome, so a closed item arrives as ended and shows no encouragement emoji.
 * Character scores take the place of the error hint, and after a pass neither they nor the hint
 * appear if scores exist.
 */
function Details({ config, outcome, isCantonese }: DetailsProps) {
  const { errorType, errorHint, errorHintZhHant, perCharScores = [] } = config;
  // Picked in the state initialiser so that the emoji stays the same through re-renders.
  const [encouragement] = useState(() => pick(ENCOURAGEMENT_EMOJI, Math.random));
  // An accent is coloured like a correct answer, even when the outcome is not a pass.
  const good = outcome === "pass" || errorType === "correct" || errorType === "dialect_accent";
  return (
    <>
      {errorHint && perCharScores.length === 0 && (
        <p
          className={classes("phrases font-bold enlarged:leading-tight", good ? "text-correct" : "text-info")}
        >
          <Phrases text={(isCantonese && errorHintZhHant) || errorHint} />
        </p>
      )}
      {outcome !== "pass" && perCharScores.length > 0 && <CharacterScores scores={perCharScores} />}
      {outcome === "pass" && <PassRing />}
      {outcome === "not_passed" && (
        <span
          aria-hidden
          className="text-[min(3.5rem,56px)] leading-tight"
          style={{ animation: "shake 0.5s" }}
        >
          {encouragement}
        </span>
      )}
    </>
  );
}

/** The word as it was said: each character with the colour and length of its score. */
function CharacterScores({ scores }: { scores: readonly PerCharScore[] }) {
  return (
    <div className="flex flex-wrap justify-center gap-x-5.5 gap-y-2">
      {scores.map(({ char, score }, index) => {
        // One band supplies both the text colour and the bar, so the two cannot disagree about a
        // score.
        const band = scoreBand(score);
        return (
          <span key={index} className={classes("text-[3.5rem] font-bold leading-tight", band.text)}>
            {char}
            <span className={classes("mx-auto mt-2 block h-2.5 rounded-full", band.bar)} />
          </span>
        );
      })}
    </div>
  );
}

function PassRing() {
  // Palette and emoji are drawn once per mount; a new draw on re-render would change the ring
  // while it is animating.
  const [{ palette, emoji }] = useState(() => ({
    palette: pick(CELEBRATION_PALETTES, Math.random),
    emoji: pick(CELEBRATION_EMOJI, Math.random),
  }));
  return (
    <span aria-hidden className="relative grid size-28 place-items-center">
      {palette.map((colour, index) => {
        // Dots stand 30 degrees apart, starting at the right and going clockwise, so twelve
        // complete the circle. Index 3 is at 90 degrees, which puts its centre at 50% from the
        // left and 92% from the top.
        const angle = (index * 30 * Math.PI) / 180;
        // Sizes alternate between 10 and 7 px. Half the size is subtracted from each position, so
        // that the dot's centre and not its corner lies on the ring.
        const size = index % 2 === 0 ? 10 : 7;
        return (
          <span
            key={index}
            className="absolute rounded-full"
            style={{
              width: size,
              height: size,
              left: `calc(${50 + 42 * Math.cos(angle)}% - ${size / 2}px)`,
              top: `calc(${50 + 42 * Math.sin(angle)}% - ${size / 2}px)`,
              background: colour,
              animation: `dot-flare 1s ${index * 0.04}s both`,
            }}
          />
        );
      })}
      <span className="text-[min(3.125rem,50px)] leading-none" style={{ animation: "pop-in 0.5s" }}>
        {emoji}
      </span>
    </span>
  );
}

/**
 * Partial, because a visual without an entry here gets no background layer. Entries without an
 * animation are still tints.
 */
const EFFECTS: Partial<Record<GEFFeedbackVisual, { className: string; animation?: string }>> = {
  success_burst: { className: "feedback-halo", animation: "halo 1.2s both" },
  success_gentle: { className: "feedback-halo", animation: "halo 1.5s both" },
  model_show: { className: "bg-linear-to-b from-info-soft to-transparent" },
  skip_neutral: { className: "bg-linear-to-b from-sunk/40 to-transparent" },
  rest_suggest: { className: "bg-linear-to-b from-sunk/60 to-transparent" },
};

/** The layer behind the card's content. */
export function GEFFeedbackEffect({ type }: { type: GEFFeedbackVisual }) {
  // The layer sits at a negative z-index; the card's isolate class keeps it above the card's own
  // white background and below the content.
  const effect = EFFECTS[type];
  if (!effect) return null;
  return (
    <span
      aria-hidden
      className={classes("pointer-events-none absolute inset-0 -z-10 rounded-card", effect.className)}
      style={{ animation: effect.animation }}
    />
  );
}

/**
 * Here needsRetry decides between two buttons and one, while staysOnItem changes only the wording
 * of the button that leads on.
 */
type GEFFeedbackActionsProps = {
  needsRetry: boolean;
  staysOnItem?: boolean;
  isCantonese: boolean;
  /** Read aloud with the next step, which takes the focus. */
  headlineId?: string;
  onDone: (skip?: boolean) => void;
};

/**
 * With a retry open, the main button calls onDone() to try again and the quiet one calls
 * onDone(true) to move on. Without one, a single button calls onDone(). The arrow functions
 * matter: passing onDone directly would hand it the click event as a truthy skip.
 */
export function GEFFeedbackActions(props: GEFFeedbackActionsProps) {
  const { needsRetry, staysOnItem = false, isCantonese, headlineId, onDone } = props;
  const nextItem = isCantonese ? "下一題 →" : "下一题 →";
  const back = isCantonese ? "返去題目" : "回到题目";
  // In a room where the learner comes back to this item, the label speaks of returning to it
  // instead of the next one.
  const next = staysOnItem ? back : nextItem;
  return (
    // In sight, however much stands above it.
    <div
      data-dock
      className="sticky bottom-0 z-1 -mb-5 grid w-full gap-3.5 rounded-b-card bg-linear-to-b from-white/0 to-white to-20% pt-3 pb-5 md:-mb-8 md:pb-8 low:gap-2.5 low:pb-3 sideways:grid-flow-col sideways:auto-cols-fr"
    >
      {needsRetry ? (
        <>
          <Button data-next aria-describedby={headlineId} wide icon={RotateCcw} onClick={() => onDone()}>
            {isCantonese ? "再試一次" : "再试一次"}
          </Button>
          <Button wide look="quiet" onClick={() => onDone(true)}>
            {next}
          </Button>
        </>
      ) : (
        <Button data-next aria-describedby={headlineId} wide onClick={() => onDone()}>
          {next}
        </Button>
      )}
    </div>
  );
}
