/*
 * Draws the trainings of a week as seven columns, each with a count, a bar, the weekday and the
 * date. A bar's height is measured against the busiest day, so getBarHeight needs the whole week
 * beside the day's own count.
 */
import { classes } from "@/core/ui";
import { getBarHeight, type WeekDay } from "./familyFigures";

/** On the narrowest phones "12/28" needs two lines. */
const SLASH_WITH_BREAK = "/\u200b";

/** One column for each day of the week, Monday first. */
export function WeekActivity({ week }: { week: readonly WeekDay[] }) {
  // The percentages refer to the fixed height of the h-24 box. A full bar fills it, and because
  // the content is aligned to the bottom, the count above it moves up into the column's top
  // padding, which has to leave room for that.
  return (
    <ol className="mt-3 grid grid-cols-7 gap-1 text-center md:gap-2">
      {week.map((day) => (
        <li
          key={day.date}
          aria-current={day.isToday ? "date" : undefined}
          className={classes(
            "rounded-control pt-9 pb-2 leading-snug",
            day.isToday && "bg-brand-soft ring-3 ring-teal ring-inset",
          )}
        >
          <div className="flex h-24 flex-col items-center justify-end">
            {day.count > 0 && <b className="tabular-nums">{day.count}</b>}
            <span
              style={{ height: `${getBarHeight(day.count, week)}%` }}
              className={classes(
                "w-7/10 max-w-14 shrink-0 origin-bottom rounded-t-[0.5rem] rounded-b-[0.2rem] transition-[scale] duration-300 ease-calm starting:scale-y-0",
                day.count > 0 ? "bg-teal" : "bg-edge/40",
              )}
            />
          </div>
          <span className={classes("mt-2 block text-guide", day.isToday && "font-bold")}>{day.label}</span>
          <span className={classes("block text-note tabular-nums", day.isToday ? "font-bold" : "text-muted")}>
            {day.date.replace("/", SLASH_WITH_BREAK)}
          </span>
        </li>
      ))}
    </ol>
  );
}
