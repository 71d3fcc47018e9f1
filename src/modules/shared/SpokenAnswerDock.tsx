import { ArrowRight, Play, RotateCcw, Send, Volume2 } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, classes, Notice, RecordButton, useFocusOnward } from "@/core/ui";
import { type GEFAwaitingInputProps, UnheardSpeechNotice, useOwnSpeech, useServices } from "@/engine";
import { playBlobAudio, stopBlobAudio } from "@/speech";
import { MicrophoneFailure } from "./MicrophoneFailure";
import { RecordingWaveIndicator } from "./RecordingWaveIndicator";
import { type SpokenAnswerProblem, submitSpokenAnswer } from "./spokenAnswer";
import { useHeldAnswer } from "./useHeldAnswer";
import { useRecording } from "./useRecording";

const TEXTS = {
  mandarin: {
    record: "点击录音",
    stop: "录音中，点击停止",
    play: "试听",
    redo: "重录",
    submit: "提交",
    model: "听示范",
    next: "下一题",
    noMicrophone: "录音没有开始",
    too_short: "录音时间太短，请再试一次",
    too_quiet: "没有检测到声音，请靠近麦克风再试",
    unplayable: "这段录音没有录好，请再说一次",
    not_sent: "提交失败，请重试",
  },
  cantonese: {
    record: "點擊錄音",
    stop: "錄音中，點擊停止",
    play: "試聽",
    redo: "重錄",
    submit: "提交",
    model: "聽示範",
    next: "下一題",
    noMicrophone: "開始唔到錄音",
    too_short: "錄音時間太短，請再試一次",
    too_quiet: "沒有檢測到聲音，請靠近麥克風再試",
    unplayable: "段錄音錄得唔好，請再講一次",
    not_sent: "提交失敗，請重試",
  },
};

const MODEL_RATE = 0.8;

type SpokenAnswerDockProps = {
  answer: Pick<
    GEFAwaitingInputProps,
    | "item"
    | "submitInput"
    | "leaveUnjudged"
    | "registerInteraction"
    | "registerLostAnswer"
    | "muteTTS"
    | "unmuteTTS"
    | "holdAnswer"
    | "isCantonese"
  >;
  /** Marks this training's messages in the console. */
  logTag: string;
  /** A recording too short or too quiet is kept back, unless the training takes sounds of any kind. */
  checksQuality?: boolean;
  /** Where a training has its own words for what the microphone does. */
  labels?: { record: string; stop: string };
  /** True from the press that asks for the microphone. */
  onRecordingChange?: (isRecording: boolean) => void;
};

/** Records the answer of one item, lets the learner listen to it or speak again, and submits it. */
export function SpokenAnswerDock(props: SpokenAnswerDockProps) {
  const { answer, logTag, checksQuality = true, onRecordingChange } = props;
  const { isCantonese, submitInput, registerInteraction, registerLostAnswer, muteTTS, unmuteTTS } = answer;
  const texts = { ...TEXTS[isCantonese ? "cantonese" : "mandarin"], ...props.labels };
  const [problem, setProblem] = useState<SpokenAnswerProblem | null>(null);
  const [failure, setFailure] = useState<unknown>(null);
  const [isSubmitting, setSubmitting] = useState(false);
  const [recording, { phase, clip }] = useRecording({
    // The engine would otherwise talk into the answer.
    onQuietChange: (needsQuiet) => {
      if (needsQuiet) muteTTS();
      else unmuteTTS();
      onRecordingChange?.(needsQuiet);
    },
    onStart: () => {
      registerInteraction();
      setProblem(null);
    },
    onFailure: (error) => {
      console.error("Mic error", error);
      setFailure(error);
      if (!goOn) registerLostAnswer();
    },
  });

  const { speech } = useServices();
  /** Only where nobody could judge what is said. */
  const goOn = speech !== "ready" && answer.leaveUnjudged;
  const voice = useOwnSpeech();

  useHeldAnswer(answer, (phase !== "idle" || clip) && "recording");
  // Silence would be all that counts.
  useHeldAnswer(answer, !!goOn && "work");

  const submit = async () => {
    if (!clip) return;
    setSubmitting(true);
    setProblem(null);
    const found = await submitSpokenAnswer(clip, submitInput, { logTag, checksQuality });
    if (!found || found === "unplayable") recording.discard();
    // What was sent, the engine counts itself.
    else if (found !== "not_sent") registerLostAnswer();
    setProblem(found);
    setSubmitting(false);
  };

  const playOwn = () => {
    if (voice.isRunning()) voice.stop();
    if (clip) playBlobAudio(clip);
  };
  /** Who isn't judged compares by ear. */
  const playModel = () => {
    stopBlobAudio();
    voice.start(answer.item.target.text, isCantonese ? "zh-HK" : "zh-CN", MODEL_RATE);
  };

  // The way on goes when speech is understood.
  const controls = useFocusOnward(clip ?? speech);

  return (
    <AnswerDock>
      {problem && !(goOn && problem === "not_sent") && (
        // Once the learner may go on without a judgement, that is said in its place.
        <Notice
          meaning="wrong"
          title={texts[problem]}
          className={classes("px-3! py-1!", problem === "not_sent" && "in-data-leavable:hidden")}
        />
      )}
      {goOn && <UnheardSpeechNotice {...{ speech, isCantonese }} />}
      {clip ? (
        <div
          ref={controls}
          className={classes(
            "grid w-full max-w-md grid-cols-2 gap-3 low:gap-2 enlarged:*:px-2! sideways:*:px-2! sideways:[&_svg]:hidden",
            // In one row, where a notice above them would otherwise cover the question.
            "enlarged:flex enlarged:flex-wrap enlarged:*:w-auto enlarged:*:flex-auto enlarged:[&_svg]:hidden",
            goOn && "max-[22rem]:*:px-2! max-[22rem]:[&_svg]:hidden",
          )}
        >
          <Button look="quiet" icon={Play} onClick={playOwn}>
            {texts.play}
          </Button>
          {goOn && (
            <Button look="quiet" icon={Volume2} onClick={playModel}>
              {texts.model}
            </Button>
          )}
          <Button look="quiet" icon={RotateCcw} disabled={isSubmitting} onClick={recording.discard}>
            {texts.redo}
          </Button>
          {goOn ? (
            <Button data-next icon={ArrowRight} onClick={goOn}>
              {texts.next}
            </Button>
          ) : (
            <Button data-next icon={Send} wide busy={isSubmitting} onClick={submit} className="col-span-full">
              {texts.submit}
            </Button>
          )}
        </div>
      ) : (
        <div
          ref={controls}
          className={classes(
            "relative",
            goOn && "flex flex-wrap items-center justify-center gap-x-3 gap-y-1",
          )}
        >
          <RecordButton
            data-next
            recording={phase === "recording"}
            label={phase === "recording" ? texts.stop : texts.record}
            onClick={phase === "idle" ? recording.start : recording.stop}
          />
          {phase === "recording" && (
            <RecordingWaveIndicator className="absolute right-full bottom-0 enlarged:hidden sideways:hidden" />
          )}
          {goOn && phase === "idle" && (
            <Button look="quiet" size="compact" className="whitespace-nowrap" onClick={goOn}>
              {texts.next}
            </Button>
          )}
        </div>
      )}
      {failure !== null && (
        <MicrophoneFailure
          title={texts.noMicrophone}
          error={failure}
          isCantonese={isCantonese}
          onClose={() => setFailure(null)}
        />
      )}
    </AnswerDock>
  );
}
