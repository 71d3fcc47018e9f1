import type { TrainingLanguage } from "@/core";
import { judgeSpokenItem } from "@/modules/shared";
import { withTone } from "../anotherTone";
import type { SoundJudge } from "../soundAdapter";

/** In another tone a character is said wrong, and the learner reads what the right one does. */
export const createToneJudge =
  (lang: TrainingLanguage, judge = judgeSpokenItem): SoundJudge =>
  async (item, input, context) => {
    const result = await judge(item, input, context, {
      lang,
      romanization: item.instruction,
      trustsPronunciation: true,
      hasModel: true,
    });
    return withTone(result, lang, item.hints.feature);
  };
