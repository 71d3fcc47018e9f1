/*
 * Translates a module name found in a saved record into the wording of the current language. The
 * name is looked up among the aliases first, which lead to a key of the text table, then among the
 * names of the known trainings. Nothing is written back, so records keep the name they were saved
 * with.
 */
import { TRAININGS } from "../trainings";
import { getLanguagePreference } from "./preference";
import { getUiStrings, type UiStringKey } from "./uiStrings";

/** Names under which trainings have been saved, in both scripts and in older versions. */
const MODULE_NAME_ALIASES: Partial<Record<UiStringKey, readonly string[]>> = {
  listeningWord: ["词汇理解", "詞彙理解", "单词理解", "單詞理解"],
  listeningSemantic: ["语义辨析", "語義辨析", "语义区分", "語義區分"],
  listeningSentence: ["句子理解"],
  listeningFunctional: ["功能性听力", "功能性聽力", "功能性听理解", "功能性聽理解"],
  expressionNaming: ["命名训练", "命名訓練"],
  expressionRepetition: ["复述训练", "複述訓練"],
  needExpression: ["词语复述", "詞語複述"],
  expressionSentence: ["造句训练", "造句訓練"],
  expressionFillBlank: ["填空训练", "填空訓練", "词语填空", "詞語填空"],
  expressionStructure: ["句子表达", "句子表達", "表达结构", "表達結構"],
  expressionFunctional: ["功能性表达", "功能性表達", "词语表达", "詞語表達", "需求表达", "需求表達"],
  readingWord: ["单词阅读", "單詞閱讀"],
  readingWordForm: ["视觉词形"],
  readingParagraph: ["段落阅读"],
  readingFunctionalLife: ["功能性阅读"],
  speechTone: ["声调训练"],
  speechTongue_twister: ["绕口令训练"],
  articulation: ["构音训练"],
  categoryListening: ["听理解"],
  categoryExpression: ["表达训练"],
  categoryReading: ["阅读训练"],
  categoryWriting: ["书写训练"],
  categoryArticulation: ["构音训练（口肌）"],
};

/** Shows a saved module name in the current language; an unknown name stays as it is. */
export function localizeModuleName(name: string): string {
  // Whole names are compared, so "构音训练（口肌）" doesn't stop at "构音训练". If a name stood under two
  // keys, the first would win.
  const entry = Object.entries(MODULE_NAME_ALIASES).find(([, names]) => names.includes(name));
  if (entry) return getUiStrings()[entry[0] as UiStringKey];
  const training = Object.values(TRAININGS).find((known) => (known.name as readonly string[]).includes(name));
  // Names are pairs, Mandarin at 0 and Cantonese at 1; without a training the chain gives
  // undefined and `name` is returned.
  return training?.name[getLanguagePreference().uiLanguage === "zh-HK" ? 1 : 0] ?? name;
}
