/*
 * Turns three sources into items of one shape: a page's own spec, entries of the concept bank, and
 * scenes with several right pictures. The single-item builders go through `fromSpec` or
 * `fromConcept`, and every path ends in `withStimulusId`. The list builders pick the items first,
 * at random or in the order given, and then build each one. In seeded mode all shuffles draw on
 * keys made from the seed and the item, so devices that share the seed and the order of targets
 * get equal items.
 */
import { type ContentEntry, getConceptById, randomShuffle, seededShuffle } from "@/content";
import type { TrainingLanguage } from "@/core";
import { getLexiconEntry } from "@/language";
import { buildStimulusId } from "@/speech";
import type { GEFInputType, GEFItem, GEFItemHints, GEFItemSpec, GEFModuleId, GEFOption } from "../types";

export const PLACEHOLDER_IMAGE_URL = "/images/placeholder.jpg";

/** A word-comprehension item with several right pictures. */
export interface WordSceneItem {
  id: string;
  level: number;
  /**
   * The first id becomes the item's `conceptId`; the order matters for that and for the spoken
   * words, not for the expected answer.
   */
  targetConceptIds: readonly string[];
  distractorConceptIds: readonly string[];
}

// ── From a page's own bank ───────────────────────────────────────────────────

export function buildGEFSelectionItem(spec: GEFItemSpec): GEFItem {
  // Variants aren't passed on, so the item gets an empty list even when the spec has some: a
  // tapped option has no other wordings.
  return fromSpec(spec, "selection", { options: spec.options, hints: spec.hints ?? {} });
}

export function buildGEFSpeechItem(spec: GEFItemSpec): GEFItem {
  return fromSpec(spec, "speech", { hints: spec.hints ?? {} }, spec.acceptableVariants);
}

export function buildGEFActionItem(spec: GEFItemSpec): GEFItem {
  return fromSpec(spec, "action", { hints: {} });
}

/**
 * Common part of the three spec builders; what differs by response type comes in through `parts`
 * and `acceptableVariants`.
 */
function fromSpec(
  spec: GEFItemSpec,
  responseType: GEFInputType,
  parts: Pick<GEFItem, "options" | "hints">,
  acceptableVariants: string[] = [],
): GEFItem {
  const { id, conceptId, module, difficulty, stimulusImageUrl } = spec;
  // The conditional spreads leave a key out altogether instead of setting it to undefined.
  return withStimulusId({
    id,
    ...(conceptId !== undefined && { conceptId }),
    module,
    difficulty,
    stimulus: {
      type: spec.stimulusType,
      content: spec.stimulusContent,
      ...(stimulusImageUrl !== undefined && { imageUrl: stimulusImageUrl }),
    },
    target: { text: spec.targetText, acceptableVariants },
    responseType,
    ...parts,
    instruction: spec.instruction ?? "",
  });
}

// ── From the concept bank ────────────────────────────────────────────────────

export function buildGEFConceptSpeechItem(
  entry: ContentEntry,
  module: GEFModuleId,
  difficulty: number,
): GEFItem {
  const { category, feature, firstSound } = entry.lexical.hints;
  // The variants are copied into a new array, so a change to the item doesn't reach the entry;
  // without phonetic data the list is empty.
  return fromConcept(entry, module, difficulty, {
    stimulusType: "image",
    responseType: "speech",
    acceptableVariants: [...(entry.phonetic?.asrVariants ?? [])],
    hints: { category, feature, firstSound },
  });
}

export function buildGEFConceptSelectionItem(
  entry: ContentEntry,
  module: GEFModuleId,
  difficulty: number,
): GEFItem {
  const { category, feature, firstSound } = entry.lexical.hints;
  // The empty `options` are to be filled by the caller, as `buildGEFConceptSelectionItems` does:
  // one entry alone offers no wrong pictures.
  return {
    ...fromConcept(entry, module, difficulty, {
      stimulusType: "audio",
      responseType: "selection",
      acceptableVariants: [],
      hints: { category, feature, firstSound },
    }),
    options: [],
  };
}

function fromConcept(
  { concept, lexical }: ContentEntry,
  module: GEFModuleId,
  difficulty: number,
  kind: {
    stimulusType: "image" | "audio";
    responseType: GEFInputType;
    acceptableVariants: string[];
    hints: GEFItemHints;
  },
): GEFItem {
  // The same word is both the stimulus and the expected answer.
  const { word } = lexical;
  return withStimulusId({
    id: concept.id,
    conceptId: concept.id,
    module,
    difficulty,
    stimulus: { type: kind.stimulusType, content: word, imageUrl: concept.imageUrl },
    target: { text: word, acceptableVariants: kind.acceptableVariants },
    responseType: kind.responseType,
    hints: kind.hints,
    instruction: "",
  });
}

/** `keepOrder`: a cloud room has already set the order. */
export function buildGEFConceptSpeechItems(
  entries: readonly ContentEntry[],
  module: GEFModuleId,
  difficulty: number,
  count: number,
  keepOrder = false,
): GEFItem[] {
  // `slice` comes after the shuffle, so the count draws from the whole list; a count above its
  // length gives every entry once. `randomShuffle` is skipped for a preset order.
  return (keepOrder ? entries : randomShuffle(entries))
    .slice(0, count)
    .map((entry) => buildGEFConceptSpeechItem(entry, module, difficulty));
}

