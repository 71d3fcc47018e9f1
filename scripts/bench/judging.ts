/*
 * Measures how many answers a second the judging functions get through, in both languages. Each
 * measurement is a job that takes a round number, picks its input from the lexicon or the sentence
 * table by that number, and throws the result away. The timing helper runs the job untimed first
 * and then for a second by the clock. Since the input depends on the round alone, runs go through
 * the same pairs in the same order.
 */
import {
  classifyAnswerError,
  findMeant,
  getAnswerMappingData,
  getLexicon,
  matchAnswer,
  matchSentence,
} from "../../src/language";
import type { BenchLine } from "./line";

const LANGUAGES = ["mandarin", "cantonese"] as const;
const DIALECTS = { mandarin: "sichuan", cantonese: null } as const;
/**
 * Each pair is the target first and then what the learner said.
 */
const SENTENCES = {
  mandarin: [
    ["我想喝一杯热水", "我想喝水"],
    ["妈妈在厨房里做饭", "妈妈做饭在厨房"],
    ["请把门关上", "请把窗打开"],
  ],
  cantonese: [
    ["我想飲一杯熱水", "我想飲水"],
    ["媽媽喺廚房煮飯", "媽媽煮飯喺廚房"],
    ["唔該閂門", "開窗"],
  ],
} as const;

/** How often a second the job runs, over one second after a warm-up that builds the indexes. */
function perSecond(job: (round: number) => void): string {
  for (let round = 0; round < 500; round++) job(round);
  const started = performance.now();
  let rounds = 0;
  // The last job overruns the second a little, so the count is divided by the time that really
  // passed: 2,000 rounds in 1,004 ms give 1,992 answers/s.
  while (performance.now() - started < 1000) job(rounds++);
  return `${Math.round((rounds * 1000) / (performance.now() - started)).toLocaleString("en")} answers/s`;
}

/** Answers judged a second. Every answer of a learner runs through these, so 5,000 is the least. */
export function benchJudging(): BenchLine[] {
  return LANGUAGES.flatMap((lang) => {
    const words = getLexicon(lang);
    const dialect = DIALECTS[lang];
    // Wrong answers are the slow ones: they go through every test.
    const pick = (round: number) => ({
      entry: words[round % words.length]!,
      answer: words[(round * 7 + 3) % words.length]!.word,
    });
    return [
      {
        name: `matchAnswer, ${lang}`,
        value: perSecond((round) => {
          // Round 2 pairs word 2 with word 17 (2 × 7 + 3), both wrapped at the end of the lexicon,
          // so the pairs keep changing.
          const { entry, answer } = pick(round);
          // The lookup stands inside the timed job, so its cost is part of the figure.
          const { asrVariants, commonErrors, threshold } = getAnswerMappingData(entry.word, lang, dialect);
          matchAnswer(
            entry.word,
            answer,
            asrVariants,
            commonErrors,
            threshold,
            dialect,
            lang,
            entry.romanization,
          );
        }),
      },
      {
        name: `findMeant, ${lang}`,
        value: perSecond((round) => {
          const { entry, answer } = pick(round);
          // The learner says another word, takes it back and then names the target, so the search
          // has to get past the first word.
          findMeant(
            `${answer}，${lang === "mandarin" ? "不对，是" : "唔係，係"}${entry.word}`,
            entry.word,
            lang,
            dialect,
          );
        }),
      },
      {
        name: `classifyAnswerError, ${lang}`,
        value: perSecond((round) => {
          const { entry, answer } = pick(round);
          classifyAnswerError(entry.word, answer, lang, dialect, [], entry.conceptId, entry.romanization);
        }),
      },
      {
        name: `findMeant of a sentence, ${lang}`,
        value: perSecond((round) => {
          // The rounds take the sentence pairs in turn. findMeant wants the answer before the
          // target, while matchSentence below wants them the other way round.
          const [target, answer] = SENTENCES[lang][round % SENTENCES[lang].length]!;
          findMeant(answer, target, lang, dialect);
        }),
      },
      {
        name: `matchSentence, ${lang}`,
        value: perSecond((round) => {
          const [target, answer] = SENTENCES[lang][round % SENTENCES[lang].length]!;
          matchSentence(target, answer, lang, dialect);
        }),
      },
    ];
  });
}
