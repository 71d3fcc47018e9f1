/*
 * Tests how practice backgrounds and assessments are saved, read, merged and deleted in the
 * personal center, with the backend replaced by faked services. What the page shows comes from two
 * sources, the device's copy of the user and the backend's lists, and many of the tests are about
 * the moments when these disagree: a failed read, a slow answer, a record not sent yet. Promises
 * from later hold an answer back until the test settles it. The account's id matters throughout,
 * since the backend's records are read only for an owner whose id is a UUID.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { LearnerRecords, MedicalRecord, UserProfile } from "@/core";
import { EMPTY_BACKGROUND } from "./backgroundFields";
import { ASSESSMENT, later, MEI, openCenter, openWithAi } from "./center.fixture";

/**
 * The UUID makes this a cloud account. MEI's own id, "mei", isn't one, so she counts as living on
 * the device alone.
 */
const CLOUD_MEI: UserProfile = { ...MEI, id: "0f8fad5b-d9cb-469f-a165-70867728950e" };

// Failed reads are logged on purpose and would clutter the output. The "void" matters: Vitest
// takes a function returned from beforeEach for a cleanup and would call the spy after the test.
beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));

test("somebody else who signs in elsewhere doesn't find the first account's data here", () => {
  let current = MEI;
  const { center } = openCenter({ getCurrentUser: () => current }, MEI);
  center.setForm("background", { dialect: "四川话" });
  // Another id is enough for followSignOut to treat this as a different person: it shows the guest
  // page first, which drops the typed background, and then the new user.
  current = { ...MEI, id: "lan", name: "陈兰" };
  center.followSignOut();
  expect(center.getState().user?.name).toBe("陈兰");
  expect(center.getState().forms.background.dialect).toBe("");
});

const SAVED: MedicalRecord = { ...EMPTY_BACKGROUND, id: "row-1", dialect: "四川话" };
/**
 * It lacks the prefix "云端同步失败: ", so describeLocalSave finds no refusal in it and picks the cause
 * by the kind of account.
 */
const LOCAL = "未配置云端数据库或使用本地账户";

// One save, six outcomes. A reason with the prefix is cut down to what follows it, so "permission
// denied" is shown as it is, while "TypeError: Failed to fetch" matches the network pattern and
// becomes the plain sentence about the connection. The ended session isn't recognised by its text,
// which is the same LOCAL as in other rows, but by isSessionKept being false for a cloud account.
test.each([
  {
    name: "the backend has it",
    answer: { cloudSaved: true },
    shown: { success: "练习背景已成功保存到云端！", warning: "" },
  },
  {
    name: "the account lives on this device",
    user: MEI,
    answer: { cloudSaved: false, error: LOCAL },
    shown: { warning: `保存成功(本地)，但云端同步失败：${LOCAL}`, needsSignIn: false },
  },
  {
    name: "the backend is out of reach",
    answer: { cloudSaved: false, error: LOCAL },
    shown: { warning: "保存成功(本地)，但云端同步失败：现在连不到云端", needsSignIn: false },
  },
  {
    name: "the connection breaks off",
    answer: { cloudSaved: false, error: "云端同步失败: TypeError: Failed to fetch" },
    shown: { warning: "保存成功(本地)，但云端同步失败：现在连不到云端", needsSignIn: false },
  },
  {
    name: "the session has ended",
    isSessionKept: false,
    answer: { cloudSaved: false, error: LOCAL },
    shown: { warning: "云端同步失败：登录会话已过期。", needsSignIn: true },
  },
  {
    name: "the backend refuses it",
    answer: { cloudSaved: false, error: "云端同步失败: permission denied" },
    shown: { warning: "保存成功(本地)，但云端同步失败：permission denied", needsSignIn: false },
  },
])("a practice background is saved, and the user told where: $name", async (saving) => {
  // Rows that name no user or session get a cloud account with a live session.
  const { user = CLOUD_MEI, isSessionKept = true, answer, shown } = saving;
  const startTimer = vi.fn();
  const { center } = openCenter(
    {
      // After a save the new record is taken from the top of the device's list, because only that
      // copy has the id by which it can be deleted.
      getCurrentUser: () => ({ ...user, medicalRecords: [SAVED] }),
      saveMedicalRecord: async () => ({ success: true, ...answer }),
      isSessionKept: () => isSessionKept,
      startTimer,
    },
    user,
  );
  center.setForm("background", { dialect: "四川话" });
  await center.saveMedicalBackground();
  expect(center.getState()).toMatchObject({ ...shown, medicalRecords: [SAVED], isBusy: false });
  expect(center.getState().forms.background).toEqual(EMPTY_BACKGROUND);

  const [endMessage, delay] = startTimer.mock.calls[0]!;
  expect(delay).toBe(5000);
  endMessage();
  const { success, warning } = center.getState();
  // Once the time is up both messages are empty, except that a warning which asks for a new
  // sign-in stays, as there is something to do about it. The first row has no needsSignIn at all,
  // hence the "in".
  expect(success + warning).toBe("needsSignIn" in shown && shown.needsSignIn ? shown.warning : "");
});

