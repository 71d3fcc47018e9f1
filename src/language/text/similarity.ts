/** Edits count UTF-16 code units: one for each Chinese character of the practice texts. */
export function levenshteinDistance(a: string, b: string): number {
  if (a === b) return 0;
  // Puts the shorter text second, which keeps the row as short as possible.
  if (a.length < b.length) return levenshteinDistance(b, a);
  // After round i, row[j] is the distance from the first i units of a to the first j of b. It
  // starts at i = 0, where j insertions are needed.
  const row: number[] = [];
  for (let j = 0; j <= b.length; j++) row.push(j);
  for (let i = 1; i <= a.length; i++) {
    const unit = a.charCodeAt(i - 1);
    let diagonal = row[0]!;
    row[0] = i;
    for (let j = 1; j <= b.length; j++) {
      const above = row[j]!;
      const substituted = unit === b.charCodeAt(j - 1) ? diagonal : diagonal + 1;
      row[j] = Math.min(substituted, above + 1, row[j - 1]! + 1);
      // Saves the previous round's value, which row[j] no longer holds, for the next column's
      // substitution.
      diagonal = above;
    }
  }
  return row[b.length]!;
}

export function computeTextSimilarity(a: string, b: string): number {
  // Two empty texts count as equal; the division below would give NaN.
  if (!a && !b) return 1;
  if (!a || !b) return 0;
  return 1 - levenshteinDistance(a, b) / Math.max(a.length, b.length);
}
