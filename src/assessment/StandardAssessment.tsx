/*
 * Leads through introduction, items and result as the session's phase says. The session owns the
 * state; the page subscribes to it, tells it when the document is hidden or shown, and closes it
 * on leaving. Each new step also moves the focus and scrolls back to the top.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { preloadService } from "@/content";
import { askBeforeLeaving, getLanguagePreference } from "@/core";
import { useFocusOnward } from "@/core/ui";
import { TrainingHeader } from "@/engine";
import { AssessmentIntro } from "./standard/AssessmentIntro";
import { AssessmentItem } from "./standard/AssessmentItem";
import { FinishedAssessment } from "./standard/FinishedAssessment";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./standard/protocol.bank";
import { type AssessmentState, createAssessmentSession, isAtStake } from "./standard/session";
import { ASSESSMENT_SUBTEST_LABELS } from "./standard/subtestLabels";
import { ASSESSMENT_TEXTS } from "./standard/texts";

/**
 * One flat list over all items; an item without options contributes its stimulus entry alone.
 */
const PICTURES = ASSESSMENT_PROTOCOL_ITEMS.flatMap(({ stimulusImageUrl, options = [] }) => [
  stimulusImageUrl,
  ...options.map(({ imageUrl }) => imageUrl),
]);

function getTitle({ phase, index }: AssessmentState, isCantonese: boolean): string {
  const texts = ASSESSMENT_TEXTS[isCantonese ? "cantonese" : "mandarin"];
  if (phase !== "testing") return phase === "intro" ? texts.title : texts.completed;
  const { subtest, order } = ASSESSMENT_PROTOCOL_ITEMS[index]!;
  // `index` runs through the whole protocol, but the title counts within a subtest: an item of
  // order 3 among eight of its subtest shows (3/8).
  const count = ASSESSMENT_PROTOCOL_ITEMS.filter((item) => item.subtest === subtest).length;
  return `${ASSESSMENT_SUBTEST_LABELS[subtest][isCantonese ? 1 : 0]} (${order}/${count})`;
}

/** The standard assessment, from its introduction to the report: the same items for everybody, one answer each. */
export default function StandardAssessment({ onBack }: { onBack: () => void }) {
  // Read once, so that session, title and items keep one language even if the preference changes
  // midway.
  const [language] = useState(() => getLanguagePreference().trainingLanguage);
  const [session] = useState(() => createAssessmentSession(language));
  // React compares snapshots by identity, so `getState` must return the same object until
  // something has changed.
  const state = useSyncExternalStore(session.subscribe, session.getState);
  const { phase, index, attempt, result } = state;
  const isCantonese = language === "cantonese";
  useEffect(() => session.close, [session]);
  useEffect(() => {
    const look = () => session.setHidden(document.hidden);
    document.addEventListener("visibilitychange", look);
    return () => document.removeEventListener("visibilitychange", look);
  }, [session]);
  const mustAsk = isAtStake(state);
  // The question before leaving is in place only while something is at stake; the effect's cleanup
  // withdraws it as soon as that ends.
  useEffect(() => (mustAsk ? askBeforeLeaving(session.confirmLeaving) : undefined), [session, mustAsk]);
  // A lost connection then takes no picture away, and none loads while its time runs.
  useEffect(() => preloadService.preloadImages(PICTURES), []);

  // Names one showing of one item. A second attempt turns testing:4:1 into testing:4:2, and as the
  // key of `AssessmentItem` that mounts it anew, so nothing of the first attempt lingers in its
  // local state.
  const visit = `${phase}:${index}:${attempt}`;
  const top = useFocusOnward(visit, "top");
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever comes next is read from its beginning
  useEffect(() => {
    top.current?.scrollIntoView({ block: "start" });
  }, [visit]);

  return (
    <div ref={top} tabIndex={-1} className="flex min-h-full flex-col outline-none">
      <div className="print:hidden">
        <TrainingHeader title={getTitle(state, isCantonese)} onBack={onBack} language={language} />
      </div>
      {phase === "intro" && <AssessmentIntro session={session} language={language} />}
      {phase === "testing" && <AssessmentItem key={visit} {...{ session, state, language }} />}
      {result && <FinishedAssessment {...{ result, isCantonese, onBack }} />}
    </div>
  );
}
