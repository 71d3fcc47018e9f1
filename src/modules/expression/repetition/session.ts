/*
 * Puts together what one run of repetition practice needs: the drawn texts, the time for each, the
 * welcome in the learner's language and the adapter that handles spoken answers. The items carry
 * only ids, so the adapter finds its way back to an entry through the bank.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { createSpokenWordAdapter, type TrainingSession } from "@/modules/shared";
import { buildRepetitionItems, getBankEntry, getRomanization, REPETITION_MODULE } from "./items";
import { REPETITION_LEVELS } from "./levels";
import type { RepetitionEntry } from "./repetition.bank";

const WELCOME = {
  mandarin: { title: "词语复述训练", instruction: "听词语或句子，跟着说一次。" },
  cantonese: { title: "詞語複述訓練", instruction: "聽詞語或句子，跟住講一次。" },
};

export function createRepetitionSession(
  entries: readonly RepetitionEntry[],
  level: Level,
  lang: TrainingLanguage,
  cloudItemIds?: readonly string[],
): TrainingSession {
  const { itemCount, timeLimit } = REPETITION_LEVELS[level];
  return {
    module: REPETITION_MODULE,
    items: buildRepetitionItems(entries, lang, level, itemCount, cloudItemIds),
    itemTimeoutMs: timeLimit * 1000,
    welcomeConfig: WELCOME[lang],
    adapter: createSpokenWordAdapter({
      taskType: "repetition",
      lang,
      levels: REPETITION_LEVELS,
      // Gives `undefined` for an approved entry, even if it has a romanization, so that only the
      // bank's own readings are used in judging.
      getRomanization: (itemId) => {
        const entry = getBankEntry(itemId);
        return entry && getRomanization(entry, lang);
      },
    }),
  };
}
