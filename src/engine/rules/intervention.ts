import { randomShuffle } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { GEFItem, GEFModuleId, GEFTaskType } from "../types";
import { pickCompanionPhrase } from "./phrases";

/** The help that a learner gets once the item time has passed. */
export interface Intervention {
  companionText: string;
  /** One utterance; empty when there is nothing to say. */
  speech: string;
  rate: number;
  eliminatedOptionIds?: string[];
  /** The help for this kind of item opens every hint by itself. */
  showsAllHints: boolean;
}

interface Utterance {
  text: string;
  rate: number;
}

interface BilingualText {
  mandarin: string;
  cantonese: string;
}

interface ItemKindHelp {
  applies: (item: GEFItem, module: GEFModuleId) => boolean;
  companion: BilingualText;
  say: (item: GEFItem, lang: TrainingLanguage) => Utterance;
}

const WORD_ORDER_MODULES: readonly GEFModuleId[] = [
  "expression_sentence",
  "expression_structure",
  "expression_fill_blank",
];

/** The first row that applies holds. */
const ITEM_KIND_HELP: readonly ItemKindHelp[] = [
  {
    applies: ({ target }) => /->|→/.test(target.text),
    companion: { mandarin: "想想先做哪个", cantonese: "諗下先做邊個" },
    say: (_, lang) => ({
      text: { mandarin: "先想想第一步做什么", cantonese: "諗下第一步做咩" }[lang],
      rate: 0.8,
    }),
  },
  {
    applies: ({ options }, module) => module === "listening_functional" && options?.length === 1,
    companion: { mandarin: "我再读一次指令", cantonese: "我再讀一次指令" },
    say: ({ instruction, stimulus }) => ({ text: instruction || stimulus.content, rate: 0.7 }),
  },
  {
    applies: (_, module) => WORD_ORDER_MODULES.includes(module),
    companion: { mandarin: "看看这些词，想想顺序", cantonese: "睇下呢啲詞，諗下順序" },
    say: (_, lang) => ({
      text: { mandarin: "看看这些词，想想怎么组成句子", cantonese: "睇下呢啲詞，諗下點樣組成句子" }[lang],
      rate: 0.8,
    }),
  },
];

export function planIntervention(
  item: GEFItem,
  module: GEFModuleId,
  lang: TrainingLanguage,
  taskType: GEFTaskType | undefined,
): Intervention {
  const utterances: Utterance[] = [];
  if (taskType === "speech" || taskType === "repetition" || taskType === "reading") {
    utterances.push({ text: item.target.text, rate: 0.6 });
  }

  const kindHelp = ITEM_KIND_HELP.find(({ applies }) => applies(item, module));
  let eliminatedOptionIds: string[] | undefined;
  if (kindHelp) {
    utterances.push(kindHelp.say(item, lang));
  } else if (taskType === "selection" || taskType === "reading") {
    eliminatedOptionIds = pickOptionsToEliminate(item);
    const count = eliminatedOptionIds?.length;
    if (count) {
      const text = lang === "cantonese" ? `幫你排除咗${count}個錯誤選項` : `帮你排除了${count}个错误选项`;
      utterances.push({ text, rate: 0.8 });
    }
  }

  // Nobody is promised help that doesn't come.
  const isHelped = taskType === undefined || taskType === "selection" ? !!eliminatedOptionIds : true;
  const stage = isHelped ? "therapist_intervention" : "gentle_prompt";

  const spoken = utterances.filter(({ text }) => text.trim());
  return {
    companionText: kindHelp?.companion[lang] ?? pickCompanionPhrase(lang, stage, taskType, item.hints),
    speech: spoken.map(({ text }) => text).join("。"),
    rate: Math.min(1, ...spoken.map(({ rate }) => rate)),
    ...(eliminatedOptionIds && { eliminatedOptionIds }),
    showsAllHints: !!kindHelp || !!eliminatedOptionIds,
  };
}

/** Half of the wrong options, at least one; nothing for an item without wrong options. */
function pickOptionsToEliminate({ options = [] }: GEFItem): string[] | undefined {
  const wrong = options.filter((option) => !option.isCorrect);
  if (!wrong.length) return undefined;
  return randomShuffle(wrong)
    .slice(0, Math.ceil(wrong.length / 2))
    .map((option) => option.id);
}
