import { useEffect, useState } from "react";
import { flushSync } from "react-dom";
import { beginTraining, getLanguagePreference, readPracticeClock } from "@/core";
import { createGEFSessionId, logGEFEvent } from "@/engine";
import { type TrainingPageProps, useTrainingOwner } from "@/modules/shared";
import { CreationPanel } from "./CreationPanel";
import { MITPanel } from "./melodic/MITPanel";
import { RASPanel } from "./RASPanel";
import { buildMusicRecord, type MusicTherapyMode } from "./record";
import { createMusicSound } from "./sound/musicSound";

const LOGGED = { module: "music_therapy", mode: "C" };

type MusicTherapyProps = Pick<TrainingPageProps, "onBack"> & {
  /** May change while the page is open: tempo and sound then go on, all else starts anew. */
  mode: MusicTherapyMode;
};

/** Moving to a beat, singing a phrase and writing a poem: one page for all three. */
export default function MusicTherapy({ mode, onBack }: MusicTherapyProps) {
  const [opening] = useState(() => ({
    mode,
    sessionId: createGEFSessionId(),
    language: getLanguagePreference().trainingLanguage,
    sound: createMusicSound(),
  }));
  const { sessionId, language, sound } = opening;
  const [bpm, setBpm] = useState(60);
  /** Its place in the bar, 0 to 3. */
  const [beat, setBeat] = useState(0);
  const owner = useTrainingOwner(mode);

  useEffect(() => {
    const data = { ...LOGGED, therapyMode: opening.mode };
    logGEFEvent(opening.sessionId, "session_start", data);
    return () => {
      opening.sound.close();
      logGEFEvent(opening.sessionId, "session_end", data);
    };
  }, [opening]);

  const [running] = useState(beginTraining);
  const [isSaved, setSaved] = useState(false);
  /** Saves once, however often it is pressed until the next page is there. */
  const finish = (word: string, startedAt: number, cry?: string) => {
    if (!isSaved) save(word, startedAt, cry);
    // What asks whether to leave unsaved work has to know first.
    flushSync(() => setSaved(true));
    onBack();
  };
  const save = (word: string, startedAt: number, cry?: string) => {
    const seconds = Math.round((readPracticeClock() - startedAt) / 1000);
    const run = { language, sessionId, seconds };
    const record = cry ? buildMusicRecord(mode, word, run, null, [cry]) : buildMusicRecord(mode, word, run);
    running.save(record, owner);
  };

  return (
    <div className="relative flex min-h-full flex-col">
      <span
        title="GEF tracking active"
        className="absolute top-1.5 right-[calc(var(--corner,0px)+0.375rem)] z-10 size-2 animate-pulse rounded-full bg-teal"
      />
      {mode === "MIT" && <MITPanel {...{ sessionId, language, sound, bpm, onBack }} />}
      {mode === "RAS" && <RASPanel {...{ sound, bpm, beat, setBpm, setBeat, onBack }} onFinish={finish} />}
      {mode === "CREATION" && <CreationPanel isSaved={isSaved} onFinish={finish} onLeave={onBack} />}
    </div>
  );
}
