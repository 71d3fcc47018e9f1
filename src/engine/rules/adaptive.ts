/*
 * Adjusts difficulty and hints to a learner's answers. A state is created for a start level; each
 * scored answer then goes into a copy with updated windows and counts, a decision is taken from
 * that copy alone, and the decision is applied to give the next state. Nothing is kept between
 * calls, so the caller must pass the returned state on with the next answer, or the counts never
 * grow.
 */
import type { DifficultyProfile } from "@/content";
import { mean } from "@/core";
import type { AdaptiveDecision, AdaptiveState, GEFHintLevel, StabilityWindow } from "../types";

export interface AdaptiveLevelInfo {
  level: number;
  name: string;
  nameZhHant: string;
  description: string;
  descriptionZhHant: string;
  defaultProfile: DifficultyProfile;
}

/**
 * Must stay sorted without gaps: a level is looked up at index level - 1, and the length of the
 * table serves as the highest level.
 */
export const ADAPTIVE_LEVELS: readonly AdaptiveLevelInfo[] = [
  {
    level: 1,
    name: "基础",
    nameZhHant: "基礎",
    description: "高频具象词，最少选项，最多辅助提示",
    descriptionZhHant: "高頻具象詞，最少選項，最多輔助提示",
    defaultProfile: { semanticLoad: 1, cognitiveLoad: 1, perceptualLoad: 1, motorLoad: 1 },
  },
  {
    level: 2,
    name: "初级",
    nameZhHant: "初級",
    description: "高频词扩展，适度选项，基本提示",
    descriptionZhHant: "高頻詞擴展，適度選項，基本提示",
    defaultProfile: { semanticLoad: 1, cognitiveLoad: 1, perceptualLoad: 2, motorLoad: 1 },
  },
  {
    level: 3,
    name: "中级",
    nameZhHant: "中級",
    description: "中频词，引入抽象概念，中等干扰",
    descriptionZhHant: "中頻詞，引入抽象概念，中等干擾",
    defaultProfile: { semanticLoad: 2, cognitiveLoad: 2, perceptualLoad: 2, motorLoad: 2 },
  },
  {
    level: 4,
    name: "高级",
    nameZhHant: "高級",
    description: "低频词，多义词辨析，复合任务",
    descriptionZhHant: "低頻詞，多義詞辨析，複合任務",
    defaultProfile: { semanticLoad: 3, cognitiveLoad: 2, perceptualLoad: 3, motorLoad: 2 },
  },
  {
    level: 5,
    name: "挑战",
    nameZhHant: "挑戰",
    description: "成语隐喻，段落理解，自由表达",
    descriptionZhHant: "成語隱喻，段落理解，自由表達",
    defaultProfile: { semanticLoad: 3, cognitiveLoad: 3, perceptualLoad: 3, motorLoad: 3 },
  },
];

export const DEFAULT_STABILITY_WINDOW: Readonly<StabilityWindow> = { evaluationSize: 5, volatilityIndex: 0 };

const VOLATILE_ABOVE = 0.3;
const SLOW_ABOVE_MS = 15000;

/**
 * Throws for whatever has no entry, such as 0, 6 or 2.5, so a level from outside has to be rounded
 * and held in range first, as createAdaptiveState does.
 */
export function getAdaptiveLevelInfo(level: number): AdaptiveLevelInfo {
  const info = ADAPTIVE_LEVELS[level - 1];
  if (!info)
    throw new RangeError(`adaptive level ${level}: there are only levels 1 to ${ADAPTIVE_LEVELS.length}`);
  return info;
}

/** A remembered level that no longer exists must not keep a learner from starting: it is held within the table. */
export function createAdaptiveState(startLevel = 1): AdaptiveState {
  // Rounding comes first, and `|| 1` catches NaN, which Math.min and Math.max would pass on. So 9
  // becomes 5, 2.6 becomes 3, and 0 and NaN become 1.
  const level = Math.min(ADAPTIVE_LEVELS.length, Math.max(1, Math.round(startLevel) || 1));
  return {
    currentLevel: level,
    currentProfile: { ...getAdaptiveLevelInfo(level).defaultProfile },
    consecutiveCorrect: 0,
    consecutiveWrong: 0,
    recentScores: [],
    recentLatencies: [],
    errorHistory: [],
    stabilityWindow: { ...DEFAULT_STABILITY_WINDOW },
    hintLevel: level <= 2 ? 2 : 0,
  };
}

