import { getDeviceStore } from "../config/deviceStore";

export type TrainingLanguage = "mandarin" | "cantonese";
export type UiLanguage = "zh-CN" | "zh-HK";

export interface LanguagePreference {
  /** Language of prompts, content, speech and answer judging. */
  trainingLanguage: TrainingLanguage;
  /** The learner's native variety: a `DialectId`, "mandarin" or "cantonese". */
  nativeDialect: string;
  dialectAssistEnabled: boolean;
  /** Follows the training language at every save. */
  uiLanguage: UiLanguage;
}

export const LANGUAGE_CHANGED_EVENT = "language-system-changed";

const STORE_KEY = "aphasia_lang_preference";

export const DEFAULT_LANGUAGE_PREFERENCE: Readonly<LanguagePreference> = {
  trainingLanguage: "mandarin",
  nativeDialect: "mandarin",
  dialectAssistEnabled: true,
  uiLanguage: "zh-CN",
};

export function getLanguagePreference(): LanguagePreference {
  return { ...DEFAULT_LANGUAGE_PREFERENCE, ...readStoredRecord(STORE_KEY) };
}

/** The UI language of a training language; also the locale for dates and speech. */
export function getLocaleForTrainingLanguage(language: TrainingLanguage): UiLanguage {
  return language === "cantonese" ? "zh-HK" : "zh-CN";
}

export function saveLanguagePreference(changes: Partial<LanguagePreference>): LanguagePreference {
  const preference = { ...getLanguagePreference(), ...changes };
  preference.uiLanguage = getLocaleForTrainingLanguage(preference.trainingLanguage);
  try {
    getDeviceStore().setItem(STORE_KEY, JSON.stringify(preference));
  } catch {
    // A full or blocked store keeps the old language; listeners redraw with what is really stored.
  }
  return preference;
}

/** The page's own language picks the font of each script and the voice of a screen reader. */
export function applyPageLanguage(): void {
  const page = globalThis.document?.documentElement;
  if (page) page.lang = getLanguagePreference().uiLanguage;
}

/** Stores the language and tells every open screen, before it returns. */
export function setTrainingLanguage(language: TrainingLanguage): void {
  saveLanguagePreference({ trainingLanguage: language === "cantonese" ? "cantonese" : "mandarin" });
  applyPageLanguage();
  globalThis.window?.dispatchEvent(new CustomEvent(LANGUAGE_CHANGED_EVENT, { detail: language }));
}

/** The record under a key of the device's store; null when it is missing, unreadable or no record. */
export function readStoredRecord(key: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(getDeviceStore().getItem(key) || "null");
    return typeof value === "object" && value !== null && !Array.isArray(value)
      ? (value as Record<string, unknown>)
      : null;
  } catch {
    return null;
  }
}
