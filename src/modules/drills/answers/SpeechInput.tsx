/*
 * Shows a task that is answered by speaking, with the recording dock beside it. A source item with
 * poem segments goes to PoemSheet; without them it becomes a TaskCard with a speaker button, the
 * text and, where there is one, a picture or a grid of objects to count. The dock reports whether
 * it is recording, and that state goes to the view above as `isSilent`, so that the prompt's voice
 * doesn't get into the recording.
 */
import { type CSSProperties, useState } from "react";
import { Phrases, SafeImage } from "@/core/ui";
import { spellTelephoneNumbers } from "@/language";
import { QuietSpeaker, SpokenAnswerDock, TaskCard } from "@/modules/shared";
import type { CountingStimulus } from "../items/types";

import { PoemSheet } from "./PoemSheet";
import { PromptImage } from "./PromptImage";
import type { NewAphasiaInputProps } from "./types";

const TEXTS = {
  mandarin: { target: "目标词：", hear: "播放语音" },
  cantonese: { target: "目標詞：", hear: "播放語音" },
};

/** A prompt to read, answered aloud. While the learner records, nothing on the screen speaks. */
export function NewAphasiaSpeechInput({ sourceItem, ...answer }: NewAphasiaInputProps) {
  // Kept here because the dock sets it and its sibling, PoemSheet or SpokenTask, reads it.
  const [isRecording, setRecording] = useState(false);
  return (
    <>
      <div className="beside-dock mx-auto flex w-full max-w-3xl flex-1 flex-col items-center justify-center-safe gap-3 px-4 py-2 md:px-6">
        {sourceItem.poemSegments?.length ? (
          <PoemSheet
            sourceItem={sourceItem}
            isCantonese={answer.isCantonese}
            isSilent={isRecording}
            onInteract={answer.registerInteraction}
          />
        ) : (
          <SpokenTask sourceItem={sourceItem} isSilent={isRecording} {...answer} />
        )}
      </div>
      <SpokenAnswerDock answer={answer} logTag="[NewAphasiaModule]" onRecordingChange={setRecording} />
    </>
  );
}

function SpokenTask({ sourceItem, isSilent, ...answer }: NewAphasiaInputProps & { isSilent: boolean }) {
  const { item, isCantonese } = answer;
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  // Renamed, because `answer` already holds the rest of the props here.
  const { countingStimulus, module, answer: fallbackText } = sourceItem;
  // Objects to count win over the item's own picture. The url is tested here although PromptImage
  // tests it too: an element that renders nothing is still truthy, whereas without a url `picture`
  // itself is falsy.
  const picture = countingStimulus ? (
    <CountingObjectGrid stimulus={countingStimulus} isCantonese={isCantonese} />
  ) : (
    item.stimulus.imageUrl && (
      <PromptImage item={item} fallbackText={fallbackText} className="absolute! inset-0" />
    )
  );
  return (
    <TaskCard
      speaker={
        <QuietSpeaker
          isRecording={isSilent}
          text={spellTelephoneNumbers(item.stimulus.content)}
          lang={isCantonese ? "zh-HK" : "zh-CN"}
          label={texts.hear}
          size={28}
        />
      }
      picture={picture}
      instruction={item.instruction}
      task={item.stimulus.content}
      hasRoom
    >
      {module === "expression_phrase_practice" && item.target.text && (
        <p className="phrases col-span-full text-lead font-bold text-help">
          <Phrases text={texts.target + item.target.text} />
        </p>
      )}
    </TaskCard>
  );
}

type CountingObjectGridProps = { stimulus: CountingStimulus; isCantonese: boolean };

/**
 * The number of columns is the root of count times shape, rounded up, which keeps the cells near
 * to square. Five objects get 3 columns at shape 1 (root 2.24) and 4 at shape 2 (root 3.16), so
 * two rows either way. The container query takes the wide number once the place is at least twice
 * as wide as high.
 */
function CountingObjectGrid({ stimulus, isCantonese }: CountingObjectGridProps) {
  const { count, objectImageUrl, objectLabel, objectLabelHant } = stimulus;
  const label = isCantonese ? objectLabelHant : objectLabel;
  /** `shape`: how many times wider than high their place is. */
  const getColumns = (shape: number) => Math.ceil(Math.sqrt(count * shape));
  return (
    <div className="absolute inset-0 mx-auto max-w-xl [container-type:size]">
      <div
        className="grid h-full auto-rows-fr grid-cols-[repeat(var(--square),minmax(0,1fr))] gap-2 low:gap-1 [@container(min-aspect-ratio:2)]:grid-cols-[repeat(var(--wide),minmax(0,1fr))]"
        style={{ "--square": getColumns(1), "--wide": getColumns(2) } as CSSProperties}
      >
        {Array.from({ length: count }, (_, place) => (
          <SafeImage key={place} src={objectImageUrl} alt={label} fallbackText={label} />
        ))}
      </div>
    </div>
  );
}
