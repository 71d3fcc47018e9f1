import { addDays, findArea, findGameId, getDayIndex, getWeekStart } from "@/assessment";
import {
  getTrainingName,
  isTrainingId,
  isUnscored,
  type TrainingHistoryRecord,
  type UiLanguage,
} from "@/core";
import type { Area } from "@/core/ui";

export type WeekDay = {
  /** "一" to "日". */
  label: string;
  /** Month and day, such as "3/4". */
  date: string;
  count: number;
  isToday: boolean;
};

const DAY_NAMES = ["一", "二", "三", "四", "五", "六", "日"];

/** The first moment of the week, where the reader is. */
export const getMonday = (now: Date): Date => new Date(`${getWeekStart(now)}T00:00`);

/** How many trainings fall on each day of the present week, from Monday on. */
export function countWeeklyActivity(records: readonly { date: string }[], now: Date): WeekDay[] {
  const weekStart = getWeekStart(now);
  const today = getDayIndex(weekStart, now);
  const daysDone = records.map(({ date }) => getDayIndex(weekStart, new Date(date)));
  return DAY_NAMES.map((label, index) => {
    const day = addDays(now, index - today);
    return {
      label,
      date: `${day.getMonth() + 1}/${day.getDate()}`,
      count: daysDone.filter((done) => done === index).length,
      isToday: index === today,
    };
  });
}

const LEAST_BAR = 20;
const EMPTY_BAR = 4;

/** The height of a day's bar in percent of the chart: the busiest day fills it, and a single training can be seen. */
export function getBarHeight(count: number, week: readonly WeekDay[]): number {
  const top = Math.max(1, ...week.map((day) => day.count));
  return count > 0 ? Math.max(LEAST_BAR, (count / top) * 100) : EMPTY_BAR;
}

/** A dash where there were trainings, and none of them was scored. */
export function averageScore(
  records: readonly (Pick<TrainingHistoryRecord, "totalScore"> & Partial<TrainingHistoryRecord>)[],
): number | "–" {
  const scored = records.filter((record) => !isUnscored(record));
  if (scored.length === 0 && records.length > 0) return "–";
  const sum = scored.reduce((total, { totalScore }) => total + (totalScore || 0), 0);
  return Math.round(sum / (scored.length || 1));
}

/** The training's present name in the reader's script; a name that no training has or had stays as it is. */
export function familyModuleLabel(module: string, uiLanguage: UiLanguage): string {
  const training = findGameId(module);
  const language = uiLanguage === "zh-HK" ? "cantonese" : "mandarin";
  return isTrainingId(training) ? getTrainingName(training, language) : module;
}

export const findModuleArea = (module: string): Area => findArea(findGameId(module));
