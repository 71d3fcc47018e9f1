/*
 * Shows one writing item with its progress bar, prompt, writing area, action buttons and feedback.
 * The session's state decides what appears: its step switches between writing, judging and judged,
 * while evaluation and isUnjudged fill the feedback below the answer. Every press or stroke goes
 * back to the session, which brings a new state in return. Just three things are kept here:
 * whether ink is still unread, whether judging is taking long, and the places to scroll to.
 */
import { ArrowRight, Check, CircleAlert } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import type { TrainingLanguage } from "@/core";
import { AnswerDock, Button, Notice, useFit, useFocusOnward } from "@/core/ui";
import { useServices } from "@/engine";
import { Exercise } from "@/modules/shared";
import { type WritingMode, WrittenAnswer } from "@/modules/shared/handwriting";
import { getUnreadNotice, type WritingEvaluation } from "@/speech";
import type { WritingSession, WritingState } from "./session";
import { WRITING_SCREEN_TEXTS, type WritingTexts } from "./texts";
import { WritingPrompt } from "./WritingPrompt";

/** From here on the card is green. One point less passes, too, but asks for another look. */
const WELL_WRITTEN_ABOVE = 80;

/** Words of care have no score above them. */
function describeScore({ score }: WritingEvaluation, { score: title }: WritingTexts) {
  // Without a score the notice gets no title and no icon of its own, so the hint stands alone.
  if (score === null) return { meaning: "info" as const };
  // The bound itself is left out: 81 gives "correct", 80 gives "almost".
  return score > WELL_WRITTEN_ABOVE
    ? { meaning: "correct" as const, icon: Check, title: title(score) }
    : { meaning: "almost" as const, icon: CircleAlert, title: title(score) };
}

/** Whoever presses twice by mistake must not skip what is being judged. */
const SLOW_AFTER_MS = 2000;

/**
 * The mode belongs to the parent, which gives this component a new key at each visit; kept here,
 * the learner's choice between ways of writing would be lost with every remount.
 */
type WritingExerciseProps = {
  session: WritingSession;
  state: WritingState;
  language: TrainingLanguage;
  mode: WritingMode;
  onModeChange: (mode: WritingMode) => void;
};

