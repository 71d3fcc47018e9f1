/*
 * Renders one training as a list item: icon and duration, name, level and time, the total with its
 * three part scores, and the errors. The module's name leads to icon and colour, the rounded total
 * to the colour of the score. Both score paragraphs are hidden for an unscored record, while the
 * error line decides for itself whether it has something to show. The layout follows the width of
 * the surrounding container, not that of the window.
 */
import { Clock } from "lucide-react";
import { isUnscored, type TrainingHistoryRecord, useLanguage } from "@/core";
import { AREAS, Badge, classes, PAPERS } from "@/core/ui";
import {
  formatRoundedDuration,
  formatScore,
  formatShortDateTime,
  getScorePaper,
  summarizeErrors,
} from "../records";
import { familyModuleLabel, findModuleArea } from "./familyFigures";

/**
 * The label shown and the record's field for each part score, in the order of display; "as const"
 * keeps the field names as literal types instead of plain strings.
 */
const SCORES = [
  ["准", "accuracy"],
  ["流", "fluency"],
  ["完", "completeness"],
] as const;

/** One training in a single row; on a phone the figures move under the name, in very large letters the name, too. */
export function FamilyHistoryCard({ record }: { record: TrainingHistoryRecord }) {
  const { uiLanguage } = useLanguage();
  // The icon gets a capital letter because JSX takes a lower-case tag for an HTML element.
  const { icon: Icon, paper } = AREAS[findModuleArea(record.module)];
  // A missing total becomes 0 instead of NaN. The rounded number is both printed and used for the
  // colour, so 79.6 reads 80 and is coloured as 80, too.
  const score = Math.round(record.totalScore || 0);
  // When this comes back empty, the clock is left out together with the text.
  const duration = formatRoundedDuration(record.durationSeconds);
  return (
    <li className="grid grid-cols-[auto_1fr_auto] items-start gap-x-3.5 gap-y-1.5 py-3.5 @max-2xs:grid-cols-[auto_1fr] @3xl:grid-cols-[4rem_1fr_auto_13rem] @3xl:items-center @3xl:gap-x-5">
      <div className="row-span-3 grid min-w-14 justify-items-center gap-1 @max-2xs:row-span-1 @3xl:row-span-2">
        <span className={classes("grid size-12 place-items-center rounded-control", PAPERS[paper])}>
          <Icon aria-hidden className="size-7" />
        </span>
        {duration && (
          <span className="flex items-center gap-1 text-note whitespace-nowrap text-muted">
            <Clock aria-hidden className="size-4" />
            {duration}
          </span>
        )}
      </div>
      <div className="min-w-0 leading-snug @max-2xs:col-span-full @max-2xs:row-start-2 @3xl:row-span-2">
        <h3 className="flex flex-wrap items-center gap-x-2.5 gap-y-1 text-base">
          <span lang={uiLanguage}>{familyModuleLabel(record.module, uiLanguage)}</span>
          <Badge plain>L{record.difficultyLevel || 1}</Badge>
        </h3>
        <p className="text-guide text-muted">{formatShortDateTime(record.date, new Date())}</p>
      </div>
      <p
        hidden={isUnscored(record)}
        className={classes(
          "justify-self-end rounded-chip px-2.5 text-lead font-bold tabular-nums @3xl:col-start-4",
          PAPERS[getScorePaper(score)],
        )}
      >
        {score}
        <span className="text-guide">分</span>
      </p>
      <p
        hidden={isUnscored(record)}
        className="col-span-2 col-start-2 flex flex-wrap gap-x-4 text-guide @max-2xs:col-span-full @3xl:col-span-1 @3xl:col-start-3 @3xl:row-span-2 @3xl:row-start-1 @3xl:gap-x-5"
      >
        {SCORES.map(([label, key]) => (
          <span key={key} className="whitespace-nowrap text-muted">
            {label} <b className="text-ink tabular-nums">{formatScore(record, key)}</b>
          </span>
        ))}
      </p>
      <ErrorGroups record={record} />
    </li>
  );
}

/**
 * Handles the three outcomes of summarizeErrors: nothing to tell renders nothing, "perfect" gives
 * one badge of praise, and a list gives a badge for each entry. An entry's label is a key into the
 * strings of the reader's language, which is why the paragraph sets lang.
 */
function ErrorGroups({ record }: { record: TrainingHistoryRecord }) {
  const { strings, uiLanguage } = useLanguage();
  const errors = summarizeErrors(record);
  if (!errors) return null;
  return (
    <p
      lang={uiLanguage}
      className="col-span-2 col-start-2 flex flex-wrap gap-2 @max-2xs:col-span-full @3xl:col-span-1 @3xl:col-start-4 @3xl:justify-end"
    >
      {errors === "perfect" ? (
        <Badge meaning="correct">{strings.perfectPerformance}</Badge>
      ) : (
        errors.map(({ label, count }) => (
          <Badge key={label} plain>
            {strings[label]}×{count}
          </Badge>
        ))
      )}
    </p>
  );
}
