/*
 * Runs a registration without any screen, keeping form, consents and messages in a page store. A
 * submit checks the form, creates the account, records the consents under the new user's id and
 * only then empties the form and reports success. What was typed stays after a fault, and a fault
 * in recording the consents also signs the user out.
 */
import { createPageStore, logoutUser, NO_MESSAGES, recordLegalConsents, registerUser } from "@/core";
import {
  buildRegistrationUser,
  EMPTY_SIGN_UP,
  findSignUpFault,
  NO_CONSENTS,
  type SignUpConsents,
  type SignUpFault,
  type SignUpFields,
} from "../signUp";

const REGISTRATION_SERVICES = { registerUser, recordLegalConsents, logoutUser };

const validateRegistrationForm = (form: SignUpFields, consents: SignUpConsents): SignUpFault | null =>
  findSignUpFault(form, consents, {
    incomplete: () => "请完整填写注册信息",
    passwordMismatch: "两次输入的密码不一致",
    consentsMissing: "请先阅读并勾选注册确认",
  });

/** The registration page without its screen. */
export function createRegistration(given: Partial<typeof REGISTRATION_SERVICES> = {}) {
  // A test can replace one service and keep the others.
  const services = { ...REGISTRATION_SERVICES, ...given };
  const page = createPageStore(
    { ...NO_MESSAGES, form: EMPTY_SIGN_UP, consents: NO_CONSENTS },
    "[Registration]",
  );

  const setField = (changes: Partial<SignUpFields>) =>
    page.set({ form: { ...page.getState().form, ...changes } });

  async function submitRegistrationCenterForm(): Promise<void> {
    // Read before the first await, so what is checked and sent is the form as it was when
    // submitted.
    const { form, consents, isBusy } = page.getState();
    if (isBusy) return;
    await page.startOver();
    const fault = validateRegistrationForm(form, consents);
    if (fault) return page.refuse(fault.message, fault.field);

    await page.work(
      async () => {
        const account = buildRegistrationUser(form);
        const { success, message, user } = await services.registerUser(account, undefined, {
          requireCloud: true,
        });
        // Returning here keeps consents from being recorded without a user id, and the form from
        // being emptied.
        if (!success || !user) return page.refuse(message || "注册失败，请稍后再试");
        await recordConsents(user.id);
        page.set({
          success: "注册成功，请返回应用登录。",
          form: EMPTY_SIGN_UP,
          consents: NO_CONSENTS,
        });
      },
      (reason) => reason || "注册没有完成，请再试一次",
    );
  }

  /** After a fault nobody stays signed in. The same form, sent again, goes on with the same account. */
  async function recordConsents(userId: string): Promise<void> {
    try {
      await services.recordLegalConsents({
        userId,
        sourceApp: "access-center",
        documentKeys: ["terms", "privacy", "sensitive-info"],
        acceptanceMethod: "registration_center_checkbox",
      });
    } catch (error) {
      await services.logoutUser();
      // Thrown on so that the success message is never set and page.work gets the failure.
      throw error;
    }
  }

  return { page, setField, submitRegistrationCenterForm };
}
