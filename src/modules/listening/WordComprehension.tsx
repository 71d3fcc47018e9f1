/*
 * Runs the training in which a heard word is matched to its picture. The session is built from the
 * run's level, language and round, and the pictures it shows are recorded afterwards unless it
 * belongs to a cloud room.
 */
import { useEffect } from "react";
import { getTrainingContent } from "@/content";
import { GuidedTraining, type TrainingPageProps, useSession, useTrainingRun } from "@/modules/shared";
import { buildWordComprehensionItems, exactSelectionAdapter, getWordLevel, isSceneLevel } from "./word/items";
import { recordShownImages } from "./word/recentImages";
import { WORD_TEXTS } from "./word/texts";
import { WordComprehensionAnswerView } from "./word/WordComprehensionAnswerView";

/** Hear a word, tap its picture; from level 4 on several words at once. */
export default function WordComprehension(page: TrainingPageProps) {
  const { cloudRoom, cloudSession } = page;
  const run = useTrainingRun("LISTENING_WORD", cloudSession);
  const { level, language, round } = run;
  const texts = WORD_TEXTS[language];
  // The round goes in as the restart count. Below the scene levels the spread of false adds
  // nothing, so the session then has no adapter key at all.
  const session = useSession(run, () => ({
    module: "listening_word" as const,
    items: buildWordComprehensionItems({
      level,
      lang: language,
      restart: round,
      entries: getTrainingContent("listening_word", level, language),
      cloudSession,
    }),
    itemTimeoutMs: getWordLevel(level).itemTimeoutMs,
    welcomeConfig: { title: texts.title, instruction: texts.welcome[level - 1] ?? "" },
    ...(isSceneLevel(level) && { adapter: exactSelectionAdapter }),
  }));
  const inRoom = !!(cloudRoom && cloudSession);
  // Recording is a side effect and so waits until after the render. It runs again only when the
  // session object or inRoom changes, so a session rebuilt at every render would be recorded each
  // time.
  useEffect(() => {
    if (!inRoom) recordShownImages(session.items);
  }, [session, inRoom]);

  return (
    <GuidedTraining
      page={page}
      run={run}
      session={session}
      title={texts.title}
      instruction={texts.instruction}
      renderAnswer={(props) => (
        <WordComprehensionAnswerView key={props.item.id} {...props} difficultyLevel={level} />
      )}
    />
  );
}
