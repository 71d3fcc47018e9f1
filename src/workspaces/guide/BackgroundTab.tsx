/*
 * Shows the background records uploaded for a learner, one card per record, or an empty state when
 * there are none. BackgroundTab takes the records from the dashboard state, walks the fixed field
 * list for each of them, drops the fields without a value and prints the rest as label and value.
 * The labels come from the shared field table by way of the UI strings, so a new wording there
 * shows up here too.
 */
import { ClipboardList } from "lucide-react";
import { getUiStrings } from "@/core";
import { Card, classes, PAPERS, StateCard } from "@/core/ui";
import { BACKGROUND_FIELDS, type BackgroundField } from "../personal/backgroundFields";
import type { TherapistDashboard } from "./dashboard";
import { formatDay, numberTitle } from "./recordTitles";

/** In the order in which they are shown; what nobody filled in is left out. */
const FIELDS: readonly { field: BackgroundField; look?: string }[] = [
  { field: "clinicalDiagnosis", look: classes("col-span-full", PAPERS.red) },
  { field: "diagnosis", look: PAPERS.orange },
  { field: "onsetDate" },
  { field: "paralysisSide" },
  { field: "brunnstrom" },
  { field: "adlScore" },
  { field: "education" },
  { field: "dialect" },
  { field: "sensoryImpairment" },
  { field: "swallowingDisorder" },
  { field: "oralApraxia" },
  { field: "pastHistory", look: "col-span-full whitespace-pre-line" },
  { field: "otherInfo", look: "col-span-full whitespace-pre-line" },
];

/** As the learner read it when filling in the field. */
function getLabel(field: BackgroundField): string {
  // The assertion holds only while each field listed above also has an entry in BACKGROUND_FIELDS;
  // a field without one would throw here during rendering.
  const { label } = BACKGROUND_FIELDS.find((known) => known.field === field)!;
  return getUiStrings("zh-CN")[label];
}

export function BackgroundTab({ dashboard }: { dashboard: TherapistDashboard }) {
  const { backgroundRecords: records } = dashboard.getState();
  if (records.length === 0)
    return (
      <StateCard state="empty" icon={ClipboardList} title="暂无练习背景资料">
        练习者尚未上传背景信息
      </StateCard>
    );
  // The filter goes by truthiness, so an empty string leaves out its tile, and a record without a
  // single value leaves a childless dl, which empty:hidden takes away. A look without a bg- class
  // gets bg-paper in front: otherInfo ends up as "bg-paper col-span-full whitespace-pre-line".
  return records.map((record, index) => (
    <Card key={record.id} aria-label={numberTitle("练习背景记录", index, records.length)}>
      <div className="flex flex-wrap items-baseline justify-between gap-x-4">
        <h2 className="text-lead">{numberTitle("练习背景记录", index, records.length)}</h2>
        <p className="text-note text-muted">{formatDay(record.createdAt)}</p>
      </div>
      <dl className="mt-4 grid grid-cols-[repeat(auto-fill,minmax(min(100%,14rem),1fr))] gap-3 empty:hidden">
        {FIELDS.filter(({ field }) => record[field]).map(({ field, look = "bg-paper" }) => (
          <div
            key={field}
            className={classes("rounded-control px-4 py-3", look.includes("bg-") ? look : `bg-paper ${look}`)}
          >
            <dt className="text-note">{getLabel(field)}</dt>
            <dd className="font-bold wrap-anywhere">{record[field]}</dd>
          </div>
        ))}
      </dl>
    </Card>
  ));
}
