/*
 * Shows one scene with its questions and, depending on the role, the dock where it is described or
 * judged. The caller owns the score: a judgement goes up through onScore and comes back as the
 * score prop, where it counts as current only while its attempts equal the local count. A question
 * pressed on either side is marked and spoken here, and the marked one is handed to
 * DescriptionDock. Either dock moves on through onFinish.
 */
import { useRef, useState } from "react";
import type { TrainingLanguage } from "@/core";
import { Badge, classes, type Level, Notice, SceneFrame, useFit } from "@/core/ui";
import { type CloudRole, SpeakButton } from "@/engine";
import { usePromptVoice } from "@/modules/shared";
import { DescriptionDock } from "./DescriptionDock";
import type { SceneScore } from "./descriptionSet";
import { judgeByGuide, type UnscoredDescription } from "./evaluation";
import { GuideDock, LearnerNote } from "./GuideDock";
import { DESCRIPTION_LEVELS, DESCRIPTION_PROMPT_LEFT_KEYS, DESCRIPTION_PROMPT_RIGHT_KEYS } from "./levels";
import { ScenePrompts } from "./ScenePrompts";
import { type DescriptionPromptKey, getSceneTexts, type PictureScene } from "./scenes";

const TEXTS = {
  mandarin: {
    hint: "提示：试着说出谁、在哪里、做什么",
    listen: "听描述",
    reference: "参考描述",
  },
  cantonese: {
    hint: "提示：試下講出邊個、喺邊度、做緊咩",
    listen: "聽描述",
    reference: "參考描述",
  },
};

/** From here on the learner may compare the description with its author's. */
const REFERENCE_ABOVE = 80;

type DescriptionSceneProps = {
  scene: PictureScene;
  level: Level;
  language: TrainingLanguage;
  sessionId: string;
  /** In a cloud room the guide judges, and nobody records here. */
  role?: CloudRole;
  /** Counted from 1. */
  place: number;
  placeCount: number;
  /**
   * Held by the caller. Its attempts tell which recording it was given for, so an older score can
   * be told from a current one.
   */
  score?: SceneScore;
  onScore: (score: SceneScore) => void;
  /**
   * For an answer that ends without a score. It doesn't pass through onScore, so evaluation stays
   * missing for that recording.
   */
  onUnscored: (answer: UnscoredDescription) => void;
  onFinish: () => void;
};

