/*
 * Drives the access center without a screen, calling the methods that the tabs use and checking
 * the stores and the calls that reach the services. openCenter builds and loads a new center for
 * each test, so only the constants are shared, and no test changes them. Where the backend has to
 * answer differently later on, a test swaps the loader's answer or changes a variable that the
 * fake service reads, and then loads or saves again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { UserProfile } from "@/core";
import { createAccessCenter } from "./accessCenter";
import type { AccessServices } from "./accessDeps";
import { NO_GUIDE } from "./guideBinding";
import type { AccessCenterData } from "./types";

// Several tests make a service fail on purpose; this keeps console.error out of their output.
beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
});

const person = (id: string, role: string) => ({
  id,
  username: id,
  name: id,
  role,
  globalStatus: "active",
  createdAt: null,
});
/**
 * The row's id differs from userId, so code that mixes up the two is caught: a guide's key is
 * expected to be "chen", not "row-chen".
 */
const guide = (userId: string) => ({
  ...{ id: `row-${userId}`, userId, name: userId, username: userId },
  isActive: true,
});
/**
 * The names are left empty, so a name in a message has to come from the users or the therapists.
 */
const bind = (patientUserId: string, therapistUserId: string) => ({
  patientUserId,
  therapistUserId,
  appId: "aphasia",
  accessRole: "primary",
  patientName: "",
  patientUsername: "",
  therapistName: "",
  therapistUsername: "",
});

/**
 * Of these users chen is no learner, which makes lin the first one to be chosen. The role
 * "learner" of guo has to count just like "patient". Only lin has a guide.
 */
const DATA: AccessCenterData = {
  users: [person("chen", "therapist"), person("lin", "patient"), person("guo", "learner")],
  therapists: [guide("chen"), guide("zhao")],
  guideBindings: [bind("lin", "chen")],
  relations: [],
  familyRelations: [],
  passwordResetRequests: [],
  auditLogs: [],
  warnings: [],
};

/**
 * The request's id and its userId differ, and the call that sets a password needs both.
 */
const REQUEST = {
  id: "r1",
  userId: "lin",
  username: "lin",
  idNumberLast4: "2345",
  status: "pending",
  createdAt: null,
  processedAt: null,
  patientName: "林美华",
  patientUsername: "lin",
};

const ADMIN = { role: "admin" } as UserProfile;

/** The access center of an administrator on a good day, unless a test says otherwise. */
async function openCenter(given: Partial<AccessServices> = {}) {
  // Returned by itself so that a test can change its answer later. It is out of play when a test
  // passes a loader of its own.
  const loadAccessCenterData = vi.fn(async () => DATA);
  const services = {
    getCurrentUser: (): UserProfile | null => ADMIN,
    loadAccessCenterData,
    adminSetPatientAppTherapist: vi.fn(async () => {}),
    adminResetUserPassword: vi.fn(async () => ({ success: true, message: "已重置 lin 的密码" })),
    rejectPasswordReset: vi.fn(async () => {}),
    // Says yes to each question, so nothing waits for a person.
    confirm: () => true,
    ...given,
  };
  const center = createAccessCenter(services);
  // Awaited so that a test starts with the data in place and the first learner chosen.
  await center.load();
  return { ...center, services, loadAccessCenterData };
}

