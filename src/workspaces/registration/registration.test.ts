/*
 * Tests where a learner is sent after registering and what happens when the form is sent. The
 * first part resolves pairs of from and returnUrl against a fixed origin. The second builds a
 * registration over mocked services, fills it in, submits it and then reads the store and the
 * calls the mocks received.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createRegistration } from "./registration";
import { resolveReturnTarget, resolveSourceApp } from "./returnTarget";

beforeEach(() => {
  // Keeps faults raised on purpose from filling the test output.
  vi.spyOn(console, "error").mockImplementation(() => {});
});

const ORIGIN = "https://practice.example.org";
const SINGING = { id: "singing", root: "/singing/" };

// Targets are paths within ORIGIN. An address elsewhere gives way to the root of the source, or to
// / when the source isn't known. One row begins with the very text of ORIGIN but names another
// host, so comparing prefixes wouldn't do. A slash followed by a slash or a backslash looks like a
// path, yet URL parsing reads a host after it.
test.each([
  { from: null, returnUrl: null, target: "/" },
  { from: "singing", returnUrl: null, target: "/singing/" },
  { from: "unknown", returnUrl: "", target: "/" },
  { from: null, returnUrl: "/?view=DASHBOARD", target: "/?view=DASHBOARD" },
  { from: null, returnUrl: `${ORIGIN}/legal/terms`, target: "/legal/terms" },
  { from: "singing", returnUrl: "https://practice.example.org.evil.example/", target: "/singing/" },
  { from: null, returnUrl: "//evil.example/sign-in", target: "/" },
  { from: null, returnUrl: "/\\evil.example", target: "/" },
  { from: null, returnUrl: "javascript:alert(1)", target: "/" },
  { from: null, returnUrl: "https://[", target: "/" },
])("sent by $from to come back to $returnUrl: $target", ({ from, returnUrl, target }) => {
  expect(resolveReturnTarget(resolveSourceApp(from, SINGING), returnUrl, ORIGIN)).toBe(ORIGIN + target);
});

/**
 * The space after the username matters: the account is expected without it, while a refused form
 * must still hold it as typed.
 */
const FORM = {
  username: "xiuying ",
  password: "tea-at-four",
  passwordAgain: "tea-at-four",
  name: "陈秀英",
  age: "71",
  gender: "female" as const,
  idNumber: "Code12345",
  educationYears: "6",
};

/**
 * Whatever is given replaces the mock of the same name. The form and all three consents are filled
 * in, so a submit gets as far as the services.
 */
function fillIn(given: Parameters<typeof createRegistration>[0]) {
  const logoutUser = vi.fn(async () => {});
  const services = {
    registerUser: vi.fn().mockResolvedValue({ success: true, user: { id: "xiuying" } }),
    recordLegalConsents: vi.fn().mockResolvedValue(true),
    logoutUser,
    ...given,
  };
  const registration = createRegistration(services);
  registration.setField(FORM);
  registration.page.set({
    consents: { serviceAgreementAccepted: true, privacyPolicyAccepted: true, sensitiveInfoAccepted: true },
  });
  return { ...registration, services, logoutUser };
}

test("a new account is made in the backend, with its consents, and the form is empty again", async () => {
  // Consents answered with false don't stop the sign-up; only a rejection does, as in the last
  // case below.
  const { page, submitRegistrationCenterForm, services } = fillIn({
    recordLegalConsents: vi.fn().mockResolvedValue(false),
  });
  await submitRegistrationCenterForm();
  expect(services.registerUser).toHaveBeenCalledWith(
    expect.objectContaining({ username: "xiuying", role: "patient" }),
    undefined,
    { requireCloud: true },
  );
  expect(services.recordLegalConsents).toHaveBeenCalledWith({
    userId: "xiuying",
    sourceApp: "access-center",
    documentKeys: ["terms", "privacy", "sensitive-info"],
    acceptanceMethod: "registration_center_checkbox",
  });
  const { success, form, consents } = page.getState();
  expect(success).toBe("注册成功，请返回应用登录。");
  expect(JSON.stringify([form, consents])).not.toMatch(/xiuying|tea-at-four|true/);
});

// The two faults lie on either side of the new account. A refused name leaves nobody to sign out;
// a failure while recording consents comes after registerUser succeeded, so logoutUser must have
// been called.
test.each([
  {
    name: "a taken user name",
    given: { registerUser: vi.fn().mockResolvedValue({ success: false, message: "该用户名已注册" }) },
    error: "该用户名已注册",
    signsOut: false,
  },
  {
    name: "a fault after the account was made",
    given: { recordLegalConsents: vi.fn().mockRejectedValue(new Error("disk full")) },
    error: "disk full",
    signsOut: true,
  },
])("$name is told, and what was typed stays", async ({ given, error, signsOut }) => {
  const { page, submitRegistrationCenterForm, logoutUser } = fillIn(given);
  await submitRegistrationCenterForm();
  expect(page.getState()).toMatchObject({ error, success: "", isBusy: false, form: FORM });
  expect(logoutUser.mock.calls.length > 0).toBe(signsOut);
});
