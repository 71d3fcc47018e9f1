/** Measures what users feel. It prints and never fails: machines differ, so read it against an earlier run. */
import type { BenchLine } from "./bench/line";
import { benchPage } from "./bench/page";
import { benchRoom } from "./bench/room";
import { benchServer } from "./bench/server";
import { benchSpeaking } from "./bench/speaking";

const print = (lines: BenchLine[]) => {
  for (const { name, value, goal } of lines) {
    console.log(`${name.padEnd(40)} ${value}${goal ? `   (goal: ${goal})` : ""}`);
  }
};

/**
 * With an argument only the spoken cases run, and the process ends before the other measurements.
 */
const [cases] = process.argv.slice(2);
if (cases) {
  const { benchCases } = await import("./bench/spokenCases");
  await benchCases(cases);
  process.exit(0);
}

// Each measurement is awaited and printed before the next begins, so they don't compete for the
// machine.
print(await benchPage());
print(await benchServer());
print(await benchSpeaking());
print(await benchRoom());
/**
 * Imported only here, so that loading this module takes no part in the measurements above.
 */
const { benchJudging } = await import("./bench/judging");
print(benchJudging());
const { benchSpokenAnswers } = await import("./bench/spokenAnswers");
print(await benchSpokenAnswers());
const { benchSentences } = await import("./bench/sentences");
print(await benchSentences());
const { benchNumbers } = await import("./bench/numbers");
print(benchNumbers());
const { benchWrittenAnswers } = await import("./bench/writtenAnswers");
print(await benchWrittenAnswers());
// Ends the process even if an open handle would still keep the event loop alive.
process.exit(0);
