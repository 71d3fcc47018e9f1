import { Fragment, type ReactNode } from "react";

const SHORT = 9;

/**
 * A headline that breaks between its sentences before it breaks inside one, and never inside a word; Chinese would
 * otherwise break anywhere. Stands inside a heading or paragraph of the class `phrases`.
 */
export function Phrases({ text }: { text: string }) {
  const sentences = text.match(/[^！？。]+[！？。]*(?:["”」]$)?/g) ?? [];
  if (text.length < SHORT || sentences.length < 2) return breakLongPhrases(text);
  return sentences.map((sentence, index) => (
    <span key={index} className="inline-block">
      {breakLongPhrases(sentence)}
    </span>
  ));
}

/** The class `phrases` breaks after a comma. What lies between two may be longer than a phone's line. */
const breakLongPhrases = (text: string): ReactNode =>
  text
    .split(/(?<=[，、；：])/)
    .map((phrase, index) => (
      <Fragment key={index}>{phrase.length < SHORT ? phrase : breakBetweenWords(phrase)}</Fragment>
    ));

function breakBetweenWords(phrase: string): ReactNode {
  // Missing in Firefox before version 125.
  if (!Intl.Segmenter) return phrase;
  const parts = [...new Intl.Segmenter("zh", { granularity: "word" }).segment(phrase)];
  return parts.map(({ segment, isWordLike, index }, place) => (
    <Fragment key={index}>
      {isWordLike && parts[place - 1]?.isWordLike && <wbr />}
      {segment}
    </Fragment>
  ));
}
