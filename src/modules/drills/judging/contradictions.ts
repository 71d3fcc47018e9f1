import { inOneSpelling } from "@/language";
import { FELT_OPPOSITES, NOT_AT_ONCE, NOT_IN_MANNER, OPPOSITES } from "./contradictions.table";
import { DEGREE, withoutDegree } from "./gapWords";

type Sides = readonly [one: readonly string[], other: readonly string[]];

const toSides = (rows: readonly string[]): readonly Sides[] =>
  rows.map((row) => {
    const [one = [], other = []] = row.split(" | ").map((side) => side.split(" ").map(inOneSpelling));
    return [one, other];
  });

const FELT = toSides(FELT_OPPOSITES);
const QUALITIES = toSides(OPPOSITES);
const DEEDS = toSides(NOT_AT_ONCE);
const MANNERS = toSides(NOT_IN_MANNER);

/** Whether some word of the one side and some of the other are in such a relation, either way round. */
const areApart = (rows: readonly Sides[], are: (a: string, b: string) => boolean): boolean =>
  rows.some(([one, other]) => one.some((a) => other.some((b) => are(a, b) || are(b, a))));

const GRADE = new RegExp(`${DEGREE}$`);
const DENIAL = /[不没唔冇]/;
/** One may both want to and not want to. */
const WISH = /[想要愿敢舍]/;
const PRONOUN = /^[我你他她佢](?:们|哋)?/;

/** Of what a text says that it has the quality; the second half of a sentence often leaves that out. */
const findBearer = (text: string, quality: string): string | undefined =>
  text.endsWith(quality) ? text.slice(0, -quality.length).replace(GRADE, "") : undefined;

function areContrary(first: string, second: string, qualities: readonly Sides[]): boolean {
  if (DENIAL.test(first) !== DENIAL.test(second)) {
    const [said = "", again = ""] = [first, second].map((text) =>
      withoutDegree(text.replace(DENIAL, "").replace("有", "")),
    );
    return !WISH.test(again) && [said, said.replace(PRONOUN, "")].includes(again);
  }
  return (
    !DENIAL.test(first) &&
    areApart(qualities, (a, b) => {
      const bearer = findBearer(second, b);
      return bearer !== undefined && findBearer(first, a)?.endsWith(bearer) === true;
    })
  );
}

/** Whether a sentence says something and its denial or its opposite: 既大又小, 静静大喊. */
export function contradictsItself(frame: string, [first = "", second]: readonly string[]): boolean {
  const pattern = inOneSpelling(frame);
  if (second === undefined)
    return areApart(MANNERS, (a, b) => pattern.includes(a) && withoutDegree(first).startsWith(b));
  const [joint] = /^(?:既|又|不但|虽然|一边)/.exec(pattern) ?? [];
  if (joint === "一边" && areApart(DEEDS, (a, b) => first.startsWith(a) && second.startsWith(b))) return true;
  return !!joint && areContrary(first, second, joint === "又" ? QUALITIES : [...QUALITIES, ...FELT]);
}
