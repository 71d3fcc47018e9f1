import type { TrainingLanguage } from "@/core";
import { findMeant, getLexicon, getOtherNames, inOneScript } from "@/language";
import { NEAR_THINGS, OTHER_TRAITS } from "./nearThings.table";

const list = (words: string): string[] => words.split(" ").filter(Boolean).map(inOneScript);

const listWords = (lang: TrainingLanguage, isMeant: (conceptId: string) => boolean): string[] =>
  getLexicon(lang).flatMap(({ conceptId, word }) => (isMeant(conceptId) ? inOneScript(word) : []));

/** What a thing is like, how somebody is and what they do: neither is a thing. */
const NO_THING = /^(adj|color|emotion|weather|number|action|sport)_/;

/** What may stand beside a name: 大, 小, 红色的. */
const QUALITIES = /[大小细红黄绿黑白花老野]|颜?色|^一[串抽]|[的嘅仔子儿]$/g;

/** Whether a clause is this name, and nothing but small words around it. */
function isName(clause: string, name: string, lang: TrainingLanguage): boolean {
  if (clause === name) return true;
  // "With teeth in it" names no teeth.
  if (!clause.includes(name) || /[面头边度]有/.test(clause)) return false;
  if (findMeant(clause, name, lang).kind !== "target") return false;
  const rest = clause.replaceAll(name, "").replace(QUALITIES, "");
  return rest === "" || findMeant(rest, name, lang).kind === "nothing";
}

const LONGEST_KIND = 4;

const LONGEST_NAME = 3;
/** What says something of a thing, or that it does something: "very sweet", "can bark", "hurts". */
const SAYS_OF_IT =
  /[有很好会能识最几多的嘅在喺得着住咗过来嚟]|^[吃食咬啃喂剥跪蹲踎摔养摇摆放装]|[疼痛弯上用吃食]$|(.)\1/;
/** "A rope" says nothing of a dog, though "on a rope" does. */
const IS_THING = /^.[子纸票瓶盒袋梯链典图]$/;

const TRAITS_OF_OTHERS = new Set(list(OTHER_TRAITS));

/** What is near one of the pictures to name, and what isn't. All texts in simplified script, without pauses. */
export function getNearness(conceptId: string, lang: TrainingLanguage) {
  const { concepts, names, isTrue, ending } = NEAR_THINGS[conceptId]!;
  const kinds = list(concepts);
  const isNear = (id: string) => id !== conceptId && kinds.some((kind) => id.startsWith(kind));
  const listed = list(names);
  // Many people use words of both languages.
  const listNear = (language: TrainingLanguage) =>
    listWords(language, isNear).flatMap((word) => [word, ...getOtherNames(word, language).map(inOneScript)]);
  const near = new Set([...listed, ...listNear("mandarin"), ...listNear("cantonese")]);
  const endings = listed.filter((name) => name[0] === "-").map((name) => name.slice(1));
  const others = listWords(lang, (id) => id !== conceptId && !NO_THING.test(id));
  const traits = new Set(list(isTrue));

  const weigh = (word: string) => {
    if (traits.has(word)) return word.length;
    // "An animal that …" tells nothing by itself.
    return near.has(word) ? 0 : TRAITS_OF_OTHERS.has(word) ? -word.length : undefined;
  };
  const longest = Math.max(...[...traits, ...near, ...TRAITS_OF_OTHERS].map((word) => word.length));
  const cutTraits = (said: string): string[] => {
    const words: string[] = [];
    for (let at = 0; at < said.length; at += words.at(-1)!.length) {
      let length = longest;
      while (length > 1 && weigh(said.slice(at, at + length)) === undefined) length--;
      words.push(said.slice(at, at + length));
    }
    return words;
  };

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
    /** 皮球 says nothing of a watermelon's peel: a few syllables that don't all tell of the thing are a name. */
    isBareName: (clause: string) =>
      IS_THING.test(clause) ||
      (clause.length > 1 &&
        clause.length <= LONGEST_NAME &&
        !SAYS_OF_IT.test(clause) &&
        !cutTraits(clause).every((word) => traits.has(word))),
    namesOther: (clause: string) => others.some((name) => isName(clause, name, lang)),

    isDescribedName: (text: string) =>
      ending !== undefined &&
      text.length > ending.length &&
      text.endsWith(ending) &&
      cutTraits(text.slice(0, -ending.length)).every((word) => traits.has(word)),

    /** Whether more of a description is true of the thing than isn't. A longer word tells more. */
    describes(said: string): boolean {
      const weights = [...new Set(cutTraits(said))].map((word) => weigh(word) ?? 0);
      return weights.reduce((sum, weight) => sum + weight, 0) > 0;
    },
  };
}

export const isOfAnyPicture = (name: string, lang: TrainingLanguage): boolean =>
  listWords(lang, () => true).includes(name);
