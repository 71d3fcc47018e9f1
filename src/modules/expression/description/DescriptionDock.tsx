/*
 * Holds the controls under a picture: record, listen again, submit, and go on. A recording becomes
 * a clip, submitting the clip gives either an evaluation or a spoken reply without a score, and
 * both are reported to the parent, which passes the evaluation back in as a prop. The clip, the
 * failure flag and the reply are kept here and decide which buttons show. Where speech can't be
 * understood, submitting gives way to a model description, and the way on is open from the start.
 */
import { ArrowRight, Play, RotateCcw, Send, Volume2 } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { formatCountdown, type TrainingLanguage } from "@/core";
import { AnswerDock, Button, classes, type Level, Notice, RecordButton, useFocusOnward } from "@/core/ui";
import { UnheardSpeechNotice, useServices } from "@/engine";
import { MicrophoneFailure, RecordingWaveIndicator, useRecording } from "@/modules/shared";
import { getCareNotice, playBlobAudio, stopBlobAudio, stopSpeech } from "@/speech";
import { pickEncouragement } from "./encouragements";
import { type DescriptionEvaluation, evaluateDescription, type UnscoredDescription } from "./evaluation";
import { DESCRIPTION_LEVELS } from "./levels";
import type { DescriptionPromptKey } from "./scenes";
import { useSeconds } from "./useSeconds";

/**
 * Both languages need the same keys, since the dock picks one set and reads from it without a
 * fallback.
 */
const TEXTS = {
  mandarin: {
    record: "点击麦克风描述图片",
    recording: "正在录音...",
    stop: "点击停止",
    limit: (seconds: number) => `限时 ${seconds} 秒`,
    play: "试听",
    redo: "重录",
    submit: "提交评分",
    model: "听示范",
    score: "得分",
    next: "下一题",
    finish: "查看成绩",
    noMicrophone: "无法访问麦克风",
    notScored: "这次没能评分。录音还在，请再提交一次。",
    unjudged: "听到了，这句不评分。再说说图里有谁、在做什么？",
  },
  cantonese: {
    record: "點擊麥克風描述圖片",
    recording: "正在錄音...",
    stop: "撳一下停止",
    limit: (seconds: number) => `限時 ${seconds} 秒`,
    play: "試聽",
    redo: "重錄",
    submit: "提交評分",
    model: "聽示範",
    score: "得分",
    next: "下一題",
    finish: "查看成績",
    noMicrophone: "無法訪問麥克風",
    notScored: "評唔到分。段錄音仲喺度，請再提交一次。",
    unjudged: "聽到喇，呢句唔評分。再講下幅圖有邊個、做緊咩？",
  },
};

/**
 * From this many seconds left down to zero the countdown is highlighted.
 */
const HURRY_SECONDS = 10;

type DescriptionDockProps = {
  language: TrainingLanguage;
  level: Level;
  sessionId: string;
  sceneId: number;
  target: string;
  /** The last one that was read aloud. */
  question?: DescriptionPromptKey;
  /**
   * Missing until the parent has taken the result from onEvaluation and handed it back.
   */
  evaluation?: DescriptionEvaluation;
  /** Of the scene's last recording that has one. */
  lastScore?: number;
  isLast: boolean;
  /**
   * Called with true when a recording starts and with false when it ends, so the parent can keep
   * quiet in between.
   */
  onRecordingChange: (isRecording: boolean) => void;
  onEvaluation: (evaluation: DescriptionEvaluation) => void;
  onUnscored: (answer: UnscoredDescription) => void;
  /**
   * Speech goes through the parent; the dock only supplies the words.
   */
  onSay: (text: string) => void;
  onNext: () => void;
};