/** One item: what to write, the place to write it in, and how well it went. */
export function WritingExercise({ session, state, language, mode, onModeChange }: WritingExerciseProps) {
  const { items, index, answer, step, evaluation, isUnjudged } = state;
  const texts = WRITING_SCREEN_TEXTS[language];
  const isCantonese = language === "cantonese";
  const isJudged = step === "judged";
  // Free writing alone depends on the text service. Copying and dictation keep their submit button
  // without it. Where there is no judge, the main button hands the answer in unjudged, and
  // WrittenAnswer is told that writing as a whole goes without texts, not just the handwriting.
  const hasJudge = useServices().texts || state.type !== "FREE";
  // Reported by WrittenAnswer. While it is true the submit button looks quiet, though it can still
  // be pressed if there is an answer.
  const [hasUnreadInk, setUnreadInk] = useState(false);
  const dock = useFocusOnward(step);
  const frame = useRef<HTMLDivElement>(null);
  useFit(frame);
  const outcome = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever came of an answer must not stay behind the dock
  useEffect(() => {
    // "nearest" scrolls no further than needed, and not at all if the outcome is already in view.
    // The element is rendered even when empty, so the ref is there before any outcome comes.
    outcome.current?.scrollIntoView({ block: "nearest" });
  }, [evaluation, isUnjudged]);
  // One of the reasons to show the quiet button for moving on. It appears while the answer is
  // empty and, where there is a judge, also after an answer went unjudged or once judging has
  // become slow.
  const [isSlow, setSlow] = useState(false);
  // Starts counting when the step becomes "judging". Leaving that step earlier cancels the timer,
  // and the cleanup sets the flag back, so the next judging begins without the way past it.
  useEffect(() => {
    if (step !== "judging") return;
    // The last argument is handed on to the setter, so this calls setSlow(true) after two seconds.
    const timer = setTimeout(setSlow, SLOW_AFTER_MS, true);
    return () => {
      clearTimeout(timer);
      setSlow(false);
    };
  }, [step]);
  // The early return has to stay below all the hooks, since React needs the same hooks in the same
  // order at each render.
  const item = items[index];
  if (!item) return null;

  // A judged item already counts as done. With ten items and index 2, the bar stands at 20% while
  // writing and at 30% once judged, while the figures beside it read 3/10 both times.
  const done = index + (isJudged ? 1 : 0);
  const onward = index < items.length - 1 ? texts.next : texts.finish;
  return (
    <>
      <div className="mx-auto flex w-full max-w-3xl items-center gap-3 px-4 py-1.5 font-bold sideways:py-0">
        <div
          role="progressbar"
          aria-label={texts.progress}
          aria-valuenow={done}
          aria-valuemax={items.length}
          className="h-3.5 flex-1 overflow-hidden rounded-full bg-sunk"
        >
          <div
            className="h-full rounded-full bg-teal transition-[width] duration-300 ease-calm"
            style={{ width: `${(done / items.length) * 100}%` }}
          />
        </div>
        <span className="tabular-nums">
          {index + 1}/{items.length}
        </span>
      </div>
      <Exercise
        ref={frame}
        kind="writing"
        asked={
          <WritingPrompt
            item={item}
            isCantonese={isCantonese}
            playLabel={texts.play}
            speaksAtOnce={state.speaksAtOnce}
            onNext={session.goOn}
          />
        }
        dock={
          <AnswerDock>
            <div ref={dock} className="grid w-full max-w-3xl gap-3">
              {isJudged ? (
                <Button data-next wide icon={ArrowRight} onClick={session.goOn}>
                  {onward}
                </Button>
              ) : (
                <div className="flex gap-3 enlarged:gap-2 enlarged:*:px-2! enlarged:*:text-base enlarged:[&_svg]:hidden sideways:gap-2 sideways:*:px-2! sideways:[&_svg]:hidden">
                  {(isUnjudged || isSlow || answer === "") && (hasJudge || answer === "") && (
                    <Button look="quiet" className="shrink-0 px-5!" onClick={session.goOn}>
                      {isUnjudged ? onward : texts.skip}
                    </Button>
                  )}
                  {hasJudge ? (
                    <Button
                      wide
                      icon={Check}
                      className="px-3! whitespace-nowrap"
                      look={hasUnreadInk ? "quiet" : "primary"}
                      disabled={answer === ""}
                      busy={step === "judging"}
                      onClick={session.submit}
                    >
                      {step === "judging" ? texts.submitting : texts.submit}
                    </Button>
                  ) : (
                    <Button wide icon={ArrowRight} disabled={answer === ""} onClick={session.handInUnjudged}>
                      {onward}
                    </Button>
                  )}
                </div>
              )}
            </div>
          </AnswerDock>
        }
      >
        <WrittenAnswer
          text={answer}
          onChange={session.write}
          mode={mode}
          onModeChange={onModeChange}
          isCantonese={isCantonese}
          isOver={isJudged}
          onUnreadInk={setUnreadInk}
          withoutTexts={hasJudge ? "handwriting" : "writing"}
        />
        <div ref={outcome} role="status" className="scroll-mb-28 not-empty:mt-3">
          {evaluation ? (
            <Notice {...describeScore(evaluation, texts)}>{evaluation.hint}</Notice>
          ) : (
            isUnjudged &&
            step === "writing" && (
              <Notice meaning="info">
                {state.type === "FREE" ? getUnreadNotice(isCantonese) : texts.unjudged}
              </Notice>
            )
          )}
        </div>
      </Exercise>
    </>
  );
}
