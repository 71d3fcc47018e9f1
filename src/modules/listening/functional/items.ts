import type { TrainingLanguage } from "@/core";
import { buildGEFActionItem, buildGEFSelectionItem, type GEFAdapter, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { FUNCTIONAL_LISTENING_BANK } from "./bank";
import { compareFunctionalOptions, type DisplayOption, type InstructionItem } from "./displayOptions";
import { FUNCTIONAL_TEXTS } from "./texts";

export const FUNCTIONAL_LISTENING_ITEM_COUNT = 4;

/** The instruction behind each item of a session, by the item's id, with the options that are shown. */
export type InstructionSourceMap = ReadonlyMap<string, InstructionItem>;

type PointItem = InstructionItem & { options: readonly [DisplayOption, ...DisplayOption[]] };

/** Every other instruction is carried out in the room. */
export const isPointItem = (item: InstructionItem): item is PointItem =>
  item.type === "point" && !!item.options?.length;

/** The text in the language of the screen. */
export const pickText = (
  mandarin: string | undefined,
  cantonese: string | undefined,
  lang: TrainingLanguage,
) => (lang === "cantonese" ? cantonese : mandarin) ?? "";

/** `cloudItemIds`: the instructions that a guide has chosen, all of them in their order. */
export function buildFunctionalListeningItems(
  items: readonly InstructionItem[],
  lang: TrainingLanguage,
  level: number,
  count: number,
  cloudItemIds?: readonly string[],
  randomSeed?: string,
): { gefItems: GEFItem[]; sourceMap: InstructionSourceMap } {
  const draw = createDraw(cloudItemIds, randomSeed);
  // An instruction without words in this language would be silence, and a tap on "done" a success.
  const candidates = items.filter(
    (item) => item.level === level && pickText(item.instruction, item.instructionHant, lang),
  );
  const pool = collectOptions(candidates);

  const sourceMap = new Map<string, InstructionItem>();
  const gefItems = draw.pick(candidates, count).map((item) => {
    const id = `functional_${item.id}`;
    const shuffle: Shuffle = (list, purpose) =>
      draw.shuffle(list, `functional-listening:${item.id}:${purpose}`);
    const source = isPointItem(item) ? drawOptions(item, pool, shuffle) : item;
    sourceMap.set(id, source);
    return isPointItem(source) ? buildPointItem(id, source, lang, shuffle) : buildDeedItem(id, source, lang);
  });
  return { gefItems, sourceMap };
}

/** In a cloud room the order is the same on both devices. */
type Shuffle = <T>(list: readonly T[], purpose: "distractors" | "options") => T[];

/** Everything that is named at a level, each thing once. */
function collectOptions(items: readonly InstructionItem[]): DisplayOption[] {
  const byText = new Map<string, DisplayOption>();
  for (const option of items.filter(isPointItem).flatMap(({ options }) => options)) {
    if (!byText.has(option.text)) byText.set(option.text, option);
  }
  return [...byText.values()];
}

/** As many options as the bank gives the item, but other wrong ones every time. */
function drawOptions(item: PointItem, pool: readonly DisplayOption[], shuffle: Shuffle): PointItem {
  const [right] = item.options;
  const others = pool.filter(({ text }) => text !== right.text).sort(compareFunctionalOptions);
  return {
    ...item,
    options: [right, ...shuffle(others, "distractors").slice(0, item.options.length - 1)],
  };
}

function buildPointItem(id: string, source: PointItem, lang: TrainingLanguage, shuffle: Shuffle): GEFItem {
  const options = source.options.map((option, place) => ({
    id: `${source.id}_opt_${place}`,
    text: pickText(option.text, option.textHant, lang),
    imageUrl: option.image,
    isCorrect: place === 0,
  }));
  const right = options[0]?.text ?? "";
  const [firstSound = ""] = right;
  return buildGEFSelectionItem({
    ...describe(id, source, lang),
    targetText: right,
    options: shuffle(options, "options"),
    hints: {
      category: "日常用品",
      feature: lang === "cantonese" ? `同「${firstSound}」開頭嘅嘢有關` : `和「${firstSound}」开头的东西有关`,
      firstSound,
    },
  });
}

function buildDeedItem(id: string, source: InstructionItem, lang: TrainingLanguage): GEFItem {
  const basis = describe(id, source, lang);
  const item = buildGEFActionItem({
    ...basis,
    targetText: pickText(source.description, source.descriptionHant, lang) || basis.instruction,
  });
  const done = { id: `${source.id}_action_done`, text: FUNCTIONAL_TEXTS[lang].done, isCorrect: true };
  return { ...item, responseType: "selection", options: [done] };
}

function describe(id: string, source: InstructionItem, lang: TrainingLanguage) {
  const instruction = pickText(source.instruction, source.instructionHant, lang);
  return {
    id,
    module: "listening_functional" as const,
    difficulty: source.level,
    stimulusType: "audio" as const,
    stimulusContent: instruction,
    instruction,
  };
}

/** Who has gone for an envelope is busy with the task, however long it takes: no time runs out meanwhile. */
export const createFunctionalAdapter = (sourceMap: InstructionSourceMap): GEFAdapter => ({
  taskType: "selection",
  timing: {
    getTimeoutMs({ id }) {
      const source = sourceMap.get(id);
      return source && !isPointItem(source) ? 0 : undefined;
    },
  },
});

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export function pickFunctionalListeningItemIds(level: number, _lang?: TrainingLanguage): string[] {
  const candidates = FUNCTIONAL_LISTENING_BANK.filter((item) => item.level === level);
  return drawItemIds(candidates, FUNCTIONAL_LISTENING_ITEM_COUNT);
}
