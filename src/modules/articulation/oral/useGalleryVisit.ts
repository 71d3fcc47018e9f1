import { useEffect, useRef, useState } from "react";
import { getTrainingName, saveRecord, type TrainingLanguage } from "@/core";
import type { Level } from "@/core/ui";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { useOnLeave } from "@/modules/shared";
import type { OralMotorExercise } from "./types";

const LOGGED = { module: "oral_motor_exercise", mode: "C" };
const DONE = { totalScore: 100, accuracy: 100, fluency: 100, completeness: 100 };

/** Keeps which exercises the learner looks at, and puts them into the history once the gallery is left. */
export function useGalleryVisit(level: Level, language: TrainingLanguage) {
  const [sessionId] = useState(createGEFSessionId);
  const visit = useRef({ openedAt: Date.now(), viewed: new Set<OralMotorExercise>() });

  useEffect(() => {
    logGEFEvent(sessionId, "session_start", LOGGED);
    return () => void logGEFEvent(sessionId, "session_end", LOGGED);
  }, [sessionId]);

  useOnLeave(() => {
    const { openedAt, viewed } = visit.current;
    if (viewed.size === 0) return;
    visit.current = { openedAt: Date.now(), viewed: new Set() };
    saveRecord({
      module: getTrainingName("SPEECH_ORAL_MOTOR", language),
      ...DONE,
      difficultyLevel: level,
      durationSeconds: Math.round((Date.now() - openedAt) / 1000),
      items: [...viewed].map(({ name, nameHant }) => ({
        word: language === "cantonese" ? nameHant : name,
        pinyin: "",
        score: 100,
      })),
      sessionId,
    }).catch((error) => console.error("[OralMotorExercises] Saving the visit failed:", error));
  });

  return { view: (exercise: OralMotorExercise) => void visit.current.viewed.add(exercise) };
}
