import { BACK, getReadings, NUMERALS, PAUSE } from "./numerals";

/** How much of a series has been said: so many numbers, and perhaps a wrong one after them. */
interface Progress {
  place: number;
  isLost: boolean;
  /** Whether something was taken back, or said between the numbers: then it may go on from anywhere before. */
  isFree: boolean;
}

const NUMERAL = new RegExp(`[${NUMERALS}]`, "u");
/** Between two pauses 十三 is thirteen; without any it may be ten, and three. */
const ONE_NUMBER = new RegExp(`[二三四五六七八九]?十[一二三四五六七八九](?![${NUMERALS}])`, "uy");

/** "It's three" */
const SAYING = /[是系]/;

/** Where the text ends that fits exactly here; 0 if none does. */
function findEnd(pattern: RegExp, text: string, at: number): number {
  pattern.lastIndex = at;
  return pattern.test(text) ? pattern.lastIndex : 0;
}

export const isCounting = (numbers: readonly string[]): boolean => {
  const step = Number(numbers[1]) - Number(numbers[0]);
  return numbers.every((one, place) => place === 0 || Number(one) - Number(numbers[place - 1]) === step);
};

/**
 * Whether the numbers were said in their order. Who loses count goes back and takes it up again, and what is taken back doesn't
 * count. One digit said twice makes another telephone number; a group of them is taken up again.
 */
export function saysSeries(numbers: readonly string[], said: string): boolean {
  const readings = numbers.map((one) => new RegExp(getReadings(one), "uy"));
  const isCount = isCounting(numbers);
  const least = isCount ? 1 : 2;
  const mayFollow = ({ place, isLost, isFree }: Progress, next: number) =>
    isLost && !isFree
      ? next === 0 && place > 0
      : next <= place && (isFree || next === place || place - next >= least);

  const hasPauses = said.includes(PAUSE);
  // All that the text up to each character may have been: "12" is twelve, or one and two.
  const reached = Array.from({ length: said.length + 1 }, () => new Map<string, Progress>());
  const reach = (at: number, { place, isLost, isFree }: Progress) =>
    reached[at]?.set(`${place} ${isLost} ${isFree}`, { place, isLost, isFree });
  reach(0, { place: 0, isLost: false, isFree: true });
  for (let at = 0; at < said.length; at++) {
    const character = said[at]!;
    const isWhole = hasPauses && !NUMERAL.test(said[at - 1] ?? "");
    // 99 is no nine said twice.
    const isWithinDigits = hasPauses && at > 0 && /\d\d/.test(said.slice(at - 1, at + 1));
    const one = isWhole ? findEnd(ONE_NUMBER, said, at) : 0;
    const ends = readings
      .map((reading) => findEnd(reading, said, at))
      .map((end) => (one && end !== one ? 0 : end));
    for (const progress of reached[at]!.values()) {
      const { place, isLost } = progress;
      if (character === BACK) {
        reach(at + 1, { place: isLost ? place : Math.max(0, place - 1), isLost: false, isFree: true });
      } else if (!NUMERAL.test(character)) {
        // "Seven … er, three" corrects itself.
        const isComment = character !== PAUSE && (said[at - 1] === PAUSE || SAYING.test(character));
        reach(at + 1, isLost && isComment ? { ...progress, isFree: true } : progress);
      } else {
        reach(at + 1, { place, isLost: true, isFree: false });
        for (const [next, end] of ends.entries()) {
          if (end === 0) continue;
          if (mayFollow(progress, next) && !(isCount && isWithinDigits && next < place))
            reach(end, { place: next + 1, isLost: false, isFree: false });
          // What comes too early comes again in its turn.
          else if (
            isCount &&
            !isLost &&
            place > 0 &&
            (!hasPauses || (isWhole && !NUMERAL.test(said[end] ?? "")))
          )
            reach(end, progress);
        }
      }
    }
  }
  return [...reached[said.length]!.values()].some(({ place, isLost }) => place === numbers.length && !isLost);
}
