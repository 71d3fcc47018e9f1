/*
 * Exercises accounts, profiles and records through simulated devices, without a browser, against
 * one real backend. A device has its own store and a connection that a test can take down, so a
 * test changes something on one device and reads it on another, where only the server can have
 * brought it. Many tests follow one pattern: save while the connection fails, restore it, send
 * what was left over, and count the results. User names must stay distinct, since the tests share
 * the server and its accounts.
 */
import { afterEach, expect, test, vi } from "vitest";
import { getLanguagePreference, setTrainingLanguage, type TrainingLanguage } from "../../src/core";
import { newcomer, openDevice } from "./device";
import { provideServer } from "./provideServer";

const server = provideServer();

// The training language belongs to the imported module and not to a device, so a choice made in
// one test would otherwise reach the next.
afterEach(() => setTrainingLanguage("mandarin"));

/**
 * The total has a fraction on purpose: a test below reads 80.5 back from the server and would
 * notice rounding.
 */
const naming = {
  module: "命名训练",
  totalScore: 80.5,
  accuracy: 80,
  fluency: 70,
  completeness: 90,
  items: [{ word: "杯子", pinyin: "bēi zi", score: 90, errorType: "correct" }],
};

test("signing up, out and in again brings the whole profile back", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const signedUp = await phone.registerUser(mei, undefined, { requireCloud: true });
  expect(signedUp).toMatchObject({ success: true, user: { username: mei.username, role: "patient" } });
  await phone.saveMedicalRecord({ ...emptyBackground, clinicalDiagnosis: "失语" });
  await phone.saveAssessmentRecord({ content: "说了三个词", assessmentData: { total: 3 } });
  await phone.logoutUser();
  expect(await phone.hasValidSession()).toBe(false);

  // This device has an empty store, so the profile and records that it shows can't be left over
  // from the sign-up.
  const tablet = openDevice(server);
  expect(await tablet.loginUser(mei.username, "wrong-password")).toMatchObject({ success: false });
  const signedIn = await tablet.loginUser(mei.username, mei.password);
  expect(signedIn.user).toMatchObject({
    id: signedUp.user?.id,
    name: "mei",
    age: 60,
    gender: "female",
    idNumber: mei.idNumber,
    medicalRecords: [{ clinicalDiagnosis: "失语" }],
    assessmentRecords: [{ content: "说了三个词" }],
  });
  // The profile lists only what the assessment says in words; the full data is asked for
  // separately.
  expect(await tablet.getAssessmentRecords(signedIn.user!.id)).toMatchObject([
    { assessmentData: { total: 3 } },
  ]);
});

test("a taken user name is refused, and nobody stays signed in", async () => {
  const first = newcomer("lan");
  await openDevice(server).registerUser(first);
  const phone = openDevice(server);
  // Nothing but the user name is shared with the first account, so that alone must cause the
  // refusal.
  expect(await phone.registerUser({ ...newcomer("other"), username: first.username })).toEqual({
    success: false,
    message: "该用户名已注册，请直接登录或更换用户名",
  });
  expect(await phone.hasValidSession()).toBe(false);
});

test("nobody becomes a guide or an administrator by asking for it", async () => {
  for (const role of ["admin", "therapist"] as const) {
    const phone = openDevice(server);
    const { user } = await phone.registerUser({ ...newcomer("eve"), role });
    // The wish is dropped without an error: the account is made, but as a patient. The two checks
    // that follow ask the server again, where the role must be the same and the list of users must
    // hold no more than one's own entry.
    expect(user?.role).toBe("patient");
    expect(await phone.detectUserRole(user!.id)).toBe("patient");
    expect(await phone.getAllUsers()).toHaveLength(1);
  }
});

test("profile and password changes reach the backend", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  await phone.registerUser(mei);
  await phone.updateUserProfile({ name: "阿梅", trainingLanguage: "cantonese", idNumber: "newcode12345" });
  expect(await phone.changePassword("not-it", "better-secret")).toEqual({
    success: false,
    message: "当前密码错误",
  });
  expect(await phone.changePassword(mei.password, "better-secret")).toMatchObject({ success: true });

  const { user } = await openDevice(server).loginUser(mei.username, "better-secret");
  expect(user).toMatchObject({ name: "阿梅", trainingLanguage: "cantonese", idNumber: "newcode12345" });
});

