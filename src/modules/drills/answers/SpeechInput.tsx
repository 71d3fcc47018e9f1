import { useState } from "react";
import { classes, Phrases, SafeImage } from "@/core/ui";
import { SpeakButton } from "@/engine";
import { spellTelephoneNumbers } from "@/language";
import { SpokenAnswerDock } from "@/modules/shared";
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
  const [isRecording, setRecording] = useState(false);
  return (
    <>
      <div className="beside-dock mx-auto flex w-full max-w-2xl flex-1 flex-col items-center justify-center-safe gap-3 px-4 py-2">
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
  const { countingStimulus } = sourceItem;
  return (
    <>
      {countingStimulus ? (
        <CountingObjectGrid stimulus={countingStimulus} isCantonese={isCantonese} />
      ) : (
        <PromptImage
          item={item}
          fallbackText={sourceItem.answer}
          className="size-[min(13rem,26dvh)] shadow-card"
        />
      )}
      <p className="text-center text-muted">{item.instruction}</p>
      <h2 className="phrases text-center text-title font-bold">
        <Phrases text={item.stimulus.content} />
      </h2>
      {sourceItem.module === "expression_phrase_practice" && item.target.text && (
        <p className="text-lead font-bold text-help">
          {texts.target}
          {item.target.text}
        </p>
      )}
      {/* A new button while recording: the old one takes its voice along, which would end up in the answer. */}
      <div key={`${isSilent}`} className={isSilent ? "invisible" : undefined}>
        <SpeakButton
          text={spellTelephoneNumbers(item.stimulus.content)}
          lang={isCantonese ? "zh-HK" : "zh-CN"}
          label={texts.hear}
          caption={texts.hear}
        />
      </div>
    </>
  );
}

type CountingObjectGridProps = { stimulus: CountingStimulus; isCantonese: boolean };

function CountingObjectGrid({ stimulus, isCantonese }: CountingObjectGridProps) {
  const { count, objectImageUrl, objectLabel, objectLabelHant } = stimulus;
  const label = isCantonese ? objectLabelHant : objectLabel;
  return (
    <div
      className={classes(
        "flex w-full max-w-md flex-wrap justify-center gap-2 rounded-card bg-white p-3 shadow-card",
        "*:size-[min(5.5rem,11dvh)]",
      )}
    >
      {Array.from({ length: count }, (_, place) => (
        <SafeImage key={place} src={objectImageUrl} alt={label} fallbackText={label} />
      ))}
    </div>
  );
}
