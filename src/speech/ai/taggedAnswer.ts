/** What a model shall answer when it has nothing to say. Asked for an empty text, it writes sentences about empty texts. */
const NO_TEXT = "NO_TEXT";
const SAYS_NO_TEXT = /^\W*NO_TEXT\W*$/i;

/** The example holds no letter: a model that sends it back has said nothing. */
const FORM = `请把内容放在标签里，例如：<answer>……</answer>。没有内容可写、看不清或不能回答时，只回复 ${NO_TEXT}。`;
const TAGS_MISSING = `刚才的回复没有标签，用不了。${FORM}`;

/** For answers that are read, spoken or stored as they stand: whatever is said around them stays outside. */
export const IN_TAGS = `${FORM}说明和客套话都放在标签外面。`;

/** As a model finds its own earlier answers. */
export const toTagged = (text: string): string => `<answer>${text}</answer>`;

/** Also in full width, as it stands within JSON, or written for a browser. */
const TAG = /(?:[<＜]|&lt;)\s*(\\?[/／])?\s*answer\s*(?:[>＞]|&gt;)/gi;
/** "我会把内容放在 <answer> 和 </answer> 之间" */
const MENTION =
  /<answer>[^\p{L}\p{N}]*(?:和|与|與|跟|同|and)[^\p{L}\p{N}]*<\/answer>(?=[^\p{L}\p{N}\n]*\p{L})/giu;
/** The end may be cut off. */
const TAGGED = /<answer>([\s\S]*?)(?:(<\/answer>)|(?=<answer>)|$)/gi;
/** "我会使用 <answer> 标签": such a one has no end, and begins nothing. */
const IN_SENTENCE = /\p{L}[ `“"「]*$/u;
const FENCES = /^\s*```\w*\s*|\s*```\s*$/g;

/** What stands between the tags; nothing when no words do. */
function readTagged(reply: string): string | undefined {
  const plain = reply.replace(TAG, (_, end) => (end ? "</answer>" : "<answer>")).replace(MENTION, "");
  const texts = [...plain.matchAll(TAGGED)]
    .filter(({ 2: end, index }) => end || !IN_SENTENCE.test(plain.slice(0, index)))
    .map(([, text = ""]) =>
      text
        .replace(/\\n|<br *\/?>/gi, "\n")
        .replace(/<[^<>\n]*>|<\/?[a-z]*$/gi, "")
        .replace(FENCES, "")
        .trim(),
    )
    // Whatever a colon announces should have followed.
    .filter((text) => /[\p{L}\p{N}]/u.test(text) && !/[:：]$/.test(text));
  return texts.join("\n") || undefined;
}

/**
 * `ask` gets what to add to the question. A reply without tags is asked for once more, and then is none: refusals, errors and
 * remarks come without them.
 */
export async function askForTagged(ask: (reminder: string) => Promise<string>): Promise<string> {
  const reply = await ask("");
  const text = readTagged(reply) ?? (SAYS_NO_TEXT.test(reply) ? "" : readTagged(await ask(TAGS_MISSING)));
  return !text || SAYS_NO_TEXT.test(text) ? "" : text;
}
