import type { LucideIcon } from "lucide-react";
import type { ReactNode } from "react";
import { classes } from "@/core/ui";
import { SpeakButton } from "@/engine";
import { useAutoSpeech, usePromptVoice } from "@/modules/shared";

const READING_DELAY_MS = 400;
/** Shorter texts are written larger. */
const LONG_TEXT = 80;

type ReadingSheetProps = {
  /** Says what kind of text it is. */
  tab?: { label: string; icon?: LucideIcon };
  /** Ground and text colour of the tab. */
  paper: string;
  /** What the speaker at the corner reads aloud. */
  text: string;
  isCantonese: boolean;
  /** Soon after the text has come up, without being asked. */
  readsItself: boolean;
  readLabel: string;
  className?: string;
  children: ReactNode;
};

/** A sheet with something to read. The speaker floats at its corner, and the text runs around it. */
export function ReadingSheet(props: ReadingSheetProps) {
  const { tab, paper, text, isCantonese, readsItself, readLabel, className, children } = props;
  const { say } = usePromptVoice(isCantonese);
  useAutoSpeech(say, readsItself ? text : "", undefined, READING_DELAY_MS);
  const Icon = tab?.icon;
  return (
    <div className="grid w-full justify-items-start">
      {tab && (
        <p
          className={classes(
            "flex items-center gap-2 rounded-t-chip px-4 py-1 font-bold sideways:py-0",
            paper,
          )}
        >
          {Icon && <Icon aria-hidden className="size-5.5" />}
          {tab.label}
        </p>
      )}
      <div
        data-asked="text"
        className={classes(
          "relative w-full bg-white p-4 shadow-card md:p-7 low:p-3",
          text.length < LONG_TEXT && "text-lead",
          className,
        )}
      >
        <SpeakButton
          text={text}
          lang={isCantonese ? "zh-HK" : "zh-CN"}
          label={readLabel}
          className="float-right -mt-3 -mr-3 mb-1 ml-2 md:-mt-4 md:-mr-4 low:-mt-3 low:-mr-3"
        />
        {children}
      </div>
    </div>
  );
}
