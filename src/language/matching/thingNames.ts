import type { TrainingLanguage } from "@/core";
import { getAsrMappingEntry, getLexicon, getOtherNames } from "../lexicon";
import { toSimplifiedChinese, withoutPunctuation } from "../text";
import { soundAlikeButForTone } from "./characterSounds";
import { getWordConceptIndex } from "./mappingData";

/** What people say around a name: "um, this is a …". Some names begin or end with these characters themselves. */
const BEFORE_A_NAME = new Set("嗯呃啊哦噢哎这這那呢嗰个個是係就一只隻条條张張把件部架辆輛本支对對双雙杯碗粒");
const AFTER_A_NAME = new Set("啊呀吧呢嘛啦喇囉喎嘅吖的了哦");

const nameIndexes = new Map<TrainingLanguage, ReadonlyMap<string, ReadonlySet<string>>>();

/** Each name in Simplified characters, with the ids of all things called so. */
function getNameIndex(lang: TrainingLanguage): ReadonlyMap<string, ReadonlySet<string>> {
  const known = nameIndexes.get(lang);
  if (known) return known;
  const index = new Map<string, Set<string>>();
  for (const { conceptId, word } of getLexicon(lang)) {
    const variants = getAsrMappingEntry(conceptId, lang)?.asrVariants ?? [];
    for (const name of [word, ...variants, ...getOtherNames(word, lang)].map(toSimplifiedChinese)) {
      index.set(name, (index.get(name) ?? new Set()).add(conceptId));
    }
  }
  nameIndexes.set(lang, index);
  return index;
}

/** The answer in Simplified characters: whole, and with less and less of what stands around its name. */
function listCores(answer: string): string[] {
  const characters = [...toSimplifiedChinese(withoutPunctuation(answer))];
  const cores: string[] = [];
  for (let start = 0; start < characters.length; start++) {
    for (let end = characters.length; end > start; end--) {
      cores.push(characters.slice(start, end).join(""));
      if (!AFTER_A_NAME.has(characters[end - 1]!)) break;
    }
    if (!BEFORE_A_NAME.has(characters[start]!)) break;
  }
  return cores;
}

/**
 * Whether the answer names something else than the target word. Nothing that the target's own entry accepts does,
 * and neither does a name that differs only in its tones: a recognizer can't tell those apart.
 */
export function namesAnotherThing(
  target: string,
  answer: string,
  lang: TrainingLanguage,
  accepted: readonly string[] = [],
): boolean {
  const targetThing = getWordConceptIndex(lang).get(target);
  if (targetThing === undefined) return false;
  const cores = listCores(answer);
  const own = new Set([target, ...accepted].map(toSimplifiedChinese));
  if (cores.some((core) => own.has(core))) return false;
  const names = getNameIndex(lang);
  return cores.some((core) => {
    const things = names.get(core);
    return things && !things.has(targetThing) && !soundAlikeButForTone(core, target, lang);
  });
}
