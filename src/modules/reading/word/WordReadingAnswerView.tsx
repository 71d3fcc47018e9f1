import { SafeImage } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { ChoiceTile, Exercise, TaskCard, useChoice } from "@/modules/shared";
import { WORD_READING_TEXTS } from "./texts";

type WordReadingAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
>;

/** Shows a word and takes one tap on its picture. Shown anew for every attempt. */
export function WordReadingAnswerView(props: WordReadingAnswerViewProps) {
  const { item, isCantonese } = props;
  const { speak } = WORD_READING_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const word = item.stimulus.type === "text" ? item.stimulus.content : "";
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
        <ChoiceTile
          key={option.id}
          {...getTileProps(option)}
          className="relative last:odd:max-sm:col-span-full"
        >
          <span className="absolute inset-2">
            <SafeImage
              src={option.imageUrl ?? ""}
              alt={option.text}
              fallbackText={option.text}
              className="size-full"
            />
          </span>
        </ChoiceTile>
      ))}
    </Exercise>
  );
}
