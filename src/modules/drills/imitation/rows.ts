/** Two texts, and in both the frame of which the learner makes a new sentence: "___" stands for what changes. */
export interface ImitationRow {
  model: string;
  modelHant: string;
  frame: string;
  frameHant: string;
}

type Texts = readonly [simplified: string, traditional: string];

const withoutBrackets = (text: string): string => text.replace(/[[\]]/g, "");
const withGaps = (text: string): string => text.replace(/\[[^\]]+\]/g, "___");

/** What the learner replaces stands in brackets. */
export const markGaps = (rows: readonly Texts[]): ImitationRow[] =>
  rows.map(([text, textHant]) => ({
    model: withoutBrackets(text),
    modelHant: withoutBrackets(textHant),
    frame: withGaps(text),
    frameHant: withGaps(textHant),
  }));

/** Only the words that join the two halves stay. */
export const joinBy = ([frame, frameHant]: Texts, models: readonly Texts[]): ImitationRow[] =>
  models.map(([model, modelHant]) => ({ model, modelHant, frame, frameHant }));
