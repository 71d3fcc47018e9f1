const DAY_MS = 86_400_000;
export const PLAN_DAYS = 7;

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** YYYY-MM-DD in the device's own calendar. */
export const toLocalDate = (moment: Date): string =>
  [moment.getFullYear(), twoDigits(moment.getMonth() + 1), twoDigits(moment.getDate())].join("-");

/** The same clock time some calendar days later. */
export function addDays(moment: Date, days: number): Date {
  const moved = new Date(moment);
  moved.setDate(moved.getDate() + days);
  return moved;
}

/** Monday of the week of a moment. */
export const getWeekStart = (date: Date = new Date()): string =>
  toLocalDate(addDays(date, -((date.getDay() + 6) % 7)));

/** Which day of a plan a moment falls on; 0 on its first day. */
export function getDayIndex(weekStart: string, moment: Date): number {
  // Counted in UTC, where every day has 24 hours.
  return Math.round((Date.parse(toLocalDate(moment)) - Date.parse(weekStart)) / DAY_MS);
}

export const isPlanDay = (dayIndex: number): boolean => dayIndex >= 0 && dayIndex < PLAN_DAYS;

export function getPlanDayLabel(weekStart: string, dayIndex: number): string {
  const day = new Date(Date.parse(weekStart) + dayIndex * DAY_MS);
  return `第${dayIndex + 1}天 (${day.getUTCMonth() + 1}/${day.getUTCDate()})`;
}
