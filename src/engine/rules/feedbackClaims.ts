import { getConceptById } from "@/content";
import type { TrainingLanguage } from "@/core";
import { detectPerseveration, hasOtherMeaning, inOneSpelling, isSameCategorySubstitution } from "@/language";
import type {
  GEFEvaluationResult,
  GEFFeedbackClaim,
  GEFInput,
  GEFItem,
  GEFItemHints,
  GEFModuleId,
  GEFTaskClaim,
} from "../types";
import { type AttemptTiming, isSpokenTask } from "./attemptTiming";

/** Nobody is told what isn't so: only what holds for their task and their answer. */
export type TrueClaims = ReadonlySet<GEFFeedbackClaim>;

type Task = Pick<AttemptTiming, "item" | "taskType" | "guidanceOnly">;

const listTrue = <Claim extends GEFFeedbackClaim>(holds: Readonly<Record<Claim, boolean>>): Claim[] =>
  (Object.keys(holds) as Claim[]).filter((claim) => holds[claim]);

/** Something to do, not to choose: the one button says that it is done. */
export const isDeed = ({ options }: Pick<GEFItem, "options">): boolean =>
  options?.length === 1 && options[0]!.isCorrect;

/** Beside the gap, these show the words that fill it. */
const WITH_TARGET: readonly GEFModuleId[] = ["expression_phrase_practice"];

/** `told`: the hints that come with the line. */
export function findTaskClaims(
  { item, taskType, guidanceOnly }: Task,
  told: readonly (keyof GEFItemHints)[] = [],
): ReadonlySet<GEFTaskClaim> {
  const { options = [], module, stimulus, target } = item;
  const isGiven = givesAnswer(item);
  return new Set(
    listTrue<GEFTaskClaim>({
      asks: !isDeed(item),
      own_words: !isGiven && !WITH_TARGET.includes(module),
      model: isGiven,
      one_breath: !/\p{P}./u.test(target.text),
      one_word: stimulus.content === target.text && !/[\s\p{P}]/u.test(target.text),
      copy: module === "writing_category_copy",
      choice: !isSpokenTask(taskType) && options.length > 1,
      few_left: options.length <= 4,
      no_hurry: guidanceOnly,
      kind_told: told.includes("category"),
      beginning_told: told.includes("firstSound"),
    }),
  );
}

interface JudgedAnswer extends Task {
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
}: Pick<JudgedAnswer, "previousOutputs" | "attemptNumber">): string[] =>
  previousOutputs.slice(0, previousOutputs.length - (attemptNumber - 1));

export function findTrueClaims(answer: JudgedAnswer): TrueClaims {
  const { item, input, evaluation, offersHint } = answer;
  const toEarlierItems = listEarlierAnswers(answer);
  const { target, actual, isCorrect } = evaluation;
  const isTapped = findTappedOption(item, input) !== undefined;
  const isOpposed = isOpposite(answer);
  const inSound = !isOpposed && soundsNear(answer);
  const inMeaning = !isOpposed && meansNear(answer);
  return new Set<GEFFeedbackClaim>([
    ...findTaskClaims(answer),
    ...listTrue<Exclude<GEFFeedbackClaim, GEFTaskClaim>>({
      right: isCorrect,
      near: inSound || inMeaning,
      near_sound: inSound,
      near_meaning: inMeaning,
      part: input.type !== "selection" && saysPart(target, actual),
      beginning: input.type !== "selection" && saysPart(target, actual, true),
      all_words: sortCharacters(target) === sortCharacters(evaluation.meant ?? actual),
      new_item:
        toEarlierItems.includes(actual) ||
        detectPerseveration(actual, toEarlierItems, target).isPerseveration,
      only_answer: !evaluation.modelSentence,
      hint: offersHint,
      one: input.type !== "selection" || isTapped,
      ruled_out: isTapped,
    }),
  ]);
}

/** Whether the words to say stand there, with a button that says them. Whoever is to name a picture hears no name. */
export function givesAnswer({ stimulus: { type, content }, target }: GEFItem): boolean {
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

/** However alike two sentences are, the opposite is as far away as can be. Among qualities most others are opposites. */
function isOpposite({ item, input, evaluation: { target, actual }, lang }: JudgedAnswer): boolean {
  const said = findTappedOption(item, input)?.text ?? actual;
  return item.conceptId?.startsWith("adj_") || hasOtherMeaning(target, said, lang);
}

/** Half of another word is in many words, and one word of a sentence is far from all of it. */
function soundsNear({ input, evaluation }: JudgedAnswer): boolean {
  const { target, actual, errorAnalysis, confidence = 0 } = evaluation;
  const isLongEnough = 2 * getCharacters(actual).length >= getCharacters(target).length;
  return input.type !== "selection" && isLongEnough && (errorAnalysis?.similarity ?? confidence) > 0.5;
}

function meansNear({ item: { conceptId }, input, evaluation, lang }: JudgedAnswer): boolean {
  if (input.type !== "selection" && evaluation.errorType === "circumlocution") return true;
  if (!conceptId) return false;
  if (input.type !== "selection") return isSameCategorySubstitution(conceptId, evaluation.actual, lang);
  const category = getConceptById(conceptId)?.category;
  return !!category && getConceptById(input.value)?.category === category;
}
