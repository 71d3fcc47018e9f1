/*
 * Lays out a reading question: the text, the instruction on a card, and a lettered tile for each
 * option of the item. The tiles take their behaviour from `useChoice`, which gets the whole
 * `answer`; this component keeps no state of its own and only passes on what the hook returns.
 */
import type { ReactNode } from "react";
import { Card, Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { ChoiceTile, ReadingExercise, useChoice, WordGrid } from "@/modules/shared";

/**
 * Indexed by the place of an option: 0 gives A, 5 gives F. There are letters for six options.
 */
const LETTERS = "ABCDEF";

type AnswerChoiceProps = {
  answer: Pick<GEFAwaitingInputProps, "item" | "submitInput" | "registerInteraction" | "eliminatedOptionIds">;
  /** What the question is about. */
  children: ReactNode;
};

/** A text, the question about it, and its answers, of which one tap chooses. */
export function AnswerChoice({ answer, children }: AnswerChoiceProps) {
  // An item without options still shows its text and question, over an empty grid.
  const { instruction, options = [] } = answer.item;
  const { getTileProps } = useChoice(answer);
  // In the same order as the tiles below, since both come from `options`.
  const words = options.map(({ text }) => text);
  return (
    <ReadingExercise
      text={children}
      question={
        <Card data-asked className="answer-glow py-3 md:py-4 sideways:py-1.5">
          <h2 className="phrases text-center text-prompt low:text-lead">
            <Phrases text={instruction} />
          </h2>
        </Card>
      }
    >
      <WordGrid lettered words={words}>
        {options.map((option, place) => (
          <ChoiceTile
            key={option.id}
            {...getTileProps(option)}
            className="justify-start gap-3 text-left sideways:min-h-touch sideways:py-1.5 sideways:text-lead"
          >
            <span className="grid size-10 shrink-0 place-items-center rounded-full bg-brand-soft text-base text-brand">
              {LETTERS[place]}
            </span>
            <span className="phrases">
              <Phrases text={option.text} />
            </span>
          </ChoiceTile>
        ))}
      </WordGrid>
    </ReadingExercise>
  );
}
