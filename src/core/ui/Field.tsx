/*
 * Draws labelled form boxes that share one way of showing help and errors. Each box passes its
 * props through split, gives the labelled half to useField for an id and ARIA attributes, and sits
 * inside Frame, which draws the label, note and error around it. The id from useField ties these
 * together, so its "-note" and "-error" endings must stay the same wherever they are written.
 */
import { ChevronDown, Eye, EyeOff, TriangleAlert } from "lucide-react";
import { type ComponentProps, type ReactNode, useEffect, useId, useState } from "react";
import { IconButton } from "./Button";
import { classes } from "./classes";

type Labelled = {
  label: ReactNode;
  /** What is wrong and what to do, said under the box. */
  error?: string;
  /** Marks the box alone, when the page's banner already says what is wrong. */
  invalid?: boolean;
  /** A line of help under the label. */
  note?: ReactNode;
  /** As high as a guide's buttons. */
  compact?: boolean;
  className?: string;
};

/** At fault, it comes into view with its label, below the banner that says so. */
const BOX =
  "w-full border-2 border-edge bg-white px-4 text-note placeholder:text-muted aria-invalid:scroll-mt-52 aria-invalid:border-3 aria-invalid:border-wrong-mark disabled:bg-sunk";

/**
 * Leaves className out, because Frame puts that on the grid around label and box.
 */
const boxLook = ({ compact = false }: Labelled) =>
  classes(
    BOX,
    compact
      ? "min-h-12 rounded-[0.875rem] py-2 md:text-guide"
      : "min-h-action rounded-control py-2.5 md:text-base",
  );

/** The parts that every box shares; a box that turns out wrong takes the focus. */
export function useField({ error, invalid = false, note }: Pick<Labelled, "error" | "invalid" | "note">) {
  const id = useId();
  // An error text is enough to mark the box; invalid does so without a text.
  const wrong = invalid || Boolean(error);
  // Runs when the box turns wrong, or mounts that way. A new error text on a box that is already
  // wrong doesn't pull the focus back.
  useEffect(() => {
    if (wrong) document.getElementById(id)?.focus();
  }, [wrong, id]);
  // Names only the lines that are drawn: with a note and no error, just the "-note" id. With
  // neither, undefined keeps the attribute off the box.
  const describedBy = classes(note ? `${id}-note` : "", error && `${id}-error`) || undefined;
  return { id, attributes: { id, "aria-invalid": wrong || undefined, "aria-describedby": describedBy } };
}

/**
 * Takes the box's own id and adds the ending itself, so callers pass on what useField returned.
 */
export const FieldError = ({ id, children }: { id: string; children: string }) => (
  <p id={`${id}-error`} role="alert" className="flex items-center gap-2 font-bold text-wrong">
    <TriangleAlert aria-hidden className="size-6 shrink-0" />
    {children}
  </p>
);

/**
 * The star is hidden from screen readers, since the box carries the required attribute itself.
 */
function Frame(props: Labelled & { id: string; required?: boolean; children: ReactNode }) {
  const { id, label, note, error, required, className, compact, children } = props;
  return (
    <div className={classes("grid gap-1.5", compact && "text-guide", className)}>
      <label htmlFor={id} className="font-bold">
        {label}
        {required && (
          <span aria-hidden className="text-wrong">
            {" *"}
          </span>
        )}
      </label>
      {note && (
        // Large letters would push the box itself out of sight.
        <p id={`${id}-note`} className="leading-snug text-muted enlarged:order-last">
          {note}
        </p>
      )}
      {children}
      {error && <FieldError id={id}>{error}</FieldError>}
    </div>
  );
}

/**
 * Keeps label, error and the like off the DOM element. What is left, required included, goes to
 * the box; callers hand required to Frame a second time for the star.
 */
function split<Props extends Labelled>(props: Props) {
  const { label, error, invalid, note, compact, className, ...rest } = props;
  return { labelled: { label, error, invalid, note, compact, className }, rest };
}

/**
 * The attributes follow the caller's props, so the generated id wins over one passed in and the
 * label keeps pointing at the box.
 */
export function Field(props: Labelled & ComponentProps<"input">) {
  const { labelled, rest } = split(props);
  const { id, attributes } = useField(labelled);
  return (
    <Frame {...labelled} id={id} required={rest.required}>
      <input {...rest} {...attributes} className={boxLook(labelled)} />
    </Frame>
  );
}

type PasswordFieldProps = Labelled & ComponentProps<"input"> & { showLabel: string; hideLabel: string };

/** Its button shows what was typed: a password that is typed blind is easily mistyped. */
export function PasswordField({ showLabel, hideLabel, ...props }: PasswordFieldProps) {
  const { labelled, rest } = split(props);
  const { id, attributes } = useField(labelled);
  // Starts hidden. Switching changes only the type of the same input, so the typed text stays, and
  // type comes after the caller's props so that none of them can override it.
  const [isVisible, setVisible] = useState(false);
  return (
    <Frame {...labelled} id={id} required={rest.required}>
      <span className="relative">
        <input
          {...rest}
          {...attributes}
          type={isVisible ? "text" : "password"}
          className={classes(boxLook(labelled), "pr-16")}
        />
        <IconButton
          icon={isVisible ? EyeOff : Eye}
          label={isVisible ? hideLabel : showLabel}
          onClick={() => setVisible(!isVisible)}
          className="absolute inset-y-0 right-1 my-auto"
        />
      </span>
    </Frame>
  );
}

/**
 * Four rows are only the default: rows stands before the caller's props, which may replace it.
 */
export function TextField(props: Labelled & ComponentProps<"textarea">) {
  const { labelled, rest } = split(props);
  const { id, attributes } = useField(labelled);
  return (
    <Frame {...labelled} id={id} required={rest.required}>
      <textarea rows={4} {...rest} {...attributes} className={boxLook(labelled)} />
    </Frame>
  );
}

/**
 * The options arrive as children among the remaining props. The browser's own arrow is switched
 * off for the drawn one, which lets presses through to the select beneath.
 */
export function SelectField(props: Labelled & ComponentProps<"select">) {
  const { labelled, rest } = split(props);
  const { id, attributes } = useField(labelled);
  return (
    <Frame {...labelled} id={id} required={rest.required}>
      <span className="relative">
        <select
          {...rest}
          {...attributes}
          className={classes(boxLook(labelled), "appearance-none pr-12 whitespace-normal")}
        />
        <ChevronDown
          aria-hidden
          className="pointer-events-none absolute inset-y-0 right-4 my-auto size-6 text-muted"
        />
      </span>
    </Frame>
  );
}
