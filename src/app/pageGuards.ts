import { resolveAssetUrl } from "@/core";

const DOUBLE_TAP_WINDOW_MS = 600;
const BLOB_URL_REVOKE_DELAY_MS = 1_000;

const PRESSABLE = 'button, a, [role="button"], .cursor-pointer';
const PRESS_KEYS = ["Enter", " "];

/**
 * Drops the second of two quick presses: a shaking hand would answer the next question as well. Only a press by the
 * user counts. The clicks that follow from one (a label ticks its box, a page opens a file picker) come without a
 * press of their own and get through.
 */
export function guardDoubleTaps(now: () => number = Date.now): () => void {
  let lastAcceptedAt = Number.NEGATIVE_INFINITY;
  let hasNewPress = false;

  const onPointer = () => {
    hasNewPress = true;
  };
  const onKey = (event: KeyboardEvent) => {
    hasNewPress ||= PRESS_KEYS.includes(event.key);
  };
  const onClick = (event: Event) => {
    const isPress = hasNewPress;
    hasNewPress = false;
    if (!isPress || !(event.target instanceof Element) || !event.target.closest(PRESSABLE)) return;
    if (now() - lastAcceptedAt < DOUBLE_TAP_WINDOW_MS) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else {
      lastAcceptedAt = now();
    }
  };

  document.addEventListener("pointerdown", onPointer, true);
  document.addEventListener("keydown", onKey, true);
  document.addEventListener("click", onClick, true);
  return () => {
    document.removeEventListener("pointerdown", onPointer, true);
    document.removeEventListener("keydown", onKey, true);
    document.removeEventListener("click", onClick, true);
  };
}

/** Played recordings give their memory back a moment after the end. */
function releasePlayedAudio(): void {
  window.Audio = new Proxy(window.Audio, {
    construct(Original, args: [src?: string]) {
      const audio = new Original(...args);
      const [source] = args;
      if (source?.startsWith("blob:")) {
        const release = () => setTimeout(() => URL.revokeObjectURL(source), BLOB_URL_REVOKE_DELAY_MS);
        audio.addEventListener("ended", release);
        audio.addEventListener("pause", () => audio.currentTime === audio.duration && release());
      }
      return audio;
    },
  });
}

const IMAGE_PATH = /\.(png|jpe?g|svg|webp|gif)(\?.*)?$/i;

function imagePathsIn(value: unknown): string[] {
  if (typeof value === "string") return IMAGE_PATH.test(value) ? [value] : [];
  return value && typeof value === "object" ? Object.values(value).flatMap(imagePathsIn) : [];
}

/** Pictures named in an answer are on the device by the time an exercise shows them. */
function prefetchNamedImages(): void {
  const { fetch } = window;
  window.fetch = async (...request) => {
    const response = await fetch.apply(window, request);
    if (response.ok && response.headers.get("content-type")?.includes("application/json")) {
      response
        .clone()
        .json()
        .then((data) => {
          for (const path of imagePathsIn(data)) new Image().src = resolveAssetUrl(path);
        })
        .catch(() => {});
    }
    return response;
  };
}

let isInstalled = false;

/** Once for each page load. */
export function installPageGuards(): void {
  if (isInstalled) return;
  isInstalled = true;
  guardDoubleTaps();
  releasePlayedAudio();
  prefetchNamedImages();
}
