/*
 * Carries out what a guest can do before an account is open, on the state of the page it is given.
 * Each submission first awaits startOver, then reads the forms, refuses what can be judged here,
 * and only then asks the backend inside page.work. A successful sign-in or sign-up shows the user
 * before it loads the account. The guide found by a check is kept in the state and used again at
 * sign-up, so it has to be dropped whenever the number changes.
 */
import { getUiStrings, type UserRole, validatePassword } from "@/core";
import { buildRegistrationUser, findSignUpFault, NO_CONSENTS, type RequiredField } from "../signUp";
import type { CenterServices } from "./centerDeps";
import { type CenterPage, EMPTY_FORMS, type PersonalCenterAuthMode } from "./centerState";
import { CONSENTS_MISSING, centerText, describeRefusal } from "./centerTexts";

/** What a role other than the learner's is called. */
export function getRoleLabel(role: UserRole | undefined): string {
  const { roleTherapist, roleAdmin, roleFamily } = getUiStrings();
  const labels: Partial<Record<UserRole, string>> = {
    therapist: roleTherapist,
    admin: roleAdmin,
    family: roleFamily,
  };
  // Empty for no role and for one without a label here, so that callers can leave out the brackets
  // around it.
  return (role && labels[role]) || "";
}

/** What the sign-up form calls a field. */
function getFieldLabel(field: RequiredField): string {
  const strings = getUiStrings();
  return {
    username: strings.usernameLabel,
    name: strings.realNameLabel,
    age: strings.ageLabel,
    gender: strings.genderLabel,
    idNumber: strings.idNumberLabel,
    educationYears: strings.educationYearsLabel,
    password: strings.passwordLabel,
    passwordAgain: centerText("passwordAgain"),
  }[field];
}

