/*
 * Speaks one word and offers a tile for each of its answers. The stimulus serves twice, as the
 * text to be heard and inside the written question. This component keeps no state: useChoice
 * receives the whole props and supplies what each tile needs.
 */
import type { GEFAwaitingInputProps } from "@/engine";
import { ChoiceTile, Exercise, HeardText, useChoice, WordGrid } from "@/modules/shared";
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
  // An item without options gives an empty grid instead of an error.
  const { options = [] } = item;
  return (
    <Exercise
      asked={
        <HeardText
          text={item.stimulus.content}
          isCantonese={isCantonese}
          written={texts.question(item.stimulus.content)}
        />
      }
    >
      <WordGrid words={options.map(({ text }) => text)}>
        {options.map((option) => (
          <ChoiceTile key={option.id} {...getTileProps(option)}>
            {option.text}
          </ChoiceTile>
        ))}
      </WordGrid>
    </Exercise>
  );
}
