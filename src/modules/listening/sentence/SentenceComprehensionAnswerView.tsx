/*
 * Speaks a sentence and picks the way of answering by the type of its source. The source is looked
 * up in sourceMap by the item's id; sequence and judgment receive it together with the language,
 * while match works from the item's options alone. The whole props are passed on as answer, so
 * submitting is left to the chosen component.
 */
import { Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { Exercise, HeardText } from "@/modules/shared";
import { JudgmentAnswer, MatchAnswer, SequenceAnswer } from "./answers";
import type { SentenceSourceMap } from "./items";
import { SENTENCE_TEXTS } from "./texts";

type SentenceComprehensionAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "holdAnswer" | "isCantonese" | "eliminatedOptionIds"
> & { sourceMap: SentenceSourceMap };

/** Says a sentence and takes taps. Shown anew for every attempt. */
export function SentenceComprehensionAnswerView(props: SentenceComprehensionAnswerViewProps) {
  const { item, isCantonese, sourceMap } = props;
  const source = sourceMap.get(item.id);
  const language = isCantonese ? "cantonese" : "mandarin";
  const { orderSteps, isItTrue } = SENTENCE_TEXTS[language];
  // An item without a source is treated like match: the empty question hides the paragraph, and
  // the last branch below offers the item's options.
  const question = { sequence: orderSteps, judgment: isItTrue, match: "" }[source?.type ?? "match"];
  return (
    <Exercise
      asked={
        <HeardText text={item.stimulus.content} isCantonese={isCantonese} rate={0.9}>
          {question && (
            <p className="phrases leading-snug font-bold">
              <Phrases text={question} />
            </p>
          )}
        </HeardText>
      }
    >
      {source?.type === "sequence" && <SequenceAnswer answer={props} source={source} language={language} />}
      {source?.type === "judgment" && <JudgmentAnswer answer={props} source={source} language={language} />}
      {/* A calibration item has no sentence of ours, but options to choose from. */}
      {(!source || source.type === "match") && <MatchAnswer answer={props} />}
    </Exercise>
  );
}
