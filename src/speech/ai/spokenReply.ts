import { inEitherScript } from "../eitherScript";
import { readChinese } from "./answerText";

const LONGEST = 90;
const MOST_SENTENCES = 3;

/** "（笑着点头）", "*递过菜单*", "【店员】：" */
const STAGE_DIRECTIONS = /(?:[（(【[][^（()）】【[\]]*[）)】\]]|\*(?!\*)[^*\n]+\*(?!\*))(?:\s*[：:])?/g;
const MARKDOWN = /^\s*(?:#{1,6}|[-*•](?=\s)|\d+[.、](?=\s))\s*|\*\*|__|`+/gm;
/** "店员：", "Assistant: " at the beginning of a line. */
const ROLE_NAME = /^\s*[\p{L}\d ]{1,10}[：:]\s*(?=\S)/gmu;
const TIME = /\d$/;
/** Who speaks in a line: "店员：", "【店员】：". */
const SPEAKER = /^\s*[【（([]?(\p{L}{1,9})[】）)\]]?\s*[：:]/u;
const isLearner = inEitherScript(
  "^(?:练习者|学习者|用户|顾客|客人|患者|您|你|user|learner|customer|patient)$",
);
/** Before a speaker in the middle of a line. */
const TURN = /([。！？!?”」])\s*(?=[【（([]?\p{L}{1,9}[】）)\]]?\s*[：:])/gu;

const findSpeaker = (line: string): string | undefined => SPEAKER.exec(line)?.[1];

/** Some models play both parts: only the partner's first turn was asked for. */
function takeFirstTurn(text: string): string {
  // Only among named turns a name is one: "地址：中山路" is said by the partner.
  const lines = (findSpeaker(text) ? text.replace(TURN, "$1\n") : text)
    .split("\n")
    .filter((line) => line.trim());
  const start = lines.findIndex((line) => !isLearner(findSpeaker(line) ?? ""));
  const partner = findSpeaker(lines[start] ?? "");
  const isOther = (name?: string) => !!name && (isLearner(name) || (!!partner && name !== partner));
  const end = lines.findIndex((line, place) => place > start && isOther(findSpeaker(line)));
  return start < 0 ? "" : lines.slice(start, end < 0 ? undefined : end).join("\n");
}

/** What a practice partner says, as people say it: a few sentences, however long and decorated the reply. */
export function toSpokenReply(reply: string): string {
  const plain = takeFirstTurn(reply.replace(MARKDOWN, ""))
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
  return /^\W*ok\W*$/i.test(said) ? said : readChinese(said);
}
