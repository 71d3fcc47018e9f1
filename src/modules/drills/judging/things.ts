import { GAP_KINDS, type GapKind } from "../imitation/kinds.table";
import { type Concepts, getConcepts } from "./concepts";
import { endsInName, withoutDegree } from "./gapWords";

/** What neither lives nor grows. */
export const INANIMATE = /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics)_/;
const THING =
  /^(?:object|furniture|clothing|food|fruit|vegetable|appliance|electronics|vehicle|animal|social|text|paper|place|nature|body)/;
const QUALITY = /^(?:adj|color)/;
/** What may describe another thing. One character is too often something that is done: 包, 锁. */
const DESCRIBING = /^(?!action|sport|emotion|verb|weather|nature)/;
const DESCRIBED = /^(?!action|sport|emotion|verb|adj|body)/;

export const areAll = (concepts: Concepts | undefined, kind: RegExp): boolean =>
  !!concepts?.every((concept) => kind.test(concept));

const MEASURE = "[个只条张把件部架辆本支枝双对粒颗碗杯盒瓶樽罐壶碟袋顶副块棵朵台盏片份首嚿度间啲]";
/** How many there are, or in speech the measure alone: 三碗, 对袜. 张雪 is somebody, and 包饺子 something that is done. */
const COUNT = `(?!张[雪云花梅月星]|包[饺粽云馄汤春书礼])[一二两三四五六七八九十几半这那呢嗰]?(?:${MEASURE}|包)`;
const COUNTED = new RegExp(`^${COUNT}`);
/** What stands before the name of a thing: 了三碗, 红色的. */
export const LEAD = new RegExp(`^[了着过咗紧住完]*(?:${COUNT}|.+[的嘅])?`);
const PARTICLE = /[了啦喇吧呢啊呀嘅的]+$/;

/** No name is longer. A text may well be, and every part of it is looked at. */
export const LONGEST_NAME = 12;

/** The concepts of a name that a quality or another thing stands before: 旧椅子, 超市清单. */
function getDescribed(words: string): Concepts | undefined {
  if (words.length > LONGEST_NAME) return undefined;
  const places = Array.from(words, (_, at) => at);
  const start = places.find((at) => {
    const name = words.slice(at);
    // 热狗 is no dog, and the foot of a pig is a dish.
    return (
      (name.length > 1 || endsInName(words, name)) &&
      areAll(getConcepts(words.slice(0, at)), at > 1 ? DESCRIBING : QUALITY) &&
      areAll(getConcepts(name), DESCRIBED)
    );
  });
  return start === undefined ? undefined : getConcepts(words.slice(start));
}

/** 高高兴兴 is as good as 高兴. */
const DOUBLED = /^(.)\1(.)\2$/su;

/** The concepts of a name, whatever describes the thing. */
export const getNamed = (name: string): Concepts | undefined =>
  getConcepts(name.replace(DOUBLED, "$1$2")) ?? getConcepts(withoutDegree(name)) ?? getDescribed(name);

/** The concepts of words that are only a thing, however many. What is counted isn't done, as 梳 may be: 把梳. */
export function getThing(words: string): Concepts | undefined {
  const concepts = getNamed(words);
  if (concepts) return areAll(concepts, THING) ? concepts : undefined;
  const counted = getNamed(words.replace(COUNTED, "").replace(PARTICLE, ""));
  return counted?.some((concept) => THING.test(concept))
    ? counted.filter((concept) => THING.test(concept))
    : undefined;
}

/** Whether a thing is one of those that make sense there. */
export const fits = (concepts: Concepts, kind: GapKind): boolean =>
  concepts.some((concept) => GAP_KINDS[kind].split(" ").some((fitting) => concept.startsWith(fitting)));
