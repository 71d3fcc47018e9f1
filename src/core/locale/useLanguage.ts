/*
 * Ties React screens to the stored language preference. The change event makes React read the
 * store again, and a screen is redrawn if a value it read has changed. A save that sends no event
 * therefore reaches no open screen by itself.
 */
import { useSyncExternalStore } from "react";
import {
  getLanguagePreference,
  LANGUAGE_CHANGED_EVENT,
  type TrainingLanguage,
  type UiLanguage,
} from "./preference";
import { getUiStrings, type UiStrings } from "./uiStrings";

export interface ScreenLanguage {
  strings: UiStrings;
  uiLanguage: UiLanguage;
  trainingLanguage: TrainingLanguage;
  /** Traditional script and Cantonese wording. */
  isCantonese: boolean;
}

/**
 * Kept outside the hook: a new function at each render would make React subscribe again.
 */
function subscribe(onChange: () => void) {
  window.addEventListener(LANGUAGE_CHANGED_EVENT, onChange);
  return () => window.removeEventListener(LANGUAGE_CHANGED_EVENT, onChange);
}

/** The language of a screen; the screen is drawn again whenever it changes. */
export function useLanguage(): ScreenLanguage {
  // The snapshot is a single string because `getLanguagePreference` makes a new object at each
  // call, which React would take for endless change.
  const uiLanguage = useSyncExternalStore(subscribe, () => getLanguagePreference().uiLanguage);
  const trainingLanguage = useSyncExternalStore(subscribe, () => getLanguagePreference().trainingLanguage);
  return {
    strings: getUiStrings(uiLanguage),
    uiLanguage,
    trainingLanguage,
    isCantonese: trainingLanguage === "cantonese",
  };
}