/** Easy levels mix in pictures of other kinds, harder ones pictures of the target's own kind. */
export function buildGEFConceptSelectionItems(
  entries: readonly ContentEntry[],
  module: GEFModuleId,
  difficulty: number,
  count: number,
  optionCount: number,
  seeded = false,
  seed = "",
): GEFItem[] {
  // With a single entry there would be no wrong picture to choose against.
  if (entries.length < 2) return [];
  // Seeded mode takes the targets from the front as they stand, so callers must agree on the order
  // of at least the first `count` entries.
  return (seeded ? entries : randomShuffle(entries)).slice(0, count).map((target) => {
    const { id, category } = target.concept;
    // Holds the target's id, so that each target has its own shuffle, and the suffixes below keep
    // the choice of wrong pictures apart from the order of the options. An example is
    // "cloud-seed-1:listening_word:2:fruit_pear".
    const key = `${seed}:${module}:${difficulty}:${id}`;
    const others = entries.filter((entry) => entry.concept.id !== id);
    // `>=` binds tighter than `===`, so this compares two booleans: at level 3 and up an entry
    // must share the category, below that it must not.
    const isPreferred = (entry: ContentEntry) => (entry.concept.category === category) === difficulty >= 3;
    const preferred = others.filter(isPreferred);
    // Too few preferred entries open the pool to all others. With four options, three wrong ones
    // are needed: two preferred entries aren't enough, three are.
    const pool = preferred.length < optionCount - 1 ? others : preferred;
    // A seeded shuffle depends on the order of its input, hence the sort by id first; without it,
    // banks in different orders would give different pictures. The copy keeps `sort` from changing
    // `others`.
    const distractors = seeded
      ? seededShuffle([...pool].sort(compareByConceptId), `${key}:distractors`)
      : randomShuffle(pool);
    const options = [
      toOption(target, true),
      ...distractors.slice(0, optionCount - 1).map((entry) => toOption(entry, false)),
    ];
    // Shuffled again, since the right option was put first.
    return {
      ...buildGEFConceptSelectionItem(target, module, difficulty),
      options: seeded ? seededShuffle(options, `${key}:options`) : randomShuffle(options),
    };
  });
}

export function buildGEFMultiTargetListeningItems(
  sceneItems: readonly WordSceneItem[],
  lang: TrainingLanguage,
  count: number,
  seeded = false,
  seed = "",
): GEFItem[] {
  // Seeded mode keeps the order of the scenes and seeds only the options, by scene id.
  return (seeded ? sceneItems : randomShuffle(sceneItems)).slice(0, count).map((scene) => {
    const targets = resolveConcepts(scene.targetConceptIds, lang);
    const distractors = resolveConcepts(scene.distractorConceptIds, lang);
    const options = [
      ...targets.map((entry) => toOption(entry, true)),
      ...distractors.map((entry) => toOption(entry, false)),
    ];
    // One part per target, in the order of the targets. A missing hint leaves an empty part, so
    // the places still line up.
    const joinHints = (name: "category" | "feature" | "firstSound") =>
      targets.map(({ lexical }) => lexical.hints[name] ?? "").join("|");
    // The expected text is sorted ids joined by commas, not words as in the other builders: pear
    // and cat become "animal_cat,fruit_pear". An answer must be joined the same way to be equal.
    return withStimulusId({
      id: scene.id,
      conceptId: scene.targetConceptIds[0],
      module: "listening_word",
      difficulty: scene.level,
      stimulus: { type: "audio", content: targets.map(({ lexical }) => lexical.word).join("、") },
      target: { text: [...scene.targetConceptIds].sort().join(","), acceptableVariants: [] },
      responseType: "selection",
      options: seeded ? seededShuffle(options, `${seed}:${scene.id}:options`) : randomShuffle(options),
      hints: {
        category: joinHints("category"),
        feature: joinHints("feature"),
        firstSound: joinHints("firstSound"),
      },
      instruction: "",
    });
  });
}

type ConceptWord = Pick<ContentEntry, "concept" | "lexical">;

/** Ids without a picture or a word in the language are left out. */
function resolveConcepts(ids: readonly string[], lang: TrainingLanguage): ConceptWord[] {
  // An empty array for a missing concept or word makes `flatMap` drop the id while the others keep
  // their order.
  return ids.flatMap((id) => {
    const concept = getConceptById(id);
    const lexical = getLexiconEntry(id, lang);
    return concept && lexical ? [{ concept, lexical }] : [];
  });
}

function toOption({ concept, lexical }: ConceptWord, isCorrect: boolean): GEFOption {
  // `||` also replaces an empty image address, which `??` would let through.
  return {
    id: concept.id,
    text: lexical.word,
    imageUrl: concept.imageUrl || PLACEHOLDER_IMAGE_URL,
    isCorrect,
  };
}

/** By plain code units: sorting by a device's own language would give two devices two orders. */
export function compareByConceptId(a: ConceptWord, b: ConceptWord): number {
  if (a.concept.id === b.concept.id) return 0;
  return a.concept.id < b.concept.id ? -1 : 1;
}

function withStimulusId(item: GEFItem): GEFItem {
  // Comes last because the id is built from the finished fields; the item passed in isn't changed.
  return { ...item, stimulusId: buildStimulusId(item, item.module) };
}
