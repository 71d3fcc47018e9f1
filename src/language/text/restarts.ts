/** The same piece again, at the beginning of a text. */
const REPEATED = /^(.{1,20}?)\1+/u;

/** 奶奶 is a word, and not 奶 begun again. */
const RELATIVES = /^[妈爸爷奶嫲哥姐弟妹叔伯婆公舅姑]$/u;

/** Who takes up a sentence again has said it once: 我想吃想吃面条 is 我想吃面条. What the target repeats stays. */
export function withoutRestarts(said: string, target: string): string {
  let kept = "";
  for (let rest = said; rest; ) {
    const [repeated = "", piece = ""] = REPEATED.exec(rest) ?? [];
    let times = repeated.length / (piece.length || 1);
    const least = RELATIVES.test(piece) ? 2 : 1;
    while (times > least && !target.includes(piece.repeat(times))) times--;
    const isRestart = times * piece.length < repeated.length;
    // One character at a time: another piece may begin within what the target repeats.
    kept += isRestart ? piece.repeat(times - 1) : rest[0];
    rest = isRestart ? piece + rest.slice(repeated.length) : rest.slice(1);
  }
  return kept;
}
