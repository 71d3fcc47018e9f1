import { AUTH_SESSION_KEY, isPractisingIn } from "@/core";
import { LAST_INPUT_KEY, startInactivityWatch } from "./inactivity";
import type { Shell } from "./shell";
import { shellText } from "./shellTexts";
import { startSpeechDataSync } from "./speechDataSync";

const AUTH_STATUS_RECHECK_MS = 30_000;
const SEND_TRAININGS_MS = 30_000;
/** By then the first screen has what it needs. */
const COMPLETE_HISTORY_AFTER_MS = 3_000;
/** A guide may score a training while the learner, who has left the room, stays in the application. */
const COMPLETE_HISTORY_AGAIN_MS = 300_000;

type Target = Pick<EventTarget, "addEventListener" | "removeEventListener">;

/** Registers listeners in one go; the answer removes them all. */
export function listen(entries: readonly (readonly [Target, string, (event: Event) => void])[]): () => void {
  for (const [target, type, listener] of entries) target.addEventListener(type, listener);
  return () => {
    for (const [target, type, listener] of entries) target.removeEventListener(type, listener);
  };
}

/** Lets the shell follow the accounts, other tabs and the page's way to and from the foreground. */
export function connectShell(shell: Shell): () => void {
  const followOtherTabs = (event: Event) => {
    const { key, newValue } = event as StorageEvent;
    // To look at the session each time it is renewed would renew it here, too, where the clock is fast, and then there
    // again, without end.
    const isRenewal = key === AUTH_SESSION_KEY && newValue !== null;
    if (key !== LAST_INPUT_KEY && !isRenewal) void shell.reevaluateCurrentUser();
  };
  const onForeground = () => !document.hidden && shell.pageCameForward();
  return listen([
    [window, "auth-state-changed", () => void shell.reevaluateCurrentUser()],
    [window, "account-created", () => void shell.welcomeNewAccount()],
    [window, "storage", followOtherTabs],
    [window, "session-expired", () => void shell.handleSessionExpired()],
    [window, "focus", onForeground],
    [window, "pageshow", onForeground],
    [window, "pagehide", shell.pageWentAway],
    [document, "visibilitychange", () => (document.hidden ? shell.pageWentAway() : shell.pageCameForward())],
  ]);
}

/** Asks every half minute, and whenever the user comes back, whether the session still stands. */
export function startStatusRecheck(shell: Shell): () => void {
  const recheck = () => !document.hidden && void shell.recheckAuthRuntimeStatus();
  const interval = setInterval(() => void shell.recheckAuthRuntimeStatus(), AUTH_STATUS_RECHECK_MS);
  const unlisten = listen([
    [window, "focus", recheck],
    [document, "visibilitychange", recheck],
  ]);
  return () => {
    clearInterval(interval);
    unlisten();
  };
}

/** Whatever was finished without a connection, or without its owner's session, waits on the device for this. */
function startSendingResults(): () => void {
  const send = () => {
    import("./upkeep")
      .then(({ sendWhatWaits }) => sendWhatWaits())
      // Whoever can't load a file can't send anything, either: the next round tries again.
      .catch(() => {});
  };
  send();
  const interval = setInterval(send, SEND_TRAININGS_MS);
  const unlisten = listen([[window, "online", send]]);
  return () => {
    clearInterval(interval);
    unlisten();
  };
}

/** At each start and sign-in, as soon as the backend answers, and now and then. */
function startCompletingHistory(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isOver = false;
  const look = () => {
    import("./upkeep")
      .then(({ completeHistory }) => completeHistory())
      .then(
        () => lookIn(COMPLETE_HISTORY_AGAIN_MS),
        () => lookIn(SEND_TRAININGS_MS),
      );
  };
  const lookIn = (milliseconds: number) => {
    if (!isOver) timer = setTimeout(look, milliseconds);
  };
  lookIn(COMPLETE_HISTORY_AFTER_MS);
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

/** What runs from sign-in to sign-out, whatever the view. */
export function startSignedInUpkeep(shell: Shell): () => void {
  const isPractising = () => isPractisingIn(shell.getState().view);
  import("./upkeep").then(({ syncVoiceConsentAudit }) => syncVoiceConsentAudit()).catch(() => {});
  const stopWatch = startInactivityWatch({
    shouldDeferTimeout: isPractising,
    onWarning: () => !isPractising() && window.alert(shellText("inactivity")),
    onTimeout: () => void shell.signOutToView(),
  });
  const stopSending = startSendingResults();
  const stopCompleting = startCompletingHistory();
  const stopSync = startSpeechDataSync();
  return () => {
    stopWatch();
    stopSending();
    stopCompleting();
    stopSync();
  };
}
