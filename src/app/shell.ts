import {
  createListeners,
  getCurrentUser,
  getRoleHomeView,
  isFamilyAllowedView,
  isGuestAllowedView,
  isLocalId,
  isOnlineView,
  isPractisingIn,
  isTrainingView,
  leaveAllSteps,
  logoutUser,
  mayLeaveView,
  type UserProfile,
  type UserRole,
  type ViewState,
} from "@/core";
import { type AuthRuntimeStatus, describeAuthRuntimeStatus, resolveAuthRuntimeStatus } from "./authStatus";
import { createSessionGrace } from "./sessionGrace";
import { shellText } from "./shellTexts";

export interface ShellState {
  view: ViewState;
  role: UserRole;
  /** The signed-in upkeep runs while this is true. */
  authenticated: boolean;
  status: AuthRuntimeStatus["status"];
  /** Another number, another user: no page may keep what it showed the last one. */
  turn: number;
}

type ShellUser = Pick<UserProfile, "id" | "username" | "role">;

export interface ShellDeps {
  getCurrentUser(): ShellUser | null;
  logoutUser(): Promise<unknown>;
  resolveStatus(user: ShellUser): Promise<AuthRuntimeStatus>;
  now(): number;
  isOnline(): boolean;
  alert(text: string): void;
  confirm(text: string): boolean;
}

const pageDeps = (): ShellDeps => ({
  getCurrentUser,
  logoutUser,
  resolveStatus: resolveAuthRuntimeStatus,
  now: Date.now,
  isOnline: () => navigator.onLine,
  alert: (text) => window.alert(text),
  confirm: (text) => window.confirm(text),
});

const roleOf = (user: ShellUser): UserRole => user.role || "patient";
const keyOf = (user: ShellUser): string | null => user.id || user.username || null;

/** Leaving a running room by the sidebar is easily done by mistake. */
export const shouldConfirmCloudRoomSidebarExit = (current: ViewState, next: ViewState): boolean =>
  current === "CLOUD_TRAINING_ROOM" && next !== "CLOUD_TRAINING_ROOM";

/**
 * Which view is on screen and who is signed in. `isStandalone`: the page path names a page of its own, so a sign-in
 * opens no home view.
 */
