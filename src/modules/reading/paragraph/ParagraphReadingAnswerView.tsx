/*
 * Shows a passage on a sheet inside the answer choice and, on levels that allow it, a hint the
 * learner can open. The text comes from the item's stimulus, while category and hint are looked up
 * in the bank by the item's id. If no passage has that id, the text still appears, without tab or
 * hint.
 */
import { Lightbulb } from "lucide-react";
import { useState } from "react";
import { Button, Notice, PAPERS, useFocusOnward } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { AnswerChoice } from "../AnswerChoice";
import { ReadingSheet } from "../ReadingSheet";
import { findPassage } from "./items";
import type { ParagraphLevel } from "./levels";
import { PARAGRAPH_TEXTS } from "./texts";

/**
 * Takes only the level settings it uses, so a caller needn't supply a whole level.
 */
type ParagraphReadingAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
> & { difficultyConfig: Pick<ParagraphLevel, "showHint" | "autoTTS"> };

/** A passage with a question about it. Shown anew for every attempt. */
export function ParagraphReadingAnswerView(props: ParagraphReadingAnswerViewProps) {
  const { item, isCantonese, difficultyConfig } = props;
  const texts = PARAGRAPH_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  const passage = findPassage(item.id);
  // Most passages have no hint, and the hint button is then left out even where the level allows
  // it.
  const hint = isCantonese ? passage?.hintHant : passage?.hint;
  const { content } = item.stimulus;
  return (
    <AnswerChoice answer={props}>
      <ReadingSheet
        tab={passage && { label: isCantonese ? passage.categoryHant : passage.category }}
        paper={PAPERS.green}
        text={content}
        isCantonese={isCantonese}
        readsItself={difficultyConfig.autoTTS}
        readLabel={texts.read}
      >
        <p className="leading-relaxed whitespace-pre-line">{content}</p>
      </ReadingSheet>
      {difficultyConfig.showHint && hint && <Hint label={texts.showHint} text={hint} />}
    </AnswerChoice>
  );
}

function Hint({ label, text }: { label: string; text: string }) {
  // Starts closed and is only ever opened; it closes again when the component is mounted anew.
  const [isOpen, setOpen] = useState(false);
  // Opening removes the button that was just pressed, and focus with it. The holder surrounds both
  // states and has a tabIndex of -1, so code can focus it while the Tab key passes it by.
  const holder = useFocusOnward(isOpen, "top");
  return (
    <div ref={holder} tabIndex={-1} className="mt-3 text-center outline-none">
      {isOpen ? (
        <Notice meaning="help">{text}</Notice>
      ) : (
        <Button look="quiet" size="compact" icon={Lightbulb} onClick={() => setOpen(true)}>
          {label}
        </Button>
      )}
    </div>
  );
}
