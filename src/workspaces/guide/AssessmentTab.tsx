/*
 * Lists a learner's assessment records as cards, or shows one full report in place of the list.
 * The dashboard's openReport decides between the two: a card's button puts its report there, and
 * every way back sets it to null. Nothing here subscribes to the dashboard, so whoever renders the
 * tab has to render it again when that state changes. Pictures stay outside this state; each
 * thumbnail looks after its own.
 */
import { ClipboardCheck } from "lucide-react";
import { type MouseEvent, useEffect, useState } from "react";
import { type AssessmentResult, renewSummary, TherapistAssessmentReport } from "@/assessment/reports";
import { type AssessmentRecord, getPictureAddress } from "@/core";
import { Card, StateCard, useFocusOnward, useStep } from "@/core/ui";
import { formatShortDateTime } from "../records";
import type { TherapistDashboard } from "./dashboard";
import { getLearnerName } from "./learners";
import { numberTitle } from "./recordTitles";

const LINK = "min-h-11 font-bold text-brand hover:underline";

export function AssessmentTab({ dashboard }: { dashboard: TherapistDashboard }) {
  const { openReport } = dashboard.getState();
  const tab = useFocusOnward(openReport, "top");
  // Closing a report runs this effect too, but then nothing scrolls.
  useEffect(() => {
    // A report is read from its beginning, however far down its record stands.
    if (openReport) tab.current?.scrollIntoView({ block: "start" });
  }, [openReport, tab]);
  // The condition holds just while a report is open, and the callback closes it in the same way as
  // the button above the report.
  useStep(openReport !== null, () => dashboard.set({ openReport: null }));
  // A tabIndex of -1 lets a script focus this wrapper without making it a stop for the Tab key.
  return (
    <div ref={tab} tabIndex={-1} className="grid grid-cols-1 gap-6 outline-none">
      <Assessments dashboard={dashboard} />
    </div>
  );
}

function Assessments({ dashboard }: { dashboard: TherapistDashboard }) {
  const { assessmentRecords: records, openReport, selectedLearner } = dashboard.getState();
  const showReport = (report: AssessmentResult | null) => dashboard.set({ openReport: report });
  // This comes before the check for an empty list, so an open report stays in view whatever the
  // records hold.
  if (openReport)
    return (
      // The report brings margins of its own.
      <div className="-mx-4 grid grid-cols-1 md:-mx-7">
        <button type="button" onClick={() => showReport(null)} className={`${LINK} mx-4 w-fit md:mx-7`}>
          ← 返回评估列表
        </button>
        <TherapistAssessmentReport
          result={openReport}
          isCantonese={false}
          learnerName={selectedLearner ? getLearnerName(selectedLearner) : undefined}
          onBack={() => showReport(null)}
        />
      </div>
    );
  if (records.length === 0)
    return (
      <StateCard state="empty" icon={ClipboardCheck} title="暂无评估记录">
        练习者尚未上传评估资料
      </StateCard>
    );
  return records.map((record, index) => (
    <AssessmentCard
      key={record.id}
      record={record}
      title={numberTitle("评估记录", index, records.length)}
      onReport={showReport}
    />
  ));
}

type AssessmentCardProps = {
  record: AssessmentRecord;
  title: string;
  onReport: (report: AssessmentResult) => void;
};

function AssessmentCard({ record, title, onReport }: AssessmentCardProps) {
  const { date, content } = record;
  // An image without an address turns into an empty array, which flatMap drops; the number in the
  // heading and the labels then count only pictures that have one.
  const pictures = record.images.flatMap((image) => getPictureAddress(image) ?? []);
  // The cast checks nothing, and the data may be absent or shaped differently. That is why the
  // button for the full report appears only when itemResults is really an array.
  const report = record.assessmentData as AssessmentResult | undefined;
  return (
    <Card aria-label={title} className="grid grid-cols-1 gap-4">
      <div className="flex flex-wrap items-baseline justify-between gap-x-4">
        <h2 className="text-lead">{title}</h2>
        <p className="text-note text-muted">{formatShortDateTime(date, new Date())}</p>
      </div>
      {content && (
        <div className="rounded-control bg-paper px-4 py-3">
          <h3 className="text-note font-normal">评估结论</h3>
          <p className="whitespace-pre-line wrap-anywhere">{renewSummary(content, report)}</p>
        </div>
      )}
      {Array.isArray(report?.itemResults) && (
        <button type="button" onClick={() => onReport(report)} className={`${LINK} w-fit`}>
          查看完整专业报告 →
        </button>
      )}
      {pictures.length > 0 && (
        <div>
          <h3 className="text-note font-normal">评估单图片 ({pictures.length})</h3>
          <ul className="mt-2 grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-3">
            {pictures.map((address, place) => (
              <Thumbnail key={place} address={address} label={`评估单 ${place + 1}`} />
            ))}
          </ul>
        </div>
      )}
    </Card>
  );
}

/** Browsers open no "data:" address in a new tab, so a picture kept that way is put into an empty one. */
function openKeptPicture(event: MouseEvent, address: string, label: string): void {
  // Other addresses are left to the link itself. The test ignores case because the scheme of an
  // address may be written either way.
  if (!/^data:/i.test(address)) return;
  // From here on the link must not act as well, or the browser would follow it in addition to the
  // tab opened below.
  event.preventDefault();
  const tab = window.open("", "_blank");
  // A browser that blocks the new tab returns null.
  if (!tab) return;
  // Asking window.open for "noopener" would make it return null and leave no document to fill, so
  // the new tab's way back to this page is cut here instead.
  tab.opener = null;
  tab.document.title = label;
  // Built as an element and not as HTML text, so address and label are plain values that need no
  // escaping.
  const picture = tab.document.createElement("img");
  picture.src = address;
  picture.alt = label;
  tab.document.body.append(picture);
}

function Thumbnail({ address, label }: { address: string; label: string }) {
  // A picture that fails to load takes its link and list item with it, so no broken frame is left;
  // the others keep their numbers.
  const [isMissing, setMissing] = useState(false);
  if (isMissing) return null;
  return (
    <li>
      <a
        href={address}
        target="_blank"
        rel="noopener noreferrer"
        onClick={(event) => openKeptPicture(event, address, label)}
        className="block rounded-control"
      >
        <img
          src={address}
          alt={label}
          loading="lazy"
          onError={() => setMissing(true)}
          className="aspect-square w-full rounded-control bg-white object-contain ring-2 ring-line"
        />
      </a>
    </li>
  );
}
