import { useEffect, useState } from "react";
import { HISTORY_CHANGED_EVENT, readHistory } from "@/core";
import { addDays } from "../plan/dates";
import { useDay } from "./useDay";

/**
 * Minutes practised on the calendar day of a moment, where the device is. Missing when there are none here and the
 * backend gave no answer: they may have been practised on another device.
 */
export async function readMinutesOfDay(moment: Date, read = readHistory): Promise<number | undefined> {
  const start = new Date(moment);
  start.setHours(0, 0, 0, 0);
  const end = new Date(addDays(start, 1).getTime() - 1);
  const range = { dateFrom: start.toISOString(), dateTo: end.toISOString() };
  const { records, isUnread } = await read(range);
  if (isUnread && records.length === 0) return undefined;
  return Math.round(records.reduce((seconds, record) => seconds + (record.durationSeconds ?? 0), 0) / 60);
}

/** Missing until the history is read. */
export function useTodayMinutes(): number | undefined {
  const day = useDay();
  const [read, setRead] = useState<{ day: string; minutes: number | undefined }>();
  useEffect(() => {
    const load = () =>
      readMinutesOfDay(new Date()).then(
        (minutes) => setRead({ day, minutes }),
        (error) => console.warn("[Dashboard] loadTodayTrainingTime error:", error),
      );
    void load();
    window.addEventListener(HISTORY_CHANGED_EVENT, load);
    return () => window.removeEventListener(HISTORY_CHANGED_EVENT, load);
  }, [day]);
  // Yesterday's are nobody's of today.
  return read?.day === day ? read.minutes : undefined;
}
