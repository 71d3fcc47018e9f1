/*
 * Lays out one step of the chosen phrase: a moving figure, the syllables as tiles, the
 * instruction, the button for the demo and the dock, with a list of all steps beside them on wide
 * screens. Two stores feed it: the session's state arrives as a prop, while the sound is
 * subscribed to here, because it tells which syllable is heard now. That syllable lights its tile
 * and also restarts the figure, so that both follow the same melody.
 */
import { Check, Volume2 } from "lucide-react";
import { useSyncExternalStore } from "react";
import { type TrainingLanguage, useLanguage } from "@/core";
import { Button, classes } from "@/core/ui";
import { useServices } from "@/engine";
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
  /**
   * Divided by 30 for the figure, whose motion takes 2 / tempo seconds: at 60 the tempo is 2 and a
   * motion lasts one second, exactly one beat.
   */
  bpm: number;
};

/** What is to be sung, and the button to hear it, should stay above the dock, which may hold a notice. */
const FIGURE = {
  alone: {
    short: "h-[clamp(5.5rem,100dvh_-_41rem,12rem)]",
    long: "h-[clamp(5.5rem,100dvh_-_45rem,12rem)]",
  },
  withNotice: {
    short: "h-[clamp(5.5rem,100dvh_-_44.5rem,12rem)]",
    long: "h-[clamp(5.5rem,100dvh_-_48.5rem,12rem)]",
  },
};

/** One step of a phrase: the melody to hear and to see, and the place to sing it. */
export function MITStepScreen({ session, state, phrase, language, sound, bpm }: MITStepScreenProps) {
  const { strings } = useLanguage();
  // syllable is null while no note sounds. With the first note the figure's key turns into
  // "melody", which mounts it anew and starts its motion at that moment; the notes after it keep
  // the key, so the motion runs on.
  const { isDemoPlaying, syllable } = useSyncExternalStore(sound.subscribe, sound.getState);
  const { phase } = state.recording;
  // stepIndex has to stay within the protocol, 0 to 4; the assertion hides an undefined step from
  // the type checker.
  const step = MIT_PROTOCOLS[state.stepIndex]!;
  const isRecording = phase === "recording";
  const text = getMITText(phrase, language);
  // L5 phrases, of twelve characters or more, need the room for their tiles, and the answer is
  // given without a beat to follow. Without the figure, the classes that place the button beside
  // it are dropped as well.
  const moves = phrase.level !== "L5" && step.action !== "ANSWER";
  const { speech } = useServices();
  // A notice takes 3.5rem from the figure, and a text of eight characters or more another 4rem. On
  // a screen 52rem high a short text gets 11rem alone and 7.5rem with a notice; a long one gets
  // 7rem, or with a notice the least height of 5.5rem.
  const room = FIGURE[speech === "ready" ? "alone" : "withNotice"];
  return (
    <div className="mx-auto flex w-full max-w-6xl flex-1 gap-8 md:px-6">
      <div className="flex min-w-0 flex-1 flex-col">
        <div
          className={classes(
            "grid justify-items-center gap-x-6 gap-y-3 px-4 pt-4 enlarged:pt-2 sideways:gap-y-1 sideways:pt-2",
            // The button to hear it stands beside the figure.
            moves && "low:grid-cols-[1fr_auto] low:items-center sideways:grid-cols-2",
          )}
        >
          {moves && (
            <figure className="w-full max-w-2xl text-center text-muted low:col-start-1 low:row-start-1 enlarged:hidden">
              <RhythmAnimation
                // A new one starts together with the first note.
                key={syllable === null ? `${isDemoPlaying} ${isRecording}` : "melody"}
                animationId={phrase.animationId}
                isPlaying={isDemoPlaying || isRecording}
                tempo={bpm / 30}
                className={classes(room[text.length < 8 ? "short" : "long"], "sideways:h-26")}
              />
              <figcaption lang="zh-CN" className="mt-1 low:hidden">
                律动引导
              </figcaption>
            </figure>
          )}
          <div data-asked className={moves ? "low:col-span-full sideways:col-span-1" : undefined}>
            <PhraseTiles text={text} sounding={syllable} />
          </div>
          <p
            lang="zh-CN"
            className={classes(
              "text-center text-balance text-lead low:text-base low:leading-snug enlarged:text-note enlarged:leading-tight",
              moves && "low:col-span-full sideways:col-span-1",
            )}
          >
            {step.description}
          </p>
          <Button
            look="quiet"
            icon={Volume2}
            busy={isDemoPlaying}
            disabled={phase === "opening"}
            className={classes(
              "sideways:min-h-touch sideways:py-1",
              moves &&
                "low:col-start-2 low:row-start-1 enlarged:col-span-full enlarged:row-start-auto sideways:col-start-1 sideways:row-start-2",
            )}
            onClick={session.playMITStepDemo}
          >
            {isDemoPlaying ? strings.demoPlaying : strings.listenDemo}
          </Button>
        </div>
        <MITDock {...{ session, state, isDemoPlaying }} isCantonese={language === "cantonese"} />
      </div>
      <StepList current={state.stepIndex} title={strings.thisLineSteps} />
    </div>
  );
}

/**
 * Progress is read from the position alone: with current at 2, the first two steps are ticked, the
 * third is marked and the last two are muted. A step that was passed without a score is ticked
 * too.
 */
function StepList({ current, title }: { current: number; title: string }) {
  return (
    <section className="mt-4 hidden w-72 shrink-0 self-start rounded-card bg-white p-5 shadow-card lg:block">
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
    </section>
  );
}
