import { useEffect, useState } from "react";
import { getHistory, HISTORY_CHANGED_EVENT } from "@/core";
import { addDays } from "../plan/dates";

/** Minutes practised on the calendar day of a moment, where the device is. */
export async function readMinutesOfDay(moment: Date, readHistory = getHistory): Promise<number> {
  const start = new Date(moment);
  start.setHours(0, 0, 0, 0);
  const end = new Date(addDays(start, 1).getTime() - 1);
  const records = await readHistory({ dateFrom: start.toISOString(), dateTo: end.toISOString() });
  return Math.round(records.reduce((seconds, record) => seconds + (record.durationSeconds ?? 0), 0) / 60);
}

/** Missing until the history is read. */
export function useTodayMinutes(): number | undefined {
  const [minutes, setMinutes] = useState<number>();
  useEffect(() => {
    const load = () =>
      readMinutesOfDay(new Date()).then(setMinutes, (error) =>
        console.warn("[Dashboard] loadTodayTrainingTime error:", error),
      );
    void load();
    window.addEventListener(HISTORY_CHANGED_EVENT, load);
    return () => window.removeEventListener(HISTORY_CHANGED_EVENT, load);
  }, []);
  return minutes;
}
