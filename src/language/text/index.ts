export { inCommonSpelling } from "./cantoneseSpelling";
export { digitsToChineseNumerals, spellTelephoneNumbers } from "./numerals";
export { inOneSpelling, isSameAnswer, withoutFinalPunctuation, withoutPunctuation } from "./punctuation";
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
export { inOneScript } from "./scripts";
export { computeTextSimilarity, levenshteinDistance } from "./similarity";
