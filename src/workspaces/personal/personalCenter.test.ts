/*
 * Drives the personal center without a screen: a test opens one through openCenter with faked
 * services, fills its forms with setForm, awaits an action and reads the outcome from getState.
 * Where the order of events matters, a promise from later is settled by hand, so that typing or
 * signing out can happen while an answer is on its way. Timers are faked too: startTimer records
 * the callback and the test runs it. The last table checks the photo size calculation on its own.
 */
import { expect, test, vi } from "vitest";
import type { TrainingHistoryRecord, UserProfile } from "@/core";
import { later, MEI, openCenter } from "./center.fixture";
import { fitPhoto } from "./photo";

// Five characters are one below the minimum of six that the message names. The refusal has to come
// before registerUser is called, and it marks the field instead of emptying the form.
test("a short password never leaves the device, and what was typed stays", async () => {
  const loginUser = vi.fn();
  const { center } = openCenter({ loginUser });
  center.setForm("account", { username: "mei", password: "12345" });
  await center.submitPersonalLogin();
  expect(center.getState()).toMatchObject({
    error: "密码至少需要6位字符",
    faultyField: "password",
    isBusy: false,
  });
  expect(center.getState().forms.account).toMatchObject({ username: "mei", password: "12345" });
  expect(loginUser).not.toHaveBeenCalled();
});

// Two ways of failing in turn: a form refused for what is missing, then a service that rejects.
// The second shows that the rejection's own text follows the prefix, and that isBusy is false
// again, without which the button would stay blocked.
test("a service that breaks off leaves a message and a button that works again", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const submitPasswordResetRequest = vi.fn().mockRejectedValue(new Error("gone"));
  const { center } = openCenter({ submitPasswordResetRequest });
  center.setForm("reset", { username: " " });
  await center.submitForgotPassword();
  expect(center.getState().error).toBe("请输入用户名和账号安全码");
  center.setForm("reset", { username: "mei", idNumber: "Code12345" });
  await center.submitForgotPassword();
  expect(center.getState()).toMatchObject({ error: "提交失败: gone", isBusy: false });
});

test("a history that the backend keeps stays on the page", async () => {
  // The service resolves to false here and doesn't reject. clearRecords must look at that answer
  // before it sets an empty history, or records that the backend still has would vanish from the
  // page.
  const { center } = openCenter({ clearHistory: async () => false }, MEI);
  // One field stands for a whole record, hence the cast: the list is only compared, its records
  // are not read.
  const history = [{ module: "图片命名" }] as unknown as TrainingHistoryRecord[];
  center.set({ history });
  await center.clearRecords();
  expect(center.getState()).toMatchObject({
    history,
    error: "没有删除成功，记录还在。请检查网络后再试。",
    isBusy: false,
  });
});

test("a sign-up counts even when its consents can't be recorded", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  // The role decides the ending of the message: a family account gets "（家属）" after the usual
  // confirmation.
  const registerUser = vi.fn().mockResolvedValue({ success: true, user: { ...MEI, role: "family" } });
  const recordLegalConsents = vi.fn().mockRejectedValue(new Error("Failed to fetch"));
  const { center, services } = openCenter({ registerUser, recordLegalConsents });
  const password = "secret1";
  center.setForm("account", { ...filledForm(), password, passwordAgain: password, familyCode: "FC1" });
  center.set({
    consents: { serviceAgreementAccepted: true, privacyPolicyAccepted: true, sensitiveInfoAccepted: true },
  });
  await center.submitPersonalRegistration();
  const { user, success, forms, consents } = center.getState();
  // The first argument, the account's data, is skipped. No guide number was typed, so the option
  // is there but undefined.
  expect(registerUser.mock.calls[0]!.slice(1)).toEqual(["FC1", { therapistUserId: undefined }]);
  expect(user?.id).toBe("mei");
  expect(success).toBe("注册成功！已为您自动登录。（家属）");
  // After a sign-up the typed account data and the three consents are gone, so whoever uses the
  // page next has to give their own.
  expect(forms.account).toMatchObject({ username: "", password: "", gender: "" });
  expect(Object.values(consents)).toEqual([false, false, false]);
  expect(services.announceSignUp).toHaveBeenCalledOnce();
});

/**
 * Used by tests above it, which works because their callbacks run only after the whole module has
 * been evaluated. The "as const" keeps the gender from widening to string, which the form's type
 * wouldn't take.
 */
const filledForm = () => ({
  username: "mei",
  name: "林美华",
  age: "68",
  gender: "female" as const,
  idNumber: "Code12345",
  educationYears: "9",
});

