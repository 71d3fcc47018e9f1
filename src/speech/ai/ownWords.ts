import { inOneScript } from "@/language";

/** What a prompt quotes may be said again: an example, or what the learner has said. */
const QUOTED = /“[^”]*”|「[^」]*」/g;
/** Fewer characters may be the same by chance; ids and figures are meant to be. */
const SIX_CHARACTERS = /(?:\p{Script=Han}\P{Script=Han}*){6}/u;

/** Words as marks and figures part them, and the figures. */
const listPhrases = (text: string): string[] => inOneScript(text).match(/\p{L}+|\p{N}+/gu) ?? [];
const isIn = (text: string): ((phrase: string) => boolean) => {
  const letters = listPhrases(text).join("");
  return (phrase) => letters.includes(phrase);
};

/** Whether a text has no words but those of its own prompt, though it may leave some out. */
export const repeatsPrompt = (text: string, prompt: string): boolean =>
  SIX_CHARACTERS.test(text) && listPhrases(text).every(isIn(prompt.replace(QUOTED, "")));

/** Whoever has read a text can write some of its words or figures; those of another language aren't to be found again. */
export const isFromText = (words: string, text: string): boolean =>
  !/\p{Script=Han}/u.test(text) ||
  listPhrases(words)
    .filter((phrase) => phrase.length > 1)
    .some(isIn(text));

const IN_QUOTES = /^[“「"]([^”“「」"]*)[”」"][。.]?$/;

/** What a model says itself: no line of its prompt, and no marks around the whole. */
export const takeOwnWords = (text: string, prompt: string): string =>
  text
    .split("\n")
    .filter((line) => !repeatsPrompt(line, prompt))
    .join("\n")
    .trim()
    .replace(IN_QUOTES, "$1");

const LABEL = /^\P{L}*(\p{L}{2,12})\P{L}*?[：:]\s*/u;

/** Likewise, of a text that begins with no speaker: "歌词：" names what was asked for, "地址：" doesn't. */
export const takeOwnText = (text: string, prompt: string): string =>
  takeOwnWords(
    text.replace(LABEL, (label, name) => (inOneScript(prompt).includes(inOneScript(name)) ? "" : label)),
    prompt,
  );
