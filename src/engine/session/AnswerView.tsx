/*
 * Draws the current item while an answer is awaited, inside a frame that reflects the timer. If
 * the page supplies `renderAwaitingInput`, that view gets the item, the state of the attempt and
 * the session's functions, and has the whole space to itself. Otherwise the stimulus is drawn here
 * with the hint chips below it.
 */
import { GEFBreathingFrame, GEFDefaultStimulusView, GEFHintChips } from "../screens";
import type { GEFCallbacks, GEFInput, GEFItemContext, GEFSessionConfig } from "../types";
import type { GEFSession } from "./sessionState";

type AnswerViewProps = {
  config: GEFSessionConfig;
  callbacks: GEFCallbacks;
  context: GEFItemContext;
  session: GEFSession;
  submitInput: (input: GEFInput) => Promise<void>;
  leaveUnjudged?: () => void;
};

/** The item that waits for an answer: the page's own view, or the engine's plain one. */
export function AnswerView(props: AnswerViewProps) {
  const { config, callbacks, context, session, submitInput, leaveUnjudged } = props;
  const { currentItem: item, hintLevel, timerState, attemptNumber, eliminatedOptionIds } = context;
  // Taken off the session and passed on as bare functions, so they must work without `this`.
  const { registerInteraction, registerLostAnswer, registerFirstStep, muteTTS, unmuteTTS, holdAnswer } =
    session;
  const { lang, adapter } = config;
  const { renderAwaitingInput, onRenderStimulus } = callbacks;
  // A page's own view has to report activity and show hints itself. The plain branch reports each
  // press and key in the capture phase, before the option beneath handles it. There,
  // `onRenderStimulus` may return null to get the default view.
  return (
    <GEFBreathingFrame timerState={timerState} ambientMode={adapter?.timing?.ambientMode ?? "breathing_glow"}>
      {renderAwaitingInput ? (
        renderAwaitingInput({
          item,
          hintLevel,
          timerState,
          attemptNumber,
          submitInput,
          registerInteraction,
          registerLostAnswer,
          registerFirstStep,
          leaveUnjudged,
          isCantonese: lang === "cantonese",
          lang,
          eliminatedOptionIds,
          muteTTS,
          unmuteTTS,
          holdAnswer,
        })
      ) : (
        <div
          className="flex-1"
          onPointerDownCapture={registerInteraction}
          onKeyDownCapture={registerInteraction}
        >
          {onRenderStimulus?.(item, hintLevel) ?? (
            <GEFDefaultStimulusView
              item={item}
              submitInput={submitInput}
              eliminatedOptionIds={eliminatedOptionIds}
            />
          )}
          <GEFHintChips
            item={item}
            hintLevel={hintLevel}
            lang={lang}
            customRender={adapter?.hinting?.renderHint}
          />
        </div>
      )}
    </GEFBreathingFrame>
  );
}
