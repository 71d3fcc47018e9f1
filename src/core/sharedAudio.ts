import { createListeners } from "./listeners";

/** A hundredth of a second of nothing. */
const SILENCE =
  "data:audio/wav;base64,UklGRnQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YVAAAACAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgA==";
/** What browsers take for a press. */
const PRESSES = ["touchend", "click", "keydown"];

const isRefusal = (error: unknown): boolean => (error as Error | null)?.name === "NotAllowedError";

interface Deps {
  createElement: () => HTMLAudioElement;
  synthesizer: () => SpeechSynthesis | undefined;
  createUtterance: () => SpeechSynthesisUtterance;
}

const BROWSER: Deps = {
  createElement: () => new Audio(),
  synthesizer: () => globalThis.speechSynthesis,
  createUtterance: () => new SpeechSynthesisUtterance(""),
};

/**
 * The one audio element of the page. iPhones refuse a sound that comes some seconds after a press, but for an element in
 * which one has played at a press already: so the first press opens it for all that follow.
 */
export function createSharedAudio({ createElement, synthesizer, createUtterance }: Deps = BROWSER) {
  const { subscribe, tellListeners } = createListeners();
  let element: HTMLAudioElement | undefined;
  let giveUp = () => {};
  let isOpen = false;
  /** Plays the clip that was refused; there is one while the user has yet to press anything. */
  let playRefused: (() => void) | undefined;

  function setRefused(play: typeof playRefused): void {
    if (play === playRefused) return;
    playRefused = play;
    tellListeners();
  }

  function getElement(): HTMLAudioElement {
    if (!element) {
      element = createElement();
      // Nobody wants a clip any more that was taken out.
      element.addEventListener("emptied", () => {
        if (!element?.hasAttribute("src")) setRefused(undefined);
      });
    }
    return element;
  }

  /** The element with another clip in it. Whoever had it before is told to give it up. */
  function takeAudio(url: string, onTaken: () => void): HTMLAudioElement {
    giveUp();
    giveUp = onTaken;
    const audio = getElement();
    audio.src = url;
    return audio;
  }

  /** Resolves once the clip plays, if need be at the next press. */
  const playAudio = (): Promise<void> =>
    new Promise((resolve, reject) => {
      const audio = getElement();
      const play = () =>
        void audio.play().then(
          () => {
            isOpen = true;
            setRefused(undefined);
            resolve();
          },
          (error) => (isRefusal(error) ? setRefused(play) : reject(error)),
        );
      play();
    });

  /** Has to run within the press itself. */
  function openSound(): void {
    playRefused?.();
    if (playRefused || isOpen) return;
    const voice = synthesizer();
    if (voice && !voice.speaking) voice.speak(createUtterance());
    const audio = getElement();
    if (!audio.paused) return;
    audio.src = SILENCE;
    audio.play().then(
      () => {
        isOpen = true;
      },
      // What was pressed may have a clip of its own, which takes the place of this one.
      (error) => {
        isOpen = !isRefusal(error);
      },
    );
  }

  return {
    takeAudio,
    playAudio,
    subscribe,
    isPressNeeded: () => playRefused !== undefined,
    /** Listens for presses before anything that they mean. Returns how to stop that. */
    openAtPress(page: Pick<Window, "addEventListener" | "removeEventListener"> = window): () => void {
      for (const press of PRESSES) page.addEventListener(press, openSound, true);
      return () => {
        for (const press of PRESSES) page.removeEventListener(press, openSound, true);
      };
    },
  };
}

export const sharedAudio = /* @__PURE__ */ createSharedAudio();
