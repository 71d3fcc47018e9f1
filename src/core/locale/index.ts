export { DIALECT_IDS, type DialectId, getActiveDialect, getUserDialectLabel } from "./dialects";
export { localizeModuleName } from "./moduleNames";
export {
  applyPageLanguage,
  DEFAULT_LANGUAGE_PREFERENCE,
  getLanguagePreference,
  getLocaleForTrainingLanguage,
  LANGUAGE_CHANGED_EVENT,
  type LanguagePreference,
  setTrainingLanguage,
  type TrainingLanguage,
  type UiLanguage,
} from "./preference";
export { getRandomTrainingTip } from "./tips";
export {
  getUiStrings,
  UI_STRINGS_ZH_CN,
  UI_STRINGS_ZH_HK,
  type UiStringKey,
  type UiStrings,
} from "./uiStrings";
export { type ScreenLanguage, useLanguage } from "./useLanguage";
