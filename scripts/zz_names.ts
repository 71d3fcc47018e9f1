/*
 * Measures how many of the names that people in five cities give to things the speech evaluator
 * refuses. Each name goes in as if the cloud recognizer had heard it, and is judged against the
 * word its number stands for in the key. Each city ends with one printed line: the counts and the
 * refused names.
 */
import { readFileSync } from "node:fs";
import { createSpeechEvaluator } from "../src/engine/rules/speechEvaluator";
import { createSpeechRecognition } from "../src/speech/recognition/recognizeSpeech";
import { getLexiconEntry } from "../src/language";
const names = JSON.parse(readFileSync("/work/trees/unseen-names/names.json", "utf8"));
const key = JSON.parse(readFileSync("/work/trees/names-key.json", "utf8"));
const CITIES: Record<string, [string, string | undefined]> = { beijing: ["mandarin", undefined], shanghai: ["mandarin", "shanghai"], chengdu: ["mandarin", "sichuan"], guangzhou: ["cantonese", undefined], hongkong: ["cantonese", undefined] };
/**
 * Silences the log of the modules during the run; only the saved function still prints.
 */
const out = console.log; console.log = console.info = console.warn = () => {};
for (const [city, [lang, dialect]] of Object.entries(CITIES)) {
  // The recognizer below reads this variable when it is called. Names must therefore be judged one
  // at a time: run in parallel, they would all be heard as the last one set.
  let said = ""; const down = () => Promise.reject(new Error("down"));
  const judge = createSpeechEvaluator({ getActiveDialect: (() => dialect) as never,
    recognizeSpeech: createSpeechRecognition({ isAsrAvailable: () => true, recognizeWithCloudAsr: async () => ({ success: true, text: said, latencyMs: 900 }) }),
    scoreRecording: async () => undefined, checkNamingAnswer: async () => "Error checking answer.", isStandingAnswer: async () => undefined, analyzeErrorWithAI: down as never, compareVoice: async () => undefined });
  let total = 0, first = 0; const refused: string[] = [];
  for (const [n, id] of Object.entries(key) as [string, string][]) {
    const entry = getLexiconEntry(id, lang as never)!;
    for (const [i, name] of (names[n][city] as string[]).entries()) {
      said = name; total++;
      const r = await judge(entry.word, "", "", lang as never, "", [], id, false, entry.romanization, 0, false);
      // The first name in a city's list is also counted on its own.
      if (!r.isCorrect) { refused.push(`${n} ${entry.word}: ${name}`); if (i === 0) first++; }
    }
  }
  out(`== ${city}: ${refused.length} of ${total} refused, ${first} of 476 first names\n${refused.join(" | ")}`);
}
