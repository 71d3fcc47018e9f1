/*
 * Shows a built sentence as correct, offers to read it out and takes the learner's own reading
 * through the dock. On mounting it registers the building as a first step, so that the spoken
 * answer comes second. The word bank and word order views render it in their own place once their
 * verdict is right.
 */
import { Check } from "lucide-react";
import { useEffect, useState } from "react";
import { getLocaleForTrainingLanguage } from "@/core";
import { Phrases } from "@/core/ui";
import type { GEFAwaitingInputProps } from "@/engine";
import { QuietSpeaker, SpokenAnswerDock } from "@/modules/shared";
import { withoutSpaces } from "./banks/rows";
import { SentencePanel } from "./SentenceParts";
import { SENTENCE_TEXTS } from "./texts";

type ReadAloudStepProps = { answer: GEFAwaitingInputProps; sentence: string };

/** The word that was pressed last is gone; whoever works by keyboard goes on from here. */
const takeFocus = (heading: HTMLElement | null) => heading?.focus();

/** The sentence is built; now the learner says it. */
export function ReadAloudStep({ answer, ...props }: ReadAloudStepProps) {
  const { lang, item, registerFirstStep } = answer;
  // The spaces only part the words for building: "她 把 衣服 晾起来" is shown, spoken and registered as
  // "她把衣服晾起来".
  const sentence = withoutSpaces(props.sentence);
  const texts = SENTENCE_TEXTS[lang];
  const [isRecording, setRecording] = useState(false);
  // Otherwise a day without services would keep nothing but the sentences that went wrong.
  useEffect(() => {
    // The value is the target with its spaces, whatever words were chosen to get here, and the
    // confidence is full because the building has already been judged right.
    const built = {
      type: "selection",
      value: item.target.text,
      confidence: 1,
      timestamp: Date.now(),
    } as const;
    // Recording renders this component again, but the step is registered anew only when one of the
    // dependencies changes.
    registerFirstStep(built, sentence);
  }, [registerFirstStep, item, sentence]);
  return (
    <>
      <SentencePanel>
        <p
          data-asked
          className="flex items-center gap-3 rounded-card border-3 border-correct-mark bg-correct-soft px-5 py-4 text-word font-bold low:py-2 low:text-prompt text-correct"
        >
          <Check aria-hidden className="size-9 shrink-0 stroke-3" />
          <span className="phrases">
            <Phrases text={sentence} />
          </span>
        </p>
        <QuietSpeaker
          isRecording={isRecording}
          text={sentence}
          lang={getLocaleForTrainingLanguage(lang)}
          rate={0.8}
          label={texts.listenFirst}
          caption={texts.listenFirst}
        />
        <h2 ref={takeFocus} tabIndex={-1} className="text-center text-prompt outline-none">
          {texts.readAloud}
        </h2>
      </SentencePanel>
      <SpokenAnswerDock answer={answer} logTag="[SentenceTraining]" onRecordingChange={setRecording} />
    </>
  );
}
