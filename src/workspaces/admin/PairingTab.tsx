/*
 * Shows which guide belongs to which learner, without a way to change it here. The relations come
 * ready from the accounts the dashboard has read, and each pair is one row. Learners for whom
 * findUnassigned sees no guide get a notice below the table. Each button leads to the guides tab
 * of the access center, the last one with the filter for learners without a guide.
 */
import { Link2, ShieldCheck, Users } from "lucide-react";
import type { PatientTherapistRelationSummary } from "@/core";
import { Button, Card, type Column, LongTable, Notice } from "@/core/ui";
import { openAccessCenter } from "./accessCenter";
import { type Accounts, findUnassigned } from "./dashboardPage";

/**
 * Read from left to right, a row says: this learner is guided by that guide. The title for the
 * user name therefore occurs twice, first for the learner and then for the guide.
 */
const COLUMNS: readonly Column<PatientTherapistRelationSummary>[] = [
  {
    title: "练习者",
    // The || also catches an empty text, which ?? would let through as a blank cell.
    cell: ({ patientName }) => <strong className="whitespace-nowrap">{patientName || "-"}</strong>,
  },
  { title: "用户名", cell: ({ patientUsername }) => `@${patientUsername}` },
  {
    title: "关系",
    // The same in each row, so it takes no data. Its label tells a screen reader that the guide
    // stands to the right; if the columns change places, the label must change too.
    cell: () => <Link2 role="img" aria-label="由右侧的指导者指导" className="size-5 text-brand" />,
  },
  {
    title: "指导者",
    // A suspended guide stays in the list and is marked, so the relation doesn't seem to be gone.
    cell: ({ therapistName, isTherapistActive }) => (
      <>
        <strong className="whitespace-nowrap">{therapistName || "-"}</strong>
        {!isTherapistActive && "（已停用）"}
      </>
    ),
  },
  { title: "用户名", cell: ({ therapistUsername }) => `@${therapistUsername}` },
];

/** Who guides whom, to look at only. */
export function PairingTab({ accounts }: { accounts: Accounts }) {
  const { relations } = accounts;
  // Computed from the same accounts as the table, in each render. The table's key joins both ids,
  // because one learner may stand in several rows with different guides.
  const unassigned = findUnassigned(accounts);
  return (
    <div className="grid grid-cols-1 gap-6">
      <Notice meaning="info" icon={ShieldCheck} title="指导者绑定已收归权限中心">
        <p>这里只显示当前的绑定状态；要新增、更换、暂停或移除应用级指导者，请到权限中心操作。</p>
        <Button
          look="quiet"
          size="guide"
          onClick={() => openAccessCenter({ tab: "guides" })}
          className="mt-2"
        >
          进入 Access Center
        </Button>
      </Notice>
      <Card aria-labelledby="relations" className="grid grid-cols-1 gap-4">
        <div>
          <h2 id="relations" className="text-lead">
            当前指导关系（只读）
          </h2>
          <p className="text-guide text-muted">
            这里显示共享关系表中的当前状态；app 级 primary 指导者以权限中心为准。
          </p>
        </div>
        {relations.length === 0 ? (
          <p className="grid justify-items-center gap-2 py-6 text-muted">
            <Link2 aria-hidden className="size-8" />
            暂无指导关系
          </p>
        ) : (
          <LongTable
            label="当前指导关系"
            columns={COLUMNS}
            rows={relations}
            rowKey={({ patientId, therapistId }) => `${patientId} ${therapistId}`}
          />
        )}
        <p className="text-guide text-muted">共 {relations.length} 对</p>
      </Card>
      {unassigned.length > 0 && (
        <Notice meaning="almost" icon={Users} title={`${unassigned.length} 位练习者尚未显示指导者关系`}>
          <p>请到权限中心核对这些练习者的应用级指导者绑定。</p>
          <Button
            look="quiet"
            size="guide"
            onClick={() => openAccessCenter({ tab: "guides", guide: "none" })}
            className="mt-2"
          >
            进入 Access Center
          </Button>
        </Notice>
      )}
    </div>
  );
}
