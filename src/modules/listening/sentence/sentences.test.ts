/*
 * Checks the hand-written sentence bank as data, so that a slip in a new sentence shows up before
 * a learner meets it. Wording faults are gathered by one helper for both scripts and compared with
 * an empty list, so a failure names every broken sentence at once. A table then fixes the size,
 * ids and form of each level, and the last test looks for repetition, counting in the generated
 * command sentences too.
 */
import { expect, test } from "vitest";
import { generateCommandSentenceItems, type SentenceComprehensionItem } from "@/content";
import { SENTENCE_COMPREHENSION_BANK } from "./sentences";

const isDistinct = (texts: readonly string[]) => new Set(texts).size === texts.length;

/** An author's faults, in one script at a time. */
function findFaults(item: SentenceComprehensionItem, script: "simplified" | "traditional"): string[] {
  const isSimplified = script === "simplified";
  const sentence = isSimplified ? item.sentence : item.sentenceHant;
  const options = item.options?.map((option) => (isSimplified ? option.text : option.textHant)) ?? [];
  const steps = (isSimplified ? item.correctSequence : item.correctSequenceHant) ?? [];
  // A value is true when the item breaks that rule. Items without options or steps pass the checks
  // on them, since both lists are then empty.
  const faults = {
    "2 to 17 characters": sentence.length < 2 || sentence.length > 17,
    "a stray mark": /[[\]]/.test(sentence),
    "options alike": !isDistinct(options),
    "the first option, and no other, is in the sentence": options.some(
      (option, place) => sentence.includes(option) !== (place === 0),
    ),
    "steps in the sentence's order": steps.some(
      (step, place) => place > 0 && sentence.indexOf(step) <= sentence.indexOf(steps[place - 1]!),
    ),
    "steps that begin alike": !isDistinct(steps.map((step) => step[0]!)),
  };
  // Unbroken rules yield an empty array, which flatMap drops, so a sound item returns [].
  return Object.entries(faults).flatMap(([rule, isBroken]) =>
    isBroken ? `${item.id} "${sentence}": ${rule}` : [],
  );
}

test("every sentence can be answered, in both languages", () => {
  const faults = SENTENCE_COMPREHENSION_BANK.flatMap((item) => [
    ...findFaults(item, "simplified"),
    ...findFaults(item, "traditional"),
  ]);
  expect(faults).toEqual([]);
});

test.each([
  { level: 1, type: "match", count: 10, parts: 2 },
  { level: 2, type: "match", count: 10, parts: 3 },
  { level: 3, type: "sequence", count: 50, parts: 2 },
  { level: 4, type: "judgment", count: 50, parts: 0 },
  { level: 5, type: "sequence", count: 50, parts: 3 },
])("level $level: $count sentences of the form $type", ({ level, type, count, parts }) => {
  const items = SENTENCE_COMPREHENSION_BANK.filter((item) => item.level === level);
  // Filtering keeps the bank's order, so this pins each id to its place: level 1 must read l1-1 to
  // l1-10 without a gap.
  expect(items.map(({ id }) => id)).toEqual(Array.from({ length: count }, (_, i) => `l${level}-${i + 1}`));
  for (const item of items) {
    expect(item.type).toBe(type);
    expect((item.options ?? item.correctSequence ?? []).length, item.id).toBe(parts);
    // For a sequence this counts the traditional steps, so a mark left out in one script alone
    // fails here.
    expect((item.options ?? item.correctSequenceHant ?? []).length, item.id).toBe(parts);
    if (item.options) expect(item.options.map(({ isCorrect }) => isCorrect).indexOf(true)).toBe(0);
  }
  // Of the 50 statements 24 are true, which leaves 26 that are not.
  if (type === "judgment") expect(items.filter(({ isTrue }) => isTrue)).toHaveLength(24);
});

test("no sentence comes twice at one level, and no action in many sentences", () => {
  for (const text of ["sentence", "sentenceHant"] as const) {
    const items = [...SENTENCE_COMPREHENSION_BANK, ...generateCommandSentenceItems()];
    // Each sentence is compared only with later ones, so a pair is reported once, by its earlier
    // member.
    const repeated = items.filter((item, place) =>
      items.slice(place + 1).some((other) => other.level === item.level && other[text] === item[text]),
    );
    expect(repeated.map((item) => item[text])).toEqual([]);
  }
  const steps = SENTENCE_COMPREHENSION_BANK.flatMap(({ correctSequence = [] }) => correctSequence);
  const uses = (step: string) => steps.filter((other) => other === step).length;
  // Counted over levels 3 and 5 together: an action may come twice, and a third use fails.
  expect([...new Set(steps)].filter((step) => uses(step) > 2)).toEqual([]);
});
