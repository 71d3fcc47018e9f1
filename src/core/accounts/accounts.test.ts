/*
 * Runs the account service and the sign-up against an in-memory store and hand-made backend
 * clients. openPage stands for one load of the page: it builds fresh objects over the store of the
 * current test, so a later page can know a user only through that store. A client is passed just
 * where a backend matters, with the few calls that the case needs; without one, accounts live on
 * the device alone. The cases lead from device accounts through sign-out, tabs and late answers to
 * the renewal of sessions.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { type BackendClient, createMemoryStore, type DeviceStore } from "../config";
import { createSignUp } from "../signUp";
import { createAccountService } from "./service";
import type { SignUpProfile, UserProfile } from "./types";

/**
 * A fixed clock makes the ids of local accounts predictable and lets sessions run out at a chosen
 * distance.
 */
const NOW = Date.parse("2027-03-01T08:00:00Z");
const BACKEND_ID = "0f8fad5b-d9cb-469f-a165-70867728950e";

const mei: SignUpProfile = {
  username: "mei",
  password: "secret1",
  name: "梅",
  age: 61,
  gender: "female",
  idNumber: "mei12345678",
  educationYears: 9,
};
/**
 * Its id is the backend's and not one that begins with "local-", which is what sets it apart from
 * mei's account.
 */
const cloudUser: UserProfile = {
  username: "lan",
  name: "兰",
  age: 70,
  gender: "female",
  idNumber: "lan12345678",
  educationYears: 6,
  id: BACKEND_ID,
  stage: "中期",
  avatarSeed: "lan",
  streak: 1,
  medicalRecords: [],
  assessmentRecords: [],
  role: "patient",
};

