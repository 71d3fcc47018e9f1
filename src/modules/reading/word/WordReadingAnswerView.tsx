/*
 * Draws the task card with the word and its speaker button, then one picture tile for each option.
 * It keeps no state itself: useChoice receives the whole props and returns getTileProps, which
 * supplies each tile's behaviour.
 */
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { Exercise, PictureTile, TaskCard, useChoice } from "@/modules/shared";
import { WORD_READING_TEXTS } from "./texts";

type WordReadingAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
>;

/** Shows a word and takes one tap on its picture. Shown anew for every attempt. */
export function WordReadingAnswerView(props: WordReadingAnswerViewProps) {
  const { item, isCantonese } = props;
  const { speak } = WORD_READING_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  // Another kind of stimulus leaves both the card and the speaker button with an empty word.
  const word = item.stimulus.type === "text" ? item.stimulus.content : "";
  // submitInput, registerInteraction and eliminatedOptionIds aren't read here; they are in the
  // props type because they travel on to useChoice.
  const { getTileProps } = useChoice(props);
  const { options = [] } = item;
  return (
    <Exercise
      pictures={{ count: options.length }}
      asked={
        <TaskCard
          speaker={<SpeakButton text={word} lang={isCantonese ? "zh-HK" : "zh-CN"} label={speak} />}
          task={word}
        />
      }
    >
      {options.map((option) => (
        <PictureTile
          key={option.id}
          {...getTileProps(option)}
          src={option.imageUrl ?? ""}
          alt={option.text}
        />
      ))}
    </Exercise>
  );
}
