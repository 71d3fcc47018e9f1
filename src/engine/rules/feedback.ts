/*
 * Builds what the feedback card shows after an attempt: an effect, a text in two scripts and, for
 * a refused answer without character scores, a hint. Free text from a judge goes through
 * `readAdvice`, which drops praise, reads the claims left in it and passes it on only if `isTrue`
 * accepts them. `buildFeedbackConfig` takes its `analysisFeedback` unchecked, so that filtering
 * has to come first. Without such text a fixed line from `ERROR_HINTS` is used, held to the same
 * check. Nothing is kept between calls.
 */
import type { TrainingLanguage } from "@/core";
import { getWrongChoiceType } from "@/language";
import type { PerCharScore } from "@/speech";
import type {
  GEFDirectiveAction,
  GEFErrorType,
  GEFEvaluationResult,
  GEFFeedbackClaim,
  GEFFeedbackConfig,
} from "../types";
import { isPassAction } from "./directive";
import type { TrueClaims } from "./feedbackClaims";
import { isTrue } from "./phrases";
import type { Line } from "./wordings";

type Effect = Pick<GEFFeedbackConfig, "visual" | "sound" | "durationMs">;

/**
 * Starting values only: for a pass, `buildFeedbackConfig` may replace them. A changed row of a
 * passing action therefore shows in full only on a first-attempt pass with a streak below 3.
 */
export const FEEDBACK_EFFECTS: Readonly<Record<GEFDirectiveAction, Effect>> = {
  encourage_advance: { visual: "success_burst", sound: "correct_ding", durationMs: 1200 },
  encourage_repeat: { visual: "success_gentle", sound: "encourage_soft", durationMs: 1000 },
  add_hint_retry: { visual: "encourage_retry", sound: "hint_appear", durationMs: 800 },
  model_then_retry: { visual: "model_show", sound: null, durationMs: 3000 },
  simplify_retry: { visual: "encourage_retry", sound: "hint_appear", durationMs: 800 },
  skip_with_model: { visual: "skip_neutral", sound: null, durationMs: 2500 },
  adaptive_upgrade: { visual: "success_burst", sound: "level_up", durationMs: 1500 },
  adaptive_downgrade: { visual: "skip_neutral", sound: null, durationMs: 1000 },
  clinical_flag: { visual: "encourage_retry", sound: "encourage_soft", durationMs: 800 },
  rest_suggest: { visual: "rest_suggest", sound: null, durationMs: 0 },
};

/** None for a mistake of an unknown kind: the card then only says that the answer isn't right yet. */
export const ERROR_HINTS: Readonly<Record<string, Line>> = {
  correct: ["发音标准！", "發音標準！", "right"],
  no_response: ["没关系，这个有点难", "冇關係，呢個有啲難", "nothing"],
  perseveration: ["这是新的一个，深呼吸，慢慢来", "呢個係新嘅，深呼吸，慢慢嚟", "new_item"],
  dialect_accent: ["说得很好！方言口音完全没问题", "講得好好！方言口音完全冇問題", "right"],
  partial_response: ["开头说对了！在心里念完整再说出来", "開頭講啱咗！喺心入面念完整再講出嚟", "beginning"],
  phonemic: ["很接近！我们分开一个字一个字说", "好接近！我哋分開一個字一個字講", "near_sound"],
  semantic: ["意思接近了！再想想这个词本身", "意思接近咗！再諗下呢個詞本身", "near_meaning", "own_words"],
  neologism: ["我们先听一遍，再跟着说", "我哋先聽一遍，再跟住講", "model"],
  agrammatism: ["词语都对了！试试：先说谁，再说做什么", "詞語都啱咗！試下：先講邊個，再講做咩", "all_words"],
  ordering: ["内容都对了！试试调整一下顺序", "內容都啱咗！試下調整一下順序", "all_words"],
  circumlocution: [
    "说得很好！试着想一个更简单的词来代替？",
    "講得好好！試下諗一個更簡單嘅詞來代替？",
    "nothing",
  ],
};

const OTHER_NUMBER: Readonly<Record<TrainingLanguage, string>> = {
  mandarin: "数字不一样，再对一对",
  cantonese: "數字唔同，再對一對",
};

/** "很棒！", "說得真好！" */
const PRAISE = /[很真好太超最]棒|好叻|厉害|厲害|完美|[说說讲講读讀写寫答]得(真|很|非常|好|太)?好(?![像似])/;

/** "说得很好，但是少了主语" still has something to tell. */
const withoutPraise = (feedback: string): string =>
  (feedback.match(/[^，。！,!；]+[，。！,!；]*/g) ?? [])
    .filter((clause) => !PRAISE.test(clause))
    .join("")
    .replace(/^(但是|但係|但|不过|不過)，?/, "");

