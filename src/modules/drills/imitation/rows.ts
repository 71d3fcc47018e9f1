import type { GapKind } from "./kinds.table";

/** Two texts, and in both the frame of which the learner makes a new sentence: "___" stands for what changes. */
export interface ImitationRow {
  model: string;
  modelHant: string;
  frame: string;
  frameHant: string;
  /** What makes sense in each gap; anything does where none is told. */
  kinds: readonly (GapKind | undefined)[];
}

type Texts = readonly [simplified: string, traditional: string];

const withoutBrackets = (text: string): string => text.replace(/[[\]]/g, "");
const withGaps = (text: string): string => text.replace(/\[[^\]]+\]/g, "___");

/** What the learner replaces stands in brackets, and last what may stand there. */
export const markGaps = (rows: readonly (readonly [...Texts, ...kinds: GapKind[]])[]): ImitationRow[] =>
  rows.map(([text, textHant, ...kinds]) => ({
    model: withoutBrackets(text),
    modelHant: withoutBrackets(textHant),
    frame: withGaps(text),
    frameHant: withGaps(textHant),
    kinds,
  }));

/** Only the words that join the two halves stay. A thing may be a reason, but nothing else. */
export const joinBy = (
  [frame, frameHant]: Texts,
  models: readonly Texts[],
  kind: GapKind = "told",
): ImitationRow[] =>
  models.map(([model, modelHant]) => ({
    model,
    modelHant,
    frame,
    frameHant,
    kinds: [frame.startsWith("因为") ? undefined : kind, kind],
  }));
