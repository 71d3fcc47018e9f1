import { GAP_KINDS, type GapKind } from "../imitation/kinds.table";
import { SENTENCE_IMITATION_BANK } from "../imitation/sentences.bank";
import { type Concepts, getConcepts } from "./concepts";
import { endsInName, withoutMeasure } from "./gapWords";

const kindsByFrame: ReadonlyMap<string, readonly (GapKind | undefined)[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

/** What makes sense in a gap of a frame, where that is known. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Where somebody does something there is more than a name: 摸我的头 is no head. */
const ACTIONS: ReadonlySet<GapKind> = new Set(["done", "told"]);

/** What counts or describes a thing before its name: 三碗, 红色的. */
const LEAD =
  /^[了着过咗紧住完]*(?:[一二两三四五六七八九十几半这那][个只条张把件部架辆本支双粒颗碗杯盒包瓶对枝啲]|.+[的嘅])?/;
const DEGREE = /^(?:非常|特别|十分|最|很|好|太|真|更|几)/;
const LONGEST_QUALITY = 3;

const THING =
  /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics|vehicle|animal|social|place|body|nature)_/;

/** The concepts of a name that a quality stands before: 旧椅子. */
function getDescribed(words: string): Concepts | undefined {
  for (let end = 1; end <= LONGEST_QUALITY; end++) {
    const name = words.slice(end);
    const isQuality = getConcepts(words.slice(0, end))?.every((one) => /^(?:adj|color)/.test(one));
    // 热狗 is no dog.
    if (isQuality && (name.length > 1 || endsInName(words, name))) return getConcepts(name);
  }
  return undefined;
}

/** Whether words are the name of something that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind): boolean {
  const name = ACTIONS.has(kind) ? words : words.replace(LEAD, "");
  const concepts = getConcepts(name) ?? getConcepts(name.replace(DEGREE, "")) ?? getDescribed(name);
  const fitting = GAP_KINDS[kind].split(" ");
  return !!concepts && !concepts.some((concept) => fitting.some((one) => concept.startsWith(one)));
}

const INANIMATE = /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics)_/;
const DOING = /^(?:action|sport|emotion|weather)_/;

/** What is done to things of one kind alone. */
const DONE_TO: Readonly<Record<string, GapKind>> = {
  吃: "eaten",
  食: "eaten",
  喝: "drunk",
  饮: "drunk",
  煮: "cooked",
  穿: "clothes",
  戴: "worn",
  洗: "washed",
};
const DOING_TO = new RegExp(`^.*([${Object.keys(DONE_TO).join("")}])[了完着过咗紧]?(.+)$`);

/** Whether somebody does what nobody can, as eating a chair: 我吃椅子. */
export function misusesThing(clause: string): boolean {
  const [, verb = "", object = ""] = DOING_TO.exec(clause) ?? [];
  const thing = withoutMeasure(object);
  // One also crosses a street, 穿马路, and eats out, 吃食堂.
  return (
    !!getConcepts(thing)?.every((one) => THING.test(one) && !one.startsWith("place_")) &&
    namesOtherKind(thing, DONE_TO[verb]!)
  );
}

/** Whether a thing does what only people do: 桌子吃饭. */
export function letsThingAct(clause: string): boolean {
  const words = withoutMeasure(clause);
  return Array.from(words, (_, at) => [getConcepts(words.slice(0, at)), getConcepts(words.slice(at))]).some(
    ([things, doings]) =>
      things?.every((thing) => INANIMATE.test(thing)) && doings?.every((doing) => DOING.test(doing)),
  );
}
