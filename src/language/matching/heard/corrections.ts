import { inOneScript, levenshteinDistance, withoutRestarts } from "../../text";
import { inSameWords, type Likeness } from "../sentences";

const PIECES = /[^\s\p{P}]+[\s\p{P}]*/gu;
const PAUSES = /[\s\p{P}]+/gu;
const SOUND = "[啊哦噢呃喔唉哎诶嗯呀]*";
/** "That's wrong", also without a pause around it. */
const WRONG = new RegExp(
  `(^|[^对啱])(${SOUND}(?:不对不对|不对|唔啱唔啱|唔啱|唔对|[说讲搞]错[了咗]?|错[了咗]))(?![吧吗嘛啊呀咩]|\\p{P}*$)`,
  "gu",
);
const TAKES_BACK = new RegExp(
  `^${SOUND}(?:不对|唔啱|唔对|[说讲搞]?错[了咗]?|不是|唔[系係])+[啊呀]?$|^[啊哦噢呃喔唉哎诶]+(?:不+|唔)$`,
  "u",
);
/** No more than "no", which may also belong to the sentence. */
const NO = /^不+$/;
/** "Not a …" */
const NAMES_DENIED = new RegExp(`^${SOUND}(?:不是|唔[系係])(.{1,6}?)[啊呀]?$`, "u");
/** "It's …", "it should be …" */
const SAYING = /^(?:应该|應該)?[是系係]/;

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

/**
 * A sentence with what was corrected in its place, wherever the speaker began again: "I wrote it twice, no, three times". The new
 * words always stand, so another word that comes last makes another sentence.
 */
export function withCorrections(heard: string, target: string, compare: (said: string) => Likeness): string {
  const whole = inSameWords(target);
  const own = inOneScript(target);
  const text = inOneScript(heard).length === heard.length ? heard : inOneScript(heard);
  const parted = inOneScript(text).replace(WRONG, (found, before, wrong) =>
    own.includes(wrong) ? found : `${before}，${wrong}，`,
  );
  const pieces = parted.match(PIECES) ?? [];
  let said = "";
  let isMended = false;
  for (let at = 0; at < pieces.length; at++) {
    const clause = plain(pieces[at]!);
    const [, denied = ""] = (!own.includes(clause) && NAMES_DENIED.exec(clause)) || [];
    const isNo = NO.test(clause) && plain(said).length > 1 && plain(pieces[at + 1] ?? "").length > 1;
    const isDenied = denied !== "" && plain(said).includes(denied);
    if (!said || !(TAKES_BACK.test(clause) || isNo || isDenied) || own.includes(clause)) {
      said += pieces[at];
      continue;
    }
    let end = at + 1;
    while (
      end < pieces.length &&
      !TAKES_BACK.test(plain(pieces[end]!)) &&
      !NAMES_DENIED.test(plain(pieces[end]!))
    )
      end++;
    const after = pieces.slice(at + 1, end).join("");
    if (!after) continue;
    const mended = [after, after.replace(SAYING, "")].flatMap((one) => listMended(said, one, denied));
    const missBy = (one: string) => levenshteinDistance(withoutRestarts(inSameWords(one), whole), whole);
    said =
      mended.find((one) => compare(withoutRestarts(inSameWords(one), whole)) === "same") ??
      mended.reduce((best, one) => (missBy(one) < missBy(best) ? one : best));
    isMended = true;
    at = end - 1;
  }
  return isMended ? said : heard;
}