// A sign-up can succeed and still carry a message. Then success stays empty and the warning holds
// both, the confirmation first and the service's reason after it. The blank after "mei" is typed
// on purpose: the service must get the name without it.
test("who signed up on this device alone is told why", async () => {
  const message = "账号只保存在这台设备上：注册服务连接失败，请检查网络后重试";
  const registerUser = vi.fn().mockResolvedValue({ success: true, user: MEI, message });
  const { center } = openCenter({ registerUser, recordLegalConsents: vi.fn() });
  const password = "secret1";
  center.setForm("account", { ...filledForm(), username: "mei ", password, passwordAgain: password });
  center.set({
    consents: { serviceAgreementAccepted: true, privacyPolicyAccepted: true, sensitiveInfoAccepted: true },
  });
  await center.submitPersonalRegistration();
  expect(registerUser.mock.calls[0]![0]).toMatchObject({ username: "mei" });
  expect(center.getState()).toMatchObject({ success: "", warning: `注册成功！已为您自动登录。${message}` });
});

// What "found" holds decides the lookup's answer: an id is a guide, null means that nobody has the
// number, and a row without it makes the lookup throw. The row with null has no "sent", because no
// account may be made in that case.
test.each([
  { name: "a guide's number typed and not checked is looked up", found: "guide", sent: "guide", told: /^$/ },
  { name: "one that nobody has is told before there is an account", found: null, told: "未找到该指导者工号" },
  { name: "without an answer the learner signs up without a guide", sent: undefined, told: /工号没能核对/ },
])("$name", async ({ found, sent, told }) => {
  const registerUser = vi.fn().mockResolvedValue({ success: true, user: MEI });
  const findTherapistByEmployeeId = vi.fn(async () => {
    if (found === undefined) throw new TypeError("Failed to fetch");
    return found === null ? null : { id: "row", userId: found, name: "陈老师" };
  });
  const { center } = openCenter({ registerUser, recordLegalConsents: vi.fn(), findTherapistByEmployeeId });
  center.setForm("account", { ...filledForm(), password: "secret1", passwordAgain: "secret1" });
  center.changeGuideNumber(" TH001");
  center.set({
    consents: { serviceAgreementAccepted: true, privacyPolicyAccepted: true, sensitiveInfoAccepted: true },
  });
  await center.submitPersonalRegistration();
  // The number was typed with a leading blank, which must be gone by the time it is looked up.
  expect(findTherapistByEmployeeId).toHaveBeenCalledWith("TH001");
  // Only the third argument counts here. For the unknown number the expected list is empty, which
  // also proves that registerUser was not called.
  expect(registerUser.mock.calls.map(([, , options]) => options)).toEqual(
    found === null ? [] : [{ therapistUserId: sent }],
  );
  const { error, warning } = center.getState();
  // Error and warning are joined so that one pattern serves all rows: /^$/ demands that both are
  // empty, the other two accept the text in either.
  expect(error + warning).toMatch(told);
});

test("a guide found for an older number is not taken for the new one", async () => {
  const search = later<{ id: string; userId: string; name: string }>();
  const { center } = openCenter({ findTherapistByEmployeeId: () => search.promise });
  center.changeGuideNumber("TH001");
  // Not awaited, so that the number can change while the search for TH001 is still open. Its
  // answer then belongs to a number no longer in the field and must be dropped without an error,
  // and the checking must still end.
  const check = center.verifyGuide();
  center.changeGuideNumber("TH002");
  search.settle({ id: "row", userId: "guide", name: "陈老师" });
  await check;
  expect(center.getState()).toMatchObject({ guide: null, isCheckingGuide: false, error: "" });
});

test("a profile that arrives late neither undoes edits nor brings back who has signed out", async () => {
  const answers = [later<UserProfile>(), later<UserProfile>()];
  const { center } = openCenter(
    { refreshUserProfile: () => answers.shift()!.promise, logoutUser: async () => {} },
    MEI,
  );
  // Taken out before open() runs, because each refresh shifts an entry off the array: after the
  // first one, the first place would hold the second answer.
  const [first, second] = answers;
  const opening = center.open();
  center.set({ isEditingProfile: true });
  center.setForm("profile", { name: "林美" });
  first!.settle({ ...MEI, age: 69 });
  await opening;
  // While the profile is being edited, the late answer replaces the user but not the form: the age
  // becomes 69 and the typed name stays.
  expect(center.getState().forms.profile.name).toBe("林美");
  expect(center.getState().user?.age).toBe(69);

  // This time the answer comes after the sign-out. No user is shown any more, so the ids don't
  // match and the profile is ignored.
  const reopening = center.open();
  await center.signOutPersonalCenter();
  second!.settle(MEI);
  await reopening;
  expect(center.getState().user).toBeNull();
});

