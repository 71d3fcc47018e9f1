/*
 * Tests how the center turns photos, documents and typed text into a background form or a saved
 * assessment. `openWithAi` takes the AI functions first and the other dependencies second; a test
 * then calls the center's methods and compares `getState()`. Three concerns run through the file:
 * a failed reading loses nothing that was handed in, typed words win over read ones, and work in
 * progress belongs to one user. Passing the same `drafts` object to two centers imitates leaving
 * the page and coming back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { EMPTY_BACKGROUND } from "./backgroundFields";
import { ASSESSMENT, later, MEI, openCenter, openWithAi } from "./center.fixture";

// `void` matters: Vitest calls a function returned from `beforeEach` as a cleanup, and a spy is a
// function.
beforeEach(() => void vi.spyOn(console, "error").mockImplementation(() => {}));

/**
 * One shared object, so that tests can check by identity that the very same file is still there
 * after a failure.
 */
const PHOTO = new File(["…"], "photo.jpg", { type: "image/jpeg" });

// Three replies that arrive without an error but hold nothing usable. Treating them as success
// would clear the photo for no gain.
test.each([
  ["no JSON", {}],
  ["thirteen empty fields", EMPTY_BACKGROUND],
  ["blanks and nulls", { education: " ", dialect: null }],
])("a practice background read as %s is a failure: form and photo stay", async (_, reply) => {
  const { center } = openWithAi({ extractMedicalRecord: async () => reply as never });
  // Typed before the reading, so the test can tell an untouched form from an emptied one.
  center.setForm("background", { dialect: "四川话" });
  await center.recognizeBackgroundFile(PHOTO);
  const { success, error, forms, uploads } = center.getState();
  expect({ success, error }).toEqual({ success: "", error: "图片识别失败，请检查网络连接或图片格式。" });
  expect(forms.background).toEqual({ ...EMPTY_BACKGROUND, dialect: "四川话" });
  expect(uploads.BACKGROUND).toMatchObject({ file: PHOTO, isReading: false });
});

// An empty text, blanks, and two sentences that say in words that nothing was found. The sentences
// are ordinary non-empty strings, so a check for emptiness alone would file them as results.
test.each(["", " \n", "无法提取评估内容", "无法识别练习表现内容"])(
  "an assessment summed up as %j is a failure: nothing is saved",
  async (summary) => {
    const saveAssessmentRecord = vi.fn();
    // Both functions give the same summary because the photo and the typed text go through
    // different ones.
    const { center } = openWithAi(
      { extractAssessmentInfo: async () => summary, extractAssessmentInfoFromText: async () => summary },
      { saveAssessmentRecord },
    );
    await center.recognizeAssessmentFile(PHOTO);
    expect(center.getState()).toMatchObject({ success: "", error: "识别失败，请重试。" });
    expect(center.getState().uploads.ASSESSMENT.file).toBe(PHOTO);

    // Second half: the same summary for typed text. The message differs, but the text stays in its
    // field just as the photo did.
    center.setUpload("ASSESSMENT", { text: "命名 8/10" });
    await center.submitAssessmentText();
    expect(center.getState()).toMatchObject({ success: "", error: "处理失败" });
    expect(center.getState().uploads.ASSESSMENT.text).toBe("命名 8/10");
    expect(saveAssessmentRecord).not.toHaveBeenCalled();
  },
);

test("where nobody reads texts, a typed assessment is kept as it stands", async () => {
  const saveAssessmentRecord = vi.fn(async () => ASSESSMENT);
  const { center } = openWithAi(
    { knowServices: async () => ({ speech: "none", scores: false, texts: false }) },
    { saveAssessmentRecord },
  );
  center.setUpload("ASSESSMENT", { text: "命名 8/10\n复述 5/10 " });
  await center.submitAssessmentText();
  // Only the blank at the end is cut off; the line break between the two results stays.
  expect(saveAssessmentRecord).toHaveBeenCalledWith({ content: "命名 8/10\n复述 5/10" });
  expect(center.getState()).toMatchObject({ error: "", uploads: { ASSESSMENT: { text: "" } } });
});

test("a document fills what is empty, or what another one has filled; what was typed stays", async () => {
  const read = { education: "初中", dialect: "", practiceFocus: "命名", otherInfo: "喜欢下棋" };
  // Copies `read` at the time of the call, so that changing it below changes what the second
  // reading finds.
  const { center } = openWithAi({ extractMedicalRecordFromText: async () => ({ ...read }) });
  center.setForm("background", { dialect: "四川话", pastHistory: "高血压" });
  // Hands in the text again each time, since a successful reading empties the field.
  const readText = async () => {
    center.setUpload("BACKGROUND", { text: "初中毕业，喜欢下棋，想多练命名。" });
    await center.recognizeBackgroundText();
    const { success, forms, uploads } = center.getState();
    expect({ success, text: uploads.BACKGROUND.text }).toEqual({ success: "识别成功！", text: "" });
    return forms.background;
  };
  const typed = { ...EMPTY_BACKGROUND, dialect: "四川话", pastHistory: "高血压" };
  // The practice focus that was read ends up here, under a heading of its own, behind the other
  // information.
  const otherInfo = "喜欢下棋\n练习方向：命名";
  expect(await readText()).toEqual({ ...typed, education: "初中", otherInfo });

  // The second document differs in three fields. `education` came from the first one and is
  // replaced, 初中 by 高中. `dialect` was typed, so 四川话 stays against 上海话. `otherInfo` was edited
  // after it had been filled in, so it stays as edited.
  Object.assign(read, { education: "高中", dialect: "上海话", otherInfo: "喜欢唱歌" });
  center.setForm("background", { otherInfo: `${otherInfo}，也喜欢唱歌` });
  expect(await readText()).toEqual({ ...typed, education: "高中", otherInfo: `${otherInfo}，也喜欢唱歌` });
});

