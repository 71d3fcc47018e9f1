/*
 * Plays one instruction and takes its answer as a tap. The item brings the spoken text and the
 * options, and the source map, asked by the item's id, decides the form: picture tiles for a point
 * item or an item without a source, otherwise a card with the task and a dock button. Both forms
 * answer through the same choice hook, whose chosen id also locks and relabels the button. A
 * tile's picture moves down a list of candidates as loads fail and ends in an icon.
 */
import { Hand } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, Card, classes, Phrases, SafeImage } from "@/core/ui";
import type { GEFAwaitingInputProps, GEFOption } from "@/engine";
import { ChoiceTile, Exercise, HeardText, useChoice } from "@/modules/shared";
import type { DisplayOption } from "./displayOptions";
import { type InstructionSourceMap, isPointItem, pickText } from "./items";
import { getPictures } from "./objects";
import { FUNCTIONAL_TEXTS } from "./texts";

/**
 * The whole props object goes on to the choice hook, so some fields are picked for the hook alone,
 * such as submitInput.
 */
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
  // Keyed by the session item's id, such as functional_l1-1, not by the bank's l1-1.
  const source = sourceMap.get(item.id);
  const options = item.options ?? [];
  const { chosenId, choose, getTileProps } = useChoice(props);

  // A calibration item has no instruction of ours, but options to choose from.
  const isPointing = !source || isPointItem(source);
  return (
    <Exercise
      asked={
        <HeardText text={item.stimulus.content} isCantonese={isCantonese} rate={0.9} givesWay={isPointing} />
      }
      dock={
        !isPointing && (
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
        )
      }
    >
      {isPointing ? (
        <div className="grid gap-3 sideways:grid-cols-3">
          {options.map((option) => (
            <ChoiceTile
              key={option.id}
              {...getTileProps(option)}
              className="min-h-30 justify-start gap-4 px-3 low:min-h-22 sideways:min-h-44 sideways:flex-col sideways:gap-1"
            >
              <OptionPicture
                option={option}
                display={source?.options?.find(
                  ({ text, textHant }) => pickText(text, textHant, lang) === option.text,
                )}
              />
              {option.text}
            </ChoiceTile>
          ))}
        </div>
      ) : (
        <Card className="grid w-full justify-items-center gap-3 text-center low:gap-1">
          <Hand aria-hidden className="size-12 text-brand enlarged:hidden" />
          <p className="phrases text-prompt font-bold enlarged:text-lead">
            <Phrases text={pickText(source.description, source.descriptionHant, lang)} />
          </p>
          <p className="text-muted enlarged:hidden">{texts.note}</p>
        </Card>
      )}
    </Exercise>
  );
}

/** 96 px high where three of them are seen at once, else less. */
const PICTURE_BOX = "relative w-24 shrink-0 self-stretch sideways:min-h-12 sideways:w-full sideways:flex-1";

/** The first of its pictures that can be loaded; without any, a sign. */
function OptionPicture({ option, display }: { option: GEFOption; display?: DisplayOption }) {
  // Place in the candidate list, moved on by one per failed load. With a drawing and a picture of
  // its kind, 0 shows the drawing, 1 the kind, and 2 is past the end, so src is undefined and the
  // icon takes over.
  const [missing, setMissing] = useState(0);
  // Drawings are filed under the Mandarin name, while option.text may be Cantonese, so the name
  // comes from the matched display option.
  const src = getPictures({ text: display?.text ?? "", image: option.imageUrl })[missing];
  if (src) {
    return (
      <span className={PICTURE_BOX}>
        <span className="absolute inset-0">
          <SafeImage
            src={src}
            alt=""
            className="size-full rounded-control bg-white"
            onError={() => setMissing((count) => count + 1)}
          />
        </span>
      </span>
    );
  }
  // Keeps the box of a loaded picture, so the label stays in line with the other tiles; without a
  // matched display option the box has no sign.
  return (
    <span className={classes(PICTURE_BOX, "grid place-items-center")}>
      {display && (
        <span className="grid size-4/5 place-items-center rounded-full bg-brand-soft">{display.icon}</span>
      )}
    </span>
  );
}
