import { ClipboardList } from "lucide-react";
import type { MedicalRecord } from "@/core";
import { Card, classes, PAPERS, StateCard } from "@/core/ui";
import type { TherapistDashboard } from "./dashboard";
import { formatDay, numberTitle } from "./recordTitles";

/** In the order in which they are shown; what nobody filled in is left out. */
const FIELDS: readonly { field: keyof MedicalRecord; label: string; look?: string }[] = [
  { field: "clinicalDiagnosis", label: "语言情况说明", look: classes("col-span-full", PAPERS.red) },
  { field: "diagnosis", label: "语言严重程度", look: PAPERS.orange },
  { field: "onsetDate", label: "发病日期" },
  { field: "paralysisSide", label: "瘫痪侧" },
  { field: "brunnstrom", label: "Brunnstrom分级" },
  { field: "adlScore", label: "ADL分值" },
  { field: "education", label: "文化程度" },
  { field: "dialect", label: "方言" },
  { field: "sensoryImpairment", label: "感觉障碍" },
  { field: "swallowingDisorder", label: "吞咽障碍" },
  { field: "oralApraxia", label: "口面失用" },
  { field: "pastHistory", label: "既往病史", look: "col-span-full whitespace-pre-line" },
  { field: "otherInfo", label: "其他信息", look: "col-span-full whitespace-pre-line" },
];

export function BackgroundTab({ dashboard }: { dashboard: TherapistDashboard }) {
  const { backgroundRecords: records } = dashboard.getState();
  if (records.length === 0)
    return (
      <StateCard state="empty" icon={ClipboardList} title="暂无练习背景资料">
        练习者尚未上传背景信息
      </StateCard>
    );
  return records.map((record, index) => (
    <Card key={record.id} aria-label={numberTitle("练习背景记录", index, records.length)}>
      <div className="flex flex-wrap items-baseline justify-between gap-x-4">
        <h2 className="text-lead">{numberTitle("练习背景记录", index, records.length)}</h2>
        <p className="text-note text-muted">{formatDay(record.createdAt)}</p>
      </div>
      <dl className="mt-4 grid grid-cols-[repeat(auto-fill,minmax(min(100%,14rem),1fr))] gap-3 empty:hidden">
        {FIELDS.filter(({ field }) => record[field]).map(({ field, label, look = "bg-paper" }) => (
          <div
            key={field}
            className={classes("rounded-control px-4 py-3", look.includes("bg-") ? look : `bg-paper ${look}`)}
          >
            <dt className="text-note">{label}</dt>
            <dd className="font-bold wrap-anywhere">{record[field]}</dd>
          </div>
        ))}
      </dl>
    </Card>
  ));
}
