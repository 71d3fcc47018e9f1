import {
  Clock,
  HelpCircle,
  ListOrdered,
  type LucideIcon,
  MapPin,
  PersonStanding,
  UserRound,
} from "lucide-react";
import { classes } from "@/core/ui";
import { AnimatedSpeakerIcon } from "@/engine";
import { DESCRIPTION_PROMPT_LABELS } from "./levels";
import type { DescriptionPromptKey, DescriptionPrompts } from "./scenes";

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
  speaking: boolean;
  /** Which questions stand written under their buttons. */
  written?: "all" | "active";
  isCantonese: boolean;
  onAsk: (key: DescriptionPromptKey) => void;
  className: string;
};

/** The questions on one side of the picture; a press has one read aloud. */
export function ScenePrompts({ keys, className, ...props }: ScenePromptsProps) {
  if (keys.length === 0) return null;
  const { questions, active, speaking, written, isCantonese, onAsk } = props;
  return (
    <div className={classes("grid grid-cols-2 gap-2 md:row-start-1 md:grid-cols-1 md:gap-4", className)}>
      {keys.map((key) => {
        const isActive = key === active;
        const Icon = ICONS[key];
        const label = DESCRIPTION_PROMPT_LABELS[key][isCantonese ? "hk" : "zh"];
        return (
          <button
            key={key}
            type="button"
            aria-pressed={isActive}
            onClick={() => onAsk(key)}
            className={classes(
              "relative min-h-17 rounded-control border-2 px-3 py-2 text-left leading-snug transition-colors duration-150 last:odd:col-span-full",
              isActive ? "border-help-mark bg-help-soft" : "border-line bg-white",
            )}
          >
            <span className="flex items-center gap-2 font-bold">
              <Icon aria-hidden className="size-6 shrink-0 text-help" />
              {label}
            </span>
            {(written === "all" || (written && isActive)) && <span className="block">{questions[key]}</span>}
            {isActive && (
              <span
                className={classes(
                  "absolute -top-2 -right-1 grid size-8 place-items-center rounded-full bg-help text-white",
                  speaking && "animate-bounce",
                )}
              >
                <AnimatedSpeakerIcon size={18} isSpeaking={speaking} />
              </span>
            )}
          </button>
        );
      })}
    </div>
  );
}
