/*
 * Checks that a sign-up which breaks off, is repeated, or begins offline ends in one complete
 * account that belongs to the right person. Tests steer the device's connection: breaksAt names
 * the request at which it fails, and state turns it up or down. After a break they restore the
 * connection and either sign in or register again with the same name and password. The outcome is
 * read from the device's answers, its local profiles and, for family members and guides, straight
 * from the database.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { setTrainingLanguage } from "../../src/core";
import { newcomer, openDevice } from "./device";
import { provideServer } from "./provideServer";

const server = provideServer();
// Every test starts in Mandarin, whatever language an earlier one chose.
beforeEach(() => {
  setTrainingLanguage("mandarin");
  // Else the library would ask again, for seconds, whenever a test cuts the connection.
  vi.stubGlobal("navigator", { onLine: false });
});

/**
 * Carries a whole item, so that the last test can compare it field by field after the move to the
 * backend.
 */
const naming = {
  module: "命名训练",
  totalScore: 80.5,
  accuracy: 80,
  fluency: 70,
  completeness: 90,
  items: [{ word: "杯子", pinyin: "bēi zi", score: 90, errorType: "correct", userResponse: "杯子" }],
};

/**
 * Registers a learner on a device of its own and returns the id with a fresh family code, so that
 * a test can check whom the family member gets tied to.
 */
async function inviteFamily() {
  const learner = openDevice(server);
  const { user } = await learner.registerUser(newcomer("mei"));
  const { code } = await learner.createFamilyRegistrationCode(user!.id);
  return { learnerId: user!.id, code };
}

/**
 * The requests of a family sign-up at which the connection may fail. The method is part of both
 * profile patterns because looking for a profile and writing one go to the same table.
 */
const BREAKS = [
  { at: "the new account", breaksAt: /signup/ },
  { at: "the look for its profile", breaksAt: /GET .*profiles/ },
  { at: "the family's code", breaksAt: /consume_family/ },
  { at: "the new profile", breaksAt: /POST .*profiles/ },
];

test.each(BREAKS)(
  "a family sign-up that breaks off at $at is finished by the next sign-in",
  async (broken) => {
    const { learnerId, code } = await inviteFamily();
    const son = newcomer("son");
    const phone = openDevice(server);
    phone.connection.breaksAt = broken.breaksAt;
    const answer = await phone.registerUser(son, code, { relationship: "儿子" });
    expect(answer).toMatchObject({ success: false });
    // Only the state is restored, as the phone is just asked for its session from here on; the
    // sign-in goes through another device with a connection of its own.
    phone.connection.state = "up";
    expect(await phone.hasValidSession()).toBe(false);

    // A different device signs in, so role, learner and relationship must come from what the
    // server has kept. For the break at signup this means that the account was created and only
    // the answer got lost.
    const { user } = await openDevice(server).loginUser(son.username, son.password);
    expect(user).toMatchObject({ role: "family", relatedPatientId: learnerId, idNumber: son.idNumber });
    const members = await server.sql("select relationship from family_members where user_id = $1", [
      user!.id,
    ]);
    expect(members).toEqual([{ relationship: "儿子" }]);
  },
);

test.each(BREAKS)("and by repeating it, when it breaks off at $at", async ({ breaksAt }) => {
  const { learnerId, code } = await inviteFamily();
  const son = newcomer("son");
  const phone = openDevice(server);
  phone.connection.breaksAt = breaksAt;
  await phone.registerUser(son, code);
  // The same phone goes on here, so the pattern must be cleared too, or the repeated sign-up would
  // break at the same request again.
  Object.assign(phone.connection, { state: "up", breaksAt: undefined });
  expect(await phone.registerUser(son, code)).toMatchObject({
    success: true,
    user: { role: "family", relatedPatientId: learnerId },
  });
});

test("a family member whose code was used by somebody else meanwhile is told, and joins with another", async () => {
  const { code } = await inviteFamily();
  const son = newcomer("son");
  const phone = openDevice(server);
  phone.connection.breaksAt = /signup/;
  await phone.registerUser(son, code);
  // Uses up the code while the son has an account but has not joined yet.
  await openDevice(server).registerUser(newcomer("daughter"), code);
  Object.assign(phone.connection, { state: "up", breaksAt: undefined });
  expect(await phone.loginUser(son.username, son.password)).toEqual({
    success: false,
    message: "注册还没有完成：该家属码已被使用。请用同一用户名和密码再注册一次。",
  });
  // A second learner, so that the relatedPatientId below proves that the new code counted and not
  // the first one.
  const next = await inviteFamily();
  expect(await phone.registerUser(son, next.code)).toMatchObject({
    success: true,
    user: { role: "family", relatedPatientId: next.learnerId },
  });
});

