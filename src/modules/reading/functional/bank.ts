import type { Question } from "@/content";
import type { TrainingLanguage } from "@/core";
import { drawItemIds } from "@/modules/shared";
import { FUNCTIONAL_READING_SESSION_SIZE } from "./levels";
import { FUNCTIONAL_READING_MATERIALS as MATERIALS } from "./materials";
import type { FunctionalReadingEntry, FunctionalReadingMaterial } from "./types";

/** By the number in the bank, so a repeated text has a picture of its own or none. */
export const FUNCTIONAL_READING_IMAGES: Readonly<Record<number, string>> = {
  1: "/images/sign_exit.jpg",
  2: "/images/sign_entrance.jpg",
  5: "/images/notice_textmsg.jpg",
  9: "/images/sign_nosmoking.jpg",
  10: "/images/sign_restroom.jpg",
  14: "/images/sign_caution.jpg",
  18: "/images/label_price.jpg",
  23: "/images/label_menu.jpg",
  25: "/images/label_foodpackage.jpg",
  26: "/images/sign_elevator.jpg",
  28: "/images/notice_express.jpg",
  29: "/images/label_receipt.jpg",
  30: "/images/doc_manual.jpg",
  38: "/images/doc_expressslip.jpg",
  49: "/images/notice_community.jpg",
  51: "/images/label_busschedule.jpg",
  52: "/images/doc_letter.jpg",
  54: "/images/notice_weather.jpg",
  67: "/images/doc_bankstatement.jpg",
  68: "/images/doc_utilitybill.jpg",
  69: "/images/doc_govnotice.jpg",
  70: "/images/doc_newsarticle.jpg",
  75: "/images/notice_appointment.jpg",
  77: "/images/doc_recipe.jpg",
  89: "/images/doc_insuranceform.jpg",
  90: "/images/doc_rentalcontract.jpg",
  91: "/images/doc_trainticket.jpg",
};

/** 108 numbered texts, level by level. */
export const FUNCTIONAL_READING_BANK: readonly FunctionalReadingEntry[] = [
  ...expandFunctionalReadingLevel(MATERIALS[1], 22, 1),
  ...expandFunctionalReadingLevel(MATERIALS[2], 22, 23),
  ...expandFunctionalReadingLevel(MATERIALS[3], 22, 45),
  ...expandFunctionalReadingLevel(MATERIALS[4], 22, 67),
  ...expandFunctionalReadingLevel(MATERIALS[5], 20, 89),
];

/** Starts again from the first text until the level is full. */
function expandFunctionalReadingLevel(
  materials: readonly FunctionalReadingMaterial[],
  count: number,
  firstId: number,
): FunctionalReadingEntry[] {
  return Array.from({ length: count }, (_, place) =>
    expandFunctionalReadingMaterial(
      materials[place % materials.length]!,
      firstId + place,
      Math.floor(place / materials.length),
    ),
  );
}

/** A repeated text can be told from the first one by its serial line. */
function expandFunctionalReadingMaterial(
  base: FunctionalReadingMaterial,
  id: number,
  repeat: number,
): FunctionalReadingEntry {
  const image = FUNCTIONAL_READING_IMAGES[id];
  const entry = { ...base, id, ...(image && { image }) };
  if (repeat === 0) return entry;
  const serial = String(id).padStart(3, "0");
  return {
    ...entry,
    material: `${base.material}\n编号：${serial}`,
    materialHant: `${base.materialHant}\n編號：${serial}`,
  };
}

export const readQuestion = (entry: FunctionalReadingEntry): Question => ({
  prompt: entry.question,
  answer: entry.correctAnswer,
  options: entry.options,
});

/** What a guide's device chooses for the next group of a cloud room, the same in both languages. */
export const pickFunctionalReadingItemIds = (level: number, _lang?: TrainingLanguage): string[] =>
  drawItemIds(
    FUNCTIONAL_READING_BANK.filter((entry) => entry.level === level),
    FUNCTIONAL_READING_SESSION_SIZE,
    readQuestion,
  );
