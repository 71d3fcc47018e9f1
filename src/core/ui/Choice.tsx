import { type ComponentProps, type ReactNode, useId } from "react";
import { classes } from "./classes";
import { FieldError, useField } from "./Field";

type ChoiceProps<Value extends string | number> = {
  /** What is being chosen, for screen readers. */
  label: string;
  options: readonly { value: Value; label: ReactNode; lang?: string }[];
  value: Value;
  onChange: (value: Value) => void;
  size?: "learner" | "guide";
} & Omit<ComponentProps<"fieldset">, "onChange">;

/** How many stand in a row on a phone, by their number; so few fit into one. In the last row they are no wider. */
const ROWS: Readonly<Record<number, string>> = {
  4: "phone:basis-2/5",
  5: "phone:max-w-1/3 phone:basis-[30%]",
  6: "phone:basis-[30%]",
};

/**
 * Two to five segments, one of them chosen: radio buttons, so the arrow keys work as everywhere. On a phone they share
 * the whole width.
 */
export function Choice<Value extends string | number>({
  label,
  options,
  value,
  onChange,
  size = "learner",
  className,
  ...rest
}: ChoiceProps<Value>) {
  const name = useId();
  return (
    <fieldset
      {...rest}
      className={classes(
        "inline-flex min-w-0 flex-wrap rounded-control bg-sunk p-1 phone:flex phone:w-full",
        className,
      )}
    >
      <legend className="sr-only">{label}</legend>
      {options.map((option) => (
        <label
          key={option.value}
          lang={option.lang}
          className={classes("relative flex-auto cursor-pointer phone:flex-1", ROWS[options.length])}
        >
          <input
            type="radio"
            name={name}
            className="peer sr-only"
            checked={option.value === value}
            onChange={() => onChange(option.value)}
          />
          <span
            className={classes(
              "grid place-items-center whitespace-nowrap rounded-[0.75rem] font-bold text-muted transition-colors duration-150",
              "peer-checked:bg-white peer-checked:text-brand peer-checked:shadow-card",
              "peer-focus-visible:outline-4 peer-focus-visible:outline-offset-3 peer-focus-visible:outline-focus",
              size === "learner"
                ? "min-h-touch min-w-touch px-2 md:px-5"
                : "min-h-11 px-2 text-guide md:px-5",
            )}
          >
            {option.label}
          </span>
        </label>
      ))}
    </fieldset>
  );
}

/** Segments under a label that everybody sees, as the boxes beside them have one. */
export function ChoiceField<Value extends string | number>({
  required = false,
  error,
  invalid,
  ...choice
}: ChoiceProps<Value> & { required?: boolean; error?: string; invalid?: boolean }) {
  const { id, attributes } = useField({ error, invalid });
  return (
    <div className="grid content-start gap-1.5">
      <span aria-hidden className="font-bold">
        {choice.label}
        {required && <span className="text-wrong"> *</span>}
      </span>
      <Choice
        {...choice}
        {...attributes}
        tabIndex={-1}
        className="justify-self-start outline-none aria-invalid:scroll-mt-52 aria-invalid:ring-3 aria-invalid:ring-wrong-mark"
      />
      {error && <FieldError id={id}>{error}</FieldError>}
    </div>
  );
}
