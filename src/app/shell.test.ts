/*
 * Drives the shell through navigation, sign-in, sign-out and session loss without a browser
 * session or a real clock. `setUp` builds a shell over a mutable `world`; a test changes the
 * world, calls the shell as the page would, and reads the view or the calls to `logoutUser` and
 * `alert`. The status resolver is the real one, fed with a made-up session answer, so its
 * decisions are tested along with the shell's. Practice in a cloud room and questions before
 * leaving live outside the shell, so tests that begin them also release them.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { askBeforeLeaving, getRoleHomeView, practiseInRoom, type UserRole, type ViewState } from "@/core";
import { type AuthRuntimeStatus, resolveAuthRuntimeStatus } from "./authStatus";
import { createShell, type ShellDeps } from "./shell";

/**
 * "gone" is a clear answer that there is no session, which may sign the user out. "unknown" is a
 * failed request, which must not.
 */
type Session = "there" | "gone" | "unknown";
type User = { id: string; username: string; role: UserRole };

const learner: User = { id: "u1", username: "lin", role: "patient" };
const family: User = { id: "u2", username: "mei", role: "family" };
const guide: User = { id: "u3", username: "chen", role: "therapist" };

/** A shell over a device with a user, a backend session and a clock that the test sets. */
function setUp({ user = null, session = "there" }: { user?: User | null; session?: Session } = {}) {
  // The deps read this object at each call, so a change made while the shell awaits an answer is
  // seen as soon as it goes on.
  const world = { user, session, now: 0, isOnline: true, confirms: true };
  const alert = vi.fn();
  // Calls back into the shell before `signOutToView` goes on, so the shell has to bear a nested
  // `reevaluateCurrentUser` that already finds no user. `shell` is assigned further down, but is
  // read only when this runs.
  const logoutUser = vi.fn(async () => {
    world.user = null;
    await shell.reevaluateCurrentUser();
  });
  const deps: ShellDeps = {
    getCurrentUser: () => world.user,
    logoutUser,
    resolveStatus: (asked): Promise<AuthRuntimeStatus> =>
      resolveAuthRuntimeStatus(asked, {
        isBackendConfigured: true,
        // "gone" and "unknown" both give a null session; only the error tells them apart.
        getSession: async () => ({
          data: { session: world.session === "there" ? { user: {} } : null },
          error: world.session === "unknown" ? { message: "offline" } : null,
        }),
      }),
    now: () => world.now,
    isOnline: () => world.isOnline,
    alert,
    confirm: () => world.confirms,
  };
  // False means not standalone: with true, `adopt` would open no home view after a sign-in, and
  // the tests of home views would fail.
  const shell = createShell(false, "DASHBOARD", deps);
  return { world, shell, alert, logoutUser, view: () => shell.getState().view };
}

// The `void` matters: Vitest runs a function returned from `beforeEach` as cleanup, and a spy is a
// function.
beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

test.each([
  ["patient", "DASHBOARD"],
  ["therapist", "THERAPIST_DASHBOARD"],
  ["family", "FAMILY_DASHBOARD"],
  ["admin", "ADMIN_DASHBOARD"],
  ["", "DASHBOARD"],
])("the home of %j is %s", (role, home) => {
  expect(getRoleHomeView(role as UserRole)).toBe(home);
});

