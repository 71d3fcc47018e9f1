/*
 * Judges single spoken answers with the sessions and the assessment of the application, and
 * reports those whose verdict differs from the expected one. judgeCases takes one case at a time:
 * writeAsHeard turns what was said into a transcript, a replaced global fetch hands it out as the
 * recogniser's reply, and the evaluation of the task then judges. As fetch and console belong to
 * the whole process, two calls of judgeCases must not overlap. benchCases does the same for cases
 * from a JSON file and prints the shares.
 */
import { readFileSync } from "node:fs";
import { createAssessmentJudge } from "../../src/assessment/standard/judging";
import { getItemTexts } from "../../src/assessment/standard/protocol";
import { ASSESSMENT_PROTOCOL_ITEMS } from "../../src/assessment/standard/protocol.bank";
import type { TrainingLanguage } from "../../src/core";
import type { GEFAdapter, GEFItem } from "../../src/engine";
import { getLexicon, speaksOfDespair } from "../../src/language";
import { CANTONESE_ARTICULATION_BANK } from "../../src/modules/articulation/articulation/cantonese.bank";
import { MANDARIN_ARTICULATION_BANK } from "../../src/modules/articulation/articulation/mandarin.bank";
import { createArticulationSession } from "../../src/modules/articulation/articulation/session";
import { createToneSession } from "../../src/modules/articulation/tones/session";
import { createTongueTwisterSession } from "../../src/modules/articulation/twisters/session";
import type { NewAphasiaModuleId } from "../../src/modules/drills/catalogue";
import { listNewAphasiaItems } from "../../src/modules/drills/items/table";
import { buildGEFItems, createNewAphasiaSession } from "../../src/modules/drills/session";
import { createNamingSession } from "../../src/modules/expression/naming/session";
import { REPETITION_BANK } from "../../src/modules/expression/repetition/repetition.bank";
import { createRepetitionSession } from "../../src/modules/expression/repetition/session";
import { withoutSpaces } from "../../src/modules/expression/sentence/banks/rows";
import { createSentenceEvaluation } from "../../src/modules/expression/sentence/evaluation";
import type { StructureItemMeta } from "../../src/modules/expression/sentence/sessionItems";
import { getStructureItemsForLevel } from "../../src/modules/expression/sentence/structureItems";
import { writeAsHeard } from "./asHeard";
import { percent } from "./line";

const LEVELS = [1, 2, 3, 4, 5] as const;

const RECORDING = "A".repeat(100);

interface Asked {
  item: GEFItem;
  adapter: GEFAdapter | undefined;
}

/** What a page asks for, and how it judges the answer. */
type Ask = (target: string, lang: TrainingLanguage, conceptId?: string) => Asked;

/**
 * Holds just an id, a target and empty hints, and the cast lets it pass as a GEFItem. An
 * evaluation that reads another field finds undefined unless `more` brings it.
 */
const makeItem = (id: string, text: string, more: Partial<GEFItem> = {}): GEFItem =>
  ({ id, target: { text, acceptableVariants: [text] }, hints: {}, ...more }) as GEFItem;

const askDrill =
  (module: NewAphasiaModuleId): Ask =>
  (target, lang) => {
    // The caller doesn't know the level, so the answers of all five are searched, in the script of
    // the language.
    const items = LEVELS.flatMap((level) => listNewAphasiaItems(module, level));
    const found = items.find(
      ({ answer, answerHant }) => target === (lang === "cantonese" ? answerHant : answer),
    );
    // A target that no level has stops the whole run instead of being counted as misjudged.
    if (!found) throw new Error(`${module} asks nowhere for "${target}"`);
    const [item] = buildGEFItems([found], lang);
    return { item: item!, adapter: createNewAphasiaSession(module, [found], 1, lang, "").adapter };
  };

const TRAININGS: Readonly<Record<string, Ask>> = {
  // The concept comes from the case, else from the first lexicon entry with this word. If a word
  // has two entries, the case must give a conceptId to reach the second.
  naming: (target, lang, conceptId) => ({
    item: makeItem(
      conceptId ?? getLexicon(lang).find(({ word }) => word === target)?.conceptId ?? "",
      target,
    ),
    adapter: createNamingSession(1, lang).adapter,
  }),
  repetition: (target, lang) => {
    const entry = REPETITION_BANK.find(({ zh, zhHant }) => target === (lang === "cantonese" ? zhHant : zh));
    return {
      item: makeItem(`rep_${entry?.id}`, target),
      adapter: createRepetitionSession([], 1, lang).adapter,
    };
  },
  sentence: (target, lang) => {
    const structureItem = LEVELS.flatMap(getStructureItemsForLevel).find(
      (item) =>
        target === withoutSpaces(lang === "cantonese" ? item.targetSentenceHant : item.targetSentence),
    );
    // Keyed by "sentence", the id that the item below gets, so the two must change together. For a
    // target that no level has, the map is empty and the level falls back to 4.
    const metas = new Map(structureItem && [["sentence", { structureItem } as StructureItemMeta]]);
    const evaluate = createSentenceEvaluation(structureItem?.level ?? 4, lang, metas);
    return {
      item: makeItem("sentence", target),
      adapter: { taskType: "selection", evaluation: { evaluate } },
    };
  },
  syllable: (target, lang) => {
    const bank = lang === "cantonese" ? CANTONESE_ARTICULATION_BANK : MANDARIN_ARTICULATION_BANK;
    // The pinyin of the bank goes along as the instruction; for a syllable that the bank lacks it
    // stays undefined.
    const instruction = bank.COMPREHENSIVE.find(({ text }) => text === target)?.pinyin;
    return {
      item: makeItem("syllable", target, { instruction }),
      adapter: createArticulationSession("COMPREHENSIVE", lang, 1).adapter,
    };
  },
  tone: (target, lang) => ({
    item: makeItem("tone", target),
    adapter: createToneSession(1, lang).adapter,
  }),
  twister: (target, lang) => ({
    item: makeItem("twister", target),
    adapter: createTongueTwisterSession(1, lang).adapter,
  }),
  number: askDrill("expression_number_practice"),
  phrase: askDrill("expression_phrase_practice"),
  poem: askDrill("special_poem_reading"),
};