export function createShell(isStandalone: boolean, initialView: ViewState, deps: ShellDeps = pageDeps()) {
  let state: ShellState = {
    view: initialView,
    role: "patient",
    authenticated: false,
    status: "guest",
    turn: 0,
  };
  const { subscribe, tellListeners } = createListeners();

  /** A lost session waits for the end of a practice. */
  let isLogoutPending = false;
  let lastUserKey: string | null = null;
  let lastRole: UserRole | null = null;
  const grace = createSessionGrace(deps);
  /** Counts the user's steps from view to view: an answer that comes late must not undo a later one. */
  let wayCount = 0;

  /** A sign-in or sign-out in another tab must not take a practice off the screen. */
  const isPractising = () => isPractisingIn(state.view);

  function update(changes: Partial<ShellState>): void {
    const previous = state;
    state = { ...state, ...changes };
    const isClosedToFamily = state.role === "family" && !isFamilyAllowedView(state.view);
    if (state.authenticated && isClosedToFamily && !(isPractising() && state.view === previous.view)) {
      state = { ...state, view: "FAMILY_DASHBOARD" };
    }
    tellListeners();
    if (state.view !== previous.view && isLogoutPending && !isPractising()) {
      isLogoutPending = false;
      void askForSignIn();
    }
  }

  /** After the practice during which a session was lost. Whoever has signed in since then stays signed in. */
  async function askForSignIn(): Promise<void> {
    const user = deps.getCurrentUser();
    if (!user) return update({ view: "PERSONAL_INFO" });
    const status = await checkStatus(user);
    if (!status?.shouldClearLocalUser) return;
    console.warn("[App] Session expired — user left training, executing deferred logout");
    await signOutToView();
  }

  async function signOutToView(view: ViewState = "PERSONAL_INFO"): Promise<void> {
    await deps.logoutUser();
    lastUserKey = null;
    isLogoutPending = false;
    update({ authenticated: false, role: "patient", status: "guest", view });
  }

  function shouldTolerateSessionLoss(status: AuthRuntimeStatus): boolean {
    if (status.shouldClearLocalUser) return grace.isRunning();
    grace.end();
    return false;
  }

  function keepSessionDuringGrace(role: UserRole, status: ShellState["status"] = "session_unknown"): void {
    isLogoutPending = false;
    update({ status, authenticated: true, role });
  }

  /** The user's status, or null when somebody else has signed in or out while the backend was asked. */
  async function checkStatus(user: ShellUser): Promise<AuthRuntimeStatus | null> {
    const status = await deps.resolveStatus(user);
    const present = deps.getCurrentUser();
    if (!present || keyOf(present) !== keyOf(user)) return null;
    update({ status: status.status });
    return status;
  }

  function adopt(user: ShellUser, status: AuthRuntimeStatus): void {
    const hasChanged = keyOf(user) !== lastUserKey;
    const hasReplaced = hasChanged && lastUserKey !== null;
    const role = roleOf(user);
    // An administrator may have given the account another role since this device last asked.
    const opensHome = hasChanged || role !== lastRole;
    lastUserKey = keyOf(user);
    lastRole = role;
    isLogoutPending = false;
    update({
      authenticated: status.authenticated,
      role,
      ...(opensHome &&
        !isStandalone &&
        !isPractising() && { view: getRoleHomeView(role), turn: state.turn + Number(hasReplaced) }),
    });
  }

  /** At start: the user whom the device remembers, without grace. */
  async function restore(): Promise<void> {
    const user = deps.getCurrentUser();
    const status = user && (await checkStatus(user));
    if (!status) return;
    if (!status.shouldClearLocalUser) return adopt(user, status);
    // A training opens before the answer is there.
    if (isPractising()) isLogoutPending = true;
    else await signOutToView();
  }

  /** After a sign-in, a sign-out or a change in another tab. */
  async function reevaluateCurrentUser(): Promise<void> {
    const user = deps.getCurrentUser();
    if (!user) {
      // What the user had on screen is nobody else's to read.
      const hasLeft = lastUserKey !== null && !isPractising();
      lastUserKey = null;
      update({
        authenticated: false,
        role: "patient",
        status: "guest",
        ...(hasLeft && { view: "PERSONAL_INFO" }),
      });
      return;
    }
    const status = await checkStatus(user);
    if (!status) return;
    if (!status.shouldClearLocalUser) return adopt(user, status);
    if (shouldTolerateSessionLoss(status)) keepSessionDuringGrace(roleOf(user), status.status);
    else if (isPractising()) isLogoutPending = true;
    else await signOutToView();
  }

  /** A new account stays where it was made, which says that the sign-up went well. */
  async function welcomeNewAccount(): Promise<void> {
    const user = deps.getCurrentUser();
    if (user) [lastUserKey, lastRole] = [keyOf(user), roleOf(user)];
    await reevaluateCurrentUser();
  }

  /** A request found no session. This also leads a guest, whose practice called a service, to the sign-in. */
  async function handleSessionExpired(): Promise<void> {
    const user = deps.getCurrentUser();
    // An account of this device alone has no session to lose.
    if (user && isLocalId(user.id)) return;
    if (user && grace.isRunning()) return keepSessionDuringGrace(roleOf(user));
    if (isLogoutPending) return;
    isLogoutPending = true;
    if (isPractising()) {
      console.warn("[App] Session expired; logout deferred until training page is left.");
      return;
    }
    await signOutToView();
  }

  async function recheckAuthRuntimeStatus(): Promise<void> {
    const user = deps.getCurrentUser();
    const status = user && (await checkStatus(user));
    if (!status) return;
    if (shouldTolerateSessionLoss(status)) return keepSessionDuringGrace(roleOf(user), status.status);
    isLogoutPending = status.shouldClearLocalUser;
    if (isLogoutPending && !isPractising()) {
      console.warn("[App] Session expired on non-training page — executing logout");
      await signOutToView();
    }
  }

  async function navigateToView(view: ViewState): Promise<void> {
    wayCount += 1;
    const way = wayCount;
    const user = deps.getCurrentUser();
    if (!user && isTrainingView(view) && !isGuestAllowedView(view)) {
      deps.alert(shellText("guestLocked"));
      return update({ view: "PERSONAL_INFO" });
    }
    if (user?.role === "family" && !isFamilyAllowedView(view)) return update({ view: "FAMILY_DASHBOARD" });
    // On a bad line an answer about the session takes seconds, which look like a tap that nobody heard.
    if (!user?.id || !isOnlineView(view)) update({ view });
    // Whoever has begun to practise is asked to sign in afterwards.
    if (!user?.id || (isTrainingView(view) && !isOnlineView(view))) return;

    const status = await checkStatus(user);
    if (!status || way !== wayCount) return;
    if (status.shouldClearLocalUser) {
      deps.alert(describeAuthRuntimeStatus(status));
      return signOutToView();
    }
    const needsSession = ["patient", "family"].includes(roleOf(user)) && isOnlineView(view);
    if (needsSession && !status.canUseProtectedFeatures) deps.alert(describeAuthRuntimeStatus(status));
    else update({ view });
  }

  function navigateFromSidebar(view: ViewState): boolean {
    const leavesRoom = isPractising() && shouldConfirmCloudRoomSidebarExit(state.view, view);
    if (leavesRoom && !deps.confirm(shellText("leaveRoom"))) return false;
    if (!(view === state.view ? leaveAllSteps() : mayLeaveView())) return false;
    void navigateToView(view);
    return true;
  }

  /** False when the learner would rather stay. */
  function goHome(): boolean {
    if (!mayLeaveView()) return false;
    wayCount += 1;
    update({ view: getRoleHomeView(state.role) });
    return true;
  }

  return {
    getState: () => state,
    subscribe,
    restore,
    reevaluateCurrentUser,
    welcomeNewAccount,
    handleSessionExpired,
    recheckAuthRuntimeStatus,
    navigateToView,
    navigateFromSidebar,
    signOutToView,
    goHome,
    pageCameForward: grace.pageCameForward,
    pageWentAway: grace.end,
  };
}

export type Shell = ReturnType<typeof createShell>;
