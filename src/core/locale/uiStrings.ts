/*
 * Merges the text groups into one table of pairs and splits it into a plain table for each UI
 * language. `getUiStrings` builds a table once and then hands out the same object, so callers
 * share it and may compare it by reference.
 */
import { getLanguagePreference, type UiLanguage } from "./preference";
import { accountsTexts } from "./texts/accounts";
import { generalTexts } from "./texts/general";
import { homeTexts } from "./texts/home";
import { navigationTexts } from "./texts/navigation";
import { practiceTexts } from "./texts/practice";
import { recordsTexts } from "./texts/records";

/**
 * Where two groups share a key, the later one silently wins.
 */
const TEXTS = {
  ...generalTexts,
  ...homeTexts,
  ...recordsTexts,
  ...accountsTexts,
  ...navigationTexts,
  ...practiceTexts,
};

export type UiStringKey = keyof typeof TEXTS;
export type UiStrings = Readonly<Record<UiStringKey, string>>;

function pick(wording: 0 | 1): UiStrings {
  return Object.fromEntries(Object.entries(TEXTS).map(([key, pair]) => [key, pair[wording]])) as UiStrings;
}

/**
 * Must stand above the exported tables, which fill it while the module loads.
 */
const tables: Partial<Record<UiLanguage, UiStrings>> = {};

/** The whole text table of a UI language, by default of the stored one. Made when it is first asked for. */
export function getUiStrings(uiLanguage: UiLanguage = getLanguagePreference().uiLanguage): UiStrings {
  tables[uiLanguage] ??= pick(uiLanguage === "zh-HK" ? 1 : 0);
  return tables[uiLanguage];
}

/**
 * The mark lets a bundler drop the call when the table is unused. Naming the language also keeps
 * the stored preference from being read at load.
 */
export const UI_STRINGS_ZH_CN: UiStrings = /* @__PURE__ */ getUiStrings("zh-CN");
export const UI_STRINGS_ZH_HK: UiStrings = /* @__PURE__ */ getUiStrings("zh-HK");
