/*
 * Shows the hints a learner has reached so far as a row of chips, each with its own button for
 * hearing it. A constant table lists the chips by rising level; the component walks it and keeps
 * an entry once the hint level has reached it and the item has text for it. What is shown and what
 * is spoken come from separate functions, since quotation marks or dots belong on the screen and
 * not in the voice. From level 3 a further button speaks the item's target, if a recording of it
 * exists.
 */
import { Lightbulb, type LucideIcon, Play, Quote, Tag, Volume2 } from "lucide-react";
import type { ReactNode } from "react";
import type { TrainingLanguage } from "@/core";
import { Button } from "@/core/ui";
import { spellTelephoneNumbers } from "@/language";
import { speakText } from "@/speech";
import { buildCategorySentence } from "../rules/hints";
import type { GEFHintLevel, GEFItem, GEFItemHints } from "../types";
import { SpeakButton } from "./SpeakButton";
import "./effects.css";

type Chip = {
  level: GEFHintLevel;
  icon: LucideIcon;
  /** Nothing when the item has no such hint. */
  shown: (hints: GEFItemHints) => string | undefined;
  /** Where it differs from what is shown. */
  spoken?: (hints: GEFItemHints, lang: TrainingLanguage) => string;
};

const CHIPS: readonly Chip[] = [
  {
    level: 1,
    icon: Tag,
    // A category without a spoken name would help nobody.
    shown: ({ category = "" }) => (buildCategorySentence(category, "mandarin") ? category : undefined),
    // The empty default only satisfies the type: this runs after `shown` has returned a text, so a
    // category is there.
    spoken: ({ category = "" }, lang) => buildCategorySentence(category, lang),
  },
  { level: 2, icon: Lightbulb, shown: ({ feature }) => feature },
  {
    level: 2,
    icon: Quote,
    // A missing or empty frame passes through `&&` as it is and drops the chip; otherwise a bare
    // pair of quotation marks would appear.
    shown: ({ sentenceFrame }) => sentenceFrame && `“${sentenceFrame}”`,
    spoken: ({ sentenceFrame = "" }) => spellTelephoneNumbers(sentenceFrame),
  },
  {
    level: 3,
    icon: Volume2,
    shown: ({ firstSound }) => firstSound && `${firstSound}...`,
    spoken: ({ firstSound = "" }) => firstSound,
  },
];

type GEFHintChipsProps = {
  item: GEFItem;
  hintLevel: GEFHintLevel;
  lang: TrainingLanguage;
  customRender?: (item: GEFItem, hintLevel: GEFHintLevel) => ReactNode;
};

/** What the hint level reveals of the item, each hint with a button that reads it aloud. */
export function GEFHintChips({ item, hintLevel, lang, customRender }: GEFHintChipsProps) {
  // Checked before the custom renderer, which therefore never has to deal with level 0.
  if (hintLevel === 0) return null;
  if (customRender) return customRender(item, hintLevel);
  const { hints } = item;
  const isCantonese = lang === "cantonese";
  return (
    <div className="flex flex-wrap justify-center gap-2 p-2">
      {CHIPS.map(({ level, icon: Icon, shown, spoken }, index) => {
        // Hints add up: at level 2 the entries of levels 1 and 2 are tried, while 2 >= 3 gives
        // false for the first sound. False, undefined and an empty string all end in no chip.
        const text = hintLevel >= level && shown(hints);
        if (!text) return null;
        return (
          <div
            key={index}
            className="flex items-center gap-2 rounded-control bg-help-soft pl-4 font-bold text-help"
            style={{ animation: "rise 0.4s var(--ease-calm)" }}
          >
            <Icon aria-hidden className="size-6 shrink-0" />
            <span className="py-2">{text}</span>
            <SpeakButton
              text={spoken?.(hints, lang) ?? text}
              lang={isCantonese ? "zh-HK" : "zh-CN"}
              rate={0.8}
              label={isCantonese ? "朗讀提示" : "朗读提示"}
              className="bg-transparent text-help"
            />
          </div>
        );
      })}
      {hintLevel >= 3 && hints.audioModelUrl && (
        <Button
          look="quiet"
          size="compact"
          icon={Play}
          onClick={() => speakText(item.target.text, { recording: hints.audioModelUrl })}
        >
          {isCantonese ? "聽示範" : "听示范"}
        </Button>
      )}
    </div>
  );
}
