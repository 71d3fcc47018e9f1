import { createWeigher } from "@/language";
import * as remarks from "./remarks.table";
import { spellReply } from "./spellReply";

const weigh = createWeigher(remarks);

/** How much a text is like refusals, error texts and remarks, and unlike what was asked for. */
const weighRemark = (text: string): number => weigh(spellReply(text));

/** Below it a text surely is what was asked for, from `SURE` on surely not. Between them the words alone can't tell. */
const POSSIBLE = -10;
const SURE = 40;
/** From here on a text that nobody can tell about is rather not what was asked for. */
const LIKELY = 3;

/** Of so few characters nobody is sure. */
const SHORT = 4;

/** "命名：__分" */
const BLANK = /_{2}/;

type Resemblance = "answer" | "rather answer" | "rather remark" | "remark";

export function classifyReply(text: string): Resemblance {
  // Nobody refuses in one character, and many learners write just one.
  if (text.length < 2) return "answer";
  const points = weighRemark(text);
  if ((points >= SURE && text.length > SHORT) || BLANK.test(text)) return "remark";
  if (points < POSSIBLE) return "answer";
  return points < LIKELY ? "rather answer" : "rather remark";
}
