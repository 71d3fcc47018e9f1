/*
 * Shows the current item of a running assessment and passes what the learner does on to the
 * session. Everything that changes comes in through state: index picks the item from the bank, and
 * step decides whether the learner can answer or has to wait. Items with options are answered on
 * cards in AssessmentOptions, the others by recording in SpokenAnswer. The components here keep no
 * state of their own, so a press shows only once the session hands down a new state.
 */
import { Clock, LoaderCircle } from "lucide-react";
import type { TrainingLanguage } from "@/core";
import { AnswerDock, Button, classes, Dialog, Notice, Phrases, RecordButton, SceneFrame } from "@/core/ui";
import { AnimatedSpeakerIcon, SpeakButton, useServices } from "@/engine";
import { MicrophoneFailure } from "@/modules/shared";
import { getCareNotice } from "@/speech";
import { AssessmentOptions } from "./AssessmentOptions";
import { getItemTexts } from "./protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import type { AssessmentSession, AssessmentState } from "./session";
import { ASSESSMENT_TEXTS } from "./texts";

/**
 * Inclusive: the seconds turn red at 5 and stay so down to 0.
 */
const HURRY_SECONDS = 5;
/**
 * Puts an element in the left column from the first row on and lets it span four rows, so that the
 * others line up in the right column.
 */
const BESIDE = "sideways:col-start-1 sideways:row-span-4 sideways:row-start-1";

type AssessmentItemProps = {
  session: AssessmentSession;
  state: AssessmentState;
  language: TrainingLanguage;
};

/** One item: what is asked, what is seen or heard, and the way to answer. */
export function AssessmentItem({ session, state, language }: AssessmentItemProps) {
  const { index, attempt, step, secondsLeft, isCare, microphoneError } = state;
  const isCantonese = language === "cantonese";
  const texts = ASSESSMENT_TEXTS[language];
  // index must lie within the bank; the item is read below without a check.
  const item = ASSESSMENT_PROTOCOL_ITEMS[index]!;
  const { instruction, stimulus } = getItemTexts(item, isCantonese);
  const { speech } = useServices();
  // Where nobody understands speech, only its own part is asked.
  const asked = ASSESSMENT_PROTOCOL_ITEMS.filter(
    ({ subtest }) => speech !== "none" || subtest === item.subtest,
  );
  // Matters for audio items with options: once answered, the replay button gives way to a waiting
  // sign, so the sound can't be asked for again. Spoken items show their waiting in SpokenAnswer.
  const isAnswered = step === "answered";
  // A scene needs the room for its picture, so it gets smaller instruction text and a taller
  // picture, and on low upright screens the instruction moves below it.
  const isScene = item.subtest === "description";
  // Held sideways, what is seen stands beside what is read, from the top down.
  const [besideStage, besideAnswer] = item.options ? ["", BESIDE] : [BESIDE, ""];
  // The item passes the filter for asked in either case, so indexOf finds it and total is at least
  // 1. Without speech, the third item of a listening part of ten shows 3/10, wherever that part
  // stands in the bank. Of the two overlays, the microphone's stays away only while its error is
  // null; the care notice has no closing cross, so its button is the way on.
  return (
    <div className="mx-auto flex w-full max-w-3xl flex-1 flex-col px-4 pt-2.5 sideways:grid sideways:max-w-5xl sideways:grid-cols-2 sideways:content-start sideways:gap-x-5">
      <Progress done={asked.indexOf(item) + 1} total={asked.length} secondsLeft={secondsLeft} />
      <div
        className={classes(
          "mt-3 flex items-start justify-between gap-3",
          // They are read aloud as well; the picture must be seen as a whole while the time runs.
          isScene && "low:portrait:order-1",
        )}
      >
        <h2
          className={classes(
            "phrases min-w-0 flex-1 self-center",
            isScene ? "text-lead low:text-base" : "text-prompt low:text-lead enlarged:text-base",
          )}
        >
          <Phrases text={instruction} />
        </h2>
        <SpeakButton text={instruction} label="播放指令" onClick={session.speakInstruction} />
      </div>
      {attempt === 2 && <Notice meaning="info" title={texts.again} className="mt-3" />}

      <div className={classes("flex flex-1 flex-col items-center justify-center py-3", besideStage)}>
        {item.stimulusImageUrl && (
          <SceneFrame
            data-asked
            src={item.stimulusImageUrl}
            alt={stimulus}
            // Its name in words would be the answer.
            fallbackText={texts.picture}
            onError={session.losePicture}
            className={classes(
              "max-h-[min(calc(100vw-(--spacing(8))),30rem)] flex-1 sideways:max-h-[72dvh] phone:sideways:max-h-[calc(100dvh-9rem)]",
              isScene ? "min-h-64 low:min-h-[40dvh]" : "min-h-44",
            )}
          />
        )}
        {item.stimulusType === "audio" &&
          (isAnswered && item.options ? (
            <Busy text={texts.next} className="min-h-34" />
          ) : (
            <button
              type="button"
              onClick={session.speakStimulus}
              className="grid min-h-34 justify-items-center gap-1 rounded-card px-4 text-lead font-bold text-brand"
            >
              <span className="grid size-record place-items-center rounded-full bg-brand-soft">
                <AnimatedSpeakerIcon size={44} isSpeaking={false} />
              </span>
              {texts.listenAgain}
            </button>
          ))}
      </div>
      {item.options ? (
        <AssessmentOptions {...{ session, state, isCantonese }} className={besideAnswer} />
      ) : (
        <SpokenAnswer session={session} step={step} language={language} />
      )}
      {isCare && (
        <Dialog
          title={getCareNotice(isCantonese)}
          onClose={session.closeCare}
          closeButton={false}
          footer={
            <Button wide onClick={session.closeCare}>
              {texts.understood}
            </Button>
          }
        />
      )}
      {microphoneError !== null && (
        <MicrophoneFailure
          title={texts.noMicrophone}
          error={microphoneError}
          isCantonese={isCantonese}
          onClose={session.closeMicrophoneError}
        />
      )}
    </div>
  );
}

