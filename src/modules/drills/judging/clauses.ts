import type { GapKind } from "../imitation/kinds.table";
import { type Concepts, getConcepts } from "./concepts";
import { DEGREE } from "./gapWords";
import { areAll, fits, getThing, INANIMATE, LONGEST_NAME } from "./things";

/** What is done to things of one kind alone. */
export const DONE_TO: Readonly<Record<string, GapKind>> = {
  吃: "eaten",
  食: "eaten",
  切: "eaten",
  喝: "drunk",
  饮: "drunk",
  煮: "cooked",
  煲: "cooked",
  炒: "cooked",
  煎: "cooked",
  炸: "cooked",
  蒸: "cooked",
  炖: "cooked",
  烤: "cooked",
  穿: "clothes",
  戴: "worn",
  洗: "washed",
  擦: "wiped",
  抹: "wiped",
  叠: "folded",
  折: "folded",
  剪: "cut",
  写: "written",
  听: "heard",
  斟: "poured",
  逛: "visited",
  关: "closed",
  闩: "closed",
  熄: "closed",
};
/** 食咗佢 may well mean the food. */
const DOING_TO = new RegExp(`[${Object.keys(DONE_TO).join("")}][了完着过咗紧住晒好上]?(?![佢他它]$)`, "g");

interface Deed {
  at: number;
  /** What it is done to, and what that has to be. */
  thing: Concepts;
  kind: GapKind;
}

const listDeeds = (words: string): readonly Deed[] =>
  Array.from(words.matchAll(DOING_TO)).flatMap(({ 0: doing, index: at }) => {
    const thing = getThing(words.slice(at + doing.length));
    return thing ? { at, thing, kind: DONE_TO[doing[0]!]! } : [];
  });

/** What is done, if words tell of that alone: 叠好衣服. */
export const findDeed = (words: string): GapKind | undefined =>
  listDeeds(words).find(({ at, thing, kind }) => at === 0 && fits(thing, kind))?.kind;

/** Cantonese wears with 着, which also lights lamps, and in Mandarin follows other verbs. */
const WEARING = /^([我你佢]?哋?[识会要想]?)着(?!.*[灯火])/;

/** One also crosses a street, 穿马路, writes about a town and closes a shop. */
const DONE_TO_PLACES: ReadonlySet<GapKind> = new Set(["clothes", "written", "closed"]);

/** Whether somebody does what nobody can, as eating a chair: 我吃椅子. */
export const misusesThing = (clause: string): boolean =>
  listDeeds(clause.replace(WEARING, "$1穿")).some(
    ({ thing, kind }) => !fits(thing, kind) && !(DONE_TO_PLACES.has(kind) && areAll(thing, /^place/)),
  );

const DOING = /^(?:action|sport|emotion|weather)_/;
const MACHINE = /^(?:appliance|electronics|vehicle)_/;
/** What may stand before what somebody does: 会唱歌. What a thing can do is for people: 锅能炒菜. */
const MODAL = /^[会识要想去在正不唔没冇]+/;
const WEARS_OR_EATS = /^[穿戴着吃食喝饮][了着过咗紧住]?/;
const CRIES_OR_SLEEPS = /^[哭笑喊睡瞓]着?[了咗]?$/;
const FEELS = new RegExp(`^${DEGREE}|[了咗]$`, "g");
/** Of what people do, machines do the rest: 洗衣机洗衣服, 火车迟到. */
const ONLY_ALIVE = /^[穿戴着吃食喝饮哭笑喊睡瞓返]/;

/** Whether a thing does what only people do: 桌子吃饭, 杯茶着波鞋. */
export function letsThingAct(clause: string): boolean {
  if (getConcepts(clause)) return false;
  return Array.from(clause.slice(0, LONGEST_NAME), (_, at) => at).some((at) => {
    const thing = getThing(clause.slice(0, at));
    const deed = clause.slice(at).replace(MODAL, "");
    const isDeed =
      areAll(getConcepts(deed), DOING) ||
      areAll(getConcepts(deed.replace(FEELS, "")), /^emotion/) ||
      CRIES_OR_SLEEPS.test(deed) ||
      (WEARS_OR_EATS.test(deed) && getThing(deed.replace(WEARS_OR_EATS, "")));
    return isDeed && (areAll(thing, MACHINE) ? ONLY_ALIVE.test(deed) : areAll(thing, INANIMATE));
  });
}