test("after a sign-in the account's language counts, unless the guest has chosen one since the last sign-out", async () => {
  const phone = openDevice(server);
  /** What the home page does. */
  async function choose(language: TrainingLanguage) {
    setTrainingLanguage(language);
    // This also runs while nobody is signed in. The guest's choice then has no profile to go to
    // and has to wait on the device.
    await phone.updateUserProfile({ trainingLanguage: language });
  }
  const accounts = { cantonese: newcomer("lan"), mandarin: newcomer("mei") };
  // Each language is chosen before its account is made, so the account takes it over. The loop
  // ends signed out, with Mandarin chosen last.
  for (const language of ["cantonese", "mandarin"] as const) {
    await choose(language);
    await phone.registerUser(accounts[language]);
    await phone.logoutUser();
  }
  // Looks into the table, because the language in use on the device can't show whether the profile
  // was changed as well.
  const readProfile = async ({ username }: { username: string }) =>
    (await server.sql("select training_language from profiles where username = $1", [username]))[0];
  async function signIn({ username, password }: { username: string; password: string }) {
    await phone.loginUser(username, password);
    return getLanguagePreference().trainingLanguage;
  }

  expect(await signIn(accounts.cantonese)).toBe("cantonese");
  await phone.logoutUser();
  expect(await signIn(accounts.mandarin), "what an earlier account brought is no choice").toBe("mandarin");
  await phone.logoutUser();
  // Chosen after the sign-out, so it is the guest's own and outweighs the Mandarin of the account,
  // which then takes it over.
  await choose("cantonese");
  expect(await signIn(accounts.mandarin)).toBe("cantonese");
  // The sign-in doesn't wait until the profile is stored, so the row may lag behind for a moment.
  await vi.waitFor(async () =>
    expect(await readProfile(accounts.mandarin)).toEqual({ training_language: "cantonese" }),
  );
  // This time the choice is made while signed in. The sign-out ends its force, and the next
  // account keeps its own language.
  await choose("mandarin");
  await phone.logoutUser();
  expect(await signIn(accounts.cantonese), "nor is one that an earlier account made").toBe("cantonese");
  await phone.logoutUser();

  const { guide } = server.accounts;
  // An account without a language has nothing to set against the one in use. That is Cantonese,
  // brought by the account before, and it is written into the empty profile.
  await server.sql("update profiles set training_language = null where username = $1", [guide.username]);
  expect(await signIn(guide)).toBe("cantonese");
  await vi.waitFor(async () => expect(await readProfile(guide)).toEqual({ training_language: "cantonese" }));
});

test("after too many tries nobody reads that the password is wrong", async () => {
  const mei = newcomer("mei");
  const tablet = openDevice(server);
  await tablet.registerUser(mei);
  // Every try comes from a new device, so the count can't depend on anything that a device stores.
  for (let tries = 0; tries < 10; tries++) await openDevice(server).loginUser(mei.username, "not-it");
  const refused = { success: false, message: "试的次数太多。为了安全，请一小时后再试。" };
  // The right password now gets the same answer as a wrong one would. Signing up under the name
  // and changing the password from a device already signed in are held back too, so neither is a
  // way round the count.
  expect(await openDevice(server).loginUser(mei.username, mei.password)).toEqual(refused);
  expect(await openDevice(server).registerUser(mei)).toEqual(refused);
  expect(await tablet.changePassword(mei.password, "better-secret")).toEqual(refused);
});

test("a profile changed without a connection reaches the backend later, and nothing undoes it before", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const { user } = await phone.registerUser(mei);
  phone.connection.state = "down";
  await phone.updateUserProfile({ name: "阿梅" });
  // Two separate changes must be joined. If the second replaced the first while waiting, the new
  // name would be lost.
  await phone.updateUserProfile({ age: 62 });
  expect(await phone.refreshUserProfile()).toMatchObject({ name: "阿梅", age: 62 });
  phone.connection.state = "up";
  // The first refresh after the connection returns is the delicate one: the server still has the
  // old profile, so the waiting changes must be sent before its answer is taken over.
  expect(await phone.refreshUserProfile()).toMatchObject({ name: "阿梅", age: 62 });
  expect(await openDevice(server).loginUser(mei.username, mei.password)).toMatchObject({
    user: { id: user!.id, name: "阿梅", age: 62 },
  });
});