/** What follows from one scored answer (0-100). The given state stays as it is. */
export function processAdaptiveResult(
  state: AdaptiveState,
  score: number,
  latencyMs: number,
): { decision: AdaptiveDecision; newState: AdaptiveState } {
  const { evaluationSize } = state.stabilityWindow;
  // The window holds the latest scores only: with a size of 5, the sixth score pushes out the
  // first.
  const recentScores = [...state.recentScores, score].slice(-evaluationSize);
  // The answer is counted before the decision is taken, so the third right answer can itself raise
  // the level. A score from 40 to 79 is neither right nor wrong and ends both counts.
  const observed: AdaptiveState = {
    ...state,
    currentProfile: { ...state.currentProfile },
    errorHistory: [...state.errorHistory],
    recentScores,
    recentLatencies: [...state.recentLatencies, latencyMs].slice(-evaluationSize),
    consecutiveCorrect: score >= 80 ? state.consecutiveCorrect + 1 : 0,
    consecutiveWrong: score < 40 ? state.consecutiveWrong + 1 : 0,
    stabilityWindow: { evaluationSize, volatilityIndex: computeVolatilityIndex(recentScores) },
  };
  const decision = decideAdaptiveAction(observed);
  return { decision, newState: applyDecision(observed, decision) };
}

/**
 * A new level brings its own profile and clears both counts, so the next change has to be earned
 * anew; the windows of scores and latencies carry over. The hint level is compared with undefined
 * because 0 is a valid value that a plain truth test would drop.
 */
function applyDecision(
  state: AdaptiveState,
  { newLevel, newHintLevel, newProfile }: AdaptiveDecision,
): AdaptiveState {
  return {
    ...state,
    ...(newLevel !== undefined && {
      currentLevel: newLevel,
      currentProfile: { ...getAdaptiveLevelInfo(newLevel).defaultProfile },
      consecutiveCorrect: 0,
      consecutiveWrong: 0,
    }),
    ...(newProfile && { currentProfile: { ...state.currentProfile, ...newProfile } }),
    ...(newHintLevel !== undefined && { hintLevel: newHintLevel }),
  };
}

/** 0-1: how much successive scores differ. */
export function computeVolatilityIndex(scores: readonly number[]): number {
  if (scores.length < 3) return 0;
  const steps = scores.slice(1).map((score, i) => Math.abs(score - scores[i]!));
  // An average step of 40 points or more counts as 1. For 85, 90, 95 the steps are 5 and 5, which
  // gives 0.125.
  return Math.min(1, mean(steps) / 40);
}

/** Unsteady answers hold the level; only wrong *and* slow answers lower it, others bring more hints. */
export function decideAdaptiveAction(state: AdaptiveState): AdaptiveDecision {
  const { currentLevel: level, consecutiveCorrect, consecutiveWrong, hintLevel } = state;
  const { volatilityIndex } = state.stabilityWindow;
  const average = mean(state.recentScores);
  const slow = mean(state.recentLatencies) > SLOW_ABOVE_MS;
  const moreHints = Math.min(3, hintLevel + 1) as GEFHintLevel;
  const fewerHints = Math.max(0, hintLevel - 1) as GEFHintLevel;

  // Comes before the counts, so unsteady scores hold the level even when all are right: 80, 100,
  // 80 gives 20 / 40 = 0.5, above the limit. The limit is passed once the average step exceeds 12
  // points.
  if (volatilityIndex > VOLATILE_ABOVE) {
    const volatility = Math.round(volatilityIndex * 100);
    return average < 50
      ? {
          action: "adjust_hints",
          newHintLevel: moreHints,
          reason: `波动性高(${volatility}%)，平均分${Math.round(average)}偏低，增加提示强度`,
        }
      : { action: "maintain", reason: `波动性高(${volatility}%)，保持当前等级观察` };
  }
  // Slowness is the average over the whole window, not just this run. Right but slow answers fall
  // through to "maintain" and keep their count, so a level can still be gained once the average
  // drops to 15 s or less.
  if (consecutiveCorrect >= 3 && !slow) {
    if (level >= ADAPTIVE_LEVELS.length) return { action: "maintain", reason: "已达最高等级L5，保持" };
    return {
      action: "upgrade",
      newLevel: level + 1,
      newHintLevel: fewerHints,
      reason: `连续${consecutiveCorrect}次正确，升至L${level + 1}`,
    };
  }
  if (consecutiveWrong >= 2 && slow) {
    // No level lies below, so hints go straight to the maximum instead of up by one.
    if (level <= 1) return { action: "adjust_hints", newHintLevel: 3, reason: "已在L1，增加到最大提示强度" };
    return {
      action: "downgrade",
      newLevel: level - 1,
      newHintLevel: moreHints,
      reason: `连续${consecutiveWrong}次错误且反应慢，降至L${level - 1}`,
    };
  }
  if (consecutiveWrong >= 2) {
    return {
      action: "adjust_hints",
      newHintLevel: moreHints,
      reason: `连续${consecutiveWrong}次错误，增加提示强度（可能是状态波动，暂不降级）`,
    };
  }
  return { action: "maintain", reason: "表现稳定，保持当前设置" };
}
