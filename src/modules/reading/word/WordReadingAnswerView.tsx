import { classes, SafeImage } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { ChoiceTile, useChoice } from "@/modules/shared";
import { WORD_READING_TEXTS } from "./texts";

type WordReadingAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
>;

/** As large as lets three of them be seen at once: one above the other, on wide screens side by side. */
const GRID =
  "max-w-[clamp(7rem,(100dvh-22.5rem)/3,15rem)] sm:max-w-[clamp(23rem,(100dvh-17rem)*3+2rem,47rem)] sm:grid-cols-3";

/** Shows a word and takes one tap on its picture. Shown anew for every attempt. */
export function WordReadingAnswerView(props: WordReadingAnswerViewProps) {
  const { item, isCantonese } = props;
  const { speak } = WORD_READING_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const word = item.stimulus.type === "text" ? item.stimulus.content : "";
  const { getTileProps } = useChoice(props);
  return (
    <div className="my-auto grid justify-items-center gap-3 px-3 py-2 sm:gap-4">
      <div className="flex flex-wrap items-center justify-center gap-3">
        <h2 className="rounded-control border-3 border-dashed border-teal bg-white px-5 py-1.5 text-word">
          {word}
        </h2>
        <SpeakButton text={word} lang={isCantonese ? "zh-HK" : "zh-CN"} label={speak} caption={speak} />
      </div>
      <div className={classes("grid w-full gap-3 sm:gap-4", GRID)}>
        {item.options?.map((option) => {
          const tile = getTileProps(option);
          return (
            <ChoiceTile
              key={option.id}
              {...tile}
              className={classes(
                "aspect-square",
                tile.mark === "right" && "scale-105",
                tile.mark === "wrong" && "scale-95",
              )}
            >
              <SafeImage
                src={option.imageUrl ?? ""}
                alt={option.text}
                fallbackText={option.text}
                className="size-full min-w-0"
              />
            </ChoiceTile>
          );
        })}
      </div>
    </div>
  );
}
