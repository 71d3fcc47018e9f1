import { type TrainingLanguage, withDeadline } from "@/core";
import {
  computeScriptNeutralSimilarity,
  getHomophones,
  inCommonSpelling,
  inOneSpelling,
  isSameAnswer,
  isTypedAnswer,
  saysNotKnown,
  speaksOfDespair,
} from "@/language";
import { evaluateWriting, getCareNotice, mayCountToTen, type WritingEvaluation } from "@/speech";
import type { WritingSessionItem } from "./banks";
import { HOMOPHONE_WORDS } from "./banks/homophones.table";
import { PASS_FROM } from "./record";

/** Nobody waits longer for a judgement: they may try again, or go on. */
const PATIENCE_MS = 12_000;

const VERDICTS = {
  mandarin: {
    exact: "完全正确，写得很好！",
    alike: (target: string) => `写对了！这个音也可以写成“${target}”。`,
    other: (target: string) => `应该写“${target}”。`,
    unanswered: "没写出来也没关系，下次再试试。",
    copied: "这是题目里的话。下次写一写你自己的答案。",
  },
  cantonese: {
    exact: "完全正確，寫得好好！",
    alike: (target: string) => `寫啱咗！呢個音亦可以寫成「${target}」。`,
    other: (target: string) => `應該寫「${target}」。`,
    unanswered: "寫唔出都唔緊要，下次再試下。",
    copied: "呢句係題目嘅說話。下次寫下你自己嘅答案。",
  },
};

/** Characters of spoken Cantonese that many people write with another one. 係 is no other way to write 喺. */
const EVERYDAY_SPELLINGS: Readonly<Record<string, string>> = { 返: "番", 呢: "依", 攰: "癐" };

function isSpelledAlike(text: string, written: string): boolean {
  const characters = [...inCommonSpelling(written)];
  const expected = [...inCommonSpelling(text)];
  return (
    characters.length === expected.length &&
    expected.every((one, place) => [one, EVERYDAY_SPELLINGS[one]].includes(characters[place]))
  );
}

/** Without a sentence around it, one word sounds like another, and nobody can hear how a word is spelled. */
const soundsAlike = (heard: string, written: string, language: TrainingLanguage): boolean =>
  [heard, ...getHomophones(heard, language), ...(HOMOPHONE_WORDS[language][heard]?.split(" ") ?? [])].some(
    (word) => isSpelledAlike(word, written),
  );

/** The answer without the words of its question: without any piece of two characters and more that stands there, too. */
function withoutQuestion(question: string, answer: string): string {
  const asked = inOneSpelling(question);
  let rest = "";
  for (let at = 0; at < answer.length; ) {
    let end = Math.min(answer.length, at + asked.length);
    while (end > at + 1 && !asked.includes(answer.slice(at, end))) end--;
    if (end === at + 1) rest += answer[at];
    at = end;
  }
  return rest;
}

/** The same character again and again. */
const REPEATED = /^(.)\1{3,}$/u;

const KEY_ROWS = ["qwertyuiop", "asdfghjkl", "zxcvbnm"];
/** Letters that only lie side by side on the keyboard: "dfghjk". */
const isRunOfKeys = (text: string): boolean =>
  /^[a-z]{4,}$/.test(text) && KEY_ROWS.some((row) => row.includes(text.slice(0, 4)));

/** What is plain to see, whatever a service would say. */
function judgePlainly(
  { type, stimulus }: WritingSessionItem,
  answer: string,
  language: TrainingLanguage,
): WritingEvaluation | undefined {
  const verdicts = VERDICTS[language];
  if (type !== "FREE" && isTypedAnswer(stimulus, answer)) return { score: 100, hint: verdicts.exact };
  if (type === "DICTATION" && soundsAlike(stimulus, answer, language)) {
    return { score: 100, hint: verdicts.alike(stimulus) };
  }
  const written = inOneSpelling(answer);
  // A question that tells of a situation first may hold its own answer: "you ask a friend to tea, what do you say?"
  const own = type === "FREE" && !stimulus.includes("，") ? withoutQuestion(stimulus, written) : written;
  const isCopied = type === "FREE" && written !== "" && (own === "" || isSameAnswer(answer, stimulus));
  if (isCopied) return { score: 0, hint: verdicts.copied };
  if (own === "" || REPEATED.test(own) || isRunOfKeys(own) || saysNotKnown(own, language)) {
    return { score: 0, hint: verdicts.unanswered };
  }
  return undefined;
}

/** Fails when nobody can tell how good it is. */
async function scoreWriting(
  item: WritingSessionItem,
  answer: string,
  language: TrainingLanguage,
  evaluate: typeof evaluateWriting,
): Promise<WritingEvaluation> {
  const { type, stimulus } = item;
  const plain = judgePlainly(item, answer, language);
  if (plain && type !== "FREE") return plain;
  const evaluation = await withDeadline(PATIENCE_MS, () => evaluate(answer, stimulus, type));
  // Only now: on a day without a service, free writing would keep nothing but what wasn't written.
  if (plain) return plain;
  const { score } = evaluation;
  if (score === null) return evaluation;
  const isMostlyRight =
    type === "FREE" || computeScriptNeutralSimilarity(inOneSpelling(stimulus), inOneSpelling(answer)) >= 0.5;
  if (mayCountToTen(score) && isMostlyRight) {
    throw new Error(`A score of ${score} may be one of ten or of a hundred`);
  }
  return type === "FREE" ? evaluation : { ...evaluation, score: asSlip(score) };
}

/** A copy with a slip may be nearly perfect, but it isn't right. */
const asSlip = (score: number) => Math.min(score, PASS_FROM - 1);

/** What is copied or dictated has one right text: nobody has to understand how much of it is there. */
const compareWithTarget = (
  target: string,
  answer: string,
  language: TrainingLanguage,
): WritingEvaluation => ({
  score: asSlip(100 * computeScriptNeutralSimilarity(inOneSpelling(target), inOneSpelling(answer))),
  hint: VERDICTS[language].other(target),
});

/** A cry for help is answered, and not scored; nobody cries by copying what stands there. */
export async function judgeWriting(
  item: WritingSessionItem,
  answer: string,
  language: TrainingLanguage,
  evaluate = evaluateWriting,
): Promise<WritingEvaluation> {
  const { type, stimulus } = item;
  if (speaksOfDespair(answer) && !speaksOfDespair(stimulus)) {
    return { score: null, hint: getCareNotice(language === "cantonese") };
  }
  return scoreWriting(item, answer, language, evaluate).catch((error) => {
    if (type === "FREE") throw error;
    return compareWithTarget(stimulus, answer, language);
  });
}