test.each([
  {
    otherInfo: "我不想活了",
    shown: "如果您心里很难受，请告诉一位您信任的人，或者拨打120（香港：999）。",
  },
  { otherInfo: "喜欢下棋", shown: "" },
])("after saving $otherInfo the page says: $shown", async ({ otherInfo, shown }) => {
  const saveMedicalRecord = async () => ({ success: true, cloudSaved: true });
  const { center } = openCenter({ saveMedicalRecord, startTimer: vi.fn() }, MEI);
  // Two fields are filled, and the words that count are in the second: every text of the form is
  // looked at, not just the first.
  center.setForm("background", { pastHistory: "脑梗死", otherInfo });
  // This resolves before the notice is decided, because the save doesn't wait for the texts to be
  // looked through.
  await center.saveMedicalBackground();
  // The first time it takes a busy machine a moment to load them.
  await vi.waitFor(() => expect(center.getState().careNotice).toBe(shown), 30_000);
});

test("what is typed while a background is being saved stays in the form", async () => {
  const saving = later<{ success: boolean; cloudSaved: boolean }>();
  const { center } = openCenter({ saveMedicalRecord: () => saving.promise, startTimer: vi.fn() }, MEI);
  center.setForm("background", { dialect: "四川话", education: "初中" });
  const saved = center.saveMedicalBackground();
  // Typed while the save is still open. Afterwards only what is unchanged since then is emptied:
  // the dialect goes, "初中毕业" stays because "初中" was saved, and the new remark stays as well.
  center.setForm("background", { education: "初中毕业", otherInfo: "喜欢下棋" });
  saving.settle({ success: true, cloudSaved: true });
  await saved;
  const left = { ...EMPTY_BACKGROUND, education: "初中毕业", otherInfo: "喜欢下棋" };
  expect(center.getState().forms.background).toEqual(left);
});

test("whoever comes back while a background is being saved can't save it a second time", async () => {
  const saving = later<{ success: boolean; cloudSaved: boolean }>();
  const saveMedicalRecord = vi.fn(() => saving.promise);
  // All centers opened in this test share this one drafts object, through which a page opened
  // later finds what was typed in an earlier one.
  const given = { saveMedicalRecord, startTimer: vi.fn(), drafts: {} };
  const { center } = openCenter(given, MEI);
  center.setForm("background", { dialect: "四川话" });
  const saved = center.saveMedicalBackground();
  // The save first waits for startOver, so the test waits until the service is really called; from
  // then on the page knows which texts are on their way.
  await vi.waitFor(() => expect(saveMedicalRecord).toHaveBeenCalledOnce());
  center.setForm("background", { otherInfo: "喜欢下棋" });
  const left = { ...EMPTY_BACKGROUND, otherInfo: "喜欢下棋" };
  // Opened while the save is still running. It must offer only the new remark: with the dialect
  // still in the form, the same background could be saved again.
  const next = openCenter(given, MEI).center;
  expect(next.getState().forms.background).toEqual(left);
  saving.settle({ success: true, cloudSaved: true });
  await saved;
  expect(openCenter(given, MEI).center.getState().forms.background).toEqual(left);
});

