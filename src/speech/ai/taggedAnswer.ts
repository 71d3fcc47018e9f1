/**
 * For answers that are read, spoken or stored as they stand. Whoever can't give one has words for that, and needs a place
 * where they belong. The examples hold no letter: a model that sends them back has said nothing.
 */
export const inTags = (what: string): string =>
  `请把${what}放在 <answer>……</answer> 里；别的话，例如做不到的原因，放在 <note>……</note> 里。`;

const TAGS_MISSING = `刚才的回复没有标签，用不了。${inTags("正文")}`;

/** As a model finds its own earlier answers. */
export const toTagged = (text: string): string => `<answer>${text}</answer>`;

/** Also in full width, as it stands within JSON, or written for a browser. */
const TAG = /(?:[<＜]|&lt;)\s*(\\?[/／])?\s*(answer|note)\s*(?:[>＞]|&gt;)/gi;
/** "我会把内容放在 <answer> 和 </answer> 之间" */
const MENTION =
  /<answer>[^\p{L}\p{N}]*(?:和|与|與|跟|同|and)[^\p{L}\p{N}]*<\/answer>(?=[^\p{L}\p{N}\n]*\p{L})/giu;
/** The end may be cut off. */
const TAGGED = /<(answer|note)>([\s\S]*?)(?:(<\/\1>)|(?=<(?:answer|note)>)|$)/g;
/** With which a model begins its words to somebody in need. */
export const CARE_SIGN = /^[^\p{L}\p{N}]*CARE\b[^\p{L}\p{N}]*/u;
/** "我会使用 <answer> 标签": such a one has no end, and begins nothing. */
const IN_SENTENCE = /\p{L}[ `“"「]*$/u;
const FENCES = /^\s*```\w*\s*|\s*```\s*$/g;

const ASKED_FOR = /请把([^。]{3,}?)放在 <answer>/;
/** "识别结果", or "请把识别结果放在这里": the name of what was asked for, with nothing of it. */
function isNameOnly(text: string, prompt: string): boolean {
  const [, name] = ASKED_FOR.exec(prompt) ?? [];
  return !!name && text.includes(name) && text.length < 3 * name.length;
}

/** What stands between the tags: nothing when no words do, and the empty text when a note is all there is. */
function readTagged(reply: string, prompt: string): string | undefined {
  const plain = reply
    .replace(TAG, (_, end, name) => `<${end ? "/" : ""}${name.toLowerCase()}>`)
    .replace(MENTION, "");
  const texts = [...plain.matchAll(TAGGED)]
    // Words to somebody in need are heard, though a model takes them for a note.
    .filter(({ 1: name, 2: text = "" }) => name === "answer" || CARE_SIGN.test(text))
    .filter(({ 3: end, index }) => end || !IN_SENTENCE.test(plain.slice(0, index)))
    .map(([, , text = ""]) =>
      text
        .replace(/\\n|<br *\/?>/gi, "\n")
        .replace(/<[^<>\n]*>|<\/?[a-z]*$/gi, "")
        .replace(FENCES, "")
        .trim(),
    )
    // Whatever a colon announces should have followed.
    .filter((text) => /[\p{L}\p{N}]/u.test(text) && !/[:：]$/.test(text) && !isNameOnly(text, prompt));
  const isNote = plain.includes("<note>") && !/[\p{L}\p{N}]/u.test(plain.replace(TAGGED, ""));
  return texts.join("\n") || (isNote ? "" : undefined);
}

/**
 * `ask` gets what to add to the question. A reply without tags is asked for once more, and then is none: refusals, errors and
 * remarks come without them.
 */
export const askForTagged = async (
  prompt: string,
  ask: (reminder: string) => Promise<string>,
): Promise<string> => readTagged(await ask(""), prompt) ?? readTagged(await ask(TAGS_MISSING), prompt) ?? "";
