/*
 * Draws the answer cards of an item and reports a press to the session. The cards and whether one
 * may be chosen are asked of the session on each render, while the chosen one comes from state.
 */
import { classes, SafeImage } from "@/core/ui";
import type { AssessmentSession, AssessmentState } from "./session";

type AssessmentOptionsProps = {
  session: AssessmentSession;
  state: AssessmentState;
  isCantonese: boolean;
  className: string;
};

/** Four cards, in pictures or in words. Once one is chosen, it alone shows whether it was right. */
export function AssessmentOptions({ session, state, isCantonese, className }: AssessmentOptionsProps) {
  const { chosenId } = state;
  // The cards are marked with aria-disabled and not disabled, so they keep the focus and their
  // clicks still arrive. It is therefore up to session.choose to turn away a press that comes too
  // late.
  return (
    <div
      lang={isCantonese ? "zh-HK" : "zh-CN"}
      className={classes(
        "mx-auto mb-4 grid w-full max-w-[clamp(17rem,100dvh-24rem,34rem)] grid-cols-2 content-start gap-3 sideways:max-w-[72dvh] phone:sideways:max-w-[calc(100dvh-9rem)]",
        className,
      )}
    >
      {session.getOptions().map(({ id, text, imageUrl, isCorrect }) => (
        <button
          key={id}
          type="button"
          aria-disabled={!session.mayChoose()}
          aria-pressed={id === chosenId}
          onClick={() => session.choose(id)}
          className={classes(
            "grid min-w-0 place-items-center overflow-hidden rounded-tile bg-white ring-inset transition-[box-shadow] duration-200 ease-calm",
            imageUrl
              ? "aspect-square p-3"
              : "min-h-28 px-2 py-4 text-lead leading-tight font-bold sideways:min-h-20",
            id !== chosenId && "ring-2 ring-edge",
            id === chosenId && (isCorrect ? "ring-6 ring-correct-mark" : "ring-6 ring-wrong-mark"),
          )}
        >
          {imageUrl ? <SafeImage src={imageUrl} alt={text} className="size-full" /> : text}
        </button>
      ))}
    </div>
  );
}
