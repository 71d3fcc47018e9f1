import { getConceptById } from "@/content";
import type { TrainingLanguage } from "@/core";
import { detectPerseveration, hasOtherMeaning, inOneSpelling, isSameCategorySubstitution } from "@/language";
import type { GEFEvaluationResult, GEFFeedbackClaim, GEFInput, GEFItem } from "../types";
import type { GEFFeedbackKey } from "./feedback.phrases";

/** Nobody is told what isn't so: only what holds for their answer. */
export type TrueClaims = ReadonlySet<GEFFeedbackClaim>;

/** The words by which a line claims something: lines that a judge writes are read, too. */
const PHRASE_CLAIMS: readonly (readonly [GEFFeedbackClaim, RegExp])[] = [
  ["right", /[说說讲講答读讀]得(很|完全|非常|好)?[对對啱]|答[对對啱]|完全正[确確]|[没冇]有?[错錯]/],
  ["close", /接近|答案(更)?近|差一点|差了一点|差少少|差啲|快对了|就快啱|有点像|有啲似|弄混|撈亂/],
  ["close", /不完全是|唔係完全|意思(很|好)?清楚|意思[对對啱]|一半/],
  ["part", /一部分|部分匹配/],
  ["beginning", /开头(说|写)?对|開頭(講|寫)?啱|[差把]后面|[差將]後面|接着说完|講埋佢/],
  ["new_item", /新的|新嘅|过去了|過咗|换一个了|轉咗喇/],
  ["all_words", /词(语)?都|詞(語)?都|[内內]容都|顺序|次序|语序|語序/],
  // Where people answer in words of their own, the target is one of many.
  ["only_answer", /[是係]["「]/],
  ["own_words", /顺口|順口|亲切|親切|具体是哪个|具體係邊個|词本身|詞本身/],
  ["model", /听听正确|聽下正確|先听一遍|先聽一遍/],
  ["no_hurry", /时间很充裕|有大把時間/],
  // Not after several things at once, nor after an order.
  ["one", /哪一个|邊一個|出来的[那这]个|出嚟[嗰呢]個|就是(它|这个)|就係(佢|呢個)/],
  ["ruled_out", /不是这个|唔係呢個|换一个试试|試下第個/],
  ["few_left", /不多了|唔多喇/],
  ["copy", /哪里不一样|邊度唔同|每一个字|每隻字|正确的(写法|是这样)|正確(嘅寫法|係)/],
];

interface Otherwise {
  /** Every wording of the situation claims this, by whatever words. */
  needs?: GEFFeedbackClaim;
  /** What is said where none of its wordings is true. */
  instead: GEFFeedbackKey;
}

const OTHERWISE: Partial<Record<string, Otherwise>> = {
  select_wrong_narrow: { needs: "ruled_out", instead: "select_wrong_hint" },
  no_response_offer: { needs: "hint", instead: "no_response_gentle" },
  writing_trace: { needs: "copy", instead: "writing_close" },
  // Nobody has to find a word that was given.
  category_hint: { needs: "own_words", instead: "model_listen" },
  simplify_to_select: { needs: "choice", instead: "neologism_model" },
  partial_complete: { needs: "part", instead: "model_listen" },
  agrammatism_hint: { instead: "model_listen" },
  semantic_contrast: { instead: "model_listen" },
};

export const isTruePhrase = (phrase: string, claims: TrueClaims): boolean =>
  PHRASE_CLAIMS.every(([claim, words]) => claims.has(claim) || !words.test(phrase));

/** The wordings that hold, of the situation or of the one that stands in for it. */
export function getTruePhrases(
  key: string,
  getPhrases: (key: string) => readonly string[],
  claims: TrueClaims,
): readonly string[] {
  const { needs, instead } = OTHERWISE[key] ?? {};
  const holds = !needs || claims.has(needs);
  const phrases = holds ? getPhrases(key).filter((phrase) => isTruePhrase(phrase, claims)) : [];
  return phrases.length > 0 || !instead ? phrases : getTruePhrases(instead, getPhrases, claims);
}

interface JudgedAnswer {
  item: GEFItem;
  input: GEFInput;
  evaluation: GEFEvaluationResult;
  lang: TrainingLanguage;
  /** Every answer so far, oldest first; the last `attemptNumber - 1` of them were to this item. */
  previousOutputs: readonly string[];
  attemptNumber: number;
  /** The next try comes with a hint. */
  offersHint: boolean;
  /** An item may end over its time. */
  isTimed: boolean;
}

/** Of all answers so far those that other items got: saying one's own answer again is trying again. */
export const listEarlierAnswers = ({
  previousOutputs,
  attemptNumber,
}: Pick<JudgedAnswer, "previousOutputs" | "attemptNumber">): string[] =>
  previousOutputs.slice(0, previousOutputs.length - (attemptNumber - 1));

export function findTrueClaims(answer: JudgedAnswer): TrueClaims {
  const { item, input, evaluation } = answer;
  const toEarlierItems = listEarlierAnswers(answer);
  const { target, actual, isCorrect } = evaluation;
  const { options = [] } = item;
  const isTapped = findTappedOption(item, input) !== undefined;
  const isGiven = givesAnswer(item);
  const holds: Readonly<Record<GEFFeedbackClaim, boolean>> = {
    right: isCorrect,
    close: isCorrect || isClose(answer),
    part: input.type !== "selection" && saysPart(target, actual),
    beginning: input.type !== "selection" && saysPart(target, actual, true),
    new_item:
      toEarlierItems.includes(actual) || detectPerseveration(actual, toEarlierItems, target).isPerseveration,
    all_words: sortCharacters(target) === sortCharacters(evaluation.meant ?? actual),
    only_answer: !evaluation.modelSentence,
    own_words: !isGiven,
    model: isGiven,
    hint: answer.offersHint,
    no_hurry: !answer.isTimed,
    choice: options.length > 1,
    one: input.type !== "selection" || isTapped,
    ruled_out: isTapped,
    few_left: options.length <= 4,
    copy: item.module === "writing_category_copy",
  };
  return new Set((Object.keys(holds) as GEFFeedbackClaim[]).filter((claim) => holds[claim]));
}

/** Whether the words to say stand there, with a button that says them. Whoever is to name a picture hears no name. */
function givesAnswer({ stimulus: { type, content }, target }: GEFItem): boolean {
  const hasGap = content.includes("__");
  return (
    type !== "image" &&
    !hasGap &&
    [target.text, ...target.acceptableVariants].some((text) => !!text && content.includes(text))
  );
}

const getCharacters = (text: string): string[] => [...inOneSpelling(text)];

/** However they were ordered. A card too many is one that isn't right. */
const sortCharacters = (text: string): string => getCharacters(text).sort().join("");

/**
 * Whether the learner got out some of the target, and nothing else, before a pause. What the judge has cut out of an
 * answer wouldn't tell: that of 上网 begins like 网球.
 */
function saysPart(target: string, said: string, isBeginning = false): boolean {
  const whole = getCharacters(target);
  return said.split(/[\s\p{P}]+/u).some((run) => {
    const part = getCharacters(run);
    const isPart = part.length > 0 && part.length < whole.length && part.every((one) => whole.includes(one));
    return isPart && (!isBeginning || part[0] === whole[0]);
  });
}

/** The one option that the answer was, if it was one. */
export const findTappedOption = ({ options = [] }: GEFItem, { type, value }: GEFInput) =>
  type === "selection" ? options.find(({ id }) => id === value) : undefined;

function isClose({ item, input, evaluation, lang }: JudgedAnswer): boolean {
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
  // Half of another word is in many words.
  return (errorAnalysis?.similarity ?? confidence) > 0.5;
}