test("a profile change that the backend didn't take isn't told as saved", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  await phone.registerUser(mei);
  // The connection works, so this is a real refusal: the caller gets null, and the age must not be
  // kept for another try. The last line of the test still finds 60.
  expect(await phone.updateUserProfile({ age: 1e12 })).toBeNull();
  phone.connection.state = "down";
  // Without a connection a name can wait for later, but the security code can't: the profile
  // returned at once still has the old one, so nobody is told of a code that the server doesn't
  // know.
  const changed = await phone.updateUserProfile({ name: "阿梅", idNumber: "newcode12345" });
  expect(changed).toMatchObject({ name: "阿梅", idNumber: mei.idNumber });
  phone.connection.state = "up";
  expect(await phone.refreshUserProfile()).toMatchObject({ name: "阿梅", age: 60, idNumber: mei.idNumber });
});

test("on a full device a user can sign in, practise and sign out", async () => {
  const mei = newcomer("mei");
  await openDevice(server).registerUser(mei);
  const phone = openDevice(server);
  const { setItem } = phone.store;
  // Imitates storage without room: values of up to 100 characters are still written, longer ones
  // throw. A short entry may thus succeed where a whole profile or history fails.
  phone.store.setItem = (key, value) => {
    if (value.length > 100) throw new Error("quota");
    setItem(key, value);
  };
  expect(await phone.loginUser(mei.username, mei.password)).toMatchObject({ success: true });
  const training = {
    module: "词汇理解",
    totalScore: 80,
    accuracy: 80,
    fluency: 80,
    completeness: 80,
    items: [],
  };
  await phone.saveRecord(training);
  // The record was too long to be stored on the phone in full, so it has to be found without
  // relying on the local copy.
  expect(await phone.getHistory()).toMatchObject([{ module: "词汇理解" }]);
  phone.connection.state = "down";
  await phone.logoutUser();
  // Restored before the question is asked, or a missing connection could be the reason for the
  // answer and not the sign-out.
  phone.connection.state = "up";
  expect(await phone.hasValidSession()).toBe(false);
});

test("a sign-up that doesn't reach the backend says so", async () => {
  const phone = openDevice(server);
  phone.connection.state = "down";
  const { user, message } = await phone.registerUser(newcomer("mei"));
  // The prefix tells an account that exists only on this device from one that the server has given
  // an id.
  expect(user?.id).toMatch(/^local-/);
  expect(message).toBe("账号只保存在这台设备上：注册服务连接失败，请检查网络后重试");
});

test("a profile picture lies where everybody can open it, whatever the server's address", async () => {
  const phone = openDevice(server);
  const { user } = await phone.registerUser(newcomer("mei"));
  const path = await phone.uploadAvatar(new File(["picture"], "me.png", { type: "image/png" }), user!.id);
  // The path has no host, so it stays valid if the server moves. The plain fetch below adds the
  // address and sends no session, which shows that the picture can be read without signing in.
  expect(path).toMatch(new RegExp(`^/storage/.+/avatars/${user!.id}/`));
  expect(await (await fetch(server.origin + path)).text()).toBe("picture");
});

test("trainings saved without a connection are sent once, later, with their own dates", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const { user } = await phone.registerUser(mei);
  // Without an answer the phone can't tell whether the training arrived, so it has to offer it
  // again, and the server must not count it twice.
  phone.connection.state = "loses answers";
  await phone.saveRecord(naming);
  phone.connection.state = "down";
  await phone.saveRecord({ ...naming, module: "词语复述" });
  // Noted before anything is sent, for the comparison below. A date given on arrival would differ
  // from these.
  const saved = phone.readLocalHistory().map(({ date }) => date);
  await phone.logoutUser();
  // Signing out must remove the token even while the server can't be told about it.
  expect(phone.store.getItem("aphasia-auth-token")).toBeNull();

  phone.connection.state = "up";
  await phone.loginUser(mei.username, mei.password);
  expect(await phone.getHistory()).toHaveLength(2);
  // Sent twice more after the history has been read. Any repetition would show as a third entry on
  // the other device.
  await phone.sendUnsentTrainings();
  await phone.sendUnsentTrainings();

  const history = await openAs(mei).then((tablet) => tablet.getHistory());
  expect(history.map(({ date }) => date).sort()).toEqual(saved.sort());
  expect(history[0]).toMatchObject({ totalScore: 80.5, items: naming.items });

  phone.connection.state = "down";
  // Clearing needs the server. Without it the answer is false and both entries stay, so the device
  // doesn't show an empty history that fills again later.
  expect(await phone.clearHistory()).toBe(false);
  expect(await phone.getHistory()).toHaveLength(2);
  phone.connection.state = "up";
  expect(await phone.clearHistory()).toBe(true);
  expect(await phone.getPatientHistory(user!.id)).toEqual([]);
});

