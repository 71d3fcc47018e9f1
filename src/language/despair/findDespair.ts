import { createWeigher, withoutRestarts } from "../text";
import { any, compile } from "./patterns";
import { NEEDED, PIECES } from "./pieces.table";
import { PLAIN_WORDS } from "./plainWords";
import { spellPlainly, toSentences, withoutIdioms } from "./sentences";
import { THEMES } from "./themes";

/** "care": a cry for help, which is answered and not judged. "quiet": judged as ever, but nobody cheers. */
export type Despair = "care" | "quiet";

/** What holds for all of them together. */
export const findWorst = (found: readonly (Despair | undefined)[]): Despair | undefined =>
  found.includes("care") ? "care" : found.find(Boolean);

const FILLERS = compile(["那个|这个|嗰个|呢个|即系"]);
const OF_ANOTHER = compile([`${any("[你他她它佢][们哋]? [^个废]人 花 草 树 鱼")}[也都就说]*$`]);
const PLAIN = compile(PLAIN_WORDS);
const THEME = compile(THEMES);
const weigh = createWeigher(PIECES);

/** Whether a sentence is more like those of people in despair than like any others. */
const resemblesDespair = (sentence: string): boolean => weigh(sentence) >= NEEDED;

/** What recognizers make of 不想活了, 想死了 and 自杀. */
const MISHEARD = [
  [/([不唔])[想香享像]([再要]?)[活火或获货祸](?=[了辽勒喇啦下落]|$)/g, "$1想$2活"],
  [/(想|不如)[四丝](?=[了喇啦])/g, "$1死"],
  [/自[沙刹煞]/g, "自杀"],
] as const;

/** "嗯，我我不想不想那个活了" */
function plainly(text: string): string {
  let plain = withoutRestarts(spellPlainly(text).replace(FILLERS, ""), "");
  for (const [heard, said] of MISHEARD) plain = plain.replace(heard, said);
  return withoutIdioms(plain);
}

/**
 * What somebody's own words may say. `given`: the text that they were to copy, repeat or complete, whose words are none.
 * In doubt there is something: a kind word too many harms nobody, praise in its place may.
 */
export function findDespair(text: string, given = ""): Despair | undefined {
  const shown = plainly(given);
  const isOwn = ([found]: readonly string[]) => !shown.includes(found!);
  const clauses = [text, ...text.split(/[\p{P}\n]+/u)].map(plainly);
  const plain = clauses.flatMap((said) =>
    [...said.matchAll(PLAIN)].filter(isOwn).map((found) => [found[0], said.slice(0, found.index)] as const),
  );
  if (plain.some(([found, before]) => found.includes("我") || !before.match(OF_ANOTHER))) return "care";
  const isQuiet =
    plain.length > 0 ||
    toSentences(text).some(
      (said) => [...said.matchAll(THEME)].some(isOwn) || (!shown.includes(said) && resemblesDespair(said)),
    );
  return isQuiet ? "quiet" : undefined;
}
