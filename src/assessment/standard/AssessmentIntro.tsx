/*
 * Shows the start screen of an assessment: what it is about, its parts with their number of items,
 * and the button that starts it. The speech service's state decides how much is offered: with
 * "none" only the listening part is listed, and while it is "coming" there is no start button yet.
 * Speaking and starting are both left to the session.
 */
import { Ear, Image, type LucideIcon, MessageCircle, Play, Repeat2 } from "lucide-react";
import { useEffect } from "react";
import type { TrainingLanguage } from "@/core";
import { AnswerDock, Button, Card, Notice } from "@/core/ui";
import { SpeakButton, UNHEARD_SPEECH, useServices } from "@/engine";
import { ASSESSMENT_PROTOCOL_ITEMS } from "./protocol.bank";
import type { AssessmentSession } from "./session";
import { ASSESSMENT_SUBTEST_LABELS } from "./subtestLabels";
import { ASSESSMENT_TEXTS } from "./texts";
import { ASSESSMENT_SUBTEST_ORDER, type AssessmentSubtest } from "./types";

const INTRO_DELAY_MS = 1500;

/**
 * The Record type makes the compiler ask for an icon as soon as a subtest is added.
 */
const ICONS: Readonly<Record<AssessmentSubtest, LucideIcon>> = {
  naming: Image,
  repetition: Repeat2,
  comprehension: Ear,
  description: MessageCircle,
};

/** Once, by itself. Some browsers say nothing before the first touch, so that one brings it forward. */
function useSpokenIntroduction({ speakIntroduction }: AssessmentSession): void {
  // speakIntroduction has to stay the same function between renders. A new one ends this effect
  // and starts it afresh, and the introduction would be spoken again.
  useEffect(() => {
    // One signal stands for "spoken already" and for "screen left". Aborting it clears the timer
    // and takes both listeners off the document.
    const over = new AbortController();
    const speak = () => {
      if (over.signal.aborted) return;
      // Comes before speaking, so that the click which follows a touchstart finds no listener and
      // doesn't start the speech a second time.
      over.abort();
      speakIntroduction();
    };
    const timer = setTimeout(speak, INTRO_DELAY_MS);
    over.signal.addEventListener("abort", () => clearTimeout(timer));
    for (const event of ["touchstart", "click"]) {
      document.addEventListener(event, speak, { signal: over.signal });
    }
    return () => over.abort();
  }, [speakIntroduction]);
}

type AssessmentIntroProps = { session: AssessmentSession; language: TrainingLanguage };

/** What awaits the learner, before anything counts. */
export function AssessmentIntro({ session, language }: AssessmentIntroProps) {
  const texts = ASSESSMENT_TEXTS[language];
  const { speech } = useServices();
  const { overview } = speech === "none" ? texts.listeningOnly : texts;
  // Has to go by the same condition as the overview above, or the text and the list would tell of
  // different parts.
  const parts = speech === "none" ? (["comprehension"] as const) : ASSESSMENT_SUBTEST_ORDER;
  useSpokenIntroduction(session);
  // Any state but "ready" brings a notice. With "none" the start button stands below it, as the
  // listening part can still be done.
  return (
    <div className="mx-auto flex w-full max-w-3xl flex-1 flex-col pt-4">
      <Card className="mx-4 mb-4">
        <div className="flex items-center justify-between gap-3">
          <h2 className="text-prompt">{texts.introTitle}</h2>
          <SpeakButton
            text={texts.spokenIntro}
            label={texts.introReplay}
            onClick={session.speakIntroduction}
          />
        </div>
        <p className="mt-2">{overview}</p>
        <ul className="my-3 grid gap-2.5 sideways:grid-cols-2 md:grid-cols-2">
          {parts.map((subtest) => {
            const Icon = ICONS[subtest];
            const items = ASSESSMENT_PROTOCOL_ITEMS.filter((item) => item.subtest === subtest);
            return (
              <li key={subtest} className="flex items-center gap-3.5 rounded-control bg-paper p-3">
                <Icon aria-hidden className="size-8 shrink-0 text-brand" />
                <div className="min-w-0 leading-snug">
                  <strong>{ASSESSMENT_SUBTEST_LABELS[subtest][language === "cantonese" ? 1 : 0]}</strong>{" "}
                  {texts.count(items.length)}
                  <p className="text-muted">{texts.parts[subtest]}</p>
                </div>
              </li>
            );
          })}
        </ul>
        <Notice meaning="info" title={texts.noteTitle}>
          {texts.note}
        </Notice>
      </Card>
      <AnswerDock>
        {speech !== "ready" && (
          <Notice meaning="info" className="w-full max-w-xl">
            {UNHEARD_SPEECH[speech][language] + texts.unheard[speech]}
          </Notice>
        )}
        {speech !== "coming" && (
          <Button wide icon={Play} className="max-w-xl" onClick={session.start}>
            {texts.start}
          </Button>
        )}
      </AnswerDock>
    </div>
  );
}
