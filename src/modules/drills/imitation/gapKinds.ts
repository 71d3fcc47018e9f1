import { getLexicon, getOtherNames, inOneSpelling } from "@/language";
import { endsInName, isAction, withoutMeasure } from "../judging/gapWords";
import { GAP_KINDS, type GapKind } from "./kinds.table";
import { OTHER_THINGS } from "./otherThings.table";
import { SENTENCE_IMITATION_BANK } from "./sentences.bank";

const kindsByFrame: ReadonlyMap<string, readonly (GapKind | undefined)[]> = new Map(
  Object.values(SENTENCE_IMITATION_BANK)
    .flat()
    .flatMap(({ frame, frameHant, kinds }) => [[frame, kinds] as const, [frameHant, kinds] as const]),
);

let thingsByName: ReadonlyMap<string, readonly string[]> | undefined;

/** The concepts of each name, in both languages: names only, not what a recognizer may take for them. */
function getThings(name: string): readonly string[] | undefined {
  if (thingsByName) return thingsByName.get(name);
  const things = new Map<string, string[]>();
  const add = (name: string, conceptId: string) => {
    const one = inOneSpelling(name);
    things.set(one, [...(things.get(one) ?? []), conceptId]);
  };
  for (const lang of ["mandarin", "cantonese"] as const) {
    for (const { conceptId, word } of getLexicon(lang)) {
      // A quality may also be called by the thing in its picture.
      if (conceptId.startsWith("adj_")) continue;
      for (const name of [word, ...getOtherNames(word, lang)]) add(name, conceptId);
    }
  }
  for (const [conceptId, names] of Object.entries(OTHER_THINGS)) {
    for (const name of names.split(" ")) add(name, conceptId);
  }
  thingsByName = things;
  return things.get(name);
}

/** Where an action or a whole clause may stand: it may end in the name of a thing, but isn't one. */
const ACTIONS: ReadonlySet<GapKind> = new Set(["done", "told"]);
const THINGS_OR_ACTIONS: ReadonlySet<GapKind> = new Set(["learned", "awaited", "heard", "helped"]);

const PEOPLE: ReadonlySet<GapKind> = new Set(["person", "companion", "caller"]);

/** What measures or describes a thing before its name: 三碗, 红色的. */
const LEAD = /^(?:[一二两三四五六七八九十几半这那][个只条张把件部架辆本支双粒颗碗杯盒包瓶对枝啲]|.+[的嘅])/;

/** Who knits a sweater does something with it: 织毛衣 is no sweater. */
const MORE_ACTIONS =
  /[织包骑画做整修弹种养提抱推拉换搬煲炒蒸煎缝钓捡收叠折晒晾背扶帮陪送带学教叫骂等写削踢跳唱拍挂贴搵冚孭揸拎执]/;
const doesSomething = (text: string): boolean => isAction(text) || MORE_ACTIONS.test(text);

/** The concepts that the words are called, or end in. */
function findThings(words: string, kind: GapKind): readonly string[] {
  // Where somebody is may follow: 爷爷在公园.
  const core = words.replace(LEAD, "").replace(PEOPLE.has(kind) ? /[在喺].+$/ : "", "");
  const namesThing = !ACTIONS.has(kind) && !THINGS_OR_ACTIONS.has(kind) && !getThings(core);
  const measured = namesThing ? getThings(withoutMeasure(core)) : undefined;
  if (measured?.every((thing) => THING.test(thing))) return measured;
  if ((ACTIONS.has(kind) || THINGS_OR_ACTIONS.has(kind)) && doesSomething(core)) return [];
  const last = ACTIONS.has(kind) ? 0 : core.length - 1;
  for (let start = 0; start <= last; start++) {
    const name = core.slice(start);
    const things = getThings(name);
    // A name of one character may be part of any other word.
    if (things && (start === 0 || name.length > 1 || endsInName(core, name)))
      return doesSomething(core.slice(0, start)) ? [] : things;
  }
  return [];
}

/** What makes sense in a gap of a frame, where that is known. */
export const findGapKind = (frame: string, gap: number): GapKind | undefined =>
  kindsByFrame.get(frame)?.[gap];

/** Whether words name a thing that makes no sense in such a gap, as a chair that is eaten. */
export function namesOtherKind(words: string, kind: GapKind): boolean {
  const fitting = GAP_KINDS[kind].split(" ");
  const things = findThings(words, kind);
  return things.length > 0 && !things.some((thing) => fitting.some((one) => thing.startsWith(one)));
}

const THING = /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics)_/;
const DOING = /^(?:action|sport|emotion|weather)_/;

const EATING = /[吃食喝饮][了完着过咗紧]?(.+)$/;
const INEDIBLE = /^(?:furniture|appliance|electronics|vehicle|clothing)_/;

/** Whether somebody eats or drinks what nobody can: 吃椅子. */
export function eatsNoFood(clause: string): boolean {
  const [, eaten = ""] = EATING.exec(clause) ?? [];
  return !!getThings(withoutMeasure(eaten))?.every((thing) => INEDIBLE.test(thing));
}

/** Whether a thing does what only people do: 桌子吃饭. */
export function letsThingAct(clause: string): boolean {
  const words = withoutMeasure(clause);
  return Array.from(words, (_, at) => [getThings(words.slice(0, at)), getThings(words.slice(at))]).some(
    ([things, doings]) =>
      things?.every((thing) => THING.test(thing)) && doings?.every((doing) => DOING.test(doing)),
  );
}
