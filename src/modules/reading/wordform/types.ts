interface Task<Type extends string, Level extends number, Option> {
  /** 1 to 106. Cloud rooms and records know a task by it. */
  id: number;
  level: Level;
  type: Type;
  /** In the order in which they are shown. */
  options: readonly Option[];
}

/** The same glyphs in both languages. */
interface GlyphOption {
  display: string;
  isChar: boolean;
}

interface CharacterOption {
  char: string;
  charHant: string;
  isCorrect: boolean;
}

interface FormOption {
  display: string;
  displayHant: string;
  isCorrect: boolean;
}

interface WordOption {
  word: string;
  wordHant: string;
  isCorrect: boolean;
}

interface PictureOption {
  imageUrl: string;
  label: string;
  labelHant: string;
  isCorrect: boolean;
}

interface AnswerOption {
  text: string;
  textHant: string;
  isCorrect: boolean;
}

export interface CharDiscriminationTask extends Task<"char_discrimination", 2, CharacterOption> {
  target: string;
  targetHant: string;
  /** The target is only heard, never shown. */
  listenMode?: true;
}

interface CorrectFormTask extends Task<"correct_form", 3, FormOption> {
  subType: "word" | "char_context";
  /** A short phrase with one blank, "___". */
  context?: string;
  contextHant?: string;
}

export interface LexicalFormTask extends Task<"lexical_form", 4, WordOption> {
  listenMode?: true;
  /** The word to speak in listen mode. */
  target?: string;
  targetHant?: string;
}

interface WordToImageTask extends Task<"word_to_image", 5, PictureOption> {
  word: string;
  wordHant: string;
}

interface WordToActionTask extends Task<"word_to_action", 5, AnswerOption> {
  word: string;
  wordHant: string;
  question: string;
  questionHant: string;
}

/** Texts are Mandarin in simplified script; their `…Hant` twins are Cantonese in traditional script. */
export type VisualWordFormTask =
  | Task<"char_existence", 1, GlyphOption>
  | Task<"char_vs_image", 1, GlyphOption>
  | CharDiscriminationTask
  | CorrectFormTask
  | LexicalFormTask
  | WordToImageTask
  | WordToActionTask;

export type VisualWordFormTaskType = VisualWordFormTask["type"];