test("when the application signs the user out, nothing of the account stays on the page", () => {
  let current: UserProfile | null = MEI;
  const { center } = openCenter({ getCurrentUser: () => current }, MEI);
  // The application still has the same user, so this first call must change nothing.
  center.followSignOut();
  expect(center.getState().user).toBe(MEI);
  current = null;
  center.setForm("passwords", { current: "secret1" });
  center.followSignOut();
  // The whole state is searched as text, so a leftover in any form, record or message that JSON
  // can hold would be found.
  expect(JSON.stringify(center.getState())).not.toMatch(/林美华|secret1|Code12345/);
});

// The stored dialect is "sichuan", but with Cantonese chosen an empty one is sent in its place.
// Emptied number fields become 0, not NaN or an empty string.
test("Cantonese has no Mandarin dialect, and empty numbers are saved as 0", async () => {
  const updateUserProfile = vi.fn(async (changes: Partial<UserProfile>) => ({ ...MEI, ...changes }));
  const { center, services } = openCenter({ updateUserProfile }, { ...MEI, dialect: "sichuan" });
  center.setForm("profile", { trainingLanguage: "cantonese", age: "", educationYears: "" });
  await center.saveProfile();
  expect(updateUserProfile.mock.calls[0]![0]).toMatchObject({
    dialect: "",
    age: 0,
    educationYears: 0,
  });
  expect(services.setTrainingLanguage).toHaveBeenCalledWith("cantonese");
});

test("a security code that the backend didn't take is asked for again", async () => {
  // The answer is a saved profile, only with the old code in it. Comparing it with the typed
  // "Other12345" is the one way to notice, and the form stays open at that field.
  const updateUserProfile = vi.fn().mockResolvedValue(MEI);
  const { center } = openCenter({ updateUserProfile }, MEI);
  center.set({ isEditingProfile: true });
  center.setForm("profile", { idNumber: "Other12345" });
  await center.saveProfile();
  expect(center.getState()).toMatchObject({ isEditingProfile: true, success: "", faultyField: "idNumber" });
});

test("a changed password is confirmed for three seconds", async () => {
  const startTimer = vi.fn();
  // Three answers in order: a broken connection, which is put into plain words, a refusal, which
  // is shown as it is, and success from then on. After the refusal the panel and the typed
  // passwords stay, so the third try needs no typing.
  const changePassword = vi
    .fn()
    .mockResolvedValueOnce({ success: false, message: "系统错误: Failed to fetch" })
    .mockResolvedValueOnce({ success: false, message: "当前密码错误" })
    .mockResolvedValue({ success: true, message: "密码修改成功" });
  const { center } = openCenter({ changePassword, startTimer }, MEI);
  center.togglePasswordPanel();
  center.setForm("passwords", { current: "wrong", next: "secret2", nextAgain: "secret2" });
  await center.submitPasswordChange();
  expect(center.getState().error).toBe("连不上网络。请检查网络后再试。");
  await center.submitPasswordChange();
  expect(center.getState()).toMatchObject({ error: "当前密码错误", isPasswordPanelOpen: true });
  expect(center.getState().forms.passwords.next).toBe("secret2");

  await center.submitPasswordChange();
  expect(center.getState()).toMatchObject({ success: "密码修改成功", isPasswordPanelOpen: false });
  const [endConfirmation, delay] = startTimer.mock.calls[0]!;
  expect(delay).toBe(3000);
  // The faked timer doesn't fire by itself; running its callback stands for the three seconds
  // having passed.
  endConfirmation();
  expect(center.getState().success).toBe("");
});

// The longer side is brought down to 600 and the other follows: 1200 × 900 is scaled by 0.5 to 600
// × 450. For 500 × 400 the factor would be 1.2, but it is capped at 1, so the size stays.
test.each([
  [1200, 900, 600, 450],
  [900, 1200, 450, 600],
  [800, 800, 600, 600],
  [500, 400, 500, 400],
])("a frame of %d × %d becomes a photo of %d × %d", (width, height, photoWidth, photoHeight) => {
  expect(fitPhoto(width, height)).toEqual({ width: photoWidth, height: photoHeight });
});
