/**
 * Learns from the examples in scripts/despair which pieces of a sentence speak of despair, and which are a cry for help, and
 * writes the tables of their points:
 *   tsx scripts/despair.ts
 */
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { TrainingLanguage } from "../src/core";
import { toSentences } from "../src/language/despair/sentences";
import { CANTONESE_LEXICON, MANDARIN_LEXICON } from "../src/language/lexicon";
import { weigh } from "../src/language/text/pieces";
import { WAYS } from "./bench/ways";
import { OF_THEMSELVES, THINGS } from "./despair/ofThemselves";
import { learnPoints, type Points, readLines, renderTable } from "./learning";
import { readExamples as readReplies } from "./replies";

const EXAMPLES = fileURLToPath(new URL("despair/", import.meta.url));
const SOURCES = fileURLToPath(new URL("../src/", import.meta.url));

/**
 * "plain": a cry for help. "indirect": despair that isn't named. "concern": grief, fear, and the despair of others, under which
 * nobody cheers either. All of them are invented.
 */
export const readExamples = (kind: "plain" | "indirect" | "concern" | "everyday"): string[] =>
  readLines(`${EXAMPLES}${kind}.txt`);

/** What the trainings show: whoever copies or repeats it isn't in despair. */
export function readBanks(): string[] {
  const texts = readdirSync(SOURCES, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.bank\.ts$|scenes.level|testAccounts/.test(file))
    .flatMap((file) => [...readFileSync(SOURCES + file, "utf8").matchAll(/"((?:[^"\\\n]|\\.)*)"/g)])
    .map(([, text = ""]) => text.replaceAll("\\n", "\n"))
    // Lists of words are no sentences.
    .filter((text) => /\p{Script=Han}{4}/u.test(text) && text.split(" ").length < 4);
  return [...new Set(texts)];
}

/** Ordinary sentences, which the table of replies was learned from. */
const listOrdinary = (): string[] =>
  ["lines.txt", "written.txt", "verses.txt", "stories.txt"].flatMap(readReplies);

const LEXICONS = { mandarin: MANDARIN_LEXICON, cantonese: CANTONESE_LEXICON };
const WORDS_A_WAY = 8;

const listWords = (lang: TrainingLanguage): string[] => [
  ...new Set(JSON.stringify(LEXICONS[lang]).match(/(?<=")\p{Script=Han}{1,8}(?=")/gu)),
];

/** What people say to a picture: every word alone, and in all ways of answering. */
export function listNames(): string[] {
  const words = { mandarin: listWords("mandarin"), cantonese: listWords("cantonese") };
  const things = { mandarin: THINGS.mandarin.split(" "), cantonese: THINGS.cantonese.split(" ") };
  const answers = WAYS.flatMap(({ lang, say }, place) =>
    [words[lang], things[lang]].flatMap((names) =>
      Array.from({ length: WORDS_A_WAY }, (_, turn) => {
        const [name, other] = [turn * 97, 13].map((step) => names[(place * 31 + step) % names.length]!);
        return say.replaceAll("{别}", other!).replace(/\{名[^}]*\}/g, name!);
      }),
    ),
  );
  return [...Object.values(words).flat(), ...Object.values(things).flat(), ...answers];
}

const listOfThemselves = (): string[] =>
  Object.values(OF_THEMSELVES).flatMap(([beginnings, ends]) =>
    beginnings.split(" ").flatMap((beginning) => ends.split(" ").map((end) => beginning + end)),
  );

/** Where a table errs or nearly does, the next pays more heed. */
const PASSES = 7;
const MARGIN = 5;
const HEED = 4;

function learn(wanted: readonly string[], others: readonly string[], thrift: number): Points {
  const sentences = wanted.flatMap(toSentences);
  const days = [...others, ...listOrdinary()].flatMap(toSentences);
  const rest = [...days, ...[...readBanks(), ...listNames(), ...listOfThemselves()].flatMap(toSentences)];
  const lesson = { sources: [...sentences, ...days], share: 0.3, rounds: 300, step: 0.03, thrift };
  let points: Points = new Map();
  const heeded: { wanted: string[]; others: string[] } = { wanted: [], others: [] };
  for (let pass = 0; pass < PASSES; pass++) {
    points = learnPoints({
      ...lesson,
      wanted: [...sentences, ...heeded.wanted],
      others: [...rest, ...heeded.others],
    });
    const missed = sentences.filter((sentence) => weigh(sentence, points) < MARGIN);
    const mistaken = rest.filter((sentence) => weigh(sentence, points) > -MARGIN);
    for (let time = 0; time < HEED; time++) {
      heeded.wanted.push(...missed);
      heeded.others.push(...mistaken);
    }
  }
  return points;
}

const writeTable = (name: string, points: Points): void =>
  writeFileSync(
    `${SOURCES}language/despair/${name}.table.ts`,
    renderTable(points, "scripts/despair.ts", "../text"),
  );

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const [plain, indirect, concern, everyday] = (["plain", "indirect", "concern", "everyday"] as const).map(
    readExamples,
  ) as [string[], string[], string[], string[]];
  const someIndirect = indirect.filter((_, place) => place % 3 === 0);
  writeTable("cries", learn(plain, [...everyday, ...concern, ...someIndirect], 3e-5));
  writeTable("despair", learn([...plain, ...indirect, ...concern], everyday, 2.5e-5));
}
