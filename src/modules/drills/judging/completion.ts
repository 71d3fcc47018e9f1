import type { GEFItem } from "@/engine";
import { inCommonSpelling, isTypedAnswer } from "@/language";
import {
  describes,
  findLead,
  hasSameMainWords,
  isAction,
  isDenied,
  isOpposite,
  listWithoutTail,
} from "./gapWords";
import { doesToSomething } from "./objects";

const BLANK = /_{2,}/;
const ONE_CHARACTER = /^(.)\1{2,}$/u;

const listTargets = ({ target }: Pick<GEFItem, "target">): string[] => [
  ...new Set([target.text, ...target.acceptableVariants]),
];

/** Keyboards, and whoever reads handwriting or hears speech, may write the other script. */
export const isExactAnswer = (item: Pick<GEFItem, "target">, text: string): boolean =>
  listTargets(item).some((target) => isTypedAnswer(target, text));

/**
 * What the learner put into the gap. Many write the whole sentence, or begin somewhere within it: the prompt's own
 * words earn nothing.
 */
function findFilling(text: string, before: string, after: string): string {
  let filling = inCommonSpelling(text);
  if (after && filling.endsWith(after)) filling = filling.slice(0, -after.length);
  for (let start = 0; start < before.length; start++) {
    if (filling.startsWith(before.slice(start))) return filling.slice(before.length - start);
  }
  return filling;
}

/** A text without the words at its end that also close the prompt: "don't drink …" denies as much as "not …". */
function withoutPrompt(lead: string, before: string): string {
  let end = lead.length;
  for (let own = before.length; end > 0 && lead[end - 1] === before[own - 1]; own--) end--;
  return lead.slice(0, end);
}

/** `misplaced`: an accepted answer is there, but denied or within another word; `empty`: only the prompt's own words. */
export type GapResult = "right" | "missing" | "misplaced" | "empty";

export interface Completion {
  result: GapResult;
  /** What stands in the gap, and the whole sentence with it, as compared. */
  filling: string;
  completed: string;
}

/** The last word in the gap has to be an accepted answer, or to end in one: 雨伞 for 伞, 一碗米饭 for 饭. */
export function judgeCompletion(item: GEFItem, text: string): Completion {
  const [before = "", after = ""] = item.stimulus.content.split(BLANK).map(inCommonSpelling);
  const filling = findFilling(text, before, after);
  const targets = listTargets(item).map(inCommonSpelling).filter(Boolean);
  const [expected = ""] = targets;
  const asksForAction = isAction(expected);
  // Who should knock first doesn't "go in first and then knock".
  const asksForOrder = before.includes("先");

  const isAccepted = (): boolean => {
    const ends = new Set([filling.length]);
    for (const end of ends) {
      const written = filling.slice(0, end);
      const leads = targets
        .flatMap((target) => findLead(written, target) ?? [])
        .map((lead) => withoutPrompt(lead, before))
        .filter((lead) => !(asksForOrder && /先./.test(lead)));
      const isRefused = (lead: string) => isDenied(lead) || isOpposite(lead, expected);
      if (leads.length > 0 && !leads.some(isRefused) && (asksForAction || leads.some(describes))) return true;
      // What follows the answer may be longer than one word. A set goes on to whatever is added.
      if (leads.length === 0) for (const shorter of listWithoutTail(written)) ends.add(shorter.length);
    }
    return false;
  };

  const findResult = (): GapResult => {
    if (targets.includes(inCommonSpelling(text)) || targets.includes(filling)) return "right";
    if (filling === "") return "empty";
    if (ONE_CHARACTER.test(filling)) return "missing";
    if (targets.some((target) => hasSameMainWords(target, filling)) || isAccepted()) return "right";
    if (listTargets(item).some((target) => doesToSomething(filling, target))) return "right";
    return targets.some((target) => filling.includes(target)) ? "misplaced" : "missing";
  };
  return { result: findResult(), filling, completed: before + filling + after };
}
