/*
 * Links to the legal pages, lists who runs the application and lets the user withdraw the consents
 * kept on this device. Withdrawing takes two steps: the button opens a dialog, and only its
 * confirmation calls withdraw. Success reloads the page, while failure is reported to the parent
 * through onFailure.
 */
import { FileText, KeySquare, type LucideIcon, ShieldCheck, UserX } from "lucide-react";
import { useState } from "react";
import { BUILD_ENVIRONMENT, readLegalSettings } from "@/core/legal";
import { getNativePlatform } from "@/core/native";
import { Button, Card } from "@/core/ui";
import { withdrawLocalConsents } from "@/platform/privacy";
import { ConfirmDialog } from "./ConfirmDialog";

/**
 * The paths double as React keys, so each may appear only once.
 */
const LEGAL_PAGE_LINKS: readonly (readonly [path: string, label: string, icon: LucideIcon])[] = [
  ["/legal/privacy.html", "隐私政策", ShieldCheck],
  ["/legal/terms.html", "用户协议", FileText],
  ["/legal/permissions.html", "权限说明", KeySquare],
  ["/legal/account-deletion.html", "账号注销", UserX],
];

/**
 * Ends both versions of the dialog's text, so that on the phone and in the browser the user learns
 * the same thing: the account and its data in the cloud remain, and deleting them is a separate
 * way.
 */
const ACCOUNT_STAYS = "账号与云端数据不会因此自动删除；如需删除或注销，请使用账号注销入口。是否继续？";

/** Only the phone application asks for consent at its start. */
const describeWithdrawal = (): string =>
  getNativePlatform()
    ? `撤回后，本机将清除首次启动及语音授权记录，并返回隐私同意页。${ACCOUNT_STAYS}`
    : `撤回后，本机将清除语音授权记录，下次录音前会重新询问。${ACCOUNT_STAYS}`;

/**
 * Read once when the module loads, so a change of the settings needs a new start. The PURE mark
 * lets a bundler drop the call if nothing uses its result.
 */
const { operator, product } = /* @__PURE__ */ readLegalSettings(BUILD_ENVIRONMENT);

/**
 * `as const` keeps each row a pair, so that label and text can be taken apart below. The filing
 * number has its own row after these, because it becomes a link when filingRegister begins with
 * "http:" or "https:" and stays plain text otherwise.
 */
const ABOUT_US = [
  ["产品", product.name],
  ["运营主体", operator.companyName],
  ["客服邮箱", operator.serviceEmail],
  ["隐私邮箱", operator.privacyEmail],
  ["客服电话", operator.servicePhone],
] as const;

/** Legal texts exist in simplified script only, and so does everything about them. */
export function PrivacyAndAccountSection({ onFailure }: { onFailure: (message: string) => void }) {
  const [isAsking, setAsking] = useState(false);
  // The reload must come last and only after success. If withdrawLocalConsents throws, the early
  // return keeps the page, since a reload would wipe the message just given to onFailure and look
  // like a withdrawal that worked.
  const withdraw = () => {
    try {
      withdrawLocalConsents();
    } catch (error) {
      console.error("[PersonalInfo] The consents could not be withdrawn:", error);
      onFailure("没有撤回成功，授权记录还在本机。请稍后再试。");
      return;
    }
    // The consent page stands before the application, so it comes with the next start.
    window.location.reload();
  };
  return (
    <Card lang="zh-CN" aria-labelledby="privacy-and-account" className="grid gap-4">
      <div>
        <h2 id="privacy-and-account" className="text-lead">
          隐私与账号
        </h2>
        <p className="text-muted">查看个人信息处理、敏感权限和账号注销说明。</p>
      </div>
      <nav aria-labelledby="privacy-and-account" className="grid grid-cols-2 gap-3 md:grid-cols-4">
        {LEGAL_PAGE_LINKS.map(([path, label, Icon]) => (
          <a
            key={path}
            href={path}
            className="flex min-h-touch items-center justify-center gap-2 rounded-control bg-brand-soft px-2 py-2 text-center font-bold leading-tight text-brand"
          >
            <Icon aria-hidden className="size-6 shrink-0" />
            {label}
          </a>
        ))}
      </nav>
      <Button look="quiet" size="compact" onClick={() => setAsking(true)}>
        撤回本机同意并重新选择
      </Button>
      <section aria-labelledby="about-us" className="rounded-control bg-paper p-4 text-guide">
        <h3 id="about-us">关于我们</h3>
        <ul className="mt-1 grid gap-1 wrap-anywhere">
          {ABOUT_US.map(([label, text]) => (
            <li key={label}>
              {label}：{text}
            </li>
          ))}
          <li>
            App备案号：
            {/^https?:/.test(product.filingRegister) ? (
              <a
                href={product.filingRegister}
                target="_blank"
                rel="noopener noreferrer"
                className="text-brand underline"
              >
                {product.filingNumber}
              </a>
            ) : (
              product.filingNumber
            )}
          </li>
        </ul>
      </section>
      {isAsking && (
        <ConfirmDialog
          question="撤回本机同意？"
          answer="撤回"
          onConfirm={withdraw}
          onClose={() => setAsking(false)}
        >
          {describeWithdrawal()}
        </ConfirmDialog>
      )}
    </Card>
  );
}
