/*
 * Leads a learner through a set of picture scenes: a loading card while there is no scene, then
 * the scene, then the results, with a welcome dialog on top until the training is started. The
 * state lives in useDescriptionSet; this page draws what it returns and hands its callbacks down,
 * so scores and steps flow back into the set and cause the next render. A new visit or the end of
 * the set brings focus and scroll position back to the top.
 */
import { useEffect } from "react";
import { preloadService } from "@/content";
import { StateCard, useFocusOnward } from "@/core/ui";
import { TrainingHeader, TrainingWelcomeModal } from "@/engine";
import type { TrainingPageProps } from "@/modules/shared";
import {
  DESCRIPTION_LEVELS,
  DESCRIPTION_TITLE,
  DescriptionResults,
  DescriptionScene,
  getSceneTexts,
  useDescriptionSet,
} from "./description";

const WELCOME = {
  mandarin: "看图片用语音描述内容。点击录音按钮录音，说完后点击提交。",
  cantonese: "睇圖片用語音描述內容。撳錄音按鈕錄音，講完後撳提交。",
};

/** The learner looks at five scenes, one after another, and says what happens in them. */
export default function PictureDescription(page: TrainingPageProps) {
  const { onBack } = page;
  const run = useDescriptionSet(page);
  const { set, level, language, role } = run;
  const { scenes, index } = set;
  // Asks for the pictures of the whole set at once, before the learner reaches the later scenes.
  useEffect(() => preloadService.preloadImages(scenes.map(({ img }) => img)), [scenes]);

  // The key joins both values, so focus moves when either the visit or the finish changes, and not
  // on other renders.
  const top = useFocusOnward(`${set.visit}:${set.finishedAt}`, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever comes next is read from its beginning
  useEffect(() => {
    top.current?.scrollIntoView({ block: "start" });
  }, [set.visit, set.finishedAt]);

  // The hooks stand above this early return because React needs them called in the same order on
  // every render.
  if (set.finishedAt !== undefined) {
    return (
      <div ref={top} tabIndex={-1} className="outline-none">
        <DescriptionResults
          {...{ set, language, onBack }}
          onAgain={role === undefined ? run.practiseAgain : undefined}
        />
      </div>
    );
  }

  // Undefined while the set has no scenes; the header then shows the bare title and the loading
  // card takes the scene's place.
  const scene = scenes[index];
  const title = DESCRIPTION_TITLE[language];
  const isCantonese = language === "cantonese";
  const { instruction, instructionHant } = DESCRIPTION_LEVELS[level];
  return (
    <div ref={top} tabIndex={-1} className="flex min-h-full flex-col outline-none">
      <TrainingHeader
        title={
          scene ? `${title}：${getSceneTexts(scene, language).title} (${index + 1}/${scenes.length})` : title
        }
        onBack={onBack}
        instruction={isCantonese ? instructionHant : instruction}
        difficulty={level}
        onDifficultyChange={run.chooseLevel}
        language={language}
      />
      {scene ? (
        <DescriptionScene
          key={`${set.key}:${set.visit}`}
          {...{ scene, level, language, role }}
          sessionId={run.sessionId}
          place={index + 1}
          placeCount={scenes.length}
          score={set.score}
          onScore={run.takeScore}
          onUnscored={run.takeUnscored}
          onFinish={run.finishScene}
        />
      ) : (
        <StateCard state="loading" title="Loading..." className="m-auto w-full max-w-xl" />
      )}
      {!run.welcomed && (
        <TrainingWelcomeModal
          title={title}
          instruction={WELCOME[language]}
          isCantonese={isCantonese}
          language={language}
          onStart={run.start}
        />
      )}
    </div>
  );
}
