import type { DeviceStore } from "../config";
import { getLanguagePreference, setTrainingLanguage, type TrainingLanguage } from "../locale";
import type { UserProfile } from "./types";

/** What somebody chose without an account. The language that an account has left on the device is nobody's choice. */
const GUEST_LANGUAGE_KEY = "aphasia_guest_language";

type LanguageDeps = {
  store: DeviceStore;
  updateUserProfile: (changes: Pick<UserProfile, "trainingLanguage">) => Promise<unknown>;
};

export function createAccountLanguage({ store, updateUserProfile }: LanguageDeps) {
  /** An account that names no language has the one that is practised here. */
  function completeLanguage({ trainingLanguage }: UserProfile): void {
    const practised = getLanguagePreference().trainingLanguage;
    if (!trainingLanguage) void updateUserProfile({ trainingLanguage: practised });
  }

  return {
    completeLanguage,

    keepGuestLanguage(language: TrainingLanguage): void {
      try {
        store.setItem(GUEST_LANGUAGE_KEY, language);
      } catch {
        // A full device: the account keeps its own.
      }
    },

    /** After a sign-in the account's language counts, unless the guest has just chosen another. */
    takeLanguage(user: UserProfile): void {
      const chosen = store.getItem(GUEST_LANGUAGE_KEY) as TrainingLanguage | null;
      store.removeItem(GUEST_LANGUAGE_KEY);
      const language = chosen ?? user.trainingLanguage;
      if (language && language !== getLanguagePreference().trainingLanguage) setTrainingLanguage(language);
      if (chosen && chosen !== user.trainingLanguage) void updateUserProfile({ trainingLanguage: chosen });
      else completeLanguage(user);
    },
  };
}