test("the newest learner comes with the guide whom they have; a choice outlives a refresh until it is saved", async () => {
  const { binding, load, services, loadAccessCenterData } = await openCenter();
  expect(binding.form.getState().learnerIds).toEqual(["lin"]);
  expect(binding.getGuide()).toBe("chen");

  // From here the form's choice has to win over the binding, which still says chen after the
  // reload.
  binding.form.set({ chosenGuide: "zhao" });
  await load();
  expect(binding.getGuide()).toBe("zhao");

  // The fake save remembers nothing, so the new binding has to be put into the next answer by
  // hand.
  loadAccessCenterData.mockResolvedValue({ ...DATA, guideBindings: [bind("lin", "zhao")] });
  await binding.handleSaveGuideBinding("aphasia");
  expect(services.adminSetPatientAppTherapist).toHaveBeenCalledWith({
    patientUserId: "lin",
    appId: "aphasia",
    therapistUserId: "zhao",
    accessRole: "primary",
  });
  expect(binding.form.getState()).toMatchObject({
    success: "APHASIA 指导者绑定已更新：lin（@lin）的指导者现在是zhao（@zhao）",
    error: "",
  });
  // The choice may be let go only after the save has settled, hence the wait.
  await vi.waitFor(() => expect(binding.form.getState().chosenGuide).toBeNull());

  // Nobody guides guo, so no guide is preset and saving is refused with a message.
  binding.chooseLearner("guo");
  expect(binding.getGuide()).toBe("");
  await binding.handleSaveGuideBinding("aphasia");
  expect(binding.form.getState().error).toBe("请选择练习者和对应应用的指导者");
});

test("a guide whom the learner named at sign-up stands there as the learner's guide", async () => {
  // The bindings in DATA name only lin, so a guide for guo can come from nowhere but this
  // relation. It carries the guide's row id beside the user id, and the user id is expected.
  const relation = {
    ...bind("guo", "zhao"),
    ...{ patientId: "guo", therapistId: "row-zhao", status: "active", relationType: "primary" },
  };
  // The removed relation stands first and names chen, so taking the first match without looking at
  // its status would fail.
  const data = {
    ...DATA,
    relations: [{ ...relation, status: "removed", therapistUserId: "chen" }, relation],
  };
  const { binding } = await openCenter({ loadAccessCenterData: vi.fn(async () => data) });
  binding.chooseLearner("guo");
  expect(binding.getGuide()).toBe("zhao");
});

test("all learners of somebody who leaves go to a colleague, or to nobody; a broken line leaves the others listed", async () => {
  const users = ["a", "b", "c", "d"].map((id) => person(id, "patient"));
  // Plays the backend: saving writes to it, and each load builds the bindings from it anew. A null
  // stands for a learner without a guide.
  const guideOf: Record<string, string | null> = { a: "chen", b: "chen", c: "chen", d: "suspended" };
  const therapists = [...DATA.therapists, { ...guide("suspended"), isActive: false }];
  const loadAccessCenterData = vi.fn(
    async (): Promise<AccessCenterData> => ({
      ...DATA,
      users,
      therapists,
      guideBindings: Object.entries(guideOf).flatMap(([learner, key]) => (key ? [bind(learner, key)] : [])),
    }),
  );
  // Switches on a failure for c alone, so a save for b and c succeeds by half.
  let isBroken = false;
  const { binding, load } = await openCenter({
    loadAccessCenterData,
    async adminSetPatientAppTherapist({ patientUserId, therapistUserId }) {
      if (isBroken && patientUserId === "c") throw new Error("Failed to fetch");
      guideOf[patientUserId] = therapistUserId;
    },
  });
  const listed = () => binding.findLearners().map(({ id }) => id);
  const save = async (ids: string[], chosenGuide: string) => {
    binding.chooseLearners(ids);
    binding.form.set({ chosenGuide });
    await binding.handleSaveGuideBinding("aphasia");
  };

  binding.listLearnersOf("chen");
  // Listing the learners of chen does not preset chen, though the three share that guide.
  expect([listed(), binding.getGuide()]).toEqual([["a", "b", "c"], ""]);
  isBroken = true;
  // Here b is written and c throws. The message has to name what was done as well as the 1 learner
  // left over.
  await save(["b", "c"], "zhao");
  expect(binding.form.getState().error).toMatch(
    /^b（@b）的指导者现在是zhao（@zhao），其余 1 位没有更新：网络中断/,
  );
  // After the refresh b has gone over to zhao and leaves the list. Only c stays ticked, with zhao
  // still chosen, so the same save can be tried again.
  await vi.waitFor(() => expect(listed()).toEqual(["a", "c"]));
  expect(binding.form.getState()).toMatchObject({ learnerIds: ["c"], chosenGuide: "zhao" });

  isBroken = false;
  // Saving NO_GUIDE writes null for a and c, so the next load has no binding for them and the list
  // of chen runs empty.
  await save(["a", "c"], NO_GUIDE);
  expect(binding.form.getState().success).toBe("APHASIA 指导者绑定已更新：2 位练习者现在没有指导者");
  await vi.waitFor(() => expect(listed()).toEqual([]));
  expect(guideOf).toEqual({ a: null, b: "zhao", c: null, d: "suspended" });
  binding.listLearnersOf(NO_GUIDE);
  // Here d is listed although a binding exists, because the guide in it is no longer active; b now
  // has zhao and is left out.
  expect(listed()).toEqual(["a", "c", "d"]);

  // Without the bindings everybody would seem to have no guide.
  binding.chooseLearners(["a", "c", "d"]);
  // The warning names the bindings as what failed to load. The list by guide is then given up, and
  // the three ticks shrink to the first learner.
  loadAccessCenterData.mockResolvedValue({ ...DATA, users, warnings: ["therapist_patient_access: timeout"] });
  await load();
  expect(binding.form.getState()).toMatchObject({ listedGuide: "", learnerIds: ["a"] });
});