// The empty form is refused before the service is called, the filled one by the service's answer.
// The form is emptied only after a success, so the dialect is still there for another try.
test("an empty form and a refused one are not saved, and nothing typed is lost", async () => {
  const saveMedicalRecord = vi.fn().mockResolvedValue({ success: false, cloudSaved: false });
  const { center } = openCenter({ saveMedicalRecord }, MEI);
  await center.saveMedicalBackground();
  expect(saveMedicalRecord).not.toHaveBeenCalled();
  center.setForm("background", { dialect: "四川话" });
  await center.saveMedicalBackground();
  expect(center.getState()).toMatchObject({ error: "保存失败", success: "", warning: "" });
  expect(center.getState().forms.background.dialect).toBe("四川话");
});

const NO_RECORDS: LearnerRecords = { history: [], backgroundRecords: [], assessmentRecords: [] };
/**
 * Has to be a UUID, or the backend wouldn't be asked for this learner's records at all.
 */
const LEARNER = "7c9e6679-7425-40de-944b-e07fc1f90ae7";

test("a family member sees the learner's records, and what only this device has", async () => {
  const kept = { ...SAVED, id: "local-background-1" };
  // The device holds two records, but SAVED has an id from the backend. After the failed read only
  // the local one can be shown; after the good one SAVED comes from the backend's list, and so
  // appears once.
  const daughter = { ...MEI, id: "daughter", role: "family" as const, medicalRecords: [kept, SAVED] };
  const stored = { history: [], backgroundRecords: [SAVED], assessmentRecords: [ASSESSMENT] };
  const readLearnerRecords = vi
    .fn()
    .mockRejectedValueOnce(new Error("Failed to fetch"))
    .mockResolvedValue(stored);
  const { center } = openCenter({ getFamilyPatientId: async () => LEARNER, readLearnerRecords }, daughter);
  await center.open();
  expect(center.getState()).toMatchObject({ medicalRecords: [kept], areRecordsUnread: true });
  await center.loadPersonalRecords();
  expect(readLearnerRecords).toHaveBeenLastCalledWith(LEARNER, 0);
  expect(center.getState()).toMatchObject({
    medicalRecords: [kept, SAVED],
    assessmentRecords: [ASSESSMENT],
    areRecordsUnread: false,
  });
});

test.each([
  {
    name: "is removed",
    // The backend says that there is no learner, and this beats the one the device remembers. That
    // memory is used only when the question itself fails.
    link: async () => null,
    remembered: LEARNER,
    told: { hasNoLearner: true, areRecordsUnread: false },
  },
  {
    name: "can't be read",
    // No learner is remembered in this row, so nobody can tell whose records to read: they count
    // as unread, which isn't the same as having no learner.
    link: () => Promise.reject(new Error("Failed to fetch")),
    told: { hasNoLearner: false, areRecordsUnread: true },
  },
])("a family member whose link to the learner $name is told so", async ({ link, remembered, told }) => {
  const son = { ...MEI, id: "son", role: "family" as const };
  const { center } = openCenter({ getFamilyPatientId: link }, { ...son, relatedPatientId: remembered });
  await center.open();
  expect(center.getState()).toMatchObject(told);
});

test("a background that is sent while the others are read isn't shown twice", async () => {
  // The local copy carries the id of the row it became, "row-1". As that row is in the backend's
  // list, the copy is left out.
  const unsent = { ...SAVED, id: "local-background-1", rowId: SAVED.id };
  const readLearnerRecords = async () => ({ ...NO_RECORDS, backgroundRecords: [SAVED] });
  const { center } = openCenter({ readLearnerRecords }, { ...CLOUD_MEI, medicalRecords: [unsent] });
  await center.open();
  expect(center.getState().medicalRecords).toEqual([SAVED]);
});

