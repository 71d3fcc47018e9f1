/*
 * Shows one finished training as a list item: module, date, duration and level, then the scores,
 * the answers without a score, a remark and the counted mistakes. Nearly everything is derived
 * from the record through the helpers in "../records", and each optional part vanishes when its
 * helper or field yields nothing. Whether the record counts as scored decides between a coloured
 * ring with numbers and a neutral ring with a dash.
 */
import { CalendarDays, Clock } from "lucide-react";
import { isUnscored, localizeModuleName, useLanguage } from "@/core";
import { Badge, classes } from "@/core/ui";
import {
  formatRecordDateTime,
  formatRecordDuration,
  formatScore,
  getGuideRemark,
  getScoreBand,
  type ScoreBand,
  type ScoredRecord,
  summarizeErrors,
} from "../records";

/**
 * The Record type demands colours for each ScoreBand, so a new band without an entry here fails
 * the type check. The ring colours the circle's border, the text colours the total in the score
 * list.
 */
const BANDS: Record<ScoreBand, { ring: string; text: string }> = {
  good: { ring: "border-teal", text: "text-teal" },
  fair: { ring: "border-almost-mark", text: "text-almost" },
  low: { ring: "border-wrong-mark", text: "text-wrong" },
};

/**
 * Each name serves three times: as the React key, as the key of the label in strings and as the
 * argument of formatScore. A name added here therefore needs a string of the same name.
 */
const SCORES = ["accuracy", "fluency", "completeness"] as const;

/** One finished training. */
export function PersonalHistoryCard({ record }: { record: ScoredRecord }) {
  const { strings, uiLanguage } = useLanguage();
  // A missing level counts as 0, and the badge is drawn only above 0, so such a record shows no
  // level instead of "L0".
  const { module, date, totalScore, difficultyLevel = 0 } = record;
  const band = BANDS[getScoreBand(totalScore)];
  const duration = formatRecordDuration(record.durationSeconds);
  // Three outcomes are told apart below: nothing leaves the paragraph out, the word "perfect"
  // gives one praising badge, and a list gives one badge for each label with its count.
  const errors = summarizeErrors(record);
  const remark = getGuideRemark(record);
  // An unscored record still has a totalScore of type number, so the number alone can't tell the
  // two apart. When this is false, the circle shows "–" and the score list is marked hidden.
  const hasScore = !isUnscored(record);
  // Rounded for display only, 79.6 becoming 80; getScoreBand above gets the unrounded value. The
  // answers picked next need a missing score and a response that isn't empty: an item with score 0
  // has been judged and stays out.
  const total = Math.round(totalScore);
  /** What nobody has judged has nothing else to show for itself. */
  const ownWords =
    record.items?.filter(({ score, userResponse }) => score === undefined && userResponse) ?? [];
  return (
    <li className="grid gap-4 rounded-card bg-white p-4 shadow-card md:grid-cols-[1fr_auto] md:items-center md:px-6 md:py-5">
      <div className="flex items-center gap-4">
        <span
          aria-hidden
          className={classes(
            "grid size-17 shrink-0 place-items-center rounded-full border-5 text-lead font-bold tabular-nums",
            hasScore ? band.ring : "border-line",
          )}
        >
          {hasScore ? total : "–"}
        </span>
        <div className="grid min-w-0 gap-1">
          <h3 className="text-[1.375rem] leading-tight">{localizeModuleName(module)}</h3>
          <p className="flex flex-wrap items-center gap-x-3 gap-y-1 text-note text-muted">
            <span className="inline-flex items-center gap-1.5">
              <CalendarDays aria-hidden className="size-5" />
              {formatRecordDateTime(date)}
            </span>
            {duration && (
              <span className="inline-flex items-center gap-1.5">
                <Clock aria-hidden className="size-5" />
                {strings.durationLabel} {duration}
              </span>
            )}
            {difficultyLevel > 0 && <Badge plain>L{difficultyLevel}</Badge>}
          </p>
        </div>
      </div>
      <dl
        hidden={!hasScore}
        className="grid grid-cols-[repeat(auto-fit,minmax(4rem,1fr))] gap-2 md:grid-cols-4 text-center md:gap-5"
      >
        {SCORES.map((score) => (
          <div key={score} className="flex flex-col-reverse justify-end">
            <dt className="text-note text-muted">{strings[score]}</dt>
            <dd className="font-bold tabular-nums">{formatScore(record, score)}</dd>
          </div>
        ))}
        <div className="flex flex-col-reverse justify-end">
          <dt className="text-note text-muted">{strings.compScoreLabel}</dt>
          <dd className={classes("text-lead font-bold leading-[1.33] tabular-nums", band.text)}>{total}</dd>
        </div>
      </dl>
      {ownWords.length > 0 && (
        <ul className="leading-snug wrap-anywhere md:col-span-full">
          {ownWords.map(({ word, userResponse }, place) => (
            <li key={place}>
              <span className="text-muted">{word}</span> {userResponse}
            </li>
          ))}
        </ul>
      )}
      {remark && (
        <p className="whitespace-pre-line wrap-anywhere md:col-span-full">
          <span className="text-muted">{uiLanguage === "zh-HK" ? "本次評價：" : "本次评价："}</span>
          {remark}
        </p>
      )}
      {errors && (
        <p className="flex flex-wrap gap-2 md:col-span-full">
          {errors === "perfect" ? (
            <Badge meaning="correct">{strings.perfectPerformance}</Badge>
          ) : (
            errors.map(({ label, count }) => (
              <Badge key={label} plain>
                {strings[label]} ×{count}
              </Badge>
            ))
          )}
        </p>
      )}
    </li>
  );
}
