import { Lightbulb } from "lucide-react";
import { useState } from "react";
import { AnswerDock, Button, classes, Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps, GEFHintLevel, GEFOption } from "@/engine";
import { Exercise, HeardCard, PictureTile, SpokenPrompt, useChoice, useHeldAnswer } from "@/modules/shared";
import { getWordHints } from "./hints";
import { getWordLevel, joinOptionIds } from "./items";
import { WORD_TEXTS } from "./texts";

type WordComprehensionAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  | "item"
  | "hintLevel"
  | "submitInput"
  | "registerInteraction"
  | "holdAnswer"
  | "isCantonese"
  | "eliminatedOptionIds"
> & {
  /** The session's level; an item may come from a lower one. */
  difficultyLevel: number;
};

/** Says a word and takes taps on pictures: one at once, several by a button. Shown anew for every attempt. */
export function WordComprehensionAnswerView(props: WordComprehensionAnswerViewProps) {
  const { item, hintLevel, registerInteraction, isCantonese, difficultyLevel } = props;
  const { eliminatedOptionIds = [] } = props;
  const texts = WORD_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const words = item.stimulus.content;
  // A calibration item has one right picture at every level.
  const count = item.isAnchor ? 1 : getWordLevel(difficultyLevel).targets;
  const picksSeveral = count > 1;
  const [selected, setSelected] = useState<readonly string[]>([]);
  useHeldAnswer(props, picksSeveral && selected.length > 0 && "work");
  const options = item.options ?? [];

  // In a cloud room the guide reads what was handed in first: nothing else may then look chosen.
  const { chosenId, choose } = useChoice(props);
  const submit = (value: string) => choose({ id: value, text: "tap" });
  const isChosen = ({ id }: GEFOption) => (picksSeveral ? selected.includes(id) : chosenId === id);

  const tap = ({ id }: GEFOption) => {
    if (!picksSeveral) return submit(id);
    registerInteraction();
    setSelected((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  };

  const getTask = (level: GEFHintLevel) => {
    const showsWords = difficultyLevel <= 2 || level >= 3;
    let question = picksSeveral ? texts.choose(count) : texts.chooseOne;
    if (showsWords) question = picksSeveral ? texts.findAll(words) : texts.findOne(words);
    // Its spoken text is a whole instruction, not a word.
    if (item.isAnchor) question = words;
    return { question, hints: getWordHints(item, difficultyLevel, level) };
  };

  return (
    <Exercise
      pictures={{ count: options.length }}
      asked={
        <HeardCard
          button={
            <SpokenPrompt
              text={words}
              isCantonese={isCantonese}
              replay={texts.replay}
              givesWay={options.length > 4}
            />
          }
        >
          <div className="grid *:col-start-1 *:row-start-1">
            {/* Has from the start the room for all help to come, which would else move the pictures under a finger. */}
            <div aria-hidden className="invisible">
              <Task {...getTask(3)} isOneWord={!picksSeveral} />
            </div>
            <div className="self-center">
              <Task {...getTask(hintLevel)} isOneWord={!picksSeveral} />
            </div>
          </div>
        </HeardCard>
      }
      dock={
        picksSeveral && (
          <AnswerDock>
            <Button
              wide
              className="max-w-xl sideways:min-h-touch sideways:px-2! sideways:text-base"
              disabled={selected.length !== count || chosenId !== null}
              onClick={() => submit(joinOptionIds(selected))}
            >
              {texts.confirm(selected.length, count)}
            </Button>
          </AnswerDock>
        )
      }
    >
      {options.map((option, place) => (
        <WordPicture
          key={option.id}
          option={option}
          label={`${texts.picture} ${place + 1}`}
          fallback={texts.picture}
          pressed={picksSeveral || chosenId !== null ? isChosen(option) : undefined}
          disabled={chosenId !== null}
          ruledOut={eliminatedOptionIds.includes(option.id)}
          onClick={() => tap(option)}
        />
      ))}
    </Exercise>
  );
}

type TaskProps = { question: string; hints: readonly string[]; isOneWord: boolean };

/** Where there is no height to spare, a further hint for the same word takes the place of the last. */
const LAST_HINT = "low:grid low:*:col-start-1 low:*:row-start-1 low:[&>:not(:last-child)]:invisible";

const Task = ({ question, hints, isOneWord }: TaskProps) => (
  <>
    <h2
      key={question}
      aria-label={question}
      className={classes(
        "phrases text-prompt font-bold",
        isOneWord ? "low:text-lead" : "low:text-base low:leading-snug",
      )}
      style={{ animation: "rise 0.4s var(--ease-calm)" }}
    >
      <Phrases text={question} />
    </h2>
    {hints.length > 0 && (
      <ul className={classes("mt-1 flex flex-wrap justify-center gap-1", isOneWord && LAST_HINT)}>
        {hints.map((hint, place) => (
          <li
            key={place}
            className="flex items-center gap-1.5 rounded-chip bg-help-soft px-2 font-bold text-help leading-snug enlarged:text-note"
            style={{ animation: "rise 0.4s var(--ease-calm)" }}
          >
            <Lightbulb
              aria-hidden
              className={classes("size-5 shrink-0", !isOneWord && place > 0 && "low:hidden")}
            />
            {hint}
          </li>
        ))}
      </ul>
    )}
  </>
);

type WordPictureProps = {
  option: GEFOption;
  /** Says where the picture stands, not what it shows: that would be the answer. */
  label: string;
  fallback: string;
  pressed?: boolean;
  disabled: boolean;
  ruledOut: boolean;
  onClick: () => void;
};

function WordPicture({ option, label, fallback, pressed, ...tile }: WordPictureProps) {
  const [isMissing, setMissing] = useState(false);
  return (
    <PictureTile
      {...tile}
      aria-label={isMissing ? option.text : label}
      aria-pressed={pressed}
      mark={pressed ? "chosen" : "open"}
      src={option.imageUrl ?? ""}
      fallbackText={fallback}
      onError={() => setMissing(true)}
    >
      {isMissing && (
        // Without its picture the option can only be read.
        <span className="absolute inset-2 grid place-content-center bg-white text-lead">{option.text}</span>
      )}
    </PictureTile>
  );
}
