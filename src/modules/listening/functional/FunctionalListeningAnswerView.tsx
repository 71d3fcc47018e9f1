import { Hand } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, classes, Phrases, SafeImage } from "@/core/ui";
import type { GEFAwaitingInputProps, GEFOption } from "@/engine";
import { ChoiceTile, HeardText, useChoice } from "@/modules/shared";
import type { DisplayOption } from "./displayOptions";
import { type InstructionSourceMap, isPointItem, pickText } from "./items";
import { getPictures } from "./objects";
import { FUNCTIONAL_TEXTS } from "./texts";

type FunctionalListeningAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese"
> &
  Partial<Pick<GEFAwaitingInputProps, "eliminatedOptionIds">> & { sourceMap: InstructionSourceMap };

/** Says an instruction; its answer is a tap on a picture, or on a button once it is carried out. */
export function FunctionalListeningAnswerView(props: FunctionalListeningAnswerViewProps) {
  const { item, isCantonese, sourceMap } = props;
  const lang = isCantonese ? "cantonese" : "mandarin";
  const texts = FUNCTIONAL_TEXTS[lang];
  const source = sourceMap.get(item.id);
  const options = item.options ?? [];
  const { chosenId, choose, getTileProps } = useChoice(props);

  // A calibration item has no instruction of ours, but options to choose from.
  const isPointing = !source || isPointItem(source);
  return (
    <>
      <div className="my-auto grid justify-items-center gap-4 px-3 py-4">
        <HeardText text={item.stimulus.content} isCantonese={isCantonese} rate={0.9} />
        {isPointing ? (
          <div className="grid w-full max-w-md gap-2 sm:max-w-4xl sm:grid-flow-col sm:auto-cols-[minmax(0,16rem)] sm:justify-center sm:gap-4">
            {options.map((option) => (
              <ChoiceTile
                key={option.id}
                {...getTileProps(option)}
                className="max-sm:py-1.5 sm:flex-col sm:py-5"
              >
                <OptionPicture
                  option={option}
                  display={source?.options?.find(
                    ({ text, textHant }) => pickText(text, textHant, lang) === option.text,
                  )}
                />
                <span className="flex-1">{option.text}</span>
              </ChoiceTile>
            ))}
          </div>
        ) : (
          <div className="answer-glow grid w-full max-w-xl justify-items-center gap-4 rounded-card bg-white px-5 py-8 text-center shadow-card">
            <Hand aria-hidden className="size-12 text-brand" />
            <p className="phrases text-prompt font-bold">
              <Phrases text={pickText(source.description, source.descriptionHant, lang)} />
            </p>
            <p className="text-muted">{texts.note}</p>
          </div>
        )}
      </div>
      {!isPointing && (
        <AnswerDock>
          {options.map((done) => (
            <Button
              key={done.id}
              wide
              className="max-w-xl"
              disabled={chosenId !== null}
              onClick={() => choose(done)}
            >
              {chosenId === null ? texts.act : texts.done}
            </Button>
          ))}
        </AnswerDock>
      )}
    </>
  );
}

/** On a phone as large as lets three of them be seen at once. */
const PICTURE_SIZE = "size-[clamp(4rem,(100dvh-28rem)/3,8rem)] shrink-0 sm:size-32";

/** The first of its pictures that can be loaded; without any, a sign. */
function OptionPicture({ option, display }: { option: GEFOption; display?: DisplayOption }) {
  const [missing, setMissing] = useState(0);
  const src = getPictures({ text: display?.text ?? "", image: option.imageUrl })[missing];
  if (src) {
    return (
      <SafeImage
        src={src}
        alt=""
        className={classes(PICTURE_SIZE, "rounded-control bg-white")}
        onError={() => setMissing((count) => count + 1)}
      />
    );
  }
  return (
    <span className={classes(PICTURE_SIZE, "grid place-items-center")}>
      {display && (
        <span className="grid size-4/5 place-items-center rounded-full bg-brand-soft">{display.icon}</span>
      )}
    </span>
  );
}
