/*
 * Turns marked-up sentence pairs, simplified and traditional, into the items of the five levels.
 * Square brackets in the source text mark the answer: the right option of a match, or the steps of
 * a sequence in order. The marks are read out first and stripped from the sentence that is kept.
 * The bank is built once on import, while the command sentences are generated anew at every call.
 */
import { generateCommandSentenceItems, type SentenceComprehensionItem, type WordOption } from "@/content";
import {
  FALSE_STATEMENTS,
  MATCH_SENTENCES,
  type MatchSentence,
  type SentenceText,
  STEP_SENTENCES,
  TRUE_STATEMENTS,
} from "./sentences.bank";

type SentenceTask = Omit<SentenceComprehensionItem, "id" | "level">;

/**
 * The match is lazy, so "[a]b[c]" gives "a" and "c"; a greedy one would give "a]b[c".
 */
const readMarked = (text: string): string[] => [...text.matchAll(/\[(.+?)\]/g)].map(([, marked]) => marked!);

const readSentence = ([sentence, sentenceHant]: SentenceText) => ({
  sentence: sentence.replace(/[[\]]/g, ""),
  sentenceHant: sentenceHant.replace(/[[\]]/g, ""),
});

/**
 * The right option goes first and the wrong ones follow in their written order. The tests rely on
 * that place.
 */
function toMatch([mandarin, cantonese, ...wrong]: MatchSentence): SentenceTask {
  const toOption = ([text, textHant]: SentenceText, isCorrect: boolean): WordOption => ({
    text,
    textHant,
    isCorrect,
  });
  // Several marks are joined into one option.
  const right: SentenceText = [readMarked(mandarin).join(""), readMarked(cantonese).join("")];
  return {
    ...readSentence([mandarin, cantonese]),
    type: "match",
    options: [toOption(right, true), ...wrong.map((option) => toOption(option, false))],
  };
}

const toSequence = (text: SentenceText): SentenceTask => ({
  ...readSentence(text),
  type: "sequence",
  correctSequence: readMarked(text[0]),
  correctSequenceHant: readMarked(text[1]),
});

const toJudgment = (text: SentenceText, isTrue: boolean): SentenceTask => ({
  ...readSentence(text),
  type: "judgment",
  isTrue,
});

/**
 * The keys come back from Object.entries as strings in ascending order. Level 4 numbers its false
 * statements after the true ones: with 24 true, the first false one is l4-25.
 */
const TASKS: Readonly<Record<number, readonly SentenceTask[]>> = {
  1: MATCH_SENTENCES[1].map(toMatch),
  2: MATCH_SENTENCES[2].map(toMatch),
  3: STEP_SENTENCES[3].map(toSequence),
  4: [
    ...TRUE_STATEMENTS.map((text) => toJudgment(text, true)),
    ...FALSE_STATEMENTS.map((text) => toJudgment(text, false)),
  ],
  5: STEP_SENTENCES[5].map(toSequence),
};

/** The hand-written sentences. Cloud rooms name them by their ids: new ones go to the end of their level. */
export const SENTENCE_COMPREHENSION_BANK: readonly SentenceComprehensionItem[] = Object.entries(
  TASKS,
).flatMap(([level, tasks]) =>
  tasks.map((task, index) => ({ id: `l${level}-${index + 1}`, level: Number(level), ...task })),
);

/** With the short requests that name a thing of the concept bank. */
export const getSentenceComprehensionItems = (): readonly SentenceComprehensionItem[] => [
  ...SENTENCE_COMPREHENSION_BANK,
  ...generateCommandSentenceItems(),
];