describe("navigation", () => {
  // `opens` is the view once navigation has settled. `says` is the one alert expected; without it
  // there must be none.
  const cases: {
    name: string;
    user?: User;
    session?: Session;
    to: ViewState;
    opens: ViewState;
    says?: string;
  }[] = [
    { name: "a guest tries an open training", to: "READING_WORD", opens: "READING_WORD" },
    {
      name: "a guest asks for a locked one",
      to: "READING_PARAGRAPH",
      opens: "PERSONAL_INFO",
      says: "登录后可使用该训练模块和完整难度级别。",
    },
    { name: "a learner opens any training", user: learner, to: "STORY", opens: "STORY" },
    { name: "a family member stays outside trainings", user: family, to: "STORY", opens: "FAMILY_DASHBOARD" },
    { name: "a family member reads the report", user: family, to: "AI_THERAPIST", opens: "AI_THERAPIST" },
    {
      name: "a lost session leads to the sign-in",
      user: learner,
      session: "gone",
      to: "AI_THERAPIST",
      opens: "PERSONAL_INFO",
      says: "登录状态已失效，请重新登录。",
    },
    {
      name: "a learner waits while the session can't be confirmed",
      user: learner,
      session: "unknown",
      to: "CLOUD_TRAINING_ROOM",
      opens: "DASHBOARD",
      says: "登录状态暂时无法确认，请检查网络后重试。",
    },
    {
      name: "but reaches the profile",
      user: learner,
      session: "unknown",
      to: "PERSONAL_INFO",
      opens: "PERSONAL_INFO",
    },
    { name: "and the report", user: learner, session: "unknown", to: "AI_THERAPIST", opens: "AI_THERAPIST" },
    { name: "and every training", user: learner, session: "unknown", to: "STORY", opens: "STORY" },
    {
      name: "and the board, which may be the only voice",
      user: learner,
      session: "gone",
      to: "AAC_BOARD",
      opens: "AAC_BOARD",
    },
    { name: "and a guide goes on", user: guide, session: "unknown", to: "ASSESSMENT", opens: "ASSESSMENT" },
  ];
  test.each(cases)("$name", async ({ user, session, to, opens, says }) => {
    const { shell, view, alert } = setUp({ user, session });
    await shell.navigateToView(to);
    expect(view()).toBe(opens);
    expect(alert.mock.calls).toEqual(says ? [[says]] : []);
  });

  // The room needs an answer about the session first, so its navigation waits as way 1.
  // LISTENING_WORD opens at once as way 2. When the first answer arrives, 1 no longer equals
  // `wayCount`, and the shell stops before any alert or change of view.
  test("an answer about the session that comes late takes nobody out of the training opened since", async () => {
    const { shell, view, alert } = setUp({ user: learner, session: "unknown" });
    const late = shell.navigateToView("CLOUD_TRAINING_ROOM");
    await shell.navigateToView("LISTENING_WORD");
    await late;
    expect(view()).toBe("LISTENING_WORD");
    expect(alert).not.toHaveBeenCalled();
  });

  test("the sidebar asks before it leaves a cloud room, and leaves its lobby at once", async () => {
    const { shell, world, view } = setUp({ user: learner });
    // Any question would now be answered with no, so a true from the sidebar proves that none was
    // asked.
    world.confirms = false;
    await shell.navigateToView("CLOUD_TRAINING_ROOM");
    expect(shell.navigateFromSidebar("DASHBOARD")).toBe(true);
    await shell.navigateToView("CLOUD_TRAINING_ROOM");
    // `practiseInRoom` runs at once and returns its release, which is what gets registered. Even a
    // failed expectation then leaves no running room to the tests that follow.
    onTestFinished(practiseInRoom());
    expect(shell.navigateFromSidebar("DASHBOARD")).toBe(false);
    expect(shell.navigateFromSidebar("CLOUD_TRAINING_ROOM")).toBe(true);
    expect(view()).toBe("CLOUD_TRAINING_ROOM");
  });
});

test("a view with work at stake is left only by whoever says so, by the back arrow as by the sidebar", async () => {
  const { shell, view } = setUp({ user: learner });
  await shell.navigateToView("ASSESSMENT");
  // `dispatchEvent` returns false when a listener has cancelled the event, which is how a page
  // makes the browser ask before closing.
  const isAskedBeforeClosing = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));
  let answer = false;
  const release = askBeforeLeaving(() => answer);
  // The array is evaluated in order, so the view is read after both refusals.
  expect([shell.goHome(), shell.navigateFromSidebar("LISTENING_WORD"), view()]).toEqual([
    false,
    false,
    "ASSESSMENT",
  ]);
  // Choosing the view already on screen goes through `leaveAllSteps` instead of `mayLeaveView`, so
  // it passes although the answer is still no.
  expect(shell.navigateFromSidebar("ASSESSMENT")).toBe(true);
  expect(isAskedBeforeClosing()).toBe(true);
  answer = true;
  expect([shell.goHome(), view()]).toEqual([true, "DASHBOARD"]);
  release();
  expect(isAskedBeforeClosing()).toBe(false);
});