// The trap is an equal value: a document fills in 初中, the form is saved and emptied, and then
// somebody types 初中. If the center still remembered its earlier filling, it would take the typed
// word for its own and replace it with 高中.
test("what is typed after a save stays, though a document had filled in the same before", async () => {
  const read = { education: "初中" };
  const { center } = openWithAi(
    { extractMedicalRecord: async () => ({ ...read }), speaksOfDespair: () => false },
    { saveMedicalRecord: async () => ({ success: true, cloudSaved: true }) },
  );
  await center.recognizeBackgroundFile(PHOTO);
  await center.saveMedicalBackground();
  expect(center.getState().forms.background).toEqual(EMPTY_BACKGROUND);
  center.setForm("background", { education: "初中" });
  read.education = "高中";
  await center.recognizeBackgroundFile(PHOTO);
  expect(center.getState().forms.background.education).toBe("初中");
});

// The Word file comes without a MIME type, so its name has to be enough. A null stands for a
// format that is refused.
test.each([
  ["报告.docx", "", "Word文档解析并识别成功！"],
  ["报告.pdf", "application/pdf", "PDF文件识别成功！"],
  ["报告.png", "image/png", "图片识别成功！"],
  ["报告.txt", "text/plain", null],
])("%s: %s", async (name, type, success) => {
  const found = async () => ({ education: "初中" });
  const { center } = openWithAi({ extractMedicalRecordFromText: found, extractMedicalRecord: found });
  // An old success message is set first, to show that a refused file clears it.
  center.set({ success: "储存成功！" });
  await center.recognizeBackgroundFile(new File(["…"], name, { type }));
  const unsupported = "不支持的文件格式。请上传图片、PDF或Word(.docx)文档。";
  expect(center.getState()).toMatchObject(
    success ? { success, error: "" } : { success: "", error: unsupported },
  );
  // Holds for the refused file too: it isn't kept, as trying it again would change nothing.
  expect(center.getState().uploads.BACKGROUND.file).toBeNull();
});

const OFFLINE = "连不上网络。请检查网络后再试。";

// `unread` fails while the file is opened, `reply` while its pages are understood. A failed fetch
// gives the same offline message at both stages; other failures get the message of their stage.
test.each([
  { name: "changed since it was chosen", unread: new Error("NotReadableError"), error: "PDF文件读取失败" },
  { name: "not understood", reply: async () => ({}), error: "PDF文件识别失败，请检查文件内容。" },
  { name: "opened without a connection", unread: new TypeError("Failed to fetch"), error: OFFLINE },
  {
    name: "sent without a connection",
    reply: () => Promise.reject(new TypeError("Failed to fetch")),
    error: OFFLINE,
  },
])("a PDF that is $name: $error", async ({ unread, reply, error }) => {
  const readDocument = async () => {
    if (unread) throw unread;
    return { parts: [{ data: "AAAA", mimeType: "image/jpeg" }] };
  };
  const { center } = openWithAi({ extractMedicalRecord: reply }, { readDocument });
  await center.recognizeBackgroundFile(new File(["…"], "报告.pdf", { type: "application/pdf" }));
  expect(center.getState().error).toBe(error);
});

// Both centers wait for the same reading, and the second one starts with the file it finds in the
// shared drafts. When the answer comes, it must be saved once, and the center now open must show
// the record.
test("an assessment that is still read when its owner leaves and comes back is not filed twice", async () => {
  const drafts = {};
  const reading = later<string>();
  const saveAssessmentRecord = vi.fn(async () => ASSESSMENT);
  const ai = { extractAssessmentInfo: () => reading.promise };
  const first = openWithAi(ai, { saveAssessmentRecord, drafts }).center;
  const done = first.recognizeAssessmentFile(PHOTO);
  const second = openWithAi(ai, { saveAssessmentRecord, drafts }).center;
  // The file must already be in the new center's state, carried over by `drafts`.
  const again = second.recognizeAssessmentFile(second.getState().uploads.ASSESSMENT.file!);
  reading.settle("命名较好");
  await Promise.all([done, again]);
  expect(saveAssessmentRecord).toHaveBeenCalledOnce();
  expect(second.getState().assessmentRecords).toEqual([ASSESSMENT]);
});

