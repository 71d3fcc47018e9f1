/*
 * Asks for the new password of one reset request. The typed text, the error and the busy flag live
 * in the resets.page store, so they do not depend on this component staying mounted. It reads that
 * store without subscribing and needs its parent to render it again after each keystroke.
 */
import { KeyRound } from "lucide-react";
import { type FormEvent, useEffect, useId, useRef } from "react";
import { Button, Dialog, Field } from "@/core/ui";
import type { PasswordResets } from "./passwordResets";

export function ResetDialog({ resets, name }: { resets: PasswordResets; name: string }) {
  const { newPassword, error, isBusy } = resets.page.getState();
  // Ties the submit button to the form, since the button stands in the footer outside it.
  const formId = useId();
  const form = useRef<HTMLFormElement>(null);
  // The empty list of dependencies gives the field focus once, on opening. Run after each render,
  // it would pull focus back from the buttons.
  useEffect(() => form.current?.querySelector("input")?.focus(), []);
  // Without preventDefault the browser would submit the form itself and reload the page. The
  // promise is not awaited; the outcome is read from the store.
  const send = (event: FormEvent) => {
    event.preventDefault();
    void resets.handleApproveReset();
  };
  return (
    <Dialog
      onClose={resets.closeReset}
      title={
        <span className="flex items-center gap-3">
          <KeyRound aria-hidden className="size-7 shrink-0 text-brand" />
          重置密码
        </span>
      }
      footer={
        <>
          <Button look="quiet" disabled={isBusy} onClick={resets.closeReset}>
            取消
          </Button>
          <Button type="submit" form={formId} icon={KeyRound} busy={isBusy} disabled={!newPassword}>
            确认重置
          </Button>
        </>
      }
    >
      <form ref={form} id={formId} noValidate onSubmit={send} className="grid gap-5">
        <p>
          为 <b className="wrap-anywhere">{name}</b> 设置新密码。处理成功后，该申请会标记为已批准。
        </p>
        {/* Readable while it is typed: the administrator passes it on to the learner. */}
        <Field
          label="新密码"
          placeholder="输入新密码（至少 8 位）"
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          value={newPassword}
          error={error}
          onChange={(event) => resets.page.set({ newPassword: event.target.value })}
        />
      </form>
    </Dialog>
  );
}
