import { classes, Phrases, SafeImage } from "@/core/ui";
import { ReadingSheet } from "../ReadingSheet";
import { PAPER_BODIES, PlainBody } from "./PaperBodies";
import { readPaper } from "./readPaper";
import { FUNCTIONAL_READING_SCENARIO_ICONS, FUNCTIONAL_READING_SCENARIO_STYLES } from "./scenarios";
import { FUNCTIONAL_READING_TEXTS } from "./texts";
import type { FunctionalReadingEntry } from "./types";
import "./papers.css";

type MaterialSheetProps = {
  material: string;
  /** Without one only the text itself is known. */
  entry?: FunctionalReadingEntry;
  isCantonese: boolean;
  readsItself: boolean;
};

/** An everyday text on the paper that it comes on. */
export function MaterialSheet({ material, entry, isCantonese, readsItself }: MaterialSheetProps) {
  const scenario = entry?.scenario;
  const label = (isCantonese ? entry?.scenarioLabelHant : entry?.scenarioLabel) ?? "";
  const Icon = scenario && FUNCTIONAL_READING_SCENARIO_ICONS[scenario];
  const Body = scenario ? PAPER_BODIES[scenario] : PlainBody;
  const paper = readPaper(material, scenario);
  // With nothing else at its head, the text itself stands beside the speaker where there is no height to spare.
  const isBare = !paper.title && !entry?.image;
  return (
    <ReadingSheet
      tab={entry && { label, icon: Icon }}
      paper={scenario ? FUNCTIONAL_READING_SCENARIO_STYLES[scenario] : "bg-sunk text-muted"}
      text={material}
      isCantonese={isCantonese}
      readsItself={readsItself}
      readLabel={FUNCTIONAL_READING_TEXTS[isCantonese ? "cantonese" : "mandarin"].read}
      className={scenario && `paper-${scenario}`}
    >
      {/* As wide at the left as the speaker is at the right: what it holds stands in the middle of the sheet. */}
      <div
        className={classes(
          "flow-root min-h-10 pl-13 text-center",
          isBare ? "sideways:hidden" : "sideways:min-h-7",
        )}
      >
        {Icon && label !== paper.title && (
          <p className="flex items-center justify-center gap-2 text-base leading-snug text-muted low:hidden">
            <Icon aria-hidden className="size-5 shrink-0" />
            {label}
          </p>
        )}
        {paper.title && (
          <p className="phrases mb-2 text-prompt leading-tight font-bold">
            <Phrases text={paper.title} />
          </p>
        )}
      </div>
      {entry?.image && (
        <SafeImage
          src={entry.image}
          alt={label}
          fallbackText={label}
          // On a phone held sideways it stands beside the title, in the corner that the speaker's twin leaves free.
          className="clear-both mx-auto mb-3 h-[clamp(5rem,16dvh,10rem)] low:h-20 enlarged:h-16 sideways:absolute! sideways:top-2 sideways:left-2 sideways:m-0 sideways:size-12"
        />
      )}
      <div className={classes("clear-both", isBare && "sideways:clear-none sideways:flow-root")}>
        <Body paper={paper} label={label} />
      </div>
      {paper.serial && <p className="mt-2 text-center text-base leading-snug text-muted">{paper.serial}</p>}
    </ReadingSheet>
  );
}