test("backgrounds saved without a connection reach the backend later, once, and can then be deleted", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const { user } = await phone.registerUser(mei);
  // The dialects only serve to tell the two backgrounds apart, one saved in each way that a
  // connection can fail.
  for (const [connection, dialect] of [
    ["loses answers", "四川话"],
    ["down", "粤语"],
  ] as const) {
    phone.connection.state = connection;
    const saved = await phone.saveMedicalRecord({ ...emptyBackground, dialect });
    expect(saved).toMatchObject({ success: true, cloudSaved: false });
  }
  // The newest background comes first, so this is the one in 粤语, with the id it had before it
  // reached the server.
  const shown = phone.getCurrentUser()!.medicalRecords[0]!;
  phone.connection.state = "up";
  await phone.logoutUser();
  // Another user signs in on the same phone and sends. The backgrounds of the first user must
  // neither go into this account nor be dropped.
  await phone.registerUser(newcomer("lan"));
  await phone.sendUnsentBackgrounds();
  await phone.logoutUser();

  await phone.loginUser(mei.username, mei.password);
  // Two sends at the same moment, as when two parts of a page start one each. Each background must
  // still arrive once.
  await Promise.all([phone.sendUnsentBackgrounds(), phone.sendUnsentBackgrounds()]);
  const stored = await phone.getMedicalRecords(user!.id);
  expect(stored.map(({ dialect }) => dialect)).toEqual(["粤语", "四川话"]);
  // The time is that of saving, not of sending, which also keeps the order right.
  expect(stored[0]!.createdAt).toBe(shown.createdAt);
  // An open page still has it as it was before it was sent.
  expect(await phone.deleteMedicalRecord(shown.id)).toBe(true);
  expect(await phone.getMedicalRecords(user!.id)).toMatchObject([{ dialect: "四川话" }]);
});

test("an assessment that was sent after its page had opened can be deleted there", async () => {
  const phone = openDevice(server);
  const { user } = await phone.registerUser(newcomer("mei"));
  phone.connection.state = "down";
  // What is returned here stands for the page that was opened before sending: it keeps the old id,
  // and deleting by that id must reach the stored assessment.
  const shown = await phone.saveAssessmentRecord({ assessmentId: "a1", assessmentData: { total: 5 } });
  phone.connection.state = "up";
  await phone.sendUnsentAssessments();
  expect(await phone.getAssessmentRecords(user!.id)).toHaveLength(1);
  expect(await phone.deleteAssessmentRecord(shown!.id)).toBe(true);
  expect(await phone.getAssessmentRecords(user!.id)).toEqual([]);
});

test("a family code links one family member, who then writes into the learner's records", async () => {
  const learner = openDevice(server);
  const { user } = await learner.registerUser(newcomer("mei"));
  const code = await learner.createFamilyRegistrationCode(user!.id);
  expect(code).toMatchObject({ status: "active", patientUserId: user!.id, maxFamilyCount: 2 });
  // While one code is still unused, a second is refused. That keeps the number of open invitations
  // at one.
  await expect(learner.createFamilyRegistrationCode(user!.id)).rejects.toThrow("仍有未使用的家属码");

  const son = openDevice(server);
  // A code typed in lower case with blanks around it must work, as people copy it by hand.
  const joined = await son.registerUser(newcomer("son"), ` ${code.code.toLowerCase()} `);
  expect(joined).toMatchObject({ success: true, user: { role: "family", relatedPatientId: user!.id } });
  expect(await learner.listFamilyRegistrationCodes(user!.id)).toMatchObject([
    { status: "used", usedBy: joined.user!.id, activeFamilyCount: 1 },
  ]);
  // The family member names no patient here. The background goes to the learner through the link
  // made at sign-up, and is counted there.
  expect(await son.saveMedicalRecord(emptyBackground)).toMatchObject({ cloudSaved: true });
  expect(await learner.getMedicalRecords(user!.id)).toHaveLength(1);

  // The learner has room for two family members, but a code works only once, so the refusal comes
  // from its being used.
  const stranger = await openDevice(server).registerUser(newcomer("stranger"), code.code);
  expect(stranger).toMatchObject({ success: false });
});

