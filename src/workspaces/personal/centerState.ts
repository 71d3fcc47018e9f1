import {
  type DialectId,
  errorMessage,
  getLanguagePreference,
  type TrainingHistoryRecord,
  type TrainingLanguage,
  type UserProfile,
} from "@/core";

export type PersonalCenterAuthMode = "LOGIN" | "REGISTER" | "FORGOT";
export type Gender = UserProfile["gender"];

export const EMPTY_FORMS = {
  /** Sign-in and sign-up share their fields, so that switching between them loses nothing. */
  account: {
    username: "",
    password: "",
    passwordAgain: "",
    name: "",
    age: "",
    gender: "male" as Gender,
    idNumber: "",
    educationYears: "",
    familyCode: "",
    guideNumber: "",
  },
  reset: { username: "", idNumber: "" },
  profile: {
    name: "",
    age: "",
    gender: "male" as Gender,
    idNumber: "",
    educationYears: "",
    avatarSeed: "",
    trainingLanguage: "mandarin" as TrainingLanguage,
    /** Empty is standard Mandarin. */
    dialect: "" as DialectId | "",
  },
  passwords: { current: "", next: "", nextAgain: "" },
};

export type CenterForms = typeof EMPTY_FORMS;

export const NO_CONSENTS = {
  serviceAgreementAccepted: false,
  privacyPolicyAccepted: false,
  sensitiveInfoAccepted: false,
};

const EMPTY_STATE = {
  user: null as UserProfile | null,
  mode: "LOGIN" as PersonalCenterAuthMode,
  forms: EMPTY_FORMS,
  consents: NO_CONSENTS,
  /** The guide whose employee number was checked. */
  guide: null as { name: string; userId: string } | null,
  isCheckingGuide: false,
  isEditingProfile: false,
  isPasswordPanelOpen: false,
  isBusy: false,
  error: "",
  success: "",
  /** What went well, but not as it should. */
  warning: "",
  /** The field that the error is about. */
  faultyField: null as string | null,
  /** null until the first answer. */
  history: null as readonly TrainingHistoryRecord[] | null,
};

export type CenterState = typeof EMPTY_STATE;

/** A form's profile fields as the user's profile has them. */
const toProfileForm = (user: UserProfile): CenterForms["profile"] => ({
  name: user.name,
  age: user.age ? String(user.age) : "",
  gender: user.gender || "male",
  idNumber: user.idNumber,
  educationYears: user.educationYears ? String(user.educationYears) : "",
  avatarSeed: user.avatarSeed,
  // Who never chose a language for the account keeps the one on the screen.
  trainingLanguage: user.trainingLanguage ?? getLanguagePreference().trainingLanguage,
  dialect: (user.dialect === "mandarin" ? "" : (user.dialect ?? "")) as DialectId | "",
});

export const toWholeNumber = (text: string): number => Math.trunc(Number(text)) || 0;

/** What the page shows, and the few ways in which every operation changes it. */
export function createCenterPage(user: UserProfile | null) {
  let state: CenterState = EMPTY_STATE;
  const listeners = new Set<() => void>();

  function set(changes: Partial<CenterState>): void {
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  }

  function setForm<Name extends keyof CenterForms>(name: Name, changes: Partial<CenterForms[Name]>): void {
    set({ forms: { ...state.forms, [name]: { ...state.forms[name], ...changes } } });
  }

  /** Shows the user's own view, with the profile ready to be edited. */
  const showUser = (next: UserProfile) =>
    set({ user: next, forms: { ...state.forms, profile: toProfileForm(next) } });

  if (user) showUser(user);
  return {
    getState: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    set,
    setForm,
    showUser,
    /** Back to a guest's page. Nothing of the last user stays. */
    showGuest: () => set({ ...EMPTY_STATE, mode: state.mode }),
    refuse: (error: string, faultyField: string | null = null) => set({ error, faultyField }),
    /** Takes the last messages away. The page is drawn before the next one: a field still at fault is then new. */
    async startOver(): Promise<void> {
      set({ error: "", success: "", warning: "", faultyField: null });
      await Promise.resolve();
    },
    /** Keeps the page's buttons busy; a failure becomes the given text. */
    async work(task: () => Promise<void>, describeFailure: (reason: string) => string): Promise<void> {
      set({ isBusy: true });
      try {
        await task();
      } catch (error) {
        console.error("[PersonalInfo]", error);
        set({ error: describeFailure(errorMessage(error)) });
      }
      set({ isBusy: false });
    },
  };
}

export type CenterPage = ReturnType<typeof createCenterPage>;
