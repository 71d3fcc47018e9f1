import { beforeEach, expect, test, vi } from "vitest";
import type { AssessmentRecord, LearnerRecords, MedicalRecord, UserProfile } from "@/core";
import { EMPTY_BACKGROUND } from "./backgroundFields";
import { later, MEI, openCenter } from "./center.fixture";
import type { CenterServices } from "./centerDeps";

type DocumentAi = Awaited<ReturnType<CenterServices["loadDocumentAi"]>>;

const CLOUD_MEI: UserProfile = { ...MEI, id: "0f8fad5b-d9cb-469f-a165-70867728950e" };

beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));

/** A page whose AI reads what the test gives it. */
function openWithAi(ai: Partial<DocumentAi>, given: Partial<CenterServices> = {}, user = MEI) {
  return openCenter(
    {
      loadDocumentAi: async () => ai as DocumentAi,
      readDocument: async () => ({ data: "AAAA", mimeType: "image/jpeg" }),
      startTimer: vi.fn(),
      ...given,
    },
    user,
  );
}

const PHOTO = new File(["…"], "photo.jpg", { type: "image/jpeg" });

test.each([
  ["no JSON", {}],
  ["thirteen empty fields", EMPTY_BACKGROUND],
  ["blanks and nulls", { education: " ", dialect: null }],
])("a practice background read as %s is a failure: form and photo stay", async (_, reply) => {
  const { center } = openWithAi({ extractMedicalRecord: async () => reply as never });
  center.setForm("background", { dialect: "四川话" });
  await center.recognizeBackgroundFile(PHOTO);
  const { success, error, forms, uploads } = center.getState();
  expect({ success, error }).toEqual({ success: "", error: "图片识别失败，请检查网络连接或图片格式。" });
  expect(forms.background).toEqual({ ...EMPTY_BACKGROUND, dialect: "四川话" });
  expect(uploads.BACKGROUND).toMatchObject({ file: PHOTO, isReading: false });
});

test.each(["", " \n", "无法提取评估内容", "无法识别练习表现内容"])(
  "an assessment summed up as %j is a failure: nothing is saved",
  async (summary) => {
    const saveAssessmentRecord = vi.fn();
    const { center } = openWithAi(
      { extractAssessmentInfo: async () => summary, extractAssessmentInfoFromText: async () => summary },
      { saveAssessmentRecord },
    );
    await center.recognizeAssessmentFile(PHOTO);
    expect(center.getState()).toMatchObject({ success: "", error: "识别失败，请重试。" });
    expect(center.getState().uploads.ASSESSMENT.file).toBe(PHOTO);

    center.setUpload("ASSESSMENT", { text: "命名 8/10" });
    await center.submitAssessmentText();
    expect(center.getState()).toMatchObject({ success: "", error: "处理失败" });
    expect(center.getState().uploads.ASSESSMENT.text).toBe("命名 8/10");
    expect(saveAssessmentRecord).not.toHaveBeenCalled();
  },
);

test("a document fills the fields that it speaks of, and leaves the others as typed", async () => {
  const { center } = openWithAi({
    extractMedicalRecordFromText: async () => ({
      education: "初中",
      dialect: "",
      practiceFocus: "命名",
      otherInfo: "喜欢下棋",
    }),
  });
  center.setForm("background", { dialect: "四川话", education: "小学" });
  center.setUpload("BACKGROUND", { text: "初中毕业，喜欢下棋，想多练命名。" });
  await center.recognizeBackgroundText();
  const { success, forms, uploads } = center.getState();
  expect(forms.background).toEqual({
    ...EMPTY_BACKGROUND,
    dialect: "四川话",
    education: "初中",
    otherInfo: "喜欢下棋\n练习方向：命名",
  });
  expect({ success, text: uploads.BACKGROUND.text }).toEqual({ success: "识别成功！", text: "" });
});

test.each([
  ["报告.docx", "", "Word文档解析并识别成功！"],
  ["报告.pdf", "application/pdf", "PDF文件识别成功！"],
  ["报告.png", "image/png", "图片识别成功！"],
  ["报告.txt", "text/plain", null],
])("%s: %s", async (name, type, success) => {
  const found = async () => ({ education: "初中" });
  const { center } = openWithAi({ extractMedicalRecordFromText: found, extractMedicalRecord: found });
  center.set({ success: "储存成功！" });
  await center.recognizeBackgroundFile(new File(["…"], name, { type }));
  const unsupported = "不支持的文件格式。请上传图片、PDF或Word(.docx)文档。";
  expect(center.getState()).toMatchObject(
    success ? { success, error: "" } : { success: "", error: unsupported },
  );
  expect(center.getState().uploads.BACKGROUND.file).toBeNull();
});

const OFFLINE = "连不上网络。请检查网络后再试。";

test.each([
  { name: "changed since it was chosen", unread: new Error("NotReadableError"), error: "PDF文件读取失败" },
  { name: "not understood", reply: async () => ({}), error: "PDF文件识别失败，请检查文件内容。" },
  {
    name: "sent without a connection",
    reply: () => Promise.reject(new TypeError("Failed to fetch")),
    error: OFFLINE,
  },
])("a PDF that is $name: $error", async ({ unread, reply, error }) => {
  const readDocument = async () => {
    if (unread) throw unread;
    return { data: "AAAA", mimeType: "application/pdf" };
  };
  const { center } = openWithAi({ extractMedicalRecord: reply }, { readDocument });
  await center.recognizeBackgroundFile(new File(["…"], "报告.pdf", { type: "application/pdf" }));
  expect(center.getState().error).toBe(error);
});

