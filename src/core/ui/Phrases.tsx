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

/** Words, and signs that nothing has to follow. Cantonese "not" belongs to what it denies. */
const MAY_END_LINE = /^(?!唔$).*[\p{L}\p{N}：；、，。！？]$/u;

/** Places where a line may end are hidden from screen readers, which would take what is between them for words of their own. */
function breakBetweenWords(text: string): ReactNode {
  // Missing in Firefox before version 125.
  if (!Intl.Segmenter) return text;
  const parts = [...new Intl.Segmenter("zh", { granularity: "word" }).segment(text)];
  return parts.map(({ segment, isWordLike, index }, place) => {
    const before = parts[place - 1]?.segment ?? "";
    // The dictionary lacks many words of three characters, and takes the last of them for one of its own.
    const isRest = segment.length === 1 && before.length > 1;
    return (
      <Fragment key={index}>
        {isWordLike && !isRest && MAY_END_LINE.test(before) && <wbr aria-hidden />}
        {segment}
      </Fragment>
    );
  });
}
