/*
 * Renders one guided session as a single tree that follows the session's phase. useGEFSession
 * gives a session object, whose methods are handed to buttons and child views, and a state from
 * which the screen is derived; answers go out through the submitInput of useCloudBridge. On screen
 * come the welcome, the bar, the answer view, then a pause card or the evaluating and feedback
 * views, and last an end screen. Being in a room takes away the welcome, the pause button and the
 * summary, and the patient role also takes away the ways to leave an unjudged item.
 */
import { CircleCheck, LoaderCircle, Pause, Play, X } from "lucide-react";
import { useEffect, useMemo, useState } from "react";
import { Button, classes, IconButton, StateCard, useFit, useFocusOnward } from "@/core/ui";
import { buildSessionRollup, summarizeItemResult } from "../rules";
import {
  GEFFeedbackCard,
  GEFProgressSegments,
  GEFSessionSummary,
  NoSoundBanner,
  NothingJudged,
  TrainingWelcomeModal,
  UnheardPrompt,
  useSettling,
} from "../screens";
import type { GEFCallbacks, GEFSessionConfig } from "../types";
import { AnswerView } from "./AnswerView";
import type { CloudRoomContext } from "./cloudTypes";
import type { GEFSessionOptions } from "./createGEFSession";
import { HeardItemContext, SpokenHintContext } from "./heardItem";
import { PauseContext } from "./pause";
import { canLeaveUnjudged } from "./sessionState";
import { useCloudBridge } from "./useCloudBridge";
import { useGEFSession } from "./useGEFSession";
import { useSilence } from "./useSilence";
import { useWaitWhileHidden } from "./useWaitWhileHidden";

/**
 * Keyed by config.lang. A key that is read below has to stand in both languages, or the lookup no
 * longer type-checks.
 */
const TEXTS = {
  mandarin: {
    pause: "暂停",
    resume: "继续",
    paused: "训练已暂停",
    resumeTraining: "继续训练",
    evaluating: "正在分析你的回答...",
    unjudged: "这一题暂时没法判断，不影响成绩。可以再试，也可以先做下一题。",
    next: "下一题 →",
    answered: "已作答，等待指导者确认。",
    groupDone: "本组练习已完成，请等待指导者下一步操作。",
    guideGone: "指导者已离开房间",
  },
  cantonese: {
    pause: "暫停",
    resume: "繼續",
    paused: "訓練已暫停",
    resumeTraining: "繼續訓練",
    evaluating: "分析緊你嘅回答...",
    unjudged: "呢題暫時判斷唔到，唔影響成績。可以再試，亦可以做下一題先。",
    next: "下一題 →",
    answered: "已作答，等待指導者確認。",
    groupDone: "本組練習已完成，請等待指導者下一步操作。",
    guideGone: "指導者已離開房間",
  },
};

/**
 * Given to a page's own end screen when there is no onRestart, so that it can call the function
 * without asking. The built-in end screens get onRestart as it is, possibly undefined.
 */
const doNothing = () => {};

export interface GEFSessionRunnerProps {
  /** Used as it was when the runner was mounted: mount a new runner for another session. */
  config: GEFSessionConfig;
  /**
   * Unlike config, taken from the current props at each render, so a page may pass new functions
   * while the session runs.
   */
  callbacks: GEFCallbacks;
  onRestart?: () => void;
  /**
   * Its presence alone, whatever the role, hides the welcome, the pause button and the summary.
   * The role "patient" restricts further.
   */
  cloudRoom?: CloudRoomContext;
  services?: GEFSessionOptions["services"];
}

