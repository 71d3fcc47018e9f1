/*
 * Lists a learner's finished trainings as rows of one card, or an empty state when there are none.
 * HistoryTab reads the records from the dashboard state and hands each to a row, which looks up
 * the icon by the module's name and formats duration, date and scores through shared helpers. Two
 * small parts at the end of the row condense the record's items into figures per sound and counts
 * of errors. Nothing here keeps state of its own or writes to the dashboard.
 */
import { Clock, Dumbbell } from "lucide-react";
import { findArea, findGameId } from "@/assessment";
import { isUnscored, type TrainingHistoryRecord, useLanguage } from "@/core";
import { AREAS, Badge, Card, classes, PAPERS, StateCard } from "@/core/ui";
import {
  formatRoundedDuration,
  formatScore,
  formatShortDateTime,
  getGuideRemark,
  getScorePaper,
} from "../records";
import type { TherapistDashboard } from "./dashboard";
import { summarizeErrors, summarizeSounds } from "./historyFigures";

export function HistoryTab({ dashboard }: { dashboard: TherapistDashboard }) {
  const { history } = dashboard.getState();
  if (history.length === 0) return <StateCard state="empty" icon={Dumbbell} title="暂无训练记录" />;
  return (
    <Card className="py-2 md:px-5 md:py-2">
      <ul aria-label="训练记录" className="@container divide-y divide-line">
        {history.map((record) => (
          <TherapistHistoryCard key={record.id} record={record} />
        ))}
      </ul>
    </Card>
  );
}

/**
 * The score names are also the keys that formatScore reads from the record, and "as const" keeps
 * them as literal types for that call. The order is the order of the columns.
 */
const SCORES = [
  { score: "accuracy", label: "准确度" },
  { score: "fluency", label: "流畅度" },
  { score: "completeness", label: "完整度" },
] as const;

/**
 * One finished training. The columns keep their widths, so that the figures stand below each other. In very large
 * letters the name has a line of its own.
 */
function TherapistHistoryCard({ record }: { record: TrainingHistoryRecord }) {
  // The default covers only an undefined total. An undefined or zero difficulty level is shown as
  // L1 further down.
  const { module, date, durationSeconds, difficultyLevel, totalScore = 0 } = record;
  // The record carries only the module's name, so the way to the icon and colour goes from name to
  // game id to area to the AREAS entry.
  const { icon: Icon, paper } = AREAS[findArea(findGameId(module))];
  const duration = formatRoundedDuration(durationSeconds);
  const remark = getGuideRemark(record);
  // The total is rounded for display only: 79.6 reads as 80, while getScorePaper picks the colour
  // from 79.6 itself. The wrapper around Sounds and Errors is hidden when both return null, but
  // stays in the wide layout, where its column must remain taken so that the score columns don't
  // shift.
  return (
    <li className="grid grid-cols-[4rem_minmax(0,1fr)_auto] items-center gap-x-3.5 gap-y-2 py-4 text-note @max-3xs:grid-cols-[1fr_auto] @max-3xs:justify-items-start @min-[52rem]:grid-cols-[4rem_minmax(0,1fr)_auto_15rem_5rem]">
      <div className="grid justify-items-center gap-1.5">
        <span className={classes("grid size-12 place-items-center rounded-control", PAPERS[paper])}>
          <Icon aria-hidden className="size-7" />
        </span>
        {duration && (
          <span className="flex items-center gap-1 whitespace-nowrap text-muted">
            <Clock aria-hidden className="size-4" />
            <span className="sr-only">用时</span>
            {duration}
          </span>
        )}
      </div>
      <div className="min-w-0 @max-3xs:col-span-full @max-3xs:row-start-2">
        <h2 className="flex flex-wrap items-center gap-x-2.5 gap-y-1 text-base leading-snug">
          {module}
          <Badge plain>L{difficultyLevel || 1}</Badge>
        </h2>
        <time dateTime={date} className="text-muted">
          {formatShortDateTime(date, new Date())}
        </time>
      </div>
      <p
        hidden={isUnscored(record)}
        className={classes(
          "rounded-chip px-2 py-1 text-center text-lead leading-tight font-bold whitespace-nowrap tabular-nums @min-[52rem]:order-last",
          PAPERS[getScorePaper(totalScore)],
        )}
      >
        {Math.round(totalScore)}
        <span className="text-note">分</span>
      </p>
      <dl
        hidden={isUnscored(record)}
        className="col-span-full grid grid-cols-3 gap-x-3 @max-3xs:gap-x-1 @max-3xs:justify-self-stretch @min-[52rem]:col-span-1 @min-[52rem]:grid-cols-[repeat(3,3.25rem)]"
      >
        {SCORES.map(({ score, label }) => (
          <div key={score} className="flex flex-col-reverse justify-end text-center @min-[52rem]:text-right">
            <dt className="text-muted">{label}</dt>
            <dd className="text-guide font-bold tabular-nums">{formatScore(record, score)}</dd>
          </div>
        ))}
      </dl>
      <div className="col-span-full grid gap-1.5 empty:hidden @min-[52rem]:col-span-1 @min-[52rem]:empty:grid">
        <Sounds record={record} />
        <Errors record={record} />
      </div>
      {remark && (
        <p className="order-last col-span-full whitespace-pre-line wrap-anywhere text-guide">
          <span className="text-muted">本次评价：</span>
          {remark}
        </p>
      )}
    </li>
  );
}

function Sounds({ record }: { record: TrainingHistoryRecord }) {
  const sounds = summarizeSounds(record.items);
  // Returning null instead of an empty paragraph matters to the row: its wrapper reacts to the CSS
  // :empty state, which a paragraph without text would already break.
  if (sounds.length === 0) return null;
  return (
    <p className="flex flex-wrap gap-x-3 tabular-nums">
      {sounds.map(({ label, mean }) => (
        <span key={label} className="whitespace-nowrap">
          {label} {mean}%
        </span>
      ))}
    </p>
  );
}

function Errors({ record }: { record: TrainingHistoryRecord }) {
  // Unlike the rest of the row, the error labels follow the chosen UI language, hence the lang
  // attribute on the paragraph below.
  const { strings, uiLanguage } = useLanguage();
  // There are three outcomes: a falsy value when there is nothing to tell, the word "perfect" for
  // a single praising badge, or a list of counted errors.
  const errors = summarizeErrors(record);
  if (!errors) return null;
  // Each label is a pair, with the traditional wording at index 1 and the other at index 0. The
  // key stays at label[0] in both cases, so a change of language keeps the badges' identity. A
  // count of 3 is shown as the label followed by ×3.
  const isTraditional = uiLanguage === "zh-HK";
  return (
    <p lang={uiLanguage} className="flex flex-wrap gap-1.5">
      {errors === "perfect" ? (
        <Badge meaning="correct">{strings.perfectPerformance}</Badge>
      ) : (
        errors.map(({ label, count, paper }) => (
          <Badge key={label[0]} {...(paper ? { paper } : { plain: true })}>
            {label[isTraditional ? 1 : 0]}×{count}
          </Badge>
        ))
      )}
    </p>
  );
}