// The user changes between two pages. The answer for the first page must not be saved under either
// name, and the second page must not be sent.
test("a document that is read while somebody else signs in reaches neither of them", async () => {
  const reading = later<string>();
  const saveAssessmentRecord = vi.fn();
  const extractAssessmentInfo = vi.fn(() => reading.promise);
  const page = { data: "AAAA", mimeType: "image/jpeg" };
  // Read through `getCurrentUser` at each call, so assigning it later imitates another sign-in
  // during the reading.
  let current = MEI;
  const { center } = openWithAi(
    { extractAssessmentInfo },
    {
      saveAssessmentRecord,
      getCurrentUser: () => current,
      readDocument: async () => ({ parts: [page, page] }),
    },
  );
  const done = center.recognizeAssessmentFile(PHOTO);
  // Waits until the first page is on its way; a change before that would test a different moment.
  await vi.waitFor(() => expect(extractAssessmentInfo).toHaveBeenCalled());
  current = { ...MEI, id: "lan" };
  reading.settle("命名较好");
  await done;
  expect(extractAssessmentInfo).toHaveBeenCalledOnce();
  expect(saveAssessmentRecord).not.toHaveBeenCalled();
  expect(center.getState()).toMatchObject({ success: "", error: "" });
});

// The empty reply makes the reading fail, which keeps the photo. Form and file can then both be
// looked for in the second center, while a user with another id finds neither words in the same
// drafts.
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

test("what was typed when the application signs the user out is there again after the sign-in", () => {
  // Nobody is signed in any more when the center hears of it, so the owner of the typed words
  // can't be asked for at that point.
  const { center } = openCenter({ getCurrentUser: () => null }, MEI);
  center.set({ user: MEI, isEditingProfile: true });
  center.setForm("background", { dialect: "四川话" });
  center.setForm("profile", { name: "林美" });
  center.followSignOut();
  // Searches the whole state as text, so that leftovers in any field would show and not just those
  // in the forms.
  expect(JSON.stringify(center.getState())).not.toMatch(/四川话|林美/);
  // Somebody else comes first, to show that the words are kept for their owner and not given to
  // whoever signs in next.
  center.set({ user: { ...MEI, id: "lan" } });
  expect(center.getState().forms.background.dialect).toBe("");
  center.set({ user: MEI });
  expect(center.getState().forms).toMatchObject({
    background: { dialect: "四川话" },
    profile: { name: "林美" },
  });
});

// The reading succeeds, so the hint about the unread end comes as a warning beside the success
// message.
test("whoever hands in a very long text is told that its end wasn't read", async () => {
  const { center } = openWithAi({ extractMedicalRecordFromText: async () => ({ education: "初中" }) });
  center.setUpload("BACKGROUND", { text: "练".repeat(20_001) });
  await center.recognizeBackgroundText();
  expect(center.getState()).toMatchObject({
    success: "识别成功！",
    warning: "这份材料很长，只读了前面的部分。后面的内容请您自己补上。",
  });
});

/**
 * One page of text and two pictures, cut short. The next two tests share it, so text and pictures
 * are sent to different functions within one document.
 */
const PAGES = {
  parts: [{ text: "初中毕业，命名 8/10" }, ...["B", "C"].map((data) => ({ data, mimeType: "image/jpeg" }))],
  isCut: true,
};
const CUT = "这份材料很长，只读了前面的部分。后面的内容请您自己补上。";

// Text gives the education, and both pictures add to it. The dialect is the same on B and C and
// appears once; the differing histories are joined to 高血压；糖尿病.
test("what the pages of a PDF say is put together, each thing once", async () => {
  const pictures = {
    B: { dialect: "四川话", pastHistory: "高血压" },
    C: { dialect: "四川话", pastHistory: "糖尿病" },
  };
  const { center } = openWithAi(
    {
      extractMedicalRecordFromPdf: async () => ({ education: "初中" }),
      extractMedicalRecord: async (data) => pictures[data as keyof typeof pictures],
    },
    { readDocument: async () => PAGES },
  );
  await center.recognizeBackgroundFile(new File(["…"], "报告.pdf", { type: "application/pdf" }));
  const { forms, success, warning } = center.getState();
  const found = { education: "初中", dialect: "四川话", pastHistory: "高血压；糖尿病" };
  expect(forms.background).toEqual({ ...EMPTY_BACKGROUND, ...found });
  expect({ success, warning }).toEqual({ success: "PDF文件识别成功！", warning: CUT });
});

test("pages without results are left out of what an assessment says", async () => {
  const saveAssessmentRecord = vi.fn(async () => ASSESSMENT);
  const { center } = openWithAi(
    {
      extractAssessmentInfoFromText: async () => "命名 8/10",
      // Page B answers with a sentence for "nothing found". It must not reach the record, which
      // joins the other two results with a line break.
      extractAssessmentInfo: async (data) => (data === "B" ? "无法识别练习表现内容" : "复述 5/10"),
    },
    { readDocument: async () => PAGES, saveAssessmentRecord },
  );
  await center.recognizeAssessmentFile(new File(["…"], "报告.pdf", { type: "application/pdf" }));
  expect(saveAssessmentRecord).toHaveBeenCalledWith({ content: "命名 8/10\n复述 5/10" });
});
