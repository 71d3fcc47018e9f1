import type { TrainingLanguage } from "@/core";
import { inOneScript, withoutPunctuation } from "@/language";
import type { Idea } from "./types";

/** Stand between a verb and its object: 洗咗手, 洗緊手 and 洗手 tell the same. All in simplified script. */
const PARTICLES: Readonly<Record<TrainingLanguage, RegExp>> = {
  mandarin: /[了着]/g,
  cantonese: /紧(?!张)|[咗住吓下]/g,
};

/** A pause after "no" begins something new: 不是，奶奶在看书. */
const NO_THEN_PAUSE = /(没有?|不是?|[冇唔]|唔系)[^\p{L}\p{N}]+/gu;

/** What follows isn't told: 没有人在吃饭. A doubtful 是不是 or 有没有 denies nothing. */
const DOUBT = "有没|是不是|系唔系";
const NO = "(?:没有?|不是?|冇|唔系?)";
const AFTER_NO = "有?人|在|带|喺度?|想|会|识";

/** Asks instead of telling: 他在做什么？ */
const QUESTION = new RegExp(inOneScript("[做整](?:什么|啥|咩|乜)|怎么做|点样?[做整]"), "g");

const SOMEBODY = /[他她它佢]|[个有多啲]人|人们|大家/;

export function normalize(text: string, language: TrainingLanguage): string {
  const plain = inOneScript(text.toLowerCase()).replace(NO_THEN_PAUSE, "$1|");
  return withoutPunctuation(plain).replace(PARTICLES[language], "").replace(QUESTION, "");
}

/** How much of a scene's ideas an account tells, from 0 to 1. */
export function getShareTold(ideas: readonly Idea[], account: string, language: TrainingLanguage): number {
  const wordings = ideas.map(([mandarin, cantonese]) =>
    (language === "cantonese" ? cantonese : mandarin)
      .split(" ")
      .map((wording) => normalize(wording, language)),
  );
  const denied = new RegExp(`(${DOUBT})|${NO}(?:${AFTER_NO}|${wordings.flat().join("|")})+`, "g");
  const text = normalize(account, language).replace(denied, "$1");
  const untold = ideas.filter((_, i) => !wordings[i]!.some((wording) => text.includes(wording)));
  const told = ideas.length - untold.length;
  // "He" tells who only to someone who hears what he does.
  const isSomebodyTold = told > 0 && SOMEBODY.test(text) && untold.some(([, , kind]) => kind === "who");
  return (told + (isSomebodyTold ? 1 : 0)) / ideas.length;
}
