/*
 * Runs the personal records against a store in memory and a fake backend that can refuse rows. A
 * test signs somebody in, opens a page, saves or deletes, and then looks at the user's lists and
 * at the rows that were sent. Pages of one test share the store, so opening another one plays a
 * reload, with nothing left of what the former page held in its variables.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createAccountService, type UserProfile } from "../accounts";
import { type BackendClient, createMemoryStore, type DeviceStore } from "../config";
import { createMovedAccounts } from "./movedAccounts";
import { createPersonalRecords } from "./personalRecords";

/**
 * The clock stands still, so ids and dates made from it can be foretold, such as `local-` with
 * these milliseconds.
 */
const NOW = Date.parse("2027-03-01T08:00:00Z");
const LEARNER = "0f8fad5b-d9cb-469f-a165-70867728950e";
const FAMILY = "7c9e6679-7425-40de-944b-e07fc1f90ae7";
/**
 * Education is a single space on purpose: a test below checks that it reaches the backend as an
 * empty string.
 */
const background = {
  clinicalDiagnosis: "失语",
  onsetDate: "2026-01",
  education: " ",
  dialect: "",
  diagnosis: "",
  paralysisSide: "",
  brunnstrom: "",
  adlScore: "",
  sensoryImpairment: "",
  swallowingDisorder: "",
  oralApraxia: "",
  pastHistory: "",
  otherInfo: "",
};

