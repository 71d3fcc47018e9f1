import { inCommonSpelling } from "@/language";
import type { GapKind } from "../imitation/kinds.table";
import { namesOtherKind } from "./gapKinds";
import { isDenied, withoutMeasure } from "./gapWords";

/** What fits is endless, what doesn't is known by its kind: nobody eats a chair. Anything can be drawn. */
const KINDS: Readonly<Record<string, GapKind>> = {
  吃: "eaten",
  食: "eaten",
  喝: "drunk",
  饮: "drunk",
  煮: "cooked",
  煲: "cooked",
  炒: "cooked",
  做: "cooked",
  整: "cooked",
};
const LONGEST_THING = 6;

/** Whether the text tells of doing that to some fitting thing: 吃… takes 吃火锅. */
export function doesToSomething(text: string, action: string): boolean {
  const [verb = ""] = inCommonSpelling(action);
  const at = text.indexOf(verb);
  if (!action.endsWith("…") || at < 0 || isDenied(text.slice(0, at))) return false;
  const thing = withoutMeasure(text.slice(at + 1));
  const kind = KINDS[verb];
  return (
    /^\p{Script=Han}+$/u.test(thing) &&
    thing.length <= LONGEST_THING &&
    thing !== verb &&
    !(kind && namesOtherKind(thing, kind))
  );
}