test("a background that only this device has stays in the list when the others are asked for again", async () => {
  const unsent = { ...SAVED, id: "local-background-1" };
  let current = CLOUD_MEI;
  const { center } = openCenter(
    {
      getCurrentUser: () => current,
      readLearnerRecords: () => Promise.reject(new Error("Failed to fetch")),
      saveMedicalRecord: async () => {
        // The save changes the application's user, not the page's older copy. Loading again must
        // therefore start from getCurrentUser, or the unsent background would be missing once the
        // backend can't be read.
        current = { ...CLOUD_MEI, medicalRecords: [unsent] };
        return { success: true, cloudSaved: false, error: LOCAL };
      },
      startTimer: vi.fn(),
    },
    CLOUD_MEI,
  );
  center.setForm("background", { dialect: "四川话" });
  await center.saveMedicalBackground();
  await center.loadPersonalRecords();
  expect(center.getState().medicalRecords).toEqual([unsent]);
});

test("a background that is saved while the older ones are still read stays in the list", async () => {
  const slow = later<LearnerRecords>();
  // The first read hangs until it is settled below; later ones answer at once and include the
  // saved background.
  const readLearnerRecords = vi.fn().mockReturnValueOnce(slow.promise);
  readLearnerRecords.mockResolvedValue({ ...NO_RECORDS, backgroundRecords: [SAVED] });
  const { center } = openCenter(
    {
      getCurrentUser: () => ({ ...CLOUD_MEI, medicalRecords: [SAVED] }),
      readLearnerRecords,
      saveMedicalRecord: async () => ({ success: true, cloudSaved: true }),
      startTimer: vi.fn(),
    },
    CLOUD_MEI,
  );
  const opening = center.open();
  center.setForm("background", { dialect: "四川话" });
  await center.saveMedicalBackground();
  // The old answer is empty and comes after the save has raised the count of changes. It is thrown
  // away and the records are read once more; taken as it is, it would wipe the new background off
  // the list.
  slow.settle(NO_RECORDS);
  await opening;
  expect(center.getState().medicalRecords).toEqual([SAVED]);
});

test("a record leaves the list only once it is deleted", async () => {
  // Refused the first time, done the second. The list may change only after a true answer, and the
  // second try also clears the error of the first.
  const deleteAssessmentRecord = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  const { center } = openCenter({ deleteAssessmentRecord }, { ...MEI, assessmentRecords: [ASSESSMENT] });
  await center.open();
  await center.deleteRecord("assessmentRecords", ASSESSMENT.id);
  expect(center.getState()).toMatchObject({
    assessmentRecords: [ASSESSMENT],
    error: expect.stringMatching("没有删除成功"),
  });
  await center.deleteRecord("assessmentRecords", ASSESSMENT.id);
  expect(center.getState()).toMatchObject({ assessmentRecords: [], error: "" });
});

test("an assessment opens as a report, from the record or from the results kept elsewhere", async () => {
  // An array of subtest scores is all that makes something a report here, and an empty one will
  // do.
  const result = { assessmentId: "a1", subtestScores: [] };
  const { center } = openWithAi({ getAssessmentResults: async () => [result] });
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentId: "a1" });
  expect(center.getState().report).toBe(result);
  center.set({ report: null });
  // No kept result has this id, so the search ends with undefined, which isn't a report: a message
  // comes up and the report stays null.
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentId: "a2" });
  expect(center.getState()).toMatchObject({ report: null, error: "暂时打不开这份报告，请稍后再试。" });
  // This record carries its own data, which is used without searching the kept results.
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentData: { subtestScores: [], total: 5 } });
  expect(center.getState()).toMatchObject({ report: { total: 5 }, error: "" });
});
