import { Volume2 } from "lucide-react";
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
  const { hints, poemAuthor, activeSegmentIndex = 0 } = sourceItem;
  const form = (isCantonese && hints.categoryHant) || hints.category;
  const lines = (isCantonese ? sourceItem.poemSegmentsHant : sourceItem.poemSegments) ?? [];
  const readings = isCantonese ? sourceItem.poemSegmentsJyutping : sourceItem.poemSegmentsPinyin;
  const { start, speaking } = useOwnSpeech();
  const say = (text: string, rate: number) => {
    onInteract();
    if (!isSilent) start(text, isCantonese ? "zh-HK" : "zh-CN", rate);
  };
  return (
    <section className="grid w-full gap-3 rounded-card bg-tint-amber p-4 text-deep-amber md:p-6">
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
          const isActive = place === activeSegmentIndex;
          return (
            <li key={place}>
              <button
                type="button"
                aria-current={isActive ? "step" : undefined}
                disabled={isSilent}
                onClick={() => say(line, 0.8)}
                className={classes(
                  "min-h-touch w-full rounded-control px-3 py-2 text-center leading-tight",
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
