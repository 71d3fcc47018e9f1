/*
 * Opens a dialog whose effect reads the instruction once after a short wait and whose footer
 * button hands control to the caller. The automatic reading and the replay button go through the
 * same start of useOwnSpeech, so one speaking state serves both. Pressing start stops the speech
 * before onStart runs.
 */
import { Play } from "lucide-react";
import { useEffect, useRef } from "react";
import { type TrainingLanguage, useLanguage } from "@/core";
import { Button, Dialog } from "@/core/ui";
import { SpeakButton } from "./SpeakButton";
import { useOwnSpeech } from "./useOwnSpeech";

const RATE = 0.85;
const READING_DELAY_MS = 400;

type TrainingWelcomeModalProps = {
  title: string;
  instruction: string;
  isCantonese: boolean;
  language: TrainingLanguage;
  autoSpeak?: boolean;
  onStart: () => void;
};

/** Names the training, reads its instruction aloud and waits for the learner to start. */
export function TrainingWelcomeModal(props: TrainingWelcomeModalProps) {
  const { title, instruction, isCantonese, language, autoSpeak = true, onStart } = props;
  const { strings } = useLanguage();
  const lang = language === "cantonese" || isCantonese ? "zh-HK" : "zh-CN";
  const { speaking, start, stop } = useOwnSpeech();
  // Language and instruction last read by the effect. A new language or text gives another key and
  // is read again; the replay button neither checks nor sets it.
  const readKey = useRef("");

  useEffect(() => {
    const key = `${lang}:${instruction}`;
    if (!autoSpeak || !instruction || key === readKey.current) return;
    const due = performance.now() + READING_DELAY_MS;
    const wait = () => {
      if (performance.now() < due) {
        frame = requestAnimationFrame(wait);
        return;
      }
      // Set only when the reading begins, so that a wait cancelled by the cleanup doesn't count as
      // read.
      readKey.current = key;
      start(instruction, lang, RATE);
    };
    let frame = requestAnimationFrame(wait);
    // Each waiting frame overwrites the variable, so this cancels the one still pending.
    return () => cancelAnimationFrame(frame);
  }, [autoSpeak, instruction, lang, start]);

  return (
    <Dialog
      welcome
      title={title}
      footer={
        <Button
          wide
          icon={Play}
          onClick={() => {
            stop();
            onStart();
          }}
        >
          {strings.startTraining}
        </Button>
      }
    >
      <div className="flex flex-wrap items-start gap-4">
        <SpeakButton
          text={instruction}
          label={strings.replayInstruction}
          isSpeaking={speaking}
          onClick={() => instruction && start(instruction, lang, RATE)}
        />
        <p lang={lang} className="min-w-0 grow basis-48 pt-2.5 text-lead enlarged:leading-snug">
          {instruction}
        </p>
      </div>
    </Dialog>
  );
}
