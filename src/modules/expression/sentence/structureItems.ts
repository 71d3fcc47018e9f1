import { type FillBlankItem, generateFillBlankItems } from "@/content";
import type { Level } from "@/core/ui";
import { PLACEHOLDER_IMAGE_URL } from "@/engine";
import { drawItemIds } from "@/modules/shared";
import { CONTEXT_SENTENCES_A, CONTEXT_SENTENCES_B } from "./banks/context.bank";
import { FRAME_IMAGES, SENTENCE_FRAMES } from "./banks/frames.bank";
import { KEYWORD_SENTENCES_A, KEYWORD_SENTENCES_B } from "./banks/keyword.bank";
import { fillTemplate } from "./banks/rows";
import { CANTONESE_SPACED_SENTENCES, SPACED_SENTENCES } from "./banks/spaced.bank";
import { SUBJECT_FRAMES, TWO_BLANK_FRAMES } from "./banks/spacedFrames.bank";
import type { ContextSentence, KeywordSentence } from "./banks/types";
import { STRUCTURE_ITEM_COUNT } from "./levels";

interface SentenceTask {
  /** The place in the list, from 1: every device with the same build means the same sentence by it. */
  id: number;
  level: Level;
  /** Levels 3 and 4: words between single spaces. */
  targetSentence: string;
  targetSentenceHant: string;
  image?: string;
}

export interface FrameTask extends SentenceTask {
  form: "frame_completion";
  template: string;
  templateHant: string;
  answers: readonly string[];
  answersHant: readonly string[];
  distractors: readonly string[];
  distractorsHant: readonly string[];
}

export interface WordOrderTask extends SentenceTask {
  form: "element_organization";
}

export interface IntentTask extends SentenceTask {
  form: "intent_realization";
  keywords: readonly string[];
  keywordsHant: readonly string[];
  wordBank: readonly string[];
  wordBankHant: readonly string[];
  /** Level 5: the situation. */
  context?: string;
  contextHant?: string;
}

/** One sentence to build, in both languages. */
export type StructureItem = FrameTask | WordOrderTask | IntentTask;

type WithoutId<T> = T extends StructureItem ? Omit<T, "id"> : never;
type NewItem = WithoutId<StructureItem>;

/** Say little without their picture's word, and hardly form a sentence with it. */
export const EXCLUDED_GENERATED_TEMPLATES: readonly string[] = ["找到___", "我看见了___"];

/** The order is fixed: the devices of a cloud room name an item by its place. */
export function buildStructureItemList(): StructureItem[] {
  const frames = (grade: number) => SENTENCE_FRAMES.filter(({ level }) => level === grade);
  const items: NewItem[] = [
    ...frames(1).flatMap((frame) => {
      const image = frame.image ?? FRAME_IMAGES[frame.id];
      return image ? [toFrameTask(1, frame, image)] : [];
    }),
    ...subjectTasks(),
    ...generatedTasks(),
    ...[...frames(3), ...frames(4)].map((frame) => toFrameTask(2, frame)),
    ...TWO_BLANK_FRAMES.map(
      ({ sentenceId: _, ...frame }): NewItem => ({
        ...frame,
        level: 2,
        form: "frame_completion",
        targetSentence: frame.answers.join(""),
        targetSentenceHant: frame.answersHant.join(""),
      }),
    ),
    ...SPACED_SENTENCES.filter(({ level }) => level === 2 || level === 3).map(
      ({ id, text, image }): NewItem => ({
        level: 3,
        form: "element_organization",
        targetSentence: text,
        targetSentenceHant: CANTONESE_SPACED_SENTENCES[id] ?? text,
        image,
      }),
    ),
    ...[...KEYWORD_SENTENCES_A, ...KEYWORD_SENTENCES_B].map((sentence) => toIntentTask(4, sentence)),
    ...[...CONTEXT_SENTENCES_A, ...CONTEXT_SENTENCES_B].map((sentence) => toIntentTask(5, sentence)),
  ];
  return items.map((item, index) => ({ ...item, id: index + 1 }));
}

function toFrameTask(level: Level, frame: FillBlankItem, image?: string): WithoutId<FrameTask> {
  const { id: _, fullSentence, fullSentenceHant, ...texts } = frame;
  return {
    ...texts,
    level,
    form: "frame_completion",
    targetSentence: fullSentence,
    targetSentenceHant: fullSentenceHant,
    ...(image && { image }),
  };
}

function subjectTasks(): NewItem[] {
  const images = new Map(SPACED_SENTENCES.map(({ id, image }) => [id, image]));
  return SUBJECT_FRAMES.map(({ sentenceId, ...frame }) => ({
    ...frame,
    level: 1,
    form: "frame_completion",
    // The whole sentence, which is read aloud once it is built.
    targetSentence: fillTemplate(frame.template, frame.answers),
    targetSentenceHant: fillTemplate(frame.templateHant, frame.answersHant),
    image: images.get(sentenceId) ?? PLACEHOLDER_IMAGE_URL,
  }));
}

/** The easy frames of the concept bank. The easiest come with one distractor and get a second. */
function generatedTasks(): NewItem[] {
  const frames = generateFillBlankItems().filter(
    ({ level, image, template }) => level <= 2 && image && !EXCLUDED_GENERATED_TEMPLATES.includes(template),
  );
  return frames.map((frame) => {
    const { level, image, answers, distractors, distractorsHant } = frame;
    const task = toFrameTask(1, frame, image);
    if (level !== 1 || distractors.length >= 2) return task;
    const taken = [...answers, ...distractors];
    const extra = frames.find((other) => !taken.includes(other.answers[0]!));
    if (!extra) return task;
    return {
      ...task,
      distractors: [...distractors, extra.answers[0]!],
      distractorsHant: [...distractorsHant, extra.answersHant[0]!],
    };
  });
}

function toIntentTask(level: Level, sentence: KeywordSentence | ContextSentence): NewItem {
  const { sentenceId: _, ...texts } = sentence;
  return { ...texts, level, form: "intent_realization" };
}

export const STRUCTURE_ITEMS: readonly StructureItem[] = buildStructureItemList();

export const getStructureItemsForLevel = (level: number): StructureItem[] =>
  STRUCTURE_ITEMS.filter((item) => item.level === level);

/** A guide's choice for a cloud room: new sentences at every call, the same ones for both languages. */
export const pickStructureItemIds = (level: number): string[] =>
  drawItemIds(getStructureItemsForLevel(level), STRUCTURE_ITEM_COUNT);
