/*
 * Checks how a remembered user and the backend's answer together become a runtime status. The
 * table replaces the session source with functions that answer or throw at once, and the last test
 * uses one that stays silent until the deadline passes.
 */
import { expect, test, vi } from "vitest";
import { resolveAuthRuntimeStatus, type SessionSource } from "./authStatus";

/**
 * Lays the given parts over an answer with neither session nor error, so session({}) stands for a
 * backend that knows of no session.
 */
const session = (answer: Partial<Awaited<ReturnType<SessionSource["getSession"]>>>) => async () => ({
  data: { session: null },
  error: null,
  ...answer,
});
/**
 * Rejects when called. The rows that expect "local_only" use it as well: if the source were asked
 * there, they would end as "session_unknown".
 */
const offline = async () => {
  throw new Error("Failed to fetch");
};

const user = { id: "6f1c", role: "patient" } as const;
/**
 * An empty user object is enough, since the code checks just whether there is one.
 */
const signedIn = { data: { session: { user: {} } } };

// The first row pairs a standing session with no remembered user: without a user the status is
// "guest", whatever the backend holds.
test.each([
  {
    name: "nobody signed in",
    user: null,
    getSession: session(signedIn),
    status: "guest",
    signedIn: false,
    trusted: false,
  },
  {
    name: "an account of this device",
    user: { ...user, id: "local-1" },
    getSession: offline,
    status: "local_only",
    signedIn: true,
    trusted: true,
  },
  {
    name: "no backend in this build",
    user,
    isBackendConfigured: false,
    getSession: offline,
    status: "local_only",
    signedIn: true,
    trusted: true,
  },
  {
    name: "a standing session",
    user,
    getSession: session(signedIn),
    status: "authenticated",
    signedIn: true,
    trusted: true,
  },
  {
    name: "no session any more",
    user,
    getSession: session({}),
    status: "session_missing",
    signedIn: false,
    trusted: false,
  },
  {
    name: "an error in the answer",
    user,
    getSession: session({ error: { message: "timeout" } }),
    status: "session_unknown",
    signedIn: true,
    trusted: false,
    reason: "timeout",
  },
  {
    name: "no connection",
    user,
    getSession: offline,
    status: "session_unknown",
    signedIn: true,
    trusted: false,
    reason: "Failed to fetch",
  },
])("$name: $status", async ({ user, getSession, isBackendConfigured = true, status, ...expected }) => {
  const result = await resolveAuthRuntimeStatus(user, { isBackendConfigured, getSession });
  // A partial match: the reason is compared just in the rows that name one.
  expect(result).toMatchObject({
    status,
    authenticated: expected.signedIn,
    canUseProtectedFeatures: expected.trusted,
    shouldClearLocalUser: status === "session_missing",
    ...(expected.reason && { reason: expected.reason }),
  });
});

test("a backend that doesn't answer leaves the session unknown after 5 seconds", async () => {
  // Has to come before the call, so that the deadline's timer is a fake one that can be advanced.
  vi.useFakeTimers();
  const check = resolveAuthRuntimeStatus(user, {
    isBackendConfigured: true,
    getSession: () => new Promise(() => {}),
  });
  await vi.advanceTimersByTimeAsync(5_000);
  expect((await check).status).toBe("session_unknown");
  vi.useRealTimers();
});
