/*
 * Defines how each training module takes an answer, how it judges the answer, how many attempts it
 * allows and how its hints escalate. One table holds these choices as short rows, and its keys
 * also produce the module id type, so the list of modules is kept in a single place. When the code
 * loads, the rows are expanded into strategy objects, with the response rules derived from the
 * input type. Lookups by id then search that prepared list.
 */
import type { GEFInputType } from "../terms";
import { type GEFHintEscalation, HINT_ESCALATION_DEFAULT, HINT_ESCALATION_SENTENCE } from "./hintEscalation";
import { type GEFResponseRule, getResponseRules } from "./responseRules";

export type GEFEvaluationMethod =
  | "option_match"
  | "tolerant_match"
  | "sentence_match"
  | "ai_open_ended"
  | "handwriting_match"
  | "completion_tracking";

/**
 * The expanded form of one table row. It repeats its module id, because getModuleStrategy searches
 * by that field.
 */
export interface GEFModuleStrategy {
  module: GEFModuleId;
  inputType: GEFInputType;
  evaluationMethod: GEFEvaluationMethod;
  maxAttempts: number;
  hintEscalation: GEFHintEscalation;
  responseRules: readonly GEFResponseRule[];
}

const WORD = HINT_ESCALATION_DEFAULT;
const SENTENCE = HINT_ESCALATION_SENTENCE;

/**
 * Column order matters, since MODULE_STRATEGIES takes each row apart by position.
 */
type StrategyRow = readonly [GEFInputType, GEFEvaluationMethod, maxAttempts: number, GEFHintEscalation];

/**
 * The satisfies check holds each row to StrategyRow but keeps the literal keys; a Record<string,
 * StrategyRow> annotation would widen GEFModuleId to string. Rows allow three attempts, except the
 * four judged by ai_open_ended and music_ras, which allow two.
 */
const STRATEGY_ROWS = {
  listening_word: ["selection", "option_match", 3, WORD],
  listening_semantic: ["selection", "option_match", 3, WORD],
  listening_sentence: ["selection", "option_match", 3, WORD],
  listening_functional: ["selection", "option_match", 3, WORD],
  listening_sound_discrimination: ["selection", "option_match", 3, WORD],
  listening_speech_discrimination: ["selection", "option_match", 3, WORD],
  expression_naming: ["speech", "tolerant_match", 3, WORD],
  expression_repetition: ["speech", "tolerant_match", 3, WORD],
  expression_sentence: ["speech", "sentence_match", 3, SENTENCE],
  expression_fill_blank: ["selection", "option_match", 3, WORD],
  expression_structure: ["selection", "option_match", 3, SENTENCE],
  expression_intent: ["speech", "ai_open_ended", 2, WORD],
  expression_functional: ["speech", "sentence_match", 3, SENTENCE],
  expression_number_practice: ["speech", "tolerant_match", 3, WORD],
  expression_phrase_practice: ["speech", "sentence_match", 3, SENTENCE],
  reading_word: ["speech", "tolerant_match", 3, WORD],
  reading_word_form: ["selection", "option_match", 3, WORD],
  reading_sentence: ["selection", "option_match", 3, WORD],
  reading_functional: ["selection", "option_match", 3, WORD],
  reading_semantic_practice: ["selection", "option_match", 3, WORD],
  reading_sentence_practice: ["selection", "option_match", 3, SENTENCE],
  writing_copy: ["writing", "handwriting_match", 3, WORD],
  writing_dictation: ["writing", "handwriting_match", 3, WORD],
  writing_free: ["writing", "ai_open_ended", 2, WORD],
  writing_category_copy: ["writing", "handwriting_match", 3, WORD],
  writing_cloze: ["writing", "handwriting_match", 3, SENTENCE],
  writing_sentence_imitation: ["writing", "handwriting_match", 3, SENTENCE],
  speech_phoneme: ["speech", "tolerant_match", 3, WORD],
  speech_syllable: ["speech", "tolerant_match", 3, WORD],
  speech_oral_motor: ["action", "completion_tracking", 3, WORD],
  speech_tone: ["speech", "tolerant_match", 3, WORD],
  speech_tongue_twister: ["speech", "ai_open_ended", 2, WORD],
  articulation: ["speech", "tolerant_match", 3, WORD],
  aac_board: ["selection", "option_match", 3, WORD],
  aac_scenario: ["selection", "option_match", 3, WORD],
  music_ras: ["action", "completion_tracking", 2, WORD],
  music_mit: ["speech", "ai_open_ended", 2, WORD],
  music_creation: ["selection", "option_match", 3, WORD],
  special_poem_reading: ["speech", "sentence_match", 3, SENTENCE],
} satisfies Record<string, StrategyRow>;

/**
 * Adding a row extends this union by itself, and removing one makes code that still names the
 * module fail to compile.
 */
export type GEFModuleId = keyof typeof STRATEGY_ROWS;

/**
 * Object.entries gives its keys as plain strings, hence the cast. For example, writing_cloze
 * becomes an object with input type writing, method handwriting_match, 3 attempts, the sentence
 * escalation and the rules that getResponseRules returns for writing.
 */
export const MODULE_STRATEGIES: readonly GEFModuleStrategy[] = Object.entries(STRATEGY_ROWS).map(
  ([module, [inputType, evaluationMethod, maxAttempts, hintEscalation]]) => ({
    module: module as GEFModuleId,
    inputType,
    evaluationMethod,
    maxAttempts,
    hintEscalation,
    responseRules: getResponseRules(inputType),
  }),
);

export function getModuleStrategy(module: GEFModuleId): GEFModuleStrategy {
  const strategy = MODULE_STRATEGIES.find((row) => row.module === module);
  // A typed id has a row, so this is reached only by an id that was cast from an unchecked string.
  // It also narrows the result of find for the return.
  if (!strategy) throw new Error(`No strategy defined for module: ${module}`);
  return strategy;
}