test("an assessment that is still read when its owner leaves and comes back is not filed twice", async () => {
  const drafts = {};
  const reading = later<string>();
  const saveAssessmentRecord = vi.fn(async () => ASSESSMENT);
  const ai = { extractAssessmentInfo: () => reading.promise };
  const first = openWithAi(ai, { saveAssessmentRecord, drafts }).center;
  const done = first.recognizeAssessmentFile(PHOTO);
  const second = openWithAi(ai, { saveAssessmentRecord, drafts }).center;
  const again = second.recognizeAssessmentFile(second.getState().uploads.ASSESSMENT.file!);
  reading.settle("命名较好");
  await Promise.all([done, again]);
  expect(saveAssessmentRecord).toHaveBeenCalledOnce();
  expect(second.getState().assessmentRecords).toEqual([ASSESSMENT]);
});

test("a document that is read while somebody else signs in reaches neither of them", async () => {
  const reading = later<string>();
  const saveAssessmentRecord = vi.fn();
  let current = MEI;
  const { center } = openWithAi(
    { extractAssessmentInfo: () => reading.promise },
    { saveAssessmentRecord, getCurrentUser: () => current },
  );
  const done = center.recognizeAssessmentFile(PHOTO);
  current = { ...MEI, id: "lan" };
  reading.settle("命名较好");
  await done;
  expect(saveAssessmentRecord).not.toHaveBeenCalled();
  expect(center.getState()).toMatchObject({ success: "", error: "" });
});

test("a form left for another page is there again, for its owner alone", async () => {
  const drafts = {};
  const first = openWithAi({ extractMedicalRecord: async () => ({}) }, { drafts }).center;
  first.setForm("background", { dialect: "四川话" });
  await first.recognizeBackgroundFile(PHOTO);
  const second = openCenter({ drafts }, MEI).center;
  expect(second.getState().forms.background.dialect).toBe("四川话");
  expect(second.getState().uploads.BACKGROUND.file).toBe(PHOTO);
  const other = openCenter({ drafts }, { ...MEI, id: "lan" }).center;
  expect(other.getState().forms.background.dialect).toBe("");
});

test("somebody else who signs in elsewhere doesn't find the first account's data here", () => {
  let current = MEI;
  const { center } = openCenter({ getCurrentUser: () => current }, MEI);
  center.setForm("background", { dialect: "四川话" });
  current = { ...MEI, id: "lan", name: "陈兰" };
  center.followSignOut();
  expect(center.getState().user?.name).toBe("陈兰");
  expect(center.getState().forms.background.dialect).toBe("");
});

const SAVED: MedicalRecord = { ...EMPTY_BACKGROUND, id: "row-1", dialect: "四川话" };
const LOCAL = "未配置云端数据库或使用本地账户";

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
  const { user = CLOUD_MEI, isSessionKept = true, answer, shown } = saving;
  const startTimer = vi.fn();
  const { center } = openCenter(
    {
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
  expect(success + warning).toBe("needsSignIn" in shown && shown.needsSignIn ? shown.warning : "");
});

test("what is typed while a background is being saved stays in the form", async () => {
  const saving = later<{ success: boolean; cloudSaved: boolean }>();
  const { center } = openCenter({ saveMedicalRecord: () => saving.promise, startTimer: vi.fn() }, MEI);
  center.setForm("background", { dialect: "四川话", education: "初中" });
  const saved = center.saveMedicalBackground();
  center.setForm("background", { education: "初中毕业", otherInfo: "喜欢下棋" });
  saving.settle({ success: true, cloudSaved: true });
  await saved;
  const left = { ...EMPTY_BACKGROUND, education: "初中毕业", otherInfo: "喜欢下棋" };
  expect(center.getState().forms.background).toEqual(left);
});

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

const ASSESSMENT: AssessmentRecord = {
  id: "row-2",
  date: "2027-03-01T08:00:00.000Z",
  content: "命名较好",
  images: [],
};

const NO_RECORDS: LearnerRecords = { history: [], backgroundRecords: [], assessmentRecords: [] };
const LEARNER = "7c9e6679-7425-40de-944b-e07fc1f90ae7";

test("a family member sees the learner's records, and what only this device has", async () => {
  const kept = { ...SAVED, id: "local-background-1" };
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

test("a background that is saved while the older ones are still read stays in the list", async () => {
  const slow = later<LearnerRecords>();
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
  slow.settle(NO_RECORDS);
  await opening;
  expect(center.getState().medicalRecords).toEqual([SAVED]);
});

test("a record leaves the list only once it is deleted", async () => {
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
  const result = { assessmentId: "a1", subtestScores: [] };
  const { center } = openWithAi({ getAssessmentResults: async () => [result] });
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentId: "a1" });
  expect(center.getState().report).toBe(result);
  center.set({ report: null });
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentId: "a2" });
  expect(center.getState()).toMatchObject({ report: null, error: "暂时打不开这份报告，请稍后再试。" });
  await center.openAssessmentReport({ ...ASSESSMENT, assessmentData: { subtestScores: [], total: 5 } });
  expect(center.getState()).toMatchObject({ report: { total: 5 }, error: "" });
});