/**
 * done includes the item being answered, so the bar is already full during the last one.
 */
function Progress({ done, total, secondsLeft }: { done: number; total: number; secondsLeft: number }) {
  // In whole percent, for the bar's width and for screen readers alike: 3 of 26 gives 12.
  const share = Math.round((done / total) * 100);
  return (
    <div className="flex items-center gap-3 font-bold tabular-nums">
      <div
        role="progressbar"
        aria-label={`${done}/${total}`}
        aria-valuenow={share}
        className="h-3.5 flex-1 overflow-hidden rounded-full bg-sunk"
      >
        <div className="h-full rounded-full bg-teal" style={{ width: `${share}%` }} />
      </div>
      <span>
        {done}/{total}
      </span>
      <span
        role="timer"
        className={classes(
          "inline-flex min-w-18 items-center gap-1.5 rounded-chip bg-white px-2.5 ring-2 ring-line ring-inset",
          secondsLeft <= HURRY_SECONDS && "text-wrong",
        )}
      >
        <Clock aria-hidden className="size-5" />
        {secondsLeft}s
      </span>
    </div>
  );
}

/**
 * Takes the place of the replay or the record button. The caller passes that button's minimum
 * height, so the layout doesn't jump when they change places.
 */
function Busy({ text, className }: { text: string; className?: string }) {
  return (
    <p
      role="status"
      className={classes("grid place-content-center justify-items-center gap-2 font-bold", className)}
    >
      <LoaderCircle aria-hidden className="size-11 animate-spin text-brand" />
      {text}
    </p>
  );
}

type SpokenAnswerProps = Pick<AssessmentItemProps, "session" | "language"> & {
  step: AssessmentState["step"];
};

/**
 * The record button is there until the answer is being judged, and one button does both: it stops
 * while recording and starts in any other step. Taking it away from "judging" on keeps a second
 * recording from being started here.
 */
function SpokenAnswer({ session, step, language }: SpokenAnswerProps) {
  const texts = ASSESSMENT_TEXTS[language];
  const isRecording = step === "recording";
  // Only these two steps have a label of their own; the others fall back to texts.record. The cast
  // below is needed because the "in" check doesn't narrow step for the compiler.
  const labels = { recording: texts.stop, waiting: texts.waiting } as const;
  return (
    <AnswerDock className="low:portrait:order-2 sideways:static sideways:mt-0">
      {step === "judging" || step === "answered" ? (
        <Busy text={step === "judging" ? texts.judging : texts.next} className="min-h-38 enlarged:min-h-0" />
      ) : (
        <RecordButton
          recording={isRecording}
          label={step in labels ? labels[step as keyof typeof labels] : texts.record}
          onClick={isRecording ? session.stopRecording : session.startRecording}
          className="min-h-38 enlarged:min-h-0"
        />
      )}
    </AnswerDock>
  );
}
