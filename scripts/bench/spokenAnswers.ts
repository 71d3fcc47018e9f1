import type { TrainingLanguage } from "../../src/core";
import { createSpeechEvaluator } from "../../src/engine/rules/speechEvaluator";
import { getAnswerMappingData, getLexicon, stripToneMarks } from "../../src/language";
import { createSpeechRecognition } from "../../src/speech/recognition/recognizeSpeech";
import type { BenchLine } from "./line";
import { WAYS, type Way } from "./ways";

interface Answer extends Way {
  target: string;
  conceptId: string;
  romanization: string;
  said: string;
  /** Judged as in the assessment. */
  strict: boolean;
}

/** The word of another picture, which nobody would take for this one's. Each word gets another of these. */
function pickOther(index: number, lang: TrainingLanguage): string {
  const words = getLexicon(lang);
  const { word: target, romanization } = words[index]!;
  const { asrVariants, commonErrors } = getAnswerMappingData(target, lang);
  const letters = (text: string) => stripToneMarks(text).toLowerCase();
  const taken = new Set([target, ...asrVariants, ...commonErrors]);
  for (let step = 1; ; step++) {
    const { word, romanization: sound } = words[(index + step * 37) % words.length]!;
    const isShared = getAnswerMappingData(word, lang).asrVariants.some((name) => taken.has(name));
    if (!taken.has(word) && !isShared && letters(sound) !== letters(romanization)) return word;
  }
}

/** Puts two names into a way of speaking. */
const fill = (way: string, name: string, other: string): string =>
  way.replace(/\{([名别])([首尾]?)([^}]*)\}/g, (_, whose, part, pause) => {
    const syllables = [...(whose === "名" ? name : other)];
    if (part === "首") return syllables[0]!;
    return (part === "尾" ? syllables.slice(1) : syllables).join(pause);
  });

const listAnswers = (ways: readonly Way[], lang: TrainingLanguage, every: number): Answer[] =>
  getLexicon(lang).flatMap(({ word: target, conceptId, romanization }, index) => {
    if (index % every !== 0) return [];
    const other = pickOther(index, lang);
    return ways
      .filter((way) => way.lang === lang && conceptId.startsWith(way.of ?? ""))
      .map((way, place) => {
        const said = fill(way.say, target, other);
        return { ...way, target, conceptId, romanization, said, strict: (index + place) % 2 === 0 };
      });
  });

/** The evaluator with a recognizer that writes down what was said, and other services that know the truth or are down. */
function createJudge(answer: () => Answer, isUp: boolean) {
  const down = () => Promise.reject(new Error("down"));
  return createSpeechEvaluator({
    getActiveDialect: () => undefined,
    recognizeSpeech: createSpeechRecognition({
      isAsrAvailable: () => true,
      recognizeWithCloudAsr: async () => ({ success: true, text: answer().said, latencyMs: 900 }),
    }),
    scoreRecording: async () => {
      if (!isUp) return undefined;
      const isHeard = answer().said.includes(answer().target);
      const [totalScore, part] = isHeard ? [88, 90] : [35, 40];
      return {
        ...{ totalScore, completenessScore: part, fluencyScore: part, toneScore: part },
        ...{ initialScore: part, finalScore: part, perCharScores: [] },
      };
    },
    checkNamingAnswer: async () =>
      isUp && answer().right ? "CORRECT" : isUp ? "再想想" : "Error checking answer.",
    isStandingAnswer: async () => (isUp ? answer().right : undefined),
    analyzeErrorWithAI: down,
    compareVoice: async () => undefined,
  });
}

/**
 * Which answers were judged wrongly: in turn in a training and in the assessment, which judges strictly. `every` leaves
 * out words: 10 takes each tenth.
 */
export async function findMisjudged(ways: readonly Way[], lang: TrainingLanguage, isUp: boolean, every = 1) {
  let current!: Answer;
  const judge = createJudge(() => current, isUp);
  const answers = listAnswers(ways, lang, every);
  const misjudged: Answer[] = [];
  const { log, info } = console;
  Object.assign(console, { log: () => {}, info: () => {} });
  for (current of answers) {
    const { target, conceptId, romanization, strict, right } = current;
    const spelling = strict ? undefined : romanization;
    const result = await judge(target, "", "", lang, "", [], conceptId, strict, spelling, 0, strict);
    if (result.isCorrect !== right) misjudged.push(current);
  }
  Object.assign(console, { log, info });
  const count = (list: readonly Answer[], isRight: boolean) =>
    list.filter(({ right }) => right === isRight).length;
  const share = (isRight: boolean) => count(misjudged, isRight) / Math.max(1, count(answers, isRight));
  return { misjudged, refused: share(true), accepted: share(false) };
}

const percent = (share: number) => `${(100 * share).toFixed(1)} %`;

/** Every word of both lexicons in every way of `ways.ts`, with the AI and scoring services up and down. */
export async function benchSpokenAnswers(): Promise<BenchLine[]> {
  const lines: BenchLine[] = [];
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const isUp of [true, false]) {
      const { refused, accepted } = await findMisjudged(WAYS, lang, isUp);
      const state = `${lang}, ${isUp ? "up" : "down"}`;
      lines.push(
        { name: `right answers refused, ${state}`, value: percent(refused), goal: "2 %" },
        { name: `wrong answers accepted, ${state}`, value: percent(accepted), goal: "1 %" },
      );
    }
  }
  return lines;
}
