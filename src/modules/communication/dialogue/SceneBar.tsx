/*
 * Shows the scene of the dialogue: a list to choose from, a card with picture, name and role, and
 * a countdown while the dialogue is live. The choice isn't kept here. The list shows the sceneId
 * of the state and reports a change through onChoose, so another scene appears only when a new
 * state is passed in. Going live locks the list and brings in the countdown.
 */
import { ChevronDown, Clock } from "lucide-react";
import { useId } from "react";
import { formatCountdown, type TrainingLanguage } from "@/core";
import { classes, SafeImage } from "@/core/ui";
import { DIALOGUE_SCENARIOS, getScene } from "./scenarios";
import type { DialogueState } from "./session";
import type { DialogueTexts } from "./texts";

/**
 * In seconds. The countdown starts to pulse below this value: not yet at 60, but at 59.
 */
const LAST_MINUTE = 60;

type SceneBarProps = {
  state: DialogueState;
  language: TrainingLanguage;
  texts: DialogueTexts;
  /**
   * Gets the id of one of DIALOGUE_SCENARIOS. The list is disabled during a live dialogue, so no
   * change comes from it then.
   */
  onChoose: (sceneId: string) => void;
};

/** Which scene is played, with whom, and how much time is left. */
export function SceneBar({ state, language, texts, onChoose }: SceneBarProps) {
  const { sceneId, isLive, remainingSeconds } = state;
  // The id is the same for both languages and only the wording is looked up by language, so
  // switching the language keeps the chosen scene.
  const scene = getScene(sceneId, language);
  // Ties the label to the list, and stays unique even if the bar is drawn twice on a page.
  const selectId = useId();
  // The arrow lies over the list and lets taps pass through to it. The time is drawn beside a
  // clock that screen readers skip, so the label puts the word for it in front. The timer role
  // isn't announced at each change by default, which spares listeners a voice every second.
  return (
    <div className={classes("grid grid-cols-1 gap-2 sideways:self-start", !isLive && "sideways:row-span-2")}>
      {/* It can't be changed now, and the talk needs the room. */}
      <div className={classes("flex flex-wrap items-center gap-x-3 gap-y-1", isLive && "low:hidden")}>
        <label htmlFor={selectId} className="shrink-0 font-bold">
          {texts.chooseScene}
        </label>
        <span className="relative min-w-0 grow basis-40">
          <select
            id={selectId}
            value={sceneId}
            disabled={isLive}
            onChange={(event) => onChoose(event.target.value)}
            className="min-h-touch w-full appearance-none rounded-control bg-sunk pr-12 pl-4 text-muted disabled:opacity-100"
          >
            {DIALOGUE_SCENARIOS.map(({ id }) => (
              <option key={id} value={id}>
                {getScene(id, language).name}
              </option>
            ))}
          </select>
          <ChevronDown
            aria-hidden
            className="pointer-events-none absolute inset-y-0 right-4 my-auto size-6 text-muted"
          />
        </span>
      </div>
      <section className="flex flex-wrap items-center gap-3 rounded-tile bg-white p-2 pr-4 shadow-card sideways:gap-2 sideways:pr-2.5">
        <SafeImage
          src={scene.picture.src}
          alt={scene.picture.alt}
          className="size-24 shrink-0 rounded-chip low:size-18 sideways:size-14! [@media(height>=56rem)]:md:size-36"
        />
        <div className="min-w-[5rem] flex-1 leading-tight">
          <p className={classes("text-muted", isLive && "enlarged:hidden")}>{scene.name}</p>
          <h2 className="text-prompt leading-tight">{scene.role}</h2>
        </div>
        {isLive && (
          <p
            role="timer"
            aria-label={`${texts.countdown} ${formatCountdown(remainingSeconds)}`}
            className={classes(
              "flex shrink-0 items-center gap-1.5 text-lead font-bold tabular-nums",
              remainingSeconds < LAST_MINUTE && "animate-pulse text-wrong",
            )}
          >
            <Clock aria-hidden className="size-6.5" />
            {formatCountdown(remainingSeconds)}
          </p>
        )}
      </section>
    </div>
  );
}
