import { Fragment, type ReactNode } from "react";

/** Up to this length, what stands between two commas is short enough to stay together. */
const HEADLINE = 16;
const CLAUSES = /[^！？。，]+[！？。，]*[”」』]*(?:"$)?/g;
const SENTENCES = /[^！？。]+[！？。]*[”」』]*(?:"$)?/g;

/**
 * A headline that breaks between its sentences, or at its commas, before it breaks inside one, and never inside a word;
 * Chinese would otherwise break anywhere. Stands inside a heading or paragraph of the class `phrases`. `atCommas`: so does
 * a long text, each part of which is read in one breath. What is more than a text stays as it is.
 */
export function Phrases({ text, atCommas = false }: { text: ReactNode; atCommas?: boolean }) {
  if (typeof text !== "string") return text;
  const parts = text.match(text.length > HEADLINE && !atCommas ? SENTENCES : CLAUSES) ?? [];
  if (parts.length < 2) return breakBetweenWords(text);
  return parts.map((part, index) => (
    <span key={index} className="inline-block">
      {breakBetweenWords(part)}
    </span>
  ));
}

/** The browser's first look into its dictionary takes a slow phone a twentieth of a second: ask before it matters. */
export function preparePhrases(): void {
  breakBetweenWords("练习");
}

/** Words, and signs that nothing has to follow. */
const MAY_END_LINE = /[\p{L}\p{N}：；、，。！？]$/u;

/**
 * A word that the dictionary lacks comes as single characters. Of a few in a row the last two are most likely one word, and
 * one that is left over belongs to the word before. 1: no line begins here.
 */
const SINGLE_CHARACTERS = ["", "1", "01", "101"];

/** They belong to the word before. */
const PARTICLES = /^[的了着吗呢吧嘅咗緊]$/;

/** No more characters are held together than the dictionary's longest words have: there is room for those. */
const LONGEST = 4;

/** So much may not fit into a narrow column. Wherever it then breaks, the sign after it never begins a line. */
const LONG_WORDS = /^(.*\p{Script=Han}{3})(\p{Script=Han}[，。、；：？！])(.*)$/su;

/** Places where a line may end are hidden from screen readers, which would take what is between them for words of their own. */
function breakBetweenWords(text: string): ReactNode {
  // Missing in Firefox before version 125.
  if (!Intl.Segmenter) return text;
  const parts = [...new Intl.Segmenter("zh", { granularity: "word" }).segment(text)];
  const holds = parts
    .map(({ segment, isWordLike }) =>
      PARTICLES.test(segment) ? "-" : isWordLike && segment.length === 1 ? "1" : "0",
    )
    .join("")
    .replace(/1+/g, (row) => SINGLE_CHARACTERS[row.length] ?? "0".repeat(row.length));
  const units = [""];
  for (const [place, { segment, isWordLike }] of parts.entries()) {
    const unit = units[units.length - 1]!;
    const isHeld = holds[place] !== "0" && unit.length + segment.length <= LONGEST;
    if (isWordLike && !isHeld && MAY_END_LINE.test(unit)) units.push(segment);
    else units[units.length - 1] = unit + segment;
  }
  return units.map((unit, place) => {
    const [, start = unit, end, rest] = LONG_WORDS.exec(unit) ?? [];
    return (
      <Fragment key={place}>
        {place > 0 && <wbr aria-hidden />}
        {start}
        {end && <span className="whitespace-nowrap">{end}</span>}
        {rest}
      </Fragment>
    );
  });
}