/** Runs a guided session from its welcome to its summary. */
export function GEFSessionRunner(props: GEFSessionRunnerProps) {
  const { callbacks, onRestart, cloudRoom, services } = props;
  // useState keeps only the first value, so the texts, the rollup and the views go on using the
  // config that the session was given at the start, even if the parent renders with another.
  const [config] = useState(props.config);
  const [session, state] = useGEFSession(config, callbacks, { cloudRole: cloudRoom?.role, services });
  // Before the session starts by itself: a device that joins a room late goes straight to the room's item.
  const submitInput = useCloudBridge(session, state, cloudRoom);
  // Two values of silence matter here: "texts" shows the banner above the stage, and "prompt" puts
  // a question in place of the plain pause card, but only while the session is paused.
  const { silence, closeNotice } = useSilence(session, !!cloudRoom);
  useWaitWhileHidden(session, !!cloudRoom);
  // What attach returns becomes the effect's cleanup and runs on unmount. React runs the effects
  // of one component in the order they are declared, so those of the hooks above come before this
  // one; moving it up would change that.
  useEffect(() => session.attach(), [session]);
  // React runs no cleanup when the page itself is closed or left, so the window's event has to
  // tell the session. Adding and removing need the same function reference, or the listener would
  // stay.
  useEffect(() => {
    window.addEventListener("pagehide", session.leavePage);
    return () => window.removeEventListener("pagehide", session.leavePage);
  }, [session]);

  const { phase, itemContext, completedItems, isPaused, items } = state;
  const isComplete = phase === "SESSION_COMPLETE";
  // Undefined until the session is complete, so nothing is summed up while items are still coming
  // in. Only the built-in summary receives it.
  const rollup = useMemo(
    () =>
      isComplete ? buildSessionRollup(config.module, completedItems.map(summarizeItemResult)) : undefined,
    [isComplete, config.module, completedItems],
  );
  // A language without texts of its own reads mandarin, and isCantonese is false for it too, so
  // the texts here and the child views agree.
  const texts = TEXTS[config.lang] ?? TEXTS.mandarin;
  const isCantonese = config.lang === "cantonese";
  // Wrapped so that the page's handler gets no click event, and so that a page without one does no
  // harm.
  const onBack = () => callbacks.onBack?.();
  // True only for the patient's side of a room. It keeps mayLeave false, withholds leaveUnjudged
  // from the answer view and tells the feedback card that it stays on the item.
  const followsGuide = cloudRoom?.role === "patient";
  const mayLeave = !followsGuide && canLeaveUnjudged(state);
  // While this is set the bar stays away as well. Without a welcomeConfig it is undefined even if
  // state.showWelcome is true, and the bar then shows as soon as the phase is no longer IDLE.
  const welcome = !cloudRoom && state.showWelcome ? config.welcomeConfig : undefined;
  // While an answer is being judged its view stays, out of sight: if judging fails, the recording is still there. So it
  // does during a pause in the middle of an answer.
  const keepsAnswerView =
    phase === "EVALUATING" || (phase === "AWAITING_INPUT" && (!isPaused || state.isAnswerKept));
  // The first argument is a key that changes with the phase, the answer view or a pause: with view
  // id 3, handing in an answer turns "AWAITING_INPUT:3:false" into "EVALUATING:3:false". The ref
  // sits on a container with tabIndex -1, which can take focus from code but is no stop for the
  // Tab key.
  const stage = useFocusOnward(
    `${phase}:${state.answerViewId}:${isPaused}`,
    // An answer that could not be judged is handed in again.
    phase === "FEEDBACK" || state.judgeFailures > 0 ? "next" : "top",
  );

  useFit(stage);

  // The class name goes on the whole stage, and settle is also called when the feedback card
  // leaves, not only for the notice.
  const { settle, className: settling } = useSettling();
  // The notice moves what stands below it, perhaps under a finger.
  const hasNotice = silence === "texts";
  // Depends on whether the notice is there, not on silence itself, so a change between two other
  // values of silence doesn't set it off.
  useEffect(() => {
    if (!hasNotice) return;
    settle();
    // As the cleanup, settle runs once more when the notice goes: the content below then moves up,
    // just as it moved down before.
    return settle;
  }, [hasNotice, settle]);

  // The answer view's wrapper is keyed by answerViewId: a new id discards the old view with
  // whatever it holds, while hidden only takes it out of sight. The pause card and the evaluating
  // view are therefore drawn beside it, not in its place. Rendering them as alternatives would
  // unmount the view and lose the recording that a failed judging has to give back.
  return (
    <div className="guided-session mx-auto flex w-full max-w-5xl flex-1 flex-col">
      {welcome && (
        <TrainingWelcomeModal
          title={welcome.title}
          instruction={welcome.instruction}
          autoSpeak={welcome.autoSpeak}
          isCantonese={isCantonese}
          language={config.lang}
          onStart={session.dismissWelcome}
        />
      )}

      {phase !== "IDLE" && !isComplete && !welcome && (
        <div className="session-bar flex items-center gap-2 px-2 py-1.5">
          <IconButton
            icon={X}
            label="返回"
            className="text-muted"
            onClick={() => {
              // Out of a room a guide may be asked, and stay.
              if (!cloudRoom) session.abort();
              // Comes after abort, so that outside a room the session has been told to stop before
              // the page hears of it. In a room the session is left alone and the page decides.
              onBack();
            }}
          />
          {state.isLeftToGuide && phase === "AWAITING_INPUT" ? (
            // In the bar's place: a line of its own would move the answers under a finger.
            <p role="status" className="min-w-0 flex-1 text-center text-note font-bold text-brand">
              {cloudRoom?.isGuideGone ? texts.guideGone : texts.answered}
            </p>
          ) : (
            <GEFProgressSegments
              totalItems={items.length}
              currentIndex={itemContext?.currentIndex ?? 0}
              completedItems={items.map(({ id }) => completedItems.find(({ itemId }) => itemId === id))}
              isActive={phase === "AWAITING_INPUT"}
            />
          )}
          <span className="px-1 font-bold tabular-nums">
            {(itemContext?.currentIndex ?? 0) + 1}/{items.length}
          </span>
          {!cloudRoom && (
            <IconButton
              icon={isPaused ? Play : Pause}
              label={isPaused ? texts.resume : texts.pause}
              className="text-muted"
              onClick={isPaused ? session.resume : session.pause}
            />
          )}
        </div>
      )}

      <div ref={stage} tabIndex={-1} className={classes("flex flex-1 flex-col outline-none", settling)}>
        {silence === "texts" && !isComplete && (
          <NoSoundBanner isCantonese={isCantonese} onClose={closeNotice} />
        )}
        {keepsAnswerView && itemContext && (
          <div
            key={state.answerViewId}
            hidden={phase === "EVALUATING" || isPaused}
            data-leavable={mayLeave || undefined}
            className="flex flex-1 flex-col"
          >
            {mayLeave && (
              // The way on, and why; the next time only the way on.
              <div className="mx-4 mb-2 flex flex-wrap items-center justify-end gap-x-3 gap-y-1">
                {!state.isJudgeAway && (
                  <p role="status" className="min-w-0 grow basis-48 leading-snug text-info">
                    {texts.unjudged}
                  </p>
                )}
                <Button look="quiet" size="compact" onClick={session.leaveUnjudgedItem}>
                  {texts.next}
                </Button>
              </div>
            )}
            <PauseContext value={isPaused}>
              <HeardItemContext value={state.isLeftToGuide}>
                <SpokenHintContext value={state.spokenHint}>
                  <AnswerView
                    config={config}
                    callbacks={callbacks}
                    context={itemContext}
                    session={session}
                    submitInput={submitInput}
                    leaveUnjudged={followsGuide ? undefined : session.leaveUnrecognisedItem}
                  />
                </SpokenHintContext>
              </HeardItemContext>
            </PauseContext>
          </div>
        )}

        {isPaused && silence === "prompt" ? (
          <UnheardPrompt
            isCantonese={isCantonese}
            onAgain={() => {
              // Resuming ends only the pause. If silence still read "prompt" afterwards, the next
              // pause would bring this question again instead of the plain card.
              closeNotice();
              session.resume();
            }}
            onNext={() => {
              // The notice is closed first here too, but the item is then left instead of resumed.
              // This way out has its own session method, apart from those for unjudged and
              // unrecognised answers.
              closeNotice();
              session.leaveUnheardItem();
            }}
          />
        ) : isPaused ? (
          <StateCard
            state="empty"
            icon={Pause}
            title={<span className="text-prompt">{texts.paused}</span>}
            className="m-auto w-[calc(100%---spacing(8))] max-w-xl"
            action={
              <Button wide icon={Play} onClick={session.resume}>
                {texts.resumeTraining}
              </Button>
            }
          />
        ) : (
          <>
            {phase === "EVALUATING" && (
              <div className="m-auto grid w-full max-w-xl justify-items-center gap-4 p-6 text-center">
                <LoaderCircle aria-hidden className="size-11 animate-spin text-brand" />
                <p role="status">{texts.evaluating}</p>
                {itemContext && callbacks.renderEvaluating?.(itemContext.currentItem)}
              </div>
            )}
            {phase === "FEEDBACK" &&
              state.feedbackConfig &&
              itemContext &&
              (callbacks.renderFeedback?.({
                feedbackConfig: state.feedbackConfig,
                lastDirective: state.lastDirective,
                item: itemContext.currentItem,
                onDone: session.onFeedbackDone,
                isCantonese,
              }) ?? (
                <GEFFeedbackCard
                  config={state.feedbackConfig}
                  onDone={session.onFeedbackDone}
                  onLeave={settle}
                  animationEnabled={config.animationEnabled}
                  lastDirective={state.lastDirective}
                  isCantonese={isCantonese}
                  retryPending={state.isRetryPending}
                  staysOnItem={followsGuide}
                  item={itemContext.currentItem}
                />
              ))}
          </>
        )}

        {isComplete && cloudRoom && (
          <StateCard
            state="empty"
            icon={CircleCheck}
            title={cloudRoom.isGuideGone ? texts.guideGone : texts.groupDone}
            className="m-auto phone:mx-4 phone:mt-8"
          />
        )}
        {isComplete &&
          !cloudRoom &&
          (callbacks.renderSessionComplete?.({
            completedItems,
            config,
            onRestart: onRestart ?? doNothing,
            onBack,
          }) ??
            (!completedItems.length ? (
              <NothingJudged
                isCantonese={isCantonese}
                needsCare={state.needsCare}
                isHeard={state.unjudged.some(Boolean)}
                onBack={onBack}
                onRestart={onRestart}
              />
            ) : (
              <GEFSessionSummary
                config={config}
                completedItems={completedItems}
                needsCare={state.needsCare}
                unjudgedCount={state.unjudged.length}
                rollup={rollup}
                onBack={onBack}
                onRestart={onRestart}
                extensionRender={config.adapter?.reporting?.renderSummaryExtension}
              />
            )))}
      </div>
    </div>
  );
}