let store: DeviceStore;
// A fresh store for each test, or the signed-in user and unsent rows of one would show up in the
// next.
beforeEach(() => {
  store = createMemoryStore();
  for (const level of ["warn", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
});

type Row = Record<string, unknown>;

/** A page over the device's store; `refuse` names the rows that the backend doesn't take. */
function openPage({ refuse }: { refuse?: (row: Row) => string | null } = {}) {
  // Holds the attempts, refused ones too, so its length also tells how often something was sent.
  const inserts: Row[] = [];
  const insert = (row: Row) => {
    inserts.push(row);
    const message = refuse?.(row);
    // A stored row gets an id from its place among the attempts, in place of the one it was sent
    // with. The time is written with a space and a short offset, unlike the ISO form that the
    // records use.
    const answer = message
      ? { data: null, error: { message } }
      : { data: { ...row, id: `row-${inserts.length}`, created_at: "2027-03-01 08:00:00+00" }, error: null };
    return { select: () => ({ single: async () => answer }) };
  };
  // It can only insert. A delete or a query that got this far would throw, so tests without those
  // calls also show that none was made.
  const client = { from: () => ({ insert }) } as unknown as BackendClient;
  const accounts = {
    ...createAccountService({ store, now: () => NOW }),
    // Giving `refuse` at all means a valid session, even if it refuses nothing; leaving it out
    // means there is none.
    hasValidSession: async () => !!refuse,
  };
  const records = createPersonalRecords({
    client,
    store,
    now: () => NOW,
    accounts,
    getFamilyPatientId: async () => null,
  });
  return { ...accounts, ...records, inserts };
}

/**
 * Writes the user into the shared store through a page of its own, so pages opened afterwards find
 * them there.
 */
const signIn = (user: Partial<UserProfile>) =>
  openPage().setCurrentUser({ medicalRecords: [], assessmentRecords: [], ...user } as unknown as UserProfile);

test("what only this device has is there after a reload, until it is deleted", async () => {
  signIn({ id: "local-1", username: "mei" });
  const page = openPage();
  // `local-1` is no UUID, so no owner is found in the backend and nothing is sent; the save still
  // counts as a success.
  expect(await page.saveMedicalRecord(background)).toEqual({
    success: true,
    cloudSaved: false,
    error: "未配置云端数据库或使用本地账户",
  });
  const assessment = await page.saveAssessmentRecord({ content: "说了三个词" });
  expect(assessment).toEqual({
    id: `local-${NOW}`,
    date: "2027-03-01T08:00:00.000Z",
    content: "说了三个词",
    images: [],
  });

  const later = openPage();
  // Read by a new page, so it must come from the store.
  expect(later.getCurrentUser()?.assessmentRecords).toEqual([assessment]);
  expect(later.getCurrentUser()?.medicalRecords).toMatchObject([{ clinicalDiagnosis: "失语" }]);
  expect(await later.deleteAssessmentRecord(assessment!.id)).toBe(true);
  expect(openPage().getCurrentUser()?.assessmentRecords).toEqual([]);
});

test("a family member's record goes to the linked learner, and takes the backend's id", async () => {
  signIn({ id: FAMILY, username: "son", role: "family", relatedPatientId: LEARNER });
  const page = openPage({ refuse: () => null });
  expect(await page.saveMedicalRecord(background)).toEqual({ success: true, cloudSaved: true });
  // The row names the learner, not the family member who is signed in.
  expect(page.inserts).toMatchObject([{ user_id: LEARNER, clinical_diagnosis: "失语", education: "" }]);
  // The entry on the device has given up its local id and time for those of the backend's answer.
  expect(page.getCurrentUser()?.medicalRecords).toMatchObject([
    { id: "row-1", createdAt: "2027-03-01T08:00:00.000Z" },
  ]);
});

test("a refused write keeps the record on the device and says so", async () => {
  signIn({ id: LEARNER, username: "mei" });
  const page = openPage({ refuse: () => "permission denied" });
  expect(await page.saveMedicalRecord(background)).toEqual({
    success: true,
    cloudSaved: false,
    error: "云端同步失败: permission denied",
  });
  // The local copy was written before the backend was asked, so the refusal doesn't take it away.
  expect(openPage().getCurrentUser()?.medicalRecords).toHaveLength(1);
});

test("a record that the backend keeps can't be deleted without it", async () => {
  signIn({ id: LEARNER, username: "mei" });
  // No session here: an id from the backend gives false, while a local id needs no backend and
  // gives true.
  expect(await openPage().deleteMedicalRecord("row-1")).toBe(false);
  expect(await openPage().deleteMedicalRecord("local-background-1")).toBe(true);
});

test("an assessment whose extra columns are refused is stored without them", async () => {
  signIn({ id: LEARNER, username: "mei" });
  const page = openPage({ refuse: (row) => ("assessment_data" in row ? "no such column" : null) });
  const saved = await page.saveAssessmentRecord({ assessmentId: "a1", assessmentData: { total: 5 } });
  // `row-2` because the refused first attempt counts as one. The assessment's id stays in the
  // record, though the row that was stored lacks it.
  expect(saved).toMatchObject({ id: "row-2", assessmentId: "a1" });
  // The second attempt holds nothing but the owner, the date, the content and the images.
  expect(page.inserts[1]).toEqual({ user_id: LEARNER, date: saved?.date, content: "", images: [] });
});

test("a result from a time without a connection reaches the backend whole, once, in its owner's name", async () => {
  const mei = {
    id: LEARNER,
    username: "mei",
    medicalRecords: [],
    assessmentRecords: [],
  } as unknown as UserProfile;
  signIn(mei);
  const offline = openPage({ refuse: () => "TypeError: Failed to fetch" });
  const result = { assessmentId: "a1", assessmentData: { total: 5 } };
  // The assessed person is named explicitly, and the date is kept just as given.
  const local = await offline.saveAssessmentRecord({ ...result, date: "2027-03-01" }, mei);
  expect(local?.id).toMatch(/^local-/);

  signIn({ id: FAMILY, username: "lan" });
  // Her session is valid and the backend takes everything, so only the ownership of the waiting
  // row can hold it back.
  const others = openPage({ refuse: () => null });
  await others.sendUnsentAssessments();
  expect(others.inserts).toEqual([]);

  signIn(mei);
  const online = openPage({ refuse: () => null });
  // Two calls at once must still lead to a single insert.
  await Promise.all([online.sendUnsentAssessments(), online.sendUnsentAssessments()]);
  const row = { user_id: LEARNER, date: "2027-03-01", assessment_id: "a1", assessment_data: { total: 5 } };
  expect(online.inserts).toEqual([expect.objectContaining(row)]);
});

test("a result goes with an account that moved to the backend during the assessment", async () => {
  const here = { id: "local-1", username: "mei" } as UserProfile;
  // The assessment below still names `local-1`; this entry is what leads it to the new account.
  createMovedAccounts(store).add(here, { id: LEARNER, username: "mei" });
  signIn({ id: LEARNER, username: "mei" });
  const page = openPage({ refuse: () => null });
  await page.saveAssessmentRecord({ assessmentId: "a1", assessmentData: { total: 5 } }, here);
  expect(page.inserts).toEqual([expect.objectContaining({ user_id: LEARNER, assessment_id: "a1" })]);
  // One entry, in the list of the account that is signed in now.
  expect(page.getCurrentUser()?.assessmentRecords).toHaveLength(1);
});
