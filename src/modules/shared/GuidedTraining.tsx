import { type ReactNode, useEffect, useMemo } from "react";
import { preloadService } from "@/content";
import { beginTraining, getLocaleForTrainingLanguage, getTrainingName, getUiStrings } from "@/core";
import { StateCard } from "@/core/ui";
import {
  createGEFSessionId,
  type GEFAwaitingInputProps,
  type GEFCallbacks,
  type GEFSessionConfig,
  type GEFSessionProgress,
  GEFSessionRunner,
  gefSessionToTrainingResult,
  TrainingHeader,
} from "@/engine";
import { knowServices } from "@/speech";
import type { TrainingPageProps } from "./trainingPage";
import type { TrainingRunControls } from "./useTrainingRun";

/** What a training says about one session; the rest is the same for all. */
export type TrainingSession = Pick<GEFSessionConfig, "module" | "items" | "itemTimeoutMs" | "adapter"> &
  Required<Pick<GEFSessionConfig, "welcomeConfig">> & {
    /** What its screens show, where it isn't what the items name. */
    pictures?: readonly string[];
  };

const NO_CONTENT = { mandarin: "暂无内容", cantonese: "暫無內容" };

type GuidedTrainingProps = {
  page: TrainingPageProps;
  run: TrainingRunControls;
  /** Made with `useSession`. */
  session: TrainingSession;
  /** Where it isn't the training's name. */
  title?: string;
  /** What to do at this level; shown and read aloud in the header. */
  instruction: string;
  renderAnswer: (props: GEFAwaitingInputProps) => ReactNode;
  renderEvaluating?: GEFCallbacks["renderEvaluating"];
  /** Stands where the exercise would be while there is nothing to practise; "noContent": nothing is on its way. */
  emptyText?: "loading" | "preparingNow" | "noContent";
};

/** The page of a training on the guided engine: header, exercises, summary, and the session in the history. */
export function GuidedTraining(props: GuidedTrainingProps) {
  const { page, run, session, instruction, renderAnswer } = props;
  const { emptyText = "loading" } = props;
  const { onBack, cloudRoom } = page;
  const { training, level, language, sessionKey, owner } = run;
  const name = getTrainingName(training, language);
  const strings = getUiStrings(getLocaleForTrainingLanguage(language));
  const config = useMemo(
    (): GEFSessionConfig => ({
      ...session,
      sessionId: createGEFSessionId(),
      userId: owner?.id,
      lang: language,
      initialLevel: level,
      soundEnabled: true,
      animationEnabled: true,
    }),
    [session, language, level, owner],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: each session has a record of its own
  const running = useMemo(beginTraining, [config]);
  /** By its name there, the weekly plan knows it too. */
  const toRecord = (progress: GEFSessionProgress) => ({
    module: name,
    ...gefSessionToTrainingResult(progress),
  });
  useEffect(() => {
    const { items, pictures } = session;
    const shown = items.flatMap(({ stimulus, options = [] }) => [stimulus, ...options]);
    preloadService.preloadImages(pictures ?? shown.map(({ imageUrl }) => imageUrl));
  }, [session]);
  // Known before the first item, nothing moves on the screen when it comes.
  useEffect(() => void knowServices(), []);
  return (
    <div className="guided-training flex min-h-full flex-col">
      <TrainingHeader
        title={props.title ?? name}
        onBack={onBack}
        instruction={instruction}
        difficulty={run.hasLevels ? level : undefined}
        onDifficultyChange={run.chooseLevel}
        language={language}
      />
      {session.items.length > 0 ? (
        <GEFSessionRunner
          key={sessionKey}
          config={config}
          cloudRoom={cloudRoom}
          onRestart={run.practiseAgain}
          callbacks={{
            onBack,
            onAdaptiveDecision: ({ newLevel }) => newLevel !== undefined && run.reachLevel(newLevel),
            onProgress: (progress) => running.keep({ record: toRecord(progress) }, owner),
            onSessionEnd: (record) => running.save(toRecord(record), owner),
            renderAwaitingInput: renderAnswer,
            renderEvaluating: props.renderEvaluating,
          }}
        />
      ) : (
        <StateCard
          state={emptyText === "noContent" ? "empty" : "loading"}
          title={emptyText === "noContent" ? NO_CONTENT[language] : strings[emptyText]}
          className="m-auto w-full max-w-xl"
        />
      )}
    </div>
  );
}
