import { useMemo, useState } from "react";
import {
  getLevelKey,
  setAdaptiveLevel,
  type TrainingId,
  type TrainingLanguage,
  type TrainingOwner,
} from "@/core";
import type { Level } from "@/core/ui";
import type { CloudSession } from "@/engine";
import { openTraining, startRound, toLevel } from "./trainingRun";
import { useTrainingOwner } from "./useTrainingOwner";

export interface TrainingRunControls {
  training: TrainingId;
  level: Level;
  /** False for a training without levels: it stays at the first and shows none. */
  hasLevels: boolean;
  language: TrainingLanguage;
  isCantonese: boolean;
  /** 0 for the first session since the page was opened. */
  round: number;
  /** Changes with every new session, which has items and a runner of its own. */
  sessionKey: string;
  /** In whose history the session goes; null for a guest. */
  owner: TrainingOwner | null;
  /** Missing where the guide has set the level. */
  chooseLevel?: (level: Level) => void;
  /** The running session keeps its level; the next one, and the next visit, start at the new one. */
  reachLevel: (level: number) => void;
  practiseAgain: () => void;
}

/**
 * The level is remembered from visit to visit, for both languages as one. Some trainings begin each visit at the first,
 * others have no levels at all.
 */
export function useTrainingRun(
  training: TrainingId,
  cloudSession?: CloudSession,
  levels: "remembered" | "of_visit" | "none" = "remembered",
): TrainingRunControls {
  const levelKey = levels === "remembered" ? getLevelKey(training) : undefined;
  const hasLevels = levels !== "none";
  const [run, setRun] = useState(() => openTraining(levelKey));
  const level = cloudSession ? toLevel(cloudSession.level) : run.level;
  const language = cloudSession?.lang ?? run.language;
  const { itemIds, randomSeed } = cloudSession ?? {};
  const sessionKey = JSON.stringify([run.round, level, language, itemIds, randomSeed]);
  const owner = useTrainingOwner(sessionKey);
  return {
    training,
    level,
    hasLevels,
    language,
    isCantonese: language === "cantonese",
    round: run.round,
    sessionKey,
    owner,
    chooseLevel:
      cloudSession || !hasLevels ? undefined : (chosen) => setRun((current) => startRound(current, chosen)),
    reachLevel: (reached) => {
      if (!hasLevels) return;
      const nextLevel = toLevel(reached);
      if (levelKey !== undefined) setAdaptiveLevel(levelKey, nextLevel, owner);
      setRun((current) => ({ ...current, nextLevel }));
    },
    practiseAgain: () => setRun((current) => startRound(current)),
  };
}

/** Builds what a session is made of, once for each: what arrives meanwhile joins the next one. */
export function useSession<Session>({ sessionKey }: TrainingRunControls, build: () => Session): Session {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key changes with all that a session depends on
  return useMemo(build, [sessionKey]);
}
