import type { ReactNode } from "react";
import { Card, Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { ChoiceTile, Exercise, useChoice, WordGrid } from "@/modules/shared";

const LETTERS = "ABCDEF";

type AnswerChoiceProps = {
  answer: Pick<GEFAwaitingInputProps, "item" | "submitInput" | "registerInteraction" | "eliminatedOptionIds">;
  /** What the question is about. */
  children: ReactNode;
};

/** A text, the question about it, and its answers, of which one tap chooses. */
export function AnswerChoice({ answer, children }: AnswerChoiceProps) {
  const { instruction, options = [] } = answer.item;
  const { getTileProps } = useChoice(answer);
  return (
    <Exercise
      isLong
      asked={
        <>
          {children}
          {/* In sight while the text is read; on a phone cut off by its edge, since the answers follow. */}
          <div className="sticky bottom-[calc(var(--dock-foot,0px)-0.875rem)] z-10 mt-3 sideways:bottom-(--dock-foot,0px) sideways:mt-2">
            <Card data-asked className="answer-glow py-4 sideways:py-1.5">
              <h2 className="phrases text-center text-prompt enlarged:text-lead sideways:text-lead">
                <Phrases text={instruction} />
              </h2>
            </Card>
          </div>
        </>
      }
    >
      <WordGrid lettered words={options.map(({ text }) => text)}>
        {options.map((option, place) => (
          <ChoiceTile key={option.id} {...getTileProps(option)} className="justify-start gap-3 text-left">
            <span className="grid size-10 shrink-0 place-items-center rounded-full bg-brand-soft text-base text-brand">
              {LETTERS[place]}
            </span>
            <span className="phrases">
              <Phrases text={option.text} />
            </span>
          </ChoiceTile>
        ))}
      </WordGrid>
    </Exercise>
  );
}
