/*
 * Takes the answer to a heard sentence in one of three ways. MatchAnswer and JudgmentAnswer only
 * prepare labelled options for OneChoice, where useChoice supplies the behaviour of the tiles.
 * SequenceAnswer collects the tapped steps in its own state and submits them itself, in the form
 * that getOrderAnswer and joinSteps define. That state is emptied only after a failed submission,
 * so each attempt needs a fresh mount.
 */
import { ArrowRight, type LucideIcon, ThumbsDown, ThumbsUp } from "lucide-react";
import { type ReactNode, useState } from "react";
import type { SentenceComprehensionItem } from "@/content";
import type { TrainingLanguage } from "@/core";
import { classes } from "@/core/ui";
import type { GEFAwaitingInputProps, GEFOption } from "@/engine";
import { ChoiceTile, useChoice, useHeldAnswer, WordGrid } from "@/modules/shared";
import { getOrderAnswer, getSteps, joinSteps } from "./items";
import { SENTENCE_TEXTS } from "./texts";

interface AnswerProps {
  answer: Pick<
    GEFAwaitingInputProps,
    "item" | "submitInput" | "registerInteraction" | "holdAnswer" | "eliminatedOptionIds"
  >;
}

type SourceProps = AnswerProps & { source: SentenceComprehensionItem; language: TrainingLanguage };

/** Tap the word that was in the sentence. */
export function MatchAnswer({ answer }: AnswerProps) {
  const { options = [] } = answer.item;
  return <OneChoice answer={answer} options={options.map((option) => ({ ...option, label: option.text }))} />;
}

/** Tap whether the sentence is true. Yes always stands first, also where a cloud room has mixed the options. */
export function JudgmentAnswer({ answer, source, language }: SourceProps) {
  const { isTrue, isFalse } = SENTENCE_TEXTS[language];
  // The tiles are made from the source, not from the item's options, but their ids are formed
  // alike, such as x_true and x_false. The evaluation looks up the submitted id among the item's
  // options, so both places must keep the same pattern.
  const toOption = (claim: boolean, text: string, Icon: LucideIcon) => ({
    id: `${source.id}_${claim}`,
    text,
    isCorrect: source.isTrue === claim,
    label: (
      <span className="flex flex-col items-center gap-2 py-3 enlarged:flex-row enlarged:gap-1 enlarged:py-0">
        <Icon aria-hidden className="size-11 enlarged:size-7" />
        {text}
      </span>
    ),
  });
  return (
    <OneChoice
      answer={answer}
      options={[toOption(true, isTrue, ThumbsUp), toOption(false, isFalse, ThumbsDown)]}
    />
  );
}

/** Tap the steps in the order in which the sentence named them. The last one hands the order in. */
export function SequenceAnswer({ answer, source, language }: SourceProps) {
  const { item, submitInput, registerInteraction, eliminatedOptionIds = [] } = answer;
  const { options = [] } = item;
  const texts = SENTENCE_TEXTS[language];
  const rightOrder = getSteps(source, language);
  const [chosen, setChosen] = useState<readonly string[]>([]);
  // The second argument is false until the first step is tapped, and "work" from then on.
  useHeldAnswer(answer, chosen.length > 0 && "work");
  // Steps are told apart by their text alone. Two equal steps would both count as used after one
  // tap, and the order could never be completed; readApprovedSentences therefore lets only
  // distinct steps through.
  const rest = rightOrder.filter((step) => !chosen.includes(step));

  const choose = (step: string) => {
    const order = [...chosen, step];
    setChosen(order);
    // Here chosen still has its value from before this tap, so the interaction is registered with
    // the first step only, and once more if a failed submission has emptied the order.
    if (chosen.length === 0) registerInteraction();
    if (order.length < rightOrder.length) return;
    // For a source x with the steps A, B, C, the taps B, A, C already differ at place 0, so
    // x_seq_wrong is submitted with "B -> A -> C" as its source.
    const isCorrect = order.every((one, place) => one === rightOrder[place]);
    // When submitting fails, the order is emptied so that the steps can be tapped again.
    submitInput({
      type: "selection",
      value: getOrderAnswer(source, isCorrect),
      source: joinSteps(order),
      confidence: 1,
      timestamp: Date.now(),
    }).catch(() => setChosen([]));
  };

  return (
    <>
      <WordGrid words={options.map(({ text }) => text)}>
        {options.map(({ id, text }) => (
          <ChoiceTile
            key={id}
            mark={chosen.includes(text) ? "used" : "open"}
            ruledOut={eliminatedOptionIds.includes(id)}
            onClick={() => choose(text)}
          >
            {text}
          </ChoiceTile>
        ))}
      </WordGrid>
      <section
        aria-live="polite"
        className={classes(
          "grid w-full max-w-xl gap-2 rounded-control bg-white p-4 shadow-card",
          chosen.length === 0 && "invisible",
        )}
      >
        <h3 className="text-muted">{texts.chosenOrder}</h3>
        <ol className="flex flex-wrap items-center gap-2 text-lead font-bold">
          {/* What is still to come keeps its place, so that the tiles above never move under a finger. */}
          {[...chosen, ...rest].map((step, place) => (
            <li
              key={step}
              className={classes("flex items-center gap-2", place >= chosen.length && "invisible")}
            >
              {place > 0 && <ArrowRight aria-hidden className="size-6 text-accent" />}
              <span className="grid size-8 place-items-center rounded-full bg-brand text-base text-white">
                {place + 1}
              </span>
              {step}
            </li>
          ))}
        </ol>
      </section>
    </>
  );
}

type OneChoiceProps = AnswerProps & { options: (GEFOption & { label: ReactNode })[] };

/**
 * The label is taken off before an option reaches getTileProps, which thus gets plain option data.
 * The grid is given the texts, since a label may be an element instead of a string.
 */
function OneChoice({ answer, options }: OneChoiceProps) {
  const { getTileProps } = useChoice(answer);
  return (
    <WordGrid words={options.map(({ text }) => text)}>
      {options.map(({ label, ...option }) => (
        <ChoiceTile key={option.id} {...getTileProps(option)}>
          {label}
        </ChoiceTile>
      ))}
    </WordGrid>
  );
}
