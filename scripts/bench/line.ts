/**
 * Gives the benches one shape for their results, with figures already formatted as text.
 */
export interface BenchLine {
  name: string;
  value: string;
  goal?: string;
}

/**
 * A share of 0.0234 becomes "2.3 %".
 */
export const percent = (share: number) => `${(100 * share).toFixed(1)} %`;
