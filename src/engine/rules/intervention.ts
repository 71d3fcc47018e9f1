/*
 * Plans the help for a learner whose item time has run out: a text for the companion, one
 * utterance to speak and perhaps wrong options to remove. `planIntervention` collects what is to
 * be said, first the target, then either the help of the first matching row of `ITEM_KIND_HELP` or
 * a note on removed options. These parts are then joined into one speech at one rate. Which
 * options go is left to chance, so two calls for the same item can differ.
 */
import { randomShuffle } from "@/content";
import type { TrainingLanguage } from "@/core";
import type { GEFItem, GEFModuleId, GEFOption } from "../types";
import { type AttemptTiming, isSpokenTask } from "./attemptTiming";
import { findTaskClaims } from "./feedbackClaims";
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
  applies: (asked: AttemptTiming) => boolean;
  companion: BilingualText;
  say: (item: GEFItem, lang: TrainingLanguage) => Utterance;
}

const WORD_ORDER_MODULES: readonly GEFModuleId[] = [
  "expression_sentence",
  "expression_structure",
  "expression_fill_blank",
];

const BUILD_SENTENCE: BilingualText = {
  mandarin: "看看这些词，想想怎么组成句子",
  cantonese: "睇下呢啲詞，諗下點樣組成句子",
};
/**
 * Has to stand above `ITEM_KIND_HELP`, which reads it while the module loads.
 */
const saySentenceHelp: ItemKindHelp["say"] = (_, lang) => ({ text: BUILD_SENTENCE[lang], rate: 0.8 });

/** The first row that applies holds. */
const ITEM_KIND_HELP: readonly ItemKindHelp[] = [
  {
    applies: ({ item }) => /->|→/.test(item.target.text),
    companion: { mandarin: "想想先做哪个", cantonese: "諗下先做邊個" },
    say: (_, lang) => ({
      text: { mandarin: "先想想第一步做什么", cantonese: "諗下第一步做咩" }[lang],
      rate: 0.8,
    }),
  },
  {
    // With its one button there is nothing to remove, so the instruction is read again, or the
    // stimulus where the instruction is empty.
    applies: ({ item, module }) => module === "listening_functional" && item.options?.length === 1,
    companion: { mandarin: "我再读一次指令", cantonese: "我再讀一次指令" },
    say: ({ instruction, stimulus }) => ({ text: instruction || stimulus.content, rate: 0.7 }),
  },
  {
    // One word is missing: there is no order.
    applies: (asked) => buildsSentence(asked) && asked.item.options?.filter(isRight).length === 1,
    companion: BUILD_SENTENCE,
    say: saySentenceHelp,
  },
  {
    // Must stay below the row for one missing word, which it would otherwise hide. The arrow
    // function matters too: `buildsSentence` is declared further down, and naming it here directly
    // would throw while the module loads.
    applies: (asked) => buildsSentence(asked),
    companion: { mandarin: "看看这些词，想想顺序", cantonese: "睇下呢啲詞，諗下順序" },
    say: saySentenceHelp,
  },
];

const isRight = ({ isCorrect }: GEFOption): boolean => isCorrect;

/** Once it is built, it is said. */
const buildsSentence = ({ module, taskType }: AttemptTiming): boolean =>
  WORD_ORDER_MODULES.includes(module) && !isSpokenTask(taskType);

export function planIntervention(asked: AttemptTiming): Intervention {
  const { item, lang, taskType } = asked;
  const utterances: Utterance[] = [];
  // The target is pushed first, so it is heard before any other help.
  if (isSpokenTask(taskType) || taskType === "reading") {
    utterances.push({ text: item.target.text, rate: 0.6 });
  }

  const kindHelp = ITEM_KIND_HELP.find(({ applies }) => applies(asked));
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
  // Reading counts as helped even without wrong options, because the target has been spoken. Where
  // a row of `ITEM_KIND_HELP` applies, its own companion text is used and the stage has no effect.
  const stage = isHelped ? "therapist_intervention" : "gentle_prompt";

  // Blank texts are dropped before joining, or the speech would hold stray "。" and their rates
  // would count.
  const spoken = utterances.filter(({ text }) => text.trim());
  // The slowest part sets the rate for all: a target at 0.6 and a note at 0.8 are spoken at 0.6.
  // With nothing to say the rate is 1.
  return {
    companionText:
      kindHelp?.companion[lang] ??
      pickCompanionPhrase(lang, stage, taskType, item.hints, findTaskClaims(asked)),
    speech: spoken.map(({ text }) => text).join("。"),
    rate: Math.min(1, ...spoken.map(({ rate }) => rate)),
    ...(eliminatedOptionIds && { eliminatedOptionIds }),
    showsAllHints: !!kindHelp || !!eliminatedOptionIds,
  };
}

/** Half of the wrong options, at least one; nothing for an item without wrong options. */
function pickOptionsToEliminate({ options = [] }: GEFItem): string[] | undefined {
  const wrong = options.filter((option) => !isRight(option));
  if (!wrong.length) return undefined;
  // Shuffled first, so that the position of an option doesn't decide whether it goes. Of three
  // wrong options two are removed; a single one is removed as well, which leaves only right ones.
  return randomShuffle(wrong)
    .slice(0, Math.ceil(wrong.length / 2))
    .map((option) => option.id);
}
