/*
 * Draws the question buttons for one side of the picture and reports a press through onAsk; it
 * neither speaks nor remembers anything itself. The marked question, the recording state and the
 * level's choice of written questions all come from the caller, and together they decide whether
 * the wording appears under a label.
 */
import {
  Clock,
  HelpCircle,
  ListOrdered,
  type LucideIcon,
  MapPin,
  PersonStanding,
  UserRound,
  Volume2,
} from "lucide-react";
import { classes } from "@/core/ui";
import { DESCRIPTION_PROMPT_LABELS } from "./levels";
import type { DescriptionPromptKey, DescriptionPrompts } from "./scenes";

/**
 * The Record type demands an icon for each prompt key, so a new key fails the type check until it
 * has one here.
 */
const ICONS: Readonly<Record<DescriptionPromptKey, LucideIcon>> = {
  person: UserRound,
  time: Clock,
  place: MapPin,
  action: PersonStanding,
  process: ListOrdered,
  reason: HelpCircle,
};

type ScenePromptsProps = {
  keys: readonly DescriptionPromptKey[];
  questions: DescriptionPrompts;
  /** The question asked last. */
  active?: DescriptionPromptKey;
  /** All questions stand written under their buttons. */
  writtenOut: boolean;
  /** A question read aloud would end up in the recording, so it shows in writing. */
  isRecording: boolean;
  isCantonese: boolean;
  onAsk: (key: DescriptionPromptKey) => void;
  className: string;
};

/** The questions on one side of the picture; a press has one read aloud. */
export function ScenePrompts({ keys, className, ...props }: ScenePromptsProps) {
  // Without buttons no wrapper is drawn, so an empty side adds no element to the layout.
  if (keys.length === 0) return null;
  const { questions, active, writtenOut, isRecording, isCantonese, onAsk } = props;
  return (
    <div className={classes("contents @2xl:row-start-1 @2xl:grid @2xl:gap-4", className)}>
      {keys.map((key) => {
        const isActive = key === active;
        // Only the marked question is written out, and only while recording. When writtenOut
        // holds, the words are there already and the button needn't span the full row.
        const replacesVoice = isActive && isRecording && !writtenOut;
        const Icon = ICONS[key];
        const label = DESCRIPTION_PROMPT_LABELS[key][isCantonese ? "hk" : "zh"];
        return (
          <button
            key={key}
            type="button"
            aria-pressed={isActive}
            onClick={() => onAsk(key)}
            className={classes(
              "relative rounded-control border-2 px-2.5 text-left transition-colors duration-150",
              writtenOut ? "min-h-touch py-1 leading-tight @2xl:py-2" : "min-h-17 py-2 leading-snug",
              isActive ? "border-help-mark bg-help-soft" : "border-line bg-white",
              replacesVoice && "@max-2xl:col-span-full",
            )}
          >
            <span
              className={classes(
                "flex items-center gap-1.5 font-bold",
                writtenOut && "text-note leading-snug @2xl:text-base",
              )}
            >
              <Icon aria-hidden className="size-6 shrink-0 text-help" />
              {label}
            </span>
            {(writtenOut || replacesVoice) && <span className="block">{questions[key]}</span>}
            {isActive && (
              <span className="absolute -top-2 -right-1 grid size-8 animate-bounce place-items-center rounded-full bg-help text-white [animation-iteration-count:3]">
                <Volume2 aria-hidden className="size-5" />
              </span>
            )}
          </button>
        );
      })}
    </div>
  );
}
