/*
 * Turns the results of a session into the words of its summary. `countErrors` and `findOpenError`
 * reduce the items to error types, one by what was met first, the other by what stayed unsolved.
 * Such a type, with the score, goes into `getVerdict` for a closing sentence, or into
 * `getGuidanceKey` for the key of an advice. The tables don't cover each error type, so lookups in
 * them need a fallback. Nothing here keeps state.
 */
import type { Paper } from "@/core/ui";
import { getCareNotice } from "@/speech";
import { countErrorTypes } from "../rules/rollup";
import type { GEFErrorType, GEFItemResult } from "../types";

/**
 * `zhHant` is what `getVerdict` shows for Cantonese. It is worded for it, as in "唔完整" for "不完整",
 * so converting the characters of `zh` would not do.
 */
type Wording = { zh: string; zhHant: string };

/** What a learner could practise more, by the error that came up most. */
export const ERROR_FOCUS_AREAS: Readonly<Partial<Record<GEFErrorType, Wording>>> = {
  phonemic: { zh: "发音准确度", zhHant: "發音準確度" },
  partial_response: { zh: "完整表达", zhHant: "完整表達" },
  semantic: { zh: "词语选择", zhHant: "詞語選擇" },
  neologism: { zh: "词语发音", zhHant: "詞語發音" },
  perseveration: { zh: "注意力切换", zhHant: "注意力切換" },
  no_response: { zh: "开口表达", zhHant: "開口表達" },
  agrammatism: { zh: "句子结构", zhHant: "句子結構" },
  ordering: { zh: "词语顺序", zhHant: "詞語順序" },
  circumlocution: { zh: "直接表达", zhHant: "直接表達" },
  tonal: { zh: "声调", zhHant: "聲調" },
  omission: { zh: "完整表达", zhHant: "完整表達" },
  misheard: { zh: "分辨读音", zhHant: "分辨讀音" },
  other_sound: { zh: "分辨声音", zhHant: "分辨聲音" },
  other_number: { zh: "数字", zhHant: "數字" },
  misread: { zh: "看清内容", zhHant: "睇清內容" },
  misunderstood: { zh: "听懂句子", zhHant: "聽明句子" },
  vowel: { zh: "元音发音", zhHant: "元音發音" },
  misread_word: { zh: "认读词语", zhHant: "認讀詞語" },
  other_character: { zh: "辨认汉字", zhHant: "辨認漢字" },
  other_words: { zh: "跟读", zhHant: "跟讀" },
  unrepeated: { zh: "开口跟读", zhHant: "開口跟讀" },
  unfitting: { zh: "用词", zhHant: "用詞" },
  miscopied: { zh: "抄写", zhHant: "抄寫" },
  other_pattern: { zh: "句式", zhHant: "句式" },
};

/**
 * Labels are not unique: `no_response`, `too_late` and `unrepeated` all read "未作答", and
 * `partial_response` and `omission` share one too. Tell errors apart by their type, not by this
 * text. `paper` is missing for some entries, so whoever draws a label must manage without it.
 */
export const ERROR_TYPE_LABELS: Readonly<Partial<Record<GEFErrorType, Wording & { paper?: Paper }>>> = {
  phonemic: { zh: "发音偏差", zhHant: "發音偏差", paper: "orange" },
  partial_response: { zh: "不完整", zhHant: "唔完整", paper: "yellow" },
  semantic: { zh: "语义混淆", zhHant: "語義混淆", paper: "purple" },
  neologism: { zh: "发音待练", zhHant: "發音待練", paper: "red" },
  perseveration: { zh: "重复前答", zhHant: "重複前答", paper: "amber" },
  no_response: { zh: "未作答", zhHant: "未作答" },
  agrammatism: { zh: "语法偏差", zhHant: "語法偏差", paper: "blue" },
  ordering: { zh: "排序偏差", zhHant: "排序偏差", paper: "indigo" },
  circumlocution: { zh: "试着直接说", zhHant: "試下直接講", paper: "teal" },
  misheard: { zh: "听音混淆", zhHant: "聽音混淆", paper: "orange" },
  other_sound: { zh: "声音混淆", zhHant: "聲音混淆", paper: "orange" },
  other_number: { zh: "数字不同", zhHant: "數字唔同", paper: "indigo" },
  misread: { zh: "内容混淆", zhHant: "內容混淆", paper: "purple" },
  misunderstood: { zh: "句意混淆", zhHant: "句意混淆", paper: "purple" },
  vowel: { zh: "元音偏差", zhHant: "元音偏差", paper: "orange" },
  misread_word: { zh: "认读混淆", zhHant: "認讀混淆", paper: "purple" },
  other_character: { zh: "字形混淆", zhHant: "字形混淆", paper: "purple" },
  other_words: { zh: "跟读偏差", zhHant: "跟讀偏差", paper: "purple" },
  unfitting: { zh: "用词偏差", zhHant: "用詞偏差", paper: "purple" },
  miscopied: { zh: "抄写偏差", zhHant: "抄寫偏差", paper: "orange" },
  other_pattern: { zh: "句式不同", zhHant: "句式唔同", paper: "blue" },
  too_late: { zh: "未作答", zhHant: "未作答" },
  unrepeated: { zh: "未作答", zhHant: "未作答" },
  dialect_accent: { zh: "带方言口音", zhHant: "帶方言口音" },
  near_correct: { zh: "接近正确", zhHant: "接近正確" },
  tonal: { zh: "声调偏差", zhHant: "聲調偏差" },
  omission: { zh: "不完整", zhHant: "唔完整" },
};

