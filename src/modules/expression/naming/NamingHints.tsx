import { classes, HintButton, HintGrid } from "@/core/ui";
import { NAMING_HINTS, type NamingHintKey } from "./hints";

type NamingHintsProps = {
  keys: readonly NamingHintKey[];
  texts: Partial<Record<NamingHintKey, string>>;
  revealed: readonly NamingHintKey[];
  isCantonese: boolean;
  onReveal: (key: NamingHintKey, hint: string) => void;
  className: string;
};

/** The hints on one side of the picture. */
export function NamingHints({ keys, isCantonese, className, ...hints }: NamingHintsProps) {
  if (keys.length === 0) return null;
  return (
    <HintGrid className={classes("@2xl:grid-cols-1 @2xl:content-center @2xl:gap-4 low:gap-2!", className)}>
      {keys.map((key) => {
        const { label, labelHant, tooltip, tooltipHant } = NAMING_HINTS[key];
        return (
          <NamingHintButton
            key={key}
            hintKey={key}
            label={isCantonese ? labelHant : label}
            tooltip={isCantonese ? tooltipHant : tooltip}
            hint={hints.texts[key]}
            revealed={hints.revealed.includes(key)}
            onReveal={hints.onReveal}
          />
        );
      })}
    </HintGrid>
  );
}

type NamingHintButtonProps = {
  hintKey: NamingHintKey;
  label: string;
  tooltip: string;
  hint?: string;
  revealed: boolean;
  onReveal: (key: NamingHintKey, hint: string) => void;
};

/** Shows and speaks its hint, and speaks it again at every further press. */
export function NamingHintButton({
  hintKey,
  label,
  tooltip,
  hint,
  revealed,
  onReveal,
}: NamingHintButtonProps) {
  return (
    // The phone app's layer knows the hints by "md:w-40", which here never shows, and by the element around each.
    <div className="grid grid-cols-1 last:odd:col-span-full">
      <HintButton
        label={label}
        title={tooltip}
        hint={hint}
        open={revealed}
        onClick={() => hint && onReveal(hintKey, hint)}
        className="min-w-full max-w-full md:w-40"
      />
    </div>
  );
}
