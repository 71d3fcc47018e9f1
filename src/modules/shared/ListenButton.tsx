import { classes } from "@/core/ui";
import { AnimatedSpeakerIcon } from "@/engine";

type ListenButtonProps = {
  speaking: boolean;
  label: string;
  onClick: () => void;
  /** Many answers stand below it: on a small phone it is smaller and does without words. */
  givesWay?: boolean;
};

/** Plays what is to be heard once more. Where hearing is the task, nothing on the screen is larger. */
export function ListenButton({ speaking, label, onClick, givesWay = false }: ListenButtonProps) {
  return (
    <button
      type="button"
      aria-pressed={speaking}
      onClick={onClick}
      className="group grid shrink-0 justify-items-center gap-1 rounded-card px-1 font-bold text-brand enlarged:grid-flow-col enlarged:items-center enlarged:gap-3 sideways:gap-0"
    >
      <span
        className={classes(
          "grid size-record place-items-center rounded-full bg-brand-soft ring-4 ring-teal/40 ring-inset enlarged:size-action sideways:size-action group-aria-pressed:animate-pulse",
          givesWay && "low:size-action",
        )}
      >
        <AnimatedSpeakerIcon size={44} isSpeaking={speaking} />
      </span>
      <span className={givesWay ? "low:sr-only enlarged:not-sr-only" : undefined}>{label}</span>
    </button>
  );
}
