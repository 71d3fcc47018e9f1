import { Fragment, type ReactNode } from "react";

const SHORT = 9;

/**
 * A headline that breaks between its sentences before it breaks inside one, and never inside a word; Chinese would
 * otherwise break anywhere. Stands inside a heading or paragraph of the class `phrases`.
 */
export function Phrases({ text }: { text: string }) {
  const sentences = text.match(/[^！？。]+[！？。]*[”」』]*(?:"$)?/g) ?? [];
  if (text.length < SHORT || sentences.length < 2) return breakBetweenWords(text);
  return sentences.map((sentence, index) => (
    <span key={index} className="inline-block">
      {breakBetweenWords(sentence)}
    </span>
  ));
}

/** The browser's first look into its dictionary takes a slow phone a twentieth of a second: ask before it matters. */
export function preparePhrases(): void {
  breakBetweenWords("练习");
}

function breakBetweenWords(text: string): ReactNode {
  // Missing in Firefox before version 125.
  if (!Intl.Segmenter) return text;
  const parts = [...new Intl.Segmenter("zh", { granularity: "word" }).segment(text)];
  return parts.map(({ segment, isWordLike, index }, place) => (
    <Fragment key={index}>
      {isWordLike && parts[place - 1]?.isWordLike && <wbr />}
      {segment}
    </Fragment>
  ));
}
