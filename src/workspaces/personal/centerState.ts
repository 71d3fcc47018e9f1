import type { AssessmentResult } from "@/assessment/reports";
import {
  type AssessmentRecord,
  createPageStore,
  type DialectId,
  getLanguagePreference,
  type MedicalRecord,
  NO_MESSAGES,
  type TrainingHistoryRecord,
  type TrainingLanguage,
  type UserProfile,
} from "@/core";
import { EMPTY_SIGN_UP, NO_CONSENTS } from "../signUp";
import { type Background, EMPTY_BACKGROUND } from "./backgroundFields";

export type PersonalCenterAuthMode = "LOGIN" | "REGISTER" | "FORGOT";
export type PersonalCenterTab = "PROFILE" | "BACKGROUND" | "ASSESSMENT";
/** Where documents are read. */
export type UploadTarget = Exclude<PersonalCenterTab, "PROFILE">;
type UploadInputMode = "UPLOAD" | "TEXT";
export type Gender = UserProfile["gender"];

export const EMPTY_FORMS = {
  /** Sign-in and sign-up share their fields, so that switching between them loses nothing. */
  account: {
    ...EMPTY_SIGN_UP,
    familyCode: "",
    guideNumber: "",
  },
  reset: { username: "", idNumber: "" },
  profile: {
    name: "",
    age: "",
    gender: "" as Gender,
    idNumber: "",
    educationYears: "",
    avatarSeed: "",
    trainingLanguage: "mandarin" as TrainingLanguage,
    /** Empty is standard Mandarin. */
    dialect: "" as DialectId | "",
  },
  passwords: { current: "", next: "", nextAgain: "" },
  background: EMPTY_BACKGROUND,
};

export type CenterForms = typeof EMPTY_FORMS;

const EMPTY_UPLOAD = {
  mode: "UPLOAD" as UploadInputMode,
  /** What was pasted. */
  text: "",
  isReading: false,
  /** The document that is being read, or that could not be: it can be sent again. */
  file: null as File | null,
  /** What documents have written into the practice background. */
  filled: {} as Partial<Background>,
};

type Upload = typeof EMPTY_UPLOAD;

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
  ...NO_MESSAGES,
  /** The warning is about an ended session, which a new sign-in mends. */
  needsSignIn: false,
  tab: "PROFILE" as PersonalCenterTab,
  uploads: { BACKGROUND: EMPTY_UPLOAD, ASSESSMENT: EMPTY_UPLOAD } as Readonly<Record<UploadTarget, Upload>>,
  /** null until the first answer. */
  history: null as readonly TrainingHistoryRecord[] | null,
  /** The backend gave no answer: it may have more than these. */
  isHistoryUnread: false,
  /** The learner's, newest first, also on a family member's page; null until they are known. */
  medicalRecords: null as readonly MedicalRecord[] | null,
  assessmentRecords: null as readonly AssessmentRecord[] | null,
  /** Likewise. */
  areRecordsUnread: false,
  /** A family member whom nobody has linked, or not any more: there is nobody whose records these could be. */
  hasNoLearner: false,
  /** On its way to the backend; the device has it already. */
  savingBackground: null as Background | null,
  /** Where the background that was saved last holds a cry for help. */
  careNotice: "",
  /** The assessment report that is open. */
  report: null as AssessmentResult | null,
};

export type CenterState = typeof EMPTY_STATE;

/** A form's profile fields as the user's profile has them. */
const toProfileForm = (user: UserProfile): CenterForms["profile"] => ({
  name: user.name,
  age: user.age ? String(user.age) : "",
  gender: user.gender,
  idNumber: user.idNumber,
  educationYears: user.educationYears ? String(user.educationYears) : "",
  avatarSeed: user.avatarSeed,
  // The one on the screen: whoever only edits the age must not find everything in another.
  trainingLanguage: getLanguagePreference().trainingLanguage,
  dialect: (user.dialect === "mandarin" ? "" : (user.dialect ?? "")) as DialectId | "",
});

export const toWholeNumber = (text: string): number => Math.trunc(Number(text)) || 0;

/** What the page shows, and how its forms and its user change. */
export function createCenterPage(user: UserProfile | null) {
  const page = createPageStore<CenterState>(EMPTY_STATE, "[PersonalInfo]");
  const { getState, set } = page;

  function setForm<Name extends keyof CenterForms>(name: Name, changes: Partial<CenterForms[Name]>): void {
    const { forms } = getState();
    set({ forms: { ...forms, [name]: { ...forms[name], ...changes } } });
  }

  function setUpload(target: UploadTarget, changes: Partial<Upload>): void {
    const { uploads } = getState();
    set({ uploads: { ...uploads, [target]: { ...uploads[target], ...changes } } });
  }

  /** Shows the user's own view, with the profile ready to be edited. */
  const showUser = (next: UserProfile) =>
    set({ user: next, forms: { ...getState().forms, profile: toProfileForm(next) } });

  if (user) showUser(user);
  return {
    ...page,
    setForm,
    setUpload,
    showUser,
    /** Back to a guest's page. Nothing of the last user stays. */
    showGuest: () => set({ ...EMPTY_STATE, mode: getState().mode }),
  };
}

export type CenterPage = ReturnType<typeof createCenterPage>;
