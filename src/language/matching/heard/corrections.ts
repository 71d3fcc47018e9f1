import { inOneScript, levenshteinDistance, withoutRestarts } from "../../text";
import { hasOtherWords, inSameWords, type Likeness } from "../sentences";

const PIECES = /[^\s\p{P}]+[\s\p{P}]*/gu;
const PAUSES = /[\s\p{P}]+/gu;
const SOUND = "[啊哦噢呃喔唉哎诶嗯呀]*";
const TAKES_BACK = new RegExp(`^${SOUND}(?:不对|不是|唔[系係])+$`, "u");
/** "Oh, a …": whoever notices a slip says so. */
const NOTICES = /^[哦噢喔]+(?=\p{L}{2})/u;
/** "Not a …" */
const NAMES_DENIED = new RegExp(`^${SOUND}(?:不是|唔[系係])(.{1,6}?)[啊呀]?$`, "u");
const plain = (text: string) => text.replace(PAUSES, "");

/**
 * All that a sentence may be after something of it was said anew: from any place on, or only as much as the new words are long.
 * `denied`: the words that were named as wrong, which can't stay.
 */
function listMended(before: string, after: string, denied: string): string[] {
  const said = plain(before);
  const deniedAt = denied ? said.lastIndexOf(denied) : -1;
  const latest = deniedAt >= 0 ? deniedAt : said.length - 1;
  const cuts = Array.from({ length: latest + 1 }, (_, at) => `${said.slice(0, at)}，${after}`);
  const put = (at: number, length: number) => `${said.slice(0, at)}，${after}，${said.slice(at + length)}`;
  const { length } = plain(after);
  const places = Array.from({ length: Math.max(0, said.length - length) }, (_, at) => at);
  return [...cuts, ...(deniedAt >= 0 ? [put(deniedAt, denied.length)] : places.map((at) => put(at, length)))];
}

interface Try {
  said: string;
  /** What was named as wrong before it. */
  denied: string;
}

/** What was said up to each place where something is taken back. The sentence's own words take nothing back. */
function listTries(heard: string, target: string): Try[] {
  const pieces = heard.match(PIECES) ?? [];
  const tries: Try[] = [{ said: "", denied: "" }];
  let before = "";
  for (const [at, piece] of pieces.entries()) {
    const clause = plain(piece);
    const denied = NAMES_DENIED.exec(clause)?.[1] ?? "";
    const isBack = TAKES_BACK.test(clause) || (denied !== "" && before.includes(denied));
    if (isBack && before && at < pieces.length - 1 && !target.includes(clause)) {
      tries.push({ said: "", denied: TAKES_BACK.test(clause) ? "" : denied });
    } else if (before && NOTICES.test(piece)) {
      tries.push({ said: piece.replace(NOTICES, ""), denied: "" });
      before += clause;
    } else {
      tries.at(-1)!.said += piece;
      before += clause;
    }
  }
  return tries.filter(({ said }) => said);
}

/**
 * A sentence with what was corrected in its place, wherever the speaker began again: "I wrote it twice, no, three times". The new
 * words always stand, so another word that comes last makes another sentence.
 */
export function withCorrections(heard: string, target: string, compare: (said: string) => Likeness): string {
  const [first, ...others] = listTries(inOneScript(heard), inOneScript(target));
  if (!first || others.length === 0) return heard;
  const whole = inSameWords(target);
  const spell = (text: string) => withoutRestarts(inSameWords(text), whole);
  const missBy = (text: string) => levenshteinDistance(spell(text), whole);
  return others.reduce((before, { said, denied }) => {
    const all = listMended(before, said, denied);
    // Another word takes the place of one, and isn't only added.
    const fitting = all.filter((text) => spell(text).length <= whole.length);
    const isOther = fitting.length > 0 && hasOtherWords(target, said);
    const mended = isOther ? fitting : all;
    return (
      (isOther ? undefined : mended.find((text) => compare(spell(text)) === "same")) ??
      mended.reduce((best, text) => (missBy(text) < missBy(best) ? text : best))
    );
  }, first.said);
}
