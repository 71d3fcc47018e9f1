import { getLexicon, getOtherNames, inOneSpelling } from "@/language";
import { CATEGORY_COPY_WORDS } from "../copying/words.bank";
import { OTHER_THINGS } from "./otherThings.table";

/** What the words are that learners copy, by their category or their level. */
const COPIED_WORDS: Readonly<Record<string, string>> = {
  水果: "fruit_other",
  身体部位: "body_other",
  交通工具: "vehicle_other",
  小物品: "object_other",
  地点: "place_other",
  职业: "social_other",
  时间概念: "time_other",
  3: "verb",
  4: "adj",
  5: "idea",
};

export type Concepts = readonly string[];
let conceptsByName: ReadonlyMap<string, Concepts> | undefined;

/** The concepts of each name, in both languages: names only, not what a recognizer may take for them. */
export function getConcepts(name: string): Concepts | undefined {
  if (conceptsByName) return conceptsByName.get(name);
  const concepts = new Map<string, string[]>();
  const add = (concept: string, names: readonly string[]) => {
    for (const name of names.map(inOneSpelling)) concepts.set(name, [...(concepts.get(name) ?? []), concept]);
  };
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const { conceptId, word } of getLexicon(lang)) {
      // A quality may also be called by the thing in its picture.
      add(conceptId, conceptId.startsWith("adj_") ? [word] : [word, ...getOtherNames(word, lang)]);
    }
  }
  for (const [concept, names] of Object.entries(OTHER_THINGS)) add(concept, names.split(" "));
  for (const [level, categories] of Object.entries(CATEGORY_COPY_WORDS)) {
    for (const { category, words } of categories) {
      const concept = COPIED_WORDS[category] ?? COPIED_WORDS[level];
      for (const [word, wordHant] of words) if (concept) add(concept, [word, wordHant]);
    }
  }
  conceptsByName = concepts;
  return concepts.get(name);
}
