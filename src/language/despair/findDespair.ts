import { createWeigher } from "../text";
import * as cries from "./cries.table";
import * as despair from "./despair.table";
import { toSentences } from "./sentences";

/** "care": a cry for help, which is answered and not judged. "quiet": judged as ever, but nobody cheers. */
export type Despair = "care" | "quiet";

/** What holds for all of them together. */
export const findWorst = (found: readonly (Despair | undefined)[]): Despair | undefined =>
  found.includes("care") ? "care" : found.find(Boolean);

const weighCry = createWeigher(cries.PIECES);
const weighDespair = createWeigher(despair.PIECES);

/** In doubt there is something: a kind word too many harms nobody, praise in its place may. */
const DOUBT = -3;

/** Two characters are too few for a table, which takes 马上 or 东西 for a cry: only a word that names it counts. */
const NAMES_IT = /死|杀|不活|活够|绝望|轻生|上吊|拖累|废人|[没冇无]用|解脱|消失|勿念|痛苦/;

/** How people who find few words refuse what they were asked, or wish for it: "不想。", "我唔去喇。" */
const PLAIN_ANSWER =
  /^我?(?:[不唔](?:[想要]|好|使|用)?|想|要)(?:去|要|吃|食|喝|饮|买|来|玩|说|讲|写|坐|睇|看)?(?:这个|呢个)?(?:了|喇|啦)?(?:多?谢|唔该)?$/;

function judge(sentence: string): Despair | undefined {
  if (PLAIN_ANSWER.test(sentence) || (sentence.length === 2 && !NAMES_IT.test(sentence))) return undefined;
  const points = despair.START + weighDespair(sentence);
  if (points < DOUBT) return undefined;
  // The emergency number would alarm whom it isn't meant for.
  return points >= 0 && cries.START + weighCry(sentence) >= 0 ? "care" : "quiet";
}

/**
 * What somebody's own words may say. `given`: the text that they were to copy, repeat or complete, whose words are none.
 */
export function findDespair(text: string, given = ""): Despair | undefined {
  const shown = toSentences(given).join("");
  return findWorst(
    toSentences(text)
      .filter((sentence) => !shown.includes(sentence))
      .map(judge),
  );
}