/** What a guest does here: sign in, sign up, ask for a new password. */
export function createGuestForms(page: CenterPage, services: CenterServices, loadAccount: () => void) {
  const { getState, set } = page;

  function switchMode(mode: PersonalCenterAuthMode): void {
    // Messages and the marked field belong to the form that was left; what was typed stays.
    set({ mode, error: "", success: "", faultyField: null });
  }

  async function submitPersonalLogin(): Promise<void> {
    await page.startOver();
    const { username, password } = getState().forms.account;
    const rule = validatePassword(password);
    // A password that breaks the rule is turned down here, without asking the backend.
    if (!rule.valid) return page.refuse(rule.message, "password");

    await page.work(async () => {
      // The name loses the spaces around it; the password is sent exactly as typed.
      const { success, message, user } = await services.loginUser(username.trim(), password);
      if (!success || !user) {
        return page.refuse(describeRefusal(message || getUiStrings().loginFailed));
      }
      page.showUser(user);
      loadAccount();
    }, describeRefusal);
  }

  async function submitPersonalRegistration(): Promise<void> {
    await page.startOver();
    const { forms, consents } = getState();
    const form = forms.account;
    const { allFieldsRequired, passwordMismatch } = getUiStrings();
    const fault = findSignUpFault(form, consents, {
      incomplete: (field) => `${allFieldsRequired}：${getFieldLabel(field)}`,
      passwordMismatch,
      consentsMissing: CONSENTS_MISSING,
    });
    if (fault) return page.refuse(fault.message, fault.field);

    await page.work(
      async () => {
        // A family code takes precedence: with one filled in, the guide number is neither looked
        // up nor sent.
        const isNamed = !form.familyCode && form.guideNumber.trim() !== "";
        // A guide checked before is taken as it is, otherwise the number is looked up now. Null
        // ends the sign-up below; undefined lets it go on without a guide and adds a warning at
        // the end.
        const guide = isNamed ? (getState().guide ?? (await lookUpGuide(form.guideNumber))) : undefined;
        if (guide === null) return page.refuse(getUiStrings().therapistNotFound, "guideNumber");
        const { success, message, user } = await services.registerUser(
          buildRegistrationUser(form),
          form.familyCode || undefined,
          { therapistUserId: guide?.userId },
        );
        if (!success || !user) return page.refuse(message || "注册失败");
        // Awaited, but it catches its own failures, so the steps below run either way.
        await recordConsents(user.id);

        page.showUser(user);
        // Empties the form, passwords included, and keeps only the guide number.
        page.setForm("account", { ...EMPTY_FORMS.account, guideNumber: form.guideNumber });
        const role = getRoleLabel(user.role);
        // With a role label the words are followed by it in brackets; with an empty label nothing
        // is added.
        const welcome = getUiStrings().roleFinish + (role && `（${role}）`);
        // A message that comes with a success counts as a flaw too. If there is any, the welcome
        // is shown as a warning in place of the success, never as both.
        const flaws = (isNamed && !guide ? centerText("guideUnread") : "") + (message ?? "");
        set({
          history: [],
          consents: NO_CONSENTS,
          ...(flaws ? { warning: `${welcome}${flaws}` } : { success: welcome }),
        });
        // An account that began on this device brings its trainings along.
        loadAccount();
        services.announceSignUp();
      },
      (reason) => reason || "注册失败",
    );
  }

  /** The account exists by now, so a missing audit row must not look like a failed sign-up. */
  async function recordConsents(userId: string): Promise<void> {
    try {
      await services.recordLegalConsents({
        userId,
        sourceApp: "aphasia",
        documentKeys: ["terms", "privacy", "sensitive-info"],
        acceptanceMethod: "aphasia_registration_checkbox",
      });
    } catch (error) {
      console.warn("[PersonalInfo] The consents could not be recorded:", error);
    }
  }

  async function submitForgotPassword(): Promise<void> {
    await page.startOver();
    const { username, idNumber } = getState().forms.reset;
    if (!username.trim() || !idNumber.trim()) {
      // With both missing, the username is the one marked.
      return page.refuse("请输入用户名和账号安全码", username.trim() ? "idNumber" : "username");
    }
    await page.work(
      async () => {
        const { success, message } = await services.submitPasswordResetRequest(username.trim(), idNumber);
        // The backend's own words are shown in both cases; only a thrown error gets the prefix
        // below.
        set(success ? { success: message } : { error: message });
      },
      (reason) => `提交失败: ${reason || "未知错误"}`,
    );
  }

  /** null: nobody has this number; undefined: the backend gave no answer, and a sign-up goes on without one. */
  const lookUpGuide = (number: string) =>
    services.findTherapistByEmployeeId(number.trim()).catch(() => undefined);

  /** Copied from a message, it brings spaces and line ends along. */
  const changeFamilyCode = (typed: string) =>
    page.setForm("account", { familyCode: typed.replace(/\s/g, "").toUpperCase() });

  function changeGuideNumber(guideNumber: string): void {
    page.setForm("account", { guideNumber });
    // The guide belonged to the old number, and a sign-up would otherwise send that one's id.
    set({ guide: null });
  }

  async function verifyGuide(): Promise<void> {
    const number = getState().forms.account.guideNumber;
    const { therapistNotFound, verifyTherapistFailed } = getUiStrings();
    set({ isCheckingGuide: true, guide: null, error: "", faultyField: null });
    const found = await lookUpGuide(number);
    // Comes before the comparison, so that the check ends even when its answer is thrown away.
    set({ isCheckingGuide: false });
    // The number may have been changed while the backend was looking for the old one.
    if (getState().forms.account.guideNumber !== number) return;
    // Null says that nobody has the number, undefined that the question failed; each gets its own
    // message, and both mark the field.
    if (found) set({ guide: { name: found.name, userId: found.userId } });
    else page.refuse(found === null ? therapistNotFound : verifyTherapistFailed, "guideNumber");
  }

  return {
    switchMode,
    submitPersonalLogin,
    submitPersonalRegistration,
    submitForgotPassword,
    changeFamilyCode,
    changeGuideNumber,
    verifyGuide,
  };
}
