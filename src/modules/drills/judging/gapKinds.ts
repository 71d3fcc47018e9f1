import { GAP_KINDS, type GapKind } from "../imitation/kinds.table";
import { SENTENCE_IMITATION_BANK } from "../imitation/sentences.bank";
import { type Concepts, getConcepts } from "./concepts";
import { endsInName, isAction, withoutMeasure } from "./gapWords";

const kindsByFrame: ReadonlyMap<string, readonly (GapKind | undefined)[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

/** What makes sense in a gap of a frame, where that is known. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Where an action or a whole clause may stand: it may end in the name of a thing, but isn't one. */
const ACTIONS: ReadonlySet<GapKind> = new Set(["done", "told"]);
const THINGS_OR_ACTIONS: ReadonlySet<GapKind> = new Set([
  "learned",
  "awaited",
  "heard",
  "helped",
  "seen",
  "played",
]);

/** What measures or describes a thing before its name: 三碗, 红色的. */
const LEAD = /^(?:[一二两三四五六七八九十几半这那][个只条张把件部架辆本支双粒颗碗杯盒包瓶对枝啲]|.+[的嘅])/;
const DEGREE = /^(?:非常|特别|十分|最|很|好|太|真|更|几)/;

/** Who knits a sweater does something with it: 织毛衣 is no sweater. */
const MORE_ACTIONS =
  /[织包骑画做整修弹种养提抱推拉换搬煲炒蒸煎缝钓捡收叠折晒晾背扶帮陪送带学教叫骂等写削踢跳唱拍挂贴搵冚孭揸拎执摸抓握亲去来到给]/;
const doesSomething = (text: string): boolean => isAction(text) || MORE_ACTIONS.test(text);

/** Only these are known by the end of a longer name: 木椅子 is a chair, but 吃得很快 is no quality. */
const THING =
  /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics|vehicle|animal|social|place|body|nature)_/;
const nameThings = (concepts: Concepts | undefined): boolean => !!concepts?.every((one) => THING.test(one));

/** Whether words name something that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind): boolean {
  const fitting = GAP_KINDS[kind].split(" ");
  const makeSense = (concepts: Concepts = []) =>
    concepts.some((concept) => fitting.some((one) => concept.startsWith(one)));

  const isAct = ACTIONS.has(kind);
  const mayAct = isAct || THINGS_OR_ACTIONS.has(kind);
  const [lead = ""] = LEAD.exec(words) ?? [];
  // Whoever strokes somebody's head does more than to name it: 摸我的头.
  const core = isAct && doesSomething(lead) ? words : words.slice(lead.length);
  const measured = mayAct ? undefined : getConcepts(withoutMeasure(core));
  const whole =
    getConcepts(core) ??
    getConcepts(core.replace(DEGREE, "")) ??
    (nameThings(measured) ? measured : undefined);
  if (whole) return !makeSense(whole);
  if (isAct || (mayAct && doesSomething(core))) return false;

  const places = Array.from(core, (_, place) => place).slice(1);
  // What is done with it, or where, may follow: 钥匙开门, 爷爷在公园. 水杯 is no water.
  const beginsWell = places.some(
    (end) => makeSense(getConcepts(core.slice(0, end))) && (end > 1 || doesSomething(core[end]!)),
  );
  if (beginsWell) return false;
  const start = places.find((start) => {
    const name = core.slice(start);
    return nameThings(getConcepts(name)) && (name.length > 1 || endsInName(core, name));
  });
  return (
    start !== undefined && !makeSense(getConcepts(core.slice(start))) && !doesSomething(core.slice(1, start))
  );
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
