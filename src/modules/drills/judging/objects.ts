import { inCommonSpelling } from "@/language";
import { DONE_TO } from "./clauses";
import { namesOtherKind } from "./gapKinds";
import { isDenied, withoutMeasure } from "./gapWords";

const LONGEST_THING = 6;

/** Whether the text tells of doing that to some fitting thing: 吃… takes 吃火锅. */
export function doesToSomething(text: string, action: string): boolean {
  const [verb = ""] = inCommonSpelling(action);
  const at = text.indexOf(verb);
  if (!action.endsWith("…") || at < 0 || isDenied(text.slice(0, at))) return false;
  const thing = withoutMeasure(text.slice(at + 1));
  // What fits is endless, what doesn't is known by its kind: nobody eats a chair. Anything can be drawn.
  const kind = DONE_TO[verb];
  return (
    /^\p{Script=Han}+$/u.test(thing) &&
    thing.length <= LONGEST_THING &&
    thing !== verb &&
    !(kind && namesOtherKind(thing, kind))
  );
}
