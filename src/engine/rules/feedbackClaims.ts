import { getConceptById } from "@/content";
import type { TrainingLanguage } from "@/core";
import {
  detectPerseveration,
  hasOtherMeaning,
  inOneSpelling,
  isSameCategorySubstitution,
  toSimplifiedChinese,
} from "@/language";
import type { GEFEvaluationResult, GEFFeedbackClaim, GEFInput, GEFItem } from "../types";
import type { GEFFeedbackKey } from "./feedback.phrases";

/** Nobody is told what isn't so: only what holds for their answer. */
export type TrueClaims = ReadonlySet<GEFFeedbackClaim>;

const PHRASE_CLAIMS: readonly (readonly [GEFFeedbackClaim, RegExp])[] = [
  ["right", /[说說讲講答读讀]得(很|完全|非常|好)?[对對啱]|答[对對啱]|完全正[确確]|[没冇]有?[错錯]/],
  ["close", /接近|答案(更)?近|差一点|差了一点|差少少|差啲|快对了|就快啱|有点像|有啲似|弄混|撈亂/],
  ["beginning", /开头(说|写)?对|開頭(講|寫)?啱|[差把]后面|[差將]後面|接着说完|講埋佢/],
  ["new_item", /新的|新嘅|过去了|過咗|换一个了|轉咗喇/],
  ["all_words", /词(语)?都|詞(語)?都|[内內]容都|顺序|次序|语序|語序/],
  ["model", /听听正确|聽下正確|先听一遍|先聽一遍/],
  // Not after several things at once, nor after an order.
  ["ruled_out", /哪一个|邊一個|不是这个|唔係呢個|换一个试试|試下第個|出来的[那这]个|出嚟[嗰呢]個/],
  ["copy", /哪里不一样|邊度唔同|每一个字|每隻字/],
];

/** Situations whose every wording claims the same, and what is said where it isn't so. */
const KEY_CLAIMS: Partial<Record<string, readonly [GEFFeedbackClaim, instead: GEFFeedbackKey]>> = {
  select_wrong_narrow: ["ruled_out", "select_wrong_hint"],
  no_response_offer: ["hint", "no_response_gentle"],
  writing_trace: ["copy", "writing_close"],
  simplify_to_select: ["choice", "neologism_model"],
};

export const isTruePhrase = (phrase: string, claims: TrueClaims): boolean =>
  PHRASE_CLAIMS.every(([claim, words]) => claims.has(claim) || !words.test(phrase));

/** The situation that holds. */
export function getTrueKey(key: string, claims: TrueClaims): string {
  const [claim, instead] = KEY_CLAIMS[key] ?? [];
  return claim && !claims.has(claim) ? instead! : key;
}

interface WrongAnswer {
  item: GEFItem;
  input: GEFInput;
  evaluation: GEFEvaluationResult;
  lang: TrainingLanguage;
  /** Every answer so far, oldest first; the last `attemptNumber - 1` of them were to this item. */
  previousOutputs: readonly string[];
  attemptNumber: number;
  /** The next try comes with a hint. */
  offersHint: boolean;
}

/** Of all answers so far those that other items got: saying one's own answer again is trying again. */
export const listEarlierAnswers = ({
  previousOutputs,
  attemptNumber,
}: Pick<WrongAnswer, "previousOutputs" | "attemptNumber">): string[] =>
  previousOutputs.slice(0, previousOutputs.length - (attemptNumber - 1));

export function findTrueClaims(answer: WrongAnswer): TrueClaims {
  const { item, input, evaluation } = answer;
  const toEarlierItems = listEarlierAnswers(answer);
  const { target, actual, meant = actual } = evaluation;
  const holds: Readonly<Record<GEFFeedbackClaim, boolean>> = {
    right: false,
    close: isClose(answer),
    beginning:
      meant !== "" &&
      inOneSpelling(target).startsWith(inOneSpelling(meant).slice(0, 1)) &&
      !saysAllWords(target, actual),
    new_item:
      toEarlierItems.includes(actual) || detectPerseveration(actual, toEarlierItems, target).isPerseveration,
    all_words: saysAllWords(target, actual),
    // Whoever is to name a picture hears no name.
    model: item.stimulus.type !== "image",
    hint: answer.offersHint,
    choice: (item.options?.length ?? 0) > 1,
    ruled_out: findTappedOption(item, input) !== undefined,
    copy: item.module === "writing_category_copy",
  };
  return new Set((Object.keys(holds) as GEFFeedbackClaim[]).filter((claim) => holds[claim]));
}

/** The one option that the answer was, if it was one. */
export const findTappedOption = ({ options = [] }: GEFItem, { type, value }: GEFInput) =>
  type === "selection" ? options.find(({ id }) => id === value) : undefined;

function isClose({ item, input, evaluation, lang }: WrongAnswer): boolean {
  const { conceptId, options = [] } = item;
  const { target, actual, errorType, errorAnalysis, confidence = 0 } = evaluation;
  const chosen = options.find(({ id }) => id === input.value)?.text;
  // However alike two sentences are, the opposite is as far away as can be.
  if (hasOtherMeaning(target, chosen ?? actual, lang)) return false;
  // Among qualities the others are mostly opposites.
  if (conceptId?.startsWith("adj_")) return false;
  if (input.type === "selection") {
    const category = conceptId && getConceptById(conceptId)?.category;
    return !!category && getConceptById(input.value)?.category === category;
  }
  if (errorType === "circumlocution") return true;
  if (conceptId && isSameCategorySubstitution(conceptId, actual, lang)) return true;
  return (errorAnalysis?.similarity ?? confidence) >= 0.5;
}

/** A built sentence has spaces between its words; of a spoken one every character counts. */
function saysAllWords(target: string, actual: string): boolean {
  const said = toSimplifiedChinese(actual);
  const words = target.includes(" ") ? target.split(" ") : [...target.replace(/[^\p{Script=Han}]/gu, "")];
  return actual !== "" && words.every((word) => said.includes(toSimplifiedChinese(word)));
}