/** Records a description, has it scored and leads on to the next scene. */
export function DescriptionDock(props: DescriptionDockProps) {
  const { language, level, sessionId, sceneId, target, question, evaluation, isLast, onRecordingChange } =
    props;
  const texts = TEXTS[language];
  const { timeLimit } = DESCRIPTION_LEVELS[level];
  // Holds whatever the recorder threw; null means that no microphone dialog is open.
  const [failure, setFailure] = useState<unknown>(null);
  const [isEvaluating, setEvaluating] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** Said in place of a score, where the answer can have none. */
  const [reply, setReply] = useState("");
  const [recording, { phase, clip }] = useRecording({
    onStart: () => {
      // Anything still being read aloud would otherwise end up in the learner's recording.
      stopSpeech();
      // Failure and reply belong to the previous recording. They are cleared here and not on
      // discard, so the way on stays open until the learner starts again.
      setFailed(false);
      setReply("");
      onRecordingChange(true);
    },
    onEnd: () => onRecordingChange(false),
    onFailure: setFailure,
  });
  const { speech } = useServices();
  // Any state but "ready" counts, so nothing can be submitted until the service is ready.
  const isUnheard = speech !== "ready";
  const isRecording = phase === "recording";
  const seconds = useSeconds(isRecording);
  useEffect(() => {
    // A limit of 0 means none, and the recording runs until the learner stops it. With a limit of
    // 60 it is stopped as soon as the count reaches 60.
    if (timeLimit > 0 && seconds >= timeLimit) recording.stop();
  }, [timeLimit, seconds, recording]);
  // Focus moves on when this value changes: from the service state to a new clip, from the clip to
  // its evaluation, and back once the clip is discarded.
  const controls = useFocusOnward(clip ? (evaluation ?? clip) : speech);

  const onScreen = useRef(false);
  useEffect(() => {
    // Set in the effect and not just as a starting value: React's strict mode runs the cleanup
    // once and then the effect again, and the flag would otherwise stay false.
    onScreen.current = true;
    return () => {
      onScreen.current = false;
    };
  }, []);

  const submit = async () => {
    // Without a clip there is nothing to score.
    if (!clip) return;
    setEvaluating(true);
    setFailed(false);
    try {
      const found = await evaluateDescription({
        recording: clip,
        sceneId,
        target,
        question,
        language,
        level,
        sessionId,
      });
      // The learner may have left the scene meanwhile.
      if (!onScreen.current) return;
      // Only an answer without a score carries "said", so this check separates the two kinds of
      // result. The learner hears and reads either the care notice or a nudge to say more about
      // the picture.
      if ("said" in found) {
        const words = found.needsCare ? getCareNotice(language === "cantonese") : texts.unjudged;
        // Being non-empty, the reply also keeps the button onward visible after the clip is gone.
        setReply(words);
        // Handed in again, it could only be answered again.
        recording.discard();
        props.onUnscored(found);
        props.onSay(words);
        return;
      }
      props.onEvaluation(found);
      // These props are the ones from the render in which submit was pressed, so lastScore is
      // still that of an earlier recording, although the new evaluation has just been reported.
      props.onSay(pickEncouragement(found, language, props.lastScore));
    } catch (error) {
      console.error("[PictureDescription] Scoring failed:", error);
      // The clip is not discarded here, so the same recording can be submitted again.
      setFailed(true);
    } finally {
      // Runs after the early returns too; without it the submit button would stay busy after a
      // reply.
      setEvaluating(false);
    }
  };

  const playModel = () => {
    // Stops the learner's own recording first, so that it and the model don't sound together.
    stopBlobAudio();
    props.onSay(target);
  };

  /** All that can be done with this recording is done. */
  const isDone = !!clip && (!!evaluation || isUnheard);
  /** With a recording that nobody has scored the next step is to submit it again. */
  const isSmallStep = !!clip && !isDone;
  // Hidden on a fresh scene with working speech, so recording is the only step offered. Otherwise
  // it appears in one of three places: among the small buttons while a clip awaits its score,
  // beside the record button when there is no clip, or in a row of its own once the clip is done.
  const onward = (evaluation || hasFailed || reply || isUnheard) && (
    // Without a recording and its score the next step is to get them; the way on stays open all the same.
    <Button
      data-next={evaluation || isDone ? true : undefined}
      wide={!isSmallStep}
      look={isDone ? "primary" : "quiet"}
      size={evaluation || isDone ? "learner" : "compact"}
      icon={isSmallStep ? undefined : ArrowRight}
      className={isSmallStep ? TIGHT : undefined}
      onClick={props.onNext}
    >
      {isLast ? texts.finish : texts.next}
    </Button>
  );

  return (
    <AnswerDock>
      <div ref={controls} className="grid w-full max-w-md justify-items-center gap-2.5">
        {isUnheard && <UnheardSpeechNotice speech={speech} isCantonese={language === "cantonese"} />}
        {hasFailed && clip && !isUnheard && (
          <Notice meaning="wrong" title={texts.notScored} className="w-full" />
        )}
        {reply && (
          <Notice meaning="info" className="w-full">
            {reply}
          </Notice>
        )}
        {evaluation && clip && (
          <Score label={texts.score} score={evaluation.score} feedback={evaluation.feedback} />
        )}
        {clip ? (
          <div className="flex w-full flex-wrap gap-2.5 enlarged:gap-1.5 sideways:gap-1.5">
            <Button
              look="quiet"
              size="compact"
              icon={Play}
              className={TIGHT}
              onClick={() => playBlobAudio(clip)}
            >
              {texts.play}
            </Button>
            <Button
              look="quiet"
              size="compact"
              icon={RotateCcw}
              className={TIGHT}
              disabled={isEvaluating}
              onClick={recording.discard}
            >
              {texts.redo}
            </Button>
            {isSmallStep && onward}
            {isUnheard ? (
              <Button look="quiet" size="compact" icon={Volume2} className={TIGHT} onClick={playModel}>
                {texts.model}
              </Button>
            ) : (
              <Button
                data-next={evaluation ? undefined : true}
                look={evaluation ? "quiet" : "primary"}
                size={evaluation ? "compact" : "learner"}
                icon={evaluation ? undefined : Send}
                busy={isEvaluating}
                className={evaluation ? TIGHT : "w-full"}
                onClick={submit}
              >
                {texts.submit}
              </Button>
            )}
          </div>
        ) : (
          <>
            {isRecording ? (
              <div className="flex items-center gap-3 rounded-full bg-white px-4 font-bold shadow-card enlarged:text-note">
                <RecordingWaveIndicator className="enlarged:hidden sideways:hidden" />
                <span role="status">{texts.recording}</span>
                <Clock seconds={timeLimit > 0 ? timeLimit - seconds : seconds} counting={timeLimit > 0} />
              </div>
            ) : (
              timeLimit > 0 && !onward && <p className="text-muted">{texts.limit(timeLimit)}</p>
            )}
            <div className="flex w-full flex-wrap items-center justify-center gap-x-3 gap-y-2">
              <RecordButton
                data-next
                recording={isRecording}
                label={isRecording ? texts.stop : texts.record}
                className={
                  onward
                    ? "max-w-40 enlarged:max-w-none sideways:max-w-none sideways:px-0"
                    : "low:grid-cols-[auto_auto] low:items-center low:gap-5 sideways:grid-cols-1"
                }
                onClick={phase === "idle" ? recording.start : recording.stop}
              />
              {onward && (
                // Beside it, so that the picture is seen whole by whoever describes it once more.
                <div className="grid grow basis-32 gap-2.5">
                  {evaluation && <Score label={texts.score} score={evaluation.score} />}
                  {onward}
                </div>
              )}
            </div>
          </>
        )}
        {isDone && onward}
      </div>
      {failure !== null && (
        <MicrophoneFailure
          title={texts.noMicrophone}
          error={failure}
          isCantonese={language === "cantonese"}
          onClose={() => setFailure(null)}
        />
      )}
    </AnswerDock>
  );
}