describe("the session", () => {
  test("a remembered user starts at home, or at the sign-in when the session is gone", async () => {
    // No user was known before, so `adopt` sees a change and opens the home of the role.
    const here = setUp({ user: guide });
    await here.shell.restore();
    expect(here.shell.getState()).toMatchObject({ view: "THERAPIST_DASHBOARD", authenticated: true });

    const gone = setUp({ user: learner, session: "gone" });
    await gone.shell.restore();
    expect(gone.logoutUser).toHaveBeenCalledOnce();
    expect(gone.shell.getState()).toMatchObject({ view: "PERSONAL_INFO", authenticated: false });
  });

  test("a loss in a cloud room waits until the room is left, though its lobby then opens", async () => {
    const { shell, world, view, logoutUser } = setUp({ user: guide });
    await shell.restore();
    await shell.navigateToView("CLOUD_TRAINING_ROOM");
    const leaveRoom = practiseInRoom();
    world.session = "gone";
    await shell.recheckAuthRuntimeStatus();
    expect(logoutUser).not.toHaveBeenCalled();
    // Leaving the room changes no view, so `update` doesn't start the deferred sign-out. The next
    // recheck does, as the lobby no longer counts as practice.
    leaveRoom();
    await shell.recheckAuthRuntimeStatus();
    expect([logoutUser.mock.calls.length, view()]).toEqual([1, "PERSONAL_INFO"]);
  });

  test.each(["LISTENING_WORD", "ASSESSMENT"] as const)(
    "a loss during %s waits until it is left",
    async (practice) => {
      const { shell, world, view, logoutUser } = setUp({ user: learner });
      await shell.restore();
      await shell.navigateToView(practice);
      world.session = "gone";
      await shell.recheckAuthRuntimeStatus();
      // The recheck has already marked the sign-out as pending, so this second report of the same
      // loss changes nothing.
      await shell.handleSessionExpired();
      expect(logoutUser).not.toHaveBeenCalled();

      shell.goHome();
      // `goHome` shows the home view first and starts `askForSignIn` without awaiting it, so the
      // sign-in appears only after another status check.
      await vi.waitFor(() => expect(view()).toBe("PERSONAL_INFO"));
      expect(logoutUser).toHaveBeenCalledOnce();
    },
  );

  test("a session that comes back during the practice saves the sign-out", async () => {
    const { shell, world, view, logoutUser } = setUp({ user: learner });
    await shell.restore();
    await shell.navigateToView("LISTENING_WORD");
    world.session = "gone";
    await shell.recheckAuthRuntimeStatus();
    world.session = "there";
    // The recheck overwrites the pending mark with the new answer, so `goHome` finds nothing left
    // to carry out.
    await shell.recheckAuthRuntimeStatus();
    shell.goHome();
    expect(view()).toBe("DASHBOARD");
    expect(logoutUser).not.toHaveBeenCalled();
  });

  test.each([
    { who: "the learner again", user: learner, home: "DASHBOARD" },
    { who: "a guide", user: guide, home: "THERAPIST_DASHBOARD" },
    { who: "a family member", user: family, home: "FAMILY_DASHBOARD" },
  ])("a practice outlasts a sign-out in another tab, and $who who signs in there stays so", async (there) => {
    const { shell, world, view, logoutUser } = setUp({ user: learner });
    await shell.restore();
    await shell.navigateToView("LISTENING_WORD");
    // Sign-out elsewhere forgets the last user but keeps the practice on screen. The expired
    // request after it marks a sign-in as pending.
    Object.assign(world, { user: null, session: "gone" });
    await shell.reevaluateCurrentUser();
    // The practice asks for its next prompt.
    await shell.handleSessionExpired();
    expect(view()).toBe("LISTENING_WORD");

    Object.assign(world, { user: there.user, session: "there" });
    // The practice may be left before this tab has heard of the sign-in.
    if (there.user !== learner) await shell.reevaluateCurrentUser();
    expect(view()).toBe("LISTENING_WORD");
    // For the learner that mark is still set: `askForSignIn` runs, finds a valid session and
    // stops. For the others `adopt` has cleared it and stored the new role, whose home opens.
    shell.goHome();
    await shell.reevaluateCurrentUser();
    expect(view()).toBe(there.home);
    expect(logoutUser).not.toHaveBeenCalled();
  });

  test("a sign-out in another tab leaves nothing on screen, even right after the return to this one", async () => {
    const { shell, world, view } = setUp({ user: guide });
    await shell.restore();
    // Starts the grace, so the first reevaluation keeps the user signed in despite the lost
    // session. The second finds no user at all, a case handled before grace is considered.
    shell.pageCameForward();
    world.session = "gone";
    await shell.reevaluateCurrentUser();
    world.user = null;
    await shell.reevaluateCurrentUser();
    expect(view()).toBe("PERSONAL_INFO");
  });

  test("a tab that slept through a change of users starts its page anew", async () => {
    const { shell, world } = setUp({ user: guide });
    await shell.restore();
    const { turn } = shell.getState();
    world.user = { ...guide, id: "u4", username: "zhao" };
    await shell.reevaluateCurrentUser();
    // The view is the same for both guides, so only `turn` shows the change. It rises because one
    // known user replaced another; a first sign-in leaves it alone.
    expect(shell.getState()).toMatchObject({ view: "THERAPIST_DASHBOARD", turn: turn + 1 });
  });

  test("an account that was given another role opens the home of that role, once a practice is over", async () => {
    const { shell, world, view } = setUp({ user: learner });
    await shell.restore();
    // The id stays the same, so the changed role alone has to open the new home.
    world.user = { ...learner, role: "therapist" };
    await shell.reevaluateCurrentUser();
    expect(view()).toBe("THERAPIST_DASHBOARD");
    await shell.navigateToView("STORY");
    world.user = learner;
    await shell.reevaluateCurrentUser();
    expect(view()).toBe("STORY");
    // During STORY only the stored role changed; `goHome` reads it and so finds the learner's
    // home.
    shell.goHome();
    expect(view()).toBe("DASHBOARD");
  });

  test.each([
    { name: "after the return to the foreground", resumes: true, isOnline: true },
    { name: "offline", resumes: false, isOnline: false },
  ])("$name a loss is tolerated for 90 seconds", async ({ resumes, isOnline }) => {
    const { shell, world, logoutUser } = setUp({ user: learner });
    await shell.restore();
    // The clock is set before `pageCameForward`, which records 1000 as the moment of return. The
    // restore comes earlier because it grants no grace.
    Object.assign(world, { session: "gone", isOnline, now: 1_000 });
    if (resumes) shell.pageCameForward();
    // The limit is inclusive: 91000 - 1000 is exactly 90000 and still tolerated, while 91001 gives
    // 90001. After a return the resume window has then run out; offline it is the grace itself,
    // counted from the first recheck that found the loss.
    for (const now of [1_000, 31_000, 91_000]) {
      world.now = now;
      await shell.recheckAuthRuntimeStatus();
      expect(shell.getState().authenticated).toBe(true);
    }
    world.now = 91_001;
    await shell.recheckAuthRuntimeStatus();
    expect(logoutUser).toHaveBeenCalledOnce();
  });

  test("an answer about an earlier user signs nobody else out", async () => {
    const { shell, world, logoutUser } = setUp({ user: learner, session: "gone" });
    // Left unawaited on purpose: the shell has taken the learner and is waiting when the guide
    // takes over. `checkStatus` then compares the keys, u1 and u3, and gives null.
    const check = shell.reevaluateCurrentUser();
    world.user = guide;
    await check;
    expect(logoutUser).not.toHaveBeenCalled();
  });

  test("who exists on this device alone stays signed in when a service asks for a session", async () => {
    const { shell, logoutUser } = setUp({ user: { ...learner, id: "local-1" }, session: "gone" });
    await shell.restore();
    // `handleSessionExpired` returns at the local id, before it marks a sign-out as pending.
    await shell.handleSessionExpired();
    expect(logoutUser).not.toHaveBeenCalled();
    expect(shell.getState().authenticated).toBe(true);
  });

  test("a guest whose practice asked a service meets the sign-in after it", async () => {
    const { shell, view } = setUp();
    await shell.navigateToView("EXPRESSION_NAMING");
    // Without a user neither the local-account check nor the grace applies, so the sign-in is
    // marked as pending and waits for the end of the practice.
    await shell.handleSessionExpired();
    expect(view()).toBe("EXPRESSION_NAMING");
    shell.goHome();
    await vi.waitFor(() => expect(view()).toBe("PERSONAL_INFO"));
  });
});