// A refusal by the backend is passed on in its own words, while a failed connection is put into a
// sentence of its own. A plain string in toMatch need only be contained in the message.
test.each([
  { name: "the backend's refusal", reason: "未找到该指导者", error: "未找到该指导者" },
  { name: "a broken connection", reason: "TypeError: Load failed", error: /^网络中断，没有收到答复/ },
])("$name is told, and the choice stays", async ({ reason, error }) => {
  const { binding } = await openCenter({
    adminSetPatientAppTherapist: vi.fn().mockRejectedValue(new Error(reason)),
  });
  binding.form.set({ chosenGuide: "zhao" });
  await binding.handleSaveGuideBinding("aphasia");
  expect(binding.form.getState()).toMatchObject({ success: "", isBusy: false });
  expect(binding.form.getState().error).toMatch(error);
  expect(binding.getGuide()).toBe("zhao");
});

// Eight spaces are long enough, so only the check for blankness can refuse them. Five characters
// fall short of 6, and seven pass that limit but not the one of 8.
test.each([
  ["        ", "请输入密码"],
  ["12345", "密码至少需要6位字符"],
  ["1234567", "密码至少需要8位字符"],
])("the new password %j is refused: %s", async (newPassword, error) => {
  const { resets, services } = await openCenter();
  resets.openReset(REQUEST);
  resets.page.set({ newPassword });
  await resets.handleApproveReset();
  expect(resets.page.getState()).toMatchObject({ error, newPassword, open: { id: "r1" } });
  expect(services.adminResetUserPassword).not.toHaveBeenCalled();
});