/** Three of them share a row of a phone. */
const TIGHT =
  "flex-1 whitespace-nowrap px-1! enlarged:text-note! enlarged:[&_svg]:hidden sideways:text-note! sideways:[&_svg]:hidden";

/** Minutes and seconds; of a time that runs out, the last ones stand out. */
function Clock({ seconds, counting }: { seconds: number; counting: boolean }) {
  // The count may pass the limit before the recording has really stopped; a limit of 60 with 61
  // seconds gone shows 0, not -1.
  const shown = Math.max(0, seconds);
  return (
    <span
      className={classes("tabular-nums", counting && shown <= HURRY_SECONDS && "animate-pulse text-wrong")}
    >
      {formatCountdown(shown)}
    </span>
  );
}

/**
 * Feedback is left out in the narrow place beside the record button, where only the number is
 * shown.
 */
type ScoreProps = { label: string; score: number; feedback?: string };

function Score({ label, score, feedback }: ScoreProps) {
  // The colour changes above 60, so a score of exactly 60 is still orange and 61 is teal. The
  // status role has screen readers announce the score when it appears.
  return (
    <p
      role="status"
      className={classes(
        "flex w-full flex-wrap items-center gap-x-3 rounded-control px-4 py-2 text-[min(1.25rem,8vw)] enlarged:py-1 enlarged:*:last:basis-full sideways:py-1 sideways:text-note",
        score > 60 ? "bg-tint-teal text-deep-teal" : "bg-tint-orange text-deep-orange",
      )}
    >
      <span className="shrink-0 font-bold">
        {label} <span className="text-[1.4em] tabular-nums">{score}</span>
      </span>
      {feedback && <span className="grow basis-40 leading-snug whitespace-pre-line">{feedback}</span>}
    </p>
  );
}