test("a learner's sign-up that is repeated keeps the chosen guide and language", async () => {
  const { id: therapistUserId } = server.accounts.guide;
  const mei = { ...newcomer("mei"), trainingLanguage: "cantonese" as const };
  const phone = openDevice(server);
  // Breaks at the last step, when the account exists but neither guide nor language has reached a
  // profile.
  phone.connection.breaksAt = /POST .*profiles/;
  expect(await phone.registerUser(mei, undefined, { therapistUserId })).toMatchObject({ success: false });
  Object.assign(phone.connection, { state: "up", breaksAt: undefined });
  const { user } = await phone.registerUser(mei, undefined, { therapistUserId });
  expect(user).toMatchObject({ username: mei.username, trainingLanguage: "cantonese" });
  const guides = "select status from patient_therapist_relations where patient_id = $1";
  // Exactly one row: the repeated sign-up must not add a second relation to the guide.
  expect(await server.sql(guides, [user!.id])).toEqual([{ status: "active" }]);
});

// With the connection up the first account lies on the server, with it down on the device alone.
// In both cases the different real name marks the second person, although user name and password
// match.
test.each(["up", "down"] as const)(
  "somebody else with the same user name and password gets no account of another person: connection %s",
  async (state) => {
    const phone = openDevice(server);
    const mei = newcomer("mei");
    phone.connection.state = state;
    await phone.registerUser(mei);
    await phone.logoutUser();
    phone.connection.state = "up";
    expect(await phone.registerUser({ ...mei, name: "王伟" })).toEqual({
      success: false,
      message: "该用户名已注册，请直接登录或更换用户名",
    });
    expect(phone.getCurrentUser()).toBeNull();
  },
);

test("a profile that can't be read is never written anew", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  await phone.registerUser(mei);
  // The changed name is the marker: a profile written anew from the sign-up data would bring the
  // old name back.
  await phone.updateUserProfile({ name: "阿梅" });
  await phone.logoutUser();
  phone.connection.breaksAt = /GET .*profiles/;
  expect(await phone.loginUser(mei.username, mei.password)).toMatchObject({ success: true });
  Object.assign(phone.connection, { state: "up", breaksAt: undefined });
  expect(await phone.refreshUserProfile()).toMatchObject({ name: "阿梅" });
});

// The first name breaks the rule for allowed characters, the second belongs to an existing
// account. Neither may fall back to an account on the device, as a sign-up without a connection
// does.
test.each([
  { name: "mei@home", message: "用户名格式无效，请使用字母、数字、下划线或短横线" },
  { name: "guide01", message: "该用户名已注册，请直接登录或更换用户名" },
])("the name $name is refused, not kept on the device", async ({ name, message }) => {
  const phone = openDevice(server);
  const answer = await phone.registerUser({ ...newcomer("mei"), username: name });
  expect(answer).toEqual({ success: false, message });
  expect(phone.readLocalProfiles()).toEqual([]);
});

test("an account that began without a connection moves to the backend with all it has", async () => {
  const phone = openDevice(server);
  const mei = newcomer("mei");
  phone.connection.state = "down";
  await phone.registerUser(mei);
  await phone.saveRecord(naming);
  await phone.saveAssessmentRecord({ content: "说了三个词" });
  await phone.logoutUser();
  // Still offline, the repeated sign-up must find the account on the device, whose id begins with
  // "local-".
  expect(await phone.registerUser(mei)).toMatchObject({
    success: true,
    user: { id: expect.stringMatching(/^local-/) },
  });
  await phone.logoutUser();

  phone.connection.state = "up";
  // The password is checked before the local account moves, so a wrong one must not carry its data
  // to the backend.
  expect(await phone.registerUser({ ...mei, password: "not-meis" })).toMatchObject({ success: false });
  const { user } = await phone.registerUser(mei);
  expect(user).toMatchObject({ assessmentRecords: [{ content: "说了三个词" }] });
  // One profile under the backend's id: the local one has been replaced, not joined by a second.
  expect(phone.readLocalProfiles()).toMatchObject([{ id: user!.id }]);
  await phone.sendUnsentTrainings();
  expect(await phone.getPatientHistory(user!.id)).toMatchObject([
    { module: "命名训练", items: naming.items },
  ]);
  // The training must not show up twice, once from the device and once from the backend.
  expect(await phone.getHistory()).toHaveLength(1);
});
