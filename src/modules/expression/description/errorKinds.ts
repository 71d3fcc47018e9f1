/*
 * Gives each of the six error kinds of a description a label with a colour and a piece of advice,
 * each in two wordings. Both tables are checked against the same union of keys, so a new kind
 * doesn't compile until it has an entry in both.
 */
import type { Paper } from "@/core/ui";

export type DescriptionErrorKey =
  "phonemic" | "semantic" | "lexical" | "attention" | "no_response" | "circumlocution";

export const DESCRIPTION_ERROR_LABELS = {
  phonemic: { zh: "发音偏差", zhHant: "發音偏差", color: "orange" },
  semantic: { zh: "语义混淆", zhHant: "語義混淆", color: "purple" },
  lexical: { zh: "用词偏差", zhHant: "用詞偏差", color: "purple" },
  attention: { zh: "注意偏差", zhHant: "注意偏差", color: "amber" },
  no_response: { zh: "未作答", zhHant: "未作答", color: "grey" },
  circumlocution: { zh: "描述绕圈", zhHant: "描述兜圈", color: "teal" },
} as const satisfies Record<DescriptionErrorKey, { zh: string; zhHant: string; color: Paper | "grey" }>;

/**
 * `zhHant` is Cantonese wording, not `zh` put into the other script: edit both by hand.
 */
type Advice = { zh: string; zhHant: string };

const FIND_THE_NAME: Advice = {
  zh: "如果总会把物品名字弄混，就多练习同类物品的对比分类（如水果vs蔬菜），多看图片说名称，加强词义联结。",
  zhHant:
    "如果成日將物品名整亂，就多啲練習同類物品嘅對比分類（例如水果對蔬菜），多啲睇圖講名，加強詞義聯結。",
};

/**
 * Shared by `attention` and `no_response`: a change here shows under both.
 */
const ONE_WORD_IS_ENOUGH: Advice = {
  zh: "一时想不起来也没关系，可以试着指指图片，或者只说出一个关键词；多想一想它的样子和用途会有帮助。",
  zhHant: "一時諗唔起都冇關係，可以試下先指下幅圖，或者只係講一個關鍵字；多啲諗下佢嘅樣同用途就會有幫助。",
};

export const DESCRIPTION_ERROR_ADVICE: Readonly<Record<DescriptionErrorKey, Advice>> = {
  phonemic: {
    zh: "如果发现发音总是一点点对不上，可以先听一遍标准发音，然后试着把每个音节拆开慢慢说，再连起来读。",
    zhHant: "如果發現發音總係差少少，可以先聽一遍標準發音，然後試下將每個音節拆開慢慢講，再連埋一齊讀。",
  },
  semantic: FIND_THE_NAME,
  lexical: FIND_THE_NAME,
  attention: ONE_WORD_IS_ENOUGH,
  no_response: ONE_WORD_IS_ENOUGH,
  circumlocution: {
    zh: "试着直接说出物品的名字，不要绕圈子。我们可以从日常最常用的东西开始，一个一个练习。",
    zhHant: "試下直接講出物品嘅名，唔好兜圈。我哋可以由日常最常用嘅嘢開始，一個一個練習。",
  },
};