test("a learner who chose a guide at sign-up is on that guide's list, once", async () => {
  const guide = await openAs(server.accounts.guide);
  const learner = openDevice(server);
  // The guide is looked up before the learner has an account, because the choice is part of the
  // sign-up.
  const found = await learner.findTherapistByEmployeeId("TH001");
  expect(found).toMatchObject({ userId: server.accounts.guide.id });
  const { user } = await learner.registerUser(newcomer("mei"), undefined, { therapistUserId: found!.userId });

  // Other tests may give this guide learners too, so the list is narrowed to this one. Matching
  // against a list of one entry also fails if the learner appears twice.
  const listed = (await guide.getTherapistPatients(server.accounts.guide.id)).filter(
    ({ id }) => id === user!.id,
  );
  expect(listed).toMatchObject([{ name: "mei", stage: "中期" }]);
  await learner.saveRecord(naming);
  expect(await guide.getPatientHistory(user!.id)).toHaveLength(1);

  const administrator = await openAs(server.accounts.admin);
  const relations = await administrator.getAllPatientTherapistRelations();
  expect(relations.filter(({ patientId }) => patientId === user!.id)).toMatchObject([
    { therapistUsername: server.accounts.guide.username },
  ]);
});

test("a forgotten password is reset by an administrator, a second request rejected", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  const { user } = await phone.registerUser(mei);
  await phone.logoutUser();
  expect(await phone.submitPasswordResetRequest(mei.username, "wrong12345")).toEqual({
    success: false,
    message: "账号安全码不匹配",
  });
  expect(await phone.submitPasswordResetRequest(mei.username, mei.idNumber)).toMatchObject({ success: true });
  expect(await phone.submitPasswordResetRequest(mei.username, mei.idNumber)).toMatchObject({
    success: false,
  });

  const administrator = await openAs(server.accounts.admin);
  // Only a pending request counts, so undefined means that the request was settled, whether by a
  // reset or by a rejection.
  const findRequest = async () =>
    (await administrator.getPasswordResetRequests()).find(
      (request) => request.user_id === user!.id && request.status === "pending",
    );
  const request = await findRequest();
  expect(
    await administrator.adminResetUserPassword(user!.id, mei.username, "brand-new-1", request!.id),
  ).toEqual({ success: true, message: `已重置 ${mei.username} 的密码` });
  expect(await findRequest()).toBeUndefined();
  // The old password must stop working, and not just the new one start.
  expect(await phone.loginUser(mei.username, mei.password)).toMatchObject({ success: false });
  expect(await phone.loginUser(mei.username, "brand-new-1")).toMatchObject({ success: true });

  // The earlier request has been settled, so a new one is accepted where a second pending one was
  // refused.
  await phone.submitPasswordResetRequest(mei.username, mei.idNumber);
  const second = await findRequest();
  // This phone is signed in as the learner who asked. The refusal must leave the request pending,
  // since the administrator rejects the same one next.
  await expect(phone.rejectPasswordReset(second!.id)).rejects.toThrow("仅限管理员操作");
  await administrator.rejectPasswordReset(second!.id);
  expect(await findRequest()).toBeUndefined();
});

/**
 * Stands below the tests that use it, which works because their bodies run only after the whole
 * module has been read. Tests spread it and fill in the one field they look at.
 */
const emptyBackground = {
  clinicalDiagnosis: "",
  onsetDate: "",
  education: "",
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

/**
 * Signs in on a new device and checks that at once, so a failed sign-in is reported here and not
 * as an empty list later.
 */
async function openAs(person: { username: string; password: string }) {
  const device = openDevice(server);
  expect(await device.loginUser(person.username, person.password)).toMatchObject({ success: true });
  return device;
}
