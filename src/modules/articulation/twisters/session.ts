/*
 * Puts together the training session for the tongue twisters of one level. The language picks the
 * welcome text and the judge inside the adapter, while the level and a guide's chosen ids, if
 * there are any, decide the items.
 */
import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import type { TrainingSession } from "@/modules/shared";
import { createSoundAdapter, createSoundJudge } from "../soundAdapter";
import { buildTongueTwisterItems } from "./items";

const WELCOME = {
  mandarin: { title: "绕口令训练", instruction: "跟着朗读绕口令，锻炼口腔灵活性。" },
  cantonese: { title: "繞口令訓練", instruction: "跟住朗讀繞口令，鍛煉口腔靈活性。" },
};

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
    adapter: createSoundAdapter(createSoundJudge(lang)),
  };
}