/** Judges write what they like, a model in words of its own: these show what they claim. */
const CLAIMING_WORDS: readonly (readonly [GEFFeedbackClaim, RegExp])[] = [
  ["right", /[说說讲講答读讀]得(很|完全|非常|好)?[对對啱]|答[对對啱]|完全正[确確]|[没冇]有?[错錯]/],
  ["near_sound", /[发發]?音[^，。！不唔]*(接近|像|似)/],
  ["near_meaning", /意思[^，。！不唔]*(接近|[对對啱]|清楚)|同一[类類]/],
  ["near", /接近|差一点|差了一点|差少少|差啲|快对了|就快啱|有点像|有啲似/],
  ["part", /一部分|部分匹配|一半/],
  ["beginning", /开头(说|写)?对|開頭(講|寫)?啱/],
  ["all_words", /词(语)?都|詞(語)?都|[内內]容都|顺序|次序|语序|語序/],
  ["new_item", /新的|新嘅/],
  ["only_answer", /[是係]["「]/],
  ["own_words", /具体是哪个|具體係邊個|词本身|詞本身/],
  ["model", /听听正确|聽下正確|先听一遍|先聽一遍/],
];

/**
 * One text can make several claims, listed in the order of `CLAIMING_WORDS`: "发音很接近" gives
 * `near_sound`, then `near`. The patterns carry no `g` flag, so `test` keeps no position from one
 * call to the next.
 */
export const readClaims = (text: string): GEFFeedbackClaim[] =>
  CLAIMING_WORDS.flatMap(([claim, words]) => (words.test(text) ? [claim] : []));

/** What a judge says of an answer that is refused, as far as it may stand there: another judge may have liked it. */
export function readAdvice(
  { target, actual, meant = actual, errorType = "", errorAnalysis }: GEFEvaluationResult,
  lang: TrainingLanguage,
  known?: TrueClaims,
): string | undefined {
  const { feedback } = errorAnalysis ?? {};
  // These two kinds of mistake skip the check for another number, so the judge's own words are
  // kept for them.
  const isRightSoFar = errorType === "partial_response" || errorType === "phonemic";
  const isOther = !isRightSoFar && getWrongChoiceType(target, meant) === "unclassified";
  // A number has no meaning that could be nearly right.
  if (feedback && isOther) return OTHER_NUMBER[lang];
  // Praise goes clause by clause: of "说得很好，但是少了主语" the first clause is dropped and the leading
  // "但是" cut, which leaves "少了主语". Feedback that is nothing but praise becomes an empty string and
  // so ends as undefined below.
  const advice = feedback && withoutPraise(feedback);
  return advice && isTrue(readClaims(advice), known) ? advice : undefined;
}

export function buildFeedbackConfig(
  action: GEFDirectiveAction,
  text: string,
  textZhHant: string,
  streak: number,
  firstAttemptPass: boolean,
  errorType?: GEFErrorType,
  analysisFeedback?: string,
  perCharScores?: PerCharScore[],
  known?: TrueClaims,
): GEFFeedbackConfig {
  const passed = isPassAction(action);
  // The fallback covers an action that has no row at run time, which the type alone can't rule
  // out.
  let effect = FEEDBACK_EFFECTS[action] ?? FEEDBACK_EFFECTS.encourage_advance;
  if (passed) {
    // A new object each time: the rows of `FEEDBACK_EFFECTS` are shared by all calls and must not
    // be changed.
    if (!firstAttemptPass) effect = { visual: "success_gentle", sound: "correct_ding", durationMs: 1000 };
    // The streak comes last and keeps the visual chosen so far. A pass on a later attempt with a
    // streak of 5 ends as `success_gentle`, `streak_5` and 1500 ms.
    if (streak >= 5) effect = { ...effect, sound: "streak_5", durationMs: 1500 };
    else if (streak >= 3) effect = { ...effect, sound: "streak_3", durationMs: 1200 };
  }
  // The card shows the scores of each character in place of a hint.
  const needsHint = !passed && !perCharScores?.length;
  // Spreading a falsy value adds nothing, so optional fields are left out instead of being set to
  // undefined. An empty `perCharScores` is still passed on, together with a hint.
  return {
    ...effect,
    text,
    textZhHant,
    ...(errorType && { errorType }),
    ...(needsHint && errorHint(errorType, analysisFeedback, known)),
    ...(perCharScores && { perCharScores }),
  };
}

function errorHint(errorType?: GEFErrorType, analysisFeedback?: string, known?: TrueClaims) {
  if (analysisFeedback) return { errorHint: analysisFeedback, errorHintZhHant: analysisFeedback };
  // After the two texts, the rest of a row is its claims. An unknown or absent kind gives an empty
  // list, hence no `zh` and no hint.
  const [zh, zhHant, ...claims] = ERROR_HINTS[errorType ?? ""] ?? [];
  return zh && isTrue(claims, known) && { errorHint: zh, errorHintZhHant: zhHant };
}
