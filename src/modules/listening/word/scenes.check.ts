/*
 * Checks scene items, in which some target pictures must be told apart from the others, and gives
 * back each fault as a sentence that begins with the item's id. An item with an unknown concept
 * gets that one fault and no more. For the rest, the counts, repeated pictures, repeated
 * categories and look-alikes are looked at together, so one item can bring several faults. An
 * empty array means that nothing was found.
 */
import { type Concept, getConceptById, mayAlsoFit } from "@/content";
import type { WordSceneItem } from "@/engine";
import { getLexiconEntry } from "@/language";

const SHAPES: Readonly<Record<number, { targets: number; distractors: number }>> = {
  4: { targets: 2, distractors: 4 },
  5: { targets: 3, distractors: 6 },
};

/**
 * Gives each occurrence after the first, so a, b, a, a yields a, a and a thing shown three times
 * is reported twice.
 */
const findRepeated = (values: readonly string[]) =>
  values.filter((value, index) => values.indexOf(value) !== index);

/** What an author must mend in the scene items, each fault with its item. */
export function findSceneFaults(items: readonly WordSceneItem[]): string[] {
  return items.flatMap((item) => findItemFaults(item).map((fault) => `${item.id}: ${fault}`));
}

function findItemFaults({ level, targetConceptIds, distractorConceptIds }: WordSceneItem): string[] {
  const ids = [...targetConceptIds, ...distractorConceptIds];
  const unknown = ids.filter(
    (id) => !getConceptById(id) || !getLexiconEntry(id, "mandarin") || !getLexiconEntry(id, "cantonese"),
  );
  // Ends here because the cast to Concept below holds only once each id has been found.
  if (unknown.length) return [`${unknown.join(", ")}: no such concept with a word in both languages`];

  const shape = SHAPES[level];
  const toConcepts = (list: readonly string[]) => list.map((id) => getConceptById(id) as Concept);
  const distractors = toConcepts(distractorConceptIds);
  const unfair = toConcepts(targetConceptIds).flatMap((target) =>
    distractors
      .filter((distractor) => mayAlsoFit(distractor, target))
      .map(({ id }) => `the picture of ${id} may also be taken for ${target.id}; choose another one`),
  );
  // A level that SHAPES doesn't know fails the first comparison, so `shape.distractors` is not
  // read from undefined.
  return [
    ...(targetConceptIds.length === shape?.targets && distractorConceptIds.length === shape.distractors
      ? []
      : [`level ${level} needs ${shape?.targets} targets and ${shape?.distractors} others`]),
    ...findRepeated(ids).map((id) => `${id} is shown twice`),
    ...findRepeated(distractors.map(({ category }) => category)).map(
      (category) => `two of the other pictures are of the category ${category}`,
    ),
    ...unfair,
  ];
}
