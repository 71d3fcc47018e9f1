/*
 * Lets the learner complete a sentence by tapping words, which go into the blanks from left to
 * right. The state is a list with one place for each blank; filling the last one settles the
 * verdict at once. A wrong sentence is submitted from here, while a right one leads on to reading
 * it aloud. Once there is a verdict, the blanks are locked and the word tiles disappear.
 */
import { useState } from "react";
import { getLocaleForTrainingLanguage } from "@/core";
import { Blank, classes, WordTile } from "@/core/ui";
import { type GEFAwaitingInputProps, SpeakButton } from "@/engine";
import { Exercise, TaskCard, useHeldAnswer } from "@/modules/shared";
import { BLANK } from "./banks/rows";
import { parseFrameTemplate } from "./frameTemplate";
import { inLanguage } from "./levels";
import { ReadAloudStep } from "./ReadAloudStep";
import { ArrangementDock, type Verdict } from "./SentenceParts";
import { StructureImageFrame } from "./StructureImageFrame";
import type { StructureItemMeta } from "./sessionItems";
import { SENTENCE_TEXTS } from "./texts";

/**
 * `Extract` narrows the item's data to the one form that this view can show.
 */
type FrameCompletionViewProps = {
  answer: GEFAwaitingInputProps;
  meta: Extract<StructureItemMeta, { form: "frame_completion" }>;
  inCloudRoom: boolean;
};

/** For each blank the place of its word among the options. */
type Filling = readonly (number | null)[];

/**
 * Returns a new list and leaves the old one alone, as React state requires; `null` as the option
 * empties the blank.
 */
const putInto = (filled: Filling, blank: number, option: number | null): Filling =>
  filled.map((place, index) => (index === blank ? option : place));

/** No line may begin with one of these, so they stay with the blank before them. */
const MARKS = /^[，。、；：！？…]+/;

/** A sentence with blanks, and words to fill them. */
export function FrameCompletionView({ answer, meta, inCloudRoom }: FrameCompletionViewProps) {
  const { lang, registerInteraction, submitInput } = answer;
  const { structureItem: item, options } = meta;
  const texts = SENTENCE_TEXTS[lang];
  const template = inLanguage(lang, item.template, item.templateHant);
  const answers = inLanguage(lang, item.answers, item.answersHant);
  const sentence = inLanguage(lang, item.targetSentence, item.targetSentenceHant);

  // Spaces around the text are dropped because the layout's gaps separate the pieces, and because
  // `MARKS` only finds punctuation at the very start.
  const segments = parseFrameTemplate(template).map((segment) => ({
    ...segment,
    value: segment.value.trim(),
  }));
  // One place for each answer, so the template must have as many blanks as there are answers:
  // `blankIndex` is used as an index into this list.
  const allEmpty: Filling = answers.map(() => null);
  const [filled, setFilled] = useState(allEmpty);
  const [verdict, setVerdict] = useState<Verdict>();
  useHeldAnswer(answer, filled.some((place) => place !== null) && "work");
  // An empty blank looks up index -1 and so gives `undefined`. `??` matters here, since `||` would
  // also treat the first option, at place 0, as empty.
  const wordIn = (blank: number) => options[filled[blank] ?? -1];

  const fill = (option: number) => {
    // The first empty blank, which after a correction may lie before filled ones. With [2, null],
    // tapping option 0 gives [2, 0]; if the first blank is then still the only empty one in [null,
    // 0], the next word goes there.
    const blank = filled.indexOf(null);
    if (verdict || blank < 0) return;
    registerInteraction();
    // Kept in a variable because `filled` still holds the old list for the rest of this call.
    const next = putInto(filled, blank, option);
    setFilled(next);
    if (next.includes(null)) return;
    const words = next.map((place) => options[place!]!);
    // Compares words and not places, so if a word is offered twice, either tile is right.
    const isRight = words.every((word, index) => word === answers[index]);
    setVerdict(isRight ? "right" : "wrong");
    if (isRight) return;
    // Both sides join the words in the order of the blanks with the same separator, so they can be
    // compared piece by piece. A right answer returns above and isn't submitted here.
    void submitInput({
      type: "selection",
      value: words.join("|"),
      source: answers.join("|"),
      confidence: 0,
      timestamp: Date.now(),
    });
  };

  if (verdict === "right") return <ReadAloudStep answer={answer} sentence={sentence} />;
  // Punctuation at the start of a text is cut off there and drawn inside the span of the blank
  // before it: a blank followed by "，我" shows the comma beside the blank and 我 on its own. Tiles
  // are keyed by word and place, since the same word may be offered twice.
  return (
    <Exercise
      kind="building"
      asked={
        <TaskCard
          speaker={
            <SpeakButton
              text={template.replaceAll(BLANK, "...")}
              lang={getLocaleForTrainingLanguage(lang)}
              rate={0.8}
              label={texts.play}
              size={28}
            />
          }
          picture={
            item.image && <StructureImageFrame src={item.image} alt="Task image" fallbackText={sentence} />
          }
        >
          <p
            className={classes(
              "col-span-full flex flex-wrap items-center justify-center gap-x-1.5 gap-y-2 text-prompt font-bold *:align-middle enlarged:block enlarged:text-lead sideways:block sideways:text-lead",
              !item.image && "low:col-span-2 low:col-start-2",
            )}
          >
            {segments.map(({ type, value, blankIndex }, place) =>
              type === "text" ? (
                <span key={place}>{value.replace(MARKS, "")}</span>
              ) : (
                <span key={place} className="inline-flex items-center">
                  <Blank
                    label={`${texts.blank} ${blankIndex + 1}`}
                    state={verdict ?? "open"}
                    disabled={!!verdict || filled[blankIndex] === null}
                    onClick={() => setFilled(putInto(filled, blankIndex, null))}
                  >
                    {wordIn(blankIndex)}
                  </Blank>
                  {MARKS.exec(segments[place + 1]?.value ?? "")}
                </span>
              ),
            )}
          </p>
        </TaskCard>
      }
      dock={
        <ArrangementDock
          verdict={verdict}
          wrong={texts.wrongWord}
          inCloudRoom={inCloudRoom}
          reset={texts.reset}
          onReset={() => setFilled(allEmpty)}
        />
      }
    >
      {!verdict && (
        <div className="flex flex-wrap justify-center gap-2.5 sideways:gap-1.5">
          {options.map((word, place) => (
            <WordTile key={word + place} used={filled.includes(place)} onClick={() => fill(place)}>
              {word}
            </WordTile>
          ))}
        </div>
      )}
    </Exercise>
  );
}
