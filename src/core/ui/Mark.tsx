/*
 * Draws the sign as an inline SVG: a rounded square, two mirrored bubbles, and a lens painted last
 * so that it covers their overlap in a third colour.
 */
import { classes } from "./classes";

/** The application's sign: two speech bubbles that meet. */
export function Mark({ className }: { className?: string }) {
  // A given `className` replaces `size-11`, so it has to bring a size itself.
  return (
    <svg viewBox="0 0 48 48" aria-hidden="true" className={classes("shrink-0", className ?? "size-11")}>
      <rect width="48" height="48" rx="14" className="fill-brand" />
      <path
        className="fill-paper"
        d="M10 33.5c-2.6-2.4-4-5.6-4-9.2C6 17.5 11.5 12 18.5 12S31 17.5 31 24.3 25.5 36.5 18.5 36.5c-1.6 0-3.1-.3-4.5-.8L8.6 37.4z"
      />
      <path
        fill="#8fd0c3"
        d="M38 33.5c2.6-2.4 4-5.6 4-9.2C42 17.5 36.5 12 29.5 12S17 17.5 17 24.3s5.5 12.2 12.5 12.2c1.6 0 3.1-.3 4.5-.8l5.4 1.7z"
      />
      <path
        className="fill-level-4"
        d="M24 13.4c4.2 2.1 7 6.2 7 10.9s-2.8 8.7-7 10.8c-4.2-2.1-7-6.1-7-10.8s2.8-8.8 7-10.9z"
      />
    </svg>
  );
}
