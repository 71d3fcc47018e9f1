import { inEitherScript } from "../eitherScript";
import { readChinese, withoutDecoration } from "./answerText";
import { takeOwnWords } from "./ownWords";

/** A lecture ends with the last sentence that fits. */
const LONGEST = 120;

/** "店员：", "【店员】：", "店员（笑）：", where somebody may begin to speak. */
const SPEAKER =
  /(^|\n|[。！？!?”」])\s*[【（([]?(\p{L}{1,9})[】）)\]]?(?:[（(][^（()）]*[）)])?\s*[：:]\s*(?=\S)/gu;
const isLearner = inEitherScript(
  "^(?:练习者|学习者|用户|顾客|客人|患者|您|你|user|learner|customer|patient)$",
);

/** Whether that is what the prompt calls the model: also "店员" for "你是奶茶店店员，". */
function isOwnRole(name: string, prompt: string): boolean {
  const roles = [...prompt.matchAll(/你[是係]([^，。]+)/g)].map(([, role = ""]) => role);
  return roles.some((role) => RegExp(`${[...name].join(".*")}$`, "iu").test(role));
}

/** Some models play both parts: only the partner's first turn was asked for. */
function takeFirstTurn(text: string, prompt: string): string {
  const own = [...text.matchAll(SPEAKER)].filter(([, , name = ""]) => isOwnRole(name, prompt));
  const lastOwn = own.at(-1)?.index ?? -1;
  const turns = text.replace(SPEAKER, (said, before: string, name: string, index: number) => {
    if (isOwnRole(name, prompt)) return `${before}<partner>`;
    // Only beside the partner's own name any other is one: "地址：中山路" is said by the partner.
    const isName = isLearner(name) || index < lastOwn || (lastOwn >= 0 && said.includes("\n"));
    return isName ? `${before}<other>` : said;
  });
  const [first = ""] = turns.replace(/^\s*<other>[^<]*/, "").split("<other>");
  return first.replaceAll("<partner>", "");
}

/** "（笑着点头）", "*递过菜单*" between sentences; within one, what is in brackets is said. */
const STAGE_DIRECTIONS =
  /(^|\n|[。！？!?…～~][”」』"]?)\s*(?:[（(【[][^（()）】【[\]]*[）)】\]]|\*[^*\n]+\*)\s*/g;

/** What a practice partner says, as people say it, however decorated the reply. */
export function toSpokenReply(reply: string, prompt: string): string {
  const line = takeFirstTurn(withoutDecoration(reply), prompt)
    .replace(STAGE_DIRECTIONS, "$1")
    .replaceAll("*", "");
  const plain = takeOwnWords(line, prompt).replace(/\s*\n\s*/g, " ");
  const sentences = plain.match(/[^。！？!?]+[。！？!?]*["”」』]*/gu) ?? [];
  let said = "";
  for (const sentence of sentences) {
    if (said && said.length + sentence.length > LONGEST) break;
    said += sentence;
  }
  return /^\W*ok\W*$/i.test(said) ? said : readChinese(said);
}
