import type { TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";

/** A movement of mouth, tongue, jaw or face to imitate from its picture. */
export interface OralMotorExercise {
  id: number;
  name: string;
  nameHant: string;
  description: string;
  descriptionHant: string;
  /** Where its drawing lies on the asset host. */
  gifUrl: string;
  category: string;
  categoryHant: string;
  level: Level;
}

export const getExerciseTexts = (exercise: OralMotorExercise, language: TrainingLanguage) =>
  language === "cantonese"
    ? { name: exercise.nameHant, description: exercise.descriptionHant, category: exercise.categoryHant }
    : exercise;
