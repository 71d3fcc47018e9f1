import { useCallback, useEffect } from "react";
import { classes, Phrases, SafeImage } from "@/core/ui";
import { AnimatedSpeakerIcon, SpeakButton, useIsItemHeard, useOwnSpeech } from "@/engine";
import { ChoiceTile, useChoice } from "@/modules/shared";
import type { NewAphasiaContentItem } from "../items/types";
import type { NewAphasiaInputProps } from "./types";

const RATE = 0.85;

/** A question to read or a sound to hear, answered by one tap. */
export function NewAphasiaSelectionInput({ sourceItem, ...answer }: NewAphasiaInputProps) {
  const { item, isCantonese } = answer;
  const { getTileProps } = useChoice(answer);
  const options = item.options ?? [];
  const isHeard = item.stimulus.type === "audio";
  const hasPictures = options.some(({ imageUrl }) => imageUrl);
  return (
    <div className="my-auto grid justify-items-center gap-3 px-3 py-2 md:gap-5">
      <p className="text-center text-muted">{item.instruction}</p>
      <h2 className="phrases text-center text-prompt font-bold">
        <Phrases text={item.stimulus.content} />
      </h2>
      {isHeard ? (
        <StimulusSound {...{ sourceItem, isCantonese }} isSmall={options.length > 4} />
      ) : (
        <SpeakButton text={item.stimulus.content} lang={isCantonese ? "zh-HK" : "zh-CN"} />
      )}
      <div
        className={classes(
          "grid w-full gap-2 md:gap-3",
          options.length > 4 ? "max-w-3xl grid-cols-2 md:grid-cols-3" : "max-w-xl grid-cols-2",
        )}
      >
        {options.map((option) => (
          <ChoiceTile
            key={option.id}
            {...getTileProps(option)}
            className={classes("min-h-27 last:odd:col-span-full", hasPictures && "flex-col")}
          >
            {option.imageUrl && (
              <SafeImage src={option.imageUrl} alt="" fallbackText={option.text} className="size-28" />
            )}
            {option.text}
          </ChoiceTile>
        ))}
      </div>
    </div>
  );
}

type StimulusSoundProps = { sourceItem: NewAphasiaContentItem; isCantonese: boolean; isSmall: boolean };

/** Plays the item's recording, or says its word, as soon as it is shown and again at a press. */
function StimulusSound({ sourceItem, isCantonese, isSmall }: StimulusSoundProps) {
  const { stimulusAudio, prompt, promptHant, answer, answerHant } = sourceItem;
  const { speaking, start } = useOwnSpeech();
  const text = stimulusAudio ? [prompt, promptHant] : [answer, answerHant];
  const heard = text[isCantonese ? 1 : 0]!;
  const play = useCallback(
    () => start(heard, isCantonese ? "zh-HK" : "zh-CN", RATE, stimulusAudio),
    [start, heard, isCantonese, stimulusAudio],
  );
  const isHeard = useIsItemHeard();
  useEffect(() => {
    if (!isHeard) play();
  }, [isHeard, play]);
  const label = isCantonese ? "再聽一次" : "再听一次";
  if (isSmall) {
    return <SpeakButton text={heard} onClick={play} isSpeaking={speaking} label={label} caption={label} />;
  }
  return (
    <button
      type="button"
      aria-pressed={speaking}
      onClick={play}
      className="grid justify-items-center gap-1 rounded-card px-4 text-lead font-bold text-brand"
    >
      <span
        className={classes(
          "grid size-26 place-items-center rounded-full bg-brand-soft ring-4 ring-teal/40 ring-inset",
          speaking && "motion-safe:animate-pulse",
        )}
      >
        <AnimatedSpeakerIcon size={52} isSpeaking={speaking} />
      </span>
      {label}
    </button>
  );
}
