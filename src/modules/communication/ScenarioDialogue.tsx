/*
 * Runs the page for a spoken role play, from the welcome through the talk to its outcome. The
 * session object holds the state and does the work; the page subscribes to it, draws what it
 * reports and hands its methods to the controls. The outcome's step decides between the talk and
 * the result, and two dialogs for failures can lie over either. If the service for texts is
 * missing, a card says so in place of the whole dialogue.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { getLanguagePreference } from "@/core";
import { Button, classes, Dialog, useFocusOnward } from "@/core/ui";
import { TrainingHeader, TrainingWelcomeModal, useServices, WithoutTextsCard } from "@/engine";
import { MicrophoneFailure, type TrainingPageProps } from "@/modules/shared";
import {
  createDialogueSession,
  DIALOGUE_TEXTS,
  DialogueControls,
  getScene,
  ScenarioOutcome,
  SceneBar,
  Transcript,
} from "./dialogue";

/** Role play: three minutes with an AI partner in a scene from daily life. */
export default function ScenarioDialogue({ onBack }: Pick<TrainingPageProps, "onBack">) {
  // Fixed for the visit, because the session below is made for this one language.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  // The initializer runs once per mount, so that renders share one session and its messages.
  // Calling `createDialogueSession` directly would make a new one each time.
  const [session] = useState(() => createDialogueSession(language));
  // Both functions are passed without their object, so they must work without `this`. `getState`
  // has to return the same object until something changes, or React would render again and again.
  const state = useSyncExternalStore(session.subscribe, session.getState);
  const [welcomed, setWelcomed] = useState(false);
  const texts = DIALOGUE_TEXTS[language];
  const isCantonese = language === "cantonese";
  const { isLive, outcome, startFailure, microphoneFailure } = state;
  const hasPartner = useServices().texts;

  // A talk that was too short stays on the talk's screen, so that the learner can go on from
  // there.
  const isTalk = outcome.step === "none" || outcome.step === "tooShort";
  // The steps "none" and "tooShort" share the key "talk": going from one to the other doesn't
  // count as a new stage, while a real outcome does.
  const stage = useFocusOnward(isTalk ? "talk" : outcome.step);
  // What `attach` returns is the cleanup that runs when the page is left.
  useEffect(() => session.attach(), [session]);

  // This return must stay below the hooks, since React needs the same ones in the same order at
  // every render.
  if (!hasPartner) {
    return (
      <div className="flex min-h-full flex-col">
        <TrainingHeader title={texts.title} onBack={onBack} language={language} instruction="" />
        <WithoutTextsCard
          what="dialogue"
          isCantonese={isCantonese}
          onBack={onBack}
          className="m-auto w-[calc(100%---spacing(8))] max-w-xl"
        />
      </div>
    );
  }
  // The two failures are tested differently: an empty `startFailure` opens nothing, while
  // `microphoneFailure` counts as soon as it isn't null, whatever kind of error it holds. Both
  // dialogs close through the session, as the failure is part of its state and not of the page's.
  return (
    <div className="relative flex h-full min-h-fit flex-col">
      <TrainingHeader
        startsClosed
        title={texts.title}
        onBack={onBack}
        language={language}
        instruction={texts.instruction}
      />
      <span
        title="GEF tracking active"
        className="absolute top-1.5 right-[calc(var(--corner,0px)+0.375rem)] size-2 rounded-full bg-teal/60"
      />
      <div ref={stage} tabIndex={-1} className="flex min-h-0 flex-1 flex-col outline-none">
        {isTalk ? (
          <div
            className={classes(
              "mx-auto flex min-h-0 w-full max-w-3xl flex-1 flex-col gap-2 px-4 pt-2 sideways:grid sideways:grid-cols-2",
              isLive ? "sideways:grid-rows-[auto_minmax(0,1fr)]" : "sideways:grid-rows-[minmax(0,1fr)_auto]",
            )}
          >
            <SceneBar {...{ state, language, texts }} onChoose={session.chooseScene} />
            <Transcript
              messages={state.messages}
              isPartnerAway={state.isPartnerAway}
              scene={getScene(state.sceneId, language)}
              texts={texts}
            />
            <DialogueControls {...{ session, state, texts }} />
          </div>
        ) : (
          <ScenarioOutcome {...{ session, outcome, language, texts }} />
        )}
      </div>
      {!welcomed && (
        <TrainingWelcomeModal
          title={texts.title}
          instruction={texts.welcome}
          isCantonese={isCantonese}
          language={language}
          onStart={() => setWelcomed(true)}
        />
      )}
      {startFailure && (
        <Dialog
          title={texts.notStarted}
          onClose={session.closeFailure}
          closeButton={false}
          footer={
            <Button wide onClick={session.closeFailure}>
              {texts.understood}
            </Button>
          }
        >
          <p lang="zh-CN">{startFailure}</p>
        </Dialog>
      )}
      {microphoneFailure !== null && (
        <MicrophoneFailure
          title={texts.notRecording}
          error={microphoneFailure}
          isCantonese={isCantonese}
          onClose={session.closeFailure}
        />
      )}
    </div>
  );
}
