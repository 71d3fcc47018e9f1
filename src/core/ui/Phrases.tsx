const SHORT = 9;

/**
 * A headline that breaks between its sentences before it breaks inside one; Chinese would otherwise break anywhere.
 * Stands inside a heading or paragraph of the class `phrases`.
 */
export function Phrases({ text }: { text: string }) {
  const sentences = text.match(/[^！？。]+[！？。]*(?:["”」]$)?/g) ?? [];
  if (text.length < SHORT || sentences.length < 2) return text;
  return sentences.map((sentence, index) => (
    <span key={index} className="inline-block">
      {sentence}
    </span>
  ));
}
