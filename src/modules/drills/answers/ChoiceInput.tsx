import { type ComponentProps, useCallback, useEffect } from "react";
import { classes, Phrases, SafeImage } from "@/core/ui";
import { SpeakButton, useIsItemHeard, useOwnSpeech } from "@/engine";
import {
  ChoiceTile,
  Exercise,
  HeardCard,
  ListenButton,
  TaskCard,
  useChoice,
  WordGrid,
} from "@/modules/shared";
import type { NewAphasiaContentItem } from "../items/types";
import type { NewAphasiaInputProps } from "./types";

const RATE = 0.85;

/** A question to read or a sound to hear, answered by one tap. */
export function NewAphasiaSelectionInput({ sourceItem, ...answer }: NewAphasiaInputProps) {
  const { item, isCantonese } = answer;
  const { getTileProps } = useChoice(answer);
  const { options = [], instruction, stimulus } = item;
  const hasPictures = options.some(({ imageUrl }) => imageUrl);
  const tiles = options.map((option) => {
    const tile = getTileProps(option);
    const { id, text, imageUrl } = option;
    return imageUrl ? (
      <NamedPictureTile key={id} {...tile} src={imageUrl} name={text} isWide={options.length === 4} />
    ) : (
      <ChoiceTile key={id} {...tile}>
        {text}
      </ChoiceTile>
    );
  });
  return (
    <Exercise
      pictures={hasPictures ? { count: options.length, named: true } : undefined}
      asked={
        stimulus.type === "audio" ? (
          <HeardCard
            button={
              <StimulusSound
                sourceItem={sourceItem}
                isCantonese={isCantonese}
                givesWay={options.length > 2}
              />
            }
          >
            <p className="text-muted low:hidden">{instruction}</p>
            <h2 className="phrases text-prompt font-bold enlarged:text-lead">
              <Phrases text={stimulus.content} />
            </h2>
          </HeardCard>
        ) : (
          <TaskCard
            speaker={<SpeakButton text={stimulus.content} lang={isCantonese ? "zh-HK" : "zh-CN"} />}
            instruction={instruction}
            task={stimulus.content}
          />
        )
      }
    >
      {hasPictures ? tiles : <WordGrid words={options.map(({ text }) => text)}>{tiles}</WordGrid>}
    </Exercise>
  );
}

type NamedPictureTileProps = ComponentProps<typeof ChoiceTile> & {
  src: string;
  name: string;
  /** On a phone held sideways there is room for the name beside the picture. */
  isWide: boolean;
};

const NamedPictureTile = ({ src, name, isWide, ...tile }: NamedPictureTileProps) => (
  <ChoiceTile {...tile} className={classes("flex-col px-1.5 py-2", isWide && "sideways:flex-row")}>
    <span className="relative min-h-10 flex-1 self-stretch">
      <span className="absolute inset-0">
        <SafeImage src={src} alt="" fallbackText={name} className="size-full" />
      </span>
    </span>
    <span className={classes("text-lead leading-tight", isWide && "sideways:w-1/2 sideways:text-base")}>
      {name}
    </span>
  </ChoiceTile>
);

type StimulusSoundProps = { sourceItem: NewAphasiaContentItem; isCantonese: boolean; givesWay: boolean };

/** Plays the item's recording, or says its word, as soon as it is shown and again at a press. */
function StimulusSound({ sourceItem, isCantonese, givesWay }: StimulusSoundProps) {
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
  return (
    <ListenButton
      givesWay={givesWay}
      speaking={speaking}
      label={isCantonese ? "再聽一次" : "再听一次"}
      onClick={play}
    />
  );
}
