/*
 * Collects the exercises a learner looks at in a ref, so that adding one causes no render. Every
 * view hands a draft record to `running.keep`; the leave callback hands the last one to
 * `running.save` and empties the ref. Start and end of the session are logged by an effect with
 * the same session id.
 */
import { useEffect, useRef, useState } from "react";
import {
  beginTraining,
  getTrainingName,
  readPracticeClock,
  type TrainingLanguage,
  type TrainingRecordInput,
} from "@/core";
import type { Level } from "@/core/ui";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { useOnLeave, useTrainingOwner } from "@/modules/shared";
import { getExerciseTexts, type OralMotorExercise } from "./types";

const LOGGED = { module: "oral_motor_exercise", mode: "C" };
const DONE = { totalScore: 100, accuracy: 100, fluency: 0, completeness: 100 };

/** Keeps which exercises the learner looks at, and puts them into the history once the gallery is left. */
export function useGalleryVisit(level: Level, language: TrainingLanguage) {
  const [sessionId] = useState(createGEFSessionId);
  const owner = useTrainingOwner(sessionId);
  const [running] = useState(beginTraining);
  // A set of the exercise objects themselves: looking at the same object again adds no second
  // item, and the record lists them in the order of their first view.
  const visit = useRef({ openedAt: readPracticeClock(), viewed: new Set<OralMotorExercise>() });

  useEffect(() => {
    logGEFEvent(sessionId, "session_start", LOGGED);
    return () => void logGEFEvent(sessionId, "session_end", LOGGED);
  }, [sessionId]);

  // Reads the ref at the moment of the call, so each draft covers everything up to now. 90,400 ms
  // since opening become 90 seconds.
  const buildRecord = (): TrainingRecordInput => {
    const { openedAt, viewed } = visit.current;
    return {
      module: getTrainingName("SPEECH_ORAL_MOTOR", language),
      ...DONE,
      difficultyLevel: level,
      durationSeconds: Math.round((readPracticeClock() - openedAt) / 1000),
      items: [...viewed].map((exercise) => ({
        word: getExerciseTexts(exercise, language).name,
        pinyin: "",
        score: 100,
      })),
      sessionId,
    };
  };

  useOnLeave(() => {
    if (visit.current.viewed.size === 0) return;
    running.save(buildRecord(), owner);
    // Starts a new count, so that another leave without a view in between stops at the size check
    // instead of saving the same exercises twice.
    visit.current = { openedAt: readPracticeClock(), viewed: new Set() };
  });

  return {
    view(exercise: OralMotorExercise): void {
      visit.current.viewed.add(exercise);
      running.keep({ record: buildRecord() }, owner);
    },
  };
}
