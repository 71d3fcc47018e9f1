/*
 * Shows a tempo slider and a ring that lights up on the first beat of four, and ends the practice
 * by handing over the tempo and the starting time. The parent holds tempo and place in the bar,
 * while this panel holds whether the beat is running and whether it has ever sounded. While it
 * runs, an effect owns the metronome, whose callback keeps the practice time going, opens the way
 * to finishing and moves the place on.
 */
import { Check, Play, Square } from "lucide-react";
import { type Dispatch, type SetStateAction, useEffect, useId, useState } from "react";
import { countUnseenPractice, readPracticeClock, useLanguage } from "@/core";
import { AnswerDock, Button, classes } from "@/core/ui";
import { TrainingHeader } from "@/engine";
import { setAudioSession } from "./sound/audioSession";
import { startMetronome } from "./sound/metronome";
import type { MusicSound } from "./sound/musicSound";
import "./music.css";

type RASPanelProps = {
  sound: MusicSound;
  bpm: number;
  setBpm: (bpm: number) => void;
  beat: number;
  setBeat: Dispatch<SetStateAction<number>>;
  onFinish: (word: string, startedAt: number) => void;
  onBack: () => void;
};

/** A metronome to walk or clap to. */
export function RASPanel(props: RASPanelProps) {
  const { sound, bpm, setBpm, beat, setBeat, onFinish, onBack } = props;
  const { strings } = useLanguage();
  // Passed as a function, so the clock is read once when the panel opens and later renders keep
  // that value.
  const [startedAt] = useState(readPracticeClock);
  const [isRunning, setRunning] = useState(false);
  /** Once there was a beat to move to, the way on is to finish. Before that there is nothing to save. */
  const [hasSounded, setHasSounded] = useState(false);
  // Ties the words for slow and fast to the slider as its description.
  const tempo = useId();

  // React calls the returned function before the effect runs again and when the panel goes, so the
  // old metronome is ended before one with the new tempo starts. `beat` is left out of the
  // dependencies on purpose: with it, each beat would restart the metronome.
  useEffect(() => {
    if (!isRunning) return;
    // Nobody records here; the page's end takes it back.
    setAudioSession("playback");
    // Counting on each beat is what lets time in a pocket count, and it ends with the beat. A
    // count of 0 leaves the place as it is; later ones move it on, so 3 becomes (3 + 1) % 4 = 0.
    // The updater form is needed because this callback outlives many renders and would otherwise
    // see an old place.
    return startMetronome(sound.getMusicAudioContext(), bpm, (count) => {
      countUnseenPractice();
      setHasSounded(true);
      if (count > 0) setBeat((place) => (place + 1) % 4);
    });
  }, [isRunning, bpm, sound, setBeat]);

  // `beat` keeps its value after a stop, so without `isRunning` the ring could stay lit at 0.
  const isAccented = isRunning && beat === 0;
  return (
    <>
      <TrainingHeader title={strings.rasTitle} onBack={onBack} />
      <div className="mx-auto grid w-full max-w-2xl justify-items-center gap-5 px-4 py-5 low:gap-3 low:py-3 sideways:max-w-none sideways:gap-y-1 sideways:py-2 sideways:grid-cols-2 sideways:items-center sideways:gap-x-8 sideways:px-8">
        <p className="text-center text-muted sideways:text-left">{strings.rasDesc}</p>
        <div className="relative grid size-56 place-items-center low:size-44 sideways:row-span-2">
          <span
            aria-hidden
            className={classes(
              "absolute inset-2 rounded-full border-8 border-teal transition-[scale,opacity] duration-150 ease-calm",
              isAccented ? "scale-110 opacity-100" : "opacity-25",
            )}
          />
          <p
            className={classes(
              "grid size-40 content-center rounded-full bg-tint-indigo text-center text-deep-indigo transition-[scale] duration-300 ease-calm low:size-32",
              isRunning && "scale-95",
            )}
          >
            <span className="text-[3.5rem] leading-none font-bold tabular-nums low:text-[2.75rem]">
              {bpm}
            </span>
            <span className="font-bold">BPM</span>
          </p>
        </div>
        <div className="w-full max-w-md">
          <input
            type="range"
            aria-label="BPM"
            aria-describedby={tempo}
            min={40}
            max={120}
            step={1}
            value={bpm}
            onChange={(event) => setBpm(Number(event.target.value))}
            className="tempo-slider"
          />
          <p id={tempo} className="flex justify-between font-bold">
            <span>{strings.slow}</span>
            <span>{strings.fast}</span>
          </p>
        </div>
      </div>
      <AnswerDock className="grid-cols-1">
        <div className="paired grid w-full max-w-xl gap-3 sideways:max-w-sm">
          <Button
            look={hasSounded ? "quiet" : "primary"}
            icon={isRunning ? Square : Play}
            className="px-2.5!"
            onClick={() => setRunning(!isRunning)}
          >
            {isRunning ? strings.stopBeat : strings.startBeat}
          </Button>
          <Button
            look={hasSounded ? "primary" : "quiet"}
            icon={Check}
            className="px-2.5!"
            onClick={() => (hasSounded ? onFinish(`BPM: ${bpm}`, startedAt) : onBack())}
          >
            <span lang="zh-CN">完成训练</span>
          </Button>
        </div>
      </AnswerDock>
    </>
  );
}
