/*
 * Runs the story page from loading a fable through reading it to the summary. The session holds
 * the state; the view subscribes to it, passes clicks on to its methods and picks the screen from
 * the step, the number of sentences and the available services. At most one card is open, because
 * the session keeps a single openId. Mounting loads the first story, and unmounting saves what
 * hasn't been saved yet.
 */
import { RefreshCw } from "lucide-react";
import { useEffect, useState, useSyncExternalStore } from "react";
import { getLanguagePreference } from "@/core";
import { AnswerDock, Button, StateCard, useFocusOnward } from "@/core/ui";
import { TrainingHeader, UNHEARD_SPEECH, useServices, WithoutTextsCard } from "@/engine";
import type { TrainingPageProps } from "@/modules/shared";
import { StorySentenceCard } from "./StorySentenceCard";
import { StorySummary } from "./StorySummary";
import { isScored } from "./sentences";
import { createStorySession } from "./session";
import { STORY_TEXTS } from "./texts";

/** A fable to read aloud, sentence by sentence. */
export default function StoryView({ onBack }: Pick<TrainingPageProps, "onBack">) {
  // Read once, when the page opens. Texts, session and records keep this language until the page
  // is left, even if the preference changes meanwhile.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  // The initializer keeps one session for all renders. Created in the render body, it would be a
  // new one each time, and the story would be lost.
  const [session] = useState(() => createStorySession(language));
  // getState returns the same object until an update replaces it, which useSyncExternalStore
  // relies on: a fresh object at every call would make it render without end.
  const state = useSyncExternalStore(session.subscribe, session.getState);
  // With no sentences, an empty failure means that a text came but held no sentence; the card then
  // falls back on noStory.
  const { step, sentences, failure, openId } = state;
  const texts = STORY_TEXTS[language];
  // Also true for an empty list, but it is read only where sentences exist: by the cards, and by
  // the dock, which needs at least one score.
  const isDone = sentences.every(isScored);
  const { speech, texts: hasStories } = useServices();

  // attach starts the first load and returns the function that saves and closes. The arrow must
  // pass that function on, or leaving the page would save nothing.
  useEffect(() => session.attach(), [session]);
  useEffect(() => {
    // React doesn't unmount when the browser leaves the page, so the cleanup above can't be
    // counted on. If both run, the second finds nothing unsaved.
    window.addEventListener("pagehide", session.saveScores);
    return () => window.removeEventListener("pagehide", session.saveScores);
  }, [session]);

  // One ref serves two ends: moving the focus when the step changes, and scrolling to the top of
  // the page in the effect below.
  const top = useFocusOnward(step, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever comes next is read from its beginning
  useEffect(() => {
    top.current?.scrollIntoView({ block: "start" });
  }, [step]);

  // Shown both while loading and above the sentences. In between it is only busy, so a second
  // story can't be asked for by the way.
  const changeButton = (
    <Button
      look="quiet"
      size="compact"
      icon={RefreshCw}
      busy={step === "loading"}
      onClick={session.loadStoryFable}
      className="justify-self-start"
    >
      {texts.change}
    </Button>
  );
  return (
    <div ref={top} tabIndex={-1} className="flex min-h-full flex-col outline-none">
      <TrainingHeader
        startsClosed
        title={texts.title}
        onBack={onBack}
        language={language}
        instruction={step === "finished" || !hasStories ? "" : texts.instruction}
      />
      {step === "finished" ? (
        <StorySummary {...{ state, language, onBack }} onAnother={session.loadStoryFable} />
      ) : (
        <div className="mx-auto grid w-full max-w-3xl gap-2.5 px-4 pt-3 pb-4 md:px-7 md:pt-5">
          {step === "loading" ? (
            <>
              {changeButton}
              <StateCard state="loading" title={texts.loading} />
            </>
          ) : sentences.length === 0 && !hasStories ? (
            <WithoutTextsCard what="stories" isCantonese={language === "cantonese"} onBack={onBack} />
          ) : sentences.length === 0 ? (
            <StateCard
              state="failed"
              title={failure || texts.noStory}
              action={
                <Button wide icon={RefreshCw} onClick={session.loadStoryFable}>
                  {texts.change}
                </Button>
              }
            />
          ) : (
            <>
              {changeButton}
              <p className="leading-snug text-muted">
                {texts.hint}
                {speech === "ready" ? texts.willScore : UNHEARD_SPEECH[speech][language]}
              </p>
              <ol className="grid gap-2.5">
                {sentences.map((sentence) => (
                  <StorySentenceCard
                    key={sentence.id}
                    sentence={sentence}
                    isOpen={sentence.id === openId}
                    language={language}
                    isStoryDone={isDone}
                    onToggle={() => session.toggleSentence(sentence.id)}
                    onScore={(recording) => session.scoreStorySentence(sentence.id, recording)}
                  />
                ))}
              </ol>
            </>
          )}
        </div>
      )}
      {step === "reading" && sentences.some(isScored) && (
        <AnswerDock className="md:px-7">
          <Button
            wide
            look={isDone ? "primary" : "quiet"}
            // What is being judged belongs to the story, too.
            busy={sentences.some(({ judging }) => judging === "running")}
            onClick={session.finishStory}
            className="max-w-178"
          >
            {texts.finish}
          </Button>
        </AnswerDock>
      )}
    </div>
  );
}
