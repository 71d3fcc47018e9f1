/*
 * Generates the prompts and answers of the five number levels, in both scripts. Each generator
 * derives its row from an index that starts at 1, without chance or stored state, so an item stays
 * the same whenever it is built. The table at the end puts the generators in the order of their
 * levels.
 */
import { pickFromNewAphasiaPool } from "../items/makeItem";
import { buildCountingStimulus } from "./countingObjects";

export interface NumberPracticeRow {
  prompt: string;
  promptHant: string;
  answer: string;
  answerHant: string;
}

/** `length` numbers from `start` on, in steps. The mark between them gives them their pauses when they are spoken. */
const count = (start: number, length: number, step = 1): string =>
  Array.from({ length }, (_, place) => start + place * step).join("、");

/**
 * For answers that read the same in both scripts, such as plain digits; only the prompts differ.
 */
const alike = (prompt: string, promptHant: string, answer: string): NumberPracticeRow => ({
  prompt,
  promptHant,
  answer,
  answerHant: answer,
});

/**
 * The 45 rising pairs within 1 to 10, ordered by their first number: nine begin with 1, and the
 * last is 9 and 10.
 */
const PAIRS = Array.from({ length: 9 }, (_, first) =>
  Array.from({ length: 9 - first }, (_, more) => [first + 1, first + more + 2] as const),
).flat();

function countUp(index: number): NumberPracticeRow {
  const [from, to] = pickFromNewAphasiaPool(PAIRS, index);
  return alike(`从${from}数到${to}`, `由${from}數到${to}`, count(from, to - from + 1));
}

function countSixEitherWay(index: number): NumberPracticeRow {
  // Even indexes count up from 1 to 15, odd ones down from 20 to 6, so six numbers stay within 1
  // to 20. Index 30 gives 15 to 20, index 29 gives 6 to 1.
  if (index % 2 === 0) {
    const start = ((index / 2 - 1) % 15) + 1;
    return alike(`从${start}顺数6个数`, `由${start}順數6個數`, count(start, 6));
  }
  const start = 20 - (((index - 1) / 2) % 15);
  return alike(`从${start}倒数6个数`, `由${start}倒數6個數`, count(start, 6, -1));
}

function countInSteps(index: number): NumberPracticeRow {
  // Steps run through 2 to 6 before the start rises by one: index 40 has step 6 and start 8, thus
  // 8, 14, 20, 26, 32.
  const step = ((index - 1) % 5) + 2;
  const start = Math.floor((index - 1) / 5) + 1;
  return alike(
    `数五个数，从${start}开始，每次加${step}`,
    `數五個數，由${start}開始，每次加${step}`,
    count(start, 5, step),
  );
}

function countObjects(index: number): NumberPracticeRow {
  const {
    count: many,
    classifier,
    classifierHant,
    objectLabel,
    objectLabelHant,
  } = buildCountingStimulus(index);
  const answer = `${many}${classifier}${objectLabel}`;
  const answerHant = `${many}${classifierHant}${objectLabelHant}`;
  return { prompt: `看图计数：${answer}`, promptHant: `睇圖數數：${answerHant}`, answer, answerHant };
}

const MINUTES = [0, 5, 10, 15, 20, 30, 45, 50];

function readDateTimeOrPhone(index: number): NumberPracticeRow {
  if (index % 3 === 0) {
    // Days stop at 28, so the date exists in whichever month it falls.
    const date = `${(index % 12) + 1}月${(index % 28) + 1}日`;
    return alike(`读出日期：${date}`, `讀出日期：${date}`, date);
  }
  if (index % 3 === 1) {
    const [hour, minute] = [(index % 12) + 1, MINUTES[index % 8]];
    const [answer, answerHant] = [`${hour}点${minute}分`, `${hour}點${minute}分`];
    return { prompt: `读出时间：${answer}`, promptHant: `讀出時間：${answerHant}`, answer, answerHant };
  }
  // Short products are filled with zeros in front, long ones lose their last digits: for index 2,
  // 74 becomes 074 and 182 becomes 0182, which makes 130740182.
  const part = (factor: number, length: number) =>
    String(index * factor)
      .padStart(length, "0")
      .slice(0, length);
  const digits = `13${part(37, 3)}${part(91, 4)}`;
  return alike(`读出电话片段：${digits}`, `讀出電話片段：${digits}`, [...digits].join("、"));
}

/**
 * The position is the level minus one. The item builder adds pictures at level 4, so counting
 * objects has to stay fourth.
 */
export const NUMBER_PRACTICE_LEVELS: readonly {
  label: string;
  generate: (index: number) => NumberPracticeRow;
}[] = [
  { label: "1-10顺数", generate: countUp },
  { label: "1-20顺/倒数", generate: countSixEitherWay },
  { label: "间隔数数", generate: countInSteps },
  { label: "看物计数", generate: countObjects },
  { label: "日期/时间/电话片段", generate: readDateTimeOrPhone },
];