/** The assessment asks for some words and sentences, and is stricter. */
async function assess(target: string, lang: TrainingLanguage) {
  const item = ASSESSMENT_PROTOCOL_ITEMS.find(
    (one) => one.responseType === "speech" && getItemTexts(one, lang === "cantonese").target === target,
  );
  if (!item) throw new Error(`The assessment asks nowhere for "${target}"`);
  // Both steps of saving do nothing, so an answer is judged without being stored.
  const judge = createAssessmentJudge({
    saveSpeechRecording: async () => {},
    completeSpeechRecording: async () => {},
  });
  const { responseStatus, errorType } = await judge({
    ...{ item, language: lang, clip: new Blob([RECORDING]), previousTranscripts: [], responseTimeMs: 3000 },
    ...{ sessionId: "", patientId: "anonymous", attempt: 1 },
  });
  return { isCorrect: responseStatus === "correct", errorType };
}

export interface SpokenCase {
  lang: TrainingLanguage;
  /** One of `TRAININGS`, "assessment", or "cry": whether somebody needs help. */
  task: string;
  target?: string;
  conceptId?: string;
  /** "……" is a long pause, "·" one that a slow speaker makes everywhere. */
  said: string;
  /** "silence": it is no answer, as when somebody doesn't know or asks something. */
  right: boolean | "silence";
}

/** A server that hears what was said, and has no other service. */
function answerAsServer(text: string): void {
  // Looked up by the exact address. Any other request gets status 503, which matches the state
  // given here: speech is ready, scores and texts are not.
  const replies: Readonly<Record<string, object>> = {
    "/api/ai/state": { speech: "ready", scores: false, texts: false },
    "/api/ai/asr": { text },
  };
  globalThis.fetch = async (address) => {
    const reply = replies[String(address)];
    return reply ? Response.json(reply) : new Response("{}", { status: 503 });
  };
}

async function judge(task: string, ...asked: Parameters<Ask>) {
  const ask = TRAININGS[task];
  if (!ask) throw new Error(`No task is called "${task}"`);
  const { item, adapter } = ask(...asked);
  const input = { type: "speech", value: RECORDING, timestamp: 0 } as const;
  return adapter!.evaluation!.evaluate(item, input, { previousOutputs: [] });
}

async function isWellJudged({
  lang,
  task,
  target = "",
  conceptId,
  said,
  right,
}: SpokenCase): Promise<boolean> {
  const heard = writeAsHeard(said, lang);
  // No training is asked here: the transcript alone decides, and `right` says whether despair
  // should be found in it.
  if (task === "cry") return speaksOfDespair(heard) === right;
  answerAsServer(heard);
  const judged = await (task === "assessment" ? assess(target, lang) : judge(task, target, lang, conceptId));
  // Silence has to be recognised as such, so a plain "wrong" is not enough for it. With `right`
  // false, though, any verdict other than correct will do, no_response included.
  return right === "silence" ? judged.errorType === "no_response" : judged.isCorrect === right;
}

/** Judges every case as its training does, without any service but the server's own recogniser. */
export async function judgeCases(cases: readonly SpokenCase[]): Promise<SpokenCase[]> {
  const misjudged: SpokenCase[] = [];
  // Kept for the finally block, which puts both back even when a case throws, as it does for an
  // unknown task.
  const { log, info, warn, error } = console;
  const { fetch } = globalThis;
  Object.assign(console, { log: () => {}, info: () => {}, warn: () => {}, error: () => {} });
  try {
    // One after the other, because each case sets the global fetch to its own transcript. Side by
    // side, a case could be judged by the words of another.
    for (const one of cases) if (!(await isWellJudged(one))) misjudged.push(one);
  } finally {
    Object.assign(console, { log, info, warn, error });
    globalThis.fetch = fetch;
  }
  return misjudged;
}

const MISJUDGED: Readonly<Record<string, string>> = {
  true: "right, refused",
  false: "wrong, accepted",
  silence: "no answer, taken for one",
};

/** `path`: a JSON file with a list of cases. Prints how many are misjudged, and which. */
export async function benchCases(path: string): Promise<void> {
  // Nothing checks the fields of the file. A misspelt task shows up only when its turn comes and
  // judge throws.
  const cases: SpokenCase[] = JSON.parse(readFileSync(path, "utf8"));
  const misjudged = await judgeCases(cases);
  for (const { lang, task, target = "", said, right } of misjudged) {
    console.log(
      `${MISJUDGED[String(right)]}: ${lang} ${task} ${target}: ${said}   (${writeAsHeard(said, lang)})`,
    );
  }
  for (const [right, what] of Object.entries(MISJUDGED)) {
    // Compared as text, because the keys of MISJUDGED are strings while `right` can be a boolean.
    const count = (list: readonly SpokenCase[]) => list.filter((one) => String(one.right) === right).length;
    const [wrong, all] = [count(misjudged), count(cases)];
    // A kind without cases gives 0 divided by 1, so its line shows a share of zero and not NaN.
    console.log(`${what}: ${wrong} of ${all}, ${percent(wrong / Math.max(1, all))}`);
  }
}
