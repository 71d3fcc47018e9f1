import type { TrainingLanguage } from "@/core";
import { findMeant, getLexicon, inOneScript } from "@/language";
import { NEAR_THINGS, OTHER_TRAITS } from "./nearThings.table";

const list = (words: string): string[] => words.split(" ").filter(Boolean).map(inOneScript);

const listWords = (lang: TrainingLanguage, isMeant: (conceptId: string) => boolean): string[] =>
  getLexicon(lang).flatMap(({ conceptId, word }) => (isMeant(conceptId) ? inOneScript(word) : []));

/** What a thing is like, how somebody is and what they do: neither is a thing. */
const NO_THING = /^(adj|color|emotion|weather|number|action|sport)_/;

/** What may stand beside a name: 大, 小, 红色的. */
const QUALITIES = /[大小细红黄绿黑白花老野]|颜?色|[的嘅仔子儿]$/g;

/** Whether a clause is this name, and nothing but small words around it. */
function isName(clause: string, name: string, lang: TrainingLanguage): boolean {
  if (clause === name) return true;
  // "With teeth in it" names no teeth.
  if (!clause.includes(name) || /面有/.test(clause)) return false;
  if (findMeant(clause, name, lang).kind !== "target") return false;
  const rest = clause.replaceAll(name, "").replace(QUALITIES, "");
  return rest === "" || findMeant(rest, name, lang).kind === "nothing";
}

const LONGEST_KIND = 4;
const TRAITS_OF_OTHERS = new Set(list(OTHER_TRAITS));

/** What is near one of the pictures to name, and what isn't. All texts in simplified script, without pauses. */
export function getNearness(conceptId: string, lang: TrainingLanguage) {
  const { concepts, names, isTrue } = NEAR_THINGS[conceptId]!;
  const kinds = list(concepts);
  const isNear = (id: string) => id !== conceptId && kinds.some((kind) => id.startsWith(kind));
  const listed = list(names);
  // Many people use words of both languages.
  const near = new Set([...listed, ...listWords("mandarin", isNear), ...listWords("cantonese", isNear)]);
  const endings = listed.filter((name) => name[0] === "-").map((name) => name.slice(1));
  const others = listWords(lang, (id) => id !== conceptId && !NO_THING.test(id));
  const traits = new Set(list(isTrue));

  const weigh = (word: string) => {
    if (traits.has(word)) return word.length;
    // "An animal that …" tells nothing by itself.
    return near.has(word) ? 0 : TRAITS_OF_OTHERS.has(word) ? -word.length : undefined;
  };
  const longest = Math.max(...[...traits, ...near, ...TRAITS_OF_OTHERS].map((word) => word.length));

  return {
    /** Whether it is the name of the kind itself, or of another thing that the table lists. */
    isListed: (text: string) => listed.includes(text),
    isNear: (text: string) => near.has(text),
    /** 太阳镜 is a kind of 镜. */
    isOfKind: (text: string) =>
      text.length <= LONGEST_KIND &&
      endings.some((ending) => text.endsWith(ending)) &&
      !/[了咗吃食]/.test(text) &&
      !others.includes(text),
    namesNear: (clause: string) => [...near].some((name) => isName(clause, name, lang)),
    namesOther: (clause: string) => others.some((name) => isName(clause, name, lang)),

    /** Whether more of a description is true of the thing than isn't. A longer word tells more. */
    describes(said: string): boolean {
      const weights = new Map<string, number>();
      for (let at = 0; at < said.length; ) {
        let length = longest;
        while (length > 1 && weigh(said.slice(at, at + length)) === undefined) length--;
        const word = said.slice(at, at + length);
        weights.set(word, weigh(word) ?? 0);
        at += length;
      }
      return [...weights.values()].reduce((sum, weight) => sum + weight, 0) > 0;
    },
  };
}

export const isOfAnyPicture = (name: string, lang: TrainingLanguage): boolean =>
  listWords(lang, () => true).includes(name);