test("while a password is being set the dialog stays; refused, it keeps the password; done, it closes", async () => {
  // Holds the function that settles the latest call; it does nothing until the service has been
  // called.
  let answer: (value: { success: boolean; message: string }) => void = () => {};
  const adminResetUserPassword = vi.fn(
    () => new Promise<{ success: boolean; message: string }>((settle) => (answer = settle)),
  );
  const { resets } = await openCenter({ adminResetUserPassword });
  resets.openReset(REQUEST);
  // The spaces at both ends belong to the password and have to reach the service unchanged.
  resets.page.set({ newPassword: " tea at four " });

  // Not awaited yet: it settles only once answer is called below.
  const refused = resets.handleApproveReset();
  // Until the service has been called, answer is still the empty function and the reply would be
  // lost.
  await vi.waitFor(() => expect(adminResetUserPassword).toHaveBeenCalled());
  // Both this and the second approval come while the first is running. The single entry in
  // mock.calls below shows that the approval was not sent twice.
  resets.closeReset();
  void resets.handleApproveReset();
  answer({ success: false, message: "该申请不存在或已处理" });
  await refused;
  expect(adminResetUserPassword.mock.calls).toEqual([["lin", "lin", " tea at four ", "r1"]]);
  expect(resets.page.getState()).toMatchObject({
    error: "该申请不存在或已处理",
    newPassword: " tea at four ",
  });

  // Sends the kept password again without typing it anew. Waiting for the second call makes sure
  // that answer belongs to it.
  const done = resets.handleApproveReset();
  await vi.waitFor(() => expect(adminResetUserPassword).toHaveBeenCalledTimes(2));
  answer({ success: true, message: "已重置 lin 的密码" });
  await done;
  expect(resets.page.getState()).toMatchObject({ success: "已重置 lin 的密码", open: null, newPassword: "" });
});

test("whoever has signed out in another tab changes nothing", async () => {
  // Loading and opening a request still work without a user; it is the three actions that have to
  // be refused before they reach a service.
  const { binding, resets, services } = await openCenter({ getCurrentUser: () => null });
  await binding.handleSaveGuideBinding("aphasia");
  resets.openReset(REQUEST);
  resets.page.set({ newPassword: "tea-at-four" });
  await resets.handleApproveReset();
  await resets.handleRejectReset("r1");
  for (const { error } of [binding.form.getState(), resets.page.getState()]) {
    expect(error).toBe("权限中心仅限管理员操作");
  }
  expect(services.adminSetPatientAppTherapist).not.toHaveBeenCalled();
  expect(services.adminResetUserPassword).not.toHaveBeenCalled();
  expect(services.rejectPasswordReset).not.toHaveBeenCalled();
});

test("a guide chosen for a learner is never saved for the next one in the list", async () => {
  const { binding, load, loadAccessCenterData } = await openCenter();
  binding.form.set({ chosenGuide: "zhao" });
  // The chosen learner is gone from the next answer, so guo moves up. An empty guide shows that
  // zhao, chosen for lin, did not move along.
  loadAccessCenterData.mockResolvedValue({ ...DATA, users: DATA.users.filter(({ id }) => id !== "lin") });
  await load();
  expect(binding.form.getState().learnerIds).toEqual(["guo"]);
  expect(binding.getGuide()).toBe("");
});

test("a search that leaves out the chosen learner takes the choice away, and no refresh makes another meanwhile", async () => {
  const { binding, load, services } = await openCenter();
  binding.form.set({ chosenGuide: "zhao" });
  // The space in front and the capitals must not matter: lin is still found and the choice stays.
  binding.searchLearners(" LIN");
  expect(binding.form.getState()).toMatchObject({ learnerIds: ["lin"], chosenGuide: "zhao" });

  // Now lin is not among those found, so learner and guide are both dropped. The refresh must not
  // pick guo, though guo is the only one left in the list.
  binding.searchLearners("guo");
  expect(binding.form.getState()).toMatchObject({ learnerIds: [], chosenGuide: null });
  await load();
  expect(binding.form.getState().learnerIds).toEqual([]);
  await binding.handleSaveGuideBinding("aphasia");
  expect(services.adminSetPatientAppTherapist).not.toHaveBeenCalled();
});

test("a refresh without any answer keeps what was read before", async () => {
  const { page, load, loadAccessCenterData } = await openCenter();
  // Only the users are empty in this answer, and each warning tells of a failed fetch. The earlier
  // data has to stay whole, with an error beside it.
  const warnings = Array<string>(7).fill("profiles: Failed to fetch");
  loadAccessCenterData.mockResolvedValue({ ...DATA, users: [], warnings });
  await load();
  expect(page.getState()).toMatchObject({ data: DATA, error: "权限中心数据加载失败", isBusy: false });
});
