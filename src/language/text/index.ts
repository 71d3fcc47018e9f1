export { inCommonSpelling } from "./cantoneseSpelling";
export { digitsToChineseNumerals, numeralsToDigits, spellTelephoneNumbers } from "./numerals";
export { inOneScript } from "./oneScript";
export {
  inOneSpelling,
  isSameAnswer,
  isTypedAnswer,
  withoutFinalPunctuation,
  withoutPunctuation,
} from "./punctuation";
export { withoutRestarts } from "./restarts";
export {
  computePinyinSimilarity,
  isSameRomanization,
  parseJyutpingSyllable,
  parsePinyinSyllable,
  stripToneMarks,
} from "./romanization";
export {
  computeScriptNeutralSimilarity,
  isSameTextIgnoringScript,
  toSimplifiedChinese,
  toTraditionalChinese,
} from "./script";
export { computeTextSimilarity, levenshteinDistance } from "./similarity";
