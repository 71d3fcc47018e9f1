/*
 * Shows a family member how one linked learner practises: profile, totals, the present week and
 * the latest trainings. A single state drives the page: it is undefined until the first read ends,
 * then holds either a gap with its reason or the learner's data, and this decides between the
 * loading card, the failure card and the progress view. An effect starts the first read, and the
 * same loader is handed to useRetries for later ones.
 */
import { Heart, HeartHandshake, RotateCw, UserRoundX } from "lucide-react";
import { type ReactNode, useEffect, useState } from "react";
import { useLanguage } from "@/core";
import { Button, Card, PaperCard, SiteFooter, StateCard, useRetries } from "@/core/ui";
import { FamilyHistoryCard } from "./FamilyHistoryCard";
import { averageScore } from "./familyFigures";
import { type FamilyDataGap, type FamilyLearnerData, loadFamilyLearnerData } from "./familyLearner";
import { LearnerCard } from "./LearnerCard";
import { WeekActivity } from "./WeekActivity";

/**
 * Limits the list alone; the average score is still taken over all records that were read.
 */
const SHOWN_RECORDS = 8;

/** Where a family member sees how the learner's practice goes. Its own words are in simplified script for everybody. */
export default function FamilyDashboard() {
  // On this level the language matters to the footer only: the page marks itself as zh-CN, and the
  // wrapper around the footer sets its own lang again.
  const { uiLanguage } = useLanguage();
  const [data, setData] = useState<FamilyLearnerData | FamilyDataGap>();

  /** What is shown stays while there is nothing better. */
  async function load() {
    // Reads that fail come back as a gap and don't reject, so there is nothing to catch here.
    const read = await loadFamilyLearnerData();
    // The function form compares with what is shown when the read ends, not when it began. A gap
    // after data keeps the data, a gap after a gap brings the newer reason, and new data replaces
    // either.
    setData((shown) => (shown && "learner" in shown && "gap" in read ? shown : read));
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once; then it follows the learner's practice
  useEffect(() => void load(), []);
  // The condition turns true once the first read has ended, with a gap as well as with data.
  useRetries(data !== undefined, load);

  return (
    <div
      lang="zh-CN"
      // The menu may stand beside the page: how much fits in a row depends on the room that it leaves.
      className="@container mx-auto grid max-w-6xl grid-cols-1 gap-4 px-4 pt-4 pb-6 md:gap-6 md:px-10 md:pt-9"
    >
      <header className="flex items-center gap-4">
        <span className="grid size-14 shrink-0 place-items-center rounded-control bg-tint-orange text-accent">
          <HeartHandshake aria-hidden className="size-8" />
        </span>
        <div className="leading-snug">
          <h1 className="text-prompt leading-tight md:text-title">家属看板</h1>
          <p className="text-guide text-muted">关注练习进展，陪伴每一步成长</p>
        </div>
      </header>
      {!data && <StateCard state="loading" title="正在加载练习者数据..." />}
      {data && "gap" in data && <GapCard reason={data.gap} />}
      {data && "learner" in data && <LearnerProgress {...data} />}
      <div lang={uiLanguage}>
        <SiteFooter isCantonese={uiLanguage === "zh-HK"} />
      </div>
    </div>
  );
}

/**
 * The button reloads the whole page instead of calling the loader, because the loader's state
 * lives in the parent and isn't passed down.
 */
function GapCard({ reason }: { reason: string }) {
  return (
    <StateCard
      state="failed"
      icon={UserRoundX}
      title={<span className="text-lead">无法加载</span>}
      action={
        <Button icon={RotateCw} onClick={() => window.location.reload()}>
          重新加载
        </Button>
      }
    >
      {reason}
    </StateCard>
  );
}

/**
 * The three figures cover different spans: total is every training done, the average covers the
 * records that were read, and thisWeek runs from Monday to Sunday.
 */
function LearnerProgress({ learner, records, total, week }: FamilyLearnerData) {
  // Summed from the week's own counts, because records holds only the newest trainings: with 60 in
  // this week and 50 read, counting records would stop at 50.
  const thisWeek = week.reduce((sum, { count }) => sum + count, 0);
  return (
    <>
      <div className="grid grid-cols-3 gap-3 @3xl:grid-cols-[1.75fr_1fr_1fr_1fr] @3xl:gap-4">
        <LearnerCard learner={learner} />
        <Total paper="teal" figure={total} label="总训练次数" />
        <Total paper="amber" figure={averageScore(records)} label="平均得分" />
        <Total paper="sky" figure={thisWeek} label="本周训练" />
      </div>
      <Panel title="本周训练活动" note="每日训练次数统计">
        <WeekActivity week={week} />
      </Panel>
      <Panel title="近期训练记录" note="查看最近的训练成绩">
        {records.length > 0 ? (
          <ul className="mt-1 divide-y divide-line">
            {records.slice(0, SHOWN_RECORDS).map((record) => (
              <FamilyHistoryCard key={record.id} record={record} />
            ))}
          </ul>
        ) : (
          <p className="mt-4 rounded-control bg-paper px-4 py-7 text-center">
            <b className="block">暂无训练记录</b>
            <span className="text-muted">练习者完成训练后，数据将在此显示</span>
          </p>
        )}
      </Panel>
      <PaperCard paper="orange" className="flex items-center gap-4 p-5 md:px-7">
        <Heart aria-hidden className="size-9 shrink-0 fill-current text-accent" />
        <p className="leading-snug">
          <b className="block">您的陪伴与关注，是进步路上最温暖的力量。</b>
          <span className="mt-1 block text-guide">每一次训练都是一次进步，感谢您与练习者一同坚持。</span>
        </p>
      </PaperCard>
    </>
  );
}

/**
 * The figure may be a string because averageScore gives "–" when there are trainings and none of
 * them was scored.
 */
type TotalProps = { paper: "teal" | "amber" | "sky"; figure: number | string; label: string };

function Total({ paper, figure, label }: TotalProps) {
  return (
    <PaperCard
      paper={paper}
      className="flex flex-col items-center justify-center rounded-control px-1 py-3 text-center @3xl:items-start @3xl:gap-1 @3xl:rounded-card @3xl:px-6 @3xl:text-left"
    >
      <b className="text-[2rem] leading-tight tabular-nums @3xl:text-[3rem] @3xl:leading-none">{figure}</b>
      <span className="text-note font-bold leading-snug @3xl:text-guide">{label}</span>
    </PaperCard>
  );
}

type PanelProps = { title: string; note: string; children: ReactNode };

function Panel({ title, note, children }: PanelProps) {
  return (
    <Card>
      <h2 className="text-lead">{title}</h2>
      <p className="text-guide text-muted">{note}</p>
      {children}
    </Card>
  );
}