let store: DeviceStore;
beforeEach(() => {
  store = createMemoryStore();
  for (const level of ["info", "warn", "error"] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});

/** One page over the store; a second call is the page after a reload. */
function openPage({ client, now = NOW }: { client?: object; now?: number } = {}) {
  // Service and sign-up must agree on the client and the clock. Leaving out the client also marks
  // the backend as not configured.
  const shared = {
    client: client as BackendClient,
    isBackendConfigured: client !== undefined,
    now: () => now,
  };
  const accounts = createAccountService({
    ...shared,
    store,
    detectUserRole: async () => "patient",
    getFamilyPatientId: async () => null,
  });
  // The sign-up works on this very service, so the user it signs in is the one that getCurrentUser
  // returns.
  return { ...accounts, registerUser: createSignUp({ ...shared, accounts }) };
}

/**
 * Supabase resolves with an error instead of throwing, and so does this answer.
 */
const refusal = { data: { user: null, session: null }, error: new Error("Invalid login credentials") };

describe("an account that exists only on this device", () => {
  test("signs up, out and in again, and keeps its password and code out of reach", async () => {
    const page = openPage();
    const signedUp = await page.registerUser(mei, "IGNORED123");
    expect(signedUp).toMatchObject({ success: true, user: { id: `local-${NOW}`, role: "patient" } });
    await page.logoutUser();
    expect(page.getCurrentUser()).toBeNull();

    // The new page has nothing in memory, so the password has to be checked against what the store
    // kept.
    const next = openPage();
    expect(await next.loginUser("mei", "wrong-1")).toMatchObject({ success: false });
    expect(await next.loginUser("nobody", "secret1")).toMatchObject({ success: false });
    expect(await next.loginUser("mei", "secret1")).toMatchObject({ success: true, user: { name: "梅" } });

    expect(next.getCurrentUser()).not.toHaveProperty("passwordVerifier");
    // "assw" catches a key such as passwordVerifier as well as password, whatever the case of its
    // first letter.
    expect(store.getItem("aphasia_current_user_cache")).not.toMatch(/mei12345678|assw/);
    expect(store.getItem("aphasia_local_profiles")).not.toContain("secret1");
  });

  test("survives a profile change after a reload: it can still sign in, and keeps its code", async () => {
    await openPage().registerUser(mei);
    // The reloaded user comes from the cache, which lacks code and verifier. Writing it back whole
    // would erase both from the stored profile, and the sign-in below would fail.
    await openPage().updateUserProfile({ name: "阿梅" });
    const signedIn = await openPage().loginUser("mei", "secret1");
    expect(signedIn.user).toMatchObject({ name: "阿梅", idNumber: "mei12345678" });
  });

  test("signs in although a backend came later and doesn't know it", async () => {
    await openPage().registerUser(mei);
    const page = openPage({ client: { auth: { signInWithPassword: async () => refusal } } });
    expect(await page.loginUser("mei", "secret1")).toMatchObject({ success: true });
    // When the local password doesn't fit either, the backend's own message is the one to show.
    expect(await page.loginUser("mei", "wrong-1")).toEqual({
      success: false,
      message: "Invalid login credentials",
    });
  });

  test.each(["mei", "Mei"])("refuses the user name %s where this device knows mei", async (username) => {
    await openPage().registerUser(mei);
    // The idNumber differs, so only the user name can be the reason for the refusal.
    expect(await openPage().registerUser({ ...mei, username, idNumber: "other123456" })).toEqual({
      success: false,
      message: "该用户名已注册，请直接登录或更换用户名",
    });
  });

  test("is found by its name in any case, and first by the exact spelling", async () => {
    const page = openPage();
    await page.registerUser(mei);
    const [first] = page.readLocalProfiles();
    // Written directly, because a sign-up refuses a second spelling. The copy keeps the stored
    // password data, so secret1 opens both accounts.
    page.writeLocalProfiles([first!, { ...first!, id: "local-2", username: "MEI" }]);
    // "Mei" matches neither spelling exactly, so the first profile in the list is taken.
    for (const [typed, found] of [
      ["mei", "mei"],
      ["MEI", "MEI"],
      ["Mei", "mei"],
    ] as const) {
      expect((await page.loginUser(typed, "secret1")).user?.username).toBe(found);
    }
  });

  test("practises in the language in which it was made", async () => {
    // The language preference lives in the browser's localStorage and not in the injected store,
    // so the fresh store of the next test wouldn't reset it. It is cleared before the assertion,
    // which may throw.
    localStorage.setItem("aphasia_lang_preference", JSON.stringify({ trainingLanguage: "cantonese" }));
    const { user } = await openPage().registerUser(mei);
    localStorage.clear();
    expect(user?.trainingLanguage).toBe("cantonese");
  });

  test("isn't reported as made when the device can't store it", async () => {
    store.setItem = () => {
      throw new Error("quota");
    };
    expect(await openPage().registerUser(mei)).toEqual({ success: false, message: "注册失败: quota" });
  });
});

test("a backend account leaves no security code in the device's list", () => {
  const page = openPage();
  page.writeLocalProfiles([cloudUser]);
  expect(page.readLocalProfiles()[0]).toMatchObject({ username: "lan" });
  expect(store.getItem("aphasia_local_profiles")).not.toContain("lan12345678");
});

test("signing out without a connection leaves no session for the next guest", async () => {
  // The failure comes back as a value, and the device has to be cleared all the same.
  const signOut = async () => ({ error: new Error("Failed to fetch") });
  const page = openPage({ client: { auth: { signOut } } });
  page.setCurrentUser(cloudUser);
  store.setItem("aphasia-auth-token", "{}");
  store.setItem("gef_snapshot_1", "{}");
  store.setItem("gef_snapshot_2", "{}");
  store.setItem("aphasia_local_history", "[]");

  await page.logoutUser();
  const left = Array.from({ length: store.length }, (_, index) => store.key(index));
  // The cached user, the token and both snapshots are gone; the practice history stays on the
  // device.
  expect(left).toEqual(["aphasia_local_history"]);
});

test("a sign-in or sign-out in another tab reaches this one", () => {
  const [here, there] = [openPage(), openPage()];
  here.setCurrentUser(cloudUser);
  // The other page reads the shared cache, which holds no security code, hence the empty idNumber.
  expect(there.getCurrentUser()).toMatchObject({ username: "lan", idNumber: "" });
  there.setCurrentUser(null);
  expect(here.getCurrentUser()).toBeNull();
});

test("a change of the profile goes to its owner, whoever is signed in by now", () => {
  const page = openPage();
  page.setCurrentUser(cloudUser);
  // The id belongs to somebody else, so the current user must stay as it is.
  page.changeCurrentUser("local-1", () => ({ name: "梅" }));
  expect(page.getCurrentUser()).toMatchObject({ name: "兰" });
  page.changeCurrentUser(BACKEND_ID, () => ({ name: "阿兰" }));
  expect(page.getCurrentUser()).toMatchObject({ name: "阿兰" });
});

test("on a full device the former user isn't found after a reload", () => {
  const page = openPage();
  // Stored while writing still works, so there is a former user whom a reload could wrongly bring
  // back.
  page.setCurrentUser({ ...cloudUser, id: "local-1" });
  store.setItem = () => {
    throw new Error("quota");
  };
  expect(() => page.setCurrentUser(cloudUser)).toThrow("quota");
  // Nobody signed in is better than the wrong person: the old entry must go even though the new
  // one can't be written.
  expect(openPage().getCurrentUser()).toBeNull();
});

test("a profile that arrives after signing out doesn't sign the user in again", async () => {
  // The promise hands its resolver to this variable at once, so the test decides when the profile
  // row arrives.
  let answer = (_: object) => {};
  const row = new Promise((resolve) => {
    answer = resolve;
  });
  // Each step of the query returns the query itself, as in the chained calls of the Supabase
  // client.
  const query = { select: () => query, eq: () => query, maybeSingle: () => row };
  // An hour is left, so no renewal is needed, and the client below offers none.
  const session = { expires_at: NOW / 1000 + 3600 };
  const client = {
    auth: {
      getSession: async () => ({ data: { session }, error: null }),
      signOut: async () => ({ error: null }),
    },
    from: () => query,
  };
  const page = openPage({ client });
  page.setCurrentUser(cloudUser);
  // Not awaited yet: the request has to be under way while the user signs out.
  const refreshed = page.refreshUserProfile();
  await page.logoutUser();
  answer({ data: { id: BACKEND_ID, username: "lan", user_role: "patient" }, error: null });
  expect(await refreshed).toBeNull();
  expect(page.getCurrentUser()).toBeNull();
});

describe("a session", () => {
  // Sessions count in seconds and NOW in milliseconds.
  const inMinutes = (minutes: number) => ({ expires_at: NOW / 1000 + minutes * 60 });
  const offline = { data: { session: null }, error: new Error("Failed to fetch") };

  // Four minutes left already ask for a renewal and six don't, so the limit lies between them.
  test.each([
    { name: "six minutes left", held: inMinutes(6), renewed: offline, valid: true, refreshes: 0 },
    { name: "four minutes left", held: inMinutes(4), renewed: inMinutes(60), valid: true, refreshes: 1 },
    { name: "run out, no connection", held: inMinutes(-1), renewed: offline, valid: false, refreshes: 1 },
    { name: "none, but renewable", held: null, renewed: inMinutes(60), valid: true, refreshes: 1 },
    { name: "none", held: null, renewed: null, valid: false, refreshes: 1 },
  ])("$name", async ({ held, renewed, valid, refreshes }) => {
    // An object with an error is a whole answer and passes as it is; a session or null is wrapped
    // into one.
    const refreshSession = vi.fn(async () =>
      renewed && "error" in renewed ? renewed : { data: { session: renewed }, error: null },
    );
    const getSession = async () => ({ data: { session: held }, error: null });
    const page = openPage({ client: { auth: { getSession, refreshSession } } });
    expect(await page.hasValidSession()).toBe(valid);
    expect(refreshSession).toHaveBeenCalledTimes(refreshes);
  });

  // Both session calls fail alike in the two cases. Only the token left in the store tells a lost
  // connection from a session that has ended.
  test.each([
    { name: "only out of reach keeps the user", token: "{}", current: "lan" },
    { name: "gone for good signs the user out", token: null, current: undefined },
  ])("$name", async ({ token, current }) => {
    const getSession = async () => offline;
    const page = openPage({ client: { auth: { getSession, refreshSession: getSession } } });
    page.setCurrentUser(cloudUser);
    if (token) store.setItem("aphasia-auth-token", token);
    expect((await page.validateCurrentUser())?.username).toBe(current);
    // The returned user and the remembered one must agree, or the next read would bring back a
    // user who was signed out.
    expect(page.getCurrentUser()?.username).toBe(current);
  });
});
