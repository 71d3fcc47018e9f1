/*
 * Lays out a poem with its title, author and lines, and marks the line that is to be recorded.
 * Pressing a line or the button for the whole poem goes through say(), which reports the press and
 * then speaks. An effect keeps the marked line in view when another becomes active or its size
 * changes.
 */
import { Volume2 } from "lucide-react";
import { useEffect, useRef } from "react";
import { Button, classes } from "@/core/ui";
import { useOwnSpeech } from "@/engine";
import type { NewAphasiaContentItem } from "../items/types";

const TEXTS = {
  mandarin: { hearAll: "听全诗", record: "本句录音" },
  cantonese: { hearAll: "聽全詩", record: "本句錄音" },
};

type PoemSheetProps = {
  sourceItem: NewAphasiaContentItem;
  isCantonese: boolean;
  isSilent: boolean;
  onInteract: () => void;
};

/** A whole poem on a sheet of paper, with the line to read out. Every line can be heard. */
export function PoemSheet({ sourceItem, isCantonese, isSilent, onInteract }: PoemSheetProps) {
  const texts = TEXTS[isCantonese ? "cantonese" : "mandarin"];
  // Counts from 0 and falls back to the first line. It selects the marked button as well as the
  // line repeated at the foot.
  const { hints, poemAuthor, activeSegmentIndex = 0 } = sourceItem;
  // Cantonese falls back to the other category text when it has none of its own.
  const form = (isCantonese && hints.categoryHant) || hints.category;
  const lines = (isCantonese ? sourceItem.poemSegmentsHant : sourceItem.poemSegments) ?? [];
  // Matched to the lines by place, so both lists need the same order. A missing reading merely
  // leaves its line without one.
  const readings = isCantonese ? sourceItem.poemSegmentsJyutping : sourceItem.poemSegmentsPinyin;
  const { start, speaking } = useOwnSpeech();
  // The press is reported even if nothing is spoken, and before the speech starts.
  const say = (text: string, rate: number) => {
    onInteract();
    if (!isSilent) start(text, isCantonese ? "zh-HK" : "zh-CN", rate);
  };
  // Only the active line's button receives this ref; React has moved it to the new line before the
  // effect runs.
  const activeLine = useRef<HTMLButtonElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each line has a place of its own
  useEffect(() => {
    const line = activeLine.current;
    // Of a long poem it would lie behind the record button; so it would once more after a phone is turned.
    const observer = new ResizeObserver(() => line?.scrollIntoView({ block: "nearest" }));
    if (line) observer.observe(line);
    // Without this the line that was active before would go on pulling the page back to itself at
    // each change of size.
    return () => observer.disconnect();
  }, [activeSegmentIndex]);
  return (
    <section className="answer-glow grid w-full gap-3 rounded-card bg-tint-amber p-4 text-deep-amber md:p-6 low:p-3">
      <header className="flex flex-wrap items-center justify-between gap-2">
        <div>
          <h2 className="text-prompt font-bold">
            {isCantonese ? sourceItem.poemTitleHant : sourceItem.poemTitle}
          </h2>
          <p>{[poemAuthor, form].filter(Boolean).join(" · ")}</p>
        </div>
        <Button
          look="quiet"
          icon={Volume2}
          aria-pressed={speaking}
          disabled={isSilent}
          onClick={() => say(lines.join("，"), 0.78)}
        >
          {texts.hearAll}
        </Button>
      </header>
      {/* Side by side only where the longest line stays in one piece. */}
      <ol className="grid grid-cols-[repeat(auto-fit,minmax(min(100%,20rem),1fr))] gap-2">
        {lines.map((line, place) => {
          // Decides the look, the ref and aria-current together, so what is seen, scrolled to and
          // announced is the same line.
          const isActive = place === activeSegmentIndex;
          return (
            <li key={place}>
              <button
                ref={isActive ? activeLine : undefined}
                type="button"
                data-asked={isActive ? "" : undefined}
                aria-current={isActive ? "step" : undefined}
                disabled={isSilent}
                onClick={() => say(line, 0.8)}
                className={classes(
                  "min-h-touch w-full rounded-control px-3 py-2 text-center leading-tight sideways:scroll-mb-12",
                  isActive ? "bg-white ring-4 ring-almost-mark ring-inset" : "bg-white/50",
                )}
              >
                <span className="block text-prompt font-bold">{line}</span>
                {readings?.[place] && <span className="text-note">{readings[place]}</span>}
              </button>
            </li>
          );
        })}
      </ol>
      <footer className="text-center">
        <p>{texts.record}</p>
        <p className="text-title font-bold">{lines[activeSegmentIndex]}</p>
      </footer>
    </section>
  );
}
