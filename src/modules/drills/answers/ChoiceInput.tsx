/*
 * Shows a choice exercise: the question or sound on top, the options below as picture or word
 * tiles. useChoice() turns the tap on a tile into the answer, while StimulusSound plays what has
 * to be heard.
 */
import { useCallback, useEffect } from "react";
import { Phrases } from "@/core/ui";
import { SpeakButton, useIsItemHeard, useOwnSpeech } from "@/engine";
import {
  ChoiceTile,
  Exercise,
  HeardCard,
  ListenButton,
  PictureTile,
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
  // The pair holds the Mandarin text first and the Cantonese one second. The passage is taken to
  // be the beginning of the stimulus, so its length is cut off there: 40 characters of passage
  // leave the task from the 41st on. Without a passage slice(undefined) keeps the whole text.
  const passage = sourceItem.passage?.[isCantonese ? 1 : 0];
  // One picture is enough to lay out the exercise for pictures; an option without one still gets a
  // word tile among them.
  const hasPictures = options.some(({ imageUrl }) => imageUrl);
  const tiles = options.map((option) => {
    const tile = getTileProps(option);
    const { id, text, imageUrl } = option;
    return imageUrl ? (
      <PictureTile key={id} {...tile} src={imageUrl} name={text} isWide={options.length === 4} />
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
            passage={passage}
            task={stimulus.content.slice(passage?.length)}
          />
        )
      }
    >
      {hasPictures ? tiles : <WordGrid words={options.map(({ text }) => text)}>{tiles}</WordGrid>}
    </Exercise>
  );
}

type StimulusSoundProps = { sourceItem: NewAphasiaContentItem; isCantonese: boolean; givesWay: boolean };

/** Plays the item's recording, or says its word, as soon as it is shown and again at a press. */
function StimulusSound({ sourceItem, isCantonese, givesWay }: StimulusSoundProps) {
  const { stimulusAudio, prompt, promptHant, answer, answerHant } = sourceItem;
  const { speaking, start } = useOwnSpeech();
  // A recording goes with the item's prompt; without one the answer itself is spoken.
  const text = stimulusAudio ? [prompt, promptHant] : [answer, answerHant];
  const heard = text[isCantonese ? 1 : 0]!;
  // Must keep its identity between renders, since the effect below depends on it and would
  // otherwise start the sound again after each one.
  const play = useCallback(
    () => start(heard, isCantonese ? "zh-HK" : "zh-CN", RATE, stimulusAudio),
    [start, heard, isCantonese, stimulusAudio],
  );
  const isHeard = useIsItemHeard();
  useEffect(() => {
    // An item that counts as heard stays quiet when shown; the button plays it regardless.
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
