import { Check, Volume2 } from "lucide-react";
import { useSyncExternalStore } from "react";
import { type TrainingLanguage, useLanguage } from "@/core";
import { Button, classes } from "@/core/ui";
import type { MusicSound } from "../sound/musicSound";
import { MITDock } from "./MITDock";
import { PhraseTiles } from "./PhraseTiles";
import type { MITPhrase } from "./phrases.bank";
import { MIT_PROTOCOLS } from "./protocol";
import { RhythmAnimation } from "./RhythmAnimation";
import { getMITText, type MITSession, type MITState } from "./session";

type MITStepScreenProps = {
  session: MITSession;
  state: MITState;
  phrase: MITPhrase;
  language: TrainingLanguage;
  sound: MusicSound;
  bpm: number;
};

/** One step of a phrase: the melody to hear and to see, and the place to sing it. */
export function MITStepScreen({ session, state, phrase, language, sound, bpm }: MITStepScreenProps) {
  const { strings } = useLanguage();
  const { isDemoPlaying, syllable } = useSyncExternalStore(sound.subscribe, sound.getState);
  const { phase } = state.recording;
  const step = MIT_PROTOCOLS[state.stepIndex]!;
  const isRecording = phase === "recording";
  return (
    <>
      <div className="mx-auto flex w-full max-w-6xl items-start gap-8 px-4 pt-4 md:px-6">
        <div className="grid min-w-0 flex-1 justify-items-center gap-x-6 gap-y-3 sideways:grid-cols-2 sideways:items-center">
          {phrase.level !== "L5" && step.action !== "ANSWER" && (
            <figure className="w-full max-w-2xl text-center text-muted">
              <RhythmAnimation
                // A new one starts together with the first note.
                key={syllable === null ? `${isDemoPlaying} ${isRecording}` : "melody"}
                animationId={phrase.animationId}
                isPlaying={isDemoPlaying || isRecording}
                tempo={bpm / 30}
                className="sideways:h-36"
              />
              <figcaption lang="zh-CN" className="mt-1">
                律动引导
              </figcaption>
            </figure>
          )}
          <div className="grid justify-items-center gap-3">
            <PhraseTiles text={getMITText(phrase, language)} sounding={syllable} />
            <p lang="zh-CN" className="text-center text-lead">
              {step.description}
            </p>
            <Button
              look="quiet"
              icon={Volume2}
              busy={isDemoPlaying}
              disabled={phase === "opening"}
              onClick={session.playMITStepDemo}
            >
              {isDemoPlaying ? strings.demoPlaying : strings.listenDemo}
            </Button>
          </div>
        </div>
        <StepList current={state.stepIndex} title={strings.thisLineSteps} />
      </div>
      <MITDock {...{ session, state, isDemoPlaying }} isCantonese={language === "cantonese"} />
    </>
  );
}

function StepList({ current, title }: { current: number; title: string }) {
  return (
    <aside className="hidden w-72 shrink-0 rounded-card bg-white p-5 shadow-card lg:block">
      <h2 className="text-lead">{title}</h2>
      <ol lang="zh-CN" className="mt-3 grid gap-2">
        {MIT_PROTOCOLS.map(({ name }, place) => (
          <li
            key={name}
            aria-current={place === current ? "step" : undefined}
            className={classes(
              "flex min-h-touch items-center gap-2 rounded-control px-3.5 leading-snug",
              place < current && "bg-correct-soft text-correct",
              place === current && "bg-tint-indigo font-bold text-deep-indigo",
              place > current && "text-muted",
            )}
          >
            <span className="flex-1">{name}</span>
            {place < current && <Check aria-hidden className="size-6 shrink-0 stroke-3" />}
          </li>
        ))}
      </ol>
    </aside>
  );
}
