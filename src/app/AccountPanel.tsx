/*
 * Shows who is signed in, with a way to sign out and, for some learners, codes that let family
 * register. The codes, their making, copying and messages live in a hook; the panel only displays
 * them and passes clicks on. Signing out ends in a reload of the page.
 */
import { Copy, LogOut, Plus, X } from "lucide-react";
import { useState } from "react";
import {
  type FamilyRegistrationCode,
  isUuid,
  logoutUser,
  mayLeaveView,
  type UserProfile,
  useLanguage,
} from "@/core";
import { Badge, Button, IconButton } from "@/core/ui";
import { shellText } from "./shellTexts";
import { useFamilyCodes } from "./useFamilyCodes";

interface AccountPanelProps {
  user: UserProfile;
  /** What is wrong with the session, if anything. */
  line: string | null;
  /**
   * Not enough for inviting: the user's id must be a UUID as well.
   */
  isLearner: boolean;
  onClose(): void;
}

export default function AccountPanel({ user, line, isLearner, onClose }: AccountPanelProps) {
  const { strings, isCantonese } = useLanguage();
  // Nobody elsewhere could join an account that only this device knows.
  const canInvite = isLearner && isUuid(user.id);
  // Called even when inviting is not possible, since React needs the same hooks on each render;
  // null stands for nobody to make codes for.
  const familyCodes = useFamilyCodes(canInvite ? user.id : null, isCantonese);
  const [isLeaving, setLeaving] = useState(false);
  async function signOut() {
    // Asked before anything changes, so a refusal leaves the session and the panel as they were.
    if (!mayLeaveView()) return;
    setLeaving(true);
    await logoutUser();
    onClose();
    // Comes after the logout has finished, and drops whatever the page still held in memory for
    // the old user.
    window.location.reload();
  }
  return (
    <section
      aria-label={user.name || user.username}
      className="absolute inset-x-0 bottom-full z-10 mb-2 grid max-h-[70dvh] gap-3 overflow-y-auto rounded-control bg-white p-4 shadow-float ring-1 ring-line"
    >
      <header className="flex items-start gap-2">
        <div className="min-w-0 flex-1 leading-snug">
          <b className="block wrap-anywhere">{user.name || user.username}</b>
          <span className="block text-note text-muted wrap-anywhere">{user.username}</span>
          {line && (
            <Badge meaning="almost" className="mt-1">
              {line}
            </Badge>
          )}
        </div>
        <IconButton icon={X} label={strings.close} onClick={onClose} className="-mt-2 -mr-2 text-muted" />
      </header>
      {canInvite && (
        <>
          <Button
            look="quiet"
            size="guide"
            icon={Plus}
            wide
            busy={familyCodes.isGenerating}
            onClick={familyCodes.generate}
          >
            {shellText("makeFamilyCode")}
          </Button>
          <div role="status" className="text-note empty:hidden">
            {familyCodes.error && <p className="text-wrong">{familyCodes.error}</p>}
            {familyCodes.notice && <p className="text-brand">{familyCodes.notice}</p>}
          </div>
          {familyCodes.codes.slice(0, 2).map((code) => (
            <FamilyCode key={code.codeId} code={code} onCopy={familyCodes.copy} />
          ))}
        </>
      )}
      <Button look="quiet" size="guide" icon={LogOut} wide busy={isLeaving} onClick={signOut}>
        {strings.logout}
      </Button>
    </section>
  );
}

/**
 * The copy button needs both an active status and nobody in usedBy; otherwise the code stays
 * readable, with the reason or term below it.
 */
function FamilyCode({ code, onCopy }: { code: FamilyRegistrationCode; onCopy(code: string): void }) {
  const { uiLanguage } = useLanguage();
  return (
    <div className="rounded-chip bg-paper p-2.5 leading-snug">
      <div className="flex items-center justify-between gap-1">
        <code className="text-guide font-bold wrap-anywhere">{code.code}</code>
        {code.status === "active" && !code.usedBy && (
          <IconButton
            icon={Copy}
            label={shellText("copy")}
            title={shellText("copy")}
            onClick={() => onCopy(code.code)}
            className="size-11"
          />
        )}
      </div>
      <p className="text-note text-muted">{describeFamilyCode(code, uiLanguage)}</p>
    </div>
  );
}

/**
 * The order of the checks matters: a used code says so even if it also has an expiry date, and a
 * code without a date counts as lasting.
 */
function describeFamilyCode({ usedBy, codeExpiresAt }: FamilyRegistrationCode, locale: string): string {
  if (usedBy) return shellText("familyCodeUsed");
  if (!codeExpiresAt) return shellText("familyCodeLasting");
  // Gives the day in the device's time zone, so an expiry at 20:00 UTC shows as the next day in
  // Hong Kong.
  const date = new Date(codeExpiresAt).toLocaleDateString(locale);
  return `${shellText("expiryBefore")} ${date} ${shellText("expiryAfter")}`;
}
