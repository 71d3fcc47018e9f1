import type { ReactNode } from "react";
import { classes, Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { ChoiceTile, useChoice } from "@/modules/shared";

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
    <div className="my-auto grid justify-items-center gap-3 px-4 py-2 md:gap-5">
      {children}
      <h2 className="phrases mt-1 text-center text-prompt">
        <Phrases text={instruction} />
      </h2>
      <div
        className={classes(
          "grid w-full gap-2.5 md:gap-3",
          options.length > 2 ? "max-w-3xl md:grid-cols-2" : "max-w-md",
        )}
      >
        {options.map((option, place) => (
          <ChoiceTile key={option.id} {...getTileProps(option)}>
            <span className="flex flex-1 items-center gap-4 px-1 text-left">
              <span className="grid size-10 shrink-0 place-items-center rounded-full bg-brand-soft text-base text-brand">
                {LETTERS[place]}
              </span>
              <span className="phrases">
                <Phrases text={option.text} />
              </span>
            </span>
          </ChoiceTile>
        ))}
      </div>
    </div>
  );
}
