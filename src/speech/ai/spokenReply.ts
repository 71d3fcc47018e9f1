const LONGEST = 90;
const MOST_SENTENCES = 3;

/** "（笑着点头）", "*递过菜单*", "【店员】" */
const STAGE_DIRECTIONS = /[（(【[][^（()）【】[\]]*[）)】\]]|\*(?!\*)[^*\n]+\*(?!\*)/g;
const MARKDOWN = /^\s*(?:#{1,6}|[-*•](?=\s)|\d+[.、](?=\s))\s*|\*\*|__|`+/gm;
/** "店员：", "Assistant: " at the beginning of a line. */
const ROLE_NAME = /^\s*[\p{L}\d ]{1,10}[：:]\s*(?=\S)/gmu;
const TIME = /\d$/;

/** What a practice partner says, as people say it: a few sentences, however long and decorated the reply. */
export function toSpokenReply(reply: string): string {
  const plain = reply
    .replace(MARKDOWN, "")
    .replace(STAGE_DIRECTIONS, "")
    // "现在是10:30": a time is no role.
    .replace(ROLE_NAME, (name) => (TIME.test(name.replace(/[：:]\s*$/, "")) ? name : ""))
    .replace(/\s*\n\s*/g, " ")
    .trim();
  const sentences = plain.match(/[^。！？!?]+[。！？!?]*["”」』]*/gu) ?? [];
  let said = "";
  for (const sentence of sentences.slice(0, MOST_SENTENCES)) {
    if (said && said.length + sentence.length > LONGEST) break;
    said += sentence;
  }
  return said.trim();
}
