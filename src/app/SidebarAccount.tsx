import { Copy, LogIn, LogOut, Plus, UserRound, X } from "lucide-react";
import { useState } from "react";
import {
  type FamilyRegistrationCode,
  getAvatarUrl,
  getCurrentUser,
  logoutUser,
  type UserProfile,
  useLanguage,
  type ViewState,
} from "@/core";
import { Badge, Button, classes, IconButton } from "@/core/ui";
import type { AuthRuntimeStatus } from "./authStatus";
import { shellText } from "./shellTexts";
import { useFamilyCodes } from "./useFamilyCodes";

const SESSION_LINES = { session_unknown: "statusUnknown", session_missing: "statusMissing" } as const;

const sessionLine = (status: AuthRuntimeStatus["status"]): string | null =>
  status in SESSION_LINES ? shellText(SESSION_LINES[status as keyof typeof SESSION_LINES]) : null;

const isLearner = (role: string | undefined): boolean =>
  ["", "patient", "learner"].includes((role ?? "").toLowerCase());

function Avatar({ user, className }: { user: UserProfile; className: string }) {
  const [hasFailed, setFailed] = useState(false);
  return (
    <span
      className={classes("grid shrink-0 place-items-center overflow-hidden rounded-full bg-sunk", className)}
    >
      {hasFailed ? (
        <UserRound aria-hidden className="size-3/5 text-muted" />
      ) : (
        <img
          src={getAvatarUrl(user)}
          alt=""
          onError={() => setFailed(true)}
          className="size-full object-cover"
        />
      )}
    </span>
  );
}

interface SidebarAccountProps {
  status: AuthRuntimeStatus["status"];
  userRole: string;
  onNavigate(view: ViewState): void;
}

/** The foot of the open sidebar: the user with the account panel, or a guest's way in. */
export function SidebarAccount({ status, userRole, onNavigate }: SidebarAccountProps) {
  const user = getCurrentUser();
  const { isCantonese } = useLanguage();
  const [isPanelOpen, setPanelOpen] = useState(false);
  const familyCodes = useFamilyCodes(
    user?.id && isLearner(userRole || user.role) ? user.id : null,
    isCantonese,
  );
  const line = sessionLine(status);

  const togglePanel = () => {
    if (!isPanelOpen) void familyCodes.reload();
    setPanelOpen(!isPanelOpen);
  };

  return (
    <div data-app-sidebar-account className="relative border-t border-line pt-2">
      {user ? (
        <>
          {isPanelOpen && (
            <AccountPanel
              user={user}
              line={line}
              familyCodes={isLearner(userRole || user.role) ? familyCodes : null}
              onClose={() => setPanelOpen(false)}
            />
          )}
          <button
            type="button"
            aria-expanded={isPanelOpen}
            onClick={togglePanel}
            className="flex min-h-touch w-full items-center gap-3 rounded-control px-1.5 py-1 text-left leading-tight hover:bg-sunk"
          >
            <Avatar user={user} className="size-12" />
            <span className="min-w-0">
              <b className="block truncate">{user.name || user.username}</b>
              {line && <span className="block text-note text-almost">{line}</span>}
            </span>
          </button>
        </>
      ) : (
        <Button look="quiet" size="guide" icon={LogIn} wide onClick={() => onNavigate("PERSONAL_INFO")}>
          {shellText("signInOrUp")}
        </Button>
      )}
    </div>
  );
}

interface AccountPanelProps {
  user: UserProfile;
  line: string | null;
  familyCodes: ReturnType<typeof useFamilyCodes> | null;
  onClose(): void;
}

function AccountPanel({ user, line, familyCodes, onClose }: AccountPanelProps) {
  const { strings } = useLanguage();
  async function signOut() {
    await logoutUser();
    onClose();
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
      {familyCodes && (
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
      <Button look="quiet" size="guide" icon={LogOut} wide onClick={signOut}>
        {strings.logout}
      </Button>
    </section>
  );
}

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

function describeFamilyCode({ usedBy, codeExpiresAt }: FamilyRegistrationCode, locale: string): string {
  if (usedBy) return shellText("familyCodeUsed");
  if (!codeExpiresAt) return shellText("familyCodeLasting");
  const date = new Date(codeExpiresAt).toLocaleDateString(locale);
  return `${shellText("expiryBefore")} ${date} ${shellText("expiryAfter")}`;
}

/** The foot of the folded sidebar. */
export function SidebarAccountIcon({ onNavigate }: { onNavigate(view: ViewState): void }) {
  const user = getCurrentUser();
  const label = user ? user.name || user.username : shellText("signInOrUp");
  return (
    <div data-app-sidebar-account className="relative">
      <button
        type="button"
        title={label}
        aria-label={label}
        onClick={() => onNavigate("PERSONAL_INFO")}
        className="grid size-touch place-items-center rounded-full text-brand ring-1 ring-line hover:bg-sunk"
      >
        {user ? <Avatar user={user} className="size-12" /> : <LogIn aria-hidden className="size-6" />}
      </button>
    </div>
  );
}
