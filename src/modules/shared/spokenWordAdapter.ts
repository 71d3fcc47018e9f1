import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { GEFAdapter } from "@/engine";
import { judgeSpokenItem } from "./judgeSpokenItem";

interface SpokenWords {
  taskType: "speech" | "repetition";
  lang: TrainingLanguage;
  /** `timeLimit`: seconds for one item; 0: as long as it takes. */
  levels: Readonly<Record<Level, { timeLimit: number }>>;
  getRomanization: (itemId: string) => string | undefined;
}

/** For items that each ask for one text to be said. Whoever finds no words in time gets a hint. */
export const createSpokenWordAdapter = (words: SpokenWords): GEFAdapter => ({
  taskType: words.taskType,
  timing: {
    getTimeoutMs: (_item, level) => (words.levels[level as Level]?.timeLimit ?? 0) * 1000,
    onTimeout: () => "hint_escalate",
    ambientMode: "breathing_glow",
  },
  evaluation: {
    evaluate: (item, input, context) =>
      judgeSpokenItem(item, input, context, {
        lang: words.lang,
        romanization: words.getRomanization(item.id),
        hasModel: words.taskType === "repetition",
      }),
  },
});