/** One scene to describe, between the questions that its level allows. */
export function DescriptionScene(props: DescriptionSceneProps) {
  const { scene, level, language, sessionId, role, place, placeCount, score, onScore, onFinish } = props;
  // Works because place counts from 1: place 5 of 5 is the last. The docks receive it to word or
  // steer their last step.
  const isLast = place === placeCount;
  // The level decides which questions are offered, whether they stand written out, and whether the
  // reference text is shown beside the picture.
  const settings = DESCRIPTION_LEVELS[level];
  const isCantonese = language === "cantonese";
  const texts = TEXTS[language];
  // description is the full sentence: it is spoken by the listen button, given to the dock as
  // target, and shown after a score above 80, so at 81 but not at 80. reference is the text
  // written under or beside the picture on levels that show it.
  const { title, description, prompts, reference } = getSceneTexts(scene, language);
  const { say, setRecording } = usePromptVoice(isCantonese);
  const frame = useRef<HTMLDivElement>(null);
  useFit(frame);
  // Missing until a question is pressed, and then kept through recordings. Nothing in this
  // component clears it or sets the count of attempts back to 0, so a scene that is to start
  // afresh needs a new mount.
  const [activePrompt, setActivePrompt] = useState<DescriptionPromptKey>();
  const [isRecording, setIsRecording] = useState(false);
  // Counts recordings started, not scores received. After a first score both sides stand at 1 and
  // evaluation is found; a second recording raises the count to 2, so evaluation is missing until
  // a score with 2 arrives. The dock still gets the earlier one as lastScore.
  const [attempts, setAttempts] = useState(0);
  // A new recording waits for a score of its own.
  const evaluation = score?.attempts === attempts ? score.evaluation : undefined;

  // Tells the prompt voice and the buttons about the recording together, so that neither lags
  // behind the other. The count goes up on the start only: raising it at the end too would part
  // the coming score from its recording.
  const changeRecording = (recording: boolean) => {
    setRecording(recording);
    setIsRecording(recording);
    if (recording) setAttempts(attempts + 1);
  };
  // Both sides of the picture get the same values, so a question asked on one side takes the mark
  // from the other.
  const shared = {
    questions: prompts,
    active: activePrompt,
    writtenOut: settings.promptsAutoExpand,
    isRecording,
    isCantonese,
    // Sets the mark during a recording too, because ScenePrompts then relies on it to show the
    // question in writing. Pressing the marked question again asks for it to be spoken again.
    onAsk: (key: DescriptionPromptKey) => {
      setActivePrompt(key);
      say(prompts[key]);
    },
  };
  // The order comes from the list of the side, and the level only filters it. A side with nothing
  // left gets an empty list and draws nothing.
  const offered = (keys: readonly DescriptionPromptKey[]) =>
    keys.filter((key) => settings.visiblePrompts.includes(key));

  return (
    <div ref={frame} className="flex flex-1 flex-col">
      <div className="beside-dock @container mx-auto flex w-full max-w-6xl flex-1 flex-col px-4 pt-2 md:px-6">
        <div className="flex flex-1 flex-col gap-2.5 @2xl:grid @2xl:grid-cols-[1fr_minmax(auto,min(32rem,52%))_1fr] @2xl:items-center @2xl:gap-5">
          <div className="flex flex-1 flex-col gap-2.5 @2xl:col-start-2 @2xl:row-start-1">
            {/* Its foot stands on the frame, not on the picture. */}
            <div className="relative z-1 -mb-4.5 flex flex-wrap items-center justify-center gap-x-3 gap-y-1">
              {/* The header says so too, but small and after a long title. */}
              <span aria-hidden className="flex enlarged:hidden sideways:hidden">
                <Badge paper="teal">
                  {place}/{placeCount}
                </Badge>
              </span>
              <span
                title="GEF tracking active"
                className="size-2.5 animate-pulse rounded-full bg-teal enlarged:hidden"
              />
              <Badge paper="teal">{isCantonese ? settings.goalLabelHant : settings.goalLabel}</Badge>
            </div>
            {settings.showReferenceText ? (
              // All questions are to be seen with it: on a phone it gives way, and has its words beside it.
              <div className="flex items-center gap-2.5 enlarged:flex-col @2xl:flex-col">
                <SceneFrame
                  data-asked
                  src={scene.img}
                  alt={title}
                  className={classes(
                    "w-[clamp(8rem,100dvh-34rem,13rem)] shrink-0 enlarged:w-[28dvh] @2xl:w-full",
                    // A guide has the room's controls above it, and the scores below.
                    role === "therapist"
                      ? "@2xl:max-w-[clamp(10rem,100dvh-28.5rem,50dvh)]"
                      : "@2xl:max-w-[50dvh]",
                  )}
                />
                <div className="flex flex-1 flex-wrap items-center gap-x-3 rounded-control bg-white p-2 pr-4 font-bold shadow-card enlarged:w-full enlarged:flex-nowrap @2xl:w-full">
                  <SpeakButton text={description} label={texts.listen} onClick={() => say(description)} />
                  {/* No line begins with a dash. */}
                  <p className="phrases">{reference.replaceAll(" —", "\u00a0—")}</p>
                </div>
              </div>
            ) : (
              <SceneFrame
                data-asked
                src={scene.img}
                alt={title}
                className="mx-auto max-h-[min(100cqw,100vw-2rem)] min-h-40 flex-1 @2xl:max-h-none @2xl:w-full @2xl:max-w-[min(58dvh,100dvh-24rem)] @2xl:flex-none"
              />
            )}
            {evaluation && evaluation.score > REFERENCE_ABOVE && (
              <Notice meaning="info" title={texts.reference}>
                {description}
              </Notice>
            )}
          </div>
          {level === 4 && (
            <Notice meaning="help" className="@2xl:col-start-1 @2xl:row-start-1">
              {texts.hint}
            </Notice>
          )}
          <div
            className={classes(
              "grid gap-2 @2xl:contents",
              settings.promptsAutoExpand ? "paired" : "grid-cols-[repeat(auto-fit,minmax(7rem,1fr))]",
            )}
          >
            <ScenePrompts
              keys={offered(DESCRIPTION_PROMPT_LEFT_KEYS)}
              className="@2xl:col-start-1"
              {...shared}
            />
            <ScenePrompts
              keys={offered(DESCRIPTION_PROMPT_RIGHT_KEYS)}
              className="@2xl:col-start-3"
              {...shared}
            />
          </div>
        </div>
      </div>
      {role === undefined && (
        <DescriptionDock
          {...{ language, level, sessionId, evaluation, isLast }}
          sceneId={scene.id}
          target={description}
          question={activePrompt}
          lastScore={score?.evaluation.score}
          onRecordingChange={changeRecording}
          onEvaluation={(found) => onScore({ evaluation: found, attempts })}
          onUnscored={props.onUnscored}
          onSay={say}
          onNext={onFinish}
        />
      )}
      {role === "therapist" && (
        <GuideDock
          score={evaluation?.score}
          isLast={isLast}
          onJudge={(value) => {
            // No recording is made in a guide's room, so the count would stay at 0 and the score
            // would never match it. Setting both to 1 makes the judgement show at once and enables
            // the confirm button. A second press, say 60 after 80, replaces the score and stays at
            // attempt 1.
            setAttempts(1);
            onScore({ evaluation: judgeByGuide(value), attempts: 1 });
          }}
          onConfirm={onFinish}
        />
      )}
      {role === "patient" && <LearnerNote />}
    </div>
  );
}
