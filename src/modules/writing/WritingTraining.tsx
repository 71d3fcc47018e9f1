/*
 * Holds a writing session for as long as the page is open and shows the screen that fits its
 * state: loading, exercise or results. The session lives outside React and is read through a
 * subscription; the children call its methods, and each change comes back down as a new state.
 * This component ties the session to the page, so it attaches it, saves when the page is hidden,
 * and passes on a change of training.
 */
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from "react";
import { getLanguagePreference } from "@/core";
import { StateCard, useFocusOnward } from "@/core/ui";
import { TrainingHeader, TrainingWelcomeModal } from "@/engine";
import type { TrainingPageProps } from "@/modules/shared";
import type { WritingMode } from "@/modules/shared/handwriting";
import type { WritingTrainingType } from "./banks";
import { getWritingName } from "./record";
import { createWritingSession } from "./session";
import { WRITING_SCREEN_TEXTS } from "./texts";
import { WritingExercise } from "./WritingExercise";
import { WritingResults } from "./WritingResults";

type WritingTrainingProps = Pick<TrainingPageProps, "onBack"> & {
  /** May change while the page is open: it then goes on with the other kind of writing. */
  initialType: WritingTrainingType;
};

/** Copying, dictation and free writing: one page for all three. */
export default function WritingTraining({ onBack, initialType }: WritingTrainingProps) {
  // Read once, so the session and all texts keep one language even if the preference changes
  // meanwhile.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  // Created once, with the type of the first render. Later types reach it through changeType
  // below.
  const [session] = useState(() => createWritingSession(initialType, language));
  const state = useSyncExternalStore(session.subscribe, session.getState);
  const [welcomed, setWelcomed] = useState(false);
  // Kept here and not in WritingExercise, whose key changes with each visit and would reset it.
  const [mode, setMode] = useState<WritingMode>("keyboard");
  const { type, level, step, visit, items } = state;
  const isCantonese = language === "cantonese";
  const texts = WRITING_SCREEN_TEXTS[language];

  // What attach returns becomes the effect's cleanup.
  useEffect(() => session.attach(), [session]);
  // Unmounting doesn't happen when a tab is closed or the browser goes to another page, so the
  // results are saved on this event as well.
  useEffect(() => {
    window.addEventListener("pagehide", session.saveResults);
    return () => window.removeEventListener("pagehide", session.saveResults);
  }, [session]);
  // A layout effect runs before the browser paints, so the former kind of writing doesn't flash up
  // when the training changes.
  useLayoutEffect(() => session.changeType(initialType), [session, initialType]);

  const top = useFocusOnward(visit, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever comes next is read from its beginning
  useEffect(() => {
    top.current?.scrollIntoView({ block: "start" });
  }, [visit]);

  // Empty items mean loading, and this is asked first, whatever the step. The visit as key gives
  // each exercise fresh local state, such as unread ink and the slow timer.
  return (
    <div ref={top} tabIndex={-1} className="flex min-h-full flex-col outline-none">
      <TrainingHeader
        title={getWritingName(type, language)}
        onBack={onBack}
        difficulty={level}
        onDifficultyChange={session.chooseLevel}
        language={language}
        instruction={step === "finished" ? "" : texts.instructions[type]}
      />
      {items.length === 0 ? (
        <StateCard state="loading" title={texts.loading} className="m-auto w-full max-w-xl" />
      ) : step === "finished" ? (
        <WritingResults {...{ state, language, onBack }} onAgain={session.practiseAgain} />
      ) : (
        <WritingExercise key={visit} {...{ session, state, language, mode }} onModeChange={setMode} />
      )}
      {!welcomed && (
        <TrainingWelcomeModal
          title={texts.welcomeTitle}
          instruction={texts.welcome}
          isCantonese={isCantonese}
          language={language}
          onStart={() => setWelcomed(true)}
        />
      )}
    </div>
  );
}
