import { type TargetForms, toComparable } from "../nameForms";

/** Punctuation by its places in Unicode: a search for each word is built often, and `\p{…}` takes long to build. */
const MARKS = "\\s!-/:-@[-`{-~·\\u2000-\\u206f\\u3000-\\u303f\\uff00-\\uff0f\\uff1a-\\uff20\\uff5b-\\uff65";
/** What may stand within a name that is said in pieces. */
const PAUSE = `(?:[${MARKS}嗯呃额恩啊哦噢喔唔诶欸哎唉呀]|[这那呢嗰]个)`;
/** What may stand between a verb and its object, which may also be a name: 看着书, 洗了个澡, 睇緊書. */
const DONE = "[了着过完好紧住咗起一个下张本场首次点两条件杯碗顿]{0,4}";

/** Letters are said one by one, too: V R 眼镜. */
const syllablesOf = (name: string): string[] => name.match(/[\p{L}\p{N}]/gu) ?? [];

/** A name in one piece or in several, each of which may be said again, and whatever of its end is said once more. */
function inPieces(syllables: readonly string[], isAction: boolean): string {
  const said = syllables.map((one, at) => `${one}(?:${PAUSE}*${one})*${at === 0 && isAction ? DONE : ""}`);
  const ends = syllables.slice(1).map((_, at) => syllables.slice(at + 1).join(`${PAUSE}*`));
  return `${said.join(`${PAUSE}*`)}(?:${PAUSE}*(?:${ends.join("|")}))*`;
}

const searches = new WeakMap<TargetForms, RegExp | undefined>();

function getSearch(forms: TargetForms): RegExp | undefined {
  if (searches.has(forms)) return searches.get(forms);
  const isAction = forms.kind === "action" || forms.kind === "weather";
  const names = [...forms.names.keys()].map(syllablesOf).filter(({ length }) => length > 1);
  const pieces = names.sort((a, b) => b.length - a.length).map((name) => inPieces(name, isAction));
  // A recognizer that hears one syllable at a time can't tell which character of that sound it is.
  const sounds = forms.sounds.map((alike) => `[${[...alike].join("")}]`);
  if (sounds.length > 1) pieces.push(sounds.join(`${PAUSE}+`));
  const search = pieces.length > 0 ? new RegExp(pieces.join("|"), "gu") : undefined;
  searches.set(forms, search);
  return search;
}

/**
 * The answer with the target in one piece, wherever it was said in several: 苹，果 and 苹……苹果 are 苹果. Everything else stays as
 * it was heard, so that joining can only make an answer right.
 */
export function makeWhole(heard: string, forms: TargetForms): string {
  const search = getSearch(forms);
  if (!search) return heard;
  const text = toComparable(heard);
  let whole = "";
  let rest = 0;
  for (const { index, 0: said } of text.matchAll(search)) {
    const end = index + said.length;
    whole += heard.slice(rest, index) + (forms.names.has(said) ? heard.slice(index, end) : forms.word);
    rest = end;
  }
  return whole + heard.slice(rest);
}
