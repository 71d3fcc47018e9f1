import type { GEFAwaitingInputProps } from "@/engine";
import { ChoiceTile, HeardText, useChoice } from "@/modules/shared";
import { SEMANTIC_TEXTS } from "./texts";

type SemanticAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese"
> &
  Partial<Pick<GEFAwaitingInputProps, "eliminatedOptionIds">>;

/** Says a word and takes one tap. Shown anew for every attempt. */
export function SemanticAnswerView(props: SemanticAnswerViewProps) {
  const { item, isCantonese } = props;
  const texts = SEMANTIC_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const { getTileProps } = useChoice(props);
  return (
    <div className="my-auto grid justify-items-center gap-4 px-3 py-4">
      <HeardText text={item.stimulus.content} isCantonese={isCantonese}>
        {texts.question(item.stimulus.content)}
      </HeardText>
      <div className="grid w-full max-w-xl grid-cols-2 gap-2 md:gap-3">
        {item.options?.map((option) => (
          <ChoiceTile key={option.id} {...getTileProps(option)} className="last:odd:col-span-full">
            <span className="py-4">{option.text}</span>
          </ChoiceTile>
        ))}
      </div>
    </div>
  );
}
