import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { buildGEFSpeechItem, type GEFItem } from "@/engine";
import { createDraw, drawItemIds } from "@/modules/shared";
import { TONGUE_TWISTERS } from "./twisters.bank";

const SESSION_SIZE = 5;

const HINTS = {
  mandarin: { category: "绕口令朗读", feature: "慢慢说，一段一段地读" },
  cantonese: { category: "繞口令朗讀", feature: "慢慢講，一段一段噉讀" },
};

const listOfLevel = (level: Level) => TONGUE_TWISTERS.filter((twister) => twister.level === level);

/** `cloudItemIds`: the tongue twisters that a guide has chosen, in their order. */
export const buildTongueTwisterItems = (
  level: Level,
  lang: TrainingLanguage,
  cloudItemIds?: readonly string[],
): GEFItem[] =>
  createDraw(cloudItemIds)
    .pick(listOfLevel(level), SESSION_SIZE)
    .map(({ id, text }, place) =>
      buildGEFSpeechItem({
        id: `twister_${id}_${place}`,
        module: "articulation",
        difficulty: level,
        stimulusType: "text",
        stimulusContent: text,
        targetText: text,
        acceptableVariants: [text],
        hints: { ...HINTS[lang], firstSound: text[0] },
        instruction: `L${level}`,
      }),
    );

/** A guide's choice for a cloud room: new ones at every call, the same in both languages. */
export const pickTongueTwisterItemIds = (level: Level, _lang?: TrainingLanguage): string[] =>
  drawItemIds(listOfLevel(level), SESSION_SIZE);
