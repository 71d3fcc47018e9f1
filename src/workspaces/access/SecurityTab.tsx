/*
 * Lists password requests beside the audit log and leads to the dialog that sets a new password.
 * SecurityTab holds the one subscription to the resets.page store; ResetRequest and ResetDialog
 * read the same store and are drawn again with it. A request is either opened, which puts it into
 * the store and brings up the dialog, or rejected straight from its row. The lists themselves come
 * from data, so a row changes its status only when new data is passed in.
 */
import { KeyRound, ScrollText } from "lucide-react";
import { useId, useSyncExternalStore } from "react";
import { Button, Notice } from "@/core/ui";
import { AccessStatusBadge, formatAccessDateTime, Nothing, Panel } from "./parts";
import type { PasswordResets } from "./passwordResets";
import { ResetDialog } from "./ResetDialog";
import { type AccessCenterData, type AccessCenterResetRequest, describeEmpty } from "./types";

/**
 * A firm limit for the audit log but not for the requests: with 14 of them, where only the 12th is
 * pending beyond the tenth, 11 are listed, still in their order.
 */
const ENTRIES_SHOWN = 10;

type SecurityTabProps = { resets: PasswordResets; data: AccessCenterData };

export function SecurityTab({ resets, data }: SecurityTabProps) {
  // The store has one error for both ways of handling a request. While a request is open the
  // dialog shows it beside the field, so the panel keeps silent and it is not told twice.
  const { error, success, open } = useSyncExternalStore(resets.page.subscribe, resets.page.getState);
  // Whoever still waits for a password is listed, however many have asked since.
  const requests = data.passwordResetRequests.filter(
    ({ status }, place) => place < ENTRIES_SHOWN || status === "pending",
  );
  // The dialog is mounted only while a request is open, so each opening starts it afresh and puts
  // the focus into its field.
  return (
    <div className="grid gap-6 lg:grid-cols-2">
      <Panel
        icon={KeyRound}
        title="密码重置"
        note="密码重置处理入口已收归 Access Center，批准和拒绝都会进入审计日志。"
      >
        {error && !open && <Notice meaning="wrong">{error}</Notice>}
        {success && <Notice meaning="correct">{success}</Notice>}
        {requests.length === 0 && (
          <Nothing>{describeEmpty(data, "password_reset_requests", "暂无密码重置请求")}</Nothing>
        )}
        <ul className="text-guide">
          {requests.map((request) => (
            <ResetRequest key={request.id} request={request} resets={resets} />
          ))}
        </ul>
      </Panel>
      <Panel icon={ScrollText} title="审计日志">
        {data.auditLogs.length === 0 && (
          <Nothing>{describeEmpty(data, "access_audit_logs", "暂无审计日志")}</Nothing>
        )}
        <ul className="text-guide">
          {data.auditLogs.slice(0, ENTRIES_SHOWN).map(({ id, action, createdAt, appId, actor, target }) => (
            <li key={id} className="border-line border-t py-3 first:border-t-0">
              <p className="flex flex-wrap justify-between gap-x-4">
                <b className="wrap-anywhere">{action}</b>
                <span className="text-note text-muted tabular-nums">{formatAccessDateTime(createdAt)}</span>
              </p>
              <p className="text-note text-muted wrap-anywhere">
                {appId || "global"} · {target || "-"}
                {actor && ` · 操作人 ${actor}`}
              </p>
            </li>
          ))}
        </ul>
      </Panel>
      {open && <ResetDialog resets={resets} name={open.name} />}
    </div>
  );
}

type ResetRequestProps = { request: AccessCenterResetRequest; resets: PasswordResets };

/**
 * Draws one request; the two buttons are there only while it is pending. A processed one shows its
 * status and, if known, when it was handled.
 */
function ResetRequest({ request, resets }: ResetRequestProps) {
  // Null while no rejection is running. With "r1" in it, the reset buttons of the pending rows are
  // disabled, but only the reject button of r1 shows as busy.
  const { rejectingId } = resets.page.getState();
  // The buttons read the same in each row, so aria-describedby points to the name to tell a screen
  // reader whose request it is.
  const nameId = useId();
  // The name given with the request comes first and the bare userId last. The dialog takes its
  // name from the store instead, where openReset leaves it.
  const name = request.patientName || request.username || request.patientUsername || request.userId;
  return (
    <li className="flex flex-wrap items-center justify-between gap-3 border-line border-t py-3 first:border-t-0">
      <div className="min-w-0 wrap-anywhere">
        <p id={nameId} className="font-bold">
          {name}
        </p>
        <p className="text-note text-muted">
          申请 {formatAccessDateTime(request.createdAt)} · 安全码末4位 {request.idNumberLast4 || "-"}
        </p>
        {request.processedAt && (
          <p className="text-note text-muted">处理 {formatAccessDateTime(request.processedAt)}</p>
        )}
      </div>
      <div className="flex flex-wrap items-center gap-3">
        <AccessStatusBadge>{request.status}</AccessStatusBadge>
        {request.status === "pending" && (
          <>
            <Button
              look="quiet"
              size="guide"
              icon={KeyRound}
              aria-describedby={nameId}
              // What becomes of a rejection would be told in the dialog of another request.
              disabled={rejectingId !== null}
              onClick={() => resets.openReset(request)}
            >
              重置密码
            </Button>
            <Button
              look="quiet"
              size="guide"
              aria-describedby={nameId}
              busy={rejectingId === request.id}
              onClick={() => resets.handleRejectReset(request.id)}
            >
              拒绝
            </Button>
          </>
        )}
      </div>
    </li>
  );
}
