/*
 * Checks the questions of a level and returns each fault as a line of text, so an empty list means
 * that no rule was broken. Rules are records from a description to a condition that is true when
 * broken, and the descriptions of the broken ones are kept. Each item is checked alone first, then
 * against the whole list for repeats and kinds, and last the items of each kind are counted.
 * Nothing stops at the first fault.
 */
import { findSimplified, findTraditional } from "@/language/text/scriptFaults";
import { rewriteMedicalTerms } from "@/speech";
import type { NewAphasiaContentItem } from "./types";

/** How many items of each kind a level has. A kind shows in the Mandarin prompt, followed by its answer. */
export type ItemKinds = Readonly<Record<string, readonly [count: number, form: RegExp]>>;

/** 的士, 利是, 不過 and 結他 are Cantonese words. */
const MANDARIN_WORDS = /的(?!士)|(?<!利)是|不(?!過)|(?<!結)他|[她它們這哪誰嗎沒吧了在很]|什麼|怎麼/;

const isDistinct = (texts: readonly string[]) => new Set(texts).size === texts.length;

/** Names the rules that are broken. */
export const listBroken = (rules: Readonly<Record<string, boolean>>): string[] =>
  Object.entries(rules).flatMap(([rule, isBroken]) => (isBroken ? [rule] : []));

/** What an author got wrong in the wording of either language. */
export function findWordingFaults(mandarin: string, cantonese: string): string[] {
  // Both results serve twice: what was found goes into the message, and an empty string means that
  // the rule holds.
  const traditional = findTraditional(mandarin);
  const simplified = findSimplified(cantonese);
  // Keys are built even for rules that hold, so the third may contain "null"; it is then dropped,
  // since match and test agree on the same pattern.
  return listBroken({
    [`not simplified: ${traditional}`]: traditional !== "",
    [`not traditional: ${simplified}`]: simplified !== "",
    [`a Mandarin word in Cantonese: ${cantonese.match(MANDARIN_WORDS)}`]: MANDARIN_WORDS.test(cantonese),
    "a medical word": rewriteMedicalTerms(mandarin + cantonese) !== mandarin + cantonese,
  });
}

/**
 * Checks one item by itself, Mandarin and Cantonese side by side. Instructions and hints are not
 * looked at.
 */
function findItemFaults({
  options,
  prompt,
  promptHant,
  answer,
  answerHant,
}: NewAphasiaContentItem): string[] {
  const mandarin = options.map(({ text }) => text);
  const cantonese = options.map(({ textHant }) => textHant);
  // Joined with nothing between, as a space would itself count as a foreign mark below.
  const mandarinText = [prompt, ...mandarin].join("");
  const cantoneseText = [promptHant, ...cantonese].join("");
  // The right answer is among the texts and matches itself, hence more than 1: with 牛奶 right, 牛奶
  // and 牛肉 make 2, and the first character no longer tells them apart.
  const beginAlike = (texts: readonly string[], right: string) =>
    texts.filter((text) => text[0] === right[0]).length > 1;
  // The includes test is needed because two missing answers would both have index -1 and pass as
  // equal. The marks allowed differ by language: “” in Mandarin, 「」 in Cantonese.
  const broken = listBroken({
    "not four answers": options.length !== 4,
    "answers alike": !isDistinct(mandarin) || !isDistinct(cantonese),
    "no right answer, or at another place in Cantonese":
      !mandarin.includes(answer) || mandarin.indexOf(answer) !== cantonese.indexOf(answerHant),
    "the last hint, the first character, fits a wrong answer too":
      beginAlike(mandarin, answer) || beginAlike(cantonese, answerHant),
    "an empty answer, or one too long for a phone": [...mandarin, ...cantonese].some(
      ({ length }) => length < 1 || length > 9,
    ),
    "not one question with ？ at its end": ![prompt, promptHant].every((text) => /^[^？]+？$/.test(text)),
    "a space or a foreign mark":
      /[^\p{Script=Han}，。、？“”]/u.test(mandarinText) ||
      /[^\p{Script=Han}，。、？「」]/u.test(cantoneseText),
  });
  return [...broken, ...findWordingFaults(mandarinText, cantoneseText)];
}

/**
 * For tests of content: what an author got wrong in a level's questions, in either language. The module adds what only
 * its own items must keep.
 */
export function findQuestionFaults(
  items: readonly NewAphasiaContentItem[],
  kinds: ItemKinds,
  findOwnFaults: (item: NewAphasiaContentItem) => readonly string[],
): string[] {
  // A form is tried on the prompt with its answer directly behind, so it can tell kinds apart by
  // either. It must not have the g flag, with which test would go on from its last match.
  const kindsOf = ({ prompt, answer }: NewAphasiaContentItem) =>
    Object.keys(kinds).filter((kind) => kinds[kind]![1].test(prompt + answer));
  // An item that fits two kinds is counted under both, besides being reported as not of one kind.
  const found = items.flatMap(kindsOf);
  const asks = ({ prompt, answer }: NewAphasiaContentItem) => prompt + answer;
  const asksInCantonese = ({ promptHant, answerHant }: NewAphasiaContentItem) => promptHant + answerHant;
  // An item always finds itself, so a repeat takes a second match, in either language. The same
  // prompt with another answer is no repeat.
  const isRepeated = (item: NewAphasiaContentItem) =>
    [asks, asksInCantonese].some((read) => items.filter((other) => read(other) === read(item)).length > 1);
  return [
    ...items.flatMap((item) =>
      [
        ...findItemFaults(item),
        ...findOwnFaults(item),
        ...listBroken({ "asked twice": isRepeated(item), "not of one kind": kindsOf(item).length !== 1 }),
      ].map((fault) => `${item.id} ${item.prompt} / ${item.promptHant}: ${fault}`),
    ),
    ...Object.entries(kinds).flatMap(([kind, [count]]) => {
      // With no items at all, each kind that should have some is still reported, with 0 found.
      const actual = found.filter((one) => one === kind).length;
      return actual === count
        ? []
        : `level ${items[0]?.level}: ${actual} of the kind "${kind}", not ${count}`;
    }),
  ];
}
