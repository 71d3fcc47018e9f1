import { toSimplifiedChinese, withoutPunctuation } from "../text";

/** "I don't know", "I can't say it", "I can't remember". Recognition writes either script, or both. */
const NO_ANSWER = new RegExp(
  `^(我?(都|也|真的|真[系係])?(${[
    "唔知道?",
    "唔[识識]得?[讲講]?",
    "唔[记記]得",
    "[谂諗]唔(到|起)",
    "[讲講]唔出",
    "不知道?",
    "不[晓曉]得",
    "不[会會][说說讲講]",
    "不[记記]得",
    "忘[记記]?了",
    "想不起[来來]?",
    "[说說]不出[来來]?",
  ].join("|")})[了啊呀啦喇㗎嘅]*)+$`,
);

/** Whether somebody says that they have no answer. Where that is what they should say, it is one. */
export function saysNoAnswer(spoken: string, target: string): boolean {
  const [said, wanted] = [spoken, target].map((text) => withoutPunctuation(toSimplifiedChinese(text)));
  return NO_ANSWER.test(said!) && !wanted!.includes(said!);
}
