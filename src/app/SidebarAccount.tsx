/*
 * Draws the user's place at the foot of the sidebar, once for the open form and once for the
 * folded one. Both read the remembered user while rendering and offer the way to sign in when
 * there is none. In the open form a tap loads the account panel and then shows it above the
 * button; the folded form has no panel and goes to PERSONAL_INFO instead. The session status adds
 * a line of text, but doesn't decide whether somebody counts as a user here.
 */
import { LogIn, UserRound } from "lucide-react";
import { createElement, type ReactNode, useState } from "react";
import { getAvatarUrl, getCurrentUser, type UserProfile, type ViewState } from "@/core";
import { Button, classes, LazyPage } from "@/core/ui";
import type { AuthRuntimeStatus } from "./authStatus";
import { askForNewVersion } from "./missingParts";
import { shellText } from "./shellTexts";

const accountPanel = new LazyPage(() => import("./AccountPanel"));

/**
 * The statuses that get a line below the name. The other three have no entry, so "session_missing"
 * gives the text of statusMissing and "authenticated" gives null, which renders nothing.
 */
const SESSION_LINES = { session_unknown: "statusUnknown", session_missing: "statusMissing" } as const;

const sessionLine = (status: AuthRuntimeStatus["status"]): string | null =>
  status in SESSION_LINES ? shellText(SESSION_LINES[status as keyof typeof SESSION_LINES]) : null;

/**
 * A role that is missing or empty counts as a learner, and case doesn't matter: undefined and
 * "Patient" give true, "therapist" gives false.
 */
const isLearner = (role: string | undefined): boolean =>
  ["", "patient", "learner"].includes((role ?? "").toLowerCase());

function Avatar({ user, className }: { user: UserProfile; className: string }) {
  // Nothing sets this back, so after one failed picture the icon stays for as long as this avatar
  // is mounted.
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
  /**
   * Goes before the role in the user's own profile; an empty string lets that one decide.
   */
  userRole: string;
  onNavigate(view: ViewState): void;
}

/** The foot of the open sidebar: the user with the account panel, or a guest's way in. */
export function SidebarAccount({ status, userRole, onNavigate }: SidebarAccountProps) {
  const user = getCurrentUser();
  const [isPanelOpen, setPanelOpen] = useState(false);
  const line = sessionLine(status);

  // Closing takes the same path as opening. If loading fails, the open state stays as it was and
  // the user gets a message.
  async function togglePanel(): Promise<void> {
    try {
      // Loaded first: a panel that fails would take the practice beside it off the screen.
      await accountPanel.preload();
      // The value is that of the render in which the tap came: two taps while the panel still
      // loads both set true, so the second doesn't close it again.
      setPanelOpen(!isPanelOpen);
    } catch {
      // Waits for the latest look for a new version. "waits" means that one is held back by
      // something the user has begun; any other answer leads to the general advice.
      const isNewer = (await askForNewVersion()) === "waits";
      window.alert(shellText(isNewer ? "newVersionWaits" : "pageFailedAdvice"));
    }
  }

  return (
    <div data-app-sidebar-account className="relative border-t border-line pt-2">
      {user ? (
        <>
          {isPanelOpen &&
            createElement(accountPanel.getComponent(), {
              ...{ user, line, isLearner: isLearner(userRole || user.role) },
              onClose: () => setPanelOpen(false),
            })}
          <button
            type="button"
            aria-expanded={isPanelOpen}
            onClick={togglePanel}
            className="flex min-h-touch w-full items-center gap-3 rounded-control px-1.5 py-1 text-left leading-tight hover:bg-sunk"
          >
            <Avatar user={user} className="size-12" />
            <span className="min-w-0">
              <b className="block wrap-anywhere">{user.name || user.username}</b>
              {line && <span className="block text-note text-almost">{line}</span>}
            </span>
          </button>
        </>
      ) : (
        <Button look="quiet" size="compact" icon={LogIn} wide onClick={() => onNavigate("PERSONAL_INFO")}>
          {shellText("signInOrUp")}
        </Button>
      )}
    </div>
  );
}

type AccountIconProps = { onNavigate(view: ViewState): void; children?: ReactNode };

/** The foot of the folded sidebar. What it is given stands at the icon's corner. */
export function SidebarAccountIcon({ onNavigate, children }: AccountIconProps) {
  const user = getCurrentUser();
  // The button shows no text, so this serves as its tooltip and as its name for screen readers.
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
      {children}
    </div>
  );
}
