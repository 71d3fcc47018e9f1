import { Check } from "lucide-react";
import { Phrases, SafeImage } from "@/core/ui";
import { isDeed } from "../rules/feedbackClaims";
import { getShownTarget } from "../rules/phrases";
import type { GEFItem } from "../types";

/** What a closed item asked for, in the order of its target. `isNamed`: the feedback itself names a spoken answer. */
export function getRightAnswers(item: GEFItem, isNamed = true): { text: string; imageUrl?: string }[] {
  const { module, responseType, isAnchor, conceptId, options = [], target } = item;
  // Calibration only compares when nobody learns its answers.
  const isShown =
    responseType === "selection" || responseType === "writing" || (responseType === "speech" && !isNamed);
  if (isAnchor || !isShown || isDeed(item)) return [];
  const right = options
    .filter(({ isCorrect }) => isCorrect)
    .sort((a, b) => target.text.indexOf(a.text) - target.text.indexOf(b.text));
  if (!right.length) return target.text ? [{ text: getShownTarget(target.text) }] : [];
  // Only a concept's picture is sure to show the very thing: any cup may stand for a red one.
  const showsThing = conceptId !== undefined || module === "reading_word";
  return right.map(({ text, imageUrl }) => ({ text, ...(showsThing && imageUrl && { imageUrl }) }));
}

export function RightAnswer({ item, isNamed }: { item: GEFItem; isNamed: boolean }) {
  const answers = getRightAnswers(item, isNamed);
  if (!answers.length) return null;
  return (
    <ul className="flex flex-wrap justify-center gap-3">
      {answers.map(({ text, imageUrl }, place) => (
        <li
          key={place}
          className="grid justify-items-center gap-2 rounded-control bg-correct-soft p-3 text-lead font-bold text-correct ring-2 ring-inset ring-correct-mark"
        >
          {imageUrl && <SafeImage src={imageUrl} alt="" className="size-28 rounded-chip bg-white p-1" />}
          <span className="flex items-center gap-2">
            <Check aria-hidden className="size-6 shrink-0" />
            <span className="phrases">
              <Phrases text={text} />
            </span>
          </span>
        </li>
      ))}
    </ul>
  );
}
