import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { createSpeechEvaluator } from "@/engine";
import { withoutPunctuation } from "@/language";
import { judgeSpokenItem, type TrainingSession } from "@/modules/shared";
import { recognizeSpeech } from "@/speech";
import { createSoundAdapter } from "../soundAdapter";
import { buildTongueTwisterItems } from "./items";

const WELCOME = {
  mandarin: { title: "绕口令训练", instruction: "跟着朗读绕口令，锻炼口腔灵活性。" },
  cantonese: { title: "繞口令訓練", instruction: "跟住朗讀繞口令，鍛煉口腔靈活性。" },
};

/** Nobody says commas, and each recognizer sets its own: with them, a perfect reading could count as a wrong one. */
const judgeWords = createSpeechEvaluator({
  recognizeSpeech: async (...request) => {
    const recognition = await recognizeSpeech(...request);
    return { ...recognition, text: withoutPunctuation(recognition.text) };
  },
});

export function createTongueTwisterSession(
  level: Level,
  lang: TrainingLanguage,
  cloudItemIds?: readonly string[],
): TrainingSession {
  return {
    module: "articulation",
    items: buildTongueTwisterItems(level, lang, cloudItemIds),
    itemTimeoutMs: 0,
    welcomeConfig: WELCOME[lang],
    adapter: createSoundAdapter(async (item, input, context) => {
      const target = withoutPunctuation(item.target.text);
      const result = await judgeSpokenItem(item, input, context, {
        lang,
        target,
        trustsPronunciation: true,
        judge: judgeWords,
      });
      return { ...result, target: item.target.text };
    }),
  };
}
