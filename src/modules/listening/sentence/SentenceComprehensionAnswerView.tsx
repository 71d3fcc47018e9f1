import type { GEFAwaitingInputProps } from "@/engine";
import { HeardText } from "@/modules/shared";
import { JudgmentAnswer, MatchAnswer, SequenceAnswer } from "./answers";
import type { SentenceSourceMap } from "./items";

type SentenceComprehensionAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "holdAnswer" | "isCantonese" | "eliminatedOptionIds"
> & { sourceMap: SentenceSourceMap };

/** Says a sentence and takes taps. Shown anew for every attempt. */
export function SentenceComprehensionAnswerView(props: SentenceComprehensionAnswerViewProps) {
  const { item, isCantonese, sourceMap } = props;
  const source = sourceMap.get(item.id);
  const language = isCantonese ? "cantonese" : "mandarin";
  return (
    <div className="my-auto grid grid-cols-[minmax(0,1fr)] justify-items-center gap-4 px-3 py-4">
      <HeardText text={item.stimulus.content} isCantonese={isCantonese} rate={0.9} />
      {source?.type === "sequence" && <SequenceAnswer answer={props} source={source} language={language} />}
      {source?.type === "judgment" && <JudgmentAnswer answer={props} source={source} language={language} />}
      {/* A calibration item has no sentence of ours, but options to choose from. */}
      {(!source || source.type === "match") && <MatchAnswer answer={props} />}
    </div>
  );
}
