/*
 * Draws the controls for one step of a phrase from the session's state and passes each press on to
 * the session. Without a clip there is the record button and a way to skip; with one there are
 * playback, another try, scoring and the next step. An offered score opens a dialog, from which
 * one either moves on or withdraws the score and returns to the clip's buttons.
 */
import { ArrowRight, Play, RotateCcw, Sparkles } from "lucide-react";
import { useLanguage } from "@/core";
import { AnswerDock, Button, classes, Dialog, Notice, RecordButton, useFocusOnward } from "@/core/ui";
import { UnheardSpeechNotice, useServices } from "@/engine";
import { MicrophoneFailure } from "@/modules/shared";
import { getCareNotice } from "@/speech";
import type { MITSession, MITState } from "./session";

const TEXTS = {
  mandarin: {
    unjudged: "暂时没法评分，不影响成绩。录音还在，可以再评一次。",
    noMicrophone: "录音没有开始",
  },
  cantonese: {
    unjudged: "暫時評唔到分，唔影響成績。段錄音仲喺度，可以再評一次。",
    noMicrophone: "開始唔到錄音",
  },
};

/** Four of them stand in one row where there is hardly any height. */
const TIGHT = "px-3! sideways:gap-1.5 sideways:px-2! sideways:text-base";

type MITDockProps = { session: MITSession; state: MITState; isDemoPlaying: boolean; isCantonese: boolean };

/** Records a step, has it scored and leads on to the next one. */
export function MITDock({ session, state, isDemoPlaying, isCantonese }: MITDockProps) {
  const { strings } = useLanguage();
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  // `isCare` wins over `isUnjudged`: when both are set, the answer to a cry for help is shown and
  // not the remark about scoring.
  const { recording, isScoring, isUnjudged, isCare, offered, microphoneFailure } = state;
  // `clip` decides which group of buttons is there, and `phase` how the record button looks.
  // Skipping is offered until recording has begun, even while the microphone is still opening.
  const { phase, clip } = recording;
  const { speech } = useServices();
  // With any other value the scoring button is left out and the next step becomes the main button,
  // so a phrase can still be gone through without scores.
  const isHeard = speech === "ready";
  // When a clip comes or goes, one group of buttons replaces the other, and the button just
  // pressed vanishes with its focus. The ref therefore sits on whichever group is shown.
  // `data-next` marks one button in it: recording without a clip, scoring where speech is ready,
  // otherwise the next step. Passing undefined, not false, leaves the attribute out altogether.
  const controls = useFocusOnward(clip);
  // While a score is awaited the next step is disabled, so the step can't be left through that
  // button in the meantime. During the demo the record button loses its handler, because
  // `aria-disabled` only announces the state and doesn't stop a click. A microphone failure is
  // compared with null, so that an error which happens to be falsy still opens its message.
  return (
    // Held sideways, what stands above the dock needs every line.
    <AnswerDock className="sideways:flex sideways:flex-wrap sideways:items-center sideways:justify-center">
      {(isUnjudged || isCare) && (
        <Notice meaning="info" className="max-w-md">
          {isCare ? getCareNotice(isCantonese) : texts.unjudged}
        </Notice>
      )}
      {!isHeard && (
        <div className="sideways:max-w-54">
          <UnheardSpeechNotice {...{ speech, isCantonese }} />
        </div>
      )}
      {clip ? (
        <div
          ref={controls}
          className="paired grid w-full max-w-md gap-3 sideways:mr-20 sideways:flex sideways:w-auto sideways:max-w-none sideways:flex-wrap sideways:gap-2"
        >
          <Button look="quiet" icon={Play} className={TIGHT} onClick={session.playRecording}>
            {strings.playback}
          </Button>
          <Button look="quiet" icon={RotateCcw} className={TIGHT} onClick={session.retryRecording}>
            {strings.retryRecording}
          </Button>
          {isHeard && (
            <Button
              data-next
              icon={Sparkles}
              className={TIGHT}
              busy={isScoring}
              onClick={session.scoreMITStep}
            >
              {strings.aiScore}
            </Button>
          )}
          <Button
            data-next={!isHeard || undefined}
            look={isHeard ? "quiet" : "primary"}
            className={classes(TIGHT, !isHeard && "col-span-full")}
            disabled={isScoring}
            onClick={session.advanceMITStep}
          >
            {strings.directNextStep}
          </Button>
        </div>
      ) : (
        <div ref={controls} className="grid justify-items-center sideways:flex sideways:items-center">
          <RecordButton
            data-next
            className="sideways:flex sideways:items-center"
            recording={phase === "recording"}
            busy={phase === "opening"}
            label={getStatus()}
            aria-disabled={isDemoPlaying || undefined}
            onClick={isDemoPlaying ? undefined : session.toggleMITRecording}
          />
          {phase !== "recording" && (
            <button
              type="button"
              className="min-h-touch rounded-control px-5 font-bold text-brand underline"
              onClick={session.advanceMITStep}
            >
              {strings.skipStep}
            </button>
          )}
        </div>
      )}
      {offered && (
        <Dialog
          title={strings.thisStepScore}
          onClose={session.withdrawScore}
          closeButton={false}
          footer={
            <>
              <Button wide look="quiet" onClick={session.withdrawScore}>
                <span lang="zh-CN">返回修改</span>
              </Button>
              <Button wide icon={ArrowRight} onClick={session.advanceMITStep}>
                {strings.nextStep}
              </Button>
            </>
          }
        >
          <p className="text-center text-[4.5rem] leading-none font-bold text-deep-indigo tabular-nums sideways:text-word">
            {offered.score}
          </p>
          <p className="mt-4 text-center whitespace-pre-line sideways:mt-1">{offered.feedback}</p>
        </Dialog>
      )}
      {microphoneFailure !== null && (
        <MicrophoneFailure
          title={texts.noMicrophone}
          error={microphoneFailure}
          isCantonese={isCantonese}
          onClose={session.closeNotice}
        />
      )}
    </AnswerDock>
  );

  // Used in the markup above, which works because a function declaration is hoisted, even from
  // below the return. The recorder's phase comes first: the demo changes the label only when
  // nothing is being opened or recorded.
  function getStatus(): string {
    if (phase === "opening") return strings.preparingNow;
    if (phase === "recording") return strings.recording;
    return isDemoPlaying ? strings.listening : strings.clickMicStart;
  }
}
