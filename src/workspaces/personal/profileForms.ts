/*
 * Changes a signed-in user's account through the services and shows the outcome on the shared
 * page. The actions take what was typed from the page's forms, and those that call a service do so
 * inside page.work, with a text for when it fails. A refusal goes through page.refuse, which can
 * also mark the field at fault. The user on the page is replaced only by what the service returns.
 */
import { getUiStrings, validatePassword } from "@/core";
import type { CenterServices } from "./centerDeps";
import { type CenterPage, EMPTY_FORMS, toWholeNumber } from "./centerState";
import { centerText, describeRefusal } from "./centerTexts";

const PASSWORD_SUCCESS_MS = 3000;

/** What a signed-in user changes here: profile, avatar and password. */
export function createProfileForms(page: CenterPage, services: CenterServices) {
  const { getState, set } = page;

  async function saveProfile(): Promise<void> {
    const form = getState().forms.profile;
    const { saveFailed } = getUiStrings();
    await page.startOver();
    await page.work(
      async () => {
        const saved = await services.updateUserProfile({
          name: form.name,
          age: toWholeNumber(form.age),
          gender: form.gender,
          idNumber: form.idNumber,
          avatarSeed: form.avatarSeed,
          educationYears: toWholeNumber(form.educationYears),
          trainingLanguage: form.trainingLanguage,
          dialect: form.trainingLanguage === "cantonese" ? "" : form.dialect,
        });
        if (!saved) return page.refuse(saveFailed);
        // Applied only once the profile is saved, but before the code is compared: a refused code
        // doesn't hold back the language.
        services.setTrainingLanguage(form.trainingLanguage);
        // The service may save the rest and keep the old code. The page then takes over what was
        // saved but stays in editing, with the code marked. An empty field isn't compared.
        if (form.idNumber && saved.idNumber !== form.idNumber) {
          set({ user: saved });
          return page.refuse(centerText("codeNotSaved"), "idNumber");
        }
        set({ user: saved, isEditingProfile: false, success: getUiStrings().saveSuccess });
      },
      () => saveFailed,
    );
  }

  /** Saved at once, whatever becomes of the other edits. */
  async function changeAvatar(file: File | undefined): Promise<void> {
    const { user } = getState();
    if (!file || !user) return;
    await page.work(
      async () => {
        const avatarSeed = await services.uploadAvatar(file, user.id);
        if (!avatarSeed) return;
        const saved = await services.updateUserProfile({ avatarSeed });
        if (!saved) return page.refuse(getUiStrings().saveFailed);
        // saveProfile sends the form's avatar along with the rest. Without this line the next save
        // would put the old picture back.
        page.setForm("profile", { avatarSeed });
        set({ user: saved });
      },
      () => getUiStrings().saveFailed,
    );
  }

  function togglePasswordPanel(): void {
    set({ isPasswordPanelOpen: !getState().isPasswordPanelOpen, error: "", success: "", faultyField: null });
  }

  // Unlike the toggle, this also empties the typed passwords.
  function closePasswordPanel(): void {
    page.setForm("passwords", EMPTY_FORMS.passwords);
    set({ isPasswordPanelOpen: false, error: "", faultyField: null });
  }

  async function submitPasswordChange(): Promise<void> {
    await page.startOver();
    // Checked in this order, and the first failure decides which field is marked; the service
    // isn't called before all three pass.
    const { current, next, nextAgain } = getState().forms.passwords;
    const { enterCurrentPwd, passwordMismatch } = getUiStrings();
    if (!current) return page.refuse(enterCurrentPwd, "current");
    const rule = validatePassword(next);
    if (!rule.valid) return page.refuse(rule.message, "next");
    if (next !== nextAgain) return page.refuse(passwordMismatch, "nextAgain");

    await page.work(
      async () => {
        const { success, message = "" } = await services.changePassword(current, next);
        if (!success) return page.refuse(describeRefusal(message));
        closePasswordPanel();
        set({ success: message });
        services.startTimer(() => {
          // Another action may have put up its own message within the three seconds; only this one
          // is taken away.
          if (getState().success === message) set({ success: "" });
        }, PASSWORD_SUCCESS_MS);
      },
      (reason) => reason || getUiStrings().saveFailed,
    );
  }

  return { saveProfile, changeAvatar, togglePasswordPanel, closePasswordPanel, submitPasswordChange };
}
