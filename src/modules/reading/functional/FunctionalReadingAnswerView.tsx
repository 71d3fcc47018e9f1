/*
 * Joins an everyday text to its question: `MaterialSheet` draws the text, and `AnswerChoice` puts
 * the question and the answers with it.
 */
import type { GEFAwaitingInputProps } from "@/engine";
import { AnswerChoice } from "../AnswerChoice";
import type { TextLevel } from "../textQuestions";
import { findEntry } from "./items";
import { MaterialSheet } from "./MaterialSheet";

/**
 * Only `autoTTS` is asked of the level, so a caller can pass `{ autoTTS: false }` without a whole
 * configuration.
 */
type FunctionalReadingAnswerViewProps = Pick<
  GEFAwaitingInputProps,
  "item" | "submitInput" | "registerInteraction" | "isCantonese" | "eliminatedOptionIds"
> & { difficultyConfig: Pick<TextLevel, "autoTTS"> };

/** An everyday text with a question about it. Shown anew for every attempt. */
export function FunctionalReadingAnswerView(props: FunctionalReadingAnswerViewProps) {
  const { item, isCantonese, difficultyConfig } = props;
  // The entry is looked up by item id; if there is none, the sheet shows the plain text.
  return (
    <AnswerChoice answer={props}>
      <MaterialSheet
        material={item.stimulus.content}
        entry={findEntry(item.id)}
        isCantonese={isCantonese}
        readsItself={difficultyConfig.autoTTS}
      />
    </AnswerChoice>
  );
}