/**
 * Used for types that the table above lacks, such as `unclassified`.
 */
const OTHER_ERROR: Wording = { zh: "其他", zhHant: "其他" };

/** Never the bare id, which says nothing to anybody here. */
export const getErrorLabel = (type: GEFErrorType): Wording & { paper?: Paper } =>
  ERROR_TYPE_LABELS[type] ?? OTHER_ERROR;

/** Errors by how often an item first met them; ties keep the order in which they came up. */
export function countErrors(results: readonly GEFItemResult[]): { type: GEFErrorType; count: number }[] {
  // An item that failed with `phonemic` and was then passed still counts as `phonemic`, as its
  // first error goes before its last. An item without a first error counts by `errorType`.
  return countErrorTypes(results.map(({ firstErrorType, errorType }) => firstErrorType || errorType));
}

/** What most of the items that weren't passed ended with. Whoever got there in the end needs no advice. */
export const findOpenError = (results: readonly GEFItemResult[]): GEFErrorType | undefined =>
  countErrorTypes(
    results
      .filter(({ passed }) => !passed)
      .map(({ errorType, firstErrorType }) => errorType || firstErrorType),
  )[0]?.type;

/** `needsCare`: somebody has cried for help. Then there is no praise. */
export function getVerdict(
  score: number,
  topError: GEFErrorType | undefined,
  isCantonese: boolean,
  needsCare = false,
): string {
  // Comes before the score is looked at, so that even a score of 100 brings no praise.
  if (needsCare) return getCareNotice(isCantonese);
  if (score >= 80) return isCantonese ? "今日表現好棒！繼續保持！" : "今天表现很棒！继续保持！";
  // A low score gets comfort without naming a weak spot, even if `topError` is known.
  if (score < 50) return isCantonese ? "辛苦晒！多練習幾次會越來越好" : "辛苦了！多练习几次会越来越好";
  // Reached for scores from 50 up to, but not including, 80. The area is undefined both without an
  // error and for a type that the table lacks, and both end in the general sentence.
  const area = topError && ERROR_FOCUS_AREAS[topError];
  if (!area) return isCantonese ? "練習得唔錯，繼續加油！" : "练习得不错，继续加油！";
  // The area is set into the sentence as it stands: 65 with `tonal` gives "练习得不错，声调方面可以多练习". A new
  // entry in the table must therefore read well before "方面".
  return isCantonese ? `練習得唔錯，${area.zhHant}方面可以多練習` : `练习得不错，${area.zh}方面可以多练习`;
}

/** Without a counted error, the kind of slip that piled up decides which advice fits. */
export function getGuidanceKey(
  topError: GEFErrorType | undefined,
  slips: { pronunciationErrors: number; lexicalErrors: number; attentionErrors: number },
): GEFErrorType | undefined {
  // A counted error wins over the slips, however high they are.
  if (topError) return topError;
  const { pronunciationErrors, lexicalErrors, attentionErrors } = slips;
  const most = Math.max(pronunciationErrors, lexicalErrors, attentionErrors);
  // Under 40 even the highest figure is too small to build advice on.
  if (most < 40) return undefined;
  // Ties go to pronunciation, then to lexical slips, then to attention: 30, 45 and 45 give
  // `semantic`. One of the three always equals the maximum, so the last needs no check of its own.
  if (pronunciationErrors === most) return "phonemic";
  return lexicalErrors === most ? "semantic" : "no_response";
}
