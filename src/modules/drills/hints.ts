/*
 * Gives a session the hints of an item: unchanged in Mandarin, rebuilt field by field for
 * Cantonese. Each field first takes a traditional text that the item itself carries, such as its
 * answer, options or poem title, and falls back on the replacement table. The table's pairs run in
 * order, so a later pair also changes what an earlier one wrote.
 */
import type { GEFItemHints } from "@/engine";
import { TRADITIONAL_HINT_TEXTS } from "./hintTexts.table";
import type { NewAphasiaContentItem } from "./items/types";

const toTraditionalHintText = (text = ""): string =>
  TRADITIONAL_HINT_TEXTS.reduce((changed, [from, to]) => changed.replaceAll(from, to), text);

/** An item's hints in the language of the session. */
export function localizeNewAphasiaHints(item: NewAphasiaContentItem, isCantonese: boolean): GEFItemHints {
  const { hints, answer, answerHant } = item;
  if (!isCantonese) return hints;
  return {
    category: hints.categoryHant ?? toTraditionalHintText(hints.category),
    feature: getFeature(item),
    firstSound:
      hints.firstSound === [...answer][0] ? [...answerHant][0] : toTraditionalHintText(hints.firstSound),
    sentenceFrame: getSentenceFrame(item),
  };
}

function getFeature({ hints: { feature }, ...item }: NewAphasiaContentItem): string | undefined {
  if (feature === undefined) return undefined;
  if (feature === item.answer) return item.answerHant;
  if (item.poemTitle && item.poemTitleHant) return `${item.poemTitleHant} · ${item.poemAuthor ?? ""}`.trim();
  if (feature.includes(" / ") && item.options.length > 0) {
    return item.options.map(({ textHant }) => textHant).join(" / ");
  }
  return toTraditionalHintText(feature);
}

function getSentenceFrame({ hints, ...item }: NewAphasiaContentItem): string | undefined {
  const { sentenceFrame: frame, sentenceFrameHant } = hints;
  if (sentenceFrameHant || frame === undefined) return sentenceFrameHant;
  if (frame === item.prompt) return item.promptHant;
  if (frame === item.poemTitle) return item.poemTitleHant;
  // The answer goes in before the table runs, which might alter its characters so that it is no
  // longer found. The function keeps a $ in it literal.
  return toTraditionalHintText(frame.replace(item.answer, () => item.answerHant));
}
