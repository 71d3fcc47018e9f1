/*
 * Tells how many password resets wait and leads to the security tab of the access center, where
 * they are decided. The number is the caller's and is printed as it is, 0 included; nothing is
 * approved or refused from here.
 */
import { KeyRound, ShieldCheck } from "lucide-react";
import { Button, Card } from "@/core/ui";
import { openAccessCenter } from "./accessCenter";

export function PasswordResetRedirectPanel({ pending }: { pending: number }) {
  return (
    <Card className="grid justify-items-center gap-3 py-10 text-center">
      <KeyRound aria-hidden className="size-11 text-brand" />
      <h2 className="text-lead">密码重置已收归权限中心</h2>
      <p className="max-w-xl text-guide">
        当前有 {pending} 个待处理请求。请进入 Access Center 统一批准或拒绝密码重置，处理动作会写入审计日志。
      </p>
      <Button size="guide" icon={ShieldCheck} onClick={() => openAccessCenter({ tab: "security" })}>
        打开权限中心
      </Button>
    </Card>
  );
}
