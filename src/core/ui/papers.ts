/** The thirteen coloured papers with the text colour that belongs on each. */
export const PAPERS = {
  green: "bg-tint-green text-deep-green",
  teal: "bg-tint-teal text-deep-teal",
  cyan: "bg-tint-cyan text-deep-cyan",
  sky: "bg-tint-sky text-deep-sky",
  blue: "bg-tint-blue text-deep-blue",
  indigo: "bg-tint-indigo text-deep-indigo",
  violet: "bg-tint-violet text-deep-violet",
  purple: "bg-tint-purple text-deep-purple",
  red: "bg-tint-red text-deep-red",
  orange: "bg-tint-orange text-deep-orange",
  amber: "bg-tint-amber text-deep-amber",
  yellow: "bg-tint-yellow text-deep-yellow",
  lime: "bg-tint-lime text-deep-lime",
} as const;

/**
 * The names are the keys of PAPERS, such as "green", so a paper added there is allowed at once,
 * and one removed becomes a type error wherever its name is still used.
 */
export type Paper = keyof typeof PAPERS;
