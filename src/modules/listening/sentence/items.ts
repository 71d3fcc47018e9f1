import type { SentenceComprehensionItem } from "@/content";
import type { TrainingLanguage } from "@/core";
import {
  buildGEFSelectionItem,
  type GEFEvaluationResult,
  type GEFInput,
  type GEFItem,
  type GEFItemHints,
  type GEFOption,
} from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { getSentenceComprehensionItems } from "./sentences";
import { SENTENCE_TEXTS } from "./texts";

const SENTENCE_COMPREHENSION_ITEM_COUNT = 5;

/** The sentence behind each item of a session, by the item's id. */
export type SentenceSourceMap = ReadonlyMap<string, SentenceComprehensionItem>;

interface SentenceRequest {
  pool: readonly SentenceComprehensionItem[];
  language: TrainingLanguage;
  level: number;
  count?: number;
  /** The sentences that a guide has chosen, all of them in their order. */
  cloudItemIds?: readonly string[];
  randomSeed?: string;
}

export function buildSentenceComprehensionItems(request: SentenceRequest): {
  gefItems: GEFItem[];
  sourceMap: SentenceSourceMap;
} {
  const { pool, language, level, count = SENTENCE_COMPREHENSION_ITEM_COUNT } = request;
  const draw = createDraw(request.cloudItemIds, request.randomSeed);
  const candidates = pool.filter((item) => item.level === level);
  const chosen = draw.pick(candidates, count);
  const sourceMap = new Map(chosen.map((item) => [`sentence_${item.id}`, item]));
  const gefItems = [...sourceMap].map(([id, source]) => {
    const shuffle: Shuffle = (list, purpose) => draw.shuffle(list, `sentence:${source.id}:${purpose}`);
    const sentence = getSentence(source, language);
    return buildGEFSelectionItem({
      id,
      module: "listening_sentence",
      difficulty: level,
      stimulusType: "audio",
      stimulusContent: sentence,
      instruction: sentence,
      ...TASKS[source.type](source, language, shuffle, draw.inRoom),
    });
  });
  return { gefItems, sourceMap };
}

/** In a cloud room the order is the same on both devices. */
type Shuffle = <T>(list: readonly T[], purpose: "options" | "sequence" | "judgment") => T[];

type BuildTask = (
  source: SentenceComprehensionItem,
  language: TrainingLanguage,
  shuffle: Shuffle,
  inRoom: boolean,
) => { options: GEFOption[]; targetText: string; hints: GEFItemHints };

const TASKS: Readonly<Record<SentenceComprehensionItem["type"], BuildTask>> = {
  match(source, language, shuffle) {
    const isCantonese = language === "cantonese";
    const options = shuffle(source.options ?? [], "options").map((option, place) => ({
      id: `${source.id}_opt_${place}`,
      text: isCantonese ? option.textHant : option.text,
      isCorrect: option.isCorrect,
    }));
    const opening = [...getSentence(source, language)].slice(0, 4).join("");
    return {
      options,
      targetText: getRightText(options),
      hints: isCantonese
        ? { category: "留意句子入面嘅動詞", feature: `句子講緊：「${opening}...」` }
        : { category: "注意句子里的动词", feature: `句子说的是：「${opening}...」` },
    };
  },

  sequence(source, language, shuffle) {
    const steps = getSteps(source, language);
    const isCantonese = language === "cantonese";
    return {
      options: shuffle(steps, "sequence").map((text, place) => ({
        id: `${source.id}_seq_${place}`,
        text,
        isCorrect: false,
      })),
      targetText: joinSteps(steps),
      hints: {
        category: isCantonese ? `一共${steps.length}個步驟` : `一共${steps.length}个步骤`,
        feature: isCantonese ? "諗下先做咩，再做咩" : "想想先做什么，再做什么",
        firstSound: [...(steps[0] ?? "")][0] ?? "",
      },
    };
  },

  judgment(source, language, shuffle, inRoom) {
    const { id, isTrue } = source;
    const texts = SENTENCE_TEXTS[language];
    const options = [
      { id: `${id}_true`, text: texts.isTrue, isCorrect: isTrue === true },
      { id: `${id}_false`, text: texts.isFalse, isCorrect: isTrue === false },
    ];
    return {
      options: inRoom ? shuffle(options, "judgment") : options,
      // The summary and the history name an item by its target: there "true, false, true" would tell nothing.
      targetText: getSentence(source, language),
      hints:
        language === "cantonese"
          ? { category: "諗下呢句話啱唔啱", feature: "根據日常經驗判斷" }
          : { category: "想想这句话对不对", feature: "根据日常经验判断" },
    };
  },
};

const getSentence = (source: SentenceComprehensionItem, language: TrainingLanguage): string =>
  language === "cantonese" ? source.sentenceHant : source.sentence;

const getRightText = (options: readonly GEFOption[]): string =>
  options.find(({ isCorrect }) => isCorrect)?.text ?? "";

/** The steps in their right order. */
export const getSteps = (source: SentenceComprehensionItem, language: TrainingLanguage): readonly string[] =>
  (language === "cantonese" && source.correctSequenceHant) || source.correctSequence || [];

/** The engine knows by the arrow that an item asks for an order. */
export const joinSteps = (steps: readonly string[]): string => steps.join(" -> ");

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export function pickSentenceItemIds(level: number, _language?: TrainingLanguage): string[] {
  const candidates = getSentenceComprehensionItems().filter((item) => item.level === level);
  return drawItemIds(candidates, SENTENCE_COMPREHENSION_ITEM_COUNT);
}

/** How a finished order is submitted. */
export const getOrderAnswer = ({ id }: SentenceComprehensionItem, isCorrect: boolean): string =>
  `${id}_seq_${isCorrect ? "correct" : "wrong"}`;

/** An option is judged by itself; an order has been compared with the sentence when its last step was tapped. */
export async function evaluateSentenceComprehension(
  { target, options = [] }: GEFItem,
  { value, source }: GEFInput,
): Promise<GEFEvaluationResult> {
  const [, order] = value.match(/_seq_(correct|wrong)$/) ?? [];
  const isCorrect = order
    ? order === "correct"
    : options.some((option) => option.id === value && option.isCorrect);
  return {
    target: getRightText(options) || target.text,
    actual: (order && source) || value,
    isCorrect,
    matchType: isCorrect ? "exact" : "no_match",
    confidence: isCorrect ? 1 : 0,
    // A missed word or order says nothing about the kind of error.
    errorType: "",
  };
}
