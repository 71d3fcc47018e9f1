import type { GEFFeedbackClaim } from "../terms";

/** "nothing": it only goes along with its moment. */
export type Claims = readonly ["nothing"] | readonly [GEFFeedbackClaim, ...GEFFeedbackClaim[]];

/** One line in both languages, and all that it says of the answer or the task. */
export type Line = readonly [zh: string, zhHant: string, ...claims: Claims];

/** The lines for one moment, each with its claims in the same place. */
export interface Wordings {
  zh: readonly string[];
  zhHant: readonly string[];
  claims: readonly Claims[];
}

export const wordings = (...lines: readonly Line[]): Wordings => ({
  zh: lines.map(([zh]) => zh),
  zhHant: lines.map(([, zhHant]) => zhHant),
  claims: lines.map(([, , ...claims]) => claims),
});
